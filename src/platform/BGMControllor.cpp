/*
 * IsPlaying and CurrentBGM together decide whether a request for music reaches the audio manager.
 * Play notes the track even with music off, and Stop leaves it noted, so that switching music on
 * can start it. The sound switch is passed straight through.
 */
#include "platform/BGMControllor.h"
#include "core/Reset.h"
#include "core/constants/LocalKey.h"
#include "engine/audio/AudioMgr.h"

static OnReset reset([] {
    BGMControllor::IsPlaying = false;
    BGMControllor::CurrentBGM = BGMControllor::DefaultBGM = "";
});

void BGMControllor::Init() {
    AudioMgr::MusicKey = LocalKey::MUSIC;
    AudioMgr::SoundKey = LocalKey::SOUND;
}

bool BGMControllor::MusicState() { return AudioMgr::I().BgmSwitch(); }
bool BGMControllor::SoundState() { return AudioMgr::I().SoundSwitch(); }

// While music is off it only remembers what is to be heard.
void BGMControllor::Play(const std::string& path) {
    const std::string& music = path.empty() ? DefaultBGM : path;
    if (IsPlaying && music == CurrentBGM) return;
    CurrentBGM = music;
    IsPlaying = MusicState();
    if (IsPlaying) AudioMgr::I().PlayBGM(CurrentBGM, true);
    else AudioMgr::I().StopBGM();
}

void BGMControllor::Stop() {
    if (!IsPlaying) return;
    IsPlaying = false;
    AudioMgr::I().StopBGM();
}

void BGMControllor::ChangeMusicState() {
    AudioMgr::I().BgmSwitch(!MusicState());
    // Switching off leaves IsPlaying as it was. A track that was noted while music was off, or
    // stopped, has it false and is started here.
    if (MusicState() && !IsPlaying) Play(CurrentBGM);
}

void BGMControllor::ChangeSoundState() { AudioMgr::I().SoundSwitch(!SoundState()); }
