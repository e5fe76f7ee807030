#pragma once
#include <string>

enum class QLogLevel { Log, Warning, Error, Event };

// Warnings and errors reach the terminal. Never log the save or an account.
class QLog {
public:
    static void Log(const std::string& text) { write(QLogLevel::Log, text); }
    static void LogWarning(const std::string& text) { write(QLogLevel::Warning, text); }
    static void LogError(const std::string& text) { write(QLogLevel::Error, text); }
    static void LogEvent(const std::string& text) { write(QLogLevel::Event, text); }

    using LogHandle = void (*)(const std::string& text, QLogLevel level);
    static void OnLog(LogHandle handle); // tests listen here; null ends it

private:
    static void write(QLogLevel level, const std::string& text);
};
