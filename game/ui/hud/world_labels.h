#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/control.h"
#include "engine/tree/tree.h"
#include "game/ui/hud/covered_areas.h"

// Base class of the layers that draw names above people, monsters and things in the world. Names keep clear of the
// areas that the HUD covers, if possible.
class WorldLabels : public Control {
public:
    explicit WorldLabels(const CoveredAreas& covered) : _covered(covered) { filter = IGNORE; }
    Ref<View> world_viewport;

protected:
    bool _on_screen(Rect area) const { return area.overlaps({Vec2(), size()}); }
    Rect _hero_on_screen() const;  // area of the hero's body, which names should not cover
    const CoveredAreas& _covered;
};
