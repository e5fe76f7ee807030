/*
 * Holds everything of the HUD that is fixed to places in the mine, in one layer that follows the
 * camera. Components join through AddCompnent and then share the root's shown state and its
 * updates; skill effects, cash labels and arrows are kept apart, with lifetimes of their own.
 * OnShown must come before updates have any effect on components, and UpdatePosition has to run
 * whenever the camera moves. Tier overlays and cash labels are returned to pools instead of being
 * destroyed.
 */
#include "screens/mine/overlays/GameUIRoot.h"
#include "core/Util.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include "screens/mine/overlays/BarrierCollageNode.h"
#include "screens/mine/overlays/BarrierReward.h"
#include "screens/mine/overlays/EntityItems.h"
#include "screens/mine/overlays/GoldChest.h"
#include "screens/mine/overlays/MineCashItem.h"
#include "screens/mine/overlays/NewFloor.h"
#include "screens/mine/overlays/SkillEffects.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/UICommonFunc.h"
#include <cmath>
#include <utility>

// The comma operator sets the factory while this static is initialised, so the scene can create
// the HUD without knowing its class.
[[maybe_unused]] static const bool registered = (
    SceneUi::create = [] { return std::make_unique<GameUIRoot>(); }, true);

// Whoever stops the mine with his finger as it glides by doesn't mean the button that is just there. Who turns the wheel and
// clicks does.
struct MineLayer : UiComponent {
    float lastY = 0, speed = 0; // px a second

    // From 100 to 104 in 0.016 seconds makes 250 px a second, enough for Halt. lastY also follows
    // while the wheel turns, so no jump is measured afterwards; a dt of 0 gives speed 0 instead of
    // a division by zero.
    void FollowSpeed(float dt) {
        const float way = std::fabs(Y() - std::exchange(lastY, Y()));
        speed = dt > 0 && !GameQuick::IsTurned() ? way / dt : 0;
    }
    bool Halt() override { return speed > 200; } // as in lists
};

GameUIRoot::GameUIRoot() : layer(new MineLayer) {
    layer->name = "GameUIRoot";
    layer->SetVisible(false);
    layer->dragsThrough = true;
    // Index 0 puts the layer beneath the other children of the root.
    UiRoot::I().AddChildAt(layer, 0);
}

GameUIRoot::~GameUIRoot() {
    QEventMgr::I().removeAllEvent(this);
    if (!UiRoot::Current()) return; // the game ends
    // Components get their OnHideEnd before they go, as some drop their event listeners there, the
    // warehouse for one.
    for (GameUIComponent* comp : childComps) comp->Show(false);
    layer->Dispose();
}

GameUIRoot* GameUIRoot::Current() { return dynamic_cast<GameUIRoot*>(GameQuick::UI()); }

void GameUIRoot::AddCompnent(GameUIComponent* comp) {
    if (!comp) return;
    layer->AddChild(comp);
    childComps.push_back(comp);
    // One that joins late takes on the current state at once; one that joins before the root is
    // shown waits for the loop in OnShown.
    comp->Show(showing);
}

// ---------- life ----------

void GameUIRoot::OnShown(bool asleep) {
    // Stands before the early return, so a call while already shown still takes over the flag and
    // tries again to create what is missing.
    layer->asleep = asleep;
    if (!goldChest && (goldChest = UIConfig::Create<GoldChest>())) {
        goldChest->SetVisible(false);
        goldChest->SetSortOrder(1);
        AddCompnent(goldChest);
    }
    if (!collage && (collage = UIConfig::Create<BarrierCollageNode>())) {
        collage->SetVisible(false);
        collage->Place({-1.87f, MineUtils::GroundStartHeight}); // beside the shaft
        AddCompnent(collage);
    }
    if (showing) return;
    showing = true;
    layer->SetVisible(true);
    UpdatePosition();
    // Goes by index, as showing a component may add another, which would invalidate iterators.
    for (size_t i = 0; i < childComps.size(); i++) childComps[i]->Show(true);
    QEventMgr::I().addEvent(GameEvent::OnGetGoldChest, this, &GameUIRoot::OnGetGoldChestRep);
    QEventMgr::I().addEvent(GameEvent::OnCreatGoldChest, this, &GameUIRoot::OnPlayGoldAni);
    QEventMgr::I().addEvent(GameEvent::UIUpdateCollage, this, &GameUIRoot::SetCollage);
    HearReply(this, &GameUIRoot::OnGetCollageRep);
}

void GameUIRoot::OnHide() {
    showing = false;
    layer->SetVisible(false);
    for (GameUIComponent* comp : childComps) comp->Show(false);
    for (auto* effect : effects) effect->Dispose(); // its coins would fly over the next place
    effects.clear();
}

void GameUIRoot::Update(float dt) {
    // Runs while hidden too, so that lastY is up to date and the first frame shown doesn't measure
    // a false speed.
    layer->FollowSpeed(dt);
    if (!showing) return;
    for (size_t i = 0; i < childComps.size(); i++)
        if (childComps[i]->Visible()) childComps[i]->Update(dt);
    // Backwards, so that erasing one doesn't skip its neighbour. An effect that ends during its
    // update is disposed of in the next frame.
    for (size_t i = effects.size(); i-- > 0;) {
        if (!effects[i]->IsOver) {
            effects[i]->Update(dt);
            continue;
        }
        effects[i]->Dispose();
        effects.erase(effects.begin() + long(i));
    }
}

// Children stand in the scene's pixels, as its own pictures do.
void GameUIRoot::UpdatePosition() {
    // The camera gives screen pixels, but the root scales its children once more, so that factor
    // is divided out: a zoom of 1.5 under a root scale of 2 gives the layer 0.75, and an offset of
    // 300 becomes 150.
    Affine view = GameQuick::Scene()->Camera.SceneToScreen();
    float scale = UiRoot::I().Scale();
    layer->SetScale(view.a / scale);
    layer->SetPosition(view.tx / scale, view.ty / scale);
}

void GameUIRoot::Rehearse(Renderer& renderer) {
    renderer.Use(::Layer::UI);
    UiRoot::I().DrawChild(renderer, *layer);
}

// ---------- stations, workers, the next tier ----------

EntityUi* GameUIRoot::CreateItem(AreaType area) {
    // Any area but the elevator gets the warehouse's overlay; tiers have to use GetTierUI.
    GameEntityUIBase* item = nullptr;
    if (area == AreaType::Elevator) item = UIConfig::Create<ElevatorItem>();
    else item = UIConfig::Create<WarehouseItem>();
    AddCompnent(item);
    return item;
}

EntityUi* GameUIRoot::GetTierUI() {
    // A pooled overlay is still a child of the layer and in childComps, so only a new one goes
    // through AddCompnent.
    if (!tierUICache.empty()) {
        auto* ui = tierUICache.back();
        tierUICache.pop_back();
        return ui;
    }
    auto* ui = UIConfig::Create<SingleMineItem>();
    AddCompnent(ui);
    return ui;
}

// Unbinding hides the overlay and frees it from its station. The cast is unchecked, so only
// overlays of this root may be handed in.
void GameUIRoot::RecoverTierUI(EntityUi* ui) {
    if (!ui) return;
    ui->Bind(nullptr);
    tierUICache.push_back(static_cast<GameEntityUIBase*>(ui));
}

CashLabelUi* GameUIRoot::GetCashLabel() {
    MineCashItem* label = nullptr;
    if (freeLabels.empty()) {
        label = dynamic_cast<MineCashItem*>(UiPackage::Create("13_game", "WorkerCash"));
        if (!label) return nullptr;
        label->SetTouchable(false);
        // Labels go straight into the layer and not into childComps, so they get neither Show nor
        // Update from here.
        layer->AddChild(label);
    } else {
        label = freeLabels.back();
        freeLabels.pop_back();
    }
    label->SetCash(GameQuick::Scene()->CashType(), 0, true);
    return label;
}

void GameUIRoot::RecoverCashLabel(CashLabelUi* label) {
    if (!label) return;
    label->SetVisible(false);
    freeLabels.push_back(static_cast<MineCashItem*>(label));
}

NewFloorUi* GameUIRoot::CreateNewFloor() {
    if (!newFloor) AddCompnent(newFloor = UIConfig::Create<NewFloor>());
    return newFloor;
}

// The badge is created and placed the first time it is to be shown; later calls don't move it.
// Even with show set, UpdateBoostItem may keep it hidden.
void GameUIRoot::ShowBarrierReward(int index, Vec2 world, bool show) {
    auto& badge = rewards[index];
    if (!badge) {
        if (!show || !(badge = UIConfig::Create<BarrierReward>())) return;
        badge->SetSortOrder(1);
        AddCompnent(badge);
        badge->Place(world);
    }
    if (show) badge->UpdateBoostItem(index);
    else badge->SetVisible(false);
}

// ---------- effects and arrows ----------

// Middle of the upper edge of a part, in the layer.
static Vec2 TopOf(const UiObject* comp, const UiObject* part) {
    return comp->LocalMatrix() * (part->LocalMatrix() * Vec2{part->Width() / 2, 0});
}

void GameUIRoot::ShowSkillEffect(const GameSpecialSkillEventData& skill, Vec2 manager) {
    if (!showing) return;
    constexpr float AboveHim = 1.6f, BankAboveHim = 1.75f; // where ManagerItem shows what his bank holds
    const bool isBank = skill.skType == SkillEffectType::SSPigBank;
    GameUISkillEffectBase* effect = nullptr;
    if (isBank) effect = UIConfig::Create<SkillPigBankEffect>();
    else effect = UIConfig::Create<SkillIncomePerSeconds>();
    if (!effect) return;
    layer->AddChild(effect);
    // From here on Update owns its end: it disposes of the effect once IsOver is set, and OnHide
    // does so earlier.
    effects.push_back(effect);
    Vec2 p = MineUtils::ToNode(manager.x, manager.y + (isBank ? BankAboveHim : AboveHim));
    effect->SetPosition(p.x, p.y);
    effect->Play(skill);
}

// Arrows stand in the layer: a tier's overlay may leave for another tier meanwhile.
void GameUIRoot::ShowGuideArrow(GameGuideType step, GuideSpot spot, AreaType area, int tier) {
    // The old arrow of this step has to go first, as its entry in the map is overwritten below. It
    // is gone even if no new place is found.
    HideGuideArrow(step);
    Vec2 place;
    if (spot == GuideSpot::NewFloor) {
        if (!newFloor) return;
        place = TopOf(newFloor, newFloor->BuyButton());
    } else {
        auto* station = GameQuick::GetEntityCtrl(area, tier);
        if (!station) return;
        // A station without an overlay borrows one from the pool just to measure where the button
        // would be; it is given back as soon as the place is known.
        auto* item = static_cast<GameEntityUIBase*>(station->UI() ? station->UI() : GetTierUI());
        item->Place(station->UIPosition());
        place = TopOf(item, item->Spot(spot));
        if (!station->UI()) RecoverTierUI(item);
    }
    ArrowPlace arrow{.at = {}, .off = place};
    if (spot == GuideSpot::Manager) { // a super manager's post: from below, as above lies the skill of who sits there
        arrow.off.y += area == AreaType::Miner ? 97 : 115; // below the last tier lies the bar
        arrow.way = ArrowPlace::Up;
        arrow.scale = 0.75f;
        arrow.says = FuncGuideType::AssignSuperBoss;
    }
    arrows[step] = GuideArrow::Create(layer, arrow);
    arrows[step]->SetSortOrder(1); // its tier's overlay may come later
}

void GameUIRoot::HideGuideArrow(GameGuideType step) {
    auto it = arrows.find(step);
    if (it == arrows.end()) return;
    it->second->Dispose();
    arrows.erase(it);
}

// ---------- the gold chest and the hidden piece ----------

void GameUIRoot::OnPlayGoldAni() {
    constexpr int FirstTiers = 4; // not before so many are open
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo();
    // No chest either while the mine earns nothing when idle.
    if (!goldChest || !area || area->tier < FirstTiers || !(Calculation::I().Current().idlePerSecond > 0)) return;
    auto tiers = UICommonFunc::GetAssignBoss(area->mineId);
    if (tiers.empty()) return;
    layerNum = tiers[size_t(Util::RandomInt(0, int(tiers.size())))];
    goldChest->Place({0, GameQuick::Scene()->MineTier.GetTier(layerNum)->Bottom() + MineUtils::MineTierRoomY * 0.01f});
    // A chest still waiting only moves to the new tier; its animation doesn't start again.
    if (goldChest->Visible()) return;
    goldChest->SetVisible(true);
    goldChest->PlayAni(map.curGoldCount);
}

void GameUIRoot::OnGetGoldChestRep(const EventData& data) {
    // The pointer form of any_cast gives null for another type instead of throwing, and then the
    // chest stays.
    auto* taken = std::any_cast<bool>(&data);
    if (taken && *taken && goldChest) goldChest->SetVisible(false);
    layerNum = 0;
}

void GameUIRoot::SetCollage() {
    if (!collage) return;
    // Ready for the first tap from here; the node runs by itself until the reply below hides it.
    collage->SetVisible(true);
    collage->RandomPosition();
}

void GameUIRoot::OnGetCollageRep(const S2CGetCollage& reply) {
    if (collage) collage->SetVisible(false);
}
