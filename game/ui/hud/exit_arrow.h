#pragma once
#include "engine/controls/control.h"

class Minimap;

// Arrows at the edge of the screen: green leads on, red to the nearest monster that is left, cyan
// into the side area, gold to what the story wants.
class ExitArrow : public Control {
public:
    static constexpr double MARGIN = 26;           // px
    explicit ExitArrow(Minimap* map);
    void look();                                   // every frame

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Arrow {
        Vec2 to;                                   // px in the world
        Color color;
        double size;
    };
    std::vector<Arrow> _wanted();
    Vec2 _way_to(Vec2 goal);
    void _arrow(Canvas& canvas, const Arrow& arrow, Vec2 goal);
    Minimap* _map;
    bool _drawn = false;
    Vec2 _turn;                                    // px: where the way to the golden goal leaves the middle of the screen
    int64_t _looked = 0;                           // ms
};
