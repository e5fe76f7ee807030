#pragma once
#include "core/tables/DataCache.h"

// Managers, super managers and their skills.

struct TableSkill {
    int SkillId = 0;
    int EffectType = 0;    // SkillEffectType
    std::string SkillDesc; // key, {0} = value
    std::string SkillTip;  // key, empty: none
    std::string SkillIcon;
    double value = 0;
    double Duration = 0;
    double Cooldown = 0;
    int zoneType = 0;
    int zoneId = 0;
    int workType = 0; // area
    FIELDS(TableSkill, SkillId, EffectType, SkillDesc, SkillTip, SkillIcon, value, Duration, Cooldown, zoneType, zoneId, workType)
};

struct TableRandomSkill {
    int workType = 0;  // area
    int skillType = 0; // SkillEffectType
    int level = 0;     // rarity
    int skillId = 0;
    FIELDS(TableRandomSkill, workType, skillType, level, skillId)
};

struct TableRandomCharacter {
    int Index = 0;
    int RarityID = 0;
    int SkillType = 0;
    int Gender = 0;
    std::string Name;
    int RoleId = 0;
    FIELDS(TableRandomCharacter, Index, RarityID, SkillType, Gender, Name, RoleId)
};

struct TableBossRarity {
    int RarityID = 0;
    std::string RarityName;
    float Probability = 0;
    FIELDS(TableBossRarity, RarityID, RarityName, Probability)
};

// The n-th row of an area fixes its n-th hire.
struct TableSettledRandomBoss {
    int Area = 0;
    int RandomCount = 0;
    int SkillType = 0;
    int Level = 0;
    FIELDS(TableSettledRandomBoss, Area, RandomCount, SkillType, Level)
};

struct TableBuyBossCost {
    int BuyCount = 0;
    double Warehouse = 0;
    double Elevator = 0;
    double Miner = 0;
    FIELDS(TableBuyBossCost, BuyCount, Warehouse, Elevator, Miner)
};

struct TableSuperBoss {
    int Id = 0;
    int AreaType = 0;
    int Quality = 0;
    int VIP = 0; // above 0: starts at its highest level and star
    int MaxLevel = 0;
    int MaxStar = 0;
    int IsShow = 0; // 1: can be rolled and is listed
    int Gender = 0;
    LocalText Name;
    int ActiveSkill = 0;
    float DefaultValue = 0;
    int PassiveSkill_1 = 0;
    int UnlockLimit_1 = 0; // star
    int PassiveSkill_2 = 0;
    int UnlockLimit_2 = 0;
    int PassiveSkill_3 = 0;
    int UnlockLimit_3 = 0;
    std::string Desc; // key
    int RoleId = 0;
    FIELDS(TableSuperBoss, Id, AreaType, Quality, VIP, MaxLevel, MaxStar, IsShow, Gender, Name, ActiveSkill, DefaultValue,
           PassiveSkill_1, UnlockLimit_1, PassiveSkill_2, UnlockLimit_2, PassiveSkill_3, UnlockLimit_3, Desc, RoleId)
};

struct TableSuperBossLevelUp {
    int Level = 0;
    double CommonCost = 0;
    double RareCost = 0;
    double EpicCost = 0;
    FIELDS(TableSuperBossLevelUp, Level, CommonCost, RareCost, EpicCost)
};

// One row per super manager and star.
struct TableSuperBossUpgrade {
    int Id = 0;
    int Star = 0;
    int Level = 0; // required
    int Quality = 0;
    int CostType = 0;
    double CostValue = 0;
    float BassSkillAdd = 0; // gained per level at this star
    float Passive_1_Value = 0;
    float Passive_2_Value = 0;
    float Passive_3_Value = 0;
    FIELDS(TableSuperBossUpgrade, Id, Star, Level, Quality, CostType, CostValue, BassSkillAdd, Passive_1_Value, Passive_2_Value,
           Passive_3_Value)
};

struct TableBuySuperBossCost {
    int Count = 0;
    int CostType = 0;
    double CostValue = 0;
    FIELDS(TableBuySuperBossCost, Count, CostType, CostValue)
};

struct TableSuperBossRerollCost {
    int RerollCount = 0;
    int CostSuperCash = 0;
    FIELDS(TableSuperBossRerollCost, RerollCount, CostSuperCash)
};

struct TableHireRoll {
    int RarityId = 0;
    int MinRoll = 0;
    int MaxRoll = 0;
    FIELDS(TableHireRoll, RarityId, MinRoll, MaxRoll)
};

// The n-th row fixes the n-th roll of a super manager; the last row holds for all later ones.
struct TableSeededRolls {
    int RollNumber = 0;
    bool Seeded = false;
    int SuperManagerId = 0;
    int Rarity = 0;
    FIELDS(TableSeededRolls, RollNumber, Seeded, SuperManagerId, Rarity)
};
