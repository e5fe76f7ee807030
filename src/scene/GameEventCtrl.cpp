#include "scene/GameEventCtrl.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "state/goods/CompCash.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ResearchRequests.h"

GameEventCtrl::GameEventCtrl(int mineId) : mineId(mineId) {
    auto& events = QEventMgr::I();
    events.addEvent(GameEvent::UIWindowOpen, this, &GameEventCtrl::OnWindowsChange);
    events.addEvent(GameEvent::UIWindowClose, this, &GameEventCtrl::OnWindowsChange);
    events.addEvent(GameEvent::GameUpdateEntity, this, &GameEventCtrl::OnEntityUpdate);
    events.addEvent(GameEvent::GameUpdateNewFloor, this, &GameEventCtrl::OnNewFloorUpdate);
    events.addEvent(GameEvent::GameUpdateManager, this, &GameEventCtrl::OnManagerChange);
    events.addEvent(GameEvent::GameUpdateManagerList, this, &GameEventCtrl::OnManagerListChange);
    events.addEvent(GameEvent::GameRemoveSuperBoss, this, &GameEventCtrl::OnRemoveSuperBoss);
    events.addEvent(GameEvent::GameStartWorker, this, &GameEventCtrl::OnStartWorker);
    events.addEvent(GameEvent::GameWorkerPropChange, this, &GameEventCtrl::UpdateWorkerProperty);
    events.addEvent(GameEvent::GameUpdateSkin, this, &GameEventCtrl::OnSkinChanged);
    events.addEvent(GameEvent::GameOutput, this, &GameEventCtrl::OnWarehouseOutput);
    events.addEvent(GameEvent::GameSpecialSkill, this, &GameEventCtrl::OnSpecialSkill);
    events.addEvent(GameEvent::ManagerReady, this, &GameEventCtrl::OnManagerSkillReady);
    events.addEvent(GameEvent::CashUpdate, this, &GameEventCtrl::OnCashUpdate);
    events.addEvent(GameEvent::LanguageChange, this, &GameEventCtrl::OnLanguageChange);
    for (auto boost : {GameEvent::GameTimeChange, GameEvent::StrengthItemChange, S2CAdBoostResponse::Event,
                       S2CResearchPointUnlockResponse::Event, S2CResearchUpgradeResponse::Event, S2CResetResearchResponse::Event})
        events.addEvent(boost, this, &GameEventCtrl::OnBoostChange);
}

GameEventCtrl::~GameEventCtrl() { QEventMgr::I().removeAllEvent(this); }

template <class T> const T* GameEventCtrl::News(const EventData& data) const {
    auto news = std::any_cast<T>(&data);
    return news && news->mineId == mineId && GameQuick::Scene() ? news : nullptr;
}

static GameScene& scene() { return *GameQuick::Scene(); }

void GameEventCtrl::OnWindowsChange() { GameQuick::ChangeTouchAbleState(); }

void GameEventCtrl::OnEntityUpdate(const EventData& data) {
    auto news = News<GameUpdateEntityEventData>(data);
    if (!news) return;
    for (auto& entity : news->list) scene().UpdateEntityData(entity);
    GameQuick::RefreshNewFloorUI();
}

void GameEventCtrl::OnNewFloorUpdate(const EventData& data) {
    if (auto news = News<GameUpdateNewFloorEventData>(data)) scene().UpdateNewFloor(news->info);
}

void GameEventCtrl::OnManagerChange(const EventData& data) {
    auto news = News<GameUpdateManagerEventData>(data);
    if (!news) return;
    scene().Manager.UpdateManager(*news);
    GameQuick::RefreshNewFloorUI();
}

void GameEventCtrl::OnManagerListChange(const EventData& data) {
    if (auto news = News<GameUpdateManagerListEventData>(data)) scene().UpdateManagerList(news->list);
}

void GameEventCtrl::OnRemoveSuperBoss(const EventData& data) {
    auto news = News<GameRemoveSuperBossEventData>(data);
    if (!news) return;
    auto& managers = scene().Manager;
    if (news->newBossInfo) managers.SetManager(news->tierId, *news->newBossInfo);
    else managers.RevocationManager(news->area, news->tierId);
    managers.UnHireManager(news->area, true, news->superBossId);
}

void GameEventCtrl::OnStartWorker(const EventData& data) {
    auto news = News<GameStartWorderEventData>(data);
    if (!news) return;
    if (auto station = scene().GetEntityCtrl(news->area, news->tierId)) station->StartWork();
    GameGuideCtrl::OnClickWorker(news->area);
}

void GameEventCtrl::UpdateWorkerProperty(const EventData& data) {
    auto news = News<GameUpdateWorkerPropertyEventData>(data);
    if (!news) return;
    GameQuick::RefreshNewFloorUI();
    for (auto& entry : news->props)
        if (auto station = scene().GetEntityCtrl(entry.area, entry.tierId)) station->UpdateWorkerProperty(entry.prop);
}

void GameEventCtrl::OnSkinChanged(const EventData& data) {
    if (auto news = News<GameUpdateSkinEventData>(data)) scene().UpdateSkinInfo(news->skin);
}

void GameEventCtrl::OnWarehouseOutput(const EventData& data) {
    auto news = News<GameOutputEventData>(data);
    if (!news) return;
    if (auto ui = scene().Warehouse.UI()) ui->UpdateOutputCash(news->num);
    GameGuideCtrl::OnEntityOutPut(AreaType::Warehouse);
}

void GameEventCtrl::OnSpecialSkill(const EventData& data) {
    auto news = News<GameSpecialSkillEventData>(data);
    if (!news) return;
    if (news->skType == SkillEffectType::SSIncomeImmediately) {
        scene().Appearance.ShowLighting(news->area, news->tierId);
        if (auto ui = scene().Warehouse.UI()) ui->UpdateOutputCash(news->origenNum);
    } else if (auto station = scene().GetEntityCtrl(news->area, news->tierId)) {
        station->ShowManagerOutputAnimation(*news);
    }
}

void GameEventCtrl::OnManagerSkillReady(const EventData& data) {
    auto info = std::any_cast<GameManagerInfo>(&data);
    if (!info || info->targetTier <= 0) return;
    if (auto ui = GameQuick::GetEntityUI(info->areaType, info->targetTier)) ui->TryToPlaySkillEffect();
}

void GameEventCtrl::OnBoostChange() {
    if (auto ui = scene().Warehouse.UI()) ui->ChangeBoost();
    scene().Appearance.UpdateBoostEffectState();
}

void GameEventCtrl::OnCashUpdate(const EventData& data) {
    auto info = std::any_cast<CashPropInfo>(&data);
    if (!info || !GameQuick::IsShowing()) return;
    if (auto ui = GameQuick::NewFloorUI()) ui->UpdateBtnStatusWithCashChange(info->type, info->num);
    if (info->type != scene().CashType()) return;
    scene().UpdateAllAbleLevelUpgrade(info->num);
    GameGuideCtrl::OnCurrentCashChange(info->num);
}

void GameEventCtrl::OnLanguageChange() {
    if (GameQuick::UI()) GameQuick::UI()->OnLanguageChange();
}
