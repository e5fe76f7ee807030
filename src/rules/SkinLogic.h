#pragma once
#include "core/constants/Enums.h"
#include <array>

struct TableRoleSpine;

// How workers and managers look, and who had better wear something else.
struct SkinLogic {
    static std::array<float, 4> GetSkinColor(int skinId); // r, g, b, a; transparent black without one
    static const TableRoleSpine* GetRoleRes(int roleId);
    static const TableRoleSpine* GetSkinRoleRes(int skinId);
    static const TableRoleSpine* GetSuperBossRoleRes(int superBossId);
    // The workers who gain most by another outfit of theirs, at least a tenth more income in the present mine; None: nobody.
    static AreaType WhoCanDressBetter();
};
