#pragma once
#include "engine/canvas/picture.h"
#include "game/world/lands/land_part.h"

// Northern lights over the mountain: one sees them on the snow, slow and without a sound.
class Aurora : public LandPart {
public:
    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double STEP = 0.1;             // s
    static constexpr double BRIGHT = 0.34;
    Texture _light;
    double _clock = 0, _since = 0;                  // s
};
