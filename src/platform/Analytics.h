#pragma once
#include "state/Upward.h"
#include <memory>

// Where named events and the marks for crash reports go. A phone's own service takes the place of the local log.
class AnalyticsService {
public:
    virtual ~AnalyticsService() = default;
    virtual void LogEvent(const std::string& name, const std::vector<EventParam>& params) = 0;
    virtual void SetKeyValue(const std::string& key, const std::string& value) = 0; // how far the game has come
    // To whoever tells which adverts bring players that stay.
    virtual void LogAttribution(const std::string& name, const std::vector<EventParam>& params) = 0;
};

// The platform's side of FireBaseSDK. Without a service events go nowhere.
struct Analytics {
    static void Set(std::unique_ptr<AnalyticsService> service);
    static void LogEvent(const std::string& name, const std::vector<EventParam>& params = {});
    static void SetKeyValue(const std::string& key, const std::string& value);
    static void LogAttribution(const std::string& name, const std::vector<EventParam>& params = {});
};

// Writes a line of JSON for each event into a file. It holds what was done and never by whom.
std::unique_ptr<AnalyticsService> MakeLocalAnalytics(const std::string& file);
