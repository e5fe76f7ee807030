#pragma once
#include <string>
#include <vector>

// A JSON file that must never be lost. It ends with a checksum, and a copy stays beside it as `path`.before. So damage is
// noticed, and what is whole takes its place; what isn't stays as `path`.damaged, for somebody who knows more. Files
// without a checksum are read as well.
// A file that changes every second is written small in between, as `path`.latest.
struct SafeFile {
    std::string text;                 // empty: there is none
    std::string problem;              // there is a file that the system doesn't let us read; leave it alone
    bool fromCopy = false;            // the file itself was damaged or gone
    std::vector<std::string> remains; // so was every copy: what each still holds; `text` is the first

    static constexpr const char* Checksum = "checksum"; // the name of the object's last member

    static SafeFile read(const std::string& path);
    static bool write(const std::string& path, const std::string& text);
    static bool writeLatest(const std::string& path, const std::string& text);
    static void renewCopy(const std::string& path); // the copy beside it holds the same again
};
