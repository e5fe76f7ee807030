#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// Hints about the game, by subject.
class TipsPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("14_set_TipsPop_title");
        Add("gamePlay", {1, 2, 3, 4});
        Add("gameInterface", {5, 6, 7});
        Add("community", {8});
        Add("shop", {9});
    }

    void Add(const std::string& heading, std::initializer_list<int> tips) {
        auto* list = GetList("list");
        auto add = [list](const char* item, const std::string& text) {
            static_cast<UiLabel*>(list->AddRow(item))->SetTitleKey("14_set_SetUI_" + text);
        };
        add("setting/HelpHeading", heading);
        for (int tip : tips) add("setting/HelpTip", "tips" + std::to_string(tip));
    }

    void OnShown() override { GetList("list")->ScrollTo(0, 0); }
};
REGISTER_WINDOW(TipsPop)
