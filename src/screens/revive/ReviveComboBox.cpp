/*
 * Shows the factor on a mine's income and unfolds a list of its parts. SetInfo fills button and
 * list; a press runs CheckIsOpen, which glides the height. Changes of height go through Resize, so
 * the row around it can follow by onResize.
 */
#include "screens/revive/ReviveComboBox.h"
#include "core/NumberFormatter.h"
#include "rules/Calculation.h"
#include "screens/revive/ReviveFacts.h"
#include "ui/UIConfig.h"
#include <cmath>

REGISTER_COMPONENT(ReviveComboBox)

void ReviveComboBox::OnBuilt() {
    toggle = Need<UiButton>("income");
    toggle->onClick.Set([this] { CheckIsOpen(); });
    list = Need<UiList>("list");
    CloseList();
}

void ReviveComboBox::SetInfo(int mine, int level) {
    mineId = mine;
    reviveLevel = level;
    const int before = list->Count();
    SetIncome();
    // An open list gets room for a new row: from two to three rows, 120 becomes 180.
    if (list->Visible() && list->Count() != before) Resize(toggle->Selected() ? ListCellHeight * float(list->Count()) : 0);
}

void ReviveComboBox::SetIncome() {
    const double revive = ReviveFacts::Factor(mineId, reviveLevel);
    // Rounded to thousandths before the comparison, so 1.0004 counts as 1 and adds no row. The
    // total uses the rounded value too: 4 by 1.5 gives 6.
    const double research = std::nearbyint(Calculation::I().GetMineWorthIncreaseByResearch(mineId) * 1000) / 1000;
    struct Reason {
        const char* key;
        double factor;
    };
    std::vector<Reason> reasons{{"03_main_RevivePanel_ReviveComboBox_income", revive}};
    if (research > 1) reasons.push_back({"03_main_RevivePanel_ReviveComboBox_research", research});
    const double all = research > 1 ? revive * research : revive;
    reasons.push_back({"03_main_RevivePanel_ReviveComboBox_allIncome", all});
    list->SetCount(int(reasons.size()));
    for (size_t i = 0; i < reasons.size(); i++) {
        UiComponent* row = list->Row(int(i));
        row->Need<UiText>("txt_desc")->SetKey(reasons[i].key);
        row->Need<UiText>("txt_num")->SetText(ReviveFacts::Times(reasons[i].factor));
        row->NeedController("bg")->SetPage(i + 1 == reasons.size() ? "total" : "part");
    }
    toggle->Need<UiText>("txt_income")->SetKey("03_main_RevivePanel_income", {NumberFormatter::MinifyFormat(all)});
}

void ReviveComboBox::CheckIsOpen() {
    // The list must be visible while it glides, also when folding, and is hidden only at the end.
    // The glide starts from the present height, so a press half way turns back from there.
    list->SetVisible(true);
    resize = Tween::Value(list->Height(), toggle->Selected() ? ListCellHeight * float(list->Count()) : 0, ResizeTime,
                          [this](float height) {
                              Resize(height);
                              if (toggle->Selected()) onUnfold();
                          });
    resize.Then([this] { list->SetVisible(toggle->Selected()); }).Bind(lifetime);
}

void ReviveComboBox::CloseList() {
    // Stopped first, or a running glide would go on setting the height after the list is closed.
    resize.Kill();
    toggle->SetSelected(false);
    list->SetVisible(false);
    Resize(0);
}

void ReviveComboBox::Resize(float height) {
    list->SetHeight(height);
    onResize();
}
