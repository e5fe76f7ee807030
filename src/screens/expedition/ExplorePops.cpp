/*
 * Holds two popups about expeditions: the one that confirms a reroll and a page of fixed help
 * texts. In the first, the saved number of rerolls picks the free page or the video page, and the
 * buttons of both end in RollExplore, which sends the request and closes the popup.
 */
#include "core/constants/Requests.h"
#include "core/tables/ExpeditionRows.h"
#include "rules/ExploreLogic.h"
#include "state/events/CompExplore.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/PopFrame.h"

// Asks for other places to go to, with the chance of each rarity. The first time is free, then a film pays.
class RollTip : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("06_explore_RollTip_title");
        AddButtonEvent("btn_yes", [this] { RollExplore(); })->SetTitleKey("06_explore_RollTip_yes");
        auto* btnVideo = RegisterComp<ButtonVideo>("btn_video");
        btnVideo->WatchPosition = "RollTip";
        btnVideo->OnWatchSucceedCallBack = [this] { RollExplore(); };
        btnVideo->SetTitle("06_explore_RollTip_btnVideo");
        GetTextField("txt_desc")->SetKey("06_explore_RollTip_desc");
        GetTextField("txt_weight")->SetKey("06_explore_RollTip_txtWeight");
    }

    void Refresh() override {
        auto& explore = LocalData::GetComp<CompExplore>();
        NeedController("adState")->SetPage(explore.resetNum > 0 ? "video" : "free");
        int rarity = 0;
        // The rarity is the row's position in the table, so the rows must be in order of rarity
        // and the layout needs a "type" label for each. The third row fills type3 with color page
        // 2 and Table_Raity_3.
        for (auto& row : DataCache::GetTable<TableExploreWeight>()) {
            auto* type = Need<UiLabel>("type" + std::to_string(++rarity));
            type->NeedController("color")->SetPage(rarity - 1);
            type->SetTitleKey("Table_Raity_" + std::to_string(rarity));
            // The weight is the one in force now, and it is divided by 100 for display: 2500
            // becomes 25.
            type->Need<UiText>("txt_weight")
                ->SetKey("06_explore_ExploreComp_chance", {std::to_string(ExploreLogic::WeightNow(row) / 100)});
        }
    }

    void RollExplore() {
        // The popup closes without waiting for the reply. While it hides, a second tap must not
        // send another reset.
        if (IsHiding()) return;
        NetUtils::OpeExplore(OpeExploreType::Reset, 0);
        CloseSelf();
    }
};
REGISTER_WINDOW(RollTip)

// How expeditions work.
class ExploreTip : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("06_explore_ExploreTip_title");
        GetTextField("n4")->SetKey("06_explore_ExploreTip_desc1");
        GetTextField("n7")->SetKey("06_explore_ExploreTip_desc2");
    }
};
REGISTER_WINDOW(ExploreTip)
