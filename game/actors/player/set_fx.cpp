#include "game/actors/player/set_fx.h"

#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/actors/status_entry.h"
#include "game/combat/combat.h"
#include "game/combat/war_banner.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_afterimage.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"

namespace {
constexpr double WAR_GOD_MULT = 1.5, WAR_GOD_CHANCE = 0.02, WAR_GOD_TIME = 6, WAR_GOD_CD = 45;
constexpr double KILL_STEP = 0.01, KILL_RESET = 3, KILL_BIG = 2;
constexpr int KILL_MAX = 30;
constexpr double BARE_MULT = 1.25, BARE_MOVE = 1.15;
constexpr double DITCH_AT = 0.3, DITCH_MULT = 1.4;
constexpr double STAND_MULT = 1.3, STAND_LIFE = 0.3;
constexpr double BANNER_MULT = 1.4, BANNER_R = 80, BANNER_TIME = 10, BANNER_EVERY = 20;
constexpr double DEBT = 100, DEBT_POWER = 1.5;
constexpr double FURY_MULT = 2.5, FRENZY_MULT = 2.5, EXECUTE_MULT = 3, FURY_HALF_AT = 150;
constexpr double CHARGE_EVERY = 8, CHARGE_MULT = 5, CHARGE_RANGE = 48, CHARGE_STUN = 1;
constexpr double CRIT_CHAIN_CHANCE = 0.1, CRIT_CHAIN_MULT = 0.2;
constexpr int CRIT_CHAIN_MAX = 3;
constexpr double REAP_AT = 0.1, REAP_HEAVY = 1.3;
constexpr double DEBT_PAY = 0.02;                 // of his life, by each hit
constexpr double SPIRIT_TIME = 10, SPIRIT_DELAY = 0.12, SPIRIT_MULT = 0.5;
constexpr Color SPIRIT_COLOR{0.55, 0.85, 1};
constexpr double PULL_PX = 7;
constexpr double CHAIN_RANGE = 128;
constexpr double THIRST_STEAL = 3;
constexpr double RAGE_CD_EVERY = 100, RAGE_CD_CUT = 2;
constexpr double BASTION_STORE = 3, BASTION_THORNS = 2;
constexpr double AFTERSHOCK = 2;
}  // namespace

bool SetFx::_any() const { return !p->stats->effects.empty(); }
bool SetFx::_has(Id effect) const { return p->has_effect(effect); }
double SetFx::_k(Id effect) const { return p->effect_k(effect); }
double SetFx::_now() const { return p->game_time(); }

void SetFx::_show(const std::string& text, Color color) const {
    Combat::damage_text(p->global_position() - Vec2(0, p->body_height + 12), text, color);
}

// All notes share one gate, so that they never cover each other.
void SetFx::say(const std::string& text, Color color, double gap) {
    if (_now() < _text_at)
        return;
    _text_at = _now() + gap;
    Combat::damage_text(p->global_position() - Vec2(0, p->body_height + 10), text, color);
}

void SetFx::_ghost(Color tint, Vec2 offset) const {
    if (FxAfterimage* ghost = FxAfterimage::snapshot(p, tint))
        ghost->set_position(ghost->position() + offset);
}

// --- damage dealt

double SetFx::power() const {
    if (!_any())
        return 1;
    double factor = 1;
    if (_now() < _god_until)
        factor *= _xm("war_god"_id, WAR_GOD_MULT);
    if (_kill_n > 0 && _since(_kill_at) <= KILL_RESET)
        factor *= 1 + KILL_STEP * _k("kill_chain"_id) * _kill_n;
    if (_has("bare_chest"_id))
        factor *= _xm("bare_chest"_id, BARE_MULT);
    if (p->life < p->max_life * DITCH_AT && _has("last_ditch"_id))
        factor *= _xm("last_ditch"_id, DITCH_MULT);
    if (_now() < _stand_until)
        factor *= _xm("last_stand"_id, STAND_MULT);
    if (in_banner())
        factor *= BANNER_MULT;
    if (p->resource < 0 && _has("rage_debt"_id))
        factor *= _xm("rage_debt"_id, DEBT_POWER);
    if (glass())
        factor *= _glass_mult();
    return factor;
}

double SetFx::skill_mult() const {
    if (!p->action)
        return 1;
    Id skill = p->action->id;
    if ((skill == "whirlwind"_id || skill == "fury"_id) && _has("rage_fury"_id))
        return _xm("rage_fury"_id, FURY_MULT);
    if (skill == "frenzy"_id && _has("frenzy_power"_id))
        return _xm("frenzy_power"_id, FRENZY_MULT);
    if (skill == "execute"_id && _has("execute_power"_id))
        return _xm("execute_power"_id, EXECUTE_MULT);
    return 1;
}

double SetFx::one_shot() {
    double factor = 1;
    if (_now() >= _charge_at && _has("charged_strike"_id)) {
        _charge_at = _cooled("charged_strike"_id, CHARGE_EVERY);
        _charged = true;
        factor *= _xm("charged_strike"_id, CHARGE_MULT);
    }
    if (std::exchange(_kill_big, false)) {
        factor *= _xm("kill_chain"_id, KILL_BIG);
        say("屠戮", RED, 0);
    }
    return factor;
}

Vec2 SetFx::crit_add() const {
    if (_crit_n == 0 || !_has("crit_chain"_id))
        return {};
    double k = _k("crit_chain"_id);
    return {CRIT_CHAIN_CHANCE * k, CRIT_CHAIN_MULT * _crit_n * k};
}

void SetFx::crit_result(bool crit) {
    if (_has("crit_chain"_id))
        _crit_n = crit ? std::min(_crit_n + 1, CRIT_CHAIN_MAX) : 0;
}

double SetFx::reap_mult(const Actor* target) const {
    const Monster* monster = _has("reap"_id) ? dynamic_cast<const Monster*>(target) : nullptr;
    if (!monster || monster->dead || monster->life > monster->max_life * REAP_AT * _k("reap"_id))
        return 1;
    return monster->heavy() || monster->is_boss() ? _xm("reap"_id, REAP_HEAVY) : 1;
}

double SetFx::reap(const Actor* target, double amount, Id elem) const {
    const Monster* monster = _has("reap"_id) ? dynamic_cast<const Monster*>(target) : nullptr;
    if (!monster || monster->dead || monster->life > monster->max_life * REAP_AT * _k("reap"_id))
        return amount;
    if (monster->heavy() || monster->is_boss() || monster->prm("hit_frac"_id, 1) < 1)
        return amount;
    return std::max(amount, std::min((monster->life + 1) / monster->incoming_scale(elem), p->pct_cap()));
}

void SetFx::on_hit(Actor* target, double dealt, bool melee) {
    if (!_any() || !target)
        return;
    if (std::exchange(_charged, false))
        _charge_shock(target);
    if (_has("war_god"_id) && _now() >= _god_ready && Random::shared().chance(WAR_GOD_CHANCE * _k("war_god"_id))) {
        _god_until = _in(WAR_GOD_TIME * _k("war_god"_id));
        _god_ready = _god_until + WAR_GOD_CD;
        p->anim->flash(0.2, GOLD);
        FxArt::proc(p, "fire"_id, true);
        GameFeel::flash(GOLD);
        _show("战神附体", GOLD);
        Sfx::play("warcry"_id, -4, 0.05);
    }
    if (_debt > 0 && dealt > 0)
        _debt = std::max(_debt - p->max_life * DEBT_PAY, 0.0);
    if (_now() >= _banner_next && !Combat::town && _has("war_banner"_id))
        _plant_banner();
    if (!melee)
        return;
    if (_now() < _spirit_until && dealt > 0)
        p->later(SPIRIT_DELAY, [this, dealt, target = Ref<Actor>(target)] {
            if (!target || target->dead)
                return;
            Vec2 dir = p->global_position().direction_to(target->global_position());
            _ghost(SPIRIT_COLOR, dir * -10);
            FxArt::spark_hit(target->center(), "cold"_id, dir, 3);
            p->effect_damage(target, dealt * SPIRIT_MULT, "fx:frenzy_spirit");
        });
    if (p->action && p->action->id == "whirlwind"_id && !target->dead && !target->heavy() && _has("whirl_pull"_id))
        target->knockback(target->global_position().direction_to(p->global_position()), PULL_PX);
}

void SetFx::_charge_shock(Actor* target) {
    FxArt::ground_smash(target->global_position(), CHARGE_RANGE * 0.8, false);
    Sfx::play("enemy_slam"_id, -6, 0.08);
    for (Actor* enemy : Combat::in_circle(target->global_position(), CHARGE_RANGE))
        if (!enemy->dead && !enemy->heavy())
            enemy->stun(CHARGE_STUN);
}

void SetFx::frenzy_full() {
    if (_now() < _spirit_until || !_has("frenzy_spirit"_id))
        return;
    _spirit_until = _in(SPIRIT_TIME * _k("frenzy_spirit"_id));
    _ghost(SPIRIT_COLOR);
    FxArt::ring(p->global_position(), "cold"_id, 51.2);
    _show("英灵", SPIRIT_COLOR);
}

void SetFx::_plant_banner() {
    _banner_next = _in(BANNER_EVERY);
    auto* banner = new WarBanner;
    banner->radius = BANNER_R;
    banner->left = BANNER_TIME;
    _banner = Combat::add_ground(banner, p->global_position());
    Sfx::play("warcry"_id, -8, 0.05);
    say("战旗", GOLD, 0);
}

bool SetFx::in_banner() const { return _banner && _banner->left > 0 && _banner->distance_to(p) <= _banner->radius; }

void SetFx::on_kill(Monster* monster) {
    _necro_kill(monster);
    if (!_kill_big && _has("kill_chain"_id)) {
        _kill_n = _since(_kill_at) > KILL_RESET ? 1 : _kill_n + 1;
        _kill_at = _now();
        if (_kill_n >= KILL_MAX) {
            _kill_n = 0;
            _kill_big = true;
            p->anim->flash(0.15, RED);
            say("杀戮满层", RED, 0);
        }
    }
    if (_now() < _stand_until && ++_stand_kills >= STAND_KILLS) {
        _stand_until = 0;
        p->life = std::max(p->life, p->max_life * STAND_LIFE);
        _show("活下来了", GOLD);
    }
}

void SetFx::chain_execute(Skill* execute, Actor* dead) {
    if (!_has("execute_chain"_id))
        return;
    double reach = CHAIN_RANGE * _k("execute_chain"_id);
    Actor* next = nullptr;
    for (Actor* enemy : Combat::in_circle(p->global_position(), reach)) {
        double away = enemy->distance_to(p);
        if (enemy != dead && !enemy->dead && away < reach && Combat::awake(enemy) && execute->is_prey(enemy) &&
            (!next || away < next->distance_to(p)))
            next = enemy;
    }
    if (!next)
        return;
    _ghost(FxLib::AFTERIMAGE_RAGE);
    Vec2 here = p->global_position(), there = next->global_position();
    p->set_global_position(Combat::clamp_walkable(here, there - here.direction_to(there) * (next->radius + p->radius + 4)));
    p->request_skill(execute->id);
}

double SetFx::bastion_store() const { return _has("bastion"_id) ? _xm("bastion"_id, BASTION_STORE) : 1; }
double SetFx::bastion_thorns() const { return _has("bastion"_id) ? _xm("bastion"_id, BASTION_THORNS) : 1; }

// The ground breaks a second time where he came down.
void SetFx::aftershock(Skill* leap, Vec2 at, double radius, double mult) {
    if (!_has("leap_aftershock"_id))
        return;
    FxArt::cracks(at, "stone"_id, radius * 0.8, 6);
    p->later(AFTERSHOCK, [this, leap, at, radius, mult] {
        FxArt::ground_smash(at, radius);
        Sfx::play("rock_spikes"_id, -4, 0.08);
        GameFeel::shake(0.4);
        double average = (p->weapon.dmg.x + p->weapon.dmg.y) / 2;
        for (Actor* enemy : Combat::in_circle(at, radius)) {
            p->effect_damage(enemy, average * mult, "fx:leap_aftershock");
            enemy->knockback(at.direction_to(enemy->global_position()), 10);
            if (!enemy->dead && !enemy->heavy())
                enemy->stun(leap->val("stun"_id));
        }
    });
}

// --- what he may do

bool SetFx::can_heal() const { return !(p->resource < 0 && _has("rage_debt"_id)) && !bone_body(); }

bool SetFx::can_potion() {
    if (bone_body())
        say("白骨之躯：不能喝药");
    else if (_has("bloodthirst"_id))
        say("嗜血：不能喝药");
    else
        return can_heal();
    return false;
}

double SetFx::steal_mult() const { return _has("bloodthirst"_id) ? THIRST_STEAL : 1; }
bool SetFx::armor_zero() const { return _has("bare_chest"_id); }
double SetFx::move_mult() const { return _has("bare_chest"_id) ? BARE_MOVE : 1; }
bool SetFx::glass() const { return _has("glass_cannon"_id); }
bool SetFx::bone_body() const { return _has("bone_body"_id); }

double SetFx::rage_floor() const { return p->cdef->id == "berserker"_id && _has("rage_debt"_id) ? -DEBT : 0; }
double SetFx::fury_keep(double rage) const { return rage >= FURY_HALF_AT && _has("rage_fury"_id) ? rage * 0.5 : 0; }

void SetFx::on_spend(double spent) {
    if (spent <= 0 || !_has("rage_cooldown"_id))
        return;
    for (_rage_spent += spent; _rage_spent >= RAGE_CD_EVERY; _rage_spent -= RAGE_CD_EVERY)
        for (auto& skill : p->skills)
            skill->cd_left = std::max(skill->cd_left - RAGE_CD_CUT, 0.0);
}

void SetFx::status(std::vector<StatusEntry>& list) const {
    if (!_any())
        return;
    auto add = [&](bool on, const char* sign, double left, Color color, int count = 0) {
        if (on)
            list.push_back({.left = left, .short_ = sign, .color = color, .count = count});
    };
    double now = _now();
    add(now < _god_until, "神", _left(_god_until), {0.55, 0.38, 0.08});
    add(now >= _charge_at && _has("charged_strike"_id), "蓄", 0, {0.5, 0.2, 0.08});
    add(_crit_n > 0 && _has("crit_chain"_id), "暴", 0, {0.5, 0.35, 0.1}, _crit_n);
    add(_harden_n > 0 && _since(_harden_at) <= HARDEN_RESET, "硬", HARDEN_RESET - _since(_harden_at), {0.3, 0.3, 0.34}, _harden_n);
    add(_kill_n > 0 && _since(_kill_at) <= KILL_RESET, "杀", KILL_RESET - _since(_kill_at), {0.45, 0.08, 0.08}, _kill_n);
    add(_kill_big, "屠", 0, {0.6, 0.06, 0.06});
    add(now < _stand_until, "战", _left(_stand_until), {0.6, 0.15, 0.08}, _stand_kills);
    add(now < _spirit_until, "灵", _left(_spirit_until), {0.16, 0.36, 0.5});
    add(_shield > 0 && now < _shield_until, "盾", _left(_shield_until), {0.4, 0.3, 0.12});
    add(_debt > 0, "债", _debt / std::max(_debt_rate, 0.01), {0.4, 0.05, 0.08});
    add(in_banner(), "旗", _banner ? _banner->left : 0, {0.5, 0.36, 0.1});
    _mage_status(list);
}
