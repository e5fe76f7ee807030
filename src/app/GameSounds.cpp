/*
 * Gives the game's happenings their sounds. Init hangs a listener on each reply and event that is
 * to be heard; the listener looks at what the reply or event carries, picks a sound and passes it
 * to AudioMgr, or to MusicLogic for the tunes of chests and gifts. Preload stands apart from this
 * and only gathers the effect files beforehand. The listeners keep no state, so what must not
 * sound too often hands its pause to PlaySound along with the sound.
 */
#include "app/GameSounds.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/MusicRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "rules/MusicLogic.h"
#include "rules/TierLevelConfig.h"
#include "scene/GameQuick.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/OnReply.h"
#include "state/requests/SkinRequests.h"
#include "ui/UIManager.h"

static constexpr float CoinsPause = 2.5f;    // seconds; a rich mine sells without end
static constexpr float LevelUpPause = 0.12f; // under a finger that stays on the button
static constexpr float FanfarePause = 3;     // such a finger passes several milestones a second

static void OnUpgrade(const S2CAreaUpgradeResponse& reply) {
    if (!reply.tierInfo) return;
    // The reply brings the level after the purchase, so the one before is found by taking off
    // upValue. At level 27 after a purchase of 10, the milestones are asked about from 17 to 27,
    // and one passed on the way is found as well.
    int level = reply.tierInfo->level;
    const bool big =
        TierLevelConfig::ReachesMilestone(MapLogic::GetMapType(reply.areaId), reply.areaType, level - reply.upValue, level);
    // The top level goes before the milestone, which it may also be, and has no pause. When
    // PlaySound refuses the fanfare by returning false, the plain level-up sound is tried instead,
    // with its own shorter pause.
    if (level >= CalcUtil::MaxLevel(reply.areaType)) AudioMgr::I().PlaySound(Sounds::TopLevel);
    else if (!big || !AudioMgr::I().PlaySound(Sounds::BigUpgrade, false, FanfarePause))
        AudioMgr::I().PlaySound(Sounds::LevelUp, false, LevelUpPause);
}

static void OnUnlock(const S2CUnlockMapResponse& reply) {
    AudioMgr::I().PlaySound(reply.unlockType == UnlockType::Tier ? Sounds::NewTier : Sounds::BigUpgrade);
}

static void OnBarrier(const S2CBarrierResponse& reply) {
    if (reply.opeType == OpeBarrierType::Clear) AudioMgr::I().PlaySound(Sounds::Barrier);
    else if (reply.opeType == OpeBarrierType::Open) AudioMgr::I().PlaySound(Sounds::LevelUp);
}

static void OnManager(const S2COpeAreaBossResponse& reply) {
    switch (reply.opeType) {
    case OpeBossType::Hire: AudioMgr::I().PlaySound(Sounds::Hire); break;
    case OpeBossType::Assign: AudioMgr::I().PlaySound(Sounds::Snap); break;
    case OpeBossType::UseSkill: AudioMgr::I().PlaySound(Sounds::Skill); break;
    case OpeBossType::Sell: AudioMgr::I().PlaySound(Sounds::Coins); break;
    default:;
    }
}

static void OnSuperManager(const S2CUnlockSuperBossResponse&) { AudioMgr::I().PlaySound(Sounds::Hire); }
static void OnDrawnAgain(const S2CRerollSuperBossResponse&) { AudioMgr::I().PlaySound(Sounds::Hire); }

static void OnTraining(const S2CUpgradeSuperBossResponse& reply) {
    if (!reply.upgrade) AudioMgr::I().PlaySound(Sounds::LevelUp, false, LevelUpPause); // a new star has a feast of its own
}

static void OnAdBoost(const S2CAdBoostResponse&) { MusicLogic::PlayMusicBountd(MusicType::GetItem); }
static void OnOutfit(const S2CUseSkinResponse&) { AudioMgr::I().PlaySound(Sounds::Snap); }
static void OnRevive(const S2CReviveResponse&) { AudioMgr::I().PlaySound(Sounds::BigUpgrade); }
static void OnFair(const S2CStartActivityResponse&) { AudioMgr::I().PlaySound(Sounds::BigUpgrade); }

static void OnExpedition(const S2COpeExploreResponse& reply) {
    if (reply.opeType == OpeExploreType::Start) AudioMgr::I().PlaySound(Sounds::Travel);
}

static void OnSale() {
    if (GameQuick::IsHeard()) AudioMgr::I().PlaySound(Sounds::Coins, false, CoinsPause);
}

static bool IsPop(const EventData& data) {
    // The cast of a pointer gives null instead of throwing, so an event that carries no UIId, or
    // one whose window is unknown, simply counts as no pop.
    auto id = std::any_cast<UIId>(&data);
    auto window = id ? UIManager::I().GetUI(*id) : nullptr;
    return window && window->GetUIType() == UIType::Pop;
}

static void OnWindowOpen(const EventData& data) {
    if (!IsPop(data)) return;
    // This cast throws on a wrong type, but IsPop has already found a UIId in the data. The check
    // has to stay in front of it.
    auto id = std::any_cast<UIId>(data);
    if (id == UIId::CommonPop || id == UIId::CarToonUI) return; // each of their messages and pictures has a sound
    if (id == UIId::GoldRewardPop) MusicLogic::PlayMusicBountd(MusicType::ChestOpen);
    else if (id == UIId::GetBossPop) MusicLogic::PlayMusicBountd(MusicType::GetItem); // his capsule opens
    else AudioMgr::I().PlaySound(Sounds::PopOpen);
}

// A pop that stays behind with its place, or gives way to what it led to, goes unheard.
static void OnWindowClose(const EventData& data) {
    // IsPop looks the window up by its id, so this works only as long as UIManager still finds the
    // window when the event comes.
    if (IsPop(data) && UIManager::I().PictureAlpha() == 0) AudioMgr::I().PlaySound(Sounds::PopClose);
}

void GameSounds::Preload() {
    std::vector<std::string> effects(std::begin(Sounds::All), std::end(Sounds::All));
    // Rows marked Recycle are left out, as are those that are no effects. The table must be loaded
    // before this runs, which is why the loader calls it after its tables step.
    for (auto& row : DataCache::GetTable<TableMusic>())
        if (row.Effect && !row.Recycle) effects.push_back(row.Res);
    AudioMgr::I().PreloadSounds(std::move(effects));
}

void GameSounds::Init() {
    // Only the address matters: it names the owner of all these listeners. Being static, it stays
    // valid and unique as long as the program runs.
    static const char owner = 0;
    auto on = [](const char* event, auto listener) { QEventMgr::I().addEvent(event, &owner, listener); };
    // Which reply is heard follows from the parameter type of the listener, so a new one needs
    // only a function with the right signature and a line here.
    HearReply(&owner, OnUpgrade);
    HearReply(&owner, OnUnlock);
    HearReply(&owner, OnBarrier);
    HearReply(&owner, OnManager);
    HearReply(&owner, OnSuperManager);
    HearReply(&owner, OnDrawnAgain);
    HearReply(&owner, OnTraining);
    HearReply(&owner, OnAdBoost);
    HearReply(&owner, OnOutfit);
    HearReply(&owner, OnRevive);
    HearReply(&owner, OnFair);
    HearReply(&owner, OnExpedition);
    on(GameEvent::GameOutput, OnSale);
    on(GameEvent::UIWindowOpen, OnWindowOpen);
    on(GameEvent::UIWindowClose, OnWindowClose);
}
