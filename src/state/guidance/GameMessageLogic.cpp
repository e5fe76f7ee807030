#include "state/guidance/GameMessageLogic.h"
#include "core/Reset.h"
#include "core/tables/ShopRows.h"
#include "state/requests/NetUtils.h"
#include <algorithm>
#include <deque>

static std::deque<GameMessageInfo> msgList;
static std::deque<GameEntryMessageInfo> everyEntryMessage;
static std::vector<GameMessageGroup> announcedType; // since the last entry into a mine
static std::deque<const TableGoodsPackage*> goodsMsgs;
static OnReset reset(GameMessageLogic::Reset);

void GameMessageLogic::PushMessage(GameMessageType type, std::any arg) { msgList.push_back({type, std::move(arg)}); }

bool GameMessageLogic::PopMessage(GameMessageInfo& info) {
    if (msgList.empty()) return false;
    info = std::move(msgList.front());
    msgList.pop_front();
    return true;
}

void GameMessageLogic::PushEveryEntryMessage(GameMessageGroup group, GameMessageType type, bool insertToFirst,
                                             std::any arg) {
    everyEntryMessage.insert(insertToFirst ? everyEntryMessage.begin() : everyEntryMessage.end(),
                             {group, type, std::move(arg)});
}

bool GameMessageLogic::PopEntryMessage(GameEntryMessageInfo& info) {
    auto next = std::find_if(everyEntryMessage.begin(), everyEntryMessage.end(), [](auto& message) {
        return std::find(announcedType.begin(), announcedType.end(), message.group) == announcedType.end();
    });
    if (next == everyEntryMessage.end()) return false;
    info = std::move(*next);
    everyEntryMessage.erase(next);
    announcedType.push_back(info.group);
    return true;
}

void GameMessageLogic::ResetEntryAnnouncedList() { announcedType.clear(); }

void GameMessageLogic::PushGoodsMsg(const TableGoodsPackage& cfg) { goodsMsgs.push_back(&cfg); }

const TableGoodsPackage* GameMessageLogic::PopGoodsMsg() {
    if (goodsMsgs.empty()) return nullptr;
    auto cfg = goodsMsgs.front();
    goodsMsgs.pop_front();
    NetUtils::PopGoods(cfg->Id);
    return cfg;
}

void GameMessageLogic::Reset() {
    msgList.clear();
    everyEntryMessage.clear();
    announcedType.clear();
    goodsMsgs.clear();
}
