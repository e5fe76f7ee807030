// What a window shows is what is true: it looks the same as one opened or built anew, whatever has happened below it
// meanwhile, and as at the first visit, whatever it was used for since.
// One window alone:   build/release/test_ui --gtest_filter='*ShowsWhatIsTrue/BossUI'
#include "Samples.h"
#include "Screen.h"
#include "app/GameUpward.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/MissionRows.h"
#include "core/tables/SkinRows.h"
#include "engine/gfx/Text.h"
#include "scene/GameQuick.h"
#include "state/events/CompMission.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/TipMgr.h"
#include "state/mines/Mainland.h"
#include "state/mines/SuperManagers.h"
#include "state/news/NetToGame.h"
#include "state/requests/NetUtils.h"
#include "state/save/ClockCheck.h"
#include "state/save/CompRecord.h"
#include "state/save/Timers.h"
#include <set>

namespace {
// The changes rely on how the mines are numbered: Mine + 1 is visited, Mine + 10 is opened after a
// planet has been bought, and LandMine is worked on by number while the player stands in the
// other.
constexpr int Mine = GameCfg::FirstMineId, LandMine = 11001;

template <class T> T& Comp() { return LocalData::GetComp<T>(); }
Ref<AreaInfo> FirstMine() { return Comp<CompMap>().GetAreaInfo(Mine); }

// Somebody with his first planet, the mainland, research, outfits, boosts and both kinds of managers.
void PlayForDays(const std::string& account) {
    NetUtils::AccountLogin(account);
    TipMgr::I().Clear();
    Comp<CompGuide>().playCarToon = true;
    // Every currency starts at 1e90 so that none of the unlocks and upgrades below fails for want
    // of money. The last lines of the function bring the sums down to what the changes can spend
    // and earn.
    for (auto& row : DataCache::GetTable<TableCashType>()) Comp<CompCash>().Clear(row.CashType, 1e90);
    for (auto& land : DataCache::GetTable<TableMap>())
        if (land.MapType == int(MapType::Research) || land.MapType == int(MapType::Mainland))
            NetUtils::UnlockMap(UnlockType::Map, land.MapId, BuyType::Cash);
    // Opens the four mines Mine + 1 to Mine + 4. Mine + 10 is left out, because one of the changes
    // opens it later and has to find something to do.
    for (int mine = Mine + 1; mine < Mine + 5; mine++) NetUtils::UnlockMap(UnlockType::Area, mine, BuyType::Cash);
    NetUtils::UnlockTier(Mine + 1, 1, BuyType::WatchAd, true);
    NetUtils::EnterMap(LandMine);
    for (int tier = 1; tier <= 6; tier++) {
        NetUtils::UnlockTier(LandMine, tier, BuyType::WatchAd, true);
        // Tiers 1 to 5 are raised by 30 levels and tier 6 is only unlocked. The change called "the
        // last task on the mainland" makes up for it, and would prove nothing if it were done
        // here.
        if (tier < 6) NetUtils::AreaUpgrade(LandMine, 30, AreaType::Miner, tier, false);
    }
    NetUtils::EnterMap(Mine);
    // The rebuilding comes before the tiers, levels and managers, so that all of them belong to
    // the mine as it is afterwards.
    NetUtils::Revive(Mine);
    for (int tier = 1; tier <= 22; tier++) NetUtils::UnlockTier(Mine, tier, BuyType::WatchAd, true);
    for (auto station : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) {
        NetUtils::AreaUpgrade(Mine, 30, station, 1, false);
        NetUtils::BuyManager(Mine, station, 1);
    }
    // 5021 has to be among them: the changes raise his level, give him a post and use his skill,
    // and several sample parameters name him.
    for (int boss : {5001, 5013, 5021}) SuperManagers().AddSuperBoss(boss, 5);
    for (int id : {1001, 1002, 1003}) NetUtils::UnlockResearchPoint(id);
    // The changes use up 10120 and the sample windows ask about it, so he starts with nine of each
    // item.
    for (int item : {10120, 20150, 30001, 60001, 80003}) Comp<CompBag>().Add(item, 9, false);
    for (auto& row : DataCache::GetTable<TableCashType>()) Comp<CompCash>().Clear(row.CashType, 1e6);
    // Gold follows the loop, which would otherwise set it to 1e6 like the rest.
    Comp<CompCash>().Clear(CashType::Gold, 1e12);
}

// Each has to change the player's state, or it proves nothing.
struct Change {
    const char* name;
    // Works on whatever the player's state is by then, with no undoing. A test therefore has to
    // begin anew if it wants the state of PlayForDays.
    std::function<void()> happens;
};
// The order matters, since each change meets what the earlier ones left. Gold is spent before 1e60
// of it is earned, the super manager has his post before his skill is used, and the 50000 seconds,
// nearly 14 hours, pass after the boost and the skill have begun. The planet is bought before its
// first mine is opened.
const std::vector<Change> changes = {
    {"a hire", [] { NetUtils::BuyManager(Mine, AreaType::Miner, 2); }},
    {"ten levels", [] { NetUtils::AreaUpgrade(Mine, 10, AreaType::Miner, 1, false); }},
    {"a tier", [] { NetUtils::UnlockTier(Mine, FirstMine()->tier + 1, BuyType::WatchAd, true); }},
    {"gold spent", [] { Comp<CompCash>().Reduce(CashType::Gold, Comp<CompCash>().GetCash(CashType::Gold)); }},
    {"gold earned", [] { Comp<CompCash>().Add(CashType::Gold, 1e60); }},
    {"gems spent", [] { Comp<CompCash>().Reduce(CashType::SuperCash, Comp<CompCash>().GetCash(CashType::SuperCash)); }},
    {"gems earned", [] { Comp<CompCash>().Add(CashType::SuperCash, 1e6); }},
    {"a study",
     [] {
         // The call wants a reply to fill in. Nobody reads it, because the test judges a change by
         // the player's data before and after.
         NetMessageBase rep;
         Comp<CompResearch>().UpgradeResearch(1001, rep), LocalData::Save();
     }},
    {"a super manager's level", [] { NetUtils::UpgradeSuperBoss(5021, false); }},
    {"his post", [] { NetUtils::OpeBoss(OpeBossType::Assign, Mine, 5021, AreaType::Miner, 1); }},
    {"his skill used", [] { NetUtils::OpeBoss(OpeBossType::UseSkill, Mine, 5021, AreaType::Miner, 1); }},
    {"a boost used", [] { NetUtils::UseItem(10120, 1); }},
    {"boosts and skills over", [] { Clock::advance(50000); }},
    {"a chest bought", [] { NetUtils::BuyItem(ItemType::Chest, 30001, BuyType::SuperCash); }},
    {"an outfit", [] { Comp<CompSkin>().AddSkin(DataCache::GetTable<TableSkin>().back().Id, 5), LocalData::Save(); }},
    {"an exhibit's piece", [] { NetUtils::SendGM("addCollage 101"); }},
    {"a mission done", [] { Comp<CompMission>().GetCurMission()->missionState = MissionState::HaveInHand, LocalData::Save(); }},
    {"a planet bought", [] { NetUtils::UnlockMap(UnlockType::Map, MapLogic::Planets()[1]->MapId, BuyType::Cash); }},
    {"its first mine opened", [] { NetUtils::UnlockMap(UnlockType::Area, Mine + 10, BuyType::Cash); }},
    {"the last task on the mainland", [] { NetUtils::AreaUpgrade(LandMine, 30, AreaType::Miner, 6, false); }},
    {"a mainland mine finished", [] { NetUtils::EndMap(LandMine); }},
    {"eight hours away", [] { Clock::advance(8 * 3600); }},
    {"the clock set back", [] { Clock::advance(-2 * 3600); }},
    {"a new day", [] { Clock::advance(24 * 3600); }},
    {"a visit to the next mine", [] { NetUtils::EnterMap(Mine + 1); }},
    {"a rebuilt mine", [] { NetUtils::Revive(Mine); }},
    {"another mine, as a fair's closes", [] { Comp<CompMap>().ResetAreaId(Mine + 10, true), LocalData::Save(); }},
};

// What rightly differs.
const std::map<std::string, const char*> playsByItself = {
    {"Loading", "goes on to the mine"},
    {"CommonTip", "is gone in a moment"},
    {"ShadeNode", "is gone in a moment"},
    {"Board", "is gone in a moment"},
    {"CarToonUI", "tells its story step by step"},
    {"InternalAdUI", "plays a film"},
    {"CommonPop", "goes on to the next reward"},
};
// LooksTheSameAtTheSecondVisit leaves these out, as the choice is meant to outlast the visit;
// ShowsWhatIsTrue still covers them. Only the keys are looked up, the texts beside them are for
// the reader.
const std::map<std::string, const char*> keepsWhatWasChosen = {
    {"LanguagePop", "the language"},
    {"SettingUI", "the settings"},
    {"BadgesUI", "its tab"},
};
// See compares these with an object's bare name and with its whole path, and for a controller with
// the path, a colon and the controller's name. So "rader" leaves out every object of that name,
// while "GameUI/mid:rader" leaves out one controller's page. An object listed here takes all its
// children with it.
const std::set<std::string> passing = {
    "MainUI/map/research/GuideArrow",   // out of sight while he looks at his new mine
    "MineFinishPop/btn_end/GuideArrow", // who closes the window knows the way
    "BossUI/list/BossRow[0]/btn_use/GuideArrow",
    "GameUI/bottom/btn_shop/GuideArrow", // these take turns: after a minute that nobody follows one, the next comes
    "GameUI/left/btn_box/GuideArrow",
    "CollectionUI/btnBox/GuideArrow",
    "rader", // says a word now and then
    "GameUI/mid:rader",
    "GoldRewardPop/btn_cost", // is worth some hours, which the dice choose
    "GameUI/left:gold",
    "btn_gold", // a chest has fallen somewhere
};

// What is seen of an object and all in it, by its place.
using Look = std::map<std::string, std::string>;

// Sends the corners (0, 0) and (width, height) through the object's own matrix, so a changed scale
// shows as well as a changed position. Both are relative to the parent, and rounding to whole
// units keeps tiny float differences out of the comparison.
std::string Drawn(const UiObject& object) {
    const Affine place = object.LocalMatrix();
    const Vec2 from = place * Vec2{}, to = place * Vec2{object.Width(), object.Height()};
    char text[100];
    snprintf(text, sizeof text, " from %.0f,%.0f to %.0f,%.0f alpha %.2f", from.x, from.y, to.x, to.y, object.Alpha());
    return text;
}

// Exactly: also where and how clearly it is drawn.
void See(UiObject* object, const std::string& path, Look& look, bool exactly = false) {
    // Whatever is hidden, fully transparent or listed as passing ends the walk here, so nothing
    // below it is entered either. Difference then reports an object that only one of the two looks
    // has as hidden in the other.
    if (!object->Shown() || object->Alpha() <= 0 || passing.count(object->name) || passing.count(path)) return;
    if (auto* list = dynamic_cast<UiList*>(object); list && exactly) list->Arrange(); // as drawing does
    // The entry is made even when the object has nothing to say, so that a plain object that comes
    // or goes still counts as a difference.
    std::string& seen = look[path];
    if (auto* text = dynamic_cast<UiText*>(object)) seen = "\"" + text->GetText() + "\"";
    if (auto* image = dynamic_cast<UiImage*>(object)) seen = image->Url();
    // Written in whole percent: 30 of 120 gives "25%". The lower bound for max keeps an empty bar
    // with a maximum of zero from dividing by zero, and it reads "0%".
    if (auto* progress = dynamic_cast<UiProgress*>(object))
        seen += std::to_string(int(std::round(100 * progress->value / std::max(progress->max, 1e-9f)))) + "%";
    if (object->GetProp(UiProp::Grey).n[0] > 0) seen += " grey";
    if (exactly) seen += Drawn(*object);
    else if (dynamic_cast<UiList*>(object)) seen += " " + std::to_string(std::lround(object->Height())) + " high";
    auto* component = dynamic_cast<UiComponent*>(object);
    if (!component) return;
    if (exactly && component->Scrolls())
        seen += " scrolled " + std::to_string(std::lround(component->ScrollX() + component->ScrollY()));
    // A controller's page gets an entry of its own beside that of its object, as in
    // "GameUI/left:gold". Controllers called "button" are never entered.
    for (const UiController& controller : component->Controllers())
        if (const std::string name = path + ":" + controller.name; controller.name != "button" && !passing.count(name))
            look[name] = "page " + std::to_string(controller.Page());
    // A list is asked for its rows and any other component for its children. An index that yields
    // no object is passed over.
    auto* list = dynamic_cast<UiList*>(object);
    const int count = list ? list->Count() : component->ChildCount();
    for (int i = 0; i < count; i++)
        if (UiObject* child = list ? list->Row(i) : component->ChildAt(i)) {
            std::string place = path + "/" + child->name;
            // Rows always carry their index, and so do children without a name, as they could not
            // be told apart otherwise. In an exact look a second child of the same name gets its
            // index too, so that it has its own entry instead of writing into the first one's.
            if (list || child->name.empty() || (exactly && look.count(place))) place += "[" + std::to_string(i) + "]";
            See(child, place, look, exactly);
        }
}

// Compares both ways: the first loop finds what differs or is only in now, the second what is only
// in anew. Equal looks give an empty text, which is what the callers test for. Six differences are
// written out and the others counted, so nine of them end with "and 3 more".
std::string Difference(const Look& now, const Look& anew) {
    std::string text;
    int count = 0;
    auto differ = [&](const std::string& path, const std::string& is, const std::string& should) {
        if (++count <= 6) text += "\n    " + path + ": " + is + ", anew: " + should;
    };
    for (auto& [path, what] : now)
        if (auto found = anew.find(path); found == anew.end()) differ(path, what, "hidden");
        else if (found->second != what) differ(path, what, found->second);
    for (auto& [path, what] : anew)
        if (!now.count(path)) differ(path, "hidden", what);
    return count > 6 ? text + "\n    and " + std::to_string(count - 6) + " more" : text;
}
} // namespace

// Plays one window, named by the test's parameter, with a player who has something to show in it.
// Begin clears the screen, makes the player and leads him to his mine; Play lets frames pass while
// the clock stands; Seen writes down the window's look for Difference. A test has to call Begin
// before it asks for SampleParams, because these are taken from the player's state.
struct PlayedScreen : Screen, testing::WithParamInterface<std::string> {
    GameUpward up;

    void SetUp() override {
        Screen::SetUp();
        LoadFonts();
        // The same seed gives the same dice. The tests set it again before a window opens, or two
        // looks at the same state could differ by chance.
        Util::Seed(7);
        Upward::Set(&up);
        NetToGame::I().AddEvents();
        UIManager::I().InitAll();
        ClockCheck::Start();
    }
    void TearDown() override {
        // Cleared while Upward still points to the member up. That pointer is taken back next,
        // before the fixture and its member are destroyed.
        GameQuick::ClearAll();
        Upward::Set(nullptr);
    }
    // The wall clock stands meanwhile: a countdown says the same as one that begins later.
    void Play(int frames) {
        const DateTime now = Clock::now();
        // The clock is put back after each frame rather than once at the end, so that whatever
        // reads it during a long run sees no more than one frame's progress.
        for (int i = 0; i < frames; i++) Frames(1, 0.05), Clock::set(now);
    }
    void ReadNews() { // what they tell of may go on to the window below, as a star does
        // Closing one reward may bring the next, so the window is asked for again in each round.
        // Ten rounds are the limit, so a queue that keeps filling can't hold up the test.
        for (int i = 0; i < 10; i++) {
            UIWindow* news = UIManager::I().GetShownUI(UIId::CommonPop);
            if (!news) return;
            news->GoBack();
            Play(30);
        }
    }
    void Begin(const std::string& account) { // in his mine
        UIManager::I().HideAllUI();
        // Hiding alone may leave a window to its closing animation, so each is also closed at
        // once. No window of the previous player is then still open when the next one logs in.
        for (UIId id : UIManager::I().RegisteredUIs()) UIManager::I().CloseAtOnce(id);
        GameQuick::ClearAll();
        PlayForDays(account);
        UIManager::I().ShowUI(UIId::Game);
        // Plays single frames until the mine's window is open, and gives up after 100 without a
        // word.
        for (int i = 0; i < 100 && !UIManager::I().CheckUIOpen(UIId::Game); i++) Play(1);
    }
    // The window's name is the root of all paths, which is why the entries of passing begin with
    // it. The content pane has to exist, so this is for a window that is shown.
    Look Seen(UIWindow* window, bool exactly = false) {
        Look look;
        See(window->contentPane(), GetParam(), look, exactly);
        return look;
    }
    // The name has to be in the table, because the result of the search is used without a check.
    // WindowNames reads the same table; the names given to ShowsOneOfMany are written by hand and
    // have to match it.
    UIId Id() const { return std::ranges::find(UIConfig::Windows(), GetParam(), &UIWindowConfig::uiName)->id; }
};

// Each kind of goods has its own pointer in the parameter: a pack fills the last one, a month card
// the middle one, and the other stays null.
static GoodsDetailParam Pack(int id) { return {ShopGoodsType::ActivityGoods, nullptr, DataCache::Find<TableGoodsPackage>(id)}; }
static GoodsDetailParam MonthCard(size_t i) {
    return {ShopGoodsType::MonthGoods, &DataCache::GetTable<TableMonthGoods>()[i], nullptr};
}

// The tabs of a window: what hears of a change of its page.
static std::vector<std::pair<std::string, int>> Tabs(const UIWindow& window) {
    std::vector<std::pair<std::string, int>> tabs;
    // A controller with a listener and three pages gives three entries, one without a listener
    // gives none.
    for (auto& controller : window.contentPane()->Controllers())
        for (int page = 0; controller.onChange && page < controller.PageCount(); page++) tabs.push_back({controller.name, page});
    // The pair with an empty name makes the caller's loop run once for a window without tabs; open
    // then selects nothing.
    if (tabs.empty()) tabs.push_back({"", 0});
    return tabs;
}

// Takes three looks after each change: at the window that stayed open, at the same one closed and
// opened again, and at one built anew after the language event. The last two differ if the
// window's object keeps something from before, the first two if an open window has missed the
// change. Each tab begins with a new player, but the changes add up within it.
TEST_P(PlayedScreen, ShowsWhatIsTrue) {
    const UIId id = Id();
    std::any param;
    // Seeds the dice, shows the window with the current param and turns to the tab. It asks for
    // the window again at the end, because it may have closed while the frames ran, and then
    // returns null.
    auto open = [&](const std::string& tab, int page) {
        UIManager::I().CloseAtOnce(id);
        Util::Seed(7);
        UIManager::I().ShowUI(id, param);
        Play(10);
        UIWindow* window = UIManager::I().GetShownUI(id);
        if (window && !tab.empty()) window->NeedController(tab)->SelectPage(page);
        Play(30);
        return UIManager::I().GetShownUI(id);
    };
    // This first player only serves to find out which tabs the window has.
    Begin("tabs");
    param = SampleParams()[id];
    UIWindow* window = open("", 0);
    ASSERT_TRUE(window) << "does it need a sample in Samples.h?";
    // The names in this list are copies, so the loop can go on although the window they were read
    // from is closed and replaced inside it.
    for (auto& [tab, page] : Tabs(*window)) {
        Begin(GetParam() + tab + std::to_string(page));
        // Taken anew for each player, since some of the values point into his own state.
        param = SampleParams()[id];
        open(tab, page);
        for (auto& change : changes) {
            const auto before = LocalData::GetUser().Extra->ToJson();
            const DateTime then = Clock::now();
            change.happens();
            // Moving the clock counts as a change too, as the player's data may stay the same
            // while time passes.
            EXPECT_TRUE(Clock::now() != then || LocalData::GetUser().Extra->ToJson() != before)
                << change.name << ": nothing happened";
            // Over the next 40 frames, something that altered the state in each of them would add
            // about 40 to this number. The limit of 20 leaves room for changes that are due.
            const int count = LocalData::Changes().state;
            Play(40);
            EXPECT_LT(LocalData::Changes().state - count, 20)
                << GetParam() << " after " << change.name
                << ": whoever looks changes something, and all look again in each frame";
            ReadNews();
            Look now;
            // Stays empty if the change has closed the window. Then only the two later looks are
            // compared.
            if (UIWindow* still = UIManager::I().GetShownUI(id)) now = Seen(still);
            UIWindow* again = open(tab, page);
            if (!again) break; // nothing is left that it could show
            const Look reopened = Seen(again);
            // Closed before the event, because a window on the screen keeps its object until it is
            // closed.
            UIManager::I().CloseAtOnce(id);
            QEventMgr::I().dispatchEvent(GameEvent::LanguageChange); // another object takes its place
            UIWindow* built = open(tab, page);
            const Look anew = built ? Seen(built) : Look();
            const std::string where = GetParam() + (tab.empty() ? "" : ", " + tab + " " + std::to_string(page) + ",");
            if (auto wrong = Difference(reopened, anew); !wrong.empty())
                ADD_FAILURE() << where << " opened again after " << change.name << wrong;
            if (now.empty()) continue; // that closed it
            if (auto wrong = Difference(now, reopened); !wrong.empty())
                ADD_FAILURE() << where << " after " << change.name << wrong;
        }
    }
}

// Visits a parent before its children, which gives the buttons gathered below a steady order. A
// hidden object ends the walk for everything in it.
static void EachShown(UiObject* object, const std::function<void(UiObject&)>& visit) {
    if (!object->Shown()) return;
    visit(*object);
    auto* component = dynamic_cast<UiComponent*>(object);
    for (int i = 0; component && i < component->ChildCount(); i++) EachShown(component->ChildAt(i), visit);
}

// Takes an exact look at a new player's window, then uses it as hard as it can: all changes, a tap
// on each button, everything scrolled away. Afterwards the same account starts over and a second
// one follows, both in the used windows, and each has to find what the first visit found.
TEST_P(PlayedScreen, LooksTheSameAtTheSecondVisit) {
    if (keepsWhatWasChosen.count(GetParam())) return;
    const UIId id = Id();
    const DateTime noon = Clock::now();
    // Clock, clock check and dice are set to the same start, so that only what the windows
    // remember can make a difference. The dice are set again after Begin, since the number of
    // throws on the way to the mine need not be the same each time.
    auto visit = [&](const std::string& account) {
        Clock::set(noon);
        ClockCheck::Start();
        Util::Seed(7);
        Begin(account);
        Util::Seed(7);
        UIManager::I().ShowUI(id, SampleParams()[id]);
        Play(40);
        UIWindow* window = UIManager::I().GetShownUI(id);
        return window ? Seen(window, true) : Look();
    };
    // Hides all but this window and the mine below it, and shows the window again if it was
    // closed. The result is null if it won't stay open.
    auto comeBack = [&] { // from wherever a button led
        for (UIId other : UIManager::I().RegisteredUIs())
            if (other != id && other != UIId::Game) UIManager::I().HideUI(other);
        Play(12);
        if (!UIManager::I().CheckUIOpen(id)) UIManager::I().ShowUI(id, SampleParams()[id]), Play(12);
        return UIManager::I().GetShownUI(id);
    };
    const Look first = visit("first");
    ASSERT_FALSE(first.empty());
    for (auto& change : changes) {
        if (!comeBack()) break;
        change.happens();
        ClockCheck::Start(); // else he has to sign in again
        Play(20);
    }
    // The buttons are gathered anew in each round, because the last tap may have removed, hidden
    // or added some and old pointers could be dead. Number i is thus the one at that place among
    // those shown now. It ends after the last button, or after 60.
    for (size_t i = 0; i < 60; i++) {
        UIWindow* window = comeBack();
        std::vector<UiObject*> buttons;
        if (window)
            EachShown(window, [&](UiObject& object) {
                if (!object.onClick.Empty()) buttons.push_back(&object);
            });
        if (i >= buttons.size()) break;
        // Called directly instead of tapped, so it makes no difference whether something lies over
        // the button or it is scrolled out of sight.
        buttons[i]->onClick();
        Play(20);
    }
    if (UIWindow* window = comeBack())
        EachShown(window, [](UiObject& object) {
            // Far beyond the end of a list, so each one is left away from its start. A position
            // that outlives the visit then shows up as "scrolled" in the exact look.
            if (auto* list = dynamic_cast<UiComponent*>(&object); list && list->Scrolls()) list->ScrollTo(1e5f, 1e5f);
        });
    UIManager::I().HideAllUI();
    Play(200);        // who has signed out comes in again
    Clock::set(noon); // he begins again in the same windows
    auto& user = LocalData::GetUser();
    // The timers go before the user's data is replaced, and the record is reset to that data after
    // it.
    Timers::Remove(&user);
    user.Load("");
    Comp<CompRecord>().ForceResetToUserCurrentData(user);
    // Uses the account name of the first visit again, so the texts with a name in them agree too.
    if (auto wrong = Difference(visit("first"), first); !wrong.empty()) ADD_FAILURE() << GetParam() << wrong;
    if (auto wrong = Difference(visit("second"), first); !wrong.empty())
        ADD_FAILURE() << GetParam() << " after another player" << wrong;
}

// Those that the player sees while he chooses it; all others are built anew.
TEST_P(PlayedScreen, FollowsTheLanguage) {
    if (!std::set<std::string>{"GameUI", "MainUI", "SettingUI", "LanguagePop"}.count(GetParam())) return;
    const UIId id = Id();
    auto open = [&] {
        UIManager::I().CloseAtOnce(id);
        UIManager::I().ShowUI(id);
        Play(40);
        return UIManager::I().GetShownUI(id);
    };
    Begin("language");
    UIWindow* window = open();
    for (int language : {QLanguageType::Chinese, QLanguageType::Spanish, QLanguageType::English}) {
        ASSERT_TRUE(window);
        QLocalization::SetLanguage(language);
        QEventMgr::I().dispatchEvent(GameEvent::LanguageChange);
        Play(2);
        Clock::advance(1); // countdowns write a new time
        Play(30);
        // Taken before open closes this window. The one opened anew is then the window that has to
        // follow the next language.
        const Look now = Seen(window);
        window = open();
        if (auto wrong = Difference(now, Seen(window)); !wrong.empty()) ADD_FAILURE() << GetParam() << wrong;
    }
}

// Windows that show one thing after the other: none leaves anything of itself to the next.
struct ShowsOneOfMany : PlayedScreen {};

// First each thing is shown in a window built for it, then all of them in turn in one and the same
// window. Any difference is something that the thing before has left behind.
TEST_P(ShowsOneOfMany, EachAsInANewWindow) {
    // Each value must have exactly the type that the window takes out of the std::any: a plain
    // number is an int, a GiftPop gets the pointer to its table row. A window that is in the list
    // of instances but not here makes at() throw.
    const std::map<std::string, std::vector<std::any>> things = {
        {"BoxInfoPop", {30001, 40011, 30004, 40043}},
        {"ActivityDetailsUI", {Pack(101001), Pack(101101), MonthCard(0), MonthCard(1)}},
        {"GiftPop", {Pack(101001).goodsCfg, Pack(101101).goodsCfg}},
        {"PropIntroducePop", {80001, 80003}},
        {"BuyConfimPopInGame",
         {BuyConfimInGameParam{"17_pop_BuyConfimInGame_buyNewFloor", 100},
          BuyConfimInGameParam{"shop_pay", 0, "store", "17_pop_buy_confim", {"Two crates", "$1"}, {"First", "Second"}}}},
    };
    Begin("many");
    auto see = [&](const std::any& thing) {
        UIManager::I().ShowUI(Id(), thing);
        Play(40);
        const Look look = Seen(UIManager::I().GetShownUI(Id()), true);
        UIManager::I().HideUI(Id());
        // Lets the closing finish, so that the next thing meets a window at rest and not one still
        // on its way out.
        Play(20);
        return look;
    };
    std::vector<Look> anew;
    for (auto& thing : things.at(GetParam())) {
        QEventMgr::I().dispatchEvent(GameEvent::LanguageChange); // another object takes its place
        Play(2);
        anew.push_back(see(thing));
    }
    // No language event this time, so the window that has just shown the last thing shows the
    // first one now, and so on through the list.
    for (size_t i = 0; i < anew.size(); i++)
        if (auto wrong = Difference(see(things.at(GetParam())[i]), anew[i]); !wrong.empty())
            ADD_FAILURE() << GetParam() << " with its thing " << i << wrong;
}
// Each name has to be a uiName of the window table and a key of the map in the test.
INSTANTIATE_TEST_SUITE_P(Each, ShowsOneOfMany,
                         testing::Values("BoxInfoPop", "ActivityDetailsUI", "GiftPop", "PropIntroducePop", "BuyConfimPopInGame"),
                         [](auto& info) { return info.param; });

static std::vector<std::string> WindowNames() {
    std::vector<std::string> names;
    for (auto& row : UIConfig::Windows())
        if (!playsByItself.count(row.uiName)) names.push_back(row.uiName);
    return names;
}
// googletest asks for the names when it registers the tests, before any SetUp has run. Each
// becomes part of a test's name, so they have to be unique and made of letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(Each, PlayedScreen, testing::ValuesIn(WindowNames()), [](auto& info) { return info.param; });
