#include "game/actors/allies/minion.h"

#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/allies/brood_babes.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/countdown.h"
#include "game/core/game_feel.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/links/fx_bolt.h"

const std::vector<MinionKind> Minion::KINDS = {
    {.id = "warrior",
     .texture = "assets/placeholder/monsters/skeleton.png",
     .part = "rusty_sword",
     .grip = {2, 3},
     .hand = {5, -13},
     .idle = -50,
     .reach = 16,
     .interval = 1.1,
     .speed = 105,
     .armor = 18,
     .tint = TINT},
    {.id = "archer",
     .texture = "assets/placeholder/monsters/skeleton_archer.png",
     .part = "bow",
     .grip = {5, 10},
     .hand = {5, -14},
     .idle = -15,
     .range = 6,
     .keep = 3,
     .interval = 1.4,
     .speed = 100,
     .armor = 8,
     .tint = TINT},
    {.id = "golem",
     .texture = "assets/placeholder/characters/bone_golem.png",
     .art_height = 34,
     .reach = 22,
     .interval = 1.6,
     .speed = 80,
     .armor = 40,
     .radius = 9,
     .shadow = 22,
     .tint = {0.94, 1.0, 0.92}},
    {.id = "risen",
     .texture = "assets/placeholder/monsters/skeleton.png",
     .part = "rusty_sword",
     .grip = {2, 3},
     .hand = {5, -13},
     .idle = -50,
     .reach = 16,
     .interval = 1.0,
     .speed = 115,
     .armor = 12,
     .tint = {0.6, 1.0, 0.7}},
    {.id = "babe",
     .texture = "assets/placeholder/monsters/rot_babe.png",
     .art_height = 14,
     .reach = 10,
     .interval = 0.55,
     .speed = 150,
     .armor = 4,
     .tint = {0.86, 0.9, 0.8}},
};

namespace {
constexpr double GOLEM_TAUNT_CD = 5, GOLEM_TAUNT_TIME = 3, GOLEM_TAUNT_RANGE = 96;
constexpr double ARROW_SPEED = 256, ARROW_SLOW = 0.35, ARROW_SLOW_TIME = 1.5;
constexpr double SHIELD_TAKE = 0.5;  // factor on the damage of most hits from the front on a warrior with a shield
constexpr double ANVIL_SPARK = 1.5;
constexpr int HOWL_EVERY = 6;
constexpr double HOWL_R = 64, HOWL_STUN = 0.8;
constexpr double VOLLEY_CD = 10, VOLLEY_GAP = 0.22, VOLLEY_HALF = 0.3;
constexpr int VOLLEY_ROUNDS = 3;
constexpr double THUNDER_CD = 10, THUNDER_X = 2.5, THUNDER_R = 80, THUNDER_WINDUP = 0.45;

// The shield that warriors carry with the gear effect "skel_shield".
class ShieldBit : public Node2D {
protected:
    void _draw(Canvas& canvas) override {
        constexpr Color DARK{0.2, 0.19, 0.17}, STEEL{0.52, 0.56, 0.58}, SHINE{0.82, 0.86, 0.88}, GOLD{0.78, 0.64, 0.3};
        canvas.rect({{2, -20}, {6, 9}}, DARK);
        canvas.rect({{3, -11}, {4, 1}}, DARK);
        canvas.rect({{4, -10}, {2, 1}}, DARK);
        canvas.rect({{3, -19}, {4, 8}}, STEEL);
        canvas.rect({{3, -19}, {1, 5}}, SHINE);
        canvas.rect({{4, -16}, {2, 2}}, GOLD);
    }
};
}  // namespace

const MinionKind& Minion::def(Id kind) {
    auto found = std::find_if(KINDS.begin(), KINDS.end(), [&](auto& row) { return row.id == kind; });
    return found == KINDS.end() ? KINDS.front() : *found;
}

Minion* Minion::setup(Id which, Skill* raised_by, double life_max, double damage, double seconds) {
    kind = which;
    src = "ally:" + which.text();
    kdef = &def(kind);
    skill = raised_by;
    max_life = life = life_max;
    dmg = damage;
    lifetime = seconds;
    born = Clock::ms();
    return this;
}

void Minion::_ready() {
    radius = kdef->radius;
    layer = LAYER_PLAYER;
    mask = LAYER_WORLD;
    double full = life;
    build_body(Texture::load(kdef->texture), kdef->art_height, kdef->shadow);
    life = full;
    anim->tint = kdef->tint;
    rig = new WeaponRig;
    rig->setup(this, kdef->hand, false);
    if (kdef->part.empty())
        rig->hide();
    else
        rig->set_part(Texture::load(MonsterDefs::part_path(kdef->part)), kdef->grip, kdef->idle);
    move_speed = kdef->speed;
    interval = kdef->interval;
    if (kind == "warrior"_id) {
        _shield = bob->add_child(new ShieldBit);
        _shield->set_visible(_has_shield());
    }
    const Player* hero = _hero();
    level = hero ? hero->level : 1;
    armor = kdef->armor * level;
    Random& random = Random::shared();
    follow_offset = {-18 - random.real() * 22, std::sin(random.range(0, TAU)) * 18};
    _since_combat = 0;
    if (kind == "babe"_id) {
        anim->flash(0.12, {0.75, 0.3, 0.3});
    } else {
        FxShards::assemble(this, 0.35, kdef->tint);
        FxArt::dust(global_position(), 4);
    }
}

void Minion::apply(double life_max, double damage) {
    double ratio = max_life > 0 ? life / max_life : 1;
    max_life = life_max * (grown ? GIANT_LIFE : 1);
    life = std::clamp(max_life * ratio, 1.0, std::max(max_life, 1.0));
    dmg = damage * (grown ? GIANT_DMG : 1);
    if (const Player* hero = _hero()) {
        level = hero->level;
        armor = kdef->armor * level;
    }
    if (_shield)
        _shield->set_visible(_has_shield());
}

void Minion::collapse() {
    if (dead)
        return;
    _collapsing = true;
    life = 0;
    die();
}

bool Minion::_has_shield() const { return kind == "warrior"_id && _hero() && _hero()->has_effect("skel_shield"_id); }
bool Minion::_was_killed() const { return !_collapsing && !Land::here().town; }
double Minion::_hero_power() const { return _hero() ? _hero()->power_mult() : 1; }

bool Minion::on_screen() const {
    const Player* hero = _hero();
    if (!hero)
        return false;
    Vec2 off = (global_position() - hero->global_position()).abs();
    return off.x < Monster::SCREEN_HALF.x + 40 && off.y < Monster::SCREEN_HALF.y + 40;
}

void Minion::_tick(double delta) {
    if (dead)
        return;
    const Player* hero = _hero();
    if (!hero || hero->dead)
        return collapse();
    Ally::_tick(delta);
}

void Minion::_tick_timers(double delta) {
    Ally::_tick_timers(delta);
    for (double* left : {&_attack_t, &_taunt_t, &_skill_t})
        count_down(*left, delta);
    count_down(_volley_t, delta);
    if (_volley > 0 && _volley_t <= 0)
        _volley_wave();
    if (count_down(_thunder, delta))
        _land_thunder();
    if (count_down(_swing, delta))
        _land_swing();
    if (count_down(lifetime, delta))
        collapse();
}

double Minion::_interval() const {
    return kdef->interval / (1 + (_hero() ? _hero()->mstat("minion_speed"_id) : 0) / 100);
}

Hit Minion::_roll(double factor) const {
    const Player* hero = _hero();
    bool crit = hero && Random::shared().chance(hero->stats->crit);
    return {dmg * factor * Random::shared().range(0.85, 1.15) * (crit ? hero->crit_mult : 1) * _hero_power(), crit};
}

// --- fighting

Vec2 Minion::_fight() {
    if (kind == "archer"_id)
        return _archer();
    bool golem = kind == "golem"_id;
    if (golem && _taunt_t <= 0 && _close_count > 0)
        _golem_taunt();
    if (golem && _skill_t <= 0 && !Combat::in_circle(global_position(), THUNDER_R).empty()) {
        _start_thunder();
        return {};
    }
    if (!target || target->dead)
        return {};
    if (_attack_t <= 0 && _can_hit(kdef->reach)) {
        _attack_t = _interval();
        _swing = golem ? 0.18 : 0.14;
        if (golem) {
            anim->kick(2, 2);
            Sfx::play("swing_heavy"_id, -9, 0.15);
        } else {
            rig->play({{0.1, -115, {-2, 0}}, {0.16, 45, {3, 0}}, {0.4, rig->idle_angle}});
            bool babe = kind == "babe"_id;
            Sfx::play(babe ? "brood_bite"_id : "skeleton_attack"_id, babe ? -14 : -9, 0.15);
        }
        return {};
    }
    return _close_in(kdef->reach);
}

void Minion::_land_swing() {
    Actor* struck = target;  // a copy, because the hit can have effects that clear `target`
    if (!struck || struck->dead || !_in_reach(struck, kdef->reach + REACH_SLACK))
        return;
    Hit hit = _roll();
    Vec2 dir = _direction_to(struck);
    strike(struck, hit.amount, hit.crit);
    if (kind == "warrior"_id && _hero()->has_effect("pack_howl"_id)) {
        _howl_n = (_howl_n + 1) % HOWL_EVERY;
        if (_howl_n == 0)
            _howl();
    }
    FxArt::spark_hit(struck->center(), "bone"_id, dir, kind == "golem"_id ? 5 : 2);
    if (kind == "golem"_id) {
        struck->knockback(dir, 10);
        FxArt::dust(struck->global_position(), 3);
        Sfx::play("hit_heavy"_id, -8, 0.1);
    }
}

void Minion::_howl() {
    Sfx::play("hellhound_howl"_id, -10, 0.1);
    FxLib::rally(this, 38.4, {0.7, 0.85, 1});
    for (Actor* enemy : Combat::in_circle(global_position(), HOWL_R)) {
        enemy->stun(HOWL_STUN);
        enemy->take_damage({dmg * _hero_power(), false, global_position(), src});
    }
}

void Minion::_taunt_around(double range, double seconds, bool& heard) {
    for (Actor* enemy : Combat::in_circle(global_position(), range))
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->heavy()) {
            monster->taunt(this, seconds);
            heard = true;
        }
}

void Minion::_golem_taunt() {
    _taunt_t = GOLEM_TAUNT_CD;
    bool heard = false;
    _taunt_around(GOLEM_TAUNT_RANGE, GOLEM_TAUNT_TIME, heard);
    Vec2 at = global_position();
    if (_hero()->has_effect("golem_sparks"_id)) {
        double r = GOLEM_TAUNT_RANGE * 0.7;
        FxArt::explode(at, r, "fire"_id);
        for (Actor* enemy : Combat::in_circle(at, r))
            strike(enemy, dmg * ANVIL_SPARK);
    }
    if (!heard)
        return;
    anim->kick(2, 3);
    FxArt::ring(at, "bone"_id, 57.6);
    FxArt::cracks(at, "stone"_id, 24);
    FxArt::dust_ring(at, 8, 14);
    FxArt::flash(at, "bone"_id, 50);
    Sfx::play("golem_slam"_id, -6, 0.1);
}

void Minion::_start_thunder() {
    _skill_t = THUNDER_CD;
    _thunder = THUNDER_WINDUP;
    _attack_t = std::max(_attack_t, 0.85);
    anim->kick(-2, 4);
    if (on_screen())
        FxArt::zaps(global_position() - Vec2(0, body_height + 6), "light"_id, 3, 8);
    Sfx::play("spark_crack"_id, -8, 0.1);
}

void Minion::_land_thunder() {
    Vec2 at = global_position();
    int links = on_screen() ? 6 : 0;
    for (Actor* enemy : Combat::in_circle(at, THUNDER_R)) {
        if (links-- > 0)
            FxBolt::link(center(), {}, enemy, 0.2);
        Hit hit = _roll(THUNDER_X);
        strike(enemy, hit.amount, hit.crit);
        enemy->knockback(_direction_to(enemy), 8);
    }
    Sfx::play("thunder_strike"_id, -6, 0.1);
    if (!on_screen())
        return;
    FxBolt::link(at - Vec2(0, 150), {}, this, 0.2);
    FxArt::flash(at, "light"_id, THUNDER_R);
    FxArt::ring(at, "light"_id, THUNDER_R);
    FxArt::cracks(at, "stone"_id, 30);
    FxArt::zaps(at, "light"_id, 6, 40);
    FxArt::dust_ring(at, 8, 16);
    GameFeel::shake(0.3);
}

Vec2 Minion::_archer() {
    Vec2 desired = _ranged_move(kdef->range, kdef->keep);
    if ((desired != Vec2() && distance_to(target) > kdef->range * TILE) || !_line_clear(target->global_position()))
        return desired;
    if (_skill_t <= 0) {
        _skill_t = VOLLEY_CD;
        _volley = VOLLEY_ROUNDS;
        _volley_t = 0;
        _volley_dir = _direction_to(target);
        _attack_t = std::max(_attack_t, VOLLEY_ROUNDS * VOLLEY_GAP + 0.3);
        FxArt::flash(global_position() - Vec2(0, body_height), "bone"_id, 30);
        return {};
    }
    if (_attack_t > 0)
        return desired;
    _attack_t = _interval();
    double angle = WeaponRig::aim_angle(_direction_to(target));
    rig->play({{0.06, angle, {-1, 0}}, {0.3, angle, {-1, 0}}, {0.5, rig->idle_angle}});
    Sfx::play("arrow_shoot"_id, -10, 0.12);
    _arrow(_direction_to(target));
    return desired;
}

void Minion::_volley_wave() {
    _volley--;
    _volley_t = VOLLEY_GAP;
    if (target && !target->dead)
        _volley_dir = _direction_to(target);
    double angle = WeaponRig::aim_angle(_volley_dir);
    rig->play({{0.04, angle, {-1, 0}}, {0.2, angle, {-1, 0}}, {0.4, rig->idle_angle}});
    Sfx::play("arrow_shoot"_id, -8, 0.15);
    for (double turn : {-VOLLEY_HALF, 0.0, VOLLEY_HALF})
        _arrow(_volley_dir.rotated(turn + Random::shared().range(-0.04, 0.04)));
}

void Minion::_arrow(Vec2 dir) {
    Projectile* arrow = _make_projectile(dir, ARROW_SPEED, kdef->range, _roll());
    arrow->art = "p_arrow_bone";
    if (_hero()->has_effect("archer_pierce_slow"_id)) {
        arrow->pierce_left = 1;
        arrow->on_hit = [](Actor* enemy, Vec2) {
            if (!enemy->dead)
                enemy->apply_slow(ARROW_SLOW, ARROW_SLOW_TIME);
        };
    }
    Combat::add_air(arrow, global_position() + dir * (radius + 4));
}

// --- damage, healing and death

void Minion::hurt(const EnemyHit& hit) {
    if (dead)
        return;
    const Player* hero = _hero();
    double amount = Progression::monster_hit(hit.ratio, hit.level, hero ? hero->level : hit.level);
    amount *= 1 - Progression::armor_reduction(armor, hit.level);
    if (!hit.pierce && (hit.from.x - global_position().x) * facing > 0 && _has_shield()) {
        amount *= SHIELD_TAKE;
        FxArt::spark_hit(center() + Vec2(facing * 6, 0), "phys"_id, Vec2(facing, 0), 3);
        Sfx::play("shield_block"_id, -12, 0.15);
    }
    take_damage({amount, false, hit.from});
}

void Minion::on_hit(Actor*, double dealt) {
    if (double leech = _hero() ? _hero()->mstat("minion_leech"_id) : 0; leech > 0)
        heal(dealt * leech / 100);
}

// Heals the minion, or the hero instead if he has the gear effect "bone_body".
void Minion::heal(double amount) {
    Player* hero = _hero();
    Actor* fed = hero && !hero->dead && hero->has_effect("bone_body"_id) ? static_cast<Actor*>(hero) : this;
    fed->life = std::min(fed->life + amount, fed->max_life);
}

void Minion::_on_died() {
    _death_effects();
    target = nullptr;
    _swing = 0;
    if (kind == "babe"_id) {
        if (!Land::here().town)
            BroodBabes::leave_pool(this);
    } else {
        Sfx::play("skeleton_collapse"_id, -6, 0.1);
        FxArt::collapse(this, last_hit_dir, kdef->tint);
    }
    hide();
    queue_free();
}
