#pragma once
#include "app/GameApp.h"

// Plays the game, obeying lines from standard input; each reply goes to the file `replies`.
int RunChild(const GameOptions& options, int replies);

void NoteLinks(); // links and mails are noted instead of opened
