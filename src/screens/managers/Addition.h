#pragma once
#include "engine/ui/Ui.h"

struct SuperBossInfo;
struct TableSuperBoss;

// A value and what the next level adds to it.
class Addition : public UiComponent {
public:
    void OnBuilt() override;
    void SetAdditionInfo(const std::string& income, const std::string& extra);
    void SetMaxState(int page) { maxCtr->SetPage(page); }
    void SetSkillInfo(const TableSuperBoss& bossCfg, const SuperBossInfo* info); // null: not owned

    UiLoader* iconGold = nullptr;

private:
    UiText *txtIncome = nullptr, *txtExtra = nullptr;
    UiController* maxCtr = nullptr;
};
