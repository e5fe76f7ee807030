/*
 * Handles the research pages: unlocking a study, raising its level, buying points for gems and
 * resetting a page for a refund. A study counts as unlocked once it has a record in researchList,
 * and its level then runs from 1 to MaxSkillLevel. Points and gems are held by CompCash, under the
 * costType of each table row. Requests check first, then pay, then change the list and tell
 * Calculation. Refunds and the limit on purchases are both worked out from the same cost sum,
 * spentPoints.
 */
#include "state/growth/CompResearch.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/GuideRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/CalcUtil.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <set>

void CompResearch::Parse(LocalUser& self, const std::string& data) {
    CompResearch saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    std::set<int> known;
    // The first record of an id stays, whatever level a later one has.
    std::erase_if(researchList, [&](auto& research) { return !known.insert(research->id).second; });
    // A record means unlocked, so 0 becomes 1. A level above the top would make StepsLeft count
    // negative steps, and a finished page would no longer come out at 0.
    for (auto& research : researchList) research->level = std::clamp(research->level, 1, CalcUtil::MaxSkillLevel);
    for (auto& [type, bought] : researchBuyDic) bought = std::max(bought, 0);
}

void CompResearch::SetDefaultData(LocalUser& self) { *this = {}; }

Ref<ResearchInfo> CompResearch::GetResearchInfo(int id) const {
    for (auto& research : researchList)
        if (research->id == id) return research;
    return nullptr;
}

// A parentId of 0 or less marks a study that needs no other before it. A study already unlocked is
// not next.
bool CompResearch::IsNext(const TableResearch& study) const {
    return !GetResearchInfo(study.researchId) && (study.parentId <= 0 || GetResearchInfo(study.parentId));
}

static CompCash& cash() { return LocalData::GetComp<CompCash>(); }

bool CompResearch::UnlockResearchPoint(int id, NetMessageBase& rep) {
    auto row = DataCache::Find<TableResearch>(id);
    if (!row) return rep.TableError<TableResearch>(id);
    if (GetResearchInfo(id)) return rep.Refuse(Refusal::AlreadyOpen);
    if (!IsNext(*row)) return rep.Refuse(Refusal::NotOpenYet);
    // Asks without paying, so a refusal leaves guide and points untouched. The Reduce further down
    // takes the same amount.
    if (!cash().CheckEnough(row->costType, CalcUtil::UnlockSkillPointCost)) return rep.Refuse(Refusal::NotEnoughPoints);
    auto guide = GuideMgr::I().GetGuideCfg(FuncGuideType::UnlockResearchItem);
    // The guide step ends only with the study it names; unlocking another one leaves it open.
    if (guide && guide->Value == id) GuideMgr::I().FinishGuide(FuncGuideType::UnlockResearchItem);
    cash().Reduce(row->costType, CalcUtil::UnlockSkillPointCost);
    _UnlockResearchPoint(id);
    LocalData::GetUser().Extra->PushMessage(PropertyType::UnlockResearchItem, id);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::UnlockResearchItem);
    return true;
}

// Checks nothing and takes no payment; the caller must have done both, or the list could get a
// second record of the study.
void CompResearch::_UnlockResearchPoint(int id) {
    researchList.push_back(std::make_shared<ResearchInfo>(ResearchInfo{id, 1}));
    Calculation::I().UpdateResearch(*researchList.back());
}

bool CompResearch::UpgradeResearch(int id, NetMessageBase& rep) {
    auto row = DataCache::Find<TableResearch>(id);
    if (!row) return rep.TableError<TableResearch>(id);
    auto info = GetResearchInfo(id);
    if (!info) return rep.InvalidValue(NetErrorCode::ReseachUnlock, id);
    if (info->level >= CalcUtil::MaxSkillLevel) return rep.Refuse(Refusal::HighestLevel);
    // The price depends on the level he leaves: going from 3 to 4 costs GetSkillPointCost at 3. It
    // must be taken before level goes up, because spentPoints adds up the refund the same way.
    if (!cash().Reduce(row->costType, CalcUtil::GetSkillPointCost(row->costNumType, info->level)))
        return rep.Refuse(Refusal::NotEnoughPoints);
    info->level++;
    LocalData::GetUser().Extra->PushMessage(PropertyType::UpgradeResearchItem, id);
    Calculation::I().UpdateResearch(*info);
    return true;
}

bool CompResearch::BuyResearch(int type, int num, NetMessageBase& rep) {
    auto row = ShopLogic::ResearchOffer(type, 1);
    if (num <= 0 || !row) return rep.TableError<TableShopResearchPoint>(type);
    // Has to come before the payment, so that no gems are spent on points the page can't use.
    if (auto why = WhyNoPoints(type, num)) return rep.Refuse(why);
    // The offer is for one point, so 5 points at 20 gems cost 100. Multiplying as double keeps a
    // large num from overflowing an int.
    if (!cash().Reduce(CashType::SuperCash, double(num) * row->CostSuperCash)) return rep.Refuse(Refusal::NotEnoughGems);
    cash().Add(type, num);
    LocalData::GetUser().Extra->PushMessage(PropertyType::GetResearchPoint, type, num);
    return true;
}

// Two pages at 100 and 200 gems with a factor of 0.5 cost 150 together. With fewer than two
// planets there is no joint reset, and the answer is -1 as for an unknown page.
double CompResearch::ResetPrice(int researchType) {
    if (researchType > 0) {
        auto map = MapLogic::GetMapCfgByResearchPoint(researchType);
        return map ? map->ResetResearch : -1;
    }
    int sum = 0;
    for (auto* planet : MapLogic::Planets()) sum += planet->ResetResearch;
    return MapLogic::Planets().size() < 2 ? -1 : double(float(sum) * GameCfg::ResetReseachDiscount);
}

bool CompResearch::IsWorthReset(int researchType) const {
    if (researchType > 0) return CheckResearchTypeUnlcok(researchType) && !CheckAllResearch(researchType);
    // Asks itself once for each planet; their ResearchPoint must be above 0 for this to end.
    return std::ranges::any_of(MapLogic::Planets(), [&](auto* planet) { return IsWorthReset(planet->ResearchPoint); });
}

bool CompResearch::IsCheaperForAll() const {
    double sum = 0;
    for (auto* planet : MapLogic::Planets())
        if (IsWorthReset(planet->ResearchPoint)) sum += planet->ResetResearch;
    // With pages at 100 and 200 gems and a joint price of 150, the joint reset wins if both are
    // worth it (300), but not if only the first is (100).
    return ResetPrice(0) < sum;
}

bool CompResearch::ResetResearch(int researchType, NetMessageBase& rep) {
    if (!CheckResearchTypeUnlcok(researchType)) return rep.Refuse(Refusal::NotOpenYet);
    double price = ResetPrice(researchType);
    // The negative price is a sign and not an amount, so it is turned down before Reduce sees it.
    if (price < 0) return rep.InvalidValue(NetErrorCode::ResearchToMapIdError, researchType);
    if (!cash().Reduce(CashType::SuperCash, price)) return rep.Refuse(Refusal::NotEnoughGems);
    _ResetResearch(researchType);
    return true;
}

// Level 1 has cost just the unlocking; level 3 has cost the unlocking plus the steps from 1 and
// from 2.
static int spentPoints(const TableResearch& row, int level) {
    int points = CalcUtil::UnlockSkillPointCost;
    for (int i = 1; i < level; i++) points += CalcUtil::GetSkillPointCost(row.costNumType, i);
    return points;
}

int CompResearch::SpentPoints(int researchType) const {
    int points = 0;
    for (auto& info : researchList)
        if (auto row = DataCache::Find<TableResearch>(info->id); row && row->costType == researchType)
            points += spentPoints(*row, info->level);
    return points;
}

void CompResearch::_ResetResearch(int id) {
    // Summed by point type, so a reset of all pages pays each type once, however many studies it
    // had.
    OrderedMap<int, int> refunds;
    std::erase_if(researchList, [&](auto& info) {
        auto row = DataCache::Find<TableResearch>(info->id);
        bool hit = row && (id <= 0 || row->costType == id); // what the tables don't know waits until they do
        if (hit) refunds[row->costType] += spentPoints(*row, info->level);
        return hit;
    });
    // Called after the records are gone and before the points come back, so Calculation finds only
    // what is still unlocked.
    Calculation::I().ResetResearch(id);
    for (auto& [type, points] : refunds) {
        cash().Add(type, points);
        Upward::I().FlyCash(UIId::ResearchUI, CashType(type));
    }
}

bool CompResearch::CheckResearchTypeUnlcok(int type) const {
    if (type <= 0) return std::ranges::any_of(researchList, [](auto& info) { return DataCache::Find<TableResearch>(info->id); });
    // For a single page, the row found for its point type stands for the whole page: it is open
    // once that study is unlocked.
    auto first = DataCache::GetTableData<TableResearch>([&](auto& row) { return row.costType == type; });
    return first && GetResearchInfo(first->researchId);
}

int CompResearch::StepsLeft(int pointType) const {
    int steps = 0;
    for (auto& row : DataCache::GetTable<TableResearch>()) {
        if (pointType > 0 && row.costType != pointType) continue;
        auto info = GetResearchInfo(row.researchId);
        // Unlocking counts as a step. With a top level of 10, a study at level 4 has 6 steps left
        // and a locked one 10. A type without rows gives 0 and so passes as complete.
        steps += CalcUtil::MaxSkillLevel - (info ? info->level : 0);
    }
    return steps;
}

// If a page costs 100 in full, 30 are spent and 20 in hand, 50 are lacking. The result falls below
// 0 when he holds more than he can use.
double CompResearch::PointsLacking(int pointType) const {
    int all = 0;
    for (auto& row : DataCache::GetTable<TableResearch>())
        if (row.costType == pointType) all += spentPoints(row, CalcUtil::MaxSkillLevel);
    return all - SpentPoints(pointType) - cash().GetCash(pointType);
}

const char* CompResearch::WhyNoPoints(int pointType, double num) const {
    // Has to be asked first: with everything learned nothing is lacking either, and the answer
    // would be EnoughPoints.
    if (CheckAllResearch(pointType)) return Refusal::ResearchComplete;
    const double lacking = PointsLacking(pointType);
    // With 50 lacking, 50 may be bought and 60 are too many; at 0 or below he already holds
    // enough.
    return lacking >= num ? nullptr : lacking > 0 ? Refusal::TooManyPoints : Refusal::EnoughPoints;
}
