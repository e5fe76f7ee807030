#include "state/save/CloudData.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "state/save/LocalData.h"

namespace {
std::unique_ptr<LocalUser> copy;
std::string cloudString;
OnReset reset([] { CloudData::ParseCloudData(""); });
} // namespace

void CloudData::ParseCloudData(const std::string& text) {
    if (text == cloudString) return;
    copy = nullptr;
    cloudString = text;
    if (text.empty()) return;

    auto read = std::make_unique<LocalUser>("Cloud");
    read->Extra = std::make_unique<LocalUserExtra>(*read);
    std::string error = "parts are missing";
    if (fromJson(text, read->Info, &error) && read->Extra->ReadAsItStands(read->Info.Extra)) copy = std::move(read);
    else {
        // The player's other device may still make sense of it, so it stays where it is; and a copy stays here.
        QLog::LogError("the cloud save can't be read: " + error);
        LocalData::KeepUnreadable("Cloud", text);
    }
}

const LocalUser* CloudData::Copy() { return copy.get(); }
const LocalUserInfo* CloudData::Info() { return copy ? &copy->Info : nullptr; }
const std::string& CloudData::CloudString() { return cloudString; }
const CompRecord& CloudData::Record() {
    static const CompRecord none;
    return copy ? copy->Extra->GetComp<CompRecord>() : none;
}
