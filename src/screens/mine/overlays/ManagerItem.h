#pragma once
#include "core/constants/Enums.h"
#include "screens/mine/overlays/MineCashItem.h"
#include "ui/common/ShinyNodeController.h"

struct GameManagerInfo;

// What a piggy-bank manager holds, with the skill's picture.
class ManagerSkillNode : public UiComponent {
public:
    void OnBuilt() override;
    void ShowSkill(int skillId, double holdNum);
    void UpdateNumberOnly(double num) { cashItem->SetText(num, MineCashItemValueType::Normal); }

private:
    MineCashItem* cashItem = nullptr;
    UiLoader* skillIcon = nullptr;
};

// Place of a station's manager: an invitation to hire one, or the button of his skill and its time. The state itself
// belongs to the scene.
class ManagerItem : public UiComponent {
public:
    void OnBuilt() override;
    void SetData(AreaType newArea, int newTierId, GameManagerInfo* info);
    void Reset() { SetData(AreaType::None, -1, nullptr); }
    void Update(); // every frame while bound
    void AddHoldingCash();
    void TryToPlaySkillEffect() { skillEffect->Play(); }

private:
    void ShowState();
    void ShowTime();
    void OnTouchSkill();
    void PointAtHire();

    AreaType area = AreaType::None;
    int tierId = -1;
    GameManagerInfo* boss = nullptr;
    int curSkillId = 0;
    int64_t shownSeconds = -1;
    UiController* stateCtrl = nullptr;
    UiTransition* skillEffect = nullptr;
    UiButton *btnManager = nullptr, *btnSkill = nullptr;
    UiText* txtTime = nullptr;
    ManagerSkillNode* bankSkillNode = nullptr;
    ShinyNodeController shiny;
};
