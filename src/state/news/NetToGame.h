#pragma once
#include "core/EventMgr.h"
#include "core/constants/Enums.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"

struct BossInfo;

// Tells the running mine scene what a request has changed: it listens to the replies and sends
// the scene's own events (GameEventData.h).
class NetToGame : public QSingleton<NetToGame> {
public:
    void AddEvents();
    void RemoveEvents() { QEventMgr::I().removeAllEvent(this); }

    static void SendMineWorkersPropertyChange(int mineId);
    static void SendNewFloorChange(int mineId);
    static void SendNormalManagersChange(int mineId); // those whose skill isn't ready
    static void SendAddSuperManager(int bossId);

private:
    void OnNetEnterMapRep(const S2CEnterMapResponse& reply);
    void OnNetUnlockMapRep(const S2CUnlockMapResponse& reply);
    void OnNetUseSkinRep(const S2CUseSkinResponse& reply);
    void OnNetAreaUpgradeRep(const S2CAreaUpgradeResponse& reply);
    void OnNetBarrierRep(const S2CBarrierResponse& reply);
    void OnNetOpeAreaBossRep(const EventData& data);
    void OnNetUnlockSuperBoss(const S2CUnlockSuperBossResponse& reply);
    void OnNetRerollSuperboss(const S2CRerollSuperBossResponse& reply);
    void OnNetUpgradeSuperBossRep(const S2CUpgradeSuperBossResponse& reply);
    void OnNetCollectRep(const S2CCollectCashResponse& reply);
    void OnResearchDataUpdate();
    void OnBuyGoods(const S2CBuyGoodsResponse& reply);
    void OnUpdateMonthGoods(const EventData& data);
    void OnTimeChange(const EventData& data);
};
