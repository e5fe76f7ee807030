/*
 * Hands each text to the listener, or without one prints warnings and errors to stderr and drops
 * the rest.
 */
#include "core/Log.h"
#include <cstdio>
#include <mutex>

static std::mutex writing; // tables and pictures are read on several threads
static QLog::LogHandle handle = nullptr;

void QLog::OnLog(LogHandle h) {
    std::scoped_lock lock(writing);
    handle = h;
}

void QLog::write(QLogLevel level, const std::string& text) {
    std::scoped_lock lock(writing);
    // Runs under the lock, so the listener must not log itself.
    if (handle) return handle(text, level);
    if (level == QLogLevel::Warning || level == QLogLevel::Error)
        fprintf(stderr, "%s: %s\n", level == QLogLevel::Error ? "error" : "warning", text.c_str());
}
