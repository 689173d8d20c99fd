#include "tests/hero_arena.h"

#include "engine/values/random.h"
#include "game/actors/allies/merc.h"
#include "game/bodies/status_entry.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

namespace {

// A monster that only hits the hero's side now and then.
class Brute : public Monster {
    Vec2 _think(double delta, Actor* target) override {
        if (!target || (_wait -= delta) > 0)
            return {};
        _wait = 0.4;
        if (in_reach(target, 30))
            hit_player(target, Random::shared().range(0.01, 0.08), 4);
        return global_position().direction_to(target->global_position()) * 60;
    }
    double _wait = 0;
};

// Uses every power of gear, every skill and all allies in a crowd, with deaths on both sides.
// Whatever triggers what, the game must go on and all numbers must stay finite.
class Brawl : public testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(, Brawl, testing::Values("berserker", "mage", "necro", "demon", "ranger"),
                         [](auto& info) { return info.param; });

TEST_P(Brawl, AnyGearAndSkillsWorkTogether) {
    std::string cls = GetParam();
    HeroArena a(cls);
    Random dice(7);
    std::vector<Id> skills = SkillDefs::all_ids(true);
    for (Id skill : skills)
        a.teach(skill, 5);
    a.place((new Merc)->setup("guard", 1, Items::state().merc), a.middle());
    a.gear.crit = 0.3;
    a.gear.dual = cls == "demon";
    a.gear.off_dmg_min = a.gear.off_dmg_max = 80;
    a.gear.life_steal = 3;
    int killed = 0;
    for (int second = 0; second < 90; second++) {
        if (second % 5 == 0) {  // change the gear: all powers, or half of them
            Dict effects;
            for (auto& [effect, text] : Items::effect_texts())
                if (effect != "glass_cannon" && (second % 10 == 0 || dice.chance(0.5)))
                    effects[effect] = dice.whole(1, 2);
            a.gear.effects = effects;
            a.hero->apply_stats(a.gear);
        }
        for (int i = int(Combat::enemies().size()); i < 10; i++) {
            auto* brute = a.place(new Brute, a.middle() + Vec2::from_angle(dice.range(0, TAU)) * dice.range(30, 110));
            brute->notice();
            brute->elite = dice.chance(0.2);
            brute->life = brute->max_life = dice.range(100, 3000);
            brute->died.connect(a.hero, [&, brute](Actor*) {
                killed++;
                a.hero->on_monster_died(brute);
            });
        }
        a.hero->set_position(a.middle());  // attacks push him away
        a.hero->held = {dice.pick(skills), SkillDefs::basic_id()};
        a.hero->input_move = dice.chance(0.2) ? Vec2::from_angle(dice.range(0, TAU)) : Vec2();
        for (int i = 0; i < 6; i++) {
            a.hero->request_skill(dice.pick(skills),
                                  dice.chance(0.5) ? SkillAim(Vec2::from_angle(dice.range(0, TAU))) : SkillAim());
            a.run(1 / 6.0);
        }
        a.hero->request_potion();
        a.hero->status_list();
        for (Actor* enemy : Combat::enemies())
            static_cast<Monster*>(enemy)->status_list();
        if (second % 10 == 0)
            a.draw();
        ASSERT_TRUE(std::isfinite(a.hero->life) && std::isfinite(a.hero->resource) && a.hero->position().finite())
            << second;
        ASSERT_LE(a.hero->life, a.hero->max_life + 0.01);
        if (a.hero->dead)
            a.hero->revive();
    }
    EXPECT_GT(killed, 10);
}

}  // namespace
