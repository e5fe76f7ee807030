#pragma once
#include "state/save/IUserComp.h"

struct NetMessageBase;
struct TableMission;

// NotStarted: in progress; HaveInHand: its reward waits; Finish: claimed.
enum class MissionState { NotStarted = 0, HaveInHand = 1, Finish = 2 };
enum class MissionType; // MissionProgress.h

struct MissionInfo {
    int missionId = 0;
    int parameter = 0;
    double num = 0; // progress
    MissionState missionState{};
    double idlePerSecond = 0; // of missions for idle cash; 0: not measured yet
    FIELDS(MissionInfo, missionId, parameter, num, missionState, idlePerSecond)

    double Goal() const;    // what `num` has to reach
    double Percent() const; // 100 once its reward waits
};

// The day's chain of four small goals.
struct CompMission : IUserComp {
    std::vector<Ref<MissionInfo>> missionList;
    int finishDays = 0;
    int onLineTime = 0; // seconds today
    DateTime lastReceiveTime;
    bool isRandomList = false;
    FIELDS(CompMission, missionList, finishDays, onLineTime, lastReceiveTime, isRandomList)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void EndDay(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;
    void Update() override;

    bool IsOpen() const; // the chain; it counts before that
    Ref<MissionInfo> GetCurMission() const;
    int GetFinishCout() const;
    bool AsksFor(MissionType type) const; // such a deed counts now, and the player knows of it
    void UpdateTask(MissionType type, int parameter, double num);
    void CountVisit(); // who is in a mine on the mainland or at a fair has visited it
    void UpdateIdleMission(int cashType, double totalNum);
    void SetMissionIdlePer();
    bool FinisMission(int missionId, NetMessageBase& rep);
    void RollMission();
    DateTime GetNextMissionTime() const;
    void OnUserTimerChange(double time);

private:
    Ref<MissionInfo> Counting(MissionType type) const; // the mission that such a deed brings on now
    void RandomDailyMission();
    const TableMission* RollOfRank(int rank) const; // of a type the chain doesn't have yet
};
