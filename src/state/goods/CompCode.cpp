/*
 * Turns a gift code's row in TableExchangeCode into items in the bag and remembers the code's id.
 * ExchangeAward reads the whole reward text first, then records the id and hands out the items, so
 * a malformed row pays nothing and isn't marked as used.
 */
#include "state/goods/CompCode.h"
#include "core/tables/GiftRows.h"
#include "core/tables/ItemRows.h"
#include "state/goods/CompBag.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <charconv>

void CompCode::Parse(LocalUser& self, const std::string& data) {
    CompCode saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    ReceivedCodes = std::move(saved.ReceivedCodes);
}

void CompCode::SetDefaultData(LocalUser& self) { ReceivedCodes.clear(); }

bool CompCode::CheckCode(int codeId) const { return std::count(ReceivedCodes.begin(), ReceivedCodes.end(), codeId); }

// "90001_50,30001_2": items and their counts. Empty when any entry is malformed.
static std::vector<RewardInfo> readRewards(const std::string& text) {
    std::vector<RewardInfo> rewards;
    const char *at = text.data(), *end = at + text.size();
    while (true) {
        RewardInfo reward;
        auto id = std::from_chars(at, end, reward.value);
        // A number too large for the field fails here as well. The test against end must come
        // before the character after the digits is read.
        if (id.ec != std::errc() || id.ptr == end || *id.ptr != '_') return {};
        auto num = std::from_chars(id.ptr + 1, end, reward.num);
        if (num.ec != std::errc() || reward.num < 1 || !DataCache::Find<TableItem>(reward.value)) return {};
        rewards.push_back(reward);
        if (num.ptr == end) return rewards;
        if (*num.ptr != ',') return {};
        // After a comma at the very end the next round finds no digits and returns an empty list.
        at = num.ptr + 1;
    }
}

bool CompCode::ExchangeAward(int codeId, NetMessageBase& rep) {
    auto row = DataCache::Find<TableExchangeCode>(codeId);
    // A code used before succeeds again without paying again.
    if (row && CheckCode(codeId)) return true;
    auto rewards = row ? readRewards(row->Reward) : std::vector<RewardInfo>();
    if (rewards.empty()) return rep.TableError<TableExchangeCode>(codeId);
    ReceivedCodes.push_back(codeId);
    for (auto& reward : rewards) LocalData::GetComp<CompBag>().AddReward(reward.value, reward.num);
    return true;
}
