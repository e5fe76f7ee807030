#include "rules/MineAdvice.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/tables/FairRows.h"
#include "core/tables/MainlandRows.h"
#include "rules/ActivityLogic.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompCash.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/mines/MineManagers.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <optional>

using enum AreaType;

static CompMap& map() { return LocalData::GetComp<CompMap>(); }
static const MineCalculator* presentMine() { return Calculation::I().GetMineCalculator(map().curAreaId); }

double MineAdvice::OutputOf(const MineEntityCalculator& station) { return station.Unwatched(station.gainPerSecond); }

using Rate = double MineEntityCalculator::*;

static std::array<StageOutput, 3> outputsBy(Rate rate, bool byHand = false) {
    std::array<StageOutput, 3> outputs = {{{Miner}, {Elevator}, {Warehouse}}};
    auto of = [=](const MineEntityCalculator& station) { return byHand ? station.*rate : station.Unwatched(station.*rate); };
    if (auto* mine = presentMine()) {
        for (auto& tier : mine->tiers) outputs[0].perSecond += of(tier);
        outputs[1].perSecond = of(mine->elevator);
        outputs[2].perSecond = of(mine->warehouse);
    }
    for (auto [a, b] : {std::pair(0, 1), std::pair(0, 2), std::pair(1, 2)})
        if (outputs[a].perSecond > outputs[b].perSecond) std::swap(outputs[a], outputs[b]);
    return outputs;
}

std::array<StageOutput, 3> MineAdvice::Outputs() { return outputsBy(&MineEntityCalculator::gainPerSecond); }

// Somebody is free, or can be paid.
static bool canAppoint(AreaInfo& area, AreaType type) {
    auto& group = area.bossDic[type];
    auto serves = [type](auto& boss) { return MineManagers().CheckBossInService(type, boss->id); };
    if (!std::ranges::all_of(group.bossList, serves)) return true;
    auto price = BossLogic::HirePrice(area.mineId, type, group.bossIndex);
    return price && price->Affordable();
}

bool MineAdvice::IsDeepEnough(const AreaInfo& area) {
    int goal = 0;
    for (auto* task : Mainland::TasksOf(area.mineId)) goal = std::max(goal, task->MinTier);
    return goal > 0 && area.tier >= goal;
}

// The next tier can be had and paid, or the rocks before it. The second one comes into view with the tutorial.
static bool canDig(const AreaInfo& area) {
    if (MineAdvice::IsDeepEnough(area)) return false;
    const NextTier next = Barriers().Next(area);
    if (next == NextTier::None || next == NextTier::Lasting) return false;
    return area.tier != 1 || Upward::I().GetGuideState(GameGuideType::AppearNewFloor);
}

static std::vector<const TableActivityTask*> openFairTasks(const AreaInfo& area) {
    auto& events = LocalData::GetComp<CompActivity>();
    if (!events.curActivity || map().curActivityArea.get() != &area) return {};
    auto tasks = ActivityLogic::GetActivityTasks(events.curActivity->id);
    std::erase_if(tasks, [&](auto* task) { return !events.CanWin(*task); });
    return tasks;
}

// The deepest tier brings the most. The first one that a task of the mainland or of a fair still wants higher comes before it.
static int tierToRaise(const AreaInfo& area) {
    auto isLow = [](auto* task) {
        auto tier = map().GetAreaTierInfo(Miner, task->MinTier);
        return tier && tier->level < task->MinTierLevel;
    };
    for (auto* task : Mainland::TasksOf(area.mineId))
        if (isLow(task)) return task->MinTier;
    for (auto* task : openFairTasks(area))
        if (isLow(task)) return task->MinTier;
    return area.tier;
}

// The level that tasks still ask of a tier, whatever it earns.
static int levelAskedOf(const AreaInfo& area, int tier) {
    int level = 0;
    for (auto* task : Mainland::TasksOf(area.mineId))
        if (tier == task->MinTier || tier == area.tier) level = std::max(level, task->MinTierLevel);
    for (auto* task : openFairTasks(area))
        if (tier == task->MinTier) level = std::max(level, task->MinTierLevel);
    return level;
}

// Deeper down nothing is to be won, or rocks bar the way there; and he has the cash for the level that a task asks for.
static std::optional<MineAdvice> levelForTask(const AreaInfo& area) {
    const bool isAtFair = map().curActivityArea.get() == &area;
    if (isAtFair ? Barriers().Next(area) != NextTier::Lasting : !MineAdvice::IsDeepEnough(area)) return {};
    const int tier = tierToRaise(area), asked = levelAskedOf(area, tier);
    auto station = map().GetAreaTierInfo(Miner, tier);
    if (!station || station->level >= asked) return {};
    const double price = Calculation::I().UpgradeCost(area.mineId, Miner, tier, asked - station->level);
    if (!LocalData::GetComp<CompCash>().CheckEnough(MapLogic::GetAreaCashType(area.mineId), price)) return {};
    return MineAdvice{MineAdvice::Deed::LevelUp, Miner, tier, true, true, asked};
}

// The deepest tier speaks for all miners.
static bool isMaxed(AreaType type) {
    auto station = map().GetAreaTierInfo(type, CalcUtil::MaxTierCount(type));
    return station && station->level >= CalcUtil::MaxLevel(type);
}

// The deeper a mine, the more its stages differ while it grows. A full one grows no more.
static bool areUneven(int tiers, double weakest, double strongest) {
    static constexpr struct {
        int tiers;
        double limit;
    } limits[] = {{3, 7}, {5, 5}, {10, 10}, {15, 20}, {20, 50}, {25, 200}, {29, 500}};
    auto entry = std::ranges::find_if(limits, [tiers](auto& entry) { return tiers <= entry.tiers; });
    return tiers >= 2 && entry != std::end(limits) && strongest > 0 && strongest >= entry->limit * weakest;
}

// Nobody manages it, and with somebody it would bring the most; 0: none is empty that would bring anything worth mentioning.
static int richestEmptyTier(const MineCalculator& mine) {
    double most = 0;
    for (auto& tier : mine.tiers) most = std::max(most, tier.idleCashPerSecond);
    const TierCalculator* richest = nullptr;
    for (auto& tier : mine.tiers) {
        const bool counts = 100 * tier.idleCashPerSecond >= most || &tier == &mine.tiers.back(); // the last one is new, and grows
        if (tier.bossId <= 0 && counts && (!richest || tier.gainPerSecond >= richest->gainPerSecond)) richest = &tier;
    }
    return richest ? richest->tierId : 0;
}

MineAdvice MineAdvice::Next() {
    auto area = map().GetAreaInfo();
    auto* mine = presentMine();
    if (!area || !mine) return {};
    if (area == map().curBlockArea && Mainland().StarWaits()) return {}; // its cash buys nothing that counts any more

    // Without somebody in each of the three nothing is earned while he is away. Who can be had at once goes first.
    auto lacks = [&](AreaType type) {
        if (type != Miner) return mine->GetEntityCalculator(type, 1)->bossId <= 0;
        return !mine->tiers.empty() && std::ranges::all_of(mine->tiers, [](auto& tier) { return tier.bossId <= 0; });
    };
    for (AreaType type : {Warehouse, Elevator, Miner})
        if (lacks(type) && canAppoint(*area, type))
            return {Deed::Appoint, type, type == Miner ? richestEmptyTier(*mine) : 1, true};
    if (auto level = levelForTask(*area)) return *level;
    for (AreaType type : {Warehouse, Elevator})
        if (lacks(type)) return {Deed::Appoint, type, 1};

    const auto outputs = Outputs();
    const auto weakest = std::ranges::find_if(outputs, [](auto& stage) { return !isMaxed(stage.type); });
    const bool pressing = weakest != outputs.end() && areUneven(area->tier, weakest->perSecond, outputs.back().perSecond);

    // To pass rocks that are gone costs nothing.
    if (Barriers().Next(*area) == NextTier::Over && canDig(*area)) return {Deed::Dig, Miner, area->tier + 1, pressing, true};

    // A tier needs somebody once the others could move more.
    const int empty = richestEmptyTier(*mine);
    if (empty && outputs.front().type == Miner && canAppoint(*area, Miner)) return {Deed::Appoint, Miner, empty, pressing, true};

    // Nothing else brings as much for its price as a new tier, but where its ore would only pile up, or the last one still lacks
    // somebody whom the others would hold back.
    const bool isLastEmpty = !mine->tiers.empty() && mine->tiers.back().bossId <= 0;
    const bool pilesUp = weakest != outputs.end() && weakest->type != Miner && (pressing || isLastEmpty);
    if (!pilesUp && canDig(*area)) return {Deed::Dig, Miner, area->tier + 1, pressing, true};

    if (weakest == outputs.end()) return {};
    if (weakest->type != Miner) return {Deed::LevelUp, weakest->type, 1, pressing};
    const int tier = tierToRaise(*area);
    auto station = map().GetAreaTierInfo(Miner, tier);
    if (!station || station->level < CalcUtil::MaxLevel(Miner))
        return {Deed::LevelUp, Miner, tier, pressing, false, tier == area->tier ? 0 : levelAskedOf(*area, tier)};
    if (IsDeepEnough(*area) || Barriers().Next(*area) == NextTier::Lasting) return {};
    return {Deed::Dig, Miner, area->tier + 1, pressing};
}

// The narrowest of the others, where it lets through less than half of what the levels add.
static LevelBrake brakeOn(const MineEntityCalculator& station, double growth, Rate rate) {
    const auto outputs = outputsBy(rate, !(station.belongMine->idlePerSecond > 0));
    if (outputs.front().perSecond <= 0) return {}; // no tier is dug yet
    const auto& other = outputs[outputs.front().type == station.areaType];
    const double own = std::ranges::find(outputs, station.areaType, &StageOutput::type)->perSecond;
    const double added = station.*rate * growth;
    if (2 * (other.perSecond - own) >= added) return {};
    const int tier = other.type == Miner ? station.belongMine->tierCount : 1;
    return {.stage = other.type, .tier = tier, .already = other.perSecond < own};
}

static double growthBy(const MineEntityCalculator& station, int levels) {
    GameEntityUIPropInfo now, then;
    station.ParseToProptyAtLevel(station.level, now);
    station.ParseToProptyAtLevel(std::min(station.level + levels, station.MaxLevel()), then);
    return now.gainPerSecond > 0 ? then.gainPerSecond / now.gainPerSecond - 1 : 0;
}

// He can pay them, with a good part of what he holds. Warned of less, he would soon ignore it.
static bool takesMuch(const MineEntityCalculator& station, int levels) {
    const MineCalculator& mine = *station.belongMine;
    const double price = mine.GetTierUpgradeCost(station.areaType, station.tierId, levels);
    const double held = LocalData::GetComp<CompCash>().GetCash(mine.cashType);
    return price <= held && price > held / 4;
}

LevelBrake MineAdvice::WhatHoldsBack(AreaType type, int tier, int levels) {
    auto area = map().GetAreaInfo();
    auto* mine = presentMine();
    auto* station = mine ? mine->GetEntityCalculator(type, tier) : nullptr;
    if (!area || !station) return {};
    if (area == map().curBlockArea && Mainland().StarWaits()) return {};
    // A new mine is dug by hand, and arrows ask for its first levels: single ones pass, and none is called useless.
    const bool isTaught = Upward::I().GetGuideState(GameGuideType::AppearNewFloor);
    const bool isFirst = area->tier < GameCfg::AreaGuideEndTier || (type == Miner && tier == 1);
    const bool isNew = !(mine->idlePerSecond > 0) || (isFirst && !isTaught);
    if (isNew && levels == 1) return {};
    // Whatever they earn, as long as a task asks for at least half of them.
    const int asked = type == Miner ? levelAskedOf(*area, tier) - map().GetAreaTierInfo(type, tier)->level : 0;
    if (2 * asked >= levels) return {};
    // In a small mine he still digs by hand.
    if (type == Miner && station->bossId <= 0 && area->tier >= GameCfg::DeepShaftTier && !isNew)
        return {.stage = Miner, .tier = tier, .already = true, .vacant = true};

    // A level stays, a manager's skill soon ends: what lasts is told, though it may still pay until then.
    const double growth = growthBy(*station, levels);
    LevelBrake brake = brakeOn(*station, growth, &MineEntityCalculator::idleCashPerSecond);
    if (brake.stage == None) return {};
    if (levels == 1 && !brake.already) return {}; // of stations that are level with each other one has to go first
    if (map().GetAreaTierInfo(brake.stage, brake.tier)->level >= CalcUtil::MaxLevel(brake.stage))
        return {}; // nothing better to buy
    brake.already &= !isNew && brakeOn(*station, growth, &MineEntityCalculator::gainPerSecond).already;
    if (!brake.already && !takesMuch(*station, levels)) return {};
    // Levels help no tier that nobody manages.
    const int empty = brake.stage == Miner && !isNew ? richestEmptyTier(*mine) : 0;
    if (empty && canAppoint(*area, Miner)) brake.tier = empty, brake.vacant = true;
    return brake;
}
