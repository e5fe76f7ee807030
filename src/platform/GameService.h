#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

struct GamePlayer {
    std::string id, name, avatarURL;
};

struct SavedGame {
    std::string data;         // empty: there is none yet
    double playedSeconds = 0; // of two copies that conflict, the one played longer stays
};

// The platform's service for players: who plays, a saved game that follows them, achievements, a leaderboard.
// Answers come in a later frame, on the main thread (SDKMgr::RunOnMain).
class GameService {
public:
    virtual ~GameService() = default;
    virtual void SignIn(std::function<void(bool success)> done) = 0;
    virtual void SignOut() = 0;
    virtual const GamePlayer* Player() = 0; // null: nobody is signed in
    virtual void Load(const std::string& name, std::function<void(bool success, const SavedGame& game)> done) = 0;
    virtual void Save(const std::string& name, const SavedGame& game, std::function<void(bool success)> done) = 0;
    virtual void PostScore(const std::string& board, int64_t value) = 0;
    virtual void PostAchievement(const std::string& id, double percent) = 0;
    virtual void ShowRank() = 0;
    virtual void ShowAchievement() = 0;
    virtual void Settle() {} // returns when no answer needs more time than a frame
};

struct ServiceScore {
    std::string player;
    int64_t value = 0;
};
struct LocalServiceScreens {
    std::function<void(const std::vector<std::string>& reached)> awards;
    std::function<void(const std::vector<ServiceScore>& scores)> ranking; // best first
};

// Keeps everything as files in that folder. Its ranking knows only who plays here.
std::unique_ptr<GameService> MakeLocalGameService(const std::string& folder, LocalServiceScreens screens = {});
