#pragma once
#include "core/DateTime.h"
#include "core/constants/Enums.h"
#include "state/IUserComp.h"
#include <memory>
#include <string>
#include <vector>

struct CompMap;
struct UserExtraInfo;

// The player's save components, in the order in which they stand in the save and are refreshed.
class LocalUserExtra {
public:
    explicit LocalUserExtra(LocalUser& user);

    template <class T> T& GetComp() { return static_cast<T&>(Find(typeOf<T>())); }
    void ParseFromString(const std::string& data); // empty or unreadable: everything as for a new player
    void SetDefaultData();
    std::string ToJson() const;
    void ToClient(UserExtraInfo& extra);

    void LoginRefresh(bool newDay);
    void RefreshNewDay(bool newDay);
    void UpdatePerSecond();
    void CheckMessage();

    // Idle income for the time since it was last paid.
    void CalculateIdleCash(bool isOnLogin);
    void CalcExtraIdleCash(); // after a return from the background: the running mine earns as well
    void OnTimeChange(double time); // the clock jumped by `time` seconds

    // Queues a message for the reward pop.
    void PushMessage(PropertyType tp, int propId, double extraValue = 0, bool extraBool = false,
                     const std::string& extraStr = "");

private:
    struct Entry {
        const Type* type;
        std::unique_ptr<IUserComp> comp;
        void* record; // the component as its own class
    };
    template <class T> void RegisterComp() {
        auto comp = std::make_unique<T>();
        void* record = comp.get();
        comps.push_back({&typeOf<T>(), std::move(comp), record});
    }
    IUserComp& Find(const Type& type);
    void ForceUpdateBoostTime();
    void PushUserIntoTimePunish(CompMap& map);
    void TickUserTimePunish(CompMap& map);

    LocalUser& user;
    std::vector<Entry> comps;
    DateTime lastDataFreshTime; // last look at the clock, to notice one set back
};
