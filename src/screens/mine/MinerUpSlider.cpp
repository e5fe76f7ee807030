/*
 * Turns a free slider into four stops: dragging picks the nearest one and reports it, and letting
 * go slides the handle onto it.
 */
#include "screens/mine/MinerUpSlider.h"
#include "rules/MusicLogic.h"
#include "ui/UIConfig.h"
#include <cmath>

REGISTER_COMPONENT(MinerUpSlider)

void MinerUpSlider::OnBuilt() {
    chosen = NeedController("chosen");
    onChange.Add([this] { OnValueChange(); });
    onDragDone.Add([this] { TweenValue(ValueAt(index), 0.12f); });
}

void MinerUpSlider::SetIndex(int i) {
    index = i;
    chosen->SetPage(i);
    SetValue(ValueAt(i));
}

void MinerUpSlider::OnValueChange() {
    // Stops lie 33.3 apart: a value of 40 gives 1.2, so stop 1.
    int nearest = int(std::lround(value / ValueAt(1)));
    if (nearest == index) return;
    index = nearest;
    chosen->SetPage(index);
    MusicLogic::PlayMusicBountd(MusicType::BtnClick);
    if (OnIndexChange) OnIndexChange();
}
