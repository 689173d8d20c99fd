#include "tests/fight.h"

#include "engine/tree/tree.h"
#include "game/actors/monsters/act8/pirate_skeleton.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/actors/monsters/status_overlay.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/status_entry.h"
#include "game/combat/blood_pool.h"
#include "game/combat/poison.h"
#include "game/defs/monster_defs.h"
#include "game/fx/links/fx_beam.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

#include <set>
#include <typeinfo>

// Plays fights to find errors that would otherwise go unnoticed, when a monster is interrupted,
// revived or left alone.

namespace {

// One kind for each behaviour. Excludes parts of other monsters, mere images, and monsters that attack by dying.
std::vector<Id> one_of_each() {
    static const std::set<std::string> PARTS = {
        "pustule",  "shade_decoy", "face_decoy", "bone_cage", "cargo_net", "bellows_chain", "shadow_clone",
        "rot_babe", "eye_heart",   "king_head",  "king_body", "king_legs", "king_hand",     "plague_zombie"};
    std::vector<Id> kinds;
    std::set<std::string> seen;
    for (auto& [kind, record] : MonsterDefs::defs())
        if (Monster* monster = MonsterDefs::create(kind)) {
            if (typeid(*monster) != typeid(Monster) && !PARTS.contains(kind.text()) &&
                seen.insert(record.dict().text("ai")).second)
                kinds.push_back(kind);
            monster->free_now();
        }
    return kinds;
}

struct Cut {
    const char* name;
    void (*cut)(Fight&, Monster*);
};
// clang-format off
const Cut CUTS[] = {
    {"a stun",     [](Fight&, Monster* monster) { monster->stun(0.2); }},
    {"fear",       [](Fight& fight, Monster* monster) { monster->fear(0.2, fight.hero->position()); }},
    {"freezing",   [](Fight&, Monster* monster) { monster->freeze(0.2); }},
    {"a push",     [](Fight&, Monster* monster) { monster->interrupt(); }},
    {"a pause",    [](Fight& fight, Monster* monster) {
        double before = monster->state_t;
         // clang-format on
         tree().paused = true;
         fight.run(1);
         tree().paused = false;
         EXPECT_EQ(monster->state_t, before);
     }},
    {"the hero's departure", [](Fight& fight, Monster*) { fight.leave(); }},
    {"a reset of the fight",
     [](Fight&, Monster* monster) {
         if (auto* boss = dynamic_cast<Boss*>(monster))
             boss->reset_fight();
     }},
};

// Some moves need another monster: a dead one to raise, a living one to feed on, or a death to flee from.
void join(Fight& fight, const Monster* monster) {
    List raised = monster->def.list("revive_kinds");
    Monster* other = fight.monster(!raised.empty()                    ? raised[0].id()
                                   : monster->kind == "nun_matron"_id ? Id("nun")
                                                                      : monster->kind,
                                   monster->position() + Vec2(20, 0));
    if (monster->kind != "nun_matron"_id)
        other->die();
}

// Removes all other monsters, which this one has summoned.
void leave_alone(const Monster* monster) {
    for (Node* other : tree().group("enemies"))
        if (other != monster)
            other->free_now();
}

}  // namespace

TEST(Monsters, EveryKindCanFightAndDie) {
    Fight fight;
    for (auto& [kind, record] : MonsterDefs::defs()) {
        Ref<Monster> monster = fight.beside(kind, 90);
        fight.run(3);
        fight.draw();
        if (monster)  // some kinds explode by themselves
            monster->die();
        fight.run(2);
    }
}

// Poses tell players which attack is coming. Every pose that was painted must be shown in a fight.
TEST(Monsters, ShowEachOfTheirPosesInAFight) {
    for (auto& [kind, record] : MonsterDefs::defs()) {
        Fight fight(40);
        Monster* monster = fight.beside(kind, 100);
        if (dynamic_cast<StageBoss*>(monster) || monster->anim->poses.empty())
            continue;
        std::set<Id> unseen;
        for (auto& [pose, picture] : monster->anim->poses)
            unseen.insert(pose);
        fight.hero->invulnerable = true;
        monster->max_life = monster->life = 1e6;
        double left = 1;
        fight.until(120, [&] {
            fight.dance(monster);
            monster->life = 1e6 * std::max(left -= 0.0002, 0.1);
            unseen.erase(monster->anim->pose_name);
            return unseen.empty();
        });
        for (Id pose : unseen)
            ADD_FAILURE() << kind.text() << " never shows its image \"" << pose.text() << "\"";
    }
}

// A hero who leaps over the monsters, or has just revived, can't be hurt. He also can't be thrown,
// held or poisoned.
TEST(Monsters, DontPushHoldOrPoisonAnInvulnerableHero) {
    for (auto& [kind, record] : MonsterDefs::defs()) {
        Fight fight;
        fight.hero->invulnerable = true;
        Ref<Monster> monster = fight.beside(kind, 90);
        EXPECT_FALSE(fight.until(20, [&] {
            if (monster)
                fight.dance(monster);
            return fight.hero->knock_speed() > 0 || fight.hero->stagger_left > 0 ||
                   fight.hero->find<Poison>("Poison"_id);
        })) << kind.text();
    }
}

// Whatever interrupts a monster in any of its moves: no warning stays on the ground, the monster is
// visible, can be hit and blocks bodies, and it continues to fight.
TEST(Monsters, FightOnAfterAnyMoveIsInterrupted) {
    std::set<std::string> moves;
    for (Id kind : one_of_each()) {
        for (const Cut& cut : CUTS) {
            Fight fight(40, 3);
            Random dice(uint64_t(&cut - CUTS) + 5);
            Monster* monster = fight.beside(kind, 100);
            monster->max_life = 1e6;
            monster->life = 0.35e6;
            auto sound = [&] {
                return is_back_to_normal(monster) || monster->state == "hide"_id || monster->state == "buried"_id;
            };
            for (int i = 0; i < 20; i++) {
                if (i % 3 == 0 && !monster->is_boss())
                    join(fight, monster);
                fight.until(3, [&] {
                    fight.dance(monster);
                    return monster->state != "idle"_id && monster->state != "hide"_id;
                });
                for (int k = dice.whole(0, 60); k > 0; k--) {
                    fight.dance(monster);
                    fight.step();
                }
                leave_alone(monster);
                std::string when = kind.text() + " in " + monster->state.text();
                moves.insert(when);
                when += std::string(", interrupted by ") + cut.name;
                cut.cut(fight, monster);
                if (monster->state != "idle"_id && !monster->is_stunned() && !monster->is_feared())
                    continue;  // a move that can't be interrupted
                EXPECT_FALSE(fight.threatens()) << when;
                fight.run(0.4);
                EXPECT_TRUE(fight.effects<FxBeam>().empty()) << when;
                if (monster->state == "idle"_id) {
                    EXPECT_TRUE(sound()) << when;
                }
            }
            fight.hero->taken = 0;
            bool fights = kind != "jellyfish"_id;  // out of the water it doesn't attack
            EXPECT_TRUE(!fights || fight.until(30,
                                               [&] {
                                                   fight.dance(monster);
                                                   return fight.hero->taken > 0;
                                               }))
                << kind.text() << " never fights again after " << cut.name;
            EXPECT_TRUE(fight.until(10, [&] { return leave_alone(monster), monster->state == "idle"_id && sound(); }))
                << kind.text() << " doesn't return to its normal state after " << cut.name;
            EXPECT_EQ(tree().time_scale(), 1);
        }
    }
    EXPECT_GT(moves.size(), 100u);  // number of moves that were interrupted
}

TEST(Monsters, CanDieInAnyMoveAndBeRevived) {
    PirateSkeleton::curse_on = false;  // otherwise the pirate's own revival would come first
    for (Id kind : one_of_each()) {
        Random dice(9);
        for (int i = 0; i < 10; i++) {
            Fight fight(40, uint64_t(i) + 1);
            Ref<Monster> monster = fight.beside(kind, 100);
            monster->max_life = monster->life = 1000;
            for (int k = dice.whole(20, 500); k > 0; k--) {
                fight.dance(monster);
                fight.step();
            }
            std::string when = kind.text() + " in " + monster->state.text();
            monster->die();
            leave_alone(monster);
            fight.run(2.5);  // exploders need this time to explode
            EXPECT_FALSE(fight.threatens()) << when;
            EXPECT_TRUE(fight.effects<FxBeam>().empty()) << when;
            EXPECT_EQ(tree().time_scale(), 1);
            if (dynamic_cast<StageBoss*>(monster.get()))
                continue;  // their bodies stay as long as their stage exists
            ASSERT_EQ(bool(monster), monster && monster->can_revive()) << when;
            if (!monster)
                continue;
            monster->revive();
            fight.run(0.6);
            EXPECT_TRUE(is_back_to_normal(monster)) << when;
            EXPECT_EQ(monster->life, monster->max_life) << when;
        }
    }
    PirateSkeleton::curse_on = true;
}

// An attack that takes about an eighth of the hero's life or more must have shown a warning, at that place and until
// that moment, even when the monster is slowed. The only exception is the queen's scream.
TEST(Monsters, ShowAWarningBeforeEveryHeavyAttack) {
    for (Id kind : {"imp_overseer", "hound",        "blood_knight",   "skeleton_captain", "crypt_ghoul",
                    "bone_guard",   "brute",        "nun_matron",     "bone_warden",      "sunken_colossus",
                    "lava_giant",   "abyss_knight", "whisper_priest", "fire_douser",      "lurker",
                    "lava_worm",    "tusk",         "gravedigger",    "rot_mother",       "blood_queen"})
        for (bool aged : {false, true}) {
            Fight fight(40, 5);
            Monster* monster = fight.beside(kind, 110);
            monster->max_life = 1e6;
            monster->life = 0.45e6;
            int heavy = 0;
            for (int i = 0; i < 45 * 60; i++) {
                if (aged)
                    monster->curse_with("decrepify"_id, 1, 0.4);
                fight.dance(monster);
                fight.step();
            }
            double eighth = 0.12 * (aged ? 1 - Monster::DECREPIFY_DAMAGE : 1);
            for (const Target::Received& hit : fight.hero->hits)
                if (hit.ratio >= eighth && hit.by == kind && hit.in != "scream"_id) {
                    heavy++;
                    EXPECT_TRUE(hit.announced)
                        << kind.text() << " attacks without a warning in " << hit.in.text() << (aged ? ", slowed" : "");
                }
            EXPECT_GT(heavy, kind == "lurker"_id || kind == "lava_worm"_id ? -1 : 0) << kind.text();
        }
}

// A charge doesn't hit bodies behind the monster when it starts, nor beyond the end of the warning.
TEST(Monsters, ChargesHitOnlyInsideTheirWarning) {
    struct Case {
        Id kind, strikes;  // state in which it hits
    };
    enum Place { BEHIND, ON_IT, BEYOND };
    for (const Case& c :
         {Case{"hound", "charge"}, Case{"skeleton_captain", "heavy_dash"}, Case{"tide_caller", "charge"},
          Case{"whitethroat", "pounce"}, Case{"boatswain", "throw"}, Case{"drown_hook", "hook_out"}})
        for (Place place : {BEHIND, ON_IT, BEYOND}) {
            Fight fight(40, 3);
            Monster* monster = fight.beside(c.kind, 110);
            FxTelegraph* red = nullptr;
            ASSERT_TRUE(fight.until(30, [&] {
                fight.dance(monster);
                for (auto* warning : fight.effects<FxTelegraph>())
                    if (warning->shape == FxTelegraph::LINE)
                        red = warning;
                return red;
            })) << c.kind.text();
            double own = fight.hero->radius, along = place == BEHIND  ? -monster->radius - own - 1
                                                     : place == ON_IT ? red->radius / 2
                                                                      : red->radius + own + 4;
            Vec2 there = monster->position() + Vec2::from_angle(red->dir_angle) * along;
            fight.hero->hits.clear();
            bool begun = false;
            fight.until(6, [&] {
                fight.hero->set_position(there);
                begun = begun || monster->state == c.strikes;
                return begun && monster->state != c.strikes;
            });
            bool struck = std::ranges::any_of(fight.hero->hits, [&](auto& hit) { return hit.in == c.strikes; });
            EXPECT_EQ(struck, place == ON_IT) << c.kind.text() << " " << place;
        }
}

// A wide cone only hits bodies that touch its warning.
TEST(Monsters, WideAttacksHitOnlyInsideTheirWarning) {
    for (Id kind : {"rot_mother", "blood_queen"})
        for (double beside : {-6.0, 11.0}) {  // px outside the edge of the warning, near its far end
            Fight fight(40, 3);
            Monster* monster = fight.beside(kind, 60);
            monster->max_life = 1e6;
            Ref<FxTelegraph> red;
            ASSERT_TRUE(fight.until(40, [&] {
                monster->life = monster->max_life;
                fight.dance(monster);
                for (auto* warning : fight.effects<FxTelegraph>())
                    if (warning->shape == FxTelegraph::CONE && warning->radius > 80)
                        red = warning;
                return bool(red);
            })) << kind.text();
            Vec2 edge = Vec2::from_angle(red->dir_angle + red->half_angle), out = edge.rotated(PI / 2);
            Vec2 there = monster->position() + edge * (0.95 * red->radius) + out * beside;
            fight.hero->hits.clear();
            fight.until(10, [&] {
                fight.hero->set_position(there);
                return !red;
            });
            EXPECT_EQ(std::ranges::any_of(fight.hero->hits, [&](auto& hit) { return hit.by == kind; }), beside < 0)
                << kind.text() << " " << beside;
        }
}

// If a monster is pulled away before its attack lands, it attacks where it is then, and the warning moves with it.
TEST(Monsters, WarningMovesWithAMonsterThatIsPulledAway) {
    for (Id kind : {"crypt_ghoul", "boatswain"}) {  // the first attacks in front of itself, the second all around
        Fight fight;
        Monster* monster = fight.beside(kind, 30);
        ASSERT_TRUE(fight.until(30, [&] { return monster->state == "heavy"_id; }));
        Vec2 ahead = monster->position().direction_to(fight.hero->position());
        fight.hero->set_position(monster->position() + ahead * 110);
        fight.hero->hits.clear();
        monster->yank(ahead, 85);
        ASSERT_TRUE(fight.until(3, [&] { return monster->state != "heavy"_id; }));
        ASSERT_EQ(fight.hero->hits.size(), 1u) << kind.text();
        EXPECT_TRUE(fight.hero->hits[0].announced) << kind.text();
    }
}

// A hero who leaps onto a boss pushes it aside, and the warning moves with it.
TEST(Monsters, WarningMovesWithABossThatIsPushedAside) {
    Fight fight;
    Monster* queen = fight.beside("blood_queen", 50);
    Ref<FxTelegraph> red;
    ASSERT_TRUE(fight.until(30, [&] {
        for (auto* warning : fight.effects<FxTelegraph>())
            if (warning->shape == FxTelegraph::CONE)
                red = warning;
        return bool(red);
    }));
    Vec2 stood = queen->position();
    fight.until(0.3, [&] { return fight.hero->set_position(queen->position() + Vec2(3, 8)), false; });
    ASSERT_TRUE(red);
    EXPECT_GT(queen->position().distance_to(stood), 8);
    EXPECT_LT(queen->position().distance_to(red->global_position()), 0.1);
}

// A monster that dies by the hero's thorns is no longer slowed, so it explodes after the normal time. Its warning must
// last until then.
TEST(Monsters, ExploderKilledWhileSlowedCompletesItsWarning) {
    struct Thorns : Target {
        void hurt(const EnemyHit& hit) override { hit.attacker->take_damage({1e6}); }
    };
    Fight fight;
    Combat::player = fight.place(new Thorns, fight.middle());
    Ref<Monster> corpse = fight.beside("corpse", 30);
    ASSERT_TRUE(fight.until(10, [&] { return corpse->curse_with("decrepify", 1, 0.6), corpse->dead; }));
    double filled = 0;
    fight.until(2, [&] {
        for (auto* warning : fight.effects<FxTelegraph>())
            filled = warning->t / warning->duration;
        return !fight.threatens();
    });
    EXPECT_GT(filled, 0.95);
}

// The archers take turns shooting. While the hero looks into his bag, the fight is paused, and their turns must pause
// as well.
TEST(Monsters, ArchersTakeTurnsShooting) {
    Fight fight;
    for (int i = 0; i < 12; i++)
        fight.monster("skeleton_archer", fight.middle() + Vec2::from_angle(TAU * i / 12) * 150, 10);
    int drawing = 0;
    for (int i = 0; i < 600; i++) {
        tree().paused = i % 20 == 0;
        fight.run(tree().paused ? 2 : Tree::TICK);
        int now = 0;
        for (Node* node : tree().group("enemies"))
            now += static_cast<Monster*>(node)->state == "draw"_id;
        drawing = std::max(drawing, now);
    }
    EXPECT_GT(fight.hero->hits.size(), 10u);
    EXPECT_LE(drawing, Monster::MAX_SHOOTERS);
    EXPECT_GE(drawing, 3);
}

TEST(Monsters, DontOverlapInACrowd) {
    Fight fight;
    std::vector<Monster*> all;
    for (int i = 0; i < 12; i++)
        all.push_back(fight.monster("skeleton", fight.middle() + Vec2(80 + i % 3 * 16, i / 3 * 16 - 24), 5));
    fight.run(5);
    int heaped = 0;
    for (Monster* monster : all)
        heaped += int(monster->nearby_monsters(9).size());
    EXPECT_EQ(heaped, 0);
}

// The straight way is free at one step and blocked at the next. The monster mustn't get stuck between them.
TEST(Monsters, WalkAroundAWallToTheHero) {
    for (int x = -5; x <= 5; x++)
        for (int y = 2; y <= 6; y++) {
            Fight f(24);
            Cell middle = MapGrid::cell_of(f.middle());
            for (int i : {-1, 0, 1})
                f.map.block(middle + Cell{i, 0});
            f.hero->set_position(MapGrid::center(middle + Cell{x, 3}));
            Monster* skeleton = f.monster("skeleton", MapGrid::center(middle - Cell{0, y}), 10);
            skeleton->notice();
            EXPECT_TRUE(Fight::until(8, [&] { return skeleton->dist_to(f.hero) < 50; })) << x << " " << y;
        }
}

TEST(Monsters, DontHideEachOtherOnTheWayToTheHero) {
    Fight fight;
    std::vector<Monster*> all;
    for (int i = 0; i < 9; i++)
        all.push_back(fight.monster("skeleton", fight.middle() + Vec2(260, 0) + Vec2::from_angle(i * TAU / 9) * 20, 5));
    fight.run(1.5);
    for (Monster* monster : all) {
        ASSERT_GT(monster->dist_to(fight.hero), 90);
        for (Monster* other : monster->nearby_monsters(16))
            EXPECT_GT(std::fabs(other->position().y - monster->position().y), 5);  // otherwise one would hide the other
    }
}

// The overlay of a monster, with its life bar, is normally drawn in front of props. While the monster emerges from the
// ground, the overlay also shows a heap of earth, so it must then be drawn behind props.
TEST(Monsters, EarthThrownUpIsDrawnBehindProps) {
    Fight fight;
    Monster* monster = fight.monster("skeleton", fight.middle() + Vec2(60, 0));
    StatusOverlay* overlay = nullptr;
    for (Node* child : monster->children())
        if (auto* found = dynamic_cast<StatusOverlay*>(child))
            overlay = found;
    ASSERT_TRUE(overlay);
    monster->emerge();
    fight.run(0.3);
    EXPECT_EQ(overlay->z, 0);
    fight.run(Monster::EMERGE_TIME);
    EXPECT_EQ(overlay->z, 1);
}

TEST(Monsters, DontHideEachOtherAroundTheHero) {
    Fight fight;
    std::vector<Monster*> column;
    for (int i = 0; i < 10; i++)
        column.push_back(fight.monster("skeleton", fight.middle() + Vec2(70 + i * 16, i % 2), 5));
    fight.run(4);
    int hidden = 0;
    for (Monster* monster : column) {
        EXPECT_LT(monster->dist_to(fight.hero), 90);
        for (Monster* other : column) {
            Vec2 behind = (monster->position() - other->position()) / Vec2(monster->span, monster->body_height);
            hidden += other != monster && behind.length() < 0.6;
        }
    }
    EXPECT_EQ(hidden, 0);
}

TEST(Monsters, DontCoverTheHeroWhileTheyFight) {
    for (Id kind : {"skeleton"_id, "imp"_id, "drowned"_id}) {
        Fight fight;
        Monster* monster = fight.monster(kind, fight.middle() + Vec2(1, 16), 5);
        fight.run(4);
        EXPECT_GT(std::fabs(monster->position().x - fight.hero->position().x), 9) << kind.text();
        EXPECT_FALSE(fight.hero->hits.empty()) << kind.text();
    }
}

TEST(Monsters, PackMembersDifferInLooksAndStep) {
    Fight fight;
    std::vector<Monster*> pack;
    for (int i = 0; i < 6; i++)
        pack.push_back(fight.monster("skeleton", fight.middle() + Vec2(200, i * 30 - 75), 5));
    fight.run(0.5);
    std::set<std::string> looks;
    for (size_t i = 0; i < pack.size(); i++) {
        looks.insert(pack[i]->body->texture.path());
        for (size_t k = 0; k < i; k++)
            EXPECT_GT(std::fabs(std::remainder(pack[i]->anim->phase - pack[k]->anim->phase, TAU)), 0.4);
    }
    EXPECT_EQ(looks.size(), 2u);
}

TEST(Monsters, SwarmSurroundsTheHero) {
    Fight fight;
    for (int i = 0; i < 30; i++)
        fight.monster(i % 2 ? "imp" : "zealot", fight.middle() + Vec2(90 + i / 6 * 14, i % 6 * 14 - 35), 5);
    fight.run(5);
    std::vector<Monster*> close = fight.hero->monsters_within(36);
    EXPECT_GT(close.size(), 20u);
    std::set<int> sides;
    for (Monster* monster : close)
        sides.insert(int((monster->position() - fight.middle()).angle() / (PI / 2) + 4) % 4);
    EXPECT_GE(sides.size(), 3u);
}

TEST(Monsters, ShamanRevivesOnlyRecentlyKilledMonsters) {
    Fight fight;
    Monster* shaman = fight.beside("imp_shaman", 130);
    Monster* imp = fight.beside("imp", 110);
    fight.run(0.5);
    imp->take_damage({1e6});
    EXPECT_TRUE(imp->dead && imp->has_corpse());
    ASSERT_TRUE(fight.until(3, [&] { return shaman->state == "chant"_id; }));
    shaman->take_damage({0.1});  // a hit interrupts the chant
    EXPECT_NE(shaman->state, "chant"_id);
    ASSERT_TRUE(fight.until(4, [&] { return !imp->dead; }));
    EXPECT_EQ(imp->life, imp->max_life);
    EXPECT_TRUE(is_back_to_normal(imp));

    imp->take_damage({1e6});
    shaman->queue_free();
    fight.run(6.1);
    EXPECT_FALSE(imp->can_revive());  // it died too long ago, though its bones are still there
    EXPECT_TRUE(imp->has_corpse());
    Ref<Monster> gone = imp;
    fight.run(25);
    EXPECT_FALSE(gone);
}

TEST(Monsters, StatusEffectsHaveTheRightStrengthAndDuration) {
    Fight fight;
    Monster* monster = fight.beside("skeleton", 150);
    Monster* elite = fight.beside("imp_overseer", -150);
    monster->max_life = monster->life = 1000;

    monster->ignite(3, 4, 2);
    fight.run(0.55);
    EXPECT_NEAR(monster->life, 994, 1);
    monster->ignite(5, 4, 2);
    EXPECT_EQ(monster->consume_burn(), std::make_pair(5, 40.0));

    EXPECT_TRUE(elite->freeze(2));
    EXPECT_NEAR(elite->freeze_left, 0.8, 0.001);
    monster->stun(3);
    EXPECT_TRUE(monster->freeze(1));
    EXPECT_NEAR(monster->stun_left, 3, 0.001);
    fight.run(1.1);
    EXPECT_FALSE(monster->is_frozen());
    EXPECT_TRUE(monster->is_stunned());
    EXPECT_TRUE(monster->freeze(3));
    monster->stun(0.5);
    EXPECT_NEAR(monster->stun_left, 3, 0.001) << "a hit doesn't free a frozen monster";

    monster->curse_with("amplify", 1, 0.5);
    monster->curse_with("decrepify", 1, 0.3, NOWHERE, Monster::ALL_CURSES);
    monster->curse_with("thirst", 1, 0.1, NOWHERE, Monster::ALL_CURSES);
    EXPECT_EQ(monster->curse_count(), 3);
    EXPECT_EQ(
        std::ranges::count_if(monster->status_list(), [](const StatusEntry& entry) { return entry.letter == "咒"; }), 3)
        << "all of them are shown";
    EXPECT_NEAR(monster->damage_taken_mult(), 1.5, 0.001);
    fight.run(1.1);
    EXPECT_EQ(monster->curse_count(), 0);
    monster->curse_with("amplify", 1, 0.5);
    for (double whole : {0.5, 1.0}) {  // share of the curse's duration: beside another curse, and alone
        monster->curse_with("thirst", 4, 0.1, NOWHERE, 2, 0.5);
        EXPECT_NEAR(std::ranges::find(monster->curses, Id("thirst"), &Monster::Curse::id)->left, 4 * whole, 0.001);
        fight.run(1.1);
    }

    monster->curse_with("decrepify", 1, 0.3);
    elite->curse_with("decrepify", 1, 0.3);
    EXPECT_NEAR(monster->slow_factor(), 0.7, 0.001);
    fight.run(0.7);
    EXPECT_TRUE(monster->cursed("decrepify"));
    EXPECT_FALSE(elite->cursed("decrepify")) << "it lasts half as long on elites";
    monster->curse_with("terror", 1, 0);
    elite->curse_with("terror", 1, 0);
    EXPECT_TRUE(monster->is_feared());
    EXPECT_FALSE(elite->is_feared());

    monster->shield_hp = 50;
    double before = monster->life;
    EXPECT_EQ(monster->take_damage({30}), 0);
    EXPECT_EQ(monster->take_damage({30}), 10);
    EXPECT_EQ(monster->life, before - 10);
}

TEST(Monsters, ElementalDamageDependsOnTheKind) {
    Fight fight;
    Monster* monster = fight.beside("skeleton", 150);
    monster->max_life = monster->life = 1e6;
    monster->def = monster->def.deep_copy();
    monster->def["elem_mult"] = Dict{{"fire", 2}, {"cold", 0.2}};
    for (auto [elem, taken] : {std::pair<Id, double>{"", 100}, {"fire", 200}, {"cold", 20}, {"light", 100}}) {
        EXPECT_NEAR(monster->take_damage({.amount = 100, .elem = elem}), taken, 0.01) << elem.text();
    }
}

TEST(Monsters, SomeKindsLeaveAHarmfulPoolWhenTheyDie) {
    int foul = 0;
    for (auto& [kind, record] : MonsterDefs::defs()) {
        if (!record.dict().has("death_cloud") || record.dict().flag("boss"))
            continue;
        Fight fight;
        fight.beside(kind, 150)->take_damage({1e6});
        // Some explode a little later.
        EXPECT_TRUE(fight.until(3, [&] { return !fight.effects<BloodPool>().empty(); })) << kind.text();
        foul++;
    }
    EXPECT_GT(foul, 3);
}

TEST(Monsters, ChargersAreStunnedByWalls) {
    Fight fight(24);
    fight.hero->set_position({46, fight.middle().y});
    Monster* hound = fight.monster("hound", {190, fight.middle().y}, 5);
    ASSERT_TRUE(fight.until(12, [&] { return hound->state == "warn"_id; }));
    fight.hero->set_position({400, 400});  // out of its way, so that it runs into the wall
    ASSERT_TRUE(fight.until(4, [&] { return hound->is_stunned(); }));
    EXPECT_TRUE(hound->is_vulnerable());
    EXPECT_TRUE(is_back_to_normal(hound));
}

TEST(Monsters, ExploderSetsOffItsNeighbours) {
    Fight fight;
    for (int i = 0; i < 4; i++)
        fight.beside("corpse", 20 + 24 * i)->aware = true;
    fight.step();
    std::vector<Node*> corpses = tree().group("enemies");
    static_cast<Monster*>(corpses[0])->take_damage({1e6});
    fight.run(3);
    EXPECT_TRUE(tree().group("enemies").empty());
    int blasts = 0;
    for (auto& hit : fight.hero->hits)
        blasts += hit.ratio == 0.15;
    EXPECT_GE(blasts, 1);
    EXPECT_LE(blasts, 3);
}

TEST(Monsters, SimultaneousExplosionsHitTheHeroOnce) {
    Fight fight;
    for (int i = 0; i < 6; i++)
        fight.beside("martyr", 16)->die();
    fight.run(2);
    EXPECT_EQ(std::ranges::count(fight.hero->hits, 0.16, [](auto& hit) { return hit.ratio; }), 1);
    fight.beside("martyr", 16)->die();  // a later explosion counts as a separate attack
    fight.run(2);
    EXPECT_EQ(std::ranges::count(fight.hero->hits, 0.16, [](auto& hit) { return hit.ratio; }), 2);
}

TEST(TrainingDummy, MeasuresDamageBySource) {
    Fight fight;
    auto* dummy =
        static_cast<TrainingDummy*>(fight.place(MonsterDefs::create("training_dummy"), fight.middle() + Vec2(60, 0)));
    fight.run(0.1);
    EXPECT_EQ(Combat::remains.size(), 3u);
    for (int i = 0; i < 5; i++) {
        dummy->take_damage({.amount = 100, .src = "sk:nothing"});
        dummy->take_damage({.amount = 50, .src = "dot:fire"});
        fight.run(1);
    }
    EXPECT_DOUBLE_EQ(dummy->total, 750);
    EXPECT_NEAR(dummy->dps(), 187.5, 5);
    ASSERT_EQ(dummy->breakdown().size(), 2u);
    EXPECT_EQ(dummy->breakdown()[1].name, "燃烧");
    EXPECT_NEAR(dummy->breakdown()[0].pct, 0.667, 0.001);
    fight.run(5.2);
    EXPECT_FALSE(dummy->is_measuring());
    dummy->take_damage({1e15});
    EXPECT_FALSE(dummy->dead);
    EXPECT_EQ(dummy->damage_by_source.size(), 1u);
}

// Several items and sets repeat attacks. The dummy names the one that the hero wears.
TEST(TrainingDummy, NamesTheGearThatRepeatsAttacks) {
    Fight fight;
    Random random(1);
    auto wear = [&](Id slot, Id base, int quality, const MakeOptions& options) {
        Items::state().equipped.set(slot, Items::make(base, quality, 10, random, options));
        return TrainingDummy::source_name("fx:echo_strike");
    };
    wear("helm", "helm_1", 4, {.set_piece = "s_watch_helm"});
    EXPECT_EQ(wear("armor", "mail_1", 4, {.set_piece = "s_watch_coat"}), "夜班");
    EXPECT_EQ(wear("ring1", "ring_1", 3, {.unique_id = "u_dont_answer"}), "别应");
}
