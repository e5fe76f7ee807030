/*
 * Fills one row with icon, words and amount, from an item, a reward or plain strings.
 */
#include "screens/shop/PropIntroduce.h"
#include "core/NumberFormatter.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(PropIntroduce)
REGISTER_ITEM("shop", "PropIntroduceFirst", PropIntroduce)

void PropIntroduce::OnShow(const TableItem& item, int num) {
    Need<CommonItemIcon>("item")->OnShow(&item);
    SetTitle(item.Desc.text());
    std::string count = num > 0 ? "x" + NumberFormatter::MinifySuperCashValue(num) : "";
    // A negative Duration means the item lasts for good, so the infinity sign replaces the count,
    // even when num is given.
    Need<UiText>("txt_num")->SetText(item.Duration < 0 ? "[size=60]∞[/size]" : count);
}

void PropIntroduce::OnShow(const RewardInfo& reward) {
    // A reward whose value is no item id leaves the row unchanged.
    if (auto* item = DataCache::Find<TableItem>(reward.value)) OnShow(*item, reward.num);
}

void PropIntroduce::OnShow(const std::string& icon, const std::string& words, const std::string& amount) {
    auto* picture = Need<CommonItemIcon>("item");
    // Clears what an earlier item left on the icon before the plain picture is set.
    picture->OnHide();
    picture->SetIcon(icon);
    SetTitle(words);
    Need<UiText>("txt_num")->SetText(amount);
}
