/*
 * Lists the languages as buttons and marks the current one. A tap sets the language first and then
 * sends LanguageChange, so whoever listens already reads the new texts.
 */
#include "core/constants/Events.h"
#include "ui/common/PopFrame.h"

// Chooses the language of the game; it changes at once.
class LanguagePop : public PopWindow {
    static constexpr float MostRows = 900; // in height, on the shortest screen; further ones scroll

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        frame->SetTitle("14_set_LanguagePop_title");
    }

    void Refresh() override {
        auto* list = GetList("list");
        list->SetRows(QLocalization::LangList(), [](const QLanguageInfo& language, UiComponent& row) {
            auto& button = static_cast<UiButton&>(row);
            button.SetTitle(language.LanguageName);
            button.SetSelected(language.Id == QLocalization::CurrentLanguageId());
            // The id is copied because the language reference belongs to this call. The button is
            // held by reference and owns the handler itself.
            button.onClick.Set([&button, id = language.Id] {
                button.NeedTransition("scale")->Play();
                QLocalization::SetLanguage(id);
                QEventMgr::I().dispatchEvent(GameEvent::LanguageChange);
            });
        });
        frame->FitToList(list, MostRows);
    }

    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(LanguagePop)
