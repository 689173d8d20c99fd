#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/control.h"
#include "engine/tree/tree.h"

#include <algorithm>
#include <vector>

// Base class of layers that draw names above things in the world. They lie below the touch controls
// and avoid the areas in `covered`.
class Plates : public Control {
public:
    Plates() { filter = IGNORE; }
    Ref<View> world_viewport;
    const std::vector<Rect>* covered = nullptr;  // px, screen coordinates; null: names aren't hidden by other elements

protected:
    bool _on_screen(Rect area) const { return area.touches({Vec2(), size()}); }
    bool _in_sight(Rect area) const {
        return _on_screen(area) && (!covered || std::none_of(covered->begin(), covered->end(),
                                                             [area](Rect other) { return other.touches(area); }));
    }
    Rect _hero_on_screen() const;  // area of the hero's body; no text may cover it
};
