#pragma once
#include "art/sound/dsp.h"

#include <string>
#include <vector>

// Writing and reading the game's sound files. A channel is a Wave, 1 is full scale.
bool write_wav(const std::string& path, const std::vector<Wave>& channels, int rate);
bool write_ogg(const std::string& path, const std::vector<Wave>& channels, int rate, double quality);   // 0 to 1
bool read_sound(const std::string& path, std::vector<Wave>& channels, int& rate);

// What a bake leaves in .baked/KIND/NAME.list and .faults beside the packed files: the files it
// made, and what went wrong. A later bake removes the files that it no longer makes. False when the disk is full.
bool write_bake(const std::string& packed, const std::string& kind, const std::string& name,
                const std::vector<std::string>& made, const std::vector<std::string>& faults);
