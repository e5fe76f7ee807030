#pragma once
#include "core/Record.h"
#include <algorithm>

enum class ActivityGoodsType { None = 0, MostPopular = 1, GameEvent = 2, Special = 3, Chest = 4, ResearchPoint = 5, Season = 6 };

// The gift packages on sale, grouped for the shop screen, as ids of TableGoodsPackage in table order.
struct ShopGoodsStruct {
    bool RequestSuccess = false;
    OrderedMap<int, std::vector<int>> packageDic; // by ActivityGoodsType
    FIELDS(ShopGoodsStruct, RequestSuccess, packageDic)

    const std::vector<int>* Get(ActivityGoodsType type) const { return packageDic.find(int(type)); }
    bool Has(int id) const {
        return std::ranges::any_of(packageDic, [id](auto& kind) { return std::ranges::count(kind.second, id) > 0; });
    }
    bool operator==(const ShopGoodsStruct& other) const { return std::ranges::equal(packageDic, other.packageDic); }
    void AddActivityGoods(int packageType, int id) { packageDic[packageType].push_back(id); }
};
