#include "core/Json.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <strings.h>

using json = nlohmann::ordered_json; // saved maps keep their order

const Field* Type::field(const std::string& name) const {
    for (auto& f : fields)
        if (name == f.name) return &f;
    for (auto& f : fields)
        if (!strcasecmp(name.c_str(), f.name)) return &f;
    return nullptr;
}

Type withBase(Type own, const Type& base) {
    own.fields.insert(own.fields.end(), base.fields.begin(), base.fields.end());
    return own;
}

// ---------- writing ----------

static void writeString(std::string& out, const std::string& text) {
    out += '"';
    size_t start = 0;
    for (size_t i = 0; i < text.size(); i++) {
        unsigned char c = text[i];
        if (c >= 0x20 && c != '"' && c != '\\') continue;
        out.append(text, start, i - start);
        start = i + 1;
        switch (c) {
        case '"': out += "\\\""; break;
        case '\\': out += "\\\\"; break;
        case '\n': out += "\\n"; break;
        case '\r': out += "\\r"; break;
        case '\t': out += "\\t"; break;
        default: {
            const char* hex = "0123456789abcdef";
            out += "\\u00", out += hex[c >> 4], out += hex[c & 15];
        }
        }
    }
    out.append(text, start);
    out += '"';
}

template <class N> static void writeNumber(std::string& out, N value) {
    char text[40];
    auto end = std::to_chars(text, text + sizeof text, value).ptr;
    out.append(text, end);
}

// Json has no word for infinity: an overflown amount stays the largest there is.
template <class N> static void writeReal(std::string& out, N value) {
    if (std::isnan(value)) value = 0;
    if (std::isinf(value)) value = std::copysign(std::numeric_limits<N>::max(), value);
    char text[40];
    auto end = std::to_chars(text, text + sizeof text, value).ptr;
    out.append(text, end);
    if (std::find_if(text, end, [](char c) { return c == '.' || c == 'e'; }) == end) out += ".0";
}

static void writeKey(std::string& out, const void* key, const Type& type) {
    if (type.kind == Kind::String) return writeString(out, *static_cast<const std::string*>(key));
    out += '"';
    int value = *static_cast<const int*>(key);
    const char* word = nullptr;
    for (auto n = type.names; n && n->name; n++)
        if (n->value == value) word = n->name;
    if (word) out += word;
    else writeNumber(out, value);
    out += '"';
}

static void write(std::string& out, const void* p, const Type& type) {
    switch (type.kind) {
    case Kind::Bool: out += *static_cast<const bool*>(p) ? "true" : "false"; break;
    case Kind::Int:
    case Kind::Enum: writeNumber(out, *static_cast<const int*>(p)); break;
    case Kind::Long: writeNumber(out, *static_cast<const int64_t*>(p)); break;
    case Kind::Float: writeReal(out, *static_cast<const float*>(p)); break;
    case Kind::Double: writeReal(out, *static_cast<const double*>(p)); break;
    case Kind::String: writeString(out, *static_cast<const std::string*>(p)); break;
    case Kind::LocalText: writeString(out, static_cast<const LocalText*>(p)->key); break;
    case Kind::Time: writeString(out, static_cast<const DateTime*>(p)->toText()); break;
    case Kind::Ref:
        if (auto target = type.at(p, 0)) write(out, target, *type.item);
        else out += "null";
        break;
    case Kind::List:
        out += '[';
        for (size_t i = 0, n = type.count(p); i < n; i++) {
            if (i) out += ',';
            if (type.item->kind == Kind::Bool) out += (*static_cast<const std::vector<bool>*>(p))[i] ? "true" : "false";
            else write(out, type.at(p, i), *type.item);
        }
        out += ']';
        break;
    case Kind::Map:
        out += '{';
        for (size_t i = 0, n = type.count(p); i < n; i++) {
            if (i) out += ',';
            writeKey(out, type.keyAt(p, i), *type.key);
            out += ':';
            write(out, type.at(p, i), *type.item);
        }
        out += '}';
        break;
    case Kind::Record: {
        out += '{';
        bool first = true;
        for (auto& f : type.fields) {
            auto value = static_cast<const char*>(p) + f.offset;
            if (f.type->kind == Kind::Ref && !f.type->at(value, 0)) continue;
            if (!first) out += ',';
            first = false;
            out += '"', out += f.name, out += "\":";
            write(out, value, *f.type);
        }
        out += '}';
    }
    }
}

std::string toJson(const void* record, const Type& type) {
    std::string out;
    write(out, record, type);
    return out;
}

std::string jsonQuote(const std::string& text) {
    std::string out;
    writeString(out, text);
    return out;
}

// ---------- reading ----------

static double number(const json& j) {
    if (j.is_number()) return j.get<double>();
    if (j.is_string()) {
        auto& text = j.get_ref<const std::string&>();
        double value;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        if (error == std::errc() && end == text.data() + text.size()) return value;
    }
    throw std::runtime_error("number expected, found " + j.dump());
}

template <class N> static N whole(const json& j) {
    if (j.is_number_integer()) {
        auto value = j.get<int64_t>();
        if (value >= std::numeric_limits<N>::min() && value <= std::numeric_limits<N>::max()) return N(value);
    }
    double value = number(j);
    if (value != std::floor(value) || std::abs(value) >= 9.2e18 || value < double(std::numeric_limits<N>::min()) ||
        value > double(std::numeric_limits<N>::max()))
        throw std::runtime_error("whole number expected, found " + j.dump());
    return N(value);
}

static void read(const json& j, void* p, const Type& type);

static void readMap(const json& j, void* p, const Type& type) {
    if (!j.is_object()) throw std::runtime_error("object expected");
    type.clear(p);
    for (auto& [name, value] : j.items()) {
        void* place;
        if (type.key->kind == Kind::String) place = type.add(p, &name);
        else {
            int key = 0;
            bool found = false;
            for (auto n = type.key->names; n && n->name && !found; n++)
                if (name == n->name) key = n->value, found = true;
            if (!found) key = whole<int>(json(name));
            place = type.add(p, &key);
        }
        read(value, place, *type.item);
    }
}

static void readList(const json& j, void* p, const Type& type) {
    if (!j.is_array()) throw std::runtime_error("list expected");
    type.clear(p);
    for (auto& value : j) {
        if (type.item->kind == Kind::Bool) static_cast<std::vector<bool>*>(p)->push_back(value.get<bool>());
        else read(value, type.add(p, nullptr), *type.item);
    }
}

static void readRecord(const json& j, void* p, const Type& type) {
    if (!j.is_object()) throw std::runtime_error("object expected");
    for (auto& [name, value] : j.items()) {
        auto f = type.field(name);
        if (!f) continue;
        try {
            read(value, static_cast<char*>(p) + f->offset, *f->type);
        } catch (const std::exception& e) {
            throw std::runtime_error(name + ": " + e.what());
        }
    }
}

static void read(const json& j, void* p, const Type& type) {
    if (j.is_null()) {
        if (type.kind == Kind::Ref) type.clear(p);
        return;
    }
    switch (type.kind) {
    case Kind::Bool: *static_cast<bool*>(p) = j.is_number() ? number(j) != 0 : j.get<bool>(); break;
    case Kind::Int:
    case Kind::Enum: *static_cast<int*>(p) = whole<int>(j); break;
    case Kind::Long: *static_cast<int64_t*>(p) = whole<int64_t>(j); break;
    case Kind::Float: *static_cast<float*>(p) = float(number(j)); break;
    case Kind::Double: *static_cast<double*>(p) = number(j); break;
    case Kind::String: *static_cast<std::string*>(p) = j.is_string() ? j.get<std::string>() : j.dump(); break;
    case Kind::LocalText: static_cast<LocalText*>(p)->key = j.get<std::string>(); break;
    case Kind::Time:
        if (!DateTime::parse(j.get<std::string>(), *static_cast<DateTime*>(p))) throw std::runtime_error("no date-time");
        break;
    case Kind::Ref: read(j, type.add(p, nullptr), *type.item); break;
    case Kind::List: readList(j, p, type); break;
    case Kind::Map: readMap(j, p, type); break;
    case Kind::Record: readRecord(j, p, type); break;
    }
}

bool fromJson(const std::string& text, void* record, const Type& type, std::string* error) {
    try {
        read(json::parse(text), record, type);
        return true;
    } catch (const std::exception& e) {
        if (error) *error = e.what();
        return false;
    }
}

// Finds the end of the value that starts at i, without looking into it.
static size_t skipValue(const std::string& s, size_t i) {
    int depth = 0;
    for (; i < s.size(); i++) {
        char c = s[i];
        if (c == '"') {
            for (i++; i < s.size() && s[i] != '"'; i++)
                if (s[i] == '\\') i++;
        } else if (c == '{' || c == '[') depth++;
        else if (c == '}' || c == ']') {
            if (depth == 0) return i;
            depth--;
        } else if (c == ',' && depth == 0) return i;
    }
    return i;
}

bool jsonMembers(const std::string& s, std::vector<std::pair<std::string, std::string>>& members) {
    members.clear();
    auto blank = [&](size_t i) { return s.find_first_not_of(" \t\r\n", i); };
    size_t i = blank(0);
    if (i == std::string::npos || s[i] != '{') return false;
    i = blank(i + 1);
    while (i != std::string::npos && s[i] == '"') {
        size_t end = i + 1;
        while (end < s.size() && s[end] != '"') end += s[end] == '\\' ? 2 : 1;
        if (end >= s.size()) return false;
        std::string name = s.substr(i + 1, end - i - 1);
        size_t value = blank(end + 1);
        if (value == std::string::npos || s[value] != ':') return false;
        value = blank(value + 1);
        if (value == std::string::npos) return false;
        size_t next = skipValue(s, value);
        if (next >= s.size()) return false;
        members.emplace_back(name, s.substr(value, next - value));
        if (s[next] == '}') return true;
        i = blank(next + 1);
    }
    return i != std::string::npos && s[i] == '}';
}
