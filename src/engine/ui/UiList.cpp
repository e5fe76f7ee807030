/*
 * Lays out rows and recycles them, either as real rows that may differ or as a window of equal
 * rows over a longer, virtual list. Changes mostly just leave a mark: dirty_ for places,
 * viewChanged_ for the window. Settle and ShowNewRows act on these marks when the list is drawn,
 * ticked, hit or asked, so several changes cost one layout. Rows that leave go through Keep into
 * the pool and come back through Take, with their state and click handler still on them, which is
 * why virtual rows are filled again.
 */
#include "engine/ui/UiList.h"
#include "engine/ui/UiPackage.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <ranges>
#include <utility>

UiList::~UiList() {
    // Pooled rows were taken out of the tree by Keep, so the list has to free them itself.
    for (Pooled& pooled : pool_) delete pooled.row;
}

bool UiList::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"row", "gap", "columns", "margin", "grow", "align", "way"}) || UiComponent::Knows(attribute);
}

void UiList::Read(const pugi::xml_node& node) {
    UiComponent::Read(node);
    if (auto a = node.attribute("row")) rowItem = a.value();
    if (auto a = node.attribute("gap")) {
        UiValue gap = ParseUiValue(UiProp::Scale, a.value());
        gapX_ = gap.n[0];
        gapY_ = gap.n[1];
    }
    if (auto a = node.attribute("columns")) columns_ = a.as_int(); // 0: as many as fit
    if (auto a = node.attribute("margin")) margin_ = a.as_float();
    if (auto a = node.attribute("grow")) grows_ = a.as_bool(); // as high as its rows
    if (auto a = node.attribute("align")) centred_ = std::string(a.value()) == "center";
    if (auto a = node.attribute("way")) horizontal_ = std::string(a.value()) == "horizontal";
    // Has to come after `way` and `grow` are read: without a scroll attribute the list scrolls
    // along its own direction, unless it grows and so has nothing to scroll.
    if (!node.attribute("scroll") && !grows_) SetScrolling(horizontal_, !horizontal_);
}

// --- pool ---

UiComponent* UiList::Take(const std::string& item) {
    const std::string& wanted = item.empty() ? rowItem : item;
    for (size_t i = 0; i < pool_.size(); i++)
        if (pool_[i].item == wanted) {
            UiComponent* row = pool_[i].row;
            pool_.erase(pool_.begin() + i);
            return row;
        }
    UiComponent* row = UiPackage::CreateByUrl(wanted);
    // An empty component stands in for an unknown item, so callers never get null, and the problem
    // is reported.
    if (!row) {
        UiProblems::Report(Path() + ": no row item \"" + wanted + "\"");
        row = new UiComponent;
    }
    // Entered when the row is built and kept while it moves in and out of the pool; Keep looks up
    // here which item it is.
    made_.emplace_back(row, wanted);
    return row;
}

// The one kept last is taken first: rows that are made anew stand where they stood, also under a finger.
void UiList::Keep(UiComponent* row) {
    auto it = std::find_if(made_.begin(), made_.end(), [&](const auto& m) { return m.first == row; });
    RemoveChild(row);
    if (it != made_.end()) pool_.insert(pool_.begin(), {it->second, row});
}

void UiList::Clear() {
    std::vector<UiComponent*> rows = std::move(rows_);
    rows_.clear();
    // Backwards, since the pool gives out the last kept first: rows A, B, C are kept as C, B, A,
    // and the next AddRow calls return A, B, C again.
    for (UiComponent* row : std::views::reverse(rows)) Keep(row);
    virtual_ = false;
    count_ = first_ = 0;
    fill_ = nullptr;
    content_ = {};
    ScrollTo(0, 0);
}

UiComponent* UiList::AddRow(const std::string& item) {
    if (virtual_) Clear();
    UiComponent* row = Take(item);
    rows_.push_back(row);
    AddChild(row);
    // The list is the key, so a row from the pool has its old handler replaced and reports a click
    // once. The index is looked up at the click, as rows before it may have gone by then.
    if (onClickRow) row->onClick.Add([this, row] { onClickRow(IndexOf(row), *row); }, this);
    dirty_ = true;
    return row;
}

// Works at the end of the list. From five rows of rowItem to three and back to four, row 3 returns
// as it was, being the last one kept.
void UiList::SetCount(int count) {
    if (virtual_) Clear();
    while (Count() > count) RemoveRow(rows_.back());
    while (Count() < count) AddRow();
}

void UiList::RemoveRow(UiComponent* row) {
    if (std::erase(rows_, row)) Keep(row);
    dirty_ = true;
}

UiComponent* UiList::Row(int index) const {
    // Pending scrolling is applied first, else the answer would come from the old window. With
    // first_ at 6, Row(8) is rows_[2] and Row(5) is null.
    const_cast<UiList*>(this)->ShowNewRows();
    int at = virtual_ ? index - first_ : index;
    return at >= 0 && at < int(rows_.size()) ? rows_[at] : nullptr;
}

int UiList::IndexOf(const UiComponent* row) const {
    auto it = std::find(rows_.begin(), rows_.end(), row);
    return it == rows_.end() ? -1 : int(it - rows_.begin()) + (virtual_ ? first_ : 0);
}

// --- places ---

int UiList::PerLine() const {
    if (columns_ > 0) return columns_;
    float room = horizontal_ ? height_ : width_, size = horizontal_ ? rowSize_.y : rowSize_.x;
    float gap = horizontal_ ? gapY_ : gapX_;
    // One gap is added to the room because the last row in a line needs none after it. In 590 with
    // no margin, rows of 140 and gaps of 10 give 600 / 150 = 4; without it there would be 3.
    return size > 0 ? std::max(1, int((room - 2 * margin_ + gap) / (size + gap))) : 1;
}

Vec2 UiList::PlaceOf(int index) const {
    int line = index / PerLine(), at = index % PerLine();
    if (horizontal_) std::swap(line, at);
    float left = margin_;
    // Centres the grid as a whole: three rows of 180 with gaps of 10 take 560 of 600, so left is
    // 20. A last line that isn't full starts there, too.
    if (centred_ && !horizontal_) left = (width_ - PerLine() * (rowSize_.x + gapX_) + gapX_) / 2;
    return {left + at * (rowSize_.x + gapX_), margin_ + line * (rowSize_.y + gapY_)};
}

// A hidden row gets a size that no shown one has, so hiding and showing count as a change in
// Settle.
static Vec2 Room(const UiComponent& row) { return row.Shown() ? Vec2{row.Width(), row.Height()} : Vec2{-1, -1}; }

void UiList::UpdateBounds() {
    // Cleared before anything is resized: SetWidth and SetHeight below lead back into SizeChanged.
    dirty_ = false;
    if (virtual_) {
        // Rounded up: 7 items at 3 per line need (7 + 2) / 3 = 3 lines.
        int lines = (count_ + PerLine() - 1) / PerLine();
        content_ = horizontal_ ? Vec2{2 * margin_ + lines * (rowSize_.x + gapX_) - gapX_, height_}
                               : Vec2{width_, 2 * margin_ + lines * (rowSize_.y + gapY_) - gapY_};
        for (size_t i = 0; i < rows_.size(); i++) {
            Vec2 place = PlaceOf(first_ + int(i));
            rows_[i]->SetPosition(place.x, place.y);
        }
        if (grows_) SetHeight(std::max(0.f, content_.y));
        return;
    }
    rooms_.clear();
    for (const UiComponent* row : rows_) rooms_.push_back(Room(*row));
    // Row after row in lines of PerLine(); each line as thick as its thickest row.
    content_ = {};
    // `along` runs in the direction of the list and `across` within a line, so one loop serves
    // both directions.
    float along = margin_, across = margin_, thick = 0;
    int inLine = 0;
    std::vector<UiComponent*> line;
    auto endLine = [&] {
        float room = horizontal_ ? height_ : width_;
        // Takes off the gap after the last row and adds the far margin. Two rows of 200, gap 20
        // and margin 10 in 600: across is 450, used 440, and the line moves by 80, leaving 90 on
        // both sides.
        float used = across - (horizontal_ ? gapY_ : gapX_) + margin_;
        float shift = centred_ ? (room - used) / 2 : 0;
        for (UiComponent* row : line) horizontal_ ? row->SetY(row->Y() + shift) : row->SetX(row->X() + shift);
        along += thick + (horizontal_ ? gapX_ : gapY_);
        across = margin_;
        thick = 0;
        inLine = 0;
        line.clear();
    };
    for (UiComponent* row : rows_) {
        if (!row->Shown()) continue;
        // Set before PerLine is asked, which works from this size when columns are as many as fit.
        rowSize_ = {row->Width(), row->Height()};
        if (inLine == PerLine()) endLine();
        row->SetPosition(horizontal_ ? along : across, horizontal_ ? across : along);
        across += horizontal_ ? row->Height() + gapY_ : row->Width() + gapX_;
        thick = std::max(thick, horizontal_ ? row->Width() : row->Height());
        line.push_back(row);
        inLine++;
    }
    if (!line.empty()) endLine();
    float end = rows_.empty() ? 0 : along - (horizontal_ ? gapX_ : gapY_) + margin_;
    content_ = horizontal_ ? Vec2{end, height_} : Vec2{width_, end};
    if (grows_ && horizontal_) SetWidth(end);
    else if (grows_) SetHeight(end);
}

// Places the rows anew when any was added, grew, shrank, hid or came back.
void UiList::Settle() {
    if (!virtual_ && !dirty_) {
        // Compares the sizes noted at the last placing with those of now. Virtual rows are left
        // out, as they all count as rowSize_.
        dirty_ = !std::equal(rows_.begin(), rows_.end(), rooms_.begin(), rooms_.end(),
                             [](const UiComponent* row, Vec2 room) { return Room(*row) == room; });
        if (dirty_ && Scrolls()) UiRoot::I().StartTicking(this); // the end may have come nearer
    }
    if (dirty_) UpdateBounds();
}

Vec2 UiList::ContentSize() const {
    const_cast<UiList*>(this)->Settle();
    return content_;
}

// --- virtual rows ---

void UiList::ShowItems(int count, FillRow fill) {
    if (!virtual_) {
        Clear();
        // Forgets the old size, so that a sample is measured below. A list that was virtual
        // already keeps its size and scroll position.
        rowSize_ = {};
    }
    virtual_ = true;
    const int before = std::exchange(count_, std::max(0, count));
    fill_ = std::move(fill);
    if (count_ && !rowSize_.y) {
        UiComponent* sample = Take("");
        rowSize_ = {sample->Width(), sample->Height()};
        // Goes to the front of the pool, so the sample serves as the next row and isn't wasted.
        Keep(sample);
    }
    // The content size must be known before the scroll position is corrected, and both before the
    // window is chosen.
    UpdateBounds();
    if (count_ != before) ScrollBy(0, 0); // a shorter list may end above; another glides on
    ShowWindow(true);
}

void UiList::ShowWindow(bool refill) {
    // Cleared first: a fill that calls Row() would otherwise start the window again from within.
    viewChanged_ = false;
    if (!virtual_) return;
    float size = horizontal_ ? rowSize_.x + gapX_ : rowSize_.y + gapY_;
    float from = horizontal_ ? ScrollX() : ScrollY(), room = horizontal_ ? width_ : height_;
    int per = PerLine(), first = 0, end = count_;
    if (size > 0 && !grows_) {
        // Whole lines that touch the view. With lines of 88, two per line, no margin, scrolled to
        // 200 in a height of 300: first is 2 * 2 = 4 and end is (5 + 1) * 2 = 12. Clamping covers
        // scrolling past either end.
        first = std::clamp(int(std::floor((from - margin_) / size)) * per, 0, count_);
        end = std::clamp((int(std::floor((from + room - margin_) / size)) + 1) * per, first, count_);
    }
    if (!refill && first == first_ && end - first == int(rows_.size())) return;

    int oldFirst = first_;
    std::vector<UiComponent*> old = std::move(rows_), now;
    // When 4 to 11 become 6 to 13, rows 4 and 5 go to the pool and come back as 13 and 12; those
    // between stay as they are.
    for (size_t i = 0; i < old.size(); i++) { // first free what left the view, then reuse it
        int index = oldFirst + int(i);
        if (index < first || index >= end) {
            Keep(old[i]);
            old[i] = nullptr;
        }
    }
    first_ = first;
    rows_.clear();
    for (int index = first; index < end; index++) {
        int at = index - oldFirst;
        UiComponent* row = at >= 0 && at < int(old.size()) ? old[at] : nullptr;
        bool fresh = !row;
        if (fresh) {
            row = Take("");
            AddChild(row);
        }
        rows_.push_back(row);
        Vec2 place = PlaceOf(index);
        row->SetPosition(place.x, place.y);
        if (onClickRow && fresh) row->onClick.Add([this, row] { onClickRow(IndexOf(row), *row); }, this);
        // Called after the row is in rows_ and placed, so IndexOf already works inside the fill. A
        // row that stayed in view is filled again just on a refill.
        if ((fresh || refill) && fill_) fill_(index, *row);
    }
}

// A list that grows, shrinks or scrolls may do so while its window is about to give it other rows: those that come into view
// are filled when all is said.
void UiList::ViewChanged() {
    if (!virtual_) return;
    viewChanged_ = true;
    UiRoot::I().StartTicking(this);
}

void UiList::ShowNewRows() {
    if (viewChanged_) ShowWindow(false);
}

void UiList::ScrollChanged() {
    ViewChanged();
    UiComponent::ScrollChanged();
}

void UiList::SizeChanged(float oldWidth, float oldHeight) {
    UiComponent::SizeChanged(oldWidth, oldHeight);
    if (!dirty_) {
        // The height of a growing list is its own doing in UpdateBounds, so just a new width asks
        // for new places.
        if (grows_) dirty_ = oldWidth != width_ && !horizontal_;
        else dirty_ = true;
    }
    // A growing virtual list stops here, as it holds all its rows anyway; the others need a new
    // window for the new size.
    if (!virtual_ || grows_) return;
    UpdateBounds();
    ViewChanged();
}

void UiList::ScrollToRow(int index, bool animated) {
    Settle();
    if (index < 0 || index >= Count()) return;
    if (virtual_) {
        // The place is computed, since a row out of view has no object to ask.
        const Vec2 place = PlaceOf(index);
        ScrollToShow({place.x, place.y, rowSize_.x, rowSize_.y}, animated);
    } else {
        ScrollToShow(*rows_[index], animated);
    }
}

float UiList::HeightWithin(float most) const {
    constexpr float Shown = 30, Hidden = 100; // at least, of the row that is cut; a low one is cut near its middle
    float height = ContentSize().y;
    for (int i = Count() - 1; i >= 0 && height > most; i--) {
        const UiComponent* row = virtual_ ? nullptr : rows_[size_t(i)];
        if (row && !row->Shown()) continue;
        const float top = row ? row->Y() : PlaceOf(i).y, high = row ? row->Height() : rowSize_.y;
        // Four rows of 120 with gaps of 10 are 510 high. For most = 300 the last row gives 420,
        // still too high; the third, at 260, allows 290 to 320, so 300 stands. For 270 it would
        // give 290, and the second row then ends the list at 190. The halves keep the lower bound
        // from passing the upper one.
        height = std::clamp(most, top + std::min(Shown, high / 2), top + high - std::min(Hidden, high / 2));
        for (int child = 0; row && child < row->ChildCount(); child++) // a section ends inside one of its own rows
            if (auto* rows = dynamic_cast<UiList*>(row->ChildAt(child)); rows && rows->grows_)
                height = top + rows->Y() + rows->HeightWithin(most - top - rows->Y());
    }
    return height;
}

void UiList::Draw(Renderer& renderer, const Affine& world, float alpha) {
    // Places before the window, as the rows in view depend on sizes and scrolling that Settle may
    // change.
    Settle();
    ShowNewRows();
    UiComponent::Draw(renderer, world, alpha);
}

bool UiList::Tick(float dt) {
    const bool more = UiComponent::Tick(dt);
    ShowNewRows();
    return more;
}

UiObject* UiList::HitTest(Vec2 p) {
    Settle();
    return UiComponent::HitTest(p);
}
