#pragma once
#include "core/EventMgr.h"
#include "core/constants/Enums.h"

struct BossInfo;
struct S2CUnlockMapResponse;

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
    void OnNetEnterMapRep(const EventData& data);
    void OnNetUnlockMapRep(const EventData& data);
    void OnNetUseSkinRep(const EventData& data);
    void OnNetAreaUpgradeRep(const EventData& data);
    void OnNetBarrierRep(const EventData& data);
    void OnNetOpeAreaBossRep(const EventData& data);
    void OnNetUnlockSuperBoss(const EventData& data);
    void OnNetRerollSuperboss(const EventData& data);
    void OnNetUpgradeSuperBossRep(const EventData& data);
    void OnNetCollectRep(const EventData& data);
    void OnResearchDataUpdate();
    void OnBuyGoods(const EventData& data);
    void OnUpdateMonthGoods(const EventData& data);
    void OnTimeChange(const EventData& data);
};
