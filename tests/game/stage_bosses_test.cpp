#include "engine/tree/tree.h"
#include "game/ground/light_source.h"
#include "game/world/lands/stages/bone_palace.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/shadow_hall.h"
#include "game/world/lands/stages/spike_trap.h"
#include "tests/stage_boss_fight.h"

#include <gtest/gtest.h>

#include <set>
#include <typeinfo>

// The hero leaves by the town portal in the middle of a boss's skill, dies and revives, or the app
// is paused. Whatever happens at whatever moment, the fight must continue normally when he returns.
TEST(StageBosses, CanBeFoughtAfterAnyInterruption) {
    std::set<std::string> states;
    for (const auto& [region, record] : RegionDefs::regions()) {
        Monster* boss =
            record.dict().has("stage_boss"_id) ? MonsterDefs::create(record.dict().id("stage_boss"_id)) : nullptr;
        bool built = boss && typeid(*boss) != typeid(Monster);
        if (boss)
            boss->free_now();
        if (!built)
            continue;
        for (int life : {100, 45, 20}) {  // percent; each phase has its own skills
            StageBossFight h(region);
            Random dice(uint64_t(life) + 7);
            h.boss->appear();
            int tick = 0;
            for (int cut = 0; cut < 14; cut++) {
                auto fight = [&] {
                    h.boss->life = h.boss->max_life * life / 100;
                    if (tick++ % 200 == 0)
                        h.hero->set_position(Combat::nearest_walkable(
                            h.boss->position() + Vec2::from_angle(dice.range(0, TAU)) * dice.range(60, 220)));
                    if (h.hero->dead)
                        h.hero->revive();
                };
                h.until(
                    dice.range(0, 12), [&] { return bool(h.boss->casting); }, fight);
                h.until(
                    dice.range(0, 4), [] { return false; }, fight);
                std::string when = region.text() + " in " + h.boss->trail();
                states.insert(when);
                if (cut % 3 == 0) {
                    h.leave();
                } else if (cut % 3 == 1) {
                    h.hero->life = 0;
                    h.hero->die();
                    h.run(dice.range(0.1, 3));
                    h.hero->revive();
                } else {
                    tree().paused = true;
                    h.run(2);
                    tree().paused = false;
                }
                // The hero attacks everything until the boss loses life. In the dark hall he stands
                // behind a fire, and in the palace on a spike plate.
                double taken = 0;
                h.boss->life = h.boss->max_life;
                EXPECT_TRUE(h.until(
                    40, [&] { return taken > 0; },
                    [&] {
                        if (h.hero->dead)
                            h.hero->revive();
                        if (ShadowHall::current) {
                            Vec2 fire = ShadowHall::current->fires()[0]->position();
                            h.hero->set_position(fire + h.boss->position().direction_to(fire) * 40);
                        }
                        if (BonePalace::current)
                            h.hero->set_position(BonePalace::current->traps()[0]->plate().center());
                        for (Actor* other : Combat::enemies())
                            if (other != h.boss)
                                other->take_damage({1e9, false, h.hero->position()});
                        if (h.boss->targetable())
                            taken = h.boss->take_damage({1, false, h.hero->position()});
                    }))
                    << when;
            }
            h.boss->die();
            h.run(3);
        }
    }
    EXPECT_GT(states.size(), 30u);
}

TEST(StageBosses, DontBlockTheHeroBeforeTheyAppear) {
    for (const auto& [region, record] : RegionDefs::regions()) {
        if (!record.dict().has("stage_boss"_id))
            continue;
        StageBossFight h(region);
        h.boss->appear();
        h.run(0.5);
        EXPECT_EQ(h.boss->layer, 0u) << region.text();
    }
}

TEST(StageBosses, LoseTheirLightWhenTheyDie) {
    for (const auto& [region, record] : RegionDefs::regions()) {
        if (!record.dict().has("stage_boss"_id))
            continue;
        StageBossFight h(region);
        EXPECT_TRUE(h.until(
            60, [&] { return h.boss->dead; },
            [&] {
                for (Actor* enemy : Combat::enemies()) {  // including the parts of the fallen king
                    enemy->life = 0;
                    enemy->die();
                }
            }))
            << region.text();
        h.run(8);
        for (Node* child : h.boss->children())
            if (auto* light = dynamic_cast<LightSource*>(child); light && light->visible())
                EXPECT_LT(light->energy, 0.01) << region.text();
    }
}
