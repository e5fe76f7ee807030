#include "core/constants/Events.h"
#include "ui/common/PopFrame.h"

// Chooses the language of the game; it changes at once.
class LanguagePop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("14_set_LanguagePop_title");
    }

    void Refresh() override {
        GetList("list")->SetRows(QLocalization::LangList(), [](const QLanguageInfo& language, UiComponent& row) {
            auto& button = static_cast<UiButton&>(row);
            button.SetTitle(language.LanguageName);
            button.SetSelected(language.Id == QLocalization::CurrentLanguageId());
            button.onClick.Set([&button, id = language.Id] {
                button.NeedTransition("scale")->Play();
                QLocalization::SetLanguage(id);
                QEventMgr::I().dispatchEvent(GameEvent::LanguageChange);
            });
        });
    }
};
REGISTER_WINDOW(LanguagePop)
