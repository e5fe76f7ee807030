#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"
#include "state/requests/Refusal.h"
#include <string>

// Base of every reply to a request.
struct NetMessageBase {
    int result = 1;     // 0 done, 1 refused, 2 refused for a value that doesn't fit
    std::string errMsg; // localisation key
    FIELDS(NetMessageBase, result, errMsg)

    void Success() { result = 0; }
    // Refuses, and tells the player why: the text of `msg`, then `extra`.
    void SetActionError(int code, const std::string& msg, const std::string& extra = "");
    bool Refuse(const char* why) { // return rep.Refuse(Refusal::NotOpenYet);
        SetActionError(1, why);
        return false;
    }
    bool IsOpen(FuncType feature);                // else refuses; FuncType::None always is
    bool InvalidValue(NetErrorCode code, int id); // return rep.InvalidValue(NetErrorCode::UngetBoss, bossId);
    // A config row is missing; only the analytics hear of it.
    template <class Table> bool TableError(int id, const std::string& extra = "") {
        LogTableError(typeOf<Table>().name, id, extra);
        return false;
    }

private:
    static void LogTableError(const char* table, int id, const std::string& extra);
};
