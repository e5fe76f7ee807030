/*
 * Keeps the player's balances in one map from currency id to amount. Loading first fills the map
 * with the starting amounts, then lays the saved ones over it. Add and Reduce change a balance
 * before they call announce, so whoever handles CashUpdate gets the new amount.
 */
#include "state/goods/CompCash.h"
#include "core/EventMgr.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/tables/ItemRows.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/save/LocalData.h"
#include <cfloat>
#include <cmath>

void CompCash::Parse(LocalUser& self, const std::string& data) {
    CompCash saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    SetDefaultData(self); // currencies that came with an update begin as for a new player
    for (auto& [type, amount] : saved.cashDic) cashDic[type] = std::max(amount, 0.0);
    // The 1e-3 keeps rounding noise from adding a whole jewel: 2.5 becomes 3, while 3.0004 stays 3
    // and 0.0005 becomes 0.
    for (auto type : {CashType::GreenDiamond, CashType::BlueDiamond, CashType::RedDiamond}) // once paid in fractions
        if (auto jewels = cashDic.find(int(type))) *jewels = std::ceil(std::max(*jewels - 1e-3, 0.0));
}

void CompCash::SetDefaultData(LocalUser& self) {
    cashDic.clear();
    for (auto name = enumNames(CashType{}); name->name; name++) {
        auto row = DataCache::Find<TableCashType>(name->value);
        cashDic[name->value] = row ? row->InitCash : 0;
    }
}

static void announce(int cashType, double num, double change) {
    LocalData::WalletChanged();
    QEventMgr::I().dispatchEvent(GameEvent::CashUpdate, CashPropInfo{CashType(cashType), num, change});
}

bool CompCash::Add(int cashType, double value) {
    // Written as a negation so that NaN is turned away too, before cashDic can gain an entry.
    if (!(value > 0)) return false;
    auto& held = cashDic[cashType];
    held = std::min(held + value, DBL_MAX); // never infinite: it could not be saved
    announce(cashType, held, value);
    LocalData::RecordCash(CashType(cashType), value);
    return true;
}

bool CompCash::Reduce(int cashType, double value) {
    auto& held = cashDic[cashType];
    // Zero passes and is announced; NaN, a negative value or more than is held leaves the balance
    // unchanged.
    if (!(value >= 0 && value <= held)) return false;
    held -= value;
    announce(cashType, held, value);
    if (cashType == int(CashType::SuperCash))
        LocalData::GetComp<CompMission>().UpdateTask(MissionType::UseSuperCash, -1, std::trunc(value));
    return true;
}
