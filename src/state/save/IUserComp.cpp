#include "state/save/IUserComp.h"
#include "core/Log.h"
#include "state/save/LocalData.h"

bool ReadComp(const std::string& data, void* fresh, const Type& type) {
    if (data.empty() || data == "null") return false;
    std::string error;
    if (fromJson(data, fresh, type, &error)) return true;
    QLog::LogError(std::string("parse ") + type.name + " error! -- " + error);
    LocalData::KeepUnreadable(type.name, data);
    return false;
}
