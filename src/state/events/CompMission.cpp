/*
 * Keeps the day's chain of missions from its making to its payment. OnUserTimerChange fills an
 * empty list, either from the table of fixed days or by weighted draws, and UpdateTask takes in
 * what the player does until a goal is reached. FinisMission then pays on demand, and EndDay pays
 * what was earned but left lying before it empties the list for the next chain. A mission moves
 * from NotStarted through HaveInHand to Finish, and the first one not at Finish is the current
 * one. Progress is counted whether or not the chain is open to the player.
 */
#include "state/events/CompMission.h"
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/MissionRows.h"
#include "core/tables/ShopRows.h"
#include "rules/Calculation.h"
#include "rules/ChestLogic.h"
#include "rules/MainUIPanelDate.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "rules/WeightedDraw.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineBadges.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>

// Null for a mission that a save still holds but the tables don't, so check it before reading the
// row.
static const TableMission* rowOf(const MissionInfo& info) { return DataCache::Find<TableMission>(info.missionId); }

// Idle income is asked for by the seconds that it takes.
double MissionInfo::Goal() const {
    // With Num 600 and 50 per second the goal is 30000. An income not measured yet counts as 1 per
    // second and gives 600. A mission without a row has goal 0.
    auto row = rowOf(*this);
    if (!row) return 0;
    return MissionType(row->Type) == MissionType::GetIdleCash ? row->Num * std::max(idlePerSecond, 1.0) : row->Num;
}

double MissionInfo::Percent() const {
    // Capped at 99 while in progress, so that 100 appears only with the change of state: 199.5 of
    // 200 would be 99.75 and shows as 99.
    return missionState == MissionState::NotStarted ? std::clamp(num / Goal() * 100, 0.0, 99.0) : 100;
}

// Takes null, so the result of GetCurMission can be passed straight in. True also means that rowOf
// finds a row, which callers rely on when they dereference it.
static bool isOfType(const Ref<MissionInfo>& info, MissionType type) {
    auto row = info ? rowOf(*info) : nullptr;
    return row && MissionType(row->Type) == type;
}

static Ref<MissionInfo> create(const TableMission& row) {
    return std::make_shared<MissionInfo>(MissionInfo{.missionId = row.MissionId, .parameter = row.Parameter});
}

void CompMission::Parse(LocalUser& self, const std::string& data) {
    CompMission saved;
    // A save that can't be read starts afresh instead of leaving half-read values behind.
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    finishDays = std::max(finishDays, 0);
    if (!self.CanHaveSeen(lastReceiveTime)) lastReceiveTime = DateTime::now();
    for (auto& info : missionList) {
        // A state outside the enum would block the chain: GetCurMission would keep returning it,
        // while neither Counting nor FinisMission would accept it.
        if (info->missionState < MissionState::NotStarted || info->missionState > MissionState::Finish)
            info->missionState = MissionState::NotStarted;
        // The row is checked first because Goal is 0 without one, and even a progress of 0 would
        // pass as reached. With 8 done of 10, a table that now asks for 5 makes the reward wait
        // right after loading.
        const bool reached = rowOf(*info) && info->num >= info->Goal(); // since an update asks for less
        if (info->missionState == MissionState::NotStarted && reached) info->missionState = MissionState::HaveInHand;
    }
}

void CompMission::SetDefaultData(LocalUser& self) {
    *this = {};
    lastReceiveTime = DateTime::now();
}

static void pay(const TableMission& row, bool useAtOnce) {
    auto& bag = LocalData::GetComp<CompBag>();
    // The first item is paid unconditionally, the second only if its id is positive. A claim
    // passes true for autoUse, the end of the day false.
    bag.AddReward({.value = row.Item1Id, .num = row.Item1Num, .autoUse = useAtOnce}, true);
    if (row.Item2Id > 0) bag.AddReward({.value = row.Item2Id, .num = row.Item2Num, .autoUse = useAtOnce}, true);
}

// ---------- the day's chain ----------

void CompMission::EndDay(LocalUser& self) {
    // Has to come before the list is cleared. Only claimed missions count, and three claimed ones
    // still add a single day. A day on which rewards were earned but none claimed adds nothing, so
    // the same fixed chain comes again.
    if (GetFinishCout() > 0) finishDays++;
    auto& news = LocalData::GetComp<CompMessage>();
    news.occasion = "mission_paid_late";
    for (auto& info : missionList) {                                            // earned, but never collected
        // Some missions count before their turn, so one behind an unfinished mission may already
        // be earned. With Finish, HaveInHand, NotStarted, HaveInHand, only the second is paid
        // here.
        if (!IsOpen() || info->missionState == MissionState::NotStarted) break; // what follows was never seen
        if (auto row = info->missionState == MissionState::HaveInHand ? rowOf(*info) : nullptr) pay(*row, false);
    }
    // Emptied again so that later messages don't carry this occasion.
    news.occasion.clear();
    // The empty list is what makes OnUserTimerChange roll the next chain.
    missionList.clear();
}

void CompMission::OnNewDay(LocalUser& self) {
    onLineTime = 0;
    lastReceiveTime = DateTime::now();
}

void CompMission::OnUserTimerChange(double time) {
    if (missionList.empty()) RandomDailyMission();
    // The place in the chain gives the rank: index 2 is refilled from rank 3. The new mission
    // starts without progress, and if nothing can be rolled the old entry stays.
    for (size_t i = 0; i < missionList.size(); i++) // the chain would end at one that the tables no longer know
        if (!rowOf(*missionList[i]))
            if (auto row = RollOfRank(int(i) + 1)) missionList[i] = create(*row);
}

static bool isOpen(const TableMission& row) {
    switch (row.RequestType) {
    case 0: return true;
    case 1: {
        // A guide type of 0 asks for nothing. Otherwise it is enough that either GuideMgr or the
        // saved guide component knows the guide as finished.
        auto type = FuncGuideType(row.GuideType);
        auto guide = GuideMgr::I().GetGuideCfg(type);
        return row.GuideType == 0 || GuideMgr::I().CheckGuideFinish(type) ||
               (guide && LocalData::GetComp<CompGuide>().CheckGuideFinish(guide->GuideId));
    }
    case 2: return GuideMgr::I().CheckFuncOpen(FuncType(row.GuideType));
    default: return false;
    }
}

// Whether the player can do it today.
static bool isPossible(const TableMission& row) {
    // Four hours at most, or less late in the day: two hours before its end this is 7200 instead
    // of 14400.
    const double playTime = std::min<double>(4 * 3600, Util::GetSecondsToNextDay());
    switch (MissionType(row.Type)) {
    case MissionType::SignIn: return GuideMgr::I().CheckFuncOpen(FuncType::SignIn);
    case MissionType::ReceiveDailyReward: // the shop's gifts come with the sign-in
        return GuideMgr::I().CheckFuncOpen(FuncType::SignIn) && ShopLogic::CanClaimToday(row.Num);
    case MissionType::StartExplore:
    case MissionType::UseReroll: {
        auto& explore = LocalData::GetComp<CompExplore>();
        // For missions that ask for returns, the expedition under way counts too: with one start
        // left and one on its way, a goal of 2 is possible. The others need just one start left.
        const int left = GameCfg::ExploreMaxCount - explore.StartedToday();
        const bool returns = OpeExploreType(row.Parameter) == OpeExploreType::Finish;
        return returns ? left + (explore.curExploreInfo ? 1 : 0) >= row.Num : left > 0;
    }
    case MissionType::UseChestItem: { // none is sold once all outfits are complete
        auto chest = DataCache::Find<TableShopSkinChest>(ShopLogic::FreeChestId());
        // The last chest needs at least one card to give, not a full set. For 3 chests of 10
        // cards, 21 cards left are enough and 20 are not.
        return !chest || ChestLogic::CardsLeft() > (row.Num - 1) * chest->CardCount;
    }
    case MissionType::UseGoldDrop: return LocalData::GetComp<CompMap>().GoldChestsLeft() >= row.Num;
    case MissionType::OnlineDuration:
        // Time already spent counts: 600 seconds online and 1200 left allow a goal of up to 1800.
        return LocalData::GetComp<CompMission>().onLineTime + Util::GetSecondsToNextDay() >= row.Num;
    case MissionType::UseResearchPoint: return LocalData::GetComp<CompResearch>().StepsLeft() >= row.Num;
    case MissionType::InActivityMap: { // he may only come in the evening
        auto& events = LocalData::GetComp<CompActivity>();
        auto state = events.GetActivityState();
        return (state == ActivityState::CanOpen || state == ActivityState::Running) &&
               events.OpenUntil() >= Util::GetNextDay(DateTime::now());
    }
    case MissionType::UseCollage: return LocalData::GetComp<CompExhibits>().CanPlaceWithin(playTime);
    case MissionType::GetBadge: // a fair pays some, too
        return MineBadges().IsNextWithin(playTime) || LocalData::GetComp<CompActivity>().HasRewards();
    case MissionType::UseAllCollect: return LocalData::GetComp<CompMap>().CheckCollectFuncOpen();
    case MissionType::GetIdleCash: {
        // The parameter is a cash type here. If no mine yields it, the mission isn't held back.
        auto mine = DataCache::GetTableData<TableMine>([&](auto& mine) { return mine.CashType == row.Parameter; });
        return !mine || LocalData::GetComp<CompMap>().CheckMapOpen(mine->MapId);
    }
    default: return true;
    }
}

const TableMission* CompMission::RollOfRank(int rank) const {
    auto rows = DataCache::GetTableDataList<TableMission>([&](auto& row) { return row.Rank == rank; });
    // When a mission is being replaced it is still in the list, so its own type is ruled out as
    // well and the player gets something different.
    auto isNewType = [&](const TableMission* row) {
        return std::none_of(missionList.begin(), missionList.end(),
                            [&](auto& info) { return isOfType(info, MissionType(row->Type)); });
    };
    // Whether a row is open and possible is tested after the draw, so a bad draw costs a try. The
    // limit ends the search when no row fits; null then tells callers to keep what they have or to
    // go without that rank.
    for (int tries = 0; tries < 200; tries++) {
        int at = drawAllowed(
            rows, [](auto row) { return row->Weigh; }, isNewType);
        if (at >= 0 && isOpen(*rows[size_t(at)]) && isPossible(*rows[size_t(at)])) return rows[size_t(at)];
    }
    return nullptr;
}

// The first days have fixed chains.
void CompMission::RandomDailyMission() {
    missionList.clear();
    // With 7 rows, finishDays 0 to 6 take days 1 to 7, and from 7 on the chain is drawn.
    isRandomList = finishDays >= int(DataCache::GetTable<TableDailyMission>().size());
    if (isRandomList) {
        // Each mission is added before the next rank is rolled, which is how RollOfRank keeps the
        // types apart. A rank that yields nothing makes the chain shorter.
        for (int rank = 1; rank <= 4; rank++)
            if (auto row = RollOfRank(rank)) missionList.push_back(create(*row));
        return;
    }
    auto day = DataCache::Find<TableDailyMission>(finishDays + 1);
    // The list stays empty here, so the next timer change tries again.
    if (!day) return;
    for (int id : {day->Mission1Id, day->Mission2Id, day->Mission3Id, day->Mission4Id})
        if (auto row = DataCache::Find<TableMission>(id)) missionList.push_back(create(*row));
    // The entries were just made from rows that exist, so rowOf can't be null in this loop.
    for (size_t i = 0; i < missionList.size(); i++) // who is slow isn't held up by one that he can't do yet
        if (!isPossible(*rowOf(*missionList[i])))
            if (auto row = RollOfRank(int(i) + 1)) missionList[i] = create(*row);
}

// Not once it is done, which may happen while the film runs that pays for another.
void CompMission::RollMission() {
    auto current = GetCurMission();
    auto row = current && current->missionState == MissionState::NotStarted ? rowOf(*current) : nullptr;
    // The new mission has the same rank and takes the same place, so the order of the chain holds.
    // If none is found, the current one stays with its progress.
    auto next = row ? RollOfRank(row->Rank) : nullptr;
    if (!next) return;
    *std::find(missionList.begin(), missionList.end(), current) = create(*next);
    LocalData::Save();
}

bool CompMission::IsOpen() const {
    auto& map = LocalData::GetComp<CompMap>();
    auto first = map.GetAreaInfo(GameCfg::FirstMineId);
    // AsksFor, FinisMission and the late payment in EndDay depend on this; UpdateTask doesn't, so
    // a mission may be complete by the time the chain opens.
    return GameCfg::OpenAllSystem || map.CheckCollectFuncOpen() ||
           (first && (first->tier >= GameCfg::BtnMissionTier || first->reviveLevel > 0));
}

Ref<MissionInfo> CompMission::GetCurMission() const {
    // A mission whose reward waits is still current, so the one after it has to wait for the claim
    // unless it counts early. Null when the list is empty or everything is claimed.
    for (auto& info : missionList)
        if (info->missionState != MissionState::Finish) return info;
    return nullptr;
}

int CompMission::GetFinishCout() const {
    // Counts claimed missions, not those whose reward still waits.
    return int(std::count_if(missionList.begin(), missionList.end(),
                             [](auto& info) { return info->missionState == MissionState::Finish; }));
}

DateTime CompMission::GetNextMissionTime() const { return Util::GetNextDay(lastReceiveTime); }

// ---------- progress ----------

void CompMission::Update() {
    // The field holds seconds, so Update has to run once a second. It counts even without an
    // online mission, and one that becomes current later gets the whole time of the day at once.
    onLineTime++;
    if (isOfType(GetCurMission(), MissionType::OnlineDuration)) UpdateTask(MissionType::OnlineDuration, -1, 1);
}

// Changes the progress only; UpdateTask judges whether the goal is reached. Some cases add the
// reported number, others copy a count kept elsewhere, so that a repeated report can't count
// twice.
static void advance(MissionInfo& info, MissionType type, int parameter, double num) {
    bool isMeant = info.parameter == parameter;
    auto& explore = LocalData::GetComp<CompExplore>();
    auto& shop = LocalData::GetComp<CompShop>();
    switch (type) {
    case MissionType::UseSkill:
    case MissionType::UseChestItem:
    case MissionType::ChangeSkip:
    case MissionType::MinerCount:
        // A parameter of 0 in the mission accepts whatever is reported.
        if (isMeant || info.parameter == 0) info.num += num;
        break;
    case MissionType::UseStrengthItem: // 1: used, 2: running together
        // For 2 the number of items now running replaces the progress, so it can also fall; for 1
        // the uses add up.
        if (isMeant) info.num = parameter == 2 ? double(LocalData::GetComp<CompBag>().usingItems.size()) : info.num + num;
        break;
    case MissionType::StartExplore:
        if (!isMeant) break;
        // Starts are copied from the day's count. A reset adds to the progress only if resetTime
        // lies in today, and the other operations add without that test.
        if (OpeExploreType(parameter) == OpeExploreType::Start) info.num = explore.StartedToday();
        else if (OpeExploreType(parameter) != OpeExploreType::Reset || Util::CheckIsToday(explore.resetTime)) info.num += num;
        break;
    case MissionType::ReceiveDailyReward: info.num = shop.CashClaimsToday(); break;
    case MissionType::SignIn: info.num += shop.HasSigned(); break;
    case MissionType::OnlineDuration: info.num = LocalData::GetComp<CompMission>().onLineTime; break;
    // A report of 1 or less stands for one second of income, a larger one is an amount: at 50 per
    // second, 1 adds 50 and 400 adds 400.
    case MissionType::GetIdleCash: info.num += num > 1 ? num : info.idlePerSecond; break;
    case MissionType::UseReroll: break;
    default: info.num += num;
    }
}

Ref<MissionInfo> CompMission::Counting(MissionType type) const {
    // Of two of a kind, as an update may bring them into today's chain, the first that isn't done.
    auto isMeant = [&](auto& info) { return isOfType(info, type) && info->missionState == MissionState::NotStarted; };
    auto found = std::ranges::find_if(missionList, isMeant);
    if (found == missionList.end()) return nullptr;
    // A mission whose row has Extra set counts before its turn, the others only while they are
    // current.
    return rowOf(**found)->Extra != 0 || GetCurMission() == *found ? *found : nullptr;
}

bool CompMission::AsksFor(MissionType type) const { return IsOpen() && Counting(type); }

void CompMission::UpdateTask(MissionType type, int parameter, double num) {
    auto mission = Counting(type);
    if (!mission) return;
    auto& info = *mission;
    bool isIdle = type == MissionType::GetIdleCash;
    // Must come before advance, as both the step and the goal use the rate. Unmeasured, a mission
    // of Num 600 at 50 per second would be done at 600 instead of 30000.
    if (isIdle && info.idlePerSecond <= 0) SetMissionIdlePer(); // the last reward may count before any window asks
    double before = info.num;
    advance(info, type, parameter, num);
    bool byItself = isIdle || type == MissionType::OnlineDuration;
    if (info.num != before) byItself ? LocalData::SaveIncome() : LocalData::Save(); // not every report comes with a request
    // Counting returns only missions in progress, so this is passed once per mission and the event
    // isn't sent twice. Idle missions complete without that event, though the progress event below
    // still goes out.
    if (info.num >= info.Goal()) {
        info.missionState = MissionState::HaveInHand;
        LocalData::Save();
        if (!isIdle) QEventMgr::I().dispatchEvent(GameEvent::FinishMission);
    }
    QEventMgr::I().dispatchEvent(GameEvent::UpdateMissionProgress);
}

void CompMission::CountVisit() {
    auto map = MapLogic::GetMapType(Calculation::I().currentMineId);
    if (map == MapType::Mainland) UpdateTask(MissionType::InSuperBlock, -1, 1);
    if (map == MapType::Activity) UpdateTask(MissionType::InActivityMap, -1, 1);
}

void CompMission::UpdateIdleMission(int cashType, double totalNum) {
    auto current = GetCurMission();
    // The cash type has to be compared here, because advance doesn't look at the parameter for
    // idle cash.
    if (isOfType(current, MissionType::GetIdleCash) && rowOf(*current)->Parameter == cashType)
        UpdateTask(MissionType::GetIdleCash, -1, totalNum);
}

void CompMission::SetMissionIdlePer() {
    auto current = GetCurMission();
    if (!isOfType(current, MissionType::GetIdleCash)) return;
    double idle = 0;
    // Adds up the idle speed of the mines that yield the mission's cash, over all lands.
    for (auto& land : MainUIPanelDate::CreateAllLand())
        for (auto& mine : land.AllMine) {
            auto row = DataCache::Find<TableMine>(mine.areaId);
            if (row && row->CashType == rowOf(*current)->Parameter) idle += mine.idleSpeed;
        }
    // Only idle missions use the rate, so setting it on the others does no harm. Measuring again
    // moves the goal but not the progress: for Num 600, going from 50 to 60 per second raises it
    // from 30000 to 36000.
    for (auto& info : missionList) info->idlePerSecond = std::max(idle, 1.0);
}

// Pays a mission whose goal is reached.
bool CompMission::FinisMission(int missionId, NetMessageBase& rep) {
    auto row = DataCache::Find<TableMission>(missionId);
    if (!row) return rep.TableError<TableMission>(missionId);
    if (!IsOpen()) return rep.Refuse(Refusal::NotOpenYet);
    // Only a waiting reward matches, so a second claim of the same mission finds nothing and isn't
    // paid again.
    auto info = std::find_if(missionList.begin(), missionList.end(), [&](auto& info) {
        return info->missionId == missionId && info->missionState == MissionState::HaveInHand;
    });
    if (info == missionList.end()) return false;
    (*info)->missionState = MissionState::Finish;
    lastReceiveTime = std::max(lastReceiveTime, DateTime::now()); // else a clock set forth again brought another chain
    // Paid after the state is set, so whatever the reward sets off already finds this mission
    // claimed and the next one current.
    pay(*row, true);
    return true;
}
