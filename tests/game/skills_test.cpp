#include "game/actors/player/skills/skill.h"
#include "game/actors/player/skills/skill_defs.h"
#include "tests/arena.h"

#include "game/actors/allies/minion.h"
#include "game/actors/anim/weapon_rig.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/combat/ice_turret.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tuning.h"
#include "game/fx/fx_chain_axe.h"
#include "game/fx/fx_sheet.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// A hero who knows all skills of his class, with plain gear that strikes for a hundred.
struct Hero : Arena {
    explicit Hero(Id cls = "berserker", int level = 1) {
        Tuning::set_value("god_mode", false);
        Tuning::set_value("test_damage", 1);
        SaveManager::get().current = SaveManager::get().make_character("甲", cls, true);
        Dict learned = SaveManager::get().current.open_dict("skills");
        for (Id skill : SkillDefs::all_ids(false, cls))
            if (!SkillDefs::is_passive(skill))
                learned[skill] = level;
        hero = place(new Player, middle());
        Combat::player = hero;
        gear.life = 1000;
        gear.dmg_min = gear.dmg_max = gear.spell_min = gear.spell_max = 100;
        gear.crit = 0;
        gear.weapon_art = cls == "ranger"_id ? "bow" : "sword";
        wear({});
        hero->resource = hero->resource_cap();
    }
    void wear(std::initializer_list<Dict::Entry> effects) {
        gear.effects = Dict(effects);
        hero->apply_stats(gear);
    }
    Monster* foe(Vec2 off, double life = 100000) {
        Monster* monster = place(new Monster, middle() + off);
        monster->life = monster->max_life = life;
        return monster;
    }
    // Presses a button, for so long if it is one to hold.
    Skill* use(Id id, SkillAim aim = {}, double held = 0) {
        if (hero->skill(id)->aim == Skill::HOLD)
            hero->held = {id};
        else
            hero->request_skill(id, aim);
        step();
        run(held);
        hero->held.clear();
        return hero->skill(id);
    }
    Player* hero;
    StatBlock gear;
};

double taken(const Monster* monster) { return monster->max_life - monster->life; }

TEST(SkillTables, NameOnlyWhatExists) {
    std::set<Id> seen;
    for (Id cls : ClassDefs::ids()) {
        Hero h(cls);
        EXPECT_TRUE(SkillDefs::is_basic(SkillDefs::basic_id(cls))) << cls.text();
        for (Id skill : SkillDefs::sandbox_slots(cls))
            EXPECT_TRUE(h.hero->skill(skill)) << skill.text() << " can't be put on a button";
        for (Id skill : SkillDefs::all_ids(true, cls)) {
            EXPECT_TRUE(seen.insert(skill).second) << skill.text() << " stands in two places";
            const Dict& record = SkillDefs::info(skill);
            for (const char* text : {"name", "short", "desc"})
                EXPECT_FALSE(record.text(text).empty()) << skill.text() << " has no " << text;
            EXPECT_EQ(SkillDefs::is_passive(skill), !h.hero->skill(skill)) << skill.text();
            for (const Value& row : record.list("grow"))
                EXPECT_TRUE(record.dict("vals").has(row.list().get(1).id())) << skill.text() << ": " << row.list().get(1).text();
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
    for (const Case& c : {Case{"meteor", "cd", 5, 6.5}, {"meteor", "cd", 40, 5.5}, {"fireball", "crit", 3, 16}, {"fireball", "crit", 30, 40},
                          {"bone_spear", "dmg", 20, 376}, {"bone_spear", "no such value", 9, 0}, {"nobody", "dmg", 9, 0}})
        EXPECT_NEAR(SkillDefs::value(c.skill, c.key, c.level), c.value, 1e-9) << c.skill.text() << " " << c.key.text() << " " << c.level;
}

TEST(SkillTables, MasteryHelpsOnlyItsWeapon) {
    auto level = [](Id) { return 20; };
    EXPECT_GT(SkillDefs::passive_mods(level, "sword", "berserker").num("phys_pct"), 0);
    EXPECT_NEAR(SkillDefs::passive_mods(level, "sword", "berserker").num("crit_chance"), 0, 1e-9);
    EXPECT_NEAR(SkillDefs::passive_mods(level, "axe", "berserker").num("crit_chance"), 8, 1e-9);
    EXPECT_NEAR(SkillDefs::passive_mods(level, {}, "berserker").num("phys_pct"), 0, 1e-9);
    EXPECT_NEAR(SkillDefs::passive_mods(level, "sword", "ranger").num("atk_speed"), 12, 1e-9) << "with any weapon";
}

// Whoever cuts a skill off, at whatever moment, the hero stands there as before, and after a while
// nothing of it is left on the field.
TEST(Skills, LeaveNothingBehindWhenCutOff) {
    const std::vector<std::function<void(Player*)>> CUTS = {
        [](Player* hero) { hero->paralyze(0.5); },
        [](Player* hero) { hero->die(); },
        [](Player* hero) { hero->stop_acting(); },      // World does that before he goes elsewhere
    };
    for (Id cls : ClassDefs::ids())
        for (Id id : SkillDefs::scripts(cls))
            for (double moment : {0.04, 0.2, 0.36})
                for (size_t cut = 0; cut < CUTS.size(); cut++) {
                    Hero h(cls);
                    for (Vec2 at : {Vec2(30, 0), Vec2(-40, 20), Vec2(90, 10)})
                        h.foe(at);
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
                    if (cls != "berserker"_id)              // others leave clouds and towers that live on
                        continue;
                    for (FxSheet* sheet : h.effects<FxSheet>())
                        EXPECT_FALSE(sheet->loop) << what;
                }
}

// What the ground shows while one aims is what the blow strikes.
TEST(Skills, StrikeWhatTheyShow) {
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
            Hero h(row.cls);
            std::vector<Monster*> foes;
            for (int ring = 1; ring <= 7; ring++)
                for (int i = 0; i < 12; i++)
                    foes.push_back(h.foe(Vec2::from_angle(TAU * (i + 0.1) / 12) * (ring * 23)));
            Vec2 here = h.hero->global_position(), aim(0.6, 0.3);
            AimShape shape = h.hero->skill(id)->aim_shape(aim);
            std::vector<bool> inside;
            for (Monster* foe : foes) {
                Vec2 way = foe->global_position() - here;
                if (shape.kind == AimShape::LANE) {
                    Vec2 on_line = shape.dirs.at(0) * std::clamp(way.dot(shape.dirs.at(0)), 0.0, shape.len);
                    inside.push_back(way.distance_to(on_line) <= shape.w / 2 + foe->radius);
                    continue;
                }
                double off = shape.kind == AimShape::RING ? foe->global_position().distance_to(shape.at) : way.length();
                bool turned = shape.kind == AimShape::CONE && std::abs(shape.dir.angle_to(way)) > shape.half && way.length() > foe->radius + 4;
                inside.push_back(off <= shape.r + foe->radius && !turned);
            }
            EXPECT_GT(std::count(inside.begin(), inside.end(), true), 0) << id.text();
            h.hero->held_aim[id] = aim;
            h.use(id, aim, 0.05);
            auto struck = [](Monster* foe) { return taken(foe) > 0 || foe->is_slowed() || foe->is_vulnerable() || foe->curse_count() > 0; };
            for (int i = 0; i < 90 && !std::any_of(foes.begin(), foes.end(), struck); i++)
                h.step();
            if (shape.kind == AimShape::LANE)
                h.run(0.9);                             // a missile has to get there
            int wrong = 0;
            for (size_t i = 0; i < foes.size(); i++)
                wrong += inside[i] != struck(foes[i]);
            EXPECT_EQ(wrong, 0) << id.text() << " strikes " << std::count_if(foes.begin(), foes.end(), struck) << " and shows "
                                << std::count(inside.begin(), inside.end(), true);
        }
}

TEST(BerserkerSkills, FurySpendsAllAndGivesBackAfterAKill) {
    for (bool kills : {false, true}) {
        Hero h;
        Monster* foe = h.foe({30, 0}, kills ? 10 : 100000);
        h.hero->resource = 80;
        h.use("fury");
        EXPECT_EQ(h.hero->resource, 0);
        h.run(0.4);
        EXPECT_EQ(foe->dead, kills);
        EXPECT_NEAR(h.hero->resource, kills ? 40 : 0, 0.2);
        EXPECT_NEAR(taken(foe), kills ? 10 : SkillDefs::value("fury", "dmg", 1) + SkillDefs::value("fury", "per", 1) * 80, 1);
    }
    Hero h;
    h.hero->resource = 29;
    EXPECT_FALSE(h.use("fury")->active);
}

TEST(BerserkerSkills, ExecuteIsReadyAgainAfterAKill) {
    Hero h;
    Monster* strong = h.foe({30, 0}, 10000);
    Skill* execute = h.use("execute");
    h.run(0.6);
    EXPECT_NEAR(taken(strong), SkillDefs::value("execute", "dmg", 1), 1);
    EXPECT_GT(execute->cd_left, 4);
    execute->cd_left = 0;
    Monster* weak = h.foe({-30, 0}, 3000);
    weak->life = 400;                                // 13 %: prey, though it isn't the nearest
    double rage = h.hero->resource;
    h.use("execute");
    h.run(0.6);
    EXPECT_TRUE(weak->dead);
    EXPECT_EQ(execute->cd_left, 0);
    EXPECT_NEAR(h.hero->resource, rage - 10, 0.1);
}

TEST(BerserkerSkills, BashGivesBackWhatItStopped) {
    double plain = 0;
    for (bool struck : {false, true}) {
        Hero h;
        Monster* foe = h.foe({28, 0});
        h.hero->held = {"bash"};
        h.run(0.2);
        if (struck) {
            EXPECT_NEAR(h.hero->skill("bash")->absorb(100, foe->global_position()), 59, 0.01);
            EXPECT_EQ(h.hero->skill("bash")->absorb(100, h.middle() - Vec2(50, 0)), 100) << "from behind";
        }
        EXPECT_EQ(taken(foe), 0);
        h.hero->held.clear();
        h.run(0.25);
        if (!struck)
            plain = taken(foe);
        EXPECT_GT(taken(foe), struck ? plain + 30 : 0);
        EXPECT_GT(h.hero->skill("bash")->cd_left, 2);
    }
}

TEST(BerserkerSkills, TheChainBringsThemTogether) {
    for (bool heavy : {false, true}) {
        Hero h;
        Monster* foe = h.foe({150, 0});
        foe->knockback_resist = heavy;
        h.use("chain_axe", Vec2(1, 0));
        h.run(0.9);
        EXPECT_GT(taken(foe), 100);
        EXPECT_LT(foe->distance_to(h.hero), 40);
        EXPECT_EQ(std::abs(foe->global_position().x - h.middle().x - 150) < 2, heavy) << "who can't be moved stays";
        EXPECT_FALSE(h.hero->action);
    }
}

TEST(BerserkerSkills, SlamPullsAndLeapStrikesWhereItLands) {
    Hero h;
    Monster *far = h.foe({90, 0}), *heavy = h.foe({0, 90});
    heavy->elite = true;
    heavy->knockback_resist = 1;
    h.use("slam");
    h.run(0.8);
    EXPECT_LT(far->distance_to(h.hero), 40);
    EXPECT_NEAR(heavy->distance_to(h.hero), 90, 1);
    EXPECT_TRUE(heavy->is_slowed());
    h.use("leap", Vec2(0, 0.56));
    h.run(0.2);
    EXPECT_TRUE(h.hero->invulnerable);
    EXPECT_LT(h.hero->visual->position().y, -20);
    double before = taken(heavy);
    h.run(0.3);
    EXPECT_FALSE(h.hero->invulnerable);
    EXPECT_GT(taken(heavy), before);
}

TEST(MageSkills, AMeteorStrikesOnceAndLeavesFire) {
    Hero h("mage");
    Monster* foe = h.foe({60, 0});
    foe->knockback_resist = 1;
    h.hero->skill("meteor")->release(Vec2(60.0 / 192, 0));
    h.run(1.3);
    EXPECT_NEAR(taken(foe), (301.9 + 97.8 / 2) * 1.3, 5);      // the rock, and the fire's first tick
    EXPECT_GT(foe->burn_stacks, 0);
}

TEST(MageSkills, CombustUsesUpTheFire) {
    Hero h("mage");
    Monster *burning = h.foe({50, 0}), *beside = h.foe({70, 0}), *cold = h.foe({-60, 0});
    h.hero->ignite(burning, 3);
    h.use("combust");
    h.run(0.4);
    EXPECT_EQ(burning->burn_stacks, 0);
    EXPECT_GT(taken(burning), 3 * 61.5);
    EXPECT_NEAR(taken(beside), 3 * 61.5 * 0.51 * 1.3, 3);
    EXPECT_EQ(taken(cold), 0);
}

TEST(MageSkills, LightningJumpsFromOneToTheNext) {
    Hero h("mage");
    std::vector<Monster*> row;
    for (int i = 0; i < 5; i++)
        row.push_back(h.foe({40.0f + 30 * float(i), 0}));
    h.use("chain_lightning");
    h.run(0.2);
    for (int i = 0; i < 5; i++) {
        EXPECT_EQ(taken(row[size_t(i)]) > 0, i < 3) << i;
        EXPECT_EQ(row[size_t(i)]->shock_left > 0, i < 3) << i;
    }
}

TEST(MageSkills, StaticFieldNeitherKillsNorBreaksTheGreat) {
    Hero h("mage");
    Monster *weak = h.foe({30, 0}, 1), *plain = h.foe({-30, 0}, 1000), *great = h.foe({0, 30}, 1000);
    great->elite = true;
    great->knockback_resist = 1;
    great->life = 520;
    h.hero->resource = h.hero->resource_cap() * 0.75;
    EXPECT_FALSE(h.use("static_field")->active);
    h.run(0.3);
    h.hero->resource = h.hero->resource_cap();
    h.use("static_field");
    EXPECT_NEAR(h.hero->resource, h.hero->resource_cap() / 2, 1);
    h.run(0.3);
    EXPECT_EQ(weak->life, 1);
    EXPECT_NEAR(plain->life, 790, 0.1);
    EXPECT_NEAR(great->life, 500, 0.1);
}

TEST(MageSkills, FrostHoldsAndTheLanceBreaks) {
    Hero h("mage");
    Monster* foe = h.foe({60, 0});
    h.use("ice_prison", Vec2(60.0 / 160, 0));
    h.run(0.2);
    EXPECT_GT(foe->prison_left, 3);
    EXPECT_EQ(taken(foe), 0);
    h.run(4);
    foe->freeze(3);
    h.use("ice_lance", Vec2(1, 0));
    h.run(0.4);
    EXPECT_NEAR(taken(foe), 64.7 * 3.1 * 1.3, 4);
    EXPECT_TRUE(foe->is_frozen());
}

TEST(MageSkills, TheOldestTowerMelts) {
    Hero h("mage");
    for (int i = 0; i < 3; i++) {
        h.hero->skill("ice_turret")->release(Vec2(0.3 * i, 0.3));
        h.run(0.6);
        EXPECT_EQ(h.effects<IceTurret>().size(), size_t(std::min(i + 1, 2))) << i;
    }
}

TEST(MageSkills, TeleportStopsAtWalls) {
    Hero h("mage");
    h.hero->set_facing(-1);
    h.use("teleport");
    h.run(0.2);
    EXPECT_NEAR(h.hero->position().x, h.middle().x - 6.1 * 32, 8);
    h.hero->skill("teleport")->cd_left = 0;
    h.hero->resource = 100;
    h.use("teleport", Vec2(-1, 0));
    h.run(0.2);
    EXPECT_TRUE(Combat::is_walkable(h.hero->position()));
    EXPECT_GT(h.hero->position().x, 30);
}

TEST(MageSkills, ShieldTakesTheBlows) {
    Hero h("mage");
    h.use("mana_shield");
    h.run(0.2);
    double full = h.hero->mana_shield_hp;
    EXPECT_GT(full, 100);
    h.hero->hurt(0.05, 1, h.middle() + Vec2(20, 0), false, {});
    EXPECT_LT(h.hero->mana_shield_hp, full);
    EXPECT_EQ(h.hero->life, h.hero->max_life);
    h.hero->skill("mana_shield")->release({});
    EXPECT_EQ(h.hero->mana_shield_hp, full) << "filled up, not added";
}

std::vector<Minion*> dead_of(Id kind) {
    std::vector<Minion*> result;
    for (auto& ally : Combat::allies)
        if (auto* minion = dynamic_cast<Minion*>(ally.get()); minion && !minion->dead && minion->kind == kind)
            result.push_back(minion);
    return result;
}

TEST(NecroSkills, RaiseAsManyAsTheManaAllows) {
    Hero h("necro");
    h.hero->resource = h.hero->mana_points(35.53 * 2.5);
    h.use("raise_skeleton");
    h.run(1);
    EXPECT_EQ(dead_of("warrior").size(), 2u);
    for (int i = 0; i < 8; i++)
        h.hero->skill("raise_skeleton")->summon(h.middle());
    EXPECT_EQ(dead_of("warrior").size(), 7u) << "the oldest make room";
    h.hero->skill("bone_golem")->summon(h.middle());
    dead_of("golem")[0]->die();
    EXPECT_NEAR(h.hero->skill("bone_golem")->cd_left, 9.8, 0.1);
}

TEST(NecroSkills, ABodyBurstsOnceAndTheDeadServe) {
    Hero h("necro");
    Ref<Monster> body = h.monster("imp", h.middle() + Vec2(60, 0));
    Monster* near = h.foe({80, 0});
    double life = body->max_life;
    EXPECT_FALSE(h.use("corpse_explosion")->active) << "there is no body yet";
    h.run(0.3);
    body->take_damage(1e6, false, h.middle());
    h.run(0.3);
    h.use("corpse_explosion");
    h.run(0.3);
    double first = taken(near);
    EXPECT_NEAR(first, life * 0.4907, 0.5);
    EXPECT_TRUE(!body || !body->has_corpse());

    Monster* cursed = h.monster("imp", h.middle() + Vec2(0, 60));
    h.hero->skill("reanimate")->release(Vec2(0, 60.0 / 192));
    EXPECT_TRUE(cursed->cursed("reanimate"));
    cursed->take_damage(1e6, false, h.middle());
    h.run(1);
    EXPECT_EQ(dead_of("risen").size(), 1u);
    h.hero->skill("sacrifice")->release({});
    EXPECT_EQ(dead_of("risen").size(), 0u);
    EXPECT_FALSE(Combat::corpses_near(h.middle(), 200).empty()) << "its bones are left";
}

TEST(NecroSkills, CursesLieOnEverybodyInTheCircle) {
    Hero h("necro");
    Monster *in = h.foe({70, 0}), *out = h.foe({-90, 0});
    h.use("amplify", Vec2(70.0 / 192, 0));
    h.run(0.3);
    EXPECT_NEAR(in->curse_pow("amplify"), 0.156, 1e-6);
    EXPECT_FALSE(out->cursed("amplify"));
}

TEST(DemonSkills, TheStepCutsWhomItPassesAndHasCharges) {
    Hero h("demon");
    Monster* foe = h.foe({80, 0});
    Skill* step = h.use("void_step");
    h.run(0.25);
    EXPECT_NEAR(h.hero->position().x - h.middle().x, 120, 3) << "past him";
    EXPECT_NEAR(taken(foe), 126, 1);
    EXPECT_EQ(h.hero->demon->scar_status(foe).first, 1);
    EXPECT_EQ(step->badge(), 1);
    EXPECT_EQ(step->cd_left, 0);
    h.use("void_step", Vec2(-1, 0));
    h.run(0.25);
    EXPECT_EQ(step->badge(), 0);
    EXPECT_GT(step->cd_left, 3);
    EXPECT_TRUE(step->refund());
    EXPECT_FALSE(step->refund() && step->refund()) << "never more than there is room for";
}

TEST(DemonSkills, TheDanceCutsThemInTurn) {
    Hero h("demon");
    std::vector<Monster*> foes = {h.foe({40, 0}), h.foe({-40, 10}), h.foe({0, -50})};
    h.use("blade_dance");
    EXPECT_FALSE(h.hero->visual->visible());
    h.run(1);
    for (Monster* foe : foes)
        EXPECT_NEAR(taken(foe), 2 * 94.5, 1);
    EXPECT_TRUE(h.hero->visual->visible());
    EXPECT_FALSE(h.hero->action);
}

TEST(DemonSkills, TheFormComesBackOnlyAfterAWait) {
    Hero h("demon");
    Monster* foe = h.foe({60, 0}, 1000);
    EXPECT_FALSE(h.use("fel_blast")->active) << "only as the demon";
    h.run(0.3);
    Skill* form = h.use("metamorph");
    h.run(0.5);
    ASSERT_TRUE(h.hero->demon->form_on());
    EXPECT_NEAR(form->cd_left, 15.25 + 12 - 0.5, 0.1);
    h.hero->resource = h.hero->resource_cap();
    double mult = foe->damage_mult;
    h.use("fel_blast");
    EXPECT_NEAR(taken(foe), 155, 1);
    EXPECT_NEAR(foe->damage_mult, mult * 0.69, 1e-6);
    h.run(8.5);
    EXPECT_NEAR(foe->damage_mult, mult, 1e-6);
    h.hero->demon->end_form();
    EXPECT_GE(form->cd_left, 12);
}

TEST(RangerSkills, NeedABow) {
    Hero h("ranger");
    Monster* foe = h.foe({100, 0});
    h.use("rg_attack");
    h.run(0.7);
    EXPECT_GT(taken(foe), 90);
    double before = taken(foe);
    h.use("hard_arrow", {}, 2.2);
    h.run(0.5);
    EXPECT_GT(taken(foe) - before, 400);
    h.gear.weapon_art = "sword";
    h.hero->apply_stats(h.gear);
    for (Id id : {"scatter", "precise_shot"})
        EXPECT_FALSE(h.use(id)->active) << id.text();
}

TEST(RangerSkills, PreciseArrowsFindWhoStandsInATrap) {
    Hero h("ranger");
    Monster* foe = h.foe({100, 0});
    h.use("trap_circle", Vec2(100.0 / 192, 0));
    h.run(0.5);
    EXPECT_TRUE(foe->is_slowed());
    h.use("precise_shot");
    h.run(0.6);
    EXPECT_GT(taken(foe), 130) << "a crit";
    EXPECT_GT(h.hero->ranger->speed_mult(), 1.2);
}

// Who is hit pays for it: the difference between a blow that finds somebody and one that doesn't.
TEST(Skills, ThatFeedHimDoSoOnlyWhenTheyHit) {
    for (auto [cls, id] : {std::pair<Id, Id>{"berserker", "attack"}, {"berserker", "frenzy"}, {"mage", "magic_bolt"}, {"demon", "dh_attack"},
                           {"demon", "devour"}, {"ranger", "rg_attack"}}) {
        double left[2];
        for (bool hits : {false, true}) {
            Hero h(cls);
            if (hits)
                h.foe({34, 0})->knockback_resist = 1;
            h.hero->resource = 20;
            h.use(id, Vec2(1, 0));
            h.run(0.9);
            left[hits] = h.hero->resource;
        }
        EXPECT_GT(left[1], left[0] + 1) << id.text();
    }
}

TEST(Skills, ThatAreHeldCostAllTheWhile) {
    for (auto [cls, id] : {std::pair<Id, Id>{"berserker", "whirlwind"}, {"mage", "flame_jet"}}) {
        Hero h(cls);
        h.foe({30, 0})->knockback_resist = 1;       // or his rage would run off by itself
        double full = h.hero->resource;
        h.use(id, Vec2(1, 0), 0.5);
        double half = h.hero->resource;
        EXPECT_LT(half, full - 5) << id.text();
        h.use(id, Vec2(1, 0), 0.5);
        EXPECT_LT(h.hero->resource, half - 5) << id.text();
    }
}

TEST(BerserkerSkills, ShoutsReachTheSmallAndTheGreat) {
    Hero h;
    h.gear.armor = 100;
    h.wear({});
    Monster *small = h.foe({50, 0}), *great = h.foe({-50, 0});
    great->elite = true;
    great->knockback_resist = 1;
    h.use("howl");
    h.run(0.5);
    EXPECT_GT(small->attack_speed, 1) << "he rages, at nobody else";
    EXPECT_EQ(great->attack_speed, 1);
    EXPECT_EQ(h.hero->armor_now(), 100 + SkillDefs::value("howl", "armor", 1));
    h.run(4.1);
    EXPECT_EQ(h.hero->armor_now(), 100);

    h.hero->resource = 0;
    h.use("warcry");
    h.run(0.5);
    EXPECT_GT(h.hero->resource, 15);
    EXPECT_TRUE(small->is_vulnerable() && great->is_vulnerable());
    h.use("war_shout");
    h.run(0.3);
    EXPECT_TRUE(small->is_stunned());
}

TEST(BerserkerSkills, ABodyIsSearchedOnce) {
    Hero h;
    for (int i = 0; i < 30; i++)
        h.monster("imp", h.middle() + Vec2::from_angle(i) * 60)->take_damage(1e6, false, {});
    int found = 0;
    Combat::on_search = [&](const CorpseRecord&) { found++; };
    Skill* scavenge = h.use("scavenge");
    h.run(0.5);
    int first = found;
    EXPECT_TRUE(first > 0 && first < 30) << first;
    scavenge->cd_left = 0;
    h.use("scavenge");
    h.run(0.5);
    EXPECT_EQ(found, first);
}

TEST(MageSkills, FireBurnsOnAndColdHolds) {
    Hero h("mage");
    Monster* foe = h.foe({60, 0});
    h.use("fireball", Vec2(1, 0));
    h.run(0.6);
    EXPECT_GT(foe->burn_stacks, 0);
    double burnt = taken(foe);
    h.run(1);
    EXPECT_GT(taken(foe), burnt);

    // Nobody walks away from a nova as he came; the great freeze a third as often.
    int frozen[2] = {};
    for (bool great : {false, true})
        for (int i = 0; i < 60; i++) {
            Monster* cold = h.foe({40, 0});
            cold->elite = great;
            cold->knockback_resist = great;
            frozen[great] += h.hero->try_freeze(cold, 80, 1);
            EXPECT_TRUE(cold->is_frozen() || cold->chill_left > 0);
            cold->free_now();
        }
    EXPECT_GT(frozen[0], 38);
    EXPECT_LT(frozen[1], 26);
    Monster* near = h.foe({-40, 0});
    h.use("frost_nova");
    h.run(0.5);
    EXPECT_TRUE(near->is_frozen() || near->chill_left > 0);
}

TEST(MageSkills, AChargedKillReadiesTheTeleport) {
    Hero h("mage");
    Skill* teleport = h.use("teleport", Vec2(0, 0.2));
    h.run(0.4);
    Monster* foe = h.foe({60, 0}, 10);
    for (bool charged : {false, true}) {
        foe = h.foe({60, 0}, 10);
        if (charged)
            foe->shock(4);
        ASSERT_GT(teleport->cd_left, 0);
        h.hero->spell_hit(foe, 100, "fire", {});
        ASSERT_TRUE(foe->dead);
        EXPECT_EQ(teleport->cd_left == 0, charged);
    }
}

TEST(NecroSkills, TheSpiritSeeksAnother) {
    Hero h("necro");
    Monster *first = h.foe({200, 0}), *second = h.foe({60, 130});
    h.use("bone_spirit", Vec2(1, 0));
    h.run(0.4);
    first->take_damage(1e9, false, {});
    h.run(2.5);
    EXPECT_GT(taken(second), 0);
}

// What he drinks does his own good too.
TEST(NecroSkills, HisDeadDrinkWithHim) {
    Hero h("necro");
    Minion* warrior = h.hero->skill("raise_skeleton")->summon(h.middle());
    warrior->life = warrior->max_life / 2;
    h.hero->drink_potion();
    EXPECT_NEAR(warrior->life, warrior->max_life * 0.65, 0.01);
}

TEST(DemonSkills, TheGripFetchesAndTheBackstabBursts) {
    Hero h("demon");
    Monster *far = h.foe({150, 0}), *great = h.foe({0, 150});
    great->elite = true;
    great->knockback_resist = 1;
    Skill* grip = h.use("demon_grip", Vec2(1, 0));
    h.run(0.4);
    EXPECT_LT(far->distance_to(h.hero), 40);
    EXPECT_TRUE(far->is_stunned());
    grip->cd_left = 0;
    h.use("demon_grip", Vec2(0, 1));
    h.run(0.4);
    EXPECT_GT(taken(great), 0);
    EXPECT_NEAR(great->distance_to(h.hero), 150, 2);

    h.hero->demon->add_scar(far, 1);
    h.hero->demon->add_scar(far, 1);
    h.use("rebound", Vec2(1, 0));
    h.run(0.5);
    EXPECT_EQ(h.hero->demon->scar_status(far).first, 0);
}

// Who is driven against a wall by a mace stands there dazed.
TEST(BerserkerSkills, AMaceDrivesThemIntoWalls) {
    for (double room : {14, 90}) {
        Hero h;
        SaveManager::get().current.open_dict("skills")["m_mace"] = 10;
        h.gear.weapon_art = "mace";
        h.wear({});
        double wall = h.map.size_px().x - 32;
        Monster* foe = h.place(new Monster, Vec2(wall - room, h.middle().y));
        foe->life = foe->max_life = 1e6;
        h.hero->set_position(foe->position() - Vec2(26, 0));
        h.use("attack", Vec2(1, 0));
        bool dazed = false;
        for (int i = 0; i < 60; i++) {
            h.step();
            dazed = dazed || foe->is_stunned();
        }
        EXPECT_GT(taken(foe), 0);
        EXPECT_EQ(dazed, room < 50);
    }
}

TEST(RangerSkills, EachKillBringsTheHardArrowSooner) {
    double left[2];
    for (bool kills : {false, true}) {
        Hero h("ranger");
        SaveManager::get().current.open_dict("skills")["sunpierce"] = 10;
        for (int x : {60, 90, 120})
            h.foe({x, 0}, kills ? 10 : 1e6);
        Skill* arrow = h.use("hard_arrow", Vec2(1, 0), 1);
        h.run(0.6);
        left[kills] = arrow->cd_left;
    }
    EXPECT_NEAR(left[0] - left[1], 3 * SkillDefs::value("sunpierce", "cd", 10), 0.01);
}

}  // namespace
