#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

// Stripes of the ground that glow as a warning and then burn, all at the same time. When the fire begins, it hits
// members of the hero's side who touch a stripe. Those who are hurt also burn for a while. The node must be at the
// origin of the level.
class FireStripes : public Node2D {
public:
    std::vector<Rect> rects;                    // the stripes, in px in the level
    double delay = 0, warn = 1, burn = 0.45;    // s before the warning; s of warning; s of fire
    double damage_ratio = 0.12;                 // `EnemyHit::ratio` of the hit
    int level = 1;                              // of the attacker
    bool glows_at(Vec2 point, double r) const;  // true if this circle touches a stripe that shows its warning

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    static constexpr int MAX_FLAMES_EACH = 14;  // at most so many flames are drawn on one stripe
    bool _covers(Vec2 point, double r) const;
    void _ignite();
    void _spread_flames(const Rect& rect);
    double _age = 0;
    bool _burning = false;
};
