#include "game/actors/allies/merc.h"
#include "game/actors/monsters/act7/king/fallen_king.h"
#include "game/actors/monsters/act7/king/king_part.h"
#include "game/combat/bone_storm.h"
#include "game/items/items.h"
#include "game/world/lands/stages/bone_palace.h"
#include "game/world/lands/stages/spike_trap.h"
#include "tests/lord_stage.h"

#include <gtest/gtest.h>

namespace {

struct Palace : LordStage {
    BonePalace* palace = BonePalace::current;
    FallenKing* king = static_cast<FallenKing*>(lord);
    Palace() : LordStage("act7_bone_palace") {}
    void play(double seconds, const std::function<void()>& each) { until(seconds, [] { return false; }, each); }
    Vec2 plate(size_t i) const { return palace->traps()[i]->plate().center(); }
    std::vector<KingPart*> parts() const {
        std::vector<KingPart*> found;
        for (Node* node : actors->children())
            if (auto* part = dynamic_cast<KingPart*>(node); part && !part->dead && !part->is_freeing())
                found.push_back(part);
        return found;
    }
    void destroy(KingPart* part) {
        for (Ref<KingPart> one = part; one && !one->dead;) {
            one->take_damage({1});
            run(0.2);
        }
    }
};

}  // namespace

// One hears the plate, and has two seconds to leave it.
TEST(BonePalace, APlateSpringsAfterTheStep) {
    for (bool leaves : {true, false}) {
        Palace h;
        h.king->free_now();
        h.hero->set_position(h.plate(0));
        h.run(1.8);
        EXPECT_EQ(h.palace->traps()[0]->state(), SpikeTrap::PRIMED);
        if (leaves)
            h.hero->set_position(h.plate(0) + Vec2(50, 0));
        h.run(0.3);
        EXPECT_EQ(h.hero->dead, !leaves);
        h.hero->set_position(h.plate(0));
        h.run(0.5);
        EXPECT_EQ(h.hero->dead, !leaves);                   // spikes that stand there hurt nobody
    }
}

// Heaps lie between the middles of the cells over which he seeks his way.
TEST(BonePalace, NoHeapKeepsTheKingOff) {
    Palace h;
    for (Rect heap : h.palace->piles())
        for (Vec2 behind : {Vec2(0, -60), Vec2(0, 60)}) {
            h.king->end_cast();
            h.king->set_position(heap.center() - behind);
            h.hero->set_position(heap.center() + behind);
            EXPECT_TRUE(h.until("blow", 5)) << heap.center().x << " " << heap.center().y + behind.y;
        }
}

// In his ward he has to come much nearer. Cells that a heap touches are no ground for ways: also who leans against it is
// reached round it.
TEST(BonePalace, NoHeapShieldsWhoLeansAgainstIt) {
    Palace h;
    for (Rect heap : h.palace->piles())
        for (double side : {-1, 1})
            for (double x : {-24, 0, 24}) {
                Vec2 there = heap.center() + Vec2(x, side * (heap.size.y / 2 + 6));
                h.king->end_cast();
                h.king->set_position(heap.center() - Vec2(0, side * 60));
                h.hero->set_position(there);
                h.king->cast("undying");
                EXPECT_TRUE(h.until("slash", 6)) << there.x << " " << there.y;
            }
}

// Nor from somebody small on its other side: he walks round it, and not on the spot before it.
TEST(BonePalace, NoHeapStopsASmallFoe) {
    for (bool right : {true, false}) {
        Palace h;
        h.king->free_now();
        Vec2 heap = h.palace->piles()[0].position;
        h.hero->set_position(heap + Vec2(right ? 51 : 11, 15));
        h.monster("zombie", heap + Vec2(right ? 24 : 56, 52));
        EXPECT_TRUE(h.until(12, [&] { return h.hero->life < h.hero->max_life; })) << right;
    }
}

TEST(BonePalace, ALeapOverAPlateIsNoStep) {
    Palace h;
    h.king->free_now();
    h.teach("leap", 5);
    h.hero->resource = h.hero->resource_cap();
    h.hero->set_position(h.plate(0) - Vec2(60, 0));
    h.hero->request_skill("leap", Vec2(0.8, 0));
    h.run(0.6);
    EXPECT_GT(h.hero->position().x, h.plate(0).x + 40);
    EXPECT_EQ(h.palace->traps()[0]->state(), SpikeTrap::IDLE);
}

// Nothing harms the king in his ward but the plates of his own palace, three times.
TEST(BonePalace, HisWardBreaksOnHisOwnSpikes) {
    Palace h;
    h.hero->invulnerable = true;
    h.king->cast("undying");
    h.run(1.2);
    for (size_t i : {0u, 1u, 2u}) {
        EXPECT_EQ(h.king->cracks, int(i));
        EXPECT_EQ(h.king->take_damage({100}), 0);
        h.play(2.2, [&] {
            h.hero->set_position(h.plate(i));
            h.king->set_position(h.plate(i) + Vec2(12, 0));
        });
    }
    EXPECT_EQ(h.king->state, "broken"_id);
    EXPECT_GT(h.king->take_damage({100}), 0);
    h.run(0.2);
    EXPECT_GT(h.king->position().distance_to(h.plate(2)), SpikeTrap::SIZE);        // one strikes him beside the spikes
    h.run(1.8);
    EXPECT_FALSE(h.king->casting);
}

// A necromancer's dead close round him: he still gets to whoever waits for him on a plate.
TEST(BonePalace, NoCrowdKeepsHimFromThePlates) {
    Palace h;
    h.hero->invulnerable = true;
    std::vector<Merc*> crowd;
    for (int i = 0; i < 8; i++) {
        crowd.push_back(h.place((new Merc)->setup("guard", 1, Items::state().merc), h.king->home));
        crowd.back()->invulnerable = true;
    }
    h.king->cast("undying");
    EXPECT_TRUE(h.until("slash", 8, [&] {
        h.hero->set_position(h.plate(0));
        for (size_t i = 0; i < crowd.size(); i++)
            crowd[i]->set_position(h.king->home + Vec2::from_angle(TAU * double(i) / double(crowd.size())) * 22);
    })) << h.king->position().distance_to(h.plate(0));
}

// He comes back with a sixth of his life for each part that still calls him; when none is left he is dead,
// whatever his hand does.
TEST(BonePalace, HeComesBackFromWhatIsLeftOfHim) {
    Palace h;
    h.hero->invulnerable = true;
    int died = 0;
    h.king->died.connect(nullptr, [&](Actor*) { died++; });
    double whole = h.king->max_life;
    h.king->die();
    ASSERT_TRUE(h.king->scattered());
    ASSERT_EQ(h.parts().size(), 4u);
    EXPECT_EQ(h.parts()[0]->take_damage({100}), 0);        // in the air
    h.run(1);
    EXPECT_NEAR(h.king->life, whole / 2, 1);
    h.destroy(h.parts()[0]);
    EXPECT_NEAR(h.king->life, whole / 3, 1);
    h.run(15);
    EXPECT_FALSE(h.king->scattered());
    EXPECT_TRUE(h.parts().empty());
    EXPECT_NEAR(h.king->life, whole / 3, 1);
    EXPECT_TRUE(h.king->targetable());

    h.king->life = 0;
    h.king->die();
    h.run(1);
    std::vector<KingPart*> again = h.parts();
    ASSERT_EQ(again.size(), 4u);
    EXPECT_EQ(died, 0);
    for (int i = 0; i < 3; i++)
        h.destroy(again[size_t(i)]);
    h.run(0.1);
    EXPECT_TRUE(h.king->dead);
    EXPECT_EQ(died, 1);
    EXPECT_TRUE(h.parts().empty());
}

// The hero leaves while the king lies there: nothing is lost of him, and nothing won.
TEST(BonePalace, HeLiesThereUntilOneComesBack) {
    Palace h;
    h.hero->invulnerable = true;
    h.king->die();
    h.run(0.3);                                            // his parts still fly
    h.leave();
    h.run(2);
    EXPECT_TRUE(h.king->scattered());
    EXPECT_FALSE(h.king->dead);
    EXPECT_EQ(h.parts().size(), 4u);
    h.run(14);
    EXPECT_FALSE(h.king->scattered());
    EXPECT_NEAR(h.king->life, h.king->max_life / 2, 1);
}

// Bones strike a body once in a while, not with each that touches it; heaps stop them.
TEST(BonePalace, BonesStopAtHeaps) {
    Palace h;
    h.king->free_now();
    Rect pile;
    for (const Value& one : h.level->stage->map.list("piles"_id))
        pile = Rect(one.list()[0].num(), one.list()[1].num(), one.list()[2].num(), one.list()[3].num());
    int hits = 0;
    auto throw_at = [&](Vec2 from, int count) {
        hits = 0;
        auto* storm = new BoneStorm;
        storm->on_hit = [&](Actor*) { hits++; };
        Combat::add_air(storm, {});
        storm->wave(from, count, 256);
        storm->close();
        h.run(1);
    };
    h.hero->set_position({pile.end().x + 30, pile.center().y});
    throw_at({pile.position.x - 30, pile.center().y}, 1);   // along the floor, through the heap
    EXPECT_EQ(hits, 0);
    Vec2 free = h.level->stage->spot("center");
    h.hero->set_position(free + Vec2(40, 0));
    throw_at(free, 60);
    EXPECT_EQ(hits, 1);
}
