#include "game/actors/monsters/bosses/tide_lord.h"

#include "engine/values/text.h"
#include "game/actors/monsters/bosses/altar_stake.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/coast/water_patch.h"
#include "game/world/level.h"

void TideLord::_setup() {
    phase = 1;
    _undertow_left = 0;
    _last_page_read = false;
    set_cooldown("slap"_id, 1);
    set_cooldown("name"_id, 3);
    set_cooldown("lot"_id, 6);
    set_cooldown("wave"_id, 9);
    set_cooldown("undertow"_id, 6);
    set_cooldown("throw"_id, 3);
    set_cooldown("flood"_id, 2);
}

// Divides the round arena into parts that can be flooded: six platforms, the walkways to them, and three rings around
// the centre. The centre itself always stays dry.
void TideLord::setup_arena(Level& level) {
    const MapGrid& grid = *level.grid;
    int pads = 0;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Pad"_id && pads < PADS)
            _pads[pads++] = MapGrid::center(marker.cell);
        else if (marker.type == "Mira"_id)
            arena_center = MapGrid::center(marker.cell + Cell{0, 1});
    arena_radius = 15 * TILE;

    std::vector<Cell> cells[2 * PADS + RINGS];  // of the platforms, then of the walkways, then of the rings
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++) {
            Cell cell{x, y};
            if (!grid.walkable(cell))
                continue;
            Vec2 at = MapGrid::center(cell);
            double far = at.distance_to(arena_center) / TILE;
            int nearest = 0;
            for (int pad = 1; pad < PADS; pad++)
                if (at.distance_to(_pads[pad]) < at.distance_to(_pads[nearest]))
                    nearest = pad;
            if (grid.at(cell) == MapGrid::GROUND_B)
                cells[PADS + nearest].push_back(cell);
            else if (far <= CENTRE_RADIUS)
                _centre.insert(cell);
            else if (far <= RING_RADII[0]) {
                int ring = 0;
                while (ring < RINGS - 1 && far <= RING_RADII[ring + 1])
                    ring++;
                cells[2 * PADS + ring].push_back(cell);
            } else if (at.distance_to(_pads[nearest]) <= PAD_RADIUS * TILE)
                cells[nearest].push_back(cell);
        }
    for (int i = 0; i < 2 * PADS + RINGS; i++) {
        auto* water = level.add_child(new WaterPatch(cells[i]), level.actors->index());
        if (i < PADS)
            _pad_water.push_back(water);
        else if (i < 2 * PADS)
            _way_water.push_back(water);
        else
            _ring_water.push_back(water);
    }
}

StatusLine TideLord::tide_text() const {
    if (!aware)
        return {};
    return {text::format("潮主的名册：翻到第 %d 页", {phase}), {0.75, 0.88, 1.0}};
}

Vec2 TideLord::_fight(double, Actor* target) {
    double share = life / max_life;
    if (phase == 1 && share <= 0.7)
        _begin_phase(2);
    else if (phase == 2 && share <= 0.3)
        _begin_phase(3);
    if (phase == 3 && !_last_page_read && share <= prm("last_page"_id)) {
        _read_last_page();
        return {};
    }
    return target ? _choose_move(target) : Vec2();
}

Vec2 TideLord::_choose_move(Actor* target) {
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    if (phase < 3 && is_ready("name"_id)) {
        set_cooldown("name"_id, prm("name_cd"_id));
        _call_name(there);
    }
    if (phase < 3 && (is_ready("lot"_id) || is_overdue("lot_warn"_id)) && dist_to(target) < LOT_LENGTH) {
        set_cooldown("lot"_id, prm("lot_cd"_id));
        _throw_lot(target);
        return {};
    }
    if (phase == 1 && is_ready("wave"_id)) {
        set_cooldown("wave"_id, prm("wave_cd"_id));
        _call_drowned(int(prm("wave_n"_id)));
    }
    if (phase == 2 && is_ready("undertow"_id)) {
        set_cooldown("undertow"_id, prm("undertow_cd"_id));
        _undertow_left = prm("undertow"_id);
        _undertow_victim = target;
        mark_used("undertow"_id);
        big_warning("undertow"_id);
        FxLib::splash(global_position(), 2);
        Sfx::play("water_jet"_id);
    }
    if (phase == 3 && is_ready("throw"_id)) {
        set_cooldown("throw"_id, prm("throw_cd"_id) * (0.5 + life / max_life));
        _throw_drowned(there);
        mark_used("throw"_id);
    }
    face(there);
    if (!in_reach(target, tiles("reach"_id)))
        return chase(target);
    if (is_ready("slap"_id))
        _slap(toward);
    return {};
}

void TideLord::_slap(Vec2 toward) {
    double r = tiles("reach"_id) + radius, warn = prm("windup"_id);
    telegraph_cone(toward, r, SLAP_HALF, warn);
    announce("slap"_id, warn, {.lean = -4}, [=, this] {
        set_cooldown("slap"_id, prm("cooldown"_id));
        anim->kick(8, -2);
        FxLib::splash(global_position() + toward * TILE);
        hit_cone(toward, r, SLAP_HALF + cone_margin(r), prm("damage"_id), 14, "slap"_id);
    });
}

void TideLord::_begin_phase(int next) {
    phase = next;
    next == 2 ? _raise_stakes() : _begin_great_tide();
    _say_name(next == 2 ? "小海" : "罗安");
    FxLib::rally(this, 2.5 * TILE, {0.6, 0.85, 1.0});
    Sfx::play("drown_hook_roar"_id);
    GameFeel::shake(0.5);
}

// --- water

void TideLord::_after_move(double delta) {
    _set_passable(std::ranges::any_of(_pad_water, [](WaterPatch* pad) { return pad->is_warning(); }));
    if (!aware || !player_in_arena())
        return;
    _drown_hero(delta);
    if (_undertow_left > 0) {
        _undertow_left -= delta;
        if (_undertow_victim && !_undertow_victim->dead)
            _drag_away(_undertow_victim);
    }
    if (phase == 3 && is_ready("flood"_id) && !_flood_queue.empty()) {
        set_cooldown("flood"_id, prm("great_step"_id));
        WaterPatch* next = _flood_queue.front();
        _flood_queue.erase(_flood_queue.begin());
        next->flood_time = WaterPatch::FOR_EVER;
        next->warn(prm("great_warn"_id));
        Sfx::play("water_splash"_id);
    }
}

// `passes`: the hero and his allies can walk through the boss. This is so while a platform is about to be flooded,
// because his body could block the only way off it.
void TideLord::_set_passable(bool passes) {
    layer = passes ? 0 : LAYER_ENEMY;
    mask = passes ? LAYER_WORLD : LAYER_WORLD | LAYER_PLAYER;
}

void TideLord::_drown_hero(double delta) {
    Player* hero = _player();
    if (!hero)
        return;
    Cell here = MapGrid::cell_of(hero->global_position());
    bool dry = true;
    for (auto* waters : {&_pad_water, &_way_water, &_ring_water})
        dry = dry && std::ranges::none_of(*waters, [here](WaterPatch* water) { return water->drowns(here); });
    if (_foothold.lost(hero, dry, delta))
        drown(hero);
}

void TideLord::_drag_away(Actor* target) {
    Vec2 at = target->global_position();
    for (AltarStake* stake : _stakes)
        if (!stake->done && at.distance_to(stake->global_position()) <= STAKE_SHELTER)
            return;
    target->knockback(arena_center.direction_to(at), 0.9);
    if (Random::shared().chance(0.2))
        FxLib::dust(at, 1);
}

void TideLord::_clean_up() {
    for (auto* waters : {&_pad_water, &_way_water, &_ring_water})
        for (WaterPatch* water : *waters) {
            water->flood_time = 5;
            water->drain();
        }
    _sink_stakes();
    for (Node2D* mark : _marks.all())
        mark->queue_free();
    _marks.clear();
    _flood_queue.clear();
    _undertow_left = 0;
}

void TideLord::reset_fight() {
    _clean_up();
    Boss::reset_fight();
}

void TideLord::_on_died() {
    _clean_up();
    Boss::_on_died();
}
