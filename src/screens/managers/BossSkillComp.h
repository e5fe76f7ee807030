#pragma once
#include "state/mines/MapRecords.h"
#include "ui/UIWindow.h"

struct TableSkill;

// A manager's skill with its button, and the time until it ends or can be used again.
class BossSkillComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void SetBoss(const Ref<BossInfo>& boss, AreaType area, int tierId);
    bool IsReady() const { return bossInfo && shownState == SkillState::Idle; }
    std::string Lasts() const;
    static const char* FaceOf(int effectType); // the colour of a kind of skill
    // As its text names it: price cuts in percents, whose sign stands there; everything else multiplies.
    static std::string ValueOf(SkillEffectType type, double value);
    void Update(float dt, float now, int frame) override { ShowNow(); }

private:
    void ShowNow();
    void SetSkillState(SkillState state);
    void ShowSkill(const TableSkill& skill, const std::string& textKey, int effectType);
    void ShowFace();
    void ShowTime(const char* key, double seconds);
    void OnTouchSkill();

    Ref<BossInfo> bossInfo;
    AreaType areaType{};
    int tier = 0;
    bool serves = false;
    SkillState shownState{};
    struct {
        double value = 0, time = 0, cd = 0;
    } skillStruct;
    int64_t shownSeconds = -1;
    const char* shownKey = "";
    std::string faceUrl; // the colour of this kind of skill

    UiController* stateCtr = nullptr;
    UiImage *ring = nullptr, *face = nullptr;
    UiText *txtTime = nullptr, *txtDesc = nullptr;
    UiButton* btnSkill = nullptr;
};
