/*
 * Turns records into JSON text and back, steered by a Type that describes each record. Writing
 * walks the Type recursively and appends to a single string. Reading lets the parser drive: its
 * events reach Reader, which keeps a stack of the open containers and stores a value straight into
 * the one on top. fromJson checks the whole text beforehand, so malformed text leaves the record
 * untouched. The splitting into raw members at the end uses no parser and only follows quotes and
 * brackets.
 */
#include "core/Json.h"
#include "core/ReadNumber.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <strings.h>

using json = nlohmann::ordered_json; // saved maps keep their order

// Two passes, so that an exact name wins even over an earlier field that differs only in case. On
// null Reader skips the member.
const Field* Type::field(const std::string& name) const {
    for (auto& f : fields)
        if (name == f.name) return &f;
    for (auto& f : fields)
        if (!strcasecmp(name.c_str(), f.name)) return &f;
    return nullptr;
}

// Own fields stand first, so field() finds them before base fields of the same name. Base offsets
// are taken over unchanged and must also hold from the start of the derived record.
Type withBase(Type own, const Type& base) {
    own.fields.insert(own.fields.end(), base.fields.begin(), base.fields.end());
    return own;
}

// ---------- writing ----------

static void writeString(std::string& out, const std::string& text) {
    out += '"';
    // Plain characters are copied in runs, and start is the first one not yet copied. In a"b the
    // quote at 1 flushes a and sets start to 2; the append behind the loop brings b.
    size_t start = 0;
    for (size_t i = 0; i < text.size(); i++) {
        // Unsigned, or the bytes of UTF-8 letters could be negative and be escaped as control
        // characters.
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
    // The shortest text that reads back as the same N. Widened to double first, a float 0.1 would
    // come out as 0.10000000149011612.
    auto end = std::to_chars(text, text + sizeof text, value).ptr;
    out.append(text, end);
    // Marks whole values as reals: 3 becomes 3.0, while 1e+30 already has its e.
    if (std::find_if(text, end, [](char c) { return c == '.' || c == 'e'; }) == end) out += ".0";
}

static void writeKey(std::string& out, const void* key, const Type& type) {
    if (type.kind == Kind::String) return writeString(out, *static_cast<const std::string*>(key));
    out += '"';
    int value = *static_cast<const int*>(key);
    const char* word = nullptr;
    // The list ends at an entry without a name. The search runs on after a match, so the last of
    // several names for a value is written; a value without one stands as a number in quotes.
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
            // A vector<bool> packs its flags into bits, so there is no element address to hand to
            // write.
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
            // The comma depends on first and not on the position in fields, because null Refs are
            // skipped here. In lists and maps they are written as null.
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

void appendJson(std::string& out, const void* record, const Type& type) { write(out, record, type); }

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

namespace {

// Puts each value into the record as soon as the parser comes to it: a tree of them all takes several times as long.
// Reads what fits, and notes the first thing that doesn't.
class Reader {
public:
    Reader(void* record, const Type& type) : record(record), type(type) {} // without a record it only looks for faults
    std::string error;

    // What the parser calls.
    bool null() { return Take(nullptr); }
    bool boolean(bool value) { return Take(value); }
    bool number_integer(int64_t value) { return Take(value); }
    bool number_unsigned(uint64_t value) { return Take(value); }
    bool number_float(double value, const std::string&) { return Take(value); }
    bool string(std::string& value) { return Take(std::move(value)); }
    bool binary(json::binary_t&) { return false; }
    bool start_object(size_t) { return Open(json::object()); }
    bool start_array(size_t) { return Open(json::array()); }
    // Open pushes one place for each start, wanted or not, so each end can pop one.
    bool end_object() { return open.pop_back(), true; }
    bool end_array() { return end_object(); }
    bool key(std::string& name) { return open.back().name.swap(name), true; }
    bool parse_error(size_t at, const std::string&, const json::exception&) {
        error = "no JSON at character " + std::to_string(at);
        return false;
    }

private:
    struct Place { // a record, list or map whose values are being read
        void* p = nullptr;
        const Type* type = nullptr; // null: nobody wants them
        std::string name = "";      // of the value
        size_t index = 0;           // or which one it is
    };

    bool Open(const json& j) {
        // Take leaves inside empty unless Read accepts the container. The empty place is pushed
        // all the same: its null type makes Take pass over everything within, and ends still match
        // starts.
        inside = {};
        Take(j);
        open.push_back(inside);
        return true;
    }

    bool Take(const json& j) {
        if (open.empty()) {
            if (record) Read(j, record, type);
            return true;
        }
        auto& [p, type, name, index] = open.back();
        // Counted before reading, so Fault numbers elements from 1. Nulls and misfits count too:
        // it is the position in the text, not in the stored list.
        index++;
        if (!type) return true;
        if (type->kind == Kind::List) Element(j, p, *type);
        else if (type->kind == Kind::Map) Entry(j, p, *type, name);
        else if (auto f = type->field(name)) Read(j, static_cast<char*>(p) + f->offset, *f->type);
        return true;
    }

    // False when nothing of the value fits; then the target is as it was.
    bool Read(const json& j, void* p, const Type& type) {
        // A null counts as read but changes only a Ref; a number or text keeps its value.
        if (j.is_null()) {
            if (type.kind == Kind::Ref) type.clear(p);
            return true;
        }
        switch (type.kind) {
        case Kind::Bool: return Flag(j, *static_cast<bool*>(p));
        case Kind::Int:
        case Kind::Enum: return Whole(j, *static_cast<int*>(p));
        case Kind::Long: return Whole(j, *static_cast<int64_t*>(p));
        case Kind::Float: return Real(j, *static_cast<float*>(p));
        case Kind::Double: return Real(j, *static_cast<double*>(p));
        case Kind::String: return Text(j, *static_cast<std::string*>(p));
        case Kind::LocalText: return Text(j, static_cast<LocalText*>(p)->key);
        case Kind::Time:
            return (j.is_string() && DateTime::parse(j.get_ref<const std::string&>(), *static_cast<DateTime*>(p))) ||
                   Fault("date-time expected");
        case Kind::Ref:
            if (Read(j, type.add(p, nullptr), *type.item)) return true;
            type.clear(p);
            return false;
        case Kind::List:
            if (!j.is_array()) return Fault("list expected");
            // Cleared only once the kind is right, so a misfit keeps the old elements. A record
            // isn't cleared at all, which is how missing members keep their values.
            type.clear(p);
            break;
        case Kind::Map:
            if (!j.is_object()) return Fault("object expected");
            type.clear(p);
            break;
        case Kind::Record:
            if (!j.is_object()) return Fault("object expected");
        }
        // Open pushes this place. p may point into an element of the enclosing list, which stays
        // valid because that list grows only after this container has ended.
        inside = {p, &type};
        return true;
    }

    bool Fault(const char* what) {
        if (!error.empty()) return false;
        // Each open place has a type here, since Take turns back below an unwanted one. If member
        // a is a list of ints, [1,true] gives "a: 2: number expected".
        for (auto& place : open) error += (place.type->kind == Kind::List ? std::to_string(place.index) : place.name) + ": ";
        error += what;
        return false;
    }

    // A number in quotes is refused here, although Number would take it.
    bool Flag(const json& j, bool& value) {
        double number;
        if (j.is_boolean()) value = j.get<bool>();
        else if (j.is_number() && Number(j, number)) value = number != 0;
        else return Fault("true or false expected");
        return true;
    }

    bool Text(const json& j, std::string& value) {
        if (j.is_string()) value = j.get_ref<const std::string&>();
        else if (j.is_structured()) return Fault("text expected");
        else value = j.dump();
        return true;
    }

    // Numbers may also stand as text.
    bool Number(const json& j, double& value) {
        if (j.is_number()) value = j.get<double>();
        else if (!j.is_string() || !readNumber(j.get_ref<const std::string&>(), value)) return Fault("number expected");
        // On failure value may already hold an infinity. Callers pass a local variable, so it
        // doesn't reach the record.
        return std::isfinite(value) || Fault("finite number expected");
    }

    template <class N> bool Real(const json& j, N& value) {
        double number;
        if (!Number(j, number)) return false;
        // Limited before the conversion, which is undefined for a double beyond the range of N:
        // 1e300 becomes the largest float.
        value = N(std::clamp(number, -double(std::numeric_limits<N>::max()), double(std::numeric_limits<N>::max())));
        return true;
    }

    template <class N> bool Whole(const json& j, N& value) {
        using Limits = std::numeric_limits<N>;
        // Integers are compared exactly, since a double can't tell all 64-bit ones apart. Unsigned
        // values above INT64_MAX don't fit int64_t, so they go through Number and are refused by
        // the 9.2e18 limit.
        if (j.is_number_integer() && !(j.is_number_unsigned() && j.get<uint64_t>() > uint64_t(INT64_MAX))) {
            auto number = j.get<int64_t>();
            if (number < Limits::min() || number > Limits::max()) return Fault("number out of range");
            value = N(number);
            return true;
        }
        double number;
        if (!Number(j, number)) return false;
        // double(INT64_MAX) rounds up to 2^63, one too many for int64_t, so the fixed limit below
        // it keeps the cast defined. 2.0 is taken as 2; 2.5 is refused, and so is 3e9 for an int.
        if (number != std::floor(number) || std::abs(number) >= 9.2e18 || number < double(Limits::min()) ||
            number > double(Limits::max()))
            return Fault("whole number expected");
        value = N(number);
        return true;
    }

    bool Key(const std::string& name, const Type& type, int& key) {
        for (auto n = type.names; n && n->name; n++)
            if (name == n->name) return key = n->value, true;
        return Whole(json(name), key);
    }

    void Entry(const json& j, void* p, const Type& type, const std::string& name) {
        int number = 0;
        const void* key = &name;
        if (type.key->kind != Kind::String) {
            // The fault is noted and the entry left out. If its value is a container, inside stays
            // empty and the contents are skipped.
            if (!Key(name, *type.key, number)) return;
            key = &number;
        }
        // Tells whether add made a new entry. When a key comes twice and the second value doesn't
        // fit, the count hasn't grown and nothing is dropped.
        size_t before = type.count(p);
        void* target = type.add(p, key);
        if (!Read(j, target, *type.item) && type.count(p) > before) type.drop(p);
    }

    void Element(const json& j, void* p, const Type& type) {
        // Read would accept the null and leave an empty Ref in the list, so it is stopped before
        // add.
        if (type.item->kind == Kind::Ref && j.is_null()) return;
        if (type.item->kind == Kind::Bool) { // each has its place, also a wrong one
            bool flag = false;
            Flag(j, flag);
            static_cast<std::vector<bool>*>(p)->push_back(flag);
        } else if (!Read(j, type.add(p, nullptr), *type.item)) type.drop(p);
    }

    void* record;
    const Type& type;
    std::vector<Place> open; // from the outermost on
    Place inside;            // the one that has just begun
};

} // namespace

bool fromJson(const std::string& text, void* record, const Type& type, std::string* error) {
    // Malformed text is parsed again without a record, just to learn where it breaks.
    Reader reader(isJson(text) ? record : nullptr, type);
    json::sax_parse(text, &reader);
    if (error) *error = reader.error;
    return reader.error.empty();
}

bool isJson(const std::string& text) { return json::accept(text); }

// Finds the end of the value that starts at i, without looking into it.
static size_t skipValue(const std::string& s, size_t i) {
    // The result is the index of the comma or closing bracket behind the value: for [1,2],3 from 0
    // it is 5, as the inner comma is at depth 1.
    int depth = 0;
    for (; i < s.size(); i++) {
        char c = s[i];
        // Brackets and commas in a string don't count. A backslash takes the next character with
        // it, so an escaped quote doesn't end the string.
        if (c == '"') {
            for (i++; i < s.size() && s[i] != '"'; i++)
                if (s[i] == '\\') i++;
        } else if (c == '{' || c == '[') depth++;
        else if (c == '}' || c == ']') {
            if (depth == 0) return i;
            depth--;
        } else if (c == ',' && depth == 0) return i;
    }
    // This can lie beyond s.size() if the text ends within a string, so callers must compare with
    // >=.
    return i;
}

bool jsonMembers(const std::string& s, std::vector<std::pair<std::string, std::string>>& members) {
    // Names and values are raw slices: escapes stay, strings keep their quotes, and blanks before
    // a comma stay on the value.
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
    // An empty object gets here without entering the loop.
    return i != std::string::npos && s[i] == '}';
}
