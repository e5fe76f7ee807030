#include "platform/BGMControllor.h"
#include "core/Reset.h"
#include "core/constants/LocalKey.h"
#include "core/tables/MapRows.h"
#include "core/tables/MusicRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/Calculation.h"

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

void BGMControllor::Play(const std::string& path) {
    const std::string& music = path.empty() ? DefaultBGM : path;
    if (!MusicState() || (IsPlaying && music == CurrentBGM)) return;
    IsPlaying = true;
    CurrentBGM = music;
    AudioMgr::I().PlayBGM(CurrentBGM, true);
}

void BGMControllor::Stop() {
    if (!IsPlaying) return;
    IsPlaying = false;
    AudioMgr::I().StopBGM();
}

void BGMControllor::ChangeMusicState() {
    bool on = !MusicState();
    AudioMgr::I().BgmSwitch(on);
    if (on && CurrentBGM.empty()) {
        UpdateCurBgm(Calculation::I().CurrentId());
        Play("");
    }
    IsPlaying = on;
}

void BGMControllor::ChangeSoundState() { AudioMgr::I().SoundSwitch(!SoundState()); }

void BGMControllor::UpdateCurBgm(int mineId) {
    auto mine = DataCache::Find<TableMine>(mineId);
    auto map = mine ? DataCache::Find<TableMap>(mine->MapId) : nullptr;
    auto music = map ? DataCache::Find<TableMusic>(map->MusicId) : nullptr;
    if (music && music->Effect) DefaultBGM = music->Res;
}
