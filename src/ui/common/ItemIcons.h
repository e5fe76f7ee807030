#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"

struct ChestOdds;
struct TableItem;
struct TableShopResearchPoint;

// The picture of a currency and of an item, the one place that knows them. Cash of unknown kind has none; an item
// that pays out cash shows the running mine's.
std::string CashIcon(CashType type, bool big = false);
inline std::string CashIcon(int type, bool big = false) { return CashIcon(CashType(type), big); }
std::string ItemPicture(const TableItem& row, bool big = false);

const TableShopResearchPoint* Flasks(const TableItem& row);         // sold by the ten, and counted one by one; null: it is none
std::string NameAndCount(const TableItem& row, int num);            // "Crate ticket x3"
std::string OddsText(const std::string& of, const ChestOdds& odds); // empty when nothing can be won

// What stands below an item's picture: how many, or how long it works. Strength stands on the picture itself.
std::string Lasting(const TableItem& row);               // empty for what has no time
std::string UsedTogether(const TableItem& row, int num); // "2d of income x4"
std::string WorthHere(const TableItem& payday, int num); // at this moment, with tags for a rich text
std::string Amount(const TableItem& row, int num);

// A boost's picture with its multiplier.
class BoostItemSmall : public UiLabel {
public:
    int ItemId() const { return itemId; }
    void ItemId(int id);
    void SetItemCfg(const TableItem* row);
    void OnShow() {}
    virtual void OnHide();

protected:
    virtual std::string Picture(const TableItem& row) const;
    int itemId = 0;
    int multiple = 0;
};

class BoostItemBig : public BoostItemSmall {
public:
    void OnHide() override {} // keeps what it shows

protected:
    std::string Picture(const TableItem& row) const override;
};

// Any item: a boost with its multiplier, or the item's picture.
class CommonItemIcon : public UiLabel {
public:
    void OnBuilt() override;
    void OnShow(const TableItem* row);
    void OnHide();

protected:
    virtual std::string Picture(const TableItem& row) const;

private:
    UiController* typeCtrl = nullptr;
    BoostItemSmall* boostItem = nullptr;
};

class CommonItemIcon2 : public CommonItemIcon {
protected:
    std::string Picture(const TableItem& row) const override;
};
