/*
 * Decodes the game's music and effects and measures length, loudness, peak and, for looping
 * pieces, the join between end and beginning. The last test starts a real game and checks that a
 * level-up is heard, and that it is silent with sound switched off. Recording does the reading and
 * the measuring; the tests hold the limits.
 */
#include "../../tools/sound/Loudness.h"
#include "app/GameApp.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/constants/Sounds.h"
#include "core/tables/MusicRows.h"
#include "engine/audio/AudioMgr.h"
#include "state/requests/MineRequests.h"
#include <SDL_mixer.h>
#include <algorithm>
#include <filesystem>
#include <gtest/gtest.h>

// Stays empty if the file is missing or can't be decoded. Seam divides by the length and the
// effects test reads the last sample, so the check of Seconds has to come before them.
struct Recording {
    std::vector<float> left, right;

    explicit Recording(const std::string& path) {
        AudioMgr::I(); // opens the device, or plays to nobody
        auto file = Files::asset(path + ".ogg");
        if (!file) return;
        // The 1 lets the mixer close the stream; the chunk has its own samples, which are read as
        // 16-bit stereo, left and right in turn.
        Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(file->data(), int(file->size())), 1);
        if (!chunk) return;
        auto samples = reinterpret_cast<const int16_t*>(chunk->abuf);
        // alen counts bytes, so half of it is the number of samples; i + 1 keeps an odd one at the
        // end out.
        for (size_t i = 0; i + 1 < chunk->alen / 2; i += 2) {
            left.push_back(float(samples[i]) / 32768);
            right.push_back(float(samples[i + 1]) / 32768);
        }
        Mix_FreeChunk(chunk);
    }
    double Seconds() const { return double(left.size()) / 44100; }
    float Loudness() const { return MeasureLoudness(left, right, 44100); }
    float Peak() const {
        float peak = 0;
        for (auto* side : {&left, &right})
            for (float s : *side) peak = std::max(peak, std::abs(s));
        return peak;
    }
    // How sharply the sound bends where its end meets its beginning, against the sharpest bend close by
    // or, in a quiet passage, one that nobody hears.
    float Seam() const {
        float worst = 0;
        for (auto* side : {&left, &right}) {
            // The index runs round the end: -1 is the last sample, next to sample 0, just as a
            // loop plays them.
            auto at = [&](int i) { return (*side)[size_t(i + int(side->size())) % side->size()]; };
            auto bend = [&](int i) { return std::abs(at(i - 1) - 2 * at(i) + at(i + 1)); };
            // The floor keeps silence from making every tiny bend look sharp. The loop compares
            // about a tenth of a second on either side and leaves out the ten samples nearest the
            // join. In a quiet passage a bend of 0.004 gives 0.004 / 0.002 = 2, above the allowed
            // 1.5.
            float around = 0.002f;
            for (int i = 10; i < 4410; i++) around = std::max({around, bend(i), bend(-i)});
            for (int i = -2; i < 2; i++) worst = std::max(worst, bend(i) / around);
        }
        return worst;
    }
};

TEST(SoundTest, MusicIsBalancedAndLoopsWithoutAClick) {
    for (auto& row : DataCache::GetTable<TableMusic>()) {
        if (!row.Recycle) continue;
        SCOPED_TRACE(row.Res);
        Recording music(row.Res);
        ASSERT_GT(music.Seconds(), 120);
        EXPECT_NEAR(music.Loudness(), -20, 1);
        EXPECT_LT(music.Peak(), 0.9f);
        EXPECT_LT(music.Seam(), 1.5f);
    }
}

TEST(SoundTest, EffectsAreThereAndBalanced) {
    std::vector<std::string> effects(std::begin(Sounds::All), std::end(Sounds::All));
    for (auto& row : DataCache::GetTable<TableMusic>())
        if (!row.Recycle) effects.push_back(row.Res);
    for (auto& path : effects) {
        SCOPED_TRACE(path);
        Recording effect(path);
        ASSERT_GT(effect.Seconds(), 0.05);
        EXPECT_LT(effect.Seconds(), 5);
        // These three have lower limits than the other effects, for loudness as well as for the
        // peak.
        bool allDay = path == Sounds::Dig || path == Sounds::Load || path == Sounds::Coins;
        EXPECT_GT(effect.Loudness(), allDay ? -42 : -34);
        EXPECT_LT(effect.Loudness(), allDay ? -30 : -19);
        EXPECT_LT(effect.Peak(), allDay ? 0.25f : 0.8f);
        EXPECT_LT(std::abs(effect.left.back()), 0.001f); // rings out
    }
}

TEST(SoundTest, ALevelIsHeardUnlessSoundIsOff) {
    std::string data = testing::TempDir() + "sound" + std::to_string(getpid());
    GameApp game;
    GameOptions options;
    options.data = data;
    options.offscreen = true;
    ASSERT_TRUE(game.Start(options));
    auto run = [&](double seconds) {
        for (int i = 0; i < seconds * 60; i++) Clock::advance(1 / 60.0), game.Frame(1 / 60.0);
    };
    run(5);
    NetUtils::UnlockTier(4001, 1, BuyType::WatchAd, true);
    run(0.1);
    auto heardAfterLevelUp = [&] {
        // Silences what is still playing, so that only a sound of this level-up is counted.
        AudioMgr::I().StopSound();
        NetUtils::AreaUpgrade(4001, 1, AreaType::Miner, 1, false);
        run(0.1);
        return AudioMgr::I().PlayingSounds() > 0;
    };
    EXPECT_TRUE(heardAfterLevelUp());
    AudioMgr::I().StopSound();
    AudioMgr::I().SoundSwitch(false);
    EXPECT_FALSE(heardAfterLevelUp());
    // AudioMgr is shared by the whole process, so the switch is put back for whatever runs next.
    AudioMgr::I().SoundSwitch(true);
    game.Quit();
    std::filesystem::remove_all(data);
}
