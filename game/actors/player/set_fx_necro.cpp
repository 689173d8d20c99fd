#include "engine/values/random.h"
#include "game/actors/allies/grave_minion.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/set_fx.h"
#include "game/actors/player/skills/skill.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/actors/status_entry.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_bolt.h"
#include "game/world/map/map_grid.h"

// Effects that raise the dead, or live on them.
namespace {
constexpr int BONE_ARMOR_MAX = 3;
constexpr double PILE_STEP = 0.02, PILE_R = 128;
constexpr int PILE_MAX = 10;
constexpr double STACK_STEP = 0.08, LONELY = 2.5;
constexpr double FEAST_R = 48, FEAST_HEAL = 0.01, FEAST_EVERY = 0.5;
constexpr double SOUL_MANA = 2;
constexpr int TOMB_MAX = 2;
constexpr double TOMB_LAST = 5, TOMB_LIFE = 75, TOMB_DMG = 130;      // s, percent of a reference life and of the spells' average
constexpr double DETONATE = 0.15, DETONATE_MULT = 0.3;
constexpr double SOUL_DMG = 1, SOUL_RANGE = 160;
constexpr double MARK_TIME = 5, SAVE_AT = 0.3, SAVE_CD = 30, GRAVE_CD = 10;
constexpr Color BONE{0.9, 0.88, 0.75};

// Which effect calls whom, in the order in which they take turns.
const std::vector<std::pair<Id, Id>> SUMMONS = {
    {"summon_knight", "death_knight"}, {"summon_reaper", "reaper"},   {"summon_dragon", "bone_dragon"}, {"summon_lich", "lich"},
    {"summon_banshee", "banshee"},     {"summon_abom", "abomination"}, {"summon_wraith", "wraith"},     {"summon_skelmage", "skel_mage"},
};

std::vector<Minion*> minions() {
    std::vector<Minion*> all;
    for (Actor* ally : Combat::friends())
        if (auto* minion = dynamic_cast<Minion*>(ally))
            all.push_back(minion);
    return all;
}
}  // namespace

const std::vector<Id> SetFx::BONE_SKILLS = {"bone_teeth", "bone_spear", "bone_spirit"};

SetFx::SetFx(Player* hero) : p(hero) {}
SetFx::~SetFx() = default;

int SetFx::_bone_armor_max() const { return int(std::floor(BONE_ARMOR_MAX * _k("bone_armor"_id) + 0.5)); }

bool SetFx::_bone_block() {
    if (_bone_armor <= 0 || !_has("bone_armor"_id))
        return false;
    _bone_armor--;
    FxArt::spark_hit(p->center(), "bone"_id, {0, -1}, 4);
    say("骨甲", BONE, 0.3);
    return true;
}

Vec2 SetFx::minion_pct() const {
    bool mastery = p->passive("minion_mastery"_id) > 0;
    return {p->mstat("minion_life"_id) + (mastery ? p->pval("minion_mastery"_id, "life"_id) : 0),
            p->mstat("minion_dmg"_id) + (mastery ? p->pval("minion_mastery"_id, "dmg"_id) : 0)};
}

double SetFx::harvest_mult() const { return _has("soul_fire"_id) ? SOUL_MANA : 1; }

double SetFx::_necro_mult(Actor* target) const {
    double factor = 1;
    if (_has("corpse_pile"_id))
        factor *= 1 + PILE_STEP * _k("corpse_pile"_id) * std::min(int(Combat::corpses_near(p->global_position(), PILE_R).size()), PILE_MAX);
    if (const Monster* monster = dynamic_cast<const Monster*>(target); monster && _has("curse_stack"_id))
        factor *= 1 + STACK_STEP * _k("curse_stack"_id) * monster->curse_count();
    if (_has("lonely"_id) && minions().empty())
        factor *= LONELY;
    return factor;
}

void SetFx::_feast(double delta) {
    if (p->life >= p->max_life || !_has("corpse_feast"_id) || (_feast_t -= delta) > 0)
        return;
    _feast_t = FEAST_EVERY;
    if (can_heal() && !Combat::corpses_near(p->global_position(), FEAST_R).empty())
        p->life = std::min(p->life + p->max_life * FEAST_HEAL * _k("corpse_feast"_id) * FEAST_EVERY, p->max_life);
}

// One summon for each skill he starts, the kinds that he wears in turn.
void SetFx::on_skill(Skill* skill) {
    if (!_any() || Combat::town || SkillDefs::is_basic(skill->id))
        return;
    std::vector<Id> kinds;
    for (auto& [effect, kind] : SUMMONS)
        if (_has(effect))
            kinds.push_back(kind);
    for (size_t i = 0; i < kinds.size(); i++) {
        size_t at = (size_t(_summon_i) + i) % kinds.size();
        if (GraveMinion::count(kinds[at]) < GraveMinion::grave(kinds[at]).cap && _grave_wait(kinds[at]) <= 0) {
            _summon_i = int(at) + 1;
            _summon(kinds[at]);
            return;
        }
    }
}

GraveMinion* SetFx::_summon(Id kind, Vec2 at) {
    auto* summon = (new GraveMinion)->setup_grave(kind, p);
    for (auto& [effect, called] : SUMMONS)
        if (called == kind) {
            double k = std::max(_k(effect), 1.0);
            summon->life = summon->max_life *= k;
            summon->dmg *= k;
        }
    if (!at.finite()) {
        Random& random = Random::shared();
        at = p->global_position() + Vec2::from_angle(random.range(0, TAU)) * Vec2(1, 0.6) * random.range(18, 30);
    }
    summon->set_position(Combat::map ? Combat::map->nearest_walkable(at) : at);
    p->parent()->add_child(summon);
    FxArt::raise(summon->global_position());
    FxArt::sigil(summon->global_position(), "spirit"_id, 16, 0.5);
    Sfx::play("reanimate"_id, -6, 0.1);
    return summon;
}

void SetFx::grave_gone(Id kind) {
    if (kind != "wraith"_id && kind != "skel_mage"_id)
        _grave_ready[kind] = _in(GRAVE_CD);
}

double SetFx::_grave_wait(Id kind) const {
    auto ready = _grave_ready.find(kind);
    return ready == _grave_ready.end() ? 0 : _left(ready->second);
}

void SetFx::_necro_hit(Actor* target, const Skill* source) {
    Monster* monster = dynamic_cast<Monster*>(target);
    if (!monster)
        return;
    if (!monster->dead && _has("death_mark"_id))
        monster->set_mark("death_mark"_id, _in(MARK_TIME));
    bool bone = source && std::find(BONE_SKILLS.begin(), BONE_SKILLS.end(), source->id) != BONE_SKILLS.end();
    if (!monster->dead || !bone || !_has("bone_tomb"_id) || !monster->has_corpse())
        return;
    std::vector<Minion*> dead_ones = minions();
    if (std::count_if(dead_ones.begin(), dead_ones.end(), [](Minion* one) { return one->kind == "risen"_id; }) >= TOMB_MAX)
        return;
    Vec2 pct = minion_pct(), at = monster->global_position();
    double k = _k("bone_tomb"_id);
    monster->consume_corpse();
    double life = Progression::ref_life(p->level) * TOMB_LIFE / 100 * (1 + pct.x / 100) * p->minion_life_x();
    double damage = p->spell_avg() * TOMB_DMG * k / 100 * (1 + pct.y / 100);
    auto* risen = (new Minion)->setup("risen"_id, nullptr, life, damage, TOMB_LAST * k);
    risen->set_position(at);
    p->parent()->add_child(risen);
    FxArt::raise(at);
}

// Whoever killed it: near the hero its death serves him.
void SetFx::_necro_kill(Monster* monster) {
    if (!_any())
        return;
    Vec2 at = monster->global_position();
    if (_has("self_detonate"_id) && monster->has_corpse() && Random::shared().chance(DETONATE * _k("self_detonate"_id)))
        if (Skill* blast = p->skill("corpse_explosion"_id))
            blast->explode(monster, DETONATE_MULT * _k("self_detonate"_id));
    if (_has("soul_fire"_id)) {
        Actor* next = Combat::nearest(at, SOUL_RANGE);
        if (next && next != monster && !next->dead && Combat::awake(next)) {
            auto* soul = new Projectile;
            soul->kind = Projectile::SPIRIT;
            soul->friendly = true;
            soul->dir = at.direction_to(next->global_position());
            soul->speed = soul->range_px = 192;
            soul->damage = p->spell_avg() * SOUL_DMG;
            soul->source = p;
            HitContext context("fx:soul_fire");
            Combat::add_air(soul, at);
        }
    }
    if (_has("death_mark"_id) && monster->mark("death_mark"_id).num() > _now() &&
        GraveMinion::count("wraith"_id) < GraveMinion::grave("wraith"_id).cap)
        _summon("wraith"_id, at);
}

// A skeleton falls in his place.
void SetFx::_sacrifice_save() {
    if (p->dead || p->life >= p->max_life * SAVE_AT || _now() < _save_ready || !_has("sacrifice_save"_id))
        return;
    Minion* nearest = nullptr;
    for (Minion* one : minions()) {
        bool fit = (one->kind == "warrior"_id || one->kind == "archer"_id || one->kind == "risen"_id) && !dynamic_cast<GraveMinion*>(one);
        if (fit && (!nearest || one->distance_to(p) < nearest->distance_to(p)))
            nearest = one;
    }
    if (!nearest)
        return;
    _save_ready = _in(SAVE_CD);
    FxBolt::link(nearest->global_position() - Vec2(0, 10), {}, p, 0.2, "blood"_id);
    FxArt::explode(nearest->global_position(), 32, "spirit"_id);
    nearest->collapse();
    p->life = p->max_life;
    say("弃卒保帅", BONE, 0);
}

void SetFx::_necro_status(std::vector<StatusEntry>& list) const {
    if (_bone_armor > 0 && _has("bone_armor"_id))
        list.push_back({.short_ = "骨", .color = {0.45, 0.42, 0.32}, .count = _bone_armor});
    if (_now() < _save_ready && _has("sacrifice_save"_id))
        list.push_back({.left = _left(_save_ready), .short_ = "卒", .color = {0.25, 0.3, 0.25}});
}
