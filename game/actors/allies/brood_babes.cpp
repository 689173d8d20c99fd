#include "game/actors/allies/brood_babes.h"

#include "engine/values/random.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/fx/fx_lib.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/on_ground/fx_splat.h"

namespace {
constexpr int BABE_N = 2, BABE_MAX = 6;
constexpr double BABE_LIFE = 0.35, BABE_DMG = 0.5, BABE_TIME = 8;
constexpr double POOL_R = 35.2, POOL_TIME = 4, POOL_DMG = 0.25;
constexpr size_t POOL_MAX = 6;

void splat(Vec2 at, int size) {
    FxSplat::spawn(at, size);
    FxLib::blood_mist(at, size * 3);
}

std::vector<Ref<RotPool>> pools;
}  // namespace

int BroodBabes::spawn(Minion* fallen) {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero || hero->dead || ClassDefs::id_of() != "necro"_id || fallen->kind == "babe"_id || !hero->parent())
        return 0;
    int living = 0;
    for (Actor* ally : Combat::friends())
        if (const auto* minion = dynamic_cast<const Minion*>(ally))
            living += minion->kind == "babe"_id;
    int count = std::min(BABE_N, BABE_MAX - living);
    if (count <= 0)
        return 0;
    Vec2 at = fallen->global_position();
    for (int i = 0; i < count; i++) {
        auto* babe = (new Minion)
                         ->setup("babe"_id, fallen->skill, std::max(fallen->max_life * BABE_LIFE, 1.0),
                                 fallen->dmg * BABE_DMG, BABE_TIME);
        Vec2 spot = at + Vec2::from_angle(TAU * i / count + Random::shared().range(0, 0.6)) * 8;
        babe->set_position(Combat::nearest_walkable(spot));
        hero->parent()->add_child(babe);
    }
    splat(at, 3);
    Combat::damage_text(at - Vec2(0, 24), "腐婴", brood_colors::ROT_HI);
    Sfx::play("brood_birth"_id, -12, 0.15);
    return count;
}

void BroodBabes::leave_pool(Minion* babe) {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero || hero->dead)
        return;
    splat(babe->global_position(), 2);
    Sfx::play("brood_splat"_id, -10, 0.2);
    std::erase_if(pools, [](auto& pool) { return !pool || pool->is_freeing(); });
    if (pools.size() >= POOL_MAX) {
        pools.front()->dry();
        pools.erase(pools.begin());
    }
    pools.push_back(
        RotPool::pour(babe->global_position(), POOL_R, POOL_TIME,
                      [hero = Ref<Player>(hero), bite = hero->spell_avg() * POOL_DMG](Vec2 at, double reach) {
                          for (Actor* enemy : Combat::in_circle(at, reach))
                              if (hero && !hero->dead && Combat::awake(enemy)) {
                                  hero->effect_damage(enemy, bite, "fx:brood_babes"_id);
                                  enemy->apply_slow(RotPool::SLOW, RotPool::SLOWED);
                              }
                      }));
}
