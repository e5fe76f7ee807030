#include "core/Clock.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "scene/InputMgr.h"
#include "screens/map/MapUI.h"
#include "ui/UIManager.h"
#include <algorithm>
#include <cmath>
#include <utility>

// How the world map follows fingers, glides, gives way at its ends, and travels to a place.

static float screenWidth() { return UiRoot::I().Width(); }
static float screenHeight() { return UiRoot::I().Height(); }
static Vec2 middleOf(const UiObject& place, const MapUI& map) {
    return map.RootMatrix().Inverse() * place.LocalToRoot({place.Width() / 2, place.Height() / 2});
}
static Vec2 focus() { return {screenWidth() / 2, screenHeight() / 3}; } // where a place comes to lie

// ---------- fingers ----------

bool MapUI::CheckMoveAble() const {
    auto* top = UIManager::I().GetTopShownUI();
    return !moveIsHide && (!top || top->GetUIId() == UIId::Main);
}

// A finger stops the map on its way to a place; after a tap it goes on there, after a drag it stays with the player.
void MapUI::OnTouchBegan() {
    mapSide->OnTouchBegan();
    coasting = follows = false;
    touched = true;
    travel.Pause();
}

// Whoever stops the map with his finger as it glides on doesn't mean the place that is just there.
bool MapUI::Halt() { return coasting && speed.Length() > 200; } // as in lists

// The steps that follow the release are the reader's own glide; the map glides by itself, see Update.
void MapUI::OnTouchMove(const EventData& data) {
    auto* step = std::any_cast<Vec2>(&data);
    follows = mapSide->Touched() && CheckMoveAble();
    if (!step || !follows) return;
    travel.Kill();
    Move(*step * (GameCfg::MapTouchScale / UiRoot::I().Scale()));
}

// Only a finger that drags the map and lifts throws it: not two that zoom, nor one that another app took away.
void MapUI::OnTouchEnd(const EventData& data) {
    mapSide->OnTouchEnd();
    auto* lifted = std::any_cast<InputPosition>(&data);
    speed = lifted && follows ? lifted->speed * (GameCfg::MapTouchScale / UiRoot::I().Scale()) : Vec2{};
    coasting = true;
    travel.Resume();
}

void MapUI::Move(Vec2 step) {
    SetPosition(X() + step.x, Y() + step.y);
    const Vec2 wanted{X(), Y()};
    if (!CheckEdge()) return;
    mapSide->ReachEdge(edgeReached, step);
    Yield(wanted - Vec2{X(), Y()});
}

// True when it had to be held back.
bool MapUI::CheckEdge() {
    auto flag = [this](MapSideEnum side) { edgeReached[size_t(side)] = true; };
    edgeReached.fill(false);
    const float right = screenWidth() - Width() * ScaleX(), bottom = screenHeight() - Height() * ScaleY();
    if (right > 0) SetX(right / 2), flag(MapSideEnum::Left); // a tablet is wider than the map seen from afar
    else if (X() < right) SetX(right), flag(MapSideEnum::Right);
    else if (X() > 0) SetX(0), flag(MapSideEnum::Left);
    if (bottom > 0) SetY(bottom), flag(MapSideEnum::Up);
    else if (Y() < bottom) SetY(bottom), flag(MapSideEnum::Down);
    else if (Y() > 0) SetY(0), flag(MapSideEnum::Up);
    return std::ranges::count(edgeReached, true) > 0;
}

// Past its end the map follows ever less, and comes back as soon as it can.
void MapUI::Yield(Vec2 surplus) {
    auto give = [](float at, float more) { return at + more * 0.45f * std::max(0.f, 1 - std::fabs(at) / 90); };
    beyond = {give(beyond.x, surplus.x), give(beyond.y, surplus.y)};
}

void MapUI::OnTouchScale(const EventData& data) {
    auto* apart = std::any_cast<float>(&data);
    if (!apart || !CheckMoveAble()) return;
    touched = true; // by the wheel, too
    travel.Kill();
    arrival.Kill();
    const float scale = ScaleX() + *apart / UiRoot::I().Scale() / screenHeight();
    ZoomAbout({screenWidth() / 2, screenHeight() / 2}, std::clamp(scale, GameCfg::DefaultScaleMin, GameCfg::DefaultScaleMax));
    CheckEdge();
    for (auto* map : mapList) map->SetMapInfoComp(ScaleX());
}

void MapUI::SetZoom(float scale) {
    SetScale(scale);
    for (auto* map : mapList) map->KeepReadable(scale);
    for (auto* place : btnList) place->KeepReadable(scale);
    minePop->SetScale(MapLabelSize(scale));
    if (Vec2 mine; minePop->Visible() && FindMine(minePop->MineId(), mine)) PlacePop(mine);
    lockBtn->SetScale(std::min(1.4f, MapLabelSize(scale)));
}

// The point of the map under that point of the screen stays there.
void MapUI::ZoomAbout(Vec2 screen, float scale) {
    const Vec2 place = (Vec2{X(), Y()} - screen) * (scale / ScaleX()) + screen;
    SetZoom(scale);
    SetPosition(place.x, place.y);
}

// ---------- by itself ----------

// Let go, the map keeps the finger's speed and loses it softly, on a way as long as the finger's in 0.3 s.
void MapUI::Update(float dt, float, int) {
    if (dt <= 0) return;
    const Vec2 screen{screenWidth(), screenHeight()};
    if (!travel.Running() && !arrival.Running() && std::exchange(checkedFor, screen) != screen) CheckEdge();
    const bool noFinger = InputMgr::source && InputMgr::source->touches.empty();
    if (mapSide->Touched() && noFinger) OnTouchEnd({}); // after a pinch, or taken away
    if (!CheckMoveAble()) speed = {};                   // a throw ends behind a window
    else if (coasting) {
        Move(speed * dt);
        speed = speed * std::exp(-dt / 0.3f);
        if (edgeReached[size_t(MapSideEnum::Left)] || edgeReached[size_t(MapSideEnum::Right)]) speed.x *= 0.8f;
        if (edgeReached[size_t(MapSideEnum::Up)] || edgeReached[size_t(MapSideEnum::Down)]) speed.y *= 0.8f;
        coasting = speed.Length() > 4;
    }
    if (beyond == Vec2{}) return;
    if (!mapSide->Touched()) beyond = beyond * std::exp(-11 * dt);
    if (beyond.Length() < 0.3f) beyond = {};
    SetProp(UiProp::ShiftX, beyond.x);
    SetProp(UiProp::ShiftY, beyond.y);
}

void MapUI::MoveTo(float x, float y) {
    travel.Kill();
    arrival.Kill();
    coasting = false;
    SetZoom(GameCfg::DefaultScale);
    const Vec2 at = focus();
    SetPosition(at.x - x * ScaleX(), at.y - y * ScaleY());
    CheckEdge();
}

void MapUI::MoveTo(const UiObject* place) {
    const Vec2 middle = middleOf(*place, *this);
    MoveTo(middle.x, middle.y);
}

void MapUI::MoveToCurrentMine() {
    const int mineId = Calculation::I().currentMineId;
    Vec2 place;
    if (auto* map = FindMine(mineId, place)) ShowPlanet(*map);
    else if (auto* way = WayInto(mineId)) MoveTo(way);
}

// The place that leads to a mine which lies on no planet.
const UiObject* MapUI::WayInto(int mineId) const {
    const auto type = MapLogic::GetMapType(mineId);
    return type == MapType::Mainland   ? GetButtion(MapButtonType::Land)
           : type == MapType::Activity ? GetButtion(MapButtonType::Activity)
                                       : nullptr;
}

Vec2 MapUI::PlaceOf(int mineId) const {
    Vec2 place;
    if (FindMine(mineId, place)) return place;
    auto* way = WayInto(mineId);
    return way ? middleOf(*way, *this) : LocalMatrix().Inverse() * focus();
}

// Whole, its name just below the wallet; under it the way to the next one can be seen.
void MapUI::ShowPlanet(const MapMine& planet) {
    const Vec2 middle = planet.Middle();
    MoveTo(middle.x, middle.y);
    const float spare = std::max(0.f, screenHeight() - UiRoot::DesignHeight) / 4;
    SetY(TopBar + spare - (middle.y + planet.NameAbove()) * ScaleY());
    CheckEdge();
}

// A bubble that opens near the edge of the screen brings the map along. False: part of it was hidden.
bool MapUI::ShowWhole(const UiObject& place) {
    const Vec2 rising{0, place.GetProp(UiProp::ShiftY).n[0]}; // a bubble has just begun to
    const Affine onMap = RootMatrix().Inverse() * place.RootMatrix();
    const Vec2 from = LocalMatrix() * (onMap * Vec2{} - rising),
               to = LocalMatrix() * (onMap * Vec2{place.Width(), place.Height()} - rising);
    constexpr float Margin = 16;
    auto shift = [](float low, float high, float least, float most) {
        return low < least ? least - low : high > most ? most - high : 0;
    };
    const Vec2 step{shift(from.x, to.x, Margin, screenWidth() - Margin),
                    shift(from.y, to.y, TopBar + Margin, screenHeight() - BottomBar - Margin)};
    if (step != Vec2{}) Glide(step, 0.3f);
    return std::max(std::fabs(step.x), std::fabs(step.y)) <= Margin;
}

// A tap beside a hidden price brings it into view; only one that comes once it can have been read pays.
bool MapUI::PriceIsRead(const UiObject& price) {
    constexpr double Reading = 0.65; // seconds, with the way there
    if (!ShowWhole(price)) readFrom = Clock::time() + Reading;
    return Clock::time() >= readFrom;
}

// A place comes to the middle of the screen.
void MapUI::LookAt(Vec2 place) { Glide(Vec2{screenWidth() / 2, screenHeight() * 0.45f} - LocalMatrix() * place, 0.9f); }

bool MapUI::IsInView(const UiObject& place) const {
    const Vec2 at = LocalMatrix() * middleOf(place, *this);
    constexpr float Side = 80, Bar = 220; // an arrow stands above the place
    return at.x >= Side && at.x <= screenWidth() - Side && at.y >= Bar && at.y <= screenHeight() - Bar;
}

void MapUI::BringIntoView(const UiObject& place) {
    if (!IsInView(place)) LookAt(middleOf(place, *this));
}

bool MapUI::InMotion() const {
    const bool held = InputMgr::source && !InputMgr::source->touches.empty(); // also since before the map was shown
    return held || coasting || travel.Running() || arrival.Running();
}

void MapUI::Glide(Vec2 step, float seconds) {
    const Vec2 start{X(), Y()};
    coasting = false;
    travel = Tween::Value(
        0, 1, seconds,
        [this, start, step](float t) {
            SetPosition(start.x + step.x * t, start.y + step.y * t);
            CheckEdge();
        },
        Ease::QuadInOut);
    travel.Bind(lifetime);
}

// ---------- between a mine and the map ----------

void MapUI::Arrive() {
    const Vec2 at = LocalMatrix() * PlaceOf(Calculation::I().currentMineId);
    const float home = ScaleX();
    ZoomAbout(at, GameCfg::DefaultScaleMax);
    arrival = Tween::Value(
        GameCfg::DefaultScaleMax, home, TravelSeconds, [this, at](float scale) { ZoomAbout(at, scale); }, Ease::CubicOut);
    arrival.Bind(lifetime).Then([this] { CheckEdge(); });
}

Vec2 MapUI::OnScreen(int mineId) const {
    const Vec2 at = LocalMatrix() * PlaceOf(mineId);
    return {std::clamp(at.x, 0.f, screenWidth()), std::clamp(at.y, 0.f, screenHeight())};
}
