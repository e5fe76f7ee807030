/*
 * Runs one mine: it sets the stations up from what it is given, moves their work on in time and
 * keeps them in line with the rules. Each frame Update() first works up to the present with the
 * old figures, then takes over what has changed, and reports the stores at intervals. Prices and
 * pictures follow only while the root is visible. `time` is the clock they share: Advance() sets
 * it to the moment of an event before whoever is due takes his step. `stations` points into the
 * members and is gathered once, in the constructor.
 */
#include "scene/GameScene.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "rules/Calculation.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/CompMap.h"
#include "state/news/GameParamTransform.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include <algorithm>

GameScene::GameScene() : Manager(*this), Appearance(*this), Warehouse(*this), Elevator(*this), MineTier(*this) {
    stations = {&Elevator, &Warehouse};
    for (auto& tier : MineTier.Tiers()) stations.push_back(tier.get());
}

// The body runs before the members are destroyed, so the arrow goes while the nodes still exist.
GameScene::~GameScene() { GameGuideCtrl::ClearGuideArrow(); }

void GameScene::EnterScene(const GameSceneParam& param) {
    time = DateTime::now();
    curMineId = param.mineId;
    curMap = param.planetId;
    curMapType = param.mapType;
    curCashType = param.cashType;
    curCashNum = param.cashNum;
    curDepth = param.curDepth;
    for (auto& skin : param.skinList) skins[skin.area] = skin;
    // On a new scene no listener is set yet, so this jump does not call OnCameraMoved() in a mine
    // that is half set up.
    Camera.Move(Camera.Top() - Camera.Y(), 0);
    Camera.Listener = [this] { OnCameraMoved(); };

    GameGuideCtrl::InitGameGuide(param.guideClick, curCashNum, param.entities);
    Appearance.InitWithData();
    Appearance.InitTiers(param.entities);
    Manager.InitWithData(param);
    // Tiers are left out here: MineTier.InitWithData() gets the same list below.
    for (auto& entity : param.entities)
        if (entity.area != AreaType::Miner)
            if (auto station = GetEntityCtrl(entity.area, entity.tierId)) station->UpdateData(entity, true);
    Elevator.UpdateDepth(curDepth);
    Elevator.MoveIntoScreen(true);
    Warehouse.MoveIntoScreen(true);
    Appearance.UpdateNewFloor(param.newfloor);
    Appearance.UpdateBoostEffectState();
    MineTier.newFloor.SetData(param.newfloor);
    MineTier.InitWithData(param.entities);
    Manager.InitCheckSpecialSkill();
    UpdateAllAbleLevelUpgrade();

    if (!GameGuideCtrl::GetGuideState(GameGuideType::AppearElevator)) Elevator.ActiveWorker(false);
    if (!GameGuideCtrl::GetGuideState(GameGuideType::AppearWareHouse)) Warehouse.ActiveWorker(false);
    GameMessageLogic::ResetEntryAnnouncedList();
    LocalData::CheckTime();
    GameGuideCtrl::CheckWorkerClickGuide();
}

// A new z puts a null into the map, and the reference lets the node made here take its place.
Node* GameScene::Layer(int z) {
    auto& layer = layers[z];
    if (!layer) {
        layer = root.Make<Node>();
        layer->Order(z);
    }
    return layer;
}

// `tierId` counts for miners only; elevator and warehouse ignore it.
GameEntityCtrlBase* GameScene::GetEntityCtrl(AreaType area, int tierId) {
    switch (area) {
    case AreaType::Miner: return MineTier.GetTier(tierId);
    case AreaType::Elevator: return &Elevator;
    case AreaType::Warehouse: return &Warehouse;
    default: return nullptr;
    }
}

// ---------- time ----------

void GameScene::Update(float dt) {
    auto now = DateTime::now();
    Advance(now);
    FollowRules();
    for (auto station : stations) station->ShowOutput();
    CheckSyncTier(dt);
    GameGuideCtrl::ProcessExtraClickGuide(dt);
    if (!root.visible) return;
    FollowWallet();
    for (auto station : stations) station->Process(now, dt);
    Appearance.Update(dt);
    root.UpdateTree(dt);
}

// With `time` at 10.0 and `now` at 10.5, a tier due at 10.2 steps first, then the manager due at
// 10.4, each seeing its own moment in Now(). The loop ends only because each step puts its owner's
// next moment later.
void GameScene::Advance(DateTime now) {
    if (now < time) return SkipTime(now); // the clock was set back
    while (true) {
        GameEntityCtrlBase* next = nullptr;
        auto moment = Manager.NextTime();
        // The comparison is strict: at the same moment the manager goes first, then whoever stands
        // earlier in `stations`.
        for (auto station : stations)
            if (station->NextTime() < moment) next = station, moment = station->NextTime();
        if (moment >= now) break;
        // A moment that is already past must not turn the clock back.
        time = std::max(time, moment);
        if (next) next->Step();
        else Manager.Step();
    }
    time = now;
    Warehouse.PayOut();
    SendCounts();
}

// Nothing is worked here, only moved: from 100 to 160, what was due at 104 becomes due at 164. A
// clock that was set back gives negative seconds and moves it all earlier.
void GameScene::SkipTime(DateTime now) {
    double seconds = now - time;
    time = now;
    for (auto station : stations) station->ShiftTime(seconds);
    Manager.SkipTime();
}

// Meanwhile the save holds the stores as they are, without the ore on its way: that goes on with its workers. Piggy banks
// are paid before, as their managers may be gone afterwards.
void GameScene::SkipTime(const std::function<void()>& pay) {
    Manager.PayHeld();
    syncList.clear();
    for (auto station : stations)
        if (auto& data = station->Data(); data.opened) syncList.push_back({data.area, data.tierId, data.cashNum});
    NetUtils::SendSyncTierCache(curMineId, syncList);
    // While this is set, Settle() does nothing, so a call from within `pay` cannot write the old
    // stores over those that the rules are changing.
    isBeingPaid = true;
    pay();
    isBeingPaid = false;
    SkipTime(DateTime::now());
    auto& map = LocalData::GetComp<CompMap>();
    for (auto station : stations)
        if (auto info = map.GetAreaTierInfo(curMineId, station->Data().area, station->Data().tierId))
            station->SetStore(info->cache);
    // ReportStores() swaps this list into `lastSyncList`; being empty, it differs from a report
    // that holds anything, which is therefore sent.
    syncList.clear(); // the save holds other stores than were last told
    ReportStores();
}

// Reads and clears each count in one go, so three trips within one Advance() make one message with
// 3. The area is the index into `trips`, and must stay below 4.
void GameScene::SendCounts() {
    for (auto area : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse})
        if (int count = std::exchange(trips[size_t(area)], 0))
            LocalData::GetComp<CompMission>().UpdateTask(MissionType::MinerCount, int(area), count);
}

void GameScene::CheckSyncTier(float dt) {
    syncDt += dt;
    if (syncDt < MineUtils::SyncInterval) return;
    syncDt = 0;
    ReportStores();
}

// Whoever ends the game finds all ore again next time: what is on its way counts where it came from.
void GameScene::ReportStores() {
    std::swap(syncList, lastSyncList);
    syncList.clear();
    for (auto station : stations) {
        // What the warehouse's people carry came from the elevator's store. If they carry 30 and
        // the elevator itself 20, the elevator's load is 50 and the warehouse's 0.
        double load = station == &Warehouse ? 0 : station->Carried();
        if (station == &Elevator) load += Warehouse.Carried();
        station->AddStore(syncList, load);
    }
    if (!std::ranges::equal(syncList, lastSyncList, {}, &SyncTierInfo::cache, &SyncTierInfo::cache))
        NetUtils::SendSyncTierCache(curMineId, syncList);
}

// An absence is paid by the rules, never worked through, whoever asks before they have done so or meanwhile.
void GameScene::Settle() {
    if (isBeingPaid) return; // the save has all that was here, and the rules change its stores
    auto now = DateTime::now();
    // Only a short gap is worked through; after a longer one `time` stays behind, and what lies
    // between is left to the rules. A clock that was set back passes too, and Advance() deals with
    // it.
    if (now - time <= GameCfg::TimeEventInterval) Advance(now);
    Manager.PayHeld();
    ReportStores();
}

void GameScene::Draw(Renderer& renderer) {
    if (!root.visible) return;
    // The leading colons are needed, as inside this class Layer means the method.
    renderer.Use(::Layer::Scene);
    renderer.SceneCamera(Camera.SceneToScreen());
    root.DrawTree(renderer);
}

// ---------- what is true ----------

// Nobody tells the mine what has changed: it looks whether anything has, and becomes what the rules say. What its people
// carry and are about to do stays.
void GameScene::FollowRules() {
    auto& calculation = Calculation::I();
    if (calculation.CurrentId() != curMineId) return; // the player is on his way to another mine
    const int state = LocalData::Changes().state, figures = calculation.Changes();
    // Passing time raises no count of changes, so this lets the mine ask the rules although both
    // counts are the same, each frame until `newFloor` holds a later moment.
    const bool wayIsClear = MineTier.newFloor.data.unlockTime <= time;
    if (state == seenState && figures == seenFigures && !wayIsClear) return;
    seenState = state, seenFigures = figures;
    auto rules = GameParamTransform::I().PrepareForGameScene(curMineId);
    if (!rules) return;
    for (auto& skin : rules->skinList)
        if (skin != skins[skin.area]) UpdateSkinInfo(skin);
    Manager.Follow(*rules);
    for (auto& station : rules->entities) FollowStation(station);
    // Comes after the stations, as it counts the open tiers and one may just have been added.
    UpdateNewFloor(rules->newfloor);
    UpdateBoosts();
    seenWallet = -1; // prices may have changed
}

void GameScene::FollowStation(const GameSceneEntityParam& data) {
    auto station = GetEntityCtrl(data.area, data.tierId);
    if (!station) return;
    auto& now = station->Data();
    if (now.opened && now.level == data.level) {
        // The cast compares only the workers' figures; level, store and manager play no part.
        if (static_cast<const GameEntityPropInfo&>(now) != data.workerProp) station->UpdateWorkerProperty(data.workerProp);
        return;
    }
    GameGuideCtrl::OnTierInfoChange(data);
    if (data.area != AreaType::Miner) return station->UpdateData(data, false);
    MineTier.UpdateData(data);
    Appearance.UpdateTierInfo(data.tierId, data);
}

void GameScene::UpdateNewFloor(const GameSceneNewFloorParam& info) {
    MineTier.newFloor.SetData(info);
    Appearance.UpdateNewFloor(info);
    CheckTierDepthChange();
}

void GameScene::CheckTierDepthChange() {
    int depth = MineTier.Count();
    if (depth == curDepth) return;
    // Must be set before MoveToBottom(), which finds the end of the shaft by it.
    curDepth = depth;
    GameGuideCtrl::OnDepthChange(depth);
    Appearance.UpdateDepth(depth);
    Elevator.UpdateDepth(depth);
    if (GameGuideCtrl::CheckNewFloorAble(depth + 1) && !NeedsHimAbove()) MoveToBottom();
}

void GameScene::UpdateSkinInfo(const GameSceneSkinParam& param) {
    // UpdateWorkerSkin() is not handed the skin, so the new one has to be stored first.
    skins[param.area] = param;
    for (auto station : stations)
        if (station->Data().area == param.area) station->UpdateWorkerSkin();
}

void GameScene::UpdateBoosts() {
    if (auto ui = Warehouse.UI()) ui->ChangeBoost();
    Appearance.UpdateBoostEffectState();
}

// What the player can pay for; only while somebody sees it.
void GameScene::FollowWallet() {
    const int wallet = LocalData::Changes().wallet;
    if (wallet == seenWallet) return;
    seenWallet = wallet;
    UpdateAllAbleLevelUpgrade();
    if (auto ui = MineTier.newFloor.UI()) ui->RefreshPrices();
    GameGuideCtrl::OnCurrentCashChange();
}

void GameScene::UpdateAllAbleLevelUpgrade() {
    // Each station is reckoned with the whole sum: with 100 in hand, two stations may both show
    // what 100 buys, though the player can pay for only one of them.
    curCashNum = LocalData::GetComp<CompCash>().GetCash(curCashType);
    auto mine = Calculation::I().GetMineCalculator(curMineId);
    if (!mine) return;
    for (auto station : stations) {
        auto& data = station->Data();
        if (!data.opened) continue;
        int levels = 0;
        double cost = 0;
        mine->GetTierMaxUpgrade(data.area, data.tierId, curCashNum, levels, cost);
        station->SetMaxLevelUps(levels);
    }
}

// ---------- looking around ----------

void GameScene::Move(float distance, float time) {
    MineTier.Expect(Camera.Y(), Camera.Y() + distance);
    Camera.Move(distance, time);
    // Fingers and wheel move the mine with time 0; a reset there would break off the drag or glide
    // that is just going on.
    if (time > 0) GameQuick::ResetTouch();
}

void GameScene::MoveToTier(AreaType area, int tierId) {
    if (area != AreaType::Miner) return MoveToTop();
    if (auto tier = MineTier.GetTier(tierId)) Move(tier->Top() - Camera.Y(), MineUtils::FastMoveTime);
}

// A glide ends a hair before its goal, and the last tier of a full shaft lies as deep as the camera goes.
ReachedEdge GameScene::GetCurrentReachedEdge() const {
    constexpr float Hair = 0.01f; // a pixel
    if (Camera.Y() >= Camera.Top() - Hair) return ReachedEdge::Top;
    // Heights fall on the way down, so the larger value is the end that is met first: with tiers
    // down to -8 and a camera that could go to -20, the bottom counts as reached from -7.99.
    return Camera.Y() <= std::max(MineTier.Bottom(), Camera.Bottom()) + Hair ? ReachedEdge::Bottom : ReachedEdge::None;
}

float GameScene::HeightFor(AreaType area, int tierId) const {
    constexpr float Bar = 1.3f;
    constexpr float Half = 0.8f;    // of a tier, down to the price of a new one
    constexpr float Sleeper = 1.4f; // above the ground
    const float middle = area == AreaType::Miner ? MineUtils::MineTierY(tierId - 1) + MineUtils::MineTierHeight * 0.005f
                                                 : MineUtils::GroundStartHeight + Sleeper;
    // A view 12 high leaves 6 - 1.3 - 0.8 = 3.9. For a middle at -10, a camera at 0 has to go to
    // -6.1, and one at -8 stays. The view must be at least 4.2 high, or the bounds of the clamp
    // change places.
    const float farthest = Camera.Height() / 2 - Bar - Half;
    return std::clamp(Camera.Y(), middle - farthest, middle + farthest);
}

void GameScene::OnCameraMoved() {
    MineTier.OnMineTierScrolled();
    if (GameQuick::UI()) GameQuick::UI()->UpdatePosition();
    QEventMgr::I().dispatchEvent(GameEvent::SceenMoved);
}
