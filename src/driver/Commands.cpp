/*
 * Finds driver commands by name and reads their arguments from a stream, so the order of calls is
 * the order of the words.
 */
#include "driver/Commands.h"
#include <cmath>
#include <map>

static std::map<std::string, Command::Run>& commands() {
    // Made at first use, since Command objects in other files register during static
    // initialization, whose order between files is not fixed.
    static std::map<std::string, Command::Run> all;
    return all;
}

Command::Command(const char* name, Run run) { commands()[name] = run; }

Command::Run Command::Find(const std::string& name) {
    auto found = commands().find(name);
    return found == commands().end() ? nullptr : found->second;
}

std::string Words::Text(const char* what) {
    std::string word;
    if (!(in >> word)) throw CommandError(std::string(what) + " is missing");
    return word;
}

std::string Words::Text(const char* what, const std::string& missing) {
    std::string word;
    return in >> word ? word : missing;
}

double Words::Number(const char* what) {
    std::string word = Text(what);
    char* end;
    double value = strtod(word.c_str(), &end);
    // Refuses trailing characters as in "12x", and also "inf" and "nan".
    if (*end || !std::isfinite(value)) throw CommandError(std::string(what) + ": no number: " + word);
    return value;
}

// Only a missing word gives the default; a wrong one is still an error.
double Words::Number(const char* what, double missing) { return (in >> std::ws).eof() ? missing : Number(what); }

std::string Words::Rest() {
    std::string rest;
    std::getline(in >> std::ws, rest);
    return rest;
}
