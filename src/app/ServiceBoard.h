#pragma once
#include "platform/GameService.h"

// The screens that a phone's game service brings along: awards and ranking.
LocalServiceScreens MakeServiceScreens();
