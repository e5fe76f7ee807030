#pragma once

// Enumerations shared by tables, state, rules and screens. Their numbers stand in saves and tables.
// Those that grow with the game are only declared here: who names a value includes the header beside it,
// so that a new currency or window doesn't rebuild everything.

struct EnumName;

enum class AreaType { None = -1, Miner = 1, Elevator = 2, Warehouse = 3 };

enum class MapType { None = 0, Normal = 1, Activity = 2, Mainland = 3, Research = 4 };

enum class DifficultyType { Easy = 1, Normal = 2, Hard = 3 };

enum class UnlockType { Map = 0, Area = 1, Tier = 2, Block = 3, BlockAreaDifficulty = 4, BlockArea = 5 };

enum class LockState { Locking = 0, Unlocking = 1, Unlock = 2, Cleared = 3, Success = 4 };

enum class SkillState { Idle = 0, Using = 1, InCooling = 2, Unavailable = 3 };

enum class BuyType { Cash = 0, SuperCash = 1, WatchAd = 2 };

// Cash.h
enum class CashType;

// Goods.h
enum class ItemType;
enum class RewardType;
enum class PropertyType;
enum class QualityType;
enum class ShopGoodsType;

// Effects.h
enum class SkillEffectType;

// Requests.h
enum class OpeBossType;
enum class OpeBarrierType;
enum class OpeExploreType;
enum class AdBoostTargetType;
enum class CollectType;
enum class NetErrorCode;
enum class ActionType;

// Features.h
enum class FuncType;
enum class FuncOpenState;
enum class FuncGuideType;
enum class GameGuideType;
enum class RandomEventType;
enum class ScorePopPos;
enum class MsgType;

// UIId.h
enum class UIId;

// What these are when there is none.
inline constexpr CashType NoCash{-1};
inline constexpr SkillEffectType NoEffect{-1};

// Saved maps with these as keys write the names.
const EnumName* enumNames(CashType);
const EnumName* enumNames(ScorePopPos);
const EnumName* enumNames(AreaType);
const EnumName* enumNames(DifficultyType);
const EnumName* enumNames(RandomEventType);
const EnumName* enumNames(NetErrorCode);
const EnumName* enumNames(UIId);
