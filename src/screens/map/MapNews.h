#pragma once

// What waits where nobody passes by himself: on islands, and in the other mines. It calls for the player until he has been
// there, and again once more has come or on another day; outfits and pay only then. Windows say at each refresh what he sees.
namespace MapNews {
enum Place { Laboratory, SuperManagers, Museum, Mainland, Wardrobe, Mines };

bool Calls(Place place);     // by a mark on the map
bool BringsHim(Place place); // the map glides there, once for the same news, wherever he goes meanwhile
void Seen(Place place);
bool CallToMap(); // by a dot in the mine, for what he hasn't left alone on the map
void SeenOnMap();
} // namespace MapNews
