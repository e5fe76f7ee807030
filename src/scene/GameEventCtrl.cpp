/*
 * Turns events into calls on the scene, its overlays and the tutorial. It subscribes when
 * constructed and unsubscribes when destroyed, so handlers run only while this object lives. News
 * of a sale, a tap or a skill first pass through News(), which drops what has another type or
 * belongs to another mine.
 */
#include "scene/GameEventCtrl.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "state/news/GameEventData.h"

GameEventCtrl::GameEventCtrl(int mineId) : mineId(mineId) {
    auto& events = QEventMgr::I();
    events.addEvent(GameEvent::UIWindowOpen, this, &GameEventCtrl::OnWindowsChange);
    events.addEvent(GameEvent::UIWindowClose, this, &GameEventCtrl::OnWindowsChange);
    events.addEvent(GameEvent::GameStartWorker, this, &GameEventCtrl::OnStartWorker);
    events.addEvent(GameEvent::GameOutput, this, &GameEventCtrl::OnWarehouseOutput);
    events.addEvent(GameEvent::GameSpecialSkill, this, &GameEventCtrl::OnSpecialSkill);
    events.addEvent(GameEvent::ManagerReady, this, &GameEventCtrl::OnManagerSkillReady);
    events.addEvent(GameEvent::LanguageChange, this, &GameEventCtrl::OnLanguageChange);
}

GameEventCtrl::~GameEventCtrl() { QEventMgr::I().removeAllEvent(this); }

template <class T> const T* GameEventCtrl::News(const EventData& data) const {
    auto news = std::any_cast<T>(&data);
    // The pointer form of any_cast yields null for another type instead of throwing. The scene is
    // checked here too, which is what lets the handlers use scene() afterwards.
    return news && news->mineId == mineId && GameQuick::Scene() ? news : nullptr;
}

// Call it only after News() has returned something, as it dereferences the scene unchecked.
static GameScene& scene() { return *GameQuick::Scene(); }

void GameEventCtrl::OnWindowsChange() { GameQuick::ChangeTouchAbleState(); }

void GameEventCtrl::OnStartWorker(const EventData& data) {
    auto news = News<GameStartWorderEventData>(data);
    if (!news) return;
    if (auto station = scene().GetEntityCtrl(news->area, news->tierId)) station->StartWork();
    GameGuideCtrl::OnClickWorker(news->area);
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
    // Income paid at once also shows its sum at the warehouse; other skills show theirs at the
    // manager's own station.
    if (news->skType == SkillEffectType::SSIncomeImmediately) {
        scene().Appearance.ShowLighting(news->area, news->tierId);
        if (auto ui = scene().Warehouse.UI()) ui->UpdateOutputCash(news->origenNum);
    } else if (auto station = scene().GetEntityCtrl(news->area, news->tierId)) {
        station->ShowManagerOutputAnimation(*news);
    }
}

void GameEventCtrl::OnManagerSkillReady(const EventData& data) {
    auto info = std::any_cast<GameManagerInfo>(&data);
    // This event carries the manager himself and no mine id, so News() can't be used. A tier of 0
    // or less is no post to show the effect at, and without a scene the lookup below gives null.
    if (!info || info->targetTier <= 0) return;
    if (auto ui = GameQuick::GetEntityUI(info->areaType, info->targetTier)) ui->TryToPlaySkillEffect();
}

void GameEventCtrl::OnLanguageChange() {
    GameQuick::RefreshNewFloorUI(); // all others write their times anew each second
}
