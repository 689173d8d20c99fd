#pragma once

#include <string_view>
#include <vector>

#include "art/painter/grid.h"

// Icons of gear, 16 px: the bases of data/items/bases.json and everything derived from them.
constexpr int ICON = 16;

// A base item drawn with one letter for each pixel, at most 14 x 14, to leave room for the outline. The
// ramps: abcde the item itself, fghij its trim, klmno a second material, pqrst parts that glow or shine.
struct Gear {
    const char* id;
    std::vector<std::string_view> ramps;
    const char* rows;
};

const std::vector<Gear>& weapons();
const std::vector<Gear>& offhands();
const std::vector<Gear>& clothes();

// The base without its outline. Ramps that are given and not empty replace its own.
painter::Sprite draw_gear(std::string_view id, const std::vector<std::string_view>& ramps = {});
