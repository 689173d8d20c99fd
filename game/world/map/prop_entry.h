#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// The description of a prop, an object that can stand on a map. Each tile set has its own props.
struct PropEntry {
    Id name;
    std::string path;  // path of its picture; empty if there is no such prop
    Id size;           // "small" or "large": decoration that can be smashed; "building": solid
    // Above 0: chance to be chosen as decoration in regions that don't name their decoration.
    int weight = 0;
    // Cells on which it stands; width 0: it blocks none, and its foot is at the cell's lower right corner.
    Cell base{1, 1};
    int high = 0;       // height in cells, if it must be placed where all of it is visible
    int way = 0;        // width in cells of a passage through the middle of its base
    bool flat = false;  // lies on the ground
    bool pond = false;  // a pond, through which bodies wade
    bool fade = false;  // turns transparent while the hero is behind it
    // `on_water`: stands in water, and makes its cell water. `pass`: doesn't block the way in towns either.
    bool on_water = false, pass = false;
    // `glow`: its own glow; `light`: the light that it gives to its surroundings; CLEAR: none.
    Color glow = CLEAR, light = CLEAR;
    double glow_y = 16, light_y = 16;  // px above its foot
    double light_radius = 130;
    bool flicker = false;

    explicit operator bool() const { return !path.empty(); }
    bool smashable() const;
    bool always_solid() const;  // solid wherever it stands
    // Uses the picture with this ending instead, if there is one: "_b" for every second prop of a kind,
    // "_day" for a prop by day.
    void take_look(const std::string& other);
};
