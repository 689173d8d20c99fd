#pragma once
#include "engine/values/geometry.h"
#include "game/fx/color_ramp.h"

// Colours and drops for water that is drawn without a shader.
class WaterFx {
public:
    static constexpr Color DEEP = Color::hex(0x1a4460), MID = Color::hex(0x4c8e98), LIGHT = Color::hex(0xa4d4c4);
    static constexpr Color FOAM = Color::hex(0xeffff4), FOAM_DARK = Color::hex(0x82aeb4);
    static constexpr ColorRamp COLORS{FOAM, LIGHT, MID, DEEP};

    // Drops that fly up and fall.
    static void splash(Vec2 at, int count, double spread = 10, double power = 1);
};
