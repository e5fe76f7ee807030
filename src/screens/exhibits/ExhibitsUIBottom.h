#pragma once
#include "ui/UIWindow.h"

// A piece that waits in the bar until it is held and pulled out.
class BtnCollage : public UiButton {
public:
    int curCollageId = 0;
    void SetInfo(int collageId, bool guided);
    void SetCollageIcon() { SetIcon(""); } // while the piece is out
    void TakeBack() { SetInfo(curCollageId, false); }
};

// The pieces found for the page's exhibits but not placed yet.
class ExhibitsUIBottom : public UiComponent {
public:
    std::function<void(BtnCollage& held)> onHold;
    void SetInfo(int page);
    void Clear() { Need<UiList>("list")->Clear(); }

private:
    int shown = 0; // page
};
