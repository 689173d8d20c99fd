#pragma once
#include "engine/controls/control.h"

class CoveredAreas;
class Minimap;

// Draws arrows at the edge of the screen that point to things outside it. Green points to the exit or to the next door
// on the way there; if neither is known, red points to the nearest monster marked on the minimap. Cyan points to the
// entrance of the side area, and gold along the path to the quest target. No green or red arrow points to the quest
// target itself.
class ExitArrow : public Control {
public:
    static constexpr double MARGIN = 26;  // distance of the arrows from the edge of the screen, px
    ExitArrow(Minimap* map, const CoveredAreas& covered);
    void update();  // called in each frame

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Arrow {
        Vec2 to;  // px, world coordinates
        Color color;
        double size;
    };
    std::vector<Arrow> _arrows();
    Vec2 _next_turn(Vec2 goal);
    void _draw_arrow(Canvas& canvas, const Arrow& arrow, Vec2 goal);
    Minimap* _map;
    const CoveredAreas& _covered;
    bool _drawn = false;
    Vec2 _turn;              // px; next turn of the path to the quest target, or the target itself
    int64_t _turn_time = 0;  // time when `_turn` was computed, ms
};
