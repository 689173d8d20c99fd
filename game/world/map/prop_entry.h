#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// A thing that may stand in the land, as its tile set describes it.
struct PropEntry {
    Id name;
    std::string path;                  // of its picture; empty: there is no such thing
    Id size;                           // "small", "large": may decorate and be smashed; "building": solid
    int weight = 0;                    // above 0: may decorate where a region asks for nothing special
    Cell base{1, 1};                   // cells it stands on; no width: none, its foot is the cell's lower right corner
    int high = 0;                      // cells above its foot, if one wants to see all of it at once
    int way = 0;                       // cells in the middle of its base that stay open
    bool flat = false;                 // lies on the ground
    bool pond = false;                 // and one wades through it
    bool fade = false;                 // see-through while the hero is behind it
    bool on_water = false, pass = false;
    Color glow = CLEAR, light = CLEAR; // what shines itself, and what it adds to the land; clear: none
    double glow_y = 16, light_y = 16;  // px above its foot
    double light_radius = 130;
    bool flicker = false;

    explicit operator bool() const { return !path.empty(); }
    bool smashable() const;
    bool always_solid() const;      // wherever it stands
    void take_look(const std::string& other);      // "_b": the one that every second of a kind has; "_day": by day; if it has such a one
};
