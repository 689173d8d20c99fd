#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/class_kit.h"
#include "game/actors/player/gear_guard.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/progression.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/fx/fx_art.h"

namespace {
// `EnemyHit::ratio` from which a hit vibrates the phone, where monsters deal normal damage (`Land::mob_dmg` is 1).
constexpr double VIBRATE_RATIO = 0.1;
constexpr double STAGGER_RATIO = 0.15;  // share of his maximum life: a hit that takes more can stagger the hero
constexpr double STAGGER_TIME = 0.3;    // s for which a heavy hit staggers him
// s after a stagger during which the hero can't be staggered again, if he was hit hard while he staggered.
constexpr double STEADY_TIME = 0.5;
constexpr double THORNS_NEAR = 40;    // px between the bodies, up to which thorns hurt an attacker
constexpr double CAUSE_NEAR = 48;     // px: a monster this near to where a hit came from can be named as the killer
constexpr double BASTION_THORNS = 2;  // damage factor of thorns with the gear effect "bastion"
constexpr Color UNBROKEN_COLOR{1, 0.85, 0.4}, HURT_COLOR{1, 0.35, 0.3};
}  // namespace

bool Player::ignores_damage() const { return Tuning::b("god_mode"_id); }

double Player::_unbroken_cap(const EnemyHit& hit) const {
    if (passive("unbroken"_id) <= 0)
        return 0;
    return pval("unbroken"_id, hit.sender_kind == EnemyHit::BOSS ? "boss"_id : "mob"_id) / 100;
}

double Player::resist(Id elem) const { return guard->ward.resist(*stats, elem); }

void Player::show_text(const std::string& text, Color color, double above) const {
    Combat::damage_text(global_position() - Vec2(0, body_height + above), text, color);
}

void Player::say(const std::string& text, Color color, double gap) {
    if (tree().game_time() < _silent_until)
        return;
    _silent_until = tree().game_time() + gap;
    show_text(text, color);
}

bool Player::_cannot_be_hurt() const { return dead || invulnerable || guard->water_left() > 0; }

bool Player::evades(const EnemyHit& hit) {
    return _cannot_be_hurt() || kit->evade(hit.from, hit.pierce) || powers->any(&Power::evades, hit.from);
}

// Applies the hero's defences to a hit by an enemy, one after the other.
void Player::hurt(const EnemyHit& hit) {
    if (guard->absorb(hit.pierce, hit.sender_kind == EnemyHit::BOSS))
        return;
    if (hit.ratio >= VIBRATE_RATIO * Land::here().mob_dmg)
        Settings::vibrate(40);
    if (!hit.pierce && block > 0 && Random::shared().range(0, 100) < block) {
        show_text("BLOCK", {0.75, 0.85, 1}, 4);
        return powers->notify(&Power::on_block);
    }

    double amount = Progression::monster_hit(hit.ratio, hit.level, level);
    double cap = _unbroken_cap(hit);
    if (cap > 0 && amount > max_life * cap) {
        _show_unbroken(amount, max_life * cap);
        amount = max_life * cap;
    }
    double reduction = hit.elem ? resist(hit.elem) / 100 : Progression::armor_reduction(armor_now(), hit.level);
    amount *= 1 - reduction;
    amount *= kit->hurt_mult();
    if (action)
        amount = action->absorb(amount, hit.from);

    take_damage({.amount = mana_shield.absorb(amount, &hit), .from = hit.from, .elem = hit.elem, .enemy_hit = &hit});
    if (dead)
        return;
    if (!hit.elem) {
        if (reduction > 0 && passive("iron_bone"_id) > 0)
            _thorns(hit.attacker, reduction);
        powers->notify(&Power::on_physical_hit_taken, hit.attacker);
    } else {
        guard->ward.on_hit(this, stats.get(), hit.elem);
    }
}

// The last step for most damage that the hero takes. Some gear effects reduce it, and some save him from death.
double Player::take_damage(Hit hit) {
    if (_cannot_be_hurt())
        return 0;
    double& amount = hit.amount;
    if (!_damage_is_delayed)
        amount = powers->apply(&Power::adjust_damage_taken, amount);
    if (amount <= 0)
        return 0;
    double vulnerable = std::max(damage_taken_mult(), 0.01);
    if (double cap = hit.enemy_hit ? _unbroken_cap(*hit.enemy_hit) : 0; cap > 0) {
        double most = max_life * cap / vulnerable;
        if (amount > most) {
            _show_unbroken(amount, most);
            amount = most;
        }
    }
    bool mortal = !ignores_damage();
    double survivable = std::min(amount, std::max(life - 1, 0.0) / vulnerable);
    bool left_behind = _damage_is_delayed || (hit.enemy_hit && !hit.enemy_hit->attacker);
    if (left_behind && !Land::here().boss_fight && Combat::in_truce())
        amount = survivable;
    if (mortal && guard->turns_to_water(life - amount * vulnerable)) {
        amount = survivable;
        double taken = Actor::take_damage(hit);
        guard->turn_to_water();
        return taken;
    }
    if (mortal && powers->any(&Power::prevents_death, amount))
        amount = survivable;
    return Actor::take_damage(hit);
}

void Player::self_drain(double amount) { life = std::max(life - mana_shield.absorb(amount), 1.0); }

void Player::take_delayed_damage(double amount) {
    _damage_is_delayed = true;
    take_damage({amount / std::max(damage_taken_mult(), 0.01), false, global_position()});
    _damage_is_delayed = false;
}

bool Player::can_heal() const { return !dead && !powers->any(&Power::no_healing); }

void Player::heal(double amount) {
    if (can_heal())
        Actor::heal(amount);
}

void Player::_show_unbroken(double raw, double most) {
    if (raw < most * 1.3 || tree().game_time() - _unbroken_shown < 1.2)
        return;
    _unbroken_shown = tree().game_time();
    show_text("不倒", UNBROKEN_COLOR);
}

void Player::_thorns(Actor* attacker, double reduction) {
    if (!attacker || attacker->dead || attacker->distance_to(this) > THORNS_NEAR + attacker->radius + radius)
        return;
    double amount =
        weapon_avg() * reduction * pval("iron_bone"_id, "thorns"_id) / 100 * effect_mult("bastion"_id, BASTION_THORNS);
    FxArt::spark_hit(attacker->center(), "phys"_id, global_position().direction_to(attacker->global_position()), 3);
    effect_damage(attacker, amount, "sk:iron_bone"_id);
}

Color Player::_number_color(const Hit& hit) const { return hit.elem ? Combat::elem_color(hit.elem) : HURT_COLOR; }

void Player::_on_damaged(double damage, const Hit& hit) {
    _since_combat = 0;
    anim->flash_hit(hit.elem ? Combat::elem_color(hit.elem) : Color(1, 0.45, 0.4));
    double ratio = damage / std::max(max_life, 1.0);
    bool heavy = ratio > STAGGER_RATIO;
    if (passive("pain_rage"_id) > 0)
        gain_resource(ratio * 100 * pval("pain_rage"_id, "mult"_id));
    powers->notify(&Power::on_hurt, damage);
    Sfx::play(heavy ? "player_hurt_heavy"_id : "player_hurt"_id);
    if (!action)
        set_pose("hurt"_id, 0.12);
    GameFeel::vignette({0.85, 0.05, 0.02}, std::clamp(0.25 + ratio * 2, 0.25, 0.7));
    GameFeel::kick(hit.from.direction_to(global_position()), 2 + ratio * 10);
    if (!heavy || has_effect("stagger_immune"_id))
        return;
    GameFeel::shake(0.45);
    GameFeel::hit_stop(4);
    stagger_left = std::min(stagger_left, STAGGER_TIME);  // a heavy hit shortens a longer paralysis
    // A hero who is hit hard while he staggers gets some time in which he can't be staggered. Otherwise a group of
    // monsters could hold him until he dies.
    if (stagger_left > 0 && _no_stagger_left <= 0)
        _no_stagger_left = stagger_left + STEADY_TIME;
    if (_no_stagger_left > 0)
        return;
    stagger_left = STAGGER_TIME;
    anim->kick(-3, -2);
    _end_action();
    set_pose("hurt"_id, STAGGER_TIME);
}

// Returns the text for the death screen; empty if no enemy caused the hit. It usually names the sender of the
// hit. If the sender is unknown, it names a monster near to where the hit came from. Otherwise the text depends on the
// element of the hit.
std::string Player::_cause_of(const Hit& hit) const {
    if (!hit.enemy_hit)
        return {};
    const EnemyHit& enemy_hit = *hit.enemy_hit;
    const Monster* killer = enemy_hit.attacker || enemy_hit.sender_kind == EnemyHit::BOSS || !enemy_hit.elem
                                ? dynamic_cast<const Monster*>(enemy_hit.sender)
                                : nullptr;
    if (!killer) {
        double least = CAUSE_NEAR;
        for (Monster* enemy : tree().group<Monster>("enemies"_id))
            if (double away = enemy->global_position().distance_to(enemy_hit.from);
                !enemy->dead && away < least && (!enemy_hit.sender || enemy == enemy_hit.sender)) {
                killer = enemy;
                least = away;
            }
    }
    if (const Boss* boss = dynamic_cast<const Boss*>(killer))
        return text::format("被「%s」打倒", {boss->title()});
    if (killer) {
        std::string name = killer->mark("unique"_id).text(killer->def.text("name", "怪物"));
        bool has_brackets = name.starts_with("「");
        return text::format(has_brackets ? "被%s打倒" : "被「%s」打倒", {name});
    }
    static const std::map<Id, const char*> BY_ELEMENT = {
        {"fire", "被火焰烧死"},
        {"cold", "被冻死"},
        {"light", "被闪电击倒"},
        {"poison", "中毒身亡"},
    };
    auto text = BY_ELEMENT.find(enemy_hit.elem);
    return text == BY_ELEMENT.end() ? "被打倒了" : text->second;
}
