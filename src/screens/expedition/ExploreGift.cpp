/*
 * Turns an expedition's rewards into list rows, each with a picture, an amount and a lock. ShowAll
 * filters and limits the rewards, reuses the rows that exist and adds the rest; SetGift then sets
 * every part that is visible, so nothing remains from a row's former reward.
 */
#include "screens/expedition/ExploreGift.h"
#include "core/Localization.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "state/events/CompExplore.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"
#include <algorithm>

REGISTER_COMPONENT(ExploreGift)

void ExploreGift::ShowAll(UiList* list, int exploreId, int most) {
    auto rewards = LocalData::GetComp<CompExplore>().GetExploreRewardInfo(exploreId);
    // Unknown items go first, so they do not use up the limit and the lookup below can be
    // dereferenced. Of seven rewards with one unknown, six remain and five are shown: places 0 to
    // 2 open, 3 and 4 locked.
    std::erase_if(rewards, [](auto& reward) { return !DataCache::Find<TableItem>(reward.value); });
    rewards.resize(std::min(rewards.size(), size_t(most)));
    if (list->Count() > int(rewards.size())) list->Clear();
    for (int place = 0; place < int(rewards.size()); place++) {
        auto& item = *DataCache::Find<TableItem>(rewards[size_t(place)].value);
        auto* gift = static_cast<ExploreGift*>(place < list->Count() ? list->Row(place) : list->AddRow());
        gift->SetGift(item, rewards[size_t(place)].num, place >= ShowItemCount);
    }
}

void ExploreGift::OnBuilt() {
    typeCtr = NeedController("Type");
    lockCtr = NeedController("lock");
    titleTex = Need<UiText>("txt_title");
    boostItem = Need<BoostItemSmall>("boostitem");
}

void ExploreGift::SetGift(const TableItem& item, int itemNum, bool isLock) {
    // The values are page numbers of the `Type` controller, so their order must match its pages.
    enum Look { Research, Boost, Gems, Chest, Cash, Ticket };
    const auto type = ItemType(item.ItemType);
    Look look = Research;
    // A single item shows no number, except SuperCash, which shows even 1. Boosts and instant cash
    // replace this text with their own amount below.
    std::string text = itemNum > 1 || type == ItemType::SuperCash
                           ? QLocalization::Local("06_explore_ExploreUI_giftCount", {std::to_string(itemNum)})
                           : "";
    switch (type) {
    case ItemType::OnlineBoost:
    case ItemType::OfflineBoost: look = Boost, text = Amount(item, itemNum); break;
    case ItemType::InstantCash: look = Cash, text = Amount(item, itemNum); break;
    case ItemType::Chest:
    case ItemType::RandomChest: look = Chest; break;
    case ItemType::SuperCash: look = Gems; break;
    case ItemType::ExchangeTicket: look = Ticket; break;
    default: break;
    }
    typeCtr->SetPage(look);
    lockCtr->SetPage(isLock ? "locked" : "open");
    titleTex->SetText(text);
    SetIcon(ItemPicture(item));
    if (look == Boost) boostItem->SetItemCfg(&item);
}
