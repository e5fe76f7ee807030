#pragma once
#include "core/Record.h"
#include <ostream>

// What a failing test prints of an enumeration: its name, or its number when it has none. Every test file starts with this
// (cmake/tests.cmake).
template <class E>
requires std::is_enum_v<E>
void PrintTo(const E& value, std::ostream* out) { *out << nameOf(value); }
