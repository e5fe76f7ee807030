/*
 * Shows one mine before its rebuild and sends the request for it. The mine's id comes in as the
 * window's parameter; OnShown turns it into `info`, and both Refresh, which fills in texts, and
 * RefreshPrices, which compares cash with price, work from that. A tap on the button goes through
 * TouchRevive to the request, and the reply sets `rebuilt`, after which the two refreshes do
 * nothing while the player is sent into the mine.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MainUIPanelDate.h"
#include "rules/MapLogic.h"
#include "screens/revive/ReviveFacts.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/ShinyNodeController.h"

// Before a mine is rebuilt: what is given up, what comes of it, and the price.
class RevivePop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        cash = RegisterComp<CurrencyItem>("cash");
        upgradeCtr = NeedController("upgradeCtr");
        btnRevive = AddButtonEvent("btn_revive", [this] { TouchRevive(); });
        btnRevive->SetTitleKey("UI_Revive");
        shiny.Target(btnRevive->Find("face"));
    }

    void OnShown() override {
        // Has to be reset on each showing, or a window shown again after a rebuild would skip its
        // refreshes.
        rebuilt = false;
        info = MainUIPanelDate::CreateMineInfo(Param<int>() ? *Param<int>() : 0);
        const bool owned = LocalData::GetComp<CompMap>().CheckAreaOpen(info.areaId);
        // The mine must be open and the table must have a row for the next star: a mine with 3
        // stars needs the row for star 4. Without it there is nothing to rebuild to, so the window
        // closes before it listens for a reply.
        if (!owned || !MapLogic::GetReviveCfg(info.areaId, info.starLevel + 1)) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        cash->UpdateIconType(CurrencyItemCashType::NormalCash, int(MapLogic::GetAreaCashType(info.areaId)));
        OnReply(&RevivePop::UpdateNetRevive);
    }

    // Switches off the shine and takes the arrow away, both of which RefreshPrices may have left
    // on.
    void OnHideEnd() override {
        shiny.SetState(false);
        PointAtButton(false);
    }

    void Update(float dt, float now, int frame) override { shiny.Update(); }

    void Refresh() override {
        if (rebuilt) return; // he is on his way into the mine
        // Only the mine's id is carried over; stars and the rest are read anew, so the texts
        // follow a change made while the window is open.
        info = MainUIPanelDate::CreateMineInfo(info.areaId);
        auto* mine = MapLogic::GetMineConfig(info.areaId);
        auto* next = MapLogic::GetReviveCfg(info.areaId, info.starLevel + 1);
        // Checked again although OnShown did so, because the star level has just been read anew
        // and may now be the last one.
        if (!next) return CloseSelf();
        popFrame->SetTitle("03_main_RevivePop_title", {mine->Name.text()});
        Need<UiLoader>("loader_mine")->SetUrl(info.mineIcon);
        Need<UiComponent>("starLevel")->NeedController("starCtr")->SetPage(info.starLevel);
        // The gems come from the row of the star to be reached, not from that of the present one.
        ShowGain(next->RewardSuperCash);
        ShowLoss(mine->Name.text());
        btnRevive->Need<BtnCost>("price")->SetCash(mine->CashType, Price(), false);
    }

    void ShowGain(int gems) {
        // Both factors belong to the same mine, one star apart. The description gets their ratio,
        // rounded to two places: from 2 to 5 it is 2.5, while the fields below show the 2 and the
        // 5 themselves.
        double now = ReviveFacts::Factor(info.areaId, info.starLevel),
               next = ReviveFacts::Factor(info.areaId, info.starLevel + 1);
        GetTextField("txt_desc")
            ->SetKey("03_main_RevivePop_desc", {NumberFormatter::MinifyFormat(NumberFormatter::Round(next / now, 2))});
        GetTextField("now/txt_preincome")->SetText(ReviveFacts::Times(now));
        GetTextField("then/txt_income")->SetText(ReviveFacts::Times(next));
        Need<UiLabel>("now/currentStar")->SetTitle(std::to_string(info.starLevel));
        Need<UiLabel>("then/nextStar")->SetTitle(std::to_string(info.starLevel + 1));
        GetTextField("gift/txt_surpe_cash")->SetText("+" + std::to_string(gems));
    }

    void ShowLoss(const std::string& mineName) {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo(info.areaId);
        auto* start = GetTextField("loss/txt_desc_2");
        if (area->adBoostAble) start->SetKey("03_main_RevivePop_desc2_video");
        else start->SetKey("03_main_RevivePop_desc2", {mineName});
        int managers = 0;
        // Managers are kept in groups by type, so their number is the sum over the groups: groups
        // of 3 and 4 make 7.
        for (auto& [type, group] : area->bossDic) managers += int(group.bossList.size());
        Need<UiLabel>("loss/lost_tiers")->SetTitle(std::to_string(area->tier));
        constexpr int Fresh = 3; // the total level of a new mine
        // Only levels above those of a new mine count as lost: a total of 48 is shown as 45.
        Need<UiLabel>("loss/lost_levels")
            ->SetTitle(NumberFormatter::MinifySuperCashValue(CompMap::GetTierTotalLevel(area) - Fresh));
        Need<UiLabel>("loss/lost_managers")->SetTitle(std::to_string(managers));
        auto minersPay = [](int stars) { // gems, for their levels
            return MapLogic::GetUpgradeRewardSuperCash(MapType::Normal, AreaType::Miner, 1, 1, CalcUtil::MaxCorridorLevel,
                                                       stars) > 0;
        };
        // True only at the one star where miners' levels still pay gems and would no longer do so
        // after the rebuild. If they pay at both stars, or at neither, the general text stays.
        const bool lastGems = minersPay(info.starLevel) && !minersPay(info.starLevel + 1);
        const bool newcomer = LocalData::GetComp<CompMap>().superBossList.empty(); // he has never heard of super managers
        const char* kept = newcomer ? "03_main_RevivePop_desc3_all" : "03_main_RevivePop_desc3";
        // Replaces the general text chosen above, so the four keys cover both questions: last gems
        // or not, and newcomer or not.
        if (lastGems) kept = newcomer ? "03_main_RevivePop_desc3_newcomer" : "03_main_RevivePop_desc3_first";
        GetTextField("loss/txt_desc_3")->SetKey(kept);

        int tier = ReviveFacts::BetterFromTier(info.areaId);
        const bool empty = area->tier == 0; // rebuilt a moment ago, and the next star can be paid, too
        GetTextField("pays/txt_pays")
            ->SetKey(empty ? "03_main_RevivePop_empty" : "03_main_RevivePop_pays", {std::to_string(tier)});
        // An empty mine shows the line whatever the tier is; otherwise a tier of 0 or less hides
        // it, as the text would have no tier to name.
        Need("pays")->SetVisible(empty || tier > 0);
    }

    // Follows the star level in `info`, so the label set in Refresh and the check in RefreshPrices
    // agree as long as `info` is the same for both.
    double Price() const { return Calculation::I().ReviveCost(info.areaId, info.starLevel); }

    void RefreshPrices() override {
        if (rebuilt) return;
        double held = LocalData::GetComp<CompCash>().GetCash(MapLogic::GetAreaCashType(info.areaId)), price = Price();
        // Holding exactly the price is enough. The page chosen from this is also what TouchRevive
        // looks at, so page, grey button, shine and arrow must change together.
        const bool enough = held >= price;
        upgradeCtr->SetPage(enough ? "enough" : "short");
        btnRevive->SetGrey(!enough);
        shiny.SetState(enough);
        PointAtButton(enough && GuideMgr::I().Guide(FuncGuideType::Revive)); // whichever mine he can pay
        auto* bar = Need<UiProgress>("saved");
        cash->BesidePrice(price);
        // The bar shows how far the cash held goes towards the price, and its title gives the two
        // sums.
        bar->SetValue(NumberFormatter::Percent(held, price));
        bar->SetTitle(NumberFormatter::MinifyWay(held, price));
    }

    void PointAtButton(bool due) { // from the left, in the button: above and below it there is something to read
        GuideArrow::Point(btnRevive, due, {.at = {}, .off = {104, 66}, .way = ArrowPlace::Right});
    }

    void TouchRevive() {
        // A second tap would cost the mine's next star, too.
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo(info.areaId);
        // `info` still has the star level the player was shown. If the first tap has raised the
        // mine from 2 to 3, a second tap finds 3 against 2 and ends here without a request.
        if (!area || area->reviveLevel != info.starLevel) return;
        // Relies on the page set by the last RefreshPrices and doesn't compare the cash again.
        if (upgradeCtr->Shows("short")) return UIManager::I().ShowTip(QLocalization::Local("03_main_RevivePop_goldInsuff"));
        NetUtils::Revive(info.areaId);
    }

    // The mine window tells of the outcome.
    void UpdateNetRevive(const S2CReviveResponse& reply) {
        // Comes first, so that a refresh set off by the steps below can't show the price of yet
        // another star or close the window for want of one.
        rebuilt = true;
        GameMessageLogic::PushMessage(GameMessageType::Revive, reply.areaId);
        LocalData::GetComp<CompMessage>().Forget(PropertyType::GetSuperCash, GameCfg::SuperCashId); // its feast tells of them
        LocalData::TryToEnterGameScene(reply.areaId);
    }

    // The mine as last read; OnShown picks it, Refresh renews it.
    MainUIMineInfo info;
    bool rebuilt = false;
    PopFrame* popFrame = nullptr;
    CurrencyItem* cash = nullptr;
    UiController* upgradeCtr = nullptr;
    UiButton* btnRevive = nullptr;
    ShinyNodeController shiny;
};
REGISTER_WINDOW(RevivePop)
