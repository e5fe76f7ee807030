/*
 * Looks up colours and spine rows for skins, roles and super managers, with null where a row is
 * missing, and compares the player's outfits by the income they would add.
 */
#include "rules/SkinLogic.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/SkinRows.h"
#include "rules/Calculation.h"
#include "state/growth/CompSkin.h"
#include "state/save/LocalData.h"
#include <charconv>

std::array<float, 4> SkinLogic::GetSkinColor(int skinId) {
    auto row = DataCache::Find<TableSkin>(skinId);
    if (!row) return {};
    std::array<float, 4> colour{0, 0, 0, 1};
    auto& text = row->Color; // #RRGGBB or #RRGGBBAA
    // Channel i needs 2 * i + 3 characters, so #FF8000 fills three channels and alpha keeps its 1.
    for (size_t i = 0; i < 4 && text.size() >= 2 * i + 3; i++) {
        // Stays 0 when the two characters are no hex digits.
        int part = 0;
        std::from_chars(text.data() + 2 * i + 1, text.data() + 2 * i + 3, part, 16);
        colour[i] = float(part) / 255;
    }
    return colour;
}

const TableRoleSpine* SkinLogic::GetRoleRes(int roleId) { return DataCache::Find<TableRoleSpine>(roleId); }
const TableRoleSpine* SkinLogic::GetSkinRoleRes(int skinId) {
    auto skin = DataCache::Find<TableSkin>(skinId);
    return skin ? GetRoleRes(skin->RoleId) : nullptr;
}
const TableRoleSpine* SkinLogic::GetSuperBossRoleRes(int superBossId) {
    auto boss = DataCache::Find<TableSuperBoss>(superBossId);
    return boss ? GetRoleRes(boss->RoleId) : nullptr;
}

AreaType SkinLogic::WhoCanDressBetter() {
    AreaType who = AreaType::None;
    double most = 0.1;
    for (auto& outfit : LocalData::GetComp<CompSkin>().skinList) {
        const double gain = Calculation::I().GainBy(*outfit);
        // The bar starts at a tenth and rises with each better outfit; of equal gains the later
        // one wins.
        if (gain >= most) most = gain, who = AreaType(DataCache::Find<TableSkin>(outfit->id)->SkinType);
    }
    return who;
}
