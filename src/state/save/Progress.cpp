/*
 * Measures how far a save has come, so that copies can be compared. TotalOf adds up the mines,
 * progressOf builds a row of figures on it, and from that row HeldBy makes one number while
 * IsFurther compares place by place. ProgressOf gets the number for stored text, by reading it
 * into a LocalUser of its own.
 */
#include "state/save/Progress.h"
#include "core/constants/LocalKey.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/save/CompRecord.h"
#include "state/save/LocalUser.h"
#include <vector>

MineTotal TotalOf(const LocalUser& save) {
    MineTotal total;
    auto& map = save.Extra->GetComp<CompMap>();
    auto add = [&](const AreaInfo& area) {
        total.mines++;
        total.revives += area.reviveLevel;
        for (auto& tier : area.tierInfos) total.levels += tier->level;
    };
    for (auto& planet : map.mapList)
        for (auto& area : planet->areaList) add(*area);
    for (auto& area : map.unknownAreas) // they wait, and aren't lost
        if (area->blockId == 0) add(*area);
    return total;
}

// Only what never falls while playing: a later save of the same game is at least as far in each.
static std::vector<double> progressOf(const LocalUser& user) {
    auto& extra = *user.Extra;
    auto& map = extra.GetComp<CompMap>();
    auto total = TotalOf(user);
    double landMines = 0, skinLevels = 0;
    for (auto& block : map.blockList) landMines += double(block->areaList.size());
    auto& skins = extra.GetComp<CompSkin>();
    for (auto list : {&skins.skinList, &skins.unknownSkins})
        for (auto& skin : *list) skinLevels += skin->level;
    // IsFurther pairs these by position. A figure that could fall would make an older copy look
    // further.
    return {extra.GetComp<CompRecord>().totalLevel,
            double(total.mines),
            double(total.revives),
            landMines,
            double(map.mapList.size()),
            double(map.hireSuperBossCount),
            skinLevels,
            double(extra.GetComp<CompExhibits>().collages.size()),
            double(extra.GetComp<CompShop>().buyGoodsIds.size()),
            double(extra.GetComp<CompActivity>().historyActivity.size())};
}

double HeldBy(const LocalUser& save) {
    auto total = TotalOf(save);
    // Two mines with 300 levels and one revive give 1 + 300 + 20000 + 100000 = 120301, before the
    // figures below are added. The 1 sets an empty save apart from the zeros that ProgressOf
    // returns for other keys.
    double holds = 1 + total.levels + 1e4 * total.mines + 1e5 * total.revives; // a revive gives up a mine's levels
    for (double progress : progressOf(save)) holds += progress;
    return holds;
}

std::pair<double, double> ProgressOf(const std::string& key, const std::string& text) {
    if (!key.starts_with(LocalKey::DATA_KEY)) return {};
    LocalUser save("");
    fromJson(jsonRemains(text), save.Info);
    save.Extra = std::make_unique<LocalUserExtra>(save);
    // Info must be read first, as the components' text lies inside it. The result is ignored: a
    // damaged save is measured by what could be read.
    save.Extra->ReadAsItStands(jsonRemains(save.Info.Extra));
    return {HeldBy(save), save.Info.SeenTime.unix()};
}

bool IsFurther(const LocalUser& copy, const LocalUser& than) {
    auto a = progressOf(copy), b = progressOf(than);
    for (size_t i = 0; i < a.size(); i++)
        if (a[i] > b[i]) return true;
    auto& earned = than.Extra->GetComp<CompRecord>().cashDic;
    // Only the copy's own types are gone through; one that just the other save has can't make the
    // copy further.
    for (auto& [type, amount] : copy.Extra->GetComp<CompRecord>().cashDic)
        if (amount > earned.get(type)) return true;
    return false;
}
