#include "state/save/SaveNotice.h"
#include "core/Localization.h"
#include "core/Reset.h"
#include "core/constants/LocalKey.h"
#include "core/constants/UIId.h"
#include "state/OpenParams.h"
#include "state/Upward.h"
#include "state/save/CloudData.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <sstream>
#include <utility>
#include <vector>

static constexpr double RemindEvery = 60;            // seconds
static const std::string Copy = "copy", Old = "old"; // what is true of the file that was read

namespace {
std::vector<std::string> damage; // not told yet: parts that are lost, or Copy or Old
bool telling = false;            // until he has closed it
bool failing = false;
double untilReminder = 0;
OnReset reset([] { telling = failing = false, damage.clear(), untilReminder = 0; });
} // namespace

static bool isDue(const std::string& part) { return std::ranges::count(damage, part) > 0; }

void SaveNotice::Opened(QStorage::Opened how) {
    std::istringstream before(QStorage::I().getString(LocalKey::NOTICE)); // the game ended before he saw it
    for (std::string part; before >> part;) Lost(part);
    if (how == QStorage::Opened::FromCopy) Lost(Copy);
    if (how == QStorage::Opened::MaybeOld) Lost(Old);
    if (how == QStorage::Opened::Damaged) LocalData::OnDamage("Settings", "", "no copy is whole");
}

void SaveNotice::Lost(const std::string& part) {
    if (isDue(part)) return;
    damage.push_back(part);
    std::string all;
    for (auto& due : damage) all += due + " ";
    QStorage::I().setString(LocalKey::NOTICE, all);
}

static void show(const std::string& text, UIId window = UIId::SimplePop) {
    Upward::I().ShowUI(window, SimplePopData{"save_title", text});
}

// The parts that have a name for the player.
static std::string lostParts() {
    std::string names;
    for (auto& part : damage)
        if (auto key = "save_part_" + part; QLocalization::Has(key))
            names += (names.empty() ? "" : QLocalization::Local("save_and")) + QLocalization::Local(key);
    return names.empty() ? QLocalization::Local("save_part_other") : names;
}

static void tellOfDamage() {
    bool all = isDue("Save"), parts = damage.size() > size_t(isDue(Copy) + isDue(Old));
    bool copyHasMore = CloudData::Copy() && !LocalData::MayUpload(); // else it is what was uploaded since
    if (all && copyHasMore) {
        LocalData::AskAboutCloud();
        show("save_lost_here", UIId::CloudSyncPop); // why he is asked
    } else if (all) show("save_lost");
    else if (parts) show(QLocalization::Local("save_parts_lost", {lostParts()}));
    else show(isDue(Old) ? "save_maybe_old" : "save_from_copy");
    damage.clear();
    telling = true;
}

void SaveNotice::Update(double dt) {
    bool fails = QStorage::I().WriteFails();
    if (!fails && !failing && !telling && damage.empty()) return;
    auto& up = Upward::I();
    if (!up.PlayerIsFree()) return; // one notice after another
    if (std::exchange(telling, false)) QStorage::I().deleteKey(LocalKey::NOTICE);
    if (!damage.empty()) return tellOfDamage(); // anything else waits until he has closed it
    untilReminder -= dt;
    if (fails && untilReminder <= 0) {
        if (failing) up.ShowTip(QLocalization::Local("save_fails_tip"));
        else show("save_fails");
        untilReminder = RemindEvery;
    }
    if (failing && !fails) up.ShowTip(QLocalization::Local("save_works_again")), untilReminder = 0;
    failing = fails;
}
