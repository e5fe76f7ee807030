// Plays a score into a sound file: sound INSTRUMENTS SCORE OUT.ogg
#include "Mix.h"
#include <cstdio>
#include <stdexcept>

int main(int argc, char** argv) {
    if (argc != 4) return std::puts("sound INSTRUMENTS SCORE OUT.ogg"), 2;
    try {
        WriteOgg(Mix(ReadScore(argv[2]), ReadInstruments(argv[1])), argv[3]);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
