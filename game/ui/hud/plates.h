#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/control.h"
#include "engine/tree/tree.h"

#include <algorithm>
#include <vector>

// A layer of names that float over things in the world. It lies below the controls. What the HUD
// tells in words comes first: a layer that knows of them keeps clear.
class Plates : public Control {
public:
    Plates() { filter = IGNORE; }
    Ref<View> world_viewport;
    const std::vector<Rect>* covered = nullptr;    // px of the screen; none: everybody visible has his name

protected:
    bool _on_screen(Rect area) const { return area.touches({Vec2(), size()}); }
    bool _in_sight(Rect area) const {
        return _on_screen(area) &&
               (!covered || std::none_of(covered->begin(), covered->end(), [area](Rect other) { return other.touches(area); }));
    }
    Rect _hero_on_screen() const;                  // his body; nothing that is written covers it
};
