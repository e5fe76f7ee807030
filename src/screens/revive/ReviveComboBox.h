#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

// The button that says how much a mine's income is multiplied, and the list below it that says why.
class ReviveComboBox : public UiComponent {
public:
    static constexpr float ResizeTime = 0.4f, ListCellHeight = 60;

    void OnBuilt() override;
    void SetInfo(int mineId, int reviveLevel); // an open list stays open
    void CloseList();
    float ListHeight() const { return list->Visible() ? list->Height() : 0; }
    UiSignal onResize, onUnfold; // the second while the player opens the list

private:
    void SetIncome();
    void CheckIsOpen();
    void Resize(float height);

    int mineId = 0, reviveLevel = 0;
    UiButton* toggle = nullptr;
    UiList* list = nullptr;
    Motion resize;
};
