/*
 * Reads a component's saved text, reporting damage before it salvages what it can; empty or "null"
 * text fails without a report.
 */
#include "state/save/IUserComp.h"
#include "state/save/LocalData.h"

bool ReadComp(const std::string& data, void* fresh, const Type& type) {
    if (data.empty() || data == "null") return false;
    std::string error;
    if (fromJson(data, fresh, type, &error)) return true;
    LocalData::OnDamage(type.name, data, error);
    if (!isJson(data)) fromJson(jsonRemains(data), fresh, type);
    return data.starts_with('{'); // then all that fits was read
}
