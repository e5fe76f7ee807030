#pragma once
#include "core/EventMgr.h"
#include "state/requests/MineRequests.h"

// What replies set off in the mine scene. What they have changed there it sees for itself (GameScene::FollowRules).
class NetToGame : public QSingleton<NetToGame> {
public:
    void AddEvents();

private:
    void OnNetEnterMapRep(const S2CEnterMapResponse& reply);
    void OnNetCollectRep(const S2CCollectCashResponse& reply);
};
