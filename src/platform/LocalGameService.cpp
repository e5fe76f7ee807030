/*
 * Stands in for an online game service with files in a folder: one for the account with its score
 * and achievements, and one for each named save. The account is read directly at sign-in, while
 * loads, saves and account writes queue up for a single worker thread. Results of signing in,
 * loading and saving come back through SDKMgr::RunOnMain. Settle waits until the queue is done,
 * and destroying the service finishes it too.
 */
#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include "core/SafeFile.h"
#include "core/Util.h"
#include "platform/GameService.h"
#include "platform/SDKMgr.h"
#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <thread>

namespace {

struct Account { // player.json
    std::string id;
    std::vector<std::string> achievements; // reached ones
    int64_t score = 0;
    FIELDS(Account, id, achievements, score)
};

// "#3864", the same in all languages.
std::string NameOf(const Account& account) {
    // "local-11864" gives 11864 % 9000 = 2864 and so "#3864"; the result has four digits for
    // whatever id. Without a dash, find gives npos, npos + 1 is 0, and the number is read from the
    // start.
    const unsigned long number = std::strtoul(account.id.c_str() + account.id.find('-') + 1, nullptr, 10);
    return "#" + std::to_string(1000 + number % 9000);
}

struct CloudFile {
    double playedSeconds = 0;
    std::string data;
    FIELDS(CloudFile, playedSeconds, data)
};

// Does one job after another beside the game, so that no frame waits for the disk.
class Aside {
public:
    ~Aside() {
        {
            // Loop returns only when no job is left, so those queued before this still run and the
            // join waits for them.
            std::lock_guard guard(lock);
            quit = true;
        }
        wake.notify_all();
        if (thread.joinable()) thread.join();
    }
    void Do(std::function<void()> job) {
        std::lock_guard guard(lock);
        jobs.push_back(std::move(job));
        if (!thread.joinable()) thread = std::thread([this] { Loop(); });
        wake.notify_all();
    }
    void Settle() {
        std::unique_lock guard(lock);
        // An empty queue isn't enough, as the job in hand has already left it; busy covers that
        // one. A job must not call this, for it would wait for its own end.
        wake.wait(guard, [this] { return jobs.empty() && !busy; });
    }

private:
    void Loop() {
        std::unique_lock guard(lock);
        while (true) {
            wake.wait(guard, [this] { return quit || !jobs.empty(); });
            if (jobs.empty()) return;
            auto job = std::move(jobs.front());
            jobs.pop_front();
            busy = true;
            guard.unlock();
            job();
            // Frees what the job captured while the lock is open and busy still set, so that
            // nothing of it is left when Settle returns.
            job = nullptr;
            guard.lock();
            busy = false;
            wake.notify_all();
        }
    }
    std::deque<std::function<void()>> jobs;
    std::thread thread;
    std::mutex lock;
    std::condition_variable wake;
    bool quit = false, busy = false;
};

// Returns what the system says when it can't be opened.
std::string ReadCloud(const std::string& path, SavedGame& game) {
    auto file = SafeFile::read(path);
    CloudFile cloud;
    if (auto text = file.Text(); !text.empty() && !fromJson(text, cloud)) { // the player decides what replaces it
        // What can still be read of a damaged file comes first. If that yields no data, the whole
        // text is handed on as data, so that the file doesn't pass for an empty save.
        fromJson(jsonRemains(text), cloud);
        if (cloud.data.empty()) cloud.data = text;
    }
    game = {std::move(cloud.data), cloud.playedSeconds};
    return file.problem;
}

class LocalGameService : public GameService {
public:
    LocalGameService(std::string folder, LocalServiceScreens screens) : folder(std::move(folder)), screens(std::move(screens)) {}

    void SignIn(std::function<void(bool)> done) override {
        auto file = SafeFile::read(AccountFile());
        // A file that can't be opened ends the sign-in here. Going on would find no id, make a new
        // account and store it in the old one's place.
        if (!file.problem.empty()) return SDKMgr::RunOnMain([done] { done(false); });
        fromJson(jsonRemains(file.Text()), account); // of a damaged one what can be read: the save is bound to its id
        if (account.id.empty()) {
            account = {"local-" + std::to_string(Util::RandomInt()), {}, {}};
            StoreAccount();
        }
        player = {account.id, NameOf(account), ""};
        signedIn = true;
        SDKMgr::RunOnMain([done] { done(true); });
    }
    void SignOut() override { signedIn = false; }
    const GamePlayer* Player() override { return signedIn ? &player : nullptr; }

    void Load(const std::string& name, std::function<void(bool, const SavedGame&)> done) override {
        // Loads and saves share one queue, so a load asked for after a save runs after it. The job
        // holds its own path and callback and doesn't touch the service.
        aside.Do([path = CloudPath(name), done = std::move(done)] {
            auto game = std::make_shared<SavedGame>();
            auto problem = ReadCloud(path, *game);
            SDKMgr::RunOnMain([done, game, problem] {
                if (!problem.empty()) QLog::LogError("the cloud save's file can't be opened: " + problem);
                done(problem.empty(), *game);
            });
        });
    }
    void Save(const std::string& name, const SavedGame& game, std::function<void(bool)> done) override {
        auto cloud = std::make_shared<CloudFile>(game.playedSeconds, game.data);
        aside.Do([path = CloudPath(name), cloud, done = std::move(done)] {
            bool written = SafeFile::write(path, toJson(*cloud));
            SDKMgr::RunOnMain([done, written] { done(written); });
        });
    }
    void Settle() override { aside.Settle(); }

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
        if (screens.ranking) screens.ranking({{player.name, account.score}});
    }
    void ShowAchievement() override {
        if (screens.awards) screens.awards(account.achievements);
    }

private:
    std::string AccountFile() const { return folder + "/player.json"; }
    std::string CloudPath(const std::string& name) const { return folder + "/" + Files::safeName(name) + ".json"; }

    // Each level counts, so it changes quickly: what was written meanwhile is out of date.
    void StoreAccount() {
        // Each change takes the next number, and a job writes only if its number is still the
        // latest. If changes 1, 2 and 3 are made before the worker gets to them, the first two
        // jobs do nothing and the third writes the file once. The text is made here, so the worker
        // never reads account while the game changes it.
        int mine = ++*accountChanges;
        aside.Do([file = AccountFile(), text = toJson(account), mine, latest = accountChanges] {
            if (mine == *latest) SafeFile::write(file, text);
        });
    }

    std::string folder;
    LocalServiceScreens screens;
    Account account;
    GamePlayer player;
    bool signedIn = false;
    std::shared_ptr<std::atomic<int>> accountChanges = std::make_shared<std::atomic<int>>(0);
    // As the last member it is destroyed first, and the waiting jobs are finished before the rest
    // of the service goes.
    Aside aside;
};

} // namespace

std::unique_ptr<GameService> MakeLocalGameService(const std::string& folder, LocalServiceScreens screens) {
    return std::make_unique<LocalGameService>(folder, std::move(screens));
}
