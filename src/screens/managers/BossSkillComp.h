#pragma once
#include "state/mines/MapRecords.h"
#include "state/requests/ManagerRequests.h"
#include "ui/UIWindow.h"

struct TableSkill;

// A manager's skill with its button. It only counts the time shown; the state itself
// changes by requests.
class BossSkillComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void SetBoss(const Ref<BossInfo>& boss, AreaType area, int tierId);
    void SetSkillState(SkillState state);
    static const char* FaceOf(int effectType); // the colour of a kind of skill
    void OnShown() override { HearReply(this, &BossSkillComp::OnUseSkillRep); }
    void Update(float dt, float now, int frame) override { Advance(dt); }

private:
    void Advance(float dt);
    void ShowSkill(const TableSkill& skill, const std::string& textKey, int effectType);
    void ShowFace();
    void ShowTime(const char* key, double seconds);
    void OnTouchSkill();
    void OnUseSkillRep(const S2COpeAreaBossResponse& reply);
    SkillState State() const { return SkillState(stateCtr->Page()); }

    Ref<BossInfo> bossInfo;
    AreaType areaType{};
    int tier = 0;
    struct {
        double value = 0, time = 0, cd = 0;
    } skillStruct;
    double timer = 0; // seconds since the state began
    int64_t shownSeconds = -1;
    const char* shownKey = "";
    std::string faceUrl; // the colour of this kind of skill

    UiController* stateCtr = nullptr;
    UiImage *ring = nullptr, *face = nullptr;
    UiText *txtTime = nullptr, *txtDesc = nullptr;
    UiButton* btnSkill = nullptr;
};
