#include "core/Json.h"
#include <algorithm>
#include <nlohmann/json.hpp>

// What can still be read of damaged JSON.

using json = nlohmann::ordered_json; // saved maps keep their order

namespace {

// Each part returns false when the text is damaged from `at` on; its value then holds what stood before.
class Remains {
public:
    explicit Remains(const std::string& text) : text(text) {}

    bool Value(json& value) {
        char first = Next();
        if (first == '"') return Text(value);
        if (first != '{' && first != '[') return Word(value);
        if (depth == Deepest) return ++at, false; // behind it, or the search for the next record would find the same again
        depth++;
        bool whole = first == '{' ? Object(value) : List(value);
        depth--;
        return whole;
    }

private:
    static constexpr int Deepest = 100; // no record is nested like that

    char Next() { // after blanks
        at = std::min(text.find_first_not_of(" \t\r\n", at), text.size());
        return at < text.size() ? text[at] : 0;
    }
    bool Take(char c) { return Next() == c && ++at; }

    bool Word(json& value) { // a number, true, false or null
        size_t end = text.find_first_of(",]} \t\r\n", at);
        if (end == text.npos) return false; // it may be cut off
        auto word = json::parse(text.substr(at, end - at), nullptr, false);
        if (word.is_discarded()) return false;
        value = std::move(word);
        at = end;
        return true;
    }

    // A save holds its parts as JSON in a text. Such a text goes on behind a damaged stretch.
    bool Text(json& value) {
        std::string read;
        bool document = text.compare(at, 2, "\"{") == 0;
        for (at++; at < text.size() && text[at] != '"'; at++) {
            char c = text[at];
            if (uint8_t(c) < ' ') {
                if (!document) return false;
                while (at < text.size() && uint8_t(text[at]) < ' ') at++;
                at = std::min(text.find_first_not_of("\\\"", at), text.size()) - 1; // half an escape is none
            } else if (c == '\\') c = Escaped();
            read += c;
        }
        bool whole = at < text.size();
        if (whole || document) value = std::move(read);
        at += whole;
        return whole;
    }
    char Escaped() {
        static const std::string names = "nrtbf", meanings = "\n\r\t\b\f";
        if (++at >= text.size()) return 0;
        if (text[at] == 'u') { // the game writes only control characters that way
            at += 4;
            return char(strtol(text.substr(std::min(at - 3, text.size()), 4).c_str(), nullptr, 16));
        }
        size_t i = names.find(text[at]);
        return i == names.npos ? text[at] : meanings[i];
    }

    // Behind damage it goes on with the next member, unless a list's next record comes first.
    bool Object(json& value) {
        value = json::object();
        at++;
        if (Take('}')) return true;
        while (true) {
            bool whole = Member(value);
            if (whole && Take('}')) return true;
            if (!(whole && Take(',')) && !FindNextMember()) return false;
        }
    }
    bool Member(json& object) {
        json name, member;
        if (Next() != '"' || !Text(name) || !Take(':')) return false;
        bool whole = Value(member);
        if (whole || !member.is_null()) object[name.get<std::string>()] = std::move(member);
        return whole;
    }
    bool FindNextMember() {
        for (size_t next = at; (next = text.find(",\"", next)) != text.npos; next += 2) {
            size_t end = text.find('"', next + 2);
            if (end == text.npos || text[end + 1] != ':') continue;
            if (NextRecord().first < next) return false;
            at = next + 1;
            return true;
        }
        return false;
    }

    // Behind damage it goes on with the next record that begins like those before, if it isn't one of a list further out.
    bool List(json& value) {
        value = json::array();
        at++;
        if (Take(']')) return true;
        Next();
        size_t colon = text.find(':', at);
        begins.push_back(text[at] == '{' && colon != text.npos ? text.substr(at, colon + 1 - at) : "");
        bool whole = Elements(value);
        begins.pop_back();
        return whole;
    }
    bool Elements(json& value) {
        while (true) {
            json element;
            bool whole = Value(element);
            if (whole || !element.empty()) value.push_back(std::move(element));
            if (whole && Take(']')) return true;
            if (whole && Take(',')) continue;
            auto [next, list] = NextRecord();
            if (list != begins.size()) return false;
            at = next;
        }
    }
    std::pair<size_t, size_t> NextRecord() const { // where it is, and how deep the list is that has such records
        std::pair<size_t, size_t> nearest{text.npos, 0};
        for (size_t i = 0; i < begins.size(); i++)
            if (!begins[i].empty()) nearest = std::min(nearest, {text.find(begins[i], at), i + 1});
        return nearest.first == text.npos ? std::pair{text.npos, size_t(0)} : nearest;
    }

    const std::string& text;
    size_t at = 0;
    std::vector<std::string> begins; // of the records in the lists around `at`
    int depth = 0;
};

} // namespace

std::string jsonRemains(const std::string& text) {
    if (json::accept(text)) return text;
    auto begun = text;
    if (!begun.empty() && uint8_t(begun[0]) < ' ') begun[0] = '{'; // it is a record whose beginning is lost
    json value;
    Remains(begun).Value(value);
    return value.dump(-1, ' ', false, json::error_handler_t::replace);
}
