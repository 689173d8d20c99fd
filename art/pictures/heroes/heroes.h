#pragma once

#include "art/bodies/outfit.h"
#include "art/painter/bake.h"

// Shared by the five classes: one frame size for all images, so that poses can be swapped in place,
// and the hand positions, which must match those in game/defs/class_defs.cpp.

namespace painter {

constexpr int HERO_WIDTH = 38, HERO_HEIGHT = 32;

// A pose with a picture of its own. `name` is added to the file name.
struct HeroPose {
    const char* name;
    Pose pose;
    bool fierce = false;                    // with an open mouth
    bool back = false;                      // seen from behind, walking away
};

inline const HeroPose STANDING{"", {}};
inline const HeroPose LEAVING{"_back", {}, false, true};
inline const HeroPose HURT{
    "_hurt", {.hand = {8, -16}, .other = {-8, -15}, .body = {-1, 0}, .head = {-1, 0}, .stride = 0.6}, true};
inline const HeroPose RAISE{"_raise", {.hand = {10, -26}, .other = {-7, -14}, .body = {0, -1}, .stride = 0.4}, true};
inline const HeroPose CAST{"_cast", {.hand = {12, -14}, .other = {-7, -13}, .body = {1, 0}, .stride = 0.8}};
inline const HeroPose WINDUP{"_windup", {.hand = {-4, -21}, .other = {-6, -12}, .body = {-1, 0}, .stride = 1}};
inline const HeroPose STRIKE{"_strike", {.hand = {11, -10}, .other = {-7, -12}, .body = {1, 1}, .stride = 1.6}, true};
inline const HeroPose DASH{
    "_dash", {.hand = {-4, -12}, .other = {-8, -10}, .body = {2, 2}, .head = {1, 0}, .stride = 2.4}};

template <class Paint>
void add_hero(const char* cls, std::vector<HeroPose> poses, Paint paint) {
    for (const HeroPose& pose : poses)
        add_picture(text("assets/placeholder/characters/{}{}.png", cls, pose.name), HERO_WIDTH, HERO_HEIGHT,
                    [pose, paint] { return Picture(paint(pose)); });
}

}
