// Plays a score into a sound file: sound INSTRUMENTS SCORE OUT.ogg
#include "Mix.h"
#include <cstdio>
#include <stdexcept>

int main(int argc, char** argv) {
    if (argc != 4) return std::puts("sound INSTRUMENTS SCORE OUT.ogg"), 2;
    try {
        Score score = ReadScore(argv[2]);
        WriteOgg(Mix(score, ReadInstruments(argv[1])), score.loops, argv[3]);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
