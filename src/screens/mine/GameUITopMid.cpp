/*
 * Decides which parts of the mine window's second row are visible, from the progress in the first
 * mines and the state of guides, missions and events. Refresh re-evaluates the objective,
 * missions, task, badge and friend button; the radar follows its own events and a check in
 * OnShown. Random events and the end of the objectives are permanent steps, saved at once, and are
 * tested both on showing and after a mine is opened.
 */
#include "screens/mine/GameUITopMid.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "scene/GameQuick.h"
#include "screens/guide/BtnPlayerGuide.h"
#include "screens/mine/overlays/BarrierCollageNode.h"
#include "screens/mine/overlays/GameUIRoot.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <algorithm>

REGISTER_COMPONENT(GameUITopMid)

static CompMap& map() { return LocalData::GetComp<CompMap>(); }
// Null while the save has no such mine, so callers test it before reading a tier.
static Ref<AreaInfo> firstMine() { return map().GetAreaInfo(GameCfg::FirstMineId); }
static size_t minesOfFirstMap() { return map().mapList.empty() ? 0 : map().mapList[0]->areaList.size(); }

void GameUITopMid::OnInit(UIWindow* window) {
    raderCtr = NeedController("rader");
    btnSetting = Need<UiButton>("btn_setting");
    btnFriend = Need<UiButton>("btn_frient");
    namePlate = Need<UiLabel>("name");
    taskNode = Need<TaskNode>("task");
    badge = Need<BtnBdage>("badge");
    btnRader = Need<BtnRader>("rader");
    btnMission = Need<BtnMission>("mission");
    playerGuide = Need<BtnPlayerGuide>("guide");
    showRaderAni = NeedTransition("show");
    displayAni = NeedTransition("display");
    updateAni = NeedTransition("update");
    hideAni = NeedTransition("hide");
    auto& ui = UIManager::I();
    ui.Opens(btnSetting, UIId::SetUI);
    ui.Opens(btnFriend, UIId::BadgesUI);
    ui.Opens(btnMission, UIId::MissionUI);
    ui.Opens(playerGuide, UIId::FunctionUnlockPop);
    // Everything starts hidden until its own check shows it. For the objective this also matters
    // to CheckGuideVisible, which plays the opening animation only when it was hidden before.
    for (UiObject* part : std::initializer_list<UiObject*>{taskNode, btnFriend, badge, btnRader, btnMission, playerGuide})
        part->SetVisible(false);
}

void GameUITopMid::OnShown() {
    CheckRaderVisible();
    CheckRandomEvent();
    CheckBeginner();
    LocalData::GetComp<CompMission>().CountVisit();

    auto& events = QEventMgr::I();
    HearReply(this, &GameUITopMid::OnOpenMine);
    events.addEvent(GameEvent::UIUpdateCollage, this, &GameUITopMid::OnCollage);
    events.addEvent(S2CGetCollage::Event, this, &GameUITopMid::GetCollageRep);
    events.addEvent(GameEvent::UpdatePlayerGuide, this, &GameUITopMid::OnUpdatePlayerGuide);
}

void GameUITopMid::Refresh() {
    CheckGuideVisible();
    CheckBtnMissionState();
    ShowTask();
    CheckMine();
    btnFriend->SetVisible(GuideMgr::I().CheckFuncOpen(FuncType::UserInfo));
}

void GameUITopMid::OnHide() {
    taskNode->SetData(-1);
    btnMission->OnHide();
}

void GameUITopMid::ShowTask() {
    taskNode->SetData(GameQuick::CurrentMine());
    // Without a scene this is false, and the task card is shown as on a map that isn't normal.
    bool normal = GameQuick::Scene() && GameQuick::Scene()->MineType() == MapType::Normal;
    taskNode->SetVisible(!normal || GuideMgr::I().CheckGuideFinish(FuncGuideType::Revive));
    auto* mine = MapLogic::GetMineConfig(GameQuick::CurrentMine());
    // The name stands in only while the task card is hidden, so the card's visibility has to be
    // set first. A mine without a config row shows neither name nor title.
    namePlate->SetVisible(mine && !taskNode->Visible());
    namePlate->SetTitle(mine ? mine->Name.text() : "");
}

// ---------- badges, missions and random events open with the first mine ----------

void GameUITopMid::CheckMine() {
    taskNode->ShowGoal(*Need<UiButton>("goal"));
    auto area = firstMine();
    // Either a badge of the first mine or enough depth there will do. GetMaxBadge gives -1 for
    // none, hence the comparison with 0.
    bool open = GetMaxBadge(GameCfg::FirstMineId) > 0 || (area && area->tier >= GameCfg::UnlockBadgeLayer);
    if (open) badge->SetBadgeInfo();
    else badge->SetVisible(false);
}

// Returns the highest badge id, not a count. Ids without a table row or belonging to another mine
// are skipped; a mine that isn't in the save gives -1.
int GameUITopMid::GetMaxBadge(int mineId) const {
    int best = -1;
    if (auto area = map().GetAreaInfo(mineId))
        for (int id : area->badgeNormalList)
            if (auto* row = DataCache::Find<TableBadgeNormal>(id); row && row->MineId == mineId) best = std::max(best, id);
    return best;
}

void GameUITopMid::CheckBtnMissionState() {
    btnMission->SetVisible(LocalData::GetComp<CompMission>().IsOpen());
    btnMission->UpdateProgress();
}

void GameUITopMid::CheckRandomEvent() {
    auto& events = LocalData::GetComp<CompRandomEvents>();
    auto area = firstMine();
    // A second mine on the first map counts as enough, however deep the first one is.
    const bool known = (area && area->tier >= GameCfg::RandomEventUnlock) || minesOfFirstMap() > 1;
    // `openEvent` makes this a single step: once it is set and saved, later calls return here and
    // leave the prepared events alone.
    if (events.openEvent || !known || GameMessageLogic::IsNewcomer()) return;
    events.ReserOnShowExtra();
    events.ResetOnShowCd();
    events.openEvent = true;
    LocalData::Save();
}

void GameUITopMid::OnOpenMine(const S2CUnlockMapResponse& reply) {
    GuideMgr::I().Guide(FuncGuideType::Revive); // ends with the mine's last tier
    LocalData::GetComp<CompMission>().CountVisit();
    CheckRandomEvent();
    CheckBeginner();
}

// ---------- the beginner's objectives ----------

static bool neverRevived(int mineId, bool missing) {
    auto area = map().GetAreaInfo(mineId);
    return area ? area->reviveLevel <= 0 : missing;
}

// They end with his third mine.
void GameUITopMid::CheckBeginner() {
    auto& guide = LocalData::GetComp<CompPlayerGuide>();
    // With two mines the objectives go on; the third ends them for good, and `finishAll` keeps
    // this from saving again.
    if (guide.finishAll || minesOfFirstMap() <= 2) return;
    guide.SetFinishAll(true);
    LocalData::Save();
}

// Without an objective the badges and the missions take its place: lower down they cover the mine.
void GameUITopMid::ShowObjective(bool shown) {
    playerGuide->SetVisible(shown);
    NeedController("objective")->SetPage(shown ? "shown" : "none");
}

void GameUITopMid::CheckGuideVisible() {
    auto& guide = LocalData::GetComp<CompPlayerGuide>();
    // Read before anything changes, to tell an objective that has just appeared from one that was
    // there already.
    bool shown = playerGuide->Visible();
    bool beginner = neverRevived(GameCfg::FirstMineId, false) && neverRevived(GameCfg::SecondMineId, true);
    if (MapLogic::GetMapType(Calculation::I().currentMineId) != MapType::Normal) return ShowObjective(false);
    // Here the objective goes at once, without the hiding animation: on a third mine, or once
    // either of the first two has been revived.
    if (minesOfFirstMap() > 2 || !beginner) return ShowObjective(false);
    if (guide.finishAll) {
        // Refresh may come again while the animation runs. The Playing test keeps it from starting
        // over, and the objective is really hidden only when it ends.
        if (shown && !hideAni->Playing()) hideAni->Play([this] { ShowObjective(false); });
        return;
    }
    if (!shown && guide.isShowGuidePop) {
        ShowObjective(true);
        displayAni->Play();
    }
    // Asks again instead of using `shown`, so that an objective shown just above gets its content
    // in the same call.
    if (playerGuide->Visible()) playerGuide->SetInfo();
}

void GameUITopMid::OnUpdatePlayerGuide() {
    if (LocalData::GetComp<CompPlayerGuide>().finishAll) return ShowObjective(false);
    int mine = map().curAreaId;
    // The animation plays only in the first two mines, and only before the revival of the one the
    // player is in.
    if ((mine == GameCfg::FirstMineId || mine == GameCfg::SecondMineId) && neverRevived(mine, false)) updateAni->Play();
}

// ---------- hidden pieces ----------

void GameUITopMid::CheckRaderVisible() {
    auto root = GameUIRoot::Current();
    bool lies = root && root->Collage() && root->Collage()->Visible();
    btnRader->SetVisible(lies);
    if (lies) btnRader->SetInfo();
}

void GameUITopMid::OnCollage() {
    // The page depends on whether the objective takes up room beside the radar; only a radar that
    // stands alone gets the show animation.
    raderCtr->SetPage(playerGuide->Visible() ? "beside" : "alone");
    if (raderCtr->Shows("alone")) showRaderAni->Play();
    btnRader->SetVisible(true);
    btnRader->SetInfo();
    btnRader->announce->Play();
}

void GameUITopMid::GetCollageRep() {
    btnRader->SetVisible(false);
    raderCtr->SetPage("none");
}
