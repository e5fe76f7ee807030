#include "core/EventMgr.h"
#include "core/Log.h"
#include <algorithm>
#include <stdexcept>

void QEventMgr::add(const std::string& name, const void* target, QEventCallback callback, bool withData, Life life) {
    if (name.empty()) throw std::invalid_argument("event type can not be null");
    if (!target) throw std::invalid_argument("event target can not be null");
    auto& list = listeners[name];
    std::erase_if(list, [](auto& b) { return b->Gone(); }); // another target may live where a dead one did
    auto found = std::find_if(list.begin(), list.end(), [&](auto& b) { return b->target == target; });
    auto bridge = found != list.end() ? *found : list.emplace_back(std::make_shared<QEventBridge>(target, std::move(life)));
    auto& callbacks = withData ? bridge->withData : bridge->plain;
    std::erase(callbacks, callback);
    callbacks.push_back(std::move(callback));
}

void QEventMgr::remove(const std::string& name, const void* target, const std::array<char, 24>& id) {
    auto list = listeners.find(name);
    if (list == listeners.end()) return;
    for (auto& b : list->second)
        if (b->target == target) {
            std::erase_if(b->plain, [&](auto& c) { return c.id == id; });
            std::erase_if(b->withData, [&](auto& c) { return c.id == id; });
        }
}

// A removed bridge may still be held by a delivery in progress: it must call nothing more.
static bool drop(auto& list, const void* target) {
    return std::erase_if(list, [&](auto& b) { return b->target == target && (b->removed = true); });
}

void QEventMgr::removeEvent(const std::string& name, const void* target) {
    if (auto list = listeners.find(name); list != listeners.end()) drop(list->second, target);
}

void QEventMgr::removeAllEvent(const void* target) {
    if (target)
        for (auto& [name, list] : listeners) drop(list, target);
}

void QEventMgr::removeAllEvent() {
    for (auto& [name, list] : listeners)
        for (auto& b : list) b->removed = true;
    listeners.clear();
}

void QEventMgr::dispatchEvent(const std::string& name) { dispatchEvent(name, {}); }

void QEventMgr::dispatchEvent(const std::string& name, EventData data) {
    if (!listeners.empty()) newEvents.push_back({name, std::move(data)});
}

void QEventMgr::Update() {
    if (newEvents.empty()) return;
    events.swap(newEvents); // what listeners raise now comes with the next frame
    for (auto& event : events) deliver(event);
    events.clear();
}

void QEventMgr::deliver(const QEventData& event) {
    auto found = listeners.find(event.name);
    if (found == listeners.end()) return;
    auto call = [&](QEventBridge& bridge, std::vector<QEventCallback>& callbacks) {
        auto present = callbacks; // listeners may add and remove while they run
        for (auto& callback : present) {
            if (bridge.Gone()) return;
            try {
                callback.call(event.data);
            } catch (const std::exception& e) { // one listener's error leaves the others served
                QLog::LogError("listener of " + event.name + ": " + e.what());
            }
        }
    };
    for (auto& bridge : Bridges(found->second)) {
        call(*bridge, bridge->plain);
        call(*bridge, bridge->withData);
    }
}
