#include "game/actors/allies/grave_minion.h"

#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/combat/burning_ground.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/countdown.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {
constexpr double REAP_AT = 0.15, REAP_ELITE_AT = 0.08, REAP_BOSS_AT = 0.3, REAP_BOSS_X = 3, REAP_CRIT_X = 1.5,
                 REAP_CRIT_DMG = 0.5;
constexpr double SWEEP_R = 51.2;
constexpr double CHARGE_AT = 80, CHARGE_TIME = 0.45, CHARGE_CD = 6, CHARGE_X = 2;
constexpr double KNIGHT_TAUNT_CD = 5, KNIGHT_TAUNT_R = 96, KNIGHT_TAUNT_TIME = 3;
constexpr double NOVA_R = 64, NOVA_FREEZE = 0.25;
constexpr double SCREAM_R = 80, SCREAM_SLOW = 0.4, SCREAM_VULN = 0.25;
const std::vector<Id> SCREAM_CURSES = {"amplify", "decrepify", "thirst", "reanimate"};
constexpr double ABOM_LEECH = 0.3, ABOM_POOL = 0.3;
constexpr double BOOM_R = 44.8;
constexpr double BREATH_HALF = 0.5;
constexpr double MAGE_BURN = 0.25, MAGE_FREEZE = 0.15, MAGE_ARC_R = 96;
constexpr Color SPIRIT{0.6, 1, 0.7}, GREEN{0.4, 1, 0.7};

GraveKind row(Id id, const char* name, int cap, double last, double life_x, Id dmg_of, double dmg_x, double interval,
              double speed, double armor, double reach, double range, double keep, double radius, double height,
              double shadow, Vec2 icon) {
    GraveKind made;
    made.id = id;
    made.name = name;
    made.cap = cap;
    made.last = last;
    made.life_x = life_x;
    made.dmg_of = dmg_of;
    made.dmg_x = dmg_x;
    made.interval = interval;
    made.speed = speed;
    made.armor = armor;
    made.reach = reach;
    made.range = range;
    made.keep = keep;
    made.radius = radius;
    made.art_height = height;
    made.shadow = shadow;
    made.icon = icon;
    made.armor_x = id == "death_knight" ? 1 : 0;
    made.texture = "assets/placeholder/characters/summon_" + id.text() + ".png";
    made.tint = WHITE;
    return made;
}
}  // namespace

// clang-format off
const std::vector<GraveKind> GraveMinion::GRAVE = {
    // The columns are the parameters of row().
    row("death_knight", "死亡骑士", 1, 15, 1.5, "life",  0.3,  1.3, 110, 40, 18, 0,   0,   8,  36, 18, {11, 4}),
    row("reaper",       "死神",     1, 8,  1.5, "spell", 2.0,  1.2, 125, 20, 24, 0,   0,   8,  38, 18, {7, 4}),
    row("bone_dragon",  "骨龙",     1, 10, 2.0, "spear", 0.5,  2.2, 120, 25, 0,  3.5, 2.0, 10, 32, 24, {31, 7}),
    row("lich",         "巫妖",     1, 12, 1.0, "spell", 1.5,  1.6, 95,  10, 0,  5,   3.5, 7,  32, 14, {10, 4}),
    row("banshee",      "报丧女妖", 1, 10, 1.0, "spell", 1.5,  2.0, 120, 10, 26, 0,   0,   6,  32, 12, {7, 4}),
    row("abomination",  "憎恶",     1, 15, 2.5, "self",  0.06, 1.6, 75,  50, 20, 0,   0,   10, 36, 22, {18, 8}),
    row("wraith",       "怨灵",     6, 5,  0.3, "spell", 3.0,  1.0, 170, 0,  8,  0,   0,   4,  22, 8,  {3, 1}),
    row("skel_mage",    "骷髅法师", 3, 12, 0.8, "spell", 2.0,  1.5, 100, 8,  0,  5,   3,   6,  30, 12, {8, 2}),
};
// clang-format on

const GraveKind& GraveMinion::grave(Id kind) {
    auto found = std::find_if(GRAVE.begin(), GRAVE.end(), [&](auto& row) { return row.id == kind; });
    return found == GRAVE.end() ? GRAVE.front() : *found;
}

int GraveMinion::count(Id kind) {
    int standing = 0;
    for (Actor* ally : Combat::friends())
        if (const auto* summon = dynamic_cast<const GraveMinion*>(ally))
            standing += summon->kind == kind;
    return standing;
}

std::pair<double, double> GraveMinion::roll(Id kind, Player* hero) {
    const GraveKind& row = grave(kind);
    Vec2 more = hero->minion_pct();
    double life = hero->max_life * row.life_x * (1 + more.x / 100) * hero->minion_life_x();
    double base = hero->spell_avg() * hero->spell_mult({});
    if (row.dmg_of == "life"_id) {
        base = hero->max_life;
    } else if (row.dmg_of == "self"_id) {
        base = life;
    } else if (row.dmg_of == "spear"_id) {
        const Skill* spear = hero->skill("bone_spear"_id);
        base = hero->spell_avg() * (spear ? spear->val("dmg"_id) / 100 : 2) * hero->spell_mult({"投射"});
    }
    return {life, base * row.dmg_x * (1 + more.y / 100)};
}

GraveMinion* GraveMinion::call(Id kind, Player* hero, double strength, Vec2 at) {
    auto* summon = (new GraveMinion)->setup_grave(kind, hero);
    summon->life = summon->max_life *= std::max(strength, 1.0);
    summon->dmg *= std::max(strength, 1.0);
    if (!at.finite()) {
        Random& random = Random::shared();
        at = hero->global_position() + Vec2::from_angle(random.range(0, TAU)) * Vec2(1, 0.6) * random.range(18, 30);
    }
    summon->set_position(Combat::nearest_walkable(at));
    hero->parent()->add_child(summon);
    FxArt::raise(summon->global_position());
    FxArt::sigil(summon->global_position(), "spirit"_id, 16, 0.5);
    Sfx::play("reanimate"_id, -6, 0.1);
    return summon;
}

GraveMinion* GraveMinion::setup_grave(Id which, Player* hero) {
    auto [life_max, damage] = roll(which, hero);
    _grave = &grave(which);
    setup(which, nullptr, life_max, damage, _grave->last);
    kdef = _grave;
    if (_grave->armor_x > 0 && hero->stats)
        _own_armor = hero->stats->armor * _grave->armor_x;
    return this;
}

void GraveMinion::_ready() {
    Minion::_ready();
    if (_own_armor >= 0)
        armor = _own_armor;
}

void GraveMinion::_tick_timers(double delta) {
    Minion::_tick_timers(delta);
    count_down(_charge_cd, delta);
    count_down(_knight_t, delta);
}

double GraveMinion::_interval() const {
    bool casts = kind == "lich"_id || kind == "skel_mage"_id;
    return Minion::_interval() / (casts && _hero() ? _hero()->cast_speed() : 1);
}

Hit GraveMinion::_roll(double factor) const {
    const Player* hero = _hero();
    bool reaper = kind == "reaper"_id;
    double chance = hero ? hero->stats->crit * (reaper ? REAP_CRIT_X : 1) : 0;
    double more = hero ? hero->crit_mult + (reaper ? REAP_CRIT_DMG : 0) : 1;
    bool crit = kind == "wraith"_id || Random::shared().chance(chance);
    return {dmg * factor * Random::shared().range(0.85, 1.15) * (crit ? more : 1) * _hero_power(), crit};
}

double GraveMinion::_hit(Actor* enemy, double factor) {
    Hit hit = _roll(factor);
    return strike(enemy, hit.amount, hit.crit);
}

Vec2 GraveMinion::_fight() {
    if (_ranged())
        return _shoot();
    if (kind == "wraith"_id)
        return _wraith();
    return kind == "banshee"_id ? _banshee() : _melee();
}

// --- melee: death knight, reaper, abomination

Vec2 GraveMinion::_melee() {
    if (kind == "death_knight"_id) {
        if (_knight_t <= 0 && _close_count > 0)
            _knight_taunt();
        if (_charge >= 0)
            return _charge_step();
        if (_charge_cd <= 0 && distance_to(target) > CHARGE_AT) {
            _charge = CHARGE_TIME;
            _charge_cd = CHARGE_CD;
            _charge_dir = dir_to(target->global_position());
            _charged.clear();
            FxAfterimage::snapshot(this, GREEN);
            Sfx::play("swing_heavy"_id, -6, 0.1);
            return _charge_step();
        }
    }
    if (_attack_t <= 0 && _can_hit(kdef->reach)) {
        _attack_t = _interval();
        _swing = kind == "reaper"_id ? 0.25 : 0.18;
        anim->kick(2, 2);
        Sfx::play("swing_heavy"_id, -8, 0.15);
        return {};
    }
    return _close_in(kdef->reach);
}

// A tick of the death knight's charge through enemies. Each of them is hit once, and most are pushed aside.
Vec2 GraveMinion::_charge_step() {
    _charge -= Tree::TICK;
    for (Actor* enemy : Combat::in_circle(global_position(), radius + 10)) {
        if (!_charged.add(enemy))
            continue;
        _hit(enemy, CHARGE_X);
        Vec2 aside = _charge_dir.orthogonal() * (Random::shared().chance(0.5) ? 1 : -1);
        enemy->knockback(aside + _charge_dir * 0.5, 14);
        FxArt::spark_hit(enemy->center(), "spirit"_id, _charge_dir);
    }
    if (_charge < 0)
        return {};
    if (Random::shared().chance(0.3))
        FxAfterimage::snapshot(this, GREEN);
    return _charge_dir * (move_speed * 4);
}

void GraveMinion::_knight_taunt() {
    _knight_t = KNIGHT_TAUNT_CD;
    bool heard = false;
    _taunt_around(KNIGHT_TAUNT_R, KNIGHT_TAUNT_TIME, heard);
    FxArt::ring(global_position(), "spirit"_id, 57.6);
}

void GraveMinion::_land_swing() {
    Actor* struck = target;  // a copy, because the hit can have effects that clear `target`
    if (!struck || struck->dead)
        return;
    if (kind == "reaper"_id)
        return _sweep();
    if (!_in_reach(struck, kdef->reach + REACH_SLACK))
        return;
    Vec2 dir = _direction_to(struck);
    double dealt = _hit(struck);
    struck->knockback(dir, 8);
    FxArt::spark_hit(struck->center(), "bone"_id, dir);
    Sfx::play("hit_heavy"_id, -8, 0.1);
    if (kind == "abomination"_id && dealt > 0 && !dead)
        heal(dealt * ABOM_LEECH);
}

void GraveMinion::_sweep() {
    FxArt::slash(center(), _direction_to(target), true);
    FxArt::ring(global_position(), "spirit"_id, SWEEP_R);
    Sfx::play("swing_heavy"_id, -4, 0.1);
    bool reaped = false;
    for (Actor* enemy : Combat::in_circle(global_position(), SWEEP_R)) {
        const auto* monster = dynamic_cast<const Monster*>(enemy);
        bool boss = dynamic_cast<const Boss*>(enemy);
        double share = enemy->life / std::max(enemy->max_life, 1.0);
        if (monster && !boss && monster->prm("hit_frac"_id, 1) >= 1 &&
            share < (monster->heavy() ? REAP_ELITE_AT : REAP_AT)) {
            double amount = (monster->life + 1) / monster->incoming_scale();
            strike(enemy, _hero() ? std::min(amount, _hero()->pct_cap()) : amount, true);
            Combat::damage_text(enemy->global_position() - Vec2(0, enemy->body_height + 10), "收割", SPIRIT);
            FxArt::spark_hit(enemy->center(), "spirit"_id, _direction_to(enemy), 5);
            reaped = true;
        } else {
            _hit(enemy, boss && share < REAP_BOSS_AT ? REAP_BOSS_X : 1);
        }
    }
    if (reaped) {
        _attack_t = 0;
        GameFeel::hit_stop(2);
    }
}

// --- ranged: lich, skeleton mage, bone dragon

Vec2 GraveMinion::_shoot() {
    Vec2 desired = _ranged_move(kdef->range, kdef->keep);
    if ((desired != Vec2() && distance_to(target) > kdef->range * TILE) || _attack_t > 0 ||
        !_line_clear(target->global_position()))
        return desired;
    _attack_t = _interval();
    Vec2 dir = _direction_to(target);
    if (kind == "bone_dragon"_id) {
        _breath(dir);
    } else if (kind == "skel_mage"_id) {
        _mage_bolt(dir);
    } else {
        std::vector<Actor*> near = Combat::in_circle(global_position(), NOVA_R);
        if (near.size() >= 2)
            _nova(near);
        else
            _bolt(Projectile::BONE_SPEAR, dir, 3, nullptr);
    }
    return desired;
}

void GraveMinion::_bolt(int projectile_kind, Vec2 dir, int pierces, std::function<void(Actor*, Vec2)> on_hit) {
    Projectile* bolt = _make_projectile(dir, BOLT_SPEED, kdef->range, _roll());
    bolt->kind = Projectile::Kind(projectile_kind);
    bolt->height = 20;
    bolt->pierce_left = pierces;
    bolt->on_hit = std::move(on_hit);
    Combat::add_air(bolt, global_position() + dir * (radius + 4));
    Sfx::play("magic_bolt"_id, -10, 0.12);
}

void GraveMinion::_mage_bolt(Vec2 dir) {
    constexpr int SHOTS[] = {Projectile::FIREBALL, Projectile::ICE, Projectile::SPARK};
    int elem = _elem_i++ % 3;
    auto more = [hero = Ref<Player>(_hero())](Id key) { return hero ? hero->mstat(key) : 0; };
    _bolt(SHOTS[elem], dir, 0, [self = Ref<GraveMinion>(this), elem, damage = dmg, more](Actor* struck, Vec2) {
        Monster* monster = dynamic_cast<Monster*>(struck);
        if (!monster || monster->dead)
            return;
        if (elem == 0) {
            monster->ignite(1, damage * MAGE_BURN * (1 + more("burn_dmg"_id) / 100), 3);
        } else if (elem == 1) {
            monster->chill(0.3, 2);
            if (Random::shared().chance(MAGE_FREEZE + more("freeze_chance"_id) / 100))
                monster->freeze(1);
        } else {
            monster->shock(3);
            if (self)
                self->_arc_from(monster);
        }
    });
}

void GraveMinion::_arc_from(Actor* struck) {
    int left = 1 + int(_hero() ? _hero()->mstat("shock_jumps"_id) : 0);
    for (Actor* enemy : Combat::in_circle(struck->global_position(), MAGE_ARC_R)) {
        if (enemy == struck || enemy->dead)
            continue;
        if (left-- <= 0)
            return;
        FxBolt::link(struck->center(), {}, enemy, 0.2);
        _hit(enemy, 0.5);
    }
}

void GraveMinion::_nova(const std::vector<Actor*>& near) {
    FxArt::ring(global_position(), "cold"_id, NOVA_R);
    FxArt::flash(global_position(), "cold"_id, NOVA_R);
    Sfx::play("frost_nova"_id, -6, 0.1);
    double chance = NOVA_FREEZE + (_hero() ? _hero()->mstat("freeze_chance"_id) : 0) / 100;
    for (Actor* enemy : near) {
        _hit(enemy, 0.75);
        Monster* monster = dynamic_cast<Monster*>(enemy);
        if (!monster || monster->dead)
            continue;
        monster->chill(0.35, 2);
        if (Random::shared().chance(chance))
            monster->freeze(1);
    }
}

void GraveMinion::_breath(Vec2 dir) {
    double reach = kdef->range * TILE;
    FxArt::slash(center(), dir, true);
    FxArt::bits(center(), "bone"_id, "spark"_id, 14, {120, 240}, {0.25, 0.45}, 0, BREATH_HALF * 2, dir.angle());
    Sfx::play("bone_storm"_id, -6, 0.1);
    for (Actor* enemy : Combat::in_cone(global_position(), dir, reach, BREATH_HALF)) {
        _hit(enemy);
        enemy->knockback(dir, 6);
    }
}

// --- banshee and wraith

Vec2 GraveMinion::_banshee() {
    double r = SCREAM_R * (1 + (_hero() ? _hero()->mstat("curse_area"_id) : 0) / 100);
    if (_attack_t <= 0 && distance_to(target) <= r) {
        _attack_t = _interval();
        _scream(r);
    }
    return !target || _in_reach(target, kdef->reach) ? Vec2() : dir_to(target->global_position()) * move_speed;
}

void GraveMinion::_scream(double r) {
    anim->kick(0, 4);
    FxArt::ring(global_position(), "spirit"_id, r);
    FxArt::flash(global_position(), "spirit"_id, r);
    Sfx::play("curse"_id, -4, 0.1);
    Player* hero = _hero();
    for (Actor* enemy : Combat::in_circle(global_position(), r)) {
        enemy->apply_slow(SCREAM_SLOW, 2);
        enemy->apply_vulnerable(SCREAM_VULN, 3);
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && hero)
            for (Id id : SCREAM_CURSES)
                if (const Skill* curse = hero->skill(id); curse && curse->level() > 0)
                    monster->curse_with(id, curse->curse_time(), curse->curse_strength(), hero->global_position(),
                                        hero->has_effect("curse_lord"_id) ? Monster::ALL_CURSES : 2);
        _hit(enemy);
    }
}

Vec2 GraveMinion::_wraith() {
    if (distance_to(target) > radius + target->radius + 8)
        return dir_to(target->global_position()) * move_speed;
    if (std::exchange(_exploded, true))
        return {};
    FxArt::explode(global_position(), BOOM_R, "spirit"_id);
    Sfx::play("corpse_explode"_id, -8, 0.1);
    for (Actor* enemy : Combat::in_circle(global_position(), BOOM_R))
        _hit(enemy);
    collapse();
    return {};
}

void GraveMinion::_on_died() {
    if (kind == "abomination"_id && _was_killed()) {
        auto* pool = new BurningGround;
        pool->poison = true;
        pool->art = "toxic";
        pool->radius = 48;
        pool->duration = 4;
        pool->deal = [self = Ref<GraveMinion>(this), amount = dmg * ABOM_POOL, at = global_position(),
                      src = src](Actor* enemy) {
            if (self)
                self->strike(enemy, amount);
            else
                enemy->take_damage({amount, false, at, src});
        };
        Combat::add_ground(pool, global_position());
        FxArt::corpse_burst(global_position(), 48);
    }
    Minion::_on_died();
}
