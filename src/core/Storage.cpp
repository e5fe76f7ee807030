#include "core/Storage.h"
#include "core/Files.h"
#include "core/Log.h"
#include <charconv>
#include <nlohmann/json.hpp>

QStorage::~QStorage() {
    flush();
    {
        std::lock_guard guard(mutex);
        quit = true;
    }
    wake.notify_all();
    if (writer.joinable()) writer.join();
}

void QStorage::open(const std::string& path) {
    flush();
    file = path;
    values.clear();
    dirty = false;
    auto text = Files::read(path);
    if (!text) return;
    auto stored = nlohmann::json::parse(*text, nullptr, false);
    if (!stored.is_object()) {
        QLog::LogError("the stored settings are unreadable; they are kept beside the new ones");
        Files::writeAtomic(path + ".damaged", *text);
        return;
    }
    for (auto& [key, value] : stored.items()) {
        if (value.is_string()) set(key, 's', value.get<std::string>());
        else if (value.is_number_integer()) set(key, 'i', value.dump());
        else if (value.is_number()) set(key, 'f', value.dump());
    }
    dirty = false;
}

std::string QStorage::encode(const Values& values) {
    std::string out = "{";
    for (auto& [key, value] : values) {
        if (out.size() > 1) out += ",\n";
        out += jsonQuote(key) + ":" + (value.type == 's' ? jsonQuote(*value.text) : *value.text);
    }
    return out + "}\n";
}

void QStorage::commit() {
    if (!dirty || file.empty()) return;
    dirty = false;
    {
        std::lock_guard guard(mutex);
        pending = std::make_unique<Values>(values);
    }
    if (!writer.joinable()) writer = std::thread([this] { writeLoop(); });
    wake.notify_all();
}

void QStorage::writeLoop() {
    std::unique_lock guard(mutex);
    while (true) {
        wake.wait(guard, [&] { return pending || quit; });
        if (!pending) return;
        auto snapshot = std::move(pending);
        writing = true;
        guard.unlock();
        Files::writeAtomic(file, encode(*snapshot));
        guard.lock();
        writing = false;
        done.notify_all();
    }
}

void QStorage::flush() {
    commit();
    std::unique_lock guard(mutex);
    done.wait(guard, [&] { return !pending && !writing; });
}

void QStorage::set(const std::string& key, char type, std::string text) {
    auto& value = values[key];
    if (value.text && value.type == type && *value.text == text) return;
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
    return *text == "True" || (*text != "False" && missing);
}

void QStorage::setInt(const std::string& key, int value) { set(key, 'i', std::to_string(value)); }

int QStorage::getInt(const std::string& key, int missing) {
    auto text = get(key);
    int value = missing;
    if (text) std::from_chars(text->data(), text->data() + text->size(), value);
    return value;
}

void QStorage::setFloat(const std::string& key, float value) { set(key, 'f', toJson(value)); }

float QStorage::getFloat(const std::string& key, float missing) {
    auto text = get(key);
    float value = missing;
    if (text) std::from_chars(text->data(), text->data() + text->size(), value);
    return value;
}

void QStorage::setString(const std::string& key, const std::string& value) { set(key, 's', value); }

std::string QStorage::getString(const std::string& key, const std::string& missing) {
    auto text = get(key);
    return text ? *text : missing;
}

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
