// What lies over the mine, and the level-up window, tapped as a player does.
#include "../scene/Mine.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/MissionRows.h"
#include "engine/ui/UiInspect.h"
#include "engine/ui/UiRoot.h"
#include "rules/MapLogic.h"
#include "screens/mine/overlays/GameUIRoot.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/growth/CompExhibits.h"
#include "state/requests/MineRequests.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"

namespace {
// Taps go through the input at the places where the controls are found, and the frames after them
// give the interface time to answer. Results are read back from the controls' texts and pages as
// well as from the player's state, so a test sees both what is shown and what was done.
struct MineHud : Mine {
    // Tiers, levels and the guide are settled before the mine is entered, so the HUD opens on the
    // finished state. The view then goes to the deepest tier, where its buttons and those for the
    // next tier can be reached.
    void Start(int tiers) { // past the tutorial, with the HUD open
        QLocalization::Init("language/Language", "language/languageKV", "hud_test_language");
        UiRoot::I().Resize(750, 1334);
        UIManager::I().InitAll();
        openTiers(tiers);
        levelUp(AreaType::Miner, 1, 20);
        NetUtils::SyncGameGuide(Id, 3);
        enter();
        GameQuick::UI()->OnShown(false);
        GameQuick::MoveToTier(AreaType::Miner, tiers);
        Frames(20);
    }
    // Runs before the base class takes the mine down, so windows that are closing still have it
    // during their last frames.
    ~MineHud() override {
        UIManager::I().HideAllUI();
        Frames(30);
    }
    // The four stops, 0 to 3, lie 143 px apart around the slider's middle: stop 0 is at -1.5 * 143
    // = -214.5 px, stop 3 at +214.5.
    void Choose(int stop) { // how many levels at once
        Vec2 field = uiFind("UpgradePop/slider_up").middle + Vec2{143.f * (float(stop) - 1.5f), 0};
        input.Down(0, field), Frames(2);
        input.Up(0, field), Frames(12);
    }
    // A control that isn't there gives an empty text, just like one that says nothing; expecting
    // "" can't tell them apart.
    static std::string Text(const std::string& path) {
        auto found = uiTree(path);
        return found.empty() ? "" : found[0].text;
    }
    // Looks for a part of the text in the first match only, so "type=1" would be found in
    // "type=10" too.
    static bool Has(const std::string& path, const std::string& page) {
        auto found = uiTree(path);
        return !found.empty() && found[0].pages.find(page) != std::string::npos;
    }
    static int level(AreaType area, int tier) { return map().GetAreaTierInfo(Id, area, tier)->level; }
    // Sets the gold to this amount instead of adding to it.
    static void give(double cash) { comp<CompCash>().Clear(CashType::Gold, 0), comp<CompCash>().Add(CashType::Gold, cash); }
    void Open(AreaType area, int tier) {
        UIManager::I().ShowUI(UIId::UpgradePop, UpgradePopParam{area, tier});
        Frames(40);
    }
};
const std::string newFloor = "GameUIRoot/NewFloor/";
} // namespace

TEST_F(MineHud, LevelsCostWhatTheWindowSays) {
    Start(2);
    struct {
        int stop, levels;
    } cases[] = {{0, 1}, {1, 10}, {2, 50}};
    for (auto [stop, levels] : cases) {
        double price = Calculation::I().UpgradeCost(Id, AreaType::Miner, 2, levels);
        int before = level(AreaType::Miner, 2);
        // One coin more than the price: the purchase must leave that coin, and the next tap then
        // fails for lack of cash.
        give(price + 1);
        Open(AreaType::Miner, 2);
        Choose(stop);
        EXPECT_EQ(Text("UpgradePop/btn_upgrade/price"), NumberFormatter::MinifyFormat(price));
        Tap("UpgradePop/btn_upgrade");
        EXPECT_EQ(level(AreaType::Miner, 2), before + levels);
        // The allowance grows with the price, as taking one large number from another loses the
        // last digits.
        EXPECT_NEAR(gold(), 1, price * 1e-9 + 1e-6);
        Tap("UpgradePop/btn_upgrade"); // too dear now: refused, and told
        EXPECT_EQ(level(AreaType::Miner, 2), before + levels);
        EXPECT_FALSE(up.tips.empty());
        up.tips.clear();
        Tap("UpgradePop/PopFrame/btn_close");
        Frames(30);
    }
}

TEST_F(MineHud, WhoTapsOnAsTheChoiceOfLevelsComesBuysOneMoreEachTime) {
    Start(1);
    // Written straight into the state, so that the window opens two levels before the choice
    // appears.
    map().GetAreaTierInfo(Id, AreaType::Miner, 1)->level = 8; // ten bring the choice
    give(1e6);
    Open(AreaType::Miner, 1);
    // Measured once, before the choice comes. The same spot is tapped five times, for levels 9 to
    // 13, and whatever moves in at level 10 must not catch the finger.
    const Vec2 upperHalf = uiFind("UpgradePop/btn_upgrade").middle - Vec2{0, 50};
    for (int level = 9; level <= 13; level++) {
        input.Down(0, upperHalf), Frames(2);
        input.Up(0, upperHalf), Frames(40);
        EXPECT_EQ(MineHud::level(AreaType::Miner, 1), level);
    }
    // Still at the first stop: none of the taps has moved the slider.
    EXPECT_TRUE(Has("UpgradePop/slider_up", "chosen=0"));
}

TEST_F(MineHud, TheLastLevelsAreBoughtTogetherAndThenNoMore) {
    Start(1);
    levelUp(AreaType::Miner, 1, 776);
    give(1e300);
    Open(AreaType::Miner, 1);
    // Close to stop 1, which stands for ten levels. At most that many are left, and one tap has to
    // buy just these and end at the highest level.
    Vec2 ten = uiFind("UpgradePop/slider_up").middle + Vec2{-70, 0};
    input.Down(0, ten), Frames(2);
    input.Up(0, ten), Frames(12);
    Tap("UpgradePop/btn_upgrade");
    EXPECT_EQ(level(AreaType::Miner, 1), CalcUtil::MaxCorridorLevel);
    double left = gold();
    Tap("UpgradePop/btn_upgrade");
    // The purse could still pay, so only the limit can have stopped the second tap.
    EXPECT_EQ(gold(), left);
    EXPECT_EQ(Text("UpgradePop/btn_upgrade"), QLocalization::Local("04_miner_UpgradePop_btnMaxLevel"));
}

TEST_F(MineHud, ArrowsLeadThroughAllStations) {
    Start(2);
    Open(AreaType::Miner, 2);
    // From tier 2 the right arrow leads to the warehouse, the elevator, tier 1 and tier 2 again;
    // one step left must then show tier 1.
    for (const char* key : {"Warehouse", "Elevator", "Miner", "Miner"}) {
        Tap("UpgradePop/btn_right");
        std::string title = "UI_UpgradePop_Title_" + std::string(key);
        // Only the first four letters are compared, as the rest of a miner's title carries the
        // number of the tier.
        auto start = QLocalization::Local(title).substr(0, 4);
        EXPECT_EQ(Text("UpgradePop/PopFrame/title").substr(0, 4), start);
    }
    Tap("UpgradePop/btn_left");
    EXPECT_NE(Text("UpgradePop/PopFrame/title").find("1"), std::string::npos);
    EXPECT_EQ(Text("UpgradePop/txt_next_level"), "Next milestone: level 25") << "it is at level 20";
}

TEST_F(MineHud, LevelsThatBringNothingAreGreyAndSayWhatHoldsBack) {
    Start(2);
    hireAll(2);
    // The elevator is left out, which makes it the narrowest station between strong miners and a
    // strong warehouse.
    for (auto area : {AreaType::Miner, AreaType::Warehouse}) levelUp(area, 1, 60);
    give(1e30);
    Open(AreaType::Miner, 1);
    auto says = [] { return Text("UpgradePop/btn_narrowest"); };
    const std::string badge = "UpgradePop/list_info/MinerUpgradeRow";
    EXPECT_EQ(says(), "The elevator holds you back");
    // Page 3 is the grey badge. It goes with levels that bring nothing, while the advice to save
    // cash further down leaves the badge at 0.
    EXPECT_TRUE(Has(badge, "extra=3"));
    const int before = level(AreaType::Miner, 1);
    Tap("UpgradePop/btn_upgrade");
    EXPECT_EQ(level(AreaType::Miner, 1), before + 1) << "he may";
    // The choice of ten is made while there is cash; then the purse is emptied, and following the
    // sentence must not change the choice.
    Choose(1);
    give(0);
    Tap("UpgradePop/btn_narrowest");
    EXPECT_EQ(Text("UpgradePop/btn_upgrade/title"), "Level +10") << "he can't pay any, and keeps his choice";
    Choose(0);
    give(1e30);
    Frames(2);
    EXPECT_EQ(Text("UpgradePop/PopFrame/title").substr(0, 8), "Elevator") << "that is where it leads";
    EXPECT_EQ(says(), "");
    EXPECT_TRUE(Has(badge, "extra=0"));
    Choose(3);
    EXPECT_EQ(says(), "Save some cash for tier 2!") << "so many would be too much";
    EXPECT_TRUE(Has(badge, "extra=0"));
    Choose(0);
    EXPECT_EQ(says(), "") << "one isn't";
    Choose(3);
    Tap("UpgradePop/btn_narrowest");
    EXPECT_EQ(says(), "") << "the miners can't use it yet: he takes fewer levels here";
    EXPECT_EQ(Text("UpgradePop/PopFrame/title").substr(0, 8), "Elevator");
    // The first pass keeps the smaller number that being led here has set, the second a choice he
    // made himself. Both must still be there after the window was closed and opened.
    for (bool own : {false, true}) {
        if (own) Choose(1);
        const std::string levels = Text("UpgradePop/btn_upgrade/title");
        Tap("UpgradePop/PopFrame/btn_close"), Frames(40);
        Open(AreaType::Elevator, 1);
        EXPECT_EQ(Text("UpgradePop/btn_upgrade/title"), levels) << "as he left it";
    }
    Choose(0);
    levelUp(AreaType::Elevator, 1, 200);
    Frames(2);
    EXPECT_NE(says(), "") << "now it moves far more than the others";
    // With nobody to run tier 2, its output stops, and this must be said before anything about
    // levels, even though the warehouse has just gained a thousand.
    NetUtils::OpeBoss(OpeBossType::Unassign, Id, 2, AreaType::Miner, 2);
    levelUp(AreaType::Warehouse, 1, 1000);
    Frames(2);
    EXPECT_EQ(says(), "Tier 2: no manager, no output") << "levels wouldn't help it";
    // Exactly the levels that are missing up to the highest one.
    levelUp(AreaType::Elevator, 1, CalcUtil::MaxLevel(AreaType::Elevator) - level(AreaType::Elevator, 1));
    Frames(2);
    EXPECT_EQ(says(), "") << "there is no level to buy";
}

TEST_F(MineHud, WhoFollowsTheSentencesIsNotSentRoundInACircle) {
    Start(3);
    hireAll(3);
    for (auto area : {AreaType::Elevator, AreaType::Warehouse}) levelUp(area, 1, 60);
    levelUp(AreaType::Miner, 3, 60);
    for (int stop : {0, 1, 3}) {
        // Enough for about two hundred elevator levels at today's prices, given anew for each
        // stop. The mine itself isn't reset, so each stop goes on from where the one before has
        // ended.
        give(20 * Calculation::I().UpgradeCost(Id, AreaType::Elevator, 1, 10));
        const double income = Calculation::I().Current().mine->idlePerSecond;
        Open(AreaType::Elevator, 1);
        Choose(stop);
        // Sixty taps by a player who obeys: he follows a sentence if there is one and buys
        // otherwise. Each purchase sets the count back to 0, and four sentences in a row without
        // one count as a circle.
        for (int i = 0, led = 0; i < 60; i++) {
            const bool leads = !Text("UpgradePop/btn_narrowest").empty();
            Tap(leads ? "UpgradePop/btn_narrowest" : "UpgradePop/btn_upgrade");
            led = leads ? led + 1 : 0;
            ASSERT_LT(led, 4) << "by " << stop << ", at " << Text("UpgradePop/PopFrame/title");
        }
        // Avoiding circles isn't enough: the advice must also raise the income by more than a
        // fifth.
        EXPECT_GT(Calculation::I().Current().mine->idlePerSecond, 1.2 * income) << stop;
        Tap("UpgradePop/PopFrame/btn_close");
        Frames(40);
    }
}

TEST_F(MineHud, ATierIsBoughtOnceAlsoByTwoQuickTaps) {
    Start(1);
    double price = Calculation::I().UnlockCost(Id, 2);
    // Half the price first: the tap has to be refused and leave the tiers as they are.
    give(price / 2);
    Frames(2);
    Tap(newFloor + "btn_right");
    EXPECT_EQ(map().GetAreaInfo(Id)->tier, 1);
    Frames(30);
    // Far more than one tier costs, so lack of cash can't be what stops the second tap.
    give(price * 1000);
    Frames(2);
    EXPECT_EQ(Text(newFloor + "btn_right/cashitem"), NumberFormatter::MinifyFormat(price));
    double before = gold();
    Tap(newFloor + "btn_right");
    // The second tap follows with only a few frames between, before the button has had time to
    // settle.
    UiTarget again = uiFind(newFloor + "btn_right");
    input.Down(0, again.middle), Frames(1);
    input.Up(0, again.middle), Frames(3);
    EXPECT_EQ(map().GetAreaInfo(Id)->tier, 2);
    EXPECT_NEAR(gold(), before - price, price * 0.01);
}

TEST_F(MineHud, ABarrierIsPaidWaitedForAndCleared) {
    Start(5);
    give(1e15);
    Frames(2);
    // The pages follow the barrier: 1 before work has begun, 2 while it is waited for, 3 when it
    // can be cleared, and 0 for an ordinary tier on sale.
    EXPECT_TRUE(Has("GameUIRoot/NewFloor", "type=1"));
    Tap(newFloor + "btn_start");
    Frames(30);
    ASSERT_TRUE(Has("GameUIRoot/NewFloor", "type=2"));
    EXPECT_EQ(uiFind(newFloor + "btn_ad").problem, "") << "a film is half as long as the shortest wait";

    // Finishing at once costs the gems that the button names, after a question.
    comp<CompCash>().Add(CashType::SuperCash, 1000);
    double gems = comp<CompCash>().GetCash(CashType::SuperCash);
    while (Text(newFloor + "btn_cash/cashitem") != "1") Frames(1); // it has just fallen, and that counts already
    Tap(newFloor + "btn_cash");
    Frames(40);
    // The first tap only brings up the question; the gem is paid when that is answered.
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), gems);
    Tap("BuyConfimPopInGame/btn_buy");
    Frames(40);
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), gems - 1);
    ASSERT_TRUE(Has("GameUIRoot/NewFloor", "type=3"));
    Tap(newFloor + "btn_clear");
    Frames(20);
    // Twenty frames after clearing, the button for the tier must still be out of reach; forty more
    // bring it out.
    EXPECT_NE(uiFind(newFloor + "btn_right").problem, "") << "it can't be seen yet";
    Frames(40);
    EXPECT_TRUE(Has("GameUIRoot/NewFloor", "type=0"));
    Tap(newFloor + "btn_right");
    EXPECT_EQ(map().GetAreaInfo(Id)->tier, 6);

    // The next one is offered for gems as well, while the cash falls short.
    Frames(40);
    const double price = Calculation::I().UnlockCost(Id, 7);
    // Too little, enough and too little again: the offer for gems has to go and also to come back.
    for (double cash : {price / 2, price * 1.01, price / 2}) {
        give(cash);
        Frames(2);
        EXPECT_EQ(uiFind(newFloor + "btn_left").problem == "", cash < price);
    }
}

TEST_F(MineHud, WhoNeedsNoFilmPaysNoGemsForAWaitThatFilmsEnd) {
    Start(5);
    give(1e15);
    comp<CompBag>().Add(100001, 1, false); // the Golden Remote
    Frames(2);
    Tap(newFloor + "btn_start");
    Frames(30);
    // With the remote in the bag the film's button ends the wait, so paying gems for the same must
    // not be offered.
    EXPECT_NE(uiFind(newFloor + "btn_cash").problem, "");
    Tap(newFloor + "btn_ad");
    Frames(80);
    EXPECT_TRUE(Has("GameUIRoot/NewFloor", "type=3"));
}

TEST_F(MineHud, AWaitThatEndsShowsByItself) {
    Start(5);
    give(1e15);
    Frames(2);
    Tap(newFloor + "btn_start");
    Frames(30);
    // Only the clock moves, by the whole wait, and nothing is tapped: the HUD has to notice the
    // end by itself.
    Clock::advance(double(GameQuick::Scene()->MineTier.newFloor.data.totalTime));
    Frames(80);
    EXPECT_TRUE(Has("GameUIRoot/NewFloor", "type=3"));
}

TEST_F(MineHud, AfterAMomentAwayAFilmIsOfferedOnlyForAMission) {
    Start(GameCfg::BtnMissionTier);
    comp<CompMission>().missionList.clear();
    std::optional<Vec2> habit; // where he collected before
    // The first pass has no mission and collects with one button; the mission added at its end
    // brings the film into the second pass, where another button collects.
    for (const char* collect : {"IdleCashPop/btn_take", "IdleCashPop/btn_plain"}) {
        map().GetAreaInfo(Id)->storeCash = 1, map().GetAreaInfo(Id)->storeSeconds = 120;
        UIManager::I().ShowUI(UIId::IdleCashPop);
        Frames(40);
        EXPECT_EQ(uiFind("IdleCashPop/btn_video").problem == "", !comp<CompMission>().missionList.empty());
        EXPECT_NE(uiFind("IdleCashPop/btn_super_cash").problem, "");
        if (!habit) habit = uiFind(collect).middle;
        // The place noted in the first pass must lead to the collecting button in the second as
        // well, so that a tap made from habit doesn't start a film.
        EXPECT_EQ(WhatAnswers(UiRoot::I().HitTest(*habit)), uiFind(collect).object);
        Tap(collect);
        Frames(40);
        EXPECT_EQ(map().GetAreaInfo(Id)->storeCash, 0);
        auto* film = DataCache::GetTableData<TableMission>([](auto& row) { return row.Type == int(MissionType::GetADIdleCash); });
        comp<CompMission>().missionList = {std::make_shared<MissionInfo>(MissionInfo{.missionId = film->MissionId})};
    }
}

TEST_F(MineHud, TheButtonTellsHowManyLevelsTheCashBuys) {
    Start(1);
    // The cases stand on both sides of each limit: page 1 covers 1 to 9 levels, page 2 covers 10
    // to 49, and page 3 begins at 50.
    struct {
        int levels, page;
    } cases[] = {{0, 0}, {1, 1}, {9, 1}, {10, 2}, {49, 2}, {50, 3}};
    for (auto [levels, page] : cases) {
        GameQuick::GetEntityUI(AreaType::Miner, 1)->SetMaxUpgradeLevel(levels);
        EXPECT_TRUE(Has("GameUIRoot/SingleMineItem/btn_up", "ctrl_up=" + std::to_string(page))) << levels;
    }
    Tap("GameUIRoot/SingleMineItem/btn_up");
    Frames(30);
    EXPECT_TRUE(UIManager::I().CheckUIOpen(UIId::UpgradePop));
}

TEST_F(MineHud, TapsSendWorkersOffAndUseSkillsButDragsDoNot) {
    Start(1);
    auto tier = GameQuick::GetEntityCtrl(AreaType::Miner, 1);
    Vec2 worker = uiFind("GameUIRoot/SingleMineItem/btn_worker").middle;
    input.Down(0, worker), Frames(2);
    // The finger comes down on the button and moves 40 px before it is lifted, which makes it a
    // drag; the worker has to stay idle.
    input.Move(0, worker + Vec2{0, 40}), Frames(2);
    input.Up(0, worker + Vec2{0, 40}), Frames(3);
    EXPECT_TRUE(tier->WorkerIsIdle());
    Tap("GameUIRoot/SingleMineItem/btn_worker");
    EXPECT_FALSE(tier->WorkerIsIdle());

    hireAll(1);
    Frames(5);
    Tap("GameUIRoot/SingleMineItem/manager/btn_skill");
    Frames(3);
    EXPECT_TRUE(tier->Data().IsManagerSkillUsing());
    EXPECT_FALSE(Text("GameUIRoot/SingleMineItem/manager/txt_skilltime").empty());
}

TEST_F(MineHud, TheArrowsBesideTheShaftDontBlinkAsAFastCarPasses) {
    Start(6);
    hireAll(6);
    // A car this fast passes the arrows within few frames, and fading at its speed would look like
    // blinking.
    levelUp(AreaType::Elevator, 1, 1000);
    UIManager::I().ShowUI(UIId::Game);
    GameQuick::MoveToTop();
    Frames(60);
    auto* arrow = UIManager::I().GetUI(UIId::Game)->Need("left/btn_toBottom");
    float faintest = 1;
    for (int i = 0; i < 600; i++) {
        const float before = arrow->Alpha();
        Frames(1);
        // The arrow may change by a tenth in one frame at most, so going from full to nothing
        // takes at least ten.
        ASSERT_NEAR(arrow->Alpha(), before, 0.1f);
        faintest = std::min(faintest, before);
    }
    // An arrow that never faded would pass the check above, so it must have faded at some time.
    EXPECT_LT(faintest, 0.8f) << "it makes way";
}

TEST_F(MineHud, ThreeTapsUncoverAPiece) {
    Start(4);
    // The piece is set directly in the state, and the event below tells the HUD to show it.
    comp<CompExhibits>().curCollageId = 101;
    GameQuick::MoveToTop();
    Frames(20);
    QEventMgr::I().dispatchEvent(GameEvent::UIUpdateCollage);
    Frames(3);
    for (int tap = 0; tap < 3; tap++) {
        // Checked before each of the three taps, so neither one nor two may be enough.
        EXPECT_TRUE(comp<CompExhibits>().collages.empty());
        Tap("GameUIRoot/BarrierCollageNode/collage");
        Frames(60);
    }
    EXPECT_EQ(comp<CompExhibits>().collages.size(), 1u);
    EXPECT_FALSE(uiFind("GameUIRoot/BarrierCollageNode").problem.empty());
}

TEST_F(MineHud, WhatASkillPaysShowsOnlyInTheMine) {
    Start(1);
    GameSpecialSkillEventData bank;
    bank.skType = SkillEffectType::SSPigBank;
    bank.origenNum = 100, bank.effctNum = 250;
    auto coinsFly = [&] {
        bool any = false;
        // Goes through all 120 frames even after coins were seen, so the answer covers the whole
        // time.
        for (int i = 0; i < 120; i++) Frames(1), any |= !uiTree("flyComp").empty();
        return any;
    };
    UIManager::I().ShowUI(UIId::SetUI);
    Frames(30);
    GameQuick::UI()->ShowSkillEffect(bank, {});
    auto& root = UiRoot::I();
    // The coins don't start at once; the wait ends as soon as they appear, or after 120 frames
    // without them.
    for (int i = 0; i < 120 && uiTree("flyComp").empty(); i++) Frames(1);
    ASSERT_FALSE(uiTree("flyComp").empty());
    // The coins have to come before the open window among the root's children; the message tells
    // what would be wrong otherwise.
    EXPECT_LT(root.ChildIndex(root.Find("flyComp")), root.ChildIndex(UIManager::I().GetShownUI(UIId::SetUI)))
        << "they cross what is open";
    Frames(120); // they arrive
    // This one is under way for ten frames when the mine is hidden, and the next is asked for
    // afterwards. Neither may send coins across another screen.
    GameQuick::UI()->ShowSkillEffect(bank, {});
    Frames(10);
    GameQuick::HideMine(); // to the map, say
    GameQuick::UI()->ShowSkillEffect(bank, {});
    EXPECT_FALSE(coinsFly());
}
