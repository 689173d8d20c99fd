#include "game/actors/allies/merc.h"

#include "engine/values/random.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/countdown.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/defs/weapon_defs.h"
#include "game/fx/fx_art.h"

namespace {
constexpr double NEAR = 48;  // px: an archer can jump back, and a mage blink away, from an enemy this near
constexpr double BASH_CD = 6, BASH_STUN = 1, BASH_MULT = 1.2;
constexpr double TAUNT_CD = 12, TAUNT_TIME = 3, TAUNT_RANGE = 96;
constexpr double WALL_BONUS = 15;
constexpr int WALL_COUNT = 3;
constexpr double MERC_VOLLEY_CD = 5, MERC_VOLLEY_GAP = 0.14;
constexpr double PIN_CD = 4, PIN_SLOW = 0.45, PIN_TIME = 2, PIN_MULT = 0.9;
constexpr double HOP_CD = 5, HOP_DIST = 96;
constexpr double FIREBALL_CD = 4, FIREBALL_MULT = 1.3, FIREBALL_SPLASH = 0.6, FIREBALL_RADIUS = 38.4;
constexpr double NOVA_CD = 8, NOVA_RANGE = 80, NOVA_SLOW = 0.5, NOVA_TIME = 3, NOVA_MULT = 0.4;
constexpr double BLINK_CD = 7, BLINK_DIST = 112, BLINK_LEAST = 32;
constexpr double MERC_ARROW_SPEED = 288;  // px/s
constexpr Color DOWN_TINT{0.5, 0.46, 0.46}, GOLD{1, 0.85, 0.4}, ICE{0.6, 0.85, 1}, WORDS{0.95, 0.9, 0.8};
}  // namespace

Merc* Merc::setup(Id which, int at_level, const Equipment& worn) {
    kind = which;
    kdef = &MercDefs::def(kind);
    level = at_level;
    _equipped = &worn;
    return this;
}

void Merc::_ready() {
    radius = 6;
    layer = LAYER_PLAYER;
    mask = LAYER_WORLD;
    build_body(Texture::load(kdef->texture()), kdef->art_height, 14);
    rig = new WeaponRig;
    rig->setup(this, kdef->hand, kdef->shield);
    if (!kdef->part.empty())
        rig->set_part(Texture::load(MonsterDefs::part_path(kdef->part)), kdef->grip, kdef->idle);
    if (kdef->shield)
        rig->set_shield("tower_shield"_id);
    apply_equipment();
    life = max_life;
}

void Merc::apply_equipment() {
    stats = MercDefs::compute(kind, *_equipped, level);
    double ratio = max_life > 0 ? life / max_life : 1;
    max_life = stats.life;
    life = dead ? 0 : std::clamp(max_life * ratio, 1.0, std::max(max_life, 1.0));
    dmg_min = stats.dmg_min + stats.elem;
    dmg_max = stats.dmg_max + stats.elem;
    crit = stats.crit;
    crit_mult = stats.crit_mult;
    armor = stats.armor;
    block = stats.block;
    interval = 1 / std::max(stats.base_aps * stats.atk_speed, 0.1);
    std::string look = WeaponDefs::tex_of(WeaponDefs::of(stats.weapon_art).id, stats.weapon_tier);
    if (rig && kdef->part.empty() && look != _look) {
        _look = look;
        rig->set_weapon(WeaponDefs::of(stats.weapon_art), look);
    }
}

void Merc::revive() {
    dead = false;
    life = max_life;
    layer = LAYER_PLAYER;
    anim->tint = WHITE;
    anim->pose_lean = anim->pose_stretch = 0;
    rig->show();
    target = nullptr;
    _since_combat = 99;
}

void Merc::_on_died() {
    target = nullptr;
    _swing = 0;
    _volley = 0;
    anim->move_ratio = 0;
    anim->tint = DOWN_TINT;
    anim->pose_lean = -4;
    anim->pose_stretch = -10;
    rig->hide();
    defer([this] { layer = dead ? 0 : LAYER_PLAYER; });
    FxArt::dust(global_position(), 6);
    Sfx::play("body_thud"_id, -2);
    _say("倒下了", WORDS);
}

void Merc::_say(const std::string& text, Color color) const {
    Combat::damage_text(global_position() - Vec2(0, body_height + 10), text, color);
}

// --- attacks

Hit Merc::_roll(double factor) const {
    bool lucky = Random::shared().chance(crit);
    return {Random::shared().range(dmg_min, dmg_max) * factor * (lucky ? crit_mult : 1), lucky};
}

double Merc::_hit(Actor* enemy, double factor) {
    Hit hit = _roll(factor);
    return strike(enemy, hit.amount, hit.crit);
}

void Merc::_tick_timers(double delta) {
    Ally::_tick_timers(delta);
    for (double* left : {&_attack_t, &_cd[0], &_cd[1], &_cd[2]})
        count_down(*left, delta);
    _ward.tick(delta);
    _echo.tick(delta);
    if (stats.life_regen > 0)
        life = std::min(life + stats.life_regen * delta, max_life);
    if (count_down(_swing, delta))
        _land_swing();
    if (count_down(_volley_t, delta) && _volley > 0) {
        _volley_t = MERC_VOLLEY_GAP;
        _volley--;
        if (target && !target->dead)
            _arrow();
    }
}

Vec2 Merc::_fight() {
    if (kind == "guard"_id)
        return _guard();
    return kind == "archer"_id ? _archer() : _mage();
}

Vec2 Merc::_guard() {
    if (_cd[1] <= 0 && _enemy_within(TAUNT_RANGE))
        _taunt();
    if (_attack_t <= 0 && _can_hit(kdef->reach)) {
        _attack_t = interval;
        _bash = _cd[0] <= 0;
        if (_bash)
            _cd[0] = BASH_CD;
        _swing = 0.16;
        rig->play({{0.1, -115, {-2, 0}}, {0.17, 45, {3, 0}}, {0.42, rig->idle_angle}});
        Sfx::play("swing_light"_id, -6, 0.12);
        return {};
    }
    return _close_in(kdef->reach);
}

void Merc::_land_swing() {
    Actor* struck = target;  // a copy, because the hit can have effects that clear `target`
    if (!struck || struck->dead || !_in_reach(struck, kdef->reach + REACH_SLACK))
        return;
    Vec2 dir = _direction_to(struck);
    FxArt::slash(global_position() - Vec2(0, 10), dir);
    _hit(struck, _bash ? BASH_MULT : 1);
    FxArt::spark_hit(struck->center(), "phys"_id, dir, _bash ? 6 : 3);
    if (_bash) {
        struck->stun(BASH_STUN);
        FxArt::dust(struck->global_position(), 4);
        Sfx::play("body_thud"_id, -3, 0.1);
        Combat::damage_text(struck->global_position() - Vec2(0, struck->body_height + 10), "盾击", GOLD);
    } else {
        struck->knockback(dir, 6);
        Sfx::play("hit_light"_id, -6, 0.12);
    }
}

void Merc::_taunt() {
    _cd[1] = TAUNT_CD;
    bool heard = false;
    for (Actor* enemy : Combat::in_circle(global_position(), TAUNT_RANGE))
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->heavy()) {
            monster->taunt(this, TAUNT_TIME);
            heard = true;
        }
    if (!heard)
        return;
    Sfx::play("captain_shout"_id, -8, 0.1);
    FxArt::ring(global_position(), "gold"_id, TAUNT_RANGE);
    FxArt::proc(this, "gold"_id);
    _say("挑衅", GOLD);
}

Vec2 Merc::_archer() {
    if (_cd[2] <= 0 && _enemy_within(NEAR) && _hop())  // if he can't jump back, he shoots instead
        return {};
    Vec2 desired = _ranged_move(kdef->range, kdef->keep);
    bool far = desired != Vec2() && distance_to(target) > kdef->range * TILE;
    if (far || _attack_t > 0 || !_line_clear(target->global_position()))
        return desired;
    _attack_t = interval;
    double angle = WeaponRig::aim_angle(_direction_to(target));
    rig->play({{0.06, angle, {-1, 0}}, {0.32, angle, {-1, 0}}, {0.55, rig->idle_angle}});
    if (_cd[0] <= 0) {
        _cd[0] = MERC_VOLLEY_CD;
        _arrow();
        _volley = 2;
        _volley_t = MERC_VOLLEY_GAP;
    } else if (_cd[1] <= 0) {
        _cd[1] = PIN_CD;
        _arrow(PIN_MULT, true);
        _say("钉射", WORDS);
    } else {
        _arrow();
    }
    return desired;
}

void Merc::_arrow(double factor, bool pin) {
    Vec2 dir = _direction_to(target);
    Sfx::play("arrow_shoot"_id, -8, 0.12);
    Projectile* arrow = _make_projectile(dir, MERC_ARROW_SPEED, kdef->range, _roll(factor));
    if (pin)
        arrow->on_hit = [](Actor* enemy, Vec2) { enemy->apply_slow(PIN_SLOW, PIN_TIME); };
    Combat::add_air(arrow, global_position() + dir * (radius + 4));
}

bool Merc::_hop() {
    Vec2 away = -_direction_to(_nearest);
    if (away == Vec2() || !Combat::is_walkable(global_position() + away * TILE))
        return false;
    _cd[2] = HOP_CD;
    yank(away, HOP_DIST);
    launch(90);
    FxArt::dust(global_position(), 4);
    Sfx::play("swing_light"_id, -8, 0.1);
    _say("后跳", WORDS);
    return true;
}

Vec2 Merc::_mage() {
    if (_cd[2] <= 0 && _enemy_within(NEAR) && _blink())
        return {};
    if (_cd[1] <= 0 && _enemy_within(NOVA_RANGE))
        _nova();
    if (!target)  // the nova can have effects that clear `target`
        return {};
    Vec2 desired = _ranged_move(kdef->range, kdef->keep);
    bool far = desired != Vec2() && distance_to(target) > kdef->range * TILE;
    if (far || _attack_t > 0 || target->dead || !_line_clear(target->global_position()))
        return desired;
    _attack_t = interval;
    Vec2 dir = _direction_to(target);
    rig->play({{0.1, -110, {-1, 0}}, {0.2, WeaponRig::aim_angle(dir), {2, 0}}, {0.55, rig->idle_angle}});
    Projectile* shot;
    if (_cd[0] <= 0) {
        _cd[0] = FIREBALL_CD;
        Sfx::play("fireball_cast"_id, -6, 0.1);
        shot = _make_projectile(dir, BOLT_SPEED, kdef->range, _roll(FIREBALL_MULT));
        shot->kind = Projectile::FIREBALL;
        shot->on_hit = [self = Ref<Merc>(this)](Actor* struck, Vec2 at) {
            FxArt::explode(at, FIREBALL_RADIUS, "fire"_id);
            if (!self)
                return;
            for (Actor* enemy : Combat::in_circle(at, FIREBALL_RADIUS))
                if (enemy != struck)
                    self->_hit(enemy, FIREBALL_SPLASH);
        };
    } else {
        Sfx::play("spark_crack"_id, -10, 0.15);
        shot = _make_projectile(dir, BOLT_SPEED, kdef->range, _roll());
        shot->kind = Projectile::SPARK;
    }
    Combat::add_air(shot, global_position() + dir * (radius + 4));
    return desired;
}

void Merc::_nova() {
    _cd[1] = NOVA_CD;
    FxArt::explode(global_position(), NOVA_RANGE, "cold"_id);
    FxArt::ring(global_position(), "cold"_id, NOVA_RANGE);
    Sfx::play("nun_blink"_id, -7, 0.15);
    for (Actor* enemy : Combat::in_circle(global_position(), NOVA_RANGE)) {
        _hit(enemy, NOVA_MULT);
        enemy->apply_slow(NOVA_SLOW, NOVA_TIME);
    }
    _say("冰霜新星", ICE);
}

bool Merc::_blink() {
    Vec2 here = global_position(), away = -_direction_to(_nearest);
    if (away == Vec2())
        away = Vec2::from_angle(Random::shared().range(0, TAU));
    Vec2 there = Combat::clamp_walkable(here, here + away * BLINK_DIST);
    if (here.distance_to(there) < BLINK_LEAST)
        return false;
    _cd[2] = BLINK_CD;
    FxArt::blink(here);
    set_global_position(there);
    clear_path();
    FxArt::blink(there, true);
    Sfx::play("nun_blink"_id, -6, 0.1);
    anim->flash(0.12, {0.8, 0.65, 1});
    return true;
}

// --- damage the mercenary takes

void Merc::hurt(const EnemyHit& hit) {
    if (dead)
        return;
    double chance = block + (kind == "guard"_id && _close_count >= WALL_COUNT ? WALL_BONUS : 0);
    if (!hit.pierce && chance > 0 && Random::shared().range(0, 100) < chance) {
        Combat::damage_text(global_position() - Vec2(0, body_height + 4), "BLOCK", {0.75, 0.85, 1});
        Sfx::play("shield_block"_id, -7, 0.1);
        return;
    }
    const Player* hero = _hero();
    double amount = Progression::monster_hit(hit.ratio, hit.level, hero ? hero->level : hit.level);
    amount *= 1 - (hit.elem ? resist(hit.elem) / 100 : Progression::armor_reduction(armor, hit.level));
    take_damage({amount, false, hit.from});
    if (hit.elem && !dead)
        _ward.on_hit(this, &stats, hit.elem);
}

void Merc::on_hit(Actor* enemy, double dealt) {
    if (dealt <= 0 || dead)
        return;
    life = std::min(life + dealt * stats.life_steal / 100, max_life);
    _echo.on_hit(this, stats, enemy, dealt, [this](Actor* again, double amount) {
        again->take_damage({amount, false, global_position(), src});
    });
}
