#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "art/painter/bake.h"

// Skill icons, 32 px, named after the ids in data/skills: one bright sign on a dark background in
// the colour of the class. Most buttons are round, so leave the corners empty.
struct SkillIcon {
    const char* id;
    std::function<void(painter::Sprite&)> draw;
};

void add_skill_icons(const char* ground, const std::vector<SkillIcon>& icons);

// Shapes that several signs use. A position is the middle of the shape, or of the hand that holds
// it. Angles are in degrees, clockwise from the right.
namespace signs {

using painter::Sprite;

void star(Sprite& s, const char* ramp, int level, double x, double y, double out, double in, int points,
          double turn = 0);
// Part of a ring, thickest in the middle: the path of an attack.
void arc(Sprite& s, const char* ramp, int level, double x, double y, double r, double from, double to, double thick);
void slash(Sprite& s, const char* ramp, double x, double y, double r, double from, double to, double thick = 1.7);
void rings(Sprite& s, const char* ramp, double x, double y, double r, int level = 3);
void blade(Sprite& s, double x, double y, double degrees, double k = 1, const char* metal = "steel",
           const char* trim = "gold");
void axe(Sprite& s, double x, double y, double degrees, double k = 1, bool both = true);
void hammer(Sprite& s, double x, double y, double degrees, double k = 1);
void arrow(Sprite& s, double x, double y, double degrees, double length, const char* feather = "red",
           const char* head = "steel", double thick = 0.9);
void flame(Sprite& s, double x, double y, double k, const char* ramp = "fire");
void bolt(Sprite& s, double x, double y, double k, const char* ramp = "spark", double degrees = 0);
void crystal(Sprite& s, double x, double y, double degrees, double length, double wide, const char* ramp = "cold");
void skull(Sprite& s, double x, double y, double k, const char* ramp = "bone", const char* eyes = "ink");
void bone(Sprite& s, double x, double y, double degrees, double length);
void fist(Sprite& s, double x, double y, double k, const char* skin = "skin");
void shield(Sprite& s, double x, double y, double k, const char* field = "red", const char* rim = "gold");
void eye_sign(Sprite& s, double x, double y, double k, const char* iris);
void foot(Sprite& s, double x, double y, double k, const char* hide = "leath");
void drop(Sprite& s, double x, double y, double k, const char* ramp = "glowr");
void bow(Sprite& s, double x, double y, double k, const char* wood = "wood");
void cloud(Sprite& s, double x, double y, double k, const char* ramp = "slate");
void horned(Sprite& s, double x, double y, double k, const char* hide, const char* eyes);
// Head and shoulders from behind.
void bust(Sprite& s, double x, double y, double k, const char* ramp, int level);
void hooded(Sprite& s, double x, double y, double k, const char* ramp, int level);
void chain(Sprite& s, double x, double y, double degrees, int links);

}
