/*
 * Queues what the player is to be told and brings it up one pop at a time. Add and AddFirst number
 * a message and place it at the back or front; PopMessage tries the front each frame and gives way
 * to other windows. PopMessageDataOnly takes the front out and joins others of its kind to it.
 */
#include "state/guidance/CompMessage.h"
#include "core/Clock.h"
#include "core/TapAnswer.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "state/Upward.h"
#include <algorithm>
#include <climits>

void CompMessage::Parse(LocalUser& self, const std::string& data) {
    CompMessage saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    messageId = saved.messageId;
    lastSendId = 0;
    queue.clear();
}

void CompMessage::SetDefaultData(LocalUser& self) {
    messageId = lastSendId = 0;
    queue.clear();
}

// After INT_MAX comes 1, since one more would be a signed overflow.
static int nextId(int& id) { return id = id < INT_MAX ? id + 1 : 1; }

void CompMessage::Add(DataMsgInfo info) {
    info.id = nextId(messageId);
    // Replaces a title set by the caller; AddFirst keeps it. Titles matter later, as only messages
    // with equal ones are joined.
    info.title = occasion;
    queue.push_back(std::move(info));
    answersTap |= TapAnswer::Now();
}

void CompMessage::AddFirst(DataMsgInfo info) {
    info.id = nextId(messageId);
    queue.push_front(std::move(info));
    answersTap |= TapAnswer::Now();
}

void CompMessage::Forget(PropertyType type, int propId) {
    std::erase_if(queue, [&](auto& info) { return info.proType == type && info.propId == propId; });
}

static bool isAmount(PropertyType type) {
    using enum PropertyType;
    return type == GetItem || type == GetSuperCash || type == GetResearchPoint;
}

// Gems and again gems are told once, with their sum.
Ref<DataMsgInfo> CompMessage::PopMessageDataOnly() {
    if (queue.empty()) return nullptr;
    auto info = std::make_shared<DataMsgInfo>(std::move(queue.front()));
    // The front leaves before the scan, or it could be added to itself.
    queue.pop_front();
    if (!isAmount(info->proType)) return info;
    std::erase_if(queue, [&](auto& next) {
        bool same = next.proType == info->proType && next.propId == info->propId && next.title == info->title;
        // An amount below 1 counts as 1: 50 and 30 make 80, but 0 and 0 make 2.
        if (same) info->extraValue = std::max(info->extraValue, 1.0) + std::max(next.extraValue, 1.0);
        return same;
    });
    return info;
}

double CompMessage::GemsToTell() const {
    using enum PropertyType;
    double gems = 0;
    for (auto& info : queue)
        if (info.proType == GetSuperCash || info.proType == GetExtraSuperCash || info.proType == GetInvestReward)
            gems += std::max(info.extraValue, 1.0);
    return gems;
}

void CompMessage::LetMineCelebrate() {
    constexpr double Seconds = 0.8;
    // Called at 10.0 this holds the queue until 10.8; without a scene nothing is delayed.
    if (Upward::I().IsSceneShowing()) notBefore = Clock::time() + Seconds;
}

void CompMessage::PopMessage() {
    auto& up = Upward::I();
    if (up.WindowIsComing()) return;                    // it comes over that one
    // Cleared even if a check below leaves the message waiting, but kept while a window is coming,
    // as that return is earlier.
    TapAnswer answer(std::exchange(answersTap, false)); // what has to wait comes by itself later
    if (queue.empty() || Clock::time() < notBefore) return;
    for (UIId busy : {UIId::CommonPop, UIId::ChestPop, UIId::InternalAd, UIId::Loading}) // there it would be closed unread
        if (up.CheckUIOpen(busy)) return;
    // News of a star wait for the window of the super managers.
    if (queue.front().proType == PropertyType::GetStar && !up.CheckUIOpen(UIId::SuperSystemUI)) return;
    up.ShowUI(UIId::CommonPop, *PopMessageDataOnly());
}
