/*
 * Reads the four shared records at the first call of I() and keeps them until a reset drops them.
 */
#include "scene/appearance/SceneryRecords.h"
#include "core/Reset.h"
#include "scene/MineUtils.h"
#include <memory>

static std::unique_ptr<SceneryRecords> records;
static OnReset reset([] { records.reset(); });

const SceneryRecords& SceneryRecords::I() {
    // After a reset they are read anew, so a reference from before it must not be used.
    if (!records)
        records = std::make_unique<SceneryRecords>(SceneryRecords{
            LoadSceneryRecord<MapResourceTierBase>(MineUtils::TierBaseResCfgPath),
            LoadSceneryRecord<MapResourceHouse>(MineUtils::HouseResCfgPath),
            LoadSceneryRecord<MapResourceShaft>(MineUtils::ShaftResCfgPath),
            LoadSceneryRecord<MapResourceDecorate>(MineUtils::DecorateCfgPath),
        });
    return *records;
}
