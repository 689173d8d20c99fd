#include "game/actors/player/ranger_kit.h"

#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/damage_source.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/skill.h"
#include "game/actors/player/trap_circle.h"
#include "game/bodies/status_entry.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/sfx.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {
constexpr Color DODGE_COLOR{0.75, 1, 0.95};
constexpr double STILL = 3;  // px that the hero may move without losing the bonus of "calm"
constexpr int GALE_VOLLEY[3] = {0, 2, 4};
constexpr double GALE_POWER = 2, PIERCE_RAMP = 0.15, CHARGE_CAP = 60;
constexpr int PIERCE_RAMP_N = 10;
constexpr double HASTE_MOVE = 0.3, HASTE_SPEED = 0.2;
}  // namespace

RangerKit::RangerKit(Player* hero) : ClassKit(hero) { hero->ranger = this; }
RangerKit::~RangerKit() = default;

bool RangerKit::has_bow() const { return hero->weapon.id == "bow"_id; }
double RangerKit::pv(Id passive, Id key) const { return hero->passive(passive) > 0 ? hero->pval(passive, key) : 0; }
double RangerKit::weapon_avg() const { return (hero->weapon.dmg.x + hero->weapon.dmg.y) / 2; }

void RangerKit::reset() {
    for (auto& trap : _traps)
        if (trap)
            trap->queue_free();
    _traps.clear();
    _gale_until = _focus_until = 0;
    _calm = _ramp = 0;
}

// --- haste

void RangerKit::gale(double seconds, double move_pct) {
    _gale_until = tree().game_time() + seconds;
    _gale_move = move_pct;
}
void RangerKit::focus(double seconds, double mult) {
    _focus_until = tree().game_time() + seconds;
    _focus_mult = mult;
}
double RangerKit::_gale_left() const { return std::max(_gale_until - tree().game_time(), 0.0); }
double RangerKit::_focus_left() const { return std::max(_focus_until - tree().game_time(), 0.0); }

double RangerKit::move_mult() const {
    double factor = _gale_left() > 0 ? 1 + _gale_move / 100 : 1;
    return factor * (_in_own_trap() ? 1 + HASTE_MOVE * hero->effect_k("trap_haste"_id) : 1);
}
double RangerKit::speed_pre() const { return _in_own_trap() ? 1 + HASTE_SPEED * hero->effect_k("trap_haste"_id) : 1; }

int RangerKit::_ramp_stacks() const { return tree().game_time() - _ramp_at > _ramp_keep ? 0 : _ramp; }

double RangerKit::speed_mult() {
    double factor = _focus_left() > 0 ? _focus_mult : 1, ramp = 1 + _ramp_step * _ramp_stacks();
    return ramp > 1 ? std::min(factor * ramp, _ramp_max) : factor;
}

void RangerKit::ramp_add(double step, double most, double keep) {
    _ramp_step = step;
    _ramp_max = most;
    _ramp_keep = keep;
    int stacks = _ramp_stacks();
    double factor = _focus_left() > 0 ? _focus_mult : 1;
    _ramp = stacks + (factor * (1 + step * stacks) < most);
    _ramp_at = tree().game_time();
}

void RangerKit::on_action(const Skill* skill) {
    if (skill->id != "precise_shot"_id)
        _ramp = 0;
}

// --- calm

int RangerKit::_calm_stacks() const {
    return _calm > 0 && hero->global_position().distance_to(_calm_at) <= STILL ? _calm : 0;
}

double RangerKit::calm_shot() {
    if (hero->passive("calm"_id) <= 0)
        return 1;
    int stacks = _calm_stacks();
    _calm = std::min(stacks + 1, int(pv("calm"_id, "max"_id)));
    _calm_at = hero->global_position();
    return 1 + pv("calm"_id, "per"_id) / 100 * stacks;
}

bool RangerKit::evade(Vec2 from, bool pierce) {
    if (pierce || Random::shared().real() * 100 >= pv("slip"_id, "dodge"_id))
        return false;
    Combat::damage_text(hero->center() - Vec2(0, 16), "闪开", DODGE_COLOR);
    Vec2 side = hero->global_position().distance_to(from) > 1 ? hero->global_position().direction_to(from)
                                                              : -hero->facing_dir();
    if (FxAfterimage* ghost = FxAfterimage::snapshot(hero, DODGE_COLOR))
        ghost->set_position(ghost->position() + side * 10);
    Sfx::play("whirl_whoosh"_id, -10, 0.15);
    return true;
}

// --- arrows

Projectile* RangerKit::arrow(Vec2 dir, double range_tiles, ArrowHit on_hit, Id trail, double size, bool pierce,
                             double speed_k, Vec2 from) {
    auto* arrow = new Projectile;
    arrow->friendly = true;
    arrow->dir = dir;
    arrow->speed = ARROW_SPEED * TILE * speed_k;
    arrow->range_px = range_tiles * TILE;
    arrow->height = 14;
    arrow->level = hero->level;
    arrow->trail_elem = trail;
    arrow->pierce = pierce;
    arrow->big = size > 1.2;
    arrow->hit_radius = ARROW_RADIUS * size;
    arrow->deal = [hero = Ref<Player>(hero), damage_src = hero->damage_src, on_hit = std::move(on_hit)](Actor* enemy,
                                                                                                        Vec2 at) {
        if (!hero)
            return;
        DamageSource now(hero, damage_src);
        on_hit(enemy, at);
    };
    if (size != 1)
        arrow->set_scale(size);
    double ahead = hero->caged ? 0 : 8;  // px; a caged hero's arrow must start within the cage to hit it
    return Combat::add_air(arrow, (from.finite() ? from : hero->global_position()) + dir * ahead);
}

// Damage factor of the passive skill "hunter_sense". The bonus grows from nothing at one tile to its full value at six.
double RangerKit::_hunter_mult(const Actor* enemy) const {
    double tiles = enemy->distance_to(hero) / TILE;
    return 1 + std::max(pv("hunter_sense"_id, "dmg"_id), 0.0) / 100 * std::clamp((tiles - 1) / 5, 0.0, 1.0);
}

double RangerKit::hit(Actor* enemy, double mult, double knock, Vec2 dir, bool force_crit, double extra_crit,
                      double gear) {
    _crit_next = force_crit;
    _crit_add = extra_crit;
    _hit_gear = gear;
    double dealt = hero->deal_damage(enemy, mult * _hunter_mult(enemy), knock, dir);
    _crit_next = false;
    _crit_add = 0;
    _hit_gear = 1;
    hero->powers->notify(&Power::on_arrow_hit, enemy);
    return dealt;
}

void RangerKit::shoot_sound(double db) {
    Sfx::play(Sfx::has("rg_shoot"_id) ? "rg_shoot"_id : "arrow_shoot"_id, db, 0.1);
}
void RangerKit::hit_sound(bool heavy, double db) {
    Id own = heavy ? "rg_hit_heavy"_id : "rg_hit"_id, stock = heavy ? "hit_heavy"_id : "hit_light"_id;
    Sfx::play(Sfx::has(own) ? own : stock, db, 0.12);
}

double RangerKit::gale_gear() const {
    return hero->has_effect("gale_power"_id) ? 1 + (GALE_POWER - 1) * hero->effect_k("gale_power"_id) : 1;
}
int RangerKit::volley_extra() const { return GALE_VOLLEY[std::clamp(hero->effect_level("gale_volley"_id), 0, 2)]; }
double RangerKit::charge_cut() const {
    return std::min(pv("draw_master"_id, "speed"_id) + hero->mstat("hard_charge"_id), CHARGE_CAP);
}
double RangerKit::pierce_ramp(int passed) const {
    return hero->has_effect("pierce_ramp"_id)
               ? 1 + PIERCE_RAMP * hero->effect_k("pierce_ramp"_id) * std::min(passed, PIERCE_RAMP_N)
               : 1;
}

void RangerKit::status(std::vector<StatusEntry>& list) const {
    if (double left = _gale_left(); left > 0)
        list.push_back({.left = left, .letter = "风", .color = {0.2, 0.45, 0.42}});
    if (double left = _focus_left(); left > 0)
        list.push_back({.left = left, .letter = "火", .color = {0.55, 0.3, 0.08}});
    if (int stacks = _ramp_stacks(); stacks > 0)
        list.push_back({.letter = "速", .color = {0.55, 0.42, 0.08}, .count = stacks, .perm = true});
    if (int stacks = _calm_stacks(); stacks > 0)
        list.push_back({.letter = "静", .color = {0.5, 0.4, 0.12}, .count = stacks, .perm = true});
}
