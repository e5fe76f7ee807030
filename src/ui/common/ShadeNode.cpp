/*
 * Plays one transition over the screen and closes its window when that ends; HideAni closes it at
 * once without playing.
 */
#include "ui/common/ShadeNode.h"

REGISTER_WINDOW(ShadeNode)

void ShadeNode::OnInit() {
    UIWindow::OnInit();
    showAni = NeedTransition("showAni");
}

void ShadeNode::OnShown() {
    auto* type = Param<ShadeNodeType>();
    Play(type ? *type : ShadeNodeType::ShowAni);
}

void ShadeNode::Play(ShadeNodeType type) {
    showAni->Stop();
    if (type == ShadeNodeType::HideAni) CloseSelf();
    else showAni->Play([this] { CloseSelf(); });
}
