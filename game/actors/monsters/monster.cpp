#include "game/actors/monsters/monster.h"

#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/actors/monsters/monster_remains.h"
#include "game/actors/monsters/status_overlay.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/ground.h"
#include "game/ground/light_source.h"

namespace {
// The pose that the body takes in a state, if the monster has an image for it.
const std::map<Id, Id> STATE_POSES = {
    {"warn", "crouch"},   {"bite_windup", "crouch"}, {"slam_warn", "crouch"},
    {"charge", "charge"}, {"slam", "raise"},         {"leap", "leap"},
};
std::unordered_map<Id, int64_t> turns;  // ms, time of the latest turn; see `take_turn`

// How `prm` changes a number from the record. It depends on the key's name: "bite_damage" is a damage, "leap_cd" a
// cooldown.
enum KeyKind : uint8_t { PLAIN, DAMAGE, COOLDOWN };
KeyKind key_kind(Id key) {
    static std::unordered_map<Id, KeyKind> known;
    auto [found, added] = known.try_emplace(key, PLAIN);
    if (added) {
        const std::string& text = key.text();
        if (text.ends_with("_damage"))
            found->second = DAMAGE;
        else if (text == "cooldown" || text.ends_with("_cd"))
            found->second = COOLDOWN;
    }
    return found->second;
}
}  // namespace

Vec2 to_vec(const Value& value, Vec2 fallback) {
    List list = value.list();
    return list.size() == 2 ? Vec2(list[0].num(), list[1].num()) : fallback;
}

Color to_color(const Value& value, Color fallback) {
    List list = value.list();
    return list.size() >= 3 ? Color(list[0].num(), list[1].num(), list[2].num(), list.size() > 3 ? list[3].num() : 1)
                            : fallback;
}

double Monster::skill_base() const {
    Dict from = def.has("skill_of"_id) ? MonsterDefs::get_def(def.id("skill_of"_id)) : def;
    return from.num(def.id("skill_base"_id, "damage"_id), 0.1);
}

double Monster::prm(Id key, double fallback) const {
    KeyKind kind = key_kind(key);
    if (kind == DAMAGE && def.has("skill_x"_id)) {
        const Value& factor = def.dict("skill_x"_id).get(key);
        if (factor.is_number())
            return skill_base() * factor.num();
    }
    double value = def.num(key, fallback);
    return kind == COOLDOWN && attack_speed != 1 ? value / attack_speed : value;
}

bool Monster::is_boss() const { return flag("boss"_id) || flag("boss_part"_id); }

void Monster::_enter() {
    Actor::_enter();
    // The monster enters the tree again when the hero returns to its level. It is already set up then.
    if (_overlay)
        return;
    layer = LAYER_ENEMY;
    mask = LAYER_WORLD | LAYER_PLAYER;
    family = def.id("family"_id, "demon"_id);
    elite = flag("elite"_id);
    radius = def.num("radius"_id, 6);
    max_life = BASE_LIFE * def.num("life"_id, 1);
    move_speed = tiles("speed"_id, 2);
    aggro = tiles("aggro"_id, 8);
    knockback_resist = def.num("knock_resist"_id);
    revivable = flag("revivable"_id, true);
    Random& random = Random::shared();
    if (def.has("heavy"_id))
        _heavy = std::make_unique<HeavyAttack>(this);

    build_body(Texture::load(MonsterDefs::texture_path(kind)), def.num("art_height"_id, 24), def.num("shadow"_id, 14));
    _load_look();

    if (const std::string& part = def.text("part"_id); !part.empty()) {
        rig = new WeaponRig;
        rig->setup(this, to_vec(value("hand"_id), {6, -10}), false);
        rig->set_part(Texture::load(MonsterDefs::part_path(part)), to_vec(value("grip"_id), {2, 2}),
                      def.num("part_idle"_id, -40));
    }
    for (const Value& affix : def.list("innate"_id))
        affixes.push_back(affix.id());
    if (elite)
        MonsterAffixes::ensure_ring(this);
    _overlay = add_child(new StatusOverlay(this));
    home = position();
    _clock = random.range(0, 10);
    add_to_group("enemies"_id);
    _setup();
}

void Monster::_ready() {}

void Monster::_exit() {
    if (!dead)
        Monster::interrupt();  // the warnings are removed below, so the attack must not hit
    clear_telegraphs();
    if (_decal)
        _decal->queue_free();
    Actor::_exit();
}

void Monster::set_level(int new_level) {
    level = new_level;
    max_life = Progression::monster_life(level) * def.num("life"_id, 1) * Land::here().mob_life;
    life = max_life;
}

Player* Monster::_player() const {
    Player* hero = static_cast<Player*>(Combat::player.get());
    return hero && !hero->dead ? hero : nullptr;
}

void Monster::go(Id new_state) {
    state = new_state;
    state_t = 1e-6;  // not 0: rounding errors would make 30 ticks of 1/60 s less than 0.5 s
    if (anim && !anim->poses.empty()) {
        auto pose = STATE_POSES.find(state);
        anim->pose(pose == STATE_POSES.end() ? Id() : pose->second);
    }
}

static constexpr Color IN_THE_DARK{0.05, 0.05, 0.2, 0.3};  // makes a monster in a dark area look like a shadow

void Monster::_tick(double delta) {
    if (dead)
        return _tick_dead(delta);
    Player* hero = _player();
    if (stranded || (hero && dist_to(hero) > SLEEP_DIST))
        return;
    _clock += delta;
    if (Ground::Light light = Ground::here().light(position()); light != Ground::EVEN) {
        modulate = light == Ground::LIT ? WHITE : IN_THE_DARK;
        if (light == Ground::LIT && has_mark("flee_light"_id) && !is_feared() && !is_stunned())
            _run_from(Ground::here().light_origin(), 1.2);  // not `fear`, which elites and bosses ignore
    }
    _update_awareness(hero);
    Actor* target = _fight_target(hero, delta);
    if (!affixes.empty())
        MonsterAffixes::tick(this, delta);
    if (_any_status()) {
        _tick_status(delta);
        if (dead)
            return;
    }
    rally_left = std::max(rally_left - delta, 0.0);

    double pace = 1 - curse_pow("decrepify"_id), ai_delta = delta * pace;
    state_t += ai_delta;
    Vec2 desired = _decide(delta, ai_delta, target);
    if (dead || is_freeing())  // `_think` may have killed or freed it
        return;
    for (const Ref<FxTelegraph>& warning : _telegraphs)
        if (warning)
            warning->pace = pace;  // a curse delays the hit, so the warning must last longer too
    _walk(desired, delta);
    if ((hover > 0 || float_amp > 0) && !is_airborne())
        lift(hover + std::sin(_clock * 3) * float_amp);
}

// Returns the velocity at which the monster wants to move, px/s. `_think` is only asked if the monster isn't emerging,
// stunned, afraid or making a heavy attack.
Vec2 Monster::_decide(double delta, double ai_delta, Actor* target) {
    if (emerge_left > 0) {
        emerge_left = std::max(emerge_left - delta, 0.0);
        anim->pose_stretch = -std::round((body_height - 2) * emerge_left / EMERGE_TIME);
        if (int(_clock * 10) % 3 == 0)
            FxLib::dust(global_position(), 1, 6);
        return {};
    }
    if (stun_left > 0) {
        stun_left -= delta;
        anim->pose_lean = -1;
        if (stun_left <= 0) {
            stun_left = 0;
            anim->pose_lean = 0;
            go("idle"_id);
        }
        return {};
    }
    if (fear_left > 0) {
        fear_left -= delta;
        Vec2 away = _flee();
        if (fear_left <= 0) {
            fear_left = 0;
            go("idle"_id);
        }
        return away;
    }
    if (_heavy && _heavy->under_way())
        return _heavy->step();
    return _heavy && _heavy->start_if_ready(ai_delta, target) ? Vec2() : _think(ai_delta, target);
}

void Monster::_walk(Vec2 desired, double delta) {
    double walk = desired.length();
    if (rally_left > 0)
        desired *= 1.3;
    bool turns = turn_to_move && walk > 4 && std::fabs(desired.x) > 4;
    double turn = desired.x;
    // Most monsters don't push into others that stand in their way: they walk around them, slowly. Monsters that are
    // `heavy()` or charge go straight on.
    constexpr double BLOCKED = 10;  // px/s; if others push it back this fast, it doesn't try to move forward
    // Share of its speed. If it moves sideways more slowly, `_passing_side` decides on which side it passes the others.
    constexpr double SIDEWAYS = 0.15;
    Vec2 push = _separation(), back = push.normalized(), side = back.orthogonal();
    if (double into = -desired.dot(back); into > 0 && walk < move_speed + 1 && !heavy()) {
        double past = desired.dot(side);
        int way = past > 0 ? 1 : -1;
        if (std::fabs(past) < SIDEWAYS * move_speed)
            way = _passing_side;
        desired += (back + side * (0.5 * way)) * (into * std::min(push.length() / BLOCKED, 1.0));
    }
    Vec2 stood = global_position();
    move_with(desired + push, delta);
    // If others push a monster that is about to attack, it attacks from its new position. So a warning that begins at
    // its feet moves with it.
    if (walk == 0)
        for (const Ref<FxTelegraph>& warning : _telegraphs)
            if (warning && warning->global_position() == stood)
                warning->set_global_position(global_position());
    _after_move(delta);
    anim->move_ratio = walks && walk > 4 ? std::clamp(walk / 64, 0.0, 1.5) : 0;
    if (turns)
        set_facing(turn);
}

Actor* Monster::_fight_target(Player* hero, double delta) {
    if (_taunt_left > 0) {
        _taunt_left -= delta;
        if (_taunt_left <= 0 && std::exchange(_enraged, false))
            attack_speed /= ENRAGE_SPEED;
        if (_taunt_left > 0 && _taunt_by && !_taunt_by->dead)
            return _taunt_by;
    }
    if (Combat::allies.empty() || !hero)
        return _target = hero;
    _retarget -= delta;
    if (_retarget <= 0 || !_target || _target->dead) {
        _retarget = RETARGET;
        Actor* best = _target && !_target->dead ? _target.get() : hero;
        double least = dist_to(best);
        for (Actor* victim : Combat::friends())
            if (victim != best && dist_to(victim) < least * SWITCH_RATIO) {
                best = victim;
                least = dist_to(victim);
            }
        _target = best;
    }
    return _target;
}

void Monster::taunt(Actor* by, double seconds, bool enrage) {
    if (dead || heavy())
        return;
    _taunt_by = by;
    _taunt_left = std::max(_taunt_left, seconds);
    if (enrage && !_enraged) {
        _enraged = true;
        attack_speed *= ENRAGE_SPEED;
    }
    notice(false);
}

void Monster::_update_awareness(Player* hero) {
    if (!hero)
        aware = false;
    else if (!aware && dist_to(hero) <= aggro)
        notice(true);
    else if (aware && dist_to(hero) > aggro * LEASH)
        aware = false;
}

void Monster::notice(bool alert_others) {
    if (aware)
        return;
    aware = true;
    _on_notice();
    if (alert_others)
        for (Monster* other : nearby_monsters(ALERT_RADIUS * TILE))
            if (other->family == family && !other->statue)
                other->notice(false);
}

void Monster::_on_notice() { sound("sfx_notice"_id, -2); }

void Monster::sound(Id key, double db, double spread, Id fallback) const {
    Sfx::play(def.id(key, fallback), db, spread);
}

void Monster::set_tint(Color tint) { own_tint = anim->tint = tint; }

void Monster::lift(double height) {
    visual->set_position({visual->position().x, -std::round(height)});
    shadow->set_lift(height);
}

void Monster::hide_away(bool away) {
    hidden = away;
    visual->set_visible(!away);
    shadow->set_visible(!away);
    layer = away ? 0 : LAYER_ENEMY;
    mask = away ? 0 : LAYER_WORLD | LAYER_PLAYER;
}

void Monster::make_statue() {
    statue = true;
    anim->tint = ICE_TINT;
    anim->still = true;
    anim->apply_tint();
    _statue_light = LightSource::attach(this, {0.6, 0.85, 1.0}, 34, 0.45, 0, {0, -10});
    set_mode(DISABLED);
}

void Monster::wake_statue() {
    if (!statue)
        return;
    statue = false;
    anim->tint = own_tint;
    anim->still = false;
    if (_statue_light)
        _statue_light->queue_free();
    set_mode(INHERIT);
    FxLib::glow(global_position() - Vec2(0, 10), 18, {0.75, 0.9, 1.0});
    FxLib::dust_ring(global_position(), 8);
    notice(false);
}

void Monster::emerge() {
    if (state == "buried"_id)
        return;
    emerge_left = EMERGE_TIME;
    anim->pose_stretch = -(body_height - 2);
    FxLib::dust_ring(global_position(), 8);
}

void Monster::strand() {
    stranded = true;
    revivable = head_bar = false;
    visual->set_scale(Vec2(visual->scale().x, -1));
    visual->set_position({visual->position().x, -body_height * 0.6});
    anim->pose_lean = 0;
}

bool Monster::take_turn(Id what, int gap_ms) {
    int64_t now = int64_t(tree().game_time() * 1000);
    auto [last, first] = turns.try_emplace(what, now);
    if (!first && now - last->second < gap_ms)
        return false;
    last->second = now;
    return true;
}

void Monster::reset() {
    turns.clear();
    _reset_spawn_count();
    _reset_shot_claims();
}
