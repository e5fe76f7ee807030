/*
 * Lists the places an expedition can go to, with a last row that leads to a reroll. OnShown asks
 * for places when the save holds none, and Refresh compares the saved list with the copy in offers
 * and rebuilds the rows when they differ. While the guide for the first expedition runs, the
 * reroll row is left out, so the state of restartBtn also tells how the list was built. A start
 * button sends a request, and the window closes on the reply, not on the tap.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ExpeditionRows.h"
#include "screens/expedition/ExploreGift.h"
#include "state/events/CompExplore.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"

// Asks for other places. At its limit it counts to midnight.
class BtnRoll : public UiButton {
public:
    void OnBuilt() override {
        bgCtr = NeedController("bgCtr");
        onClick.Set([this] { Roll(); });
    }

    // Called from the window's Refresh and once a second after that. Less than one second left
    // counts as ready: 0.4 shows the normal title, 75 shows the countdown.
    void Update() {
        const double left = LocalData::GetComp<CompExplore>().GetNextResetTime() - DateTime::now();
        bgCtr->SetPage(left >= 1 ? "used" : "ready");
        SetGrey(left >= 1);
        SetTitle(left >= 1 ? NumberFormatter::ConvertTimeToString(left) : QLocalization::Local("06_explore_RollTip_title"));
    }

private:
    void Roll() {
        NeedTransition("scale")->Play();
        // Goes by the page that Update set last, not by the clock, so a tap does what the button
        // shows at that moment.
        if (bgCtr->Shows("ready")) UIManager::I().ShowUI(UIId::RollTip);
        else UIManager::I().ShowTip(QLocalization::Local("06_explore_ExploreListUI_rollBtnTip"));
    }

    UiController* bgCtr = nullptr;
};
REGISTER_COMPONENT(BtnRoll)

// The places on offer. Sending an expedition closes the list.
class ExploreListUI : public FadingPop {
    void OnInit() override {
        UIWindow::OnInit();
        eList = GetList("list");
        GetTextField("txt_title")->SetKey("06_explore_ExploreUI_title");
        AddButtonEvent("BaseBgNode/btn_close", [this] { CloseSelf(); });
    }

    void OnShown() override {
        OnReply(&ExploreListUI::OnSent);
        AddCustomEvent(NetEvent::NetOnNewDay, this, &ExploreListUI::AskForPlaces);
        eList->ScrollTo(0, 0);
        AskForPlaces();
    }

    // Each day has places of its own; yesterday's bring nothing any more.
    void AskForPlaces() {
        // Asks when the save holds no places, so reopening the list keeps the offers already
        // there. The request is for no particular place, hence the 0.
        if (LocalData::GetComp<CompExplore>().randomExploreLists.empty()) NetUtils::OpeExplore(OpeExploreType::Request, 0);
    }

    void Refresh() override {
        auto& explore = LocalData::GetComp<CompExplore>();
        Need<UiComponent>("comp_count")->NeedController("count")->SetPage(explore.StartedToday());
        const bool guided = GuideMgr::I().Guide(FuncGuideType::StartExplore);
        // restartBtn is null after a guided build, so !restartBtn stands for "built as guided".
        // When the guide ends, guided is false and !restartBtn true: they differ, and the rebuild
        // brings in the reroll row.
        if (eList->Count() == 0 || offers != explore.randomExploreLists || guided != !restartBtn) {
            offers = explore.randomExploreLists;
            SetListInfo(guided);
        }
        // A row that was just built has no title or page until this call.
        if (restartBtn) restartBtn->Update();
        if (startBtn) GuideArrow::Point(startBtn, guided);
    }

    void UpdatePerSecond(float now) override {
        if (restartBtn) restartBtn->Update();
    }

    void SetListInfo(bool guided) {
        // The rows go, so both pointers into them are cleared before new ones are added.
        eList->Clear();
        restartBtn = nullptr;
        startBtn = nullptr;
        Need("BaseBgNode/rocket")->SetVisible(guided); // below a single offer there is room
        // An offer whose id is not in the table gets no card.
        for (auto& offer : offers)
            if (auto* row = DataCache::Find<TableExplore>(offer->exploreId)) AddOffer(*row);
        if (!guided) restartBtn = dynamic_cast<BtnRoll*>(eList->AddRow("explore/BtnRoll"));
        eList->Arrange();
    }

    void AddOffer(const TableExplore& row) {
        auto* card = eList->AddRow("explore/ExploreOffer");
        if (!card) return;
        // Rarities count from 1 and controller pages from 0, so a Varity of 3 picks page 2.
        card->NeedController("color")->SetPage(row.Varity - 1);
        card->Need<UiImage>("picture")->SetUrl("explore/place_" + std::to_string(row.Id));
        card->Need<UiText>("txt_title")->SetKey(row.Name.key);
        card->Need<UiText>("txt_explore_time")->SetText(NumberFormatter::ConvertTimeToString(row.Duration));
        ExploreGift::ShowAll(card->Need<UiList>("list_gift"), row.Id, ExploreGift::ShowItemCount + 1);
        startBtn = card->Need<UiButton>("btn_finish");
        startBtn->SetTitleKey("06_explore_ExploreComp_startBtn");
        startBtn->onClick.Set([id = row.Id] { NetUtils::OpeExplore(OpeExploreType::Start, id); });
    }

    void OnSent(const S2COpeExploreResponse& reply) {
        // Other operations are answered with the same type of reply, and they leave the list open.
        if (reply.opeType == OpeExploreType::Start) CloseSelf();
    }

    UiList* eList = nullptr;
    std::vector<Ref<RandomExploreList>> offers; // as the list shows them
    BtnRoll* restartBtn = nullptr;
    UiButton* startBtn = nullptr; // of the last offer; the first expedition is the only one on offer
};
REGISTER_WINDOW(ExploreListUI)
