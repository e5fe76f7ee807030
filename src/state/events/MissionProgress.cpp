/*
 * Turns successful requests and opened windows into progress of the day's missions. Each overload
 * of On takes one kind of reply and passes it to CompMission, mostly as a single step of one
 * mission type; replies without an overload here fall to the empty one in the header. OnWindow
 * does the same for windows.
 */
#include "state/events/MissionProgress.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/SkinRows.h"
#include "state/events/CompMission.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"
#include "state/save/LocalData.h"

static CompMission& missions() { return LocalData::GetComp<CompMission>(); }
static void count(MissionType type, int parameter = -1) { missions().UpdateTask(type, parameter, 1); }

void MissionProgress::On(const S2CChangeCollageState&) { count(MissionType::UseCollage); }
void MissionProgress::On(const S2CDailyCashRewardResponse&) { count(MissionType::ReceiveDailyReward); }
void MissionProgress::On(const S2CEnterMapResponse&) { missions().CountVisit(); }
void MissionProgress::On(const S2COpeExploreResponse& reply) { count(MissionType::StartExplore, int(reply.opeType)); }
void MissionProgress::On(const S2CResearchPointUnlockResponse&) { count(MissionType::UseResearchPoint); }
void MissionProgress::On(const S2CResearchUpgradeResponse&) { count(MissionType::UseResearchPoint); }
void MissionProgress::On(const S2CSignInResponse&) { count(MissionType::SignIn); }

// One reply can count in three ways: 500 collected from all maps and multiplied adds 500 to the
// idle mission of its cash type and one step each to UseAllCollect and GetADIdleCash.
void MissionProgress::On(const S2CCollectCashResponse& reply) {
    for (auto& cash : reply.collectList) missions().UpdateIdleMission(int(cash.cashType), cash.num);
    if (reply.collectType == CollectType::SingleMap || reply.collectType == CollectType::AllMap)
        count(MissionType::UseAllCollect);
    if (reply.multiplied) count(MissionType::GetADIdleCash);
}

void MissionProgress::On(const S2COpeAreaBossResponse& reply) {
    if (reply.opeType == OpeBossType::UseSkill) count(MissionType::UseSkill, int(reply.areaType));
}

void MissionProgress::On(const S2CUseSkinResponse& reply) {
    // The parameter is the SkinType from the table, not the id of the skin.
    count(MissionType::ChangeSkip, DataCache::Find<TableSkin>(reply.skinId)->SkinType);
}

void MissionProgress::OnWindow(UIId opened) {
    if (opened == UIId::ShopUI) count(MissionType::GoShop);
    if (opened == UIId::ExhibitsUI) count(MissionType::OpenCollagePage);
    // Opening the window counts only once research is unlocked.
    if (opened == UIId::ResearchUI && GuideMgr::I().CheckFuncOpen(FuncType::Research)) count(MissionType::OpenResearchPage);
}
