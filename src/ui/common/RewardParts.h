#pragma once

// What the reward pop asks of cards that belong to other screens. Their classes
// (SkinCard, BossHeadBase) have these as a second base.

class SkinCardView {
public:
    virtual ~SkinCardView() = default;
    virtual void SetSkinCardForId(int skinId) = 0;
};

class SuperBossView {
public:
    virtual ~SuperBossView() = default;
    virtual void ShowSuperBoss(int superBossId) = 0;
    virtual void PlaySkillAni(int skill) = 0; // 1 to 3: the skill that the promotion opened
};
