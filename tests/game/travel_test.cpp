#include "tests/play.h"

#include "game/actors/allies/merc.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/monsters/boss.h"
#include "game/combat/kill_instantly.h"
#include "game/combat/projectile.h"
#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/core/settings.h"
#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/quests/quests.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/intro_narration.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/loot/blessings.h"
#include "game/world/people/companions.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/story/tips.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/gates.h"
#include "game/world/ways/visits.h"

#include <gtest/gtest.h>

#include <map>

// Tests the limits of travelling: a hero can't escape from a fight, pass a closed gate, or revive without end.
namespace {

void travel(Play& play, Id region, int tier) {
    play.world->open_waypoints();
    dynamic_cast<WaypointList*>(play.world->popups->shown())->travel.emit(region, tier);
    Arena::step(2);
}

DeathScreen* fall(Play& play) {
    play.hero->life = 0;
    play.hero->die();
    Arena::run(1.2);
    return dynamic_cast<DeathScreen*>(play.world->popups->shown());
}

}  // namespace

TEST(Travel, DamageCancelsTheTownPortal) {
    Play play("wilds", 20);
    play.world->hud->portal_pressed.emit();
    Arena::run(1);
    EXPECT_GT(play.world->hud->cast_progress, 0);
    play.hero->take_damage({1});
    EXPECT_LT(play.world->hud->cast_progress, 0);
    play.wait(3);
    EXPECT_EQ(play.region(), "wilds");
}

TEST(Travel, TownPortalClosesWhenTheHeroGoesToAnotherAct) {
    Play play("wilds", 20);
    play.town_portal();
    ASSERT_TRUE(play.world->portal_level);
    play.world->go_to("duanqiao");
    EXPECT_FALSE(play.world->portal_level);
    EXPECT_FALSE(play.world->level->portal);
}

// If a map can't be built, the hero stays where he is and loses nothing.
TEST(Travel, HeroStaysWhereHeIsIfAMapCantBeBuilt) {
    Play play("wilds", 20);
    Ref<Level> wilds = play.world->level;
    Dict town = RegionDefs::get_def("town");
    std::string drawn = town.text("template");
    town["template"] = "no_such_map";
    play.town_portal();
    EXPECT_EQ(play.world->level, wilds);
    EXPECT_FALSE(wilds->portal) << "a portal that leads nowhere";
    town["template"] = drawn;
    play.town_portal();
    ASSERT_EQ(play.region(), "town");

    EXPECT_FALSE(play.world->go_to("no_such_region"));
    travel(play, "no_such_region", 1);
    EXPECT_EQ(SaveManager::get().tier(), 0);
    EXPECT_EQ(play.region(), "town");
    play.use_door(play.world->level->portal->position());
    EXPECT_EQ(play.world->level, wilds);
}

// An attack that was announced when he left must not kill him or his mercenary right after he returns.
TEST(Travel, ReturningHeroIsProtectedFromEarlierAttacks) {
    Play play("wilds", 20);
    play.town_portal();
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    ASSERT_EQ(play.region(), "wilds");
    play.alone();
    play.record["gold"] = 1e6;
    ASSERT_EQ(MercDefs::hire(MercDefs::KINDS[0].id), "");
    play.world->companions->sync_merc();
    Merc* merc = play.world->companions->merc;
    Combat::hurt_friend(play.hero, {.ratio = 100, .level = 20, .from = play.hero->position()});
    for (bool spared : {true, false}) {
        for (Actor* one : {static_cast<Actor*>(play.hero), static_cast<Actor*>(merc)}) {
            kill_instantly(one, "");
            EXPECT_NE(one->dead, spared);
        }
        play.wait(2);
    }
}

// A late act begins in its land, not in its town. A hero who first enters the town through his
// portal also unlocks its waypoint.
TEST(Travel, PortalUnlocksTheWaypointOfItsTown) {
    Play play("reef_beach", 46);
    play.town_portal();
    ASSERT_EQ(play.region(), "roofs");
    EXPECT_TRUE(SaveManager::get().waypoint_active("roofs"));
}

TEST(Travel, ChosenDifficultyAppliesToTheLand) {
    Play play("town", 40);
    play.record["tier_open"] = 2;
    SaveManager::get().activate_waypoint("wilds");
    travel(play, "wilds", 0);
    int story = play.monsters().at(0)->level;
    travel(play, "wilds", 1);
    EXPECT_EQ(SaveManager::get().tier(), 1);
    EXPECT_GT(play.monsters().at(0)->level, story + 20);

    // A nightmare has a new map on each visit, and its champions have special abilities.
    int64_t seed = play.world->level->grid->seed;
    travel(play, "wilds", 1);
    EXPECT_NE(play.world->level->grid->seed, seed);
    int champions = 0, elites = 0;
    std::map<int, int> levels;  // of the other monsters, by zone
    for (Cell block : play.world->level->grid->route) {
        play.hero->invulnerable = true;
        play.put(MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8}));
        play.wait(0.3);
        for (Monster* monster : play.monsters()) {
            EXPECT_EQ(monster->affixes.empty(),
                      !monster->champion && !monster->elite && monster->def.list("innate").empty())
                << monster->kind.text();
            champions += monster->champion;
            int zone = monster->mark("zone").whole(1);
            if (!monster->elite)
                levels[zone] = monster->level;
            else if (levels.contains(zone) && ++elites)
                EXPECT_GE(monster->level, levels[zone] + 2) << monster->kind.text();
        }
    }
    EXPECT_GT(champions, 0);
    EXPECT_GT(elites, 0);
}

// The boss of a map is stronger than normal monsters of its kind.
TEST(Travel, BossOfAMapIsStrongerThanOthersOfItsKind) {
    Play play("tusk_den", 20);
    Boss* tusk = play.world->level->boss;
    Monster* plain =
        play.world->population->place(play.world->level, "tusk", tusk->position() + Vec2(60, 0), tusk->level);
    EXPECT_NEAR(tusk->max_life, plain->max_life * Tiers::boss_mult(0).life, 0.01);
    EXPECT_NEAR(tusk->damage_mult, plain->damage_mult * Tiers::boss_mult(0).dmg, 1e-6);
}

// The button "再刷一次" restarts the same land. The hero is healed, and his mercenary is paid for automatically.
TEST(Travel, RepeatingALandRestartsItAndHealsTheHero) {
    Play play("tusk_den", 20);
    play.record["gold"] = 100'000;
    ASSERT_EQ(MercDefs::hire(MercDefs::KINDS[0].id), "");
    play.world->blessings->refresh_stats();
    Ref<Level> before = play.world->level;
    play.slay(before->boss);
    play.world->companions->merc->die();
    Arena::step(2);
    play.press("复活雇佣兵");
    EXPECT_TRUE(play.world->companions->merc && !play.world->companions->merc->dead);
    play.hero->life = 1;
    for (Node* loot : before->loot->children_copy())
        loot->free_now();
    play.press("再刷一次");
    EXPECT_EQ(play.region(), "tusk_den");
    EXPECT_FALSE(before);
    EXPECT_TRUE(play.world->level->boss && !play.world->level->boss->dead);
    EXPECT_EQ(play.hero->life, play.hero->max_life);
}

TEST(Travel, GateOpensWhenItsQuestAllows) {
    Play play("town", 20);
    SaveManager& saves = SaveManager::get();
    for (Id quest : {"tusk", "gravedigger", "notes"})
        Quests::set_state(quest, "done");
    Quests::set_state("sigil", "active");
    saves.mark_cleared("monastery_2");
    play.world->quest_update();
    EXPECT_FALSE(saves.waypoint_active("sanctum"));
    Quests::add_item("sigil", Quests::SIGIL_NEED);
    play.world->quest_update();
    EXPECT_TRUE(saves.waypoint_active("sanctum"));
}

// A closed gate tells the player the next step, once, and without names that he doesn't know yet.
TEST(Travel, ClosedGateNamesTheNextStep) {
    Play play("town", 46);
    Quests::set_flag("causeway_end");
    for (auto [gate, quest, text] :
         {std::tuple<Id, Id, const char*>{"palace", "royal_writ", "骨门紧闭 · 门上的凹槽，刚好是一枚王印的形状"},
          {"causeway", "taken_ones", "回屋脊巷找哈康"},
          {"manor_3", "taken_ones", "先做主线「绳结」：回屋脊巷找哈康"},
          {"manor_3", "older_city", "前往「海床老城」"},
          {"snow_hollow", "the_window", "避风屋的门从里面顶住了 · 穿过冰瀑，看看避风屋的窗"}}) {
        play.story(quest);
        Quests::set_state(quest, "active");
        EXPECT_EQ(Gates::text(gate, gate), text);
    }
}

// No road leads out of the late towns, so their gate must name the person who lets the hero travel on.
TEST(Travel, GateOfALateTownNamesThePersonToTalkTo) {
    Play play("night_tavern", 60);
    std::string told;
    play.world->hud->toast_shown.connect(play.world, [&told](const std::string& text) { told = text; });
    for (auto [town, line] : {std::pair<Id, const char*>{"night_tavern", "篝火边的火焰恶魔的化身：开战，去「焦土」"},
                              {"mirror_lake", "沙洲尽头的老灶：上船，去「幽灵船」"}}) {
        if (play.region() != town)
            play.world->go_to(town);
        play.put(play.world->level->grid->exit_pos);
        play.world->hud->talk_pressed.emit();
        Arena::step(2);
        EXPECT_EQ(told, line);
    }
}

// A new hero is sent to Lia. The talk button chooses the nearest target, so the waypoint must not
// be in reach as well.
TEST(Travel, LiaIsCloserToTheGateThanTheWaypoint) {
    Play play("town", 1);
    const MapGrid& grid = *play.world->level->grid;
    Vec2 lia = play.world->level->npc("lia")->home;
    EXPECT_LT(grid.exit_pos.distance_to(lia), grid.exit_pos.distance_to(grid.waypoint_pos));
    EXPECT_GT(lia.distance_to(grid.waypoint_pos), 2 * Visits::TALK_RANGE + TownNpc::WANDER)
        << "Lia and the waypoint are never both in reach";
}

TEST(Travel, NoArrowLeadsAwayFromTheFirstFight) {
    Play play("town", 1);
    for (bool fights : {true, false}) {
        play.world->in_intro_fight = fights;
        Arena::run(1);
        EXPECT_EQ(play.world->hud->minimap->goal.finite(), !fights);
    }
}

// After the first fight Lia runs to the hero, even if he stands beside the training dummy. If he
// went to meet her, she doesn't speak to him a second time.
TEST(Travel, LiaSpeaksToTheHeroOnceAfterTheFirstFight) {
    enum { WAITS, AT_A_POST, MEETS_HER };
    for (int he : {WAITS, AT_A_POST, MEETS_HER}) {
        SCOPED_TRACE(he);
        Play play("town", 1);
        play.world->start_intro();
        auto* story = dynamic_cast<IntroNarration*>(play.world->popups->shown());
        ASSERT_TRUE(story);
        story->finished.emit();
        Arena::step(2);
        for (Monster* imp : play.monsters())
            play.slay(imp);
        if (he == AT_A_POST)
            play.put({650, 528});
        int talks = 0;
        for (int i = 0; i < 20 * 60; i++) {
            if (he == MEETS_HER && i == 90)
                play.world->hud->world_tapped.emit(play.world->level->npc("lia")->rect().center());
            if (play.world->popups->shown()) {
                talks++;
                play.listen();
            }
            Arena::step();
        }
        EXPECT_EQ(talks, 1);
    }
}

// Between the fence of a stage and its pits there is ground that doesn't fill a whole cell, so the
// path finder can't reach it. The portal home may still stand there, and a tap on it must work.
TEST(Travel, TapReachesAnObjectAtAFence) {
    Play play("act7_plague", 60);
    play.alone();
    const MapGrid& grid = *play.world->level->grid;
    int far = 0;
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            for (Vec2 corner : {Vec2(-12, -12), {12, -12}, {-12, 12}, {12, 12}}) {
                Vec2 goal = MapGrid::center({x, y}) + corner;
                std::vector<Vec2> way = grid.find_path(grid.start, goal);
                if (!grid.walkable_at(goal) || way.empty() || way.back().distance_to(goal) < 2.2 * MapGrid::TILE ||
                    far == 3)
                    continue;
                far++;
                bool there = false;
                play.put(way.back());
                play.world->hud->walk_to(goal, [&there] { there = true; });
                play.wait(1);
                EXPECT_TRUE(there) << goal.x << ", " << goal.y;
            }
    EXPECT_GT(far, 0);
}

TEST(Travel, HeroFollowsAPersonWhoWalksAway) {
    Play play;
    TownNpc* lia = play.world->level->npc("lia");
    play.put(lia->position() + Vec2(0, 200));
    lia->go_to(lia->position() + Vec2(0, -200));
    play.world->hud->place_picked.emit(lia->id);
    for (int i = 0; i < 600 && !play.world->popups->shown(); i++)
        Arena::step();
    ASSERT_TRUE(play.world->popups->shown());
    EXPECT_LT(lia->position().distance_to(play.hero->position()), 1.5 * Visits::TALK_RANGE);
}

// A monster that hurts the hero from a distance, or by something it left on the ground, also triggers its hint.
TEST(DeathAdvice, IsAboutTheAttackerEvenFromADistance) {
    for (bool burns : {false, true}) {
        SCOPED_TRACE(burns);
        Play play("town");
        auto* archer = play.world->level->actors->add_child(MonsterDefs::create("burning_archer"));
        archer->set_position(play.hero->position() - Vec2(50, 0));
        play.hero->life = 1;
        Projectile* shot = archer->shoot("arrow", {1, 0}, 8, burns ? 0.7 : 4, 1);
        shot->burn = burns;
        Arena::run(2);
        auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
        ASSERT_TRUE(screen);
        EXPECT_EQ(screen->tip, "「燃烧弓手」" + archer->def.text("hint"));
    }
}

// After a second death by the same monster another advice is shown, for example about his potions. If a powerful attack
// killed him, the advice is about that attack, not about the monster.
TEST(DeathAdvice, ChangesAfterTheSecondDeathByTheSameMonster) {
    const std::string hint = "「骷髅队长」" + MonsterDefs::get_def("skeleton_captain").text("hint"),
                      red = "地上亮红就让开，等它打完这一下再上";
    struct Case {
        int potions;
        double gold;
        const char* second;  // what the death screen shows after his second death
        bool dry = false;    // his gear doesn't allow him to drink
    };
    for (const Case& c : {Case{0, 1000, hint.c_str()},
                          {1, 0, DeathScreen::POTION_TIP},
                          {0, 0, "没药水，钱也不够买：先去打过的地方攒一点再来"},
                          {1, 0, hint.c_str(), true}}) {
        Play play("wilds", 20);
        play.record["potions"] = c.potions;
        play.record["gold"] = c.gold;
        Monster* captain = play.world->level->actors->add_child(MonsterDefs::create("skeleton_captain"));
        std::vector<std::string> read;
        for (Id state : {"idle", "idle", "idle", "heavy"}) {
            if (c.dry) {
                StatBlock gear = *play.hero->stats;
                gear.effects.set("bloodthirst", 2);
                play.hero->apply_stats(gear);
            }
            captain->state = state;
            play.hero->killer = captain;
            DeathScreen* screen = fall(play);
            ASSERT_TRUE(screen);
            read.push_back(screen->tip);
            play.world->popups->close();
            play.hero->revive();
        }
        EXPECT_EQ(read, (std::vector<std::string>{hint, c.second, hint, red}));
    }
}

// The champion's death leaves a fire that kills the hero. The advice is then about the marked
// ground, not about how the champion fought.
TEST(DeathAdvice, IsAboutTheGroundIfADeadChampionsFireKills) {
    Play play("wilds", 20);
    Monster* champion = play.world->level->actors->add_child(MonsterDefs::create("skeleton_captain"));
    champion->affixes = {"fire"};
    champion->dead = true;
    play.hero->killer = champion;
    DeathScreen* screen = fall(play);
    ASSERT_TRUE(screen);
    EXPECT_EQ(screen->tip, "地上亮红就让开，等它打完这一下再上");
}

// Some advice of a land doesn't help in its boss fight: no bell warns of water that a boss summons,
// and no fire burns where only the boss has a lamp.
TEST(DeathAdvice, IsDifferentDuringABossFight) {
    for (auto [region, cause] : {std::pair("tide_altar", "tide"), {"shelter", "snow"}}) {
        std::vector<std::string> read;  // before, during and after the fight
        for (int moment : {0, 1, 2}) {
            Play play(region, 50);
            play.world->level->boss->aware = moment > 0;
            play.world->level->boss->dead = moment == 2;
            play.hero->set_death_cause(cause);
            DeathScreen* screen = fall(play);
            ASSERT_TRUE(screen);
            read.push_back(screen->tip);
        }
        EXPECT_NE(read[1], read[0]) << region;
        EXPECT_EQ(read[2], read[0]) << region;
    }
}

// A hint that helps in danger replaces a hint about loot, which is shown again later.
TEST(Hints, UrgentHintReplacesAnotherOne) {
    Play play("town");
    play.wait(3);
    std::string idle = play.world->hud->tip();
    ASSERT_FALSE(idle.empty());
    play.record["potions"] = 3;
    play.hero->life = play.hero->max_life * 0.3;
    Arena::run(2 * Tips::CHECK);
    EXPECT_NE(play.world->hud->tip().find("按「药」"), std::string::npos);
    play.wait(Tips::GAP);
    EXPECT_EQ(play.world->hud->tip(), idle);
    play.world->tips->event("lock");
    Settings::values.set("tips", 1);
    play.wait(2 * Tips::GAP);
    EXPECT_EQ(play.world->hud->tip(), "") << "hints that were waiting aren't shown either";
}

// If automatic pick-up or drinking is off, hints explain how to do it by hand. No hint describes
// something that the hero can't do.
TEST(Hints, DescribeOnlyWhatTheHeroCanDo) {
    Play play("town");
    for (Id off : {"auto_pickup", "auto_potions", "item_compare"})
        Settings::values.set(off, 1);
    play.record["potions"] = 3;
    StatBlock gear = *play.hero->stats;
    gear.effects.set("bloodthirst", 2);  // forbids him to drink
    play.hero->apply_stats(gear);
    std::string read;
    for (Id tip : {"bash", "loot", "potion", "picked", "bag_full"}) {
        play.world->tips->event(tip);
        for (int i = 0; i < 20 && !Tips::seen().has(tip); i++)
            play.wait(1);
        read += play.world->hud->tip();
    }
    EXPECT_NE(read.find("按「拾取」"), std::string::npos) << read;
    EXPECT_NE(read.find("按「药」"), std::string::npos) << read;
    for (const char* senseless : {"自动捡起", "自动补满", "、喝药", "比一比", "点「回城」"})
        EXPECT_EQ(read.find(senseless), std::string::npos) << read;
}

// A hint that is still waiting when the hero leaves is shown later, to him or to another hero.
TEST(Hints, CountAsSeenOnlyWhenShown) {
    Play play("town");
    for (Id tip : {"elite", "champion"})
        play.world->tips->event(tip);
    auto seen = [](Id tip) { return Tips::seen().has(tip); };
    for (int i = 0; i < 20 && !seen("elite"); i++)
        play.wait(1);
    EXPECT_NE(play.world->hud->tip().find("金名"), std::string::npos);
    EXPECT_FALSE(seen("champion"));
    play.wait(Tips::GAP + 1);
    EXPECT_TRUE(seen("champion"));
}

// A video revives the hero where he fell, with his gold and protected for a moment. This is
// possible twice between two visits to a town, and once in a boss fight.
TEST(RevivalOnTheSpot, IsLimited) {
    Play play("wilds", 20);
    DeathScreen* screen = nullptr;
    for (int left : {2, 1}) {
        screen = fall(play);
        ASSERT_TRUE(screen && screen->can_revive_here);
        EXPECT_EQ(screen->revives_left, left);
        EXPECT_EQ(play.record.whole("gold"), 900);
        screen->revive_here_pressed.emit();
        EXPECT_EQ(play.region(), "wilds");
        EXPECT_FALSE(play.hero->dead);
        EXPECT_EQ(play.record.whole("gold"), 1000);
        tree().paused = true;  // he looks into his bag first
        Arena::run(3);
        tree().paused = false;
        EXPECT_TRUE(play.hero->invulnerable);
        Arena::run(2.1);
        EXPECT_FALSE(play.hero->invulnerable);
    }
    screen = fall(play);
    ASSERT_TRUE(screen);
    EXPECT_FALSE(screen->can_revive_here);
    screen->revive_pressed.emit();
    Arena::step(2);
    ASSERT_EQ(play.region(), "town");

    play.world->go_to("tusk_den");
    play.put(play.world->level->boss->position() + Vec2(0, 60));
    play.wait(0.2);
    ASSERT_TRUE(play.world->hud->boss_bar->visible());
    screen = fall(play);
    ASSERT_TRUE(screen && screen->can_revive_here);
    screen->revive_here_pressed.emit();
    Arena::step(2);
    screen = fall(play);
    ASSERT_TRUE(screen);
    EXPECT_FALSE(screen->can_revive_here);
}

// A video for potions was loading when he died. When it has ended, he can still watch one to revive.
TEST(RevivalOnTheSpot, IsOfferedOnceAnotherVideoHasEnded) {
    Play play("wilds");
    GameConfig::ads_enabled = true;
    Gg::watch("potion_refill", play.world, [](bool) {});
    auto fallen = [&] { return dynamic_cast<DeathScreen*>(play.world->popups->shown()); };
    ASSERT_TRUE(fall(play));
    EXPECT_FALSE(fallen()->can_revive_here);
    Gg::answer(true);
    GameConfig::ads_enabled = false;
    Arena::run(1);
    ASSERT_TRUE(fallen());
    EXPECT_TRUE(fallen()->can_revive_here);
    fallen()->revive_here_pressed.emit();
    Arena::step(2);
    EXPECT_FALSE(play.hero->dead);
}
