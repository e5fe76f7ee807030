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
}

void ReviveComboBox::SetInfo(int mine, int level) {
    mineId = mine;
    reviveLevel = level;
    CloseList();
    SetIncome();
}

void ReviveComboBox::SetIncome() {
    list->Clear();
    double factor = ReviveFacts::Factor(mineId, reviveLevel);
    double research = std::nearbyint(Calculation::I().GetMineWorthIncreaseByResearch(mineId) * 1000) / 1000;
    AddReason("03_main_RevivePanel_ReviveComboBox_income", factor, false);
    if (research > 1) {
        AddReason("03_main_RevivePanel_ReviveComboBox_research", research, false);
        factor *= research;
    }
    AddReason("03_main_RevivePanel_ReviveComboBox_allIncome", factor, true);
    toggle->Need<UiText>("txt_income")->SetKey("03_main_RevivePanel_income", {NumberFormatter::MinifyFormat(factor)});
}

void ReviveComboBox::AddReason(const char* key, double factor, bool total) {
    UiComponent* row = list->AddRow();
    row->Need<UiText>("txt_desc")->SetKey(key);
    row->Need<UiText>("txt_num")->SetText(ReviveFacts::Times(factor));
    row->NeedController("bg")->SetPage(total ? "total" : "part");
}

void ReviveComboBox::CheckIsOpen() {
    if (toggle->Selected()) SetIncome();
    list->SetVisible(true);
    resize = Tween::Value(list->Height(), toggle->Selected() ? ListCellHeight * float(list->Count()) : 0, ResizeTime,
                          [this](float height) { Resize(height); });
    resize.Then([this] { list->SetVisible(toggle->Selected()); }).Bind(lifetime);
}

void ReviveComboBox::CloseList() {
    resize.Kill();
    toggle->SetSelected(false);
    list->SetVisible(false);
    Resize(0);
}

void ReviveComboBox::Resize(float height) {
    list->SetHeight(height);
    onResize();
}
