#include "core/Log.h"
#include <atomic>
#include <cstdio>

static std::atomic<QLog::LogHandle> handle;

void QLog::OnLog(LogHandle h) { handle = h; }

void QLog::write(QLogLevel level, const std::string& text) {
    if (auto h = handle.load()) return h(text, level);
    if (level == QLogLevel::Warning || level == QLogLevel::Error)
        fprintf(stderr, "%s: %s\n", level == QLogLevel::Error ? "error" : "warning", text.c_str());
}
