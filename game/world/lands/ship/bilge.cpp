#include "game/world/lands/ship/bilge.h"

#include "engine/canvas/sprite.h"
#include "engine/values/text.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/level.h"
#include "game/world/map/map_spawner.h"

namespace {
// s: pumping that stops the leak; until the water floods the next column; until pumping drains one.
constexpr double PUMP_TIME = 5, RISES_EVERY = 3, FALLS_EVERY = 1.2;
constexpr double SAILORS_AT[] = {1.5, 3.5};  // s of pumping after which a sailor appears
// px: greatest distance between the hero and the water where a sailor appears.
constexpr double SAILOR_NEAR = 6 * ShipPart::TILE;
constexpr Color WORD{1.0, 0.72, 0.5};
}  // namespace

void Bilge::_set_up() {
    _pump = _put('U');
    if (!_leaks())
        return _dry_hold();
    _goal_glow = _add_goal_glow(_pump->position());
    std::map<int, std::vector<Cell>, std::greater<>> columns;
    for (Cell cell : _ship->ground(Deck::BILGE))
        if (!_level->grid->extra_water.contains(cell)) {
            std::vector<Cell>& column = columns[cell.x];
            if (cell != _cell('U') && !std::ranges::count(_ship->map->all('5'), cell))
                column.push_back(cell);
        }
    for (auto& [x, column] : columns)
        _columns.push_back(column);
    _ship->deck_entered.connect(this, [this] {
        _clock = 0;  // gives the hero some time before the water rises
        if (_hero_on(Deck::BILGE) && _leaks())
            _say("底舱在进水：去压泵", 2.4);
    });
}

void Bilge::live(double delta, Player*) {
    if (!_hero_on(Deck::BILGE) || !_leaks())
        return;
    _clock += delta;
    if (_hero_near(_spot('U'), USE_R + 6)) {
        _pump_water(delta);
    } else if (_clock >= RISES_EVERY) {
        _clock = 0;
        _set_flooded_columns(_flooded_columns + 1);
    }
}

void Bilge::_pump_water(double delta) {
    double before = _pumped;
    _pumped += delta;
    auto beat = [&](double every) { return int(_pumped / every) != int(before / every); };
    if (beat(1.0 / 3))
        _pump->flip_h = !_pump->flip_h;
    if (beat(0.5))
        Sfx::play("pump_squeak"_id);
    for (double at : SAILORS_AT)
        if (before < at && _pumped >= at)
            _add_sailor();
    if (_clock >= FALLS_EVERY) {
        _clock = 0;
        _set_flooded_columns(_flooded_columns - 1);
    }
    if (_pumped < PUMP_TIME)
        return;
    _set_flooded_columns(0);
    _dry_hold();
    _goal_glow->queue_free();
    Sfx::play("flood_rise"_id);
    _say("泵压满了 · 货舱的水退下去了", 2.6);
    _ship->deeds.mark_done("pump"_id);
}

// Lets a drowned sailor come out of the water near the hero.
void Bilge::_add_sailor() {
    std::vector<Cell> water;
    for (Cell cell : _ship->ground(Deck::BILGE))
        if (_ship->map->near_sea.contains(cell) && _hero_near(MapGrid::center(cell), SAILOR_NEAR))
            water.push_back(cell);
    if (water.empty())
        return;
    Vec2 at = MapGrid::center(host->random.pick(water));
    FxLib::splash(at, 1.2);
    Sfx::play("water_splash"_id);
    _ship->add_monster("drowned_sailor"_id, at);
}

void Bilge::_set_flooded_columns(int count) {
    count = std::clamp(count, 0, int(_columns.size()));
    if (count > _flooded_columns)
        Sfx::play("flood_rise"_id, -6);
    for (; _flooded_columns < count; _flooded_columns++)
        _flood_cells(_columns[size_t(_flooded_columns)], "bilge"_id);
    for (; _flooded_columns > count; _flooded_columns--)
        _ground->drain(_columns[size_t(_flooded_columns - 1)]);
}

void Bilge::_dry_hold() {
    std::vector<Cell> water;
    for (Cell cell : _ship->ground(Deck::HOLD))
        if (_level->grid->extra_water.contains(cell))
            water.push_back(cell);
    _ground->drain(water);
    for (auto& group : _level->grid->pending)  // drowned sailors that haven't appeared in the hold yet never will
        if (_ship->deck_of(MapGrid::cell_of(group->at)) == Deck::HOLD &&
            std::ranges::count(group->kinds, "drowned_sailor"_id))
            group->spawned = true;
}

// Drains the deck: if all of it were under water, the hero could reach neither the pump nor the ladder.
void Bilge::revived(bool) {
    _set_flooded_columns(0);
    _clock = 0;
}

StatusLine Bilge::line() const {
    if (!_hero_on(Deck::BILGE) || !_leaks() || _flooded_columns == 0)
        return {};
    return {text::format("底舱进水 %d/%d", {_flooded_columns, int(_columns.size())}), WORD};
}
