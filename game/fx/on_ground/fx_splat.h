#pragma once
#include "engine/canvas/node2d.h"

// A stain of blood that stays on the ground for some seconds. At most MOST of them exist at once: one more replaces the
// oldest.
class FxSplat : public Node2D {
public:
    static constexpr int MOST = 14;
    static void spawn(Vec2 at, double size);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr int DROPS = 5;
    void _frame(double delta) override;
    double _r = 6, _clock = 0;  // radius, px; age, s
    struct Drop {
        Vec2 at;
        double r;
    };
    Drop _drops[DROPS];
    static inline std::vector<Ref<FxSplat>> _live;  // all stains, the oldest first
};
