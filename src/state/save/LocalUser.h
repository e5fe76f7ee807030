#pragma once
#include "core/Json.h"
#include "state/save/LocalUserExtra.h"
#include <optional>

struct UserBaseInfo;

// The head of the save document; `Extra` holds the components as JSON text.
struct LocalUserInfo {
    std::optional<std::string> BindID; // game-service account of this save
    DateTime RegisterTime, LoginTime;
    DateTime SendCloudTime;
    int LoginCount = 0;
    int LoginDayNum = 0; // calendar days on which he played
    std::optional<std::string> RoleName, AvatarURL;
    DateTime NewDayTime;    // last refresh for a new day
    DateTime SeenTime;      // what the clock last showed
    int CalendarDays = 0;   // by which the save's times were moved back, see LocalUserExtra::FollowCalendar
    bool PartsLost = false; // by damage: the cloud's copy may hold them, so the player decides before it is replaced
    DateTime CloudTime;     // SendCloudTime of the last copy in the cloud of which this save has everything
    std::string Extra;
    FIELDS(LocalUserInfo, BindID, RegisterTime, LoginTime, SendCloudTime, LoginCount, LoginDayNum, RoleName, AvatarURL,
           NewDayTime, SeenTime, CalendarDays, PartsLost, CloudTime, Extra)
};

// The signed-in game-service account and the save it holds.
struct GameCenterUserInfo {
    std::string id, name;
    std::optional<std::string> avatarURL;
    std::string cloudData; // empty when the cloud holds nothing
};

// How this save relates to the game-service account.
enum class UserAccountState {
    None = 0,
    SignGameCenter_Unbind = 1,         // the save is bound to no account, the cloud holds a save
    SignGameCenter_Bind_Diff = 2,      // bound to another account
    SignGameCenter_Bind_Same = 3,      // uploads go on
    SignGameCenter_Bind_Time_Diff = 4, // the cloud's save has something that this one lacks
    UnsignGameCenter_Unbind = 5,
    UnsignGameCenter_Bind = 6,
};

// The player.
class LocalUser {
public:
    explicit LocalUser(const std::string& account) : Account(account) {}
    ~LocalUser();
    void Load(const std::string& content); // the save document; one that can't be read gives a new player
    // A save as it stands, for a look at it. Null, and `error` says why, when any of it is damaged.
    static std::unique_ptr<LocalUser> Read(const std::string& save, std::string& error);

    std::string toJson();
    UserBaseInfo ParseToUserInfo() const;

    void Login();
    void Update(double dt);         // every frame
    void OnTimeChange(double time); // the clock jumped by `time` seconds, or the game slept so long
    DateTime NextNewDay() const;    // when offers, missions and meetings are renewed
    // Whether anything in this save can have happened then. What is damaged may claim to be of the year 9000.
    bool CanHaveSeen(DateTime time) const;

    // Queues a reply under its event's name; it is delivered in the next frame.
    template <class T> void SendMessage(const char* title, T message) { Send(title, AnyRecord::Of(std::move(message))); }

    void CompareData(const GameCenterUserInfo& cloud);
    void OnUploaded(const LocalUserInfo& copy); // the cloud has it
    bool SynchronizeCloudData();                // takes the cloud's save; false, and nothing changes, when it can't be read
    void LogOutGameCenter();

    bool AlreadyLogin = false;
    std::string Account;
    LocalUserInfo Info;
    std::unique_ptr<LocalUserExtra> Extra;
    UserAccountState AccountState = UserAccountState::UnsignGameCenter_Unbind;

private:
    static void Send(const char* title, AnyRecord message);
    void ReadContents();
    void InitDefaultData();
    void PassTime(double jump);
    void BindTo(const GameCenterUserInfo* account);
    bool Knows(const LocalUserInfo& copy);
    bool SetLastLoginTime(DateTime now); // true on a new day

    double updateDeltaTime = 0; // towards the next second
};
