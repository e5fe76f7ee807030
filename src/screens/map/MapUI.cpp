/*
 * Builds the world map and decides what it points the player to. OnBuilt collects planets,
 * buttons, lock and bubble, OnInit adds what needs the window, and OnShown clears the state of the
 * finger and starts listening for touches. A reply to an unlock comes in through UnlockMap, which
 * celebrates on the planet or mine concerned. Taps on mines go through DisplayPop to the single
 * bubble they all share, and ShowWhereToGo places miner and rocket from the saved progress.
 */
#include "screens/map/MapUI.h"
#include "core/Localization.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/map/MapJourney.h"
#include "screens/map/MapStars.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/UICommonFunc.h"

REGISTER_COMPONENT(MapUI)

static CompMap& save() { return LocalData::GetComp<CompMap>(); }

void MapUI::OnBuilt() {
    dragsThrough = true; // a drag that begins on a mine opens nothing
    for (int number = 1; number <= int(MapLogic::Planets().size()); number++) {
        auto* map = Need<MapMine>("map_100" + std::to_string(number));
        // Number 1 is the child map_1001 with the id 1001. Each planet also gets the one before
        // it, and the first gets null.
        map->SetMapId(1000 + number, this, mapList.empty() ? nullptr : mapList.back());
        mapList.push_back(map);
    }
    // The order is that of MapButtonType, by which GetButtion looks them up. It is not the order
    // of MapSystemBtn::Type: the expedition is 0 here and 2 there.
    const char* names[] = {"exploreBtn", "activity", "research", "collect", "super_boss",
                           "super_land", "badge",    "shop",     "collage"};
    for (size_t i = 0; i < btnList.size(); i++) btnList[i] = Need<MapSystemBtn>(names[i]);
    lockBtn = Need<MapLockInfo>("land_lock");
    lockBtn->map = this;
    GetButtion(MapButtonType::Land)->landLock = lockBtn;
    lockCtr = NeedController("landCtr");
    minePop = Need<MapInfoPop>("minePop");
    minePop->onEnter = UICommonFunc::EnterToDig;
    for (const char* name : {"lock_planet_1", "lock_planet_2"}) {
        auto* planet = Need<UiButton>(name);
        planet->refuses = [] { return true; };
        planet->onClick.Set([] { UIManager::I().ShowTip(QLocalization::Local("15_map_MapUI_comesoon")); });
    }
    Need("touch_bg")->onClick.Set([this] { HidePop(); });
    // The graph takes over the node; journey and workplace are plain pointers to what it holds and
    // must not be deleted here.
    journey = static_cast<MapJourney*>(Need<UiGraph>("journey")->SetNode(std::make_unique<MapJourney>()));
    workplace = static_cast<MapWorkplace*>(Need<UiGraph>("workplace")->SetNode(std::make_unique<MapWorkplace>()));
    auto sun = std::make_unique<SkeletonNode>("ani/sun/sun");
    sun->skeleton.Play("animation", true);
    sun->scale = {1.5f, 1.5f};
    Need<UiGraph>("spine_node")->SetNode(std::move(sun));
}

void MapUI::OnInit(UIWindow* window) {
    // The edge lights belong to the window's pane, which is not at hand before OnInit.
    mapSide = std::make_unique<MapSide>(*window->contentPane());
    auto* sky = window->Need<UiGraph>("stars");
    sky->centred = false;
    sky->SetNode(std::make_unique<MapStars>(this));
    for (auto* button : btnList) window->RegisterComp(button);
    for (auto* map : mapList) window->RegisterComp(map);
}

void MapUI::OnShown() {
    mapSide->ResetSides();
    moveIsHide = coasting = follows = touched = false; // a finger that is down already may be lifted here
    auto& events = QEventMgr::I();
    events.addEvent(GameEvent::UITouchMove, this, &MapUI::OnTouchMove);
    events.addEvent(GameEvent::UITouchScale, this, &MapUI::OnTouchScale);
    events.addEvent(GameEvent::UITouchBegan, this, &MapUI::OnTouchBegan);
    events.addEvent(GameEvent::UITouchEnd, this, &MapUI::OnTouchEnd);
    HearReply(this, &MapUI::UnlockMap);
}

void MapUI::Refresh() {
    lockCtr->SetPage(GuideMgr::I().CheckFuncOpen(FuncType::Mainland) ? "open" : "shut");
    minePop->Refresh();
    ShowWhereToGo();
}

void MapUI::RefreshPrices() { lockBtn->SetInfo(MapLogic::GetMainlandMapId()); }

void MapUI::OnHide() {
    HidePop();
    mapSide->ResetSides();
}

void MapUI::UpdatePerSecond(float) { minePop->Refresh(); }

void MapUI::UnlockMap(const S2CUnlockMapResponse& reply) {
    for (auto* map : mapList) {
        // An unlocked mine is looked for on each planet, and those without it give null. For an
        // unlocked planet this step is skipped and the id is compared below.
        auto* mine = reply.unlockType == UnlockType::Area ? map->FindMine(reply.unlockId) : nullptr;
        if (mine) {
            ThrowConfetti(mine->btn, 60);
            mine->Rise();
        }
        if (reply.unlockType != UnlockType::Map || map->MapId() != reply.unlockId) continue;
        HidePop(); // of a mine left behind
        LookAt(map->Middle());
        auto cheer = [map] {
            // The player may have left the map in the meantime, and then there is nothing to throw
            // confetti on.
            if (map->ActiveInHierarchy()) ThrowConfetti(map, 120);
        };
        After(0.6f, cheer).Bind(lifetime); // as it arrives
    }
}

const MapMine* MapUI::FindMine(int mineId, Vec2& place) const {
    // place is written before the planet is returned, in the map's own coordinates. If no planet
    // has the mine, place stays as it was.
    for (auto* map : mapList)
        if (auto* mine = map->FindMine(mineId)) return place = map->PlaceOf(mine->Place()), map;
    return nullptr;
}

// The mine has to lie on one of the planets. If its bubble is open the next tap is the enter
// button, else the mine itself, and on a closed planet the planet's lock.
UiComponent* MapUI::NextTap(int mineId) const {
    if (minePop->Visible() && minePop->MineId() == mineId) return minePop->Need<UiButton>("btn_enter");
    Vec2 place;
    auto* planet = FindMine(mineId, place);
    return planet->IsOpen() ? planet->FindMine(mineId)->btn : planet->Lock();
}

// The miner waves from the present mine; the rocket flies from the newest to what can be opened next.
void MapUI::ShowWhereToGo() {
    Vec2 place;
    auto* home = Need("workplace");
    // For a mine that lies elsewhere the miner is hidden, so the place he gets below does not
    // matter.
    home->SetVisible(FindMine(save().curAreaId, place));
    home->SetPosition(place.x, place.y);
    // An id that ends in 3 gives 2, as the workplaces count from 0.
    if (auto* row = MapLogic::GetMineConfig(save().curAreaId)) workplace->SetMine(row->MineId % 10 - 1);

    // last becomes the last open planet and next the first closed one. The rocket needs a mine to
    // open on last or, failing that, a closed planet.
    MapMine *last = nullptr, *next = nullptr;
    for (auto* map : mapList)
        if (map->IsOpen()) last = map;
        else if (!next) next = map;
    Need("journey")->SetVisible(last && (last->NextMine() || next));
    if (!last) return;
    if (auto* mine = last->NextMine()) {
        // The first mine of a planet has none before it there. The rocket then comes in from 620
        // above the planet's middle, where y is smaller.
        auto* before = last->FindMine(mine->mineId - 1);
        const Vec2 above{0, -60}, to = last->PlaceOf(mine->Place()) + above;
        journey->Fly(before ? last->PlaceOf(before->Place()) + above : last->Middle() - Vec2{0, 620}, to, !before);
    } else if (next) {
        Vec2 way = next->Middle() - last->Middle();
        // Made one unit long, way can be measured in map units. With middles 1000 apart the flight
        // runs from 440 to 740, clear of both planets. The two middles must not coincide.
        way = way * (1 / way.Length());
        journey->Fly(last->Middle() + way * 440, next->Middle() - way * 260, true);
    }
}

// A second tap on the same mine closes its bubble.
void MapUI::DisplayPop(int mineId, float x, float y) {
    // A tap on a mine that is not open closes the bubble as well, whichever mine it belonged to.
    if (!save().CheckAreaOpen(mineId) || (minePop->Visible() && minePop->MineId() == mineId)) return HidePop();
    travel.Kill(); // he has chosen where to look
    PlacePop({x, y});
    minePop->Open(mineId);
    // This comes last, since the bubble needs its place and its mine before the map can be moved
    // to show it whole.
    ShowWhole(*minePop);
}

// Close to the map's upper end there is no room above: the wallet would cover it.
void MapUI::PlacePop(Vec2 mine) {
    // This is the distance from the map's upper end, in screen units. If the mine lies at 400 and
    // bubble and roof take 300, a scale of 1 leaves 100, less than the bar's 150, and the flag is
    // set. At a scale of 2 it is 200 and there is room.
    const float top = (mine.y - MapInfoPop::Roof - minePop->Height() * minePop->ScaleY()) * ScaleY();
    minePop->PointAt(mine, top < TopBar);
}
