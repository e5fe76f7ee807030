#pragma once
#include "core/Record.h"
#include <string>
#include <utility>
#include <vector>

// Records as JSON text: members by name, enumerations as numbers, null members left out.
std::string toJson(const void* record, const Type& type);
// False, with the place and reason in `error`, when the text is no JSON or a value doesn't fit its field;
// what was read until then stays. Unknown members are ignored, missing ones keep their value.
bool fromJson(const std::string& text, void* record, const Type& type, std::string* error = nullptr);

template <class T> std::string toJson(const T& value) { return toJson(&value, typeOf<T>()); }
template <class T> bool fromJson(const std::string& text, T& value, std::string* error = nullptr) {
    return fromJson(text, &value, typeOf<T>(), error);
}

// The members of a JSON object with their values as raw text; false when it is no object.
bool jsonMembers(const std::string& text, std::vector<std::pair<std::string, std::string>>& members);
// A text as JSON string, with its quotes.
std::string jsonQuote(const std::string& text);
