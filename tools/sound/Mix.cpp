/*
 * Turns a score into two channels of samples. The voices of each note are added to a dry mix and,
 * scaled by the part's room share, to a second buffer that only feeds the echoes. Echoes, loudness
 * and cutting follow in that order, because the loudness must count the echoes and the tail is
 * judged at its final level.
 */
#include "Mix.h"
#include "Loudness.h"
#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

static constexpr double LongestTail = 4; // seconds after the last note of an effect

// A small warm hall: eight echoes that feed one another.
static void AddRoom(Stereo& out, const Stereo& send, bool loops) {
    static constexpr int Lines = 8;
    // In samples. Each line is a ring whose oldest sample is read and then overwritten, so its
    // length is its delay.
    static constexpr size_t lengths[Lines] = {1103, 1327, 1559, 1811, 2069, 2311, 2593, 2861};
    Samples lines[Lines];
    float dull[Lines] = {}, keep[Lines];
    for (int k = 0; k < Lines; k++) {
        lines[k].resize(lengths[k]);
        // Mixing the lines below raises their level by the root of 8; the division takes that
        // back, or the echoes would grow.
        keep[k] = std::pow(10.f, -3 * float(lengths[k]) / SampleRate / 1.5f) / std::sqrt(8.f); // silent after 1.5 s
    }
    // A loop first runs up to 3 seconds of its end through the lines unheard, so its beginning
    // already carries those echoes.
    size_t frames = out.left.size(), warmUp = loops ? std::min<size_t>(frames, 3 * SampleRate) : 0, at[Lines] = {};
    for (size_t i = 0; i < frames + warmUp; i++) {
        size_t frame = (i + frames - warmUp) % frames;
        float v[Lines];
        for (int k = 0; k < Lines; k++) {
            float sound = lines[k][at[k]];
            // Moves 55% of the way to the new sample, so echoes lose highs on each round.
            v[k] = dull[k] += (sound - dull[k]) * 0.55f;
        }
        if (i >= warmUp) {
            out.left[frame] += (v[0] + v[2] - v[4] + v[6]) * 0.6f;
            out.right[frame] += (v[1] - v[3] + v[5] + v[7]) * 0.6f;
        }
        for (int width = 1; width < Lines; width *= 2)
            for (int k = 0; k < Lines; k++)
                if (!(k & width)) {
                    float a = v[k], b = v[k | width];
                    v[k] = a + b, v[k | width] = a - b;
                }
        for (int k = 0; k < Lines; k++) {
            lines[k][at[k]] = v[k] * keep[k] + (k % 2 ? send.right : send.left)[frame];
            if (++at[k] == lengths[k]) at[k] = 0;
        }
    }
}

// Brings the whole to its loudness; the few peaks above are rounded, never cut.
static void Level(Stereo& sound, float loudness) {
    float gain = std::pow(10.f, (loudness - MeasureLoudness(sound.left, sound.right, SampleRate)) / 20);
    for (Samples* side : {&sound.left, &sound.right})
        for (float& s : *side) {
            // Up to 0.6 a sample keeps its size; above, it bends towards 0.85. A size of 0.85
            // becomes 0.6 + 0.25 * tanh(1), about 0.79.
            float size = std::abs(s * gain), over = size - 0.6f;
            if (over > 0) size = 0.6f + 0.25f * std::tanh(over / 0.25f);
            s = std::copysign(size, s);
        }
}

// An effect ends where nothing more can be heard.
static void CutTail(Stereo& sound) {
    size_t end = sound.left.size();
    while (end > 1 && std::abs(sound.left[end - 1]) + std::abs(sound.right[end - 1]) < 0.002f) end--;
    sound.left.resize(end), sound.right.resize(end);
    // The last 20 ms fall to zero, so the cut does not click.
    size_t fade = std::min<size_t>(end, SampleRate / 50);
    for (size_t i = 0; i < fade; i++)
        for (Samples* side : {&sound.left, &sound.right}) (*side)[end - 1 - i] *= float(i) / float(fade);
}

Stereo Mix(const Score& score, const std::map<std::string, Instrument>& instruments) {
    size_t frames = size_t((score.seconds + (score.loops ? 0 : LongestTail)) * SampleRate);
    Stereo out{Samples(frames), Samples(frames)}, send = out;
    unsigned seed = 7;
    for (auto& note : score.notes) {
        auto& part = score.parts[size_t(note.part)];
        auto found = instruments.find(part.instrument);
        if (found == instruments.end()) throw std::runtime_error("no such instrument: " + part.instrument);
        const Instrument& instrument = found->second;
        for (int voice = 0; voice < instrument.voices; voice++) {
            Samples sound = instrument.Play(note.midi, float(note.length), note.strength, voice, seed = seed * 69069 + 12345);
            // Three voices of a centred part sit at -0.7, 0 and 0.7. Cosine and sine of the angle
            // below keep the power equal wherever a voice sits.
            float side = instrument.voices > 1 ? 0.7f * (2 * float(voice) / float(instrument.voices - 1) - 1) : 0;
            float angle = (std::clamp(part.pan + side, -1.f, 1.f) + 1) * std::numbers::pi_v<float> / 4;
            float left = part.volume * std::cos(angle), right = part.volume * std::sin(angle);
            size_t at = size_t(note.start * SampleRate);
            for (float s : sound) {
                // Checked at each sample, so a note longer than the loop wraps more than once.
                if (at >= frames) {
                    if (!score.loops) break;
                    at -= frames;
                }
                out.left[at] += s * left, out.right[at] += s * right;
                send.left[at] += s * left * part.room, send.right[at] += s * right * part.room;
                at++;
            }
        }
    }
    AddRoom(out, send, score.loops);
    Level(out, score.loudness);
    if (!score.loops) CutTail(out);
    return out;
}
