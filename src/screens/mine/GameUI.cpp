#include "core/Clock.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "platform/Analytics.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "screens/mainland/MainlandTasks.h"
#include "screens/mine/GameUIBottom.h"
#include "screens/mine/GameUILeft.h"
#include "screens/mine/GameUITop.h"
#include "screens/mine/GameUITopMid.h"
#include "screens/mine/overlays/GameUIRoot.h"
#include "screens/mine/overlays/GoldChest.h"
#include "state/OpenParams.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/news/GameParamTransform.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/UICommonFunc.h"
#include <utility>

// The window over the mine: four bars, and once a second whatever waits to be told.
class GameUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        maskCtr = NeedController("mask");
        aniIn = NeedTransition("mid_in");
        aniOut = NeedTransition("mid_out");
        aniFirst = NeedTransition("first");
        top = RegisterComp<GameUITop>("top");
        RegisterComp<GameUITopMid>("mid");
        RegisterComp<GameUIBottom>("bottom");
        RegisterComp<GameUILeft>("left");
    }

    void GoBack() override { UIManager::I().TouchExit(); }

    // The mine itself. One that can't be entered is the loading window's affair: it tells the player.
    bool GroundIsReady() override {
        const int mine = LocalData::GetComp<CompMap>().curAreaId;
        if (GameQuick::IsEntering()) return false;
        if (GameQuick::CurrentMine() == mine) return true;
        auto param = GameParamTransform::I().PrepareForGameScene(mine);
        if (!param) return UIManager::I().ShowUI(UIId::Loading, LoadingUIOpenData{LoadingType::Game}), false;
        comesFromAfar = true;
        GameQuick::EnterMine(*param, [](bool done) {
            if (done) GameQuick::HideMine(); // it is shown with this window
        });
        return false;
    }

    void Rehearse(Renderer& renderer) override {
        GameQuick::Rehearse(renderer);
        renderer.Use(Layer::UI);
        UIWindow::Rehearse(renderer);
    }

    void OnShown() override {
        GameQuick::FillMine();
        Enter();
        idleCashChecked = false;
        tierSeen = 0;
        hasJustCome = true;
        digsOn = false;
        const int mine = GameQuick::CurrentMine();
        starDue = starOffered != LocalData::GetComp<CompMap>().curBlockArea && MainlandTasks::Laggard(mine);
        AddCustomEvent(NetEvent::NetFinishMainland, [this] {
            starDue = true;
            OfferStar();
        });
        AddCustomEvent(S2CAreaUpgradeResponse::Event, this, &GameUI::OfferStar);
        AddCustomEvent(GameEvent::TimeChange, [this] {
            idleCashChecked = false;
            hasJustCome = true;
            calmSince = float(Clock::time()); // nobody was there meanwhile
        });
        AddCashItem({top->Current(), top->Super()});
        Analytics::SetKeyValue("EnterGameScene", "Step_012");
        TipMgr::I().OnGameUIShow();
        GameQuick::RefreshNewFloorUI();
    }

    void OnSeen() override {
        GameQuick::ShowMine();
        if (firstVisit) NetUtils::PlayCarToon(true);
        calmSince = float(Clock::time());
        if (std::exchange(comesFromAfar, false)) UICommonFunc::LeadToDig();
        TickIn(GameMessageLogic::IsNext(GameMessageType::Revive) ? 0 : 0.4f); // the player arrives first, but at a feast
    }

    // The very first visit begins with an animation of its own.
    void Enter() {
        firstVisit = !LocalData::GetComp<CompGuide>().playCarToon;
        maskCtr->SetPage(firstVisit ? "first" : "known");
        aniOut->Play();
        if (firstVisit) return aniFirst->Play([this] { aniIn->Play(); });
        aniOut->Stop();
        aniIn->Play();
    }

    void OnHideEnd() override {
        aniOut->Play();
        GameQuick::HideMine();
        // What he leaves at the fair he has seen; what happens there meanwhile is news.
        if (MapLogic::GetMapType(GameQuick::CurrentMine()) == MapType::Activity) TipMgr::I().LookAtFair();
    }

    // A tier dug beyond the last task has to catch up before the mainland mine gives its star.
    void OfferStar() {
        if (!starDue || !MainlandTasks::AllDone(GameQuick::CurrentMine())) return;
        starDue = false;
        starOffered = LocalData::GetComp<CompMap>().curBlockArea;
        UIManager::I().ShowUI(UIId::MineFinishPop);
    }

    // ---------- once a second ----------

    // One thing at a time, and nothing while another window lies above.
    void UpdatePerSecond(float now) override {
        auto& ui = UIManager::I();
        if (ui.GetTopShownUI() != this || !Upward::I().PlayerIsFree()) {
            calmSince = now;
            return;
        }
        if (!GameQuick::IsShowing()) return LocalData::ReLogin(false); // the mine is lost
        if (!idleCashChecked) {
            idleCashChecked = true;
            if (TryToShowIdleCashPop()) return;
        }
        ShowNextMessage(now);
        CheckGoldChest();
        LeadOn();
    }

    // Nobody is welcomed back after a moment: what came in meanwhile is simply paid.
    bool TryToShowIdleCashPop() {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
        if (!area || area->storeCash <= 0 || area->storeSeconds <= 0) return false;
        if (area->storeSeconds <= GameCfg::TimeEventInterval) {
            NetUtils::CollectCash(CollectType::SingleArea, area->mineId, false, 0);
            return false;
        }
        UIManager::I().ShowUI(UIId::IdleCashPop);
        return true;
    }

    void ShowNextMessage(float now) {
        GameEntryMessageInfo entry;
        GameMessageInfo message;
        if (GameMessageLogic::PopEntryMessage(entry)) DealWithGameMessage(entry.msgType, entry.param);
        else if (GameMessageLogic::PopMessage(message)) DealWithGameMessage(message.msgType, message.param);
        else if (GameMessageLogic::MayOffer(now - calmSince) && ShowOffer()) return;
        else LocalData::GetComp<CompActivity>().CheckActivityPop();
    }

    // While arrows still lead through a new mine, nothing is for sale.
    static bool ShowOffer() {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
        if (!area || area->tier < GameCfg::AreaGuideEndTier) return false;
        if (auto* goods = GameMessageLogic::PopGoodsMsg()) UIManager::I().ShowUI(UIId::GiftPop, goods);
        else if (GameMessageLogic::PopRating()) UIManager::I().ShowUI(UIId::ScorePop, ScorePopPos::Tier_9);
        else return false;
        return true;
    }

    void DealWithGameMessage(GameMessageType type, const std::any& param) {
        auto& ui = UIManager::I();
        auto* mine = std::any_cast<int>(&param);
        DataMsgInfo info;
        switch (type) {
        case GameMessageType::TimeInvalid: return ui.ShowWrongTimePop(TimeInvalid::NoCash, {});
        case GameMessageType::Revive: return ui.ShowUI(UIId::ReviveSuccessPop, param);
        case GameMessageType::ActivityMiner:
            info.proType = PropertyType::EnterMiner;
            info.propId = mine ? *mine : 0;
            return ui.ShowUI(UIId::CommonPop, info);
        case GameMessageType::BuyActivityTime:
            info.proType = PropertyType::BuyActivityTime;
            return ui.ShowUI(UIId::CommonPop, info);
        case GameMessageType::None: return;
        }
    }

    // No button leads through a small mine yet, and it is higher than the screen. As long as nothing is sold without his taps,
    // it comes to rest where he sees the warehouse, or a price that he can pay. Later he is taken down to such a price himself,
    // once a visit.
    void LeadOn() {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
        auto* mine = GameQuick::Scene();
        if (!area) return;
        if (LeadToClearWay(*area)) return;
        if (area->tier >= GameCfg::DeepShaftTier) return LeadToPost();
        if (mine->NeedsHimAbove()) {
            const bool seesPrice = mine->CanPayNextTier() && GameQuick::Sees(AreaType::Miner, area->tier + 1);
            if (!seesPrice && !GameQuick::Sees(AreaType::Warehouse, 1)) GameQuick::LeadTo(AreaType::Warehouse, 1);
            return;
        }
        const auto advice = MineAdvice::Next();
        if (advice.deed != MineAdvice::Deed::Dig || area->tier < tierSeen) return LeadToPost();
        if (GameQuick::Sees(advice.area, advice.tier)) tierSeen = advice.tier;
        else GameQuick::LeadTo(advice.area, advice.tier);
    }

    // Rocks that were gone when he came cost nothing to pass, far below what he sees: he is taken there before anywhere else.
    // Nothing leads him away from them, nor from the tiers behind that he can pay. False: he is free to be led elsewhere.
    bool LeadToClearWay(const AreaInfo& area) {
        const NextTier next = Barriers().Next(area);
        const bool isClear = next == NextTier::Over && MineAdvice::Next().deed == MineAdvice::Deed::Dig;
        const bool canPay = (next == NextTier::Open || next == NextTier::Start) && !MineAdvice::IsDeepEnough(area);
        const bool isThere = GameQuick::GetCurrentReachedEdge() == ReachedEdge::Bottom;
        hasJustCome &= next == NextTier::Over && !isThere;
        digsOn = isThere && (isClear || (digsOn && canPay));
        if (!hasJustCome || !isClear) return digsOn;
        hasJustCome = !GameQuick::LeadTo(AreaType::Miner, area.tier + 1); // once his fingers rest
        if (!hasJustCome) GameQuick::MoveToBottom();                      // the button lies deeper than a price
        return true;
    }

    // To the arrow at a post for a super manager, once for each who waits for one.
    void LeadToPost() {
        if (GuideMgr::I().Next() != FuncGuideType::AssignSuperBoss) return; // another arrow would hide it
        const auto post = GuideMgr::PostForSuperBoss();
        if (!GameGuideCtrl::ShowsManager(post->areaType)) return;
        const int waits = SuperManagers().WaitingFor(*post)->id;
        if (waits != ledToPostFor && GameQuick::LeadTo(post->areaType, post->tier)) ledToPostFor = waits;
    }

    void CheckGoldChest() {
        bool due = LocalData::GetComp<CompMap>().GoldChestDue();
        auto root = GameUIRoot::Current();
        if (due && root && root->Chest() && !root->Chest()->Visible()) QEventMgr::I().dispatchEvent(GameEvent::OnCreatGoldChest);
    }

    UiController* maskCtr = nullptr;
    UiTransition *aniIn = nullptr, *aniOut = nullptr, *aniFirst = nullptr;
    GameUITop* top = nullptr;
    float calmSince = 0;          // the last second that another window lay above
    int tierSeen = 0;             // the last one that he could pay and has seen the price of
    bool hasJustCome = false;     // or was away, and hasn't been led to rocks that are gone
    bool digsOn = false;          // down there, behind such rocks
    int ledToPostFor = 0;         // the super manager who waits for one
    bool starDue = false;         // this mainland mine offers it as soon as nothing is missing
    Ref<AreaInfo> starOffered;    // by that mine: who stays there isn't asked again
    bool idleCashChecked = false; // since the window was shown or time was missed
    bool firstVisit = false;      // the player has never seen a mine
    bool comesFromAfar = false;   // from another mine: he sees this one from its top
};
REGISTER_WINDOW(GameUI)
