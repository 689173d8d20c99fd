#pragma once
#include "game/world/lands/air_part.h"

// Falling ash over the whole view, blown to the left.
class AshFall : public AirPart {
public:
    AshFall() : AirPart(0.05) {}
    void build(Level& level) override;

protected:
    void _move(double seconds) override;
    void _draw_over(Canvas& canvas, Rect seen) override;

private:
    static constexpr int FLAKES = 70;
    static constexpr Vec2 BOX{660, 380};  // px: area around the middle of the view in which flakes fall

    struct Flake {
        Vec2 at;       // px from the view's middle
        double speed;  // px/s
    };
    std::vector<Flake> _flakes;
};
