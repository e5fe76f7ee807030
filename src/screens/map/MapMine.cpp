/*
 * Runs one planet of the map with its mines. SetMapId must come first: it collects the buttons,
 * the path and the figures, and fixes where the planet stands when open and when closed. Refresh
 * then chooses between the two looks and gives each mine its label, while RefreshPrices fills in
 * the locks. The map passes its scale to KeepReadable and SetMapInfoComp, so that labels stay
 * legible and show more from near. Taps are sorted out in HitTest and end in OnClickAreaBtn.
 */
#include "screens/map/MapMine.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/MapRows.h"
#include "engine/anim/Skeleton.h"
#include "rules/MapLogic.h"
#include "screens/map/MapPath.h"
#include "screens/map/MapUI.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <algorithm>

REGISTER_COMPONENT(MapMine)

static constexpr float Distant = 0.5f; // size of a closed planet
static constexpr Color Asleep{146, 138, 210};

static CompMap& save() { return LocalData::GetComp<CompMap>(); }

// The weather of each planet, and who lives there. Places lie around its middle.
static const struct {
    const char *weather, *creature, *skin, *animation;
    Vec2 weatherAt, creatureAt;
} lives[] = {
    {"sky_bees", "map_creature", "default", "fly", {-120, 250}, {300, 20}},
    {"sky_snow", "decor_penguin", "default", "animation", {0, 420}, {285, 30}},
    {"sky_embers", "map_creature", "fire", "breathe", {-126, -110}, {-290, 20}},
    {"sky_petals", "map_creature", "dawn", "breathe", {0, 400}, {-290, 10}},
};

// --- one mine ---

void MineBtnCtrl::SetBtnPlugin(MineBtnPlugin plugin) {
    // Makes a label when it is first needed and afterwards just shows or hides it. It takes no
    // touches itself; HitTest asks SignHolds and hands the tap to the mine's button.
    auto show = [&](auto*& label, bool on) {
        if (on && !label) {
            label = UIConfig::Create<std::remove_pointer_t<std::remove_reference_t<decltype(label)>>>();
            if (!label) return;
            label->SetTouchable(false);
            CompRoot->AddChild(label);
            label->SetPosition(btn->X(), btn->Y());
        }
        if (label) label->SetVisible(on);
    };
    state = plugin;
    show(mapInfo, plugin == MineBtnPlugin::Info);
    show(mapLock, plugin == MineBtnPlugin::Lock);
    btn->SetTouchable(plugin != MineBtnPlugin::Null);
}

void MineBtnCtrl::SetDisplayState() {
    if (state == MineBtnPlugin::Info) mapInfo->Display(mineId == save().curAreaId ? here : elsewhere);
}

void MineBtnCtrl::SetMapInfoComp(float scale) {
    if (state == MineBtnPlugin::Lock) mapLock->ShowBig(scale > MapMine::LockCompStateNumber);
    // From near, all labels show everything. From afar the mine in which the player works keeps
    // its stars, and the others their cash.
    const bool all = scale > MapMine::CompDisplayStateNumber;
    here = all ? MapMineInfoDisplayState::All : MapMineInfoDisplayState::StarOnly;
    elsewhere = all ? MapMineInfoDisplayState::All : MapMineInfoDisplayState::CashOnly;
    SetDisplayState();
}

void MineBtnCtrl::KeepReadable(float scale) {
    const float size = MapLabelSize(scale);
    if (mapInfo) {
        mapInfo->SetScale(size);
        // An invisible label also stops catching taps, since SignHolds checks the alpha.
        mapInfo->SetAlpha(scale < 0.56f ? 0 : 1); // it would hide the mines
    }
    if (mapLock) mapLock->SetScale(std::min(1.4f, size));
}

void MineBtnCtrl::Tint(Color color) {
    for (const char* look : {"btn_nor", "btn_light"}) btn->Need<UiLabel>(look)->IconField()->SetColor(color);
}

void MineBtnCtrl::Rise() const {
    // Holds the button rather than this object, and is bound to the button's lifetime, so it can't
    // outlive what it scales.
    Tween::Value(
        0.5f, 1, 0.5f, [btn = btn](float scale) { btn->SetScale(scale); }, Ease::BackOut)
        .Bind(btn->lifetime);
}

bool MineBtnCtrl::CanOpen() const { return state == MineBtnPlugin::Lock && mapLock->CanPay(); }

// True where a tap on its label means the mine.
bool MineBtnCtrl::SignHolds(Vec2 p) const {
    const UiComponent* sign = nullptr;
    if (state == MineBtnPlugin::Info) sign = mapInfo;
    if (state == MineBtnPlugin::Lock) sign = mapLock;
    if (!sign || sign->Alpha() <= 0) return false;
    // The point comes in the planet's coordinates. The inverse matrix takes it into the label's
    // own, so the plain size will do however the label is scaled.
    return Rect{0, 0, sign->Width(), sign->Height()}.Contains(sign->LocalMatrix().Inverse() * p);
}

// --- the planet ---

void MapMine::SetMapId(int id, MapUI* map, const MapMine* before) {
    mapId = id;
    mapUI = map;
    // The place from the layout is where the open planet belongs; it has to be read before
    // anything moves the planet.
    home = waiting = {X(), Y()};
    if (before) {
        // A closed planet waits 230 units nearer to the one before. If that lies 1000 straight
        // below, the factor is 0.23 and the wait is 230 lower. The planet before must have had its
        // SetMapId already, for its home is read here.
        const Vec2 way = before->home - home;
        waiting = home + way * (230 / way.Length());
    }
    mapEffect = Need("map_effect");
    banner = Need("banner");
    Need("banner/panel")->onClick.Set([map] { map->HidePop(); }); // as beside it
    planet = Need<UiImage>("planet");
    lock = Need<MapLockInfo>("MapLockInfo");
    lock->map = map;
    SetPivot(0.5f, 0.5f);
    for (auto& row : DataCache::GetTable<TableMine>()) {
        if (row.MapId != id) continue;
        MineBtnCtrl mine;
        mine.btn = Need<UiButton>("area_" + std::to_string(row.MineId));
        mine.mineId = row.MineId;
        mine.CompRoot = this;
        for (const char* look : {"btn_nor", "btn_light"}) mine.btn->Need<UiLabel>(look)->SetIcon(row.Icon);
        mineBtnStateList.push_back(mine);
    }
    std::vector<Vec2> places;
    // A second loop, because the handlers keep references to the entries: the list must be full by
    // now and must not grow later, or they would dangle.
    for (auto& mine : mineBtnStateList) {
        // An open mine and one that can be paid for accept the tap; the rest refuse it.
        mine.btn->refuses = [&mine] { return !save().CheckAreaOpen(mine.mineId) && !mine.CanOpen(); };
        mine.btn->onClick.Set([this, &mine] { OnClickAreaBtn(mine); });
        places.push_back(mine.Place());
    }
    Need<UiGraph>("path")->SetNode(std::make_unique<MapPath>(places));

    // Planets count from 1001 and share the rows in turn: 1004 takes the last of the four, 1005
    // the first again.
    const auto& life = lives[size_t(id - 1001) % std::size(lives)];
    auto populate = [this](const char* graph, const char* figure, const char* skin, const char* animation, Vec2 at) {
        auto node = std::make_unique<SkeletonNode>(figure);
        node->skeleton.Skin(skin);
        node->skeleton.Play(animation, true);
        node->position = at;
        node->scale = {1.25f, 1.25f};
        Need<UiGraph>(graph)->SetNode(std::move(node));
    };
    populate("map_effect/weather", life.weather, "default", "planet", life.weatherAt);
    populate("map_effect/creature", life.creature, life.skin, life.animation, life.creatureAt);
}

bool MapMine::IsOpen() const { return save().CheckMapOpen(mapId); }

// An open planet may still be moving toward its home, so its places are reckoned from there; a
// closed one is taken where and as small as it stands.
Vec2 MapMine::PlaceOf(Vec2 inside) const { return IsOpen() ? home + inside : LocalMatrix() * inside; }

void MapMine::OnShown() {
    // A movement left from the last showing would go on shifting the planet after it has been
    // placed.
    growth.Finish();
    // A planet opened while the map was away is simply there; the approach is for one that opens
    // before the player's eyes.
    shownOpen = IsOpen();
    Approach(shownOpen ? 1 : 0);
    for (auto& mine : mineBtnStateList) {
        mine.here = MapMineInfoDisplayState::StarOnly;
        mine.elsewhere = MapMineInfoDisplayState::All;
    }
}

void MapMine::Refresh() {
    const bool open = IsOpen();
    if (open) ShowMapUnlockState();
    else ShowMapLockState();
    lock->SetVisible(!open);
    mapEffect->SetVisible(open);
    planet->SetColor(open ? RGBLight : Asleep);
    banner->SetVisible(open);
    // Just the change from closed to open starts the movement, so the old state may be overwritten
    // only after this.
    if (open && !shownOpen)
        growth = Tween::Value(
                     0, 1, 0.9f, [this](float near) { Approach(near); }, Ease::BackOut)
                     .Bind(lifetime);
    shownOpen = open;
    // Comes last, since labels made during this refresh have no scale yet.
    KeepReadable(mapUI->ScaleX());
}

// At 0 the planet waits at half its size, at 1 it is home at full size, and at 0.5 it is midway at
// 0.75. Values above 1 are let through, because the BackOut ease swings past its goal before it
// settles.
void MapMine::Approach(float nearness) {
    const Vec2 place = waiting + (home - waiting) * nearness;
    SetPosition(place.x, place.y);
    SetScale(Distant + (1 - Distant) * nearness);
}

void MapMine::ShowMapUnlockState() {
    auto info = save().GetMapInfo(mapId);
    // Without a save entry for the planet no mine counts as opened.
    const size_t opened = info ? info->areaList.size() : 0;
    for (auto& mine : mineBtnStateList) {
        const bool open = save().CheckAreaOpen(mine.mineId), isNext = save().IsNextMine(*MapLogic::GetMineConfig(mine.mineId));
        mine.btn->SetVisible(true);
        mine.btn->SetSelected(open && mine.mineId == save().curAreaId);
        mine.Tint(open ? RGBLight : RGBDark);
        // Has to precede SetDisplayState and SetInfo, which need the state and the label that it
        // sets up.
        mine.SetBtnPlugin(open ? MineBtnPlugin::Info : isNext ? MineBtnPlugin::Lock : MineBtnPlugin::Null);
        mine.SetDisplayState();
        // SetBtnPlugin has just turned touches off for a mine whose turn is far away; they go on
        // again so that a tap can tell what comes first.
        mine.btn->SetTouchable(true);
        if (open && mine.mapInfo) mine.mapInfo->SetInfo(mine.mineId);
    }
    // Sound because SetMapId put a MapPath into this graph.
    static_cast<MapPath*>(Need<UiGraph>("path")->GetNode())->opened = int(opened);
    Need("path")->SetVisible(true);
    auto* row = MapLogic::GetMapConfig(mapId);
    if (row) Need<UiText>("banner/txt_name")->SetKey(row->MapName);
    auto* bar = Need<UiProgress>("banner/bar");
    // With 2 of 5 mines open this is 40 percent.
    bar->SetValue(NumberFormatter::Percent(double(opened), double(mineBtnStateList.size())));
    bar->SetTitle(std::to_string(opened) + " / " + std::to_string(mineBtnStateList.size()));
}

void MapMine::ShowMapLockState() {
    for (auto& mine : mineBtnStateList) {
        mine.SetBtnPlugin(MineBtnPlugin::Null);
        mine.btn->SetSelected(false);
        mine.btn->SetVisible(false); // too small to be seen from here
        mine.Tint(RGBDark);
    }
    Need("path")->SetVisible(false);
}

// A price that could be paid never gets here.
static std::string whyClosed(const TableMine& mine) {
    // If it is this mine's turn, just the money is missing; otherwise the mine that has to be
    // opened before it is named.
    if (save().IsNextMine(mine)) return QLocalization::Local("15_map_MapUI_cashUnlockTip");
    return QLocalization::Local("map_mine_later", {mine.Name.text(), MapLogic::GetMineConfig(mine.PreId)->Name.text()});
}

void MapMine::OnClickAreaBtn(MineBtnCtrl& mine) {
    const int id = mine.mineId;
    if (mine.CanOpen() && !save().CheckAreaOpen(id)) {
        // The map may want the price looked at first; the tap then ends here without a purchase.
        if (!mapUI->PriceIsRead(*mine.mapLock)) return;
        NetUtils::UnlockMap(UnlockType::Area, id, BuyType::Cash); // open from here on
    }
    if (id != save().curAreaId) {
        auto* icon = mine.btn->Need<UiLabel>("btn_nor")->IconField();
        auto flash = [icon](float strength) { icon->SetFlash(strength); };
        // Lights the icon up within 0.2 seconds and lets it fade in 0.3; the mine in which the
        // player already works doesn't flash.
        Tween::Sequence()
            .Append(0, 0.4f, 0.2f, flash, Ease::QuadIn)
            .Append(0.4f, 0, 0.3f, flash, Ease::QuadIn)
            .Bind(icon->lifetime);
    }
    // The button's place is inside the planet, while the map needs it in its own coordinates.
    Vec2 place = PlaceOf(mine.Place());
    mapUI->DisplayPop(id, place.x, place.y);
    // Asked again after the request above: a mine just bought needs no excuse, and one still
    // closed gets its reason.
    if (!save().CheckAreaOpen(id)) UIManager::I().ShowTip(whyClosed(*MapLogic::GetMineConfig(id)));
}

// The padlock's page, and with it CanPay, dates from the last SetInfo, so this must run when cash
// changes or a tap would go by old means.
void MapMine::RefreshPrices() {
    for (auto& mine : mineBtnStateList)
        if (mine.state == MineBtnPlugin::Lock && mine.mapLock) mine.mapLock->SetInfo(mine.mineId);
    if (lock->Visible()) lock->SetInfo(mapId);
}

void MapMine::UpdatePerSecond(float) {
    for (auto& mine : mineBtnStateList)
        if (mine.state == MineBtnPlugin::Info) mine.mapInfo->UpdateState();
}

void MapMine::SetMapInfoComp(float scale) {
    for (auto& mine : mineBtnStateList) mine.SetMapInfoComp(scale);
}

void MapMine::KeepReadable(float scale) {
    for (auto& mine : mineBtnStateList) mine.KeepReadable(scale);
    // The padlock shrinks with the closed planet, and the division undoes that: for a label size
    // of 1.2 it gets 2.4, which at half size is 1.2 again.
    lock->SetScale(std::min(1.4f, MapLabelSize(scale)) / Distant);
    // The banner grows from its outer edge toward the planet's middle, and upward from its lower
    // edge.
    banner->SetPivot(banner->X() < Width() / 2 ? 0 : 1, 1);
    banner->SetScale(std::min(1.45f, MapLabelSize(scale))); // large letters
}

// Seen from afar, a mine's label is larger than its button. All of a planet that can't be opened yet says why.
UiObject* MapMine::HitTest(Vec2 p) {
    // Labels come before the planet because they can reach beyond their buttons and over its edge.
    auto mine = std::ranges::find_if(mineBtnStateList, [p](auto& mine) { return mine.SignHolds(p); });
    if (mine != mineBtnStateList.end()) return mine->btn;
    const bool onPlanet = (p - Vec2{Width(), Height()} * 0.5f).Length() < Width() / 2;
    // While the planet can't be paid for, its whole disc answers as the unlock button, which then
    // gives the reason. Once it can, a tap has to hit the padlock itself, so that a touch
    // elsewhere doesn't spend anything.
    return onPlanet && !IsOpen() && !lock->CanPay() ? lock->Need("btn_unlock") : UiComponent::HitTest(p);
}

// Null for a mine of another planet. The pointer leads into the list and holds as long as that
// isn't changed.
const MineBtnCtrl* MapMine::FindMine(int mineId) const {
    auto it = std::ranges::find(mineBtnStateList, mineId, &MineBtnCtrl::mineId);
    return it == mineBtnStateList.end() ? nullptr : &*it;
}

// Goes by the labels that the last Refresh gave out; a closed planet has none, so the answer is
// null.
const MineBtnCtrl* MapMine::NextMine() const {
    auto it = std::ranges::find(mineBtnStateList, MineBtnPlugin::Lock, &MineBtnCtrl::state);
    return it == mineBtnStateList.end() ? nullptr : &*it;
}

// Most planets are out of sight most of the time.
void MapMine::Draw(Renderer& renderer, const Affine& world, float alpha) {
    // The margin of 120 at the sides and 160 above and below keeps the planet drawn while
    // something that sticks out over its edge can still be seen.
    if (renderer.Visible({-120, -160, Width() + 240, Height() + 320}, world)) UiComponent::Draw(renderer, world, alpha);
}
