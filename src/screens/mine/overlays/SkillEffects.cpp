/*
 * Plays two skill effects over the mine, each an animation with a cash figure and cash flying to
 * the game window. Play fills in the figure and starts the animation, whose end sets IsOver. The
 * piggy-bank effect also needs Update, which turns the number from the held to the paid amount.
 */
#include "screens/mine/overlays/SkillEffects.h"
#include "core/constants/UIId.h"
#include "scene/GameQuick.h"
#include "screens/mine/overlays/ManagerItem.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"

REGISTER_COMPONENT(SkillIncomePerSeconds)
REGISTER_COMPONENT(SkillPigBankEffect)

static void FlyCash(const UiObject* from) {
    CashType type = GameQuick::Scene()->CashType();
    FlyEffect::Play(FlyEffetParam().Icon(int(type)).From(from).ToUI(UIId::Game, type).Distance(300).Below());
}

void SkillIncomePerSeconds::OnBuilt() {
    ani = NeedTransition("animation");
    cashItem = Need<MineCashItem>("cashitem");
}

void SkillIncomePerSeconds::Play(const GameSpecialSkillEventData& skill) {
    constexpr int SuperBossId = 5022; // who has this skill
    auto& ui = UIManager::I();
    bool watched = ui.CheckUIOpen(UIId::Game) && ui.GetShownUICount() == 1;
    // Over at once and without flying cash, unless the game window stands alone and this boss
    // serves a miner tier.
    if (!watched || !MineManagers::GetBossServeTier(LocalData::GetComp<CompMap>().GetAreaInfo(), AreaType::Miner, SuperBossId)) {
        IsOver = true;
        SetVisible(false);
        return;
    }
    cashItem->SetCash(GameQuick::Scene()->CashType(), skill.origenNum);
    ani->Play([this] { IsOver = true; });
    FlyCash(this);
}

void SkillPigBankEffect::OnBuilt() {
    ani = NeedTransition("animation");
    skillNode = Need<ManagerSkillNode>("node");
    ani->SetHook("scaleout", [this] { FlyCash(this); });
}

void SkillPigBankEffect::Play(const GameSpecialSkillEventData& skill) {
    held = skill.origenNum;
    paid = skill.effctNum;
    skillNode->ShowSkill(skill.skillId, held);
    ani->Play([this] { IsOver = true; });
}

void SkillPigBankEffect::Update(float dt) {
    if (time >= NumberTurningTime) return;
    // Capped, so the number comes to rest at paid: from 100 to 300 the halfway figure is 200.
    time = std::min(time + dt, NumberTurningTime);
    skillNode->UpdateNumberOnly(held + time / NumberTurningTime * (paid - held));
}
