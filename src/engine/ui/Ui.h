#pragma once
// The whole toolkit.
#include "engine/ui/UiButton.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiList.h"
#include "engine/ui/UiPackage.h"
#include "engine/ui/UiProgress.h"
#include "engine/ui/UiRoot.h"
#include "engine/ui/UiText.h"
