#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <utility>
#include <vector>

// Positions and sizes of the touch controls. The player can move most of them. Positions are stored for right-handed
// players; for left-handed ones they are mirrored when they are read.
class ButtonLayout {
public:
    // Sizes in px, at a `button_scale` of 1.

    static constexpr double STICK_R = 44, ATTACK_R = 38, SKILL_R = 28, POTION_R = 19, ACTION_R = 20;
    // Distance between the centres of the attack button and each skill button.
    static constexpr double SKILL_ARC = 90;
    // Directions of the skill buttons from the attack button; degrees, clockwise from the right.
    static constexpr double SKILL_ANGLES[5] = {156, 196, 236, 276, 316};
    // Minimum distance to the edge of the screen, px at any scale.
    static constexpr double EDGE = 4;

    static const std::vector<Id> MOVABLE;  // the controls that the player can move
    static std::string name(Id control);   // Chinese name, for example 摇杆

    static double radius(Id control);
    static Vec2 default_center(Id control, Vec2 screen);
    static Vec2 center(Id control, Vec2 screen);
    // Moves `point` to the opposite side of the screen for left-handed players. Otherwise returns it unchanged.
    static Vec2 mirror(Vec2 point, Vec2 screen);
    // Swaps the words for left and right in `text` for left-handed players.
    static std::string mirror_words(const std::string& text);
    static Vec2 clamp_center(Vec2 center, double radius, Vec2 screen);
    // Areas where the player can't place a control, in this order: status panel, menu buttons with the minimap, potion
    // button, button for automatic pickup.
    static std::vector<Rect> fixed_rects(Vec2 screen);
    static Rect auto_pick_rect(Vec2 screen);

    static bool is_custom();
    static void save(const std::vector<std::pair<Id, Vec2>>& centers, Vec2 screen);
    static void reset();       // restores the default layout and deletes the stored one
    static void drop_cache();  // drops the cached layout; it is read from the file again when needed
};
