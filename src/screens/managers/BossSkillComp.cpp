/*
 * Shows one manager's skill as a button with a ring, a face and a time, and sends the request when
 * the skill is used. SetBoss copies value, duration and cooldown into skillStruct; from then on
 * Update calls ShowNow, which works out the present state from the clock and the manager's record.
 * shownState holds what is on screen, and IsReady goes by it.
 */
#include "screens/managers/BossSkillComp.h"
#include "core/Clock.h"
#include "core/NumberFormatter.h"
#include "core/constants/Effects.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include "state/mines/MineManagers.h"
#include "state/requests/ManagerRequests.h"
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
    // ShowNow calls SetSkillState only when the state changes, so the first page has to be set
    // here.
    SetSkillState(SkillState::Unavailable);
}

void BossSkillComp::SetBoss(const Ref<BossInfo>& boss, AreaType area, int tierId) {
    bossInfo = boss;
    SetVisible(boss != nullptr);
    // With bossInfo null ShowNow does nothing and IsReady is false, so the hidden component can't
    // send a request.
    if (!boss) return;
    areaType = area;
    tier = tierId;
    if (boss->isSuperBoss) {
        // A super manager carries his post himself, while a normal one has to be looked up among
        // those in service. Who doesn't serve is shown as Unavailable, whatever his record says.
        serves = std::static_pointer_cast<SuperBossInfo>(boss)->areaId > 0;
        if (auto* info = Calculation::I().GetSuperManagerInfo(boss->id); info && info->skillCfg) {
            const TableSkill& skill = *info->skillCfg;
            skillStruct = {info->skillValue, skill.Duration, skill.Cooldown};
            ShowSkill(skill, skill.SkillTip.empty() ? skill.SkillDesc : skill.SkillTip, int(info->skillType));
        }
    } else {
        serves = MineManagers().CheckBossInService(area, boss->id);
        auto* info = Calculation::I().GetManagerTrulyInfo(std::static_pointer_cast<NormalBossInfo>(boss)->skillId);
        if (info && info->cfg) {
            skillStruct = {info->skillValue, info->skillTime, info->cdTime};
            ShowSkill(*info->cfg, info->cfg->SkillDesc, int(info->skillType));
        }
    }
    ShowNow();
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

std::string BossSkillComp::ValueOf(SkillEffectType type, double value) {
    // A cost skill of 0.3 is written as 30, a factor of 2 as 2x.
    return BossLogic::IsCostSkill(type) ? NumberFormatter::MinifyFormat(value * 100) : NumberFormatter::MinifyFormat(value) + "x";
}

void BossSkillComp::ShowSkill(const TableSkill& skill, const std::string& textKey, int effectType) {
    btnSkill->SetIcon(skill.SkillIcon);
    faceUrl = FaceOf(effectType);
    ShowFace();
    // Reads skillStruct.value, so SetBoss must fill skillStruct before it calls ShowSkill.
    txtDesc->SetKey(textKey, {ValueOf(SkillEffectType(effectType), skillStruct.value)});
    shownKey = "";
}

void BossSkillComp::SetSkillState(SkillState state) {
    shownState = state;
    stateCtr->SetPage(int(state));
    ring->SetUrl(state == SkillState::Using       ? "skill/ring_active"
                 : state == SkillState::InCooling ? "skill/ring_cooling"
                 : state == SkillState::Idle      ? "skill/ring_ready"
                                                  : "skill/ring_away");
    // Idle and Unavailable keep this full ring. For the other two states ShowNow sets the fill
    // right afterwards.
    ring->SetFill(1);
    ShowFace();
}

// faceUrl is kept apart from what is shown, so that the colour can return after cooling.
void BossSkillComp::ShowFace() { face->SetUrl(shownState == SkillState::InCooling ? "skill/face_off" : faceUrl); }

// A skill begins and ends by the clock, whoever writes that down, and when.
void BossSkillComp::ShowNow() {
    if (!bossInfo) return;
    auto state = serves ? bossInfo->skillState : SkillState::Unavailable;
    double passed = std::max(0.0, Clock::now() - bossInfo->skillChangeTime);
    // With a duration of 60 and a cooldown of 300, a record that says Using since 100 s is shown
    // as cooling for 40 s: the ring is at 40/300 and 260 s remain. After 360 s it falls through
    // both checks to Idle. A duration or cooldown of zero moves the state on here and so never
    // reaches the divisions below.
    if (state == SkillState::Using && passed >= skillStruct.time) {
        state = SkillState::InCooling;
        passed -= skillStruct.time;
    }
    if (state == SkillState::InCooling && passed >= skillStruct.cd) state = SkillState::Idle;
    if (state != shownState) SetSkillState(state);
    if (state == SkillState::Using) {
        ring->SetFill(float(1 - passed / skillStruct.time));
        ShowTime(LanguageSkillUsing, skillStruct.time - passed);
    } else if (state == SkillState::InCooling) {
        ring->SetFill(float(passed / skillStruct.cd));
        ShowTime(LanguageSkillCooling, skillStruct.cd - passed);
    } else if (skillStruct.time > 0) ShowTime(LanguageSkillUsing, skillStruct.time);
}

std::string BossSkillComp::Lasts() const { return NumberFormatter::ConvertTimeToString(std::round(skillStruct.time)); }

void BossSkillComp::ShowTime(const char* key, double seconds) {
    auto whole = int64_t(std::ceil(seconds - 0.01)); // the tables' fractions make 90 s a hair more
    // This runs at every update, but the text is set only when the whole second or the key
    // changes. Keys are compared by address, so callers must pass the constants above.
    if (whole == shownSeconds && key == shownKey) return;
    shownSeconds = whole;
    shownKey = key;
    txtTime->SetKey(key, {NumberFormatter::ConvertTimeToString(double(whole))});
}

void BossSkillComp::OnTouchSkill() {
    // Nothing changes on screen here. The ring moves on once the record in bossInfo does, which
    // ShowNow reads at each update.
    if (IsReady()) NetUtils::OpeBoss(OpeBossType::UseSkill, GameQuick::CurrentMine(), bossInfo->id, areaType, tier);
}
