/*
 * Reads descriptions of instruments from a text file and computes single notes from them as
 * samples. Play first works out how long the note sounds, then how far its tone has swung at each
 * sample, and then adds the partials and noises on top of each other. Partials share that one
 * swing, multiplied by their ratio, so bend and vibrato move them together. Loudness and pitch are
 * computed once per block of 64 samples, and loudness glides in between.
 */
#include "Instrument.h"
#include <algorithm>
#include <cmath>
#include <fstream>
#include <numbers>
#include <sstream>
#include <stdexcept>

static constexpr int Block = 64; // samples between two looks at the loudness

std::map<std::string, Instrument> ReadInstruments(const std::string& file) {
    std::map<std::string, Instrument> all;
    Instrument* now = nullptr;
    std::ifstream in(file);
    if (!in) throw std::runtime_error("cannot read " + file);
    for (std::string line; std::getline(in, line);) {
        // Without a '#', find gives npos and substr keeps the whole line.
        std::istringstream words(line.substr(0, line.find('#')));
        std::string word;
        if (!(words >> word)) continue;
        if (word == "instrument") {
            words >> word;
            // Stays valid while instruments are added, since a map does not move its entries. A
            // name that comes again goes on with the same instrument.
            now = &all[word];
            continue;
        }
        if (!now) throw std::runtime_error("no instrument yet: " + line);
        if (word == "partial") {
            auto& p = now->partials.emplace_back();
            words >> p.ratio >> p.loudness >> p.ring;
        } else if (word == "noise") {
            auto& n = now->noises.emplace_back();
            words >> n.loudness >> n.pitch >> n.width >> n.ring;
        } else if (word == "attack") words >> now->attack;
        else if (word == "release") words >> now->release;
        else if (word == "bend") words >> now->bend >> now->bendTime;
        else if (word == "vibrato") words >> now->vibrato >> now->vibratoRate;
        else if (word == "voices") words >> now->voices >> now->detune;
        else throw std::runtime_error("unknown word: " + line);
        // Reached after the numbers were read: "partial 2 0.5" lacks the ring and fails here.
        if (!words) throw std::runtime_error("number missing: " + line);
    }
    return all;
}

// A sine over [0, 1), good to four digits and quick to compute for many at once.
static inline float Sine(float turn) {
    // Turn 0 to 1 becomes s from 1 down to -1. The factor s * (1 - q) is zero at turn 0, 0.5 and
    // 1, just where the sine is; at 0.25 the result is 1.
    float s = 1 - 2 * turn, q = s * s;
    return s * (1 - q) * (3.14159f + q * (-2.02612f + q * (0.52404f + q * (-0.07522f + q * 0.00693f))));
}

// Loudness over time: rises, then rings out within `ring` seconds or, with none, holds for the note's length.
struct Envelope {
    float attack, release, seconds, ring;
    float At(float t) const {
        float rise = t < attack ? 0.5f - 0.5f * std::cos(std::numbers::pi_v<float> * t / attack) : 1;
        // Taking off 0.0055 lets the sound reach zero rather than fade without end. That happens
        // at ring * 0.754, where End puts it: a ring of 2 lasts 1.508 s.
        if (ring > 0) return rise * std::max(0.f, std::exp(-6.9f * t / ring) - 0.0055f);
        // After the release, exp(-6.9) leaves a thousandth of the loudness.
        return rise * (t < seconds ? 1 : std::exp(-6.9f * (t - seconds) / release));
    }
    float End() const { return ring > 0 ? ring * 0.754f : seconds + release; }
};

// How often the tone has swung: since the note's start for each block, and within it.
struct Swing {
    std::vector<double> blocks;
    Samples within;
};

static void AddPartial(Samples& out, const Swing& swing, float ratio, float loudness, const Envelope& envelope) {
    size_t end = std::min(out.size(), size_t(envelope.End() * SampleRate));
    float gain = 0;
    for (size_t from = 0; from < end; from += Block) {
        size_t count = std::min<size_t>(Block, out.size() - from);
        float next = loudness * envelope.At(float(from + Block) / SampleRate), step = (next - gain) / Block;
        // Multiplied and cut to its fraction in double, so that a long note loses no precision in
        // the float below.
        double before = swing.blocks[from / Block] * ratio;
        float start = float(before - std::floor(before));
        for (size_t i = 0; i < count; i++) {
            float turn = start + swing.within[from + i] * ratio;
            // The turn is not negative here, so taking off its whole part leaves the range Sine
            // needs. The gain moves in a straight line to that of the next block, which avoids
            // clicks.
            out[from + i] += Sine(turn - float(int(turn))) * (gain + step * float(int(i)));
        }
        gain = next;
    }
}

static void AddNoise(Samples& out, float hertz, float width, float loudness, const Envelope& envelope, unsigned seed) {
    size_t end = std::min(out.size(), size_t(envelope.End() * SampleRate));
    float f = 2 * std::sin(std::numbers::pi_v<float> * std::min(hertz, 7000.f) / SampleRate), low = 0, band = 0, soft = 0,
          gain = 0, next = 0;
    for (size_t i = 0; i < end; i++) {
        if (i % Block == 0) gain = next, next = loudness * envelope.At(float(i + Block) / SampleRate);
        // Unsigned arithmetic wraps around, and the same seed gives the same noise. Read as a
        // signed number and divided by 2^31 it spans -1 to 1.
        seed = seed * 1664525 + 1013904223;
        float white = float(int(seed)) / 2147483648.f;
        low += f * band;
        // A larger width damps the filter more and lets a broader band through around hertz.
        band += f * (white - low - width * band);
        soft += f * (band * width - soft); // takes the hiss off
        out[i] += soft * (gain + (next - gain) * float(i % Block) / Block);
    }
}

Samples Instrument::Play(float midi, float seconds, float strength, int voice, unsigned seed) const {
    // Spreads the voices evenly: with 3 voices and a detune of 12 they lie at -0.06, 0 and +0.06
    // semitones. A single voice would divide by zero, hence the test.
    float apart = voices > 1 ? detune * (float(voice) / float(voices - 1) - 0.5f) / 100 : 0;
    double hertz = 440 * std::exp2((midi + apart - 69) / 12);
    // Two octaves above 262 Hz the ring is halved, two below it is doubled.
    float high = float(std::sqrt(262 / hertz)); // high notes ring shorter
    float longest = 0;
    auto envelope = [&](float ring, float scale) {
        Envelope e{attack, release, seconds, ring * scale};
        longest = std::max(longest, e.End());
        return e;
    };
    // These first calls serve only to find the longest part, which sets the size of the output.
    for (auto& p : partials) envelope(p.ring, high);
    for (auto& n : noises) envelope(n.ring, 1);

    Samples out(size_t(longest * SampleRate) + 1);
    Swing swing{{}, Samples(out.size())};
    // Several voices start at a point of the swing taken from the seed, a single one at 0.
    double turn = double(seed % 1000) / 1000 * (voices > 1);
    for (size_t from = 0; from < out.size(); from += Block) {
        float t = float(from) / SampleRate;
        // The vibrato grows to its full depth over the first half second.
        float sway = vibrato / 100 * std::min(1.f, t * 2) * std::sin(2 * std::numbers::pi_v<float> * vibratoRate * t);
        float speed = float(hertz / SampleRate) * std::exp2((bend * std::exp(-5 * t / bendTime) + sway) / 12);
        swing.blocks.push_back(turn);
        // Counted from the start of the block, so these numbers stay small; the long sum is kept
        // in double.
        for (size_t i = from; i < std::min(from + Block, out.size()); i++) swing.within[i] = speed * float(i - from);
        turn += double(speed) * Block;
    }
    // Tones above half the sample rate, 22050 Hz, would fold back as false ones. At strength 0.5,
    // ratio 1 keeps 0.5 of its loudness and ratio 3 about 0.33.
    for (auto& p : partials)
        if (hertz * p.ratio < 15000) // a soft stroke is also a duller one
            AddPartial(out, swing, p.ratio, p.loudness * std::pow(strength, 1 + 0.3f * std::min(p.ratio - 1, 5.f)),
                       envelope(p.ring, high));
    for (auto& n : noises)
        AddNoise(out, n.pitch < 100 ? n.pitch * float(hertz) : n.pitch, n.width, n.loudness * strength, envelope(n.ring, 1),
                 seed);
    return out;
}
