/*
 * Removes listeners from the shared event table and logs two mistakes: removing from a message
 * that has no entry, and a broadcast that ran no callback.
 */
#include "core/toolbox/ClientMsgMgr.h"
#include "core/Log.h"
#include "core/Reset.h"

static OnReset reset([] { ClientMsgMgr::CleanUp(); });

void ClientMsgMgr::RemoveListener(int eventId, const void* owner) {
    auto found = eventTable.find(eventId);
    if (found == eventTable.end())
        return QLog::LogError("Try to delete event listener before add for eventId=" + std::to_string(eventId));
    std::erase_if(found->second, [&](auto& listener) { return listener->owner == owner; });
    if (found->second.empty()) eventTable.erase(found);
}

// Broadcast also ends here when listeners exist but take other argument types; its static_assert
// keeps the index within the four texts.
void ClientMsgMgr::reportUnheard(int eventId, int arguments) {
    static const char* kinds[] = {"不带参数", "带一个参数", "带两个参数",
                                  "带三个参数"}; // without, with one, two, three arguments
    QLog::LogError(std::string(kinds[arguments]) + "的消息" + std::to_string(eventId) +
                   "没有被监听，但被广播了"); // was sent, but nobody listens
}
