/*
 * Plays a short animation at each new touch and reuses the nodes. A node moves from the free list
 * to the used one when it starts, and Update takes it back once its IsPlaying is false.
 */
#include "ui/common/UITouchTop.h"
#include "ui/UIManager.h"

ClickSpineNode::ClickSpineNode() {
    name = "ClickEffect";
    SetTouchable(false);
    SetPivot(0.5f, 0.5f, true);
    animation = static_cast<SkeletonNode*>(SetNode(std::make_unique<SkeletonNode>("click")));
    animation->skeleton.onComplete = [this] {
        SetVisible(false);
        IsPlaying = false;
    };
}

void ClickSpineNode::Play(Vec2 at) {
    SetVisible(true);
    SetPosition(at.x, at.y);
    animation->skeleton.Reset();
    IsPlaying = animation->skeleton.Play("animation", false);
    // An animation that didn't start won't complete, so the node is hidden here; the next Update
    // frees it.
    if (!IsPlaying) SetVisible(false);
}

void UITouchTop::Init() {
    name = "TouchLayer";
    SetTouchable(false);
    SetSortOrder(UIManagerBase::GetSortOrderByType(UIType::Click));
    UiRoot::I().AddChild(this);
}

void UITouchTop::Update() {
    // Runs backwards so that erasing an entry doesn't shift those still to be checked.
    for (size_t i = usingNodes.size(); i-- > 0;) {
        if (usingNodes[i]->IsPlaying) continue;
        freeNodes.push_back(usingNodes[i]);
        usingNodes.erase(usingNodes.begin() + long(i));
    }
    for (Vec2 touch : UiRoot::I().NewTouches()) ShowClickAnimation(touch);
}

void UITouchTop::ShowClickAnimation(Vec2 at) {
    ClickSpineNode* node;
    if (freeNodes.empty()) {
        node = new ClickSpineNode;
        AddChild(node);
    } else {
        node = freeNodes.back();
        freeNodes.pop_back();
    }
    UIManager::I().RefreshUILayer(this);
    usingNodes.push_back(node);
    node->Play(at);
}
