#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/set_fx.h"
#include "game/actors/status_entry.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"

// Effects that raise the dead, or live on them.
namespace {
constexpr int BONE_ARMOR_MAX = 3;
constexpr double PILE_STEP = 0.02, PILE_R = 128;
constexpr int PILE_MAX = 10;
constexpr double STACK_STEP = 0.08, LONELY = 2.5;
constexpr double FEAST_R = 48, FEAST_HEAL = 0.01, FEAST_EVERY = 0.5;
constexpr double SOUL_MANA = 2;
constexpr Color BONE{0.9, 0.88, 0.75};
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
    _say("骨甲", BONE, 300);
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
    if (_has("lonely"_id)) {
        std::vector<Actor*> friends = Combat::friends();
        if (std::none_of(friends.begin(), friends.end(), [](Actor* ally) { return dynamic_cast<Minion*>(ally); }))
            factor *= LONELY;
    }
    return factor;
}

void SetFx::_feast(double delta) {
    if (p->life >= p->max_life || !_has("corpse_feast"_id) || (_feast_t -= delta) > 0)
        return;
    _feast_t = FEAST_EVERY;
    if (can_heal() && !Combat::corpses_near(p->global_position(), FEAST_R).empty())
        p->life = std::min(p->life + p->max_life * FEAST_HEAL * _k("corpse_feast"_id) * FEAST_EVERY, p->max_life);
}

void SetFx::on_skill(Skill*) {}
void SetFx::grave_gone(Id) {}
void SetFx::_necro_hit(Actor*, const Skill*) {}
void SetFx::_necro_kill(Monster*) {}
void SetFx::_sacrifice_save() {}

void SetFx::_necro_status(std::vector<StatusEntry>& list) const {
    if (_bone_armor > 0 && _has("bone_armor"_id))
        list.push_back({.short_ = "骨", .color = {0.45, 0.42, 0.32}, .count = _bone_armor});
}
