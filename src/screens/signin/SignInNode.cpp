/*
 * Lays out the thirty sign-in days and marks each as claimed, today's or later, from the count in
 * CompShop. OnBuilt makes the cells in order of days, so that Cell finds a day at index day - 1.
 * Refresh sets their states, chooses the day whose reward is described, and scrolls only when the
 * next day to claim has changed. OnShown sets next to 0, which makes the first Refresh after it
 * count as such a change.
 */
#include "screens/signin/SignInNode.h"
#include "core/NumberFormatter.h"
#include "core/tables/GiftRows.h"
#include "core/tables/ItemRows.h"
#include "screens/signin/SignInProp.h"
#include "state/goods/CompShop.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include <algorithm>
#include <utility>

REGISTER_COMPONENT(SignInNode)

static constexpr float CellHeight = 150, Gap = 10, Margin = 6; // the margin leaves room for light and shadows

static CompShop& shop() { return LocalData::GetComp<CompShop>(); }

// Rows of four and three days in turn; the last two share a row.
void SignInNode::OnBuilt() {
    list = Need<UiComponent>("list");
    for (int row = 0, day = 1; day <= 30; row++) {
        // Eight rows of four and three hold 28 days, so day 29 starts the ninth row, which would
        // otherwise take four.
        int count = day == 29 ? 2 : row % 2 ? 3 : 4;
        const char* item = count == 4 ? "SignInProp" : count == 3 ? "SignInPropMid" : "SignInPropBig";
        // Only spaces the cells: their own size comes from the item, which has to fit this width.
        float width = (list->Width() - 2 * Margin - Gap * float(count - 1)) / float(count);
        for (int i = 0; i < count; i++, day++) {
            auto* cell = static_cast<SignInProp*>(UiPackage::Create("signin", item));
            cell->SetPosition(Margin + float(i) * (width + Gap), Margin + float(row) * CellHeight);
            cell->onClick.Set([this, cell] { onPick(*cell); });
            list->AddChild(cell);
            cells.push_back(cell);
        }
    }
}

void SignInNode::OnShown() { chosen = next = 0; }

SignInProp* SignInNode::Cell(int day) const { return day > 0 && day <= int(cells.size()) ? cells[size_t(day - 1)] : nullptr; }

void SignInNode::Refresh() {
    const int claimed = shop().signInDays;
    for (int day = 1; day <= int(cells.size()); day++) {
        auto* row = DataCache::Find<TableDailyReward>(day);
        if (!row) break;
        Cell(day)->SetInfo(*row);
        // With 5 days claimed, day 6 is today's; once it is signed the count is 6, and day 7 stays
        // Later until HasSigned turns false.
        bool today = day == claimed + 1 && !shop().HasSigned();
        Cell(day)->SetState(day <= claimed ? SignInProp::Claimed : today ? SignInProp::Today : SignInProp::Later);
    }
    // Stores the new day and compares the old one in a single step. If they are equal, the
    // player's own choice stays.
    const bool another = std::exchange(next, claimed + 1) != claimed + 1;
    Choose(another ? next : chosen);
    ShowTime();
    if (another) BringNextIntoView();
}

void SignInNode::BringNextIntoView() {
    const bool firstWeek = !shop().signInState;
    NeedController("state")->SetPage(firstWeek ? "week" : "calendar");
    list->SetScrolling(false, !firstWeek);
    // After the last claim next is 31, which has no cell, hence the limit. For day 12, at 456,
    // this gives 345, so 70 percent of the row above stays visible.
    const float above = Cell(std::min(next, 30))->Y() - Margin - 0.7f * CellHeight; // rows that are cut show that there are more
    list->ScrollTo(0, firstWeek ? 0 : std::clamp(above, 0.f, list->ContentSize().y - list->Height()));
}

void SignInNode::Choose(int day) {
    // Claimed days can't be chosen; the earlier choice stays lit.
    if (day <= shop().signInDays) return;
    chosen = day;
    for (auto* cell : cells) cell->Shine(cell->Day() == day);
    ShowReward(day);
}

void SignInNode::ShowTime() {
    double left = shop().GetNextSignTime() - DateTime::now();
    // The other cells get an empty text, which clears the countdown from the cell that had it
    // before.
    for (auto* cell : cells)
        cell->SetTime(left > 0 && cell->Day() == shop().signInDays + 1 ? NumberFormatter::ConvertTimeToString(left) : "");
}

void SignInNode::ShowReward(int day) {
    auto* row = DataCache::Find<TableDailyReward>(day);
    auto* item = row ? DataCache::Find<TableItem>(row->ItemID) : nullptr;
    if (!item) return;
    auto* reward = Need<UiComponent>("reward");
    reward->Need<CommonItemIcon>("icon_prop")->OnShow(item);
    reward->Need<UiText>("txt_desc")
        ->SetText(QLocalization::Local(
            "16_signin_SignInUI_rewardDesc",
            {std::to_string(day), row->IsShowCount ? NameAndCount(*item, int(row->Number)) : item->Name.text()}));
}
