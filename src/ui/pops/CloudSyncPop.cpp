/*
 * Lets the player choose between the saved game on this device and the copy in the cloud, with
 * progress, time and cash of both side by side. RefreshPrices reads the account state, and that
 * state decides the question, the suggested button and what each answer does, so it has to run
 * before a click is handled. Where a choice would give up the game that holds more, Replace asks
 * once more first. Loading then goes through LocalData::SynchronizeCloudData, while keeping logs
 * out of the account, keeps the local data or merely closes.
 */
#include "core/NumberFormatter.h"
#include "state/OpenParams.h"
#include "state/save/CloudData.h"
#include "state/save/CompRecord.h"
#include "state/save/LocalData.h"
#include "state/save/Progress.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"

// The saved game here and the one in the cloud differ: the player chooses.
class CloudSyncPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        cloudList = Need<UiList>("list_cloud");
        localList = Need<UiList>("list_local");
        AddButtonEvent("btn_load", [this] { OnClickLoad(); });
        AddButtonEvent("btn_cancle", [this] { OnClickCancel(); });
        Need<UiText>("txt_cloud")->SetKey("17_pop_CommonPop_title_11");
        Need<UiText>("txt_local")->SetKey("17_pop_CommonPop_title_12");
    }

    void RefreshPrices() override {
        // Must come first: Question, LoadInvites, OtherAccount and NothingToLoad, used below, all
        // read this copy of the state.
        state = LocalData::GetUser().AccountState;
        auto* notice = Param<SimplePopData>(); // what happened to the game on this device
        frame->SetTitle(notice ? notice->title : "17_pop_CloudSyncPop_title");
        Need<UiText>("txt_tip_desc")->SetKey(notice ? notice->describe : Question());
        GetButton("btn_load")->SetTitleKey(NothingToLoad() ? "OK" : "17_pop_CommonPop_title_13");
        GetButton("btn_cancle")->SetTitleKey(NothingToLoad() ? "Cancel" : "17_pop_CommonPop_title_14");
        // The two selected states are opposites, so exactly one button is marked as the
        // suggestion.
        GetButton("btn_load")->SetSelected(LoadInvites());
        GetButton("btn_cancle")->SetSelected(!LoadInvites());
        auto* cloud = CloudData::Info();
        Need<UiText>("txt_local_progress")->SetText(ProgressText(&LocalData::GetUser()));
        Need<UiText>("txt_cloud_progress")->SetText(ProgressText(CloudData::Copy()));
        Need<UiText>("txt_local_time")->SetText(TimeText(DateTime::now()));
        Need<UiText>("txt_cloud_time")->SetText(cloud ? TimeText(cloud->SendCloudTime) : "–");
        int row = 0;
        // The local game's currencies set the rows of both lists, so the same row shows the same
        // currency on either side. The row number moves on only after the second list has used it.
        for (const auto& [type, amount] : LocalData::GetComp<CompRecord>().cashDic) {
            ShowCash(*localList, row, type, amount);
            ShowCash(*cloudList, row++, type, CloudData::Record().cashDic.get(type));
        }
    }

    const char* Question() const {
        // The order of the checks matters. An account without any copy comes before other accounts
        // in general, and the last two answers are reached only in the state Bind_Time_Diff, where
        // a null Copy() is told as damaged.
        if (NothingToLoad()) return "17_pop_CloudSyncPop_none";
        if (OtherAccount()) return "17_pop_CloudSyncPop_tips1";
        if (state != UserAccountState::SignGameCenter_Bind_Time_Diff)
            return CloudData::CloudString().empty() ? "17_pop_CloudSyncPop_empty" : "17_pop_CloudSyncPop_tips3";
        if (!CloudData::Copy()) return "17_pop_CloudSyncPop_damaged";
        return LocalData::GetUser().Info.PartsLost ? "17_pop_CloudSyncPop_lost" : "17_pop_CloudSyncPop_tips2";
    }

    bool LostHere() const { return Param<SimplePopData>(); }

    // Where the other choice replaces the cloud's copy, or leaves him with next to nothing.
    bool LoadInvites() const {
        const auto& here = LocalData::GetUser();
        const bool mayGo =
            LostHere() || state == UserAccountState::SignGameCenter_Bind_Time_Diff || (OtherAccount() && IsNew(here));
        // Loading is suggested only if there is a copy that holds at least as much as the game
        // here; a tie goes to the cloud.
        return mayGo && CloudData::Copy() && HeldBy(*CloudData::Copy()) >= HeldBy(here);
    }

    static bool IsNew(const LocalUser& save) {
        const auto total = TotalOf(save);
        // One mine still counts as new, but a single revive does not.
        return total.mines <= 1 && !total.revives;
    }

    static std::string ProgressText(const LocalUser* save) {
        // Null is expected here: CloudData::Copy() is passed on unchecked, and without a copy the
        // progress stays blank.
        if (!save) return "";
        auto total = TotalOf(*save);
        return QLocalization::Local("17_pop_CloudSyncPop_progress",
                                    {std::to_string(total.mines), NumberFormatter::MinifySuperCashValue(total.levels)});
    }

    void OnHideEnd() override {
        cloudList->Clear();
        localList->Clear();
    }

    static void ShowCash(UiList& list, int place, CashType type, double amount) {
        // Uses the row at this place again if there is one, so a second refresh does not make the
        // list longer. The cast relies on the rows being BtnCost, as registered for CloudCash
        // below.
        auto* row = static_cast<BtnCost*>(place < list.Count() ? list.Row(place) : list.AddRow());
        row->SetAmount(int(type), amount);
        row->SetBgVisible(false);
        row->SetTouchable(false);
    }

    static std::string TimeText(DateTime time) {
        LocalTime t = localTime(time);
        char text[40];
        // A four-digit year makes 16 characters, and snprintf cuts off what would not fit into the
        // 40.
        snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d", t.year, t.month, t.day, t.hour, t.minute);
        return text;
    }

    bool OtherAccount() const {
        return state == UserAccountState::SignGameCenter_Unbind || state == UserAccountState::SignGameCenter_Bind_Diff;
    }

    // The game here belongs to another account; this one may take it over.
    bool NothingToLoad() const { return OtherAccount() && CloudData::CloudString().empty(); }

    void OnClickLoad() {
        const BuyConfimInGameParam question{"17_pop_CloudSyncPop_load", 0, "game", "17_pop_CloudSyncPop_load_title"};
        // The game that would go is passed first and the one that takes its place second;
        // OnClickCancel passes them the other way round.
        Replace(&LocalData::GetUser(), CloudData::Copy(), question, [this] { Load(); });
    }

    void OnClickCancel() {
        const BuyConfimInGameParam question{"17_pop_CloudSyncPop_keep", 0, "game", "17_pop_CloudSyncPop_keep_title"};
        if (KeepingReplaces()) Replace(CloudData::Copy(), &LocalData::GetUser(), question, [this] { Keep(); });
        else Keep();
    }

    // Asks first where the game that goes is further on. Another device may send its own meanwhile: then he sees that one, and
    // chooses anew.
    static void Replace(const LocalUser* lost, const LocalUser* by, BuyConfimInGameParam question, std::function<void()> choose) {
        // Without both games there is nothing to compare, so the choice is carried out at once. So
        // it is when the losing game holds less or just as much: only a strictly greater loss
        // brings the question.
        if (!lost || !by || HeldBy(*lost) <= HeldBy(*by)) return choose();
        const auto total = TotalOf(*lost);
        question.words = {std::to_string(total.mines), NumberFormatter::MinifySuperCashValue(total.levels)};
        // The cloud's string is copied when the question is put and compared when it is answered;
        // if the two differ, the answer has no effect.
        UIManager::I().Ask(question, [choose = std::move(choose), copy = CloudData::CloudString()] {
            if (copy == CloudData::CloudString()) choose();
        });
    }

    void Load() {
        // Read before synchronizing, because that call may change the cloud's string. The window
        // closes itself here only if there was nothing to load.
        const bool isAnswered = NothingToLoad();
        LocalData::SynchronizeCloudData();
        if (isAnswered) CloseSelf();
    }

    // Who leaves an account leaves its copy; who has lost his game here is asked again before his only copy goes.
    bool KeepingReplaces() const { return state == UserAccountState::SignGameCenter_Bind_Time_Diff && !LostHere(); }

    void Keep() {
        // With another account the player is logged out; with a time difference and no notice of a
        // loss the local data is kept as the valid one. In the remaining cases the window just
        // closes and the question stays undecided.
        if (OtherAccount()) LocalData::LogOutGameCenter();
        else if (KeepingReplaces()) LocalData::KeepLocalData();
        CloseSelf();
    }

    PopFrame* frame = nullptr;
    UiList *cloudList = nullptr, *localList = nullptr;
    UserAccountState state = UserAccountState::None;
};
REGISTER_WINDOW(CloudSyncPop)
REGISTER_ITEM("pop", "CloudCash", BtnCost)
