/*
 * Holds a station's data, workers, manager figure and panel and keeps them in step: changes go
 * into the data first and from there to the others. Time runs through nextTime, the earliest end
 * of a worker's state, which OnWorkerChanged finds and Step acts on. Changes of the store are only
 * flagged, and ShowOutput passes them to the panel later. Workers' figures, the manager and the
 * panel are there only while the station is showing, which MoveIntoScreen switches.
 */
#include "scene/GameEntityCtrlBase.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"

GameEntityCtrlBase::GameEntityCtrlBase(GameScene& scene, AreaType area) : scene(scene) { data.area = area; }

GameEntityCtrlBase::~GameEntityCtrlBase() {
    // MoveIntoScreen bound the panel to this object, so the tie is cut before the object goes.
    if (uiItem) uiItem->Bind(nullptr);
}

// ---------- changes ----------

void GameEntityCtrlBase::UpdateData(const GameSceneEntityParam& param, bool isReset) {
    double store = data.cashNum;
    // Taken before SetProperty changes the data. A station already open keeps the ore it has now;
    // only a reset or the first opening takes the store from param.
    bool isNew = isReset || !data.opened;
    data.SetProperty(param);
    if (!isNew) data.cashNum = store;
    data.bingdingManager =
        param.managerId > 0 ? scene.Manager.GetManager(data.area, param.managerId, param.isSuperManager) : nullptr;
    if (data.bingdingManager) data.bingdingManager->targetTier = data.tierId;
    if (isReset) {
        workers.clear();
        // With the old workers gone, nextTime would still name the end of one of their states;
        // this sets it to max until new ones have work.
        OnWorkerChanged();
    }
    FreshWorker();
    ShowManager();
    if (uiItem) uiItem->UpdateWithData(data);
}

void GameEntityCtrlBase::UpdateWorkerProperty(const GameEntityPropInfo& prop) {
    data.SetWorkerProperty(prop);
    for (auto& worker : workers) worker->UpdateSpeed();
    if (data.bingdingManager) StartWork();
}

// Workers are never sent away, also when their number falls.
void GameEntityCtrlBase::FreshWorker() {
    float idle, edge;
    WorkerMoveEdge(idle, edge);
    while (int(workers.size()) < data.workerNum) {
        workers.push_back(CreateNewWorker());
        workers.back()->SetActive(active);
        workers.back()->SetMoveEdge(idle, edge);
        // Out of view a worker gets no figure; MoveIntoScreen binds one when the station comes
        // into view.
        if (!isShowing) continue;
        workers.back()->BindSpine(scene.GetSkinInfo(data.area));
        workers.back()->Appear();
    }
    for (auto& worker : workers) {
        worker->SetMoveEdge(idle, edge);
        worker->UpdateSpeed();
    }
    FreshWorkerByManager();
}

void GameEntityCtrlBase::FreshWorkerByManager() {
    auto& boss = data.bingdingManager;
    bool isUsing = data.IsManagerSkillUsing();
    for (auto& worker : workers) {
        // Every worker is told in both cases, so a skill that has ended, or left with its manager,
        // is replaced by None with the value 1.
        if (isUsing) worker->ChangeManagerSkill(boss->skillType, boss->skillValue);
        else worker->ChangeManagerSkill(SkillEffectType::None, 1);
        if (boss) worker->StartWalking();
    }
}

void GameEntityCtrlBase::SetManager(const Ref<GameManagerInfo>& info) {
    data.bingdingManager = info;
    if (uiItem) uiItem->UpdateManagerInfo(info.get());
    ShowManager();
    FreshWorkerByManager();
}

void GameEntityCtrlBase::SetMaxLevelUps(int levels) {
    data.maxLevelUps = levels;
    if (uiItem) uiItem->SetMaxUpgradeLevel(levels);
}

void GameEntityCtrlBase::StartWork() {
    for (auto& worker : workers) worker->StartWalking();
}

void GameEntityCtrlBase::ActiveWorker(bool state) {
    active = state;
    if (uiItem) uiItem->SetVisible(state);
    for (auto& worker : workers) worker->SetActive(state);
    ShowManager();
    QEventMgr::I().dispatchEvent(GameEvent::GameEntityStateChange);
}

// ---------- store ----------

void GameEntityCtrlBase::AddCash(double num) {
    // Written this way round, the test turns away NaN as well as 0 and less. An empty delivery
    // therefore sets no flag and plays no animation.
    if (!(num > 0)) return;
    data.AddCash(num);
    storeChanged = delivered = true;
}

void GameEntityCtrlBase::SetStore(double ore) {
    // Adds to the flag, so an earlier change not yet shown isn't forgotten. delivered stays as it
    // is, since setting the store is no delivery.
    storeChanged |= ore != data.cashNum;
    data.cashNum = ore;
}

double GameEntityCtrlBase::SubCash(double num) {
    double taken = data.SubCash(num);
    if (taken > 0) storeChanged = true;
    return taken;
}

double GameEntityCtrlBase::Carried() const {
    double sum = 0;
    for (auto& worker : workers) sum += worker->HoldingNum();
    return sum;
}

void GameEntityCtrlBase::AddStore(std::vector<SyncTierInfo>& list, double load) const {
    if (data.bingdingManager) load += data.bingdingManager->heldOre; // in his piggy bank
    if (data.opened) list.push_back({data.area, data.tierId, data.cashNum + load});
}

// ---------- time ----------

void GameEntityCtrlBase::OnWorkerChanged() {
    // Stays at max when there are no workers, so nothing is ever due.
    nextTime = DateTime::max();
    for (auto& worker : workers) nextTime = std::min(nextTime, worker->StateEnd());
}

void GameEntityCtrlBase::Step() {
    // The exact comparison works because nextTime is a copy of one of these ends. Just one state
    // ends per call: if two fall together, the worker earlier in the list goes first.
    for (auto& worker : workers)
        if (worker->StateEnd() == nextTime) return worker->EndState();
}

void GameEntityCtrlBase::ShiftTime(double seconds) {
    for (auto& worker : workers) worker->ShiftTime(seconds);
}

// ---------- pictures ----------

void GameEntityCtrlBase::Process(DateTime now, float dt) {
    if (!isShowing) return;
    // A station without a worker counts as idle.
    bubble.Process(data, !DefaultWorker() || WorkerIsIdle(), dt);
    for (auto& worker : workers) worker->Show(now);
    if (!DefaultWorker()) return;
    DefaultWorker()->ShowLabel();
    DefaultWorker()->UpdateBubble(bubble.Type());
}

void GameEntityCtrlBase::ShowOutput() {
    if (storeChanged && uiItem) {
        uiItem->UpdateOutputCash(data.cashNum);
        if (delivered) uiItem->PlayItemAni();
    }
    bool tell = delivered;
    // Cleared before the guide is told, so that ore delivered during that call stays flagged for
    // the next time. They are cleared without a panel too: a new one gets the current figures in
    // MoveIntoScreen.
    storeChanged = delivered = false;
    if (tell) GameGuideCtrl::OnEntityOutPut(data.area);
}

void GameEntityCtrlBase::MoveIntoScreen(bool state) {
    if (isShowing == state) return;
    // Must be set before ShowManager, which reads it to decide whether the manager appears.
    isShowing = state;
    ShowManager();
    for (auto& worker : workers)
        if (state) worker->BindSpine(scene.GetSkinInfo(data.area));
        else worker->UnbindSpine();
    if (!state) {
        if (uiItem) ReturnUI(uiItem);
        // Cleared so that the other methods, which test it, leave the returned panel alone.
        uiItem = nullptr;
    } else if ((uiItem = TakeUI())) {
        uiItem->Bind(this);
        uiItem->SetPosition(UIPosition());
        uiItem->UpdateWithData(data);
        uiItem->UpdateOutputCash(data.area == AreaType::Warehouse ? 0 : data.cashNum);
        uiItem->SetVisible(active);
    }
}

void GameEntityCtrlBase::ShowManager() {
    // Null when out of view, inactive or without a manager; the same call then takes the figure
    // away, so callers needn't tell the cases apart.
    auto boss = isShowing && active ? data.bingdingManager.get() : nullptr;
    auto layer = boss ? scene.Layer(ManagerLayer()) : nullptr;
    manager.SetManagerInfo(boss, layer, ManagerPosition(), data.area == AreaType::Warehouse ? -1 : 1);
}

void GameEntityCtrlBase::UpdateWorkerSkin() {
    if (!isShowing) return;
    // Binds workers that already have a figure once more, this time with the current skin.
    for (auto& worker : workers) worker->BindSpine(scene.GetSkinInfo(data.area));
}

void GameEntityCtrlBase::ShowManagerOutputAnimation(const GameSpecialSkillEventData& skill) {
    bool shown = skill.skType == SkillEffectType::SSIncomePerSecond || skill.skType == SkillEffectType::SSPigBank;
    if (shown && isShowing && GameQuick::UI()) GameQuick::UI()->ShowSkillEffect(skill, ManagerPosition());
}
