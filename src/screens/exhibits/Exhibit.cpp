/*
 * Looks up museum exhibits by page and place and compares their pieces with the player's
 * collection. Nothing is cached, so results follow the save data at each call.
 */
#include "screens/exhibits/Exhibit.h"
#include "core/NumberFormatter.h"
#include "core/tables/ExhibitRows.h"
#include "state/growth/CompExhibits.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include <algorithm>

static const CompExhibits& hall() { return LocalData::GetComp<CompExhibits>(); }

const TableExhibits* Exhibit::At(int page, Place place) {
    return DataCache::GetTableData<TableExhibits>([&](auto& row) { return row.PageType == page && row.Extra == place; });
}

int Exhibit::Placed(const TableExhibits& row) { return int(hall().GetAllCollage(row.ExhibitionID).size()); }

bool Exhibit::IsFinished(const TableExhibits& row) { return Placed(row) >= row.CollageNum; }

std::vector<int> Exhibit::Waiting(int page) {
    std::vector<int> ids;
    // Fixes the order of the returned ids; a place without an exhibit adds nothing.
    for (Place place : {Big, Small, Mid})
        if (auto* row = At(page, place))
            for (int id : hall().GetNotUseCollage(row->ExhibitionID)) ids.push_back(id);
    return ids;
}

std::vector<const TableCollage*> Exhibit::Missing(const TableExhibits& row) {
    auto pieces = DataCache::GetTableDataList<TableCollage>(
        [&](auto& piece) { return piece.ExhibitionID == row.ExhibitionID && !hall().CheckCollage(piece.CollectionID); });
    // Sorts within runs of neighbouring pieces with equal MineId, leaving the mines in table
    // order. Mines 1, 1, 2 with Reborn 2, 0, 1 come out as 0, 2, 1. A mine split over separate
    // runs isn't merged.
    for (auto from = pieces.begin(); from != pieces.end();) { // mine by mine
        auto to = std::find_if(from, pieces.end(), [&](auto* piece) { return piece->MineId != (*from)->MineId; });
        // Stable, so pieces with equal Reborn keep their table order.
        std::stable_sort(from, to, [](auto* a, auto* b) { return a->Reborn < b->Reborn; });
        from = to;
    }
    return pieces;
}

std::vector<std::string> Exhibit::Bonus(const TableExhibits& row) {
    // Property is a fraction: 0.25 is formatted as 25 before the percent sign.
    return {CashIcon(CashType(row.IconType)), NumberFormatter::MinifyFormat(row.Property * 100) + "%"};
}
