#include "tests/fight.h"
#include "tests/hero_arena.h"

#include "engine/tree/tree.h"
#include "game/actors/allies/merc.h"
#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/monsters/bosses/furnace_lord.h"
#include "game/actors/monsters/bosses/lot_mark.h"
#include "game/actors/monsters/bosses/rot_mother.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/combat/blood_pool.h"
#include "game/combat/delayed_blast.h"
#include "game/defs/monster_defs.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

#include <map>

// All bosses that have a fight, except those of act 7, which have their own tests.
static std::vector<Id> bosses() {
    std::vector<Id> kinds;
    for (auto& [kind, record] : MonsterDefs::defs())
        if (record.dict().flag("boss")) {
            Monster* monster = MonsterDefs::create(kind);
            if (dynamic_cast<Boss*>(monster) && !dynamic_cast<StageBoss*>(monster))
                kinds.push_back(kind);
            monster->free_now();
        }
    return kinds;
}

// In each move of a boss the hero dies or leaves by his portal. The boss then goes home with full
// life and fights again.
TEST(Bosses, StartOverIfTheHeroDiesOrLeavesDuringAnyMove) {
    for (Id kind : bosses())
        for (bool leaves : {false, true}) {
            std::vector<Id> moves;
            for (int round = 0; round < 14; round++) {
                Fight fight(40, uint64_t(round) + 1);
                Boss* boss = fight.boss(kind);
                boss->max_life = boss->life = 1e6;
                Vec2 home = boss->position();
                fight.run(1);
                boss->life = 0.45e6;
                bool fresh = fight.until(40, [&] {
                    fight.dance(boss);
                    return boss->state != "idle"_id &&
                           std::find(moves.begin(), moves.end(), boss->state) == moves.end();
                });
                if (!fresh)
                    break;
                moves.push_back(boss->state);
                std::string when = kind.text() + " in " + moves.back().text() + (leaves ? ", left" : "");
                if (leaves) {
                    fight.hero->set_position({64, 64});
                    fight.leave();
                    fight.run(3);  // long enough for all projectiles to land
                } else {
                    fight.hero->dead = true;
                    fight.run(9);
                }
                EXPECT_EQ(boss->life, boss->max_life) << when;
                EXPECT_FALSE(boss->aware) << when;
                EXPECT_TRUE(is_back_to_normal(boss)) << when;
                EXPECT_LT(boss->position().distance_to(home), 10) << when;
                EXPECT_EQ(boss->living_minions(), 0) << when;
                EXPECT_FALSE(fight.threatens()) << when;
                EXPECT_TRUE(fight.effects<BloodPool>().empty() || !leaves) << when;
                fight.hero->dead = false;
                fight.hero->taken = 0;
                fight.hero->set_position(home + Vec2(-60, 0));
                EXPECT_TRUE(fight.until(20, [&] { return fight.hero->taken > 0; })) << when << " doesn't fight again";
            }
            EXPECT_GE(moves.size(), 2u) << kind.text();
        }
}

TEST(Bosses, StartOverWhenTheHeroIsFarAway) {
    Fight fight(80);
    Boss* boss = fight.boss("tusk");
    fight.run(0.2);
    EXPECT_TRUE(boss->aware);
    boss->take_damage({boss->max_life});
    EXPECT_NEAR(boss->life, boss->max_life * 0.75, 0.01);  // one hit takes a quarter at most
    fight.hero->set_position({64, 64});                    // beyond the range at which monsters wake up
    ASSERT_GT(boss->dist_to(fight.hero), Monster::SLEEP_DIST);
    fight.run(4.5);
    EXPECT_LT(boss->life, boss->max_life);
    fight.run(1);
    EXPECT_EQ(boss->life, boss->max_life);

    fight.hero->set_position(boss->position() + Vec2(50, 0));
    fight.run(0.2);
    boss->take_damage({boss->max_life});
    fight.leave();  // through a portal, and back
    fight.run(0.1);
    EXPECT_EQ(boss->life, boss->max_life);
}

TEST(Bosses, TakeTheirMinionsWithThemWhenTheyDie) {
    Fight fight;
    Boss* tusk = fight.boss("tusk");
    Ref<Monster> imp = tusk->call_minion("imp", tusk->position() + Vec2(40, 0));
    ASSERT_TRUE(imp && !imp->dead);
    tusk->die();
    EXPECT_TRUE(!imp || imp->dead);
}

// Outside the arena no attack reaches the hero. An attack that was already announced waits, keeps
// its warning, and hits when he returns. The boss goes home when it is left alone.
TEST(Bosses, HoldTheirAttackWhileTheHeroIsOutsideTheArena) {
    for (Id kind : bosses()) {
        Fight fight(60);
        Boss* boss = fight.boss(kind);
        Vec2 home = boss->position();
        ASSERT_TRUE(fight.until(20, [&] { return fight.dance(boss), fight.threatens(); })) << kind.text();
        Id move = boss->state;
        auto step_out = [&] {
            for (double far = boss->arena_radius; boss->player_in_arena(); far += 40)
                fight.hero->set_position(home + Vec2(far, 0));
        };
        step_out();
        fight.run(0.1);
        double taken = fight.hero->taken;
        fight.run(3);
        EXPECT_EQ(boss->state, move) << kind.text();
        EXPECT_TRUE(fight.threatens()) << kind.text();
        EXPECT_EQ(fight.hero->taken, taken) << kind.text();
        fight.hero->set_position(home + Vec2(60, 0));
        EXPECT_TRUE(fight.until(3, [&] { return boss->state != move; })) << kind.text();

        ASSERT_TRUE(fight.until(10, [&] { return boss->state == "idle"_id; }));
        step_out();
        fight.run(4);
        EXPECT_LT(boss->position().distance_to(home), 10) << kind.text();
        EXPECT_TRUE(boss->aware);
        fight.run(1.2);
        EXPECT_FALSE(boss->aware);
    }
}

// However strong the hero is, a boss lives long enough to show its moves, and every hit costs it some life.
TEST(Bosses, LiveLongEnoughToShowTheirMainMoves) {
    const std::set<Id> UNNAMED{"burrow", "dive", "jet", "undertow", "throw"};  // moves whose states have other names
    for (Id kind : bosses()) {
        SCOPED_TRACE(kind.text());
        Fight fight;
        Boss* boss = fight.boss(kind, 40);
        fight.hero->invulnerable = true;
        fight.run(0.1);
        std::set<Id> moves;
        int ticks = 0, in_vain = 0;
        EXPECT_TRUE(fight.until(120,
                                [&] {
                                    if (!boss->player_in_arena())
                                        fight.hero->set_position(boss->home);
                                    fight.dance(boss);  // some moves need a near target, others a distant one
                                    double life = boss->life;
                                    if (++ticks % 20 == 0 && boss->state != "arrive"_id &&
                                        boss->take_damage({boss->max_life * 0.1}) > 0)
                                        in_vain += boss->life >= life;
                                    moves.insert(boss->state);
                                    return boss->dead;
                                }))
            << "has this share of its life: " << boss->life / boss->max_life << " in " << boss->trail();
        EXPECT_GT(ticks, 60 * 12);
        // Vasily can't be beaten while there are children in the shelter, so some hits cost him no life.
        EXPECT_TRUE(in_vain == 0 || kind == "vasily"_id) << in_vain;
        for (auto& [move, share] : boss->def.dict("shows"_id))
            EXPECT_TRUE(moves.contains(move) || UNNAMED.contains(move)) << move.text();
    }
}

TEST(Bosses, DontKnockTheHeroOutOfTheArena) {
    for (Id kind : {"blood_queen", "bone_king"}) {
        Fight fight;
        Boss* boss = fight.boss(kind, 60);
        fight.run(0.5);
        Vec2 edge = boss->arena_center;
        for (fight.hero->set_position(edge); boss->player_in_arena(); fight.hero->set_position(edge))
            edge.x += 8;
        fight.hero->set_position(edge - Vec2(10, 0));
        fight.run(0.1);
        fight.hero->knockback({1, 0}, 96);
        fight.run(0.5);
        EXPECT_TRUE(boss->player_in_arena()) << kind.text();
    }
}

// The hero can't hurt a boss from far away. If he leaves the arena for a moment, the fight
// continues, and the boss hasn't recovered.
TEST(Bosses, CantBeHurtFromOutsideTheArena) {
    Fight fight(60);
    Boss* tusk = fight.boss("tusk");
    auto costs = [tusk] {
        double before = tusk->life;
        tusk->take_damage({tusk->max_life * 0.01});
        return before - tusk->life;
    };
    fight.run(2);
    tusk->take_damage({tusk->max_life * 0.2});
    double sore = costs();
    EXPECT_GT(sore, 0);
    fight.hero->set_position(tusk->home + Vec2(tusk->arena_radius + 20, 0));
    fight.run(0.1);
    EXPECT_EQ(costs(), 0);
    fight.run(3);
    tusk->stun(1);  // must still hold him when the hero is back
    fight.hero->set_position(tusk->home + Vec2(60, 0));
    fight.run(0.1);
    EXPECT_TRUE(tusk->is_stunned());
    EXPECT_NEAR(costs(), sore, sore * 0.2);
}

TEST(Bosses, AreStunnedForAShorterTimeByEachFurtherStun) {
    Fight fight;
    Boss* boss = fight.boss("gravedigger", 60);
    fight.run(0.1);
    double held[4];
    for (double& stun : held) {
        boss->stun(1);
        stun = boss->stun_left;
        boss->stun_left = 0;
        boss->interrupt();
    }
    EXPECT_DOUBLE_EQ(held[0], 1);
    EXPECT_DOUBLE_EQ(held[1], 0.5);
    EXPECT_DOUBLE_EQ(held[2], 0.25);
    EXPECT_DOUBLE_EQ(held[3], 0);  // too short to notice
}

// The wolf drags its prey backwards. When it is interrupted, it faces forward again before it runs.
TEST(Bosses, WolfFacesForwardAgainWhenItsDragIsInterrupted) {
    Fight fight;
    Boss* wolf = fight.boss("whitethroat", 100);
    ASSERT_TRUE(fight.until(30, [&] { return wolf->state == "drag"_id; }));
    EXPECT_FALSE(wolf->turn_to_move);
    wolf->stun(1);
    EXPECT_TRUE(wolf->turn_to_move);
}

// Moves that hold the hero don't hurt or stop him in the middle of a leap.
TEST(Bosses, CantGrabALeapingHero) {
    for (Id kind : {"whitethroat", "salt_hag", "bone_king", "pirate_hook"})
        for (bool leaps : {false, true}) {
            Fight fight;
            Monster* enemy = fight.beside(kind, 100);
            fight.hero->invulnerable = leaps;
            EXPECT_NE(fight.until(30,
                                  [&] {
                                      if (enemy->state == "idle"_id)
                                          enemy->set_position(
                                              fight.middle() +
                                              Vec2(100, 0));  // far enough for its throws, summons and jumps
                                      return fight.hero->stagger_left > 0 || fight.hero->caged;
                                  }),
                      leaps)
                << kind.text();
        }
}

// A pickled hero can't step out of the brine that the salt hag throws.
TEST(Bosses, SaltHagThrowsNoBrineAtAPickledHero) {
    Fight fight;
    Boss* hag = fight.boss("salt_hag", 100);
    int pickled = 0, thrown = 0;
    for (int i = 0; i < 60 * 60; i++) {
        double held = fight.hero->stagger_left;
        Id before = hag->state;
        fight.step();
        pickled += held <= 0 && fight.hero->stagger_left > 1;
        if (hag->state != "throw"_id || before == "throw"_id)
            continue;
        thrown++;
        EXPECT_LT(held, 0.02);
    }
    EXPECT_GE(pickled, 2);
    EXPECT_GE(thrown, 5);
}

// A hired guard or a necromancer's minions stand around a boss all the time. Its powerful moves
// still reach the hero behind them.
TEST(Bosses, ReachAHeroBehindHisAllies) {
    struct {
        Id kind, move;
        // clang-format off
    } const CASES[] = {
        {"tusk",         "leap"},
        {"blood_queen",  "charge"},
        {"drown_hook",   "hook_out"},
        {"burn_throat",  "spit"},
        {"tide_caller",  "charge"},
        {"whitethroat",  "pounce"},
    };
    // clang-format on
    for (auto [kind, move] : CASES) {
        Fight fight;
        Boss* boss = fight.boss(kind, 130);
        Merc* guard = fight.place((new Merc)->setup("guard", 1, Items::state().merc), boss->position());
        guard->invulnerable = true;
        boss->max_life = boss->life = 1e6;
        fight.run(1);
        boss->life = 0.49e6;
        EXPECT_TRUE(fight.until(25, [&] {
            guard->set_position(boss->position() + Vec2(24, 0));
            fight.hero->set_position(boss->position() - Vec2(130, 0));
            return boss->state == move;
        })) << kind.text();
    }
}

// A charge carries the boss far away. He comes back and continues, even if allies now stand in his place.
TEST(Bosses, NightLordReturnsThroughACrowdAfterACharge) {
    Fight fight;
    Boss* lord = fight.boss("night_lord", 60);
    std::vector<Merc*> crowd;
    for (int i = 0; i < 6; i++) {
        crowd.push_back(fight.place((new Merc)->setup("guard", 1, Items::state().merc), lord->home));
        crowd.back()->invulnerable = true;
    }
    ASSERT_TRUE(fight.until(5, [&] { return lord->state == "arrive"_id; }));
    ASSERT_TRUE(fight.until(5, [&] { return lord->state == "idle"_id; }));
    lord->set_position(lord->home + Vec2(300, 0));
    EXPECT_TRUE(fight.until(10, [&] {
        for (size_t i = 0; i < crowd.size(); i++)
            crowd[i]->set_position(lord->home + Vec2::from_angle(TAU * double(i) / double(crowd.size())) * 14);
        return lord->state != "idle"_id;
    })) << lord->position().distance_to(lord->home);
    EXPECT_TRUE(lord->mask & Actor::LAYER_PLAYER);
}

// The text over the holder of the lot promises that it can be passed on.
TEST(Bosses, TideLordsLotPassesFromHeroOrMercenaryToADrownedOne) {
    for (bool hero : {true, false}) {
        Fight fight;
        Boss* lord = fight.boss("tide_lord", 100);
        Merc* guard = fight.place((new Merc)->setup("guard", 1, Items::state().merc), fight.middle());
        Monster* drowned = fight.monster("tide_drowned", fight.middle() + Vec2(10, 0));
        auto* lot = new LotMark;
        lot->lord = lord;
        lot->holder = hero ? static_cast<Actor*>(fight.hero) : guard;
        lot->holder->set_position(fight.middle());
        Combat::add_air(lot, fight.middle());
        fight.step(2);
        EXPECT_EQ(lot->holder, drowned) << hero;
    }
}

// The whisper reaches the hero when the night lord is already resting. If it kills him, the death screen must show the
// advice for the whisper, not for a normal attack.
TEST(Bosses, NightLordsWhisperIsTheCauseOfDeathEvenIfItHitsLate) {
    Fight fight;
    Boss* lord = fight.boss("night_lord", 60);
    fight.run(3);
    lord->life = lord->max_life * 0.1;
    ASSERT_TRUE(fight.until(60, [&] { return lord->state == "whisper"_id; }));
    ASSERT_TRUE(fight.until(5, [&] { return lord->state == "breath"_id; }));
    EXPECT_EQ(lord->great_hit(), "whisper"_id);
}

// Each phase of the boss shows its main move, however fast he loses life.
TEST(Bosses, NightLordUsesHisCageHoweverFastHeLosesLife) {
    Fight fight;
    Boss* lord = fight.boss("night_lord", 60);
    fight.run(3);
    lord->life = lord->max_life * 0.6;
    ASSERT_TRUE(fight.until(10, [&] { return lord->state == "change"_id; }));
    lord->life = lord->max_life * 0.4;
    EXPECT_TRUE(fight.until(4, [&] { return lord->state == "cage"_id; }));
}

TEST(Bosses, RotMotherLosesLifeWithEachPustule) {
    Fight fight;
    auto* mother = static_cast<RotMother*>(fight.boss("rot_mother", 200));
    fight.run(0.1);
    std::vector<Monster*> pustules;
    for (Monster* other : mother->nearby_monsters(60))
        if (other->kind == "pustule"_id)
            pustules.push_back(other);
    ASSERT_EQ(pustules.size(), 4u);
    for (Monster* pustule : pustules)
        pustule->take_damage({1e9});
    EXPECT_NEAR(mother->life, mother->max_life * 0.68, 0.01);
    mother->reset_fight();
    fight.run(0.1);
    EXPECT_EQ(mother->nearby_monsters(60).size(), 4u);
    EXPECT_EQ(mother->life, mother->max_life);
}

TEST(Bosses, BloodQueenCantBeHurtWhileSheScreams) {
    Fight fight;
    auto* queen = static_cast<BloodQueen*>(fight.boss("blood_queen", 60));
    fight.run(0.1);
    queen->life = queen->max_life * 0.5;
    ASSERT_TRUE(fight.until(3, [&] { return queen->phase == 2; }));
    EXPECT_EQ(queen->take_damage({100}), 0);
    queen->stun(2);
    EXPECT_EQ(queen->state, "scream"_id);
    fight.run(1.6);
    EXPECT_GT(queen->take_damage({1}), 0);
}

// A boss that is being hurt uses its moves as often as one that isn't.
TEST(Bosses, AttackJustAsOftenWhileTheyAreBeingHurt) {
    int blows[2];
    for (bool hurt : {false, true}) {
        Fight fight;
        Boss* boss = fight.boss("iron_jaw", 30);
        fight.hero->invulnerable = true;
        int& count = blows[hurt] = 0;
        Id before;
        fight.until(20, [&] {
            if (hurt) {  // continuously, but without killing him
                boss->life = boss->max_life;
                boss->take_damage({boss->max_life * 0.01});
            }
            count += boss->state == "punch"_id && before != "punch"_id;
            before = boss->state;
            return false;
        });
    }
    EXPECT_NEAR(blows[true], blows[false], 1);  // the choice of moves is partly random
}

// The night lord can't be hurt outside his arena, so he must get back into it.
TEST(Bosses, NightLordReturnsAfterChargingOutOfHisArena) {
    Fight fight;
    Boss* lord = fight.boss("night_lord", 60);
    fight.hero->invulnerable = true;
    fight.run(3);
    lord->set_position(lord->arena_center + Vec2(0, lord->arena_radius + 40));
    EXPECT_TRUE(
        fight.until(20, [&] { return lord->position().distance_to(lord->arena_center) < lord->arena_radius / 2 + 1; }));
}

TEST(Bosses, FurnaceLordStopsInhalingForAWhileWhenAChainBreaks) {
    Fight fight;
    auto* lord = static_cast<FurnaceLord*>(fight.boss("furnace_lord", 60));
    fight.hero->invulnerable = true;
    fight.run(0.1);
    lord->life = lord->max_life * 0.5;
    ASSERT_TRUE(fight.until(10, [&] { return lord->state == "open"_id; }));
    ASSERT_TRUE(fight.until(10, [&] { return lord->state != "open"_id; }));
    Monster* chain = nullptr;
    for (Monster* minion : lord->minions.all())
        if (minion->kind == "bellows_chain"_id)
            chain = minion;
    ASSERT_TRUE(chain);
    double life = lord->life;
    for (int i = 0; i < 4; i++)
        chain->take_damage({1});
    EXPECT_EQ(lord->life, life);  // this costs him his breath, but no life
    fight.run(5.5);
    EXPECT_FALSE(lord->sucking());
    fight.run(1);
    EXPECT_TRUE(lord->sucking());
}

TEST(Bosses, ThousandFaceIsNoLongerTargetedAfterItSplits) {
    Fight fight;
    Boss* faces = fight.boss("thousand_face", 60);
    fight.hero->invulnerable = true;
    fight.hero->locked_target = faces;
    ASSERT_TRUE(fight.until(10, [&] { return faces->state == "split"_id; }));
    EXPECT_TRUE(fight.hero->locked_target);
    ASSERT_TRUE(fight.until(2, [&] { return faces->state != "split"_id; }));
    EXPECT_FALSE(fight.hero->locked_target);
}

TEST(Bosses, SlowedWolfStillRunsTheWholeLengthOfItsWarning) {
    for (bool aged : {false, true}) {
        Fight fight(60);
        Boss* wolf = fight.boss("whitethroat", 150);
        ASSERT_TRUE(fight.until(10, [&] { return wolf->state == "crouch"_id; }));
        Vec2 from = wolf->position();
        fight.hero->set_position(wolf->arena_center + Vec2(0, 150));
        if (aged)
            wolf->curse_with("decrepify"_id, 20, 0.5);
        else
            wolf->apply_slow(0.25, 5);
        ASSERT_TRUE(fight.until(5, [&] { return wolf->state == "recover"_id; }));
        EXPECT_NEAR(wolf->position().distance_to(from), 7 * MapGrid::TILE, 12) << aged;
    }
}

// If a delayed blast of a boss kills the hero, the boss is named as the cause. After the boss's death its blasts harm
// nobody.
TEST(Bosses, AreNamedAsTheCauseIfTheirHazardsKillTheHero) {
    for (bool fallen : {false, true}) {
        HeroArena a;
        Monster* tusk = a.monster("tusk", a.middle() + Vec2(150, 0));
        a.monster("imp", a.middle() + Vec2(20, 0));  // an imp that only stands nearby
        a.step();
        a.land.boss_fight = !fallen;
        if (fallen) {
            tusk->die();
            tree().paused = true;  // the boss is still speaking
            a.run(10);
            tree().paused = false;
        }
        auto* blast = new DelayedBlast;
        blast->damage_ratio = 100;
        Combat::add_ground(blast, a.middle());
        a.run(0.8);
        EXPECT_EQ(a.hero->dead, !fallen);
        EXPECT_EQ(a.hero->death_cause, fallen ? "" : "被「獠牙」打倒");
    }
}

TEST(Bosses, EchoOfTheBloodQueenBeginsInHerSecondPhase) {
    Fight fight;
    auto* queen = static_cast<BloodQueen*>(MonsterDefs::create("blood_queen"));
    queen->echo = true;
    fight.place(queen, fight.middle() + Vec2(120, 0))->set_level(78);
    std::set<Id> moves;
    size_t trail = 0;
    bool healed = false;
    for (int i = 0; i < 30 * 60; i++) {
        double life = queen->life;
        fight.dance(queen);
        fight.step();
        healed |= queen->life > life;
        moves.insert(queen->state);
        if (queen->state == "charge"_id)
            trail = std::max(trail, fight.effects<BloodPool>().size());
        if (i == 900)
            queen->life = queen->max_life * 0.4;
    }
    EXPECT_TRUE(moves.contains("rain") && moves.contains("charge"));
    EXPECT_FALSE(moves.contains("scream"));
    EXPECT_EQ(queen->living_minions(), 0);
    EXPECT_GE(trail, 3u);
    EXPECT_FALSE(healed) << "she was healed by her own blood pools";
    queen->reset_fight();
    EXPECT_EQ(queen->phase, 2);
    EXPECT_EQ(queen->title(), "血之女王的回响");
}
