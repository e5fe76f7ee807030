/*
 * Lets the player uncover a hidden piece tap by tap. The page of the "state" controller is the
 * only record of progress, and it picks the light, the layer and the direction that Sweep uses.
 * OnTouch moves the page on, locks the piece and starts the tween; SetState unlocks it when the
 * tween ends and sends the request after the last page. RandomPosition takes everything back to
 * the start.
 */
#include "screens/mine/overlays/BarrierCollageNode.h"
#include "core/Util.h"
#include "core/constants/Sounds.h"
#include "core/tables/ExhibitRows.h"
#include "engine/anim/Skeleton.h"
#include "engine/audio/AudioMgr.h"
#include "state/growth/CompExhibits.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include <algorithm>

REGISTER_COMPONENT(BarrierCollageNode)

static constexpr float SweepTime = 1; // seconds over the whole ground

void BarrierCollageNode::OnBuilt() {
    piece = Need<UiComponent>("collage");
    stateCtr = piece->NeedController("state");
    for (int i = 0; i < 3; i++) {
        lines[i] = Need<UiImage>("line" + std::to_string(i + 1));
        layers[i] = Need<UiLoader>("collage/layer" + std::to_string(i + 1));
    }
    auto radar = std::make_unique<SkeletonNode>("ani/rader/radar");
    radar->skeleton.Play("animation", true);
    Need<UiGraph>("collage/spine_node")->SetNode(std::move(radar));
    piece->onClick.Set([this] { OnTouch(); });
}

void BarrierCollageNode::RandomPosition() {
    // The sweep has to stop before the page returns to Hide: Sweep and SetState index their arrays
    // with page - 1, which would then be -1.
    sweep.Kill();
    piece->SetPosition(Util::RandomFloat(57, 407), Util::RandomFloat(40, 95));
    piece->SetTouchable(true);
    stateCtr->SetPage(Hide);
    for (UiImage* line : lines) line->SetVisible(false);
    for (UiLoader* layer : layers) layer->SetFill(0);
}

void BarrierCollageNode::OnTouch() {
    auto* row = DataCache::Find<TableCollage>(LocalData::GetComp<CompExhibits>().curCollageId);
    // At Icon there is no further page, and going on would index a fourth layer.
    if (!row || stateCtr->Page() == Icon) return;
    piece->SetTouchable(false);
    stateCtr->SetPage(stateCtr->Page() + 1);
    // The page has just moved on, so it is 1 to 3 here and step is 0 to 2.
    int step = stateCtr->Page() - 1;
    layers[step]->SetUrl(stateCtr->Page() == Outline ? row->Res_X : row->Res);
    lines[step]->SetVisible(true);
    AudioMgr::I().PlaySound(Sounds::Lift);
    sweep = Tween::Value(
        0, 1, SweepTime, [this](float share) { Sweep(share); }, Ease::Linear);
    sweep.Then([this] { SetState(); }).Bind(lifetime);
}

// The light's front edge, and as much of the piece as it has passed.
void BarrierCollageNode::Sweep(float share) {
    int step = stateCtr->Page() - 1;
    UiImage* line = lines[step];
    UiLoader* layer = layers[step];
    bool down = stateCtr->Page() == Shader;
    float way = down ? Height() : Width(), front = way * share;
    float begin = down ? piece->Y() + layer->Y() : piece->X() + layer->X(), size = down ? layer->Height() : layer->Width();
    if (stateCtr->Page() == Icon) { // from the right
        line->SetX(way - front);
        // Measured from the right now. With a way of 500, a left edge at 100 and a size of 80, the
        // light meets the piece after 320; at a front of 360 the fill is 40 / 80 = 0.5.
        begin = way - begin - size;
    } else {
        down ? line->SetY(front) : line->SetX(front);
    }
    layer->SetFill(std::clamp((front - begin) / size, 0.f, 1.f));
}

void BarrierCollageNode::SetState() {
    lines[stateCtr->Page() - 1]->SetVisible(false);
    piece->SetTouchable(true);
    if (stateCtr->Page() == Icon) NetUtils::GetCollage(LocalData::GetComp<CompExhibits>().curCollageId);
}
