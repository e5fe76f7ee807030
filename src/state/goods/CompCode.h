/*
 * Declares the save component that remembers which gift codes were used, so that a repeated code
 * pays nothing more.
 */
#pragma once
#include "state/save/IUserComp.h"

struct NetMessageBase;

// Gift codes the player has used.
struct CompCode : IUserComp {
    std::vector<int> ReceivedCodes;
    FIELDS(CompCode, ReceivedCodes)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    bool CheckCode(int codeId) const;
    bool ExchangeAward(int codeId, NetMessageBase& rep);
};
