#pragma once
#include <string>
#include <vector>

// A JSON file that must never be lost. It ends with a checksum, and a copy stays beside it as `path`.before. So damage is
// noticed, and what is whole takes its place; what isn't stays as `path`.damaged, for somebody who knows more. Files
// without a checksum are read as well.
// A file that changes every second is written small in between, as `path`.latest; the one before that stays, too.
struct SafeFile {
    // What is true of a copy that is read.
    enum class State {
        Good,
        FromCopy, // something was damaged: at most what was written last is missing
        MaybeOld, // so was what was written since: some minutes may be missing, or more
        Damaged,  // this is what can still be read
    };
    struct Copy {
        std::string text;
        State state = State::Good;
    };
    std::vector<Copy> copies; // None: there is no file. Several: nothing tells which is right but what they hold
    std::string problem;      // there is a file that the system doesn't let us read; leave it alone
    std::string Text() const { return copies.empty() ? "" : copies[0].text; }

    static constexpr const char* Checksum = "checksum"; // the name of the object's last member

    static SafeFile read(const std::string& path);
    static bool write(const std::string& path, const std::string& text);
    static bool writeLatest(const std::string& path, const std::string& text);
    // After a kill: makes up for renames that were still due, before the next write takes their place.
    static void finishWrites(const std::string& path);
    static void renewCopy(const std::string& path);                                // the copy beside it holds the same again
    static void putAside(const std::string& path, const std::string& ending = ""); // that one of them, as `path`.damaged
};
