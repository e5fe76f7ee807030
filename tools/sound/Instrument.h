#pragma once
#include <map>
#include <string>
#include <vector>

constexpr int SampleRate = 44100;
using Samples = std::vector<float>;

// A sound as a sum of sine tones and some noise. All instruments stand in
// assets/music/instruments.txt, which explains the words.
struct Instrument {
    struct Partial {
        float ratio = 1, loudness = 1, ring = 0;
    };
    struct Noise {
        float loudness = 0, pitch = 0, width = 1, ring = 0;
    }; // pitch: Hz, below 100 a multiple of the note's
    std::vector<Partial> partials;
    std::vector<Noise> noises;
    float attack = 0.002f, release = 0.1f;
    float bend = 0, bendTime = 1;       // semitones above at the start, seconds to settle
    float vibrato = 0, vibratoRate = 5; // cents, times a second
    int voices = 1;
    float detune = 0; // cents between the outermost voices

    // One note of one voice. A note that rings takes no heed of its length.
    Samples Play(float midi, float seconds, float strength, int voice, unsigned seed) const;
};

std::map<std::string, Instrument> ReadInstruments(const std::string& file);
