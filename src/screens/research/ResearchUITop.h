#pragma once
#include "ui/UIWindow.h"
#include "ui/WindowParams.h"

class CurrencyItem;

// The four kinds of research points, and the planets to choose from. They go round: drag them, or tap one.
class ResearchUITop : public UiComponent, public IUICompBase {
public:
    static constexpr int Pages = int(ResearchPageType::Pink); // one for each planet
    std::function<void(ResearchPageType)> onPage;

    void OnInit(UIWindow* window) override;
    void RefreshPrices() override;
    void Update(float dt, float now, int frame) override;
    void ChangeCellPos(ResearchPageType page); // at once
    CurrencyItem* Points(int planet) const { return cash[planet]; }

private:
    static constexpr int Slots = 5; // planets at a time; the outer ones are just going or coming
    void Place();
    void TurnTo(float place);

    CurrencyItem* cash[Pages] = {};
    std::string pictures[Pages]; // of the planets to choose from
    UiComponent* iconList = nullptr;
    UiButton* researchCells[Slots] = {};
    float turn = 0;   // the planet in the middle, counted on and on
    float target = 0; // where it comes to rest
    bool dragged = false;
    Vec2 home; // of the planets, which a finger moves
};
