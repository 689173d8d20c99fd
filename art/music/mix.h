#pragma once
#include "art/music/instruments.h"
#include "art/music/score.h"

constexpr double LOUDNESS = -14;  // LUFS of each piece; quiet enough for the sounds of a fight

double loudness(const Ring& ring);  // of the whole piece, in LUFS
Ring play_alone(const Score& score,
                size_t part);      // a single part, at its position and level in the mix, without reverb
Ring perform(const Score& score);  // the finished mix: all parts, reverb, equaliser and level

// True if there is an ambient sound with this name, such as "wind".
bool is_land(const std::string& name);
// Adds the wind and water of the land, relative to music of that loudness.
void add_land(const Score& score, double music, Ring& ring);
