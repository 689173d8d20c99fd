#pragma once
#include "engine/canvas/view.h"
#include "engine/controls/control.h"

#include <algorithm>
#include <vector>

// A layer of names that float over things in the world. The HUD's own words and panels come first:
// what would lie under them isn't drawn.
class Plates : public Control {
public:
    Plates() { filter = IGNORE; }
    Ref<View> world_viewport;
    const std::vector<Rect>* covered = nullptr;    // px of the screen

protected:
    bool _in_sight(Rect area) const {
        return area.touches({Vec2(), size()}) &&
               (!covered || std::none_of(covered->begin(), covered->end(), [area](Rect other) { return other.touches(area); }));
    }
};
