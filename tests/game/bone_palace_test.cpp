#include "game/actors/allies/merc.h"
#include "game/actors/monsters/act7/king/fallen_king.h"
#include "game/actors/monsters/act7/king/king_part.h"
#include "game/combat/bone_storm.h"
#include "game/items/items.h"
#include "game/world/lands/stages/bone_palace.h"
#include "game/world/lands/stages/spike_trap.h"
#include "tests/stage_boss_fight.h"

#include <gtest/gtest.h>

namespace {

struct Palace : StageBossFight {
    BonePalace* palace = BonePalace::current;
    FallenKing* king = static_cast<FallenKing*>(boss);
    Palace() : StageBossFight("act7_bone_palace") {}
    void play(double seconds, const std::function<void()>& each) {
        until(
            seconds, [] { return false; }, each);
    }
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

// A spike plate makes a sound when the hero steps on it, and springs two seconds later.
TEST(BonePalace, SpikePlateHitsTwoSecondsAfterTheStep) {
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
        EXPECT_EQ(h.hero->dead, !leaves);  // spikes that are already up hurt nobody
    }
}

// The heaps of bones don't fill whole cells of the path finder. The king must still find a way around them.
TEST(BonePalace, KingReachesAHeroBehindABoneHeap) {
    Palace h;
    for (Rect heap : h.palace->piles())
        for (Vec2 behind : {Vec2(0, -60), Vec2(0, 60)}) {
            h.king->end_cast();
            h.king->set_position(heap.center() - behind);
            h.hero->set_position(heap.center() + behind);
            EXPECT_TRUE(h.until("blow", 5)) << heap.center().x << " " << heap.center().y + behind.y;
        }
}

// While protected, the king has to come much nearer. Cells that a heap touches are blocked for the
// path finder, so he walks around the heap to a hero who leans against it.
TEST(BonePalace, ProtectedKingReachesAHeroWhoTouchesABoneHeap) {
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

// A small monster on the other side walks around the heap and doesn't get stuck in front of it.
TEST(BonePalace, SmallMonstersWalkAroundBoneHeaps) {
    for (bool right : {true, false}) {
        Palace h;
        h.king->free_now();
        Vec2 heap = h.palace->piles()[0].position;
        h.hero->set_position(heap + Vec2(right ? 51 : 11, 15));
        h.monster("zombie", heap + Vec2(right ? 24 : 56, 52));
        EXPECT_TRUE(h.until(12, [&] { return h.hero->life < h.hero->max_life; })) << right;
    }
}

TEST(BonePalace, LeapingOverASpikePlateDoesntTriggerIt) {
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

// While the king is protected, only the spike plates of his palace can harm him. Three hits break the protection.
TEST(BonePalace, ThreeSpikeHitsBreakTheKingsProtection) {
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
    // He lies beside the plate, where the hero can attack him safely.
    EXPECT_GT(h.king->position().distance_to(h.plate(2)), SpikeTrap::SIZE);
    h.run(1.8);
    EXPECT_FALSE(h.king->casting);
}

// A necromancer's minions surround the king, but he still reaches a hero who waits on a plate.
TEST(BonePalace, KingReachesTheSpikePlatesThroughACrowd) {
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

// The dead king falls apart and revives with a sixth of his life for each of his three body parts that still exists.
// If none of them is left, he stays dead, even if his hand still exists.
TEST(BonePalace, KingRevivesWithLifeForEachRemainingPart) {
    Palace h;
    h.hero->invulnerable = true;
    int died = 0;
    h.king->died.connect(nullptr, [&](Actor*) { died++; });
    double whole = h.king->max_life;
    h.king->die();
    ASSERT_TRUE(h.king->scattered());
    ASSERT_EQ(h.parts().size(), 4u);
    EXPECT_EQ(h.parts()[0]->take_damage({100}), 0);  // parts in the air can't be hit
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

// The hero leaves while the king is lying on the ground. When he returns, the fight is in the same state.
TEST(BonePalace, KingWhoFellApartWaitsForTheHeroToReturn) {
    Palace h;
    h.hero->invulnerable = true;
    h.king->die();
    h.run(0.3);  // his parts are still flying
    h.leave();
    h.run(2);
    EXPECT_TRUE(h.king->scattered());
    EXPECT_FALSE(h.king->dead);
    EXPECT_EQ(h.parts().size(), 4u);
    h.run(14);
    EXPECT_FALSE(h.king->scattered());
    EXPECT_NEAR(h.king->life, h.king->max_life / 2, 1);
}

// Several bones that touch the hero at the same time hit him only once. Heaps stop the bones.
TEST(BonePalace, ThrownBonesStopAtHeapsAndHitTheHeroOnce) {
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
    throw_at({pile.position.x - 30, pile.center().y}, 1);  // along the floor, through the heap
    EXPECT_EQ(hits, 0);
    Vec2 free = h.level->stage->spot("center");
    h.hero->set_position(free + Vec2(40, 0));
    throw_at(free, 60);
    EXPECT_EQ(hits, 1);
}
