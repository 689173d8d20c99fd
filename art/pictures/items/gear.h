#pragma once

#include <string_view>
#include <vector>

#include "art/painter/grid.h"

// What can be worn or held, 16 px: the bases of data/items/bases.json and all that is made of them.
constexpr int ICON = 16;

// A base drawn with a letter a pixel, at most 14 x 14, so that the outline has room. Its slots:
// abcde the thing itself, fghij its trim, klmno a second material, pqrst what glows or shines.
struct Gear {
    const char* id;
    std::vector<std::string_view> ramps;
    const char* rows;
};

const std::vector<Gear>& weapons();
const std::vector<Gear>& offhands();
const std::vector<Gear>& clothes();

// The base without its outline; ramps that are given and not empty take the place of its own.
painter::Sprite draw_gear(std::string_view id, const std::vector<std::string_view>& ramps = {});
