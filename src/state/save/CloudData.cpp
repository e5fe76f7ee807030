#include "state/save/CloudData.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "state/save/LocalData.h"

namespace {
std::unique_ptr<LocalUserInfo> info;
std::string cloudString;
CompRecord record;
OnReset reset([] { CloudData::ParseCloudData(""); });
}

void CloudData::ParseCloudData(const std::string& text) {
    info = nullptr;
    record = {};
    cloudString = text;
    if (text.empty()) return;

    auto read = std::make_unique<LocalUserInfo>();
    std::string error;
    if (!fromJson(text, *read, &error)) {
        // The player's other device may still make sense of it, so it stays where it is; and a copy stays here.
        QLog::LogError("the cloud save can't be read: " + error);
        LocalData::KeepUnreadable("Cloud", text);
        return;
    }
    info = std::move(read);
    std::vector<std::pair<std::string, std::string>> members;
    jsonMembers(info->Extra, members);
    for (auto& [name, value] : members)
        if (name == "CompRecord" && !ReadComp(value, record)) record = {};
}

const LocalUserInfo* CloudData::Info() { return info.get(); }
const std::string& CloudData::CloudString() { return cloudString; }
const CompRecord& CloudData::Record() { return record; }
