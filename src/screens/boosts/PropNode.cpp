/*
 * Fills one row of the boost window and decides what a touch on it leads to. PropUI hands it a
 * held item through SetItemInfo or the permanent offer through SetForever; both store the table
 * row on which touches, the new mark and the pay-day's value rest. A touch first marks the item as
 * seen, then leads to the permanent pack, to the use of one piece for the tutorial, or to the
 * window that asks for a number.
 */
#include "screens/boosts/PropNode.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/OfferLogic.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(PropNode)

static constexpr int ForeverItem = 10140;

void PropNode::OnBuilt() {
    btnUse = Need<UiButton>("btn_open");
    labelTop = Need<UiLabel>("label_top");
    labelNum = Need<UiLabel>("label_num");
    labelMult = Need<BoostItemSmall>("icon");
    txtCash = Need<UiText>("txt_cash");
    stateCtr = NeedController("ctr");
    tipCtr = NeedController("tipState");
    numCtr = NeedController("num");
    onClick.Set([this] { OnTouch(); });
}

void PropNode::SetItemInfo(const ItemInfo& info) {
    itemCfg = DataCache::Find<TableItem>(info.id);
    // An id without a table row leaves itemCfg null: touches then do nothing and IsNew answers
    // false.
    if (!itemCfg) return;
    bool cash = itemCfg->ItemType == int(ItemType::InstantCash);
    stateCtr->SetPage(cash ? "cash" : "boost");
    labelTop->SetTitle(itemCfg->Duration == -1 ? QLocalization::Local("12_strengthen_StrengthenUI_forever")
                                               : NumberFormatter::ConvertTimeToString(itemCfg->Duration));
    if (cash) {
        labelMult->SetIcon(ItemPicture(*itemCfg, true));
        labelMult->SetTitle("");
        ShowCash();
    } else {
        labelMult->SetItemCfg(itemCfg);
    }
    labelNum->SetTitle(std::to_string(info.num));
    numCtr->SetPage(info.num > 1 ? "more" : "one");
    btnUse->SetTitleKey("12_strengthen_StrengthenUI_use");
    SetCostsMoney(false);
    // OnTouch doesn't test the grey state; UseBuffPop, which it opens, puts the reason into words.
    btnUse->SetGrey(cash && OfferLogic::WhyNoPayday());
    UpdateTipState();
}

// What a pay-day brings at this moment.
void PropNode::ShowCash() {
    // PropUI calls this each second on the rows of all held items, so boosts have to drop out
    // here.
    if (itemCfg && itemCfg->ItemType == int(ItemType::InstantCash))
        txtCash->SetText(NumberFormatter::MinifyFormat(Calculation::I().CalcInstantCash(itemCfg->Duration, 0)));
}

void PropNode::SetForever() {
    itemCfg = DataCache::Find<TableItem>(ForeverItem);
    if (!itemCfg) return;
    stateCtr->SetPage("boost");
    numCtr->SetPage("one");
    tipCtr->SetPage("none");
    labelMult->SetItemCfg(itemCfg);
    labelTop->SetTitleKey("12_strengthen_StrengthenUI_forever");
    btnUse->SetTitleKey("12_strengthen_StrengthenUI_buyGoods");
    SetCostsMoney(true);
}

void PropNode::ShowForeverPack() {
    GoodsDetailParam param;
    param.goodsType = ShopGoodsType::ActivityGoods;
    param.goodsCfg = DataCache::Find<TableGoodsPackage>(ForeverPack);
    UIManager::I().ShowUI(UIId::ActivityDetailsUI, param);
}

void PropNode::OnTouch() {
    if (!itemCfg) return;
    int id = itemCfg->Id;
    // Marked before the redraw, as UpdateTipState asks BoostLogic again whether the item is new.
    BoostLogic::WatchedNewItem(id);
    UpdateTipState();
    // A Duration of -1 leads to the pack and not to a use, so the table row of ForeverItem needs
    // it for its offer to open. The tutorial's shortcut demands IsGuideTarget: if PropUI points at
    // another row for want of a small boost, that row still opens UseBuffPop.
    if (itemCfg->Duration == -1) ShowForeverPack();
    else if (GuideMgr::I().Guide(FuncGuideType::UseBoost) && IsGuideTarget()) NetUtils::UseItem(id, 1);
    else UIManager::I().ShowUI(UIId::UseBuffPop, id);
}

bool PropNode::IsNew() const { return itemCfg && BoostLogic::CheckItemIsNew(itemCfg->Id); }

void PropNode::UpdateTipState() { tipCtr->SetPage(IsNew() ? "new" : "none"); }

void PropNode::OnHide() {
    if (itemCfg) BoostLogic::WatchedNewItem(itemCfg->Id);
}

bool PropNode::IsGuideTarget() const { return itemCfg && itemCfg->ItemType == int(ItemType::OnlineBoost) && itemCfg->Extra == 2; }

void PropNode::PointAtUse(bool due) { GuideArrow::Point(btnUse, due); }
