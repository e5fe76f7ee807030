#pragma once
#include <string>

// A JSON file that must never be lost. It ends with a checksum, and what it held before stays beside it as
// `path`.before. So damage is noticed, and an older copy takes its place. Files without a checksum are read as well.
struct SafeFile {
    std::string text;      // empty: there is none
    std::string problem;   // there is a file that the system doesn't let us read; leave it alone
    bool fromCopy = false; // the file itself was damaged or gone
    bool damaged = false;  // so was every copy: make the best of the text

    static constexpr const char* Checksum = "checksum"; // the name of the object's last member

    static SafeFile read(const std::string& path);
    static bool write(const std::string& path, const std::string& text);
    static void renewCopy(const std::string& path); // the copy beside it holds the same again
};
