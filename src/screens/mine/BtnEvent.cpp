/*
 * One button that serves many kinds of notice: SetInfo dresses it for a kind, Update runs its
 * countdown and plays the sound that SetInfo left waiting, and a tap opens what belongs to the
 * kind. BtnEventType and extraId carry the choice from SetInfo to the tap. TipMgr is told both
 * when the time runs out and when the button is tapped.
 */
#include "screens/mine/BtnEvent.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/TipRows.h"
#include "platform/DeviceMgr.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "scene/GameQuick.h"
#include "screens/revive/ReviveFacts.h"
#include "state/Upward.h"
#include "state/goods/CompShop.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"

REGISTER_COMPONENT(BtnEvent)

void BtnEvent::OnBuilt() {
    timeCtr = NeedController("time");
    tipCtr = NeedController("tip");
    giftCtr = NeedController("activiy_gift");
    act = NeedTransition("t1");
    timer.TextNode = Need<UiText>("title");
    timer.SetEndType(TimerNodeEndType::Hide);
    timer.isNarrow = true;
    onClick.Set([this] { OnClickBtn(); });
}

void BtnEvent::SetInfo(const BtnEventPagram& pagram) {
    // An id without a row leaves the kind as it was.
    if (auto* row = DataCache::Find<TableTip>(pagram.id)) BtnEventType = TipType(row->TipType);
    auto& notice = SideNotice::Of(BtnEventType);
    Need<UiImage>("face")->SetUrl(notice.face);
    giftCtr->SetPage(pagram.gift ? "gift" : "none");
    // Only a countdown without a mark goes without the tip: 90 seconds unmarked shows none, while
    // 0 seconds shows it whatever the mark says.
    tipCtr->SetPage(pagram.time > 0 && !pagram.mark ? "none" : "tip");
    timeCtr->SetPage(pagram.time > 0 ? "countdown" : "none");
    SetIcon(pagram.icon);
    extraId = pagram.extraId;
    if (pagram.time > 0) timer.EndTime(DateTime::now().addSeconds(pagram.time));
    if (!pagram.showAction) return;
    act->Play();
    if (!UIManager::I().CheckUIOpen(UIId::InternalAd)) sound = notice.sound;
}

void BtnEvent::Update() {
    // The exchange empties the field, so a sound is played once; until the mine shows, it is kept.
    if (sound && GameQuick::IsShowing()) Upward::I().PlaySound(std::exchange(sound, nullptr), false);
    if (!timeCtr->Shows("countdown")) return;
    timer.Update();
    if (!timer.IsOver()) return;
    // Leaving the countdown page makes the next Update return early, so the end is reported just
    // once.
    timeCtr->SetPage("none");
    TipMgr::I().OnEventBtnTimeEnd();
}

void BtnEvent::OnClickBtn() {
    auto& ui = UIManager::I();
    switch (BtnEventType) {
    case TipType::GoodsPackage: CheckShopItem(); break;
    case TipType::Facebook: DeviceMgr::OpenURL(GameCfg::FB_URL); break;
    case TipType::Instagram: DeviceMgr::OpenURL(GameCfg::INS_URL); break;
    case TipType::Comment: ui.ShowUI(UIId::ScorePop, ScorePopPos::LeftIcon); break;
    case TipType::ResearchPoint: ShopJump::ShowShop(ShopUIBtnType::Research, 0, extraId); break;
    case TipType::ActivityStart:
        if (MapLogic::GetMapType(LocalData::GetComp<CompMap>().curAreaId) == MapType::Activity)
            ui.ShowUI(UIId::ActivityUI, ActivityPopframeState::ActivityTask);
        else ui.ShowUI(UIId::ActivityUI);
        break;
    case TipType::Revive: ReviveFacts::Ask(LocalData::GetComp<CompMap>().curAreaId); break;
    default:
        // Kinds without a case of their own open the window named in their notice, if there is
        // one.
        if (auto window = SideNotice::Of(BtnEventType).leads; window != UIId::None) ui.ShowUI(window);
    }
    // The cases break instead of returning, so that each tap gets here.
    TipMgr::I().OnTouchEventBtn(BtnEventType, extraId);
}

// A pack opens by itself, or the shop where several of its kind are on sale.
void BtnEvent::CheckShopItem() {
    auto* cfg = DataCache::Find<TableGoodsPackage>(extraId);
    if (!cfg) return ShopJump::ShowShop(ShopUIBtnType::Discount);
    int others = 0;
    for (auto& goods : LocalData::GetComp<CompShop>().limitActiviyGoods) {
        // Sold packs and the tapped one itself get no row and aren't counted.
        auto* row = goods->sell || goods->itemId == cfg->Id ? nullptr : DataCache::Find<TableGoodsPackage>(goods->itemId);
        if (row && row->StartType == cfg->StartType && row->StartValue == cfg->StartValue &&
            ShopLogic::CheckActivityGoodsActive(row))
            others++;
    }
    // For a tier or fair pack, one active sibling still gives its own window; with two, jumpTo
    // leads to the shop. Packs that start otherwise are never alone, so for them jumpTo decides by
    // itself.
    bool alone = (cfg->StartType == PackStart::Tier || cfg->StartType == PackStart::Fair) && others < 2;
    if (cfg->jumpTo && !alone) return ShopJump::ShowShop(ShopUIBtnType::Discount, extraId);
    UIManager::I().ShowUI(UIId::ActivityDetailsUI, GoodsDetailParam{ShopGoodsType::ActivityGoods, nullptr, cfg});
}
