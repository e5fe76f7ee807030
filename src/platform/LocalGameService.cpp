#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include "core/SafeFile.h"
#include "core/Util.h"
#include "platform/GameService.h"
#include "platform/SDKMgr.h"
#include <algorithm>
#include <condition_variable>
#include <thread>

namespace {

struct Account { // player.json
    std::string id, name;
    std::vector<std::string> achievements; // reached ones
    int64_t score = 0;
    FIELDS(Account, id, name, achievements, score)
};

struct CloudFile {
    double playedSeconds = 0;
    std::string data;
    FIELDS(CloudFile, playedSeconds, data)
};

// Writes one file after another beside the game, so that no frame waits for the disk.
class Writer {
public:
    ~Writer() {
        {
            std::lock_guard guard(lock);
            quit = true;
        }
        wake.notify_all();
        if (thread.joinable()) thread.join();
    }
    void Write(std::string file, std::string text, std::function<void(bool)> done) {
        std::lock_guard guard(lock);
        if (!done) std::erase_if(jobs, [&](Job& job) { return !job.done && job.file == file; }); // out of date
        jobs.push_back({std::move(file), std::move(text), std::move(done)});
        if (!thread.joinable()) thread = std::thread([this] { Loop(); });
        wake.notify_all();
    }
    void Settle() {
        std::unique_lock guard(lock);
        wake.wait(guard, [this] { return jobs.empty() && !writing; });
    }

private:
    struct Job {
        std::string file, text;
        std::function<void(bool)> done;
    };
    void Loop() {
        std::unique_lock guard(lock);
        while (true) {
            wake.wait(guard, [this] { return quit || !jobs.empty(); });
            if (jobs.empty()) return;
            auto job = std::move(jobs.front());
            jobs.erase(jobs.begin());
            writing = true;
            guard.unlock();
            bool written = SafeFile::write(job.file, job.text);
            if (job.done) SDKMgr::RunOnMain([done = std::move(job.done), written] { done(written); });
            guard.lock();
            writing = false;
            wake.notify_all();
        }
    }
    std::vector<Job> jobs;
    std::thread thread;
    std::mutex lock;
    std::condition_variable wake;
    bool quit = false, writing = false;
};

class LocalGameService : public GameService {
public:
    LocalGameService(std::string folder, LocalServiceScreens screens) : folder(std::move(folder)), screens(std::move(screens)) {}

    void SignIn(std::function<void(bool)> done) override {
        auto file = SafeFile::read(AccountFile());
        if (!file.problem.empty()) return SDKMgr::RunOnMain([done] { done(false); });
        fromJson(jsonRemains(file.Text()), account); // of a damaged one what can be read: the save is bound to its id
        if (account.id.empty()) {
            int number = Util::RandomInt();
            account = {"local-" + std::to_string(number), "Miner " + std::to_string(1000 + number % 9000), {}, {}};
            StoreAccount();
        }
        player = {account.id, account.name, ""};
        signedIn = true;
        SDKMgr::RunOnMain([done] { done(true); });
    }
    void SignOut() override { signedIn = false; }
    const GamePlayer* Player() override { return signedIn ? &player : nullptr; }

    void Load(const std::string& name, std::function<void(bool, const SavedGame&)> done) override {
        auto file = SafeFile::read(CloudPath(name));
        CloudFile cloud;
        bool good = file.problem.empty();
        if (!good) QLog::LogError("the cloud save's file can't be opened: " + file.problem);
        if (auto text = file.Text(); !text.empty() && !fromJson(text, cloud)) { // the player decides what replaces it
            fromJson(jsonRemains(text), cloud);
            if (cloud.data.empty()) cloud.data = text;
        }
        SDKMgr::RunOnMain([done, good, game = SavedGame{cloud.data, cloud.playedSeconds}] { done(good, game); });
    }
    void Save(const std::string& name, const SavedGame& game, std::function<void(bool)> done) override {
        writer.Write(CloudPath(name), toJson(CloudFile{game.playedSeconds, game.data}), std::move(done));
    }
    void Settle() override { writer.Settle(); }

    void PostScore(const std::string&, int64_t value) override { // there is one leaderboard
        if (value <= account.score) return;
        account.score = value;
        StoreAccount();
    }
    void PostAchievement(const std::string& id, double percent) override {
        auto& reached = account.achievements;
        if (percent < 100 || std::count(reached.begin(), reached.end(), id)) return;
        reached.push_back(id);
        StoreAccount();
    }
    void ShowRank() override {
        if (screens.ranking) screens.ranking({{account.name, account.score}});
    }
    void ShowAchievement() override {
        if (screens.awards) screens.awards(account.achievements);
    }

private:
    std::string AccountFile() const { return folder + "/player.json"; }
    std::string CloudPath(const std::string& name) const { return folder + "/" + Files::safeName(name) + ".json"; }
    void StoreAccount() { writer.Write(AccountFile(), toJson(account), nullptr); }

    std::string folder;
    LocalServiceScreens screens;
    Account account;
    GamePlayer player;
    bool signedIn = false;
    Writer writer;
};

} // namespace

std::unique_ptr<GameService> MakeLocalGameService(const std::string& folder, LocalServiceScreens screens) {
    return std::make_unique<LocalGameService>(folder, std::move(screens));
}
