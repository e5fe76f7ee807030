/*
 * Plays one piece of music at a time and many short effects through SDL_mixer. PlayBGM only starts
 * reading the file on another thread; Update, called regularly, begins the piece once it is read
 * and the former one has faded out, and it also moves all fades along. Effects are decoded once
 * into clips, on demand or ahead of time, and PlaySound sends them to a free channel, slightly
 * pitched when repeated. The mixer plays straight from buffers held in Impl, so these must stay
 * put until the music or channel using them is done.
 */
#include "engine/audio/AudioMgr.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Log.h"
#include "core/Storage.h"
#include "engine/gfx/Unseen.h"
#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <future>
#include <map>
#include <optional>
#include <vector>

// For a full fade. Durations passed to the pause and stop methods only choose between fading and
// cutting at once; their length has no effect.
static constexpr float FadeSeconds = 0.5f;
static constexpr int Channels = 24;
// Played again and again, the same effect sounds a little different each time.
static constexpr float Pitches[] = {1, 0.98f, 1.02f, 0.99f, 1.01f};
// 35280 frames, or 0.8 seconds.
static constexpr size_t LongestVaried = 44100 * 4 / 5; // frames; longer ones have a tune, which would waver
static constexpr size_t ShortestFanfare = 44100 * 2;   // frames; two at once would be noise
static constexpr int Fanfares = 1;                     // their group of channels
static constexpr int FanfareFade = 300;                // milliseconds

std::string AudioMgr::MusicKey = "local_music";
std::string AudioMgr::SoundKey = "local_sound";

// Empty samples mark a sound that could not be loaded; it is kept, so the attempt and its warning
// are not repeated.
struct Clip {
    std::vector<int16_t> samples; // stereo
    size_t next = 0;              // pitch
    double lastPlayed = -1e9;     // frame time
};
using Clips = std::map<std::string, Clip, std::less<>>;

struct AudioMgr::Impl {
    bool open = false;
    bool bgmOn = true, soundOn = true;
    float volume = 1, bgmVolume = 1, soundVolume = 1;

    // The piece that plays, and the file of one that is still being read.
    Mix_Music* music = nullptr;
    std::string data, playing;
    std::future<std::optional<std::string>> loading;
    std::string loadingPath;
    bool loop = true;
    bool paused = false, asleep = false; // by PauseBGM, by PauseAll: it is heard when neither holds

    // ThenPause keeps the piece for GoOn, ThenStop frees it. A newly read piece waits as long as
    // ThenStop holds.
    enum Fade { NoFade, Rise, ThenPause, ThenStop } fade = NoFade;
    float heard = 1; // share of its volume: cut off or begun in full, it would click
    Clips clips;
    double lastFanfare = -1e9;
    // The chunk points into pitched or into a clip's samples, so neither may change while the
    // channel plays. A map doesn't move its entries, so clips may be added meanwhile.
    struct Playing {
        std::vector<int16_t> pitched; // room that is ready for the next effect, too
        Mix_Chunk chunk = {};
    } channels[Channels];
    std::future<Clips> preloading;

    // Clearing the fade also lets StartLoaded go ahead with a waiting piece.
    void FreeMusic() {
        if (music) Mix_FreeMusic(music);
        music = nullptr;
        playing.clear();
        fade = NoFade;
    }
    // The reasons are independent, and GoOn does nothing until all are gone: after PauseBGM,
    // PauseAll and ResumeAll the music is still silent and needs ResumeBGM.
    bool IsHushed() const { return paused || asleep || !bgmOn; }
    // The immediate way sets heard to 0, so that the music later rises from silence.
    void Hush(float duration) {
        if (duration > 0 && music) fade = ThenPause;
        else fade = NoFade, heard = 0, Mix_PauseMusic();
    }
    void GoOn() {
        if (IsHushed()) return;
        // A piece on its way out goes on falling; rising again, it would never make room for the
        // next.
        if (fade != ThenStop) fade = Rise;
        SetMusicVolume();
        Mix_ResumeMusic();
    }
    void SetMusicVolume() { Mix_VolumeMusic(int(std::clamp(bgmVolume * heard, 0.f, 1.f) * MIX_MAX_VOLUME)); }
    void StartLoaded();
    Clip& FindClip(std::string_view path);
};

// The path has no ending; where both files exist, the ogg is taken.
static std::optional<std::string> ReadClip(const std::string& path) {
    for (const char* ending : {".ogg", ".wav"})
        if (auto data = Files::asset(path + ending)) return data;
    return std::nullopt;
}

AudioMgr::AudioMgr() : d(std::make_unique<Impl>()) {
    auto open = [] { // exactly so, as effects are cut and pitched in stereo: for other devices SDL converts the whole
        return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudioDevice(44100, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0;
    };
    Mix_Init(MIX_INIT_OGG); // here, since effects are decoded aside
    d->open = open();
    if (!d->open) { // no device: play to nobody, so that nothing else need care
        QLog::Log(std::string("No sound: ") + SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        d->open = open();
    }
    if (d->open) Mix_AllocateChannels(Channels);
    // Writes the value back at once, so the key exists after the first start; without a stored
    // value both switches are on.
    auto read = [](const std::string& key) {
        int value = QStorage::I().getInt(key, 1);
        QStorage::I().setInt(key, value);
        return value > 0;
    };
    d->bgmOn = read(MusicKey);
    d->soundOn = read(SoundKey);
}

AudioMgr::~AudioMgr() {
    // The task decodes with the mixer, so it has to end before the audio is closed. Channels and
    // music are then stopped while the buffers they read from still exist.
    d->preloading = {}; // waits for it
    if (d->open) Mix_HaltChannel(-1);
    d->FreeMusic();
    if (d->open) Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool AudioMgr::BgmSwitch() const { return d->bgmOn; }
// Off pauses the piece and on resumes it. Pieces asked for while it is off are ignored, not
// remembered.
void AudioMgr::BgmSwitch(bool on) {
    d->bgmOn = on;
    QStorage::I().setInt(MusicKey, on);
    if (on) d->GoOn();
    else d->Hush(0);
}

bool AudioMgr::SoundSwitch() const { return d->soundOn; }
void AudioMgr::SoundSwitch(bool on) {
    d->soundOn = on;
    QStorage::I().setInt(SoundKey, on);
    if (on) Mix_Resume(-1);
    else Mix_Pause(-1);
}

// There is no check for the piece already playing: asking for it again starts it afresh. One that
// is heard fades out first, a silent one is freed at once.
void AudioMgr::PlayBGM(std::string_view path, bool isLoop) {
    if (!d->bgmOn) return;
    if (d->music && !d->IsHushed()) d->fade = Impl::ThenStop;
    else d->FreeMusic();
    d->loop = isLoop;
    d->loadingPath = path;
    // The last request wins. Replacing the future of an unfinished read waits for that read to
    // end.
    d->loading = std::async(std::launch::async, ReadClip, d->loadingPath);
}

void AudioMgr::Impl::StartLoaded() {
    // Asks without waiting, so a slow read doesn't hold up the frame. The get below empties the
    // future, so each request is handled once.
    if (fade == ThenStop || !loading.valid() || loading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    auto loaded = loading.get();
    if (!loaded) {
        QLog::LogWarning("No such music: " + loadingPath);
        return;
    }
    // Has to come before data is overwritten, since an old piece may still be there: a fading
    // pause during its way out turns ThenStop into ThenPause.
    FreeMusic();
    data = std::move(*loaded); // the decoder reads from it while it plays
    music = Mix_LoadMUS_RW(SDL_RWFromConstMem(data.data(), int(data.size())), 1);
    if (!music) {
        QLog::LogWarning("Cannot play " + loadingPath + ": " + SDL_GetError());
        return;
    }
    playing = loadingPath;
    heard = 1;
    SetMusicVolume();
    Mix_PlayMusic(music, loop ? -1 : 1);
    if (IsHushed()) Mix_PauseMusic(); // paused or switched off while it was read
}

void AudioMgr::PauseBGM(float duration) {
    d->paused = true;
    d->Hush(duration);
}

void AudioMgr::ResumeBGM() {
    d->paused = false;
    d->GoOn();
}

// Leaves paused and asleep as they are, so a piece begun later stays silent until the matching
// resume.
void AudioMgr::StopBGM(float duration) {
    d->loading = {}; // a piece still being read never starts
    if (duration > 0 && d->music) d->fade = Impl::ThenStop;
    else d->FreeMusic();
}

void AudioMgr::Update(float dt) {
    if (!d->open) return;
    d->StartLoaded();
    if (d->fade == Impl::NoFade) return;
    const bool rises = d->fade == Impl::Rise;
    // With a dt of 0.1 heard moves by 0.2, so a full fade takes about five calls. The clamp gives
    // exactly 0 or 1 at the end, which makes the comparison below reliable.
    d->heard = std::clamp(d->heard + (rises ? dt : -dt) / FadeSeconds, 0.f, 1.f);
    d->SetMusicVolume();
    if (d->heard != (rises ? 1 : 0)) return;
    if (d->fade == Impl::ThenPause) Mix_PauseMusic();
    if (d->fade == Impl::ThenStop) d->FreeMusic();
    d->fade = Impl::NoFade;
}

// Update(0) starts the piece without moving a fade, so it still waits while a former one is fading
// out.
void AudioMgr::FinishLoading() {
    if (d->loading.valid()) d->loading.wait();
    Update(0);
}

// Also runs on the preloading thread, so it works on its own data and touches nothing in Impl.
static Clip LoadClip(const std::string& path) {
    Clip clip;
    auto file = ReadClip(path);
    Mix_Chunk* chunk = file ? Mix_LoadWAV_RW(SDL_RWFromConstMem(file->data(), int(file->size())), 1) : nullptr;
    if (!chunk) {
        QLog::LogWarning("No such sound: " + path);
        return clip;
    }
    // The mixer has converted to 16-bit stereo, 4 bytes a frame. Dividing first drops an
    // incomplete frame: 10 bytes give 2 frames, 4 samples.
    clip.samples.resize(chunk->alen / 4 * 2);
    std::memcpy(clip.samples.data(), chunk->abuf, clip.samples.size() * 2);
    Mix_FreeChunk(chunk);
    return clip;
}

// Quicker or slower, and so higher or lower.
static void Pitch(const std::vector<int16_t>& from, float pitch, std::vector<int16_t>& to) {
    // Needs at least one frame, or frames - 1 wraps round; PlaySound turns empty clips away
    // before. At pitch 1.02, 1021 frames become 1000.
    const size_t frames = from.size() / 2;
    to.resize(size_t(float(frames - 1) / pitch) * 2);
    const uint64_t step = uint64_t(double(pitch) * 65536); // 16 bits after the point
    uint64_t at = 0;
    for (size_t i = 0; i < to.size(); i += 2, at += step) {
        // Each output frame is blended from two neighbours, so the index stops at the last but
        // one. Halfway between 100 and 200, part is 16384 and the result 150.
        const int16_t* a = &from[std::min(size_t(at >> 16), frames - 2) * 2];
        const int part = int(at & 0xffff) >> 1; // a product of 15 and 17 bits fits an int
        for (int side = 0; side < 2; side++) to[i + size_t(side)] = int16_t(a[side] + ((a[side + 2] - a[side]) * part >> 15));
    }
}

void AudioMgr::PreloadSounds(std::vector<std::string> paths) {
    // A further list is ignored until FindClip has collected the first.
    if (!d->open || d->preloading.valid() || Unseen::Now()) return;
    d->preloading = std::async(std::launch::async, [paths = std::move(paths)] {
        Clips loaded;
        for (auto& path : paths) loaded.emplace(path, LoadClip(path));
        return loaded;
    });
}

Clip& AudioMgr::Impl::FindClip(std::string_view path) {
    if (auto found = clips.find(path); found != clips.end()) return found->second;
    // Waits for the whole preload, even for a clip that isn't in it. The get leaves the future
    // invalid, so the call repeats only once; a clip still not found is then decoded on the spot.
    if (preloading.valid()) {
        clips.merge(preloading.get());
        return FindClip(path);
    }
    return clips.emplace(path, LoadClip(std::string(path))).first->second;
}

// False means switched off, asleep, not loadable or too soon after the last time. With all
// channels busy the effect is dropped, yet the result is true.
bool AudioMgr::PlaySound(std::string_view path, bool, float pause) { // one-shot sounds never loop
    if (!d->soundOn || !d->open || d->asleep) return false;
    Clip& clip = d->FindClip(path);
    const bool fanfare = clip.samples.size() / 2 >= ShortestFanfare;
    // Fanfares share one time, so pause keeps different ones apart too; other effects are only
    // held back by themselves.
    double now = Clock::time(), &last = fanfare ? d->lastFanfare : clip.lastPlayed;
    if (clip.samples.empty() || now - last < double(pause)) return false;
    last = now;
    if (onSound) onSound(path);
    if (fanfare) Mix_FadeOutGroup(Fanfares, FanfareFade);
    const int channel = Mix_GroupAvailable(-1);
    if (channel < 0) return true;
    auto& [pitched, chunk] = d->channels[channel];
    auto* samples = &clip.samples;
    // The first variation is the recording itself and needs no copy. Clips above LongestVaried
    // keep next at 0 and so stay unpitched.
    if (clip.next) Pitch(clip.samples, Pitches[clip.next], pitched), samples = &pitched;
    if (clip.samples.size() / 2 <= LongestVaried) clip.next = (clip.next + 1) % std::size(Pitches);
    // The leading 0 tells the mixer that the samples are not its own to free.
    chunk = {0, reinterpret_cast<Uint8*>(samples->data()), Uint32(samples->size() * 2), MIX_MAX_VOLUME};
    // Set at each start, or an ordinary effect on a channel last used by a fanfare would be faded
    // out with the next one.
    Mix_GroupChannel(channel, fanfare ? Fanfares : -1);
    Mix_PlayChannel(channel, &chunk, 0);
    Mix_Volume(channel, int(std::clamp(d->soundVolume, 0.f, 1.f) * MIX_MAX_VOLUME));
    return true;
}

void AudioMgr::PauseSound() {
    if (d->soundOn) Mix_Pause(-1);
}
// While switched off, the channels must stay held, so only SoundSwitch may wake them.
void AudioMgr::ResumeSound() {
    if (d->soundOn) Mix_Resume(-1);
}
void AudioMgr::StopSound() {
    if (d->soundOn) Mix_HaltChannel(-1);
}
void AudioMgr::PauseAll(float duration) {
    d->asleep = true;
    d->Hush(duration);
    PauseSound();
}
void AudioMgr::ResumeAll() {
    // Must be cleared first, as GoOn returns while it is set.
    d->asleep = false;
    d->GoOn();
    ResumeSound();
}

bool AudioMgr::Muted() const { return !d->bgmOn && !d->soundOn; }
void AudioMgr::Muted(bool on) { BgmSwitch(!on), SoundSwitch(!on); }
// Overrides volumes set separately before.
void AudioMgr::Volume(float volume) { d->volume = volume, BgmVolume(volume), SoundVolume(volume); }
void AudioMgr::BgmVolume(float volume) {
    d->bgmVolume = volume;
    d->SetMusicVolume();
}
// Takes effect from the next sound on; those under way keep theirs.
void AudioMgr::SoundVolume(float volume) { d->soundVolume = volume; }

// Empty as soon as a piece begins to fade out for good, but one fading towards a pause is still
// named until it is silent.
const std::string& AudioMgr::PlayingMusic() const {
    static const std::string none;
    return d->music && d->fade != Impl::ThenStop && !Mix_PausedMusic() ? d->playing : none;
}
int AudioMgr::PlayingSounds() const { return d->open ? Mix_Playing(-1) : 0; }
