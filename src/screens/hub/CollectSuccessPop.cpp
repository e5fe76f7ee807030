/*
 * Fills one text per collected currency from the list that its opener passes as the window's
 * parameter. OnInit gathers the texts once, and OnShown writes them anew at each show.
 */
#include "core/NumberFormatter.h"
#include "rules/MapLogic.h"
#include "state/mines/MapRecords.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"

// Lists what was collected, one line for each currency. A tap anywhere closes it.
class CollectSuccessPop : public FadingPop {
    void OnInit() override {
        UIWindow::OnInit();
        landCtr = NeedController("landCtr");
        // The texts are numbered from 1, so with three planets this gathers txt_land_1 to
        // txt_land_3.
        for (size_t i = 1; i <= MapLogic::Planets().size(); i++)
            landTexList.push_back(Need<UiRichText>("txt_land_" + std::to_string(i)));
        contentPane()->onClick.Set([this] { CloseSelf(); });
    }

    void OnShown() override {
        auto* collected = Param<std::vector<CollectInfo>>();
        if (!collected) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        // Pages count from 0: two currencies select page 1.
        landCtr->SetPage(int(collected->size()) - 1);
        // The second bound drops entries for which there is no text.
        for (size_t i = 0; i < collected->size() && i < landTexList.size(); i++) {
            auto& cash = (*collected)[i];
            landTexList[i]->SetKey("03_main_CollectSuccessPop_desc",
                                   {CashIcon(cash.cashType), NumberFormatter::MinifyFormat(cash.num)});
        }
        NeedTransition("in")->Play();
    }

    std::vector<UiRichText*> landTexList;
    UiController* landCtr = nullptr;
};
REGISTER_WINDOW(CollectSuccessPop)
