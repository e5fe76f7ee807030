#include "state/save/CloudData.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "state/save/LocalData.h"
#include <utility>

namespace {
std::unique_ptr<LocalUser> copy;
std::string cloudString;
bool isRead = true;
OnReset reset([] { CloudData::ParseCloudData(""); });
} // namespace

void CloudData::ParseCloudData(const std::string& text) {
    if (text == cloudString) return;
    copy = nullptr;
    cloudString = text;
    isRead = text.empty();
}

// A frame's work, and nobody compares what was uploaded just now.
const LocalUser* CloudData::Copy() {
    if (std::exchange(isRead, true)) return copy.get();
    std::string error;
    copy = LocalUser::Read(cloudString, error);
    if (!copy) {
        // The player's other device may still make sense of it, so it stays where it is; and a copy stays here.
        QLog::LogError("the cloud save can't be read: " + error);
        LocalData::KeepUnreadable("Cloud", cloudString);
    }
    return copy.get();
}

const LocalUserInfo* CloudData::Info() { return Copy() ? &copy->Info : nullptr; }
const std::string& CloudData::CloudString() { return cloudString; }
const CompRecord& CloudData::Record() {
    static const CompRecord none;
    return Copy() ? copy->Extra->GetComp<CompRecord>() : none;
}
