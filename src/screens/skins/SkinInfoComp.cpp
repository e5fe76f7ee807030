/*
 * Fills the panel about one outfit from a single SkinCardInfo. A SkinCard inside shows the outfit,
 * with texts, quality and bonuses set around it. The card is refreshed first, and its marks and
 * picture are then changed to suit the panel.
 */
#include "screens/skins/SkinInfoComp.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/ItemRows.h"
#include "rules/MapLogic.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(SkinInfoComp)

void SkinInfoComp::OnBuilt() {
    specialCtr = NeedController("specialCtr");
    qualityCtr = NeedController("qualityCtr");
    stationCtr = NeedController("station");
    cardInfo = Need<SkinCard>("cardInfo");
    // This also keeps it away from the guide, since CheckGuide passes over cards that cannot be
    // touched.
    cardInfo->SetTouchable(false);
}

void SkinInfoComp::SetCardInfo(const SkinCardInfo& info) {
    cardInfo->RefreshSkinCard(info);
    // Must follow the refresh, which sets several of these pages as for a card in the list.
    for (const char* mark : {"active", "redoubleCtr", "newCtr", "skillCtr"}) cardInfo->NeedController(mark)->SetPage(0);
    if (info.unlock) cardInfo->ClearSpine();
    else cardInfo->RefreshCardSpine(info.role, AreaType(info.cardType));
    Need<UiText>("txt_name")->SetText(info.name);
    Need<UiText>("txt_quality")->SetText(info.qualityName);
    Need<UiText>("txt_description")->SetText(info.description);
    qualityCtr->SetPage(info.quality - 1);
    SetSkillTex(info);
    SetSpecialCtr(info);
}

void SkinInfoComp::SetSkillTex(const SkinCardInfo& info) {
    // Here the order is that of cardType, counted from 1, and not that of the wardrobe's tabs:
    // type 1 gives page 0 and "MineTier".
    stationCtr->SetPage(info.cardType - 1);
    const char* station[] = {"MineTier", "Elevator", "Warehouse"};
    std::string value = NumberFormatter::MinifyFormat(info.skillBonus);
    Need<UiText>("txt_skill")
        ->SetKey("07_collection_CollectionUI_skinInfoSkill", {QLocalization::Local(station[stationCtr->Page()]), value});
    Need<UiLabel>("n6")->SetTitle("x" + value);
}

// What it adds to the income of its favourite planet, or of all.
void SkinInfoComp::SetSpecialCtr(const SkinCardInfo& info) {
    specialCtr->SetPage(info.landSkill < 0 ? "none" : info.unlock ? "ahead" : "shown");
    // Only a map above 0 has an icon of its own; otherwise, or when its row is not found, the
    // common one is used.
    auto* cash = info.landSkill > 0 ? MapLogic::GetMapCashCfg(info.landSkill) : nullptr;
    Need<UiLoader>("loader_skillIcon")->SetUrl(cash ? cash->Icon : "ui://07_collection/icon_collection_land");
    std::string value = NumberFormatter::MinifyFormat(info.landBonus);
    Need<UiText>("n8")->SetKey("07_collection_CollectionUI_skinInfoSpecialTitle");
    // A locked outfit names just the place here, an owned one the value as well.
    if (info.unlock) Need<UiText>("txt_special")->SetText(info.landName);
    else Need<UiText>("txt_special")->SetKey("07_collection_CollectionUI_skinInfoSpecial", {info.landName, value});
    Need<UiLabel>("special_value")->SetTitle("x" + value);
}
