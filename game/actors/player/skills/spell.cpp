#include "game/actors/player/skills/spell.h"

#include "engine/tree/tree.h"
#include "game/actors/player/powers/powers.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {
constexpr double SPREAD = 0.2;          // rad between the projectiles of a volley
constexpr double HAND = 12, AHEAD = 8;  // px above the ground and in front of the hero, where projectiles start
}  // namespace

Spell::Spell(Player* player, Id id) : Skill(player, id) {
    const Dict& record = SkillDefs::info(id);
    elem = record.id("elem"_id);
    for (const Value& tag : record.list("tags"_id))
        tags.push_back(tag.id());
}

Id Spell::fx_elem() const { return SkillDefs::info(id).id("fx"_id, elem ? elem : "magic"_id); }
bool Spell::has_val(Id key) const { return SkillDefs::info(id).dict("vals"_id).has(key); }
double Spell::move_mult() const { return GameFeel::attack_move_ranged; }

// The price grows with the spell's level, which gear can raise. It is limited to the hero's maximum mana, so that he
// can cast the spell with full mana.
double Spell::price() const { return std::min(player->mana_points(val("cost"_id)), player->resource_cap()); }

double Spell::dmg(Id key) const { return player->spell_base() * val(key) / 100; }
double Spell::dur(Id key) const { return val(key) * player->duration_mult(tags); }
double Spell::hit(Actor* enemy, double amount, double knock) {
    return player->spell_hit(enemy, amount, elem, tags, this, knock);
}

// Attack speed also makes lightning spells without a cooldown faster, because the hero uses them like a basic attack.
double Spell::speed() const {
    return elem == "light"_id && !has_val("cd"_id) ? player->spam_speed() : player->cast_speed();
}

bool Spell::affordable() { return level() > 0 && player->can_pay(this, price() * player->cost_mult()); }

void Spell::_begin(SkillAim aim) {
    _aim = aim;
    _released = false;
    _begin_tick = tree().ticks();
    player->note_cast(this);
    _windup(aim);
    if (cast_big)
        FxSpell::sigil(player->global_position(), 20, fx_elem(), cast_time() + 0.35);
}

void Spell::_windup(SkillAim aim) {
    if (Vec2 dir = aim_direction(aim); std::abs(dir.x) > 0.1)
        player->set_facing(dir.x);
    player->rig->play({{cast_time(), -125, {-1, -2}}, {cast_time() + 0.06, -25, {3, 0}}});
    player->anim->pose_stretch = 1;
    player->set_pose("raise"_id);
}

void Spell::_update(double) {
    if (!_released && time >= cast_time()) {
        _released = recovering = true;
        player->anim->pose_stretch = 0;
        player->anim->kick(1.5);
        player->set_pose("cast"_id, 0.2);
        FxSpell::cast(player, fx_elem(), cast_big);
        if (cast_big)
            FxSpell::sigil(player->global_position(), 22, fx_elem(), 0.45);
        CastFactors::Scope now(id, player->powers->cast_factors.release(this, _begin_tick));
        release(_aim);
    }
    if (_released && time >= cast_time() + recover_time())
        finish();
}

Vec2 Spell::aim_point(SkillAim aim, double max_px) const {
    Vec2 here = player->global_position();
    if (aim)
        return Combat::clamp_walkable(here, here + *aim * max_px);
    Actor* target = player->current_target(max_px);
    return Combat::clamp_walkable(here,
                                  target ? target->global_position() : here + player->facing_dir() * (0.6 * max_px));
}

std::vector<Vec2> Spell::volley(Vec2 dir) const {
    bool shot = std::find(tags.begin(), tags.end(), "投射"_id) != tags.end();
    int count = 1 + (shot ? int(player->mstat("extra_proj"_id)) : 0);
    std::vector<Vec2> result;
    for (int i = 0; i < count; i++)
        result.push_back(dir.rotated((i - (count - 1) / 2.0) * SPREAD));
    return result;
}

Projectile* Spell::shoot(const Shot& shot, Vec2 dir, Projectile::HitCallback on_hit) {
    auto* missile = new Projectile;
    missile->friendly = missile->big = true;
    missile->kind = shot.kind;
    missile->art = shot.art;
    missile->dir = dir;
    missile->speed = shot.speed * TILE;
    missile->range_px = shot.range * TILE;
    missile->height = HAND;
    missile->level = player->level;
    missile->home = shot.home;
    missile->trail_elem = fx_elem();
    // The projectile remembers the damage factor of this cast for the moment when it hits. A spell can also shoot when
    // it isn't being released, as "ice_turret" does; then there is no factor to remember.
    bool cast_now = CastFactors::current_spell == id;
    missile->deal = [self = Ref<Spell>(this), on_hit = std::move(on_hit), spell = cast_now ? id : Id(),
                     worth = cast_now ? CastFactors::current_factor : 1](Actor* enemy, Vec2 at) {
        CastFactors::Scope now(spell, worth);
        if (self)
            on_hit(enemy, at);
    };
    if (std::find(tags.begin(), tags.end(), "投射"_id) != tags.end())
        missile->pierce_left = int(player->mstat("proj_pierce"_id));
    return Combat::add_air(missile, shot.from == NOWHERE ? player->global_position() + dir * AHEAD : shot.from);
}
