/*
 * Tells whether stepping between stations is open, and moves an area and tier one place along the
 * ring, with the view following.
 */
#include "screens/mine/StationRing.h"
#include "core/constants/Features.h"
#include "engine/ui/UiRoot.h"
#include "rules/Calculation.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"

bool StationRing::IsOpen() {
    return GameGuideCtrl::GetGuideState(GameGuideType::AppearUpgradeBtn) &&
           GameGuideCtrl::GetGuideState(GameGuideType::AppearWareHouse);
}

void StationRing::Step(AreaType& area, int& tierId, int direction) {
    auto* mine = Calculation::I().GetMineCalculator(LocalData::GetComp<CompMap>().curAreaId);
    if (!mine) return;
    const int tiers = mine->tierCount, stations = tiers + 2;
    int place = area == AreaType::Elevator ? 0 : area == AreaType::Warehouse ? tiers + 1 : tierId;
    // With 5 tiers there are 7 places. From the warehouse, 6 + 1 wraps to 0, the elevator; adding
    // the count keeps 0 - 1 from going negative and gives 6.
    place = (place + direction + stations) % stations;
    area = place == 0 ? AreaType::Elevator : place > tiers ? AreaType::Warehouse : AreaType::Miner;
    // Elevator and warehouse always count as tier 1.
    tierId = area == AreaType::Miner ? place : 1;
    GameQuick::MoveToTier(area, tierId);
    UiRoot::I().ForgetTaps(); // he goes through them one by one, as if he scrolled
}
