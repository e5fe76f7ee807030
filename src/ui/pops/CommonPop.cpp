/*
 * Shows reward messages one after another in a single window. Fill sets texts and pictures by the
 * message's type and returns a Look with title, page and effects, which Present turns into
 * transitions, cards, a currency counter and sound. When the time is up or the player touches the
 * shade, the next message is popped from the queue and shown in place, or the window fades out and
 * closes. ResetInfo has to run between two messages, because each type sets only its own parts. A
 * message that is cut off when the window is hidden goes back to the front of the queue.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/ExhibitRows.h"
#include "core/tables/FairRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/SkinRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MusicLogic.h"
#include "rules/OfferLogic.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompMessage.h"
#include "state/mines/MineBadges.h"
#include "state/mines/SuperManagers.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Badge.h"
#include "ui/common/Confetti.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/RewardParts.h"

#include <utility>

// Shows what the player was given, message after message from the queue.
class CommonPop : public UIWindow {
    static constexpr float OPEN_TIME = 3; // seconds a message stays
    static constexpr const char* Unpack = "unpack";

    void OnInit() override {
        UIWindow::OnInit();
        itemInAni = NeedTransition("item_in");
        itemNextAni = NeedTransition("item_next");
        itemOutAni = NeedTransition("item_out");
        wallet = Need<CurrencyItem>("wallet");
        alphaChangeAni = NeedTransition("alpha_change");
        strip = Need("strip");
        typeCtr = NeedController("item_type");
        imgLight = Need("img_light");
        txtDesc = Need<UiText>("txt_desc");
        txtTitle = Need<UiText>("txt_title");
        item = Need<CommonItemIcon2>("item");
        iconBadgeNormal = Need<UiLoader>("icon_badge_normal");
        iconMine = Need<UiLoader>("icon_mine");
        buyActTimeIcon = Need<UiLoader>("activityIcon");
        AddButtonEvent("btn_shade", [this] { OnTouchHideUI(); });
        // With the pivot in the middle, the closing animation shrinks the window towards its
        // centre and not into a corner.
        contentPane()->SetPivot(0.5f, 0.5f);
    }

    void LoadExtraData() override {
        auto* message = Param<DataMsgInfo>();
        if (!message) {
            CloseSelf();
            return;
        }
        // Copied into the window, because later messages from the queue take its place while the
        // window stays open.
        propMsg = *message;
        timer = OPEN_TIME;
    }

    void OnShown() override {
        // Without a message LoadExtraData has already asked to close, and there is nothing to
        // present.
        if (HasParam()) Present(*itemInAni);
    }

    void OnSeen() override { Sound(); }

    void Update(float dt, float now, int frame) override {
        // Comes before the return, so the next message is prepared even while this one is leaving.
        ExpectNext();
        if (isOver || IsHiding()) return;
        // Fill may have set a shorter time. A value of 0 ends the message at the next update that
        // gets this far.
        timer -= dt;
        if (timer <= 0) OnTouchHideUI();
    }

    void GoBack() override {
        // Going back counts as having seen the message, so OnHideEnd does not put it back into the
        // queue.
        told = true;
        UIWindow::GoBack();
    }

    void OnHideEnd() override {
        compTweener.Kill(); // the back key closes at any moment
        StopAll();
        for (auto* motion : {&fadingStrip, &fadingWallet}) motion->Kill();
        // Fade starts from the present alpha, so without this the next opening would begin with
        // both parts still visible.
        for (UiObject* part : {strip, static_cast<UiObject*>(wallet)}) part->SetAlpha(0);
        // Has to come before the two exchanges below, since it derives the tip and the star from
        // the last message.
        ResetInfo();
        const bool tip = std::exchange(showGetItemTip, false);
        const int star = std::exchange(starOf, 0);
        expected = 0;
        // The exchange leaves told at true, so hiding again without a new message does not queue
        // the same one twice.
        if (!std::exchange(told, true)) return LocalData::GetComp<CompMessage>().AddFirst(propMsg); // the player was led away
        if (tip) UIManager::I().ShowTip(QLocalization::Local("17_pop_MysteryBoostPop_get"));
        if (star) QEventMgr::I().dispatchEvent(GameEvent::MainLandFlyStar, star);
    }

    // --- one message ---

    struct Look {
        // Fill returns Looks as values in braces, so the order of the fields matters: put a new
        // one at the end, or those lists assign to the wrong fields.
        std::string title = "17_pop_CommonPop_title_0"; // a key, or a text that is none
        const char* page = "item";
        bool strip = false;
        int fly = -1;      // currency that flies to its counter
        double gained = 0; // so much of it
        // Name of a transition to play with the message, or null for none. It also decides the
        // sound.
        const char* feast = nullptr;
    };

    void Present(UiTransition& entry) {
        // From here until the message ends or the player goes back, hiding the window returns it
        // to the queue.
        isOver = told = false;
        contentPane()->SetScale(1);
        contentPane()->SetAlpha(1);
        Look look = Fill();
        // The page is switched first, because the next line asks the controller whether that page
        // shows the item.
        typeCtr->SetPage(look.page);
        item->SetVisible(typeCtr->Shows("item"));
        txtTitle->SetText(QLocalization::Local(propMsg.title.empty() ? look.title : propMsg.title));
        // Null if no suitable screen is shown; then neither the wallet nor the flying currency
        // appears.
        auto* counter = look.fly != -1 ? CounterOf(look.fly) : nullptr;
        if (counter) ShowWallet(*counter, look.gained);
        // The hook runs later, so it holds its own copies. The counter is only tested for null
        // there; its place and amount were already taken by ShowWallet.
        entry.SetHook("visible", [this, look, counter] {
            fadingStrip = Fade(strip, look.strip ? 1 : 0);
            if (counter) Fly(look.fly);
        });
        entry.Play();
        // Set again after Play, in case the entry transition has made the item visible.
        if (!typeCtr->Shows("item")) item->SetVisible(false);
        ScaleCards(0.3f, 1, 0.35f, Ease::BackOut);
        feast = look.feast;
        if (feast) Celebrate(feast);
        if (IsSeen()) Sound(); // the first one is heard once it is
    }

    // From one message to the next what both show stays.
    static Tween Fade(UiObject* part, float to) {
        // Starting from the part's own alpha means that a strip already at 1 stays at 1 when the
        // next message wants it too.
        return Tween::Value(part->Alpha(), to, 0.15f, [part](float alpha) { part->SetAlpha(alpha); });
    }

    void Sound() {
        // This compares pointers, not letters. It works because Feast assigns the constant Unpack
        // itself; a literal with the same text need not match. With "rise" neither sound is played
        // here.
        if (feast == Unpack) AudioMgr::I().PlaySound(Sounds::Unpack);
        else if (!feast && !IsOpening()) MusicLogic::PlayMusicBountd(MusicType::GetItem);
    }

    // These had their fanfare as they were paid.
    bool IsOpening() const {
        const auto type = propMsg.proType;
        return type == PropertyType::UnlockResearch || type == PropertyType::UnlockBlock || type == PropertyType::EnterMiner;
    }

    // Cards and badges come and go like the item that others show.
    void ScaleCards(float from, float to, float seconds, Ease ease) {
        static constexpr std::pair<const char*, float> Sizes[] = {
            {"skin_node", 1.45f}, {"director", 2}, {"badge", 2}, {"icon_badge_normal", 1}, {"icon_mine", 1}};
        scaling = Tween::Value(
            from, to, seconds,
            [this](float share) {
                for (auto& [name, size] : Sizes) {
                    UiObject* card = Find(name);
                    // Cards made by Card() do not exist until a message has needed them.
                    if (!card) continue;
                    card->SetScale(size * share);
                    // Fully transparent at a share of 0.3 and opaque from 0.55, where the
                    // director's card has a scale of 1.1. The clamp matters for BackOut, which
                    // overshoots 1.
                    card->SetAlpha(std::clamp((share - 0.3f) * 4, 0.f, 1.f));
                }
            },
            ease);
        // Tied to the content pane, because the animation looks for its children at every step.
        scaling.Bind(contentPane()->lifetime);
    }

    void Celebrate(const char* transition) {
        NeedTransition(transition)->SetHook("burst", [this] { ThrowConfetti(buyActTimeIcon, 90); });
        NeedTransition(transition)->Play();
    }

    static CurrencyItem* CounterOf(int cashType) {
        // The first of these windows that is shown decides. If it is not showing at that moment
        // the result is null, and those further down the list are not tried.
        for (UIId id : {UIId::ShopUI, UIId::ResearchUI, UIId::Game, UIId::Main})
            if (UIWindow* target = UIManager::I().GetShownUI(id))
                return target->IsShowing() ? target->GetCashItem(cashType) : nullptr;
        return nullptr;
    }

    // The screen's counter lies blurred below; a sharp one in its place counts the gain. It stays for what still flies there.
    void ShowWallet(const CurrencyItem& counter, double gained) {
        // Another currency has its counter elsewhere. Without this, a wallet still visible from
        // the last message would jump across the screen.
        if (wallet->ItemCashType() != counter.ItemCashType()) wallet->SetAlpha(0); // it moves
        // The counter belongs to another window, so its position goes through root coordinates
        // into those of this content pane.
        const Vec2 place = contentPane()->RootMatrix().Inverse() * counter.LocalToRoot();
        wallet->SetPosition(place.x, place.y);
        wallet->ShowAs(counter);
        if (counter.ItemCashType() == int(CashType::SuperCash)) {
            const double held = LocalData::GetComp<CompCash>().GetCash(CashType::SuperCash);
            // If 500 are held and GemsToTell gives 120, the counter is set to 380 before CountUp
            // gets the gain. The result is kept from falling below 0.
            wallet->Cash(std::max(0.0, held - LocalData::GetComp<CompMessage>().GemsToTell()));
        }
        fadingWallet = Fade(wallet, 1);
        wallet->CountUp(gained);
    }

    void Fly(int cashType) {
        const Vec2 place = wallet->LocalToRoot(); // the screen's counter is there, too, when this pop has closed
        // The currency may land after the window is gone. The callback holds only a weak watch on
        // the wallet's lifetime and touches the window only if that is still alive.
        FlyEffect::Play(FlyEffetParam().Icon(cashType).To(place.x, place.y).CallBack([this, alive = wallet->lifetime.Watch()] {
            if (!alive.expired()) wallet->OnFlyCoinEnd();
        }));
    }

    Look Fill() {
        // An id without a table row mostly leaves text and picture empty and still returns a
        // usable Look, so callers need no failure case.
        const int id = propMsg.propId;
        auto picture = [this](const std::string& url) { item->SetIcon(url); };
        Look look;
        switch (propMsg.proType) {
        case PropertyType::GetItem:
        case PropertyType::GetNoAds: ShowItem(id); return {"17_pop_CommonPop_title_0", "item", true};
        case PropertyType::GetResearchPoint:
            ShowFlasks(id);
            return {"17_pop_CommonPop_title_0", "item", true, id, propMsg.extraValue};
        // ShowItem has to run before Paid, which reads the itemCfg it sets.
        case PropertyType::GetInstantCash: ShowItem(id); return Paid({"17_pop_CommonPop_title_0", "item", true});
        case PropertyType::GetSuperCash: return Gems("17_pop_CommonPop_title_0");
        case PropertyType::GetExtraSuperCash: return Gems("17_pop_CommonPop_title_16");
        case PropertyType::UseItem:
            ShowItem(id);
            return Paid({propMsg.paid > 0 ? "17_pop_CommonPop_title_8" : "17_pop_CommonPop_title_1", "item", true});
        case PropertyType::GetInvestReward: return Gems("17_pop_CommonPop_title_17");
        case PropertyType::BuyPack:
            if (auto* pack = DataCache::Find<TableGoodsPackage>(id)) return Feast(pack->Bg2, pack->Name.text());
            return {};
        case PropertyType::BuyMonthCard:
            if (auto* card = DataCache::Find<TableMonthGoods>(id)) return Feast(card->Bg2, card->Name.text());
            return {};
        case PropertyType::OpenMainland: {
            buyActTimeIcon->SetUrl("map/place_land");
            txtDesc->SetKey("mainland_open");
            Look look{"17_pop_CommonPop_title_18", "picture", true};
            look.feast = "rise";
            return look;
        }
        case PropertyType::SuperBoss:
            if (auto* boss = DataCache::Find<TableSuperBoss>(id)) {
                if (auto* role = DataCache::Find<TableRoleSpine>(boss->RoleId)) picture(role->StaticImgBig);
                return {boss->Name.text()};
            }
            // With no such boss there is nothing to show, so the message ends at the next update.
            timer = 0;
            return {};
        case PropertyType::GetStar:
            picture("ui://11_mainland/icon_star_promote_big");
            if (auto* mine = MapLogic::GetMineConfig(id))
                txtDesc->SetText(QLocalization::Local("mainland_star_of", {mine->Name.text()}));
            return {"17_pop_CommonPop_title_0", "item", true};
        case PropertyType::UnlockResearch: picture("ui://15_map/Research"); return {"17_pop_CommonPop_title_4"};
        case PropertyType::UnlockResearchItem: ShowResearch(id); return {"17_pop_CommonPop_title_5", "item", true};
        case PropertyType::UpgradeResearchItem: ShowResearch(id); return {"17_pop_CommonPop_title_6", "item", true};
        case PropertyType::UnlockBlock:
            if (auto* mine = MapLogic::GetMineCfgByBlockId(id)) picture(mine->Icon);
            return {"17_pop_CommonPop_title_2"};
        case PropertyType::UnlockBlockType: return {"17_pop_CommonPop_title_3"};
        case PropertyType::AdBoost: return {"17_pop_CommonPop_title_7"};
        case PropertyType::AdCash: return {"17_pop_CommonPop_title_8"};
        case PropertyType::GetSkin: ShowSkin(id); return {"17_pop_CommonPop_title_9", "skin", true};
        case PropertyType::GetBadge: ShowEventBadge(id); return {"17_pop_CommonPop_title_10", "event", true};
        case PropertyType::EnterMiner:
            if (auto* mine = DataCache::Find<TableMine>(id)) {
                buyActTimeIcon->SetUrl(mine->EnterIcon);
                return {mine->Name.text(), "picture"};
            }
            // Without a row for the mine the page is still the picture one, so the empty item does
            // not show.
            look.page = "picture";
            return look;
        case PropertyType::SuperBossUpgrade: return ShowPromotion(id);
        case PropertyType::BuyActivityTime:
            buyActTimeIcon->SetUrl("ui://53_role/role_3");
            return {"17_pop_CommonPop_title_15", "picture"};
        case PropertyType::GetBadgeNormal: ShowMineBadge(id); return {"17_pop_CommonPop_title_10", "badge", true};
        case PropertyType::GetCollage:
            if (auto* piece = DataCache::Find<TableCollage>(id)) {
                picture(piece->Res);
                txtDesc->SetText(piece->Name.text());
            }
            return {"17_pop_CommonPop_title_0", "item", true};
        default: return look;
        }
    }

    // As the shop shows so many, but larger.
    static std::string GemHeap(double gems) {
        std::string icon;
        // Takes the last row whose amount is reached, which needs rows in rising order. With rows
        // of 80, 500 and 1200, 600 gems get the icon for 500; 50 gems get the first one, thanks to
        // the check for an empty icon.
        for (auto& heap : DataCache::GetTable<TableGoodsSuperCash>())
            if (icon.empty() || gems >= heap.RewardSuperCash) icon = heap.Icon;
        return icon + "_big";
    }

    Look Gems(const std::string& title) {
        ShowItem(propMsg.propId);
        // Set after ShowItem, so that the heap is the picture that stays.
        item->SetIcon(GemHeap(propMsg.extraValue));
        // The counter is told of a gain of at least 1, even if the message carries 0.
        return {title, "item", true, int(CashType::SuperCash), std::max(1.0, propMsg.extraValue)};
    }

    // Hours of income say what they brought. Those that go into the bag say what they are worth, and where they wait.
    Look Paid(Look look) {
        // Items of other types, and ids that ShowItem did not find, keep the Look they came with.
        if (!itemCfg || itemCfg->ItemType != int(ItemType::InstantCash)) return look;
        if (propMsg.paid <= 0) {
            const int num = int(propMsg.extraValue);
            std::string text = QLocalization::Local("boosts_payday", {NameAndCount(*itemCfg, num)});
            // The worth is added only when WhyNoPayday gives no reason against using the item
            // here.
            if (!OfferLogic::WhyNoPayday()) text += "\n" + QLocalization::Local("boosts_payday_here", {WorthHere(*itemCfg, num)});
            txtDesc->SetText(text);
            return look;
        }
        // Setting fly is what makes Present bring up the wallet and send the currency to it. It is
        // the currency of the current map, not the item's id.
        look.fly = int(MapLogic::CurrentCashType());
        look.gained = propMsg.paid;
        txtDesc->SetText(NameAndCount(*itemCfg, int(propMsg.extraValue)) + "\n[img]" + CashIcon(look.fly) + "[/img] +" +
                         NumberFormatter::MinifyFormat(look.gained));
        return look;
    }

    Look Feast(const std::string& picture, const std::string& title) {
        constexpr float Shown = 1.8f; // its contents follow
        // Replaces the usual 3 seconds. It holds because ResetInfo or LoadExtraData sets the timer
        // before Present calls Fill, not after.
        timer = Shown;
        buyActTimeIcon->SetUrl(picture);
        Look look{title, "picture"};
        look.feast = Unpack;
        return look;
    }

    void ShowItem(int id) {
        itemCfg = DataCache::Find<TableItem>(id);
        // itemCfg stays null for an unknown id, and Paid and ResetInfo check for that.
        if (!itemCfg) return;
        item->OnShow(itemCfg);
        const int num = int(propMsg.extraValue);
        std::string text = NameAndCount(*itemCfg, num);
        // Three timed items used at once get the text of UsedTogether; one alone, or three merely
        // received, gets the item's description.
        const bool several = propMsg.proType == PropertyType::UseItem && num > 1 && itemCfg->Duration > 0;
        if (BoostLogic::IsBoost(*itemCfg) || itemCfg->ItemType == int(ItemType::ExchangeTicket))
            text += "\n" + (several ? UsedTogether(*itemCfg, num) : itemCfg->Desc.text());
        txtDesc->SetText(text);
    }

    void ShowFlasks(int type) {
        // The offer for one piece serves only to find the item that gives the flask its name; the
        // number shown comes from the message.
        auto* offer = ShopLogic::ResearchOffer(type, 1);
        auto* flask = offer ? DataCache::Find<TableItem>(offer->ItemId) : nullptr;
        if (!flask) return;
        item->SetIcon(CashIcon(type));
        txtDesc->SetText(NameAndCount(*flask, int(propMsg.extraValue)));
    }

    void ShowResearch(int id) {
        auto* research = Calculation::I().GetCurrentReserchInfo(id);
        if (!research || !research->cfg) return;
        item->SetIcon(research->cfg->Icon);
        // The value is a share, so 0.25 is shown as 25%.
        txtDesc->SetText(QLocalization::Format(research->cfg->skillDescribe.text(),
                                               {NumberFormatter::MinifyFormat(research->value * 100) + "%"}));
    }

    // Cards of other screens, made when first needed.
    template <class View> View* Card(const char* package, const char* name, const char* place) {
        // Looks for the card from an earlier message first, so each place has at most one card in
        // the window.
        UiComponent* card = Find<UiComponent>(place);
        if (!card && UiPackage::IsWhole(package, name)) {
            card = UiPackage::Create(package, name);
            // The card is named after its place, which is how this method, ScaleCards and
            // HideCards find it again.
            card->name = place;
            // Takes the item's index in the list of children, which puts it directly before the
            // item.
            contentPane()->AddChildAt(card, contentPane()->ChildIndex(item));
            card->Center();
        }
        if (card) card->SetVisible(true);
        // Null if the card could not be made or is of another class, so callers check before using
        // it.
        return dynamic_cast<View*>(card);
    }

    void HideCards() {
        for (const char* place : {"skin_node", "director"})
            if (UiObject* card = Find(place)) card->SetVisible(false);
    }

    void ShowSkin(int id) {
        auto* row = DataCache::Find<TableSkin>(id);
        // A skin the player does not have leaves the message without text and card.
        if (!row || !LocalData::GetComp<CompSkin>().GetSkin(id)) return;
        txtDesc->SetText(row->Name.text());
        auto* card = Card<SkinCardView>("07_collection", "SkinCard", "skin_node");
        if (!card) return;
        card->SetSkinCardForId(id);
        auto* place = Find("skin_node");
        place->SetPivot(0.5f, 0.5f);
        // Centres the card on the item: with the item at x 200 and 300 wide, a card 100 wide goes
        // to 200 + (300 - 100) / 2 = 300.
        place->SetPosition(item->X() + (item->Width() - place->Width()) / 2, item->Y() + (item->Height() - place->Height()) / 2);
    }

    Look ShowPromotion(int id) {
        Look look;
        look.page = "manager";
        auto* row = DataCache::Find<TableSuperBoss>(id);
        if (!row) {
            timer = 0;
            return look;
        }
        look.title = QLocalization::Local("17_pop_CommonPop_promoted", {row->Name.text()});
        auto* head = Card<SuperBossView>("10_supervisor", "BossHeadBase", "director");
        if (head) head->ShowSuperBoss(id);
        if (auto* card = Find("director")) {
            card->SetPivot(0.5f, 0.5f);
            // By then the card has nearly grown to full size. It may also have been hidden by the
            // next message, hence the check, and the delay is tied to the card's lifetime.
            After(0.3f, [card] {
                if (card->Shown()) ThrowConfetti(card, 60);
            }).Bind(card->lifetime);
        }
        auto boss = SuperManagers().GetSuperBoss(id);
        if (!head || !boss) return look;
        const int opensAt[] = {row->UnlockLimit_1, row->UnlockLimit_2, row->UnlockLimit_3};
        // Only a skill that opens at exactly this star is played. With limits of 1, 3 and 5 and a
        // star of 3 that is index 1; a star of 4 plays none.
        for (int i = 0; i < 3; i++)
            if (boss->star == opensAt[i]) head->PlaySkillAni(DirectorSkillIndex(i));
        return look;
    }

    void ShowEventBadge(int id) {
        auto* row = DataCache::Find<TableBadge>(id);
        if (!row) return;
        Need<Badge>("badge")->Celebrate(id);
        txtDesc->SetText(row->Title.text());
    }

    void ShowMineBadge(int taskId) {
        auto* row = DataCache::Find<TableBadgeNormal>(taskId);
        auto* mine = row ? DataCache::Find<TableMine>(row->MineId) : nullptr;
        // Both rows are needed, the badge's for its icon and the mine's for its name. If either is
        // missing nothing is set.
        if (!mine) return;
        iconBadgeNormal->SetUrl(row->Icon);
        iconMine->SetUrl(mine->Icon);
        if (row->BadgeLevel == MineBadges::Perfect)
            txtDesc->SetText(QLocalization::Local("19_badges_BadgesUI_prefectBadge", {mine->Name.text()}));
        else
            txtDesc->SetText(
                QLocalization::Local("19_badges_BadgesUI_normaoName", {mine->Name.text(), std::to_string(row->MinTier)}));
    }

    // --- on to the next ---

    // One that nobody sees shows it already, so that its pictures are there in time.
    void ExpectNext() {
        // The queue belongs to the user's data, so it is asked only while there is a user.
        const DataMsgInfo* next = LocalData::HasUser() ? LocalData::GetComp<CompMessage>().NextMessageInfo() : nullptr;
        const int id = next ? next->id : 0;
        // Update calls this every time, but a message is prepared only when its id differs from
        // the last one seen. An empty queue is remembered as 0.
        if (std::exchange(expected, id) == id || !next) return;
        // A second window that is never shown is filled with the next message, which requests the
        // same pictures, and is then disposed of. The lambda refers to locals of this method, so
        // it is meant to run within the call.
        Expect([&] {
            auto* unseen = new CommonPop;
            unseen->packageName = packageName;
            unseen->uiName = uiName;
            unseen->OnInit();
            unseen->propMsg = *next;
            unseen->Fill();
            unseen->Dispose();
        });
    }

    void OnTouchHideUI() {
        // A second touch, or the timer running out during the way out, must not start the ending
        // again.
        if (itemOutAni->Playing() || isOver) return;
        isOver = told = true;
        // The entry and feast transitions are stopped first, so that they do not move the same
        // parts as the one that follows.
        StopAll();
        compTweener.Kill();
        // Only a look at the queue; the message is taken out in ReadyNextProp, once this one has
        // left.
        if (LocalData::GetComp<CompMessage>().NextMessageInfo()) {
            if (UIManager::I().GetTopShownUI() == this) UiRoot::I().AllIsNew(this);
            itemOutAni->Play([this] { ReadyNextProp(); });
            ScaleCards(1, 0.3f, 0.07f, Ease::QuadIn);
            return;
        }
        alphaChangeAni->Play();
        ReleaseBlur();
        // Halfway through, the window has a scale of 0.9 and an alpha of 0.5. It closes only when
        // the animation is done, and OnHideEnd kills the animation if the window goes earlier.
        compTweener = Tween::Value(0, 1, 0.2f, [this](float t) {
            contentPane()->SetScale(1 - 0.2f * t);
            contentPane()->SetAlpha(1 - t);
        });
        compTweener.Then([this] { CloseSelf(); });
    }

    void ReadyNextProp() {
        // Must come before propMsg is overwritten, as it reads the old message for the tip and the
        // star.
        ResetInfo();
        auto next = LocalData::GetComp<CompMessage>().PopMessageDataOnly();
        // The queue had a message when the way out began, but it may have been emptied since.
        if (!next) {
            CloseSelf();
            return;
        }
        propMsg = *next;
        Present(*itemNextAni);
    }

    void StopAll() {
        for (auto* motion : {itemInAni, itemNextAni, itemOutAni, NeedTransition(Unpack), NeedTransition("rise")}) motion->Stop();
    }

    void ResetInfo() {
        // Only noted here and acted on in OnHideEnd, so several messages lead to one tip at the
        // end. It has to stand before itemCfg is cleared below.
        if (propMsg.proType == PropertyType::GetItem && itemCfg && itemCfg->ItemType == int(ItemType::OnlineBoost))
            showGetItemTip = true;
        if (propMsg.proType == PropertyType::GetStar) starOf = propMsg.propId;
        typeCtr->SetPage("item");
        // Gives the next message the full time, which Fill may then shorten.
        timer = OPEN_TIME;
        item->OnHide();
        txtDesc->SetText("");
        txtTitle->SetText("");
        item->SetVisible(false);
        imgLight->SetVisible(false);
        buyActTimeIcon->SetScale(1); // a feast leaves it larger
        HideCards();
        itemCfg = nullptr;
        isOver = false;
        contentPane()->SetAlpha(1);
        contentPane()->SetScale(1);
    }

    Motion compTweener, scaling, fadingStrip, fadingWallet;
    CurrencyItem* wallet = nullptr;
    UiTransition *itemInAni = nullptr, *itemNextAni = nullptr, *itemOutAni = nullptr, *alphaChangeAni = nullptr;
    UiController* typeCtr = nullptr;
    UiObject *imgLight = nullptr, *strip = nullptr;
    UiText *txtDesc = nullptr, *txtTitle = nullptr;
    UiLoader *iconBadgeNormal = nullptr, *iconMine = nullptr, *buyActTimeIcon = nullptr;
    CommonItemIcon2* item = nullptr;
    DataMsgInfo propMsg;
    // Set only by ShowItem and cleared by ResetInfo, so it is null for messages that show no item
    // from the table.
    const TableItem* itemCfg = nullptr;
    const char* feast = nullptr; // the transition of the message shown, if it has one
    float timer = 0;
    int expected = 0; // the next message, its pictures are on their way
    int starOf = 0;   // the mine whose star was among the messages
    bool isOver = false, showGetItemTip = false;
    // Starts as true, so a window that is hidden before it has presented anything does not put an
    // empty message into the queue.
    bool told = true; // to the end, or as long as the player wanted
};
REGISTER_WINDOW(CommonPop)
