#include "game/world/lands/towns/mirror_lake.h"

#include "engine/canvas/sprite.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/ground/map_grid.h"
#include "game/quests/lake_souls.h"
#include "game/world/level.h"

namespace {
constexpr int LANTERNS = 7, STARS = 150;
constexpr double MIST_EVERY = 1.6;  // s between two clouds of mist, on average
constexpr ColorRamp MIST{{0.7, 0.82, 0.95, 0}, {0.7, 0.82, 0.95, 0.18}, {0.5, 0.65, 0.9, 0}};
constexpr Cell BESIDE[] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};

// Reflections of the stars and the moon on the water.
class Glints : public Node2D {
public:
    struct Star {
        Vec2 at;
        double phase, speed;
        bool sparkles;
    };
    struct Streak {
        Vec2 at;
        double width, phase;
    };
    std::vector<Star> stars;
    std::vector<Streak> moon;

protected:
    void _draw(Canvas& canvas) override {
        for (const Star& star : stars) {
            double a = std::sin(_clock * star.speed + star.phase);
            if (a <= 0.15)
                continue;
            auto light = [a](double share) { return Color(0.82, 0.92, 1.0, a * share); };
            if (star.sparkles) {
                canvas.rect({star.at - Vec2(2, 0), {5, 1}}, light(0.45));
                canvas.rect({star.at - Vec2(0, 2), {1, 5}}, light(0.45));
                canvas.rect({star.at - Vec2(1, 1), {3, 3}}, light(0.3));
            }
            canvas.rect({star.at, {1, 1}}, light(1));
        }
        for (const Streak& streak : moon) {
            double width = std::round(streak.width * (0.6 + 0.4 * std::sin(0.9 * _clock + streak.phase)));
            canvas.rect({(streak.at - Vec2(width / 2, 0)).round(), {width, 1}}, {0.85, 0.93, 1.0, 0.32});
        }
    }

private:
    void _frame(double delta) override {
        _clock += delta;
        if ((_next -= delta) <= 0) {
            _next = 0.1;
            queue_redraw();
        }
    }
    double _clock = 0, _next = 0;  // s that the water has moved; s until the next redraw
};
}  // namespace

void MirrorLake::build(Level& level) {
    const MapGrid& grid = *level.grid;
    _random = Random(hash_of({grid.seed, "mirror_lake"}));
    auto wet = [&](Cell cell) { return grid.inside(cell) && grid.at(cell) == MapGrid::WALL; };
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++) {
            Cell cell{x, y};
            int round = int(std::ranges::count_if(BESIDE, [&](Cell step) { return wet(cell + step); }));
            if (wet(cell) && round == 4) {
                _water.push_back(MapGrid::center(cell));
                _open.insert(cell);
            } else if (grid.walkable(cell) && round > 0) {
                _shore.push_back(MapGrid::center(cell));
            }
        }
    if (_water.empty())
        return;
    for (int i = 0; i < LANTERNS + LakeSouls::freed_count(); i++)
        _add_lamp(i >= LANTERNS);
    _add_glints();
}

void MirrorLake::_add_lamp(bool soul) {
    double x = _random.range(-10, 10), y = _random.range(-10, 10), way = _random.range(0, TAU);
    Vec2 at = _random.pick(_water) + Vec2(x, y),
         velocity = Vec2::from_angle(way) * (soul ? _random.range(2, 4) : _random.range(3, 7));
    auto* picture = add_child(new Sprite(soul ? "assets/act8/soul_lantern.png" : "assets/act8/river_lantern.png"));
    picture->set_position(at);
    if (soul)
        LightSource::attach(picture, {0.6, 0.8, 1.0}, 52, 0.75, 0.08, {0, -2});
    else
        LightSource::attach(picture, {1.0, 0.72, 0.38}, 40, 0.65, 0.14, {0, -2});
    double phase = _random.range(0, TAU);
    _lamps.push_back({picture, at, velocity, phase, _random.range(4, 9)});
}

void MirrorLake::_add_glints() {
    auto* glints = add_child(new Glints);
    glints->z = Lighting::OVERLAY_Z + 1;
    glints->material = Material::blend_only(Blend::ADD);
    for (int i = std::min(STARS, int(_water.size())); i > 0; i--) {
        double x = _random.range(-14, 14), y = _random.range(-14, 14), phase = _random.range(0, TAU),
               speed = _random.range(0.6, 1.8);
        glints->stars.push_back({(_random.pick(_water) + Vec2(x, y)).round(), phase, speed, _random.chance(0.22)});
    }
    Vec2 top = _water[0];  // px: near the upper end of the moon's reflection
    for (Vec2 at : _water)
        if (at.y < top.y - 1 || (at.y < top.y + 1 && at.x > top.x))
            top = at;
    for (double y = top.y - 12; y <= top.y + 6 * MapGrid::TILE; y += 5)
        if (_open.contains(MapGrid::cell_of({top.x, y}))) {
            double width = _random.range(4, 14);
            glints->moon.push_back({{top.x, y}, width, _random.range(0, TAU)});
        }
}

void MirrorLake::_frame(double delta) {
    _clock += delta;
    for (Lamp& lamp : _lamps) {
        if ((lamp.turn -= delta) <= 0) {
            lamp.turn = _random.range(4, 9);
            lamp.velocity = lamp.velocity.rotated(_random.range(-1.2, 1.2));
        }
        Vec2 next = lamp.at + lamp.velocity * delta;
        if (_open.contains(MapGrid::cell_of(next)))
            lamp.at = next;
        else
            lamp.velocity = -lamp.velocity;
        lamp.picture->set_position(lamp.at + Vec2(0, std::round(std::sin(1.3 * _clock + lamp.phase))));
    }
    _next_mist -= delta;
    if (_next_mist <= 0 && !_shore.empty()) {
        _next_mist = MIST_EVERY * _random.range(0.6, 1.4);
        FxAtmos::mist(_random.pick(_shore), 22, 2, MIST, 0.5, 4);
    }
}
