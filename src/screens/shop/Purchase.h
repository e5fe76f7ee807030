#pragma once
#include "core/constants/Enums.h"

struct TableGoodsPackage;
struct TableGoodsSuperCash;
struct TableItem;
struct TableMonthGoods;

// Asks first, as a phone's store does, in whose place the game grants the goods.
void BuyForMoney(const TableGoodsSuperCash& gems);
void BuyForMoney(const TableMonthGoods& card);
void BuyForMoney(const TableGoodsPackage& pack);

void ShowAllOf(const TableMonthGoods& card);
void ShowAllOf(const TableGoodsPackage& pack);

// Asks for the money, but shows first what a super manager does who comes with it.
void SellForMoney(const TableMonthGoods& card);
void SellForMoney(const TableGoodsPackage& pack);

// Asks before gems are spent on an item, or says that there are too few.
void BuyForGems(ItemType type, int itemId, double cost);

// The page that says how a chest costs nothing now: "free" for a film, "gift" for whoever needs none, or "none".
const char* FreePage(const TableItem& chest);
