#pragma once
#include <string>

// A config column that holds a localisation key and reads as text in the current language.
struct LocalText {
    std::string key;
    std::string text() const;
    operator std::string() const { return text(); }
};
