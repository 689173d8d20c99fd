#include "game/world/lands/towns/night_tavern.h"

#include "engine/canvas/sprite.h"
#include "game/defs/quest_defs.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/lighting.h"
#include "game/ground/map_grid.h"
#include "game/quests/demon_avatars.h"
#include "game/world/level.h"
#include "game/world/map/map_painter.h"

namespace {
// s, on average, between two embers; between two clouds of smoke; between two of mist.
constexpr double EMBER_EVERY = 0.16, SMOKE_EVERY = 0.5, STREET_MIST_EVERY = 1.4;
constexpr Vec2 FLAME{-23, -73};  // px from the middle of the fire to the image's upper left corner
constexpr Color FIRELIGHT{1, 0.5, 0.2};
constexpr Color FLY{0.85, 1.0, 0.5};
constexpr ColorRamp SMOKE{{0.42, 0.34, 0.28, 0.42}, {0.34, 0.32, 0.32, 0.3}, {0.3, 0.3, 0.3, 0}};
constexpr ColorRamp STREET_MIST{{0.62, 0.72, 0.85, 0}, {0.62, 0.72, 0.85, 0.2}, {0.62, 0.72, 0.85, 0}};

bool by_wall(const MapGrid& grid, Cell cell) {
    for (int y = -2; y <= 2; y++)
        for (int x = -2; x <= 2; x++)
            if (grid.at(cell + Cell{x, y}) == MapGrid::WALL)
                return true;
    return false;
}
}  // namespace

void NightTavern::build(Level& level) {
    const MapGrid& grid = *level.grid;
    _level = &level;
    _random = Random(hash_of({grid.seed, "tavern"}));
    z = Lighting::OVERLAY_Z + 1;
    material = Material::blend_only(Blend::ADD);
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Prop"_id && marker.arg == "bonfire")
            _fire = {(marker.cell.x + 1.5) * MapGrid::TILE, (marker.cell.y + 1) * MapGrid::TILE};
    if (_fire.finite()) {
        _flame = level.actors->add_child(new Sprite("assets/tiles/nighttavern/bonfire_flame.png"));
        _flame->centered = false;
        _flame->columns = FRAMES;
        _flame->offset = FLAME - Vec2(0, 1);
        _flame->set_position(_fire + Vec2(0, 1));
        _lay_round_fire(level);
    }
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            if (grid.walkable({x, y}) && by_wall(grid, {x, y}))
                _edges.push_back(MapGrid::center({x, y}));
    for (int i = 0; i < FLIES; i++) {
        Vec2 from = _edges.empty() ? Vec2() : _random.pick(_edges);
        double x = _random.range(-14, 14), y = _random.range(-24, -4), way = _random.range(0, TAU),
               speed = _random.range(5, 12);
        double phase = _random.range(0, TAU), rate = _random.range(1.2, 2.6);
        _flies.push_back({from + Vec2(x, y), Vec2::from_angle(way) * speed, phase, rate, _random.range(1, 3)});
    }
}

void NightTavern::_lay_round_fire(const Level& level) {
    Node2D* ground = level.painter->decals;
    auto* light = ground->add_child(new SoftGlow);
    light->set_position(_fire);
    light->color = FIRELIGHT;
    light->radius = 320;
    light->squash = Lighting::SQUASH;
    light->strength = 0.55;
    light->flicker = 0.08;
    for (const MapMarker& marker : level.grid->markers)
        if (marker.type == "Npc"_id && DemonAvatars::has(marker.arg)) {
            auto* blanket = ground->add_child(new Sprite("assets/tiles/nighttavern/blanket.png"));
            blanket->modulate = QuestDefs::color(DemonAvatars::info(marker.arg).get("color"_id)).lerp(WHITE, 0.35);
            blanket->set_position(MapGrid::center(marker.cell) - Vec2(0, 6));
        }
}

void NightTavern::_frame(double delta) {
    if (delta <= 0 || !_level)
        return;
    _clock += delta;
    if (_flame)
        _burn(delta);
    _next_mist -= delta;
    if (_next_mist <= 0 && !_edges.empty()) {
        _next_mist = STREET_MIST_EVERY * _random.range(0.6, 1.4);
        FxAtmos::mist(_random.pick(_edges), 20, 2, STREET_MIST, 0.6, 5);
    }
    for (Fly& fly : _flies)
        _fly(fly, delta);
    queue_redraw();
}

void NightTavern::_burn(double delta) {
    if ((_next_flame -= delta) <= 0) {
        _next_flame = _random.range(0.09, 0.15);
        _flame->frame = (_flame->frame + (_random.chance(0.2) ? 2 : 1)) % FRAMES;
    }
    if ((_next_ember -= delta) <= 0) {
        _next_ember = EMBER_EVERY * _random.range(0.6, 1.4);
        FxAtmos::motes(_fire - Vec2(0, 4), 8, 1, "fire", 0.1, 34, 18);
    }
    if ((_next_smoke -= delta) <= 0) {
        _next_smoke = SMOKE_EVERY * _random.range(0.7, 1.3);
        FxAtmos::smoke(_fire + Vec2(_random.range(-4, 4), -2), 5, 1, 0.2, SMOKE, 30);
    }
}

void NightTavern::_fly(Fly& fly, double delta) {
    if ((fly.turn -= delta) <= 0) {
        fly.turn = _random.range(1, 3);
        fly.velocity = fly.velocity.rotated(_random.range(-1.6, 1.6));
    }
    Vec2 next = fly.at + fly.velocity * delta;
    if (_level->grid->walkable_at(next + Vec2(0, MapGrid::TILE / 2)))
        fly.at = next;
    else
        fly.velocity = -fly.velocity;
}

void NightTavern::_draw(Canvas& canvas) {
    for (const Fly& fly : _flies) {
        double shine = std::sin(_clock * fly.rate + fly.phase);
        if (shine <= 0)
            continue;
        Vec2 at = fly.at.round();
        canvas.rect({at - Vec2(1, 1), {3, 3}}, Color(FLY.r, FLY.g, FLY.b, 0.22 * shine));
        canvas.rect({at, {1, 1}}, Color(FLY.r, FLY.g, FLY.b, shine));
    }
}
