#include "core/constants/Events.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/SkinRows.h"
#include "rules/SkinLogic.h"
#include "rules/SuperBossLogic.h"
#include "screens/managers/BossHead.h"
#include "screens/managers/SkillInfoNode.h"
#include "screens/managers/SuperBossHead.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/PriceButtons.h"

// A super manager steps out of the capsule. The player takes him on, or draws again.
class GetBossPop : public FadingPop {
    void OnInit() override {
        UIWindow::OnInit();
        AddButtonEvent("btn_use", [this] { Take(); })->SetTitleKey("11_mainland_GetBossPop_hire");
        btnReset = AddButtonEvent("btn_reset", [this] { DrawAgain(); });
        btnReset->SetTitleKey("11_mainland_GetBossPop_reset");
    }

    void OnShown() override {
        auto* id = Param<int>();
        auto* row = id ? DataCache::Find<TableSuperBoss>(*id) : nullptr;
        if (!row) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        bossId = *id;
        NeedTransition("enter")->SetHook("cheer", [this] { ThrowConfetti(Need("guest/icon_boss"), 60); });
        NeedTransition("enter")->Play();
    }

    void Refresh() override {
        ShowBoss(*DataCache::Find<TableSuperBoss>(bossId));
        // With everybody hired there is nobody else to draw.
        NeedController("btn")->SetPage(SuperBossLogic::RerollPrice() ? "again" : "complete");
    }

    void RefreshPrices() override {
        if (auto price = SuperBossLogic::RerollPrice())
            Need<BtnCost>("btn_reset/price")->SetCash(price->type, price->amount, true);
    }

    void ShowBoss(const TableSuperBoss& row) {
        auto* role = SkinLogic::GetRoleRes(row.RoleId);
        const std::string who = role ? role->SkinName : "";
        Need<UiImage>("guest/icon_boss")->SetUrl(role ? role->StaticImgBig : "");
        Need<UiImage>("guest/wave")->SetUrl("hire/wave_" + who);
        Need<UiImage>("guest/shoulder")->SetUrl("hire/shoulder_" + who);
        Need<UiImage>("rest")->SetUrl("hire/rest_" + who);
        GetTextField("txt_name")->SetText(row.Name.text());
        GetTextField("txt_desc")->SetKey(row.Desc);
        GetTextField("txt_type")->SetKey(QualityKey(row.Quality));
        NeedController("color")->SetPage(row.Quality - 1);
        NeedController("area")->SetPage(row.AreaType - 1);
        Need<SkillInfoNode>("label_skill")->SetSkill(bossId, row.ActiveSkill, false);
    }

    void GoBack() override { Take(); } // he is hired already

    void Take() {
        if (IsHiding()) return;
        QEventMgr::I().dispatchEvent(GameEvent::UIBuySuperBoss, bossId);
        CloseSelf();
    }

    void DrawAgain() {
        if (IsHiding()) return;
        CloseSelf();
        UIManager::I().ShowUI(UIId::ResetBossPop, bossId);
    }

    int bossId = 0;
    UiButton* btnReset = nullptr;
};
REGISTER_WINDOW(GetBossPop)
