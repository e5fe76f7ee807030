#pragma once
#include <array>

struct TableRoleSpine;

// How workers and managers look.
struct SkinLogic {
    static std::array<float, 4> GetSkinColor(int skinId); // r, g, b, a; transparent black without one
    static const TableRoleSpine* GetRoleRes(int roleId);
    static const TableRoleSpine* GetSkinRoleRes(int skinId);
    static const TableRoleSpine* GetSuperBossRoleRes(int superBossId);
};
