#pragma once
#include "core/constants/Events.h"
#include "state/requests/Responses.h"
#include "state/save/LocalData.h"

// Ends a request: `done` tells whether the state was changed.
template <class Rep> void Reply(const char* event, Rep& rep, bool done) {
    if (done) rep.Success();
    LocalData::GetUser().SendMessage(event, rep);
}
