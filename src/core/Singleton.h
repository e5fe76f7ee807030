#pragma once
#include "core/Reset.h"
#include <atomic>
#include <memory>
#include <mutex>

// Base of the managers: `class Foo : public QSingleton<Foo>`, reached through Foo::I(),
// which creates it on first use. Init() runs once, before anybody gets the instance.
template <class T> class QSingleton {
public:
    static T& I() {
        if (!ready) create();
        return *instance;
    }
    static bool exists() { return ready; }
    virtual ~QSingleton() = default;
    virtual void Init() {}

private:
    static void create() {
        std::lock_guard guard(lock);
        if (ready) return;
        static OnReset reset([] { ready = nullptr, instance.reset(); });
        std::unique_ptr<T> fresh(new T);
        fresh->Init();
        instance = std::move(fresh);
        ready = instance.get();
    }
    static inline std::unique_ptr<T> instance;
    static inline std::atomic<T*> ready = nullptr; // for who comes after it was made
    static inline std::recursive_mutex lock;
};
