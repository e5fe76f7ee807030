#pragma once
#include "engine/ui/UiComponent.h"

// Rows of package items that scroll. Two ways to fill it:
//
//     list->SetRows(scores, [](const Score& score, UiComponent& row) { row.Need<UiText>("txt")->SetText(score.name); });
//         for many equal rows: builds only those in view and fills them as they come, from its own copy of `scores`
//     list->Clear(); auto* row = list->AddRow(); list->AddRow("05_shop/ShopItemCell");
//         for few or different rows; cleared rows wait in a pool and keep their state
//
//     <list name="list" x="0" y="0" w="600" h="700" row="pop/MyRow" gap="8" columns="2"/>
class UiList : public UiComponent {
public:
    ~UiList() override;

    // `fill` may be called at any time until the next SetRows, also when what the items came from has changed: it knows them
    // alone.
    template <class Item, class Fill> void SetRows(std::vector<Item> items, Fill fill) {
        const int count = int(items.size());
        ShowItems(count, [items = std::move(items), fill = std::move(fill)](int i, UiComponent& row) { fill(items[i], row); });
    }
    UiComponent* AddRow(const std::string& item = "");
    void RemoveRow(UiComponent* row); // back to the pool
    void SetCount(int count);         // adds rows or takes away the last ones; the others stay, to be filled again
    void Clear();

    int Count() const { return virtual_ ? count_ : int(rows_.size()); }
    UiComponent* Row(int index) const; // null for a virtual row that is not in view
    template <class T> T* RowAs(int index) const { return dynamic_cast<T*>(Row(index)); }
    int IndexOf(const UiComponent* row) const;
    void ScrollToRow(int index, bool animated = false);
    // As high as all its rows, or up to `most`, ending inside a row: between two nothing would show that it goes on.
    float HeightWithin(float most) const;
    std::string rowItem;                                         // package item of rows added without naming one
    std::function<void(int index, UiComponent& row)> onClickRow; // set it before filling the list

    // Puts the rows in their places; runs by itself when rows came, went, hid or changed their size.
    virtual void UpdateBounds();
    void Arrange() { UpdateBounds(); }

    const char* Kind() const override { return "list"; }
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
    UiObject* HitTest(Vec2 p) override;
    bool Tick(float dt) override;
    Vec2 ContentSize() const override;

protected:
    void SizeChanged(float oldWidth, float oldHeight) override;
    void ScrollChanged() override;

private:
    using FillRow = std::function<void(int index, UiComponent& row)>;
    void ShowItems(int count, FillRow fill);
    UiComponent* Take(const std::string& item);
    void Keep(UiComponent* row);
    void ShowWindow(bool refill); // the rows in view of a virtual list
    void ViewChanged();
    void ShowNewRows();
    void Settle();
    int PerLine() const;
    Vec2 PlaceOf(int index) const;

    struct Pooled {
        std::string item;
        UiComponent* row;
    };
    std::vector<UiComponent*> rows_; // for a virtual list: those in view, the first being first_
    std::vector<Vec2> rooms_;        // the rows' sizes when they were placed
    std::vector<Pooled> pool_;
    std::vector<std::pair<UiComponent*, std::string>> made_; // which item each row is
    FillRow fill_;
    bool virtual_ = false, viewChanged_ = false, dirty_ = false, horizontal_ = false, grows_ = false, centred_ = false;
    int count_ = 0, first_ = 0, columns_ = 1;
    float gapX_ = 0, gapY_ = 0, margin_ = 0;
    Vec2 rowSize_, content_;
};
