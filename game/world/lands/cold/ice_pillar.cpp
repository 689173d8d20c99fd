#include "game/world/lands/cold/ice_pillar.h"

#include "game/ground/light_source.h"
#include "game/ground/map_grid.h"

IcePillar::IcePillar(Cell cell, int look)
    : StandingSprite("assets/tiles/shared/act6_ice_pillar_" + std::to_string(look) + ".png",
                     MapGrid::center(cell) + Vec2(0, 8)),
      cell(cell),
      look(look) {}

void IcePillar::_ready() { LightSource::attach(this, {0.55, 0.75, 1.0}, 40, 0.25, 0, {0, -20}); }

// The sheltered area begins a little closer to the pillar than it is drawn.
bool IcePillar::shelters(Vec2 point, Vec2 wind) const {
    Vec2 way = point - global_position();
    double along = way.dot(wind), part = std::clamp((along - FROM) / LENGTH, 0.0, 1.0);
    return !broken && along >= FROM / 2 && along <= FROM + LENGTH &&
           std::fabs(way.cross(wind)) <= HALF * (1 - NARROWS * part);
}

void IcePillar::light_lee(Vec2 wind, double energy) {
    if (!_lee_light && energy > 0) {
        _lee_light = LightSource::attach(this, {0.85, 0.92, 1.0}, 72, 0, 0);
        _lee_light->always_drawn = true;
    }
    if (!_lee_light)
        return;
    _lee_light->set_position(wind * (FROM + LENGTH * 0.4));
    _lee_light->energy = broken ? 0 : energy;
}

IcePillar::Lee IcePillar::lee(Vec2 wind) const {
    Vec2 foot = global_position();
    return {foot + wind * FROM, foot + wind * (FROM + LENGTH), HALF, HALF * (1 - NARROWS)};
}
