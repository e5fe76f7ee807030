#pragma once

// Watches the wall clock from frame to frame. A jump re-times the player's state; one of more than a day
// stops the game until the player logs in again.
struct ClockCheck {
    static void Start();         // when the frames begin
    static void TimeCheck();     // every frame, after the events and before LocalData::Update
    static bool TimeIsInvalid(); // no scene, no saving, no touch while it is
};
