#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// Hints about the game, by subject.
class TipsPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        frame->SetTitle("14_set_TipsPop_title");
    }

    void OnShown() override {
        Fill();
        GetList("list")->Arrange();
        frame->FitToList(GetList("list"));
        GetList("list")->ScrollTo(0, 0);
    }

    void OnLanguageChange() override {
        PopWindow::OnLanguageChange();
        Fill();
    }

    void Fill() {
        GetList("list")->Clear();
        Add("gamePlay", {1, 2, 3, 4});
        Add("gameInterface", {5, 6, 7});
        Add("community", {8});
        Add("shop", {9});
    }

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

    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(TipsPop)
