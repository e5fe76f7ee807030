/*
 * Reads a score line by line into timed notes. Settings, parts, harmonies and phrases are stored
 * as they come, and a "play" line combines them: for each bar of the harmony it reads the chords,
 * then turns the strokes of the matching phrase bar into notes. So whatever a "play" line names
 * must stand above it, and it uses the tempo, beats, swing and transposition in force at that
 * point. Errors are thrown from any depth and get file and line number at the top.
 */
#include "Score.h"
#include <algorithm>
#include <cstring>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

using Words = std::vector<std::string>;
static constexpr int MiddleC = 60;

// Empty pieces are dropped, so several spaces in a row count as one.
static Words Split(const std::string& text, char by = ' ') {
    Words words;
    std::istringstream in(text);
    for (std::string word; std::getline(in, word, by);)
        if (!word.empty()) words.push_back(word);
    return words;
}

// Reads "c", "f#", "bb" from `at` on and moves it behind; 0 to 11.
static int ReadTone(const std::string& text, size_t& at) {
    // The position of a letter is its semitone: "e" is at 4, "f" at 5. The blanks stand for the
    // black keys and are refused as input.
    static const char* letters = "c d ef g a b";
    const char* found = at < text.size() ? std::strchr(letters, std::tolower(text[at])) : nullptr;
    if (!found || *found == ' ') throw std::runtime_error("no such note: " + text);
    int tone = int(found - letters);
    at++;
    // The tone is not wrapped: "cb" gives -1 and "b#" gives 12, which keeps them next to the
    // letter they were written with.
    if (at < text.size() && text[at] == '#') tone++, at++;
    else if (at < text.size() && text[at] == 'b') tone--, at++;
    return tone;
}

struct Chord {
    int root = 0, bass = 0;
    std::vector<int> tones; // above the root

    // Compares without regard to octave; the 120 keeps the remainder from going negative for notes
    // below the root.
    bool Has(int midi) const { return std::find(tones.begin(), tones.end(), (midi - root + 120) % 12) != tones.end(); }
};

// Splits a name such as "am7/g" into root 9, kind "m7" and bass 7; without a slash the bass is the
// root. Transposing may leave root and bass outside 0 to 11, so their users must work modulo 12.
static Chord ReadChord(const std::string& name, int transpose) {
    static const std::map<std::string, std::vector<int>> kinds = {
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},     {"7", {0, 4, 7, 10}},     {"maj7", {0, 4, 7, 11}},
        {"m7", {0, 3, 7, 10}},   {"6", {0, 4, 7, 9}},  {"m6", {0, 3, 7, 9}},     {"add9", {0, 2, 4, 7}},
        {"madd9", {0, 2, 3, 7}}, {"9", {0, 2, 4, 10}}, {"maj9", {0, 2, 4, 11}},  {"m9", {0, 2, 3, 10}},
        {"sus4", {0, 5, 7}},     {"sus2", {0, 2, 7}},  {"7sus4", {0, 5, 7, 10}}, {"dim", {0, 3, 6}},
        {"m7b5", {0, 3, 6, 10}}, {"5", {0, 7}},
    };
    Chord chord;
    size_t at = 0, slash = std::min(name.find('/'), name.size());
    chord.root = chord.bass = ReadTone(name, at);
    auto kind = kinds.find(name.substr(at, slash - at));
    if (kind == kinds.end()) throw std::runtime_error("no such chord: " + name);
    chord.tones = kind->second;
    if (slash < name.size()) chord.bass = ReadTone(name, ++slash);
    chord.root += transpose, chord.bass += transpose;
    return chord;
}

// The notes of one stroke: "c#'", "e+g", "r" root, "v" fifth, "13" chord tones counted from the part's base, "x" the base itself.
static std::vector<int> ReadStroke(const std::string& stroke, int base, const Chord& chord, int transpose) {
    std::vector<int> notes;
    // The lowest note of this tone at or above the base: tone 0 over base 45 gives 48. The second
    // remainder handles tones smaller than the base.
    auto above = [&](int tone) { return base + ((tone - base) % 12 + 12) % 12; };
    for (const std::string& word : Split(stroke, '+')) {
        size_t at = 0, first = notes.size();
        // "x" ignores both chord and transposition. "r" and "v" start from the bass, not the root,
        // and "v" stays on the bass if the chord has no fifth above it.
        if (word[0] == 'x') notes.push_back(base), at++;
        else if (word[0] == 'r') notes.push_back(above(chord.bass)), at++;
        else if (word[0] == 'v') notes.push_back(above(chord.bass) + (chord.Has(chord.bass + 7) ? 7 : 0)), at++;
        else if (std::isdigit(word[0]))
            for (; at < word.size() && std::isdigit(word[at]); at++) {
                // Each digit is a note of its own, counted upwards from the base. For "cmaj7" over
                // base 36, "4" passes 36, 40 and 43, skips 47 because 48 is also in the chord, and
                // gives 48.
                int note = base - 1;
                for (int left = word[at] - '0'; left > 0;) // deep semitones growl: of two neighbours only the upper one counts
                    if (chord.Has(++note) && (note + 1 >= MiddleC || !chord.Has(note + 1))) left--;
                // Written notes lie in the base's octave from c to b, so they may be below the
                // base. The transposition is added here; chords already contain it.
                notes.push_back(note);
            }
        else notes.push_back(base / 12 * 12 + ReadTone(word, at) + transpose);
        // Octave marks move all notes of their own word: "13'" raises both, "r+e'" only the e.
        // Other characters change nothing.
        for (; at < word.size(); at++)
            for (size_t i = first; i < notes.size(); i++) notes[i] += word[at] == '\'' ? 12 : word[at] == ',' ? -12 : 0;
    }
    return notes;
}

namespace {
struct Reader {
    Score score;
    float tempo = 100, beats = 4, swing = 0;
    int transpose = 0;
    std::map<std::string, Words> harmonies, phrases; // each word a bar
    unsigned seed = 1;

    // The seed starts at 1 for each score, so the same text gives the same notes. An added note
    // shifts the values drawn for those after it.
    float Chance() { // -1 to 1
        seed = seed * 1664525 + 1013904223;
        return float(int(seed)) / 2147483648.f;
    }
    void Line(const std::string& line);
    void Bar(int part, float volume, const std::string& bar, const std::vector<Chord>& chords, double start);
    void Play(const Words& words);
};
} // namespace

// The strokes of a bar share it equally.
void Reader::Bar(int part, float volume, const std::string& bar, const std::vector<Chord>& chords, double start) {
    Words strokes = Split(bar);
    // At tempo 100 with 4 beats, eight strokes last 0.3 s each.
    double beat = 60 / tempo, step = beat * beats / double(strokes.size());
    size_t count = strokes.size(), eighths = size_t(beats * 2);
    for (size_t i = 0; i < count; i++) {
        std::string stroke = strokes[i];
        if (stroke == "." || stroke == "-") continue;
        float accent = 0;
        while (stroke.back() == '!' || stroke.back() == '?') accent += stroke.back() == '!' ? 0.25f : -0.3f, stroke.pop_back();
        double length = step;
        // Each "-" lengthens the stroke before it, but not across the bar line.
        for (size_t k = i + 1; k < count && strokes[k] == "-"; k++) length += step;
        // Only bars that divide evenly into eighths swing, and there each second eighth comes
        // late: with swing 0.3 at tempo 100 by 0.09 s.
        double late = count % eighths == 0 && (i * eighths / count) % 2 ? swing * beat / 2 : 0;
        bool onBeat = (i * eighths) % (count * 2) == 0;
        // Chords share the bar equally too: with two chords and eight strokes, the second starts
        // at the fifth stroke.
        auto notes = ReadStroke(stroke, score.parts[size_t(part)].base, chords[i * chords.size() / count], transpose);
        float strength = volume * (1 + accent) * (i == 0 ? 1.f : onBeat ? 0.93f : 0.85f);
        double spread = 0; // a hand strums
        for (int note : notes) {
            double time = start + double(i) * step + late + spread;
            if (score.loops) time += Chance() * 0.005;
            // The random shift could put the first note before zero, which Mix could not turn into
            // a position.
            score.notes.push_back({part, float(note), std::max(0., time), length, strength * (1 + 0.08f * Chance())});
            spread += score.loops ? 0.013 : 0;
        }
    }
}

// "play A tune=verse bass=walk*0.8": these parts over that harmony; shorter phrases start again.
void Reader::Play(const Words& words) {
    auto harmony = harmonies.find(words.at(1));
    if (harmony == harmonies.end()) throw std::runtime_error("no such harmony: " + words[1]);
    double bar = beats * 60 / tempo;
    for (size_t w = 2; w < words.size(); w++) {
        // In "bass=walk*0.8", `is` is 4 and `times` is 9, which leaves "walk" as the phrase.
        // Without a "*", `times` is the end of the word and the volume 1.
        size_t is = words[w].find('='), times = std::min(words[w].find('*'), words[w].size());
        if (is == std::string::npos) throw std::runtime_error("part=phrase expected: " + words[w]);
        auto part =
            std::find_if(score.parts.begin(), score.parts.end(), [&](auto& p) { return p.name == words[w].substr(0, is); });
        auto phrase = phrases.find(words[w].substr(is + 1, times - is - 1));
        if (part == score.parts.end() || phrase == phrases.end()) throw std::runtime_error("no such part or phrase: " + words[w]);
        float volume = times < words[w].size() ? std::stof(words[w].substr(times + 1)) : 1;
        for (size_t i = 0; i < harmony->second.size(); i++) {
            std::vector<Chord> chords;
            for (auto& name : Split(harmony->second[i], ',')) chords.push_back(ReadChord(name, transpose));
            Bar(int(part - score.parts.begin()), volume, phrase->second[i % phrase->second.size()], chords,
                score.seconds + double(i) * bar);
        }
    }
    // Moved on only after all parts, so that they start together and the next "play" follows on.
    score.seconds += double(harmony->second.size()) * bar;
}

void Reader::Line(const std::string& line) {
    Words words = Split(line);
    if (words.empty()) return;
    const std::string& word = words[0];
    // The text behind the second word, with its spaces. The search starts behind the first word,
    // or a phrase called "p" would be found inside "phrase".
    auto rest = [&] { return line.substr(line.find(words.at(1), line.find(word) + word.size()) + words[1].size()); };
    if (word == "tempo") tempo = std::stof(words.at(1));
    else if (word == "beats") beats = std::stof(words.at(1));
    else if (word == "swing") swing = std::stof(words.at(1));
    else if (word == "transpose") transpose = std::stoi(words.at(1));
    else if (word == "loudness") score.loudness = std::stof(words.at(1));
    else if (word == "once") score.loops = false;
    else if (word == "part") {
        // Asking for the last word first makes a short line throw before the others are read. A
        // base of "c4" gives 12 + 48 + 0 = 60.
        std::string base = words.at(6);
        size_t at = 0;
        int tone = ReadTone(base, at);
        score.parts.push_back({words[1], words[2], std::stof(words[3]), std::stof(words[4]), std::stof(words[5]),
                               12 + 12 * std::stoi(base.substr(at)) + tone});
    } else if (word == "harmony") {
        for (auto& bar : Split(rest())) harmonies[words[1]].push_back(bar);
    } else if (word == "phrase") {
        // Lines with the same name add up. Blank bars are dropped, so a stored phrase has at least
        // one bar and each bar at least one stroke, which Play and Bar divide by.
        for (auto& bar : Split(rest(), '|'))
            if (!Split(bar).empty()) phrases[words[1]].push_back(bar);
    } else if (word == "play") Play(words);
    else throw std::runtime_error("unknown word: " + word);
}

Score ReadScore(const std::string& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("cannot read " + file);
    Reader reader;
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        number++;
        // Without a comment this is npos, and substr then takes the whole line.
        size_t comment = line.find("//");
        try {
            reader.Line(line.substr(0, comment));
        } catch (const std::exception& e) { throw std::runtime_error(file + ":" + std::to_string(number) + ": " + e.what()); }
    }
    return reader.score;
}
