#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/actors/player/player.h"
#include "game/combat/poison.h"
#include "game/combat/projectile.h"
#include "game/defs/monster_defs.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/ground.h"

namespace {
// A monster that may shoot now, see `claim_shot`.
struct ShotClaim {
    Ref<Monster> who;
    double until;  // game time, s
};
std::vector<ShotClaim> claims;
}  // namespace

bool Monster::hit_player(Actor* target, double ratio, double knock, Vec2 dir, Id move) {
    ratio *= damage_mult;
    if (cursed("decrepify"_id))
        ratio *= 1 - DECREPIFY_DAMAGE;
    if (!Combat::hurt_friend(target, {.ratio = ratio,
                                      .level = level,
                                      .from = global_position(),
                                      .elem = elem_of(move),
                                      .attacker = this,
                                      .sender_kind = is_boss() ? EnemyHit::BOSS : EnemyHit::MONSTER}))
        return false;
    if (target == Combat::player && def.has("chill"_id))
        Ground::here().warm(-def.num("chill"_id));
    if (MonsterAffixes::has(this, "leech"_id))
        MonsterAffixes::leech(this);
    if (List slow = def.list("hit_slow"_id); slow.size() == 2) {
        target->apply_slow(slow[0].num(), slow[1].num());
        FxLib::glow(target->center(), 9, {0.7, 0.92, 1.0});
    }
    if (List poison = def.list("hit_poison"_id); poison.size() == 2)
        Poison::apply(target, poison[0].num(), poison[1].num(), level);
    if (List burn = def.list("hit_burn"_id); burn.size() == 2)
        Poison::apply(target, burn[0].num(), burn[1].num(), level, Poison::FIRE);
    if (double share = def.num("hit_leech"_id); share > 0)
        heal(max_life * share);
    if (knock > 0)
        target->knockback(dir == Vec2() ? global_position().direction_to(target->global_position()) : dir, knock);
    return true;
}

std::vector<Actor*> Monster::friends_in(Vec2 point, double r) const {
    std::vector<Actor*> result = Combat::friends();
    std::erase_if(result, [&](Actor* a) { return point.distance_to(a->global_position()) > r + a->radius; });
    return result;
}

// Actors behind the monster, or beyond the end of the charge, aren't hit, because the warning on the ground doesn't
// cover them.
bool Monster::runs_into(const Actor* other, Vec2 dir, double left, double beside) const {
    double ahead = (other->global_position() - global_position()).dot(dir);
    return in_reach(other, beside) && ahead >= -other->radius && ahead <= left + other->radius;
}

int Monster::hit_circle(Vec2 point, double r, double ratio, double knock, Id move) {
    std::vector<Actor*> struck = friends_in(point, r);
    for (Actor* victim : struck)
        hit_player(victim, ratio, knock, point.direction_to(victim->global_position()), move);
    return int(struck.size());
}

int Monster::hit_cone(Vec2 dir, double r, double half_angle, double ratio, double knock, Id move) {
    int count = 0;
    for (Actor* victim : friends_in(global_position(), r))
        if (std::fabs(dir.angle_to(victim->global_position() - global_position())) <= half_angle) {
            hit_player(victim, ratio, knock, dir, move);
            count++;
        }
    return count;
}

Id Monster::elem_of(Id move) const {
    if (move == "affix_fire"_id)
        return "fire"_id;
    if (move == "affix_shock"_id)
        return "light"_id;
    Id elem = def.dict("elem_moves"_id).id(move, def.id("elem"_id));
    for (size_t i = 0; !elem && i < affixes.size(); i++)
        elem = MonsterAffixes::elem_of(affixes[i]);
    return elem;
}

std::string Monster::elem_hint(const Dict& def) {
    std::vector<Id> found;
    auto add = [&](Id elem) {
        if (elem && std::find(found.begin(), found.end(), elem) == found.end())
            found.push_back(elem);
    };
    add(def.id("elem"_id));
    for (auto& [move, elem] : def.dict("elem_moves"_id))
        add(elem.id());
    for (const Value& elem : def.list("elem_extra"_id))
        add(elem.id());
    std::vector<std::string> names;
    for (Id elem : found)
        names.push_back(Combat::elem_name(elem));
    return names.empty() ? "" : text::format("（带%s伤害）", {text::join(names, "、")});
}

void Monster::add_telegraph(FxTelegraph* telegraph, Vec2 point) {
    std::erase_if(_telegraphs, [](auto& ref) { return !ref; });
    Combat::add_ground(telegraph, point);
    _telegraphs.push_back(telegraph);
}

FxTelegraph* Monster::telegraph_circle(Vec2 point, double r, double seconds) {
    auto* telegraph = new FxTelegraph;
    telegraph->radius = r;
    telegraph->duration = seconds;
    add_telegraph(telegraph, point);
    return telegraph;
}

FxTelegraph* Monster::telegraph_cone(Vec2 dir, double r, double half_angle, double seconds) {
    auto* telegraph = new FxTelegraph;
    telegraph->shape = FxTelegraph::CONE;
    telegraph->radius = r;
    telegraph->dir_angle = dir.angle();
    telegraph->half_angle = half_angle;
    telegraph->duration = seconds;
    add_telegraph(telegraph, global_position());
    return telegraph;
}

FxTelegraph* Monster::telegraph_line(Vec2 dir, double length, double width, double seconds) {
    auto* telegraph = new FxTelegraph;
    telegraph->shape = FxTelegraph::LINE;
    telegraph->radius = length;
    telegraph->width = width;
    telegraph->dir_angle = dir.angle();
    telegraph->duration = seconds;
    add_telegraph(telegraph, global_position());
    return telegraph;
}

void Monster::clear_telegraphs() {
    for (auto& telegraph : _telegraphs)
        if (telegraph)
            telegraph->queue_free();
    _telegraphs.clear();
}

bool Monster::hold_telegraphs(bool still) {
    bool any = false;
    for (auto& telegraph : _telegraphs)
        if (telegraph && !telegraph->is_freeing()) {
            telegraph->set_mode(still ? DISABLED : INHERIT);
            any = true;
        }
    return any;
}

void Monster::part_raise(double seconds, double angle) {
    if (rig)
        rig->play({{seconds, def.num("drawn"_id, angle), {-2, 0}}});
}

void Monster::part_swing(double angle) {
    if (rig)
        rig->play({{0.07, angle, {3, 0}}, {0.35, rig->idle_angle, {}}});
}

void Monster::part_aim(Vec2 dir, double seconds) {
    if (rig)
        rig->play({{seconds, WeaponRig::aim_angle(dir), {}}});
}

void Monster::part_rest(double seconds) {
    if (rig)
        rig->play({{seconds, rig->idle_angle, {}}});
}

Vec2 Monster::hand_pos() const { return rig ? rig->global_position() : center(); }

void Monster::_reset_shot_claims() { claims.clear(); }

bool Monster::claim_shot(double seconds) {
    if (!on_screen())
        return false;
    double now = tree().game_time();
    std::erase_if(
        claims, [&](auto& claim) { return !claim.who || claim.who->dead || claim.until <= now || claim.who == this; });
    if (int(claims.size()) >= MAX_SHOOTERS)
        return false;
    claims.push_back({this, now + seconds});
    return true;
}

Projectile* Monster::shoot(Id missile, Vec2 dir, double speed_tiles, double range_tiles, double ratio, double height,
                           Id move) {
    auto fire = [&](Vec2 along) {
        auto* shot = new Projectile;
        shot->elem = elem_of(move);
        shot->kind = Projectile::kind_of(missile);
        shot->dir = along;
        shot->speed = speed_tiles * TILE;
        shot->range_px = range_tiles * TILE;
        shot->damage_ratio = ratio * damage_mult;
        shot->level = level;
        shot->boss = is_boss();
        shot->source = this;
        shot->height = height + hover;
        shot->pierce = flag("pierce"_id);
        shot->burn = flag("burn_arrow"_id);
        return Combat::add_air(shot, global_position() + along * (radius + 2));
    };
    dir = dir.normalized();
    if (MonsterAffixes::has(this, "multishot"_id))
        for (double side : {-15.0, 15.0})
            fire(dir.rotated(radians(side)));
    return fire(dir);
}

Monster* Monster::summon(Id summoned_kind, Vec2 point) {
    Monster* monster = parent() ? MonsterDefs::create(summoned_kind) : nullptr;
    if (!monster)
        return nullptr;
    monster->set_position(Combat::nearest_walkable(point));
    monster->set_mark("summoned"_id);
    parent()->add_child(monster);
    monster->set_level(level);
    monster->notice(false);
    FxLib::dust(monster->global_position(), 6);
    Combat::summoned.emit(monster);
    return monster;
}
