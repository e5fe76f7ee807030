#pragma once

// Developer switches, kept in the stored settings. Release builds obey them too.
enum class DebugType {
    None = -1,
    AdTestMode = 0,
    OpenProfile = 1,
    InputAccount = 2,
    SetResolution = 3 // the player's own: "fancy effects" are off in the settings, see FancyEffects
};

struct DebugMgr {
    static const char* GetKeyByType(DebugType type); // empty for None
    static bool CheckDebug(DebugType type);
    static void SetDebugValue(DebugType type, bool value);
    // Blurred backgrounds and 60 frames a second; without them the phone stays cool.
    static bool FancyEffects() { return !CheckDebug(DebugType::SetResolution); }
    static void CheckOverlay(bool on);        // frame rate and memory in a corner
    static void SwitchDebugBtn(bool visible); // the button that opens the developer window
};
