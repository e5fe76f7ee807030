#pragma once
#include "core/Singleton.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Music (one piece at a time) and effects (as many as come). Paths are those in
// the asset folder without ending, "music/MapNormal"; .ogg or .wav. Without a
// sound device everything works and is silent.
//
//     AudioMgr::I().PlayBGM("music/MapIce", true);
//     AudioMgr::I().PlaySound("music/BtnClick");
class AudioMgr : public QSingleton<AudioMgr> {
public:
    // Stored settings that hold the switches; set them before the first I().
    static std::string MusicKey, SoundKey;

    AudioMgr();
    ~AudioMgr() override;

    bool BgmSwitch() const;
    void BgmSwitch(bool on);
    bool SoundSwitch() const;
    void SoundSwitch(bool on);

    void PlayBGM(std::string_view path, bool isLoop = true); // after what plays has faded
    void PauseBGM(float duration = 0);                       // above 0: fades first
    void ResumeBGM();
    void StopBGM(float duration = 0);
    // Not when the same effect began less than `pause` seconds ago: two at once would only be louder. Effects above two
    // seconds are fanfares: any of them counts as the same, and the one before fades. False: it isn't played.
    bool PlaySound(std::string_view path, bool isLoop = false, float pause = 0.04f);
    void PreloadSounds(std::vector<std::string> paths); // aside; others are read when first played
    void PauseSound();
    void ResumeSound();
    void StopSound();
    void PauseAll(float duration = 0); // the game is left; music paused by itself stays so when it is back
    void ResumeAll();

    bool Muted() const;
    void Muted(bool on);
    void Volume(float volume);
    void BgmVolume(float volume);
    void SoundVolume(float volume);

    const std::string& PlayingMusic() const; // empty: none
    int PlayingSounds() const;
    std::function<void(std::string_view path)> onSound; // each effect as it begins
    void Update(float dt);                              // starts clips that have loaded, runs fades
    void FinishLoading(); // waits for music that is being read: the driver plays faster than a disk reads

private:
    struct Impl;
    std::unique_ptr<Impl> d;
};
