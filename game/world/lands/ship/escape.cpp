#include "game/world/lands/ship/escape.h"

#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/countdown.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/rock_shadow.h"
#include "game/world/lands/ship/ship_lanterns.h"
#include "game/world/level.h"

namespace {
// s from the beginning of the escape until the ship has sunk; s that the sea waits when the hero comes to the cave.
constexpr double SINKS_IN = 70, SEA_WAITS = 2.5;
constexpr double SEA_SPEED = 3 * TILE_PX;  // px/s
// s between two rocks; s that a rock falls; s from the hero's first step on the reef until it breaks.
constexpr double ROCK_EVERY = 1.3, ROCK_FALLS = 1.1, REEF_HOLDS = 0.55;
// If the hero revives where he died, he has at least this many s left, and is at least this many px ahead of the sea.
constexpr double REVIVED_TIME = 15, REVIVED_ROOM = 6 * TILE_PX;
constexpr double DROWNS_NEAR = 20 * TILE_PX;  // px from the hero within which monsters drown in the rising sea
constexpr Color ESCAPE_WORD{1.0, 0.72, 0.5};
}  // namespace

void Escape::_set_up() {
    _ship->phase_begun.connect(this, [this](ShipCurse::Phase phase) {
        if (phase == ShipCurse::ESCAPE)
            _begin();
        else if (_light)
            _light->queue_free();
    });
    // Gives a hero who returns through a portal time to turn round.
    _ship->deck_entered.connect(this, [this] { _sea_waits = SEA_WAITS; });
}

void Escape::_begin() {
    _time_left = SINKS_IN;
    _sea = NOWHERE.x;
    _rock_in = _reef_breaks_in = 0;
    _reef_gone = false;
    ShipLanterns::current->revive_position = _level->grid->nearest_walkable(_spot('B'));
    if (!_light)
        _light = _add_goal_glow(_spot('B'));
    for (Monster* left : _guards.all())
        left->queue_free();
    _guards.clear();
    for (Cell cell : _ship->map->all('s'))
        if (Monster* guard = _ship->add_monster("pirate_skeleton"_id, MapGrid::center(cell), false))
            _guards.add(guard);
    Sfx::play("ship_creak"_id, 4);
    GameFeel::shake(0.8);
    _say("船要沉了！原路逃出去", 3);
}

void Escape::live(double delta, Player* hero) {
    if (!_is_running())
        return;
    _time_left -= delta;
    if (_time_left <= 0)
        return kill_instantly(hero, "sunk_ship"_id);
    if (!_hero_on(Deck::CAVE))
        return;
    if (hero->position().x < SAFE_X)
        return _ship->start_phase(ShipCurse::SOUL);
    _move_light(delta, hero->position());
    if ((_rock_in -= delta) <= 0) {
        _rock_in = ROCK_EVERY;
        _loosen_rock(hero->position());
    }
    if (count_down(_reef_breaks_in, delta))
        _break_reef();
    if (_reef_breaks_in <= 0 && !_reef_gone && hero->on_foot() &&
        std::ranges::count(_ship->map->all('P'), MapGrid::cell_of(hero->position()))) {
        _reef_breaks_in = REEF_HOLDS;
        Sfx::play("rock_crack"_id);
    }
    if (!hero->dead)
        _move_sea(delta, hero);
}

// Moves the light that the golden arrow points at. The arrow ignores walls, so the light is placed on the hero's path
// to the beach, up to AHEAD cells in front of him.
void Escape::_move_light(double delta, Vec2 hero) {
    constexpr double EVERY = 0.25;  // s between two moves of the light
    constexpr size_t AHEAD = 14;    // cells
    _light_moves_in -= delta;
    if (_light_moves_in > 0 || !_light)
        return;
    _light_moves_in = EVERY;
    std::vector<Vec2> path = _level->grid->find_path(hero, ShipLanterns::current->beach());
    if (!path.empty())
        _light->set_position(path[std::min(AHEAD, path.size() - 1)]);
}

// --- the sea

void Escape::_move_sea(double delta, Player* hero) {
    const CurseMap::Zone& cave = _ship->zone(Deck::CAVE);
    if (!std::isfinite(_sea)) {
        _sea = _ship->map->wall_end(cave) * TILE_PX;
        _sea_waits = SEA_WAITS;
        _say("身后的水涨上来了，快跑！", 2);
    }
    if ((_sea_waits -= delta) > 0)
        return;
    int from = int(std::ceil(_sea / TILE_PX));
    _sea -= SEA_SPEED * delta;
    std::vector<Cell> taken;
    for (int x = int(std::ceil(_sea / TILE_PX)); x < from; x++)
        for (int y = cave.at.y; y < cave.at.y + cave.size.y; y++)
            if (Cell cell{x, y};
                MapGrid::is_ground(_level->grid->at(cell)) && !_level->grid->extra_water.contains(cell))
                taken.push_back(cell);
    if (!taken.empty()) {
        _ground->flood(taken, false);
        _flooded.insert(_flooded.end(), taken.begin(), taken.end());
        if (from % 2)
            Sfx::play("wave_rush"_id, -6);
    }
    for (Actor* enemy : Combat::in_circle(hero->position(), DROWNS_NEAR))
        if (enemy->position().x > _sea)
            kill_instantly(enemy, "");
    if (hero->position().x > _sea) {
        FxLib::splash(hero->position(), 1.4);
        kill_instantly(hero, "rising_sea"_id);
    }
}

void Escape::_break_reef() {
    _reef_gone = true;
    const std::vector<Cell>& reef = _ship->map->all('P');
    Sfx::play("water_splash"_id);
    FxLib::splash(MapGrid::center(reef[4]), 2);
    _flood_cells(reef, "reef"_id);
    _flooded.insert(_flooded.end(), reef.begin(), reef.end());
}

// --- falling rocks

void Escape::_loosen_rock(Vec2 hero) {
    Vec2 at = _level->grid->nearest_walkable(hero + Vec2(chance::from(-2.5, 1), chance::from(-1.5, 1.5)) * TILE_PX);
    auto* shadow = new RockShadow;
    shadow->total = shadow->left = ROCK_FALLS;
    _rocks.push_back({at, ROCK_FALLS, Combat::add_ground(shadow, at)});
}

// Rocks that have begun to fall also hit the ground while the hero is dead.
void Escape::run(double delta) {
    std::vector<Rock> down;
    for (Rock& rock : _rocks) {
        rock.left -= delta;
        if (rock.shadow)
            rock.shadow->left = rock.left;
        if (rock.left <= 0)
            down.push_back(rock);
    }
    std::erase_if(_rocks, [](const Rock& rock) { return rock.left <= 0; });
    for (const Rock& rock : down)
        _crash(rock);
}

void Escape::_crash(const Rock& rock) {
    if (rock.shadow)
        rock.shadow->queue_free();
    Sfx::play("rock_fall"_id);
    GameFeel::shake(0.2);
    std::vector<Vec2> pieces;
    for (int i = 0; i < 6; i++)
        pieces.push_back(on_ground(chance::angle()) * chance::from(2, 12));
    FxLib::rocks(rock.at, pieces);
    FxLib::dust_ring(rock.at, 10, RockShadow::RADIUS, 50);
    for (Actor* body : Combat::everybody_in_circle(rock.at, RockShadow::RADIUS))
        kill_instantly(body, "falling_rock"_id);
}

// --- after the hero's death

void Escape::revived(bool at_spot) {
    if (!_is_running())
        return;
    if (at_spot) {
        _ground->drain(_flooded);
        _flooded.clear();
        for (const Rock& rock : std::exchange(_rocks, {}))
            if (rock.shadow)
                rock.shadow->queue_free();
        return _begin();
    }
    Vec2 hero = _ahead_of_sea(host->player->position());
    host->move_party(hero);
    _time_left = std::max(_time_left, REVIVED_TIME);
    if (std::isfinite(_sea))
        _sea = std::max(_sea, hero.x + REVIVED_ROOM);
}

Vec2 Escape::_ahead_of_sea(Vec2 at) const {
    constexpr int LOOK = 30;  // cells to the west in which dry ground is searched
    Cell here = MapGrid::cell_of(_level->grid->nearest_walkable(at));
    for (int i = 0; i < LOOK && std::isfinite(_sea); i++)
        if (Cell cell = here - Cell{i, 0}; _level->grid->walkable(cell) && MapGrid::center(cell).x < _sea - 4 * TILE_PX)
            return MapGrid::center(cell);
    return MapGrid::center(here);
}

StatusLine Escape::line() const {
    return _is_running()
               ? StatusLine{text::format("船要沉了 %d 秒", {int(std::ceil(std::max(_time_left, 0.0)))}), ESCAPE_WORD}
               : StatusLine();
}
