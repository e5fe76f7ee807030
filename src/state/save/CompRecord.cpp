/*
 * Restores the lifetime record and adds to it, never subtracting.
 */
#include "state/save/CompRecord.h"
#include "core/constants/Cash.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalUser.h"

void CompRecord::Parse(LocalUser& self, const std::string& data) {
    CompRecord saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
}

void CompRecord::SetDefaultData(LocalUser& self) { *this = {}; }

// Spending, passed as a negative number, is ignored, and a refused call creates no entry, so
// IsEmpty stays true.
void CompRecord::AddCashRecord(CashType type, double num) {
    if (num > 0 && type >= CashType::Gold && int(type) <= 30000) cashDic[type] += num;
}

// Adds without clearing, so start from an empty record: tiers at levels 3 and 5 add 8 on each
// call.
void CompRecord::ForceResetToUserCurrentData(LocalUser& self) {
    for (auto& [type, amount] : self.Extra->GetComp<CompCash>().cashDic) AddCashRecord(CashType(type), amount);
    for (auto& map : self.Extra->GetComp<CompMap>().mapList)
        for (auto& area : map->areaList)
            for (auto& tier : area->tierInfos) AddLevelRecord(tier->level);
}
