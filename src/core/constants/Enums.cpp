/*
 * Supplies the lists that pair an enumeration's names with its numbers, reached through the
 * enumNames() overloads that Enums.h declares. Most pairs are written out by hand and have to
 * agree with the enumerations; those of UIId come from the same UI_IDS list that its header
 * supplies. Since saved maps write these names as keys, a name's spelling is part of the save
 * format, odd ones such as "ReseachPointGold" included.
 */
#include "core/Record.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"

// Numbers jump, from 1 to 10001 for instance, so each name carries its own and its place in the
// list says nothing.
ENUM_NAMES(CashType, {"None", -1}, {"SuperCash", 1}, {"Gold", 10001}, {"Ice", 10002}, {"Fire", 10003}, {"Dawn", 10004},
           {"Dusk", 10005}, {"GreenChip", 20001}, {"BlueChip", 20002}, {"RedChip", 20003}, {"GreenDiamond", 30001},
           {"BlueDiamond", 30002}, {"RedDiamond", 30003}, {"ReseachPointGold", 40001}, {"ReseachPointIce", 40002},
           {"ReseachPointFire", 40003}, {"ReseachPointDawn", 40004}, {"ReseachPointDusk", 40005}, {"Activity1", 50001},
           {"Activity2", 50002}, {"Activity3", 50003}, {"Activity4", 50004}, {"Activity5", 50005}, {"Activity6", 50006},
           {"Activity7", 50007}, {"Activity8", 50008}, {"Activity9", 50009}, {"Activity10", 50010}, {"Activity11", 50011},
           {"Activity12", 50012}, {"Activity13", 50013}, {"Activity14", 50014}, {"Activity15", 50015}, {"Activity16", 50016},
           {"Activity17", 50017}, {"Activity18", 50018}, {"Activity19", 50019}, {"Activity20", 50020}, {"Activity21", 50021},
           {"Activity22", 50022}, {"Activity23", 50023}, {"Activity24", 50024}, {"Activity25", 50025}, {"Activity26", 50026},
           {"Activity27", 50027}, {"Activity28", 50028}, {"Activity29", 50029}, {"MAX", 999999})
ENUM_NAMES(ScorePopPos, {"SetUI", 0}, {"Tier_4", 1}, {"Tier_9", 2}, {"LeftIcon", 3})
ENUM_NAMES(AreaType, {"None", -1}, {"Miner", 1}, {"Elevator", 2}, {"Warehouse", 3})
ENUM_NAMES(DifficultyType, {"Easy", 1}, {"Normal", 2}, {"Hard", 3})
ENUM_NAMES(RandomEventType, {"None", 0}, {"WartchAd", 1}, {"AreaLevelUp", 2}, {"ResetSkill", 3}, {"Invest", 4}, {"Shopper", 5},
           {"Normal", 6})
ENUM_NAMES(NetErrorCode, {"None", 0}, {"UngetBoss", 10000}, {"SuperBossQualityError", 10001}, {"SuperBossAssigning", 10002},
           {"NormalBossAssigning", 10003}, {"SuperBossUnassignError", 10004}, {"BossSkillInUsing", 10005},
           {"BossAreaTypeError", 10006}, {"ReseachUnlock", 20000}, {"ResearchToMapIdError", 20001}, {"TierInfoNone", 30000},
           {"BlockAreaDiff", 30001}, {"BlockHasUnlock", 30002}, {"TierMaxLevel", 30003}, {"TaskUnfinish", 30004},
           {"DailyCashRewardCountError", 40000}, {"DailyRewardDayError", 40001}, {"MapDataReset", 50000},
           {"ShopDataReset", 50001}, {"SkinDataReset", 50002})

#define ID(name, number) {#name, number},
const EnumName* enumNames(UIId) {
    // ID turns each entry into its name as text and its number. The pair with the null name marks
    // the end, as the returned pointer carries no length. The list is static so that the pointer
    // stays valid after the call; the argument only selects the overload.
    static const EnumName list[] = {UI_IDS(ID){nullptr, 0}};
    return list;
}
#undef ID
