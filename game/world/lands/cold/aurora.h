#pragma once
#include "engine/canvas/texture.h"
#include "game/world/lands/air_part.h"

// Northern lights: coloured bands of light that drift slowly over the snow.
class Aurora : public AirPart {
public:
    void build(Level& level) override;

protected:
    void _draw_over(Canvas& canvas, Rect seen) override;

private:
    static constexpr double BRIGHT = 0.26;
    Texture _light;
};
