// What the game asks of the device: nothing leaves it here, it is only noted.
#include "driver/Child.h"
#include "driver/Commands.h"
#include "platform/DeviceMgr.h"

// NotingDevice appends to it and the command links reports it whole; nothing empties it, so each
// reply repeats the earlier entries.
static std::vector<std::string> opened;

namespace {
class NotingDevice : public DeviceService {
public:
    explicit NotingDevice(std::unique_ptr<DeviceService> real) : real(std::move(real)) {}
    void OpenUrl(const std::string& url) override { opened.push_back(url); }
    // The body of the mail is dropped. With a file the note reads like "mail to a: b with c";
    // without one it ends after the title.
    void SendEmail(const std::string& to, const std::string& title, const std::string&, const std::string& file) override {
        opened.push_back("mail to " + to + ": " + title + (file.empty() ? "" : " with " + file));
    }
    void Share(const std::string& text) override { opened.push_back("share " + text); }
    NetReach Reach() override { return real->Reach(); }
    std::string Info(PhoneTag tag) override { return real->Info(tag); }

private:
    std::unique_ptr<DeviceService> real;
};
} // namespace

// The local device is wrapped rather than dropped, as Reach and Info still get their answers from
// it.
void NoteLinks() { DeviceMgr::Set(std::make_unique<NotingDevice>(MakeLocalDevice())); }

static Command links("links", [](GameApp&, Words&, json& reply) { reply["links"] = opened; });
