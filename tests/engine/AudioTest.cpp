/*
 * Tests how AudioMgr handles music, effects, switches and pauses, without a real sound device.
 * Short tones are written to a temporary folder, which is laid over the assets so that the manager
 * finds them by name. Clips load in the background, so a test either polls through Heard or forces
 * the end with FinishLoading. Music fades advance by the seconds handed to Update, not by the
 * clock.
 */
#include "core/Files.h"
#include "core/Storage.h"
#include "engine/audio/AudioMgr.h"
#include <cstring>
#include <filesystem>
#include <gtest/gtest.h>
#include <thread>

// A tone as a .wav file.
static std::string Tone(uint32_t seconds = 1) {
    const uint32_t rate = 22050, bytes = rate * 2 * seconds;
    // The dots hold the place of numbers that are written in below at fixed offsets. The header is
    // 44 bytes long, and the samples follow it.
    std::string file = "RIFF....WAVEfmt ....................data....";
    // Copies the lowest bytes of the value, which is right only on a little-endian machine, as the
    // format wants that order.
    auto put = [&](size_t at, uint32_t value, size_t size) { std::memcpy(&file[at], &value, size); };
    // The size field leaves out the first 8 bytes of the file: 44 - 8 = 36, plus the samples. One
    // second has 44100 bytes of them, which gives 44136.
    put(4, 36 + bytes, 4), put(16, 16, 4), put(20, 1, 2), put(22, 1, 2), put(24, rate, 4);
    put(28, rate * 2, 4), put(32, 2, 2), put(34, 16, 2), put(40, bytes, 4);
    for (uint32_t i = 0; i < rate * seconds; i++) {
        // Changes sign every 50 samples, so one wave takes 100 and the tone has about 220 Hz.
        int16_t sample = i / 50 % 2 ? 3000 : -3000;
        file.append(reinterpret_cast<char*>(&sample), 2);
    }
    return file;
}

class AudioTest : public testing::Test {
protected:
    std::string folder = (std::filesystem::temp_directory_path() / "audio_test").string();

    void SetUp() override {
        // Has to be set before a test first touches AudioMgr.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        std::filesystem::create_directories(folder + "/music");
        Files::writeAtomic(folder + "/music/a.wav", Tone());
        Files::writeAtomic(folder + "/music/b.wav", Tone());
        Files::setOverlay(folder);
    }
    void TearDown() override {
        Files::setOverlay("");
        std::filesystem::remove_all(folder);
    }
    // Waits for the clip to load: longer than any machine needs, or for as long as silence has to last.
    static std::string Heard(int milliseconds = 20'000) {
        // Ends as soon as music plays. Each round sleeps 5 ms but tells the manager 16, so fades
        // run faster than the clock: Heard(200) is 40 rounds, or 0.64 s of fading. Where silence
        // is expected, the whole time is waited.
        for (int i = 0; i < milliseconds / 5 && AudioMgr::I().PlayingMusic().empty(); i++) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            AudioMgr::I().Update(0.016f);
        }
        return AudioMgr::I().PlayingMusic();
    }
};

TEST_F(AudioTest, SwitchesAreOnAtFirstAndKept) {
    EXPECT_TRUE(AudioMgr::I().BgmSwitch());
    EXPECT_EQ(QStorage::I().getInt(AudioMgr::MusicKey), 1);
    AudioMgr::I().SoundSwitch(false);
    // The 5 would come back if nothing had been stored, so a 0 proves that the switch was saved.
    EXPECT_EQ(QStorage::I().getInt(AudioMgr::SoundKey, 5), 0);
    EXPECT_FALSE(AudioMgr::I().Muted());
}

TEST_F(AudioTest, MusicObeysTheSwitchAlsoWhileItLoads) {
    AudioMgr& audio = AudioMgr::I();
    audio.PlayBGM("music/a");
    EXPECT_EQ(Heard(), "music/a");
    audio.BgmSwitch(false);
    EXPECT_EQ(audio.PlayingMusic(), "");
    audio.PlayBGM("music/b"); // refused
    audio.BgmSwitch(true);
    // Expected at once, without Heard: the old piece goes on, and the refused one has left no
    // trace.
    EXPECT_EQ(audio.PlayingMusic(), "music/a");
    audio.PlayBGM("music/b");
    // Unlike the refused piece, this one was asked for while the switch was on, so it must be
    // remembered and start later.
    audio.BgmSwitch(false); // before it has loaded
    EXPECT_EQ(Heard(200), "");
    audio.BgmSwitch(true);
    EXPECT_EQ(Heard(), "music/b");
    audio.PlayBGM("music/a");
    audio.StopBGM();
    EXPECT_EQ(Heard(200), "");
}

TEST_F(AudioTest, OnePieceFadesBeforeTheNextBegins) {
    AudioMgr& audio = AudioMgr::I();
    audio.PlayBGM("music/a");
    ASSERT_EQ(Heard(), "music/a");
    audio.PlayBGM("music/b");
    // Real time for the reading thread. Even with the new clip there, the gap between the pieces
    // must be kept.
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // long read, but the fade isn't over
    audio.Update(0.3f);
    EXPECT_EQ(audio.PlayingMusic(), "");
    audio.PlayBGM("music/a"); // changed his mind: the last one asked for is heard
    EXPECT_EQ(Heard(), "music/a");
}

TEST_F(AudioTest, ResumingCancelsAFade) {
    AudioMgr& audio = AudioMgr::I();
    audio.PlayBGM("music/a");
    ASSERT_EQ(Heard(), "music/a");
    audio.PauseBGM(1);
    audio.Update(0.3f);
    audio.ResumeBGM();
    audio.Update(0.3f);
    EXPECT_EQ(audio.PlayingMusic(), "music/a");
    // The same 0.6 s as before, now without a resume. It shows that the music survived above
    // because of the resume and not because too little time had passed.
    audio.PauseBGM(1);
    audio.Update(0.6f);
    EXPECT_EQ(audio.PlayingMusic(), "");
}

TEST_F(AudioTest, MusicThatAFilmSilencesStaysSoWhenTheGameIsLeftMeanwhile) {
    AudioMgr& audio = AudioMgr::I();
    audio.PlayBGM("music/a");
    ASSERT_EQ(Heard(), "music/a");
    // The film's pause and the pause of the whole game are separate: each is lifted only by its
    // own counterpart, and music is heard only when neither holds.
    audio.PauseBGM();
    audio.PauseAll(), audio.ResumeAll();
    EXPECT_EQ(audio.PlayingMusic(), "");
    audio.PauseAll();
    audio.ResumeBGM(); // the film has ended while nobody looked
    EXPECT_EQ(audio.PlayingMusic(), "");
    audio.ResumeAll();
    EXPECT_EQ(audio.PlayingMusic(), "music/a");
}

TEST_F(AudioTest, MusicThatIsStillReadAsAFilmBeginsIsHeardAfterIt) {
    AudioMgr& audio = AudioMgr::I();
    // The clip is read either during the pause or after it. Neither order may start it early or
    // lose it.
    for (bool readMeanwhile : {true, false}) {
        audio.StopBGM();
        audio.PlayBGM("music/a");
        audio.PauseBGM(0.5f);
        if (readMeanwhile) audio.FinishLoading();
        EXPECT_EQ(audio.PlayingMusic(), "");
        audio.ResumeBGM();
        audio.FinishLoading();
        EXPECT_EQ(audio.PlayingMusic(), "music/a");
    }
}

TEST_F(AudioTest, EffectsOverlapAndUnknownOnesAreSilent) {
    AudioMgr& audio = AudioMgr::I();
    audio.PlaySound("music/a");
    audio.PlaySound("music/b");
    audio.PlaySound("music/none");
    EXPECT_EQ(audio.PlayingSounds(), 2);
    audio.StopSound();
    audio.PauseAll();
    // Refused while everything is paused, not kept for later.
    audio.PlaySound("music/a", false, 0); // what the mine still sells as the player leaves
    EXPECT_EQ(audio.PlayingSounds(), 0);
    audio.ResumeAll();
    audio.SoundSwitch(false);
    audio.PlaySound("music/a");
    EXPECT_EQ(audio.PlayingSounds(), 0);
}

TEST_F(AudioTest, AFanfareEndsTheOneBeforeAlsoWhenTheGameIsLeftMeanwhile) {
    // Far longer than the waiting below, which takes some 5 s a round. If the count falls to one,
    // the older fanfare was cut off and didn't simply end.
    Files::writeAtomic(folder + "/music/fanfare.wav", Tone(30));
    AudioMgr& audio = AudioMgr::I();
    EXPECT_TRUE(audio.PlaySound("music/fanfare"));
    // With 3 as the last argument a repeat right after the first is refused; with 0, as below, it
    // is let through.
    EXPECT_FALSE(audio.PlaySound("music/fanfare", false, 3));
    for (bool leaves : {false, true}) {
        audio.PlaySound("music/fanfare", false, 0);
        if (leaves) audio.PauseAll(), audio.ResumeAll();
        for (int i = 0; i < 1000 && audio.PlayingSounds() > 1; i++) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        EXPECT_EQ(audio.PlayingSounds(), 1);
    }
}
