#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <vector>

// The areas of the screen that the HUD covers: panels, texts and touch controls. `Hud` enters them anew in each frame,
// and says for each area what must keep clear of it. All values are in px, screen coordinates.
class CoveredAreas {
public:
    enum Content : uint8_t {  // can be combined
        MESSAGES = 1,         // toasts, news and offers: everything that `place_message` places
        NAMES = 2,            // names of people, places and monsters, and speech bubbles
        LOOT = 4,             // names of loot, and the arrows at the edge of the screen
        NUMBERS = 8,          // damage numbers
        ALL_IN_WORLD = NAMES | LOOT | NUMBERS,
    };
    static constexpr double MESSAGE_EDGE = 24;  // minimum distance between a message and the lower edge of the screen

    void clear();
    void add(Rect area, int content);                         // `content`: what must keep clear of the area
    void add_button(Rect area) { _buttons.push_back(area); }  // a message that would touch it moves to the side
    // Left edge of the minimap; a message that moves to the right of the quest tracker must end before it.
    double minimap_left = 0;

    bool is_free(Rect area, Content content) const;
    bool is_free(Vec2 point, Content content) const;
    std::vector<Rect> all(Content content) const;  // every area that this content must keep clear of

    // Finds room for a message of this size, enters the area as covered and returns it. The area is centred if
    // possible, and at the height `y` or lower; if there is no room below, it is above.
    Rect place_message(double y, Vec2 size);

    // Returns the position of an arrow at the edge of the screen that points to `to`, a position outside the screen.
    // The arrow lies on the line from the centre to `to`, as far out as `margin` allows, and clear of the covered areas
    // if possible.
    Vec2 place_arrow(Vec2 to, double margin, double radius) const;

private:
    struct Area {
        Rect rect;
        int content;
    };
    std::vector<Area> _areas;
    std::vector<Rect> _buttons;
};
