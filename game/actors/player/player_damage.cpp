#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_kit.h"
#include "game/actors/player/damage_source.h"
#include "game/actors/player/knock_slam.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/powers/soft_cap.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/links/fx_bolt.h"
#include "game/ground/ground.h"

namespace {
constexpr double STEAL_CAP = 25;      // percent of a hit's damage that can heal the hero, at most
constexpr double BROKEN_STEAL = 8;    // added to his life steal with "fury_break_steal" while his armour is 0, percent
constexpr int LEECH_TARGETS = 3;      // hits in one tick that can heal him, see `leech()`
constexpr double FLESH_LIFE = 1.6;    // factor of the gear effect "eye_flesh" on the life of minions
constexpr double WHIRL_ONHIT = 0.25;  // factor on the rage that gear gives per hit, for "whirlwind"
constexpr double HEAVY_FREEZE_CHANCE = 0.3;  // factor on the chance to freeze elites, bosses and other heavy monsters
constexpr double CHILL_TIME = 4.5;           // s that most chills last
constexpr double LONGER_CHILL = 1.5;         // factor of the gear effect "chill_longer" on that time
// Burning: damage of each stack per second, in percent of the average spell damage, and its duration in s.
constexpr double BURN_PCT = 73.5, BURN_TIME = 4;
// Lightning that jumps to other enemies: factor on the damage of the hit, and its range in px.
constexpr double CONDUCT_MULT = 0.3, CONDUCT_RANGE = 144;
constexpr double PCT_CAP = 20;      // `pct_cap()`, as a multiple of the hero's average damage
constexpr double SOUL_RANGE = 256;  // px from the hero: `on_monster_died()` ignores deaths farther away
constexpr double HARVEST_MORE = 1.5, SOUL_FIRE_HARVEST = 2;
constexpr Color TELEPORT_COLOR{0.8, 0.7, 1};

Id stat_of(Id tag) {
    if (tag == "投射"_id)
        return "proj_dmg"_id;
    if (tag == "范围"_id)
        return "area_dmg"_id;
    return tag == "持续"_id || tag == "地面"_id || tag == "召唤"_id ? "dot_dmg"_id : Id();
}

Monster* living(Actor* target) {
    Monster* monster = dynamic_cast<Monster*>(target);
    return monster && !monster->dead ? monster : nullptr;
}
}  // namespace

// --- the four functions that deal damage

double Player::deal_damage(Actor* target, double mult, double knock_px, Vec2 knock_dir, double launch, bool pierce) {
    if (!target || target->dead)
        return 0;
    double missing = std::clamp(1 - life / std::max(max_life, 1.0), 0.0, 1.0);
    bool raging = passive("blood_rage"_id) > 0;

    double amount = Random::shared().range(weapon.dmg.x, weapon.dmg.y) * mult;
    Vec2 extra = powers->sum(&Power::crit_bonus);
    bool crit = Random::shared().chance(weapon.crit + extra.x);
    if (kit->take_crit())
        crit = true;

    HeroHit hit{.target = target, .crit = crit};
    amount *= SetFx::soften(_weapon_gear_mult(hit));
    amount *= kit->weapon_mult();
    if (raging)
        amount *= 1 + pval("blood_rage"_id, "dmg"_id) / 100 * missing;
    if (crit)
        amount *= crit_mult + extra.y + kit->crit_add();
    amount = powers->apply(&Power::final_damage, amount, hit);

    Vec2 dir = knock_dir != Vec2() ? knock_dir.normalized() : global_position().direction_to(target->global_position());
    hit.amount = amount;
    double dealt = hit.dealt = target->take_damage(
        {.amount = amount, .crit = crit, .from = global_position(), .src = damage_src, .pierce = pierce});
    Combat::on_friend_hit(this, target, dealt);

    bool mace = action && SkillDefs::is_basic(action->id) && weapon_kind() == "mace"_id && passive("m_mace"_id) > 0;
    double knock = knock_px + (mace ? pval("m_mace"_id, "knock"_id) : 0);
    target->knockback(dir, knock * Tuning::f("knockback_mult"_id) * weapon.knock);
    target->launch(launch * (crit ? 1.4 : 1));
    _since_combat = 0;
    if (dealt > 0) {
        leech(dealt, (raging ? pval("blood_rage"_id, "leech"_id) * missing : 0) + life_steal());
        if (stats->resource_on_hit > 0 && _resource_limit.take())
            gain_resource(stats->resource_on_hit * (action && action->id == "whirlwind"_id ? WHIRL_ONHIT : 1));
    }
    if (mace && !target->dead)
        KnockSlam::launch(target, this, dir, 0, 0, pval("m_mace"_id, "stun"_id), 0);
    if (crit)
        _on_crit(target, dir);
    powers->notify(&Power::on_hit, hit);
    if (target->dead)
        _on_kill(target, 0.25);
    return dealt;
}

// The product of those damage factors on a weapon hit to which the soft cap applies.
double Player::_weapon_gear_mult(const HeroHit& hit) {
    double gear = power_raw();
    gear *= powers->product(&Power::hit_factor, hit);
    return gear * kit->gear_mult();
}

void Player::_on_crit(Actor* target, Vec2 dir) {
    if (weapon_kind() == "axe"_id && passive("m_axe"_id) > 0)
        target->apply_vulnerable(pval("m_axe"_id, "vuln"_id) / 100, pval("m_axe"_id, "time"_id));
    FxArt::crit(target, dir);
    Settings::vibrate(15);
    GameFeel::kick(dir, 2);
}

double Player::spell_hit(Actor* target, double base, Id elem, const Tags& tags, Skill* source, double knock, bool raw) {
    if (!target || target->dead)
        return 0;
    DamageSource now(this, source ? source->src : damage_src);
    Monster* monster = dynamic_cast<Monster*>(target);
    Spell* spell = dynamic_cast<Spell*>(source);
    Id look = elem ? elem : "magic"_id;
    if (spell)
        look = spell->fx_elem();
    double amount = base;
    HeroHit hit{.target = target, .spell = true, .elem = elem, .source = source};
    bool& crit = hit.crit;
    if (!raw) {
        amount *= spell_mult(tags);
        if (monster && passive("resonance"_id) > 0)
            amount *= 1 + pval("resonance"_id, "dmg"_id) / 100 * monster->element_count();
        amount *= kit->spell_mult(source);
        double gear = power_raw();
        Vec2 extra = powers->sum(&Power::crit_bonus);
        double chance = weapon.crit + extra.x + (spell && spell->has_val("crit"_id) ? spell->val("crit"_id) / 100 : 0);
        crit = Random::shared().chance(chance);
        gear *= powers->cast_factors.of(source) * powers->product(&Power::hit_factor, hit);
        amount *= SetFx::soften(gear);
        if (crit)
            amount *= crit_mult + extra.y;
        amount = powers->apply(&Power::final_damage, amount, hit);
    }
    hit.amount = amount;
    bool shocked = monster && monster->shock_left > 0;
    Vec2 dir = global_position().direction_to(target->global_position());
    double dealt = hit.dealt = _raw_hit(
        target, {.amount = amount, .crit = crit, .elem = elem, .look = look, .pierce = spell && spell->pierces});
    if (spell && spell->hit_fx && dealt > 0)
        FxSpell::hit(target, look, dir, spell->hit_heavy);
    if (knock > 0 && !target->dead)
        target->knockback(dir, knock * Tuning::f("knockback_mult"_id));
    if (shocked && !raw)
        _spread_lightning(target, dealt);
    if (monster && !monster->dead)
        powers->notify(&Power::on_spell_hit, monster, hit);
    if (!raw && dealt > 0)
        powers->notify(&Power::on_hit, hit);
    if (dealt > 0) {
        leech(dealt, life_steal());
        if (source && stats->resource_on_hit > 0 && _resource_limit.take())
            gain_resource(stats->resource_on_hit);
    }
    if (target->dead)
        powers->notify(&Power::on_spell_kill, hit);
    if (crit)
        FxArt::crit(target, dir);
    return dealt;
}

double Player::_raw_hit(Actor* target, Hit hit) {
    Monster* monster = dynamic_cast<Monster*>(target);
    if (monster && hit.elem == "fire"_id && monster->is_frozen())
        monster->thaw();
    bool shocked = monster && monster->shock_left > 0;
    bool was_dead = target->dead;
    hit.from = global_position();
    hit.src = damage_src;
    double dealt = target->take_damage(hit);
    Combat::on_friend_hit(this, target, dealt);
    _since_combat = 0;
    if (!was_dead && target->dead) {
        _on_kill(target, 0.22);
        if (Skill* teleport = shocked ? skill("teleport"_id) : nullptr; teleport && teleport->cd_left > 0) {
            teleport->cd_left = 0;
            show_text("传送", TELEPORT_COLOR);
        }
    }
    return dealt;
}

double Player::dot_hit(Actor* target, double amount, Id elem, Id src) {
    if (!target || target->dead)
        return 0;
    if (!src)
        src = damage_src ? damage_src : Id("dot:" + elem.text());
    DamageSource now(this, src);
    return _raw_hit(target, {.amount = amount, .elem = elem, .look = elem});
}

// Damage that a gear effect or a passive skill deals by itself. It doesn't call `on_hit()` and `on_kill()` of the gear
// effects.
double Player::effect_damage(Actor* target, double amount, Id src) {
    if (!target || target->dead)
        return 0;
    if (std::string_view name = src.text(); name.starts_with("fx:"))
        amount *= effect_k(name.substr(3));
    DamageSource now(this, src);
    return target->take_damage({amount, false, global_position(), src});
}

void Player::_on_kill(Actor* target, double shake) {
    GameFeel::hit_stop(Tuning::i("hit_stop_frames"_id) + 2);
    GameFeel::kick(global_position().direction_to(target->global_position()), 3);
    GameFeel::shake(shake);
    powers->notify(&Power::on_kill, target);
}

// Lightning jumps from the shocked `target` to the nearest other enemy, or to several with the stat "shock_jumps". It
// deals a share of `dealt`.
void Player::_spread_lightning(Actor* target, double dealt) {
    if (_spreading_lightning || dealt <= 0)
        return;
    std::vector<Actor*> near = Combat::in_circle(target->global_position(), CONDUCT_RANGE);
    std::erase_if(near, [&](Actor* enemy) { return enemy == target || !Combat::awake(enemy); });
    std::stable_sort(near.begin(), near.end(),
                     [&](Actor* a, Actor* b) { return a->distance_to(target) < b->distance_to(target); });
    near.resize(std::min(near.size(), size_t(1 + std::max(0, int(mstat("shock_jumps"_id))))));
    _spreading_lightning = true;
    DamageSource now(this, "导电"_id);
    for (Actor* enemy : near) {
        FxBolt::link(target->center(), {}, enemy, 0.2);
        FxSpell::hit(enemy, "light"_id, target->global_position().direction_to(enemy->global_position()));
        if (!enemy->dead)
            _raw_hit(enemy, {.amount = dealt * CONDUCT_MULT, .elem = "light"_id, .look = "light"_id});
    }
    _spreading_lightning = false;
}

// --- life steal

void Player::leech(double dealt, double percent) {
    percent = std::min(percent, STEAL_CAP);
    if (percent > 0 && dealt > 0 && _leech_limit.take(LEECH_TARGETS))
        heal(dealt * percent / 100);
}

double Player::life_steal() const {
    double broken = armor_break_left > 0 && has_effect("fury_break_steal"_id) ? BROKEN_STEAL : 0;
    return (stats->life_steal + broken) * powers->product(&Power::life_steal_factor);
}

// --- burning, freezing and chilling

void Player::ignite(Actor* target, int stacks) {
    if (Monster* monster = living(target)) {
        double more = mstat("burn_dmg"_id) + mstat("dot_dmg"_id) + mstat("spell_dmg"_id);
        monster->ignite(stacks, spell_avg() * BURN_PCT / 100 * (1 + more / 100), BURN_TIME);
    }
}

bool Player::try_freeze(Actor* target, double chance_percent, double seconds) {
    Monster* monster = living(target);
    if (!monster)
        return false;
    double chance = (chance_percent + mstat("freeze_chance"_id)) / 100 * (monster->heavy() ? HEAVY_FREEZE_CHANCE : 1);
    if (Random::shared().chance(chance) && monster->freeze(seconds)) {
        Sfx::play("freeze"_id, -6);
        FxSpell::hit(monster, "cold"_id, global_position().direction_to(monster->global_position()));
        Combat::damage_text(monster->global_position() - Vec2(0, monster->body_height + 10), "冻住",
                            FxSpell::main("cold"_id));
        return true;
    }
    monster->chill(CHILL_SLOW, chill_time());
    return false;
}

double Player::chill_time() const { return CHILL_TIME * (has_effect("chill_longer"_id) ? LONGER_CHILL : 1); }

// --- monsters that die near the hero

void Player::on_monster_died(Monster* monster) {
    if (dead || monster->distance_to(this) > SOUL_RANGE)
        return;
    powers->notify(&Power::on_monster_death, monster);
    kit->on_kill();
    if (passive("soul_harvest"_id) > 0) {
        double mana = mana_points(pval("soul_harvest"_id, "mana"_id));
        gain_resource(mana * (has_effect("harvest_wide"_id) ? HARVEST_MORE : 1) *
                      (has_effect("soul_fire"_id) ? SOUL_FIRE_HARVEST : 1));
        FxArt::wisp(monster->center(), this);
    }
}

void Player::on_reanimate(Monster* monster) {
    if (Skill* curse = dead ? nullptr : skill("reanimate"_id))
        curse->rise(monster);
}

void Player::note_cast(Skill* skill) {
    const Spell* spell = dynamic_cast<const Spell*>(skill);
    if (!spell)
        return;
    powers->notify(&Power::on_cast, spell);
    kit->on_cast(spell);
    constexpr double FIRE_WARMS = 0.015;
    if (spell->elem == "fire"_id)
        Ground::here().warm(FIRE_WARMS);
}

// --- damage and speed factors

double Player::minion_life_x() const { return has_effect("eye_flesh"_id) ? FLESH_LIFE : 1; }

Vec2 Player::minion_pct() const {
    bool mastery = passive("minion_mastery"_id) > 0;
    return {mstat("minion_life"_id) + (mastery ? pval("minion_mastery"_id, "life"_id) : 0),
            mstat("minion_dmg"_id) + (mastery ? pval("minion_mastery"_id, "dmg"_id) : 0)};
}

double Player::spell_base() const { return Random::shared().range(stats->spell_min, stats->spell_max); }
double Player::spell_avg() const { return (stats->spell_min + stats->spell_max) / 2; }

double Player::pct_cap() const {
    return std::max(PCT_CAP * (!cdef->casts && weapon.dmg.y > 0 ? weapon_avg() : spell_avg()), PCT_CAP);
}

double Player::spell_mult(const Tags& tags) const {
    double percent = mstat("spell_dmg"_id);
    std::vector<Id> counted;
    for (Id tag : tags)
        if (Id stat = stat_of(tag); stat && std::find(counted.begin(), counted.end(), stat) == counted.end()) {
            counted.push_back(stat);
            percent += mstat(stat);
        }
    return (1 + percent / 100) * cdef->spell_mult;
}

double Player::power_raw() const { return powers->product(&Power::damage_factor); }
double Player::power_mult() const { return SetFx::soften(power_raw()); }

double Player::attack_speed_factor() {
    double factor = Tuning::f("attack_speed_mult"_id);
    if (frenzy_stacks > 0)
        factor *= 1 + frenzy_stacks * pval("frenzy"_id, "spd"_id) / 100;
    factor *= powers->product(&Power::attack_speed_factor);
    factor *= kit->speed_pre();
    return std::min(factor, StatBlock::ATK_SPEED_CAP / std::max(stats->atk_speed, 0.01)) * kit->speed_mult();
}

double Player::cast_speed() const { return std::min(1 + mstat("cast_speed"_id) / 100, StatBlock::CAST_SPEED_CAP); }

double Player::spam_speed() const {
    double percent = mstat("cast_speed"_id) + (stats->atk_speed - 1) * 100;
    return std::min(1 + percent / 100, StatBlock::CAST_SPEED_CAP) + powers->sum(&Power::cast_speed_bonus);
}

double Player::duration_mult(const Tags& tags) const {
    bool lasting = std::any_of(tags.begin(), tags.end(), [](Id tag) { return stat_of(tag) == "dot_dmg"_id; });
    return lasting ? 1 + mstat("duration"_id) / 100 : 1;
}
