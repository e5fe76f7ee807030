#pragma once
#include "core/Storage.h"
#include <string>

// What the player must know about the save: what damage cost, and that nothing can be written at the moment.
// It is shown as soon as a mine or the map is in front.
struct SaveNotice {
    static void Opened(QStorage::Opened how);  // the stored settings at start
    static void Lost(const std::string& part); // of the save: a component's name, "Save" for all of it
    static void Update(double dt);             // every frame
};
