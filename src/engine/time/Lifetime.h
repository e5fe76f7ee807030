#pragma once
#include <memory>

// Lets tweens, timers and routines see that what they work on is gone. Put one
// into the object; what is bound to it ends silently when the object dies.
class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime&) {}
    Lifetime& operator=(const Lifetime&) { return *this; }

    std::weak_ptr<void> Watch() const {
        if (!token) token = std::make_shared<char>();
        return token;
    }
    void End() { token.reset(); } // ends all that is bound, the object lives on

private:
    mutable std::shared_ptr<void> token;
};
