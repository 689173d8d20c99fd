#pragma once
#include "art/music/instruments.h"
#include "art/music/score.h"

double loudness(const Ring& ring);                 // of the whole piece, in LUFS
Ring play_alone(const Score& score, size_t part);  // at its place and level in the mix, without hall
Ring perform(const Score& score);                  // all parts, hall, tone and level; ready to be heard
