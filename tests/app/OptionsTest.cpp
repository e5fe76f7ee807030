/*
 * Feeds single options to GameOptions::Parse as if from a command line and checks which values it
 * accepts.
 */
#include "app/GameApp.h"
#include <gtest/gtest.h>

static std::string parse(std::string name, std::string value) {
    // Parse takes writable char pointers, so the words live in strings of their own; the first
    // word is the program, as in argv.
    std::string program = "vornak";
    char* words[] = {program.data(), name.data(), value.data()};
    return GameOptions().Parse(3, words);
}

TEST(OptionsTest, WrongValuesAreRefused) {
    const char* good[][2] = {{"--seed", "7"}, {"--size", "750x1334"}, {"--now", "2026-01-05T12:00:00Z"}, {"--lang", "es"}};
    // Parse returns what is wrong as text, so an empty result means accepted.
    for (auto [name, value] : good) EXPECT_EQ(parse(name, value), "");
    const char* wrong[][2] = {{"--seed", "7x"},      {"--seed", "-1"},     {"--size", "750"},        {"--size", "750x1334px"},
                              {"--size", "0x1334"},  {"--now", "someday"}, {"--lang", "xx"},         {"--data", ""},
                              {"--size", "9x99999"}, {"--colour", "red"},  {"--overlay", "/no/such"}};
    for (auto [name, value] : wrong) EXPECT_NE(parse(name, value), "") << name << " " << value;
}
