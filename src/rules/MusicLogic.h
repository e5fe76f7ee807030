#pragma once

enum class MusicType {
    None = 0,
    MapNormal = 1,
    MapIce = 2,
    MapFire = 3,
    MapDusk = 4,
    MapActivity = 5,
    BtnClick = 6,
    ChestOpen = 7,
    GetItem = 8,
    MapSuper = 9,
};

// Music and sounds by what they are for.
struct MusicLogic {
    static void PlayMusicBgm(MusicType musicType);
    static void PlayMusicBountd(MusicType musicType); // once, as an effect
};
