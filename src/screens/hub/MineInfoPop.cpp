/*
 * Shows two parts about the present mine, badges and stars, each of which reads the player's state
 * for itself. The window only triggers them: Refresh fills both parts, while the buttons lead on
 * to the badges' window or to the question about reviving.
 */
#include "core/NumberFormatter.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/hub/BadgeNode.h"
#include "screens/map/MineLabels.h"
#include "screens/revive/ReviveFacts.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineBadges.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"

// The present mine's stars and what they are worth.
class MineNode : public UiComponent {
public:
    void SetInfo() {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
        // Without a present area or a row for its mine, the node returns early and keeps what it
        // showed before.
        auto* row = area ? MapLogic::GetMineConfig(area->mineId) : nullptr;
        if (!row) return;
        Need<UiLoader>("icon")->SetUrl(row->Icon);
        Need<UiText>("txt_name")->SetKey(row->Name.key);
        Need<MineStarLevel>("star")->SetStar(area->reviveLevel);
        // The factor depends on both the mine and its revive level, so it is worked out again at
        // each refresh.
        auto factor = NumberFormatter::MinifyFormat(ReviveFacts::Factor(area->mineId, area->reviveLevel));
        Need<UiRichText>("txt_desc")->SetKey("03_main_MineInfoPop_income", {CashIcon(row->CashType), factor});
    }
};
REGISTER_COMPONENT(MineNode)

// About the mine in which the player works: its badges and its stars, and the way to more of both.
class MineInfoPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("03_main_MineInfoPop_title");
        UIManager::I().Opens(GetButton("btn_badge"), UIId::BadgesUI, [] { return BadgesParam{.fromMineInfo = true}; });
        // The area is read at the tap, not here, so the button follows the player into another
        // mine.
        GetButton("btn_mine")->onClick.Set([] { ReviveFacts::Ask(LocalData::GetComp<CompMap>().curAreaId); });
    }

    void OnShown() override { MineBadges().RefreshBadges(); }

    void Refresh() override {
        Need<BadgeNode>("badge")->SetBadgeInfo();
        Need<MineNode>("mine")->SetInfo();
    }
};
REGISTER_WINDOW(MineInfoPop)
