#include "screens/managers/NewManager.h"
#include "core/constants/Sounds.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/SkinRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/Calculation.h"
#include "rules/SkinLogic.h"
#include "screens/managers/BossAssign.h"
#include "screens/managers/BossSkillComp.h"
#include "ui/UIConfig.h"
#include "ui/common/Confetti.h"

REGISTER_COMPONENT(NewManager)

static constexpr float RiseTime = 0.35f, StayTime = 1, LeaveTime = 0.2f;
static constexpr float Figure = 3.1f; // times as large as in the mine

void NewManager::OnBuilt() {
    figure = static_cast<SkeletonNode*>(Need<UiGraph>("figure")->SetNode(std::make_unique<SkeletonNode>("ani/manager")));
    figure->scale = {Figure, Figure};
    Need<UiButton>("btn_skip")->onClick.Set([this] { Leave(); });
}

Vec2 NewManager::MiddleOf(const UiObject& object) const {
    return Parent()->RootMatrix().Inverse() * object.LocalToRoot({object.Width() / 2, object.Height() / 2});
}

Vec2 NewManager::Home() const { return {Parent()->Width() / 2 + home.x, Parent()->Height() / 2 + home.y}; }

void NewManager::Arrive(const NormalBossInfo& boss, const UiObject& button) {
    if (!Visible()) home = {X() - Parent()->Width() / 2, Y() - Parent()->Height() / 2};
    Introduce(boss);
    SetVisible(true);
    SetAlpha(1);
    leaving = false;
    const Vec2 from = MiddleOf(button) - Vec2{Width() / 2, Height() / 2};
    target = Home() + Vec2{Width() / 2, Height() / 2};
    motion = Tween::Sequence();
    motion
        .Append(0, 1, RiseTime,
                [=, this](float t) {
                    const Vec2 at = from + (Home() - from) * t;
                    SetPosition(at.x, at.y);
                })
        .Join(
            0.1f, 1, RiseTime, [this](float scale) { SetScale(scale); }, Ease::BackOut)
        .Wait(StayTime)
        .Then([this] { Leave(); })
        .Bind(lifetime);
    NeedTransition("rotate")->Play();
    if (boss.level > 1) ThrowConfetti(&button, boss.level > 2 ? 60 : 30);
}

void NewManager::Introduce(const NormalBossInfo& boss) {
    NeedController("color")->SetPage(BossAssign::ColorPage(boss));
    Need<UiText>("txt_type")->SetKey(BossAssign::TypeKey(boss));
    Need<UiText>("txt_name")->SetKey(boss.name);
    if (auto* role = SkinLogic::GetRoleRes(boss.roleId)) figure->skeleton.Skin(role->SkinName);
    figure->skeleton.Play("skill", true);
    auto* skill = Calculation::I().GetManagerTrulyInfo(boss.skillId);
    if (!skill || !skill->cfg) return;
    Need<UiText>("txt_skill")->SetKey(skill->cfg->SkillDesc, {BossSkillComp::ValueOf(skill->skillType, skill->skillValue)});
    Need<UiLoader>("icon_skill")->SetUrl(skill->cfg->SkillIcon);
    Need<UiImage>("face")->SetUrl(BossSkillComp::FaceOf(int(skill->skillType)));
}

void NewManager::Leave() {
    if (leaving) return;
    leaving = true;
    const Vec2 from{X(), Y()}, to = target - Vec2{Width() / 2, Height() / 2};
    const float size = ScaleX();
    motion = Tween::Value(
        0, 1, LeaveTime,
        [=, this](float t) {
            SetPosition(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t);
            SetScale(size + (0.25f - size) * t);
            SetAlpha(1 - 0.6f * t);
        },
        Ease::QuadIn);
    motion.Bind(lifetime).Then([this] {
        AudioMgr::I().PlaySound(Sounds::Snap);
        Dismiss();
        if (onGone) onGone();
    });
}

void NewManager::Dismiss() {
    if (!Visible()) return;
    motion.Kill();
    SetVisible(false);
    SetPosition(Home().x, Home().y);
}
