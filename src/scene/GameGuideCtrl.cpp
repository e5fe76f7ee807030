/*
 * Runs the tutorial of the current mine on one shared state: which steps are done, which arrows
 * are out and how far the first ore has come. InitGameGuide() rebuilds that state from the save
 * and has to run first; CheckWorkerClickGuide() then sets the first arrows. After that the On...
 * methods move the state on with taps, output, levels and managers, while ProcessExtraClickGuide()
 * counts the seconds in which a station rests. Steps end through finishGuide(), which removes the
 * arrow, reports the step and sends the event.
 */
#include "scene/GameGuideCtrl.h"
#include "core/Reset.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/tables/GuideRows.h"
#include "rules/MineAdvice.h"
#include "scene/GameQuick.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include <tuple>
#include <utility>

using enum GameGuideType;

// Step values serve as indexes into `done` and `arrows`, so ExtraClickWareHouse has to stay the
// highest of them.
static constexpr int Steps = int(ExtraClickWareHouse) + 1;

// Past this level of the first tier the hints count as learnt; they still come to whoever lets a station rest. By level, it
// has rested for so many seconds before.
static constexpr int ExtraClickLevelLimit = 4;
static constexpr float ExtraClickCheckInterval[ExtraClickLevelLimit] = {6.5f, 6.5f, 6.5f, 8.5f};

static struct {
    int guideClick = 0; // how far the first ore came: 1 the tier's store, 2 the top of the elevator, 3 sold
    int curDepth = 0;
    int tierLevel = 0;             // of the first tier, 0 without one
    std::pair<AreaType, int> post; // with its tier, for a super manager who waits
    GameGuideType hint{};          // what an idle player could do
    float extraClickCheckTime = 0; // for how long already
    bool done[Steps] = {};
    bool arrows[Steps] = {};
} guide;
static OnReset reset([] { guide = {}; });

static bool isDone(GameGuideType type) { return guide.done[int(type)]; }

static const TableGameGuide* rowOf(GameGuideType type) {
    return DataCache::GetTableData<TableGameGuide>([&](auto& row) { return row.GuideType == int(type); });
}

// A step without a row needs no level.
static bool levelReached(GameGuideType type) {
    auto row = rowOf(type);
    return !row || guide.tierLevel >= row->TierLevel;
}

bool GameGuideCtrl::GetGuideState(GameGuideType type) { return isDone(type); }
// Both conditions must be met before the mine stops being new: the first ore is sold and the step
// for the new floor is done. One without the other isn't enough.
bool GameGuideCtrl::MineIsNew() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    const bool sold = guide.guideClick >= 3; // who comes with cash may buy levels first
    return area && area->tier < GameCfg::AreaGuideEndTier && !(sold && isDone(AppearNewFloor));
}
// Only the second tier is held back by the tutorial; other tier numbers pass at once.
bool GameGuideCtrl::CheckNewFloorAble(int newFloorTierId) { return newFloorTierId != 2 || isDone(AppearNewFloor); }
bool GameGuideCtrl::CheckUpgradeButtonAble(AreaType area) { return area == AreaType::Miner || isDone(AppearUpgradeBtn); }
bool GameGuideCtrl::ShowsStation(AreaType area) {
    return area == AreaType::Miner || isDone(area == AreaType::Elevator ? AppearElevator : AppearWareHouse);
}
bool GameGuideCtrl::ShowsManager(AreaType area) { return ShowsStation(area) && isDone(AppearManager); }

// ---------- arrows ----------

// From the second tier on the player knows how to dig. Only super managers come later.
static bool isOver(GameGuideType type) {
    auto mine = LocalData::GetComp<CompMap>().GetAreaInfo();
    return type != ExtraSuperManager && mine && mine->tier >= GameCfg::AreaGuideEndTier;
}

// Two steps belong to the tutorial of the whole game.
static FuncGuideType functionOf(GameGuideType type) {
    return type == ExtraElevatorUpgrade ? FuncGuideType::UpgradeElevator
           : type == ExtraSuperManager  ? FuncGuideType::AssignSuperBoss
                                        : FuncGuideType::None;
}

// A step goes to the record either as a function of the whole game or under the id of its table
// row. One that has neither isn't reported.
static void report(GameGuideType type, bool finish) {
    auto& record = RecordMgr::I();
    if (auto function = functionOf(type); function != FuncGuideType::None)
        finish ? record.OnSystemEventFinish(function) : record.OnSystemEventStart(function);
    else if (auto row = rowOf(type))
        finish ? record.OnGuideFinish(RecordType::GameGuide, row->Id) : record.OnGuideStart(RecordType::GameGuide, row->Id);
}

static void hideGuideArrow(GameGuideType type) {
    // The flag is cleared even without a HUD, and a second call finds it false and does nothing.
    if (!std::exchange(guide.arrows[int(type)], false)) return;
    if (auto ui = GameQuick::UI()) ui->HideGuideArrow(type);
}

// May be called as often as one likes, since an arrow that is already out is neither reported nor
// shown again. It doesn't ask whether the step is done; callers decide that.
static void addGuideArrow(GameGuideType type) {
    if (isOver(type)) return;
    auto area = AreaType::Miner;
    auto spot = GuideSpot::Worker;
    int tier = 1;
    switch (type) {
    case ClickFirstNewFloor: spot = GuideSpot::NewFloor; break;
    case ClickElevator:
    case ExtraClickElevator: area = AreaType::Elevator; break;
    case ClickWareHouse:
    case ExtraClickWareHouse: area = AreaType::Warehouse; break;
    case UpgradeMiner: spot = GuideSpot::Upgrade; break;
    case ExtraElevatorUpgrade: area = AreaType::Elevator, spot = GuideSpot::Upgrade; break;
    // Takes the place from the post, which must therefore be set before the arrow is asked for.
    case ExtraSuperManager: std::tie(area, tier) = guide.post, spot = GuideSpot::Manager; break;
    // ClickMiner and ExtraClickMiner keep the values set above: the worker of the first tier.
    default: break;
    }
    if (std::exchange(guide.arrows[int(type)], true)) return;
    report(type, false);
    if (auto ui = GameQuick::UI()) ui->ShowGuideArrow(type, spot, area, tier);
}

void GameGuideCtrl::ClearGuideArrow() {
    for (int step = 0; step < Steps; step++) hideGuideArrow(GameGuideType(step));
}

// ---------- steps ----------

static void finishGuide(GameGuideType type) {
    // Set before the event goes out, so that a listener who calls GetGuideState() already gets the
    // new answer.
    guide.done[int(type)] = true;
    hideGuideArrow(type);
    report(type, true);
    QEventMgr::I().dispatchEvent(GameEvent::GameGuideChange);
}

static void saveClicks() { NetUtils::SyncGameGuide(GameQuick::CurrentMine(), guide.guideClick); }

// Decides from the entered state whether a step is behind the player. It reads the depth, the
// level and the count of clicks, so InitGameGuide() has to fill these in first.
static bool doneAtEntry(GameGuideType type) {
    auto& functions = GuideMgr::I();
    if (type == ExtraSuperManager) return !functions.Guide(FuncGuideType::AssignSuperBoss);
    if (type == ExtraElevatorUpgrade) return functions.CheckGuideFinish(FuncGuideType::UpgradeElevator);
    // A step that has no row in the table can't be taught, so it counts as done.
    if (!rowOf(type)) return true;
    switch (type) {
    case ClickFirstNewFloor: return guide.curDepth > 0;
    case UpgradeMiner:
    case AppearManager:
    case AppearUpgradeBtn:
    case AppearNewFloor: return levelReached(type);
    case AppearElevator: return guide.guideClick > 0;
    case AppearWareHouse: return guide.guideClick > 1;
    case ExtraClickMiner:
    case ExtraClickElevator:
    // With the limit of 4, a first tier at level 4 leaves the hints open and level 5 closes them.
    case ExtraClickWareHouse: return guide.tierLevel > ExtraClickLevelLimit;
    default: return true;
    }
}

void GameGuideCtrl::InitGameGuide(int guideClick, double, const std::vector<GameSceneEntityParam>& entities) {
    ClearGuideArrow();
    guide = {};
    const GameSceneEntityParam *tier = nullptr, *elevator = nullptr, *warehouse = nullptr;
    for (auto& entity : entities) {
        if (entity.area == AreaType::Elevator) elevator = &entity;
        if (entity.area == AreaType::Warehouse) warehouse = &entity;
        if (entity.area != AreaType::Miner) continue;
        guide.curDepth++;
        if (entity.tierId == 1) tier = &entity;
    }
    // Without a first tier the level and the click count stay 0 and the other steps stay open.
    // CheckWorkerClickGuide() then offers nothing but the arrow to the first floor.
    if (!tier) {
        for (auto type : {ExtraElevatorUpgrade, ExtraSuperManager}) guide.done[int(type)] = doneAtEntry(type);
        return;
    }
    guide.tierLevel = tier->level;

    // Ore that was on its way may be gone: then that part begins again. Managers do their part alone.
    auto managed = [](auto* entity) { return entity && entity->managerId > 0; };
    // The saved count is lowered if the ore it speaks of isn't there, then raised to what managers
    // do without the player. For example, a saved 2 with an empty elevator and 50 in the tier's
    // store becomes 1, but a manager at the elevator lifts it to 2 again. A saved 3 is never
    // lowered.
    guide.guideClick = guideClick;
    if (guideClick == 1 && tier->cashNum <= 0) guide.guideClick = 0;
    if (guideClick == 2 && !(elevator && elevator->cashNum > 0)) guide.guideClick = tier->cashNum > 0 ? 1 : 0;
    guide.guideClick = std::max(guide.guideClick, managed(warehouse) ? 3 : managed(elevator) ? 2 : managed(tier) ? 1 : 0);

    for (int step = 0; step < Steps; step++) guide.done[step] = doneAtEntry(GameGuideType(step));
    // Has to follow the loop: doneAtEntry() has no case for these three and calls them done, so
    // the click count must overrule it.
    guide.done[int(ClickMiner)] = guide.guideClick > 0;
    guide.done[int(ClickElevator)] = guide.guideClick > 1;
    guide.done[int(ClickWareHouse)] = guide.guideClick > 2;
    // Saved only if the count was corrected above.
    if (guide.guideClick != guideClick) saveClicks();
}

// The arrow at a level button, as long as the next level can be paid for. Who comes with cash in hand learns to dig first.
static void checkAddUpgradeGuide(GameGuideType type) {
    // Nothing happens before the first sale, whatever the player can pay for.
    if (isDone(type) || guide.guideClick < 3) return;
    auto area = type == UpgradeMiner ? AreaType::Miner : AreaType::Elevator;
    if (!GameGuideCtrl::CheckUpgradeButtonAble(area)) return;
    auto station = GameQuick::GetEntityCtrl(area, 1);
    // Run again whenever cash or levels change, so the arrow goes away once the next level is too
    // dear and comes back later. The elevator also needs the tutorial of the whole game to ask for
    // its step.
    bool able = station && station->Data().opened && station->Data().maxLevelUps > 0 &&
                (type == UpgradeMiner || GuideMgr::I().Guide(FuncGuideType::UpgradeElevator));
    if (able) addGuideArrow(type);
    else hideGuideArrow(type);
}

void GameGuideCtrl::CheckWorkerClickGuide() {
    // Needs the scene to exist already. The depth comes first because a mine without any floor
    // gets its arrow there, before the check of the level leaves.
    OnDepthChange(GameQuick::Scene()->CurDepth());
    if (guide.tierLevel == 0) return;
    if (guide.guideClick <= 0) addGuideArrow(ClickMiner);
    else if (guide.guideClick == 1) addGuideArrow(ClickElevator);
    else if (guide.guideClick == 2) addGuideArrow(ClickWareHouse);
    checkAddUpgradeGuide(UpgradeMiner);
    checkAddUpgradeGuide(ExtraElevatorUpgrade);
    CheckAddSuperManagerGuide();
}

// At a post for the one who waits for work. Another may be drawn in his place, and a guest leaves when his month is over.
void GameGuideCtrl::CheckAddSuperManagerGuide() {
    const bool due = GuideMgr::I().Guide(FuncGuideType::AssignSuperBoss);
    guide.done[int(ExtraSuperManager)] = !due; // he may be hired while this mine runs on
    auto place = due ? GuideMgr::PostForSuperBoss() : nullptr;
    if (place && !ShowsManager(place->areaType)) place = nullptr;
    // No place is written as an empty pair, so losing the post counts as a change too and removes
    // the arrow.
    const auto post = place ? std::pair(place->areaType, place->tier) : std::pair(AreaType{}, 0);
    // The old arrow must go first, since addGuideArrow() ignores one that is already out. If the
    // post moves from the elevator to tier 3, the arrow would otherwise stay at the elevator.
    if (std::exchange(guide.post, post) != post) hideGuideArrow(ExtraSuperManager);
    if (place) addGuideArrow(ExtraSuperManager);
}

// ---------- what happens in the mine ----------

void GameGuideCtrl::OnDepthChange(int depth) {
    if (isDone(ClickFirstNewFloor)) return;
    if (depth == 0) return addGuideArrow(ClickFirstNewFloor);
    // A depth above 0 finishes the step, and the player is led on to the miner unless ore has
    // already come up.
    finishGuide(ClickFirstNewFloor);
    if (guide.guideClick <= 0 && !isDone(ClickMiner)) addGuideArrow(ClickMiner);
}

// The station at the first tier if its worker waits for the player's taps: nobody is in charge there.
static GameEntityCtrlBase* workedByHand(AreaType area) {
    auto station = GameQuick::GetEntityCtrl(area, 1);
    return station && !station->Data().bingdingManager ? station : nullptr;
}

// Moves the click count forward and never back. Output of the elevator lifts a count of 0 or 1 to
// 2, and a sale lifts anything below 3 to 3. Output that brings no progress leaves early, so the
// count is saved only when it has moved.
void GameGuideCtrl::OnEntityOutPut(AreaType area) {
    auto next = [](int click, GameGuideType appear, GameGuideType arrow, AreaType station) {
        guide.guideClick = click;
        // Finished before the station is activated, so that ShowsStation() already answers yes for
        // it.
        finishGuide(appear);
        addGuideArrow(arrow);
        if (auto ctrl = GameQuick::GetEntityCtrl(station, 1)) ctrl->ActiveWorker(true);
    };
    if (area == AreaType::Miner && guide.guideClick == 0) next(1, AppearElevator, ClickElevator, AreaType::Elevator);
    else if (area == AreaType::Elevator && guide.guideClick <= 1) next(2, AppearWareHouse, ClickWareHouse, AreaType::Warehouse);
    else if (area == AreaType::Warehouse && guide.guideClick <= 2) guide.guideClick = 3;
    else return;
    saveClicks();
    if (guide.guideClick == 3) CheckAddSuperManagerGuide();
}

void GameGuideCtrl::OnClickWorker(AreaType area) {
    if (area < AreaType::Miner || area > AreaType::Warehouse) return;
    // The areas and both groups of click steps must keep the same order. An area one past Miner
    // picks the step one past ClickMiner, or one past ExtraClickMiner after the first sale.
    int station = int(area) - int(AreaType::Miner);
    // Only the arrow goes. The hint itself stays open, because it may be needed again when the
    // station rests later.
    if (guide.guideClick > 2) return hideGuideArrow(GameGuideType(int(ExtraClickMiner) + station));
    auto step = GameGuideType(int(ClickMiner) + station);
    if (!isDone(step)) finishGuide(step);
}

void GameGuideCtrl::OnSetManager(bool isSuper) {
    // The wait starts over and all three hints vanish, as the resting station may now be run by a
    // manager.
    guide.extraClickCheckTime = 0;
    for (auto hint : {ExtraClickMiner, ExtraClickElevator, ExtraClickWareHouse}) hideGuideArrow(hint);
    if (isSuper && !isDone(ExtraSuperManager)) finishGuide(ExtraSuperManager);
}

void GameGuideCtrl::OnClickUpgradeBtn() { guide.extraClickCheckTime = 0; }

void GameGuideCtrl::OnCurrentCashChange() {
    checkAddUpgradeGuide(UpgradeMiner);
    checkAddUpgradeGuide(ExtraElevatorUpgrade);
}

void GameGuideCtrl::OnTierInfoChange(const GameSceneEntityParam& info) {
    guide.extraClickCheckTime = 0;
    // Level 2 of the elevator ends its upgrade step, however the player got there. Nothing below
    // concerns the elevator.
    if (info.area == AreaType::Elevator && info.level >= 2 && !isDone(ExtraElevatorUpgrade))
        return finishGuide(ExtraElevatorUpgrade);
    if (info.area != AreaType::Miner || info.tierId != 1) return;

    guide.tierLevel = info.level;
    // True only in the call that finishes the step, so the buttons and the new floor are brought
    // in once and not at every further level.
    auto reach = [](GameGuideType step) {
        if (isDone(step) || !levelReached(step)) return false;
        finishGuide(step);
        return true;
    };
    // If the step isn't finished by this level, the arrow is checked again, since the next level
    // may cost more than the player has.
    if (!reach(UpgradeMiner)) checkAddUpgradeGuide(UpgradeMiner);
    if (reach(AppearManager)) {
        GameQuick::OnGuideShowEntityButton();
        CheckAddSuperManagerGuide();
    }
    if (reach(AppearUpgradeBtn)) {
        GameQuick::OnGuideShowEntityButton();
        checkAddUpgradeGuide(ExtraElevatorUpgrade);
    }
    if (reach(AppearNewFloor)) GameQuick::OnGuideShowNewFloor();
    // The same limit as at entry, so a mine that is left and entered again gives the same answer.
    if (info.level > ExtraClickLevelLimit)
        for (auto hint : {ExtraClickMiner, ExtraClickElevator, ExtraClickWareHouse})
            if (!isDone(hint)) finishGuide(hint);
}

// ---------- hints for an idle player ----------

// The station that rests though there is work for it, whatever the player does meanwhile elsewhere.
static GameGuideType nextHint() {
    auto rests = [](AreaType area) {
        auto station = workedByHand(area);
        return station && station->WorkerIsIdle();
    };
    auto hasOre = [](AreaType area) {
        auto station = GameQuick::GetEntityCtrl(area, 1);
        return station && station->GetCurrentCash() > 0;
    };
    // Asked from the end of the chain to its start, so that ore already dug gets sold before more
    // is dug. If all three rest and both the elevator and the tier hold ore, the hint points to
    // the warehouse. Only the miner needs no ore waiting for him.
    if (rests(AreaType::Warehouse) && hasOre(AreaType::Elevator)) return ExtraClickWareHouse;
    if (rests(AreaType::Elevator) && hasOre(AreaType::Miner)) return ExtraClickElevator;
    return rests(AreaType::Miner) ? ExtraClickMiner : None;
}

void GameGuideCtrl::ProcessExtraClickGuide(float dt) {
    // ExtraClickMiner stands for all steps but the super manager's here, as isOver() makes an
    // exception for that one alone.
    if (isOver(ExtraClickMiner)) {
        for (int step = 0; step < Steps; step++)
            if (step != int(ExtraSuperManager)) hideGuideArrow(GameGuideType(step));
        return;
    }
    if (!isDone(ClickMiner) || !isDone(ClickElevator) || !isDone(ClickWareHouse) || guide.tierLevel < 1) return;

    const auto hint = nextHint();
    // Another resting station starts its own wait from zero.
    if (std::exchange(guide.hint, hint) != hint) guide.extraClickCheckTime = 0;
    guide.extraClickCheckTime += dt;
    // Level 1 reads entry 0 and waits 6.5 seconds; level 7 is cut to 4, reads entry 3 and waits
    // 8.5. The check for a level below 1 above keeps the index from going negative.
    if (guide.extraClickCheckTime <= ExtraClickCheckInterval[std::min(guide.tierLevel, ExtraClickLevelLimit) - 1]) return;
    // Reset before the checks below, so that a hint held back by them is tried again only after
    // another full wait.
    guide.extraClickCheckTime = 0;
    // One arrow at a time: a hint or the miner's upgrade arrow that is still out blocks the next
    // hint.
    for (auto shown : {ExtraClickMiner, ExtraClickElevator, ExtraClickWareHouse, UpgradeMiner})
        if (guide.arrows[int(shown)]) return;
    if (isDone(AppearManager) && MineAdvice::Next().pressing) return; // the dot on "Managers" calls for somebody he can have
    if (hint != None) addGuideArrow(hint);
}
