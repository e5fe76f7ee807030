/*
 * Looks up the table row of a music type and passes its Res to Upward, as background music or as a
 * sound; without a row, or with Effect unset, nothing plays.
 */
#include "rules/MusicLogic.h"
#include "core/tables/MusicRows.h"
#include "state/Upward.h"

static const TableMusic* playable(MusicType type) {
    auto row = DataCache::GetTableData<TableMusic>([&](auto& r) { return r.Type == int(type); });
    return row && row->Effect ? row : nullptr;
}

void MusicLogic::PlayMusicBgm(MusicType musicType) {
    if (auto row = playable(musicType)) Upward::I().PlayMusic(row->Res);
}

void MusicLogic::PlayMusicBountd(MusicType musicType) {
    if (auto row = playable(musicType)) Upward::I().PlaySound(row->Res, row->Recycle);
}
