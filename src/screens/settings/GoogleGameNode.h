#pragma once
#include "engine/ui/Ui.h"
#include "ui/UIWindow.h"

// The player's account at the game service: signing in and out, awards, ranking and the cloud save.
class GoogleGameNode : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShown() override;
    void OnHide() override;
    void CheckNet();

private:
    void OnGoogleLogout();
    void OnClickOpen();

    UiButton* btnOpen = nullptr;
    UiController* stateCtr = nullptr;
};

enum class LoginPopType { None = -1, Achievement = 0, Rank = 1, Cloud = 2 }; // what the player wanted
