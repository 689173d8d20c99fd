#include "game/actors/player/gear_procs.h"

#include "engine/values/random.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/anim/weapon_rig.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/gifts/brood_gifts.h"
#include "game/actors/player/gifts/eye_gifts.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/combat/bone_pile.h"
#include "game/combat/bone_storm.h"
#include "game/combat/combat.h"
#include "game/combat/guide_axe.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/fx/fx_afterimage.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_bolt.h"
#include "game/fx/fx_spell.h"

namespace {
constexpr double KING_EVERY = 100;                      // rage
constexpr double KING_RANGE = 192, KING_FLIGHT = 160, KING_SPEED = 256, KING_DMG = 2;
constexpr int KING_BONES = 16;
constexpr int AXE_EVERY = 6;
constexpr double LOCK_STACK = 0.03, LOCK_TIME = 5;
constexpr int LOCK_MAX = 10;
constexpr double STRIKE_MULT = 0.6;
constexpr double WHIRL_RAGE = 2;
constexpr int WHIRL_RAGE_MAX = 3;
constexpr double CHAIN_TICK = 0.5, CHAIN_TICK_WEAK = 1, CHAIN_RANGE = 128, CHAIN_MULT = 0.3;
constexpr int CHAIN_TARGETS = 3, CHAIN_TARGETS_WEAK = 2;
constexpr double KILL_HEAL = 0.03, AUTO_WARCRY = 0.1;
constexpr double SPIRIT_TIME = 4, SPIRIT_SPEED = 0.3, SPIRIT_GHOST = 0.12;
constexpr Color SPIRIT_COLOR{0.5, 0.95, 1}, ABYSS_COLOR{0.75, 0.55, 1};
constexpr double ABYSS_DMG = 0.2, ABYSS_TIME = 6;
constexpr double DIG_RANGE = 128, DIG_COMBAT = 5, DIG_TIME = 3, DIG_LIFE = 0.6;
constexpr int CROSS_EVERY = 4;
constexpr double CROSS_MULT = 2.5;
constexpr double SECOND_CUT = 0.08;                     // s
constexpr double SHATTER_RADIUS = 57.6, SHATTER_MULT = 1.2;
constexpr double SPREAD_RANGE = 96, SPREAD_TIME = 2;
}  // namespace

GearProcs::GearProcs(Player* hero) : p(hero) {}
GearProcs::~GearProcs() = default;

void GearProcs::_nth(Id what, int number, const std::function<bool()>& act) {
    int& count = _counts[what];
    count = std::min(count + 1, number);
    if (count == number && act())
        count = 0;
}

void GearProcs::_every(Id effect, int number, const std::function<bool()>& act) {
    if (p->has_effect(effect))
        _nth(effect, number, act);
}

void GearProcs::reset() {
    _switched = _tri = _starred = {};
    _abyss = 0;
    _cuts.clear();
    _echo.reset();
}

void GearProcs::tick(double delta) {
    for (double* left : {&_switched.left, &_tri.left, &_starred.left, &_abyss, &_spirit, &_ghost_wait, &_coin_wait})
        *left = std::max(*left - delta, 0.0);
    _echo.tick(delta);
    _cut_again(delta);
    _whirl_chain(delta);
    _dig(delta);
}

double GearProcs::power() const { return _abyss > 0 ? 1 + ABYSS_DMG : 1; }
double GearProcs::blow_speed() const { return _spirit > 0 ? 1 + SPIRIT_SPEED : 1; }

// --- blows

void GearProcs::on_blow(Actor* target, double amount) {
    if (!p->stats || p->stats->effects.empty())
        return;
    _echo.strike(p, *p->stats, target, amount, [this](Actor* again, double share) { p->effect_damage(again, share, "fx:echo_strike"); });
    if (_spirit > 0 && _ghost_wait <= 0) {
        _ghost_wait = SPIRIT_GHOST;
        FxAfterimage::snapshot(p, SPIRIT_COLOR);
    }
    if (p->has_effect("guide_axe"_id) && _axe.take())
        _nth("guide_axe"_id, AXE_EVERY, [&] { return _throw_axe(target), true; });
    if (Monster* monster = dynamic_cast<Monster*>(target); monster && !monster->dead && (monster->heavy() || monster->champion))
        _lock(monster);
    if (!p->action)
        return;
    if (p->action->id == "bash"_id && p->has_effect("bash_lightning_strike"_id)) {
        FxBolt::link(target->center() - Vec2(0, 120), {}, target, 0.2);
        FxArt::zaps(target->center(), "light"_id, 3, 8);
        FxArt::flash(target->center(), "light"_id, 40);
        p->effect_damage(target, amount * STRIKE_MULT, "fx:bash_lightning_strike");
    }
    if (p->action->id == "whirlwind"_id && p->has_effect("whirlwind_hit_rage"_id) && _whirl.take(WHIRL_RAGE_MAX))
        p->gain_resource(WHIRL_RAGE);
}

void GearProcs::_throw_axe(Actor* target) {
    Vec2 dir = p->global_position().direction_to(target->global_position());
    auto* axe = new GuideAxe;
    axe->dir = dir == Vec2() ? p->facing_dir() : dir;
    axe->damage = p->weapon_avg() * p->power_mult();
    axe->src = "fx:guide_axe";
    axe->set_position(p->position() - Vec2(0, 2));
    p->parent()->add_child(axe);
    Sfx::play("brute_swing"_id, -6);
}

// The strong grow weaker with each blow.
void GearProcs::_lock(Monster* monster) {
    if (!p->has_effect("lockbreaker"_id))
        return;
    int stacks = monster->mark("lock_until"_id).num() > p->game_time() ? monster->mark("lock_n"_id).whole() : 0;
    stacks = std::min(stacks + 1, LOCK_MAX);
    monster->set_mark("lock_n"_id, stacks);
    monster->set_mark("lock_until"_id, p->game_time() + LOCK_TIME);
    monster->apply_vulnerable(LOCK_STACK * stacks, LOCK_TIME);
    if (stacks == LOCK_MAX)
        FxArt::spark_hit(monster->center(), "gold"_id, {0, -1}, 6);
}

// Every so many changes of the hand the next blow is struck with both.
void GearProcs::on_hand_change() {
    _every("cross_slash"_id, CROSS_EVERY, [this] {
        p->weapon.dmg *= 1 + (CROSS_MULT - 1) * p->effect_k("cross_slash"_id);
        p->rig->swing_off();
        Combat::damage_text(p->center() - Vec2(0, 22), "交叉斩", DemonKit::FEL_COLOR);
        Sfx::play("shadow_claw"_id, -4);
        return true;
    });
}

void GearProcs::on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {
    if (p->weapon_kind() != "sword"_id || p->passive("m_sword"_id) <= 0 || targets.empty())
        return;
    _nth("m_sword"_id, std::max(int(p->pval("m_sword"_id, "every"_id)), 1), [&] {
        _cuts.push_back({SECOND_CUT, {targets.begin(), targets.end()}, mult, dir});
        return true;
    });
}

void GearProcs::_cut_again(double delta) {
    std::vector<SecondCut> due;
    for (SecondCut& cut : _cuts)
        if ((cut.left -= delta) <= 0)
            due.push_back(cut);
    std::erase_if(_cuts, [](const SecondCut& cut) { return cut.left <= 0; });
    for (const SecondCut& cut : due) {
        FxArt::slash(p->center(), cut.dir.rotated(0.35));
        Sfx::play("swing_light"_id, 2);
        HitContext context("sk:m_sword");
        for (const Ref<Actor>& target : cut.targets)
            if (target && !target->dead) {
                p->deal_damage(target, cut.mult, 4, cut.dir);
                FxArt::melee_hit(target, cut.dir, false, "rage"_id);
            }
    }
}

// --- kills

void GearProcs::on_kill(Actor* target) {
    if (p->has_effect("kill_heal"_id) && p->can_heal())
        p->life = std::min(p->life + p->max_life * KILL_HEAL, p->max_life);
    if (p->has_effect("kill_auto_warcry"_id) && Random::shared().chance(AUTO_WARCRY)) {
        Skill* warcry = p->skill("warcry"_id);
        if (!warcry) {
            if (!_warcry)
                _warcry = SkillDefs::make(p, "warcry"_id);
            warcry = _warcry.get();
        }
        if (warcry)
            warcry->shout(true);
    }
    if (p->has_effect("spirit_frenzy"_id)) {
        if (_spirit <= 0) {
            p->anim->flash(0.15, SPIRIT_COLOR);
            FxArt::ring(p->global_position(), "cold"_id, 64);
            FxArt::flash(p->global_position(), "cold"_id, 60);
            p->rise_text("英魂", SPIRIT_COLOR);
            Sfx::play("warcry"_id, -8);
        }
        _spirit = SPIRIT_TIME;
    }
    if (p->has_effect("brood_feed"_id))
        BroodGifts::on_kill(p, target);
}

void GearProcs::on_death_near(const Monster* monster) {
    if (!(monster->elite || monster->champion || monster->is_boss()) || !p->has_effect("elite_kill_power"_id))
        return;
    _abyss = ABYSS_TIME;
    FxArt::proc(p, "magic"_id);
    p->rise_text("深渊", ABYSS_COLOR);
}

// The frozen burst into splinters, and a fire leaps on from the burnt.
void GearProcs::on_elem_death(Monster* monster, bool frozen, int stacks, double dps, double left) {
    if (p->dead)
        return;
    Vec2 at = monster->global_position();
    if (frozen && p->has_effect("frozen_shatter"_id)) {
        FxArt::shatter(monster->center(), at);
        FxSpell::burst(at, SHATTER_RADIUS, "cold"_id);
        _blast(at, SHATTER_RADIUS, SHATTER_MULT, "cold"_id, [this](Monster* other) { other->chill(Player::CHILL_SLOW, p->chill_time()); });
    }
    if (stacks <= 0 || !p->has_effect("burn_spread"_id))
        return;
    Monster* next = nullptr;
    for (Actor* enemy : Combat::in_circle(at, SPREAD_RANGE)) {
        Monster* other = dynamic_cast<Monster*>(enemy);
        if (other && other != monster && !other->dead && Combat::awake(other) && (!next || other->distance_to(monster) < next->distance_to(monster)))
            next = other;
    }
    if (!next)
        return;
    FxBolt::link(monster->center(), {}, next, 0.25, "fire"_id);
    FxSpell::hit(next, "fire"_id, at.direction_to(next->global_position()));
    next->ignite(stacks, dps, std::max(left, SPREAD_TIME), std::max(stacks, Monster::BURN_MAX));
}

// --- rage spent, the dead, and what goes on by itself

void GearProcs::on_spend(double rage) {
    if (rage <= 0 || p->cdef->id != "berserker"_id || !p->has_effect("king_bones"_id))
        return;
    _rage_spent += rage;
    if (_rage_spent >= KING_EVERY)
        _rage_spent = _king_bones() ? _rage_spent - KING_EVERY : KING_EVERY;
}

bool GearProcs::_king_bones() {
    Vec2 here = p->global_position();
    Actor* near = Combat::nearest(here, KING_RANGE);
    if (!near || near->dead || !Combat::awake(near))
        return false;
    FxArt::ring(here, "bone"_id, 48);
    p->anim->flash(0.12);
    Sfx::play("bone_storm"_id, -6);
    auto* storm = new BoneStorm;
    storm->height = 12;
    storm->life = KING_FLIGHT / KING_SPEED;
    storm->on_enemy = [me = Ref<GearProcs>(this)](Actor* struck, Vec2 way) {
        if (!me || me->p->dead)
            return;
        me->p->effect_damage(struck, me->p->weapon_avg() * KING_DMG, "fx:king_bones");
        struck->knockback(way, 8);
    };
    storm->aim_at(here, KING_RANGE);
    storm->wave(here, KING_BONES, KING_SPEED, Random::shared().range(0, TAU));
    storm->close();
    Combat::add_air(storm, {});
    return true;
}

void GearProcs::on_minion_strike(Actor* enemy) {
    if (!p->dead && p->has_effect("demon_whisper"_id))
        EyeGifts::whisper(p, enemy, p->minion_pct().y);
}

void GearProcs::_whirl_chain(double delta) {
    Id effect = "whirlwind_chain_lightning";
    if (!p->action || p->action->id != "whirlwind"_id || !p->has_effect(effect)) {
        _chain_wait = 0;
        return;
    }
    if ((_chain_wait -= delta) > 0)
        return;
    bool full = p->full_effect(effect);
    _chain_wait = (full ? CHAIN_TICK : CHAIN_TICK_WEAK) / p->effect_k(effect);
    std::vector<Actor*> chain = Combat::in_circle(p->global_position(), CHAIN_RANGE);
    chain.resize(std::min(chain.size(), size_t(full ? CHAIN_TARGETS : CHAIN_TARGETS_WEAK)));
    Vec2 from = p->global_position() - Vec2(0, 10);
    for (Actor* enemy : chain) {
        FxBolt::link(from, {}, enemy, 0.2);
        FxArt::zaps(enemy->center(), "light"_id, 2, 6);
        from = enemy->center();
        p->effect_damage(enemy, p->weapon_avg() * CHAIN_MULT, "fx:whirlwind_chain_lightning");
    }
}

// In a fight without bodies he digs one up.
void GearProcs::_dig(double delta) {
    if (!p->has_effect("dig_corpse"_id) || Combat::town || p->since_combat() > DIG_COMBAT) {
        _dig_wait = DIG_TIME;
        return;
    }
    if ((_dig_wait -= delta) > 0)
        return;
    _dig_wait = DIG_TIME;
    Vec2 here = p->global_position();
    if (!Combat::corpses_near(here, DIG_RANGE).empty())
        return;
    Vec2 at = Combat::clamp_walkable(here, here + Vec2(p->facing * 14, 6));
    auto* pile = new BonePile;
    pile->life = DIG_LIFE * Progression::monster_life(p->level);
    Combat::add_ground(pile, at);
    FxArt::bits(at, "bone"_id, "spark"_id, 8, {30, 90}, {0.3, 0.6}, 40);
    Combat::damage_text(at - Vec2(0, 14), "掘出尸体", {0.8, 0.9, 0.75});
}
