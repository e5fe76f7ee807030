#pragma once
#include <cstdint>
#include <vector>

// Turns a picture of a shape (coverage 0..255) into a field that says for each
// pixel how far the shape's edge is: 128 on the edge, more inside, reaching 0
// and 255 `spread` pixels away. The result is `spread` pixels larger all round.
// The font library has its own, but a page of new letters would take it half a second.
void MakeDistanceField(const uint8_t* shape, int w, int h, int pitch, int spread, std::vector<uint8_t>& out);
