#pragma once

#include <string>
#include <string_view>

#include "art/painter/sprite.h"

namespace painter {

// Pixels from the middle of the soles, y downward: as the game counts on a body.
struct Spot {
    double x = 0, y = 0;

    Spot operator+(Spot o) const { return {x + o.x, y + o.y}; }
};

// The measures of somebody on two legs, in pixels; widths are half of the whole.
struct Build {
    double height = 26;                     // sole to crown, without a hat
    double shoulder = 4.6, waist = 3.2, hip = 3.4;
    double arm = 1.5, leg = 1.7;            // radii
    double legs = 0.34, trunk = 0.32;       // shares of the height
    double reach = 0.35;                    // of an arm, likewise
    double head_x = 1;                      // they look to the right
};

struct Pose {
    Spot hand{8, -11};                      // the right one on the picture, which holds the weapon
    Spot other{-7, -9};
    Spot body;                              // how far trunk and head have moved
    Spot head;                              // and the head beyond that
    double stride = 0;                      // feet further apart
    bool draws = false;                     // the other elbow stands up and back, as when one draws a string
};

constexpr Limb leg(bool left) { return left ? Limb::LEFT_LEG : Limb::RIGHT_LEG; }

// Puts somebody on two legs together, part by part, from the back to the front. It only knows
// where things are; who calls it decides what they are made of.
class Biped {
public:
    Biped(Sprite& sprite, const Build& build, const Pose& pose = {});

    Spot hip, neck, left_shoulder, right_shoulder, left_foot, right_foot;
    const Build build;
    const Pose pose;

    // A spot on the body as it stands on the picture; in texts for shapes: at(x, y).
    double x(double from_feet) const { return _x + from_feet; }
    double y(double from_feet) const { return _y + from_feet; }
    // Shapes given from the middle of the soles, moved with the trunk.
    std::string on_body(std::string_view shapes) const;

    void leg(bool right, std::string_view trousers, std::string_view boots, int level = 3, double boot = 0.45);
    // `sleeve` covers that share of the arm; the rest is skin. An empty ramp leaves it bare.
    void arm(bool right, std::string_view skin, std::string_view sleeve = "", double share = 1, int level = 3, std::string_view glove = "");
    Part trunk(std::string_view ramp, int level = 3);
    // From the waist to `hem` above the ground, `wide` at its lower edge.
    Part skirt(std::string_view ramp, double hem, double wide, int level = 3);
    Part belt(std::string_view ramp, int level = 3);
    // A head of letters: its lowest row lies `chin` px below the neck.
    void head(const Sprite& head, double chin = 1);

private:
    Sprite& _s;
    double _x, _y;

    Spot _elbow(Spot shoulder, Spot hand, bool right) const;
};

// Moves every point of a text of shapes.
std::string shifted(std::string_view shapes, double dx, double dy);

}
