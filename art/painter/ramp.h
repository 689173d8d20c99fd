#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace painter {

struct Colour {
    uint8_t r = 0, g = 0, b = 0, a = 0;

    bool operator==(const Colour&) const = default;
};

// What a pixel of a body belongs to. The game moves each in its own way while somebody walks
// (game/bodies/body_animator.cpp); left and right are those of the picture. It travels in the
// picture itself: a pixel's opacity is 255 less this number.
enum class Limb : int8_t { BODY, ARM, LEFT_LEG, RIGHT_LEG, CLOTH, WING, SOFT };

// One colour of the family: a material and how much light falls on it. Level 0 is the darkest,
// which also draws the material's outline; 5 is the lightest.
struct Tone {
    int8_t ramp = -1;
    int8_t level = 0;
    Limb limb = Limb::BODY;

    bool clear() const { return ramp < 0; }
    Tone lighter(int steps) const;
    Tone darker(int steps) const { return lighter(-steps); }
    Colour colour() const;

    bool operator==(const Tone&) const = default;
};

constexpr int LEVELS = 6;

// All ramps stand in ramp.cpp, from dark to light: the dark ends lean to violet, the light ones
// to yellow. An unknown name is a fault of the picture that asks for it.
int ramp_of(std::string_view name);
Tone tone(std::string_view ramp, int level);

Colour mix(Colour a, Colour b, double part_of_b);

// What is wrong with the picture being painted on this thread. The bake prints it with the
// picture's file and line, and leaves the picture out.
void fault(std::string text);
std::string take_faults();

}
