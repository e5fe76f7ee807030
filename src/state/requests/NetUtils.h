#pragma once
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"

// Every change the player makes is a request: a function of NetUtils. It is carried out at once; the reply arrives over the
// event bus in the next frame, see OnReply.h.
