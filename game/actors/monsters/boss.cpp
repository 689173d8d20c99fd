#include "game/actors/monsters/boss.h"

#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/arena_rim.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_body/fx_words.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/ground.h"
#include "game/ground/light_source.h"

static constexpr double LIGHT_RADIUS = 110;  // px, radius of a boss's own light
// s after a boss's death in which attacks that it has left behind, such as pools, usually can't kill the hero.
static constexpr double TRUCE = 4;
static constexpr double RECOVERS = 0.32;  // 1/s, rate at which its soreness fades, unless its record has "recovers"
static constexpr double DRIFT = 80;       // px/s at which an immobile boss returns to its arena, even if slowed
static constexpr Vec2 WORDS_AT{0, 30};    // px from its feet, for its name and its last words

std::string Boss::title() const { return def.text("name"_id) + (echo ? "的回响" : ""); }

void Boss::_enter() {
    bool first = !anim;
    Monster::_enter();
    if (!first)  // the hero has come back to this level
        return defer([this] {
            if (aware && !dead)
                reset_fight();
        });
    hit_cap = HIT_CAP;
    head_bar = revivable = false;
    knockback_resist = 1;
    if (!arena_center.finite())
        arena_center = position();
    if (std::string light = def.text("light"_id); !light.empty())
        LightSource::attach(this, Color::html(light), LIGHT_RADIUS, 0.75, 0.05, {0, -body_height / 2});
    if (echo)
        anim->tint = own_tint = _echo_tint();
}

void Boss::_exit() {
    tree().set_time_scale("boss"_id, 1);
    Monster::_exit();
}

bool Boss::player_in_arena() const {
    Player* hero = _player();
    return hero && hero->global_position().distance_to(arena_center) <= arena_radius;
}

void Boss::_update_awareness(Player*) {
    if (!aware && player_in_arena())
        notice(false);
}

// Returns a factor on the speed at which a boss's soreness fades. It is above 1 if the hero's level is much higher
// than the boss's: a player who comes back that late has seen this fight, and may win quickly.
static double fade_factor(const Player* hero, int level) {
    constexpr int LEVELS = 5;
    constexpr double EACH = 0.25;  // added for each level by which the hero is more than LEVELS above the boss
    return 1 + EACH * (hero ? std::max(hero->level - level - LEVELS, 0) : 0);
}

// While the hero is farther away than SLEEP_DIST, `Monster::_tick` does nothing and doesn't call `_think`. So the time
// until the fight starts over is then counted here.
void Boss::_tick(double delta) {
    Player* hero = _player();
    if (!dead && aware && hero && dist_to(hero) > SLEEP_DIST && !player_in_arena())
        _count_absence(delta);
    // The fight goes on as soon as the hero is back. `_think` can't do this, because it isn't called during a stun.
    if (_paused && player_in_arena()) {
        _paused = false;
        hold_telegraphs(false);
    }
    // Soreness doesn't fade while the hero is outside the arena. Otherwise he could hit the boss, step out, and do full
    // damage again as soon as he comes back.
    if (!_paused)
        _soreness *= std::exp(-prm("recovers"_id, RECOVERS) * (_soreness_fades_slowly() ? 0.5 : 1) *
                              fade_factor(hero, level) * damage_taken_mult() * delta);
    Monster::_tick(delta);
}

void Boss::_count_absence(double delta) {
    constexpr double WARN = 1;  // s outside the arena after which a text can call the hero back
    if (Ground::here().stormy() && _player())
        return;  // the hero only takes shelter from the storm, so the fight doesn't start over
    if (_absence < WARN && _absence + delta >= WARN && _player() && _heals_without_hero())
        Combat::warned.emit(title() + "不追了，马上就缓过来：快回去");
    _absence += delta;
    if (_absence >= RESET_DELAY) {
        _absence = 0;
        reset_fight();
    }
}

void Boss::announce(Id move, double seconds, Pose pose, std::function<void()> land) {
    // A new move ends the last great hit. But while the boss only gets its breath back (`pants`), the great hit still
    // counts as under way, because its projectiles may still be in the air.
    if (_clock > _great_hit_at && !pose.pants)
        _great_hit = {};
    go(move);
    if (!pose.pants && (pose.lean < 0 || pose.stretch > 0 || pose.shivers) && anim->poses.count("raise"_id))
        anim->pose("raise"_id);
    _announced = {move, seconds, pose, std::move(land)};
    _used_moves.insert(move);
}

void Boss::stagger(Id how, double seconds) {
    apply_vulnerable(0.5, seconds);
    _soreness /= 2;
    announce(how, seconds, {.lean = -2, .pants = true}, nullptr);
}

void Boss::breathe() { announce("breath"_id, BREATH, {.lean = -1, .pants = true}, nullptr); }

Actor* Boss::distant_target(Actor* target, double least, double most) const {
    for (Actor* body : {target, static_cast<Actor*>(_player())})
        if (body && dist_to(body) >= least && dist_to(body) <= most)
            return body;
    return nullptr;
}

bool Boss::is_overdue(Id move) const {
    double from = def.dict("shows"_id).num(move);  // 0 if the record has no limit for this move
    return from > 0 && !_used_moves.contains(move) && life <= max_life * from + 0.5;
}

double Boss::take_damage(Hit hit) {
    if (!_paused || dead)
        return Monster::take_damage(hit);
    if (take_turn("boss_out_of_reach"_id, 500))
        Combat::damage_text(global_position() - Vec2(0, body_height + 4), "够不着", {0.75, 0.75, 0.75});
    return 0;
}

void Boss::_lose_life(double damage) {
    double cost = damage * soreness_factor();
    life -= cost;
    _soreness += cost / max_life;
}

void Boss::lose_life_share(double share, bool crit, Vec2 from) {
    double sore = std::exchange(_soreness, 0);
    take_damage({max_life * share, crit, from});
    _soreness = sore;
}

double Boss::cooldown_left(Id move) const {
    auto left = _cooldowns.find(move);
    return left == _cooldowns.end() ? 0 : std::max(left->second, 0.0);
}

// Holds the pose of the announced move, and calls `land` when its time is over. Returns false if no move is under
// way. `Pose` has numbers for a body of human size. Larger bodies lean and stretch farther, otherwise players
// wouldn't notice it.
bool Boss::_continue_move() {
    if (!_announced.move || state != _announced.move)
        return false;
    constexpr double INTO = 0.12;             // s to reach the pose, unless it is taken `slowly`
    constexpr double LEANS = 17, RISES = 26;  // px; bodies taller than this lean, or stretch, farther
    const Pose& pose = _announced.pose;
    double share = std::min(state_t / (pose.slowly ? _announced.until : INTO), 1.0);
    bool breathes_out = pose.pants && int(state_t * 6) % 2 == 0;
    anim->pose_lean = std::round(pose.lean * share * std::max(body_height / LEANS, 1.0));
    anim->pose_stretch =
        std::round(pose.stretch * share * (pose.stretch > 0 ? std::max(body_height / RISES, 1.0) : 1)) - breathes_out;
    if (pose.shivers)
        anim->jitter(1, 0.05);
    if (state_t < _announced.until)
        return true;
    Announced done = std::exchange(_announced, {});
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
    if (done.land)
        done.land();
    return true;
}

Vec2 Boss::_think(double delta, Actor* target) {
    if (!aware)
        return {};
    if (!player_in_arena() && !_in_flight())
        return _pause_fight(delta);
    _absence = 0;
    if (!_rim)
        _rim = Combat::add_ground(new ArenaRim(this, _arena_is_open()), arena_center);
    if (!std::exchange(_has_seen_hero, true))
        _on_first_sight();
    for (auto& [move, left] : _cooldowns)
        left -= delta * _pace(move);
    if (_continue_move())
        return {};
    return _returns_to_arena() ? dir_to(home) * (DRIFT / std::max(slow_factor(), 0.1)) : _fight(delta, target);
}

// A charge can carry a boss that never walks (its speed is 0) out of its arena, where the hero couldn't hurt it.
// Returns true while such a boss must move back. On its way it passes through the hero and his allies, because a
// crowd of summoned allies could block it.
bool Boss::_returns_to_arena() {
    double off = global_position().distance_to(arena_center) / arena_radius;
    bool strayed =
        std::exchange(_strayed, (off > 1 || (_strayed && off > 0.5)) && global_position().distance_to(home) > 8);
    if (move_speed > 0 || state != "idle"_id)
        return false;
    if (_strayed)
        mask &= ~LAYER_PLAYER;
    else if (strayed)
        end_run();
    return _strayed;
}

// Called instead of `_fight` while the fight is paused. Pauses the move that is under way, together with its
// warning. If there is none, the boss walks home.
Vec2 Boss::_pause_fight(double delta) {
    _paused = true;
    if (hold_telegraphs(true) || (_announced.move && state == _announced.move))
        state_t -= delta;
    _count_absence(delta);
    return state != "idle"_id || global_position().distance_to(home) <= 8 ? Vec2() : dir_to(home) * move_speed;
}

void Boss::_on_first_sight() {
    FxBoss::boss_arrives(global_position(), arena_radius * 0.6);
    _show_name({1.0, 0.86, 0.6});
    announce("arrive"_id, ARRIVAL, {.stretch = 3, .shivers = true}, nullptr);
}

void Boss::_show_name(Color color) const {
    FxWords::show(global_position() + WORDS_AT, title(), 20, color, ARRIVAL + 0.7);
}

void Boss::_show_last_words() const {
    if (const std::string& words = def.text("last_words"_id); !words.empty() && !echo)
        FxWords::show(global_position() + WORDS_AT, words, 12, {0.95, 0.92, 0.85}, LAST_WORDS_TIME);
}

void Boss::reset_fight() {
    clear_telegraphs();
    _reset_ai();
    _clear_statuses();
    _clear_slow();
    stop_knock();
    _land();
    stun_left = fear_left = shield_hp = 0;
    set_position(home);
    life = max_life;
    aware = false;
    _reset_pacing();
    _absence = 0;
    _paused = _strayed = false;
    for (Monster* minion : minions.all())
        minion->queue_free();
    minions.clear();
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
    _setup();
    anim->tint = own_tint = echo ? _echo_tint() : to_color(value("tint"_id));
}

void Boss::_reset_pacing() {
    _used_moves.clear();
    _soreness = 0;
}

void Boss::_reset_ai() {
    end_run();
    anim->pose_lean = anim->pose_stretch = 0;
    if (_is_unstoppable())
        return;
    _announced = {};
    go("idle"_id);
}

void Boss::interrupt() {
    if (!_is_unstoppable())
        Monster::interrupt();
}

void Boss::stun(double seconds) {
    if (_is_unstoppable())
        return;
    if (_clock - _last_stun > STUN_DR_WINDOW)
        _stuns = 0;
    _last_stun = _clock;
    seconds *= std::pow(0.5, _stuns++);
    if (seconds >= 0.2)  // shorter stuns have no effect, but they also shorten the next one
        Monster::stun(seconds);
}

void Boss::big_warning(Id move) {
    _great_hit = move;
    _great_hit_at = _clock;
    _used_moves.insert(move);
    SaveManager& saves = SaveManager::get();
    if (saves.current.empty() || !Tiers::tells_story(Land::here().region))
        return;
    std::string key = kind.text() + ":" + move.text();
    List seen = saves.current.open_list("seen_bigs"_id);
    if (seen.has(key))
        return;
    seen.add(key);
    saves.mark_dirty();
    tree().set_time_scale("boss"_id, SLOW_MOTION_SCALE);
    after_real(SLOW_MOTION_TIME, [] { tree().set_time_scale("boss"_id, 1); });
    FxTelegraph::highlight_until = Clock::ms() + int64_t(HIGHLIGHT * 1000);
    if (const std::string& hint = big_hint(key); !hint.empty())
        Combat::warned.emit(hint);
}

const std::string& Boss::big_hint(const std::string& key) {
    size_t colon = key.find(':');
    return MonsterDefs::get_def(key.substr(0, colon)).dict("big_hints"_id).text(key.substr(colon + 1));
}

int Boss::living_minions() {
    int count = 0;
    for (Monster* minion : minions.all()) {
        if (minion->dead || minion->is_freeing())
            minions.remove(minion);
        else
            count++;
    }
    return count;
}

Monster* Boss::call_minion(Id minion_kind, Vec2 point, int cap) {
    if (int living = living_minions(); cap >= 0 && living >= cap)
        return nullptr;
    Monster* minion = summon(minion_kind, point);
    if (minion)
        minions.add(minion);
    return minion;
}

Vec2 Boss::arena_point(double angle, double ratio) const {
    Vec2 point = arena_center + Vec2::from_angle(angle) * (arena_radius * ratio);
    return Combat::nearest_walkable(point);
}

static BloodPool* pool(const Boss* boss, double radius, double seconds) {
    auto* pool = new BloodPool;
    pool->radius = radius;
    pool->duration = seconds;
    pool->damage_ratio = 0.02 * boss->damage_mult;
    pool->heal_ratio = 0;  // the pool doesn't heal the boss, who may stand in it
    pool->level = boss->level;
    return pool;
}

void Boss::echo_trail(Vec2 point) { Combat::add_ground(pool(this, 16, 4), point); }

void Boss::echo_fire(Vec2 point) {
    FxLib::fire_burst(point, 20);
    BloodPool* fire = pool(this, 20, 3.5);
    fire->fire = true;
    Combat::add_ground(fire, point);
}

// Breaks off what the boss is doing, starts a slow motion and a truce, and kills the monsters in `minions`.
void Boss::_end_fight() {
    _clear_statuses();
    _begin_death();
    tree().set_time_scale("boss"_id, SLOW_MOTION_SCALE);
    after_real(SLOW_MOTION_TIME, [] { tree().set_time_scale("boss"_id, 1); });
    for (Monster* minion : minions.all())
        if (!minion->dead) {
            minion->death_look = death_look;
            minion->die();
        }
    minions.clear();
    Combat::start_truce(TRUCE);
}

void Boss::_on_died() {
    _end_fight();
    if (Id sound = def.id("sfx_death"_id))
        Sfx::play(sound);
    FxBoss::boss_falls(this);
    _show_last_words();
    _finish_death(false);
}

void Boss::_tick_dead(double delta) {
    _dead_time += delta;
    if (_dead_time >= LOOT_DELAY)
        Monster::_tick_dead(delta);
}
