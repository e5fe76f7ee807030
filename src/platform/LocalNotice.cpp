/*
 * Shows reminders as tips inside the running game. Each new one joins a list, gets a timer and is
 * stored with the others; when a timer fires, the whole list is gone through, and what is due is
 * shown or dropped.
 */
#include "core/Storage.h"
#include "core/constants/LocalKey.h"
#include "platform/Notice.h"
#include "state/Upward.h"
#include "state/save/Timers.h"

namespace {

struct Reminder {
    DateTime time;
    std::string channel, title, text;
    // Left out of FIELDS, as a function can't be stored.
    std::function<bool()> holds;
    FIELDS(Reminder, time, channel, title, text)
};
struct Reminders {
    std::vector<Reminder> list;
    FIELDS(Reminders, list)
};

class LocalNotice : public INotice {
public:
    ~LocalNotice() override { Timers::Remove(this); }
    void Init() override {}
    void Notice(const NoticeMsg& msg) override {
        reminders.list.push_back({msg.time, msg.cfg->ChannelId, msg.title, msg.text, msg.holds});
        Timers::At(this, nextId++, msg.time, [this] { ShowDue(); });
        Store();
    }
    void CancalAllNotice() override {
        Timers::Remove(this);
        reminders.list.clear();
        Store();
    }
    bool IsNoticeEnable() override { return true; } // nothing can forbid the game to speak in its own window
    void AskPermission(const NoticePopParam&, std::function<void(bool set)> answered) override { answered(true); }

private:
    // Over the mine or the map: a pop is being read.
    void ShowDue() {
        if (!Upward::I().PlayerIsFree()) return Timers::At(this, RetryId, DateTime::now().addSeconds(1), [this] { ShowDue(); });
        std::erase_if(reminders.list, [](const Reminder& reminder) {
            // Negative means still to come, so it stays. At 40 seconds late a reminder is shown if
            // it still holds, at 70 it is dropped unseen; the seconds spent waiting for a free
            // player count too.
            double late = DateTime::now() - reminder.time;
            if (late < 0) return false;
            if (late < 60 && (!reminder.holds || reminder.holds()))
                Upward::I().ShowTip(reminder.title); // no pile of old ones after an absence
            return true;
        });
        Store();
    }
    void Store() { QStorage::I().setObject(std::string(LocalKey::KEY_TITLE) + "reminders", reminders); }

    // Apart from the reminders' ids, which count up from 0.
    static constexpr int RetryId = -1;

    Reminders reminders;
    int nextId = 0;
};

} // namespace

std::unique_ptr<INotice> MakeLocalNotice() { return std::make_unique<LocalNotice>(); }
