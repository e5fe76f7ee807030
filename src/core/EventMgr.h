#pragma once
#include "core/Singleton.h"
#include <any>
#include <array>
#include <cstdint>
#include <cstring>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

// What a listener receives: the payload, or nothing. Replies to requests travel as AnyRecord.
using EventData = std::any;

// One listener function. Two are equal when they call the same method on the same object,
// or the same lambda.
struct QEventCallback {
    std::function<void(const EventData&)> call;
    std::array<char, 24> id{};
    bool operator==(const QEventCallback& other) const { return id == other.id; }
};

// The game's one event bus. Raising an event queues it; all queued events are delivered
// once per frame, before anything else. Listeners belong to a target (a window, a manager);
// those of a target with a `lifetime` end with it.
class QEventMgr : public QSingleton<QEventMgr> {
public:
    // Listen with a method of the target, with or without `const EventData&`.
    template <class T, class C> void addEvent(const std::string& name, T* target, void (C::*method)()) {
        add(name, target, {[=](const EventData&) { (static_cast<C*>(target)->*method)(); }, identity(target, method)}, false,
            life(target));
    }
    template <class T, class C> void addEvent(const std::string& name, T* target, void (C::*method)(const EventData&)) {
        add(name, target, {[=](const EventData& data) { (static_cast<C*>(target)->*method)(data); }, identity(target, method)},
            true, life(target));
    }
    // ... or with what `call` makes of the payload for that method.
    template <class T, class M, class F> void addEvent(const std::string& name, T* target, M method, F call) {
        add(name, target, {call, identity(target, method)}, true, life(target));
    }
    // ... or with any function; the target is only its owner then.
    template <class T, class F>
    requires std::invocable<F> || std::invocable<F, const EventData&>
    void addEvent(const std::string& name, const T* target, F function) {
        if constexpr (std::invocable<F>)
            add(name, target, {[function](const EventData&) mutable { function(); }, identity(target, &lambdaId<F>)}, false,
                life(target));
        else add(name, target, {function, identity(target, &lambdaId<F>)}, true, life(target));
    }
    template <class T, class C, class... A> void removeEvent(const std::string& name, T* target, void (C::*method)(A...)) {
        remove(name, target, identity(target, method));
    }
    void removeEvent(const std::string& name, const void* target);
    void removeEvent(const void* target) { removeAllEvent(target); }
    void removeAllEvent(const void* target);
    void removeAllEvent();

    void dispatchEvent(std::string_view name, EventData data = {});
    void Update();

private:
    using Life = std::optional<std::weak_ptr<void>>; // none: the target says itself when it goes
    template <class T> static Life life(const T* target) {
        if constexpr (requires { target->lifetime.Watch(); })
            if (target) return target->lifetime.Watch();
        return {};
    }
    // A list that is being gone through stays as it is: whoever changes it meanwhile changes a copy.
    template <class T> class Steady {
    public:
        std::shared_ptr<const std::vector<T>> All() const { return list; }
        std::vector<T>& Change() {
            if (list.use_count() > 1) list = std::make_shared<std::vector<T>>(*list);
            return *list;
        }

    private:
        std::shared_ptr<std::vector<T>> list = std::make_shared<std::vector<T>>();
    };
    using Callbacks = Steady<QEventCallback>;
    struct QEventBridge {
        const void* target;
        Life life;
        Callbacks plain, withData;
        bool removed = false;
        bool Gone() const { return removed || (life && life->expired()); }
    };
    using Bridges = Steady<std::shared_ptr<QEventBridge>>;
    struct Hash {
        using is_transparent = void;
        size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
    };
    using Listeners = std::unordered_map<std::string, Bridges, Hash, std::equal_to<>>;
    struct QEventData {
        const Listeners::value_type* name; // with its listeners
        EventData data;
        bool answersTap;
    };
    template <class F> static inline char lambdaId;
    template <class M> static std::array<char, 24> identity(const void* target, M method) {
        static_assert(sizeof(M) <= 16);
        std::array<char, 24> id{};
        memcpy(id.data(), &target, 8);
        memcpy(id.data() + 8, &method, sizeof(M));
        return id;
    }
    void add(const std::string& name, const void* target, QEventCallback callback, bool withData, Life life);
    void remove(const std::string& name, const void* target, const std::array<char, 24>& id);
    void deliver(const QEventData& event);

    Listeners listeners; // a name once known stays
    bool heard = false;  // by anybody at all
    std::vector<QEventData> newEvents, events;
};
