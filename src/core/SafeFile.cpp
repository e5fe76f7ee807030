#include "core/SafeFile.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include <zlib.h>

static const std::string Mark = std::string("\"") + SafeFile::Checksum + "\":\"";

static std::string checksum(const std::string& text, size_t length) {
    char sum[9];
    snprintf(sum, sizeof sum, "%08lx", crc32(0, reinterpret_cast<const Bytef*>(text.data()), uInt(length)));
    return sum;
}

static bool isWhole(const std::string& text) {
    size_t mark = text.rfind(Mark);
    if (mark == text.npos) return isJson(text);
    return text.compare(mark, text.npos, Mark + checksum(text, mark) + "\"}\n") == 0;
}

SafeFile SafeFile::read(const std::string& path) {
    SafeFile found;
    auto text = Files::read(path, &found.problem);
    if (!found.problem.empty() || (text && isWhole(*text))) return found.text = text.value_or(""), found;
    // A power cut may have come between the two renames of a write: then the newest copy is whole in ".new".
    for (auto ending : {".new", ".before"})
        if (auto copy = Files::read(path + ending); copy && isWhole(*copy)) {
            QLog::LogWarning(path + (text ? " is damaged" : " is gone") + "; read from its copy " + ending);
            found.text = std::move(*copy);
            found.fromCopy = text || ending != std::string(".new");
            return found;
        }
    if (text) QLog::LogError(path + " is damaged, and there is no good copy");
    found.damaged = text.has_value();
    found.text = text.value_or("");
    return found;
}

bool SafeFile::write(const std::string& path, const std::string& text) {
    size_t end = text.rfind('}');
    std::string sealed = text.substr(0, end);
    if (end > 1) sealed += ",\n";
    sealed += Mark + checksum(sealed, sealed.size()) + "\"}\n";
    // A damaged file must not push the good copy out.
    auto old = Files::read(path);
    return Files::writeAtomic(path, sealed, path + (old && !isWhole(*old) ? ".damaged" : ".before"));
}

void SafeFile::renewCopy(const std::string& path) {
    if (auto text = Files::read(path); text && isWhole(*text)) Files::writeAtomic(path + ".before", *text);
}
