#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/gear_procs.h"
#include "game/actors/player/gifts/eye_gifts.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/combat/ice_spire.h"
#include "game/combat/soul_orb.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_ring.h"
#include "game/fx/fx_spell.h"

namespace {
constexpr int SPIRE_EVERY = 5;
constexpr double SPIRE_RANGE = 224, SPIRE_R = 38.4, SPIRE_DMG = 2, SPIRE_FREEZE = 1.5, SPIRE_FALL = 0.45;
constexpr int PLAGUE_EVERY = 5;
constexpr double PLAGUE_RANGE = 256, PLAGUE_R = 48, PLAGUE_DMG = 2.5, PLAGUE_SPEED = 224, PLAGUE_TURN = 5, PLAGUE_LIFE = 2.5;
constexpr int LATE_BELL_EVERY = 6;
constexpr double LATE_BELL_R = 96, LATE_BELL_DMG = 0.8;
constexpr int STAR_EVERY = 10;
constexpr double STAR_TIME = 1, STAR_MULT = 3, TRI_TIME = 1, TRI_SHOCK = 3, SWITCH_TIME = 3;
constexpr double COIN_R = 80, COIN_DMG = 0.5, COIN_GAP = 0.4;
constexpr int COIN_MAX = 4;
constexpr int CHAIN_EVERY = 5, CHAIN_EVERY_WEAK = 8;
constexpr double EMBER_MANA = 0.015, EMBER_MANA_WEAK = 0.01;
constexpr int EMBER_PER_STRIKE = 3;

const Tags AREA = {"范围"};
const std::vector<Id> BONE_MAGIC = {"bone_teeth", "bone_spear", "bone_spirit", "corpse_explosion"};

bool in(const std::vector<Id>& list, Id id) { return std::find(list.begin(), list.end(), id) != list.end(); }
}  // namespace

Actor* GearProcs::_target(double range) const {
    for (Actor* target : {p->current_target(range), Combat::nearest(p->global_position(), range)})
        if (target && !target->dead && Combat::awake(target) && target->distance_to(p) - target->radius <= range)
            return target;
    return nullptr;
}

// An area hit, in the reference damage of spells.
void GearProcs::_blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then) {
    for (Actor* enemy : Combat::in_circle(at, r)) {
        p->spell_hit(enemy, p->spell_avg() * share, elem, AREA);
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead && then)
            then(monster);
    }
}

void GearProcs::on_cast(Skill* skill) {
    if (in(BONE_MAGIC, skill->id))
        _every("plague_skull"_id, PLAGUE_EVERY, [this] { return _plague_skull(); });
    if (SkillDefs::is_bone(skill->id))
        _every("pain_gaze"_id, EyeGifts::PAIN_EVERY, [this] { return EyeGifts::pain_gaze(p); });
    const Spell* spell = dynamic_cast<const Spell*>(skill);
    Id elem = spell ? spell->elem : Id();
    if (!elem)
        return;

    bool switched = _last_elem && _last_elem != elem;
    auto favour = [&](Favour& spell, bool now, double seconds, Id look) {
        if (now) {
            spell = {skill, seconds};
            FxArt::proc(p, look);
        } else if (skill != spell.skill) {
            spell = {};
        }
    };
    favour(_switched, switched && p->passive("alternation"_id) > 0, SWITCH_TIME, elem);
    favour(_tri, switched && p->has_effect("tri_element"_id), TRI_TIME, "phys"_id);
    _last_elem = elem;
    if (elem == "cold"_id)
        _every("demon_spire"_id, SPIRE_EVERY, [this] { return _ice_spire(); });
    _every("late_bell"_id, LATE_BELL_EVERY, [this] { return _late_bell(), true; });
    _every("star_burst"_id, STAR_EVERY, [&] { return _star(skill), true; });
}

double GearProcs::switch_mult(const Skill* source) const {
    return _switched.holds(source) ? 1 + p->pval("alternation"_id, "dmg"_id) / 100 : 1;
}
double GearProcs::star_mult(const Skill* source) const { return _starred.holds(source) ? STAR_MULT : 1; }

bool GearProcs::_plague_skull() {
    Actor* target = _target(PLAGUE_RANGE);
    if (!target)
        return false;
    FxArt::proc(p, "poison"_id);
    Sfx::play("soul_orb_launch"_id, -6);
    auto* skull = new SoulOrb;
    skull->hunts = true;
    skull->target = target;
    skull->dir = p->global_position().direction_to(target->global_position());
    skull->speed = PLAGUE_SPEED;
    skull->turn = PLAGUE_TURN;
    skull->life = PLAGUE_LIFE;
    skull->seek_r = PLAGUE_RANGE;
    skull->lift = 14;
    skull->on_hit_target = [me = Ref<GearProcs>(this)](Actor*, Vec2 at) {
        if (me && !me->p->dead)
            me->_blast(at, PLAGUE_R, PLAGUE_DMG, "poison"_id);
    };
    Combat::add_air(skull, p->global_position() + Vec2(0, 1));
    return true;
}

bool GearProcs::_ice_spire() {
    Actor* target = _target(SPIRE_RANGE);
    if (!target)
        return false;
    FxArt::proc(p, "cold"_id);
    auto* spire = new IceSpire;
    spire->brief = true;
    spire->fall = SPIRE_FALL;
    spire->radius = SPIRE_R;
    spire->follow = target;
    spire->on_land = [this, hero = Ref<Player>(p)](Vec2 at, double r) {
        if (hero && !hero->dead)
            _blast(at, r, SPIRE_DMG, "cold"_id, [](Monster* monster) { monster->freeze(SPIRE_FREEZE); });
    };
    spire->set_position(target->global_position());
    p->parent()->add_child(spire);
    return true;
}

void GearProcs::_late_bell() {
    Vec2 at = p->global_position();
    Sfx::play("bell_toll"_id, -2);
    auto* ring = new FxRing;
    ring->r0 = 8;
    ring->r1 = LATE_BELL_R;
    ring->frames = 7;
    ring->fps = 16;
    ring->echo = true;
    ring->colors = FxLib::GOLD;
    Combat::add_ground(ring, at);
    FxLib::glow(at, LATE_BELL_R * 0.6, FxLib::GOLD[1], true);
    GameFeel::shake(0.25);
    for (Actor* enemy : Combat::in_circle(at, LATE_BELL_R)) {
        enemy->stun(1);
        p->spell_hit(enemy, p->spell_avg() * LATE_BELL_DMG, {}, AREA);
    }
}

void GearProcs::_star(Skill* spell) {
    _starred = {spell, STAR_TIME};
    FxArt::proc(p, "light"_id, true);
    FxSpell::burst(p->global_position(), 20, "light"_id);
    Combat::damage_text(p->center() - Vec2(0, 22), "门后之星", {1, 0.92, 0.7});
}

int GearProcs::chain_extra() {
    int extra = 0;
    _every("chain_rapid"_id, p->full_effect("chain_rapid"_id) ? CHAIN_EVERY : CHAIN_EVERY_WEAK, [&] { return extra = 1; });
    return extra;
}

// --- what follows a hit

void GearProcs::on_spell_hit(Actor* target, double dealt, Id elem, bool crit, const Skill* source, bool raw) {
    if (crit && dealt > 0)
        _coins(target);
    if (Monster* monster = dynamic_cast<Monster*>(target); monster && !monster->dead)
        _elem_marks(monster, elem, source);
    if (!raw)
        _echo.strike(p, *p->stats, target, dealt, [this](Actor* again, double amount) { p->effect_damage(again, amount, "fx:echo_strike"); });
}

// The spell that switched element leaves the marks of the two others, a star those of all three.
void GearProcs::_elem_marks(Monster* monster, Id elem, const Skill* source) {
    bool star = _starred.holds(source);
    if (!star && !_tri.holds(source))
        return;
    if (star || elem != "fire"_id)
        p->ignite(monster, 1);
    if (star || elem != "cold"_id)
        monster->chill(Player::CHILL_SLOW, p->chill_time());
    if (star || elem != "light"_id)
        monster->shock(TRI_SHOCK);
}

void GearProcs::_coins(Actor* target) {
    if (_coin_wait > 0 || !p->has_effect("kamen_coins"_id))
        return;
    _coin_wait = COIN_GAP;
    Sfx::play("coins"_id, -4);
    FxArt::spark_hit(target->center(), "gold"_id, {0, -1}, 5);
    int left = COIN_MAX;
    for (Actor* enemy : Combat::in_circle(target->global_position(), COIN_R)) {
        if (enemy == target || enemy->dead)
            continue;
        if (left-- == 0)
            break;
        if (Monster* monster = dynamic_cast<Monster*>(enemy))
            monster->chill(Player::CHILL_SLOW, p->chill_time());
        FxArt::spark_hit(enemy->center(), "cold"_id, target->global_position().direction_to(enemy->global_position()));
        p->spell_hit(enemy, p->spell_avg() * COIN_DMG, "cold"_id, AREA);
    }
}

void GearProcs::on_spell_kill(Id elem, const Skill* source) {
    Id effect;
    const Spell* spell = dynamic_cast<const Spell*>(source);
    if (p->has_effect("ember_kill_mana"_id) &&
        (elem == "fire"_id || (p->cdef->id == "necro"_id && spell && !SkillDefs::is_basic(spell->id))))
        effect = "ember_kill_mana"_id;
    else if (p->has_effect("watch_kill_mana"_id) && source && in(BONE_MAGIC, source->id))
        effect = "watch_kill_mana"_id;
    else
        return;
    if (_ember.take(EMBER_PER_STRIKE))
        p->gain_resource(p->resource_cap() * (p->full_effect(effect) ? EMBER_MANA : EMBER_MANA_WEAK) * p->effect_k(effect));
}
