#include "ui/common/PopFrame.h"

// Hints about the game, by subject.
class TipsPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        auto* frame = RegisterComp<PopFrame>();
        frame->SetTitle("14_set_TipsPop_title");
        Add("gamePlay", {1, 2, 3, 4});
        Add("gameInterface", {5, 6, 7, 11});
        Add("community", {8});
        Add("shop", {9});
        GetList("list")->Arrange();
        frame->FitToList(GetList("list"));
    }

    void OnShown() override { GetList("list")->ScrollTo(0, 0); }

    void Add(const std::string& heading, std::initializer_list<int> tips) {
        auto* list = GetList("list");
        static_cast<UiLabel*>(list->AddRow("setting/HelpHeading"))->SetTitleKey("14_set_SetUI_" + heading);
        for (int tip : tips) {
            auto* row = list->AddRow("setting/HelpTip");
            auto* text = row->Need<UiText>("title");
            text->SetKey("14_set_SetUI_tips" + std::to_string(tip));
            row->SetHeight(text->Height() + 2 * text->Y());
        }
    }
};
REGISTER_WINDOW(TipsPop)
