#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/anim/weapon_rig.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/gifts/brood_gifts.h"
#include "game/actors/player/gifts/eye_gifts.h"
#include "game/actors/player/player.h"
#include "game/actors/player/set_fx.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/bone_pile.h"
#include "game/combat/combat.h"
#include "game/combat/guide_axe.h"
#include "game/core/game_feel.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/fx/fx_afterimage.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_atmos.h"
#include "game/fx/fx_bolt.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_ring.h"
#include "game/fx/fx_spell.h"
#include "game/world/frost.h"

// What the hero's gear does by itself: every so many casts or blows, on a crit, on a kill. A
// counter whose effect needs a target waits at its number until there is one.
namespace {
constexpr double KING_EVERY = 100;                      // rage
constexpr double KING_RANGE = 192, KING_SPEED = 256, KING_DMG = 2;
constexpr int KING_BONES = 16;
constexpr int SPIRE_EVERY = 5;
constexpr double SPIRE_RANGE = 224, SPIRE_R = 38.4, SPIRE_DMG = 2, SPIRE_FREEZE = 1.5, SPIRE_FALL = 0.45;
constexpr int PLAGUE_EVERY = 5;
constexpr double PLAGUE_RANGE = 256, PLAGUE_R = 48, PLAGUE_DMG = 2.5, PLAGUE_SPEED = 224;
constexpr int LATE_BELL_EVERY = 6;
constexpr double LATE_BELL_R = 96, LATE_BELL_DMG = 0.8;
constexpr int STAR_EVERY = 10;
constexpr double STAR_TIME = 1, TRI_TIME = 1, TRI_SHOCK = 3, ALT_TIME = 3;
constexpr double COIN_R = 80, COIN_DMG = 0.5;
constexpr int COIN_MAX = 4, COIN_GAP = 400;             // ms
constexpr int AXE_EVERY = 6;
constexpr double LOCK_STACK = 0.03, LOCK_TIME = 5;
constexpr int LOCK_MAX = 10;
constexpr double STRIKE_MULT = 0.6;
constexpr double WHIRL_RAGE = 2;
constexpr int WHIRL_RAGE_MAX = 3;
constexpr double CHAIN_TICK = 0.5, CHAIN_TICK_WEAK = 1, CHAIN_RANGE = 128, CHAIN_MULT = 0.3;
constexpr int CHAIN_TARGETS = 3, CHAIN_TARGETS_WEAK = 2;
constexpr int CHAIN_RAPID_EVERY = 5, CHAIN_RAPID_EVERY_WEAK = 8;
constexpr double EMBER_MANA = 0.015, EMBER_MANA_WEAK = 0.01;
constexpr int EMBER_PER_STRIKE = 3;
constexpr double KILL_HEAL = 0.03, AUTO_WARCRY = 0.1;
constexpr double SPIRIT_TIME = 4, SPIRIT_GHOST = 0.12;
constexpr Color SPIRIT_COLOR{0.5, 0.95, 1};
constexpr double DIG_RANGE = 128, DIG_COMBAT = 5, DIG_TIME = 3, DIG_LIFE = 0.6;
constexpr int CROSS_EVERY = 4;
constexpr double CROSS_MULT = 2.5;
constexpr double SWORD_ECHO = 0.08;

const Tags AREA = {"范围"};
const std::vector<Id> PLAGUE_SKILLS = {"bone_teeth", "bone_spear", "bone_spirit", "corpse_explosion"};
const std::vector<Id>& WATCH_SKILLS = PLAGUE_SKILLS;

bool in(const std::vector<Id>& list, Id id) { return std::find(list.begin(), list.end(), id) != list.end(); }
Monster* living(Actor* target) {
    Monster* monster = dynamic_cast<Monster*>(target);
    return monster && !monster->dead ? monster : nullptr;
}
int64_t in_ms(double seconds) { return Clock::ms() + int64_t(seconds * 1000); }
}  // namespace

bool Player::_spirit_on() const { return Clock::ms() < _spirit_until; }

Actor* Player::_proc_target(double range) {
    for (Actor* target : {current_target(range), Combat::nearest(global_position(), range)})
        if (target && !target->dead && Combat::awake(target) && target->distance_to(this) - target->radius <= range)
            return target;
    return nullptr;
}

// An area hit of a proc, in the reference damage of spells.
void Player::_proc_blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then) {
    for (Actor* enemy : Combat::in_circle(at, r)) {
        spell_hit(enemy, spell_avg() * share, elem, AREA);
        if (Monster* monster = living(enemy); monster && then)
            then(monster);
    }
}

// --- casts

void Player::note_cast(Skill* skill) {
    setfx->on_cast(skill);
    if (in(PLAGUE_SKILLS, skill->id) && has_effect("plague_skull"_id) && (_plague_n = std::min(_plague_n + 1, PLAGUE_EVERY)) >= PLAGUE_EVERY)
        _plague_skull();
    if (in(SetFx::BONE_SKILLS, skill->id) && has_effect("pain_gaze"_id)) {
        _pain_n = std::min(_pain_n + 1, EyeGifts::PAIN_EVERY);
        if (_pain_n >= EyeGifts::PAIN_EVERY && EyeGifts::pain_gaze(this))
            _pain_n = 0;
    }
    const Spell* spell = dynamic_cast<const Spell*>(skill);
    Id elem = spell ? spell->elem : Id();
    if (!elem)
        return;
    if (elem == "fire"_id && Frost::current)
        Frost::current->on_fire_cast();

    bool switched = _last_elem && _last_elem != elem;
    if (switched && passive("alternation"_id) > 0) {
        _alt_skill = skill;
        _alt_left = ALT_TIME;
        FxArt::proc(this, elem);
    } else if (skill != _alt_skill) {
        _alt_skill = nullptr;
    }
    if (elem == "cold"_id && has_effect("demon_spire"_id) && (_spire_n = std::min(_spire_n + 1, SPIRE_EVERY)) >= SPIRE_EVERY)
        _ice_spire();
    if (has_effect("late_bell"_id) && ++_late_n >= LATE_BELL_EVERY) {
        _late_n = 0;
        _late_bell();
    }
    if (has_effect("star_burst"_id) && ++_star_n >= STAR_EVERY) {
        _star_n = 0;
        _star_skill = skill;
        _star_left = STAR_TIME;
        FxArt::proc(this, "light"_id, true);
        FxSpell::burst(global_position(), 20, "light"_id);
        Combat::damage_text(center() - Vec2(0, 22), "门后之星", {1, 0.92, 0.7});
    }
    if (switched && has_effect("tri_element"_id)) {
        _tri_skill = skill;
        _tri_left = TRI_TIME;
        FxArt::proc(this, "phys"_id);
    } else if (skill != _tri_skill) {
        _tri_skill = nullptr;
    }
    _last_elem = elem;
}

void Player::_plague_skull() {
    Ref<Actor> target = _proc_target(PLAGUE_RANGE);
    if (!target)
        return;
    _plague_n = 0;
    FxArt::proc(this, "poison"_id);
    FxArt::wisp(center(), target, "toxic"_id);
    Sfx::play("soul_orb_launch"_id, -6);
    after(distance_to(target) / PLAGUE_SPEED, [this, target] {
        if (dead || !target)
            return;
        FxSpell::burst(target->global_position(), PLAGUE_R, "poison"_id);
        _proc_blast(target->global_position(), PLAGUE_R, PLAGUE_DMG, "poison"_id);
    });
}

void Player::_ice_spire() {
    Ref<Actor> target = _proc_target(SPIRE_RANGE);
    if (!target)
        return;
    _spire_n = 0;
    FxArt::proc(this, "cold"_id);
    after(SPIRE_FALL, [this, target] {
        if (dead || !target)
            return;
        Vec2 at = target->global_position();
        FxLib::ice_pillars(at, SPIRE_R);
        _proc_blast(at, SPIRE_R, SPIRE_DMG, "cold"_id, [](Monster* monster) { monster->freeze(SPIRE_FREEZE); });
    });
}

void Player::_late_bell() {
    Sfx::play("bell_toll"_id, -2);
    auto* ring = new FxRing;
    ring->r0 = 8;
    ring->r1 = LATE_BELL_R;
    ring->frames = 7;
    ring->fps = 16;
    ring->echo = true;
    ring->colors = FxLib::GOLD;
    Combat::add_ground(ring, global_position());
    FxLib::glow(global_position(), LATE_BELL_R * 0.6, FxLib::GOLD[1], true);
    GameFeel::shake(0.25);
    for (Actor* enemy : Combat::in_circle(global_position(), LATE_BELL_R)) {
        enemy->stun(1);
        spell_hit(enemy, spell_avg() * LATE_BELL_DMG, {}, AREA);
    }
}

// The spell that switched element leaves the marks of the two others, a star those of all three.
void Player::_elem_marks(Actor* target, Id elem, const Skill* source) {
    Monster* monster = living(target);
    if (!monster || !source)
        return;
    bool star = source == _star_skill && _star_left > 0;
    if (!star && !(source == _tri_skill && _tri_left > 0))
        return;
    if (star || elem != "fire"_id)
        ignite(monster, 1);
    if (star || elem != "cold"_id)
        monster->chill(CHILL_SLOW, chill_time());
    if (star || elem != "light"_id)
        monster->shock(TRI_SHOCK);
}

int Player::chain_rapid_extra() {
    int every = full_effect("chain_rapid"_id) ? CHAIN_RAPID_EVERY : CHAIN_RAPID_EVERY_WEAK;
    if (!has_effect("chain_rapid"_id) || ++_chain_n < every)
        return 0;
    _chain_n = 0;
    return 1;
}

void Player::_coins(Actor* target) {
    if (!has_effect("kamen_coins"_id) || Clock::ms() < _coin_at + COIN_GAP)
        return;
    _coin_at = Clock::ms();
    Sfx::play("coins"_id, -4);
    FxArt::spark_hit(target->center(), "gold"_id, {0, -1}, 5);
    int left = COIN_MAX;
    for (Actor* enemy : Combat::in_circle(target->global_position(), COIN_R)) {
        if (enemy == target || enemy->dead)
            continue;
        if (left-- == 0)
            break;
        if (Monster* monster = living(enemy))
            monster->chill(CHILL_SLOW, chill_time());
        FxArt::spark_hit(enemy->center(), "cold"_id, target->global_position().direction_to(enemy->global_position()));
        spell_hit(enemy, spell_avg() * COIN_DMG, "cold"_id, AREA);
    }
}

// --- blows

void Player::show_echo(Actor* target) {
    Sfx::play("hit_light"_id);
    FxArt::spark_hit(target->center(), "cold"_id, {0, -1});
    FxArt::flash(target->center(), "cold"_id, 30);
    Combat::damage_text(target->center() - Vec2(0, 18), "回响", {0.75, 0.82, 1});
}

void Player::_echo_strike(Actor* target, double amount) {
    if (!has_effect("echo_strike"_id) || _echo_cd > 0 || amount <= 0 || target->dead)
        return;
    _echo_cd = (full_effect("echo_strike"_id) ? ECHO_STRIKE_CD : ECHO_STRIKE_CD_WEAK) / effect_k("echo_strike"_id);
    FxArt::spark_hit(target->center(), "cold"_id, {0, -1});
    after(ECHO_STRIKE_DELAY, [this, amount, target = Ref<Actor>(target)] {
        if (dead || !target || target->dead)
            return;
        show_echo(target);
        effect_damage(target, amount * ECHO_STRIKE_MULT, "fx:echo_strike");
    });
}

void Player::_weapon_procs(Actor* target, double amount) {
    if (!stats || stats->effects.empty())
        return;
    _echo_strike(target, amount);
    if (_spirit_on() && Clock::ms() >= _spirit_ghost_at) {
        _spirit_ghost_at = in_ms(SPIRIT_GHOST);
        FxAfterimage::snapshot(this, SPIRIT_COLOR);
    }
    if (has_effect("guide_axe"_id) && _axe_key != Strike::now()) {
        _axe_key = Strike::now();
        if (++_axe_n >= AXE_EVERY) {
            _axe_n = 0;
            Vec2 dir = global_position().direction_to(target->global_position());
            auto* axe = new GuideAxe;
            axe->dir = dir == Vec2() ? facing_dir() : dir;
            axe->damage = _weapon_avg() * power_mult();
            axe->src = "fx:guide_axe";
            axe->set_position(position() - Vec2(0, 2));
            parent()->add_child(axe);
            Sfx::play("brute_swing"_id, -6);
        }
    }
    if (Monster* monster = living(target); monster && has_effect("lockbreaker"_id) && (monster->heavy() || monster->champion)) {
        int stacks = monster->mark("lock_until"_id).num() > double(Clock::ms()) ? monster->mark("lock_n"_id).whole() : 0;
        stacks = std::min(stacks + 1, LOCK_MAX);
        monster->set_mark("lock_n"_id, stacks);
        monster->set_mark("lock_until"_id, in_ms(LOCK_TIME));
        monster->apply_vulnerable(LOCK_STACK * stacks, LOCK_TIME);
        if (stacks == LOCK_MAX)
            FxArt::spark_hit(monster->center(), "gold"_id, {0, -1}, 6);
    }
    if (!action)
        return;
    if (action->id == "bash"_id && has_effect("bash_lightning_strike"_id)) {
        FxBolt::link(target->center() - Vec2(0, 120), {}, target, 0.2);
        FxArt::zaps(target->center(), "light"_id, 3, 8);
        FxArt::flash(target->center(), "light"_id, 40);
        effect_damage(target, amount * STRIKE_MULT, "fx:bash_lightning_strike");
    }
    if (action->id == "whirlwind"_id && has_effect("whirlwind_hit_rage"_id)) {
        if (_whirl_key != Strike::now()) {
            _whirl_key = Strike::now();
            _whirl_rage_n = 0;
        }
        if (_whirl_rage_n++ < WHIRL_RAGE_MAX)
            gain_resource(WHIRL_RAGE);
    }
}

// Every so many switches of the hands the next blow is struck with both.
void Player::_cross_slash() {
    if (!has_effect("cross_slash"_id) || ++_cross_n < CROSS_EVERY)
        return;
    _cross_n = 0;
    weapon.dmg *= 1 + (CROSS_MULT - 1) * effect_k("cross_slash"_id);
    rig->swing_off();
    Combat::damage_text(center() - Vec2(0, 22), "交叉斩", DemonKit::FEL_COLOR);
    Sfx::play("shadow_claw"_id, -4);
}

void Player::sword_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {
    if (weapon_kind() != "sword"_id || passive("m_sword"_id) <= 0 || targets.empty())
        return;
    if (++_sword_n < std::max(int(pval("m_sword"_id, "every"_id)), 1))
        return;
    _sword_n = 0;
    _echoes.push_back({SWORD_ECHO, {targets.begin(), targets.end()}, mult, dir});
}

void Player::_serve_echoes(double delta) {
    if (_echoes.empty())
        return;
    std::vector<SwordEcho> due;
    for (SwordEcho& echo : _echoes)
        if ((echo.left -= delta) <= 0)
            due.push_back(echo);
    std::erase_if(_echoes, [](const SwordEcho& echo) { return echo.left <= 0; });
    for (const SwordEcho& echo : due) {
        FxArt::slash(center(), echo.dir.rotated(0.35));
        Sfx::play("swing_light"_id, 2);
        HitContext context("sk:m_sword");
        for (const Ref<Actor>& target : echo.targets)
            if (target && !target->dead) {
                deal_damage(target, echo.mult, 4, echo.dir);
                FxArt::melee_hit(target, echo.dir, false, "rage"_id);
            }
    }
}

// --- kills

void Player::_on_kill(Actor* target) {
    if (has_effect("kill_heal"_id) && setfx->can_heal())
        life = std::min(life + max_life * KILL_HEAL, max_life);
    if (has_effect("kill_auto_warcry"_id) && Random::shared().chance(AUTO_WARCRY)) {
        Skill* warcry = skill("warcry"_id);
        if (!warcry) {
            if (!_auto_warcry)
                _auto_warcry = SkillDefs::make(this, "warcry"_id);
            warcry = _auto_warcry.get();
        }
        if (warcry)
            warcry->shout(true);
    }
    if (has_effect("spirit_frenzy"_id)) {
        if (!_spirit_on()) {
            anim->flash(0.15, SPIRIT_COLOR);
            FxArt::ring(global_position(), "cold"_id, 64);
            FxArt::flash(global_position(), "cold"_id, 60);
            _rise_text("英魂", SPIRIT_COLOR);
            Sfx::play("warcry"_id, -8);
        }
        _spirit_until = in_ms(SPIRIT_TIME);
    }
    if (has_effect("brood_feed"_id))
        BroodGifts::on_kill(this, target);
}

void Player::_kill_mana(Id elem, const Skill* source) {
    Id effect;
    const Spell* spell = dynamic_cast<const Spell*>(source);
    if (has_effect("ember_kill_mana"_id) &&
        (elem == "fire"_id || (cdef->id == "necro"_id && spell && !SkillDefs::is_basic(spell->id))))
        effect = "ember_kill_mana"_id;
    else if (has_effect("watch_kill_mana"_id) && source && in(WATCH_SKILLS, source->id))
        effect = "watch_kill_mana"_id;
    else
        return;
    if (_ember_key != Strike::now()) {
        _ember_key = Strike::now();
        _ember_n = 0;
    }
    if (_ember_n++ < EMBER_PER_STRIKE)
        gain_resource(resource_cap() * (full_effect(effect) ? EMBER_MANA : EMBER_MANA_WEAK) * effect_k(effect));
}

// --- rage spent, and what goes on by itself

void Player::_king_bones(double spent) {
    if (spent <= 0 || cdef->id != "berserker"_id || !has_effect("king_bones"_id))
        return;
    _king_spent += spent;
    if (_king_spent < KING_EVERY)
        return;
    Actor* near = Combat::nearest(global_position(), KING_RANGE);
    if (!near || near->dead || !Combat::awake(near)) {
        _king_spent = KING_EVERY;
        return;
    }
    _king_spent -= KING_EVERY;
    FxArt::ring(global_position(), "bone"_id, 48);
    FxArt::bits(center(), "bone"_id, "spark"_id, KING_BONES, {KING_SPEED * 0.94, KING_SPEED * 1.06}, {0.5, 0.62});
    anim->flash(0.12);
    Sfx::play("bone_storm"_id, -6);
    for (Actor* enemy : Combat::in_circle(global_position(), KING_RANGE)) {
        if (!Combat::awake(enemy))
            continue;
        after(distance_to(enemy) / KING_SPEED, [this, target = Ref<Actor>(enemy)] {
            if (dead || !target || target->dead)
                return;
            effect_damage(target, _weapon_avg() * KING_DMG, "fx:king_bones");
            target->knockback(global_position().direction_to(target->global_position()), 8);
        });
    }
}

void Player::_tick_procs(double delta) {
    if (!action || action->id != "whirlwind"_id || !has_effect("whirlwind_chain_lightning"_id)) {
        _chain_t = 0;
    } else if ((_chain_t -= delta) <= 0) {
        Id effect = "whirlwind_chain_lightning";
        bool full = full_effect(effect);
        _chain_t = (full ? CHAIN_TICK : CHAIN_TICK_WEAK) / effect_k(effect);
        std::vector<Actor*> chain = Combat::in_circle(global_position(), CHAIN_RANGE);
        chain.resize(std::min(chain.size(), size_t(full ? CHAIN_TARGETS : CHAIN_TARGETS_WEAK)));
        Vec2 from = global_position() - Vec2(0, 10);
        for (Actor* enemy : chain) {
            FxBolt::link(from, {}, enemy, 0.2);
            FxArt::zaps(enemy->center(), "light"_id, 2, 6);
            from = enemy->center();
            effect_damage(enemy, _weapon_avg() * CHAIN_MULT, "fx:whirlwind_chain_lightning");
        }
    }

    if (!has_effect("dig_corpse"_id) || Combat::town || _since_combat > DIG_COMBAT) {
        _dig_t = DIG_TIME;
    } else if ((_dig_t -= delta) <= 0) {
        _dig_t = DIG_TIME;
        if (!Combat::corpses_near(global_position(), DIG_RANGE).empty())
            return;
        Vec2 at = Combat::clamp_walkable(global_position(), global_position() + Vec2(facing * 14, 6));
        auto* pile = new BonePile;
        pile->life = DIG_LIFE * Progression::monster_life(level);
        Combat::add_ground(pile, at);
        FxArt::bits(at, "bone"_id, "spark"_id, 8, {30, 90}, {0.3, 0.6}, 40);
        Combat::damage_text(at - Vec2(0, 14), "掘出尸体", {0.8, 0.9, 0.75});
    }
}

void Player::on_minion_strike(Actor* enemy) {
    if (!dead && has_effect("demon_whisper"_id))
        EyeGifts::whisper(this, enemy, setfx->minion_pct().y);
}

double Player::minion_life_x() const { return has_effect("eye_flesh"_id) ? EyeGifts::FLESH_X : 1; }
