#pragma once
#include "state/events/MissionProgress.h"
#include "state/requests/Responses.h"
#include "state/save/LocalData.h"

// Ends a request: `done` tells whether the state was changed.
template <class Rep> void Reply(Rep& rep, bool done, const char* event = Rep::Event) {
    if (done) {
        rep.Success();
        MissionProgress::On(rep);
    }
    LocalData::GetUser().SendMessage(event, std::move(rep));
}
