#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

// Stripes of the ground that glow and then burn, all at once. It stands at the origin.
class FireStripes : public Node2D {
public:
    std::vector<Rect> rects;                // px, in the level
    double delay = 0, warn = 1, burn = 0.45;        // s: unseen, glowing, burning
    double damage_ratio = 0.12;
    int level = 1;
    bool glows_at(Vec2 point, double r) const;      // a moment later it burns there

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    static constexpr int MOST_FLAMES = 14;          // on each
    bool _covers(Vec2 point, double r) const;
    void _strike();
    void _burn(const Rect& rect);
    double _age = 0;
    bool _struck = false;
};
