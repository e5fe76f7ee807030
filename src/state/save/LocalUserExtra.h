#pragma once
#include "core/DateTime.h"
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"
#include <memory>
#include <string>
#include <vector>

struct CompMap;

// The player's save components, in the order in which they stand in the save and are refreshed.
class LocalUserExtra {
public:
    explicit LocalUserExtra(LocalUser& user);
    ~LocalUserExtra();

    template <class T> T& GetComp() { return static_cast<T&>(Find(&id<T>)); }
    void ParseFromString(const std::string& data); // whatever is missing or can't be read becomes as for a new player
    bool ReadAsItStands(const std::string& data);  // for comparing; false when anything is damaged
    void SetDefaultData();
    std::string ToJson() const;
    void AppendJson(std::string& text) const;
    std::string ToClient() const; // the components' fields side by side, for the login reply

    void LoginRefresh();  // after a log-in: the rules learn of this player
    void RefreshNewDay(); // ends the last day and begins the next
    void UpdatePerSecond();
    void CheckMessage();

    // Time passed (LocalUserTime.cpp)
    double FollowCalendar(); // first of all, when the clock may have jumped; returns by how much
    void EarnUntilNow();
    // Pays idle income up to now, but not in the mine that was played: its workers were at it. 0: everywhere.
    void CalculateIdleCash(int playedMine);
    // ... everywhere for the last so many seconds, which had no frames.
    void CalcExtraIdleCash(double seconds);
    void OnTimeChange(double time); // the clock jumped by `time` seconds

    // Queues a message for the reward pop.
    void PushMessage(PropertyType tp, int propId, double extraValue = 0, double paid = 0);

private:
    template <class T> static inline char id; // its address stands for the class
    struct Entry {
        const void* id;
        const Type* type;
        std::unique_ptr<IUserComp> comp;
        void* record; // the component as its own class
    };
    template <class T> void RegisterComp() {
        auto comp = std::make_unique<T>();
        void* record = comp.get();
        comps.push_back({&id<T>, &typeOf<T>(), std::move(comp), record});
    }
    IUserComp& Find(const void* id);
    std::string RemainsOf(const std::string& name, const std::string& data) const;
    void StoreIdleCash(CompMap& map, int64_t seconds, int playedMine);
    void ForceUpdateBoostTime();

    LocalUser& user;
    std::vector<Entry> comps;
};
