/*
 * Plays timelines over the properties of a component's objects. Read sorts the XML keys into
 * tracks, one for each pair of object and property, and puts keys and labels in order of time,
 * which Show and CallLabels rely on. Play and PlayBack go through Start, which takes shared
 * properties from sibling transitions and registers with UiRoot; from then on Advance moves time_,
 * shows the new state and calls the labels it has passed. Hooks and completions may start or stop
 * this same transition, so its state is looked at again after they run.
 */
#include "engine/ui/UiTransition.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/UiPackage.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cstring>
#include <pugixml.hpp>

static Ease ReadEase(const pugi::xml_node& key) {
    std::string_view name = key.attribute("ease").value();
    static const std::pair<const char*, Ease> names[] = {
        {"linear", Ease::Linear}, {"in", Ease::QuadIn}, {"out", Ease::QuadOut},        {"inout", Ease::SineInOut},
        {"back", Ease::BackOut},  {"hold", Ease::Hold}, {"elastic", Ease::ElasticOut}, {"bounce", Ease::BounceOut},
    };
    for (const auto& [known, ease] : names)
        if (name == known) return ease;
    if (!name.empty()) UiProblems::Report(UiPackage::Where(key) + "no ease \"" + std::string(name) + "\"");
    return Ease::QuadOut;
}

UiTransition::Track& UiTransition::TrackOf(UiObject& target, UiProp prop) {
    for (Track& track : tracks_)
        if (track.target == &target && track.prop == prop) return track;
    tracks_.push_back({&target, prop, {}, {}});
    return tracks_.back();
}

// <transition name="in"><key at="0.2" of="item" scale="1.06" ease="out"/><label at="0.2" name="visible"/></transition>
void UiTransition::Read(UiComponent& owner, const pugi::xml_node& node) {
    owner_ = &owner;
    name = node.attribute("name").value();
    loop_ = node.attribute("loop").as_bool();
    autoPlay = node.attribute("auto").as_bool();
    for (const pugi::xml_node& key : node.children()) {
        float time = key.attribute("at").as_float();
        duration_ = std::max(duration_, time);
        if (!strcmp(key.name(), "label")) {
            labels_.push_back({time, key.attribute("name").value(), {}});
            continue;
        }
        const char* of = key.attribute("of").value();
        UiObject* target = *of ? owner.Find(of) : &owner;
        if (!target) {
            UiProblems::Report(UiPackage::Where(key) + "transition " + name + " moves a missing child " + of);
            continue;
        }
        Ease ease = ReadEase(key);
        for (const pugi::xml_attribute& attribute : key.attributes()) {
            UiProp prop = UiPropByName(attribute.name());
            if (prop != UiProp::None) TrackOf(*target, prop).keys.push_back({time, ParseUiValue(prop, attribute.value()), ease});
            else if (!IsOneOf(attribute.name(), {"at", "of", "ease"}))
                UiProblems::Report(UiPackage::Where(key) + "a key has no attribute \"" + attribute.name() + "\"");
        }
    }
    // Stable, so that of two keys at the same time the later one in the file stays last; that is
    // the one Show settles on.
    for (Track& track : tracks_)
        std::stable_sort(track.keys.begin(), track.keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
    std::stable_sort(labels_.begin(), labels_.end(), [](const Label& a, const Label& b) { return a.time < b.time; });
}

void UiTransition::SetHook(const std::string& label, std::function<void()> hook) {
    for (Label& l : labels_)
        if (l.name == label) {
            l.hook = std::move(hook);
            return;
        }
    UiProblems::Report((owner_ ? owner_->Path() : "") + ": transition " + name + " has no label " + label);
}

void UiTransition::Show(float time) {
    for (Track& track : tracks_) {
        if (track.lost) continue;
        const Key* before = &track.keys.front();
        const Key* after = before;
        if (time < before->time) {
            track.target->SetProp(track.prop, track.start);
            continue;
        }
        // Leaves the last key reached in before and the next one in after; past the last key both
        // are the same.
        for (const Key& key : track.keys) {
            after = &key;
            if (key.time > time) break;
            before = &key;
        }
        if (after == before || after->time <= before->time) {
            track.target->SetProp(track.prop, before->value);
            continue;
        }
        // The ease is that of the key ahead. With keys at 0.2 and 0.6, time 0.3 is a quarter of
        // the way before easing.
        float t = Eased(after->ease, std::clamp((time - before->time) / (after->time - before->time), 0.f, 1.f));
        // Words and picture names can't be mixed: the earlier one stands until the next key is
        // reached.
        if (!before->value.text.empty() || !after->value.text.empty()) {
            track.target->SetProp(track.prop, before->value);
            continue;
        }
        const UiValue& from = before == &track.keys.front() ? track.start : before->value;
        UiValue value;
        for (int i = 0; i < 4; i++) value.n[i] = from.n[i] + (after->value.n[i] - from.n[i]) * t;
        track.target->SetProp(track.prop, value);
    }
}

void UiTransition::Play(std::function<void()> onComplete) { Start(false, std::move(onComplete)); }
void UiTransition::PlayBack(std::function<void()> onComplete) { Start(true, std::move(onComplete)); }

void UiTransition::Start(bool back, std::function<void()> onComplete) {
    onComplete_ = std::move(onComplete);
    back_ = back;
    time_ = 0;
    round_++;
    // Must come before Show: GiveUp reads where a property stands now, and Show overwrites it.
    TakeOver();
    Show(Head());
    if (!playing_) {
        playing_ = true;
        if (owner_) UiRoot::I().StartPlaying(this);
    }
    Advance(0, true); // labels at the very start
}

void UiTransition::TakeOver() {
    for (Track& track : tracks_) {
        track.lost = false;
        track.start = track.keys.front().value;
        for (UiTransition& other : owner_->transitions_)
            if (&other != this && other.playing_) other.GiveUp(track);
        // Played back, the first key is where the track ends, and a loop comes round to it again,
        // so neither keeps a start taken from another transition.
        if (back_ || loop_) track.start = track.keys.front().value;
    }
}

// Say "in" moves alpha from 0 to 1 and has come to 0.4 when "out" begins, whose first key is 1.
// The last key of "in" equals that start, so "out" goes on from 0.4 instead of jumping to 1.
void UiTransition::GiveUp(Track& wanted) {
    auto same = [&](const Track& track) { return track.target == wanted.target && track.prop == wanted.prop; };
    auto track = std::ranges::find_if(tracks_, same);
    if (track == tracks_.end() || track->lost) return;
    track->lost = true;
    if (track->keys.back().value == wanted.start) wanted.start = wanted.target->GetProp(wanted.prop);
    if (!std::ranges::all_of(tracks_, &Track::lost)) return;
    playing_ = false;
    onComplete_ = nullptr;
}

// Played back, it comes to rest at head 0, forward at duration_. Labels not yet reached are not
// called.
void UiTransition::Stop() {
    if (!playing_) return;
    playing_ = false;
    onComplete_ = nullptr;
    time_ = loop_ ? 0 : duration_;
    Show(Head());
}

// Those due after `from` and up to `to`; false when one of them has ended this play or begun another.
bool UiTransition::CallLabels(float from, float to) {
    const unsigned round = round_;
    for (size_t i = 0; i < labels_.size(); i++) {
        const Label& label = labels_[back_ ? labels_.size() - 1 - i : i];
        // With a duration of 1, a label at 0.7 is due 0.3 after a back play starts. Walking the
        // list from its end keeps the due times rising.
        const float due = back_ ? duration_ - label.time : label.time;
        if (due > to || due <= from) continue;
        // A copy, because the hook may replace itself through SetHook while it runs. It may also
        // call Play, which leaves playing_ true, so round_ has to tell the plays apart.
        if (auto hook = label.hook) hook();
        if (round != round_ || !playing_) return false;
    }
    return true;
}

bool UiTransition::Advance(float dt, bool first) {
    if (!playing_) return false;
    constexpr float BeforeStart = -1; // labels at the very start are due in each round
    float from = first ? BeforeStart : time_;
    time_ += dt;
    for (;;) { // round by round, so that a loop passes over none
        Show(Head());
        if (!CallLabels(from, time_)) return playing_;
        // Without the check of duration_, an empty loop would never leave here. With a duration of
        // 0.5 and a step from 0 to 1.2, time_ goes 1.2, 0.7, 0.2.
        if (!loop_ || duration_ <= 0 || time_ < duration_) break;
        time_ -= duration_;
        from = BeforeStart;
    }
    // The first call never ends the play, even with duration 0, so the completion runs from a
    // later Advance and not from inside Play.
    if (time_ < duration_ || first) return true;
    playing_ = false;
    // Taken out first, since the completion may call Play, which sets a new onComplete_ and makes
    // the result true.
    auto done = std::move(onComplete_);
    onComplete_ = nullptr;
    if (done) done();
    return playing_;
}

// Tracks hold plain pointers and the targets are asked here, so this must run while they still
// exist.
void UiTransition::Forget(const UiObject& gone) {
    std::erase_if(tracks_, [&](const Track& track) { return track.target->IsIn(gone); });
}
