#pragma once
#include "engine/ui/UiComponent.h"

// Rows side by side that a finger turns: one always comes to rest in the middle, and
// after the last follows the first again.
//
//     <carousel name="skins" w="750" h="400" row="collection/SkinCard" gap="10" small="0.8"/>
//     skins->SetRows(cards.size(), [&](int i, UiComponent& row) { Fill(row, cards[i]); });
//     skins->onRest.Add([&] { ShowDetails(cards[skins->Index()]); });
class UiCarousel : public UiComponent {
public:
    UiCarousel();
    ~UiCarousel() override;
    using Fill = std::function<void(int index, UiComponent& row)>;

    void SetRows(int count, Fill fill); // the row in the middle stays there, where there are as many
    void Refresh();                     // fills the visible rows again
    int Count() const { return count_; }
    int Index() const;                                   // of the row in the middle, or the one that is coming there
    void Show(int index, bool animated = true);          // the shorter way round
    void Step(int rows) { Turn(target_ + float(rows)); } // -1: the one before
    bool Resting() const { return !held_ && at_ == target_; }
    UiComponent* Row(int index) const;                           // null when it is not in view; the one nearest to the middle
    UiSignal onRest;                                             // after a turn, with the new row in the middle
    std::function<void(int index, UiComponent& row)> onClickRow; // a tap on a row beside the middle also brings it there

    bool CanScroll(bool sideways) const override { return sideways && count_ > 1; }
    void ScrollBy(float dx, float dy) override;
    void Fling(float vx, float vy) override;
    void Glide(float dx, float dy) override { Step(dx > 0 ? 1 : -1); }
    bool Halt() override { return !Resting(); }

    const char* Kind() const override { return "carousel"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    bool Tick(float dt) override;

protected:
    void SizeChanged(float oldWidth, float oldHeight) override;

private:
    struct Slot {
        UiComponent* row;
        int place; // counts on through every round
    };
    int IndexOf(int place) const;
    void Turn(float to);
    void Place(bool refill);
    UiComponent* Make();

    std::string item_;
    Fill fill_;
    std::vector<Slot> slots_; // those in view
    std::vector<UiComponent*> spare_;
    int count_ = 0;
    float gap_ = 0, small_ = 1, step_ = 0;  // step_: from one row to the next
    float at_ = 0, target_ = 0, speed_ = 0; // place in the middle, in rows
    bool loops_ = true, held_ = false;
};
