#pragma once
#include "core/EventMgr.h"
#include "core/constants/Enums.h"
#include <array>

struct ActivityParam;
struct TableGoodsPackage;
struct TableTip;

// Kinds of side button.
enum class TipType {
    None = 0,
    GoodsPackage = 1,
    SignIn = 2,
    ExploreFinish = 3,
    ExploreIdle = 4,
    Facebook = 5,
    Instagram = 6,
    Comment = 7,
    ResearchPoint = 8,
    ActivityStart = 9,
    Revive = 10,
    ActivityRreheat = 11,
    End, // behind the last
};
// What starts a row; others are found by their type.
enum class TipOpenMode { System = 0, Tier = 1, Barrier = 2, UnlockSystem = 3 };

class TipMgr;

// All about one kind of side button but its icon, which stands in TableTip. A new one: its TipType, its row in
// TipMgr.cpp and its row in that table.
struct SideNotice {
    TipType type{};
    void (TipMgr::*check)() = nullptr; // adds the button when it is due; none: a milestone of TableTip raises it
    const char* face = "";             // the button's picture
    UIId leads{};                      // the window it opens; None: BtnEvent knows more
    const char* sound = nullptr;       // as it springs in

    static const std::vector<SideNotice>& All(); // what matters most comes first
    static const SideNotice& Of(TipType type);
    static int Rank(TipType type); // 0 matters most
};

// One side button as it is shown.
struct BtnEventPagram {
    int id = 0;      // TableTip row
    double time = 0; // seconds to count down, 0: none
    std::string icon;
    int extraId = 0; // gift packs: the package; research points: their kind
    bool gift = false;
    bool mark = false;      // "!", also beside a time
    bool showAction = true; // it is new: let it spring in
};

// Decides which side buttons the mine window shows: what can be done right now. The list goes out as
// GameEvent::UIUpdateBtnEvent; the mine window asks for it whenever something has changed.
class TipMgr : public QSingleton<TipMgr> {
public:
    void Init() override;
    void Clear(); // another player comes

    void OnGameUIShow();

    void RefreshAllTip();
    void CheckGoodsPop(); // gift packs that open by themselves
    void CheckExplore();
    void UnlockTier(int mineId, int tier, bool revive);
    void OnSignIn();
    void OnEventBtnTimeEnd() { RefreshAllTip(); }
    void OnTouchEventBtn(TipType type, int extraId); // after the button did what it does
    void LookAtFair() { seenAtFair = FairNow(); }    // the player does: its "!" rests until something has changed there

    void InsertEvent(TipType type, double time, const std::string& icon = "", int extraId = 0, bool mark = false);
    void InsertEvent(const TableTip* cfg, double time, const std::string& icon, int extraId, bool showGift, bool mark = false);
    static std::string GetPackageIcon(const TableGoodsPackage& cfg);

private:
    friend struct SideNotice;
    void CheckActivity();
    void CheckPackage();
    void CheckSignIn();
    void CheckRevive();
    void CheckResearch();
    void CheckActivityPre();
    bool FairNeedsHim() const;
    static std::array<int, 4> FairNow();

    std::vector<BtnEventPagram> normalEventList; // made anew by each refresh
    std::vector<BtnEventPagram> onceEventList;   // stay until they are tapped
    std::vector<BtnEventPagram> eventList, preList;
    std::vector<int> clickedGoods;
    int lastClickResearchAreaId = 0, lastClickReviveAreaId = 0; // tapped in that mine: quiet there until he taps one elsewhere
    std::array<int, 4> seenAtFair{};
};
