#pragma once
// All config rows and their lookups.
#include "core/tables/DataCache.h"
#include "core/tables/EventRows.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/LevelRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ShopRows.h"
#include "core/tables/SkinRows.h"
