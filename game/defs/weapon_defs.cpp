#include "game/defs/weapon_defs.h"

#include "engine/canvas/texture.h"
#include "engine/values/text.h"

// clang-format off
const std::vector<WeaponArt> WeaponDefs::LIST = {
    {"sword",      "剑 + 盾", "assets/placeholder/weapons/sword.png",      {4, 4},  {14, 22}, 0.5,  0.05, 34, false, 1.0},
    {"axe",        "斧 + 盾", "assets/placeholder/weapons/axe.png",        {4, 7},  {15, 24}, 0.58, 0.15, 34, false, 1.0},
    {"mace",       "锤 + 盾", "assets/placeholder/weapons/mace.png",       {4, 6},  {20, 30}, 0.7,  0.05, 32, false, 1.5},
    {"greatsword", "巨剑",    "assets/placeholder/weapons/greatsword.png", {6, 5},  {26, 40}, 0.68, 0.05, 44, true,  1.2},
    {"greataxe",   "巨斧",    "assets/placeholder/weapons/greataxe.png",   {7, 8},  {28, 43}, 0.78, 0.15, 42, true,  1.2},
    {"maul",       "巨锤",    "assets/placeholder/weapons/maul.png",       {7, 8},  {36, 54}, 0.9,  0.05, 40, true,  1.8},
    {"staff",      "法杖",    "assets/placeholder/weapons/staff.png",      {9, 4},  {12, 20}, 0.8,  0.05, 38, true,  1.0},
    {"bow",        "弓",      "assets/placeholder/weapons/bow.png",        {4, 12}, {14, 22}, 0.55, 0.05, 30, true,  0.6},
    {"wand",       "魔杖",    "assets/placeholder/weapons/wand.png",       {2, 2},  {8, 14},  0.55, 0.05, 28, false, 0.8},
};
// clang-format on

namespace {
const WeaponArt* find(Id art) {
    for (const WeaponArt& row : WeaponDefs::LIST)
        if (row.id == art)
            return &row;
    return nullptr;
}
}  // namespace

const WeaponArt& WeaponDefs::of(Id art) {
    const WeaponArt* row = find(art);
    return row ? *row : LIST.front();
}

std::string WeaponDefs::tex_of(Id art, int grade) {
    const WeaponArt* row = find(art);
    if (!row)
        return "";
    std::string graded = text::replace(row->tex, ".png", text::format("_%d.png", {grade}));
    return grade > 1 && Texture::exists(graded) ? graded : row->tex;
}

Vec2 WeaponDefs::grip_of(Id art) {
    const WeaponArt* row = find(art);
    return row ? row->grip : Vec2(4, 4);
}
