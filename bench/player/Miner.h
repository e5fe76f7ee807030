#pragma once
#include "core/constants/GameCfg.h"
#include "rules/Calculation.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <functional>

template <class T> T& comp() { return LocalData::GetComp<T>(); }

void startGame(const std::string& tables, unsigned seed); // with a new player, on a quiet morning
std::string shortly(double number);

// Somebody who works in one mine and always buys what brings most for its price, through the real requests.
class Miner {
public:
    static constexpr double TapTime = 0.5; // a purchase takes that long
    static constexpr double Never = 1e9;

    virtual ~Miner() = default;

protected:
    int mineId = GameCfg::FirstMineId;
    double saving = 0; // for the next tier or mine

    double buyNext(); // the seconds until there is something to buy; 0 when he bought
    bool tryRevive();

    virtual bool tryElsewhere() { return false; }               // another mine, say
    virtual void hurryBarrier(BarrierInfo&, double /*left*/) {} // it opens by itself in that many seconds
    virtual void tell(const std::string&) {}
    virtual bool wantsRevive() { return true; }
    virtual void onRevived() {}

    static CompMap& map() { return comp<CompMap>(); }
    Ref<AreaInfo> area() const { return map().GetAreaInfo(mineId); }
    MineCalculator& mine() const { return *Calculation::I().GetMineCalculator(mineId); }
    double cash() const;
    double digged() const; // a second, without boosts
    double income() const;
    void dig(double seconds);

private:
    struct Plan {
        double price = 0;
        std::function<void()> buy;
    };
    Plan nextManager();
    Plan bestLevels();
    bool tryTier();
    bool passBarrier(int tier);
};
