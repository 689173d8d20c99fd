#include "game/world/lands/cold/ice_cave.h"

#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/ground/light_source.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/icicle.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/story/quest_spots.h"

namespace {
constexpr double EVERY = 2.4;  // s, on average, after which another icicle may fall while nobody fights
// For each monster that fights the hero, icicles fall more often by this share. At most MOST_LOUD monsters count.
constexpr double LOUDER = 0.35;
constexpr int MOST_LOUD = 4;
constexpr double HEARD = 320;                                // px from the hero within which these monsters count
constexpr double STEAM = 2.2 * 32;                           // px: radius of the steam over a spring
constexpr double ON_HIM = 0.35;                              // chance that an icicle is aimed at the hero
constexpr double BESIDE_LEAST = 24, BESIDE_MOST = 2.6 * 32;  // px from the hero at which the other icicles fall
constexpr double SPRING_GAP = 96;                            // px: minimum distance between two springs
}  // namespace

void IceCave::build(Level& level) { _level = &level; }

void IceCave::people(Level& level, Random&) {
    std::vector<Cell> way = ColdSpots::route_blocks(*level.grid);
    int count = RegionDefs::get_def(level.region).whole("cave_springs"), last = int(way.size()) - 1;
    for (int i = 0; i < count && last >= 0; i++)
        _place_spring(level, way[size_t(std::min(int(std::round(double(i) * last / std::max(count - 1, 1))), last))]);
}

void IceCave::_place_spring(Level& level, Cell block) {
    MapGrid& grid = *level.grid;
    Cell cell = MapGrid::cell_of(grid.nearest_walkable(QuestSpots::middle_of_block(grid, block) + Vec2(20, 12)));
    Vec2 at = MapGrid::center(cell);
    if (std::ranges::any_of(_springs, [at](Vec2 other) { return other.distance_to(at) < SPRING_GAP; }))
        return;
    auto* spring = new Campfire(Campfire::SPRING);
    spring->set_position(at);
    LightSource::attach(level.actors->add_child(spring), {1.0, 0.8, 0.5}, 90, 0.55, 0.08, {0, -8});
    grid.block(cell);
    _springs.push_back(at);
}

bool IceCave::_in_steam(Vec2 point) const {
    return std::ranges::any_of(_springs, [point](Vec2 spring) {
        return Vec2(point.x - spring.x, (point.y - spring.y) / SQUASH).length() < STEAM;
    });
}

int IceCave::_count_fighting(Vec2 hero) const {
    return int(std::ranges::count_if(Combat::in_circle(hero, HEARD), [](Actor* enemy) {
        auto* monster = dynamic_cast<Monster*>(enemy);
        return monster && monster->aware;
    }));
}

void IceCave::live(double delta, Player* hero) {
    _clock += delta;
    queue_redraw();
    if (!_told && _clock >= 1.2) {
        _told = true;
        host->hud->show_toast("洞里很暖，光圈不缩 · 小心头顶掉冰凌：温泉的热气里掉不下来", 3.4, {1.0, 0.85, 0.6});
    }
    _next -= delta;
    if (_next > 0)
        return;
    _next = EVERY / (1 + LOUDER * std::min(_count_fighting(hero->position()), MOST_LOUD)) *
            Random::shared().range(0.8, 1.2);
    _drop(hero->position());
}

void IceCave::_drop(Vec2 hero) {
    Random& chance = Random::shared();
    Vec2 at = hero;
    if (!chance.chance(ON_HIM))
        at += Vec2::from_angle(chance.range(0, TAU)) * chance.range(BESIDE_LEAST, BESIDE_MOST);
    if (!_level->grid->walkable_at(at))
        return;
    if (_in_steam(at) || (_in_steam(hero) && at.distance_to(hero) < Icicle::RADIUS + 20))
        return FxLib::dust(at, 3, 8, {0, -0.5});  // the icicle melts before it lands
    auto* icicle = new Icicle(RegionDefs::level_range(_level->region, _level->tier).max);
    Combat::add_air(icicle, at);
}

void IceCave::_draw(Canvas& canvas) {
    for (Vec2 spring : _springs) {
        double beat = 0.5 + 0.5 * std::sin(1.6 * _clock + 0.01 * spring.x);
        canvas.set_transform(spring, 0, {1, SQUASH});
        canvas.circle({}, STEAM, {1.0, 0.82, 0.5, 0.05 + 0.03 * beat}, 48);
        canvas.ring({}, STEAM, {1.0, 0.85, 0.55, 0.18 + 0.1 * beat}, 1, 48);
    }
}
