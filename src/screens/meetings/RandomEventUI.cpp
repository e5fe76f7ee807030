/*
 * Leads the player through a meeting in the mine, from the choice of a tunnel to the outcome.
 * Choose stores the offer and ShowOffer picks figure, buttons and prices for it; a surprise takes
 * effect at once, while other offers wait for Accept or Refuse. Accept sends the request, and the
 * screen moves on when OnFinished hears the reply. Each step ends in Show, which sets the state
 * before the texts are written, because Story and the odds depend on it.
 */
#include "core/NumberFormatter.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MeetingRows.h"
#include "engine/anim/Skeleton.h"
#include "rules/Calculation.h"
#include "rules/ChestLogic.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"

static CompRandomEvents& events() { return LocalData::GetComp<CompRandomEvents>(); }

// Somebody turns up in the mine. The player follows one of two tunnels, hears whom he meets there, and may accept.
class RandomEventUI : public PopWindow {
    enum class State { First, Second, Refused, Accepted }; // two tunnels, the offer, what came of it
    // The values are page numbers of the controller "btn", and those of Picture are pages of
    // "image", so their order has to match the pages.
    enum Buttons { Tunnels, Video, Discount, Invest, Ok };
    enum Picture { Choice, Film, Visitor };

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        frame->CloseBtnState(false);
        AddButtonEvent("btn_left", [this] { Choose(0); })->SetTitleKey("Table_RandomEvent_Button_10004");
        AddButtonEvent("btn_right", [this] { Choose(1); })->SetTitleKey("Table_RandomEvent_Button_10005");
        AddButtonEvent("btn_refuse", [this] { Refuse(); })->SetTitleKey("Table_RandomEvent_Button_10002");
        AddButtonEvent("btn_ok", [this] { Leave(); })->SetTitleKey("Table_RandomEvent_Button_10003");
        // Gems for goods, gems for an investment and a watched video all end in Accept; the offer
        // decides which of these buttons is shown.
        AddButtonEvent("btn_discount", [this] { Accept(); });
        AddButtonEvent("btn_cash", [this] { Accept(); });
        auto* video = RegisterComp<ButtonVideo>("btn_video");
        video->SetTitle("Table_RandomEvent_Button_10001");
        video->WatchPosition = "RandomEventUI";
        video->OnWatchSucceedCallBack = [this] { Accept(); };
    }

    void OnShown() override {
        RemoveShadeOnClickEvent(); // only a decision leads out
        OnReply(&RandomEventUI::OnFinished);
        // The offer of an earlier meeting is dropped first. Without an event IsType is false for
        // each type, and the refreshes of texts and prices find nothing of the last visitor.
        offer = {};
        // With four openings, the fifth meeting after none today starts again at the first: 4 % 4
        // is 0.
        opening = events().MetToday() % Openings;
        // With seven rows in the table, days 0 to 6 use the list made for the day, and from day 7
        // on the list is random.
        bool scripted = events().eventDay < int(DataCache::GetTable<TableDailyEvent>().size());
        eventList = scripted ? events().GetDailyEventList() : events().GetRandomEventList();
        // Both tunnels need an event, and entries after the second are not used. The window closes
        // here without Leave, so the waiting times are not reset.
        if (eventList.size() < 2) return CloseSelf();
        ShowTunnels();
    }

    void Refresh() override { ShowTexts(); }

    void RefreshPrices() override {
        // Prices are drawn for the offer at hand alone; before a tunnel is chosen this does
        // nothing.
        if (offer.invest) ShowPrice("btn_cash", offer.invest->Cost);
        if (offer.shopper) ShowPrice("btn_discount", offer.shopper->Cost);
    }

    bool TouchBack() override { return false; }

    void UpdatePerSecond(float now) override {
        if (offer.shopper) ShowTexts(); // a boost that ends makes paydays smaller
        // The timer counts calls of this method, and PlayBubble sets it back to 0. A bubble of 0
        // is not repeated.
        if (bubble && ++bubbleTimer >= GameCfg::RandomEventBubbleCd) PlayBubble(bubble);
    }

    // --- two tunnels ---

    void ShowTunnels() {
        auto lamp = [this](size_t side) {
            auto* row = DataCache::Find<TableRandomEvent>(eventList[side].eventId);
            // The two letters make the animation's name: a lit left tunnel and a dark right one
            // give "ani_YG". An event without a row counts as dark.
            return row && row->IsShowLight ? "Y" : "G"; // yellow or grey
        };
        ShowFigure("spine_bg", "choice", std::string("ani_") + lamp(0) + lamp(1));
        PlayBubble(0);
        Show(State::First, Choice, Tunnels);
    }

    void Choose(size_t side) {
        auto* chosen = events().ChooseEvent(eventList[side].eventId);
        // The event may no longer be on offer, and then the meeting ends as if the player had
        // walked out.
        if (!chosen) return Leave();
        offer = *chosen;
        ShowOffer();
    }

    // --- the visitor ---

    bool IsType(RandomEventType type) const { return offer.event && RandomEventType(offer.event->Type) == type; }

    void ShowOffer() {
        static const std::map<RandomEventType, const char*> people = {
            {RandomEventType::AreaLevelUp, "engineer"}, {RandomEventType::Invest, "rich"}, {RandomEventType::Shopper, "hatman"}};
        auto type = RandomEventType(offer.event->Type);
        auto person = people.find(type);
        // Types without an entry keep their own picture: the reset of skills shows a machine, and
        // a film has a page of its own.
        if (person != people.end()) ShowPerson(person->second);
        if (type == RandomEventType::ResetSkill) ShowFigure("spine_case", "machine", "animation");
        PlayBubble(offer.event->FirstSpine);
        // A surprise has nothing to accept or pay, so ShowSurprise sets up the whole screen itself
        // and the buttons below are skipped.
        if (type == RandomEventType::Normal) return ShowSurprise();
        if (offer.shopper) ShowGoods();
        RefreshPrices();
        // An investment or goods are paid for with gems; what is left, such as the engineer, is
        // paid for with a video.
        Show(State::Second, type == RandomEventType::WartchAd ? Film : Visitor,
             offer.invest    ? Invest
             : offer.shopper ? Discount
                             : Video);
    }

    void ShowPrice(const char* button, int gems) {
        // Too few gems turn the button grey and take its shine away; RefreshPrices calls this
        // again when prices have to be renewed.
        const bool enough = LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, gems);
        Need<BtnCost>(button)->SetCash(CashType::SuperCash, gems, false);
        Need<BtnCost>(button)->SetGrey(enough ? 0 : 1);
        Need<UiImage>(std::string(button) + "/face")->SetShiny(enough);
    }

    void ShowGoods() {
        auto* item = DataCache::Find<TableItem>(offer.shopper->ItemID);
        Need<CommonItemIcon>("item/icon")->OnShow(item);
        // An item missing from the table leaves the title empty instead of stopping the window.
        Need<UiLabel>("item")->SetTitle(item ? Amount(*item, offer.shopper->Num) : "");
        GetTextField("txt_old")->SetText(NumberFormatter::MinifySuperCashValue(offer.shopper->FormerCost));
    }

    // Good or bad, it has happened already.
    void ShowSurprise() {
        auto cashType = MapLogic::CurrentCashType();
        auto held = [&] { return LocalData::GetComp<CompCash>().GetCash(cashType); };
        // The gain is the difference around the call, which works because the request changes the
        // cash before it returns. Held cash of 500 that becomes 450 gives -50, shown as a minus
        // sign and the amount 50.
        double before = held();
        NetUtils::FinishRandomEvent(offer.event->EventID);
        double gain = held() - before;
        if (gain > 0) FlyEffect::Play(FlyEffetParam().ToUI(UIId::Game, cashType));
        auto* cash = Need<UiLabel>("gain");
        cash->SetIcon(CashIcon(cashType));
        cash->SetTitle((gain > 0 ? "+" : "-") + NumberFormatter::MinifyFormat(std::abs(gain)));
        NeedController("gain")->SetPage(gain > 0 ? "won" : gain < 0 ? "lost" : "none");
        // The face follows the event's own number and not the measured gain, so he can look sad
        // even if there was no cash to lose.
        ShowPerson(offer.normal->Num < 0 ? "sad" : "happy");
        PlayBubble(offer.normal->EmojiSpine);
        Show(State::Second, Visitor, Ok);
    }

    // --- what comes of it ---

    void Accept() {
        // Outside the offer this does nothing, so a video or tap that comes in after the reply
        // does not finish the event again. The screen changes in OnFinished, not here.
        if (state == State::Second) NetUtils::FinishRandomEvent(offer.event->EventID);
    }

    void OnFinished(const S2CFinishRandomEvent& reply) {
        // ShowSurprise has requested this itself and draws its own result, which the thanks below
        // would overwrite.
        if (IsType(RandomEventType::Normal)) return;
        PlayBubble(offer.event->LeftSpine);
        Show(State::Accepted, RandomEventType(offer.event->Type) == RandomEventType::WartchAd ? Film : Visitor, Ok);
    }

    void Refuse() {
        // An investor who was refused is also noted on his own, besides the refusal that is
        // recorded for any visitor.
        if (offer.invest) events().OnShowInvestEvent();
        events().Refuse();
        if (IsType(RandomEventType::AreaLevelUp)) ShowPerson("cross");
        // No request is sent for a refusal. The window stays open with the second result until the
        // player taps ok.
        PlayBubble(offer.event->RightSpine);
        Show(State::Refused, IsType(RandomEventType::WartchAd) ? Film : Visitor, Ok);
    }

    void Leave() {
        // Both waiting times are reset on the way out, whether the offer was accepted, refused or
        // a surprise.
        events().ResetOnShowCd();
        events().ReserOnShowExtra();
        CloseSelf();
    }

    // --- looks ---

    void Show(State next, Picture picture, Buttons buttons) {
        // The state has to be set first, because the item's visibility and ShowTexts read it.
        state = next;
        NeedController("image")->SetPage(picture);
        NeedController("btn")->SetPage(buttons);
        // For a surprise the page was set just before by ShowSurprise and has to stay.
        if (!IsType(RandomEventType::Normal)) NeedController("gain")->SetPage("none");
        Need("item")->SetVisible(offer.shopper && state == State::Second);
        ShowTexts();
    }

    void ShowTexts() {
        frame->SetTitle(state == State::First             ? "Table_RandomEvent_Title_10001"
                        : IsType(RandomEventType::Normal) ? "Table_RandomEvent_Title_10003"
                                                          : "Table_RandomEvent_Title_10002");
        GetTextField("txt_desc")->SetText(Story());
        // Odds belong to goods that are still on offer. In other states item is null, the text
        // becomes empty and its controller goes to "none".
        auto* item = offer.shopper && state == State::Second ? DataCache::Find<TableItem>(offer.shopper->ItemID) : nullptr;
        const bool ticket = item && ItemType(item->ItemType) == ItemType::ExchangeTicket; // for a crate, which holds a boost
        const std::string each = QLocalization::Local(ticket ? "game_shop_each_boost" : "game_shop_each_card");
        const bool isPayday = item && ItemType(item->ItemType) == ItemType::InstantCash;
        // A payday has a known worth in this mine and shows that; other goods show their odds,
        // which may be empty too.
        const std::string odds = isPayday ? QLocalization::Local("meetings_payday", {WorthHere(*item, offer.shopper->Num)})
                                 : item   ? OddsText(each, ChestLogic::Odds(*item))
                                          : "";
        GetTextField("txt_odds")->SetText(odds);
        NeedController("odds")->SetPage(odds.empty() ? "none" : "told");
    }

    std::string Story() const {
        // Opening 0 reads the text 100001 and opening 3 reads 100004, so Openings may not exceed
        // the number of these texts.
        if (state == State::First) return QLocalization::Local("Table_RandomEvent_Desc_" + std::to_string(100001 + opening));
        if (state == State::Refused) return offer.event->Result2.text();
        // Accepted comes first, then the surprise's own sentence, then the visitor's greeting. The
        // refusal above takes no values, while these three go through Values.
        auto text = state == State::Accepted ? offer.event->Result1 : offer.normal ? offer.normal->Desc : offer.event->FirstDesc;
        return QLocalization::Format(text.text(), Values());
    }

    std::vector<std::string> Values() const {
        // The order of the values has to fit the places in the table's texts: cost before reward
        // here, boost before time at the end.
        if (offer.invest)
            return {NumberFormatter::MinifySuperCashValue(offer.invest->Cost),
                    NumberFormatter::MinifySuperCashValue(offer.invest->Reward)};
        if (offer.normal) return {std::to_string(offer.normal->ItemNum)};
        if (offer.shopper) {
            auto* item = DataCache::Find<TableItem>(offer.shopper->ItemID);
            return {item ? NameAndCount(*item, offer.shopper->Num) : ""};
        }
        if (IsType(RandomEventType::AreaLevelUp)) return {std::to_string(offer.event->LevelNum)};
        // What remains is the video boost for the mine. If the mine is not found, the time is
        // given as 0.
        auto mine = LocalData::GetComp<CompMap>().GetAreaInfo(offer.mineId);
        return {NumberFormatter::MinifyFormat(Util::ParseFloat(float(Calculation::I().RuningCashAdBoost()), 1)),
                NumberFormatter::ConvertTimeToString(mine ? MineAdsLogic::NextGain(*mine) : 0)};
    }

    void ShowFigure(const char* graph, const char* skeleton, const std::string& animation) {
        auto figure = std::make_unique<SkeletonNode>(skeleton);
        // The animation loops, and a new node replaces the graph's former one, so calling this
        // again changes the figure.
        figure->skeleton.Play(animation, true);
        Need<UiGraph>(graph)->SetNode(std::move(figure));
    }

    void ShowPerson(const std::string& who) {
        if (offer.event->IsShowRobot) ShowFigure("spine_case", "case", who);
        else Need<UiGraph>("spine_case")->SetNode(nullptr);
    }

    // What he feels; 0: nothing. It comes again every few seconds.
    void PlayBubble(int kind) {
        // Kind and timer are stored even for 0, which stops the repeats in UpdatePerSecond.
        bubble = kind;
        bubbleTimer = 0;
        auto* graph = Need<UiGraph>("spine_bubble");
        graph->SetVisible(kind > 0);
        if (!kind) return;
        auto figure = std::make_unique<SkeletonNode>("expression");
        // It plays once, so the pause between two bubbles comes from the timer. A new node each
        // time starts the animation from its beginning.
        figure->skeleton.Play("animation" + std::to_string(kind), false);
        graph->SetNode(std::move(figure));
    }

    PopFrame* frame = nullptr;
    State state = State::First;
    std::vector<RandomEventInfo> eventList;
    RandomEventOffer offer; // of the chosen tunnel
    static constexpr int Openings = 4;
    int opening = 0; // which of the sentences at the tunnels
    int bubble = 0, bubbleTimer = 0;
};
REGISTER_WINDOW(RandomEventUI)
