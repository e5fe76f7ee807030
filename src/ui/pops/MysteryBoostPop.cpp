/*
 * Plays a chest animation that ends with the bought boost on show, then offers another chest for
 * gems or a ticket. OnShown copies the opener's parameters and starts the reveal; a later buy
 * reply puts its reward into that copy and runs the same reveal again in the open window.
 * PlayChest chains the steps, and animationOver, set a second after the boost appears, is what
 * lets a tap buy again or close by the shade. SetItemInfo has to run before SetText, which reads
 * the colour page it sets.
 */
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "engine/anim/Skeleton.h"
#include "engine/audio/AudioMgr.h"
#include "rules/MusicLogic.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"

// Reveals the boost that a mystery chest held, and offers the next chest.
class MysteryBoostPop : public FadingPop {
    static constexpr float FallTime = 0.8f; // from the start of the chest's animation until it shakes

    void OnInit() override {
        UIWindow::OnInit();
        btnTran = NeedTransition("btn");
        showCtr = NeedController("show");
        colorCtr = NeedController("color");
        randomImg = Need<UiLoader>("img_random");
        lightImg = Need("img_light");
        item = Need<BoostItemBig>("item");
        txtItemType = Need<UiText>("txt_item_type");
        txtItemDesc = Need<UiText>("txt_desc");
        spineNode = Need<UiGraph>("spine_node");
        chest = static_cast<SkeletonNode*>(spineNode->SetNode(std::make_unique<SkeletonNode>("item_use")));
        buyBtn = Need<BtnCost>("btn_buy");
        AddButtonEvent("btn_buy", [this] { OnClickBuy(); });
        AddButtonEvent("btn_ok", [this] { CloseSelf(); });
        AddButtonEvent("btn_shade", [this] { OnClickRoot(); });
    }

    void OnShown() override {
        auto* given = Param<MysteryPopParam>();
        if (!given) {
            CloseSelf();
            return;
        }
        // A copy, because SetBtnBuyInfo may move buyId on to the next chest and OnBuyItemRep
        // replaces the reward.
        param = *given;
        NeedController("again")->SetPage(param.buyAgain ? "offer" : "none");
        if (auto* row = DataCache::Find<TableItem>(param.buyId)) {
            // This is just the prefix: 1 is added for the shaking and 2 for the opening, so a
            // chest of Color 3 plays item2_1 and then item2_2.
            aniName = row->Color >= 3 ? "item2_" : "item1_";
            randomImg->SetUrl(row->IconBig);
        }
        PlayAnimation();
        OnReply(&MysteryBoostPop::OnBuyItemRep);
        SetBtnBuyInfo();
        SetItemInfo();
        SetText();
    }

    void OnHideEnd() override {
        colorCtr->SetPage(0);
        showCtr->SetPage("chest");
        animationOver = false;
        HideReward();
        randomImg->SetVisible(false);
        // Steps still waiting would otherwise run after the pop has closed: a late chest sound, or
        // animationOver set for the next showing.
        shaking.Kill();
        wait.Kill();
        seen.Kill();
        UIManager::I().ShowTip(QLocalization::Local("17_pop_MysteryBoostPop_get"));
    }

    bool TouchBack() override { return animationOver; }
    // The shade's button calls this too, so a tap there can't close the pop before the boost has
    // been seen.
    void OnClickRoot() override {
        if (animationOver) CloseSelf();
    }

    void OnClickBuy() {
        if (!HasParam() || !animationOver) return; // who can't see the button yet doesn't mean it
        if (LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, price))
            return NetUtils::BuyItem(ItemType::RandomBoost, param.buyId, BuyType::SuperCash);
        CloseSelf();
        UIManager::I().ShowUI(UIId::CommonConfirmPop);
    }

    void HideReward() {
        item->SetVisible(false);
        lightImg->SetVisible(false);
    }

    // --- the reveal: the chest shakes, opens, and rests ---

    void PlayAnimation() {
        // OnHideEnd resets much of this as well, but a further chest is revealed while the pop
        // stays open, so the last reveal must be undone here.
        showCtr->SetPage("chest");
        chest->skeleton.tint = Color();                   // the last one's colour went with it
        randomImg->SetVisible(!chest->skeleton.Loaded()); // stands in for the chest
        animationOver = false;
        HideReward();
        shaking = After(FallTime, [] { AudioMgr::I().PlaySound(Sounds::ChestShake); });
        PlayChest(aniName + "1", [this] { OnShakeEnd(); });
    }

    // Waits a second instead where the chest has no such animation.
    void PlayChest(const std::string& animation, std::function<void()> then) {
        // The handler of the animation before, and a step already queued, must go first, or an old
        // step could run in the middle of the new animation.
        chest->skeleton.onComplete = nullptr;
        wait.Kill();
        if (chest->skeleton.Play(animation, false))
            chest->skeleton.onComplete = [this, then] { wait = After(0, then); }; // it may play anew
        else wait = After(1, then);
    }

    void OnShakeEnd() {
        showCtr->SetPage("revealed");
        UiRoot::I().AllIsNew(this);
        item->SetVisible(true);
        lightImg->SetVisible(true);
        btnTran->Play();
        MusicLogic::PlayMusicBountd(MusicType::GetItem);
        // Counted from the moment the boost appears, so the wait doesn't depend on how long the
        // opening animation is.
        seen = After(1, [this] { animationOver = true; });
        PlayChest(aniName + "2", [this] {
            static const char* tints[] = {"#DDDDDD", "#6AA3FF", "#EE42EB", "#FFAA24"};
            if (colorCtr->Page() < 4) chest->skeleton.tint = Color::Hex(tints[colorCtr->Page()]);
            // The idle animation loops; with the handler left in place, the end of a round could
            // start this step again.
            chest->skeleton.onComplete = nullptr;
            chest->skeleton.Play("idle", true);
        });
    }

    // --- what it shows ---

    void OnBuyItemRep(const S2CBuyResponse& reply) {
        if (reply.itemType != ItemType::RandomBoost) return;
        // The bag is looked at again, since this purchase may have used the last ticket; the
        // button then shows gems.
        SetBtnBuyInfo();
        param.rewardItemId = reply.rewardId;
        SetItemInfo();
        PlayAnimation();
        SetText();
    }

    void SetItemInfo() {
        item->ItemId(param.rewardItemId);
        auto* row = DataCache::Find<TableItem>(param.rewardItemId);
        txtItemDesc->SetText(row ? row->Desc.text() : "");
        // Color counts from 1 and the pages from 0, so Color 3 gives page 2. A value outside the
        // pages leaves the page as it was.
        if (row && row->Color >= 1 && row->Color <= colorCtr->PageCount()) colorCtr->SetPage(row->Color - 1);
    }

    void SetText() {
        buyBtn->Need<UiText>("txt_again")->SetKey("17_pop_MysteryBoostPop_onceMore");
        txtItemType->SetKey("Table_Raity_" + std::to_string(colorCtr->Page() + 1));
        static const char* deep[] = {"#A9A2CC", "#3F86F5", "#D23CE0", "#FF8A1E"}; // the page's light colour runs down into it
        TextStyle style = txtItemType->GetStyle();
        style.bottomColor = Color::Hex(deep[colorCtr->Page()]);
        txtItemType->SetStyle(style);
    }

    void SetBtnBuyInfo() {
        // The item's Extra is the id of its chest row, which holds the price in gems, the ticket's
        // item and the chest that follows.
        auto* bought = DataCache::Find<TableItem>(param.buyId);
        auto* box = bought ? DataCache::Find<TableShopBoostChest>(bought->Extra) : nullptr;
        if (!box) {
            CloseSelf();
            return;
        }
        // A ticket goes before gems, but only if the opener gave a picture for it.
        if (!param.url.empty() && LocalData::GetComp<CompBag>().HaveItem(box->CostItemId, 1)) {
            buyBtn->SetToolInfo(param.url, 1);
            buyBtn->costly = true;
            price = 0;
            return;
        }
        if (box->CostSuperCash <= 0) { // this one was free: sell the next
            int nextId = box->NextId;
            box = DataCache::Find<TableShopBoostChest>(nextId);
            // Finds the item that stands for the next chest by its Extra. buyId has to follow, as
            // OnClickBuy orders what it names.
            auto* next = DataCache::GetTableData<TableItem>(
                [&](const TableItem& row) { return row.ItemType == int(ItemType::RandomBoost) && row.Extra == nextId; });
            if (next) param.buyId = next->Id;
        }
        price = box ? box->CostSuperCash : 0;
        buyBtn->SetCash(CashType::SuperCash, price, false);
    }

    UiTransition* btnTran = nullptr;
    UiController *showCtr = nullptr, *colorCtr = nullptr;
    UiLoader* randomImg = nullptr;
    UiObject* lightImg = nullptr;
    BtnCost* buyBtn = nullptr;
    BoostItemBig* item = nullptr;
    UiText *txtItemType = nullptr, *txtItemDesc = nullptr;
    UiGraph* spineNode = nullptr;
    SkeletonNode* chest = nullptr;
    Motion shaking, wait, seen; // until the chest shakes; for its next step; until the boost has been seen
    MysteryPopParam param;
    int price = 0; // of another one, in gems; 0 for a ticket
    bool animationOver = false;
    std::string aniName = "item1_";
};
REGISTER_WINDOW(MysteryBoostPop)
