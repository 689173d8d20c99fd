#include "game/world/lands/coast/beacon.h"

#include "engine/canvas/sprite.h"
#include "game/fx/soft_glow.h"
#include "game/world/level.h"
#include "game/world/lighting.h"
#include "game/world/map/map_grid.h"
#include "game/world/quest_spots.h"

void Beacon::build(Level& level) {
    const MapGrid& grid = *level.grid;
    _origin = grid.size_px() / 2;
    _reach = grid.size_px().length();
    z = Lighting::OVERLAY_Z + 1;
    material = Material::blend_only(Blend::ADD);
    for (size_t i = 0; i < grid.route.size(); i += 2) {
        Vec2 at = QuestSpots::block(grid, grid.route[i]);
        _lamps.push_back(at);
        auto* lamp = level.add_after(new Sprite, this);         // on the ground, whatever the beam lies on
        lamp->texture = Texture::load("assets/quest/cabin_lamp.png");
        lamp->offset = Vec2(lamp->texture.width(), lamp->texture.height()) / -2.0;
        lamp->set_position((at - Vec2(0, 12)).round());
        auto* glow = add_child(new SoftGlow);
        glow->color = {1.0, 0.82, 0.45};
        glow->radius = LAMP;
        glow->strength = 0.3;
        glow->squash = 0.6;
        glow->flicker = 0.08;
        glow->set_position(at);
    }
}

bool Beacon::lit(Vec2 point) const {
    return point.distance_to(_origin) <= FOOT || std::ranges::any_of(_lamps, [point](Vec2 lamp) { return point.distance_to(lamp) <= LAMP; }) ||
           std::fabs(Vec2::from_angle(_angle).angle_to(point - _origin)) <= HALF;
}

void Beacon::_frame(double delta) {
    _angle = std::remainder(_angle + TAU * delta / TURN, TAU);
    queue_redraw();
}

void Beacon::_draw(Canvas& canvas) {
    _fan(canvas, HALF, {1.0, 0.94, 0.7, 0.16});
    _fan(canvas, HALF * 0.45, {1.0, 0.96, 0.8, 0.1});
}

void Beacon::_fan(Canvas& canvas, double half, Color color) const {
    std::vector<Vec2> corners{_origin};
    for (int i = 0; i <= 10; i++)
        corners.push_back(_origin + Vec2::from_angle(_angle + half * (i / 5.0 - 1)) * _reach);
    canvas.polygon(corners, color);
}
