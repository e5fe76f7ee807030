#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

// How the last picture of a place gives way: it fades and may grow meanwhile, about a point of the screen.
struct PassageLook {
    float seconds = 0.2f;
    float zoom = 1;
    Vec2 about;
};

// What the player sees between two places, and it is only looks: the last picture of the old one gives way to the new one,
// which is there already. While he is on his way, or the pop that answers his tap is, taps do nothing, and after a moment a
// sign says that his was heard.
class Passage {
public:
    Passage();
    ~Passage();

    // The picture on the screen stays, whatever changes below it.
    void Keep();
    bool Keeps() const;
    float Alpha() const; // of that picture; 0: there is none
    void GiveWay(const PassageLook& look);

    // Every frame: something is on its way; it is another place; it answers a tap.
    void Update(float dt, bool waiting, bool leaving, bool answering);

    // Set by the app: renders a whole frame into the renderer's kept picture, and frees that.
    static inline std::function<void()> KeepPicture, DropPicture;

private:
    class Picture;
    Picture* picture;
    UiComponent* sign = nullptr;
    Motion fading;
    float waited = 0; // seconds
};
