#pragma once
#include "../player/Miner.h"
#include "core/constants/Enums.h"
#include <map>

struct Habits {
    std::string name;
    int sessions = 4, minutes = 15; // a day, and how long each lasts; the very first takes an hour
    int films = 5;                  // he watches at most that many in a session
    int days = 7;                   // of the week on which he plays
    bool rebuilds = true, boosts = true, chests = true, studies = true;
};

double sum(const std::map<std::string, double>& amounts);

// A sensible player who lives with the game for weeks: he looks after everything that it offers.
// He is quick and never tires, so that his times are lower bounds.
class Player : public Miner {
public:
    std::map<std::string, double> firstTimes;    // of mines, planets, features: days since the start
    std::map<std::string, double> firstMinutes;  // the same, in minutes of play
    std::map<std::string, double> earned, spent; // gems
    std::map<std::string, double> did;           // how often
    std::vector<double> landMinutes[3];          // of work in each mainland mine: easy, normal, hard
    int visits = 0, dullVisits = 0;              // dull: nothing came on
    double played = 0, dry = 0;                  // seconds; dry: with nothing at all to buy

    Player(const Habits& habits, bool diary);
    ~Player() override;
    void live(int days); // more
    int livedDays() const { return day; }
    std::map<std::string, double> progress() const; // of every long goal

private:
    const Habits& habits;
    const bool diary;
    const DateTime born = DateTime::now();
    struct Ears; // what the rules tell windows
    std::unique_ptr<Ears> ears;
    int day = 0;
    int films = 0;                             // left in this session
    bool visitor = false;                      // somebody at the mine wants to talk
    double lastChores = -60, lastSkills = -60; // as `played`
    double workedOnLand = 0;

    // Player.cpp
    void visit(double seconds);
    void work(double seconds);
    void pass(double seconds);
    bool film(const std::string& what);
    void tell(const std::string& what) override;
    void remember(const std::string& what);
    template <class F> void gems(const std::string& what, F change) { // books what it brings or costs
        double before = gemsHeld();
        change();
        double more = gemsHeld() - before;
        (more > 0 ? earned : spent)[what] += std::abs(more);
    }
    static double gemsHeld();

    // Travel.cpp
    std::vector<int> places();
    void enter(int mine);
    bool tryElsewhere() override;
    bool tryPlanet();
    int nextLandMine();
    void endLandMine();

    // Chores.cpp
    void chores();
    void dailyGifts();
    void goldChest();
    void expedition();
    void missions();
    void items();
    void shopping();
    void chanceMeeting();
    void useSkills();
    void hurryBarrier(BarrierInfo& barrier, double left) override;

    // Growth.cpp
    void research();
    void superManagers();
    void placeSuperManagers();
    void dress();
    bool wantsRevive() override { return habits.rebuilds; }
    void onRevived() override { placeSuperManagers(); }
};
