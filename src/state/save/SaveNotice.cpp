#include "state/save/SaveNotice.h"
#include "core/Localization.h"
#include "core/Reset.h"
#include "core/constants/UIId.h"
#include "state/OpenParams.h"
#include "state/Upward.h"
#include "state/save/CloudData.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <vector>

static constexpr double RemindEvery = 60; // seconds

namespace {
bool fromCopy = false;
std::vector<std::string> lost;
bool failing = false;
double untilReminder = 0;
OnReset reset([] { fromCopy = failing = false, lost.clear(), untilReminder = 0; });
} // namespace

void SaveNotice::Opened(QStorage::Opened how) {
    fromCopy = how == QStorage::Opened::FromCopy;
    if (how == QStorage::Opened::Damaged) LocalData::OnDamage("Settings", "", "no copy is whole");
}

void SaveNotice::Lost(const std::string& part) {
    if (!std::count(lost.begin(), lost.end(), part)) lost.push_back(part);
}

static void show(const std::string& text) { Upward::I().ShowUI(UIId::SimplePop, SimplePopData{"save_title", text}); }

// The parts that have a name for the player.
static std::string lostParts() {
    std::string names;
    for (auto& part : lost)
        if (auto key = "save_part_" + part; QLocalization::Has(key))
            names += (names.empty() ? "" : QLocalization::Local("save_and")) + QLocalization::Local(key);
    return names.empty() ? QLocalization::Local("save_part_other") : names;
}

static void tellOfDamage() {
    bool all = std::count(lost.begin(), lost.end(), "Save");
    if (all && CloudData::Copy()) Upward::I().ShowUI(UIId::CloudSyncPop, SimplePopData{"save_title", "save_lost_here"});
    else if (all) show("save_lost");
    else if (!lost.empty()) show(QLocalization::Local("save_parts_lost", {lostParts()}));
    else if (fromCopy) show("save_from_copy");
    fromCopy = false;
    lost.clear();
}

void SaveNotice::Update(double dt) {
    bool fails = QStorage::I().WriteFails();
    if (!fails && !failing && !fromCopy && lost.empty()) return;
    auto& up = Upward::I();
    auto top = up.GetTopShownUI();
    if (top != UIId::Game && top != UIId::Main && top != UIId::CarToonUI) return; // it opens a new game
    tellOfDamage();
    untilReminder -= dt;
    if (fails && untilReminder <= 0) {
        if (failing) up.ShowTip(QLocalization::Local("save_fails_tip"));
        else show("save_fails");
        untilReminder = RemindEvery;
    }
    if (failing && !fails) up.ShowTip(QLocalization::Local("save_works_again")), untilReminder = 0;
    failing = fails;
}
