#pragma once
#include "core/Json.h"
#include "core/Singleton.h"
#include <atomic>
#include <condition_variable>
#include <map>
#include <memory>
#include <string>
#include <thread>
#include <utility>

struct SafeFile;

// The stored settings: a flat map of keys that outlives the process (the save lies here too).
// It is written by a thread of its own, so that no frame waits for the disk.
class QStorage : public QSingleton<QStorage> {
public:
    ~QStorage() override;

    void setBool(const std::string& key, bool value); // kept as "True" or "False" under key + "Bool"
    bool getBool(const std::string& key, bool missing = false);
    void setInt(const std::string& key, int value);
    int getInt(const std::string& key, int missing = 0);
    void setFloat(const std::string& key, float value);
    float getFloat(const std::string& key, float missing = 0);
    void setString(const std::string& key, std::string value);
    std::string getString(const std::string& key, const std::string& missing = "");
    template <class T> void setObject(const std::string& key, const T& value) { setString(key, toJson(value)); }
    template <class T> void setObject(const std::string& key, const Ref<T>& value) { // null: what was there stays
        if (value) setObject(key, *value);
    }
    template <class T> Ref<T> getObject(const std::string& key) {
        auto text = getString(key);
        auto value = std::make_shared<T>();
        return !text.empty() && fromJson(text, *value) ? value : nullptr;
    }
    bool hasKey(const std::string& key);
    void deleteKey(const std::string& key);
    void clear();

    enum class Opened {
        Good,
        FromCopy,   // something was damaged; at most what was written last is missing
        MaybeOld,   // so was what was written since; some minutes may be missing, or more
        Damaged,    // no copy is whole; what can still be read is there
        InUse,      // by another running game
        Unreadable, // it exists, but the system doesn't let us read it
    };
    // How far the player is by a value, and when he was; {} for a value that says nothing of it.
    using Progress = std::pair<double, double> (*)(const std::string& key, const std::string& text);
    // Reads what `file` holds and keeps it up to date from now on; of copies that don't fit together the one with most
    // progress. Without it nothing is written, nor after InUse and Unreadable: what lies there stays.
    Opened open(const std::string& file, Progress progress = nullptr);
    const std::string& Problem() const { return problem; } // why it is unreadable, in the system's words

    void commit();                                 // hands changes to the writer thread; called once per frame
    void settle();                                 // returns when everything is on the disk, or can't be written
    void flush();                                  // the same at a pause: then the file itself and its copy are up to date, too
    bool WriteFails() const { return writeFails; } // the old file stays, and it is tried again and again
    std::map<std::string, std::string> all();      // for the driver

private:
    struct Value {
        char type; // 'i', 'f' or 's'
        std::shared_ptr<const std::string> text;
    };
    using Values = std::map<std::string, Value>;
    void set(const std::string& key, char type, std::string text);
    const std::string* get(const std::string& key);
    void read(const std::string& text);
    Opened readMost(const SafeFile& found, Progress progress);
    void close();
    void writeLoop();
    static std::string encode(const Values& values);

    Values values;
    bool dirty = false;
    std::string file, problem;
    int lock = -1; // held on a file beside it as long as it is open

    std::thread writer;
    std::mutex mutex;
    std::condition_variable wake, done;
    std::shared_ptr<const Values> pending; // not on the disk yet
    std::shared_ptr<const Values> unfiled; // so far only written small, beside the file
    bool filing = true;                    // for the writer: the file itself, too; at first always
    bool due = false, quit = false;        // for the writer: write now; end
    std::atomic<bool> writeFails = false;
};
