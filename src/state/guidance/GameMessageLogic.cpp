/*
 * Holds in static queues what the mine window has yet to show; callers push and the window pops.
 * Gift packages and the rating both stamp lastOffer, from which MayOffer keeps the pause between
 * them. PopGoodsMsg and PopRating don't ask MayOffer themselves, so that is left to the caller.
 */
#include "state/guidance/GameMessageLogic.h"
#include "core/Reset.h"
#include "core/Util.h"
#include "core/tables/GoodsRows.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompShop.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/TipMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <deque>

static std::deque<GameMessageInfo> msgList;
static std::deque<GameEntryMessageInfo> everyEntryMessage;
static std::vector<GameMessageGroup> announcedType; // since the last entry into a mine
static std::deque<const TableGoodsPackage*> goodsMsgs;
static constexpr double FirstCalm = 30 * 60;  // seconds
static constexpr double Calm = 60;            // nothing else has come up for so long
static constexpr double OfferPause = 15 * 60; // from one offer to the next
// The earliest time, so that no pause holds back the first offer.
static DateTime lastOffer = DateTime::min();
static OnReset reset(GameMessageLogic::Reset);

void GameMessageLogic::PushMessage(GameMessageType type, std::any arg) { msgList.push_back({type, std::move(arg)}); }

bool GameMessageLogic::PopMessage(GameMessageInfo& info) {
    if (msgList.empty()) return false;
    info = std::move(msgList.front());
    msgList.pop_front();
    return true;
}

bool GameMessageLogic::IsNext(GameMessageType type) { return !msgList.empty() && msgList.front().msgType == type; }

void GameMessageLogic::PushEveryEntryMessage(GameMessageGroup group, GameMessageType type, bool insertToFirst, std::any arg) {
    everyEntryMessage.insert(insertToFirst ? everyEntryMessage.begin() : everyEntryMessage.end(), {group, type, std::move(arg)});
}

bool GameMessageLogic::PopEntryMessage(GameEntryMessageInfo& info) {
    // Messages of an announced group are skipped, not dropped. With two of TimeCheck queued, the
    // first pop gives one, the next returns false, and the other comes after
    // ResetEntryAnnouncedList.
    auto next = std::find_if(everyEntryMessage.begin(), everyEntryMessage.end(),
                             [](auto& message) { return !contains(announcedType, message.group); });
    if (next == everyEntryMessage.end()) return false;
    info = std::move(*next);
    everyEntryMessage.erase(next);
    // Taken from info, because the erase has made next invalid.
    announcedType.push_back(info.group);
    return true;
}

void GameMessageLogic::ResetEntryAnnouncedList() { announcedType.clear(); }

void GameMessageLogic::PushGoodsMsg(const TableGoodsPackage& cfg) {
    // Compares and keeps addresses, so the row must outlive its place in the queue.
    if (!contains(goodsMsgs, &cfg)) goodsMsgs.push_back(&cfg);
}

const TableGoodsPackage* GameMessageLogic::PopGoodsMsg() {
    if (!LocalData::GetComp<CompShop>().MayPopGoods()) return nullptr;
    TipMgr::I().CheckGoodsPop(); // a day or a fair may have begun since the mine was entered
    while (!goodsMsgs.empty()) {
        // Among equal orders the first pushed wins: of 2, 5, 5 it is the first 5.
        auto next = std::ranges::max_element(goodsMsgs, {}, &TableGoodsPackage::Order); // a season's pack can't wait for its turn
        auto cfg = *next;
        goodsMsgs.erase(next);
        // Already erased, so a package no longer on sale is dropped and the next best is tried.
        if (!ShopLogic::CheckActivityGoodsActive(cfg)) continue;
        NetUtils::PopGoods(cfg->Id);
        lastOffer = DateTime::now();
        return cfg;
    }
    return nullptr;
}

bool GameMessageLogic::PopRating() {
    // A refusal leaves lastOffer alone, so it doesn't delay a package.
    if (!LocalData::GetComp<CompGuide>().TakeRating()) return false;
    lastOffer = DateTime::now();
    return true;
}

// A registration time ahead of the clock gives a negative span, which also counts as newcomer.
bool GameMessageLogic::IsNewcomer() { return DateTime::now() - LocalData::GetUser().Info.RegisterTime < FirstCalm; }

bool GameMessageLogic::MayOffer(double calm) {
    // After an offer at 12:00, 90 quiet seconds are not enough at 12:10, but they are at 12:15,
    // unless the player is still a newcomer.
    return calm >= Calm && DateTime::now() - lastOffer >= OfferPause && !IsNewcomer();
}

void GameMessageLogic::Reset() {
    msgList.clear();
    everyEntryMessage.clear();
    announcedType.clear();
    goodsMsgs.clear();
    lastOffer = DateTime::min();
}
