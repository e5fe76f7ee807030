#include "state/save/IUserComp.h"
#include "state/save/LocalData.h"

bool ReadComp(const std::string& data, void* fresh, const Type& type) {
    if (data.empty() || data == "null") return false;
    std::string error;
    if (fromJson(data, fresh, type, &error)) return true;
    LocalData::OnDamage(type.name, data, error);
    return isJson(data); // then all that fits was read
}
