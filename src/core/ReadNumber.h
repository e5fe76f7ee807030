#pragma once
#include <string>

// Reads a text that is one plain number, as 1500, -0.5 or 1.5e60; false, and `number` stays, when it is anything else.
// Phones' standard library lacks std::from_chars for real numbers.
bool readNumber(std::string text, double& number);
