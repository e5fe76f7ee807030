/*
 * Draws one outfit as a card, filled in one of two ways. RefreshSkinCard keeps a whole
 * SkinCardInfo and from it sets picture, quality, the mark for new ones, the locked or owned look
 * and what wearing it would change. SetSkinCardForId reads the tables and the save itself and
 * leaves the kept info alone. Both use ShowOwned for level, cards and bonus. The still picture can
 * give way to an animated wearer and come back, and all cards share guideSkinId, so that the guide
 * settles on one of them.
 */
#include "screens/skins/SkinCard.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/tables/ItemRows.h"
#include "core/tables/SkinRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/SkinLogic.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/SkinRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/GuideArrow.h"
#include <cmath>

REGISTER_COMPONENT(CollectionBar)
REGISTER_COMPONENT(SkinCard)

void SkinCard::OnBuilt() {
    qualityCtr = NeedController("qualityCtr");
    skillCtr = NeedController("skillCtr");
    levelCtr = NeedController("levelCtr");
    lockCtr = NeedController("lockCtr");
    buttonCtr = NeedController("buttonCtr");
    actCtr = NeedController("active");
    newCtr = NeedController("newCtr");
    skinNumBar = Need<CollectionBar>("barFragment");
    levelTex = Need<UiText>("txt_level");
    bonusLabel = Need<UiLabel>("n16");
    minerSkin = Need<UiLoader>("loader_proletariat");
    skillType = Need<UiLoader>("loader_skill");
    linkerLoader = Need<UiLoader>("loader_linker");
    Need<UiText>("n36")->SetKey("07_collection_ChestPop_new");
    btnAct = Need<UiButton>("btnAct");
    btnAct->onClick.Set([this] { TouchAck(); });
    workerSpine.CreateNodeNeeds(Need<UiGraph>("spine_node"));
}

int SkinCard::TopLevel(int quality) {
    // Takes the number of rows for the highest level, which holds as long as a quality's levels
    // run from 1 without gaps: rows 1 to 5 give 5.
    return int(
        DataCache::GetTableDataList<TableSkinLevel>([&](const TableSkinLevel& row) { return row.Quality == quality; }).size());
}

const TableSkinLevel* SkinCard::LevelRow(int quality, int level) {
    return DataCache::GetTableData<TableSkinLevel>(
        [&](const TableSkinLevel& row) { return row.Level == level && row.Quality == quality; });
}

// --- in the wardrobe ---

void SkinCard::RefreshSkinCard(const SkinCardInfo& newInfo) {
    info = newInfo;
    SetMineSkin(info.role ? info.role->StaticImg : "");
    // Qualities count from 1, the controller's pages from 0.
    SetQuality(info.quality - 1);
    SetNewCard();
    SetCardInfo();
    // Stays last: it asks whether actCtr shows "worn", which SetCardInfo has just decided.
    CheckGuide();
}

void SkinCard::SetNewCard() {
    auto owned = info.unlock ? nullptr : LocalData::GetComp<CompSkin>().GetSkin(info.id);
    newCtr->SetPage(owned && owned->isNew ? "new" : "none");
}

void SkinCard::SetCardInfo() {
    if (!info.unlock) {
        ShowOwned(info.level, info.skinNum, info.skinTotal, info.quality, info.skillBonus, info.landSkill);
        return SetActState();
    }
    lockCtr->SetPage("locked");
    levelCtr->SetPage("none");
    skillCtr->SetPage("none");
    actCtr->SetPage("no");
    // A refill can reach a card that is up, and that one has to keep the page for raised cards.
    buttonCtr->SetPage(raised ? "locked" : "plain");
    skinNumBar->SetValue(0);
    skinNumBar->Title("");
    bonusLabel->SetTitle("");
}

void SkinCard::ShowOwned(int level, int cards, int cost, int quality, float bonus, int land) {
    lockCtr->SetPage("owned");
    levelCtr->SetPage("shown");
    levelTex->SetKey("07_collection_CollectionUI_skinCradLevel", {std::to_string(level)});
    bool top = level >= TopLevel(quality);
    // Below the top, 3 cards at a cost of 10 read "3 / 10", and the colour changes once the cards
    // reach the cost. At the top no further level is left to pay for, so the cost is given as 0
    // and a text takes the place of the numbers.
    skinNumBar->SetValue(NumberFormatter::Percent(cards, top ? 0 : cost));
    skinNumBar->Title(top ? QLocalization::Local("04_miner_UpgradePop_max")
                          : std::to_string(cards) + " / " + std::to_string(cost));
    skinNumBar->SetColor(top || cards >= cost ? 1 : 0);
    bonusLabel->SetTitle("x" + NumberFormatter::MinifyFormat(bonus));
    SetLandSkillState(land);
}

void SkinCard::SetLandSkillState(int land) {
    // Below 0 there is no sign, 0 has the common one, and above 0 it is the icon of that map's
    // cash. A map without such a row empties the loader.
    skillCtr->SetPage(land < 0 ? "none" : "bonus");
    if (land == 0) skillType->SetUrl("ui://07_collection/icon_collection_land");
    if (land <= 0) return;
    auto* cash = MapLogic::GetMapCashCfg(land);
    skillType->SetUrl(cash ? cash->Icon : "");
}

void SkinCard::SetActState() {
    auto& skins = LocalData::GetComp<CompSkin>();
    const bool worn = skins.GetUseSkin(AreaType(info.cardType)) == info.id;
    // The gain is worked out only for an owned outfit that is not worn. 0.124 becomes 12 and shows
    // "more", -0.05 becomes -5 and shows "less"; 0.004 rounds to 0 and shows neither.
    auto owned = worn ? nullptr : skins.GetSkin(info.id);
    const long percent = owned ? std::lround(100 * Calculation::I().GainBy(*owned)) : 0;
    actCtr->SetPage(worn ? "worn" : percent > 0 ? "more" : percent < 0 ? "less" : "no");
    Need<UiText>("more")->SetText("+" + std::to_string(percent) + "%");
    Need<UiText>("less")->SetText(std::to_string(percent) + "%");
    btnAct->SetGrey(worn ? 1 : 0);
    btnAct->SetTitleKey(worn ? "07_collection_CollectionUI_skinCradDarkBtn" : "07_collection_CollectionUI_skinCradBtn");
}

void SkinCard::SetRaised(bool on) {
    raised = on;
    buttonCtr->SetPage(!on ? "plain" : info.unlock ? "locked" : "owned");
    NeedTransition(on ? "up" : "t0")->Play();
    // The arrow's place depends on the page of buttonCtr, so it is set again after the page has
    // changed.
    CheckGuide();
}

void SkinCard::TouchAck() {
    // The id is 0 on a card that RefreshSkinCard has never filled, and such a card sends no
    // request.
    if (info.id) NetUtils::UseSkin(info.id);
}

// --- for others ---

void SkinCard::SetSkinCardForId(int id) {
    auto* row = id ? DataCache::Find<TableSkin>(id) : nullptr;
    // An unknown id leaves the card untouched. For a known one that is not owned, picture and
    // quality are set, but level, cards and bonus are not, as they need the saved record.
    if (!row) return;
    auto* role = SkinLogic::GetRoleRes(row->RoleId);
    SetMineSkin(role ? role->StaticImg : "");
    SetQuality(row->Quality - 1);
    auto skin = LocalData::GetComp<CompSkin>().GetSkin(id);
    if (!skin) return;
    auto* level = LevelRow(row->Quality, skin->level);
    if (level) ShowOwned(skin->level, skin->skinNum, level->Cost, row->Quality, level->BuffValue, row->ExtraMap);
}

void SkinCard::RefreshCardSpine(const TableRoleSpine* role, AreaType area) {
    workerSpine.SetRoleConfig(role);
    bool barrow = area == AreaType::Warehouse; // takes more room
    workerSpine.SetScale(barrow ? 1.1f : 1.35f);
    // The barrow is drawn smaller and 38 left of the middle: at x 112 on a card 300 wide.
    workerSpine.SetPosition(Width() / 2 - (barrow ? 38 : 0), workerSpine.GraphNode()->Y());
    workerSpine.Play(area, GameWorkerState::Working);
    if (barrow) workerSpine.ChangeSlotToCurrentMine(area);
    linkerLoader->SetUrl(area == AreaType::Elevator ? "game/elevator/car/elevator01" : "");
    // Only hidden, its url stays, so ClearSpine can bring the picture back without knowing the
    // outfit.
    minerSkin->SetVisible(false);
}

void SkinCard::ClearSpine() {
    workerSpine.Reset();
    linkerLoader->SetUrl("");
    minerSkin->SetVisible(true);
}

// --- the guide that has an outfit put on ---

void SkinCard::CheckGuide() {
    const bool choice = !info.unlock && info.id && !actCtr->Shows("worn") && Touchable();
    // This card may have shown that one before, and another player's save may have come since.
    const bool another = guideSkinId != info.id && LocalData::GetComp<CompSkin>().GetSkin(guideSkinId);
    // The first card to get this far takes guideSkinId, and the others hold back while the save
    // has that outfit. The guide itself is asked last, only for an owned, touchable card that is
    // not worn.
    const bool due = choice && !another && GuideMgr::I().Guide(FuncGuideType::UseSkin);
    if (due) guideSkinId = info.id;
    const float above = btnAct->Y() - 20; // its text stays readable
    // With the button out, the offset is 20 above it; otherwise it is a quarter of the height, 100
    // on a card 400 high.
    GuideArrow::Point(this, due, {.off = {0, buttonCtr->Shows("owned") ? above : 0.25f * Height()}});
}
