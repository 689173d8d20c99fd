#include "game/actors/monsters/act7/water_fiend.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/rafts.h"
#include "game/world/lands/stages/shallows.h"
#include "game/world/level.h"
#include "tests/hero_arena.h"

#include <gtest/gtest.h>

namespace {

// The water lord in his basin, at its calm middle.
struct Basin : HeroArena {
    Level* level = actors->add_child(new Level);
    Shallows* water;
    StageBoss* lord;
    Basin() {
        level->actors = actors;
        level->stage = level->add_child(new BossStage("basin"));
        level->grid = level->stage->grid;
        Combat::map = level->grid.get();
        water = level->add_child(new Shallows);
        water->build(*level);
        hero->set_position(level->stage->spot("spawn"));
        lord = static_cast<StageBoss*>(MonsterDefs::create("water_lord"));
        place(lord, level->stage->spot("center"));
    }
    ~Basin() { Combat::map = &map; }
    void play(double seconds) {
        for (int i = int(seconds * 60); i > 0; i--) {
            water->run(Tree::TICK);
            if (!hero->dead)
                water->live(Tree::TICK, hero);
            step();
        }
    }
    std::vector<WaterFiend*> halves() const {
        std::vector<WaterFiend*> found;
        for (Node* node : actors->children())
            if (auto* half = dynamic_cast<WaterFiend*>(node); half && !half->is_freeing())
                found.push_back(half);
        return found;
    }
};

}  // namespace

// Who stands on a raft when the basin is full is carried through the flood, however it drifts, and nobody
// harms its lord meanwhile; who doesn't drowns at once.
TEST(Basin, OnlyARaftCarriesOneThroughTheFlood) {
    for (bool boards : {true, false}) {
        Basin b;
        Vec2 raft = b.water->rafts()->nearest(b.hero->position());
        b.lord->cast("flood");
        b.play(1);
        b.hero->set_position(boards ? raft : raft + Vec2(60, 0));
        b.play(4.8);
        EXPECT_FALSE(b.hero->dead);
        EXPECT_EQ(b.lord->take_damage(100, false, {}), 0);
        b.play(1);
        EXPECT_EQ(b.hero->dead, !boards);
        EXPECT_EQ(b.hero->death_cause, boards ? "" : "被水淹死");
        if (boards) {
            b.play(7.9);
            EXPECT_FALSE(b.hero->dead);
            EXPECT_GT(b.hero->position().distance_to(raft), 10);
        } else {
            EXPECT_GT(b.water->revive_wait(b.hero->position()), 3);
            b.play(7.9);
        }
        EXPECT_FALSE(b.water->flooding());
        EXPECT_GT(b.lord->take_damage(100, false, {}), 0);
    }
}

// In the air the water doesn't reach him.
TEST(Basin, WhoLeapsDrownsWhereHeLands) {
    Basin b;
    b.water->flood({.warn = 0, .rise = 0.1, .hold = 5});
    b.hero->set_position(b.water->rafts()->nearest(b.hero->position()) + Vec2(0, 60));
    b.hero->launch(220);
    b.play(0.5);
    EXPECT_FALSE(b.hero->dead);
    b.play(0.6);
    EXPECT_TRUE(b.hero->dead);
}

// He is gone until both halves of him are beaten; then he stands between them, as hurt as he was.
TEST(Basin, HeComesTogetherWhenBothHalvesAreBeaten) {
    Basin b;
    b.hero->invulnerable = true;
    b.lord->life = b.lord->max_life / 2;
    b.lord->cast("split");
    b.play(2.6);
    ASSERT_EQ(b.halves().size(), 2u);
    EXPECT_FALSE(b.lord->targetable());
    WaterFiend *one = b.halves()[0], *other = b.halves()[1];
    one->take_damage(1e9, false, {});
    EXPECT_TRUE(one->down);
    b.play(3);
    EXPECT_FALSE(b.lord->targetable());
    while (other->invulnerable)
        b.play(0.1);
    other->take_damage(1e9, false, {});
    b.play(1);
    EXPECT_TRUE(b.lord->targetable());
    EXPECT_EQ(b.lord->take_damage(100, false, {}), 0);
    b.play(1.5);
    EXPECT_TRUE(b.halves().empty());
    EXPECT_FALSE(b.lord->invulnerable);
    EXPECT_EQ(b.lord->life, b.lord->max_life / 2);
}

// The hero leaves by a portal while the water is up, or while its lord is two: he finds a calm basin, and
// somebody whom he can fight.
TEST(Basin, IsCalmWhenOneComesBack) {
    for (Id skill : {"flood"_id, "split"_id}) {
        Basin b;
        b.hero->invulnerable = true;
        b.lord->cast(skill);
        b.play(7);
        Node* root = tree().root();
        root->remove_child(b.actors);
        EXPECT_FALSE(Shallows::current);
        EXPECT_EQ(b.hero->body->input("wade"), 0);
        root->add_child(b.actors, 2);
        b.play(0.1);
        EXPECT_TRUE(Shallows::current);
        EXPECT_EQ(b.water->level(), 0);
        EXPECT_TRUE(b.lord->targetable() && !b.lord->invulnerable);
        EXPECT_TRUE(b.halves().empty());
    }
}
