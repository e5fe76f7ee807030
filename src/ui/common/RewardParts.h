#pragma once

// What the reward pop asks of cards that belong to other screens. Their classes
// (SkinCard, BossHeadBase) have these as a second base.

class SkinCardView {
public:
    virtual ~SkinCardView() = default;
    virtual void SetSkinCardForId(int skinId) = 0;
};

enum class DirectorSkillIndex { First = 0, Second = 1, Third = 2 }; // the passive skills of a super manager

class SuperBossView {
public:
    virtual ~SuperBossView() = default;
    virtual void ShowSuperBoss(int superBossId) = 0;
    virtual void PlaySkillAni(DirectorSkillIndex skill) = 0; // the one that the promotion opened
};
