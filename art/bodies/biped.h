#pragma once

#include <string>
#include <string_view>

#include "art/painter/sprite.h"

namespace painter {

// A position in pixels from the middle of the soles, y downward, like positions on a body in the game.
struct Spot {
    double x = 0, y = 0;

    Spot operator+(Spot o) const { return {x + o.x, y + o.y}; }
};

// The measures of a two-legged figure in pixels. Widths are half of the whole.
struct Build {
    double height = 26;  // from the soles to the top of the head, without a hat
    double shoulder = 4.6, waist = 3.2, hip = 3.4;
    double arm = 1.5, leg = 1.7;       // radii
    double legs = 0.34, trunk = 0.32;  // shares of the height
    double reach = 0.35;               // length of an arm, also as a share of the height
    double head_x = 1;                 // px that the head is moved to the right, because figures look to the right
};

struct Pose {
    Spot hand{8, -11};  // the hand on the right side of the image, which holds the weapon
    Spot other{-7, -9};
    Spot body;           // how far trunk and head have moved
    Spot head;           // additional movement of the head
    double stride = 0;   // px that the feet are farther apart
    bool draws = false;  // the elbow of the other arm points up and back, as when drawing a bow
};

constexpr Limb leg(bool left) { return left ? Limb::LEFT_LEG : Limb::RIGHT_LEG; }

// Assembles a two-legged figure part by part, from back to front. It calculates the positions; the
// caller chooses the materials.
class Biped {
public:
    Biped(Sprite& sprite, const Build& build, const Pose& pose = {});

    Spot hip, neck, left_shoulder, right_shoulder, left_foot, right_foot;
    const Build build;
    const Pose pose;

    // Converts a position on the body to one in the image.
    double x(double from_feet) const { return _x + from_feet; }
    double y(double from_feet) const { return _y + from_feet; }
    // Moves shapes, given relative to the middle of the soles, with the trunk.
    std::string on_body(std::string_view shapes) const;

    void leg(bool right, std::string_view trousers, std::string_view boots, int level = 3, double boot = 0.45);
    // `sleeve` covers that share of the arm; the rest is skin. An empty ramp leaves the arm bare.
    void arm(bool right, std::string_view skin, std::string_view sleeve = "", double share = 1, int level = 3,
             std::string_view glove = "");
    Part trunk(std::string_view ramp, int level = 3);
    // From the waist to `hem` px above the ground; `wide` is half the width of its lower edge.
    Part skirt(std::string_view ramp, double hem, double wide, int level = 3);
    Part belt(std::string_view ramp, int level = 3);
    // Adds a head painted in letters. Its lowest row is `chin` px below the neck.
    void head(const Sprite& head, double chin = 1);

private:
    Sprite& _s;
    double _x, _y;

    Spot _elbow(Spot shoulder, Spot hand, bool right) const;
};

// Moves all points of a text of shapes.
std::string shifted(std::string_view shapes, double dx, double dy);

}  // namespace painter
