#pragma once
#include "scene/SceneUi.h"
#include "screens/mine/overlays/GameUIComponent.h"
#include <array>

class BtnUpgrade;
class ManagerItem;
class MineCashItem;
class StrengthItem;

// Over a station of the mine: level button, manager slot, the tap that sends workers off, and its store.
class GameEntityUIBase : public GameUIComponent, public EntityUi {
public:
    void OnBuilt() override;
    void Update(float dt) override;

    void Bind(GameEntityCtrlBase* newTarget) override;
    void SetPosition(Vec2 world) override { Place(world); }
    void SetVisible(bool state) override;
    void UpdateWithData(const GameTierInfo& data) override;
    void UpdateManagerInfo(GameManagerInfo* info) override;
    void SetMaxUpgradeLevel(int level) override;
    void UpdateOutputCash(double num) override;
    void PlayItemAni() override;
    void AddCashToManager(double num) override;
    void TryToPlaySkillEffect() override;

    UiObject* Spot(GuideSpot spot) const; // the button that a tutorial arrow points at

protected:
    GameEntityCtrlBase* target = nullptr;

private:
    void OnClickWorkers();
    void UpdateButtonStatusWithGuide();

    BtnUpgrade* upBtn = nullptr;
    UiButton* workerBtn = nullptr;
    ManagerItem* mgrItem = nullptr;
    MineCashItem* output = nullptr; // the warehouse has none
};

class SingleMineItem : public GameEntityUIBase {};
class ElevatorItem : public GameEntityUIBase {};

// The warehouse sells what comes in: each sale rises as a number. Its boosts stand beside.
class WarehouseItem : public GameEntityUIBase {
public:
    void OnBuilt() override;
    void Update(float dt) override;
    void OnShownEnd() override;
    void OnHideEnd() override;
    void Bind(GameEntityCtrlBase* newTarget) override;
    void SetVisible(bool state) override;
    void UpdateOutputCash(double num) override;
    void ChangeBoost() override;

private:
    void SendCoin() const;

    struct OutputItem {
        UiComponent* node = nullptr;
        UiTransition* animation = nullptr;
        MineCashItem* cashItem = nullptr;
        double sum = 0;
    };
    std::array<OutputItem, 5> outputs;
    size_t nextOutput = 0; // the oldest is used again
    float sinceOutput = 0; // seconds
    StrengthItem* strengthItem = nullptr;
};
