#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"

class CurrencyItem;
using CompleteDelegate = std::function<void()>;

// Copies of an icon that burst out of a point, pause, and fly to a target:
//     FlyEffect::Play(FlyEffetParam().ToUI(UIId::Game, cashType));
struct FlyEffetParam {
    FlyEffetParam();
    FlyEffetParam& Icon(const std::string& url);
    FlyEffetParam& Icon(int cashType);
    FlyEffetParam& From(float x, float y);
    FlyEffetParam& From(const UiObject* object);
    FlyEffetParam& To(float x, float y);
    FlyEffetParam& To(const UiObject* object);
    FlyEffetParam& ToUI(UIId window, int cashType); // to that window's counter, when it is shown
    FlyEffetParam& ToUI(UIId window, CashType cashType) { return ToUI(window, int(cashType)); }
    FlyEffetParam& Count(int count);
    FlyEffetParam& Distance(float radius);
    FlyEffetParam& CallBack(CompleteDelegate callback); // once for each copy that arrives
    FlyEffetParam& OutTime(float seconds);
    FlyEffetParam& FlyTime(float seconds);
    FlyEffetParam& PauseTime(float seconds);
    FlyEffetParam& Below();  // it passes below what opens
    FlyEffetParam& Silent(); // that, too, without a sound, and the counter doesn't wait for it: for coins of every sale

    std::string icon;
    Vec2 fromPos, toPos; // in root coordinates
    int itemQuantity = 10;
    CompleteDelegate onArrival;
    float centerDistance = 170, outTime = 0.4f, flyTime = 0.8f, midPauseTime = 0.25f;
    bool below = false, silent = false;
    CurrencyItem* counter = nullptr;  // until it is played
    const UiObject* target = nullptr; // what flies follows it, and leaves with it
    std::weak_ptr<void> targetAlive;
};

struct FlyEffect {
    static void Play(const FlyEffetParam& param);
    static void StayBehind(); // confetti, too: the player has left the place over which it flies
};
