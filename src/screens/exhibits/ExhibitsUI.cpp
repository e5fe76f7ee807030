#include "core/constants/Features.h"
#include "core/constants/Sounds.h"
#include "core/tables/ExhibitRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/MapLogic.h"
#include "screens/exhibits/ExhibitsPage.h"
#include "screens/exhibits/ExhibitsUIBottom.h"
#include "screens/map/MapNews.h"
#include "state/growth/CompExhibits.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"
#include "ui/common/UnlockSystemComp.h"
#include <cmath>

// The museum: a page for each planet. Pieces found in its mines are pulled out of the bar and put where they belong.
class ExhibitsUI : public UIWindow {
    static constexpr float AniTime = 0.3f;    // seconds back into the bar
    static constexpr float FlightTime = 0.4f; // at most, to either place
    static constexpr float CalcAreaNum = 20;  // a piece may be let go so far beside its place
    static constexpr float HeldScale = 0.65f; // of a piece in the hand
    static constexpr float AboveFinger = 40;

    void OnInit() override {
        UIWindow::OnInit();
        RegisterComp<BaseBgNode>();
        star1 = Need<ExhibitsPage>("star1");
        star1->onList = [this] { ShowArrows(); };
        uIBottom = Need<ExhibitsUIBottom>("bottom");
        uIBottom->onHold = [this](BtnCollage& held) { OnCreateSprit(held); };
        unlockComp = RegisterComp<UnlockSystemComp>("unlockComp");
        unlockComp->title->SetTitleKey("20_exhibits_ExhibitsUI_lock");
        AddButtonEvent("btn_next", [this] { UpdateArrow(1); });
        AddButtonEvent("btn_pre", [this] { UpdateArrow(-1); });
    }

    void OnShown() override {
        UIManager::I().PlayShade();
        pageNum = int(MapLogic::Planets().size());
        curPage = HallToShow();
        flight = 0;
        star1->ShowPage(curPage);
        ShowArrows();
    }

    // What a piece on its way changes is shown once it has arrived.
    void Refresh() override {
        MapNews::Seen(MapNews::Museum);
        if (curComp || flight > 0) return;
        star1->Refresh();
        SetInfo();
    }

    void Update(float dt, float now, int frame) override {
        if (flight > 0 && (flight -= dt) <= 0) Refresh();
    }

    void OnHideEnd() override {
        returning.Finish();
        uIBottom->Clear();
        if (!curComp) return;
        slot->SetFlash(0);
        curComp->Dispose();
        curComp = nullptr;
    }

    void GoBack() override {
        if (!CloseList()) UIWindow::GoBack();
    }

    // --- pages ---

    // The first in which a piece waits for its place, else the first planet's.
    int HallToShow() const {
        for (int page = 0; page < pageNum; page++)
            if (!Exhibit::Waiting(page).empty()) return page;
        return 0;
    }

    // Of missing pieces, which hides the hall; false: there was none.
    bool CloseList() {
        const bool open = star1->ShowsList();
        if (open) star1->ShowPage(curPage);
        return open;
    }

    void UpdateArrow(int step) {
        if (curComp || !pageNum) return; // not with a piece in the hand
        returning.Finish();
        curPage = (curPage + step + pageNum) % pageNum;
        star1->ShowPage(curPage);
        ShowArrows();
        SetInfo();
        if (step) NeedTransition(step > 0 ? "next" : "pre")->Play();
    }

    void ShowArrows() { NeedController("arrow")->SetPage(pageNum > 1 && !star1->ShowsList() ? "several" : "one"); }

    void SetInfo() {
        uIBottom->SetInfo(curPage);
        bool any = false; // a first piece opens the hall
        for (auto place : {Exhibit::Big, Exhibit::Small, Exhibit::Mid})
            if (auto* row = Exhibit::At(curPage, place))
                any = any || !LocalData::GetComp<CompExhibits>().GetCollageList(row->ExhibitionID).empty();
        NeedController("lock")->SetPage(any ? "open" : "none");
        unlockComp->SetVisible(!any);
    }

    // --- a piece in the hand ---

    void OnCreateSprit(BtnCollage& held) {
        auto* piece = DataCache::Find<TableCollage>(held.curCollageId);
        auto* exhibit = piece ? DataCache::Find<TableExhibits>(piece->ExhibitionID) : nullptr;
        if (curComp || !exhibit) return;
        returning.Finish(); // the one before
        CloseList();
        detail = star1->Detail(exhibit->Extra);
        slot = detail->Slot(piece->Index);
        if (!slot) return;
        curComp = new UiLoader;
        curComp->SetUrl(piece->Res);
        curComp->SetSize(slot->Width() * detail->ScaleX(), slot->Height() * detail->ScaleY());
        curComp->SetPivot(0.5f, 0.5f);
        curComp->SetScale(HeldScale);
        contentPane()->AddChild(curComp);
        curComp->onDragMove.Set([this] { OnMoveSprite(); });
        curComp->onDragEnd.Set([this] { OnMoveEnd(); });
        if (!UiRoot::I().HandOver(held, *curComp)) {
            curComp->Dispose();
            curComp = nullptr;
            return;
        }
        curCollage = piece;
        taken = &held;
        curComp->SetY(curComp->Y() - AboveFinger);
        held.SetCollageIcon();
        AudioMgr::I().PlaySound(Sounds::Lift);
        CheckGuide();
    }

    static Vec2 MiddleOf(const UiObject& object) { return object.LocalToRoot({object.Width() / 2, object.Height() / 2}); }

    bool IsAtHome() const {
        Vec2 off = MiddleOf(*curComp) - MiddleOf(*slot);
        return std::fabs(off.x) <= slot->Width() / 2 + CalcAreaNum && std::fabs(off.y) <= slot->Height() / 2 + CalcAreaNum;
    }

    // Its place answers as the piece comes near.
    void OnMoveSprite() {
        bool near = IsAtHome();
        slot->SetFlash(near ? 0.8f : 0);
        curComp->SetScale(near ? 1 : HeldScale);
    }

    void OnMoveEnd() {
        UiLoader* piece = curComp;
        Vec2 from = MiddleOf(*piece);
        bool home = IsAtHome();
        curComp = nullptr;
        flight = FlightTime;
        slot->SetFlash(0);
        GuideArrow::Point(detail, false); // the next one shows the way from the bar again
        if (home) {
            int exhibit = curCollage->ExhibitionID;
            detail->Settle(curCollage->Index, from, piece->ScaleX(), [this, exhibit] { OnFinishCollage(exhibit); });
            piece->Dispose();
            NetUtils::ChangeCollageState(curCollage->CollectionID);
            uIBottom->SetInfo(curPage);
        } else {
            ReturnToBar(piece);
        }
    }

    // It lands there as large as it lies there.
    void ReturnToBar(UiLoader* piece) {
        const UiObject& place = *taken->IconField();
        const Vec2 start{piece->X(), piece->Y()}, way = MiddleOf(place) - MiddleOf(*piece);
        const float held = piece->ScaleX(), small = std::min(place.Width() / piece->Width(), place.Height() / piece->Height());
        AudioMgr::I().PlaySound(Sounds::PopClose);
        returning = Tween::Value(0, 1, AniTime, [=](float t) {
            piece->SetPosition(start.x + way.x * t, start.y + way.y * t);
            piece->SetScale(held + (small - held) * t);
        });
        returning.Then([piece, button = taken, alive = taken->lifetime.Watch()] {
            piece->Dispose();
            if (!alive.expired()) button->TakeBack();
        });
    }

    void OnFinishCollage(int exhibitId) {
        if (!IsShowing()) return;
        auto* exhibit = DataCache::Find<TableExhibits>(exhibitId);
        star1->Refresh();
        if (!Exhibit::IsFinished(*exhibit)) return;
        star1->Detail(exhibit->Extra)->PlayClick();
        ThrowConfetti(star1->Detail(exhibit->Extra));
        AudioMgr::I().PlaySound(Sounds::BigUpgrade);
    }

    // --- guidance ---

    void CheckGuide() {
        auto waiting = LocalData::GetComp<CompExhibits>().GetNotUseCollage(curCollage->ExhibitionID);
        if (waiting.empty() || waiting.front() != curCollage->CollectionID || !GuideMgr::I().Guide(FuncGuideType::ClickExhibits))
            return;
        int x = 0, y = 0;
        sscanf(curCollage->Position.c_str(), "%d,%d", &x, &y);
        GuideArrow::Point(detail, true, {.at = {}, .off = {slot->X() + float(x), slot->Y() + float(y)}});
    }

    ExhibitsPage* star1 = nullptr;
    ExhibitsUIBottom* uIBottom = nullptr;
    UnlockSystemComp* unlockComp = nullptr;
    int curPage = 0, pageNum = 0;

    UiLoader* curComp = nullptr; // in the hand
    float flight = 0;            // seconds until the one that was let go has arrived
    const TableCollage* curCollage = nullptr;
    ExhibitsPageDetail* detail = nullptr; // where it belongs
    UiImage* slot = nullptr;
    BtnCollage* taken = nullptr; // its place in the bar
    Motion returning;            // of one that was let go elsewhere
};
REGISTER_WINDOW(ExhibitsUI)
