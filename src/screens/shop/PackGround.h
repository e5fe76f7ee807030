#pragma once
#include "engine/ui/Ui.h"

// What a pack or a month card stands on, wherever it is shown.
class PackGround : public UiComponent {
public:
    template <class Row> void Show(const Row& row) { Show(row.BgColor, row.Bg1, row.FrameColor); }

private:
    void Show(const std::string& color, const std::string& picture, const std::string& rimColor);
};
