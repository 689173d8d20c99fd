#include "game/world/lands/ship/ship_lanterns.h"

#include "engine/canvas/sprite.h"
#include "game/actors/player/player.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/lantern_flame.h"
#include "game/world/level.h"

static constexpr Color LAMP{1.0, 0.72, 0.38};

void ShipLanterns::_set_up() {
    std::vector<Cell> cells = _ship->map->all('L');
    Vec2 boat = _level->grid->start;
    std::ranges::stable_sort(cells, {}, [boat](Cell cell) { return MapGrid::center(cell).distance_squared_to(boat); });
    for (Cell cell : cells) {
        Sprite* post = _put('L', cell);
        post->add_to_group("map_marks");
        post->set_mark("mark_color", List{0.5, 0.52, 0.55});
        _lanterns.push_back({cell, new LanternFlame(post, WHITE, LAMP, 130)});
    }
    _light(_lanterns.front(), true);
}

Vec2 ShipLanterns::beach() const { return MapGrid::center(_ship->map->landing(_lanterns.front().cell)); }

void ShipLanterns::_light(const Lantern& lantern, bool quiet) {
    lantern.flame->light(quiet);
    lantern.flame->parent()->set_mark("mark_color", List{1.0, 0.78, 0.4});
    if (_ship->phase < ShipCurse::ESCAPE)
        revive_position = MapGrid::center(_ship->map->landing(lantern.cell));
}

void ShipLanterns::live(double, Player*) {
    for (const Lantern& lantern : _lanterns)
        if (!lantern.flame->lit() && _hero_near(MapGrid::center(lantern.cell), LIT_R)) {
            _light(lantern, false);
            return _ship->phase < ShipCurse::ESCAPE ? _say("灯笼点亮了 · 死了从这里站起来") : void();
        }
}

// If the hero revives where he died, moves him to walkable ground: the place may be under water now.
void ShipLanterns::revived(bool at_spot) {
    if (!at_spot)
        host->move_party(_level->grid->nearest_walkable(host->player->position()));
}
