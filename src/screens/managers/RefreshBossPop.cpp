#include "core/TapAnswer.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "ui/UIManager.h"
#include "ui/common/UICommonFunc.h"

// A capsule has landed. Faces pass its window until it opens.
class RefreshBossPop : public FadingPop {
    static constexpr float Interval = 0.12f; // seconds a face stays

    void OnInit() override {
        UIWindow::OnInit();
        iconBoss = Need<UiImage>("pod/icon_boss");
        AddButtonEvent("btn_skip", [this] { ShowResult(); });
    }

    void OnShown() override {
        faces = DataCache::GetTableDataList<TableSuperBoss>([](auto& row) { return row.VIP != 1; });
        Expect([this] {
            for (auto* face : faces) UICommonFunc::SetBossStaticImg(iconBoss, face->RoleId);
        });
        next = 0;
        interval = Interval;
        NeedTransition("animation")->Play([this] { ShowResult(); });
    }

    void Update(float dt, float now, int frame) override {
        interval += dt;
        if (interval < Interval || faces.empty()) return;
        interval = 0;
        UICommonFunc::SetBossStaticImg(iconBoss, faces[next++ % faces.size()]->RoleId);
    }

    void GoBack() override { ShowResult(); }
    bool FillsScreen() const override { return true; } // until the manager stands there

    void ShowResult() {
        if (IsHiding()) return;
        TapAnswer answer; // to the tap that hired him, also when the capsule opens by itself
        NeedTransition("animation")->Stop();
        CloseSelf();
        UIManager::I().ShowUI(UIId::GetBossPop, initParam);
    }

    std::vector<const TableSuperBoss*> faces;
    size_t next = 0;
    float interval = 0;
    UiImage* iconBoss = nullptr;
};
REGISTER_WINDOW(RefreshBossPop)
