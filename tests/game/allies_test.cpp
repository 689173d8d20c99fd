#include "tests/hero_arena.h"

#include "game/actors/allies/grave_minion.h"
#include "game/actors/allies/merc.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/progression.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

namespace {

struct Allies : HeroArena {
    using HeroArena::HeroArena;
    Merc* hire(Id kind, Vec2 off = {-22, 6}) {
        return place((new Merc)->setup(kind, 1, Items::state().merc), middle() + off);
    }
    Minion* raise(Id kind, Vec2 off, double life = 300, double lifetime = -1) {
        return place((new Minion)->setup(kind, hero->skill("raise_skeleton"), life, 50, lifetime), middle() + off);
    }
};

TEST(Allies, StayNearTheHeroAndAttackHisTarget) {
    Allies a;
    Merc* guard = a.hire("guard");
    Monster* near = a.enemy({60, 0});
    Monster* far = a.enemy({-100, 60});
    a.run(0.3);
    EXPECT_EQ(guard->target, near);
    a.hero->locked_target = far;
    a.run(0.3);
    EXPECT_EQ(guard->target, far) << "the player's target comes first";
    a.run(4);
    EXPECT_LT(far->life, far->max_life);
    guard->set_position(a.middle() + Vec2(325, 0));
    a.step();
    EXPECT_LT(guard->distance_to(a.hero), 40) << "allies that are lost return at once";
    a.hero->take_damage({1e6});
    a.run(0.5);
    EXPECT_FALSE(guard->dead) << "a mercenary survives the hero's death";
}

TEST(Allies, HealAnEnemyWithLifeLeechOncePerAttack) {
    Allies a;
    for (int i = 0; i < 6; i++)
        a.raise("warrior", {30, 4.0 * i});
    Monster* leech = a.monster("abyss_knight", a.middle() + Vec2(40, 0));
    leech->affixes = {"leech"};
    leech->life = 0.5 * leech->max_life;
    a.step();
    EXPECT_GE(leech->hit_circle(leech->position(), 2 * Monster::TILE, 0.01, 0, {}), 6);
    EXPECT_DOUBLE_EQ(leech->life, 0.55 * leech->max_life);
}

// The hero has crossed a canal on a ferry, and the mercenary is still on the other side.
TEST(Allies, RejoinTheHeroIfNoPathLeadsToHim) {
    for (bool fight : {false, true}) {
        Allies a;
        for (int y = 0; y < a.map.size.y; y++)
            a.map.block({MapGrid::cell_of(a.middle()).x + 3, y});
        Merc* guard = a.hire("guard", {200, 0});
        if (fight)
            a.enemy({40, 30});
        a.run(4);
        EXPECT_LT(guard->distance_to(a.hero), 80) << fight;
    }
}

// The target that the player tapped is on the far bank; another enemy is near.
TEST(Allies, AttackEnemiesTheyCanReach) {
    Allies a;
    for (int y = 0; y < a.map.size.y; y++)
        a.map.block({MapGrid::cell_of(a.middle()).x + 3, y});
    Merc* guard = a.hire("guard");
    Monster *far = a.enemy({170, 0}), *near = a.enemy({-30, 0});
    a.hero->locked_target = far;
    a.run(4);
    EXPECT_LT(near->life, near->max_life);
    a.map.unblock({MapGrid::cell_of(a.middle()).x + 3, MapGrid::cell_of(a.middle()).y});
    a.run(8);
    EXPECT_EQ(guard->target, far) << "the target can be reached now";
}

// The first enemy is behind a wall, and the way around it would take the guard too far from the hero.
TEST(Allies, ReturnToFightEnemiesNextToTheHero) {
    Allies a;
    for (int y = 2; y < a.map.size.y; y++)
        a.map.block({MapGrid::cell_of(a.middle()).x + 3, y});
    a.hire("guard");
    a.enemy({140, 0});
    a.run(6);
    Monster* biter = a.enemy({-30, 0});
    a.run(8);
    EXPECT_LT(biter->life, biter->max_life);
}

// The player has tapped a boss who can't be harmed while his guards live.
TEST(Allies, AttackOthersWhileTheHerosTargetIsInvulnerable) {
    Allies a;
    Merc* guard = a.hire("guard");
    Monster *lord = a.enemy({60, 0}), *follower = a.enemy({-70, 0});
    a.hero->locked_target = lord;
    lord->invulnerable = true;
    a.run(4);
    EXPECT_LT(follower->life, follower->max_life);
    lord->invulnerable = false;
    a.run(1);
    EXPECT_EQ(guard->target, lord);
}

TEST(Allies, HitEnemiesThatWalkAway) {
    for (bool merc : {true, false}) {
        Allies a;
        merc ? static_cast<Ally*>(a.hire("guard", {-190, 0})) : a.raise("warrior", {-190, 0});
        Monster* archer = a.enemy({-150, 0});
        for (int i = 0; i < 240; i++) {
            archer->set_position(archer->position() + Vec2(75 / 60.0, 0));
            a.step();
        }
        EXPECT_LT(archer->life, archer->max_life) << merc;
    }
}

TEST(Allies, HitAnotherEnemyIfTheirTargetDisappearsDuringTheAttack) {
    struct Bat : Monster {
        Vec2 _think(double, Actor*) override { return {-230, 0}; }
    };
    for (bool merc : {true, false}) {
        Allies a;
        Monster* bat = a.place(new Bat, a.middle() + Vec2(-60, 0));
        bat->life = bat->max_life = 10000;
        bat->aware = true;
        a.step(2);
        merc ? static_cast<Ally*>(a.hire("guard", {-56, 0})) : a.raise("warrior", {-56, 0});
        a.run(0.2);
        bat->queue_free();
        Monster* next = a.enemy({-40, 0});
        a.run(0.75);
        EXPECT_LT(next->life, next->max_life) << merc;
    }
}

TEST(Allies, MoveAsideIfACornerBlocksTheirShots) {
    for (Id kind : {"archer", "mage", "skel_mage"})
        for (int y = 40; y <= 120; y += 2) {
            Allies a;
            a.map.put({12, 13}, MapGrid::WALL);
            a.map.build_nav();
            if (kind == "skel_mage")
                GraveMinion::call(kind, a.hero, 1, a.middle() + Vec2(-22, 6));
            else
                a.hire(kind);
            Monster* enemy = a.enemy({116, double(y)});
            a.run(6);
            EXPECT_LT(enemy->life, enemy->max_life) << kind.text() << " " << y;
        }
}

TEST(Allies, MercenaryFightsWithHisBackToAWall) {
    for (Id kind : {"guard", "archer", "mage"}) {
        Allies a;
        Vec2 corner(a.map.size_px().x - 40, a.middle().y);
        a.hero->set_position(corner - Vec2(60, 0));
        a.hire(kind, corner - a.middle());
        Monster* enemy = a.enemy(corner - Vec2(25, 0) - a.middle());
        enemy->knockback_resist = 1;
        a.run(6);
        EXPECT_LT(enemy->life, enemy->max_life) << kind.text();
    }
}

TEST(Allies, MercenaryCanBeRevived) {
    Allies a;
    Merc* archer = a.hire("archer");
    Monster* enemy = a.enemy({90, 0});
    a.run(3);
    EXPECT_LT(enemy->life, enemy->max_life) << "the mercenary's arrows hit";
    Combat::hurt_friend(archer, {100, 1, enemy->position()});
    ASSERT_TRUE(archer->dead);
    a.run(1);
    EXPECT_TRUE(archer->in_tree()) << "his body stays where he died";
    archer->revive();
    EXPECT_EQ(archer->life, archer->max_life);
}

TEST(Allies, GearEffectsOfTheMercenaryEndAndHaveACooldown) {
    Allies a;
    Merc* guard = a.hire("guard");
    guard->stats.effects = Dict{{"echo_strike", 2}, {"elem_ward", 2}};
    Monster* enemy = a.enemy({Ally::SEARCH_RANGE + 40, 0});
    for (auto [wait, lost] : {std::pair{1.0, 30}, {9.1, 30}, {1.0, 60}}) {
        guard->on_hit(enemy, 100);
        a.run(wait);
        EXPECT_NEAR(enemy->max_life - enemy->life, lost, 0.01) << "every ten seconds";
    }
    double before = guard->resist("fire");
    Combat::hurt_friend(guard, {0.01, 1, enemy->position(), "fire"});
    EXPECT_EQ(guard->resist("fire"), before + 12);
    a.run(5.1);
    EXPECT_EQ(guard->resist("fire"), before);
}

TEST(Allies, HiringANewMercenaryReturnsTheGearOfTheOldOne) {
    Allies a;
    Dict& record = SaveManager::get().current;
    EXPECT_EQ(MercDefs::hire("guard"), "金币不够");
    record["gold"] = 500;
    EXPECT_EQ(MercDefs::hire("guard"), "");
    EXPECT_EQ(record.whole("gold"), 390);
    ItemRef sword = Items::state().merc.get("weapon");
    ASSERT_TRUE(sword);
    EXPECT_TRUE(MercDefs::allows("guard", "weapon", *sword));
    EXPECT_FALSE(MercDefs::allows("archer", "weapon", *sword));
    int room = Items::bag_room();
    EXPECT_EQ(MercDefs::hire("mage"), "");
    EXPECT_TRUE(Items::bag_has(sword));
    EXPECT_EQ(Items::bag_room(), room - 1);
    record.open_dict("merc")["down"] = true;
    EXPECT_EQ(MercDefs::revive(), "");
    EXPECT_FALSE(MercDefs::is_down());
    EXPECT_EQ(record.whole("gold"), 280 - 28);
}

TEST(Allies, CanDieWhenTheEnemyTheyKillExplodes) {
    using Make = Ally* (*)(Allies&);
    for (Make make : {Make([](Allies& a) -> Ally* {
                          return a.raise("warrior", {30, 0});
                      }),
                      Make([](Allies& a) -> Ally* {
                          return a.hire("guard", {30, 0});
                      }),
                      Make([](Allies& a) -> Ally* {
                          return a.place((new GraveMinion)->setup_grave("abomination", a.hero),
                                         a.middle() + Vec2(30, 0));
                      })}) {
        Allies a("necro");
        Ref<Ally> ally = make(a);
        Ref<Monster> enemy = a.enemy({60, 0});
        enemy->life = 1;
        enemy->died.connect(a.hero, [ally](Actor*) { ally->take_damage({1e6}); });  // the monster explodes
        a.run(3);
        EXPECT_TRUE((!enemy || enemy->dead) && (!ally || ally->dead));
    }
}

TEST(Allies, MinionsDieWithTheHero) {
    Allies a("necro");
    Ref<Minion> warrior = a.raise("warrior", {30, 0}), brief = a.raise("risen", {-30, 0}, 300, 1);
    a.run(1.1);
    EXPECT_FALSE(brief) << "its lifetime is over";
    EXPECT_TRUE(warrior);
    a.hero->take_damage({1e6});
    a.run(0.1);
    EXPECT_FALSE(warrior);
}

// Minions fight enemies in towns, too. They leave the training dummy alone until the hero attacks it.
TEST(Allies, MinionsAttackTheTrainingDummyOnlyIfTheHeroDoes) {
    for (bool town : {true, false}) {
        Allies a("necro");
        a.land.town = town;
        a.raise("warrior", {30, 0});
        a.monster("training_dummy", a.middle() + Vec2(60, 20));
        a.run(2);
        Monster* enemy = a.enemy({60, 0});
        a.run(3);
        EXPECT_LT(enemy->life, enemy->max_life);
        EXPECT_EQ(TrainingDummy::current->total, 0);
        enemy->free_now();
        TrainingDummy::current->take_damage({1});
        a.run(3);
        EXPECT_GT(TrainingDummy::current->total, 1);
        a.run(8);
        EXPECT_FALSE(TrainingDummy::current->is_measuring()) << "the fight with the dummy ended long ago";
    }
}

TEST(Allies, SkeletonDiesInPlaceOfTheHero) {
    Allies a("necro");
    a.wear({{"sacrifice_save", 2}});
    Ref<Minion> warrior = a.raise("warrior", {30, 0});
    a.hero->take_damage({5000});
    EXPECT_FALSE(a.hero->dead);
    EXPECT_EQ(a.hero->life, 1000);
    a.step();
    EXPECT_FALSE(warrior);
    a.hero->take_damage({5000});
    EXPECT_TRUE(a.hero->dead) << "a skeleton can't save him twice in a row";
}

// The shield of a crowned warrior only works against attacks from the front.
TEST(Allies, ShieldOfASkeletonHalvesDamageFromTheFront) {
    for (auto [from, pierce, share] : {std::tuple{50, false, 0.5}, {-50, false, 1.0}, {50, true, 1.0}}) {
        Allies a("necro");
        a.wear({{"skel_shield", 2}});
        Minion* warrior = a.raise("warrior", {0, 0}, 10000);
        warrior->armor = 0;
        warrior->set_facing(1);
        Combat::hurt_friend(warrior, {0.1, 1, warrior->position() + Vec2(from, 0), {}, pierce});
        EXPECT_NEAR(10000 - warrior->life, Progression::monster_hit(0.1, 1, 1) * share, 0.01) << from;
    }
}

TEST(Allies, KindsOfMinionsSummonedByGearTakeTurns) {
    Allies a("necro");
    a.wear({{"summon_knight", 2}, {"summon_wraith", 2}});
    Skill spear(a.hero, "bone_spear"), teeth(a.hero, "bone_teeth");
    for (auto [knights, wraiths] : {std::pair{1, 0}, {1, 1}, {1, 2}}) {
        a.hero->powers->notify(&Power::on_skill, &spear);
        EXPECT_EQ(GraveMinion::count("death_knight"), knights);
        EXPECT_EQ(GraveMinion::count("wraith"), wraiths);
    }
    for (Actor* ally : Combat::friends())
        if (auto* knight = dynamic_cast<GraveMinion*>(ally); knight && knight->kind == "death_knight")
            knight->collapse();
    a.hero->powers->notify(&Power::on_skill, &spear);
    a.hero->powers->notify(&Power::on_skill, &spear);
    EXPECT_EQ(GraveMinion::count("death_knight"), 0) << "it can't be summoned again within ten seconds";
    a.hero->powers->notify(&Power::on_skill, &teeth);
    EXPECT_EQ(GraveMinion::count("wraith"), 4);
}

// The golem taunts small monsters away from its master, and sometimes calls down lightning on them.
TEST(Allies, GolemDrawsMonstersAwayFromTheHero) {
    Allies a("necro");
    a.teach("bone_golem");
    Monster* imp = a.monster("imp", a.middle() + Vec2(50, 0));
    imp->max_life = imp->life = 1e6;
    imp->notice(false);
    Minion* golem = a.raise("golem", {-30, 0}, 1e6);  // the golem comes from behind
    double most = 0, before = 0;
    for (int i = 0; i < 180; i++) {
        a.step();
        most = std::max(most, imp->max_life - imp->life - before);
        before = imp->max_life - imp->life;
    }
    EXPECT_GT(most, 50 * 2.5 * 0.8) << "only lightning does that much damage";
    EXPECT_EQ(a.hero->life, a.hero->max_life);
    EXPECT_LT(golem->life, golem->max_life);
}

TEST(Allies, GetStrongerWithGear) {
    Allies a("necro");
    a.teach("raise_skeleton");
    Minion* warrior = a.hero->skill("raise_skeleton")->summon(a.middle());
    double life = warrior->max_life;
    warrior->life = life / 2;
    a.gear.sum["minion_life"] = 50;
    a.wear({});
    EXPECT_GT(warrior->max_life, life * 1.2);
    EXPECT_NEAR(warrior->life, warrior->max_life / 2, 0.01);

    // A skeleton with armour loses less life than its master would.
    double before = warrior->life;
    Combat::hurt_friend(warrior, {.ratio = 0.1, .pierce = true});
    EXPECT_LT(before - warrior->life, Progression::monster_hit(0.1, 1, 1) * 0.9);

    Merc* guard = a.hire("guard");
    double bare = guard->max_life;
    Random random(3);
    Items::state().merc.set("armor", Items::make("mail_1", 2, 30, random));
    guard->apply_equipment();
    EXPECT_GT(guard->armor, 0);
    Items::state().merc.get("armor")->mods.push_back({"life_max", 100});
    guard->apply_equipment();
    EXPECT_GE(guard->max_life, bare + 100);
}

}  // namespace
