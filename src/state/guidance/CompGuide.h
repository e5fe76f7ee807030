#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"

struct TableEvent;

// What guidance has already done for the player: open features, finished guides, prompts shown once.
struct CompGuide : IUserComp {
    DateTime finishGuideTime = DateTime::max();     // end of the basic tutorial
    DateTime openActiviyFuncTime = DateTime::max(); // when event mines opened
    bool firstActivityEnable = true;
    int finishGuideDays = 0;
    std::vector<int> guideIds;
    OrderedMap<int, int> guideCountDic;
    std::vector<std::string> noticeVersions;
    std::vector<int> eventIds;
    std::vector<int> openedFunc;
    bool hasLike = false;
    bool pop_9_tier = false;
    bool playCarToon = false;
    bool up_level_10 = false;
    bool pop_comment = false; // kept for saves
    FIELDS(CompGuide, finishGuideTime, openActiviyFuncTime, firstActivityEnable, finishGuideDays, guideIds, guideCountDic,
           noticeVersions, eventIds, openedFunc, hasLike, pop_9_tier, playCarToon, up_level_10, pop_comment)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;

    bool CheckGuideFinish(int id) const;
    bool FinishGuide(int id);
    bool OpenFunc(int func);
    bool CheckFuncOpen(int func) const;
    void SetFirstActivityOver() { firstActivityEnable = false; }
    void FinishBaseGuide();
    bool CheckEventFinish(int id) const;
    bool FinishEvent(const TableEvent* cfg); // true when the event is to be sent
    int GetGuideCount(int id) const { return guideCountDic.get(id, 0); }
    int AddGuideCount(int id);
    bool Pop9Tier();   // the rating prompt may show now: it does so only once
    bool TakeRating(); // it is due, and shown at once
    void UpLevel10();
    bool LikeGame(ScorePopPos pos); // pays for a rating, once
    bool PlayCarToon(bool isPlay);
    bool NoticeTip(const std::string& version);
    bool NeedNotice(const std::string& version) const;
};
