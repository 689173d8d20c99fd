#pragma once
#include "game/world/lands/land_part.h"

// Ash that sinks through the air wherever the hero goes.
class AshFall : public LandPart {
public:
    void build(Level& level) override;
    void live(double delta, Player* hero) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int FLAKES = 90;
    static constexpr Vec2 SCREEN{700, 420};         // px
    std::vector<Vec2> _flakes;
    double _clock = 0;
};
