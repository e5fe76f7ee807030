#pragma once
#include "core/constants/Enums.h"
#include <any>

struct TableGoodsPackage;

enum class GameMessageType { None = 0, TimeInvalid = 1, Revive = 2, ActivityMiner = 3, BuyActivityTime = 4 };
enum class GameMessageGroup { TimeCheck = 0 };

struct GameMessageInfo {
    GameMessageType msgType{};
    std::any param; // a mine id (int), or nothing
};
struct GameEntryMessageInfo {
    GameMessageGroup group{};
    GameMessageType msgType{};
    std::any param;
};

// What the mine window shows when it finds the time, one thing a second. Nothing of it is saved.
struct GameMessageLogic {
    static void PushMessage(GameMessageType type, std::any arg = {});
    static bool PopMessage(GameMessageInfo& info);
    static bool IsNext(GameMessageType type);
    // Announced at most once per group and entry into a mine.
    static void PushEveryEntryMessage(GameMessageGroup group, GameMessageType type, bool insertToFirst, std::any arg = {});
    static bool PopEntryMessage(GameEntryMessageInfo& info);
    static void ResetEntryAnnouncedList();
    // What nobody asked for: gift packages, and the wish to be rated. They wait for a quiet moment.
    static void PushGoodsMsg(const TableGoodsPackage& cfg);
    static const TableGoodsPackage* PopGoodsMsg(); // the next that is still on sale, one a day; null: none
    static bool PopRating();
    static bool IsNewcomer();          // left to himself for the first half hour
    static bool MayOffer(double calm); // after that many seconds with nothing over the mine
    static void Reset();
};
