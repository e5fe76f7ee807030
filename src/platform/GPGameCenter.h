#pragma once
#include "core/EventMgr.h"
#include "engine/time/Tween.h"
#include "platform/GameService.h"
#include <deque>
#include <optional>

// The player's account at the game service, with the saved game kept there.
// Without a signed-in player all but Login does nothing.
class GPGameCenter : public QSingleton<GPGameCenter> {
public:
    void Set(std::unique_ptr<GameService> service);
    void Login(bool atStart);
    void Logout();
    bool Authenticated() const;

    void LoadData();
    void RequestCloadData(); // and then asks which save shall go on
    void Save(const std::string& data);
    void PostTotalLevel(int64_t level);
    void PostAchievement(const std::string& id, double percent);
    void ShowRank();
    void ShowAchievement();
    void Settle(); // for the driver: or the disk would decide in which frame the service answers

    bool NeedShowPop = false; // he waits for the next download, and for the question if there is anything to decide
    static constexpr const char* File_Name = "Dezavu_Zavi"; // of the saved game

private:
    struct Operation {                   // one after another, so that none acts for another
        bool compare = false;            // also when the copy is still the one known here
        bool wanted = false;             // he asks for the copy, also when there is nothing to decide
        std::optional<std::string> save; // goes there, unless another device has been there before
    };
    void LookAgain() { Add({}); }
    void Add(Operation operation);
    void RunNext();
    void OnLoaded(bool success, const SavedGame& game, Operation& operation);
    void Upload(std::string data);
    void RememberSent();
    void OnSaved(bool success);
    void OnLogin(bool success, bool atStart);
    double PlayedSeconds();

    std::unique_ptr<GameService> service;
    std::deque<Operation> operations;
    std::string unconfirmed; // the last upload, until word of its success: on a bad line it may have arrived all the same
    bool running = false, authenticating = false, loginSuccess = false;
    Motion signInPatience;
    int visit = 0;            // the next one begins as a player signs out: what was asked in his name tells nothing of another
    double playedBefore = -1; // seconds of play up to the start of this process
};
