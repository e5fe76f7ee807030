#pragma once
#include "platform/AdMgr.h"

// Plays the in-house advert over everything else; it can't be left before its end.
void ShowAdvert(VideoCallBack callBack);
