#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"

// Lifetime progress: it never falls, so it tells which of two copies of a save is further.
struct CompRecord : IUserComp {
    double totalLevel = 0;
    OrderedMap<CashType, double> cashDic; // mine cash and chips ever earned
    std::vector<std::string> awards;      // of the game service, also those won while signed out
    FIELDS(CompRecord, totalLevel, cashDic, awards)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    bool IsEmpty() const { return totalLevel <= 0 && cashDic.empty(); }
    void AddCashRecord(CashType type, double num);
    void AddLevelRecord(int levels) {
        if (levels > 0) totalLevel += levels;
    }
    void ForceResetToUserCurrentData(LocalUser& self); // for saves older than the record
};
