#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace painter {

struct Colour {
    uint8_t r = 0, g = 0, b = 0, a = 0;

    bool operator==(const Colour&) const = default;
};

// The part of a body to which a pixel belongs. The game moves each part in its own way when the
// body walks (game/bodies/body_animator.cpp). Left and right are those of the image. The value is
// stored in the image: a pixel's opacity is 255 minus this number.
enum class Limb : int8_t { BODY, ARM, LEFT_LEG, RIGHT_LEG, CLOTH, WING, SOFT };

// A colour of the palette: a material and how much light falls on it. Level 0 is the darkest and
// also draws the outline; 5 is the lightest.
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

// All ramps are in ramp.cpp, from dark to light: the dark ends lean to violet, the light ones to
// yellow. An unknown name is a fault of the image that is being painted.
int ramp_of(std::string_view name);
Tone tone(std::string_view ramp, int level);

Colour mix(Colour a, Colour b, double part_of_b);

// Reports a fault of the image that is being painted on this thread. The bake prints it with the
// image's file and line, and doesn't write the image.
void fault(std::string text);
// Returns the errors reported on this thread since the last call.
std::string take_faults();

}  // namespace painter
