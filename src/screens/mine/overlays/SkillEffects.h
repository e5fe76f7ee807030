#pragma once
#include "engine/ui/Ui.h"
#include "state/news/GameEventData.h"

class ManagerSkillNode;
class MineCashItem;

// A short show when a manager's special skill pays. It says itself when it is over.
class GameUISkillEffectBase : public UiComponent {
public:
    bool IsOver = false;
    virtual void Play(const GameSpecialSkillEventData& skill) = 0;
    virtual void Update(float dt) {}
};

// Cash that a super manager earns second by second; only while the player looks at the mine.
class SkillIncomePerSeconds : public GameUISkillEffectBase {
public:
    void OnBuilt() override;
    void Play(const GameSpecialSkillEventData& skill) override;

private:
    UiTransition* ani = nullptr;
    MineCashItem* cashItem = nullptr;
};

// A piggy bank is emptied: what it held counts up to what it brings, and flies off.
class SkillPigBankEffect : public GameUISkillEffectBase {
public:
    void OnBuilt() override;
    void Play(const GameSpecialSkillEventData& skill) override;
    void Update(float dt) override;

private:
    static constexpr float NumberTurningTime = 1; // seconds
    UiTransition* ani = nullptr;
    ManagerSkillNode* skillNode = nullptr;
    double held = 0, paid = 0;
    float time = 0;
};
