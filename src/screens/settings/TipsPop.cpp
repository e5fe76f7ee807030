/*
 * Fills one list with headings and the tips below them. The rows are built once in OnInit, and
 * each showing merely scrolls back to the top. The order of the Add calls is the order on the
 * screen.
 */
#include "ui/common/PopFrame.h"

// Hints about the game, by subject.
class TipsPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        auto* frame = RegisterComp<PopFrame>();
        frame->SetTitle("14_set_TipsPop_title");
        Add("14_set_SetUI_gamePlay", {"14_set_SetUI_tips1", "14_set_SetUI_tips2", "14_set_SetUI_tips3", "14_set_SetUI_tips4"});
        Add("14_set_SetUI_gameInterface",
            {"14_set_SetUI_tips5", "14_set_SetUI_tips6", "14_set_SetUI_tips7", "14_set_SetUI_tips11"});
        Add("14_set_SetUI_community", {"14_set_SetUI_tips8"});
        Add("14_set_SetUI_shop", {"14_set_SetUI_tips9"});
        GetList("list")->Arrange();
        frame->FitToList(GetList("list"));
    }

    void OnShown() override { GetList("list")->ScrollTo(0, 0); }

    void Add(const char* heading, std::initializer_list<const char*> tips) {
        auto* list = GetList("list");
        static_cast<UiLabel*>(list->AddRow("setting/HelpHeading"))->SetTitleKey(heading);
        for (const char* tip : tips) {
            // Headings and tips share the list, so each row names its own layout.
            auto* row = list->AddRow("setting/HelpTip");
            auto* text = row->Need<UiText>("title");
            text->SetKey(tip);
            // The text must be set before it is measured. Its offset from the top is repeated
            // below it: a text 40 high at Y 10 makes a row of 60.
            row->SetHeight(text->Height() + 2 * text->Y());
        }
    }
};
REGISTER_WINDOW(TipsPop)
