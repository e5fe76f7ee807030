/*
 * Keeps the scene's managers in step with the rules and runs the clock of their skills. Follow
 * takes over who there is and who works where; news of a skill's state, whether it comes that way
 * or through EndState, passes through Refresh, which settles what was gathered and starts or drops
 * regular payments. All this feeds nextTime, the earliest payment or end. Step finds its event by
 * comparing with that moment, so nextTime must be worked out anew after a change to incomes, posts
 * or state times.
 */
#include "scene/ManagerCtrl.h"
#include "core/EventMgr.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "rules/Calculation.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameScene.h"
#include "state/mines/MineManagers.h"
#include "state/news/GameParamTransform.h"
#include "state/requests/ManagerRequests.h"
#include <algorithm>

void ManagerCtrl::InitWithData(const GameSceneParam& param) {
    for (auto& data : param.managers) managers.push_back(std::make_shared<GameManagerInfo>(data));
    for (auto& data : param.superManagers) superManagers.push_back(std::make_shared<GameManagerInfo>(data));
}

void ManagerCtrl::InitCheckSpecialSkill() {
    for (auto& info : superManagers) OnStateChange(*info);
    FindNextTime();
}

Ref<GameManagerInfo> ManagerCtrl::GetManager(AreaType area, int id, bool isSuper) const {
    // An ordinary manager is known by his id together with his area, a super manager by his id
    // alone.
    for (auto& info : isSuper ? superManagers : managers)
        if (info->id == id && (isSuper || info->areaType == area)) return info;
    return nullptr;
}

Ref<GameManagerInfo> ManagerCtrl::GetManager(AreaType area, int tier) const {
    for (auto list : {&superManagers, &managers})
        for (auto& info : *list)
            if (info->IsInArea(area, tier)) return info;
    return nullptr;
}

// ---------- what is true ----------

static int postOf(const GameManagerInfo& info, const std::vector<GameSceneEntityParam>& posts) {
    for (auto& post : posts)
        if (post.area == info.areaType && post.managerId == info.id && post.isSuperManager == info.isSuper) return post.tierId;
    // No post is 0, the same value targetTier has for a manager without work.
    return 0;
}

// Whoever leaves his post hands over first what his skill has gathered; then his successor comes.
void ManagerCtrl::Follow(const GameSceneParam& rules) {
    // This pass must come before FollowTeam, which may drop the manager, and before the new posts
    // are set, as PayHeld pays for the old tier. Someone moving from tier 2 to 5 is paid off at 2,
    // stands at 0 for a moment and gets 5 below.
    for (auto list : {&managers, &superManagers})
        for (auto& info : *list)
            if (info->targetTier > 0 && info->targetTier != postOf(*info, rules.entities)) Leave(*info);
    FollowTeam(managers, rules.managers);
    FollowTeam(superManagers, rules.superManagers);
    for (auto& post : rules.entities) {
        auto station = scene.GetEntityCtrl(post.area, post.tierId);
        auto manager = post.managerId > 0 ? GetManager(post.area, post.managerId, post.isSuperManager) : nullptr;
        // Also true when the post was empty and stays so. OnArrival thus runs for a change of
        // manager, not at each call.
        if (!station || station->Data().bingdingManager == manager) continue;
        // Has to be set before OnArrival, since OnStateChange starts no payments for a manager
        // whose tier is 0.
        if (manager) manager->targetTier = post.tierId;
        station->SetManager(manager);
        if (manager) OnArrival(*manager);
    }
    GameGuideCtrl::CheckAddSuperManagerGuide();
    FindNextTime();
}

void ManagerCtrl::FollowTeam(std::vector<Ref<GameManagerInfo>>& team, const std::vector<GameSceneManagerParam>& rules) {
    std::erase_if(team, [&](auto& info) {
        return std::ranges::none_of(rules, [&](auto& data) { return data.managerId == info->id && data.area == info->areaType; });
    });
    for (auto& data : rules) {
        if (GetManager(data.area, data.managerId, data.isSuper)) {
            UpdateManagerState(data);
            continue;
        }
        team.push_back(std::make_shared<GameManagerInfo>(data));
    }
}

void ManagerCtrl::OnArrival(GameManagerInfo& info) {
    GameGuideCtrl::OnClickWorker(info.areaType);
    GameGuideCtrl::OnSetManager(info.isSuper);
    OnStateChange(info);
}

void ManagerCtrl::Leave(GameManagerInfo& info) {
    // Pays while targetTier still names the post; with 0 there, PayHeld would do nothing.
    PayHeld(info);
    info.targetTier = 0;
    std::erase_if(incomes, [&](auto& income) { return income.manager.get() == &info; });
}

void ManagerCtrl::UpdateManagerState(const GameSceneManagerParam& data) {
    auto info = GetManager(data.area, data.managerId, data.isSuper);
    if (!info || info->IsAs(data)) return;
    Refresh(*info, data);
    auto station = info->targetTier > 0 ? scene.GetEntityCtrl(info->areaType, info->targetTier) : nullptr;
    if (station) station->RefreshManager();
}

void ManagerCtrl::Refresh(GameManagerInfo& info, const GameSceneManagerParam& data) {
    // A skill may be started again while the last news also said USING. The state is then equal
    // and only the start time tells the two uses apart.
    const bool usesAnew = data.state == GameManagerState::USING && data.stateStartTime != info.stateStartTime;
    const bool changes = data.state != info.state || usesAnew;
    // What was gathered belongs to the old use, so it is paid before the new data come in.
    if (changes) PayHeld(info);
    info.RefreshData(data);
    if (changes) OnStateChange(info);
    FindNextTime();
}

void ManagerCtrl::OnStateChange(GameManagerInfo& info) {
    if (info.CheckState(GameManagerState::READY)) QEventMgr::I().dispatchEvent(GameEvent::ManagerReady, info);
    // The old entry goes first, so that a manager never has two rows of payments running.
    std::erase_if(incomes, [&](auto& income) { return income.manager.get() == &info; });
    if (info.skillType != SkillEffectType::SSIncomePerSecond || !info.CheckState(GameManagerState::USING) || info.targetTier <= 0)
        return;
    // The first payment comes a second early, so that a skill of five seconds pays too.
    incomes.push_back(
        {GetManager(info.areaType, info.id, info.isSuper), info.stateStartTime.addSeconds(CalcUtil::SSIncomeInterval - 1)});
    SkipTime();
}

void ManagerCtrl::SkipTime() {
    for (auto& income : incomes)
        while (income.next < scene.Now()) income.next = income.next.addSeconds(CalcUtil::SSIncomeInterval);
    FindNextTime();
}

// ---------- skills ----------

// When the present state of a skill is over; only of managers at work, the others are stepped when somebody looks.
static DateTime endOf(const GameManagerInfo& info) {
    // A negative stateNeedTime means that no end is known, and DateTime::max() then keeps the
    // manager out of the search for the next moment.
    bool ends = info.targetTier > 0 && info.stateNeedTime >= 0 &&
                info.CheckHasState({GameManagerState::USING, GameManagerState::COOLDOWN});
    constexpr double Surely = 0.001; // the rules must agree that it is over
    return ends ? info.stateStartTime.addSeconds(info.stateNeedTime + Surely) : DateTime::max();
}

void ManagerCtrl::FindNextTime() {
    nextTime = DateTime::max();
    for (auto& income : incomes) nextTime = std::min(nextTime, income.next);
    for (auto list : {&managers, &superManagers})
        for (auto& info : *list) nextTime = std::min(nextTime, endOf(*info));
}

// Deals with one event a call. If two fall on the same moment, nextTime stays there and the next
// call takes the second; payments go before ends. Call it only when nextTime is a real moment,
// because DateTime::max() would match any manager whose skill has no end.
void ManagerCtrl::Step() {
    auto due = nextTime;
    for (auto& income : incomes) {
        if (income.next != due) continue;
        // Counted from the due moment and not from the present, so that delays don't add up.
        income.next = due.addSeconds(CalcUtil::SSIncomeInterval);
        auto& info = *income.manager;
        NetUtils::OpeBoss(OpeBossType::SkillGainCash, scene.MineId(), info.id, info.areaType, info.targetTier);
        return FindNextTime();
    }
    for (auto list : {&managers, &superManagers})
        for (auto& info : *list)
            if (endOf(*info) == due) return EndState(*info);
}

// The rules change the state; the scene takes it over at once, so that work goes on as it would from that moment.
void ManagerCtrl::EndState(GameManagerInfo& info) {
    // Kept aside because the update below may overwrite info, and the start time is needed to see
    // whether it did.
    auto started = info.stateStartTime;
    auto area = info.areaType;
    int tier = info.targetTier;
    NetUtils::OpeBoss(OpeBossType::ChangeState, scene.MineId(), info.id, area, tier, false, info.TakeHolding());
    scene.OnSold();
    if (auto boss = MineManagers().GetBossInfo(info.id, scene.MineId(), area, tier))
        UpdateManagerState(GameParamTransform::I().TransformManagerToGameScene(area, *boss));
    // Without this the same end would be due again at once, and Step would never get past it.
    if (info.stateStartTime == started) info.stateNeedTime = -1; // the rules know better: wait for their news
    // Asked for after the change of state, so that the station gets the figures that hold from now
    // on.
    auto prop = Calculation::I().GetWorkerProperty(scene.MineId(), tier, area);
    if (auto station = scene.GetEntityCtrl(area, tier); station && prop) station->UpdateWorkerProperty(*prop);
    FindNextTime();
}

bool ManagerCtrl::SellAtOnce(const GameTierInfo& station, double ore) {
    // Written as a negation so that NaN is refused as well. The skill check must stay ahead of the
    // next line, which reads the manager without testing for null.
    if (!(ore > 0) || !station.IsManagerSkillUsing(SkillEffectType::SSIncomeImmediately)) return false;
    int id = station.bingdingManager->id;
    auto boss = MineManagers().GetBossInfo(id, scene.MineId(), station.area, station.tierId);
    // The scene and the rules must both hold the skill to be running; otherwise nothing is sent
    // and the caller keeps the ore.
    if (!boss || boss->skillState != SkillState::Using) return false;
    NetUtils::OpeBoss(OpeBossType::SkillGainCash, scene.MineId(), id, station.area, station.tierId, false, ore);
    scene.OnSold();
    return true;
}

void ManagerCtrl::PayHeld(GameManagerInfo& info) {
    // Makes the call harmless for managers without a post or with nothing gathered, so callers
    // needn't check.
    if (!(info.holdingNum > 0) || info.targetTier <= 0) return;
    double num = info.TakeHolding();
    NetUtils::OpeBoss(OpeBossType::ChangeState, scene.MineId(), info.id, info.areaType, info.targetTier, false, num);
    scene.OnSold();
}

void ManagerCtrl::PayHeld() {
    for (auto list : {&managers, &superManagers})
        for (auto& info : *list) PayHeld(*info);
}
