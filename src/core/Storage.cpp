/*
 * Keeps a flat map of typed texts in memory and lets a thread of its own bring it to the disk.
 * Setters change only the map and mark it dirty; commit() hands a snapshot to writeLoop(), which
 * writes it small beside the file and now and then into the file itself. open() takes the lock,
 * has SafeFile look for copies and picks one of them. The map and dirty have no lock and belong to
 * the caller's thread, while snapshots and the writer's flags are shared under the mutex.
 */
#include "core/Storage.h"
#include "core/Files.h"
#include "core/Log.h"
#include "core/SafeFile.h"
#include <algorithm>
#include <cerrno>
#include <charconv>
#include <fcntl.h>
#include <nlohmann/json.hpp>
#include <sstream>
#include <sys/file.h>
#include <unistd.h>
#include <utility>

static constexpr auto RetryEvery = std::chrono::seconds(3);
static constexpr auto FileEvery = std::chrono::minutes(5);

QStorage::~QStorage() {
    // This comes before quit, because its flush still needs the writer: once quit is set, the loop
    // ends without writing what is pending.
    close();
    {
        std::lock_guard guard(mutex);
        quit = true;
    }
    wake.notify_all();
    if (writer.joinable()) writer.join();
}

// The lock ends with the process, however it ends; but one that was killed may still take a moment to go.
static int lockBeside(const std::string& file, bool& taken) {
    // O_CLOEXEC keeps a program started from here from inheriting the descriptor; it would hold
    // the lock even after this process ended.
    int lock = open((file + ".lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    auto isTaken = [&] { return lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; };
    for (int tries = 0; (taken = isTaken()) && tries < 40; tries++) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return lock;
}

void QStorage::close() {
    flush();
    if (lock >= 0) ::close(lock);
    lock = -1;
    file.clear();
    values.clear();
    dirty = false;
    std::lock_guard guard(mutex);
    // After failed writes snapshots may be left. They are dropped, or they would end up in the
    // file that is opened next.
    pending = unfiled = nullptr;
    filing = true;
    writeFails = false;
}

QStorage::Opened QStorage::open(const std::string& path, Progress progress) {
    close();
    bool taken;
    lock = lockBeside(path, taken);
    if (taken) { // its language is good to know
        // As file stays empty, commit() writes nothing, although read() has marked the map dirty.
        read(Files::read(path).value_or(""));
        return Opened::InUse;
    }
    SafeFile::finishWrites(path);
    auto found = SafeFile::read(path);
    problem = found.problem;
    if (!problem.empty()) return Opened::Unreadable;
    file = path;
    auto opened = found.copies.empty() ? Opened::Good : readMost(found, progress);
    // read() goes through set(), which sets dirty even though the file holds just these values.
    if (opened == Opened::Good) dirty = false; // else it is written anew
    else QLog::LogWarning(path + " is damaged or was replaced");
    return opened;
}

// Every value has a line of its own, so that damage to one leaves the others.
void QStorage::read(const std::string& text) {
    auto stored = nlohmann::json::parse(text, nullptr, false);
    if (stored.is_discarded()) {
        std::istringstream lines(text);
        // In a damaged text the line "a":5, becomes {"a":5, before it is mended and read by
        // itself. Values are added to the map, so a key that comes twice keeps the later one.
        for (std::string line; std::getline(lines, line);) read(jsonRemains(line.starts_with('{') ? line : "{" + line));
    }
    if (!stored.is_object()) return;
    for (auto& [key, value] : stored.items()) {
        if (key == SafeFile::Checksum) continue;
        if (value.is_string()) set(key, 's', value.get<std::string>());
        else if (value.is_number_integer()) set(key, 'i', value.dump());
        else if (value.is_number()) set(key, 'f', value.dump());
    }
}

QStorage::Opened QStorage::readMost(const SafeFile& found, Progress progress) {
    using enum SafeFile::State;
    auto& copies = found.copies;
    bool sound = copies.size() == 1 && copies[0].state == Good;
    std::vector<Values> all;
    std::pair<double, double> most;
    size_t best = 0;
    for (auto& copy : copies) {
        read(copy.text);
        std::pair<double, double> holds;
        if (progress && !sound)
            for (auto& [key, value] : values) holds = std::max(holds, progress(key, *value.text));
        // For example, a damaged copy with progress 10 counts as 5 and loses to a whole one with
        // 6. On a tie the earlier copy stays chosen.
        if (copy.state == Damaged) holds.first /= 2; // a whole one lacks nothing else
        if (holds > most) most = holds, best = all.size();
        // Leaves the map empty for the next copy; otherwise their keys would mix.
        all.push_back(std::exchange(values, {}));
    }
    values = std::move(all[best]);
    auto unsound = [](auto& copy) { return copy.state != Good; };
    // If no copy shows progress and one of them isn't good, the result counts as damaged, even
    // when the chosen copy is whole.
    bool nothing = progress && most.first == 0 && std::ranges::any_of(copies, unsound);
    if (copies[best].state == Damaged || nothing) {
        // merge() adds only keys that are still absent, so the chosen copy's values win, then
        // those of earlier copies.
        for (auto& other : all) values.merge(other);
        return Opened::Damaged;
    }
    if (copies[best].state == Good) return Opened::Good;
    bool fileHolds = Files::read(file) == copies[best].text;
    if (copies.size() > 1) SafeFile::putAside(file, fileHolds ? ".latest" : ""); // what didn't hold
    return copies[best].state == FromCopy ? Opened::FromCopy : Opened::MaybeOld;
}

std::string QStorage::encode(const Values& values) {
    std::string out = "{";
    for (auto& [key, value] : values) {
        if (out.size() > 1) out += ",\n";
        // Numbers are stored as finished JSON text; only strings need quotes. Two entries give
        // {"a":1, on one line and "b":"x"} on the next.
        out += jsonQuote(key) + ":" + (value.type == 's' ? jsonQuote(*value.text) : *value.text);
    }
    return out + "}\n";
}

void QStorage::commit() {
    if (!dirty || file.empty()) return;
    dirty = false;
    // Copies the map but shares the texts, which are const, so the writer can read them without
    // the mutex while the caller goes on changing values.
    auto snapshot = std::make_shared<const Values>(values);
    {
        std::lock_guard guard(mutex);
        pending = std::move(snapshot);
        due = true;
    }
    if (!writer.joinable()) writer = std::thread([this] { writeLoop(); });
    wake.notify_all();
}

// The file itself is large, so it is written only now and then. Between that its latest state lies beside it.
void QStorage::writeLoop() {
    std::unique_lock guard(mutex);
    auto called = [&] { return due || quit; };
    auto filed = std::chrono::steady_clock::now();
    bool whole = false; // until it succeeds
    while (true) {
        if (writeFails) wake.wait_for(guard, RetryEvery, called);
        else wake.wait(guard, called);
        if (quit) return;
        auto now = std::chrono::steady_clock::now();
        // The time is checked only when something wakes the thread. A whole write that failed
        // stays due, since whole is cleared only on success.
        whole |= std::exchange(filing, false) || now - filed > FileEvery;
        if (auto snapshot = pending ? pending : whole || writeFails ? unfiled : nullptr) {
            guard.unlock();
            auto text = encode(*snapshot);
            // The small write comes first, so the newest state is already beside the file while
            // the large one is being written.
            bool kept = SafeFile::writeLatest(file, text), inFile = whole && SafeFile::write(file, text);
            if (inFile) SafeFile::renewCopy(file), filed = now, whole = false;
            guard.lock();
            writeFails = !kept && !inFile;
            if (!writeFails) unfiled = inFile ? nullptr : snapshot;
            // commit() may have put a newer snapshot here while the mutex was free; that one must
            // not be dropped.
            if (!writeFails && pending == snapshot) pending = nullptr;
            if (filing || (pending && pending != snapshot)) continue; // there is something newer
        }
        // Cleared after a failure as well, so settle() and flush() return instead of hanging. The
        // snapshot stays, and the timed wait above tries again.
        due = false;
        done.notify_all();
    }
}

void QStorage::settle() {
    commit();
    std::unique_lock guard(mutex);
    if (pending) due = true, wake.notify_all();
    done.wait(guard, [&] { return !due; });
}

void QStorage::flush() {
    commit();
    std::unique_lock guard(mutex);
    // unfiled counts here too: it is on the disk, but not yet in the file itself.
    if (pending || unfiled) due = filing = true, wake.notify_all();
    done.wait(guard, [&] { return !due; });
}

void QStorage::set(const std::string& key, char type, std::string text) {
    auto& value = values[key];
    if (value.text && value.type == type && *value.text == text) return;
    // Makes a new text instead of changing the old one, which a snapshot may still share with the
    // writer.
    value = {type, std::make_shared<const std::string>(std::move(text))};
    dirty = true;
}

const std::string* QStorage::get(const std::string& key) {
    auto found = values.find(key);
    return found == values.end() ? nullptr : found->second.text.get();
}

void QStorage::setBool(const std::string& key, bool value) { setString(key + "Bool", value ? "True" : "False"); }

bool QStorage::getBool(const std::string& key, bool missing) {
    auto text = get(key + "Bool");
    if (!text) return missing;
    if (text->empty()) return false;
    // "True" gives true and "False" gives false; another text, such as "yes", gives the value for
    // missing.
    return *text == "True" || (*text != "False" && missing);
}

void QStorage::setInt(const std::string& key, int value) { set(key, 'i', std::to_string(value)); }

int QStorage::getInt(const std::string& key, int missing) {
    auto text = get(key);
    int value = missing;
    // from_chars leaves value alone when there is no number or it doesn't fit an int, so missing
    // is returned. From "12.7" it takes 12.
    if (text) std::from_chars(text->data(), text->data() + text->size(), value);
    return value;
}

void QStorage::setFloat(const std::string& key, float value) { set(key, 'f', toJson(value)); }

float QStorage::getFloat(const std::string& key, float missing) {
    auto text = get(key);
    float value = missing;
    if (text) fromJson(*text, value);
    return value;
}

void QStorage::setString(const std::string& key, std::string value) { set(key, 's', std::move(value)); }

std::string QStorage::getString(const std::string& key, const std::string& missing) {
    auto text = get(key);
    return text ? *text : missing;
}

// Takes the key as stored: after setBool("a", true) only "aBool" is found. The same goes for
// deleteKey().
bool QStorage::hasKey(const std::string& key) { return get(key); }

void QStorage::deleteKey(const std::string& key) { dirty |= values.erase(key) > 0; }

void QStorage::clear() {
    dirty |= !values.empty();
    values.clear();
}

std::map<std::string, std::string> QStorage::all() {
    std::map<std::string, std::string> copy;
    for (auto& [key, value] : values) copy[key] = *value.text;
    return copy;
}
