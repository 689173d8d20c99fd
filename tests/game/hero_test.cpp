#include "game/actors/player/gear_guard.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "tests/skilled_hero.h"

#include "engine/tree/tree.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/powers/soft_cap.h"
#include "game/bodies/status_entry.h"
#include "game/combat/blood_pool.h"
#include "game/combat/kill_instantly.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/ground/ground.h"
#include "game/trade/shop.h"

#include <gtest/gtest.h>

namespace {

// An action that hits after `hit_time` seconds and ends after `length`.
class Move : public Skill {
public:
    Move(Player* hero, Id id, double cooldown, double hit_time = 0.3, double length = 0.5)
        : Skill(hero, id),
          cooldown(cooldown),
          hit_time(hit_time),
          length(length) {}
    double cooldown, hit_time, length;
    int begun = 0;
    SkillAim last;
    double current_cooldown() const override { return cooldown; }
    double price() const override { return 0; }
    double full_time() const override { return length; }

protected:
    void _begin(SkillAim aim) override {
        begun++;
        last = aim;
    }
    void _update(double) override {
        recovering = time >= hit_time;
        if (time >= length)
            finish();
    }
};

struct OneHero : HeroArena {
    using HeroArena::HeroArena;
    template <class... Args>
    Move* learn(Args... args) {
        auto skill = std::make_unique<Move>(hero, args...);
        Move* move = skill.get();
        std::erase_if(hero->skills, [&](auto& old) { return old->id == move->id; });
        hero->skills.push_back(std::move(skill));
        teach(move->id);
        return move;
    }
};

// A requested skill waits up to a quarter of a second until the running skill may be interrupted.
TEST(HeroCombat, RequestedSkillWaitsBrieflyAndStartsOnce) {
    struct Case {
        const char* what;
        double asked;  // s after the running skill began
        double cooldown;
        int begun_at_recovery, begun_after;
    };
    for (const Case& c : {Case{"too early", 0.05, 4, 0, 0}, Case{"just before it may be interrupted", 0.32, 4, 1, 1},
                          Case{"a free skill waits for the end", 0.32, 0, 0, 1}}) {
        OneHero h;
        Move* running = h.learn("leap", 4.0, 0.5, 0.9);
        Move* wanted = h.learn("slam", c.cooldown, 0.2, 0.3);
        h.hero->request_skill("leap");
        h.step();
        ASSERT_EQ(h.hero->action, running);
        h.run(c.asked);
        h.hero->request_skill("slam", Vec2(1, 0));
        h.step();
        h.hero->request_skill("slam", Vec2(0, 1));
        h.run(0.55 - c.asked);
        EXPECT_EQ(wanted->begun, c.begun_at_recovery) << c.what;
        EXPECT_EQ(running->active, !c.begun_at_recovery) << c.what;
        h.run(0.6);
        EXPECT_EQ(wanted->begun, c.begun_after) << c.what;
        if (wanted->begun) {
            EXPECT_EQ(*wanted->last, Vec2(0, 1)) << "the last aim counts";
        }
    }
}

// The player keeps pressing buttons while the hero dies. None of these requests may be carried out
// after he revives, for example drinking a potion with full life.
TEST(HeroCombat, RequestsWhileTheHeroIsDeadAreDropped) {
    OneHero h;
    Move* leap = h.learn("leap", 4.0);
    int potions = Shop::potions();
    h.hero->take_damage({5000});
    h.hero->request_potion();
    h.hero->request_skill("leap");
    h.run(1);
    h.hero->revive();
    h.run(0.2);
    EXPECT_EQ(Shop::potions(), potions);
    EXPECT_EQ(leap->begun, 0);
}

TEST(HeroCombat, HoldingTheAttackButtonWalksToTheTarget) {
    for (bool by_itself : {false, true}) {
        OneHero h;
        Move* attack = h.learn("attack", 0.0);
        h.enemy({120, 0});
        h.hero->held = {"attack"};
        h.hero->auto_attack = by_itself;
        h.run(0.2);
        EXPECT_EQ(attack->begun, by_itself) << "he has to walk there first";
        h.run(1.5);
        EXPECT_GT(attack->begun, 1);
        EXPECT_NEAR(h.hero->position().x - h.middle().x, by_itself ? 0 : 120 - h.hero->weapon.reach - 4, 4);
    }
}

TEST(HeroCombat, LockedTargetIsKeptUntilItIsTooFarAway) {
    OneHero h;
    Monster* near = h.enemy({40, 0});
    Monster* far = h.enemy({300, 0});
    EXPECT_EQ(h.hero->current_target(100), near);
    h.hero->lock_at(far->position() - Vec2(0, 15));
    EXPECT_EQ(h.hero->current_target(50), far);
    h.hero->madness_left = 1;
    EXPECT_EQ(h.hero->current_target(300), nullptr);
    EXPECT_EQ(h.hero->skill_aim({1, 0}), Vec2(-1, 0));
    EXPECT_EQ(h.hero->aim_dir(), Vec2(-1, 0));
    h.hero->madness_left = 0;
    far->set_position(far->position() + Vec2(30, 0));
    EXPECT_EQ(h.hero->current_target(100), near);
    EXPECT_FALSE(h.hero->locked_target);
}

// The target dives under ground. Until it returns, the hero attacks another enemy beside him.
TEST(HeroCombat, OthersAreAttackedWhileTheTargetHides) {
    OneHero h;
    Move* attack = h.learn("attack", 0.0);
    h.enemy({-30, 0});
    Monster* diver = h.enemy({140, 0});
    h.hero->lock_at(diver->position());
    diver->hide_away(true);
    h.hero->held = {"attack"};
    h.run(1);
    EXPECT_GT(attack->begun, 0);
    EXPECT_LT(h.hero->position().distance_to(h.middle()), 1);
    diver->hide_away(false);
    EXPECT_EQ(h.hero->current_target(100), diver);
}

TEST(HeroCombat, HeroDoesntTurnWhiteUnderManyHits) {
    OneHero h;
    for (int i = 0; i < 300; i++) {
        h.hero->life = h.hero->max_life;
        if (i % 3 == 0)
            h.hero->take_damage({1});
        ASSERT_LT(h.hero->body->input("flash") * h.hero->body->input("flash_b"), 0.6) << "after " << i << " frames";
        h.step();
    }
}

TEST(HeroCombat, StrongHitStaggersTheHeroAndInterruptsHisSkill) {
    OneHero h;
    Move* move = h.learn("leap", 4.0);
    h.hero->request_skill("leap");
    h.step();
    h.hero->take_damage({100});  // a tenth of his life
    EXPECT_TRUE(move->active);
    h.hero->take_damage({160});
    EXPECT_FALSE(move->active);
    EXPECT_EQ(h.hero->action, nullptr);
    h.hero->request_skill("attack");
    h.step();
    EXPECT_FALSE(h.hero->has_requests()) << "requests of a staggered hero are dropped";
    h.hero->input_move = {1, 0};
    h.run(0.2);
    EXPECT_LT(h.hero->position().distance_to(h.middle()), 1) << "a staggered hero doesn't walk";
    h.run(0.5);
    EXPECT_GT(h.hero->position().x, h.middle().x + 10);
}

// In the abyss a pack hits many times a second, and every hit is strong enough to stagger the hero. He must still be
// able to walk away.
TEST(HeroCombat, ManyStrongHitsDontStaggerTheHeroContinuously) {
    OneHero h;
    h.hero->input_move = {1, 0};
    for (int i = 0; i < 12; i++) {
        h.hero->life = 1000;
        h.hero->take_damage({200});
        h.run(0.2);
    }
    EXPECT_GT(h.hero->position().x, h.middle().x + 100);
}

TEST(HeroCombat, StrongHitsWithPausesStaggerEachTime) {
    OneHero h;
    for (int i = 0; i < 4; i++) {
        h.hero->take_damage({200});
        EXPECT_GT(h.hero->stagger_left, 0) << i;
        h.run(0.4);
    }
}

TEST(HeroCombat, ArmourResistanceAndBlockReduceDamage) {
    struct Case {
        const char* what;
        double ratio;
        Id elem;
        double fire, armor, block;
        bool pierce;
        double share;  // share of the damage that remains
    };
    for (const Case& c :
         {Case{"bare", 0.2, "", 0, 0, 0, false, 1}, Case{"armour", 0.2, "", 75, 50, 0, false, 0.5},
          Case{"armour doesn't reduce fire damage", 0.2, "fire", 0, 500, 0, false, 1},
          Case{"resistance", 0.2, "fire", 75, 0, 0, false, 0.25}, Case{"block", 0.2, "", 0, 0, 100, false, 0},
          Case{"a piercing attack can't be blocked", 0.2, "", 0, 0, 100, true, 1}}) {
        OneHero h;
        h.gear.res["fire"] = c.fire;
        h.gear.armor = c.armor;
        h.gear.block = c.block;
        h.wear({});
        Combat::hurt_friend(h.hero, {c.ratio, 1, h.middle() + Vec2(200, 0), c.elem, c.pierce});
        EXPECT_NEAR(1000 - h.hero->life, Progression::monster_hit(c.ratio, 1, 1) * c.share, 0.01) << c.what;
    }
}

// The monster that killed him is dead by then, and another one stands in its place.
TEST(HeroCombat, CauseOfDeathNamesAMonsterThatExploded) {
    struct Case {
        Id kind;
        bool fiery;  // a champion whose death leaves a fire
        const char* cause;
        bool arena = false;
    };
    for (const Case& c : {Case{"martyr", false, "被「殉道者」打倒"},
                          {"martyr", false, "被「殉道者」打倒", true},
                          {"plague_hound", false, "中毒身亡"},
                          {"imp", true, "被火焰烧死"},
                          {"bat", true, "被火焰烧死"}})
        // `late`: only the flames kill him.
        for (auto [another, late] : {std::pair(false, false), {true, false}, {true, c.fiery}}) {
            OneHero h;
            h.land.boss_fight = c.arena;
            Monster* bursts = h.monster(c.kind, h.middle() + Vec2(12, 0));
            if (c.fiery)
                bursts->affixes = {"fire"};
            if (another)
                h.monster("zombie", h.middle() + Vec2(20, 0))->stun(9);
            h.hero->life = 1;
            bursts->die();
            h.hero->invulnerable = late;
            h.run(1.2);
            h.hero->invulnerable = false;
            h.run(1.5);
            EXPECT_EQ(h.hero->death_cause, c.cause) << c.kind.text() << another;
        }
}

TEST(HeroCombat, CauseOfDeathNamesTheAttackerOrTheElement) {
    struct Case {
        Id elem;
        bool near, shot;  // another monster is beside him; the attack came from far away
        const char* cause;
    };
    for (const Case& c : {Case{"fire", false, false, "被火焰烧死"},
                          {"", false, false, "被打倒了"},
                          {"", true, false, "被「灰牙」打倒"},
                          {"", true, true, "被「远弓」打倒"}}) {
        OneHero h;
        if (c.near)
            h.enemy({20, 0})->set_mark("unique", "灰牙");
        Monster* archer = c.shot ? h.enemy({300, 0}) : nullptr;
        if (archer)
            archer->set_mark("unique", "远弓");
        Combat::hurt_friend(h.hero, {.ratio = 100, .from = h.middle() + Vec2(20, 0), .elem = c.elem, .sender = archer});
        EXPECT_TRUE(h.hero->dead);
        EXPECT_EQ(h.hero->death_cause, c.cause);
        h.hero->revive();
        EXPECT_EQ(h.hero->life, 1000);
        EXPECT_TRUE(h.hero->rig->visible());
    }
}

// The cage holds him for six seconds. Three attacks break it, also with a bow.
TEST(HeroCombat, AttacksBreakACage) {
    for (Id cls : {"berserker", "mage", "necro", "demon", "ranger"}) {
        SkilledHero h(cls);
        Monster* cage = h.monster("bone_cage", h.middle());
        h.step(2);
        ASSERT_TRUE(h.hero->caged);
        h.hero->held = {SkillDefs::basic_id()};
        h.run(4);
        EXPECT_FALSE(h.hero->caged) << cls.text() << " " << taken(cage);
    }
}

// The more his gear multiplies damage, the less each factor adds. Critical hits are multiplied separately.
TEST(HeroCombat, DamageFactorsOfGearHaveDiminishingReturns) {
    for (auto [raw, soft] : {std::pair{1.2, 1.2}, {2.5, 2.234}, {5.0, 3.001}, {100.0, 3.946}})
        EXPECT_NEAR(SetFx::soften(raw), soft, 0.001);
    OneHero h;
    h.wear({{"charged_strike", 2}});
    Monster* enemy = h.enemy({20, 0});
    EXPECT_NEAR(h.hero->deal_damage(enemy, 1), 300.1, 0.1);
    EXPECT_NEAR(h.hero->deal_damage(enemy, 1), 100, 0.1) << "the charge is used up";
}

TEST(HeroCombat, LifeStealCountsAtMostThreeVictimsPerAttack) {
    OneHero h;
    h.gear.life_steal = 40;  // counted as 25
    h.gear.resource_on_hit = 5;
    h.wear({});
    h.hero->life = 500;
    for (int i = 0; i < 5; i++)
        h.hero->deal_damage(h.enemy({20, i * 5 - 10}), 1);
    EXPECT_NEAR(h.hero->life, 575, 0.01);
    EXPECT_EQ(h.hero->resource, 5);
    h.step();
    h.hero->deal_damage(h.enemy({20, 0}), 1);
    EXPECT_NEAR(h.hero->life, 600, 0.01);

    SkilledHero mage("mage");  // spells count as well
    mage.gear.resource_on_hit = 5;
    mage.wear({});
    mage.hero->resource = 0;
    for (int i = 0; i < 2; i++)
        mage.hero->spell_hit(mage.enemy({20, 0}), 1, {}, {}, mage.hero->skill("fireball"));
    EXPECT_EQ(mage.hero->resource, 5);
}

TEST(HeroCombat, RageFadesAndManaRegenerates) {
    OneHero berserker;
    EXPECT_EQ(berserker.hero->resource, 0);
    berserker.hero->take_damage({10});
    berserker.hero->gain_resource(50 - berserker.hero->resource);
    berserker.run(7.9);
    EXPECT_EQ(berserker.hero->resource, 50);
    berserker.run(2.1);
    EXPECT_LT(berserker.hero->resource, 50);
    berserker.hero->resource = 0;
    berserker.teach("pain_rage", 5);
    berserker.hero->life = 1000;
    berserker.hero->take_damage({100});
    EXPECT_NEAR(berserker.hero->resource, 10, 1e-6) << "a tenth of his life, ten points of rage";
    berserker.hero->life = 900;
    berserker.hero->resource = 0;
    berserker.hero->drink_potion();
    EXPECT_EQ(berserker.hero->life, 1000);
    EXPECT_EQ(berserker.hero->resource, 30);
    berserker.hero->drink_potion();
    EXPECT_EQ(Shop::potions(), 2) << "one after the other";

    for (auto [cls, more, rate] : {std::tuple<Id, double, double>{"necro", 300, 0.377}, {"mage", 150, 0.225}}) {
        OneHero h(cls);
        h.gear.sum["regen_pct"] = more;
        h.wear({});
        h.hero->resource = 0;
        h.run(1);
        EXPECT_NEAR(h.hero->resource / h.hero->resource_cap(), rate, 0.002);
    }
}

TEST(HeroCombat, TwoWeaponsAttackInTurn) {
    OneHero h;
    h.gear.dual = true;
    h.gear.off_dmg_min = h.gear.off_dmg_max = 40;
    h.wear({});
    Move* attack = h.learn("attack", 0.0, 0.05, 0.1);
    h.hero->held = {"attack"};
    std::vector<float> dmg;
    h.hero->skill_started.connect(h.hero, [&](Skill*, SkillAim) { dmg.push_back(h.hero->weapon.dmg.x); });
    while (attack->begun < 3)
        h.step();
    EXPECT_EQ(dmg, (std::vector<float>{40, 100, 40}));
    EXPECT_EQ(h.hero->hand_avg(), 70);
}

TEST(HeroCombat, LastStandAndUndyingShieldDelayTheHerosDeath) {
    OneHero h;
    h.wear({{"last_stand", 2}});
    h.hero->take_damage({5000});
    EXPECT_EQ(h.hero->life, 1);
    h.hero->take_damage({5000});
    tree().paused = true;  // the time in a menu doesn't count
    h.run(6);
    tree().paused = false;
    EXPECT_FALSE(h.hero->dead) << "he survives for five seconds";
    h.run(5.1);
    EXPECT_TRUE(h.hero->dead);
    EXPECT_EQ(h.hero->death_cause, "死战不退，没能杀够 5 个");

    h.hero->revive();
    h.wear({{"tide_form", 2}, {"undying_shield", 2}});
    h.hero->life = 500;
    h.hero->take_damage({200});  // below 35 %
    EXPECT_EQ(h.hero->take_damage({5000}), 0);
    Combat::hurt_friend(h.hero, {0.1});
    EXPECT_EQ(h.hero->guard->undying_stacks(), h.hero->guard->undying_max()) << "drowning doesn't use up the shield";
    h.run(2.1);
    h.hero->take_damage({5000});
    EXPECT_TRUE(h.hero->dead);
}

// These effects delay the hero's death. They are cancelled when he kills a boss or goes to a town in time.
TEST(HeroCombat, DelayedDeathIsCancelledInATownAndAfterABoss) {
    for (Id gear : {"last_stand", "blood_debt"})
        for (bool home : {false, true}) {
            OneHero h;
            h.wear({{gear, 2}});
            h.hero->take_damage({1400});
            ASSERT_FALSE(h.hero->dead);
            h.land.town = home;
            if (!home) {
                Monster* tusk = h.monster("tusk", h.middle() + Vec2(40, 0));
                tusk->die();
                h.hero->on_monster_died(tusk);
            }
            h.run(6);
            EXPECT_FALSE(h.hero->dead) << gear.text() << (home ? " at home" : " after a boss");
        }
}

// The statue of ice throws him back from an attack, but not into a flood.
TEST(HeroCombat, IceStatueDoesntThrowTheHeroIntoAFlood) {
    for (bool floods : {false, true}) {
        OneHero h("mage");
        struct Flood : Ground {
            Flood() { _add_layer(); }
            bool deadly(Vec2 at) const override { return at.x < sea; }
            double sea = 0;
        } flood;
        flood.sea = floods ? h.middle().x - 20 : 0;
        h.wear({{"ice_decoy", 2}});
        h.hero->take_damage({5000});
        EXPECT_EQ(h.hero->life, 1);
        EXPECT_EQ(h.hero->position() == h.middle(), floods);
    }
}

// A last stand kills the hero after five seconds, so it mustn't begin when a skeleton has just saved his life.
TEST(HeroCombat, SkeletonDiesForTheHeroBeforeALastStandBegins) {
    OneHero h("necro");
    h.wear({{"last_stand", 2}, {"sacrifice_save", 2}});
    h.place((new Minion)->setup("warrior", nullptr, 100, 1), h.middle() + Vec2(20, 0));
    h.hero->take_damage({5000});
    EXPECT_EQ(h.hero->life, h.hero->max_life);
    h.run(6);
    EXPECT_FALSE(h.hero->dead);
    h.hero->take_damage({5000});
    EXPECT_EQ(h.hero->life, 1) << "the last stand only begins when no skeleton can die for him";
}

TEST(HeroCombat, LastStandEndsWithTheHerosDeath) {
    OneHero h;
    h.wear({{"last_stand", 2}});
    h.hero->take_damage({5000});
    kill_instantly(h.hero, "被水淹死");
    ASSERT_TRUE(h.hero->dead);
    h.hero->revive();
    h.run(6);
    EXPECT_FALSE(h.hero->dead) << "the effect of the last stand ended with his death";
}

TEST(HeroCombat, BloodDebtSpreadsDamageOverTime) {
    OneHero h;
    h.wear({{"blood_debt", 2}});
    h.hero->take_damage({100});
    EXPECT_NEAR(h.hero->life, 930, 0.01);
    h.run(0.55);
    EXPECT_NEAR(h.hero->life, 925, 0.4);
    h.run(3);
    EXPECT_NEAR(h.hero->life, 900, 0.4);
    EXPECT_TRUE(h.hero->status_list().empty());

    h.hero->take_damage({1e5});  // his death ends the effect
    h.hero->revive();
    h.run(3);
    EXPECT_EQ(h.hero->life, h.hero->max_life);
}

TEST(HeroCombat, UndyingShieldAbsorbsWholeHits) {
    OneHero h;
    h.wear({{"undying_shield", 2}});
    h.land.boss_fight = true;
    auto* shown = new BloodPool;
    shown->damage_ratio = 0;  // harmless, so it doesn't count as an attack
    Combat::add_ground(shown, h.middle());
    h.run(0.6);
    shown->free_now();
    for (int left : {16, 7, 0}) {
        Combat::hurt_friend(h.hero, {0.2});
        EXPECT_EQ(h.hero->guard->undying_stacks(), left);
    }
    EXPECT_EQ(h.hero->life, 1000);
    Combat::hurt_friend(h.hero, {0.2});
    EXPECT_LT(h.hero->life, 1000);
    h.run(3.6);
    EXPECT_EQ(h.hero->guard->undying_stacks(), 5);
}

TEST(HeroCombat, EachClassHasRandomNames) {
    OneHero h;
    for (Id cls : ClassDefs::ids())
        EXPECT_EQ(ClassDefs::random_name(cls).size(), 6u) << cls.text();
    EXPECT_EQ(ClassDefs::id_of({{"class", "smith"}}), "berserker");
}

// Passive skills work without a button.
TEST(HeroCombat, PassiveSkillsLimitReflectAndIncreaseDamage) {
    OneHero h;
    for (Id skill : {"unbroken", "iron_bone", "blood_rage"})
        h.teach(skill);
    Monster* enemy = h.enemy({20, 0});
    Combat::hurt_friend(h.hero, {.ratio = 100, .from = enemy->position(), .attacker = enemy});
    EXPECT_NEAR(h.hero->life, 1000 - 10 * h.hero->pval("unbroken", "mob"), 0.01)
        << "the damage of a single hit is limited";
    EXPECT_EQ(enemy->life, enemy->max_life);
    h.gear.armor = 100;
    h.wear({});
    Combat::hurt_friend(h.hero, {.ratio = 0.1, .from = enemy->position(), .attacker = enemy});
    EXPECT_LT(enemy->life, enemy->max_life) << "the attacker is hurt as well";

    h.hero->life = 500;
    EXPECT_NEAR(h.hero->deal_damage(enemy, 1), 100 + h.hero->pval("blood_rage", "dmg") / 2, 0.01)
        << "at half of his life the skill has half of its effect";
    EXPECT_FALSE(enemy->is_vulnerable());
    h.teach("m_axe");
    h.gear.weapon_art = "axe";
    h.gear.crit = 1;
    h.gear.life_regen = 20;
    h.wear({});
    h.hero->deal_damage(enemy, 1);
    EXPECT_TRUE(enemy->is_vulnerable());
    h.hero->life = 500;
    h.run(1);
    EXPECT_NEAR(h.hero->life, 520, 0.5);
}

}  // namespace
