#include "tests/skilled_hero.h"

#include "game/actors/monsters/training_dummy.h"
#include "game/bodies/weapon_rig.h"
#include "game/core/settings.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/fx/links/fx_chain_axe.h"
#include "game/fx/on_body/fx_number.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ground/breakable.h"
#include "game/ground/ground.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

TEST(SkillTables, OnlyNameExistingSkillsAndValues) {
    std::set<Id> seen;
    for (Id cls : ClassDefs::ids()) {
        SkilledHero h(cls);
        EXPECT_TRUE(SkillDefs::is_basic(SkillDefs::basic_id(cls))) << cls.text();
        for (Id skill : SkillDefs::sandbox_slots(cls))
            EXPECT_TRUE(h.hero->skill(skill)) << skill.text() << " can't be put on a button";
        for (Id skill : SkillDefs::all_ids(true, cls)) {
            EXPECT_TRUE(seen.insert(skill).second) << skill.text() << " exists in two places";
            const Dict& record = SkillDefs::info(skill);
            for (const char* text : {"name", "short", "desc"})
                EXPECT_FALSE(record.text(text).empty()) << skill.text() << " has no " << text;
            EXPECT_EQ(SkillDefs::is_passive(skill), !h.hero->skill(skill))
                << skill.text() << ": skill_makers.cpp makes all but the passive ones";
            for (const Value& row : record.list("grow"))
                EXPECT_TRUE(record.dict("vals").has(row.list().get(1).id()))
                    << skill.text() << ": " << row.list().get(1).text();
            for (auto& [stat, key] : record.dict("mods"))
                EXPECT_TRUE(record.dict("vals").has(key.id())) << skill.text() << ": " << key.text();
        }
    }
}

TEST(SkillTables, ValuesGrowUpToTheirLimit) {
    struct Case {
        Id skill, key;
        int level;
        double value;
    };
    for (const Case& c : {Case{"meteor", "cd", 5, 6.5},
                          {"meteor", "cd", 40, 5.5},
                          {"fireball", "crit", 3, 16},
                          {"fireball", "crit", 30, 40},
                          {"bone_spear", "dmg", 20, 376},
                          {"bone_spear", "no such value", 9, 0},
                          {"nobody", "dmg", 9, 0}})
        EXPECT_NEAR(SkillDefs::value(c.skill, c.key, c.level), c.value, 1e-9)
            << c.skill.text() << " " << c.key.text() << " " << c.level;
}

TEST(SkillTables, MasteryHelpsOnlyItsWeapon) {
    auto level = [](Id) { return 20; };
    EXPECT_GT(SkillDefs::passive_mods(level, "sword", "berserker").num("phys_pct"), 0);
    EXPECT_NEAR(SkillDefs::passive_mods(level, "sword", "berserker").num("crit_chance"), 0, 1e-9);
    EXPECT_NEAR(SkillDefs::passive_mods(level, "axe", "berserker").num("crit_chance"), 8, 1e-9);
    EXPECT_NEAR(SkillDefs::passive_mods(level, {}, "berserker").num("phys_pct"), 0, 1e-9);
    EXPECT_NEAR(SkillDefs::passive_mods(level, "sword", "ranger").num("atk_speed"), 12, 1e-9) << "with any weapon";
}

// The page of a skill must say so if it stuns, slows or hurts elites and bosses less.
TEST(Skills, PagesMentionWeakerEffectsOnElitesAndBosses) {
    struct Toll {
        double stun = 0, slow = 0, life = 0;
    };
    auto toll = [](Id cls, Id id, Id kind, bool elite) {
        SkilledHero h(cls);
        Monster* enemy = h.monster(kind, h.middle() + Vec2(32, 0));
        enemy->life = enemy->max_life = 1e6;
        enemy->elite = elite;
        Skill::Aim aim = h.hero->skill(id)->aim;
        h.use(id,
              aim == Skill::POINT       ? SkillAim(Vec2(0.2f, 0))
              : aim == Skill::DIRECTION ? SkillAim(Vec2(1, 0))
                                        : SkillAim(),
              0.2);
        Toll most;
        for (int i = 0; i < 90; i++) {
            most.stun = std::max(most.stun, enemy->stun_left);
            most.slow = std::max(most.slow, 1 - enemy->slow_factor());
            h.step();
        }
        most.life = enemy->max_life - enemy->life;
        return most;
    };
    for (Id cls : ClassDefs::ids())
        for (Id id : SkillDefs::scripts(cls)) {
            const std::string& page = SkillDefs::info(id).text("desc");
            if (std::ranges::any_of(std::vector{"Boss", "小怪", "拽不动的"},
                                    [&](const char* who) { return page.find(who) != page.npos; }))
                continue;
            Toll small = toll(cls, id, "imp", false);
            for (Toll great : {toll(cls, id, "imp", true), toll(cls, id, "tusk", false)}) {
                EXPECT_GE(great.stun, small.stun * 0.6) << id.text();
                EXPECT_GE(great.slow, small.slow * 0.6) << id.text();
                EXPECT_GE(great.life, small.life * 0.6) << id.text();
            }
        }
}

// Descriptions of gear use special words for effects of a class. One of the class's skill pages must explain them.
TEST(Skills, PagesExplainTermsUsedByGear) {
    const std::vector<std::pair<Id, std::string>> WORDS = {{"mage", "感电"}, {"demon", "残痕"}, {"demon", "火路"}};
    for (auto& [cls, word] : WORDS) {
        auto tells = [&word](Id id) { return SkillDefs::info(id).text("desc").find(word) != std::string::npos; };
        EXPECT_TRUE(std::ranges::any_of(SkillDefs::all_ids(true, cls), tells)) << cls.text() << " " << word;
    }
}

// Whatever interrupts a skill at whatever moment, the hero is in his normal state, and after a
// while nothing of the skill remains.
TEST(Skills, LeaveNothingBehindWhenInterrupted) {
    const std::vector<std::function<void(Player*)>> CUTS = {
        [](Player* hero) { hero->invulnerable = false, hero->paralyze(0.5); },  // otherwise a leap can't be interrupted
        [](Player* hero) { hero->die(); },
        [](Player* hero) { hero->stop_acting(); },  // World does this before the hero travels
    };
    for (Id cls : ClassDefs::ids())
        for (Id id : SkillDefs::scripts(cls))
            for (double moment : {0.04, 0.2, 0.36})
                for (size_t cut = 0; cut < CUTS.size(); cut++) {
                    SkilledHero h(cls);
                    for (Vec2 at : {Vec2(30, 0), Vec2(-40, 20), Vec2(90, 10)})
                        h.enemy(at);
                    std::string what = id.text() + ", cut " + std::to_string(cut) + " after " + std::to_string(moment);
                    Skill* skill = h.hero->skill(id);
                    ASSERT_TRUE(skill) << what;
                    h.use(id, {}, skill->aim == Skill::HOLD ? moment : 0);
                    if (skill->aim != Skill::HOLD)
                        h.run(moment);
                    CUTS[cut](h.hero);
                    EXPECT_FALSE(skill->active) << what;
                    EXPECT_FALSE(h.hero->action) << what;
                    EXPECT_FALSE(h.hero->invulnerable) << what;
                    EXPECT_FALSE(h.hero->aim_preview) << what;
                    EXPECT_FALSE(h.hero->rig->spinning) << what;
                    EXPECT_TRUE(h.hero->visual->visible()) << what;
                    EXPECT_EQ(h.hero->visual->position().y, 0) << what;
                    EXPECT_EQ(h.hero->shadow->lift(), 0) << what;
                    h.run(0.1);
                    EXPECT_TRUE(Combat::is_walkable(h.hero->global_position())) << what;
                    EXPECT_TRUE(h.effects<FxChainAxe>().empty()) << what;
                    if (cls != "berserker"_id)  // other classes leave clouds and towers that continue
                        continue;
                    for (FxSheet* sheet : h.effects<FxSheet>())
                        EXPECT_FALSE(sheet->loop) << what;
                }
}

// The area shown while aiming must be the area that is hit.
TEST(Skills, HitExactlyTheAreaThatTheyShow) {
    struct Row {
        Id cls;
        std::vector<Id> skills;
    };
    const Row ROWS[] = {
        {"berserker", {"attack", "frenzy", "fury", "bash", "whirlwind", "leap", "slam", "war_shout", "warcry"}},
        {"mage", {"flame_jet", "frost_nova", "ice_lance", "meteor", "static_field"}},
        {"necro", {"bone_spear", "amplify", "decrepify", "terror", "thirst"}},
        {"demon", {"dh_attack", "void_step", "devour", "immolation"}},
        {"ranger", {"hard_arrow", "trap_circle"}},
    };
    for (const Row& row : ROWS)
        for (Id id : row.skills) {
            SkilledHero h(row.cls);
            std::vector<Monster*> enemies;
            for (int ring = 1; ring <= 7; ring++)
                for (int i = 0; i < 12; i++)
                    enemies.push_back(h.enemy(Vec2::from_angle(TAU * (i + 0.1) / 12) * (ring * 23)));
            Vec2 here = h.hero->global_position(), aim(0.6, 0.3);
            AimShape shape = h.hero->skill(id)->aim_shape(aim);
            std::vector<bool> inside;
            for (Monster* enemy : enemies) {
                Vec2 way = enemy->global_position() - here;
                if (shape.kind == AimShape::LANE) {
                    Vec2 on_line = shape.dirs.at(0) * std::clamp(way.dot(shape.dirs.at(0)), 0.0, shape.len);
                    inside.push_back(way.distance_to(on_line) <= shape.w / 2 + enemy->radius);
                    continue;
                }
                double off =
                    shape.kind == AimShape::RING ? enemy->global_position().distance_to(shape.at) : way.length();
                bool turned = shape.kind == AimShape::CONE && std::abs(shape.dir.angle_to(way)) > shape.half &&
                              way.length() > enemy->radius + 4;
                inside.push_back(off <= shape.r + enemy->radius && !turned);
            }
            EXPECT_GT(std::count(inside.begin(), inside.end(), true), 0) << id.text();
            h.hero->held_aim[id] = aim;
            h.use(id, aim, 0.05);
            auto struck = [](Monster* enemy) {
                return taken(enemy) > 0 || enemy->is_slowed() || enemy->is_vulnerable() || enemy->curse_count() > 0;
            };
            for (int i = 0; i < 90 && !std::any_of(enemies.begin(), enemies.end(), struck); i++)
                h.step();
            if (shape.kind == AimShape::LANE)
                h.run(0.9);  // a projectile needs time to get there
            int wrong = 0;
            for (size_t i = 0; i < enemies.size(); i++)
                wrong += inside[i] != struck(enemies[i]);
            EXPECT_EQ(wrong, 0) << id.text() << " hits " << std::count_if(enemies.begin(), enemies.end(), struck)
                                << " and shows an area with " << std::count(inside.begin(), inside.end(), true);
        }
}

// Compares an attack that hits an enemy with one that hits nothing.
TEST(Skills, RestoreManaOrRageOnlyWhenTheyHit) {
    for (auto [cls, id] : {std::pair<Id, Id>{"berserker", "attack"},
                           {"berserker", "frenzy"},
                           {"mage", "magic_bolt"},
                           {"demon", "dh_attack"},
                           {"demon", "devour"},
                           {"ranger", "rg_attack"}}) {
        double left[2];
        for (bool hits : {false, true}) {
            SkilledHero h(cls);
            if (hits)
                h.enemy({34, 0})->knockback_resist = 1;
            h.hero->resource = 20;
            h.use(id, Vec2(1, 0));
            h.run(0.9);
            left[hits] = h.hero->resource;
        }
        EXPECT_GT(left[1], left[0] + 1) << id.text();
    }
}

// With the tuning value `infinite_rage`, skills can be tried out whatever mana or rage the hero has left.
TEST(Skills, CostNothingWithInfiniteRage) {
    for (auto [cls, id] : {std::pair<Id, Id>{"berserker", "fury"},
                           {"berserker", "whirlwind"},
                           {"mage", "fireball"},
                           {"mage", "flame_jet"},
                           {"mage", "static_field"},
                           {"demon", "immolation"}}) {
        SkilledHero h(cls);
        h.enemy({30, 0});
        h.hero->resource = 0;
        EXPECT_FALSE(h.hero->skill(id)->affordable()) << id.text();
        Tuning::set_value("infinite_rage", true);
        Tuning::set_value("resource_cap_override", 7);
        EXPECT_TRUE(h.hero->skill(id)->affordable()) << id.text();
        h.use(id, Vec2(1, 0), 0.5);
        EXPECT_EQ(h.hero->resource, 7) << id.text();
        Tuning::reset();
    }
}

TEST(Skills, HeldSkillsCostManaOrRageContinuously) {
    for (auto [cls, id] : {std::pair<Id, Id>{"berserker", "whirlwind"}, {"mage", "flame_jet"}}) {
        SkilledHero h(cls);
        h.enemy({30, 0})->knockback_resist = 1;  // otherwise his rage would run out by itself
        double full = h.hero->resource;
        h.use(id, Vec2(1, 0), 0.5);
        double half = h.hero->resource;
        EXPECT_LT(half, full - 5) << id.text();
        h.use(id, Vec2(1, 0), 0.5);
        EXPECT_LT(h.hero->resource, half - 5) << id.text();
    }
}

// A player who holds one skill and presses the button of another wants the new skill at once. But the normal attack
// doesn't end a flame jet.
TEST(Skills, AnotherSkillEndsAHeldSkill) {
    struct Case {
        Id cls, held, asked, runs;
    };
    for (const Case& c :
         {Case{"berserker", "whirlwind", "fury", "fury"}, Case{"berserker", "whirlwind", "slam", "slam"},
          Case{"berserker", "bash", "frenzy", "frenzy"}, Case{"mage", "flame_jet", "fireball", "fireball"},
          Case{"mage", "flame_jet", "magic_bolt", "flame_jet"}}) {
        SkilledHero h(c.cls);
        h.hero->held = {c.held};
        h.run(0.3);
        EXPECT_EQ(h.hero->action, h.hero->skill(c.held));
        h.hero->resource = h.hero->resource_cap();
        h.hero->request_skill(c.asked);
        h.step(2);
        EXPECT_EQ(h.hero->action, h.hero->skill(c.runs)) << c.asked.text() << " during " << c.held.text();
    }
}

// The training dummy shows players how much damage each skill does. It must also count projectiles,
// burning ground and lasting effects that hit after the skill has ended.
TEST(Skills, TrainingDummyCreditsThemWithAllTheirDamage) {
    struct Case {
        Id cls, skill, effect;
        std::set<std::string> rows;
    };
    for (const Case& c :
         {Case{"berserker", "slam", "slam_burning_ground", {"sk:slam"}},
          Case{"berserker", "fury", "fury_fire_trail", {"sk:fury"}}, Case{"ranger", "rg_attack", {}, {"sk:rg_attack"}},
          Case{"mage", "fireball", {}, {"sk:fireball", "dot:fire"}},
          Case{"necro", "corpse_explosion", "corpse_pool", {"sk:corpse_explosion"}}}) {
        SkilledHero h(c.cls);
        if (c.effect)
            h.wear({{c.effect, StatBlock::FULL}});
        auto* dummy =
            static_cast<TrainingDummy*>(h.place(MonsterDefs::create("training_dummy"), h.middle() + Vec2(30, 0)));
        h.run(0.1);
        h.hero->resource = h.hero->resource_cap();
        h.use(c.skill);
        h.run(3);
        std::set<std::string> rows;
        for (auto& [source, damage] : dummy->damage_by_source)
            rows.insert(source);
        EXPECT_EQ(rows, c.rows) << c.skill.text();
        EXPECT_TRUE(h.hero->damage_src.empty());
    }
}

// The target that the player tapped is out of reach; another enemy stands right behind the hero.
TEST(Skills, HitANearbyEnemyWhenTheChosenOneIsOutOfReach) {
    const std::pair<Id, std::vector<Id>> SHORT[] = {
        {"berserker", {"attack", "frenzy", "fury", "bash", "chain_axe", "execute"}},
        {"mage", {"magic_bolt", "flame_jet", "ice_lance", "chain_lightning"}},
        {"necro", {"bone_teeth"}},
        {"demon", {"dh_attack", "devour", "blade_dance", "demon_grip", "rebound"}},
        {"ranger", {"scatter"}},
    };
    for (auto& [cls, skills] : SHORT)
        for (Id skill : skills) {
            SkilledHero h(cls, 10);
            Monster *chosen = h.enemy({300, 0}), *behind = h.enemy({-30, 0});
            h.hero->locked_target = chosen;
            h.use(skill, {}, 0.6);
            h.run(1);
            EXPECT_GT(taken(behind), 0) << skill.text();
            EXPECT_EQ(taken(chosen), 0) << skill.text();
            EXPECT_EQ(h.hero->locked_target, chosen);
        }
    SkilledHero alone("demon", 10);
    alone.hero->locked_target = alone.enemy({260, 0});
    for (Id skill : {"blade_dance", "demon_grip", "rebound"}) {
        EXPECT_EQ(alone.use(skill)->cd_left, 0) << skill.text() << ": nobody is in reach of it";
        EXPECT_EQ(alone.hero->skill(skill)->refusal_text(), "够不着人")
            << skill.text() << ": its button isn't greyed out";
    }
    alone.enemy({-30, 0});
    EXPECT_EQ(alone.hero->skill("rebound")->refusal_text(), "");
}

// A player who taps a few steps too early gets his attack, and no message that contradicts it.
TEST(Skills, OutOfReachMessageAppearsOnlyIfNoEnemyGetsNear) {
    for (auto [off, begins] : {std::pair(105, true), {200, false}}) {
        SkilledHero h("berserker", 10);
        h.enemy({double(off), 0});
        h.hero->input_move = {1, 0};
        bool begun = h.use("execute")->active;
        EXPECT_FALSE(begun) << "he is still walking";
        for (int i = 0; i < 20; i++, h.step())
            begun = begun || h.hero->skill("execute")->active;
        EXPECT_EQ(begun, begins);
        EXPECT_EQ(std::ranges::count(h.effects<FxNumber>(), "够不着人", &FxNumber::text), !begins);
    }
}

// With the setting "elites first", the game itself has chosen the distant elite, not the player. So the hero attacks the
// enemy behind him.
TEST(Skills, HitANearbyEnemyWhenAnEliteIsOutOfReach) {
    SkilledHero h("berserker", 10);
    Settings::values.set("target_priority", 1);
    Monster *elite = h.enemy({150, 0}), *behind = h.enemy({-30, 0});
    elite->elite = true;
    h.use("attack", {}, 0.6);
    EXPECT_GT(taken(behind), 0);
}

TEST(Skills, HitEnemiesThatBlockTheWayToTheChosenOne) {
    SkilledHero h("berserker", 10);
    Monster* chosen = h.enemy({90, 0});
    std::vector<Monster*> ring;
    for (double angle : {-1.0, -0.5, 0.0, 0.5, 1.0})
        ring.push_back(h.enemy(Vec2::from_angle(angle) * 22));
    h.hero->locked_target = chosen;
    h.hero->held = {"attack"};
    h.run(3);
    EXPECT_TRUE(std::any_of(ring.begin(), ring.end(), [](Monster* enemy) { return taken(enemy) > 0; }));
    EXPECT_EQ(h.hero->locked_target, chosen);
}

TEST(Skills, ProjectilesFlyAtEnemiesUpToTheirFullRange) {
    const struct {
        Id cls, skill;
        double px;
    } SHOTS[] = {{"mage", "fireball", 250}, {"mage", "ice_lance", 220}, {"necro", "bone_spear", 280}};
    for (auto& shot : SHOTS) {
        SkilledHero h(shot.cls);
        Monster* enemy = h.enemy(Vec2(0.2, -1).normalized() * shot.px);
        h.use(shot.skill);
        h.run(2);
        EXPECT_GT(taken(enemy), 0) << shot.skill.text();
    }
}

// The player holds the attack button. Of two enemies, the hero must walk to the second, for the reason in `why`.
TEST(Skills, HeldAttackWalksToAnEnemyThatCanBeReached) {
    const struct {
        const char* why;
        double first;  // px to his right; the other one stands to his left
        bool chosen, walled;
        Vec2 drag;
        double shore = 1e9;  // px to his right where a flood begins
    } SCENES[] = {
        {"too far away", 220, true, false, {}},
        {"chosen behind a wall", 100, true, true, {}},
        {"nearest behind a wall", 80, false, true, {}},
        {"he points elsewhere", 60, false, false, {-1, 0}},
        {"nearest in the flood", 70, false, false, {}, 5},
    };
    for (auto& scene : SCENES) {
        SkilledHero h("berserker");
        struct Flood : Ground {
            Flood() { _add_layer(); }
            bool deadly(Vec2 at) const override { return at.x > shore; }
            double shore = 0;
        } flood;
        flood.shore = h.middle().x + scene.shore;
        Monster *first = h.enemy({float(scene.first), 0}), *other = h.enemy({-90, 0});
        if (scene.chosen)
            h.hero->locked_target = first;
        for (int y = 0; scene.walled && y < h.map.size.y; y++)
            h.map.block({MapGrid::cell_of(h.middle()).x + 1, y});
        h.hero->held = {"attack"};
        if (scene.drag != Vec2())
            h.hero->held_aim["attack"] = scene.drag;
        h.run(2);
        EXPECT_GT(taken(other), 0) << scene.why;
    }
}

// A hound moves away while he attacks, and gets farther during the slow attack of a heavy weapon.
// Gulls fly past him.
TEST(Skills, HeldAttackHitsEnemiesThatMoveAway) {
    for (const char* kind : {"hound", "gull_flock"})
        for (const char* weapon : {"sword", "axe", "mace", "greatsword", "greataxe", "maul"})
            for (double side : {0.1, 1.1, 2.2, 3.1}) {
                SkilledHero h("berserker");
                h.gear.weapon_art = weapon;
                h.wear({});
                Monster* enemy = h.monster(kind, h.middle() + Vec2::from_angle(side) * 90);
                enemy->life = enemy->max_life = 100000;
                enemy->aware = true;
                h.hero->held = {"attack"};
                h.run(10);
                EXPECT_GT(taken(enemy), 0) << kind << ' ' << weapon << ' ' << side;
            }
}

TEST(Skills, HitEnemiesThatWalkPast) {
    struct Walker : Monster {
        Vec2 _think(double, Actor*) override { return {0, 70}; }
        Vec2 _separation() override { return {}; }
    };
    const struct {
        Id cls, skill;
        double px;
    } SHOTS[] = {{"berserker", "fury", 40},    {"mage", "fireball", 80},     {"mage", "ice_lance", 120},
                 {"necro", "bone_spear", 120}, {"ranger", "rg_attack", 120}, {"ranger", "precise_shot", 120},
                 {"ranger", "scatter", 120}};
    for (auto& shot : SHOTS) {
        SkilledHero h(shot.cls);
        Monster* walker = h.place(new Walker, h.middle() + Vec2(float(shot.px), -10));
        walker->life = walker->max_life = 100000;
        walker->aware = true;
        h.run(0.2);
        h.use(shot.skill);
        h.run(1);
        EXPECT_GT(taken(walker), 0) << shot.skill.text();
    }
}

// A bat that dives at him is already behind him when his attack lands.
TEST(Skills, HitEnemiesThatFlyPast) {
    struct Diver : Monster {
        Vec2 _think(double, Actor*) override { return {-200, 0}; }
        Vec2 _separation() override { return {}; }
    };
    for (auto& [cls, skill] :
         {std::pair<Id, Id>("berserker", "attack"), {"berserker", "frenzy"}, {"demon", "dh_attack"}}) {
        SkilledHero h(cls);
        Monster* diver = h.place(new Diver, h.middle() + Vec2(28, 4));
        diver->life = diver->max_life = 100000;
        diver->aware = true;
        h.use(skill);
        h.run(0.5);
        EXPECT_GT(taken(diver), 0) << skill.text();
    }
}

TEST(Skills, BreakANearbyJarWhenTheEnemyIsOutOfReach) {
    struct Jar : Breakable {
        bool special() const override { return false; }
        bool hit(Vec2) override { return done = true; }
    };
    SkilledHero h("berserker");
    h.enemy({180, 0});
    Jar* jar = h.place(new Jar, h.middle() - Vec2(22, 0));
    h.map.add_breakable(jar);
    h.use("attack", {}, 1);
    EXPECT_TRUE(jar->done);
}
