#pragma once
#include "core/constants/Enums.h"

// Goods with a money price are granted at the tap. An eager finger must not buy twice, so there is a breath between
// two.
void BuyForMoney(ShopGoodsType type, int id);

// Asks before gems are spent on an item, or says that there are too few.
void BuyForGems(ItemType type, int itemId, double cost);
