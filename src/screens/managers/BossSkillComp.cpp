#include "screens/managers/BossSkillComp.h"
#include "core/Clock.h"
#include "core/NumberFormatter.h"
#include "core/Util.h"
#include "core/constants/Effects.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include "state/mines/MineManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include <cmath>

REGISTER_COMPONENT(BossSkillComp)

static constexpr const char* LanguageSkillUsing = "10_supervisor_OverViewUI_effect";
static constexpr const char* LanguageSkillCooling = "10_supervisor_OverViewUI_CDing";

void BossSkillComp::OnBuilt() {
    stateCtr = NeedController("state_skill");
    btnSkill = Need<UiButton>("btn_skill");
    ring = Need<UiImage>("btn_skill/ring");
    face = Need<UiImage>("btn_skill/face");
    txtTime = Need<UiText>("time/txt_time");
    txtDesc = Need<UiText>("txt_desc");
    btnSkill->onClick.Set([this] { OnTouchSkill(); });
}

void BossSkillComp::SetBoss(const Ref<BossInfo>& boss, AreaType area, int tierId) {
    bossInfo = boss;
    timer = 0;
    SetVisible(boss != nullptr);
    if (!boss) return;
    timer = Clock::now() - boss->skillChangeTime;
    areaType = area;
    tier = tierId;
    if (boss->isSuperBoss) {
        SetSkillState(std::static_pointer_cast<SuperBossInfo>(boss)->areaId > 0 ? boss->skillState : SkillState::Unavailable);
        auto* info = Calculation::I().GetSuperManagerInfo(boss->id);
        if (!info || !info->skillCfg) return;
        const TableSkill& skill = *info->skillCfg;
        skillStruct = {info->skillValue, skill.Duration, skill.Cooldown};
        ShowSkill(skill, skill.SkillTip.empty() ? skill.SkillDesc : skill.SkillTip, int(info->skillType));
    } else {
        bool serves = MineManagers().CheckBossInService(area, boss->id);
        SetSkillState(serves ? boss->skillState : SkillState::Unavailable);
        auto* info = Calculation::I().GetManagerTrulyInfo(std::static_pointer_cast<NormalBossInfo>(boss)->skillId);
        if (!info || !info->cfg) return;
        skillStruct = {info->skillValue, info->skillTime, info->cdTime};
        ShowSkill(*info->cfg, info->cfg->SkillDesc, int(info->skillType));
    }
    Advance(0);
}

const char* BossSkillComp::FaceOf(int effectType) {
    switch (SkillEffectType(effectType)) {
    case SkillEffectType::WorkerUpgrade: return "skill/face_cost";
    case SkillEffectType::WorkerMoveSpeed: return "skill/face_walk";
    case SkillEffectType::WorkerWorkSpeed: return "skill/face_dig";
    case SkillEffectType::WorkerCapacity: return "skill/face_load";
    case SkillEffectType::SSIncomeImmediately:
    case SkillEffectType::SSIncomePerSecond: return "skill/face_cost";
    default: return "skill/face_speed";
    }
}

void BossSkillComp::ShowSkill(const TableSkill& skill, const std::string& textKey, int effectType) {
    btnSkill->SetIcon(skill.SkillIcon);
    faceUrl = FaceOf(effectType);
    ShowFace();
    bool price = effectType == int(SkillEffectType::WorkerUpgrade);
    txtDesc->SetKey(textKey, {price ? NumberFormatter::MinifyFormat(skillStruct.value * 100)
                                    : NumberFormatter::MinifyFormat(skillStruct.value) + "x"});
    shownKey = "";
    if (skillStruct.time > 0) ShowTime(LanguageSkillUsing, skillStruct.time);
}

void BossSkillComp::SetSkillState(SkillState state) {
    stateCtr->SetPage(int(state));
    ring->SetUrl(state == SkillState::Using       ? "skill/ring_active"
                 : state == SkillState::InCooling ? "skill/ring_cooling"
                 : state == SkillState::Idle      ? "skill/ring_ready"
                                                  : "skill/ring_away");
    ring->SetFill(1);
    ShowFace();
}

void BossSkillComp::ShowFace() { face->SetUrl(State() == SkillState::InCooling ? "skill/face_off" : faceUrl); }

void BossSkillComp::Advance(float dt) {
    if (!Visible() || !bossInfo || (State() != SkillState::Using && State() != SkillState::InCooling)) return;
    timer += dt;
    bool active = State() == SkillState::Using;
    double span = active ? skillStruct.time : skillStruct.cd;
    if (timer >= span) {
        timer = 0;
        SetSkillState(active ? SkillState::InCooling : SkillState::Idle);
        ShowTime(active ? LanguageSkillCooling : LanguageSkillUsing, active ? skillStruct.cd : skillStruct.time);
        return;
    }
    ring->SetFill(float(active ? 1 - timer / span : timer / span));
    ShowTime(active ? LanguageSkillUsing : LanguageSkillCooling, span - timer);
}

void BossSkillComp::ShowTime(const char* key, double seconds) {
    auto whole = int64_t(std::ceil(seconds - 0.01)); // the tables' fractions make 90 s a hair more
    if (whole == shownSeconds && key == shownKey) return;
    shownSeconds = whole;
    shownKey = key;
    txtTime->SetKey(key, {NumberFormatter::ConvertTimeToString(double(whole))});
}

void BossSkillComp::OnTouchSkill() {
    if (bossInfo && State() == SkillState::Idle)
        NetUtils::OpeBoss(OpeBossType::UseSkill, GameQuick::CurrentMine(), bossInfo->id, areaType, tier);
}

void BossSkillComp::OnUseSkillRep(const S2COpeAreaBossResponse& reply) {
    if (reply.opeType != OpeBossType::UseSkill || !bossInfo || reply.bossId != bossInfo->id) return;
    if (State() != SkillState::Unavailable) SetSkillState(bossInfo->skillState);
}
