/*
 * Static calls hand events, key values and attributions to the one service held here, and do
 * nothing while none is set. The service defined further down turns each call into one JSON object
 * and appends it as a line to a file. All its calls end in the same writing step, so the encoding
 * rules stand in one place.
 */
#include "platform/Analytics.h"
#include "core/Log.h"
#include "core/Reset.h"
#include <cstdio>
#include <filesystem>
#include <nlohmann/json.hpp>

static std::unique_ptr<AnalyticsService> service;
static OnReset reset([] { service = nullptr; });

void Analytics::Set(std::unique_ptr<AnalyticsService> s) { service = std::move(s); }

void Analytics::LogEvent(const std::string& name, const std::vector<EventParam>& params) {
    if (service) service->LogEvent(name, params);
}

void Analytics::SetKeyValue(const std::string& key, const std::string& value) {
    if (service) service->SetKeyValue(key, value);
}

void Analytics::LogAttribution(const std::string& name, const std::vector<EventParam>& params) {
    if (service) service->LogAttribution(name, params);
}

namespace {

class LocalAnalytics : public AnalyticsService {
    static constexpr uintmax_t Limit = 2 << 20; // a full log is kept once more under another name

public:
    explicit LocalAnalytics(const std::string& name) {
        std::error_code none;
        // For a missing file file_size returns the largest value and sets the error, so the size
        // test alone would pass; !none then stops the rename. The size is looked at only here: a
        // log in use may grow past 2 << 20 = 2097152 bytes until the next one is constructed.
        if (std::filesystem::file_size(name, none) > Limit && !none) std::filesystem::rename(name, name + ".old", none);
        file = fopen(name.c_str(), "ae");
        if (file) setvbuf(file, nullptr, _IOLBF, 4096); // each line is there after a crash
        else QLog::LogWarning("cannot write " + name);
    }
    ~LocalAnalytics() override {
        if (file) fclose(file);
    }
    void LogEvent(const std::string& name, const std::vector<EventParam>& params) override { Write("event", name, params); }
    void LogAttribution(const std::string& name, const std::vector<EventParam>& params) override {
        Write("attribution", name, params);
    }
    void SetKeyValue(const std::string& key, const std::string& value) override {
        Write({{"at", DateTime::now().toText()}, {"key", key}, {"value", value}});
    }

private:
    void Write(const char* kind, const std::string& name, const std::vector<EventParam>& params) {
        nlohmann::ordered_json line{{"at", DateTime::now().toText()}, {kind, name}};
        for (auto& p : params) {
            // A parameter named like a key already in the line, such as "at", replaces that value.
            // A number keeps its whole part only: "3.7" is written as 3.
            if (p.isNumber) line[p.name] = strtoll(p.value.c_str(), nullptr, 10);
            else line[p.name] = p.value;
        }
        Write(line);
    }
    void Write(const nlohmann::ordered_json& line) {
        // Without the replace handler, dump throws on text that is not valid UTF-8.
        if (file) fprintf(file, "%s\n", line.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace).c_str());
    }
    FILE* file = nullptr;
};

} // namespace

std::unique_ptr<AnalyticsService> MakeLocalAnalytics(const std::string& file) { return std::make_unique<LocalAnalytics>(file); }
