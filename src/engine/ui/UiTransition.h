#pragma once
#include "engine/time/Ease.h"
#include "engine/ui/UiObject.h"

// A timeline written in a package file: keys that move properties of children,
// and labels that call the game when the play head passes them.
//
// What two of a component's transitions move belongs to the one that began last. Where it undoes the other, as "out" does "in",
// it goes on from where that one has come; and one that has nothing left to move ends, without its completion.
class UiTransition {
public:
    std::string name;
    bool autoPlay = false; // runs whenever its component is on the screen

    void Play(std::function<void()> onComplete = {});     // from the start, also when it is playing
    void PlayBack(std::function<void()> onComplete = {}); // from the end to the start
    void Stop();                                          // to its last keys; the completion does not run
    bool Playing() const { return playing_; }
    float Duration() const { return duration_; }
    void SetHook(const std::string& label, std::function<void()> hook); // runs at every play
    void Read(UiComponent& owner, const pugi::xml_node& node);

    const UiComponent& Owner() const { return *owner_; }
    bool Advance(float dt, bool first = false); // false when it has ended
    void Forget(const UiObject& gone);          // and what lies in it

private:
    friend class UiComponent;
    struct Key {
        float time;
        UiValue value;
        Ease ease;
    };
    struct Track {
        UiObject* target;
        UiProp prop;
        std::vector<Key> keys;
        UiValue start;     // in place of the first key's
        bool lost = false; // another transition moves it now
    };
    struct Label {
        float time;
        std::string name;
        std::function<void()> hook;
    };
    void Start(bool back, std::function<void()> onComplete);
    void TakeOver();
    void GiveUp(Track& wanted);
    float Head() const { return back_ ? std::max(0.f, duration_ - time_) : std::min(time_, duration_); }
    void Show(float time);
    bool CallLabels(float from, float to);
    Track& TrackOf(UiObject& target, UiProp prop);

    UiComponent* owner_ = nullptr;
    std::vector<Track> tracks_;
    std::vector<Label> labels_;
    std::function<void()> onComplete_;
    float duration_ = 0, time_ = 0; // time_ since the start, whichever way it plays
    bool loop_ = false, playing_ = false, back_ = false;
    unsigned round_ = 0; // counts plays, to notice one started by a hook
};
