#pragma once
#include "engine/ui/Ui.h"
#include "state/requests/Records.h"

struct TableItem;

// One thing, with what it does in words. The lists of odds and of a pack's contents are made of these.
class PropIntroduce : public UiLabel {
public:
    void OnShow(const TableItem& item, int num = 0); // num 0: no number
    void OnShow(const RewardInfo& reward);
    void OnShow(const std::string& icon, const std::string& words, const std::string& amount = "");
};
