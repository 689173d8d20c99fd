#pragma once
#include "engine/tree/tree.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/land_part.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/level.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

// An act 7 boss on its stage, with all land parts, and the hero at the arrival point.
struct StageBossFight : HeroArena {
    StageBoss* boss;
    Level* level;

    explicit StageBossFight(Id region, Id cls = "berserker") : HeroArena(cls), level(actors->add_child(new Level)) {
        // Removes the wall of the plain arena, because a stage is larger and has a fence.
        tree().root()->child(0)->free_now();
        const Dict& record = RegionDefs::get_def(region);
        level->stage = level->add_child(new BossStage(record.text("stage"_id)));
        level->grid = level->stage->grid;
        level->actors = actors;
        level->region = region;
        for (LandPart* part : LandPart::of(record, nullptr)) {
            level->parts.push_back(level->add_child(part));
            part->build(*level);
        }
        boss = static_cast<StageBoss*>(MonsterDefs::create(record.id("stage_boss"_id)));
        place(boss, spot("center"));
        boss->end_cast();  // the boss now rests for a while, so the test can choose its next skill
        hero->set_position(spot("spawn"));
    }
    Vec2 spot(Id name) const { return level->stage->spot(name); }

    void step(int frames = 1) {
        for (; frames > 0; frames--) {
            for (const Ref<LandPart>& part : level->parts) {
                part->run(Tree::TICK);
                if (!hero->dead)
                    part->live(Tree::TICK, hero);
            }
            HeroArena::step();
        }
    }
    void run(double seconds) { step(int(std::round(seconds / Tree::TICK))); }

    // Runs until `so` returns true, and calls `each` in every tick.
    bool until(double seconds, const std::function<bool()>& so, const std::function<void()>& each = nullptr) {
        for (int i = int(seconds * 60); i > 0 && !so(); i--) {
            if (each)
                each();
            step();
        }
        return so();
    }
    bool until(Id state, double seconds, const std::function<void()>& each = nullptr) {
        return until(
            seconds, [&] { return boss->state == state; }, each);
    }
    // The hero leaves by a town portal and returns. Meanwhile the level is out of the tree for a second.
    void leave() {
        Node* root = tree().root();
        Vec2 left = hero->position(), elsewhere{100, 100};
        hero->move_to(root);
        hero->set_position(elsewhere);
        root->remove_child(actors);
        HeroArena::run(1);
        // A push that began before he left may still move him.
        EXPECT_LT(hero->position().distance_to(elsewhere), 30) << "the boss can't reach him there";
        root->add_child(actors, 2);
        hero->set_position(left);
        hero->move_to(actors);
        step();
    }
};
