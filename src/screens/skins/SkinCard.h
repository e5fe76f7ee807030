#pragma once
#include "core/constants/Enums.h"
#include "ui/common/RewardParts.h"
#include "ui/common/UIWorkerSpine.h"

struct SkinInfo;
struct TableSkin;
struct TableSkinLevel;

// An outfit as the wardrobe shows it.
struct SkinCardInfo {
    int id = 0;
    int level = 0;
    bool unlock = false; // still locked: not owned
    int quality = 1;
    int skinNum = 0, skinTotal = 0; // cards towards the next level
    int cardType = 0;               // AreaType
    float skillBonus = 0;
    std::string description, name, qualityName, landName;
    int landSkill = 0; // map with an extra bonus; 0 all, below 0 none
    float landBonus = 0;
    const TableRoleSpine* role = nullptr;
    bool operator==(const SkinCardInfo&) const = default;
};

// Cards collected towards the next level of an outfit.
class CollectionBar : public UiProgress {
public:
    void Title(const std::string& text) { Need<UiText>("txt_value")->SetText(text); }
    void SetColor(int page) { NeedController("color")->SetPage(page); }
};

// The card of one outfit. The wardrobe fills it with RefreshSkinCard and lets it be chosen and
// worn; everybody else shows an owned outfit by its id.
class SkinCard : public UiButton, public SkinCardView {
public:
    void OnBuilt() override;
    void RefreshSkinCard(const SkinCardInfo& newInfo);
    void SetSkinCardForId(int id) override;
    void SetQuality(int page) { qualityCtr->SetPage(page); }
    void SetMineSkin(const std::string& url) { minerSkin->SetUrl(url); }
    void RefreshCardSpine(const TableRoleSpine* role, AreaType area); // the wearer at work, in place of the picture
    void ClearSpine();

    void SetRaised(bool on); // in the wardrobe: above the others, with a button to put it on

    const SkinCardInfo& Info() const { return info; }
    static int TopLevel(int quality);
    static const TableSkinLevel* LevelRow(int quality, int level);

private:
    void SetActState(); // whether it is worn, else what it would do for the present mine's income
    void SetNewCard();
    void SetCardInfo();
    void ShowOwned(int level, int cards, int cost, int quality, float bonus, int land);
    void SetLandSkillState(int land);
    void TouchAck();
    void CheckGuide();

    static inline int guideSkinId = 0; // the one card that the guide points at

    SkinCardInfo info;
    bool raised = false;
    UIWorkerSpine workerSpine;

    UiController *qualityCtr = nullptr, *skillCtr = nullptr, *levelCtr = nullptr, *lockCtr = nullptr, *buttonCtr = nullptr,
                 *actCtr = nullptr, *newCtr = nullptr;
    CollectionBar* skinNumBar = nullptr;
    UiText* levelTex = nullptr;
    UiLabel* bonusLabel = nullptr;
    UiLoader *minerSkin = nullptr, *skillType = nullptr, *linkerLoader = nullptr;
    UiButton* btnAct = nullptr;
};
