#pragma once
#include "core/constants/Enums.h"
#include "engine/gfx/Types.h"
#include "state/news/GameEventData.h"
#include <functional>
#include <memory>

class GameEntityCtrlBase;
class Renderer;
class NewFloorCtrl;
struct GameManagerInfo;
struct GameTierInfo;

// What the mine's HUD puts over the scene. The scene only calls these; without a HUD nothing happens.
// Positions are world units. An overlay reads its station's places, store and manager from what it is bound to.

// Over a miner tier, the elevator or the warehouse: level button, manager slot, worker button, store.
class EntityUi {
public:
    virtual ~EntityUi() = default;
    virtual void Bind(GameEntityCtrlBase* target) {} // null: unbound and hidden
    virtual void SetPosition(Vec2 world) {}
    virtual void SetVisible(bool state) {}
    virtual void UpdateWithData(const GameTierInfo& data) {} // level, manager, affordable levels
    virtual void UpdateManagerInfo(GameManagerInfo* info) {}
    virtual void SetMaxUpgradeLevel(int level) {}
    virtual void UpdateOutputCash(double num) {} // its store, or for the warehouse the cash just paid
    virtual void PlayItemAni() {}                // a worker has delivered
    virtual void AddCashToManager(double num) {} // a piggy bank has grown
    virtual void TryToPlaySkillEffect() {}       // the manager's skill is ready
    virtual void ChangeBoost() {}
};

// The ore that a worker carries, as a number above him.
class CashLabelUi {
public:
    virtual ~CashLabelUi() = default;
    virtual void SetPosition(Vec2 world) {}
    virtual void UpdateNumberOnly(double num) {} // 0 hides it
    virtual void SetVisible(bool state) {}
};

class NewFloorUi {
public:
    virtual ~NewFloorUi() = default;
    virtual void Bind(NewFloorCtrl* target) {} // null: hidden
    virtual void SetPosition(Vec2 world) {}
    virtual void UpdateWithData() {}
    virtual void RefreshPrices() {} // the player's cash has changed
};

enum class GuideSpot { NewFloor, Worker, Upgrade, Manager }; // a button that a tutorial arrow points at

// The layer that holds them and follows the camera. It owns everything it hands out.
class SceneUi {
public:
    virtual ~SceneUi() = default;
    virtual void OnShown(bool asleep) {} // asleep: made ready, but not yet seen
    virtual void OnHide() {}
    virtual void Update(float dt) {}
    virtual void UpdatePosition() {}             // after every camera move
    virtual void Rehearse(Renderer& renderer) {} // see Renderer::Rehearse()

    virtual EntityUi* CreateItem(AreaType area) { return nullptr; } // elevator and warehouse keep theirs
    virtual EntityUi* GetTierUI() { return nullptr; }               // tiers borrow theirs while in view
    virtual void RecoverTierUI(EntityUi* ui) {}
    virtual CashLabelUi* GetCashLabel() { return nullptr; }
    virtual void RecoverCashLabel(CashLabelUi* label) {}
    virtual NewFloorUi* CreateNewFloor() { return nullptr; }

    virtual void ShowBarrierReward(int barrier, Vec2 position, bool shown) {}             // what waits behind it, 0 to 4
    virtual void ShowSkillEffect(const GameSpecialSkillEventData& skill, Vec2 manager) {} // cash flies off that manager
    virtual void ShowGuideArrow(GameGuideType step, GuideSpot spot, AreaType area, int tier) {}
    virtual void HideGuideArrow(GameGuideType step) {}

    // Makes the layer when a mine is entered; the HUD sets it at start.
    static inline std::function<std::unique_ptr<SceneUi>()> create;
};
