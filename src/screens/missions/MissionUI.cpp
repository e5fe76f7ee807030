/*
 * Runs the window of the day's mission chain. CountProgress brings the stored progress up to date,
 * Refresh puts the present mission and its rewards on screen, and UpdatePerSecond keeps the bar
 * and the clock moving. Collecting a reward goes through a request whose reply lands in
 * OnReceived, while a watched film leads to OnRefreshMission. Refresh sets cfg, and the texts,
 * rewards and bar are built from it, so they follow the mission of the last Refresh.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Events.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MissionRows.h"
#include "screens/missions/MissionDiff.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/Confetti.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include <cmath>

static CompMission& missions() { return LocalData::GetComp<CompMission>(); }

// The day's chain of small goals: the present one with its progress and reward, and the wait for the next day's.
class MissionUI : public PopWindow {
    static constexpr double AnnounceTime = 2 * 3600; // from then on the next chain is announced

    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("23_mission_MissionUI_title");
        steps = Need<MissionDiff>("mission_diff");
        bar = Need<UiProgress>("bar");
        txtDesc = Need<UiText>("txt_desc");
        GetTextField("txt_reward")->SetKey("23_mission_MissionUI_Reward");
        GetTextField("txt_back")->SetKey("23_mission_MissionUI_backIn");
        btnReceive = AddButtonEvent("btn_receive", [this] { OnReveiveReward(); });
        btnReceive->SetTitleKey("23_mission_MissionUI_Receive");
        auto* video = RegisterComp<ButtonVideo>("btn_video");
        video->SetTitle("23_mission_MissionUI_refresh");
        video->WatchPosition = "MissionUI";
        video->OnClickWatchCallBack = [this] {
            // Remembered before the film starts, so that OnRefreshMission can tell whether the
            // same mission is still the current one when it ends.
            unwanted = missions().GetCurMission();
            return true;
        };
        video->OnWatchSucceedCallBack = [this] { OnRefreshMission(); };
    }

    void OnShown() override {
        // Progress is read once on opening, as it may have grown while the window was closed.
        CountProgress();
        OnReply(&MissionUI::OnReceived);
        AddCustomEvent(GameEvent::CashUpdate, this, &MissionUI::CountIdleCash);
    }

    void UpdatePerSecond(float now) override {
        auto mission = missions().GetCurMission();
        // Compares with the mission seen by the last CountProgress, so the full count and its save
        // run on a change and not each second.
        if (mission != counted) CountProgress(); // a new day has brought another
        UpdateTime();
        UpdateBar();
    }

    // Some kinds of progress are read from elsewhere: the time online, boosts that run, today's gifts.
    void CountProgress() {
        missions().UpdateTask(MissionType::OnlineDuration, -1, 1);
        missions().UpdateTask(MissionType::UseStrengthItem, 2, 1);
        missions().UpdateTask(MissionType::SignIn, -1, 1);
        missions().UpdateTask(MissionType::ReceiveDailyReward, -1, 1);
        auto mission = missions().GetCurMission();
        // A rate that is already above zero is kept; only a mission without one gets it here.
        if (mission && mission->idlePerSecond <= 0) missions().SetMissionIdlePer();
        if (mission) missions().CountVisit();
        // Also stored when it is null, which keeps UpdatePerSecond from counting again each second
        // after the last mission.
        counted = mission;
        LocalData::Save();
    }

    void Refresh() override {
        steps->UpdateMission();
        auto mission = missions().GetCurMission();
        // A null cfg stands both for a finished chain and for a mission without a table row;
        // either way the page is "done". Past the return below, mission is known to be set too.
        cfg = mission ? DataCache::Find<TableMission>(mission->missionId) : nullptr;
        NeedController("page")->SetPage(cfg ? "mission" : "done");
        UpdateTime();
        if (!cfg) return;
        // HaveInHand is the state in which the reward can be collected; OnReveiveReward tests for
        // the same one before it sends the request.
        bool reached = mission->missionState == MissionState::HaveInHand;
        btnReceive->SetGrey(!reached);
        // Another mission is offered only while this one is unreached and the list is a random
        // one.
        NeedController("state")->SetPage(!reached && missions().isRandomList ? "refresh" : "none");
        // Counts from one: with two missions finished the title shows number 3.
        GetTextField("txt_num")->SetKey("23_mission_MissionUI_taskNum", {std::to_string(missions().GetFinishCout() + 1)});
        txtDesc->SetText(Goal(*mission));
        ShowRewards();
    }

    void RefreshPrices() override { UpdateBar(); }

    bool IsType(MissionType type) const { return cfg && MissionType(cfg->Type) == type; }

    std::string Goal(const MissionInfo& mission) const {
        // Starts with the plain goal; the two kinds below change the values to suit their texts.
        std::vector<std::string> values{NumberFormatter::MinifyFormatCeiling(mission.Goal())};
        // Whole division: a Num of 1800 is shown as 30, and 90 as 1.
        if (IsType(MissionType::OnlineDuration)) values = {std::to_string(int(cfg->Num) / 60)};
        // The icon goes in front, so the text of this kind takes the icon as its first value and
        // the amount as its second.
        if (IsType(MissionType::GetIdleCash)) values.insert(values.begin(), CashIcon(cfg->Parameter));
        return QLocalization::Format(cfg->Name.text(), values);
    }

    // A single reward stands in the middle.
    void ShowRewards() {
        bool two = cfg->Item2Id > 0;
        NeedController("rewards")->SetPage(two ? "two" : "one");
        ShowReward("label_reward1", cfg->Item1Id, cfg->Item1Num);
        // Without a second item this label repeats the first one, so it never keeps the reward of
        // an earlier mission.
        ShowReward("label_reward2", two ? cfg->Item2Id : cfg->Item1Id, two ? cfg->Item2Num : cfg->Item1Num);
    }

    void ShowReward(const char* name, int itemId, int count) {
        auto* label = Need<UiLabel>(name);
        auto* item = DataCache::Find<TableItem>(itemId);
        // An id without a table row clears the title, and the icon is handed the null item as
        // well.
        label->SetTitle(item ? Amount(*item, count) : "");
        label->Need<CommonItemIcon>("item")->OnShow(item);
    }

    void UpdateBar() {
        auto mission = missions().GetCurMission();
        // The current mission can change before Refresh has fetched its row. Until the ids match
        // again the bar keeps its last value and doesn't mix the two.
        if (!mission || !cfg || mission->missionId != cfg->MissionId) return;
        // Bar, text and page share the rounded number, so they agree with each other: 41.7 fills
        // the bar to 42 and reads "42%".
        const double percent = std::nearbyint(mission->Percent());
        bar->SetValue(float(percent));
        bar->SetTitle(std::to_string(int(percent)) + "%");
        bar->NeedController("state")->SetPage(percent >= 100 ? "full" : "some");
    }

    void CountIdleCash() {
        // Cash changes often; for other kinds of mission, or with none on show, there is nothing
        // to count.
        if (IsType(MissionType::GetIdleCash)) missions().UpdateTask(MissionType::GetIdleCash, -1, 1);
    }

    void UpdateTime() {
        // Held at zero, so that a moment already past doesn't give a negative time.
        double left = std::max(0.0, missions().GetNextMissionTime() - DateTime::now());
        GetTextField("txt_times2")->SetText(NumberFormatter::ConvertTimeToString(left));
        // The announcement needs a mission on show. With 7000 seconds left it appears, with 7300
        // it doesn't, and on the "done" page it stays hidden.
        bool soon = cfg && left <= AnnounceTime;
        auto* next = Need<UiLabel>("txt_timer");
        next->SetVisible(soon);
        if (soon) next->SetTitleKey("23_mission_MissionUI_nextTaskMission", {NumberFormatter::ConvertTimeToString(left)});
    }

    // --- the player's part ---

    void OnReveiveReward() {
        auto mission = missions().GetCurMission();
        if (!mission) return;
        // The button can be pressed while it is grey; the tip then tells the player that the goal
        // isn't reached.
        if (mission->missionState == MissionState::HaveInHand) NetUtils::ReceiveTaskReward(mission->missionId);
        else UIManager::I().ShowTip(QLocalization::Local("18_activity_ActivitUI_noFinish"));
    }

    void OnReceived(const S2CReceiveTaskReward& reply) {
        // The mission after the collected one gets its progress read at once, and counted moves on
        // with it.
        CountProgress();
        if (!missions().GetCurMission()) ThrowConfetti(steps); // all done
    }

    void OnRefreshMission() {
        // If midnight passed during the film, the current mission differs from the remembered one
        // and is left as it is; the event and the count below still follow.
        if (missions().GetCurMission() == unwanted) missions().RollMission(); // not one of the next day
        QEventMgr::I().dispatchEvent(GameEvent::FreshMission);
        CountProgress();
    }

    const TableMission* cfg = nullptr; // of the present mission
    Ref<MissionInfo> counted;          // whose progress was read when it came
    Ref<MissionInfo> unwanted;         // a film is to bring another instead
    MissionDiff* steps = nullptr;
    UiProgress* bar = nullptr;
    UiButton* btnReceive = nullptr;
    UiText* txtDesc = nullptr;
};
REGISTER_WINDOW(MissionUI)
