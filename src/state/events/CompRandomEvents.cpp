/*
 * Decides when an offer pops up over the mine and which two events it lets the player choose from.
 * Update runs the timers and opens the window; GetDailyEventList then gives the scripted event of
 * an early day or falls back to weighted draws. Both halves share the day's counts, which OnNewDay
 * resets, and CheckTypeCount, which tells whether an event may come now.
 */
#include "state/events/CompRandomEvents.h"
#include "core/Util.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/MeetingRows.h"
#include "rules/WeightedDraw.h"
#include "state/Upward.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "state/save/LocalUser.h"
#include <algorithm>
#include <cstdlib>

void CompRandomEvents::Parse(LocalUser& self, const std::string& data) {
    CompRandomEvents saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    eventDay = std::max(eventDay, 0);
    refusedCount = std::max(refusedCount, 0);
    // Only ever switches the events on; a save that has them open keeps them.
    openEvent |= self.Extra->GetComp<CompMap>().CheckCollectFuncOpen(); // the second mine has opened them
    if (!self.CanHaveSeen(investTime)) investTime = DateTime::now();
}

void CompRandomEvents::SetDefaultData(LocalUser& self) {
    *this = {};
    investTime = lastFinishTime = DateTime::now();
}

void CompRandomEvents::OnNewDay(LocalUser& self) {
    finishCount = refusedCount = onShowCd = onShowExtra = 0;
    randomEventCD = 0; // the first ones come soon again
    eventDay++;
    isShowInvest = false;
    eventDesc.clear();
}

// ---------- when ----------

// The first days have a fixed number of events.
static bool isDayFull(int day, int finished) {
    auto& days = DataCache::GetTable<TableDailyEvent>();
    // Only days 0 and 1 have a limit, and refused offers don't use it up. With fewer than two rows
    // in the table these days count as full from the start.
    return day < 2 && (days.size() < 2 || finished >= days[size_t(std::max(0, day))].Count);
}

void CompRandomEvents::Update() {
    // onShowCd also runs under other windows, while onShowExtra starts over with each of them.
    // With a cooldown of 60 and an extra of 10, a window on top until 58 puts the offer off to 68.
    onShowCd++;
    onShowExtra++;
    auto& up = Upward::I();
    auto top = up.GetTopShownUI();
    if (top == UIId::None) return;
    if (top != UIId::Game) {
        onShowExtra = 0;
        return;
    }
    // 0 means that no cooldown has been drawn yet.
    if (randomEventCD <= 0) randomEventCD = RandomCD();
    else CheckInvestPopReward();
    if (onShowCd < randomEventCD || onShowExtra < GameCfg::RandomEventCdExtra || !openEvent) return;
    // Without this the window could open with nothing to offer.
    if (std::ranges::none_of(DataCache::GetTable<TableRandomEvent>(), [&](auto& row) { return CheckTypeCount(row); })) return;
    if (!isDayFull(eventDay, finishCount) && !up.WindowIsComing()) up.ShowUI(UIId::RandomEventUI);
}

int CompRandomEvents::RandomCD() const {
    int rows = int(DataCache::GetTable<TableEventTime>().size());
    // With 5 rows, 0 or 1 events met use row 1 and 9 use row 5. The inner max keeps the bounds of
    // clamp in order when the table is empty.
    auto row = DataCache::Find<TableEventTime>(std::clamp(MetToday(), 1, std::max(1, rows)));
    return row ? Util::RandomInt(row->Min, row->Max, true) : 0;
}

void CompRandomEvents::Refuse() {
    // Counted before the draw, since RandomCD picks its row by the number met today, refusals
    // included.
    refusedCount++;
    onShowCd = onShowExtra = 0;
    randomEventCD = RandomCD();
    LocalData::Save();
}

// ---------- which ----------

static bool isType(const TableRandomEvent& row, RandomEventType type) { return RandomEventType(row.Type) == type; }

bool CompRandomEvents::CheckTypeCount(const TableRandomEvent& row) const {
    // A negative MaxNum means no limit. Finished events are counted by type, so rows of the same
    // type share one count.
    return (row.MaxNum < 0 || eventDesc.get(RandomEventType(row.Type)) < row.MaxNum) && Helps(row);
}

std::vector<RandomEventInfo> CompRandomEvents::GetRandomEventList() {
    constexpr int MaxTries = 200; // the last draw counts when the tables allow nothing better
    auto& rows = DataCache::GetTable<TableRandomEvent>();
    int investors = int(std::ranges::count_if(rows, [](auto& row) { return isType(row, RandomEventType::Invest); }));
    // After the first finished event of the day the draws hold out for an investor, unless one was
    // shown already or as many were finished as there are rows for them.
    bool wantsInvestor = finishCount == 1 && eventDesc.get(RandomEventType::Invest) < investors && !isShowInvest;
    auto& up = Upward::I();
    bool engineerKnown = up.GetGuideState(GameGuideType::AppearManager) && up.GetGuideState(GameGuideType::AppearWareHouse);

    std::vector<RandomEventInfo> list;
    int last = 0;
    for (int tries = 0; list.size() < 2 && tries < MaxTries; tries++) {
        int at = drawAllowed(
            rows, [](auto& row) { return row.Weight; }, [&](auto& row) { return CheckTypeCount(row); });
        if (at < 0) continue;
        auto& row = rows[size_t(at)];
        // Remembered before the two filters below, so that the list can be filled up with it when
        // they turn everything down. The list stays empty only if no draw gave a row at all.
        last = row.EventID;
        if (wantsInvestor && !isType(row, RandomEventType::Invest)) continue;
        if (isType(row, RandomEventType::AreaLevelUp) && !engineerKnown) continue;
        list.push_back({row.EventID});
    }
    while (last > 0 && list.size() < 2) list.push_back({last});
    return list;
}

// The first days have a script: "random event, normal event" for each event of the day. 0 when it is silent.
int CompRandomEvents::ScriptedId(int part) const {
    const TableDailyEvent* day = nullptr;
    for (auto& row : DataCache::GetTable<TableDailyEvent>())
        if (row.Day == eventDay + 1) day = &row;
    // eventDay starts at 0 and the rows at day 1. The events finished so far, 0 to 2, select one
    // of the three columns below.
    if (!day || finishCount >= day->Count || finishCount < 0 || finishCount > 2) return 0;
    auto& ids = finishCount == 0 ? day->Event1 : finishCount == 1 ? day->Event2 : day->Event3;
    auto comma = ids.find(',');
    // From "12,7" part 0 gives 12, as atoi stops at the comma, and part 1 gives 7. Without a comma
    // part 1 is 0.
    return part == 0 ? std::atoi(ids.c_str()) : comma == std::string::npos ? 0 : std::atoi(ids.c_str() + comma + 1);
}

std::vector<RandomEventInfo> CompRandomEvents::GetDailyEventList() {
    auto scripted = DataCache::Find<TableRandomEvent>(ScriptedId(0));
    // The scripted event fills both places, so either choice leads to it. If it is of no use now,
    // the normal draw takes over.
    if (scripted && Helps(*scripted)) return {{scripted->EventID}, {scripted->EventID}};
    return GetRandomEventList();
}
