#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Events.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "rules/SuperBossLogic.h"
#include "state/requests/ManagerRequests.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include "ui/common/UICommonFunc.h"

// Offers to meet somebody else in place of the super manager just drawn.
class ResetBossPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("11_mainland_ResetBossPop_title");
        btnBuy = AddButtonEvent("btn_buy", [this] { OnTouchBuy(); });
        btnBuy->SetTitleKey("11_mainland_GetBossPop_reset");
    }

    void OnShown() override {
        auto* id = Param<int>();
        row = id ? DataCache::Find<TableSuperBoss>(*id) : nullptr;
        bossId = id ? *id : 0;
        if (!row || !SuperBossLogic::RerollPrice()) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        OnReply(&ResetBossPop::OnRerolled);
    }

    void Refresh() override {
        btnBuy->SetTouchable(true);
        UICommonFunc::SetBossStaticImg(Need<UiImage>("icon_boss"), row->RoleId);
        GetTextField("txt_name")->SetText(row->Name.text());
        NeedController("color")->SetPage(row->Quality - 1);
        auto price = SuperBossLogic::RerollPrice();
        if (!price) return;
        std::vector<std::string> words{"ui://50_resicon/icon_cash_0", std::to_string(int(price->amount)), row->Name.text()};
        for (double odds : SuperBossLogic::RarityOdds())
            words.push_back(NumberFormatter::MinifyFormat(NumberFormatter::Round(odds, 2)));
        Need<UiRichText>("txt_info")->SetKey("11_mainland_ResetBossPop_txtInfo", words);
    }

    void OnTouchBuy() {
        auto price = SuperBossLogic::RerollPrice();
        if (!price || !price->Affordable()) {
            ShopJump::ShowShop(ShopUIBtnType::SuperCash);
            return UIManager::I().ShowTip(QLocalization::Local("11_mainland_ResetBossPop_noSuperCash"));
        }
        btnBuy->SetTouchable(false); // a second tap must not draw twice
        NetUtils::RerollSuperBoss();
    }

    void OnRerolled(const S2CRerollSuperBossResponse& reply) {
        CloseSelf();
        UIManager::I().ShowUI(UIId::RefreshBossPop, reply.superbossId);
    }

    // Whoever stays is taken on.
    void OnHideEnd() override { QEventMgr::I().dispatchEvent(GameEvent::UIBuySuperBoss, bossId); }

    const TableSuperBoss* row = nullptr;
    int bossId = 0;
    UiButton* btnBuy = nullptr;
};
REGISTER_WINDOW(ResetBossPop)
