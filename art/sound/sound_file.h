#pragma once
#include "art/sound/dsp.h"

#include <string>
#include <vector>

// Writes and reads the game's sound files. Each channel is a `Wave`; 1 is full scale.
bool write_wav(const std::string& path, const std::vector<Wave>& channels, int rate);
// `quality`: 0 to 1.
bool write_ogg(const std::string& path, const std::vector<Wave>& channels, int rate, double quality);
bool read_sound(const std::string& path, std::vector<Wave>& channels, int& rate);

// Writes .baked/KIND/NAME.list and .faults next to the packed files: a list of the files that a bake has written,
// and its faults. Removes files of an earlier bake that are no longer written. Returns false when the disk is full.
bool write_bake(const std::string& packed, const std::string& kind, const std::string& name,
                const std::vector<std::string>& made, const std::vector<std::string>& faults);
