#pragma once

// Watches the wall clock from frame to frame. After a jump, or when the game has slept, the player's state is paid and
// re-timed. A clock set back by more than a day stops the game until the player logs in again.
struct ClockCheck {
    static void Start();         // when the frames begin
    static void TimeCheck();     // every frame, after the events and before LocalData::Update; also before a film pays
    static bool TimeIsInvalid(); // no scene, no saving, no touch while it is
};
