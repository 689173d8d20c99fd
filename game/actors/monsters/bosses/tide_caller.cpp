#include "game/actors/monsters/bosses/tide_caller.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/bell_wave.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/coast/bells.h"
#include "game/world/lands/coast/tide_bell.h"
#include "game/world/lands/coast/water_patch.h"
#include "game/world/level.h"

void TideCaller::_setup() {
    set_cooldown("swing"_id, 0.8);
    set_cooldown("ring"_id, 3);
    set_cooldown("charge"_id, prm("charge_cd"_id) * 0.6);
    _target_bell = -1;
}

// Divides the walkways of the arena among the great bells, and adds a `WaterPatch` for each bell. Each cell belongs to
// the bell whose direction from the arena's centre is nearest to that of the cell.
void TideCaller::setup_arena(Level& level) {
    std::vector<Ref<TideBell>> bells = Bells::current ? Bells::current->great : std::vector<Ref<TideBell>>();
    if (bells.empty())
        return;
    std::vector<std::vector<Cell>> ways(bells.size());
    Cell corner = MapGrid::block_of(MapGrid::cell_of(position())) * MapGrid::BLOCK;
    for (int y = 0; y < MapGrid::BLOCK; y++)
        for (int x = 0; x < MapGrid::BLOCK; x++) {
            Cell cell = corner + Cell{x, y};
            if (level.grid->at(cell) != MapGrid::GROUND_B)
                continue;
            Vec2 there = MapGrid::center(cell) - arena_center;
            auto nearest = std::ranges::min_element(bells, {}, [&](const Ref<TideBell>& bell) {
                return std::fabs(there.angle_to(bell->position() - arena_center));
            });
            ways[size_t(nearest - bells.begin())].push_back(cell);
        }
    for (size_t i = 0; i < bells.size(); i++) {
        auto* water = new WaterPatch(ways[i]);
        water->flood_time = prm("flood_time"_id);
        level.add_child(water, level.actors->index());
        bells[i]->rung.connect(this, &TideCaller::_on_rung);
        _sides.push_back({bells[i], water});
    }
}

Vec2 TideCaller::_fight(double delta, Actor* target) {
    if (state == "to_bell"_id)
        return _sway(_walk_to_bell(), delta);
    if (state == "charge"_id)
        return _continue_charge(delta);
    if (!target)
        return {};
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    if (is_ready("ring"_id) && !_sides.empty()) {
        set_cooldown("ring"_id, prm("ring_cd"_id));
        if (!_pick_bell()) {
            _get_angry();
            return {};
        }
        big_warning("bell"_id);
        go("to_bell"_id);
        return {};
    }
    if (Actor* prey = distant_target(target, 2.5 * TILE);
        prey && (is_ready("charge"_id) || is_overdue("charge_warn"_id))) {
        set_cooldown("charge"_id, prm("charge_cd"_id));
        _begin_charge(global_position().direction_to(prey->global_position()));
        return {};
    }
    if (!in_reach(target, tiles("reach"_id)))
        return _sway(chase(target), delta);
    face(there);
    if (is_ready("swing"_id))
        cut("swing"_id, toward, {});
    return {};
}

// Drowns the hero in the flood, when `Foothold` says so.
void TideCaller::_after_move(double delta) {
    Player* hero = _player();
    if (!hero || !aware || !player_in_arena())
        return;
    Cell here = MapGrid::cell_of(hero->global_position());
    bool dry = std::ranges::none_of(_sides, [here](const Side& side) { return side.water->drowns(here); });
    if (_foothold.lost(hero, dry, delta))
        drown(hero);
}

Vec2 TideCaller::_sway(Vec2 way, double delta) {
    _sway_phase += 2.6 * delta;
    anim->pose_lean = way == Vec2() ? 0 : std::round(2 * std::sin(_sway_phase));
    return way + way.orthogonal() * (0.6 * std::sin(_sway_phase));
}

// --- the bells

bool TideCaller::_pick_bell() {
    double least = 1e9;
    _target_bell = -1;
    for (size_t i = 0; i < _sides.size(); i++) {
        const Side& side = _sides[i];
        double far = global_position().distance_to(side.bell->global_position()) + between(0, 3 * TILE);
        if (!side.is_blocked && side.water->idle() && far < least) {
            least = far;
            _target_bell = int(i);
        }
    }
    return _target_bell >= 0;
}

Vec2 TideCaller::_walk_to_bell() {
    if ((_target_bell < 0 || _sides[size_t(_target_bell)].is_blocked) && !_pick_bell()) {
        _get_angry();
        return {};
    }
    Vec2 bell = _sides[size_t(_target_bell)].bell->global_position();
    if (global_position().distance_to(bell) > BELL_REACH && state_t < LONGEST_WALK)
        return global_position().direction_to(bell) * move_speed;
    double windup = prm("ring_windup"_id);
    face(bell);
    part_raise(windup, -150);
    _sides[size_t(_target_bell)].water->warn(windup + prm("flood_warn"_id));
    announce("ring"_id, windup, {.stretch = 4}, [this] { _ring(); });
    return {};
}

void TideCaller::_ring() {
    Side& side = _sides[size_t(_target_bell)];
    anim->kick(6, -2);
    part_swing(80);
    GameFeel::shake(0.4);
    side.bell->ring_by_boss();
    auto* wave = new BellWave;
    wave->speed = tiles("wave_speed"_id);
    wave->max_r = tiles("wave_range"_id);
    wave->damage_ratio = prm("wave_damage"_id) * damage_mult;
    wave->level = level;
    Combat::add_ground(wave, side.bell->global_position());
    _reset_bells(side.bell);
}

// Also cancels the flood of a bell if the boss is interrupted before he has rung it.
void TideCaller::_reset_ai() {
    if (state == "ring"_id && _target_bell >= 0)
        _sides[size_t(_target_bell)].water->drain();
    Boss::_reset_ai();
}

void TideCaller::_reset_bells(const TideBell* rung) {
    for (Side& side : _sides) {
        side.is_blocked = false;
        if (side.bell != rung)
            side.bell->rearm();
    }
    _target_bell = -1;
}

void TideCaller::_on_rung(TideBell* bell, bool by_hero) {
    if (!by_hero || dead)
        return;
    for (Side& side : _sides)
        if (side.bell == bell) {
            side.is_blocked = true;
            if (side.water->is_warning())
                side.water->drain();
        }
    FxLib::glow(bell->global_position() - Vec2(0, 16), 22, {0.7, 0.92, 1.0});
    if (state == "ring"_id && _sides[size_t(_target_bell)].is_blocked) {  // the boss was about to ring this bell
        anim->pose_stretch = 0;
        go("to_bell"_id);
    }
}

void TideCaller::_get_angry() {
    Sfx::play("drown_hook_roar"_id);
    FxLib::rally(this, 2 * TILE, {0.9, 0.5, 0.4});
    _reset_bells();
    go("idle"_id);
    if (Player* hero = _player())
        _begin_charge(global_position().direction_to(hero->global_position()));
}

void TideCaller::_drain_all() {
    for (Side& side : _sides)
        side.water->drain();
    _reset_bells();
}

void TideCaller::reset_fight() {
    _drain_all();
    Boss::reset_fight();
}

void TideCaller::_on_died() {
    _drain_all();
    Boss::_on_died();
}

// --- charge

void TideCaller::_begin_charge(Vec2 toward) {
    double length = tiles("charge_len"_id), warn = prm("charge_warn"_id);
    toward = toward.rotated(between(-0.25, 0.25));
    face(global_position() + toward);
    telegraph_line(toward, length, TILE, warn);
    announce("charge_warn"_id, warn, {.lean = 4}, [=, this] {
        Sfx::play("knight_charge"_id);
        start_run(toward, length);
        go("charge"_id);
    });
}

// Continues the boss's charge. When it ends, even if a wall has stopped it, he staggers for a moment.
Vec2 TideCaller::_continue_charge(double delta) {
    double speed = tiles("charge_speed"_id);
    if (run(delta, speed, prm("charge_damage"_id), tiles("charge_knock"_id)) == RUNS) {
        if (int(state_t * 30) % 2)
            FxLib::dust(global_position(), 1);
        return run_dir() * speed;
    }
    go("idle"_id);
    stagger("stagger"_id, prm("stagger"_id));
    return {};
}
