/*
 * Shows one won outfit with its level and lets the bar grow from the cards owned before to those
 * owned now. SetInfo fills in the fixed parts and starts the first run of the bar through
 * ShowLevel; if the cards brought a new level, OnUpgrade starts a second run after it. The delayed
 * steps are bound to the card's lifetime, as the card may be gone before they are due.
 */
#include "screens/chests/CardInfo.h"
#include "core/NumberFormatter.h"
#include "core/tables/SkinRows.h"
#include "engine/time/Tween.h"
#include "rules/SkinLogic.h"
#include "screens/skins/SkinCard.h"
#include "state/growth/CompSkin.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/NumRoll.h"

REGISTER_COMPONENT(CardInfo)

static constexpr float BarTweenTime = 0.8f, BarDelay = 0.6f; // the bar waits for the card

bool IsNewOutfit(const RewardSkinInfo& reward) {
    auto skin = LocalData::GetComp<CompSkin>().GetSkin(reward.id);
    // The flag alone isn't enough: the reward must also start from no cards and at most level 1,
    // so more cards for an outfit still marked as new don't count.
    return skin && skin->isNew && reward.preLv <= 1 && reward.preNum == 0;
}

void CardInfo::OnBuilt() {
    colorCtr = NeedController("color");
    stateCtr = NeedController("state");
    txtSkin = Need<UiText>("txt_skin");
    txtQuality = Need<UiText>("txt_quality");
    txtLevel = Need<UiText>("txt_level");
    txtNum = Need<UiText>("txt_num");
    txtUpgrade = Need("txt_upgrade");
    upgraded = Need("upgraded");
    iconSkin = Need<UiLoader>("chest_card");
    bar = Need<UiProgress>("bar");
    txtValue = Need<UiText>("bar/txt_value");
    rotateAni = NeedTransition("rotate");
}

void CardInfo::SetInfo(const RewardSkinInfo& reward) {
    auto* row = DataCache::Find<TableSkin>(reward.id);
    if (!row) return;
    quality = row->Quality;
    colorCtr->SetPage(quality - 1);
    Need<UiComponent>("station")->NeedController("station")->SetPage(row->SkinType - 1);
    stateCtr->SetPage(IsNewOutfit(reward) ? "new" : "known");
    txtSkin->SetKey(row->Name.key);
    txtQuality->SetKey("Table_Raity_" + std::to_string(quality));
    txtNum->SetText(reward.num > 1 ? "+" + std::to_string(reward.num) : "");
    auto* role = SkinLogic::GetRoleRes(row->RoleId);
    iconSkin->SetUrl(role ? role->StaticImgBig : "");
    txtUpgrade->SetVisible(false);
    upgraded->SetVisible(false);

    auto* before = SkinCard::LevelRow(quality, reward.preLv);
    // On a level-up the first run ends at the full cost of the old level. With a cost of 10, 6
    // cards before and 3 after, the bar goes from 6 to 10, then from 0 to 3 at the new level.
    ShowLevel(reward.preLv, reward.preNum, reward.levelUp && before ? before->Cost : reward.curNum, BarDelay);
    // Comes 1.5 seconds after SetInfo, 0.1 after the first run has ended. The reward is captured
    // by value, as the caller's may not live that long.
    if (reward.levelUp) After(BarDelay + BarTweenTime + 0.1f, [this, reward] { OnUpgrade(reward); }).Bind(lifetime);
}

void CardInfo::OnUpgrade(const RewardSkinInfo& reward) {
    ShowLevel(reward.curLv, 0, reward.curNum, 0.2f);
    txtUpgrade->SetVisible(true);
    upgraded->SetVisible(true);
    NeedTransition("grown")->Play();
}

void CardInfo::ShowLevel(int level, int fromCards, int toCards, float delay) {
    txtLevel->SetKey("07_collection_CollectionUI_skinCradLevel", {std::to_string(level)});
    auto* row = SkinCard::LevelRow(quality, level);
    // At the top level, or without a cost to divide by, the bar is simply full and nothing moves.
    if (!row || row->Cost <= 0 || level >= SkinCard::TopLevel(quality)) {
        txtValue->SetKey("04_miner_UpgradePop_max");
        return bar->SetValue(100);
    }
    const int cost = row->Cost;
    bar->SetValue(NumberFormatter::Percent(fromCards, cost));
    txtValue->SetText(std::to_string(fromCards) + "/" + std::to_string(cost));
    After(delay, [=, this] {
        // Bar and number run for the same time, so they arrive together.
        bar->TweenValue(100.f * float(toCards) / float(cost), BarTweenTime);
        NumRoll::I().StartNumRoll(txtValue, cost, fromCards, toCards, BarTweenTime);
    }).Bind(lifetime);
}
