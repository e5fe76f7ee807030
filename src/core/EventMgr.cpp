/*
 * Queues events and hands them to listeners when Update runs. Each name has a list of bridges, one
 * per target, and each bridge holds that target's callbacks. Delivery walks snapshots of these
 * lists, so listeners may add or remove others meanwhile; the bridge's removed flag and lifetime
 * stop calls to targets that have gone.
 */
#include "core/EventMgr.h"
#include "core/Log.h"
#include "core/TapAnswer.h"
#include <algorithm>
#include <stdexcept>

void QEventMgr::add(const std::string& name, const void* target, QEventCallback callback, bool withData, Life life) {
    if (name.empty()) throw std::invalid_argument("event type can not be null");
    if (!target) throw std::invalid_argument("event target can not be null");
    heard = true;
    auto& list = listeners[name].Change();
    std::erase_if(list, [](auto& b) { return b->Gone(); }); // another target may live where a dead one did
    auto found = std::find_if(list.begin(), list.end(), [&](auto& b) { return b->target == target; });
    auto bridge = found != list.end() ? *found : list.emplace_back(std::make_shared<QEventBridge>(target, std::move(life)));
    auto& callbacks = (withData ? bridge->withData : bridge->plain).Change();
    // Adding the same callback again doesn't double it, but moves it to the end of the order.
    std::erase(callbacks, callback);
    callbacks.push_back(std::move(callback));
}

void QEventMgr::remove(const std::string& name, const void* target, const std::array<char, 24>& id) {
    auto found = listeners.find(name);
    if (found == listeners.end()) return;
    for (auto& b : *found->second.All())
        if (b->target == target)
            for (Callbacks* callbacks : {&b->plain, &b->withData})
                std::erase_if(callbacks->Change(), [&](auto& c) { return c.id == id; });
}

// A removed bridge may still be held by a delivery in progress: it must call nothing more.
static void drop(auto& bridges, const void* target) {
    auto hit = [&](auto& b) { return b->target == target; };
    // Looks first, because Change() may copy the list. `all` ends with this statement; if it lived
    // on, its hold on the list would force a copy every time.
    if (auto all = bridges.All(); std::none_of(all->begin(), all->end(), hit)) return;
    // The assignment inside the condition is intended: it marks the bridge in the same step that
    // erases it.
    std::erase_if(bridges.Change(), [&](auto& b) { return hit(b) && (b->removed = true); });
}

void QEventMgr::removeEvent(const std::string& name, const void* target) {
    if (auto found = listeners.find(name); found != listeners.end()) drop(found->second, target);
}

void QEventMgr::removeAllEvent(const void* target) {
    if (target)
        for (auto& [name, bridges] : listeners) drop(bridges, target);
}

void QEventMgr::removeAllEvent() {
    // The lists are emptied but the names stay, because queued events point at these entries.
    for (auto& [name, bridges] : listeners) {
        for (auto& b : *bridges.All()) b->removed = true;
        bridges.Change().clear();
    }
    heard = false;
}

void QEventMgr::dispatchEvent(std::string_view name, EventData data) {
    if (!heard) return;
    auto known = listeners.find(name);
    // The name is entered even without listeners, so that the event can point at it. Entries of an
    // unordered_map keep their address when it grows, and a listener added before delivery is
    // still served.
    if (known == listeners.end()) known = listeners.emplace(name, Bridges()).first;
    newEvents.push_back({&*known, std::move(data), TapAnswer::Now()});
    TapAnswer::underway |= TapAnswer::Now();
}

void QEventMgr::Update() {
    TapAnswer::underway = false;
    if (newEvents.empty()) return;
    // Swapping also keeps `events` unchanged while it is walked, though listeners may queue more.
    events.swap(newEvents); // what listeners raise now comes with the next frame
    for (auto& event : events) deliver(event);
    events.clear();
}

void QEventMgr::deliver(const QEventData& event) {
    TapAnswer answer(event.answersTap);
    auto& [name, bridges] = *event.name;
    auto call = [&](const QEventBridge& bridge, const Callbacks& callbacks) {
        auto present = callbacks.All();
        for (auto& callback : *present) {
            // Asked before every callback, since the one before may have removed or destroyed the
            // target.
            if (bridge.Gone()) return;
            try {
                callback.call(event.data);
            } catch (const std::exception& e) { // one listener's error leaves the others served
                QLog::LogError("listener of " + name + ": " + e.what());
            }
        }
    };
    auto present = bridges.All();
    for (auto& bridge : *present) {
        call(*bridge, bridge->plain);
        call(*bridge, bridge->withData);
    }
}
