#pragma once
#include "engine/time/Tween.h"
#include "scene/SceneUi.h"
#include "screens/mine/overlays/GameUIComponent.h"
#include "state/news/GameSceneParam.h"
#include "ui/common/ShinyNodeController.h"
#include "ui/common/UIWorkerSpine.h"

class BtnBarrierVideo;
class MineCashItem;

// The place of the next tier: buys it, or pays for the barrier before it, waits, and clears the way.
class NewFloor : public GameUIComponent, public NewFloorUi {
public:
    void OnBuilt() override;
    void Update(float dt) override;
    void OnShownEnd() override;
    void OnHideEnd() override;

    void Bind(NewFloorCtrl* target) override;
    void SetPosition(Vec2 world) override { Place(world); }
    void UpdateWithData() override;
    void RefreshPrices() override;
    UiObject* BuyButton() const { return cashBuy.button; }

private:
    // A button with its price. It can be tapped also when that is too much, to say so.
    struct PriceButton {
        UiButton* button = nullptr;
        MineCashItem* cost = nullptr;
        bool enough = false;
        void Compare(double cash);
        bool IsFree() const;
    };
    PriceButton FindPrice(const std::string& name, void (NewFloor::*onClick)());

    void ComeAfterBurst();
    void ShowBuy();
    void ShowWait();
    void PlayCar(std::string_view animation);
    void ShowTime(); // of the running wait, once a second
    bool IsFreshTap();
    void AskSuperCash(const PriceButton& button, const char* question, const char* picture,
                      std::function<void(int mineId, int tierId)> buy);

    void OnClickBtnRight();
    void OnClickBtnLeft();
    void OnClickStartRemoveBarrier();
    void OnClickFlushBarrier();
    void OnClickBarrierOver();

    NewFloorCtrl* bindingTarget = nullptr;
    BarrierState currState{};
    PriceButton cashBuy, gemBuy, start, skip;
    bool sellsForGems = false; // too, where that is worth it
    MineCashItem* waitTime = nullptr;
    BtnBarrierVideo* adButton = nullptr;
    UiController* typeCtrl = nullptr;
    UiText *tierText = nullptr, *timer = nullptr;
    UiGraph* car = nullptr;
    UiTransition *startAni = nullptr, *endAni = nullptr;
    Tween arrival; // of the car, when the way is free before its time
    UIWorkerSpine worker;
    ShinyNodeController shiny;
    float touchTimer = 0, recalcCountDown = 0;
    bool isWatch = false; // a film has hurried the crew on
    int watchedTier = 0;  // whose barrier it shortens
};
