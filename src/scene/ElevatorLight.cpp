#include "scene/ElevatorLight.h"
#include "rules/TierLevelConfig.h"
#include "scene/GameQuick.h"
#include "scene/GameScene.h"

static constexpr float LightX = (MineUtils::ElevatorLightPos[0] + MineUtils::ElevatorWidth / 2) * 0.01f + ElevatorCtrl::ShaftX();
static constexpr float BoxAside = 0.5f, BoxBelow = 1.24f; // from the light

Vec2 ElevatorLight::LightPosition(int tier) {
    return {LightX, MineUtils::MineTierY(tier - 2) + MineUtils::ElevatorLightPos[1] * 0.01f};
}
Vec2 ElevatorLight::BoxPosition(int tier) { return LightPosition(tier) + Vec2{BoxAside, -BoxBelow}; }

class ElevatorLight::LightNode : public Node {
public:
    explicit LightNode(ElevatorLight& owner) : owner(owner) {}

protected:
    template <class Do> void ForShown(Do what) {
        for (size_t i = 0; i < owner.lights.size(); i++)
            if (owner.InView(i)) what(int(i) + 1, *owner.lights[i]);
    }
    void Update(float dt) override {
        for (size_t i = 0; i < owner.lights.size(); i++)
            if (!owner.InView(i)) owner.lights[i]->store = -1; // what comes in unseen doesn't fly in later
        ForShown([&](int tier, OneLight& one) {
            one.toss += dt;
            owner.ShowStore(one, tier);
            owner.SetState(one, owner.IsLit(one, tier) ? LightState::ON : LightState::OFF);
            if (owner.IsLoading(one, tier) && one.box.Playing() != "act") one.box.Play("act", true);
            one.light.Update(dt);
            one.box.Update(dt);
        });
    }
    void Draw(Renderer& renderer, const Affine& world, float alpha) override {
        ForShown([&](int tier, OneLight& one) {
            auto draw = [&](Skeleton& figure, Vec2 at) {
                at = MineUtils::ToNode(at.x, at.y);
                figure.Draw(renderer, world * Affine::Move(at.x, at.y), alpha);
            };
            draw(one.light, LightPosition(tier));
            draw(one.box, BoxPosition(tier));
            owner.DrawToss(renderer, world, one.toss, tier);
        });
    }

private:
    ElevatorLight& owner;
};

bool ElevatorLight::InView(size_t index) const {
    float middle = MineUtils::MineTierY(int(index)) + MineUtils::MineTierMiddle;
    return std::fabs(middle - scene.Camera.Y()) < scene.Camera.Height() / 2 + 2;
}

void ElevatorLight::SetDepth(int depth) {
    ore = FindSprite(GameQuick::Sprites().EffM2E);
    if (!node) node = scene.Layer(MineUtils::Z_ELEVATOR + MineUtils::Z_ELEVATOR_LIGHT)->Make<LightNode>(*this);
    while (int(lights.size()) > depth) lights.pop_back();
    while (int(lights.size()) < depth) {
        auto& one = *lights.emplace_back(std::make_unique<OneLight>());
        one.light.Load(MineUtils::Eff_Ele_Light);
        one.light.Play("off", false);
        one.light.FastForward(one.light.Duration("off"));
        one.light.onComplete = [this, &one] {
            if (one.state == LightState::ON) SetState(one, LightState::ING);
        };
        one.box.Load("ani/box/box");
        one.box.Play("idle", true);
        one.box.onComplete = [this, &one, tier = int(lights.size())] { // the end of a round
            if (one.box.Playing() == "act" && !IsLoading(one, tier)) one.box.Play("idle", true);
        };
    }
}

// It cools slowly, and glows up again from there: the car of a fast elevator is back at once, and nothing is to flicker.
void ElevatorLight::SetState(OneLight& one, LightState state) {
    if (state == one.state || (state == LightState::ON && one.state == LightState::ING)) return;
    if (state == LightState::ON && one.light.Playing() == "off") state = LightState::ING;
    one.state = state;
    one.light.Play(state == LightState::OFF ? "off" : state == LightState::ON ? "on" : "on_ing", state == LightState::ING);
}

// A fast car has loaded and is gone between two frames: the moments are kept, and each frame shows what follows from them.
void ElevatorLight::OnArrive(int depth) {
    if (depth == 0) atTop = scene.Now();
    else if (depth <= int(lights.size())) lights[size_t(depth - 1)]->loaded = scene.Now();
}

bool ElevatorLight::IsLoading(const OneLight& one, int tier) const {
    constexpr double Glimpse = 0.4;                         // seconds
    const double ago = std::fabs(scene.Now() - one.loaded); // the clock may have been set back
    return scene.Elevator.GetWorkingTier() == tier || ago < Glimpse;
}

// From then on until the car has come up past it.
bool ElevatorLight::IsLit(const OneLight& one, int tier) const {
    return IsLoading(one, tier) || (one.loaded > atTop && scene.Elevator.GetCar().y < LightPosition(tier).y);
}

// What a miner has brought flies from his basket into the box, piece after piece.
static constexpr int Pieces = 3;
static constexpr float FlySeconds = 0.3f, Apart = 0.06f, TossSeconds = FlySeconds + Apart * (Pieces - 1);

void ElevatorLight::DrawToss(Renderer& renderer, const Affine& world, float seconds, int tier) const {
    if (!ore || seconds >= TossSeconds) return;
    constexpr float Basket = MineUtils::ElevatorWidth - 375 + MineUtils::MinerIdlePos + 14, Height = 75;
    const Vec2 box = MineUtils::ToNode(BoxPosition(tier).x, BoxPosition(tier).y) - Vec2{0, 40};
    const Vec2 from{Basket, box.y};
    for (int i = 0; i < Pieces; i++) {
        const float t = (seconds - Apart * float(i)) / FlySeconds;
        if (t < 0 || t > 1) continue;
        const Vec2 at = from + (box - from) * t - Vec2{0, Height * 4 * t * (1 - t)};
        renderer.Draw(ore, world * Affine::Move(at.x - ore->w / 2, at.y - ore->h / 2));
    }
}

// A box grows finer with the level of its tier, and shows whether there is ore in it.
void ElevatorLight::ShowStore(OneLight& one, int tier) {
    auto& data = scene.MineTier.GetTier(tier)->Data();
    if (one.store >= 0 && data.cashNum > one.store && one.toss > TossSeconds) one.toss = 0;
    one.store = data.cashNum;
    if (bool filled = data.cashNum > 0; filled != one.filled && (!filled || one.toss > FlySeconds)) {
        one.filled = filled;
        if (filled) one.box.ResetSlot("heap");
        else one.box.Slot("heap", nullptr);
    }
    if (data.level == one.level) return;
    one.level = data.level;
    int look = TierLevelConfig::GetBigUpgradeIndex(scene.MineType(), AreaType::Miner, data.level);
    one.box.Skin(look <= 2 ? "box1" : look <= 6 ? "box2" : "box3");
}
