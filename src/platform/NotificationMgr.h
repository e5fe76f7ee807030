#pragma once
#include "core/Singleton.h"
#include "platform/Notice.h"
#include "state/Upward.h"

// Decides what the player is reminded of while the game is closed, and when.
class NotificationMgr : public QSingleton<NotificationMgr> {
public:
    void Set(std::unique_ptr<INotice> backend);
    void Start();         // once the tables are there
    void RefreshNotice(); // the whole schedule anew, also whenever the game is left
    void CancalAllNotice();
    bool NoticeEnable();
    // Asks who wants reminders that his phone forbids; answers with SDKEvent::NoticePopCallBack.
    void CheckPermission(NoticePopPos pos);
    void SendNotification(NotificationType type, DateTime time); // developer command
    static DateTime AwakeTime(DateTime time);                    // moves nights to the morning after

private:
    void OnResume();
    void Schedule(const TableNotification& cfg, DateTime time, int mineId = 0);
    NoticeMsg Message(const TableNotification& cfg, DateTime time, int mineId);
    static bool Holds(NotificationType type, int mineId); // now
    void SignIn(const TableNotification& cfg);
    void Barriers(const TableNotification& cfg);
    void Activities(const TableNotification& cfg);
    void Invest(const TableNotification& cfg);
    std::string WithEmoji(std::string text);
    void Test(std::vector<NoticeMsg> all); // the developer's own, those still to come

    std::unique_ptr<INotice> notice;
    bool started = false, alertSignIn = false;
    std::string askedAt; // who has asked for the permission since the last resume
    std::vector<NoticeMsg> tests;
};
