#pragma once
#include <any>
#include <functional>
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

// Messages by number that arrive at once, with up to three typed arguments. The game's
// events go through QEventMgr, which delivers once per frame.
//
//     ClientMsgMgr::AddListener<int>(5, this, [this](int level) { show(level); });
//     ClientMsgMgr::Broadcast(5, 12);
class ClientMsgMgr {
public:
    template <class... A> using Callback = std::function<void(A...)>;

    // An owner listens once to a message; listening again replaces its callback.
    template <class... A> static void AddListener(int eventId, const void* owner, std::type_identity_t<Callback<A...>> callback) {
        auto& entry = eventTable[eventId];
        std::erase_if(entry, [&](auto& listener) { return listener->owner == owner; });
        entry.push_back(std::make_shared<Listener>(owner, std::move(callback)));
    }
    static void RemoveListener(int eventId, const void* owner);
    static void RemoveListener(int eventId) { eventTable.erase(eventId); }
    static void CleanUp() { eventTable.clear(); }

    template <class... A> static void Broadcast(int eventId, A... arguments) {
        static_assert(sizeof...(A) <= 3);
        bool heard = false;
        if (auto found = eventTable.find(eventId); found != eventTable.end())
            for (auto& present : std::vector<std::weak_ptr<Listener>>(found->second.begin(), found->second.end())) {
                auto listener = present.lock(); // one before may have removed it
                auto callback = listener ? std::any_cast<Callback<A...>>(&listener->callback) : nullptr;
                if (callback) (*callback)(arguments...), heard = true;
            }
        if (!heard) reportUnheard(eventId, sizeof...(A));
    }

private:
    struct Listener {
        const void* owner;
        std::any callback;
    };
    static void reportUnheard(int eventId, int arguments);
    static inline std::unordered_map<int, std::vector<std::shared_ptr<Listener>>> eventTable;
};
