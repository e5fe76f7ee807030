#pragma once
#include "Instrument.h"
#include "Score.h"

struct Stereo {
    Samples left, right;
};

// Plays a score. What still sounds at the end of a piece that loops sounds on at its beginning.
Stereo Mix(const Score& score, const std::map<std::string, Instrument>& instruments);

void WriteOgg(const Stereo& sound, bool loops, const std::string& file);
