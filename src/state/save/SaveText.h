#pragma once
#include "state/save/LocalUser.h"

// Reads a save document. Nearly all of it is one long text within it, `Extra`, which a general reader would copy again and
// again; the game reads saves within frames. False when anything is damaged; `info` then holds what fits.
bool ReadSave(const std::string& text, LocalUserInfo& info, std::string* error = nullptr);
