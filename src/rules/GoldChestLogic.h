#pragma once

// What the chest holds that falls into the mine a few times a day: some hours of the planet's best idle income.
struct GoldChestLogic {
    static int DrawSeconds(int taken); // of that income in the next one; taken: see CompMap::curGoldCount
    static double CashPerSecond();     // in the present planet's best mine; boosts count only where the player is
};
