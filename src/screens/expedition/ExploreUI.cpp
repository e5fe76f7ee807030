/*
 * Frames the expedition screen: it shows the lock or the open page, the count of today's
 * expeditions and the scene behind them. The expedition itself is left to ExploreUIComp, which is
 * registered here and works from the same saved CompExplore.
 */
#include "core/constants/Features.h"
#include "screens/expedition/ExploreBase.h"
#include "screens/expedition/ExploreUIComp.h"
#include "state/events/CompExplore.h"
#include "state/guidance/GuideMgr.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/UnlockSystemComp.h"

// Expeditions: the one under way over its far world, or the invitation to send one.
class ExploreUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        RegisterComp<ExploreUIComp>("explore_info");
        exploreBase = Need<ExploreBase>("BaseBgNode");
        unlockComp = RegisterComp<UnlockSystemComp>("unlockComp");
        unlockComp->NameTier(FuncType::Explore, "06_explore_ExploreUI_lockTitle");
        unlockComp->onClick.Set([this] { GoBack(); });
        GetTextField("txt_title")->SetKey("06_explore_ExploreUI_title");
        AddButtonEvent("BaseBgNode/btn_close", [this] { GoBack(); });
    }

    void OnShown() override { UIManager::I().PlayShade(); }

    void Refresh() override {
        // Checked at each refresh, so the lock goes as soon as the feature opens and the window is
        // refreshed. Until then, a tap on the lock leaves the screen.
        const bool open = GuideMgr::I().CheckFuncOpen(FuncType::Explore);
        NeedController("lockCtr")->SetPage(open ? "open" : "locked");
        unlockComp->SetVisible(!open);
        Need<UiComponent>("comp_count")->NeedController("count")->SetPage(LocalData::GetComp<CompExplore>().StartedToday());
        exploreBase->SetSpine();
    }

    ExploreBase* exploreBase = nullptr;
    UnlockSystemComp* unlockComp = nullptr;
};
REGISTER_WINDOW(ExploreUI)
