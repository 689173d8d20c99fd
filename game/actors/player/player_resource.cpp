#include "game/actors/allies/ally.h"
#include "game/actors/player/gear_guard.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/powers/soft_cap.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"
#include "game/trade/shop.h"

namespace {
constexpr int FRENZY_MAX = 5;
constexpr double FRENZY_TIME = 3;    // s from the latest stack until stacks are lost
constexpr double FRENZY_STEP = 0.5;  // s between two lost stacks with the gear effect "frenzy_hold"
// The bonuses on mana regeneration have a soft cap. It begins where all mana would regenerate in REGEN_KNEE_FULL s, and
// its limit is REGEN_FASTEST_FULL s.
constexpr double REGEN_KNEE_FULL = 3.5;
constexpr double REGEN_FASTEST_FULL = 1.5;
constexpr double MOST_OWED = 100;  // rage that the hero may owe with the gear effect "rage_debt"
// Shares of their maximum life by which a potion heals the hero and his allies.
constexpr double POTION_LIFE = 0.3, POTION_ALLIES = 0.15;
constexpr Color BROKEN_TINT{1, 0.55, 0.5};

}  // namespace

double Player::base_resource() const { return cdef->resource.base + cdef->resource.per_level * (level - 1); }

double Player::resource_cap() const {
    double forced = Tuning::f("resource_cap_override"_id);
    return forced > 0 ? forced : base_resource() + stats->resource_max;
}

bool Player::endless_resource() { return Tuning::b("infinite_rage"_id); }

void Player::gain_resource(double amount) {
    if (amount > 0)
        amount *= powers->product(&Power::resource_gain_factor);
    resource = std::min(resource + amount, resource_cap());
}

void Player::spend_resource(double amount) {
    if (endless_resource())
        return;
    if (const Spell* spell = dynamic_cast<Spell*>(action))
        amount = powers->apply(&Power::mana_paid, amount, spell);
    double before = resource;
    resource = std::max(resource - amount * cost_mult(), min_resource());
    if (before > resource)
        powers->notify(&Power::on_resource_spent, before - resource);
}

double Player::min_resource() const {
    return cdef->id == "berserker"_id && has_effect("rage_debt"_id) ? -MOST_OWED : 0;
}

bool Player::can_pay(const Spell* spell, double mana) const {
    return endless_resource() || resource >= powers->apply(&Power::mana_needed, mana, spell);
}

double Player::regen_mult() const {
    double base = cdef->resource.regen;
    if (base <= 0)
        return 1;
    double more = 1 + mstat("regen_pct"_id) / 100;
    if (passive("warmth"_id) > 0)
        more *= 1 + pval("warmth"_id, "regen"_id) / 100;
    return SetFx::soften_to(base * more, 1 / REGEN_KNEE_FULL, 1 / REGEN_FASTEST_FULL) / base;
}

void Player::_tick_resource(double delta) {
    if (endless_resource()) {
        resource = resource_cap();
        return;
    }
    const ClassRecord::Resource& rules = cdef->resource;
    if (rules.regen > 0)
        gain_resource(resource_cap() * rules.regen * regen_mult() * delta);
    if (stats->resource_regen > 0)
        gain_resource(stats->resource_regen * delta);
    _since_combat += delta;
    // With the gear effect "rage_no_decay", the hero keeps his rage after a fight. But a debt of rage always ends then,
    // because he can't heal as long as he has one.
    bool runs_out = resource < 0 || !has_effect("rage_no_decay"_id);
    if (rules.decay > 0 && _since_combat > rules.decay_delay && runs_out)
        resource = std::max(resource - rules.decay * delta, 0.0);
}

bool Player::can_drink() const { return powers->first_text(&Power::potion_refusal).empty(); }

void Player::drink_potion() {
    if (dead || Shop::potions() <= 0 || potion_cd > 0)
        return;
    if (std::string why = powers->first_text(&Power::potion_refusal); !why.empty())
        return say(why);
    if (!can_heal())
        return;
    Shop::add_potions(-1);
    potion_cd = POTION_COOLDOWN;
    heal(max_life * POTION_LIFE);
    gain_resource(cdef->resource.potion * (cdef->resource.pct ? resource_cap() / 100 : 1));
    FxArt::potion(this);
    for (Actor* target : Combat::friends())
        if (Ally* ally = dynamic_cast<Ally*>(target))
            ally->heal_ratio(POTION_ALLIES);
}

int Player::frenzy_max() const { return FRENZY_MAX + effect_level("frenzy_more"_id); }

void Player::add_frenzy() {
    frenzy_stacks = std::min(frenzy_stacks + 1, frenzy_max());
    frenzy_left = FRENZY_TIME;
    if (frenzy_stacks >= frenzy_max())
        powers->notify(&Power::on_frenzy_full);
}

void Player::taunt_armor(double percent, double seconds) {
    taunt_pct = percent;
    taunt_left = std::max(taunt_left, seconds);
}

double Player::armor_now() const {
    if (armor_break_left > 0)
        return 0;
    return taunt_left > 0 ? armor * (1 + taunt_pct / 100) : armor;
}

void Player::_tick_buffs(double delta) {
    if (stats->life_regen > 0 && life < max_life)
        heal(stats->life_regen * delta);
    if (life_lock)
        life = std::min(life, max_life * LIFE_LOCK);
    if (count_down(frenzy_left, delta)) {
        bool one_by_one = frenzy_stacks > 1 && has_effect("frenzy_hold"_id);
        frenzy_stacks = one_by_one ? frenzy_stacks - 1 : 0;
        frenzy_left = one_by_one ? FRENZY_STEP : 0;
    }
    powers->notify(&Power::tick, delta);
    if (dead)
        return;
    if (armor_break_left > 0) {
        count_down(armor_break_left, delta);
        anim->tint = armor_break_left > 0 && int(armor_break_left * 6) % 2 == 0 ? BROKEN_TINT : WHITE;
    }
    count_down(taunt_left, delta);
    mana_shield.tick(delta);
    guard->tick(delta);
}
