#pragma once
#include "engine/tree/object.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"
#include "game/actors/player/strike_limit.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <string>
#include <vector>

class Actor;
class GraveMinion;
class Monster;
class Player;
class Skill;
class WarBanner;
struct StatusEntry;

// What sets and unique things do beyond plain numbers. The hero asks it at fixed points of his
// formulas; for whoever wears nothing special every answer is neutral.
//
// An effect is worn or not; its strength k (1, more with the higher steps of some sets) makes the
// extra part of a factor, chances, times and reaches grow and cooldowns shrink. Times are those of
// his play clock, in s: a pause stops them.
//
// Sources: set_fx.cpp (for every class and the berserker), _hurt (blows he takes), _mage (spells),
// _necro (the dead).
class SetFx : public Object {
public:
    // All factors that gear gives a hit, multiplied and then softened: unchanged up to the knee,
    // ever flatter above it, never more than the cap.
    static constexpr double SOFT_KNEE = 1.5, SOFT_MAX = 4;
    static double soften(double raw) { return soften_to(raw, SOFT_KNEE, SOFT_MAX); }
    static double soften_to(double raw, double knee, double cap) {
        double room = std::log(cap / knee);
        return raw <= knee ? raw : knee * std::exp(room * (1 - std::exp(-std::log(raw / knee) / room)));
    }

    static constexpr double GLASS_LIFE = 100;        // the life of a hero of glass
    static constexpr double FRENZY_STEP = 0.5;       // s for each stack that "frenzy_hold" lets go
    static constexpr double HARDEN_RESET = 5;        // s without a blow
    static constexpr int STAND_KILLS = 5;            // that let him live on after his last stand
    static const std::vector<Id> BONE_SKILLS;

    explicit SetFx(Player* hero);
    ~SetFx() override;
    Player* p;

    // --- damage dealt
    double power() const;
    double skill_mult() const;                       // of weapon hits
    double one_shot();                               // may use something up: once a hit
    Vec2 crit_add() const;                           // chance, and multiplier
    void crit_result(bool crit);
    double reap_mult(const Actor* target) const;
    double reap(const Actor* target, double amount, Id elem = {}) const;
    void on_hit(Actor* target, double dealt, bool melee);
    void frenzy_full();
    void on_kill(Monster* monster);
    void chain_execute(Skill* execute, Actor* dead);
    void aftershock(Skill* leap, Vec2 at, double radius, double mult);
    double bastion_store() const;
    double bastion_thorns() const;

    // --- damage taken
    double incoming(double amount);
    bool ice_decoy(double amount);
    bool lethal(double amount);                      // true: he keeps one point of life
    void on_damaged(double damage);
    void on_melee_hurt(Actor* attacker);
    void shield_hit(double absorbed);

    // --- what he may do, and how fast
    void tick(double delta);
    void revived() { _debt = _debt_rate = _debt_acc = _debt_t = 0; }       // death paid it all
    bool can_heal() const;
    bool can_potion();
    double steal_mult() const;
    bool armor_zero() const;
    double move_mult() const;
    bool glass() const;
    bool bone_body() const;

    // --- rage and mana
    double rage_floor() const;                       // how low spending may take it
    double fury_keep(double rage) const;
    void on_spend(double spent);
    double rage_gain_mult() const { return in_banner() ? 2 : 1; }
    double harvest_mult() const;

    // --- spells. While one is released, and around each later hit of its shots, ctx tells which
    //     it is and what its cast earned.
    static inline Id ctx_id;
    static inline double ctx_mult = 1;
    void on_cast(Skill* spell);
    double spell_cost(Skill* spell, double amount);
    bool spell_affordable(const Skill* spell, double cost) const;
    double release_mult(const Skill* spell, int64_t begin_tick);
    double spell_mult(const Skill* source, Actor* target, Id elem);
    void on_spell(Actor* target, double dealt, Id elem, bool crit, Skill* source);
    double speed_bonus() const;
    int extra_jumps() const;

    // --- the dead that serve
    void on_skill(Skill* skill);
    void grave_gone(Id kind);
    Vec2 minion_pct() const;                         // percent of life, of damage

    void status(std::vector<StatusEntry>& list) const;
    void say(const std::string& text, Color color = Color(1, 0.85, 0.4), double gap = 0.6);      // over his head; s until the next

private:
    static constexpr Color GOLD{1, 0.85, 0.4}, RED{1, 0.35, 0.3};
    struct Cast {                                    // what one start of a spell has earned
        double total = 1;
        double until = 0;
        int64_t tick = -1;
        std::map<Id, double> parts;
    };
    bool _any() const;                               // does he wear any effect?
    bool _has(Id effect) const;
    double _k(Id effect) const;
    double _xm(Id effect, double factor) const { return 1 + (factor - 1) * _k(effect); }
    double _now() const;
    double _in(double seconds) const { return _now() + seconds; }
    double _cooled(Id effect, double seconds) const { return _now() + seconds / _k(effect); }      // when it may act again
    double _left(double until) const { return std::max(until - _now(), 0.0); }
    double _since(double at) const { return _now() - at; }
    void _show(const std::string& text, Color color) const;
    void _ghost(Color tint, Vec2 offset = {}) const;
    bool in_banner() const;
    void _plant_banner();
    void _charge_shock(Actor* target);
    void _end_stand(double until);

    void _mult_cast(const Skill* spell, double mult, Id source);
    double _quick_cut() const;
    double _speed_overflow() const;
    double _glass_mult() const;
    void _static_nova();
    void _resonance();
    void _robe_storm();
    double _robe_storm_left() const;
    void _mage_status(std::vector<StatusEntry>& list) const;

    int _bone_armor_max() const;
    bool _bone_block();
    double _necro_mult(Actor* target) const;
    void _necro_hit(Actor* target, const Skill* source);
    void _necro_kill(Monster* monster);
    void _sacrifice_save();
    void _feast(double delta);
    GraveMinion* _summon(Id kind, Vec2 at = NOWHERE);
    double _grave_wait(Id kind) const;
    void _necro_status(std::vector<StatusEntry>& list) const;

    double _charge_at = 0;                          // the next charged strike
    bool _charged = false;                           // one was taken; its shock is still due
    int _crit_n = 0;
    double _god_until = 0, _god_ready = 0;
    int _harden_n = 0;
    double _harden_at = 0;
    double _stand_until = 0, _stand_ready = 0;
    int _stand_kills = 0;
    int _kill_n = 0;
    double _kill_at = 0;
    bool _kill_big = false;
    double _spirit_until = 0;
    double _shield = 0;                              // life
    double _shield_until = 0;
    double _rage_spent = 0;
    double _banner_next = 0;
    Ref<WarBanner> _banner;                          // what it gives ends with it
    double _debt = 0, _debt_rate = 0, _debt_acc = 0, _debt_t = 0;      // life owed, life/s, life due, s
    bool _paying = false;
    double _text_at = 0;

    std::map<Id, Cast> _casts;
    double _surge_until = 0, _surge_ready = 0;
    bool _free_next = false;
    std::vector<Id> _last_elems;
    double _mirror_until = 0, _ice_armor_at = 0, _decoy_ready = 0;
    int _spd_n = 0, _static_n = 0, _spark_n = 0, _res_n = 0;
    double _spd_at = -10;
    std::unique_ptr<Skill> _storm;                   // of the robe
    StrikeLimit _siphoned;

    int _bone_armor = 0, _summon_i = 0;
    double _save_ready = 0;
    double _feast_t = 0;
    std::map<Id, double> _grave_ready;
};
