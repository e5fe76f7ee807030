#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/SkinRows.h"
#include "engine/anim/Skeleton.h"
#include "engine/audio/AudioMgr.h"
#include "platform/DeviceMgr.h"
#include "rules/ChestLogic.h"
#include "rules/MusicLogic.h"
#include "screens/chests/CardInfo.h"
#include "screens/chests/ChestCard.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/GuideArrow.h"
#include <algorithm>
#include <span>

// Opens the chests of the bag. A tap uses one at once: all that follows only shows what has been won, so it can be
// skipped or cut off at any moment. The light climbs through the rarities up to the best card, the lid springs open,
// and card after card rises, the best one last; then all lie side by side.
class ChestPop : public FadingPop {
    enum Page { Choose, Reveal, Result };

    static constexpr float CardInterval = 6; // until the next card comes by itself
    static constexpr float FlyTime = 0.6f, BeatTime = 0.4f;
    static constexpr float LidTime = 0.6f; // from the start of the chest's animation to its open lid
    static constexpr int LineCount = 3, MostCards = 12;
    static constexpr float GridTop = 205, GridHeight = 1040; // room of all cards
    static constexpr float StackLean = 9;                    // the lower cards of a stack look out on its right
    static constexpr float CardWidth = 520, CardTop = 196;

    void OnInit() override {
        UIWindow::OnInit();
        stateCtr = NeedController("stateCtr");
        lightCtr = NeedController("light");
        title = Need<UiLabel>("title");
        txtDesc = Need<UiText>("txt_desc");
        txtTap = Need<UiText>("txt_tap");
        bgBround = Need("bg_around");
        cards = Need<UiComponent>("cards");
        boxBtn = Need<UiComponent>("btn_box");
        chest = static_cast<SkeletonNode*>(Need<UiGraph>("chest/spine_box")->SetNode(std::make_unique<SkeletonNode>("openbox")));
        chest->scale = {0.7f, 0.7f};

        boxBtn->onClick.Set([this] { OnTouchBox(); });
        AddButtonEvent("btn_pre", [this] { TryToUpdateBoxByIndex(-1); });
        AddButtonEvent("btn_next", [this] { TryToUpdateBoxByIndex(1); });
        AddButtonEvent("btn_close", [this] { CloseSelf(); });
        AddButtonEvent("icon_bg", [this] { OnClickEvent(); });
        AddButtonEvent("btn_skip", [this] { ShowAllChestCard(); })->SetTitleKey("07_collection_ChestPop_Skip");
    }

    void OnShown() override {
        itemList.clear();
        index = 0;
        AddCustomEvent(GameEvent::UIGetSkinList, this, &ChestPop::NetSkinBack);
        OnUpdateBox();
    }

    void OnHideEnd() override {
        Clear();
        cards->DisposeChildren();
    }

    void GoBack() override {
        if (stateCtr->Page() == Choose) CloseSelf();
        else if (stateCtr->Page() == Reveal) ShowAllChestCard();
        else OnUpdateBox();
    }

    // ---------- choosing ----------

    void TryToUpdateBoxByIndex(int step) {
        index = std::clamp(index + step, 0, std::max(int(itemList.size()) - 1, 0));
        OnUpdateBox();
    }

    void OnUpdateBox() {
        if (ChestLogic::Held().empty()) return CloseSelf(); // with what is shown
        Clear();
        stateCtr->SetPage(Choose);
        lightCtr->SetPage(0);
        Refresh();
        chest->skeleton.Play("idle", true);
        NeedTransition("choose")->Play();
    }

    // The chosen one stays chosen while others come in.
    void Refresh() override {
        if (stateCtr->Page() != Choose) return;
        const TableItem* chosen = itemList.empty() ? nullptr : itemList[size_t(index)].row;
        itemList = ChestLogic::Held();
        if (itemList.empty()) return CloseSelf();
        const int last = int(itemList.size()) - 1;
        auto same = std::ranges::find(itemList, chosen, &ChestLogic::Stack::row);
        index = same == itemList.end() ? std::min(index, last) : int(same - itemList.begin());
        SetBoxInfo(itemList[size_t(index)]);
        NeedController("arrowCtr")->SetPage(last == 0 ? "single" : index == last ? "last" : index == 0 ? "first" : "middle");
        CheckGuide();
    }

    void SetBoxInfo(const ChestLogic::Stack& stack) {
        const int kind = stack.row->ItemType == int(ItemType::RandomChest) ? 5 : stack.row->Color;
        NeedController("box_type")->SetPage(kind - 1);
        NeedController("hope")->SetPage(stack.row->Color - 1);
        look = "box" + std::to_string(kind);
        chest->skeleton.Skin(look);
        title->SetTitleKey(stack.row->Name.key);
        if (ChestLogic::CanHold(*stack.row)) txtDesc->SetKey(stack.row->Desc.key);
        else txtDesc->SetKey("chest_gems", {std::to_string(ChestLogic::GemsInstead(*stack.row))});
        txtTap->SetKey("chest_tap_open");
        NeedController("numCtr")->SetPage(stack.num > 1 ? "count" : "none");
        GetTextField("box_num")->SetText("x" + std::to_string(stack.num));
    }

    void CheckGuide() { GuideArrow::Point(boxBtn, stateCtr->Page() == Choose && GuideMgr::I().Guide(FuncGuideType::OpenChest)); }

    // ---------- opening ----------

    // The answer comes in the next frame; until then a second finger must not use another chest.
    void OnTouchBox() {
        if (asked || itemList.empty()) return;
        asked = true;
        NetUtils::UseItem(itemList[size_t(index)].row->Id, 1);
    }

    static int QualityOf(const RewardSkinInfo& reward) {
        auto* row = DataCache::Find<TableSkin>(reward.id);
        return row ? row->Quality : 1;
    }

    void NetSkinBack(const EventData& data) {
        auto* rewards = std::any_cast<std::vector<RewardSkinInfo>>(&data);
        if (!rewards) return;
        Clear();
        skin = *rewards;
        std::stable_sort(skin.begin(), skin.end(), [](auto& a, auto& b) { return QualityOf(a) < QualityOf(b); });
        for (auto& reward : skin) LocalData::GetComp<CompMessage>().Forget(PropertyType::GetSkin, reward.id); // seen here
        openCount = 0;
        waitTime = 0;
        stateCtr->SetPage(Reveal);
        NeedController("numCtr")->SetPage("none");
        txtDesc->SetText("");
        txtTap->SetText("");
        CheckGuide();
        ExpectCard(0);
        if (skin.empty()) return OpenForGems();

        opening = Tween::Sequence();
        for (int quality = 1; quality <= QualityOf(skin.back()); quality++)
            opening.Call([this, quality] { Beat(quality); }).Wait(BeatTime);
        opening.Call([this] { chest->skeleton.Play("open", false); })
            .Wait(LidTime)
            .Call([this] { Burst(); })
            .Wait(0.3f)
            .Then([this] { ShowNext(); });
    }

    void OpenForGems() {
        chest->skeleton.Play("open", false);
        MusicLogic::PlayMusicBountd(MusicType::ChestOpen);
        opening = Tween::Sequence().Wait(LidTime).Then([this] { ShowGems(); });
    }

    // Other news that wait for this window to close come along.
    void ShowGems() {
        if (auto news = LocalData::GetComp<CompMessage>().PopMessageDataOnly()) UIManager::I().ShowUI(UIId::CommonPop, *news);
        OnUpdateBox();
    }

    void Beat(int quality) {
        lightCtr->SetPage(quality);
        NeedTransition("beat")->Play();
        AudioMgr::I().PlaySound(Sounds::ChestShake);
    }

    void Burst() {
        NeedTransition("burst")->Play();
        lightCtr->SetPage(QualityOf(skin.front())); // the first card's: under the flash nobody sees it change
        MusicLogic::PlayMusicBountd(MusicType::ChestOpen);
        chest->skeleton.Queue("light", true);
        if (QualityOf(skin.back()) >= int(QualityType::Purple)) ThrowConfetti(Need("chest/spine_box"));
    }

    // ---------- card after card ----------

    void Update(float dt, float now, int frame) override {
        asked = false;
        if (stateCtr->Page() != Reveal || openCount == 0) return;
        waitTime -= dt;
        if (waitTime <= 0) ShowNext();
    }

    void OnClickEvent() {
        if (stateCtr->Page() == Result) OnUpdateBox();
        else if (openCount > 0) ShowNext();
    }

    void ShowNext() {
        if (openCount == int(skin.size())) return ShowAllChestCard();
        SendCardsAway();
        PlayCardAni(skin[size_t(openCount++)]);
        ExpectCard(size_t(openCount));
        waitTime = CardInterval;
        txtDesc->SetKey("chest_card_of", {std::to_string(openCount), std::to_string(skin.size())});
        txtTap->SetKey(openCount < int(skin.size()) ? "chest_tap_card" : "chest_tap_done");
    }

    // The pictures of a card are there before it rises, and those of all small ones whenever the player skips to them. The
    // chest's stay until its lid opens, and while it is out of sight behind the last cards.
    void ExpectCard(size_t i) {
        Expect([&] {
            chest->skeleton.Skin(look);
            if (i < skin.size()) TryOn<CardInfo>({&skin[i], 1});
            TryOn<ChestCard>(std::span(skin).last(std::min(skin.size(), size_t(MostCards))));
        });
    }
    template <class Card> static void TryOn(std::span<const RewardSkinInfo> rewards) {
        auto* card = UIConfig::Create<Card>();
        if (!card) return;
        for (auto& reward : rewards) card->SetInfo(reward);
        card->Dispose();
    }

    // From the mouth of the chest to the middle of the screen.
    void PlayCardAni(const RewardSkinInfo& reward) {
        auto* card = UIConfig::Create<CardInfo>();
        if (!card) return;
        cards->AddChild(card);
        card->SetInfo(reward);
        card->SetPivot(0.5f, 0.5f);
        const float x = (cards->Width() - CardWidth) / 2;
        const float from = Need("chest")->LocalToRoot().y - cards->LocalToRoot().y - 150 - card->Height() / 2;
        const int quality = QualityOf(reward);
        lightCtr->SetPage(quality);
        bgBround->SetVisible(false);
        rising = Tween::Sequence()
                     .Append(from, CardTop, FlyTime, [=](float y) { card->SetPosition(x, y); })
                     .Join(
                         0, 1, FlyTime, [=](float scale) { card->SetScale(scale); }, Ease::BackOut)
                     .Then([=, this] {
                         if (quality == int(QualityType::Orange)) Vibrate(card);
                     })
                     .Bind(card->lifetime);
        card->PlayRotateAni();
        MusicLogic::PlayMusicBountd(MusicType::GetItem);
    }

    void SendCardsAway() {
        rising.Kill();
        for (int i = 0; i < cards->ChildCount(); i++) {
            UiObject* card = cards->ChildAt(i);
            Tween fading = Tween::Value(card->Alpha(), 0, 0.15f, [card](float alpha) { card->SetAlpha(alpha); });
            fading.Then([card] { card->Dispose(); }).Bind(card->lifetime);
        }
    }

    void Vibrate(const UiObject* card) {
        bgBround->SetVisible(true);
        ThrowConfetti(card, 70);
        DeviceMgr::Vibrate();
    }

    // ---------- all of them ----------

    void ShowAllChestCard() {
        if (skin.empty()) return ShowGems();
        Clear();
        stateCtr->SetPage(Result);
        UiRoot::I().AllIsNew(this);
        lightCtr->SetPage(QualityOf(skin.back()));
        txtDesc->SetText("");
        txtTap->SetKey("chest_tap_done");
        MusicLogic::PlayMusicBountd(MusicType::GetItem);
        const int count = std::min(int(skin.size()), MostCards), lines = (count + LineCount - 1) / LineCount;
        for (int i = 0; i < count; i++) {
            auto* card = UIConfig::Create<ChestCard>();
            if (!card) return;
            cards->AddChild(card);
            card->SetInfo(skin[skin.size() - size_t(count - i)]); // the best ones, should it be more
            card->SetPivot(0.5f, 0.5f, true);
            const int line = i / LineCount, inLine = std::min(count - line * LineCount, LineCount);
            const float height = std::min(GridHeight / float(lines), 350.f),
                        size = count == 1 ? 1.6f : std::min(height / 325, 0.95f);
            card->SetPosition(cards->Width() / 2 - StackLean + (float(i % LineCount) - float(inLine - 1) / 2) * 246,
                              GridTop + GridHeight / 2 + (float(line) - float(lines - 1) / 2) * height);
            card->SetScale(0);
            Tween::Value(
                0, size, 0.3f, [card](float scale) { card->SetScale(scale); }, Ease::BackOut)
                .Delay(0.06f * float(i))
                .Bind(card->lifetime);
        }
    }

    void Clear() {
        opening.Kill();
        SendCardsAway();
        bgBround->SetVisible(false);
    }

    UiController *stateCtr = nullptr, *lightCtr = nullptr;
    UiLabel* title = nullptr;
    UiText *txtDesc = nullptr, *txtTap = nullptr;
    UiObject* bgBround = nullptr;
    UiComponent *cards = nullptr, *boxBtn = nullptr;
    SkeletonNode* chest = nullptr;
    std::string look; // the chest's skin

    std::vector<ChestLogic::Stack> itemList;
    int index = 0; // the chosen one
    bool asked = false;
    std::vector<RewardSkinInfo> skin; // won by the last opening, the best one last; none: gems alone
    int openCount = 0;                // of them shown
    float waitTime = 0;
    Motion opening, rising; // the next card
};
REGISTER_WINDOW(ChestPop)
