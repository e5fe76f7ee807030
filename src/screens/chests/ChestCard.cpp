/*
 * Fills the small card of the result page: a stack of up to three layers with one outfit on top.
 * The quality colours the whole stack, while the number won decides how many layers show. Whether
 * the outfit counts as new is asked of the same function that the large card uses, so both agree.
 */
#include "screens/chests/ChestCard.h"
#include "core/tables/SkinRows.h"
#include "screens/chests/CardInfo.h"
#include "screens/skins/SkinCard.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(ChestCard)

void ChestCard::OnBuilt() {
    for (int i = 0; i < CardCount; i++) layers[i] = Need<SkinCard>("card_" + std::to_string(i + 1));
    numTex = Need<UiText>("txt_num");
    txtNew = Need<UiText>("n6");
    upgradeCtr = NeedController("upgradeCtr");
    lightCtr = NeedController("light");
    cardNum = NeedController("cardNum");
}

void ChestCard::SetInfo(const RewardSkinInfo& reward) {
    auto* row = DataCache::Find<TableSkin>(reward.id);
    if (!row) return;
    for (auto* layer : layers) layer->SetQuality(row->Quality - 1);
    Need<UiComponent>("station")->NeedController("station")->SetPage(row->SkinType - 1);
    layers[0]->SetSkinCardForId(reward.id);
    // Pages count from 0 and stop at the last layer: 1 card gives page 0, and 5 give page 2.
    cardNum->SetPage(std::min(reward.num, CardCount) - 1);
    numTex->SetText(reward.num > 1 ? "+" + std::to_string(reward.num) : "");
    // Qualities 1 and 2 share page 0; quality 3 gets page 1.
    lightCtr->SetPage(std::max(row->Quality - 2, 0));
    const bool isNew = IsNewOutfit(reward);
    // New goes before grown, should the first cards also have raised the level.
    upgradeCtr->SetPage(isNew ? "new" : reward.levelUp ? "grown" : "none");
    txtNew->SetKey(isNew ? "07_collection_ChestPop_new" : "chest_level_up");
}
