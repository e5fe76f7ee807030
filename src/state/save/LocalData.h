#pragma once
#include "core/Reset.h"
#include "state/save/LocalUser.h"

struct CompRecord;

// Counts what happens to the player's state: who remembers the count sees at a glance whether what he shows still holds.
struct StateChanges {
    int state = 0;  // a request, an absence, another clock, a new day, or something that ended by itself
    int wallet = 0; // any amount of cash, also what the mine earns
    int player = 0; // his whole state gave way to another one, or he has to log in again
    bool operator==(const StateChanges&) const = default;
};

// The way to the player's state: loads it on first use, saves it, and runs what happens to it over time.
class LocalData {
public:
    // The loaded player. Loads the save of `account` when none is loaded or another account is.
    static LocalUser& GetUser(const std::string& account = "");
    template <class T> static T& GetComp() { return GetUser().Extra->GetComp<T>(); }
    static bool HasUser(); // loaded and logged in

    static void Update(double dt);                                     // every frame
    static void Save() { needSave = isDirty = true, changes.state++; } // soon; every request does it, and windows look again
    static void SaveIncome() { hasEarned = isDirty = true; } // within seconds: a start pays the time since the last save
    static void TrySave();                                   // every frame: writes at most once a second
    static void ForceSave();
    static void Flush();        // on pause and quit: returns when the save is on the disk
    static void KeepPurchase(); // ... and it goes to the cloud at once, where it may: he may go on with his other phone

    static const StateChanges& Changes() { return changes; }
    static void WalletChanged() { changes.wallet++; }

    static void Logout(bool withClearUserData);
    static void ReLogin(bool withClearUserData);
    static void TryToEnterGameScene(int mineId);

    static void RecordLevel(int levels);
    static void RecordCash(CashType type, double num);
    static void RecordAward(const std::string& id);

    // Time
    static void OnUserChangeTime(double time); // the clock jumped, or the game slept so long
    static void CheckTime();                   // at every entry into a mine

    // Game service and cloud save
    static void BindGameCenter(const GameCenterUserInfo& info); // the account as read just now
    static bool MayUpload();                                    // the cloud's copy has nothing that this save lacks
    static void AskAboutCloud();                                // which of the two shall go on
    static void SynchronizeCloudData();                         // takes the cloud's save
    static void KeepLocalData();                                // ... or leaves it: this one goes on, and into the cloud
    static void OnUploaded(std::string save);
    static void LogOutGameCenter();
    static const GameCenterUserInfo* GameCenterInfo() { return gameCenterInfo.get(); }

    // Writes the save as a file to send with a problem report; false when it can't be done.
    static bool OutPutData(bool encrypt);
    // The save in such a file's text. None, and `problem` says why, when it is damaged or something else.
    static std::optional<std::string> ReadReport(const std::string& file, std::string& problem);

    // Part of the save can't be read: `place` goes to the log, the player is told, and the cloud's copy stays.
    static void OnDamage(const std::string& part, const std::string& text, const std::string& place);
    // Text that can't be read is kept under a settings key of its own before anything replaces it.
    static void KeepUnreadable(const std::string& name, const std::string& text);

private:
    static void ForgetPlayer();
    static void Load(const std::string& account);
    static void CompareLocalAndCloudData();
    static void PostProgress();
    static void CloudTurn();
    static void Upload();
    static void Store(std::string save);

    static OnReset reset;
    static inline std::unique_ptr<LocalUser> data;
    static inline std::unique_ptr<GameCenterUserInfo> gameCenterInfo;
    static inline DateTime lastCloudTurn;    // uploaded then, or asked
    static inline double localSaveTimer = 0; // until the next write
    static inline bool partsLost = false;    // noticed before or during the load
    static inline bool needSave = false, hasEarned = false;
    static inline bool isDirty = false; // changed since the last upload
    static inline StateChanges changes;
};
