#pragma once
#include "core/Record.h"
#include <string>
#include <utility>
#include <vector>

// Records as JSON text: members by name, enumerations as numbers, null members left out.
std::string toJson(const void* record, const Type& type);
void appendJson(std::string& out, const void* record, const Type& type);
// False, with the first place and reason in `error`, when the text is no JSON or a value doesn't fit. All that fits is
// read all the same: a record keeps its own value for a field that doesn't, a list or map leaves the element out.
// Unknown members are ignored, missing ones keep their value. A list of Refs never holds a null. An error names keys, but
// quotes no value: it may be a whole save.
bool fromJson(const std::string& text, void* record, const Type& type, std::string* error = nullptr);

template <class T> std::string toJson(const T& value) { return toJson(&value, typeOf<T>()); }
template <class T> bool fromJson(const std::string& text, T& value, std::string* error = nullptr) {
    return fromJson(text, &value, typeOf<T>(), error);
}

// The members of a JSON object with their values as raw text; false when it is no object, then with those before the fault.
bool jsonMembers(const std::string& text, std::vector<std::pair<std::string, std::string>>& members);
// A text as JSON string, with its quotes.
std::string jsonQuote(const std::string& text);

bool isJson(const std::string& text);
// Damaged text as JSON again, without what can't be read (JsonRemains.cpp). Sound text stays as it is.
std::string jsonRemains(const std::string& text);
