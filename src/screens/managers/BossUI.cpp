/*
 * Runs the window in which managers are hired for a station and put to work there. OnShown takes
 * the station from the parameter, ShowStation sets up its tabs, and each change of tab goes
 * through OnTabChanged, which collects, sorts and shows curBossList. Controller pages double as
 * state: CollectBosses decides between "tabs" and "one", and the hire button's page decides what a
 * tap on it does. Replies arrive in OnNetOpeBossRep, which refreshes first and then plays the
 * arrival or gives a warning.
 */
#include "screens/managers/BossUI.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "scene/GameQuick.h"
#include "screens/managers/NewManager.h"
#include "screens/mine/StationRing.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include <algorithm>
#include <tuple>

REGISTER_WINDOW(BossUI)

void BossUI::OnInit() {
    PopWindow::OnInit();
    popFrame = RegisterComp<PopFrame>();
    cashItem = RegisterComp<CurrencyItem>("cash");
    btnCost = Need<BtnCost>("btn_buy/btn_cost");
    supervisorInfo = RegisterComp<BossAssign>("btn_assign");
    arrival = Need<NewManager>("arrival");
    list = GetList("list");
    listBtn = GetList("list_btn");
    stateBtn = NeedController("btn");
    stateCtr = NeedController("state");
    isAssignCtr = NeedController("isAssign");
    isHasCtr = NeedController("isHas");
    areaCtr = NeedController("area");
    GetTextField("txt_not_assign")->SetKey("10_supervisor_noManagerAssigned");
    btnBuy = AddButtonEvent("btn_buy", [this] { OnTouchBuy(); });
    btnLeft = AddButtonEvent("btn_left", [this] { Step(-1); });
    btnRight = AddButtonEvent("btn_right", [this] { Step(1); });
}

void BossUI::OnShown() {
    compMap = &LocalData::GetComp<CompMap>();
    auto* param = Param<SupervisorUIParam>();
    if (!param || !compMap->GetAreaInfo()) {
        UIManager::I().ShowInvalidParamTip();
        return CloseSelf();
    }
    // A copy, because Step moves on to other stations while the window is open.
    openData = *param;
    mineId = compMap->curAreaId;
    OnReply(&BossUI::OnNetOpeBossRep);
    AddCashItem({cashItem});
    cashItem->UpdateIconType(CurrencyItemCashType::GameCash, int(MapLogic::CurrentCashType()));
    // Brings the skill states of this mine's managers up to date before the first cards are drawn.
    ManagerSkills().UpdateBossStateByArea(compMap->GetAreaInfo());
    ShowStation();
    popFrame->KeepFitting([this] { FitScreen(); });
}

void BossUI::Refresh() {
    if (!compMap->GetAreaInfo()) return; // his mine has just been finished
    btnLeft->SetVisible(StationRing::IsOpen());
    btnRight->SetVisible(StationRing::IsOpen());
    // The extra tab is there when there are more buttons than skills, such as four for the three
    // skills of a tier. The tabs are rebuilt only if that no longer agrees with the managers he
    // has.
    const bool hasSuperTab = listBtn->Count() > int(skills.size());
    if (hasSuperTab != (CountSuperBosses() > 0)) UpdateListBtn();
    // Not SelectTab, which would scroll the list back to the top at every refresh.
    if (tab < listBtn->Count()) return OnTabChanged();
    SelectTab(0); // the only super manager, a guest, has left, and his tab went with him
    UpdateShowTab();
}

// A tall screen shows more managers. Not fitted to each station: nothing moves away below a finger that leafs through them.
void BossUI::FitScreen() {
    // Takes off what an earlier call has added, or the list would grow with each call: at a height
    // of 750 with 150 grown, the usual height is still 600. The lower bound of 0 below keeps the
    // list from getting smaller than that.
    const float usual = list->Height() - grown;
    grown = std::max(0.f, list->HeightWithin(usual + PopFrame::Room()) - usual);
    popFrame->FitTo(list, usual + grown);
}

void BossUI::OnHideEnd() {
    arrival->Dismiss();
    const bool isChoice = compMap->superBossList.size() > 1; // who leaves his only one idle hasn't understood yet
    const bool isHisNo = mineId == compMap->curAreaId;       // else the mine has ended, and the window with it
    // Closing the window on a post that a super manager could have had counts as a refusal, so
    // that he isn't led to this area over and over.
    if (isChoice && isHisNo && IsPostForSuperBoss()) GuideMgr::I().RefusePost(openData.area);
    if (GuideMgr::I().Guide(FuncGuideType::ClickOverView))
        QEventMgr::I().dispatchEvent(GameEvent::FuncGuideEvent, GuideParam{FuncGuideType::ClickOverView, true});
}

// --- what is shown ---

void BossUI::ShowStation() {
    // Whom he sent away matters only for the post he was taken from.
    sentOff = 0;
    using S = SkillEffectType;
    // The order here is the order of the tabs, and a place in skills is also a tab's index. It has
    // to be set before UpdateListBtn and SelectTab, which build on it.
    if (openData.area == AreaType::Miner) skills = {S::WorkerMoveSpeed, S::WorkerWorkSpeed, S::WorkerUpgrade};
    else skills = {S::WorkerMoveSpeed, S::WorkerUpgrade, S::WorkerWorkSpeed, S::WorkerCapacity};
    areaCtr->SetPage(int(openData.area) - 1);
    SetTitle();
    UpdateListBtn();
    SelectTab(0);
    UpdateShowTab();
}

int BossUI::CountSuperBosses() const {
    // Counts those at work too, here or in other mines, since they can be called away.
    return int(std::ranges::count_if(
        compMap->superBossList, [this](auto& boss) { return BossLogic::GetSuperBossAreaType(boss->id) == int(openData.area); }));
}

bool BossUI::IsPostForSuperBoss() const {
    auto post = compMap->GetAreaTierInfo(openData.area, openData.tierId);
    return post && SuperManagers().WaitingFor(*post) && GuideMgr::I().Guide(FuncGuideType::AssignSuperBoss);
}

void BossUI::SetTitle() {
    if (openData.area == AreaType::Miner)
        popFrame->SetTitle("10_supervisor_SupervisorUI_title", {std::to_string(openData.tierId)});
    else if (openData.area == AreaType::Elevator) popFrame->SetTitle("10_supervisor_SupervisorUI_title_elevator");
    else popFrame->SetTitle("10_supervisor_SupervisorUI_title_workhouse");
}

void BossUI::UpdateListBtn() {
    const bool hasSuperTab = CountSuperBosses() > 0;
    // Points at a button of the list that is cleared next, so it must not outlive it.
    btnBoss = nullptr;
    listBtn->Clear();
    btnIcons.clear();
    const int count = int(skills.size()) + (hasSuperTab ? 1 : 0);
    const float width = count == 3 ? 136 : count == 4 ? 130 : 105;
    auto add = [&](const char* item) {
        auto* button = static_cast<UiButton*>(listBtn->AddRow(item));
        button->SetWidth(width);
        // The row has been added already, so Count() - 1 is its own index. The super managers'
        // button comes last and gets skills.size(), which is what SuperTab compares with.
        button->onClick.Set([this, index = listBtn->Count() - 1] { SelectTab(index); });
        return button;
    };
    for (SkillEffectType type : skills) {
        auto* row = DataCache::GetTableData<TableSkill>(
            [&](const TableSkill& skill) { return skill.EffectType == int(type) && skill.workType == int(openData.area); });
        // A kind without a table row still gets an entry, so that btnIcons and the tabs share
        // their indices.
        btnIcons.push_back(row ? row->SkillIcon : "");
        add("supervisor/BossTab");
    }
    if (hasSuperTab) btnBoss = add("supervisor/SuperBossType");
    // Three buttons take 3 * 136 + 2 * 6 = 420, four take 538 and five 549.
    const float room = width * count + 6 * (count - 1);
    // Half the difference between old and new width goes to the left side: from 538 to 549 the
    // list moves by -5.5. This needs the old width, so SetWidth comes after it.
    listBtn->SetX(listBtn->X() + (listBtn->Width() - room) / 2); // stays in the middle
    listBtn->SetWidth(room);
    listBtn->Arrange();
}

void BossUI::SelectTab(int index) {
    tab = index;
    // Has to run before the scrolling, because BestForPost looks into the new curBossList.
    OnTabChanged();
    list->ScrollTo(0, 0);
    list->ScrollToRow(BestForPost());
}

// Opens on a kind of which somebody is free.
void BossUI::UpdateShowTab() {
    // Unsorted, there is a single list, and CollectBosses holds tab at 0.
    if (stateCtr->Shows("one")) return;
    const int last = listBtn->Count() - 1;
    for (int i = 0; i < last && curBossList.empty(); i++) SelectTab(i + 1 == last ? 0 : i + 1);
}

void BossUI::OnTabChanged() {
    // The order matters: this sets the page of stateCtr and may reset tab, and the hire button and
    // the list below read both, along with curBossList.
    CollectBosses();
    SortBossList();
    UpdateHireButton();
    UpdateList();
    for (int i = 0; i < listBtn->Count(); i++) {
        auto* button = static_cast<UiButton*>(listBtn->Row(i));
        button->SetSelected(i == tab);
        // Icons of tabs that aren't selected carry the suffix _0. The super managers' tab has no
        // entry in btnIcons and keeps its own look.
        if (i < int(btnIcons.size())) button->SetIcon(i == tab ? btnIcons[i] : btnIcons[i] + "_0");
    }
    // The arrow first leads to the super managers' tab. Once that is open, UpdateList points at a
    // card instead.
    if (btnBoss) GuideArrow::Point(btnBoss, !SuperTab() && stateCtr->Shows("tabs") && IsPostForSuperBoss());
}

void BossUI::CollectBosses() {
    curBossList.clear();
    auto area = compMap->GetAreaInfo();
    std::vector<Ref<NormalBossInfo>> free;
    for (auto& boss : area->bossDic[openData.area].bossList)
        if (!MineManagers::GetBossServeTier(area, openData.area, boss->id)) free.push_back(boss);
    // Normal managers count only while they are free, super managers wherever they are: 7 free and
    // 3 super make 10 and bring up the tabs, 6 and 3 stay in one list.
    bool sorted = int(free.size()) + CountSuperBosses() >= TabsFrom;
    stateCtr->SetPage(sorted ? "tabs" : "one");
    // Must come before SuperTab is asked, or a tab left over from the sorted view could be taken
    // for that of the super managers.
    if (!sorted) tab = 0;

    if (SuperTab()) {
        curBossList = SuperManagers().GetSuperBossByType(openData.area, compMap->curAreaId, openData.tierId);
        return;
    }
    if (!sorted) {
        // Who works at this very post is shown above the list by supervisorInfo, so he is left out
        // here. Super managers at other posts stay in.
        int assignId = MineManagers().GetInServiceBossId(openData.area, openData.tierId);
        for (auto& boss : compMap->superBossList)
            if (BossLogic::GetSuperBossAreaType(boss->id) == int(openData.area) && boss->id != assignId)
                curBossList.push_back(boss);
    }
    for (auto& boss : free) {
        auto* skill = sorted ? Calculation::I().GetManagerTrulyInfo(boss->skillId) : nullptr;
        // The unsorted list takes everybody who is free. On a tab a manager must have a known
        // skill of that tab's kind.
        if (!sorted || (skill && skill->skillType == skills[tab])) curBossList.push_back(boss);
    }
    const bool first = area->bossDic[openData.area].bossIndex == 0; // what is a manager good for?
    GetTextField("txt_not_have")
        ->SetKey(first    ? "managers_explain"
                 : sorted ? "managers_other_tabs"
                          : "10_supervisor_noManagerEmployed");
}

static int postOf(const Ref<BossInfo>& boss) {
    // Gives the mine where a super manager works. A normal manager counts as 0, since those in the
    // list are free anyway.
    return boss->isSuperBoss ? std::static_pointer_cast<SuperBossInfo>(boss)->areaId : 0;
}
static bool isBusy(const Ref<BossInfo>& boss) { return postOf(boss) > 0; }

// Super managers first, who is free before who works elsewhere. Then the rarest.
void BossUI::SortBossList() {
    // BestForPost relies on this order, because it stops at the first card that is no free super
    // manager. The sort is stable, so normal managers of the same level keep the order in which
    // they were collected.
    std::stable_sort(curBossList.begin(), curBossList.end(), [&](const Ref<BossInfo>& a, const Ref<BossInfo>& b) {
        if (a->isSuperBoss != b->isSuperBoss) return a->isSuperBoss;
        if (!a->isSuperBoss) return a->level > b->level;
        // If just one of the two is busy, a goes first exactly when b is the busy one. Otherwise
        // the higher id wins.
        return isBusy(a) != isBusy(b) ? isBusy(b) : a->id > b->id;
    });
}

// To whom the arrow leads: of those without a post the highest level, of equals one whom he hasn't left idle. Whom he has just
// sent away comes last.
int BossUI::BestForPost() const {
    if (!IsPostForSuperBoss()) return -1;
    int best = -1;
    // Tuples compare from left to right, so not being sent off outweighs any level: a manager of
    // level 2 beats one of level 5 who has just been sent away. On a full tie the earlier card
    // stays, as only a greater rank replaces best.
    auto rank = [this](const Ref<BossInfo>& boss) { return std::tuple(boss->id != sentOff, boss->level, postOf(boss) == 0); };
    for (size_t i = 0; i < curBossList.size() && curBossList[i]->isSuperBoss && !isBusy(curBossList[i]); i++)
        if (best < 0 || rank(curBossList[i]) > rank(curBossList[size_t(best)])) best = int(i);
    return best;
}

void BossUI::UpdateList() {
    isHasCtr->SetPage(curBossList.empty() ? "none" : "some");
    auto serving = MineManagers().GetInServiceBossInfo(openData.area, openData.tierId);
    supervisorInfo->SetVisible(serving != nullptr);
    isAssignCtr->SetPage(serving ? "somebody" : "nobody");
    if (serving) supervisorInfo->SetInfo(serving, openData.tierId, openData.area, true);

    const int best = BestForPost();
    // The rows compare with the manager himself and not with his index. With nobody to lead to
    // this is null and matches no card.
    const auto pointed = best < 0 ? nullptr : curBossList[size_t(best)];
    list->SetRows(curBossList, [this, pointed](const Ref<BossInfo>& boss, UiComponent& row) {
        auto* card = RegisterComp(static_cast<BossAssign*>(&row));
        card->SetInfo(boss, openData.tierId, openData.area, false);
        card->PointAtUse(boss == pointed);
    });
}

// On the tab of the super managers the button leads to where they are hired.
void BossUI::UpdateHireButton() {
    bool superTab = stateCtr->Shows("tabs") && SuperTab();
    btnBuy->SetVisible(!superTab || GuideMgr::I().CheckFuncOpen(FuncType::Mainland));
    btnCost->SetVisible(!superTab);
    btnBuy->SetTitleKey(superTab ? "mainland_hired_button" : "10_supervisor_EmploymentSupervisor");
    if (superTab) {
        // OnTouchBuy reads this page, and with "super" it opens the other window instead of
        // hiring.
        stateBtn->SetPage("super");
        btnBuy->NeedController("btn")->SetPage("super");
        btnBuy->SetGrey(false);
        cashItem->BesidePrice(0);
        GuideArrow::Point(btnBuy, false);
    } else RefreshPrices();
}

// Nobody works here, and everybody in the list does elsewhere.
bool BossUI::LacksSomebody() const {
    // all_of is true for an empty list, hence the separate check. A single normal manager in the
    // list makes it false, since he is never busy.
    return !MineManagers().GetInServiceBossId(openData.area, openData.tierId) && !curBossList.empty() &&
           std::ranges::all_of(curBossList, isBusy);
}

void BossUI::RefreshPrices() {
    auto area = compMap->GetAreaInfo();
    // Can also be called from outside on a change of money. On the super managers' tab it must
    // leave the button alone, or its page would be overwritten and a tap would hire.
    if (!area || (stateCtr->Shows("tabs") && SuperTab())) return;
    auto price = BossLogic::HirePrice(area->mineId, openData.area, area->bossDic[openData.area].bossIndex);
    bool enough = price && price->Affordable();
    // No price means that nobody more can be hired here. Otherwise the page says whether he can
    // pay.
    const char* state = !price ? "full" : enough ? "enough" : "short";
    stateBtn->SetPage(state);
    btnBuy->NeedController("btn")->SetPage(state);
    btnBuy->SetGrey(!enough);
    btnCost->SetVisible(price.has_value());
    if (price) btnCost->SetCash(price->type, price->amount, true);
    cashItem->BesidePrice(price ? price->amount : 0);
    GuideArrow::Point(btnBuy, enough && (LacksSomebody() || GuideMgr::I().Guide(FuncGuideType::HireNormalBoss)));
}

// A manager just hired who did not go to work at once.
void BossUI::MoveToNewBoss(int bossId) {
    auto boss = MineManagers().GetNormalBoss(compMap->curAreaId, openData.area, bossId);
    auto* skill = boss ? Calculation::I().GetManagerTrulyInfo(boss->skillId) : nullptr;
    if (!skill) return;
    auto kind = std::find(skills.begin(), skills.end(), skill->skillType);
    // A kind's place in skills is its tab. SelectTab collects the list anew, so the manager is
    // searched for only afterwards.
    if (stateCtr->Shows("tabs") && kind != skills.end()) SelectTab(int(kind - skills.begin()));
    auto place = std::find(curBossList.begin(), curBossList.end(), boss);
    if (place == curBossList.end()) return;
    list->ScrollToRow(int(place - curBossList.begin()));
}

BossAssign* BossUI::CardOf(const Ref<BossInfo>& boss) {
    // Goes by the cards and not by curBossList, as a manager can be in the list without having a
    // card at the moment.
    for (int i = 0; i < list->Count(); i++)
        if (auto* card = list->RowAs<BossAssign>(i); card && card->Boss() == boss) return card;
    return nullptr;
}

void BossUI::Welcome(int bossId) {
    auto boss = MineManagers().GetNormalBoss(compMap->curAreaId, openData.area, bossId);
    if (!boss) return;
    arrival->Arrive(*boss, *btnBuy);
    const bool works = MineManagers().GetInServiceBossId(openData.area, openData.tierId) == bossId;
    // At the post his goal is the card above the list. Otherwise his tab has to be opened and
    // scrolled to first, so that CardOf below can find a card to go to.
    if (works) arrival->GoTo(*supervisorInfo);
    else MoveToNewBoss(bossId);
    if (auto* card = CardOf(boss)) arrival->GoTo(*card);
    // The very first manager is then seen at work.
    auto area = compMap->GetAreaInfo();
    // The count already includes the one just hired, hence <= 1 and not 0.
    const bool first = area->mineId == GameCfg::FirstMineId && openData.area == AreaType::Miner && openData.tierId == 1 &&
                       area->reviveLevel == 0 && area->bossDic[AreaType::Miner].bossIndex <= 1;
    // Runs when the arrival is over, and by then the window may be closing or show another tab. So
    // it checks IsHiding and looks for the card again instead of keeping a pointer to it.
    arrival->onGone = [this, first, works, boss] {
        if (IsHiding()) return;
        if (first) return CloseSelf();
        auto* card = works ? supervisorInfo : CardOf(boss); // none: the player has turned to another tab
        if (card) card->PlayScaleAni();
    };
}

// --- what the player does ---

void BossUI::OnTouchBuy() {
    // Goes by the page that was set with the price, so what a tap does agrees with what the button
    // shows. Only "enough" gets as far as the request.
    if (stateBtn->Shows("short")) return UIManager::I().ShowTip(QLocalization::Local("10_supervisor_noGold"));
    if (stateBtn->Shows("full")) return UIManager::I().ShowTip(QLocalization::Local(Refusal::LimitReached));
    if (stateBtn->Shows("super")) return UIManager::I().ShowUI(UIId::SuperSystemUI, SupperSystemUIType::Boss);
    NetUtils::BuyManager(GameQuick::CurrentMine(), openData.area, openData.tierId);
    btnBuy->SetTouchable(false); // the next one costs far more: an eager finger hires one
    // Bound to the pane's lifetime, so that the timer doesn't reach for a button that is gone.
    After(0.5f, [this] { btnBuy->SetTouchable(true); }).Bind(contentPane()->lifetime);
}

void BossUI::Step(int direction) {
    // An arrival still under way belongs to the station he is leaving.
    arrival->Dismiss();
    StationRing::Step(openData.area, openData.tierId, direction);
    ShowStation();
}

// --- news ---

void BossUI::OnNetOpeBossRep(const S2COpeAreaBossResponse& reply) {
    if (IsHiding()) return;
    // Has to be noted before LookAgain, since the order in which the arrow prefers managers
    // depends on it.
    if (reply.opeType == OpeBossType::Unassign) sentOff = reply.bossId;
    LookAgain(); // he is among them already
    if (reply.opeType == OpeBossType::Hire) {
        Welcome(reply.bossId);
        GuideMgr::I().FinishGuide(FuncGuideType::HireNormalBoss);
    }
    if (reply.opeType == OpeBossType::Assign) {
        supervisorInfo->PlayScaleAni();
        arrival->GoTo(*supervisorInfo);
        WarnOfGap(reply);
    }
}

// A super manager called away may leave nobody where he was, and that earns nothing.
void BossUI::WarnOfGap(const S2COpeAreaBossResponse& reply) {
    auto* left = MapLogic::GetMineConfig(reply.preAreaId);
    // Stops if he came from no known mine or station, and below if somebody else works there now.
    if (!left || !compMap->GetAreaTierInfo(left->MineId, reply.areaType, reply.preTier)) return;
    if (MineManagers().GetBossAtArea(left->MineId, reply.areaType, reply.preTier)) return;
    bool here = reply.preAreaId == reply.areaId; // then it is another tier: a mine has one elevator and one warehouse
    // Called from tier 3 to tier 5 of the same mine, the tip names tier 3. From another mine it
    // gives that mine's name.
    auto place = here ? QLocalization::Local("managers_tier", {std::to_string(reply.preTier)}) : left->Name.text();
    UIManager::I().ShowTip(QLocalization::Local("managers_gap", {place}));
}
