#pragma once
#include "core/OrderedMap.h"
#include "rules/CalcFactor.h"

struct CompSkin;
struct SkinInfo;

struct SkinFactorInfo {
    int id = 0;
    int level = 0;
    CalcFactor workerFactor; // on the workers it dresses
    CalcFactor zoneFactor;   // on the income of a map, or of all
};

// What the worn skins are worth. Their values are multipliers; what is worn together adds up.
class SkinCalculator {
public:
    void SetData(const CompSkin& skins);
    void SetSkinToArea(AreaType area, const SkinInfo& skin);
    double GetFactor(SkillEffectType skType, const MineScope& mine) const; // at least 1

private:
    OrderedMap<AreaType, SkinFactorInfo> factor;
};
