/*
 * Holds the tables of windows and package items, and the registries that tie them to C++ classes.
 * The REGISTER macros fill the registries from static initialisers in many .cpp files, whose order
 * between files is not fixed. The registries are therefore statics inside functions, which exist
 * from their first use on. A window is found by its class name, while a component goes from its
 * C++ type to its registered name, and from there to its table rows. Window rows come from the
 * fixed table and from pops that entered themselves, and Windows() joins the two.
 */
#include "ui/UIConfig.h"
#include "core/constants/UIId.h"

#include <map>
#include <sstream>
#include <stdexcept>

// Kept apart from the main table: Windows() doesn't include this row, so whoever shows the loading
// screen must read it from here.
const std::vector<UIWindowConfig> UIConfig::LoadingCfgs = {
    {UIId::Loading, UIType::Base, "02_loading", "LoadingUI", false},
};

// The fourth value must equal the name given to REGISTER_WINDOW, since classes are looked up by
// that text. It need not resemble the id: SetUI, for example, is built as SettingUI. A typing
// error here still compiles and shows up as a null from FindWindowClass.
const std::vector<UIWindowConfig> UIConfig::AllUIWindows = {
    {UIId::Main, UIType::Normal, "03_main", "MainUI", false},
    {UIId::Game, UIType::Normal, "13_game", "GameUI", false},
    {UIId::CommonPop, UIType::Pop, "17_pop", "CommonPop", true},
    {UIId::CommonTip, UIType::Tip, "01_common", "CommonTip", false},
    {UIId::NetLoading, UIType::Pop, "05_shop", "NetLoading", false},
    {UIId::Debug, UIType::Pop, "00_debug", "DebugUI", false},
    {UIId::TestVedio, UIType::Pop, "00_debug", "TestVideoUI", false},
    {UIId::SampleUI, UIType::Pop, "01_common", "SampleUI", false},
    {UIId::Collection, UIType::Normal, "07_collection", "CollectionUI", false},
    {UIId::CollectionPop, UIType::Pop, "07_collection", "CollectionTip", true},
    {UIId::SuperBossInfoPop, UIType::Pop, "11_mainland", "SuperBossInfoPop", true},
    {UIId::RevivePop, UIType::Pop, "03_main", "RevivePop", true},
    {UIId::ReviveOff, UIType::Pop, "03_main", "ReviveOffPop", true},
    {UIId::ReviveSuccessPop, UIType::Pop, "03_main", "ReviveSuccessPop", true},
    {UIId::OverViewUI, UIType::Pop, "10_supervisor", "OverViewUI", true},
    {UIId::SupervisorUI, UIType::Pop, "10_supervisor", "BossUI", true},
    {UIId::ScorePop, UIType::Pop, "14_setting", "ScorePop", false},
    {UIId::UpgradePop, UIType::Pop, "04_miner", "UpgradePop", true},
    {UIId::LanguagePop, UIType::Pop, "14_setting", "LanguagePop", false},
    {UIId::TipsPop, UIType::Pop, "14_setting", "TipsPop", false},
    {UIId::LoginPop, UIType::Pop, "14_setting", "LoginPop", false},
    {UIId::LogoutPop, UIType::Pop, "14_setting", "LogoutPop", false},
    {UIId::SetUI, UIType::Pop, "14_setting", "SettingUI", true},
    {UIId::ExploreUI, UIType::Normal, "06_explore", "ExploreUI", false},
    {UIId::ExploreList, UIType::Pop, "06_explore", "ExploreListUI", false},
    {UIId::RollTip, UIType::Pop, "06_explore", "RollTip", false},
    {UIId::StrengthenUI, UIType::Pop, "12_strengthen", "PropUI", true},
    {UIId::BuffTimePop, UIType::Pop, "12_strengthen", "BuffTimePop", true},
    {UIId::NotUpPop, UIType::Pop, "12_strengthen", "NotUpPop", false},
    {UIId::UseBuffPop, UIType::Pop, "12_strengthen", "UseBuffPop", false},
    {UIId::LandPop, UIType::Pop, "11_mainland", "OpenMinePop", true},
    {UIId::PropIntroducePop, UIType::Pop, "05_shop", "PropIntroducePop", false},
    {UIId::SignInUI, UIType::Pop, "16_signin", "SignInUI", false},
    {UIId::ShopUI, UIType::Normal, "05_shop", "ShopUI", false},
    {UIId::BoxInfoPop, UIType::Pop, "05_shop", "BoxInfoPop", true},
    {UIId::ActivityDetailsUI, UIType::Pop, "05_shop", "ActivityDetailsUI", false},
    {UIId::ConfirmRestPop, UIType::Pop, "08_research", "ConfirmRestPop", true},
    {UIId::LackResearchPop, UIType::Pop, "08_research", "LackResearchPop", true},
    {UIId::ResearchUI, UIType::Normal, "08_research", "ResearchUI", false},
    {UIId::ChestPop, UIType::Pop, "07_collection", "ChestPop", false},
    {UIId::ResetResearchPop, UIType::Pop, "08_research", "ResetResearchPop", true},
    {UIId::ExploreTip, UIType::Pop, "06_explore", "ExploreTip", false},
    {UIId::AdBoostPop, UIType::Pop, "13_game", "AdBoostPop", true},
    {UIId::IdleCashPop, UIType::Pop, "13_game", "IdleCashPop", false},
    {UIId::BuyConfimPop, UIType::Pop, "17_pop", "BuyConfimPop", true},
    {UIId::BuyConfimPopInGame, UIType::Pop, "17_pop", "BuyConfimPopInGame", true},
    {UIId::CommonConfirmPop, UIType::Pop, "17_pop", "CommonConfirmPop", false},
    {UIId::MysteryBoostPop, UIType::Pop, "17_pop", "MysteryBoostPop", true},
    {UIId::CloudSyncPop, UIType::Pop, "17_pop", "CloudSyncPop", false},
    {UIId::SimplePop, UIType::Pop, "17_pop", "SimplePop", false},
    {UIId::WrongTimePopNoCash, UIType::Pop, "17_pop", "WrongTimePop1", false},
    {UIId::WrongTimePopRelogin, UIType::Pop, "17_pop", "WrongTimePop2", false},
    {UIId::SellMagPop, UIType::Pop, "10_supervisor", "SellMagPop", true},
    {UIId::GemsPop, UIType::Pop, "11_mainland", "GemsPop", true},
    {UIId::ActivityUI, UIType::Pop, "18_activity", "ActivityUI", true},
    {UIId::EventPop, UIType::Pop, "18_activity", "ActivityEventPop", false},
    {UIId::GetBossPop, UIType::Pop, "11_mainland", "GetBossPop", true},
    {UIId::ResetBossPop, UIType::Pop, "11_mainland", "ResetBossPop", true},
    {UIId::BadgesUI, UIType::Normal, "19_badges", "BadgesUI", false},
    {UIId::BadgesPop, UIType::Pop, "19_badges", "BadgesPop", false},
    {UIId::RefreshBossPop, UIType::Pop, "11_mainland", "RefreshBossPop", false},
    {UIId::MineFinishPop, UIType::Pop, "11_mainland", "MineFinishPop", true},
    {UIId::CollectSuccessPop, UIType::Pop, "03_main", "CollectSuccessPop", false},
    {UIId::SuperSystemUI, UIType::Normal, "11_mainland", "SupperSystemUI", false},
    {UIId::ShadeNode, UIType::Top, "01_common", "ShadeNode", false},
    {UIId::GiftPop, UIType::Pop, "05_shop", "GiftPop", false},
    {UIId::CheatPop, UIType::Pop, "17_pop", "ActivityCheatPop", false},
    {UIId::GoldRewardPop, UIType::Pop, "13_game", "GoldRewardPop", true},
    {UIId::ExhibitsUI, UIType::Normal, "20_exhibits", "ExhibitsUI", false},
    {UIId::CarToonUI, UIType::Pop, "21_cartoon", "CarToonUI", false},
    {UIId::InternalAd, UIType::Pop, "22_ad", "InternalAdUI", false},
    {UIId::MissionUI, UIType::Pop, "23_mission", "MissionUI", true},
    {UIId::RandomEventUI, UIType::Pop, "24_randomevents", "RandomEventUI", true},
    {UIId::ExhibitsDescPop, UIType::Pop, "20_exhibits", "ExhibitsDescPop", true},
    {UIId::GiftCodePop, UIType::Pop, "14_setting", "GiftCodePop", true},
    {UIId::MineInfoPop, UIType::Pop, "03_main", "MineInfoPop", true},
    {UIId::BugPop, UIType::Pop, "14_setting", "BugPop", true},
    {UIId::FunctionUnlockPop, UIType::Pop, "25_function", "FunctionUnlockPop", true},
};

// Every id here also has a row in AllUIWindows; keep it so when a window is removed from that
// table.
const std::vector<UIId> UIConfig::PreloadUI = {
    UIId::IdleCashPop,   UIId::UpgradePop,   UIId::ActivityUI,   UIId::ShopUI,     UIId::GiftPop,
    UIId::CommonPop,     UIId::SupervisorUI, UIId::OverViewUI,   UIId::AdBoostPop, UIId::ScorePop,
    UIId::GoldRewardPop, UIId::SignInUI,     UIId::Main,         UIId::ExploreUI,  UIId::MissionUI,
    UIId::Collection,    UIId::ChestPop,     UIId::StrengthenUI, UIId::SetUI,
};

// Classes by package; Class=Item where the item has another name.
static const struct {
    // Plain pointers to literals make this table constant data, ready before any static
    // initialiser runs. AddComponentClass depends on that, as it reads the table during static
    // initialisation.
    const char* packageName;
    // Words are separated by spaces. A list that runs over several source lines is one joined
    // literal, so each line but the last must end with a space, or two class names would fuse into
    // one. Order counts as well: when a class has several items, the first is the one built if no
    // item is named.
    const char* classes;
} compTable[] = {
    {"00_debug", "GMNode DebugBoxButton"},
    {"01_common", "GuideArrow GuideLine PopFrame PopFrameEffect CurrencyItem BaseBgNode UnlockSystemComp ButtonVideo=BtnVideo "
                  "ButtonVideo=BtnWatchVideo BtnBox BtnCost BtnYellow TimerNode TimeNodeBlue MultiProgress "
                  "BoostItemBig BoostItemSmall CommonItemIcon TipItem=CommonTipItem BarLightEffect CommonItemIcon2"},
    {"03_main", "RevivePanel CollectPanel ReviveComp BtnVideoList PanelMineInfo PanelMineTotal MineStarLevel "
                "ReviveComboBox BadgeNode BadgeCell MineNode"},
    {"04_miner", "MinerUpgradeRow MinerUpSlider"},
    {"05_shop", "ShopActivityFrame MysteryFrame ShopBoostFrame ShopBoostNode ChestFrame ShopChestNode "
                "ChestRandomFrame ShopInstantNode ResearchFrame RequestNode ShopResearchNode ResearchFrames "
                "NoTitleActivityNode SuperBossNode BtnShopBuy ShopInstantFrame TitleActivityNode "
                "ShopGoodsRewardList ShopItemCell ShopSuperCashNode ShopSuperCashFrame ShopMonthGoodsFrame "
                "ShopActivityNode PropIntroduce PropIntroduceFrame DailyFrame DailyActivityNode"},
    {"06_explore", "ExploreUIComp BtnRoll ExploreGift ExploreBase"},
    {"07_collection", "SkinCard SkinInfoComp CollectionBar ChestCard CardInfo"},
    {"08_research", "ResearchItemCell ResearchUITop ResearchDesc ResearchUpgradeStar ResearchResetNode "
                    "ResearchResetNodeAll ResearchPageDetail=DendrogramGreen ResearchPageDetail=DendrogramRed "
                    "ResearchPageDetail=DendrogramBrown ResearchPageDetail=DendrogramPink ResearchPage"},
    {"10_supervisor", "BossHead BossSkillComp BossOverview BossAssign BossHeadBase NewManager OutputStatisticsNode"},
    {"11_mainland", "SuperBossHead Addition BuyDirector MinesList MineSelect MineIcon MineComp LockMine OpenMineComp "
                    "SkillInfoNode JewelNode ChipBar SuperBossComp MainLandNode ProgressBarUpgrade"},
    {"12_strengthen", "PropNode BtnState PromoteTimeNode AllProp UsingProp PropAD PropCell"},
    {"13_game", "MineCashItem BtnBarrierVideo BtnUpgrade ManagerItem StrengthItem WarehouseItem ElevatorItem "
                "SingleMineItem NewFloor TaskNode GameUITop GameUITopMid GameUIBottom GameUILeft BtnEvent "
                "ManagerSkillNode SkillPigBankEffect SkillIncomePerSeconds BtnBoost BtnBoostBubble BarrierReward "
                "BtnBdage GoldChest BtnRader BarrierCollageNode BtnMission"},
    {"14_setting", "GoogleGameNode SettingSwitchBtn"},
    {"15_map", "MapUI MapInfoPop MineLockInfo MapMineInfo MapLockInfo MapMine=Map_1001 MapMine=Map_1002 "
               "MapMine=Map_1003 MapMine=Map_1004 MapSystemBtn"},
    {"16_signin", "SignInProp=SignInPropBig SignInProp SignInProp=SignInPropMid SignInNode"},
    {"18_activity", "ActivityFrameList ActivityBottomItem"},
    {"19_badges", "BadgeInfo Badge BadgeInfoNormal"},
    {"20_exhibits", "BtnCollage ExhibitsUIBottom ExhibitsPage ExhibitsPageDetail CollageInfoCell CollageNameplate "
                    "CollageDescCell"},
    {"21_cartoon", "CarToonPageDetail=CarToonPage1 CarToonPageDetail=CarToonPage2 CarToonPageDetail=CarToonPage3"},
    {"22_ad", "InternalAdSpine InternalEnd"},
    {"23_mission", "MissionDiff"},
    {"25_function", "FunctionCell BtnPlayerGuide"},
};

// Turns the compact table into one row per word, in table order, at the first call. Later calls
// return the same vector, so references to its rows stay valid.
const std::vector<UICompConfig>& UIConfig::AllUIComps() {
    static const std::vector<UICompConfig> rows = [] {
        std::vector<UICompConfig> all;
        for (const auto& package : compTable) {
            std::istringstream words(package.classes);
            for (std::string word; words >> word;) {
                // "ButtonVideo=BtnVideo" has its sign at position 11: the first 11 characters give
                // the class ButtonVideo, the rest from 12 on the item BtnVideo. For "BtnBox" find
                // returns npos, substr then takes the whole word, and class and item share the
                // name.
                size_t equals = word.find('=');
                std::string className = word.substr(0, equals);
                all.push_back({package.packageName, equals == word.npos ? word : word.substr(equals + 1), className});
            }
        }
        return all;
    }();
    return rows;
}

// Made at the first call, so a class can enter itself whichever .cpp is initialised first. A map
// at file level might not be constructed yet at that moment.
static std::map<std::string, UIConfig::WindowFactory>& WindowClasses() {
    static std::map<std::string, UIConfig::WindowFactory> classes;
    return classes;
}

// Maps type.name() to the name given at registration. The text of type.name() differs between
// compilers, so it serves as a key within one run and is not for saving or for comparing with
// table names.
static std::map<std::string, std::string>& ClassNames() { // by type
    static std::map<std::string, std::string> names;
    return names;
}

// A second class of the same name replaces the first without a word. The result is always true: it
// exists so that the macro can make the call as the initialiser of a static bool.
bool UIConfig::AddWindowClass(const char* className, WindowFactory factory) {
    WindowClasses()[className] = factory;
    return true;
}

// Null means that no class of that name has entered itself; the caller must test for it before
// calling the factory.
UIConfig::WindowFactory UIConfig::FindWindowClass(const std::string& className) {
    auto it = WindowClasses().find(className);
    return it == WindowClasses().end() ? nullptr : it->second;
}

// In order of registration; AddPop derives the ids from its size, so rows may be added but never
// removed.
static std::vector<UIWindowConfig>& OwnPops() {
    static std::vector<UIWindowConfig> pops;
    return pops;
}

// The row stores the two name pointers, not copies, so they must live as long as the program. The
// literals that REGISTER_POP passes do.
bool UIConfig::AddPop(const char* className, const char* packageName, bool blur, WindowFactory factory) {
    constexpr int FirstId = 1000; // beyond those of UIId.h
    // The first pop gets 1000, the second 1001, and so on. Which pop comes first depends on the
    // initialisation order of the .cpp files and may change from build to build, so don't save or
    // hard-code such an id; ask Pop() for it. Ids in UIId.h must stay below 1000.
    OwnPops().push_back({UIId(FirstId + int(OwnPops().size())), UIType::Pop, packageName, className, blur});
    return AddWindowClass(className, factory);
}

// Searches just the pops that entered themselves; a window from the fixed table isn't found here,
// even if its class is registered.
UIId UIConfig::Pop(const std::string& className) {
    for (auto& row : OwnPops())
        if (row.uiName == className) return row.id;
    // An unknown name is a programming error, a misspelling or a missing REGISTER_POP, so it
    // throws and returns no id that might open another window.
    throw std::logic_error("no pop " + className);
}

// The joined list is made once, at the first call, and a pop registered later would be missing
// from it. So don't call this from a static initialiser: other pops, and even AllUIWindows itself,
// may not be there yet.
const std::vector<UIWindowConfig>& UIConfig::Windows() {
    static const auto windows = [] {
        auto all = AllUIWindows;
        all.insert(all.end(), OwnPops().begin(), OwnPops().end());
        return all;
    }();
    return windows;
}

// Records the name for the type, then hands the factory to the package layer for each item the
// table lists under that class. MapMine, for instance, is set for four items, Map_1001 to
// Map_1004. A class without a row still gets its name but no item; REGISTER_ITEM covers that case
// by naming the package and item directly.
bool UIConfig::AddComponentClass(const char* className, const std::type_info& type, UiPackage::Factory factory) {
    ClassNames()[type.name()] = className;
    for (const UICompConfig& row : AllUIComps())
        if (row.className == className) UiPackage::SetClass(row.pkgName, row.resName, factory);
    return true;
}

// Uses find and not operator[], which would insert an empty name for an unknown type, and Create
// would then take that type for a registered one.
std::string UIConfig::ClassName(const std::type_info& type) {
    auto it = ClassNames().find(type.name());
    return it == ClassNames().end() ? "" : it->second;
}

// Goes from the type to its registered name and then takes the first row that fits; an empty
// package or item name fits any row. For SignInProp without names that is SignInPropBig, the first
// in its list, while the item name SignInPropMid skips two rows to reach the third. Null comes
// back for an unregistered type or when no row fits. The public template checks the object's real
// type and deletes one that is not a T.
UiComponent* UIConfig::Create(const std::type_info& type, const std::string& packageName, const std::string& compName) {
    auto name = ClassNames().find(type.name());
    if (name == ClassNames().end()) return nullptr;
    for (const UICompConfig& row : AllUIComps())
        if (row.className == name->second && (packageName.empty() || row.pkgName == packageName) &&
            (compName.empty() || row.resName == compName))
            return UiPackage::Create(row.pkgName, row.resName);
    return nullptr;
}
