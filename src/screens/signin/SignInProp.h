#pragma once
#include "engine/ui/Ui.h"

struct TableDailyReward;

// One day of the reward calendar.
class SignInProp : public UiButton {
public:
    enum State { Today, Claimed, Later };

    void OnBuilt() override;
    void SetInfo(const TableDailyReward& reward);
    void SetState(State state);
    void SetTime(const std::string& left); // until it can be claimed; stands in place of the day
    void Shine(bool on);
    void PlayClaimed() { NeedTransition("stamp")->Play(); }
    int Day() const { return day; }

private:
    UiController *type = nullptr, *time = nullptr;
    int day = 0;
};
