/*
 * Shows one exhibit in a window: an animated figure on a lit stage, the description, the income
 * bonus and two facts side by side. The caller passes the exhibit's id as the window parameter;
 * OnShown turns it into a table row, and the texts, the stage and the figure are all taken from
 * that row. The graphs own both skeletons and `figure` only borrows one, so OnHideEnd clears the
 * pointer together with the nodes.
 */
#include "core/tables/ExhibitRows.h"
#include "engine/anim/Skeleton.h"
#include "screens/exhibits/Exhibit.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

// Two facts about an exhibit that no expert has confirmed.
class CollageDescCell : public UiComponent {
public:
    void SetInfo(const TableExhibits& row, bool left) {
        NeedController("type")->SetPage(left ? "left" : "right");
        Need<UiText>("txt_name")->SetKey(left ? "20_exhibits_ExhibitsTip_1" : "20_exhibits_ExhibitsTip_2");
        Need<UiText>("txt_num")->SetText((left ? row.Text1 : row.Text2).text());
    }
};
REGISTER_COMPONENT(CollageDescCell)

// An exhibit up close, with its story.
class ExhibitsDescPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        Need("stage/mask_click")->onClick.Set([this] { ChangeAniNodeState(); });
    }

    void OnShown() override {
        // A missing parameter counts as id 0. An id without a row closes the window before any
        // skeleton is made.
        auto* id = Param<int>();
        exhibit = DataCache::Find<TableExhibits>(id ? *id : 0);
        if (!exhibit) return CloseSelf();
        CreateSpineNode();
    }

    void OnHideEnd() override {
        Need<UiGraph>("stage/spine_node")->SetNode(nullptr);
        Need<UiGraph>("stage/spine_light")->SetNode(nullptr);
        figure = nullptr;
    }

    void Refresh() override {
        frame->SetTitle(exhibit->Name.key);
        Need<UiText>("txt_desc")->SetText(exhibit->ExhibitDesc.text());
        Need<UiText>("txt_introduction")->SetKey("20_exhibits_ExhibitsTitle");
        Need<UiRichText>("txt_income")->SetKey("20_exhibits_ExhibitsPage_collageAddition", Exhibit::Bonus(*exhibit));
        Need<CollageDescCell>("desc_left")->SetInfo(*exhibit, true);
        Need<CollageDescCell>("desc_right")->SetInfo(*exhibit, false);
    }

    void CreateSpineNode() {
        auto* light = static_cast<SkeletonNode*>(
            Need<UiGraph>("stage/spine_light")->SetNode(std::make_unique<SkeletonNode>("ani/exhibitEffect/exhibits_effect")));
        light->skeleton.Play("animation", true);
        Need<UiComponent>("stage")->NeedController("spine")->SetPage(exhibit->SpinePos);
        auto* holder = Need<UiGraph>("stage/spine_node");
        figure = static_cast<SkeletonNode*>(holder->SetNode(std::make_unique<SkeletonNode>(exhibit->SpinePath)));
        figure->skeleton.Play("idle", true);
        Vec2 size = figure->skeleton.Size();
        // The tighter side decides, and a small figure grows to 1.6 at most. A 400 x 500 figure in
        // a 600 x 500 holder gives min(1.6, 1.5, 1) = 1; a 200 x 200 one gives 1.6. The row's
        // Scale is multiplied in afterwards, so it can go beyond that limit. The max with 1
        // prevents a division by zero for an empty size.
        float fit = std::min({1.6f, holder->Width() / std::max(1.f, size.x), holder->Height() / std::max(1.f, size.y)});
        figure->scale = {fit * exhibit->Scale, fit * exhibit->Scale};
    }

    void ChangeAniNodeState() {
        if (!figure) return;
        figure->skeleton.Play("click", false);
        // Queued behind the single click animation, so the figure returns to its loop.
        figure->skeleton.Queue("idle", true);
    }

    PopFrame* frame = nullptr;
    const TableExhibits* exhibit = nullptr;
    SkeletonNode* figure = nullptr;
};
REGISTER_WINDOW(ExhibitsDescPop)
