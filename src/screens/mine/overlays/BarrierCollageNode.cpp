#include "screens/mine/overlays/BarrierCollageNode.h"
#include "core/Util.h"
#include "core/tables/Tables.h"
#include "engine/anim/Skeleton.h"
#include "state/growth/CompExhibits.h"
#include "state/requests/NetUtils.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(BarrierCollageNode)

enum CollageState { Hide, Outline, Shader, Icon };

void BarrierCollageNode::OnBuilt() {
    piece = Need<UiComponent>("collage");
    icon = Need<UiLoader>("collage/icon_collage");
    stateCtr = piece->NeedController("state");
    sweep = piece->NeedTransition("sweep");
    auto radar = std::make_unique<SkeletonNode>("ani/rader/radar");
    radar->skeleton.Play("animation", true);
    Need<UiGraph>("collage/spine_node")->SetNode(std::move(radar));
    piece->onClick.Set([this] { OnTouch(); });
}

void BarrierCollageNode::RandomPosition() {
    piece->SetPosition(Util::RandomFloat(150, 500), Util::RandomFloat(40, 120));
    piece->SetTouchable(true);
    stateCtr->SetPage(Hide);
}

void BarrierCollageNode::OnTouch() {
    int offered = LocalData::GetComp<CompExhibits>().curCollageId;
    auto* row = DataCache::Find<TableCollage>(offered);
    if (!row || stateCtr->Page() == Icon) return;
    stateCtr->SetPage(stateCtr->Page() + 1);
    icon->SetUrl(stateCtr->Page() == Outline ? row->Res_X : row->Res);
    piece->SetTouchable(false);
    sweep->Play([this, offered] {
        piece->SetTouchable(true);
        if (stateCtr->Page() == Icon) NetUtils::GetCollage(offered);
    });
}
