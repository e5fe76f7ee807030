/*
 * Lays buttons, manager slot and cash display over the stations of the mine. An overlay is bound
 * to a station's controller, takes its figures through UpdateWithData and is unbound with null,
 * after which it can serve another station. What is visible depends both on the binding and on how
 * far the tutorial has come, so each change of visibility or data asks the guide again. The
 * warehouse shows its sales as rising numbers instead of a store, from a ring of five reused
 * labels.
 */
#include "screens/mine/overlays/EntityItems.h"
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/Calculation.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "screens/mine/overlays/BtnUpgrade.h"
#include "screens/mine/overlays/ManagerItem.h"
#include "screens/mine/overlays/MineCashItem.h"
#include "screens/mine/overlays/StrengthItem.h"
#include "state/mines/MapRecords.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"

REGISTER_COMPONENT(SingleMineItem)
REGISTER_COMPONENT(ElevatorItem)
REGISTER_COMPONENT(WarehouseItem)

// ---------- all stations ----------

void GameEntityUIBase::OnBuilt() {
    upBtn = Need<BtnUpgrade>("btn_up");
    workerBtn = Need<UiButton>("btn_worker");
    mgrItem = Need<ManagerItem>("manager");
    output = Find<MineCashItem>("num_output");
    workerBtn->onClick.Set([this] { OnClickWorkers(); });
}

void GameEntityUIBase::Update(float) {
    if (target) mgrItem->Update();
}

// The target is set before SetVisible, because the guide check and the warehouse's override both
// read it. Null hides the overlay and resets the buttons, so that they keep nothing of the old
// station.
void GameEntityUIBase::Bind(GameEntityCtrlBase* newTarget) {
    target = newTarget;
    SetVisible(target != nullptr);
    if (target) {
        auto& data = target->Data();
        upBtn->SetData(data.area, data.tierId);
        mgrItem->SetData(data.area, data.tierId, data.bingdingManager.get());
    } else {
        upBtn->Reset();
        mgrItem->Reset();
    }
}

void GameEntityUIBase::SetVisible(bool state) {
    GameUIComponent::SetVisible(state);
    // Showing the overlay may bring up parts that the tutorial still holds back, so they are
    // checked again at once.
    UpdateButtonStatusWithGuide();
}

void GameEntityUIBase::UpdateWithData(const GameTierInfo& data) {
    upBtn->SetLevel(data.level);
    UpdateManagerInfo(data.bingdingManager.get());
    SetMaxUpgradeLevel(data.maxLevelUps);
    if (output) output->SetCash(GameQuick::Scene()->CashType(), data.cashNum);
    UpdateButtonStatusWithGuide();
}

void GameEntityUIBase::UpdateManagerInfo(GameManagerInfo* info) {
    upBtn->UpdateManagerInfo(info);
    // The manager slot needs the station's area and tier, so without a target only the level
    // button hears of it.
    if (target) mgrItem->SetData(target->Data().area, target->Data().tierId, info);
}

void GameEntityUIBase::SetMaxUpgradeLevel(int level) { upBtn->SetMaxUpgradeLevel(level); }

void GameEntityUIBase::UpdateOutputCash(double num) {
    if (output) output->SetText(num, MineCashItemValueType::Normal);
}

void GameEntityUIBase::PlayItemAni() {
    if (output) output->PlayRefreshAni();
}

void GameEntityUIBase::AddCashToManager(double) { mgrItem->AddHoldingCash(); }
void GameEntityUIBase::TryToPlaySkillEffect() { mgrItem->TryToPlaySkillEffect(); }

// The tap only goes out as an event with mine, area and tier; nothing is started here.
void GameEntityUIBase::OnClickWorkers() {
    if (!target) return;
    GameStartWorderEventData tap;
    tap.mineId = GameQuick::CurrentMine();
    tap.area = target->Data().area;
    tap.tierId = target->Data().tierId;
    QEventMgr::I().dispatchEvent(GameEvent::GameStartWorker, tap);
}

void GameEntityUIBase::UpdateButtonStatusWithGuide() {
    if (!target) return;
    auto area = target->Data().area;
    const bool appeared = GameGuideCtrl::ShowsStation(area);
    workerBtn->SetVisible(appeared);
    // The level button needs both: its station has appeared and the guide allows upgrades there.
    // The manager slot has a condition of its own.
    upBtn->SetVisible(appeared && GameGuideCtrl::CheckUpgradeButtonAble(area));
    mgrItem->SetVisible(GameGuideCtrl::ShowsManager(area));
}

UiObject* GameEntityUIBase::Spot(GuideSpot spot) const {
    if (spot == GuideSpot::Upgrade) return upBtn;
    if (spot == GuideSpot::Manager) return mgrItem;
    // Every other spot means the worker button; SendCoin relies on this for GuideSpot::Worker.
    return workerBtn;
}

// ---------- the warehouse ----------

void WarehouseItem::OnBuilt() {
    GameEntityUIBase::OnBuilt();
    strengthItem = Need<StrengthItem>("strength");
    for (OutputItem& item : outputs) {
        item.node = UiPackage::Create("13_game", "WareHouseOutPut");
        // An empty component stands in if the package can't create the node, so that the lines
        // below don't work on null.
        if (!item.node) item.node = new UiComponent;
        item.animation = item.node->NeedTransition("output");
        item.cashItem = item.node->Need<MineCashItem>("cashitem");
        item.node->SetVisible(false);
        item.node->SetTouchable(false);
        AddChild(item.node);
    }
}

void WarehouseItem::Update(float dt) {
    // Counts on without a target too, since it only measures the gap between sales.
    sinceOutput += dt;
    if (target) strengthItem->Update();
    GameEntityUIBase::Update(dt);
}

void WarehouseItem::OnShownEnd() {
    // The strength item itself is registered as the listener, so OnHideEnd has to remove it under
    // the same object.
    QEventMgr::I().addEvent(GameEvent::FuncOpenEvent, strengthItem, &StrengthItem::OnChangeState);
}

void WarehouseItem::OnHideEnd() { QEventMgr::I().removeAllEvent(strengthItem); }

void WarehouseItem::Bind(GameEntityCtrlBase* newTarget) {
    GameEntityUIBase::Bind(newTarget);
    if (target) ChangeBoost();
    // Numbers still rising belong to the station bound before.
    for (OutputItem& item : outputs) {
        item.animation->Stop();
        item.node->SetVisible(false);
    }
}

// Sales are to be seen from the start, before the warehouse itself has its buttons.
void WarehouseItem::SetVisible(bool state) {
    // Until the guide step is done, a bound warehouse stays visible even when asked to hide; its
    // buttons still follow the guide.
    GameEntityUIBase::SetVisible(state || (target && !GameGuideCtrl::GetGuideState(GameGuideType::AppearWareHouse)));
}

// Shows a sale either by adding it to the number still rising or by starting the next label of the
// ring. Each new label also sends a coin on its way, so merged sales send none.
void WarehouseItem::UpdateOutputCash(double num) {
    // Written this way round, the test turns away NaN as well as zero and negative amounts.
    if (!(num > 0)) return;
    constexpr float Apart = 0.45f; // closer sales are told as one, so that amounts stay readable
    // The label used last. With nextOutput at 0 this is (0 + 5 - 1) % 5 = 4; adding the size first
    // keeps the unsigned index from wrapping.
    OutputItem& last = outputs[(nextOutput + outputs.size() - 1) % outputs.size()];
    // A sale of 30 followed by 20 after 0.2 seconds reads 50. Merging doesn't reset sinceOutput,
    // so in a fast stream a new number still begins about every 0.45 seconds.
    if (sinceOutput < Apart && last.animation->Playing())
        return last.cashItem->SetCash(GameQuick::Scene()->CashType(), last.sum += num);
    sinceOutput = 0;
    auto& mine = Calculation::I().Current();
    static constexpr std::array<float, 5> Lifts = {80, 0, 80, 40, 0}; // none begins where the one before is rising to
    float lift = Lifts[nextOutput];
    OutputItem& item = outputs[nextOutput];
    nextOutput = (nextOutput + 1) % outputs.size();
    item.sum = num;
    // With all five in use, the oldest may still be rising and has to start over.
    item.animation->Stop();
    item.cashItem->SetColor(mine.areaInfo && mine.areaInfo->adBoostAble ? 2 : 0);
    item.cashItem->SetCash(GameQuick::Scene()->CashType(), num);
    // In the open sky between the roof and the buttons.
    item.node->SetPosition(strengthItem->X() - item.node->Width() - Util::RandomFloatSimple(0, 24),
                           strengthItem->Y() + 130 - lift - item.node->Height());
    item.node->SetVisible(true);
    item.animation->Play([node = item.node] { node->SetVisible(false); });
    if (mine.runingFactor > 1) strengthItem->PlayAnimation();
    SendCoin();
}

// From the barrow to the counter, so that one sees where money comes from.
void WarehouseItem::SendCoin() const {
    constexpr float TopBars = 180;
    auto* window = UIManager::I().GetShownUI(UIId::Game);
    int cash = int(GameQuick::Scene()->CashType());
    Vec2 from = Spot(GuideSpot::Worker)->LocalToRoot({100, 60});
    // No coin flies if there is no counter to reach, if it would start under the bars at the top,
    // or if another window lies above the game.
    if (!window || !window->GetCashItem(cash) || from.y < TopBars || UIManager::I().GetTopShownUI() != window) return;
    FlyEffect::Play(FlyEffetParam()
                        .From(from.x, from.y)
                        .ToUI(UIId::Game, cash)
                        .Count(2)
                        .Distance(40)
                        .OutTime(0.25f)
                        .PauseTime(0.05f)
                        .FlyTime(0.4f)
                        .Silent());
}

void WarehouseItem::ChangeBoost() { strengthItem->ChangeBoost(); }
