// The player's state, the tables, and requests as the game's windows send them.
#include "core/EventMgr.h"
#include "core/constants/Events.h"
#include "core/tables/DataCache.h"
#include "driver/Commands.h"
#include "state/requests/NetUtils.h"
#include "state/save/LocalData.h"
#include <optional>

static void needPlayer() {
    if (!LocalData::HasUser()) throw CommandError("nobody is logged in yet; see the line ready");
}

static Command save("save", [](GameApp&, Words&, json& reply) {
    needPlayer();
    auto save = json::parse(LocalData::GetUser().toJson());
    save["Extra"] = json::parse(save["Extra"].get<std::string>());
    reply["save"] = save;
});

static Command table("table", [](GameApp&, Words& words, json& reply) {
    auto name = words.Text("NAME");
    auto text = DataCache::ToJson(name);
    if (text.empty()) throw CommandError("no table " + name);
    reply["table"] = json::parse(text);
});

// ---------- requests ----------

template <class T> struct Holder { // reads lists and records alike
    T value;
    FIELDS(Holder, value)
};

template <class T> static void read(const json& value, T& to) {
    if constexpr (std::is_enum_v<T>) {
        if (value.is_string()) { // by name, where the names are known
            for (auto name = enumNames(T{}); name && name->name; name++)
                if (value == name->name) return void(to = T(name->value));
            throw CommandError("unknown name " + value.get<std::string>());
        }
        to = T(value.get<int>());
    } else if constexpr (std::is_class_v<T> && !std::is_same_v<T, std::string>) {
        Holder<T> holder;
        std::string error;
        if (!fromJson(json{{"value", value}}.dump(), holder, &error)) throw CommandError(error);
        to = std::move(holder.value);
    } else to = value.get<T>();
}

struct Request {
    std::vector<std::string> fields;
    const char* answer; // the event that brings the reply; null: there is none
    std::function<void(const json&)> send;
};

template <class... A> static Request request(void (*send)(A...), const char* answer, std::vector<std::string> fields = {}) {
    return {fields, answer, [send, fields](const json& given) {
                std::tuple<std::remove_cvref_t<A>...> values;
                size_t i = 0;
                std::apply([&](auto&... value) { (read(given.at(fields.at(i++)), value), ...); }, values);
                std::apply(send, values);
            }};
}

static const std::map<std::string, Request>& requests() {
    using N = NetUtils;
    using E = NetEvent;
    static const std::map<std::string, Request> all = {
        {"AccountLogin", request(N::AccountLogin, E::NetLoginRep, {"account"})},
        // maps and mines
        {"UnlockMap", request<UnlockType, int, BuyType>(N::UnlockMap, E::NetUnlockMapRep, {"unlockType", "unlockId", "buyType"})},
        {"UnlockDifficulty",
         request<UnlockType, int, DifficultyType>(N::UnlockMap, E::NetUnlockMapRep, {"unlockType", "unlockId", "difficulty"})},
        {"UnlockTier", request(N::UnlockTier, E::NetUnlockMapRep, {"mineId", "tierId", "buyType", "autoUnlock"})},
        {"EnterMap", request(N::EnterMap, E::NetEnterMapRep, {"areaId"})},
        {"EndMap", request(N::EndMap, E::NetEndMapRep, {"areaId"})},
        {"SendSyncTierCache", request(N::SendSyncTierCache, nullptr, {"areaId", "list"})},
        {"SyncGameGuide", request(N::SyncGameGuide, nullptr, {"areaId", "clickNum"})},
        {"AdBoost", request(N::AdBoost, E::NetAdBoostReq, {"areaId", "target"})},
        {"OpeBarrier", request(N::OpeBarrier, E::NetBarrierRep, {"opeType", "areaId", "tier", "isFree"})},
        {"Revive", request(N::Revive, E::NetReviveRep, {"areaId"})},
        {"AreaUpgrade", request(N::AreaUpgrade, E::NetAreaUpgradeRep, {"areaId", "upValue", "areaType", "tier", "isConsume"})},
        {"CollectCash", request(N::CollectCash, E::NetCollectCashRep, {"collectType", "id", "withAd", "num"})},
        // managers
        {"OpeBoss", request(N::OpeBoss, E::NetOpeAreaBossRep,
                            {"opeType", "areaId", "bossId", "areaType", "tier", "fullSell", "holdingNum"})},
        {"UnlockSuperBoss", request(N::UnlockSuperBoss, E::NetUnlockSuperbossRep, {"isVip"})},
        {"RerollSuperBoss", request(N::RerollSuperBoss, E::NetRerollSuperbossRep)},
        {"UpgradeSuperBoss", request(N::UpgradeSuperBoss, E::NetUpgradeSuperBossRep, {"id", "upgrade"})},
        // shop and items
        {"BuyItem", request(N::BuyItem, E::NetBuyItemRep, {"itemType", "id", "buyType"})},
        {"UseItem", request(N::UseItem, E::NetUseItemRep, {"id", "num"})},
        {"BuyGoods", request(N::BuyGoods, E::NetBuyGoodsRep, {"type", "id"})},
        {"RequestGoods", request(N::RequestGoods, E::NetRequestGoodsRep)},
        {"PopGoods", request(N::PopGoods, nullptr, {"id"})},
        {"GetMonthGoodsReward", request(N::GetMonthGoodsReward, E::NetGetMonthRewardRep, {"id"})},
        {"SignIn", request(N::SignIn, E::NetSignInRep, {"day"})},
        {"GetDailySuperCashReward", request(N::GetDailySuperCashReward, E::NetDailyCashRewardRep, {"count"})},
        {"UseCodeReward", request(N::UseCodeReward, E::NetCodeRewardEventRep, {"id"})},
        // skins and research
        {"UseSkin", request(N::UseSkin, E::NetUseSkinRep, {"id"})},
        {"TouchSkin", request(N::TouchSkin, E::NetTouchSkinRep, {"id"})},
        {"UpgradeResearch", request(N::UpgradeResearch, E::NetResearchUpgradeRep, {"id"})},
        {"UnlockResearchPoint", request(N::UnlockResearchPoint, E::NetResearchPointUnlockRep, {"id"})},
        {"BuyResearchPoint", request(N::BuyResearchPoint, E::NetBuyResearcgRep, {"type", "num"})},
        {"ResetResearch", request(N::ResetResearch, E::NetResetResarchRep, {"type"})},
        // events, missions, exhibits, expeditions
        {"StartActivity", request(N::StartActivity, E::NetStartActivityRep, {"activityId"})},
        {"BuyActivityTime", request(N::BuyActivityTime, E::NetBuyActivityTimeRep)},
        {"GetActivityReward", request(N::GetActivityReward, E::NetGetActivityRewardRep, {"id", "isAuto"})},
        {"GetCollage", request(N::GetCollage, E::NetGetCollageRep, {"collageId"})},
        {"ChangeCollageState", request(N::ChangeCollageState, E::NetGMRep, {"collageId"})},
        {"ReceiveTaskReward", request(N::ReceiveTaskReward, E::NetReceiveTaskRewardRep, {"missionId"})},
        {"FinishRandomEvent", request(N::FinishRandomEvent, E::NetFinishRandomEventRep, {"eventId"})},
        {"OpeExplore", request(N::OpeExplore, E::NetOpeExploreRep, {"opeType", "id"})},
        // guidance and profile
        {"SaveSystemGuide", request(N::SaveSystemGuide, nullptr, {"id"})},
        {"LikeGame", request(N::LikeGame, E::NetLikeGame, {"popPos"})},
        {"PlayCarToon", request(N::PlayCarToon, E::NetPlayCarToonRep, {"isPlay"})},
        {"PopNotice", request(N::PopNotice, E::NetGMRep, {"version"})},
        {"LoginFaceBook", request(N::LoginFaceBook, E::NetLoginFBEventRep, {"info"})},
    };
    return all;
}

// The first reply to what `send` does; null when none comes.
static json replyTo(GameApp& game, const char* answer, const std::function<void()>& send) {
    json reply;
    auto listen = [&](const EventData& data) {
        if (auto record = std::any_cast<AnyRecord>(&data); record && reply.is_null())
            reply = json::parse(toJson(record->record.get(), *record->type));
    };
    if (answer) QEventMgr::I().addEvent(answer, &reply, listen);
    send();
    StepFrames(game, 1);
    QEventMgr::I().removeAllEvent(&reply);
    return reply;
}

static Command send("send", [](GameApp& game, Words& words, json& reply) {
    needPlayer();
    auto name = words.Text("NAME");
    auto found = requests().find(name);
    if (found == requests().end()) throw CommandError("no request " + name);
    auto text = words.Rest();
    auto given = json::parse(text.empty() ? "{}" : text);
    auto& fields = found->second.fields;
    std::string wanted;
    for (auto& field : fields) wanted += " " + field;
    if (given.size() != fields.size() || !std::all_of(fields.begin(), fields.end(), [&](auto& f) { return given.contains(f); }))
        throw CommandError(name + " takes:" + wanted);
    reply["reply"] = replyTo(game, found->second.answer, [&] { found->second.send(given); });
});

static Command gm("gm", [](GameApp& game, Words& words, json& reply) {
    needPlayer();
    auto line = words.Rest();
    reply["reply"] = replyTo(game, NetEvent::NetGMRep, [&] { NetUtils::SendGM(line); });
});
