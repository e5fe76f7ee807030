#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"

// Payload of GameEvent::CashUpdate.
struct CashPropInfo {
    CashType type{};
    double num = 0;    // held now
    double change = 0; // added or taken, always positive
};

// The wallet: every currency the player holds.
struct CompCash : IUserComp {
    OrderedMap<int, double> cashDic;
    FIELDS(CompCash, cashDic)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    double GetCash(int cashType) const { return cashDic.get(cashType, 0); }
    double GetCash(CashType cashType) const { return GetCash(int(cashType)); }
    bool CheckEnough(int cashType, double value) const { return value <= GetCash(cashType); }
    bool CheckEnough(CashType cashType, double value) const { return CheckEnough(int(cashType), value); }
    bool Add(int cashType, double value); // false, and nothing happens, unless value > 0
    bool Add(CashType cashType, double value) { return Add(int(cashType), value); }
    bool Reduce(int cashType, double value); // false when there is not enough
    bool Reduce(CashType cashType, double value) { return Reduce(int(cashType), value); }
    void Clear(int cashType, double value = 0) { cashDic[cashType] = value; } // silently
    void Clear(CashType cashType, double value = 0) { Clear(int(cashType), value); }
};
