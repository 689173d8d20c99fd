#pragma once
#include "game/world/lands/land_part.h"

// Ash that sinks through the air wherever one looks, blown to the left.
class AshFall : public LandPart {
public:
    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int FLAKES = 70;
    static constexpr Vec2 BOX{660, 380};            // px, around the middle of the view
    static constexpr double STEP = 0.07;            // s

    struct Flake {
        Vec2 at;                                    // px from the middle
        double speed;                               // px/s
    };
    std::vector<Flake> _flakes;
    double _clock = 0, _since = 0;                  // s
};
