/*
 * Covers a change of place with a kept picture of the old one and a waiting sign, both laid over
 * the root as hidden full-screen objects. Keep takes the picture, GiveWay fades it out and then
 * has it dropped, and Update runs each frame to block taps and fade the sign in or out.
 */
#include "ui/common/Passage.h"
#include "ui/UIManager.h"
#include <algorithm>

class Passage::Picture : public UiObject {
public:
    float alpha = 1, zoom = 1;
    Vec2 about;

    void Draw(Renderer& renderer, const Affine&, float) override {
        // Moves the point to the origin, scales, and moves it back, so that this point stays where
        // it is while the picture grows.
        renderer.DrawKept(Affine::Move(about.x, about.y) * Affine::Scale(zoom, zoom) * Affine::Move(-about.x, -about.y), alpha);
    }
};

static constexpr int AboveAll = 450; // but below what shines under a finger

static void LayOverAll(UiObject* object, const char* name, int order) {
    object->name = name;
    object->SetVisible(false);
    object->SetSortOrder(order);
    object->SetRenderLayer(Layer::Top);
    UiRoot::I().AddChild(object);
    object->MakeFullScreen();
}

Passage::Passage() : picture(new Picture) { LayOverAll(picture, "LastPicture", AboveAll); }

Passage::~Passage() {
    if (!UiRoot::Current()) return;
    picture->Dispose();
    if (sign) sign->Dispose();
}

bool Passage::Keeps() const { return picture->Visible(); }

float Passage::Alpha() const { return Keeps() ? picture->alpha : 0; }

void Passage::Keep() {
    const bool fades = fading.Running();
    // A picture that stands still is kept as it is; one already fading is replaced by a new one.
    if (!KeepPicture || (Keeps() && !fades)) return;
    fading.Kill();
    // Hidden first, or the old picture would be rendered into the new one.
    picture->SetVisible(false);
    if (sign) sign->SetVisible(false); // it would grow with the picture
    KeepPicture();
    picture->SetVisible(true);
    picture->alpha = picture->zoom = 1;
}

void Passage::GiveWay(const PassageLook& look) {
    if (!Keeps()) return;
    picture->about = look.about * UiRoot::I().Scale();
    fading = Tween::Value(
        0, 1, look.seconds,
        [this, zoom = look.zoom](float t) {
            // With a zoom of 1.5, half way the picture has alpha 0.5 and scale 1.25.
            picture->alpha = 1 - t;
            picture->zoom = 1 + (zoom - 1) * t;
        },
        Ease::SineInOut);
    fading.Then([this] {
        picture->SetVisible(false);
        if (DropPicture) DropPicture();
    });
}

void Passage::Update(float dt, bool waiting, bool leaving, bool answering) {
    constexpr float SignAfter = 0.25f, SignFades = 0.15f; // seconds
    waited = waiting ? waited + dt : 0;
    // Taps work again as soon as the picture begins to fade.
    UiRoot::I().fingersRest = leaving || answering || (Keeps() && !fading.Running());
    const bool tells = waited > SignAfter;
    if (tells && !sign && (sign = UiPackage::Create("01_common", "Waiting"))) {
        LayOverAll(sign, "Waiting", AboveAll + 1);
        sign->SetTouchable(false);
        sign->SetAlpha(0);
    }
    if (!sign) return;
    // A frame of 0.03 seconds changes the alpha by 0.2.
    sign->SetAlpha(std::clamp(sign->Alpha() + (tells ? dt : -dt) / SignFades, 0.f, 1.f));
    sign->SetVisible(sign->Alpha() > 0);
}
