#include "screens/map/MapNews.h"
#include "core/constants/Features.h"
#include "core/tables/ResearchRows.h"
#include "rules/MapLogic.h"
#include "rules/OfferLogic.h"
#include "rules/SkinLogic.h"
#include "rules/SuperBossLogic.h"
#include "screens/exhibits/Exhibit.h"
#include "screens/research/ResearchState.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

static constexpr MapNews::Place places[] = {MapNews::Laboratory, MapNews::SuperManagers, MapNews::Museum,
                                            MapNews::Mainland,   MapNews::Wardrobe,      MapNews::Mines};

static double timesToPay(const Price& price) {
    return std::floor(LocalData::GetComp<CompCash>().GetCash(price.type) / price.amount);
}

static double studies() {
    double count = 0;
    for (auto* study : StudiesToPay())
        count += timesToPay({CashType(study->costType), double(ResearchState(study->researchId).price)});
    return count;
}

static double pieces() {
    size_t count = 0;
    for (size_t page = 0; page < MapLogic::Planets().size(); page++) count += Exhibit::Waiting(int(page)).size();
    return double(count);
}

// An arrow leads to the first outfit.
static bool betterOutfit() {
    return GuideMgr::I().CheckGuideFinish(FuncGuideType::UseSkin) && SkinLogic::WhoCanDressBetter() != AreaType::None;
}

// By all others that earn the present mine's cash.
static bool payToCollect() {
    auto& map = LocalData::GetComp<CompMap>();
    const CashType cash = MapLogic::CurrentCashType();
    double held = 0;
    for (auto& area : map.AllAreas())
        if (area->mineId != map.curAreaId && MapLogic::GetAreaCashType(area->mineId) == cash) held += area->storeCash;
    return map.CheckCollectFuncOpen() && OfferLogic::IsWorthCollecting(cash, held);
}

// How much there is to do; it grows as soon as he has enough for one more.
static double waiting(MapNews::Place place) {
    switch (place) {
    case MapNews::Laboratory: return GuideMgr::I().CheckFuncOpen(FuncType::Research) ? studies() : 0;
    case MapNews::SuperManagers: {
        auto price = SuperBossLogic::HirePrice();
        return price ? timesToPay(*price) : 0;
    }
    case MapNews::Museum: return pieces();
    case MapNews::Mainland: return Mainland().StarsOpenMore();
    case MapNews::Wardrobe: return betterOutfit();
    case MapNews::Mines: return payToCollect();
    }
    return 0;
}

// What waits there, and how much of it he has seen, this player on this day.
struct Known {
    double waits = 0, there = 0, fromMap = 0, onTheWay = 0;
};

static Known& known(MapNews::Place place) {
    static std::array<Known, std::size(places)> all;
    static std::pair<int, DateTime> last;
    const std::pair now(LocalData::Changes().player, LocalData::GetUser().NextNewDay());
    if (std::exchange(last, now) != now) all = {};
    Known& news = all[place];
    news.waits = waiting(place);
    // Another planet suits another outfit, and pay always comes in: these call once a day.
    if (place == MapNews::Wardrobe || place == MapNews::Mines) return news;
    for (double* seen : {&news.there, &news.fromMap, &news.onTheWay})
        *seen = std::min(*seen, news.waits); // what he has used is gone, and the next is news
    return news;
}

bool MapNews::Calls(Place place) {
    const Known& news = known(place);
    return news.waits > news.there;
}

bool MapNews::BringsHim(Place place) {
    Known& news = known(place);
    if (news.waits <= std::max(news.there, news.onTheWay)) return false;
    news.onTheWay = news.waits;
    return true;
}

bool MapNews::CallToMap() {
    return std::ranges::any_of(places, [](Place place) {
        const Known& news = known(place);
        return news.waits > std::max(news.there, news.fromMap);
    });
}

void MapNews::Seen(Place place) {
    Known& news = known(place);
    news.there = std::max(news.there, news.waits);
}

void MapNews::SeenOnMap() {
    for (Place place : places) {
        Known& news = known(place);
        news.fromMap = std::max(news.fromMap, news.waits);
    }
}
