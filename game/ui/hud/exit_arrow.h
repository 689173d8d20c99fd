#pragma once
#include "engine/controls/control.h"

class CoveredAreas;
class Minimap;

// Draws arrows at the edge of the screen. Green points to the exit or to the next block on the way there, red to
// the nearest remaining monster, cyan to the entrance of the side area, gold to the current quest target.
class ExitArrow : public Control {
public:
    static constexpr double MARGIN = 26;  // px
    ExitArrow(Minimap* map, const CoveredAreas& covered);
    void look();  // redraws the arrows; called every frame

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
    void _arrow(Canvas& canvas, const Arrow& arrow, Vec2 goal);
    Minimap* _map;
    const CoveredAreas& _covered;
    bool _drawn = false;
    // The golden arrow points to this turn of the path instead of straight to a distant target (px).
    Vec2 _turn;
    int64_t _turn_time = 0;  // time when `_turn` was computed, ms
};
