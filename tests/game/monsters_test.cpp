#include "engine/tree/tree.h"
#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/monsters/bosses/rot_mother.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/player.h"
#include "game/combat/projectile.h"
#include "game/core/tuning.h"
#include "game/fx/fx_telegraph.h"
#include "tests/arena.h"

#include <gtest/gtest.h>

// Fights, played: what would break silently when somebody is cut off, revived or left alone.

namespace {

// Stands in for the hero: takes every blow and remembers it, and lives or dies as it is told.
class Target : public Player {
public:
    struct Hit {
        double ratio;
        Id by, in;                          // the monster, and its state
        bool announced;                     // the ground showed it, there and at that moment
    };
    std::vector<Hit> hits;
    double taken = 0;

    void hurt(double ratio, int, Vec2, bool, Id) override {
        auto* by = static_cast<Monster*>(Combat::hitter.get());
        hits.push_back({ratio, by ? by->kind : Id(), by ? by->state : Id(), _announced()});
        taken += ratio;
    }

private:
    bool _announced() const {
        for (auto* warning : Arena::effects<FxTelegraph>()) {
            Vec2 d = global_position() - warning->global_position();
            bool inside = d.length() <= warning->radius + radius + 1;
            if (warning->shape == FxTelegraph::CONE)
                inside = inside && std::fabs(Vec2::from_angle(warning->dir_angle).angle_to(d)) <= warning->half_angle + 0.16;
            if (inside && warning->shape != FxTelegraph::LINE && std::fabs(warning->t - warning->duration) < 0.06)
                return true;
        }
        return false;
    }
};

struct Fight : Arena {
    explicit Fight(int cells = 40, uint64_t seed = 1) : Arena(cells, seed) {
        Tuning::set_value("test_damage", 1);
        hero = place(new Target, middle());
        Combat::player = hero;
    }
    Target* hero;

    Monster* beside(Id kind, double px, int level = 10) { return monster(kind, middle() + Vec2(px, 0), level); }
    Boss* boss(Id kind, double px = 120) { return static_cast<Boss*>(beside(kind, px)); }

    // The hero leaves a monster and comes back to it.
    void dance(const Monster* monster) {
        if (tree().ticks() % 277)
            return;
        Vec2 inward = monster->position().direction_to(middle());
        hero->set_position(monster->position() + (inward == Vec2() ? Vec2(1, 0) : inward) * (tree().ticks() % 554 ? 45 : 135));
    }

    bool until(double seconds, const std::function<bool()>& so) {
        for (int i = int(seconds * 60); i > 0 && !so(); i--)
            step();
        return so();
    }
};

bool whole(const Monster* monster) {
    return monster->visual->visible() && !monster->invulnerable && !monster->hidden && monster->layer == Actor::LAYER_ENEMY &&
           monster->mask == (Actor::LAYER_WORLD | Actor::LAYER_PLAYER) && monster->visual->position().y > -12;
}

const std::vector<Id> BOSSES = {"tusk", "gravedigger", "rot_mother", "blood_queen"};

}  // namespace

TEST(Monsters, EveryKindCanBeMadeFightAndDie) {
    Fight fight;
    EXPECT_EQ(MonsterDefs::defs().size(), 137);
    for (auto& [kind, record] : MonsterDefs::defs()) {
        Monster* monster = fight.beside(kind, 90);
        fight.run(3);
        fight.draw();
        if (!monster->is_freeing())
            monster->die();
        fight.run(2);
    }
}

// A blow that is cut off leaves nothing behind: no warning on the ground, no body that is hidden,
// in the air, unharmed or without collision.
TEST(Monsters, AreWholeAfterEveryInterruption) {
    for (Id kind : {"imp", "imp_shaman", "hound", "imp_overseer", "zombie", "skeleton", "skeleton_archer", "skeleton_captain", "brute", "nun", "bat",
                    "blood_knight", "nun_matron", "lurker", "lava_worm", "shade", "tusk", "gravedigger", "rot_mother", "blood_queen"}) {
        Fight fight(40, 3);
        Monster* monster = fight.beside(kind, 100);
        auto* boss = dynamic_cast<Boss*>(monster);
        monster->max_life = 1e6;
        monster->life = boss ? 0.45e6 : 1e6;
        for (int i = 0; i < 60; i++) {
            fight.hero->set_position(fight.middle());
            fight.run(0.37);
            if (boss && i % 10 == 9)
                boss->reset_fight();
            else if (i % 2)
                monster->stun(0.1);
            else
                monster->interrupt();
            if (monster->state != "idle"_id && monster->state != "stunned"_id)
                continue;                   // a move that nothing shakes
            EXPECT_TRUE(whole(monster) || kind == "bat"_id) << kind.text() << " after cut " << i << " in " << monster->state.text();
            fight.step(2);
            if (monster->state == "stunned"_id) {
                EXPECT_TRUE(fight.effects<FxTelegraph>().empty()) << kind.text() << " leaves a warning";
            }
        }
    }
}

// Whatever takes a fifth of a life or more has been seen on the ground, there and until then. The
// queen's scream is her own warning, and a charge has left its line behind.
TEST(Monsters, AnnounceEveryHeavyBlowWhereAndWhenItLands) {
    for (Id kind : {"imp_overseer", "crypt_ghoul", "bone_guard", "brute", "nun_matron", "lurker", "lava_worm", "tusk", "gravedigger", "rot_mother", "blood_queen"}) {
        Fight fight(40, 5);
        Monster* monster = fight.beside(kind, 110);
        monster->max_life = 1e6;
        monster->life = 0.45e6;
        int heavy = 0;
        for (int i = 0; i < 45 * 60; i++) {
            fight.dance(monster);
            fight.step();
        }
        for (const Target::Hit& hit : fight.hero->hits)
            if (hit.ratio >= 0.2 && hit.by == kind && hit.in != "scream"_id && hit.in != "charge"_id) {
                heavy++;
                EXPECT_TRUE(hit.announced) << kind.text() << " strikes from nowhere in " << hit.in.text();
            }
        EXPECT_GT(heavy, kind == "lurker"_id || kind == "lava_worm"_id ? -1 : 0) << kind.text();
    }
}

// The hero dies in each of a boss's moves. The boss goes home, whole and healed, and fights again.
TEST(Bosses, StartOverAfterTheHeroHasDiedInAnyMove) {
    for (Id kind : BOSSES) {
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
                return boss->state != "idle"_id && std::find(moves.begin(), moves.end(), boss->state) == moves.end();
            });
            if (!fresh)
                break;
            moves.push_back(boss->state);
            fight.hero->dead = true;
            fight.run(9);
            EXPECT_EQ(boss->life, boss->max_life) << kind.text() << " in " << moves.back().text();
            EXPECT_FALSE(boss->aware);
            EXPECT_TRUE(whole(boss)) << kind.text() << " in " << moves.back().text();
            EXPECT_LT(boss->position().distance_to(home), 10);
            EXPECT_EQ(boss->living_minions(), 0);
            EXPECT_TRUE(fight.effects<FxTelegraph>().empty());
            fight.hero->dead = false;
            fight.hero->taken = 0;
            fight.hero->set_position(home + Vec2(-60, 0));
            EXPECT_TRUE(fight.until(20, [&] { return fight.hero->taken > 0; })) << kind.text() << " doesn't fight again after " << moves.back().text();
        }
        EXPECT_GE(moves.size(), 3u) << kind.text();
    }
}

TEST(Bosses, StartOverWhenTheHeroIsFarAway) {
    Fight fight(80);
    Boss* boss = fight.boss("tusk");
    fight.run(0.2);
    EXPECT_TRUE(boss->aware);
    boss->take_damage(boss->max_life, false, {});
    EXPECT_NEAR(boss->life, boss->max_life * 0.75, 0.01);           // one hit takes a quarter at most
    fight.hero->set_position({64, 64});                             // beyond the range at which monsters wake
    ASSERT_GT(boss->dist_to(fight.hero), Monster::SLEEP_DIST);
    fight.run(4.5);
    EXPECT_LT(boss->life, boss->max_life);
    fight.run(1);
    EXPECT_EQ(boss->life, boss->max_life);
}

TEST(Bosses, StunsWearThin) {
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
    EXPECT_DOUBLE_EQ(held[3], 0);                                   // too short to be felt
}

TEST(Bosses, TheMotherLosesLifeWithEachPustule) {
    Fight fight;
    auto* mother = static_cast<RotMother*>(fight.boss("rot_mother", 200));
    fight.run(0.1);
    std::vector<Monster*> pustules;
    for (Monster* other : mother->nearby_monsters(60))
        if (other->kind == "pustule"_id)
            pustules.push_back(other);
    ASSERT_EQ(pustules.size(), 4u);
    for (Monster* pustule : pustules)
        pustule->take_damage(1e9, false, {});
    EXPECT_NEAR(mother->life, mother->max_life * 0.68, 0.01);
    mother->reset_fight();
    fight.run(0.1);
    EXPECT_EQ(mother->nearby_monsters(60).size(), 4u);
    EXPECT_EQ(mother->life, mother->max_life);
}

TEST(Bosses, TheQueenCantBeHurtWhileSheScreams) {
    Fight fight;
    auto* queen = static_cast<BloodQueen*>(fight.boss("blood_queen", 60));
    fight.run(0.1);
    queen->life = queen->max_life * 0.5;
    ASSERT_TRUE(fight.until(3, [&] { return queen->phase == 2; }));
    EXPECT_EQ(queen->take_damage(100, false, {}), 0);
    queen->stun(2);
    EXPECT_EQ(queen->state, "scream"_id);
    fight.run(1.6);
    EXPECT_GT(queen->take_damage(1, false, {}), 0);
}

TEST(Monsters, TakeTurnsWithTheirShots) {
    Fight fight;
    for (int i = 0; i < 12; i++)
        fight.monster("skeleton_archer", fight.middle() + Vec2::from_angle(TAU * i / 12) * 150, 10);
    int drawing = 0;
    for (int i = 0; i < 600; i++) {
        fight.step();
        int now = 0;
        for (Node* node : tree().group("enemies"))
            now += static_cast<Monster*>(node)->state == "draw"_id;
        drawing = std::max(drawing, now);
    }
    EXPECT_GT(fight.hero->hits.size(), 10u);
    EXPECT_LE(drawing, Monster::MAX_SHOOTERS);
    EXPECT_GE(drawing, 3);
}

TEST(Monsters, ComeBackWhenTheShamanIsLeftAlone) {
    Fight fight;
    Monster* shaman = fight.beside("imp_shaman", 130);
    Monster* imp = fight.beside("imp", 110);
    fight.run(0.5);
    imp->take_damage(1e6, false, {});
    EXPECT_TRUE(imp->dead && imp->has_corpse());
    ASSERT_TRUE(fight.until(3, [&] { return shaman->state == "chant"_id; }));
    shaman->take_damage(0.1, false, {});                            // a hit breaks the chant
    EXPECT_NE(shaman->state, "chant"_id);
    ASSERT_TRUE(fight.until(4, [&] { return !imp->dead; }));
    EXPECT_EQ(imp->life, imp->max_life);
    EXPECT_TRUE(whole(imp));

    imp->take_damage(1e6, false, {});
    shaman->queue_free();
    fight.run(6.1);
    EXPECT_FALSE(imp->can_revive());                                // too late, though its bones still lie there
    EXPECT_TRUE(imp->has_corpse());
    Ref<Monster> gone = imp;
    fight.run(25);
    EXPECT_FALSE(gone);
}

TEST(Monsters, WearStatusesAsLongAsTheyShould) {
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

    monster->curse_with("amplify", 1, 0.5);
    monster->curse_with("decrepify", 1, 0.3, NOWHERE, true, 1, true);
    monster->curse_with("thirst", 1, 0.1, NOWHERE, true, 1, true);
    EXPECT_EQ(monster->curse_count(), 3);
    EXPECT_NEAR(monster->damage_taken_mult(), 1.5, 0.001);
    fight.run(1.1);
    EXPECT_EQ(monster->curse_count(), 0);

    monster->shield_hp = 50;
    double before = monster->life;
    EXPECT_EQ(monster->take_damage(30, false, {}), 0);
    EXPECT_EQ(monster->take_damage(30, false, {}), 10);
    EXPECT_EQ(monster->life, before - 10);
}

TEST(Monsters, ChargersAreStunnedByWalls) {
    Fight fight(24);
    fight.hero->set_position({46, fight.middle().y});
    Monster* hound = fight.monster("hound", {190, fight.middle().y}, 5);
    ASSERT_TRUE(fight.until(12, [&] { return hound->state == "warn"_id; }));
    fight.hero->set_position({400, 400});                           // out of its way: only the wall is left
    ASSERT_TRUE(fight.until(4, [&] { return hound->is_stunned(); }));
    EXPECT_TRUE(hound->is_vulnerable());
    EXPECT_TRUE(whole(hound));
}

TEST(Monsters, ExplodeInAChainAndHurtTheHeroOnce) {
    Fight fight;
    for (int i = 0; i < 4; i++)
        fight.beside("corpse", 20 + 24 * i)->aware = true;
    fight.step();
    std::vector<Node*> corpses = tree().group("enemies");
    static_cast<Monster*>(corpses[0])->take_damage(1e6, false, {});
    fight.run(3);
    EXPECT_TRUE(tree().group("enemies").empty());
    int blasts = 0;
    for (auto& hit : fight.hero->hits)
        blasts += hit.ratio == 0.15;
    EXPECT_GE(blasts, 1);
    EXPECT_LE(blasts, 3);
}

TEST(TrainingDummy, KeepsAnAccountOfAFight) {
    Fight fight;
    auto* dummy = static_cast<TrainingDummy*>(fight.place(MonsterDefs::create("training_dummy"), fight.middle() + Vec2(60, 0)));
    fight.run(0.1);
    EXPECT_EQ(Combat::remains.size(), 3u);
    for (int i = 0; i < 5; i++) {
        Combat::hit_as("sk:nothing", dummy, 100, false, {});
        Combat::hit_as("dot:fire", dummy, 50, false, {});
        fight.run(1);
    }
    EXPECT_DOUBLE_EQ(dummy->total, 750);
    EXPECT_NEAR(dummy->dps(), 187.5, 5);
    ASSERT_EQ(dummy->breakdown().size(), 2u);
    EXPECT_EQ(dummy->breakdown()[1].name, "燃烧");
    EXPECT_NEAR(dummy->breakdown()[0].pct, 0.667, 0.001);
    fight.run(5.2);
    EXPECT_FALSE(dummy->engaged());
    dummy->take_damage(1e15, false, {});
    EXPECT_FALSE(dummy->dead);
    EXPECT_EQ(dummy->rows.size(), 1u);
}
