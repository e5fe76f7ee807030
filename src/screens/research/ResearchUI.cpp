#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "screens/map/MapNews.h"
#include "screens/research/ResearchDesc.h"
#include "screens/research/ResearchPage.h"
#include "screens/research/ResearchUITop.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ResearchRequests.h"
#include "ui/UIManager.h"
#include "ui/common/UnlockSystemComp.h"

// The laboratory: a tree of studies for each planet, paid with that planet's research points.
class ResearchUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        stateDesc = NeedController("desc");
        stateLock = NeedController("lock");
        uiTop = RegisterComp<ResearchUITop>("top_type");
        researchPage = RegisterComp<ResearchPage>("page");
        researchDesc = RegisterComp<ResearchDesc>("bottom_desc");
        unlocComp = RegisterComp<UnlockSystemComp>("comp_unlock");
        unlocComp->title->SetTitleKey("08_research_ResearchUI_unlockInfo");
        unlocComp->Sell(MapType::Research);
        uiTop->onPage = [this](ResearchPageType page) { ShowPage(page); };
        researchPage->onChoose = [this](int researchId) { OnChangeChooseResearch(researchId); };
    }

    void OnShown() override {
        UIManager::I().PlayShade();
        AddCashItem({uiTop->Points(0), uiTop->Points(1), uiTop->Points(2), uiTop->Points(3)});
        auto* given = Param<ResearchPageType>();
        const auto page = given && *given != ResearchPageType::None ? *given : lasePage;
        const int wanted = UIManager::PreHideId == UIId::ShopUI && page == lasePage ? study : 0; // he has bought flasks for it
        ShowPage(page);
        uiTop->ChangeCellPos(lasePage);
        if (wanted) researchPage->Choose(wanted);

        OnReply(&ResearchUI::OnUnlockRep);
        OnReply(&ResearchUI::OnUodateRep);
        OnReply(&ResearchUI::OnResetRep);
    }

    void OnHideEnd() override {
        stateDesc->SetPage("none");
        grown = 0;
    }

    // Until the laboratory is built, the window only sells it.
    void Refresh() override {
        MapNews::Seen(MapNews::Laboratory);
        bool open = GuideMgr::I().CheckFuncOpen(FuncType::Research);
        stateLock->SetPage(open ? "open" : "locked");
        researchPage->SetTouchable(open);
        unlocComp->SetVisible(!open);
    }

    // What has just been studied, the tree shows as it grows.
    void RefreshPrices() override {
        if (!grown) researchPage->UpdateResearch();
    }

    void ShowPage(ResearchPageType page) {
        lasePage = page;
        study = 0;
        stateDesc->SetPage("none");
        researchPage->ShowPage(page);
    }

    void OnChangeChooseResearch(int researchId) {
        study = researchId;
        if (researchId) ShowDesc(researchId);
        else stateDesc->SetPage("none");
    }

    void ShowDesc(int researchId) {
        researchDesc->SetInfo(researchId);
        if (stateDesc->Shows("none")) NeedTransition("desc_in")->Play();
        stateDesc->SetPage("shown");
        researchPage->ShowAbove(researchDesc->Y());
    }

    void OnGrown(int researchId) {
        ShowDesc(researchId);
        grown = researchId;
        calm = 0;
    }

    // The tree grows before the player's eyes: once the feast over the new level has left the screen.
    void Update(float dt, float now, int frame) override {
        if (!grown) return;
        calm = UIManager::I().CheckUIOpen(UIId::CommonPop) ? 0 : calm + dt;
        if (calm < 0.1f) return;
        researchPage->Grow(grown);
        grown = 0;
    }
    void OnUnlockRep(const S2CResearchPointUnlockResponse& reply) { OnGrown(reply.researchId); }
    void OnUodateRep(const S2CResearchUpgradeResponse& reply) { OnGrown(reply.researchId); }

    void OnResetRep(const S2CResetResearchResponse& reply) { researchPage->Choose(0); }

    UiController *stateDesc = nullptr, *stateLock = nullptr;
    ResearchUITop* uiTop = nullptr;
    ResearchPage* researchPage = nullptr;
    ResearchDesc* researchDesc = nullptr;
    UnlockSystemComp* unlocComp = nullptr;
    int study = 0;                                        // chosen by the player
    int grown = 0;                                        // the study that the tree has yet to show
    float calm = 0;                                       // seconds without a feast
    ResearchPageType lasePage = ResearchPageType::Normal; // shown last
};
REGISTER_WINDOW(ResearchUI)
