#include "ui/UIManager.h"
#include "core/Log.h"
#include "core/TapAnswer.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "rules/MusicLogic.h"
#include "scene/GameQuick.h"
#include "state/Upward.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/guidance/CompMessage.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/WindowParams.h"
#include "ui/common/CommonTip.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/Passage.h"
#include "ui/common/ShadeNode.h"
#include "ui/common/UITouchTop.h"

#include <algorithm>
#include <climits>
#include <utility>

// --- registry ---

UIManagerBase::~UIManagerBase() {
    for (auto& [id, res] : registry)
        if (!res.alive.expired()) delete res.window;
}

void UIManagerBase::RegisterUI(UIId id, UIType type, const std::string& packageName, const std::string& uiName, UIWindow* win,
                               bool blur) {
    if (IsRegistered(id)) {
        delete win;
        return;
    }
    Enter(id, type, packageName, uiName, win, blur);
}

void UIManagerBase::Enter(UIId id, UIType type, const std::string& packageName, const std::string& uiName, UIWindow* win,
                          bool blur) {
    win->uiId = id;
    win->uiType = type;
    win->packageName = packageName;
    win->uiName = win->name = uiName;
    win->blur = blur;
    registry[id] = {win, win->lifetime.Watch()};
}

std::vector<UIId> UIManagerBase::RegisteredUIs() const {
    std::vector<UIId> ids;
    for (const auto& [id, res] : registry) ids.push_back(id);
    return ids;
}

UIWindow* UIManagerBase::GetUI(UIId id) const {
    auto it = registry.find(id);
    if (it != registry.end()) return it->second.window;
    QLog::LogWarning("cant find ui " + std::to_string(int(id)));
    return nullptr;
}

UIWindow* UIManagerBase::GetShownUI(UIId id) const {
    auto it = shownUIs.find(id);
    return it == shownUIs.end() ? nullptr : it->second;
}

UIWindow* UIManagerBase::GetTopShownUI() const {
    UIWindow* top = nullptr;
    int best = -1;
    for (const auto& [id, window] : shownUIs) {
        if (window->asleep && window->IsPlace()) continue; // where the player is stands in front until then
        int index = UiRoot::I().ChildIndex(window);        // children stand in drawing order
        if (index > best) best = index, top = window;
    }
    return top;
}

int UIManagerBase::GetSortOrderByType(UIType type) {
    switch (type) {
    case UIType::Base: return 50;
    case UIType::Normal: return 100;
    case UIType::Pop: return 200;
    case UIType::Tip: return 300;
    case UIType::Bg: return 0;
    case UIType::Click: return 500;
    default: return 400;
    }
}

int UIManagerBase::NextPopOrder() const {
    int top = GetSortOrderByType(UIType::Pop);
    for (const auto& [id, window] : shownUIs)
        if (window->GetUIType() == UIType::Pop && window->IsShowing() && !window->IsHiding())
            top = std::max(top, window->SortOrder());
    return top + UIWindowBase::PopOrderInterval;
}

void UIManagerBase::Opens(UiButton* button, UIId id, std::function<std::any()> param) {
    button->onClick.Set([this, id, param] { ShowUI(id, param ? param() : std::any()); });
}

// --- another player, language or mine ---

// Rows, texts and what its fields remember stay in a window that was built for the old one: another one takes its place. What is
// on the screen follows as soon as it has gone.
void UIManagerBase::Outdate(UIWindow* window) {
    window->outdated = true;
    window->looked = {-1, -1};
    if (!window->IsShowing()) Renew(window);
}

// For another player or language: whatever was built has texts.
void UIManagerBase::OutdateAll() {
    for (const auto& [id, res] : registry)
        if (res.window->contentPane()) Outdate(res.window);
}

// For another mine: whatever was opened may know the old one.
void UIManagerBase::OutdatePops() {
    for (const auto& [id, res] : registry)
        if (res.window->stage != UIWindowBase::Stage::New && res.window->GetUIType() == UIType::Pop) Outdate(res.window);
}

void UIManagerBase::Renew(UIWindow* old) {
    std::erase(closeWins, old);
    outlived.emplace_back(old);
    UIConfig::WindowFactory make = UIConfig::FindWindowClass(old->uiName);
    Enter(old->uiId, old->uiType, old->packageName, old->uiName, make(), old->blur);
    UIWindow* fresh = GetUI(old->uiId);
    fresh->preUiId = old->preUiId;
    fresh->buildAhead = true; // it opens as soon as that one would have
}

// One a frame, and not while any of them may still hear how what it opened has ended.
void UIManagerBase::FreeOutlived() {
    const bool answerIsDue = !neverShown.empty() || FilmIsAwaited() ||
                             std::ranges::any_of(readyWins, [](auto& ready) { return !!ready.callback; }) ||
                             std::ranges::any_of(shownUIs, [](auto& shown) { return !!shown.second->callBack; });
    if (!answerIsDue && !outlived.empty()) outlived.pop_back();
}

// --- opening ---

// What turns up in the mine by itself: who leaves before he has seen it doesn't meet it.
static bool mayBeMissed(UIId id) {
    return id == UIId::RandomEventUI || id == UIId::IdleCashPop || id == UIId::GiftPop || id == UIId::ScorePop;
}

// What comes by itself and only once: it opens where he goes. Here it would be cut short.
static bool mustBeRead(UIId id) {
    return id == UIId::EventPop || id == UIId::CheatPop || id == UIId::WrongTimePopNoCash || id == UIId::WrongTimePopRelogin ||
           id == UIId::ReviveSuccessPop || id == UIId::SimplePop || id == UIId::CloudSyncPop;
}

void UIManagerBase::ShowUIByID(UIId id, std::any data, UICallBack callback) {
    if (UIWindow* ui = GetShownUI(id); ui && ui->asleep) { // it is being made ready
        KeepMessage(id, data);
        return AlsoTell(callback, ui->callBack);
    }
    ReplaceRequest(id, callback);
    if (IsPlace(id)) ForgetWantedPlace();
    if (IsRegistered(id) && GetUI(id)->GetUIType() <= UIType::Pop) PutOffReward();
    readyWins.push_back({id, std::move(data), std::move(callback), TapAnswer::Now()});
    if (IsPlace(id)) std::ranges::stable_partition(readyWins, [](const UIReadyWin& ready) { return !mustBeRead(ready.uiId); });
    if (IsRegistered(id)) GetUI(id)->byTap = UiRoot::I().Clicking();
}

// Others wait for the first one, so that they open over it; only a window that is still closing lets them pass.
void UIManagerBase::OpenReady() {
    for (size_t i = 0; i < readyWins.size();) {
        const Step step = Proceed(readyWins[i].uiId); // requests may come and go meanwhile
        if (step == Step::NotYet) return;
        if (step == Step::OthersFirst) i++;
    }
}

UIManagerBase::Step UIManagerBase::Proceed(UIId id) {
    UIWindow* ui = GetUI(id);
    if (ui && ui->IsHiding() && id != UIId::CommonPop) return Step::OthersFirst; // that one has a queue of its own
    if (!ui) return RemoveFromReadyWin(id), Step::Done;
    if (ui->IsSeen()) return ReplaceRequest(id, ui->callBack), Step::Done;
    const bool filledEarlier = ui->asleep; // what it asked for then has come
    if (!filledEarlier) {
        if (!ui->GroundIsReady()) return IsRequested(id) ? Step::NotYet : Step::Done;
        Fill(ui);
        if (!IsRequested(id)) return Step::Done; // it had nothing to show
    }
    if (!ui->PicturesReady(filledEarlier)) return Step::NotYet;
    RemoveFromReadyWin(id);
    Open(ui);
    return Step::Done;
}

void UIManagerBase::Fill(UIWindow* ui) {
    auto request = std::ranges::find(readyWins, ui->GetUIId(), &UIReadyWin::uiId);
    ui->initParam = std::move(request->openParam);
    ui->callBack = std::exchange(request->callback, nullptr);
    if (ui->IsPlace()) PrepareToLeave();
    shownUIs[ui->GetUIId()] = ui;
    ui->Fill();
}

// Where the player is goes as the new place comes; that may ask already where he came from.
void UIManagerBase::PrepareToLeave() {
    for (const auto& [id, window] : shownUIs) {
        if (!window->IsPlace() || !window->IsSeen()) continue;
        UIManager::PreHideId = id;
        window->RememberPages();
        LeavingPlace(true);
    }
}

void UIManagerBase::Open(UIWindow* ui) {
    const std::vector<UIWindow*> left = LeftFor(ui);
    const auto depth = [](const UIWindow* window) { return UiRoot::I().ChildIndex(window); };
    // What stands in front: a pop over the map doesn't zoom into the mine. From one mine to another only a pop is left.
    const UIWindow* from = left.empty() ? nullptr : std::ranges::max(left, {}, depth);
    PassageLook look;
    if (from) look = from->WayTo(ui->GetUIId()), KeepPicture();
    for (UIWindow* window : left) {
        std::erase(closeWins, window);
        window->HideAtOnce();
    }
    RefreshUIHistory(ui);
    ui->Appear();
    if (from || ui->IsPlace()) Arrive(ui, look);
    MissionProgress::OnWindow(ui->GetUIId());
    QEventMgr::I().dispatchEvent(GameEvent::UIWindowOpen, ui->GetUIId());
}

// What closes as this window opens: all others below a new place, and what fills the screen and only waited for a successor.
std::vector<UIWindow*> UIManagerBase::LeftFor(const UIWindow* ui) const {
    std::vector<UIWindow*> left;
    for (const auto& [id, window] : shownUIs) {
        if (window == ui || window->asleep) continue;
        const bool isPop = window->GetUIType() == UIType::Pop;
        const bool covered = ui->IsPlace() && (window->IsPlace() || (isPop && currentNormalUi != UIId::None));
        const bool relieved = window->FillsScreen() && WillClose(window);
        if (covered || relieved) left.push_back(window);
    }
    return left;
}

bool UIManagerBase::InHistory(UIId id) const { return std::ranges::find(history, id) != history.end(); }

void UIManagerBase::RefreshUIHistory(UIWindow* ui) {
    if (ui->GetUIType() != UIType::Normal) return;
    const UIId id = ui->GetUIId();
    if (returnsFrom != UIId::None) {
        currentNormalUi = UIId::None;
        std::erase(history, std::exchange(returnsFrom, UIId::None));
    }
    if (InHistory(id)) {
        while (history.back() != id) history.pop_back();
    } else {
        ui->preUiId = currentNormalUi;
        history.push_back(id);
    }
    currentNormalUi = id;
}

// --- requests ---

bool UIManagerBase::IsPlace(UIId id) const { return IsRegistered(id) && GetUI(id)->IsPlace(); }

bool UIManagerBase::PlaceIsWanted() const {
    return std::ranges::any_of(readyWins, [this](const UIReadyWin& ready) { return IsPlace(ready.uiId); });
}

bool UIManagerBase::IsRequested(UIId id) const {
    return std::ranges::any_of(readyWins, [id](const UIReadyWin& ready) { return ready.uiId == id; });
}

bool UIManagerBase::AnswerIsAwaited() const { return std::ranges::any_of(readyWins, &UIReadyWin::answersTap); }

void UIManagerBase::ForgetWantedPlace() {
    returnsFrom = UIId::None;
    LeavingPlace(false);
    const auto isOver = [this](UIId id) { return IsPlace(id) || mayBeMissed(id); };
    ForgetRequests(isOver);
    for (const auto& [id, res] : registry)
        if (isOver(id) && res.window->asleep) res.window->HideAtOnce();
}

// One that the player hasn't seen yet comes after what opens now: before, it would be cut short or covered.
void UIManagerBase::PutOffReward() {
    auto request = std::ranges::find(readyWins, UIId::CommonPop, &UIReadyWin::uiId);
    if (request == readyWins.end()) return;
    if (auto* message = std::any_cast<DataMsgInfo>(&request->openParam)) LocalData::GetComp<CompMessage>().AddFirst(*message);
    RemoveFromReadyWin(UIId::CommonPop);
    if (UIWindow* pop = GetShownUI(UIId::CommonPop); pop && pop->asleep) pop->HideAtOnce();
}

// Whoever waits for a window to end hears of it in any case: without a result when it was another's.
void UIManagerBase::AlsoTell(UICallBack waiting, UICallBack& atEnd) {
    if (!waiting) return;
    atEnd = [waiting = std::move(waiting), other = std::move(atEnd)](const std::any& result) {
        waiting({});
        if (other) other(result);
    };
}

// Another one for the same window takes its place.
void UIManagerBase::ReplaceRequest(UIId id, UICallBack& atEnd) {
    auto request = std::ranges::find(readyWins, id, &UIReadyWin::uiId);
    if (request == readyWins.end()) return;
    KeepMessage(id, request->openParam);
    AlsoTell(std::move(request->callback), atEnd);
    readyWins.erase(request);
}

// The reward pop takes it from the queue, where it waits for its turn.
void UIManagerBase::KeepMessage(UIId id, const std::any& param) {
    auto* message = id == UIId::CommonPop ? std::any_cast<DataMsgInfo>(&param) : nullptr;
    if (message) LocalData::GetComp<CompMessage>().Add(*message);
}

// Their windows never open: in the next frame that is their end.
void UIManagerBase::ForgetRequests(const std::function<bool(UIId)>& which) {
    for (UIReadyWin& ready : readyWins)
        if (which(ready.uiId) && ready.callback) neverShown.push_back(std::exchange(ready.callback, nullptr));
    std::erase_if(readyWins, [&](const UIReadyWin& ready) { return which(ready.uiId); });
}

void UIManagerBase::RemoveFromReadyWin(UIId id) {
    ForgetRequests([id](UIId other) { return other == id; });
}

void UIManagerBase::EndNeverShown() {
    for (const UICallBack& callback : std::exchange(neverShown, {})) callback({});
}

// --- closing ---

bool UIManagerBase::WillClose(const UIWindowBase* window) const {
    return std::ranges::find(closeWins, window) != closeWins.end();
}

void UIManagerBase::QueueClose(UIWindow* window) {
    if (!WillClose(window)) closeWins.push_back(window);
    window->closesByTap |= TapAnswer::Now();
}

// What fills the screen stays while something else is on its way: that closes it.
void UIManagerBase::CloseQueued() {
    for (size_t i = 0; i < closeWins.size();) {
        UIWindow* window = closeWins[i];
        if (window->FillsScreen() && window->IsSeen() && !readyWins.empty()) {
            i++;
            continue;
        }
        closeWins.erase(closeWins.begin() + long(i));
        window->Hide(); // may queue others
    }
}

void UIManagerBase::HideUIByID(UIId id) {
    UIWindow* window = GetShownUI(id);
    if (!window) return;
    if (window->GetUIType() == UIType::Normal) {
        currentNormalUi = UIId::None;
        if (InHistory(id)) {
            while (history.back() != id) history.pop_back();
            history.pop_back();
        }
    }
    RemoveFromReadyWin(id);
    QueueClose(window);
}

void UIManagerBase::HideAllUIByType(int typeFlag) {
    if (typeFlag & 1) HideAllUIByType(UIType::Base, false);
    if (typeFlag & 2) HideAllUIByType(UIType::Normal, false);
    if (typeFlag & 4) HideAllUIByType(UIType::Pop, false);
}

void UIManagerBase::HideAllUIByType(UIType type, bool clearHis) {
    if (shownUIs.empty()) return;
    if (type == UIType::Normal && clearHis) {
        currentNormalUi = UIId::None;
        history.clear();
    }
    for (const auto& [id, window] : shownUIs) {
        if (window->GetUIType() != type) continue;
        RemoveFromReadyWin(id);
        QueueClose(window);
    }
}

void UIManagerBase::HideAllUI() {
    if (shownUIs.empty()) return;
    currentNormalUi = UIId::None;
    history.clear();
    ForgetRequests([](UIId) { return true; });
    for (const auto& [id, window] : shownUIs) QueueClose(window);
}

void UIManagerBase::CloseAtOnce(UIId id) {
    if (UIWindow* window = GetShownUI(id)) window->HideAtOnce();
}

void UIManagerBase::RemoveUIId(UIId id) {
    if (shownUIs.erase(id)) QEventMgr::I().dispatchEvent(GameEvent::UIWindowClose, id);
    if (UIWindow* window = GetUI(id); window->outdated) Renew(window);
}

void UIManagerBase::HistoryReturn() {
    if (!InHistory(currentNormalUi)) {
        history.clear();
        return;
    }
    const UIId from = currentNormalUi, back = GetUI(from)->preUiId;
    if (back == UIId::Game) return LocalData::TryToEnterGameScene(LocalData::GetComp<CompMap>().curAreaId);
    if (back == UIId::None || back == UIId::Main) ShowUIByID(UIId::Main, MainUIParam{from});
    else ShowUIByID(back);
    returnsFrom = from;
}

// --- start-up ---

UIManager::UIManager() = default;
UIManager::~UIManager() = default;

void UIManager::Init() {
    QEventMgr::I().addEvent(GameEvent::LanguageChange, this, &UIManager::OnLanguageChange);
    QEventMgr::I().addEvent(SDKEvent::OnTouchBack, this, &UIManager::OnTouchBack);
    UiButton::clickSound = [](bool refused) {
        if (refused) Upward::I().PlaySound(Sounds::Refused, false);
        else MusicLogic::PlayMusicBountd(MusicType::BtnClick);
    };
    if (!ClickLayer) {
        ClickLayer = new UITouchTop;
        ClickLayer->Init();
    }
    passage = std::make_unique<Passage>();
    for (auto answer : {"common/btn_green_down", "fx/click/ring"}) KeepLoaded(answer); // each with its neighbours
}

void UIManager::RegisterAllUI(const std::vector<UIWindowConfig>& rows) {
    for (const UIWindowConfig& row : rows) {
        if (IsRegistered(row.id)) continue;
        UIConfig::WindowFactory make = UIConfig::FindWindowClass(row.uiName);
        if (make) RegisterUI(row.id, row.type, row.packageName, row.uiName, make(), row.blur);
        else QLog::LogError("ui: " + std::string(row.uiName) + " has no class");
    }
}

void UIManager::InitLoadingUI() { RegisterAllUI(UIConfig::LoadingCfgs); }

bool UIManager::InitOtherAssets() {
    if (!std::exchange(registered, true)) {
        RegisterAllUI(UIConfig::Windows());
        for (UIId id : UIConfig::PreloadUI)
            if (IsRegistered(id)) GetUI(id)->buildAhead = true;
        return true;
    }
    return BuildNext();
}

bool UIManager::BuildNext() {
    auto isDue = [](const auto& res) { return res.second.window->buildAhead && !res.second.window->contentPane(); };
    auto next = std::ranges::find_if(registry, isDue);
    if (next == registry.end()) return false;
    next->second.window->buildAhead = false; // whatever comes of it
    next->second.window->Preload();
    return true;
}

void UIManager::InitAll() {
    InitLoadingUI();
    RegisterAllUI(UIConfig::Windows());
}

Vec2 UIManager::GRootCenterPos() { return {UiRoot::I().Width() * 0.5f, UiRoot::I().Height() * 0.5f}; }

// --- every frame ---

static bool blurSeen() { return UiRoot::I().Blurred() || UiRoot::I().BlurShare() > 0; }

void UIManager::UILoop(float dt, float now, int frame) {
    if (ClickLayer) ClickLayer->Update();
    if (player != LocalData::Changes().player) player = LocalData::Changes().player, OutdateAll();
    EndNeverShown();
    updated.clear(); // windows may open and close on the way
    for (const auto& [id, window] : shownUIs) updated.push_back(window);
    for (UIWindow* window : updated) window->BaseUpdate(dt, now, frame);
    CloseQueued();
    const int here = LocalData::HasUser() ? LocalData::GetComp<CompMap>().curAreaId : mine;
    if (std::exchange(mine, here) != here) OutdatePops();
    OpenReady();
    FreeOutlived();
    if (registered && LocalData::HasUser() && !GameQuick::IsEntering()) BuildNext(); // some parts look at his state
    passage->Update(dt, !readyWins.empty() && !CheckUIOpen(UIId::Loading), PlaceIsWanted(), AnswerIsAwaited());
    if (std::exchange(wasBlurred, blurSeen()) && !blurSeen()) SharpenTop();
    if (touchExit) {
        exitTimer -= dt;
        const auto* top = GetTopShownUI();
        touchExit = exitTimer > 0 && top && top->GetUIId() == UIId::Game; // elsewhere the back key leads back to the mine
        if (!touchExit) EndTip(QLocalization::Local("Exit_Game_tip"));
    }
}

void UIManager::KeepPicture() { passage->Keep(); }

float UIManager::PictureAlpha() const { return passage->Alpha(); }

void UIManager::Arrive(const UIWindow* to, const PassageLook& look) {
    if (to->IsPlace()) { // else what he passes on his way keeps the pictures of where he goes
        EnterNextPlace();
        FlyEffect::StayBehind();
    }
    UiRoot::I().SettleBlur();
    UiRoot::I().AllIsNew();
    passage->GiveWay(look);
}

void UIManager::RefreshUILayer(UiObject* comp) { comp->SetRenderLayer(blurSeen() ? Layer::UIPop : Layer::UI); }

void UIManager::SharpenTop() {
    int top = INT_MAX;
    for (const auto& [id, window] : shownUIs)
        if (window->showBlur) top = top == INT_MAX ? window->SortOrder() : std::max(top, window->SortOrder());
    if (top == INT_MAX && blurSeen()) return; // it fades: nothing that is sharp may dive into it
    for (const auto& [id, window] : shownUIs) {
        if (window->IsHiding()) continue; // stays sharp to the end
        Layer layer = window->SortOrder() >= top ? Layer::UIPop : Layer::UI;
        if (window->RenderLayer() != layer) window->ChangeLayer(layer);
    }
}

void UIManager::OnLanguageChange() {
    UiText::LanguageChanged();
    OutdateAll();
}

void UIManager::OnTouchBack() {
    // He is on his way already, or what answers his tap is, as a film; or what came is still unseen.
    if (PlaceIsWanted() || AnswerIsAwaited() || UiRoot::I().IsAllNew()) return;
    UIWindow* top = GetTopShownUI();
    if (top && top->IsSeen() && (top->GetUIType() == UIType::Pop || top->GetUIType() == UIType::Normal)) top->GoBack();
}

void UIManager::TouchExit() {
    if (!touchExit) {
        touchExit = true;
        exitTimer = GameCfg::ExitClickTime;
        ShowTip(QLocalization::Local("Exit_Game_tip"));
    } else if (exitTimer > 0) {
        LocalData::Flush(); // nothing earned since the last save may be lost
        if (Quit) Quit();
    }
}

// --- openers ---

void UIManager::ShowTip(const std::string& text) {
    if (!IsRegistered(UIId::CommonTip)) return;
    if (auto* tip = dynamic_cast<CommonTip*>(GetUI(UIId::CommonTip))) tip->setTip(text);
}

void UIManager::EndTip(const std::string& text) {
    if (auto* tip = dynamic_cast<CommonTip*>(GetUI(UIId::CommonTip))) tip->EndTip(text);
}

void UIManager::ShowInvalidParamTip() { ShowTip(QLocalization::Local("InvalidValue")); }

void UIManager::ShowTaskPop(const TableBlockReward& info) {
    if (!IsRegistered(UIId::CommonTip)) return;
    if (auto* tip = dynamic_cast<CommonTip*>(GetUI(UIId::CommonTip))) tip->setTaskPop(info);
}

void UIManager::ShowTaskPop(const std::vector<int>& ids) {
    if (ids.empty() || !IsRegistered(UIId::CommonTip)) return;
    if (auto* tip = dynamic_cast<CommonTip*>(GetUI(UIId::CommonTip))) tip->setTaskPop(ids[0]);
}

void UIManager::PlayShade() {
    if (auto* shade = dynamic_cast<ShadeNode*>(GetShownUI(UIId::ShadeNode))) shade->Play(ShadeNodeType::ShowAni);
    else ShowUIByID(UIId::ShadeNode, ShadeNodeType::ShowAni);
}

void UIManager::Ask(const BuyConfimInGameParam& question, std::function<void()> yes) {
    ShowUI(UIId::BuyConfimPopInGame, question, [yes = std::move(yes)](const std::any& result) {
        if (auto* answer = std::any_cast<bool>(&result); answer && *answer) yes();
    });
}

void UIManager::ShopBuyConfim(ItemType type, int itemId, double cost, const std::string& url) {
    BuyConfimParam param;
    param.itemType = type;
    param.buyId = itemId;
    param.cost = cost;
    param.costUrl = url;
    ShowUIByID(UIId::BuyConfimPop, param);
}

void UIManager::ShowWrongTimePop(TimeInvalid type, UICallBack callback) {
    bool relogin = type == TimeInvalid::Relogin;
    Upward::I().LogEvent("PopTimeError", {{"reason", relogin ? "Relogin" : "NoCash"}});
    ShowUIByID(relogin ? UIId::WrongTimePopRelogin : UIId::WrongTimePopNoCash,
               SimplePopData{"17_pop_WrongTimePop_title", relogin ? "17_pop_WrongTimePop2" : "17_pop_WrongTimePop1"},
               std::move(callback));
}

void UIManager::ShowVideo(VideoCallBack callback, const std::string& pos) {
    if (LocalData::GetComp<CompBag>().HaveNoAds()) {
        if (callback) callback(true);
        Upward::I().LogEvent("video_show_result", {{"pos", pos}, {"result", "noAds"}});
    } else if (WatchVideo) {
        auto paid = [callback = std::move(callback), began = DateTime::now(), runs = filmRuns](bool success) {
            CompShop::filmBegan = began;
            if (callback) callback(success);
            CompShop::filmBegan.reset();
        };
        WatchVideo(std::move(paid), pos);
    } else if (callback) {
        callback(false);
    }
}
