#include "scene/GameWorkerBase.h"
#include "core/Clock.h"
#include "core/constants/Effects.h"
#include "core/constants/Features.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "scene/TrialPool.h"
#include <algorithm>
#include <cmath>
#include <utility>

GameWorkerBase::GameWorkerBase(GameEntityCtrlBase& belong, int idx, int offsetStep)
    : belong(belong), idx(idx), offset(float(idx * offsetStep * (idx % 2 ? -1 : 1)) * 0.01f) {}

GameWorkerBase::~GameWorkerBase() { UnbindSpine(); }

const GameTierInfo& GameWorkerBase::Data() const { return belong.Data(); }
DateTime GameWorkerBase::Now() const { return belong.scene.Now(); }

// ---------- work ----------

void GameWorkerBase::SetMoveEdge(float idle, float edge) {
    idlePosition = idle + offset;
    edgePosition = edge + offset / 2;
    if (!IsIdle()) return;
    deeds[0].from = deeds[0].to = idlePosition;
    OnWorkerMove(idlePosition);
}

void GameWorkerBase::StartWalking() {
    auto& data = Data();
    if (!IsIdle() || !(data.moveSpeed > 0 && data.workSpeed > 0 && data.capacity > 0) || !CheckWalkStartAble()) return;
    BeginCycle();
    Delay(MineUtils::WorkerOffsetTime * idx);
}

void GameWorkerBase::SetState(GameWorkerState next, double seconds) {
    std::shift_right(deeds.begin(), deeds.end(), 1);
    deeds[1].seconds = Now() - deeds[1].start; // as it turned out
    const float place = deeds[1].to;
    deeds[0] = {next, Now(), seconds < Endless ? Now().addSeconds(seconds) : DateTime::max(), seconds, place, place};
    trialFrame = 0;
    belong.OnWorkerChanged();
}

void GameWorkerBase::Walk(GameWorkerState next, float from, float to, double seconds) {
    constexpr double Shortest = 0.001; // so that time always goes on
    if (!std::isfinite(seconds)) return Stop();
    SetState(next, std::max(seconds, Shortest));
    deeds[0].from = from;
    deeds[0].to = to;
}

void GameWorkerBase::Work(GameWorkerState next, double seconds) {
    if (std::isfinite(seconds)) SetState(next, std::max(seconds, 0.0));
    else Stop();
}

void GameWorkerBase::Stop() { SetState(GameWorkerState::Idle, Endless); }

void GameWorkerBase::ChangeWorkTime(double seconds) {
    if (!(seconds >= 0)) return; // his tools fail him: he ends what he began
    deeds[0].seconds = seconds;
    deeds[0].end = seconds < Endless ? deeds[0].start.addSeconds(seconds) : DateTime::max();
    belong.OnWorkerChanged();
}

void GameWorkerBase::EndState() {
    if (!IsWalking()) return OnWorkerWorkEnd();
    OnWorkerMove(deeds[0].to);
    OnWorkerMoveEnd();
}

void GameWorkerBase::ShiftTime(double seconds) {
    for (size_t i = 1; i < deeds.size(); i++) deeds[i].start = deeds[i].start.addSeconds(seconds);
    Delay(seconds);
}

void GameWorkerBase::Delay(double seconds) {
    deeds[0].start = deeds[0].start.addSeconds(seconds);
    if (deeds[0].seconds < Endless) deeds[0].end = deeds[0].start.addSeconds(deeds[0].seconds);
    belong.OnWorkerChanged();
}

void GameWorkerBase::ChangeManagerSkill(SkillEffectType type, double value) {
    auto before = curSkillType;
    curSkillType = type;
    skillValue = value;
    if (before != type) OnSkillChange(before);
}

// ---------- pictures ----------

static float hatTop(const Skeleton& figure) {
    float top = 0;
    for (auto slot : {"hat", "hair", "pompom"}) top = std::max(top, -figure.Bounds(slot).y);
    return top;
}

void GameWorkerBase::BindSpine(const GameSceneSkinParam& skin) {
    if (skin.spineName.empty()) return;
    if (spine && spine->CheckSpineChanged(skin.spineName)) UnbindSpine();
    if (!spine) {
        node = belong.scene.Layer(Layer())->Make<Node>();
        node->visible = active;
        spine = GameEntityFactory::GetWorker(skin.spineName, node);
        spine->Order(4);
        bar = GameEntityFactory::GetWorkerBar(node);
        bar->Order(5);
        auto figure = FigurePosition();
        spine->position = MineUtils::ToNode(figure.x, figure.y);
        OnBind();
    }
    auto part = [&](int i) { return uint8_t(std::lround(skin.color[size_t(i)] * 255)); };
    spine->TrialColor = {part(0), part(1), part(2), part(3)};
    spine->SetSkin(skin.skinName);
    if (idx == 0 && OnFoot()) barHeight = hatTop(spine->skeleton) + BarGap(); // in a car there is no room above hats
    bar->position = {0, spine->position.y - barHeight};
    OnDress(skin);
    Show(Now());
}

void GameWorkerBase::UnbindSpine() {
    if (!node) return;
    for (auto effect : effects) GameEntityFactory::RecoverEffect(effect);
    effects.clear();
    for (auto trial : trials) TrialPool::ReturnTrial(trial);
    trials.clear();
    GameEntityFactory::RecoverWorker(spine);
    GameEntityFactory::RecoverWorkerBar(bar);
    GameEntityFactory::RecoverWorkerBubble(bubble);
    if (auto ui = GameQuick::UI()) ui->RecoverCashLabel(label);
    node->Remove();
    node = nullptr, spine = nullptr, bar = nullptr, bubble = nullptr, label = nullptr;
    shownNum = 0, shownAt = {}, isPlaced = false; // what is made next begins anew
}

void GameWorkerBase::SetActive(bool state) {
    if (state && !active) Appear();
    active = state;
    if (node) node->visible = state;
    if (label) label->SetVisible(state && shownNum > 0);
}

// The skill that speeds up what he does now, if it does.
static bool speedsUp(SkillEffectType skill, bool walking) {
    using enum SkillEffectType;
    if (skill == WorkerMuiltiSpeed) return true;
    return walking ? skill == WorkerMoveSpeed : skill == WorkerWorkSpeed || skill == WorkerAbillity || skill == SSMiningUnlimited;
}

// They walk in a row, each a step behind the other and further back, so that one sees how many they are. The first one reaches
// the place of work; at home the row stands around his place, as there is no room for it behind him. Who stands idle lets one
// see the faces of those before him: there the last one comes to the front.
Vec2 GameWorkerBase::Aside(DateTime now) {
    constexpr float Step = 22, Back = 3, Ahead = 0.7f, Glide = 30; // px, px, share of the row, px a second
    const float way = (edgePosition - idlePosition + offset / 2) * 100, last = float(Data().workerNum - 1);
    const float done = float(Progress(now));
    const float there = Waits() || State() == GameWorkerState::Working ? 1
                        : State() == GameWorkerState::WalkingToWork    ? done
                        : State() == GameWorkerState::WalkingToUnload  ? 1 - done
                                                                       : 0;
    const Vec2 place{Ahead * Step * last, Back * (IsIdle() ? last - float(idx) : float(idx))};
    const float glide = Glide * float(Clock::frameTime()); // they make room for who comes
    auto follow = [&](float& from, float to) { from = isPlaced ? std::clamp(to, from - glide, from + glide) : to; };
    follow(home.x, place.x), follow(home.y, place.y);
    isPlaced = true;
    node->Order(IsIdle() ? idx : -idx);
    shownWay = way == 0 ? 1 : 1 - home.x / std::fabs(way);
    const float inRow = home.x * (1 - there) - Step * float(idx), ownOffset = offset * (1 - there / 2) * 100;
    return {std::copysign(1.f, way) * inRow - ownOffset, -home.y};
}

// Who comes while one looks springs up; nobody is suddenly there.
void GameWorkerBase::ShowAppearing() {
    constexpr float Seconds = 0.4f;
    if (appeared >= 1) return;
    appeared = std::min(1.f, appeared + float(Clock::frameTime()) / Seconds);
    float size = appeared + 0.6f * appeared * (1 - appeared); // a little too large on the way
    node->alpha = appeared;
    node->scale = {size, size};
}

float GameWorkerBase::WalkingSpeed() const {
    return IsWalking() ? std::fabs(deeds[seen].to - deeds[seen].from) / float(deeds[seen].seconds) : 0;
}

// Times the speed of the walking animations, for feet that keep to the ground.
float GameWorkerBase::StepsOnWay() const {
    constexpr float AnimationSpeed = 0.667f;
    return WalkingSpeed() / AnimationSpeed;
}

bool GameWorkerBase::Races() const { return IsWalking() && StepsOnWay() > 6; }

// How fast his animation plays. The fastest slide a little rather than whirl.
float GameWorkerBase::Pace(DateTime now) const {
    constexpr float Fastest = 4;
    if (Waits()) return 1;
    if (IsWalking() && OnFoot()) return std::min(StepsOnWay() * shownWay, Fastest);
    const float pace = !IsIdle() && speedsUp(curSkillType, IsWalking()) ? std::clamp(float(skillValue), 1.f, Fastest) : 1;
    if (IsIdle() || IsWalking() || deeds[seen].seconds >= Endless) return pace;
    // The last stroke ends with his work, also when that was sped up meanwhile: whole ones fill what is left of it, rather a
    // little faster than slower.
    const float done = spine->skeleton.Progress(), stroke = spine->skeleton.Duration(AnimationName());
    const float left = std::max(float(deeds[seen].seconds - TimeInState(now)), float(Clock::frameTime()));
    const float strokes = std::min(std::ceil(done + pace * left / stroke - 0.25f), std::floor(done + Fastest * left / stroke));
    return std::min((std::max(strokes, 1.f) - done) * stroke / left, Fastest);
}

void GameWorkerBase::Show(DateTime now) {
    if (!spine) return;
    constexpr double Unseen = 0.5;
    if (now - shownAt > Unseen) bearer = nullptr; // no number glides into place before those who come back
    shownAt = now;
    ShowAppearing();
    const Vec2 place = pos;
    now = now.addSeconds(-SeenLater(now));
    while (now < deeds[seen].start && seen + 1 < deeds.size()) seen++; // then one still sees what he did before
    ShowMoment(now);
    if (std::exchange(seen, 0) > 0) pos = place;
}

void GameWorkerBase::ShowMoment(DateTime now) {
    const Deed& deed = deeds[seen];
    OnWorkerMove(Waits() ? edgePosition : deed.from + WayDone(float(Progress(now))) * (deed.to - deed.from));
    node->position = MineUtils::ToNode(pos.x, pos.y) + Aside(now);

    const bool works = !IsWalking() && !IsIdle();
    if (auto name = AnimationName(); name != spine->AniName()) {
        spine->Play(name);
        const float passed = float(std::min(TimeInState(now), 60.0));
        spine->skeleton.FastForward(works ? passed : passed + float(idx) * 0.13f); // not all in step
    }
    spine->SetDirection(Direction());
    spine->skeleton.timeScale = Pace(now);
    spine->SetShiny(IsIdle() && !Data().bingdingManager && !GameGuideCtrl::GetGuideState(GameGuideType::AppearManager));

    bool first = idx == 0; // one bar speaks for all
    if (first && works && deed.seconds < Endless && deed.seconds > 0) bar->ShowProgress(Progress(now));
    else bar->Hide();
    OnShow(now);
    ProcessTrial();
}

// One label tells what all of them carry. It goes with the first who carries something, and stays where he unloads until all
// have; when he carries again before that, it glides to him.
void GameWorkerBase::ShowLabel() {
    if (!spine) return;
    auto ui = GameQuick::UI();
    double carried = belong.Carried();
    if (!label && (!ui || carried <= 0 || !(label = ui->GetCashLabel()))) return;
    const bool isNew = !bearer;
    if (carried <= 0) bearer = nullptr;
    else if (isNew) bearer = std::ranges::find_if(belong.Workers(), [](auto& worker) { return worker->HoldingNum() > 0; })->get();
    if (bearer && bearer->HoldingNum() > 0) {
        constexpr float GlideSpeed = 10;
        const float x = bearer->node ? bearer->node->position.x / 100 : pos.x;
        const float step = (bearer->WalkingSpeed() + GlideSpeed) * float(Clock::frameTime());
        labelX = isNew ? x : std::clamp(x, labelX - step, labelX + step);
        label->SetPosition({labelX, pos.y + FigurePosition().y + LabelHeight()});
    }
    if (shownNum != carried) label->UpdateNumberOnly(carried);
    shownNum = carried;
}

// Before his face as it pops up; there it stays while he turns and walks.
float GameWorkerBase::BubbleSide() const {
    constexpr float ButtonsLeft = 1.9f; // from there on a bubble at his right would lie under the station's button
    return OnFoot() && std::max(idlePosition, edgePosition) > ButtonsLeft ? -1 : float(Direction());
}

void GameWorkerBase::UpdateBubble(BubbleType type) {
    if (!spine || (!bubble && type == BubbleType::None)) return;
    if (!active || (OnFoot() && shownNum > 0)) type = BubbleType::None; // there stands what he carries
    if (type == BubbleType::Sleep && !IsIdle()) type = BubbleType::None;
    // In front of everything: rooms are low.
    if (!bubble) bubble = GameEntityFactory::GetWorkerBubble(belong.scene.Layer(MineUtils::Z_TOP));
    if (!bubble->IsOpen() && type != BubbleType::None) bubble->scale.x = BubbleSide();
    const float x = node->position.x / 100, side = bubble->scale.x;
    auto place = Vec2{x, pos.y} + FigurePosition() + Vec2{side * BubblePosition().x, BubblePosition().y};
    bubble->position = MineUtils::ToNode(place.x, place.y);
    bubble->Show(type);
}

WorkerSpine* GameWorkerBase::Effect(const char* name, Vec2 position, int order, std::string_view slot,
                                    const std::string& picture) {
    auto effect = GameEntityFactory::GetEffect(name, node);
    effect->position = MineUtils::ToNode(position.x, position.y);
    effect->Order(order);
    effect->visible = false;
    if (!picture.empty()) effect->ChangeSlot(slot, picture);
    effects.push_back(effect);
    return effect;
}

void GameWorkerBase::SwitchEffect(WorkerSpine* effect, bool on) {
    if (!effect || effect->visible == on) return;
    effect->visible = on;
    if (on) effect->Play("animation");
}

bool GameWorkerBase::HasTrail() const { return speedsUp(curSkillType, true) && skillValue > 1; }

void GameWorkerBase::ProcessTrial() {
    for (size_t i = trials.size(); i-- > 0;) {
        trials[i]->UpdateLife();
        if (!trials[i]->IsOver()) continue;
        TrialPool::ReturnTrial(trials[i]);
        trials.erase(trials.begin() + long(i));
    }
    auto kind = TrailKind();
    if (!IsWalking() || Waits() || !HasTrail() || ++trialFrame < kind.frames) return;
    trialFrame = 0;
    if (int(trials.size()) >= kind.max) {
        TrialPool::ReturnTrial(trials.back());
        trials.pop_back();
    }
    bool up = State() == GameWorkerState::WalkingToUnload && kind.type == TrialPool::Elevator;
    bool right = Direction() > 0 && kind.type != TrialPool::Elevator;
    if (auto trial = TrialPool::GetTrial(spine->TrialColor, kind.type, node, right, up)) trials.push_back(trial);
}
