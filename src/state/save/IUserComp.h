#pragma once
#include "core/Json.h"
#include <string>

class LocalUser;

// One part of the player's save, such as the wallet or the bag. Its FIELDS are what the save holds.
struct IUserComp {
    virtual ~IUserComp() = default;
    virtual void Parse(LocalUser& self, const std::string& data) = 0; // empty text: the save has nothing for it
    virtual void SetDefaultData(LocalUser& self) = 0;                 // as for a new player
    virtual void FreshOnLogin(LocalUser& self) {}                     // after a log-in
    // Midnight may pass before a start, in play or in the player's sleep: see LocalUser::PassTime.
    virtual void EndDay(LocalUser& self) {}   // pays and tells what is owed from it
    virtual void OnNewDay(LocalUser& self) {} // then all that is counted by the day begins anew
    virtual void Update() {}                  // once a second
};

// Reads a component's saved text into a fresh one; false when there is none or nothing of it can be read.
// Damage costs the field or record where it is, is told to the player, and the text is kept.
bool ReadComp(const std::string& data, void* fresh, const Type& type);
template <class T> bool ReadComp(const std::string& data, T& fresh) { return ReadComp(data, &fresh, typeOf<T>()); }
