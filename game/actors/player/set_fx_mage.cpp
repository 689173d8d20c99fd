#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/set_fx.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/actors/player/skills/spell.h"
#include "game/actors/status_entry.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_bolt.h"

// Effects on spells. They came with the mage's sets, but serve whoever wears them.
namespace {
constexpr double BLOOD_CAST = 1.5, BLOOD_MANA_BONUS = 1.2, ALL_IN_K = 2, FULL_STRIKE = 4;
constexpr double SURGE_AT = 0.2, SURGE_TIME = 3, SURGE_CD = 45;
constexpr double SIPHON = 0.01, OVERLOAD_MULT = 0.5;
constexpr int SIPHON_MAX = 3;
constexpr size_t CONDUCT_N = 2;
constexpr double CONDUCT_RANGE = 96, CONDUCT_PART = 0.3;
constexpr double THORNS_PART = 0.5, OVERFLOW_PART = 0.5, SPEED_CAP = 0.2, ATK_SPEED_CAP = 1.75;
constexpr double BREAK_MULT = 1.3, CYCLE_MULT = 1.5;
constexpr double ICE_ARMOR_CD = 5, ICE_ARMOR_FREEZE = 1, ICE_ARMOR_R = 96;
constexpr double DECOY_CD = 90, DECOY_FREEZE = 1, DECOY_R = 80, DECOY_BACK = 96;
constexpr double MIRROR_CHANCE = 0.15, MIRROR_TIME = 5, MIRROR_MULT = 0.5, MIRROR_DELAY = 0.15;
constexpr double GLASS_LO = 2, GLASS_HI = 4, GLASS_STEP = 2;
constexpr double SPEED_STEP = 0.03, SPEED_RESET = 1;
constexpr int SPEED_MAX = 7;
constexpr double SHOCK_STEP = 0.06, SHOCK_TIME = 4;
constexpr int SHOCK_MAX = 5;
constexpr int STATIC_MAX = 30, SPARK_N = 3, RESONANCE_N = 10;
constexpr double STATIC_R = 96, STATIC_MULT = 1.5, RESONANCE_MULT = 4, RESONANCE_R = 192;
constexpr double QUICK_PER = 0.03, QUICK_MAX = 0.2, JUMP_PER = 20;
constexpr double CAST_KEEP = 3;                          // s that a cast's factor helps what it left behind
constexpr Color ICE{0.55, 0.85, 1}, LIGHT{0.85, 0.8, 1}, BLOOD{1, 0.25, 0.2}, MANA{0.5, 0.65, 1};

const Tags AREA = {"范围"};


// Which spells may be paid with blood: neither the basic attack nor the shield that blood is paid from.
bool blood_counts(const Skill* skill) { return skill && !SkillDefs::is_basic(skill->id) && skill->id != "mana_shield"_id; }
}  // namespace

void SetFx::_mult_cast(const Skill* spell, double mult, Id source) {
    Cast& cast = _casts[spell->id];
    if (cast.tick != tree().ticks() || cast.until <= _now())
        cast.parts.clear();
    double& part = cast.parts.try_emplace(source, 1).first->second;
    part = std::max(part, mult);
    cast.total = 1;
    for (auto& [name, factor] : cast.parts)
        cast.total *= factor;
    cast.tick = tree().ticks();
    cast.until = _now() + CAST_KEEP;
}

double SetFx::release_mult(const Skill* spell, int64_t begin_tick) {
    Cast& cast = _casts[spell->id];
    if (cast.tick != begin_tick)
        cast = {.tick = begin_tick};
    cast.until = _now() + CAST_KEEP;
    return cast.total;
}

void SetFx::on_cast(Skill* skill) {
    Spell* spell = _any() ? dynamic_cast<Spell*>(skill) : nullptr;
    if (!spell)
        return;
    Id elem = spell->elem;
    bool basic = SkillDefs::is_basic(spell->id);
    if (!basic && std::find(BONE_SKILLS.begin(), BONE_SKILLS.end(), spell->id) != BONE_SKILLS.end() && _has("bone_armor"_id))
        _bone_armor = std::min(_bone_armor + 1, _bone_armor_max());
    if (_has("blood_cast"_id) && !p->invulnerable && blood_counts(spell)) {
        p->self_drain(p->life / 2);
        p->anim->flash(0.08, BLOOD);
    }
    if (_has("empty_surge"_id) && _now() >= _surge_ready && p->resource < p->resource_cap() * SURGE_AT) {
        _surge_until = _in(SURGE_TIME * _k("empty_surge"_id));
        _surge_ready = _cooled("empty_surge"_id, SURGE_CD);
        FxArt::proc(p, "magic"_id, true);
        say("空蓝狂潮", MANA, 0);
    }
    if (elem && _has("elem_cycle"_id)) {
        if (elem == "light"_id && _last_elems == std::vector<Id>{"fire", "cold"}) {
            _mult_cast(spell, _xm("elem_cycle"_id, CYCLE_MULT), "cycle"_id);
            say("轮转", LIGHT, 0);
        }
        _last_elems.push_back(elem);
        if (_last_elems.size() > 2)
            _last_elems.erase(_last_elems.begin());
    }
    if (_has("mirror_image"_id) && _now() >= _mirror_until && Random::shared().chance(MIRROR_CHANCE)) {
        _mirror_until = _in(MIRROR_TIME);
        _ghost({0.6, 0.85, 1}, {-14 * p->facing, 0});
        say("镜像", ICE, 0);
    }
    if (elem != "light"_id)
        return;
    if (_has("speed_stack"_id)) {
        _spd_n = _now() - _spd_at > SPEED_RESET ? 1 : std::min(_spd_n + 1, SPEED_MAX);
        _spd_at = _now();
    }
    if (_has("static_charge"_id) && ++_static_n >= STATIC_MAX) {
        _static_n = 0;
        _static_nova();
    }
    if (_has("spark_storm"_id) && ++_spark_n >= SPARK_N) {
        _spark_n = 0;
        _robe_storm();
    }
    if (_has("storm_resonance"_id) && ++_res_n >= RESONANCE_N) {
        _res_n = 0;
        _resonance();
    }
}

void SetFx::_resonance() {
    Actor* target = Combat::nearest(p->global_position(), RESONANCE_R);
    if (!target || target->dead || !Combat::awake(target))
        return;
    FxBolt::link(target->global_position() - Vec2(0, 150), {}, target, 0.25);
    FxArt::flash(target->center(), "light"_id, 60, 1.2, 0.35);
    FxArt::zaps(target->center(), "light"_id, 4, 10);
    Sfx::play("thunder_strike"_id, -5, 0.1);
    p->spell_hit(target, p->spell_avg() * RESONANCE_MULT, "light"_id, AREA);
}

void SetFx::_static_nova() {
    Vec2 at = p->global_position();
    FxArt::ring(at, "light"_id, STATIC_R);
    FxArt::zaps(at, "light"_id, 8, STATIC_R * 0.6, 0.15);
    FxArt::flash(at, "light"_id, STATIC_R, 1.2, 0.3);
    Sfx::play("thunder_strike"_id, -6, 0.1);
    GameFeel::shake(0.3);
    for (Actor* enemy : Combat::in_circle(at, STATIC_R))
        if (Combat::awake(enemy))
            p->spell_hit(enemy, p->spell_avg() * STATIC_MULT * _k("static_charge"_id), "light"_id, AREA);
}

// The robe has a storm of its own, beside any that he casts.
void SetFx::_robe_storm() {
    if (!_storm)
        _storm = SkillDefs::make(p, "thunderstorm"_id);
    if (!_storm)
        return;
    _storm->release({});
    FxArt::flash(p->global_position() - Vec2(0, 30), "light"_id, 48, 0.9, 0.3);
    say("雷暴", LIGHT, 0);
}
double SetFx::_robe_storm_left() const { return _storm ? _storm->time_left() : 0; }

// --- what spells cost

double SetFx::_quick_cut() const { return std::min((p->spam_speed() - 1) * 10 * QUICK_PER * _k("quick_cost"_id), QUICK_MAX); }

double SetFx::spell_cost(Skill* skill, double amount) {
    const Spell* spell = _any() && amount > 0 ? dynamic_cast<const Spell*>(skill) : nullptr;
    if (!spell)
        return amount;
    double factor = std::max(p->cost_mult(), 0.01);
    double cap = p->resource_cap();
    if (_has("full_strike"_id) && p->resource >= cap - 0.5) {
        _mult_cast(spell, FULL_STRIKE, "full"_id);
        say("满蓝一击", MANA, 0);
    }
    if (_now() < _surge_until)
        return 0;
    bool light = spell->elem == "light"_id;
    if (light && std::exchange(_free_next, false))
        return 0;
    if (light && _has("quick_cost"_id))
        amount *= 1 - _quick_cut();
    if (_has("all_in"_id) && p->resource > amount * factor) {
        _mult_cast(spell, 1 + ALL_IN_K * std::clamp(p->resource / std::max(cap, 1.0), 0.0, 1.0), "all_in"_id);
        return p->resource / factor;
    }
    double held = std::max(p->resource, 0.0);
    if (_has("blood_mana"_id) && p->resource < amount * factor) {
        p->self_drain(amount * factor - held);
        _mult_cast(spell, _xm("blood_mana"_id, BLOOD_MANA_BONUS), "blood"_id);
        p->anim->flash(0.1, BLOOD);
        return held / factor;
    }
    return amount;
}

bool SetFx::spell_affordable(const Skill* skill, double cost) const {
    if (const Spell* spell = _any() ? dynamic_cast<const Spell*>(skill) : nullptr) {
        bool light = spell->elem == "light"_id;
        if (_now() < _surge_until || (light && _free_next))
            return true;
        if (light && _has("quick_cost"_id))
            cost *= 1 - _quick_cut();
        if (_has("blood_mana"_id))
            return p->resource + p->life - 1 + p->shield_now() >= cost;
    }
    return p->resource >= cost;
}

// --- what they deal

double SetFx::_speed_overflow() const {
    double raw = 1 + (p->mstat("cast_speed"_id) + (p->stats->atk_speed - 1) * 100) / 100;
    return std::max(raw - ATK_SPEED_CAP, 0.0);
}

double SetFx::spell_mult(const Skill* source, Actor* target, Id elem) {
    if (!_any())
        return 1;
    double factor = 1;
    if (_has("blood_cast"_id) && (!source || blood_counts(source)))
        factor *= _xm("blood_cast"_id, BLOOD_CAST);
    if (source) {
        auto cast = _casts.find(source->id);
        if (source->id == ctx_id)
            factor *= ctx_mult;
        else if (cast != _casts.end() && cast->second.until > _now())
            factor *= cast->second.total;
    }
    const Monster* monster = dynamic_cast<const Monster*>(target);
    if (monster && monster->burn_stacks > 0 && (monster->chill_left > 0 || monster->freeze_left > 0) && monster->shock_left > 0 &&
        _has("elem_break"_id))
        factor *= _xm("elem_break"_id, BREAK_MULT);
    factor *= _necro_mult(target);
    if (elem == "light"_id) {
        if (_has("speed_overflow"_id))
            factor *= 1 + _speed_overflow() * OVERFLOW_PART * _k("speed_overflow"_id);
        if (monster && _has("shock_stack"_id) && monster->mark("shock_until"_id).num() > _now())
            factor *= 1 + SHOCK_STEP * _k("shock_stack"_id) * monster->mark("shock_n"_id).num();
    }
    return factor;
}

double SetFx::speed_bonus() const {
    if (_spd_n == 0 || _now() - _spd_at > SPEED_RESET || !_has("speed_stack"_id))
        return 0;
    return std::min(SPEED_STEP * _spd_n, SPEED_CAP) * _k("speed_stack"_id);
}

int SetFx::extra_jumps() const {
    // A hair more than the quotient: 1.8 is three steps of 20 %, whatever binary makes of it.
    return _has("more_jumps"_id) ? int((p->spam_speed() - 1) * 100 / JUMP_PER + 1e-6) : 0;
}

void SetFx::on_spell(Actor* target, double dealt, Id elem, bool crit, Skill* source) {
    if (!_any() || !target || dealt <= 0)
        return;
    _necro_hit(target, source);
    Monster* monster = dynamic_cast<Monster*>(target);
    if (monster && monster->shock_left > 0 && _has("siphon"_id) && _siphoned.take(SIPHON_MAX))
        p->gain_resource(p->resource_cap() * SIPHON);
    if (_now() < _mirror_until)
        p->later(MIRROR_DELAY, [this, dealt, target = Ref<Actor>(target)] {
            if (!target || target->dead)
                return;
            FxArt::spark_hit(target->center(), "cold"_id, {0, -1}, 3);
            p->effect_damage(target, dealt * MIRROR_MULT, "fx:mirror_image");
        });
    if (elem != "light"_id || !monster)
        return;
    if (_has("shock_stack"_id)) {
        int stacks = monster->mark("shock_until"_id).num() > _now() ? monster->mark("shock_n"_id).whole() : 0;
        monster->set_mark("shock_n"_id, std::min(stacks + 1, SHOCK_MAX));
        monster->set_mark("shock_until"_id, _in(SHOCK_TIME));
    }
    if (crit && _has("crit_recharge"_id))
        _free_next = true;
    if (monster->burn_stacks > 0 && !monster->dead && _has("overload"_id)) {
        double due = monster->consume_burn().second;
        FxArt::explode(monster->global_position(), 38.4, "fire"_id);
        Combat::damage_text(monster->center() - Vec2(0, 16), "超载", {1, 0.6, 0.25});
        p->effect_damage(monster, due * OVERLOAD_MULT, "fx:overload");
    }
    if (monster->is_frozen() && _has("ice_conduct"_id)) {
        std::vector<Actor*> near = Combat::in_circle(monster->global_position(), CONDUCT_RANGE);
        std::erase_if(near, [&](Actor* enemy) { return enemy == monster || enemy->dead || !Combat::awake(enemy); });
        std::stable_sort(near.begin(), near.end(), [&](Actor* a, Actor* b) { return a->distance_to(monster) < b->distance_to(monster); });
        near.resize(std::min(near.size(), CONDUCT_N));
        for (Actor* enemy : near) {
            FxBolt::link(monster->center(), {}, enemy, 0.14);
            p->effect_damage(enemy, dealt * CONDUCT_PART, "fx:ice_conduct");
        }
    }
}

// --- what protects him

void SetFx::on_melee_hurt(Actor* attacker) {
    Monster* monster = dynamic_cast<Monster*>(attacker);
    if (!monster || monster->dead || _now() < _ice_armor_at || !_has("ice_armor"_id) || monster->distance_to(p) > ICE_ARMOR_R)
        return;
    _ice_armor_at = _cooled("ice_armor"_id, ICE_ARMOR_CD);
    if (!monster->freeze(ICE_ARMOR_FREEZE * _k("ice_armor"_id)))
        return;
    FxArt::spark_hit(monster->center(), "cold"_id, {0, -1}, 5);
    say("冰甲", ICE, 0);
}

bool SetFx::ice_decoy(double amount) {
    if (!_has("ice_decoy"_id) || _now() < _decoy_ready || amount * p->damage_taken_mult() < p->life)
        return false;
    _decoy_ready = _cooled("ice_decoy"_id, DECOY_CD);
    Vec2 at = p->global_position();
    _ghost(ICE);
    FxArt::ring(at, "cold"_id, DECOY_R);
    for (Actor* enemy : Combat::in_circle(at, DECOY_R))
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->heavy())
            monster->freeze(DECOY_FREEZE * _k("ice_decoy"_id));
    p->set_global_position(Combat::clamp_walkable(at, at - p->facing_dir() * DECOY_BACK));
    _show("冰雕替身", ICE);
    Sfx::play("teleport"_id, -4, 0.05);
    return true;
}

void SetFx::shield_hit(double absorbed) {
    if (absorbed <= 0 || !_has("shield_thorns"_id))
        return;
    Actor* target = Combat::hitter;
    if (!target || target->dead || target->distance_to(p) > 192)
        target = Combat::nearest(p->global_position(), 128);
    if (!target || target->dead)
        return;
    FxBolt::link(p->global_position() - Vec2(0, 12), {}, target, 0.14);
    p->effect_damage(target, absorbed * THORNS_PART, "fx:shield_thorns");
}

// Every two seconds another factor, the same for all hits in between.
double SetFx::_glass_mult() const {
    double draw = std::fabs(std::sin(std::floor(_now() / GLASS_STEP) * 12.9898) * 43758.5453);
    return GLASS_LO + (GLASS_HI - GLASS_LO) * (draw - std::floor(draw));
}

void SetFx::_mage_status(std::vector<StatusEntry>& list) const {
    auto add = [&](bool on, const std::string& sign, double left, Color color, int count = 0, bool perm = false) {
        if (on)
            list.push_back({.left = left, .short_ = sign, .color = color, .count = count, .perm = perm});
    };
    add(_now() < _surge_until, "潮", _left(_surge_until), {0.16, 0.3, 0.55});
    add(_free_next, "充", 0, {0.3, 0.25, 0.55});
    double storm = _robe_storm_left();
    add(storm > 0, "雷", storm, {0.32, 0.24, 0.55});
    add(storm <= 0 && _spark_n > 0 && _has("spark_storm"_id), "雷", 0, {0.2, 0.17, 0.32}, _spark_n, true);
    add(_now() < _mirror_until, "镜", _left(_mirror_until), {0.2, 0.4, 0.5});
    add(speed_bonus() > 0, "疾", _left(_spd_at + SPEED_RESET), {0.3, 0.3, 0.6}, _spd_n);
    add(_static_n > 0 && _has("static_charge"_id), "静", 0, {0.3, 0.26, 0.55}, _static_n);
    _necro_status(list);
    add(glass(), std::to_string(int(std::lround(_glass_mult()))), GLASS_STEP - std::fmod(_now(), GLASS_STEP), {0.55, 0.4, 0.1});
}
