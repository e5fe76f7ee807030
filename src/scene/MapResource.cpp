/*
 * Turns a JSON asset into a scenery record, logging a failure rather than passing it on.
 */
#include "scene/MapResource.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include "scene/appearance/SceneryRecords.h"

template <class T> T LoadSceneryRecord(const std::string& path) {
    T record;
    std::string error = "not found";
    auto text = Files::asset(path + ".json");
    // A missing file skips the parsing, so the error still reads "not found".
    if (!text || !fromJson(*text, record, &error)) QLog::LogError("scenery " + path + ": " + error);
    return record;
}
// The template's body is visible only here, so another record type needs its own line.
template MapResource LoadSceneryRecord(const std::string&);
template MapResourceDecorateSprite LoadSceneryRecord(const std::string&);
template MapResourceTierBase LoadSceneryRecord(const std::string&);
template MapResourceHouse LoadSceneryRecord(const std::string&);
template MapResourceShaft LoadSceneryRecord(const std::string&);
template MapResourceDecorate LoadSceneryRecord(const std::string&);
