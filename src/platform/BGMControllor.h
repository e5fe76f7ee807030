#pragma once
#include <string>

// Background music and the player's two sound switches. MusicLogic chooses the music by what is shown.
struct BGMControllor {
    static void Init();                        // at the very start, before anything is heard
    static void Play(const std::string& path); // empty: the default; nothing when it plays already
    static void Stop();
    static void ChangeMusicState();
    static void ChangeSoundState();
    static bool MusicState();
    static bool SoundState();

    static inline bool IsPlaying = false;
    static inline std::string CurrentBGM, DefaultBGM;
};
