#pragma once
#include <string>
#include <vector>

// A piece of music or an effect as text; assets/music/README.md explains how to write one.
struct Score {
    struct Part {
        std::string name, instrument;
        float volume = 1, pan = 0, room = 0; // room: share that echoes
        int base = 60;                       // MIDI note of the part's octave
    };
    struct Note {
        int part = 0;
        float midi = 60;
        double start = 0, length = 0; // seconds
        float strength = 1;
    };
    std::vector<Part> parts;
    std::vector<Note> notes;
    float loudness = -20; // LUFS
    bool loops = true;
    double seconds = 0;
};

Score ReadScore(const std::string& file);
