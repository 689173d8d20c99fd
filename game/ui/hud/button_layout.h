#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <utility>
#include <vector>

// Where each touch control stands and how large it is: by default, or where the player put it.
// Left-handed, everything is mirrored when it is read; what is stored is always right-handed.
class ButtonLayout {
public:
    // px at a button_scale of 1
    static constexpr double STICK_R = 44, ATTACK_R = 38, SKILL_R = 28, POTION_R = 19, ACTION_R = 20;
    static constexpr double SKILL_ARC = 90;                               // radius of the arc around the attack button
    static constexpr double SKILL_ANGLES[5] = {156, 196, 236, 276, 316};  // degrees, y down
    static constexpr double EDGE = 4;                                     // least distance to the edge of the screen

    static const std::vector<Id> MOVABLE;         // stick attack skill_1 … skill_5 pickup talk
    static std::string name(Id control);          // 摇杆

    static double radius(Id control);
    static Vec2 default_center(Id control, Vec2 screen);
    static Vec2 center(Id control, Vec2 screen);
    static Vec2 mirror(Vec2 point, Vec2 screen);
    static std::string sided(const std::string& text);      // what it calls left is right for the left-handed
    static Vec2 clamp_center(Vec2 center, double radius, Vec2 screen);
    static std::vector<Rect> fixed_rects(Vec2 screen);      // status panel, menu row and map, potion, automatic pickup
    static Rect auto_pick_rect(Vec2 screen);

    static bool is_custom();
    static void save(const std::vector<std::pair<Id, Vec2>>& centers, Vec2 screen);
    static void reset();                          // all back to the defaults, also in the file
    static void forget();                         // reads the file anew at the next question
};
