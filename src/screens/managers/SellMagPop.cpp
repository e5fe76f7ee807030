#include "core/constants/Requests.h"
#include "rules/BossLogic.h"
#include "rules/OfferLogic.h"
#include "screens/managers/BossAssign.h"
#include "screens/managers/BossHead.h"
#include "screens/managers/BossSkillComp.h"
#include "state/mines/CompMap.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"

// Parts with a manager for half of the price, or for all of it after a video.
class SellMagPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        mineId = LocalData::GetComp<CompMap>().curAreaId;
        RegisterComp<PopFrame>()->SetTitle("10_supervisor_SellMagPop_title");
        GetTextField("n3")->SetKey("10_supervisor_SellMagPop_spend");
        skill = RegisterComp<BossSkillComp>("n12");
        AddButtonEvent("btn_sell_half", [this] { Sell(false); })->SetTitleKey("10_supervisor_SellMagPop_halfSell");
        auto* video = RegisterComp<ButtonVideo>("btn_sell_all");
        video->SetTitle("10_supervisor_SellMagPop_allSell");
        video->WatchPosition = GetUIName();
        video->OnClickWatchCallBack = [this] {
            filmed = info.bossInfo;
            return true;
        };
        video->OnWatchSucceedCallBack = [this] {
            if (filmed == info.bossInfo) Sell(true);
        };
    }

    void OnShown() override {
        auto* param = Param<BossAreaInfo>();
        if (!param || !param->bossInfo) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        info = *param;
        OnReply(&SellMagPop::OnSellRep);
    }

    void Refresh() override {
        auto& boss = info.bossInfo;
        skill->SetBoss(boss, info.areaType, info.tier);
        GetTextField("txt_name")->SetText(BossAssign::NameOf(*boss));
        GetTextField("txt_skill_type")->SetKey(BossAssign::TypeKey(*boss));
        NeedController("type")->SetPage(boss->level - 1);
        Need<BossHead>("btn_boss")->SetNormalBoss(boss);
        // Managers are numbered in the order of their hiring, from 1.
        auto price = BossLogic::HirePrice(mineId, info.areaType, boss->id - 1).value_or(Price());
        Need<BtnCost>("btn_buy_num")->SetAmount(int(price.type), price.amount);
        NeedController("offer")->SetPage(OfferLogic::IsWorthIt(mineId, price.amount / 2) ? "film" : "none");
        GetTextField("txt_half")->SetText("+" + HeldText(int(price.type), price.amount / 2));
        GetTextField("txt_all")->SetText("+" + HeldText(int(price.type), price.amount));
    }

    void Sell(bool full) {
        if (IsHiding()) return;
        NetUtils::OpeBoss(OpeBossType::Sell, mineId, info.bossInfo->id, info.areaType, info.tier, full);
    }

    void OnSellRep(const S2COpeAreaBossResponse& reply) {
        if (reply.opeType != OpeBossType::Sell) return;
        CloseSelf();
        UIManager::I().ShowTip(QLocalization::Local("10_supervisor_SellMagPop_success"));
    }

    BossAreaInfo info;
    Ref<BossInfo> filmed; // the film may pay late, with another one here
    int mineId = 0;       // where he works: a fair may end while the film runs
    BossSkillComp* skill = nullptr;
};
REGISTER_WINDOW(SellMagPop)
