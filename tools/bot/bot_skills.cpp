#include "game/actors/monsters/monster.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/necro/raised_dead.h"
#include "game/combat/combat.h"
#include "game/core/skill_slots.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/tide.h"
#include "tools/bot/bot.h"
#include "tools/played.h"

#include <algorithm>

// When the automatic player uses which skill, according to the rules of his class.

namespace {

constexpr double PAUSE = 0.4;  // s between two decisions for the same skill, to see its effect first
// px: how far the longest drag aims, for skills without a range of their own.
constexpr double FULL_DRAG = 6 * Skill::TILE;
constexpr double SHIELD_LOW = 0.3;  // share of its points

double reach_of(const Skill* skill) {
    double own = skill->val("range"_id) * Skill::TILE;
    return own > 0 ? own : FULL_DRAG;
}

int crowd(const std::vector<Monster*>& enemies, Vec2 at, const BotClass::Use& use) {
    int sum = 0;
    for (const Monster* enemy : enemies)
        if (enemy->position().distance_to(at) < use.near + enemy->radius)
            sum += use.great && (enemy->elite || enemy->champion || enemy->is_boss()) ? 3 : 1;
    return sum;
}

}  // namespace

void Bot::_choose_skills(Decision& decision, const std::vector<Monster*>& enemies) {
    Vec2 here = _hero->position();
    double health = _hero->life / _hero->max_life / _healable_share,
           mana = _hero->resource / std::max(_hero->resource_cap(), 1.0);
    // `slam` includes a step.
    static const std::set<Id> MOVE = {"leap", "teleport", "void_step", "gale_step", "rebound", "blade_dance", "slam"};
    static const std::set<Id> JUMP = {"leap", "void_step", "rebound", "blade_dance"};  // jump to the nearest enemy
    // He must stay where he is, or go where the land sends him.
    bool stays = (Tide::current && Tide::current->until_flood() < 5) || _errand().finite() ||
                 tide_blocks(here, here.direction_to(enemies.front()->position())) || boss_water_near(here);
    // A jump to the boss would end in the middle of its attack.
    bool strikes = enemies.front()->is_boss() && !_safe(enemies.front()->position());
    for (const BotClass::Use& use : _class->uses) {
        if ((stays && MOVE.contains(use.skill)) ||
            (strikes && use.aim != BotClass::Use::AWAY && JUMP.contains(use.skill)))
            continue;
        int slot = SkillSlots::slot_of(use.skill);
        Skill* skill = slot > 0 ? _world->hud->slot_skill(slot) : nullptr;
        bool on = slot == _striking;
        if (!skill || !skill->can_use() || health > use.life ||
            (!on && (mana < use.mana || _clock - _asked[use.skill] < PAUSE)) || _is_active(skill, enemies.front()))
            continue;
        Vec2 aim;
        if (use.aim == BotClass::Use::CORPSE) {
            Vec2 body = _corpse_among(enemies, use);
            if (!body.finite())
                continue;
            aim = ((body - here) / FULL_DRAG).limit_length();
        } else if (crowd(enemies, here, use) < use.crowd) {
            continue;
        } else if (use.aim == BotClass::Use::AWAY) {
            Vec2 refuge = _refuge(enemies, reach_of(skill));
            if (!refuge.finite())
                continue;
            aim = here.direction_to(refuge);
        }
        if (use.hold > 0) {
            if (on && _clock - _strike_t > use.hold)
                continue;
            decision.strike = slot;
            return;
        }
        if (!decision.skill) {  // and continue: the other hand may hold a button as well
            decision.skill = slot;
            decision.aim = aim;
            _asked[use.skill] = _clock;
        }
    }
}

bool Bot::_jump(Decision& decision, Vec2 to) const {
    constexpr double WORTH = 70;  // px
    Vec2 way = to - _hero->position() - _upcoming_move();
    for (Id id : {"leap"_id, "teleport"_id}) {
        int slot = SkillSlots::slot_of(id);
        Skill* skill = slot > 0 ? _world->hud->slot_skill(slot) : nullptr;
        if (!skill || !skill->can_use() || way.length() < WORTH || way.length() > reach_of(skill))
            continue;
        decision.skill = slot;
        decision.aim = way / reach_of(skill);
        return true;
    }
    return false;
}

bool Bot::_summon() {
    for (const BotClass::Use& use : _class->uses) {
        int slot = SkillSlots::slot_of(use.skill);
        Skill* skill = use.early && slot > 0 ? _world->hud->slot_skill(slot) : nullptr;
        if (!skill || !skill->can_use() || _is_active(skill, nullptr))
            continue;
        _stick({});
        _tap_button(_world->hud->slot_btn(slot));
        _pass(0.4);
        return true;
    }
    return false;
}

bool Bot::_is_active(const Skill* skill, const Monster* enemy) const {
    auto called = [skill](Id kind) {
        return int(raised_dead::alive(kind).size()) >= std::max(int(skill->val("count"_id)), 1);
    };
    Id id = skill->id;
    if (id == "mana_shield"_id)
        return _hero->mana_shield.points() > SHIELD_LOW * _hero->mana_shield.full_points();
    if (id == "raise_skeleton"_id)
        return called("warrior"_id);
    if (id == "raise_archer"_id)
        return called("archer"_id);
    if (id == "bone_golem"_id)
        return called("golem"_id);
    if (id == "trap_circle"_id)
        return enemy && _hero->ranger->in_trap(enemy);
    return skill->lit() || skill->time_left() > 1 || (enemy && enemy->cursed(id));
}

// The corpse with the most enemies around it.
Vec2 Bot::_corpse_among(const std::vector<Monster*>& enemies, const BotClass::Use& use) const {
    Vec2 best = NOWHERE;
    int most = use.crowd - 1;
    for (Node2D* body : Combat::corpses_near(_hero->position(), FULL_DRAG))
        if (int there = crowd(enemies, body->global_position(), use); there > most) {
            most = there;
            best = body->global_position();
        }
    return best;
}

// The position at that distance with the fewest enemies nearby.
Vec2 Bot::_refuge(const std::vector<Monster*>& enemies, double far) const {
    Vec2 here = _hero->position(), best = NOWHERE;
    double most = 0;
    for (int i = 0; i < 12; i++) {
        Vec2 at = here + Vec2::from_angle(i * TAU / 12) * far;
        if (!_safe(at) || !Combat::line_clear(here, at, true))
            continue;
        double free = INFINITY;
        for (const Monster* enemy : enemies)
            free = std::min(free, double(enemy->position().distance_to(at)));
        if (free > most) {
            most = free;
            best = at;
        }
    }
    return best;
}
