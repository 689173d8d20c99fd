#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// The description of a prop, an object that can stand on a map. Each tile set has its own props, and some are shared.
struct PropEntry {
    Id name;
    std::string path;  // path of its image; empty if there is no such prop
    Id size;           // "small" or "large" decoration, or "building"
    // Relative chance to be chosen as decoration. With 0, it is chosen only in regions that list it as their
    // decoration.
    int weight = 0;
    // Width and depth in cells of the ground on which it stands, from its marker to the right and upward. Width 0: it
    // blocks no cell, and its foot is at the lower right corner of the marker's cell.
    Cell base{1, 1};
    int high = 0;       // cells: height of a prop that should be visible as a whole; 0: of no importance
    int way = 0;        // width in cells of a passage through the middle of its base
    bool flat = false;  // lies on the ground
    bool pond = false;  // a pond, through which bodies wade
    bool fade = false;  // turns transparent while the hero is behind it, even if it is small
    // `on_water`: stands in water, and turns its cell into water. `pass`: bodies can walk through it in towns, where
    // most other props are solid.
    bool on_water = false, pass = false;
    // `glow`: colour of its flame; CLEAR: it has none. `light`: colour of the light that it gives to its surroundings;
    // CLEAR: the colour of its flame, or no light if it has no flame.
    Color glow = CLEAR, light = CLEAR;
    double glow_y = 16,
           light_y = 16;  // px above its foot: height of the flame; height of the light of a prop without a flame
    double light_radius = 130;
    bool flicker = false;

    explicit operator bool() const { return !path.empty(); }
    bool smashable() const;     // true for decoration that the hero can break outside towns
    bool always_solid() const;  // true if it is solid on all maps, not only in towns
    // Changes `path` to the image whose name has this ending, if that image exists: "_b" for every second prop of a
    // kind, "_day" for a prop by day.
    void use_variant(const std::string& ending);
};
