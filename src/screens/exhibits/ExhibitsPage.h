#pragma once
#include "screens/exhibits/Exhibit.h"
#include "screens/exhibits/ExhibitsPageDetail.h"
#include <vector>

struct TableExhibits;

// Below an exhibit: its name once it is complete, else how far it is; and the income that it brings.
class CollageNameplate : public UiButton {
public:
    void SetInfo(const TableExhibits* exhibit);              // null hides it
    bool Lacks() const { return NeedCtr->Shows("missing"); } // pieces are still to be found
    const TableExhibits* Row() const { return row; }

private:
    void OnBuilt() override { NeedCtr = NeedController("btn"); }
    const TableExhibits* row = nullptr;
    UiController* NeedCtr = nullptr;
};

// One piece still to be found: what it is, and in which mine it lies.
class CollageInfoCell : public UiComponent {
public:
    void SetInfo(const TableCollage& piece);
};

// The three exhibits of one planet, with their nameplates; and a list of what one of them lacks.
class ExhibitsPage : public UiComponent {
public:
    void OnBuilt() override;
    void ShowPage(int page);
    void Refresh();                                            // the page that is shown
    bool ShowsList() const { return listCtr->Shows("shown"); } // of what is missing
    std::function<void()> onList;                              // it comes or goes
    ExhibitsPageDetail* Detail(int place) const { return details[place - 1]; }

private:
    void OnClickName(const CollageNameplate& plate);
    void ShowMissing(const TableExhibits& row);
    void OnClickListBg();

    static constexpr int Places = 3;
    static constexpr float MaxList = 736; // then it scrolls
    ExhibitsPageDetail* details[Places] = {};
    CollageNameplate* plates[Places] = {};
    UiController *pageCtr = nullptr, *listCtr = nullptr;
    const TableExhibits* lacking = nullptr;       // whose list is shown,
    std::vector<const TableCollage*> lackingRows; // with these pieces
};
