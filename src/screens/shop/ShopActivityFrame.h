#pragma once
#include "core/DateTime.h"
#include "state/goods/ShopGoodsStruct.h"
#include "ui/UIWindow.h"
#include "ui/common/TimerNode.h"

struct TableGoodsPackage;

// Writes the time that is left to buy a pack. False: there is no such hurry, or it is over.
bool CountDown(TimerNode* timer, const TableGoodsPackage& pack);

// A pack on its shelf: a tap shows all of it, the button buys it.
class ShopActivityFrame : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override { window->RegisterComp(timer); }
    void OnShow(const TableGoodsPackage& pack);
    void UpdatePerSecond(float now) override;
    const TableGoodsPackage* Pack() const { return cfg; }

private:
    const TableGoodsPackage* cfg = nullptr;
    TimerNode* timer = nullptr;
    bool running = false; // the countdown
};

// The packs of one kind, hidden without any.
class NoTitleActivityNode : public UiLabel, public IUICompBase {
public:
    void OnInit(UIWindow* window) override { home = window; }
    void OnShow(const ShopGoodsStruct& goods, ActivityGoodsType type);
    ShopActivityFrame* Frame(int packId) const;

private:
    UIWindow* home = nullptr;
};

// The same below a heading.
class TitleActivityNode : public NoTitleActivityNode {};
