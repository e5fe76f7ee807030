#pragma once
#include "core/Json.h"
#include "core/Singleton.h"
#include <condition_variable>
#include <map>
#include <memory>
#include <string>
#include <thread>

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
    void setString(const std::string& key, const std::string& value);
    std::string getString(const std::string& key, const std::string& missing = "");
    template <class T> void setObject(const std::string& key, const T& value) { setString(key, toJson(value)); }
    template <class T> Ref<T> getObject(const std::string& key) {
        auto text = getString(key);
        auto value = std::make_shared<T>();
        return !text.empty() && fromJson(text, *value) ? value : nullptr;
    }
    bool hasKey(const std::string& key);
    void deleteKey(const std::string& key);
    void clear();

    // Reads what `file` holds and keeps it up to date from now on; without it nothing is written.
    void open(const std::string& file);
    void commit(); // hands changes to the writer thread; called once per frame
    void flush();  // returns when everything is on the disk
    std::map<std::string, std::string> all(); // for the driver

private:
    struct Value {
        char type; // 'i', 'f' or 's'
        std::shared_ptr<const std::string> text;
    };
    using Values = std::map<std::string, Value>;
    void set(const std::string& key, char type, std::string text);
    const std::string* get(const std::string& key);
    void writeLoop();
    static std::string encode(const Values& values);

    Values values;
    bool dirty = false;
    std::string file;

    std::thread writer;
    std::mutex mutex;
    std::condition_variable wake, done;
    std::unique_ptr<Values> pending;
    bool writing = false, quit = false;
};
