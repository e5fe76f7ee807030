/*
 * Answers which features are open by asking CompGuide in the current save, and finds the table row
 * of a guide.
 */
#include "state/GuideMgr.h"
#include "core/tables/Tables.h"
#include "state/CompGuide.h"
#include "state/LocalData.h"

void GuideMgr::Clear() { FinishGuideDays = 0; }
// This is a copy: it must be taken after the login refresh has raised the count, and later changes
// in CompGuide don't reach it.
void GuideMgr::InitWithData(LocalUserExtra& data) { FinishGuideDays = data.GetComp<CompGuide>().finishGuideDays; }
// CompGuide stores plain ints, so renumbering FuncType would change what the stored ids mean.
bool GuideMgr::CheckFuncOpen(FuncType type) { return LocalData::GetComp<CompGuide>().CheckFuncOpen(int(type)); }
void GuideMgr::SetFuncOpen(FuncType type) { LocalData::GetComp<CompGuide>().OpenFunc(int(type)); }
void GuideMgr::OnTierUpdate(const AreaInfo& info, int mineId, int tier, int level) {}
void GuideMgr::OnMapUnlock(int mapId) {}
bool GuideMgr::Guide(FuncGuideType type) { return false; }
void GuideMgr::FinishGuide(FuncGuideType type) {}
bool GuideMgr::CheckGuideFinish(FuncGuideType type) const { return false; }
const TableSystemGuide* GuideMgr::GetGuideCfg(FuncGuideType type) const {
    return DataCache::GetTableData<TableSystemGuide>([&](auto& row) { return row.GuideType == int(type); });
}
