#include "ui/common/UITouchTop.h"
#include "ui/UIManager.h"

ClickSpineNode::ClickSpineNode() {
    name = "ClickEffect";
    SetTouchable(false);
    SetPivot(0.5f, 0.5f, true);
    _animation = static_cast<SkeletonNode*>(SetNode(std::make_unique<SkeletonNode>("click")));
    _animation->skeleton.onComplete = [this] {
        SetVisible(false);
        IsPlaying = false;
    };
}

void ClickSpineNode::Play(Vec2 at) {
    SetVisible(true);
    SetPosition(at.x, at.y);
    _animation->skeleton.Reset();
    IsPlaying = _animation->skeleton.Play("animation", false);
    if (!IsPlaying) SetVisible(false);
}

void UITouchTop::Init() {
    name = "TouchLayer";
    SetTouchable(false);
    SetSortOrder(UIManagerBase::GetSortOrderByType(UIType::Click));
    UiRoot::I().AddChild(this);
}

void UITouchTop::Update() {
    for (size_t i = _usingNodes.size(); i-- > 0;) {
        if (_usingNodes[i]->IsPlaying) continue;
        _freeNodes.push_back(_usingNodes[i]);
        _usingNodes.erase(_usingNodes.begin() + long(i));
    }
    for (Vec2 touch : UiRoot::I().NewTouches()) ShowClickAnimation(touch);
}

void UITouchTop::ShowClickAnimation(Vec2 at) {
    ClickSpineNode* node;
    if (_freeNodes.empty()) {
        node = new ClickSpineNode;
        AddChild(node);
    } else {
        node = _freeNodes.back();
        _freeNodes.pop_back();
    }
    UIManager::I().RefreshUILayer(this);
    _usingNodes.push_back(node);
    node->Play(at);
}
