#pragma once
#include <utility>

// Tells what answers the player's tap from what comes by itself. While one lives, all that happens is such an answer, or is
// none. Whoever puts work off until a later frame notes Now() and hands it on, as the event bus does:
//
//     TapAnswer answer(event.answersTap);
//     deliver(event);
class TapAnswer {
public:
    explicit TapAnswer(bool is = true) : before(std::exchange(now, is)) {}
    ~TapAnswer() { now = before; }
    TapAnswer(const TapAnswer&) = delete;

    static bool Now() { return now; }
    static inline bool underway = false; // the event bus brings one in the next frame

private:
    static inline bool now = false;
    bool before;
};
