#pragma once
#include "art/music/instruments.h"
#include "art/music/score.h"

constexpr double LOUDNESS = -14;                   // LUFS of each piece: a fight must not drown it

double loudness(const Ring& ring);                 // of the whole piece, in LUFS
Ring play_alone(const Score& score, size_t part);  // at its place and level in the mix, without hall
Ring perform(const Score& score);                  // all parts, hall, tone and level; ready to be heard

bool is_land(const std::string& name);
void add_land(const Score& score, double music, Ring& ring);   // its wind and water, under music that is so loud
