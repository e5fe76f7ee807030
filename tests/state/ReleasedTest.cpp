/*
 * Guards the form of saves that players already have. The test reads a sample save, writes it out
 * again and compares the two field by field, so that a field which is dropped or changed on the
 * way is named by its path. The compile-time checks pin the numbers of stored enums: a value that
 * is moved or inserted stops the build instead of giving old saves another meaning.
 */
#include "Paths.h"
#include "core/Files.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/save/SaveText.h"
#include <gtest/gtest.h>
#include <iostream>
#include <nlohmann/json.hpp>

using json = nlohmann::ordered_json;

// released.json holds every field that players' saves hold, each with some value; `Extra`, a text in saves, stands open there.
TEST(ReleasedTest, AnUpdateKeepsEverySavedField) {
    auto released = json::parse(Files::read(SourceDir() + "/tests/state/released.json").value()), save = released;
    save["Extra"] = released["Extra"].dump();
    LocalUser player("Default");
    player.Extra = std::make_unique<LocalUserExtra>(player);
    // Extra is read second, from the text that ReadSave has just put into player.Info.
    EXPECT_TRUE(ReadSave(save.dump(), player.Info) && player.Extra->ReadAsItStands(player.Info.Extra));
    auto kept = json::parse(player.toJson());
    kept["Extra"] = json::parse(kept["Extra"].get<std::string>());

    // Flattened, {"a":{"b":[5]}} becomes "/a/b/0": 5, so nested fields can be compared one by one.
    released = released.flatten(), kept = kept.flatten();
    std::string lost;
    for (auto& [path, value] : released.items())
        if (!kept.contains(path) || kept[path] != value) lost += "\n" + path;
    EXPECT_TRUE(lost.empty()) << "players lose" << lost;
    for (auto& [path, value] : kept.items()) // a new Ref shows once the file holds it
        if (!released.contains(path)) std::cout << "not in released.json yet: " << path << "\n";
}

// Saves hold these as numbers, which no table would miss.
template <class E> constexpr bool counts(int number, std::initializer_list<E> values) {
    // Compares first and then steps on: starting from 1, three values must be 1, 2 and 3.
    for (E value : values)
        if (int(value) != number++) return false;
    return true;
}
static_assert(counts(0, {LockState::Locking, LockState::Unlocking, LockState::Unlock, LockState::Cleared, LockState::Success}));
static_assert(counts(0, {SkillState::Idle, SkillState::Using, SkillState::InCooling, SkillState::Unavailable}));
static_assert(counts(1, {BoostEffectType::All, BoostEffectType::Online, BoostEffectType::Offline}));
static_assert(counts(0, {ExploreState::None, ExploreState::Idle, ExploreState::Running, ExploreState::Finish,
                         ExploreState::TimeLimit}));
static_assert(counts(0, {MissionState::NotStarted, MissionState::HaveInHand, MissionState::Finish}));
static_assert(counts(0, {ActivityState::None, ActivityState::Prepare, ActivityState::CanOpen, ActivityState::Running,
                         ActivityState::RewardAble}));
// The run above ends at 4, so this value lies apart and needs a check of its own.
static_assert(int(ActivityState::Rewarded) == 6);
