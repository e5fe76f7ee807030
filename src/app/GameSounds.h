#pragma once

// Lets the player hear what happens in the game: levels, managers, tiers, sales, windows. Taps and
// rewards sound where they are dealt with, picks and ore where they are drawn (WorkerSpine).
struct GameSounds {
    static void Init();
    static void Preload(); // once the tables are there; no effect makes a frame wait
};
