/*
 * Turns a ring of planet pictures around a fractional position and reports the page it settles on.
 * Taps and the end of a drag go through TurnTo, which sets target and calls onPage when the planet
 * changes. Update then lets turn glide there, except while a finger drags it, and Place draws the
 * slots from turn. OnInit must come first, as it fills the pictures and cells that Place uses.
 */
#include "screens/research/ResearchUITop.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/guidance/GuideMgr.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/GuideArrow.h"
#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(ResearchUITop)

static constexpr float Way = 150; // from one planet to the next

// A remainder keeps the sign in C++: with four pages, place -1 gives -1, then 3 after the
// addition.
static int pageAt(int place) { // from 0
    constexpr int Pages = ResearchUITop::Pages;
    return ((place % Pages) + Pages) % Pages;
}

void ResearchUITop::OnInit(UIWindow* window) {
    auto& planets = MapLogic::Planets();
    for (size_t i = 0; i < std::min(planets.size(), size_t(Pages)); i++) {
        cash[i] = window->RegisterComp(Need<CurrencyItem>("cash_research" + std::to_string(i + 1)));
        cash[i]->UpdateIconType(CurrencyItemCashType::Research, planets[i]->ResearchPoint);
        if (auto* points = DataCache::Find<TableCashType>(planets[i]->ResearchPoint)) pictures[i] = points->IconExtra;
    }
    Need<UiButton>("btn_close")->onClick.Set([window] { window->GoBack(); });
    UIManager::I().Opens(Need<UiButton>("btn_reset"), UIId::ResetResearchPop);

    iconList = Need<UiComponent>("list");
    for (int slot = 0; slot < Slots; slot++) {
        researchCells[slot] = iconList->Need<UiButton>("btn" + std::to_string(slot + 1));
        researchCells[slot]->onClick.Set([=, this] { TurnTo(std::round(turn) + float(slot - Slots / 2)); });
    }
    iconList->draggable = true;
    iconList->onDragStart.Set([this] {
        dragged = true;
        home = {iconList->X(), iconList->Y()};
    });
    iconList->onDragMove.Set([this] {
        // A finger that goes 75 to the right takes 0.5 from turn. The list itself goes back to
        // home, so that each move is counted once.
        turn -= (iconList->X() - home.x) / Way;
        iconList->SetPosition(home.x, home.y);
        Place();
    });
    iconList->onDragEnd.Set([this] {
        dragged = false;
        TurnTo(std::round(turn));
    });
}

void ResearchUITop::RefreshPrices() {
    if (!cash[0]) return;
    const ArrowPlace plus{.at = {1, 0}, .off = {-22, 72}, .way = ArrowPlace::Up};
    GuideArrow::Point(cash[0], GuideMgr::I().Guide(FuncGuideType::ShopBuyResearch), plus);
}

void ResearchUITop::ChangeCellPos(ResearchPageType page) {
    if (page == ResearchPageType::None) return;
    turn = target = float(int(page) - 1);
    Place();
}

void ResearchUITop::TurnTo(float place) {
    bool other = pageAt(int(place)) != pageAt(int(target));
    target = place;
    if (other) onPage(ResearchPageType(pageAt(int(place)) + 1));
}

void ResearchUITop::Update(float dt, float now, int frame) {
    if (dragged || turn == target) return;
    // The share of the way depends on dt, so the glide takes equally long at any frame rate; 1/60
    // s covers about 18 percent.
    turn += (target - turn) * (1 - std::exp(-12 * dt));
    // The glide alone would only come closer and closer. This ends it and folds the count back: a
    // target of -1 becomes 3, with the same picture.
    if (std::fabs(target - turn) < 0.003f) turn = target = float(pageAt(int(target)));
    Place();
}

// The middle one is the largest; to the sides they shrink and fade. Of four planets three have room: none stands there twice.
void ResearchUITop::Place() {
    static constexpr float Aside[] = {0, Way, 235}, Sizes[] = {0.94f, 0.7f, 0.3f}, Alphas[] = {1, 0.85f, 0};
    int middle = int(std::round(turn));
    for (int slot = 0; slot < Slots; slot++) {
        int place = middle + slot - Slots / 2;
        // The cap keeps step at 0 or 1, so that step + 1 stays inside the three values. With turn
        // at 0.25 the next planet is 0.75 away: 112.5 aside, scale 0.76.
        float away = float(place) - turn, far = std::min(std::fabs(away), 1.999f);
        int step = int(far);
        auto between = [&](const float* values) {
            return values[step] + (values[step + 1] - values[step]) * (far - float(step));
        };
        UiButton* cell = researchCells[slot];
        cell->SetIcon(pictures[pageAt(place)]);
        cell->SetPosition(iconList->Width() / 2 + std::copysign(between(Aside), away), iconList->Height() / 2);
        cell->SetScale(between(Sizes));
        cell->SetAlpha(between(Alphas));
        cell->SetTouchable(far < 1.5f);
    }
    // This is 1 at rest and 0 half way between two planets, where middle changes, so the flask
    // gets its new picture unseen.
    float calm = 1 - 2 * std::fabs(turn - float(middle));
    iconList->Need("halo")->SetAlpha(calm);
    auto* flask = iconList->Need<UiLoader>("flask");
    flask->SetAlpha(calm);
    if (cash[pageAt(middle)]) flask->SetUrl(cash[pageAt(middle)]->Icon());
}
