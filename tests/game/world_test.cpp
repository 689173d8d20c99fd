#include "tests/play.h"

#include "engine/app/log.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/class_kit.h"
#include "game/actors/player/player.h"
#include "game/combat/poison.h"
#include "game/core/follow_camera.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/fx/with_hero.h"
#include "game/ground/lighting.h"
#include "game/items/items.h"
#include "game/main/game.h"
#include "game/quests/quests.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/intro_narration.h"
#include "game/ui/screens/page_notice.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/land_music.h"
#include "game/world/lands/land_part.h"
#include "game/world/lands/onlooker.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/level.h"
#include "game/world/map/map_spawner.h"
#include "game/world/people/population.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/story/endings.h"
#include "game/world/story/quest_things.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/in_sight.h"
#include "game/world/things/prop_sprite.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/descent.h"

#include <gtest/gtest.h>

#include <set>

namespace {

std::multiset<std::pair<std::string, int>> crowd(Play& play) {
    std::multiset<std::pair<std::string, int>> all;
    for (Monster* monster : play.monsters())
        all.insert({monster->kind.text(), monster->level});
    return all;
}

// A place keeps what belongs to it; his own flames and shells come along, and no cage does.
TEST(World, WhatIsHisGoesWithHim) {
    Play play("wilds");
    Ref<Node2D> his = with_hero(Combat::add_air(new Node2D, play.hero->position()));
    Ref<Node2D> its = Combat::add_air(new Node2D, play.hero->position());
    play.hero->caged = true;
    Poison::apply(play.hero, 100, 3, 1);
    play.world->go_to("town");
    Arena::run(1);
    EXPECT_TRUE(his && his->in_tree());
    EXPECT_FALSE(its);
    EXPECT_FALSE(play.hero->caged);
    EXPECT_FALSE(play.hero->dead) << "poisoned at home";
}

// Back and forth by every way, twenty times: the map that waits keeps what is on it, and nothing is
// left over from the levels that ended.
TEST(World, TravelsWithoutLosingOrDoublingAnything) {
    Play play("wilds");
    play.hero->invulnerable = true;
    play.wait(1);
    for (int i = 0; i < 3; i++)
        play.slay(play.monsters()[0]);
    for (auto& group : play.world->level->grid->pending)
        group->spawned = true;                      // who isn't here yet stays away
    play.wait(4);                                   // until the last of them can't be raised any more
    auto waiting = crowd(play);
    ASSERT_GT(waiting.size(), 5u);
    int loot = play.world->level->loot->child_count();

    int nodes = 0;
    for (int i = 0; i < 10; i++) {
        Vec2 left_at = play.hero->position();
        play.town_portal();
        ASSERT_EQ(play.region(), "town");
        EXPECT_TRUE(play.monsters().empty());
        if (i <= 1)
            nodes = tree().node_count();
        EXPECT_NEAR(tree().node_count(), nodes, 4) << "trip " << i;      // a number may hang in the air
        Vec2 waypoint = play.world->level->grid->waypoint_pos;
        play.use_door(waypoint + Vec2(80, 8));
        ASSERT_EQ(play.region(), "wilds");
        EXPECT_LT(play.hero->position().distance_to(left_at), 40);
        EXPECT_EQ(crowd(play), waiting) << "trip " << i;
        EXPECT_EQ(play.world->level->loot->child_count(), loot);
    }
}

// Gate, side door, portal, way back, waypoint, and the short way home: five rounds of them all.
TEST(World, RoundTripsLeaveNothingBehind) {
    Play play("town");
    int nodes = 0;
    for (int round = 0; round < 5; round++) {
        play.hero->invulnerable = true;
        play.use_door(play.world->level->grid->exit_pos);
        ASSERT_EQ(play.region(), "wilds");
        Ref<Level> land = play.world->level;
        play.use_door(land->grid->side_pos);
        ASSERT_EQ(play.region(), "imp_burrow");
        play.town_portal();
        play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
        ASSERT_EQ(play.region(), "imp_burrow");
        play.use_door(play.world->level->grid->back_pos);
        ASSERT_EQ(play.world->level, land);

        play.world->open_waypoints();
        dynamic_cast<WaypointList*>(play.world->popups->shown())->travel.emit("town", 0);
        Arena::step(2);
        ASSERT_EQ(play.region(), "town");
        EXPECT_FALSE(land) << "nobody comes back to that one";
        play.use_door(play.world->level->grid->exit_pos);
        play.hero->invulnerable = false;
        play.hero->life = 0;
        play.hero->die();
        Arena::run(1.2);
        dynamic_cast<DeathScreen*>(play.world->popups->shown())->revive_pressed.emit();
        Arena::run(5);                              // what hangs in the air comes down
        ASSERT_EQ(play.region(), "town");
        if (round == 0)
            nodes = tree().node_count();
        EXPECT_NEAR(tree().node_count(), nodes, 4) << "round " << round;
    }
}

// Somebody wants every last bat gone: whoever has cleared the way through their nest isn't sent home before that.
TEST(World, TheNestIsClearedToTheLastBat) {
    Play play("town", 25);
    Quests::set_state("bats", "active");
    play.world->go_to("bat_pit_2");
    play.hero->invulnerable = true;
    Level* pit = play.world->level;
    auto told = [&] { return play.world->hud->bars->quest_text; };
    play.put(MapGrid::center(pit->grid->route.back() * MapGrid::BLOCK + Cell{8, 8}));
    for (int i = 0; i < 20 && !pit->cleared; i++) {
        play.wait(0.5);
        for (Monster* bat : pit->mobs.all())
            play.slay(bat);
    }
    ASSERT_TRUE(pit->cleared);
    play.wait(1);
    ASSERT_FALSE(play.monsters().empty());
    EXPECT_TRUE(told().starts_with("清掉这里的怪：还剩")) << told();
    EXPECT_TRUE(play.world->hud->minimap->quest_target().finite()) << "no arrow leads to them";
    for (int i = 0; i < 20 && !Quests::flag("bats"); i++) {
        for (Monster* bat : play.monsters())
            play.slay(bat);
        play.wait(1);
    }
    EXPECT_TRUE(Quests::flag("bats"));
    EXPECT_TRUE(told().starts_with("支线打完了")) << told();
}

TEST(World, SideAreaLeadsBackToTheSameMap) {
    Play play("wilds");
    play.hero->invulnerable = true;
    Level* home = play.world->level;
    play.use_door(home->grid->side_pos);
    ASSERT_EQ(play.region(), "imp_burrow");
    play.town_portal();                             // and the portal from within keeps both
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    ASSERT_EQ(play.region(), "imp_burrow");
    play.use_door(play.world->level->grid->back_pos);
    EXPECT_EQ(play.world->level.get(), home);
    EXPECT_LT(play.hero->position().distance_to(home->grid->side_pos), 80);
}

TEST(World, AKillPaysOnce) {
    Play play("wilds", 5);
    play.hero->invulnerable = true;
    play.put(play.world->level->grid->pending[0]->at);
    play.wait(0.5);
    Monster* monster = nullptr;
    for (Monster* near : play.monsters())
        if (near->mode() != Node::DISABLED)
            monster = near;
    int kills = play.record.dict("stats").whole("kills"), exp = play.record.whole("exp");
    play.slay(monster);
    int after = play.record.whole("exp");
    EXPECT_GT(after, exp);
    monster->die();                                 // dead is dead
    monster->take_damage({50});
    play.wait(1);
    monster->revive();                              // a shaman raises him, and he falls again
    play.wait(1);
    EXPECT_FALSE(monster->dead);
    play.slay(monster);
    EXPECT_EQ(play.record.dict("stats").whole("kills"), kills + 1);
    EXPECT_EQ(play.record.whole("exp"), after);
}

// He stands in the last block, and all who are there or still come there fall.
void clear_last_block(Play& play) {
    Level* level = play.world->level;
    play.put(MapGrid::center(level->grid->route.back() * MapGrid::BLOCK + Cell{8, 8}));
    play.wait(0.3);
    EXPECT_FALSE(level->mobs.empty());
    for (int i = 0; i < 40 && !level->cleared; i++) {
        for (Monster* monster : level->mobs.all())
            play.slay(monster);
        play.wait(0.2);
    }
    ASSERT_TRUE(level->cleared);
}

// A map without a boss is cleared by its last block alone, with all that still comes there, and its
// portal stands on free ground.
TEST(World, LastBlockClearsTheMap) {
    Play play("wilds", 30);
    play.hero->invulnerable = true;
    Level* level = play.world->level;
    const MapGrid& grid = *level->grid;
    play.wait(0.3);
    for (Monster* monster : play.monsters())
        play.slay(monster);
    play.wait(0.3);
    EXPECT_FALSE(level->cleared);

    clear_last_block(play);
    EXPECT_TRUE(SaveManager::get().map_cleared("wilds"));
    EXPECT_TRUE(SaveManager::get().waypoint_active("tusk_den"));
    for (auto& wave : grid.waves)
        EXPECT_TRUE(wave->done || wave->block != grid.route.back());
    Vec2 portal = level->clear_portal->position();
    EXPECT_TRUE(grid.walkable_at(portal));
    play.use_door(portal);
    EXPECT_EQ(play.region(), "town");
}

// He is asked whether to go up, for the water follows him, and is struck down before he has answered.
TEST(World, TheFallenDontGoUpstairs) {
    Play play("manor_1", 50);
    play.hero->invulnerable = true;
    clear_last_block(play);
    play.use_door(play.world->level->clear_portal->position());
    Button* up = play.button("上楼");
    ASSERT_TRUE(up);
    play.hero->die();
    up->pressed.emit();
    Arena::step(2);
    EXPECT_EQ(play.region(), "manor_1");
}

// Nor is he still asked about a floor that he has left.
TEST(World, AQuestionStaysWhereItWasAsked) {
    Play play("manor_1", 50);
    play.hero->invulnerable = true;
    clear_last_block(play);
    play.use_door(play.world->level->clear_portal->position());
    ASSERT_TRUE(play.button("上楼"));
    play.town_portal();
    EXPECT_NE(play.region(), "manor_1");
    EXPECT_FALSE(play.button("上楼"));
}

// The water that follows him up belongs to the story: elsewhere it neither remembers him nor hides a floor.
TEST(World, ManorFloorsFloodInTheStoryAlone) {
    Play play("town", 60);
    SaveManager& saves = SaveManager::get();
    auto go = [&](int tier) {
        play.record["tier"] = tier;
        play.world->go_to("manor_2");
        return saves.floor_flooded("manor_1");
    };
    EXPECT_FALSE(go(1));
    play.record["tier"] = 0;
    EXPECT_FALSE(saves.floor_flooded("manor_1"));
    EXPECT_TRUE(go(0));
    EXPECT_FALSE(go(1));
}

// A door leads on at the end of the frame. Until then somebody may speak to him, or he may fall.
TEST(World, WhoIsHeldUpOnTheThresholdStays) {
    Play play("town");
    play.put(play.world->level->grid->exit_pos);
    play.world->hud->talk_pressed.emit();
    play.world->popups->open_dialog("莉娅", "", {"等等！"});
    Arena::step(2);
    EXPECT_EQ(play.region(), "town");
    play.world->popups->close();
    play.world->hud->talk_pressed.emit();
    play.hero->die();
    Arena::step(2);
    EXPECT_EQ(play.region(), "town");
    play.hero->revive();
    play.world->hud->talk_pressed.emit();
    Arena::step(2);
    EXPECT_EQ(play.region(), "wilds");
}

// Who strikes from the threshold of the last block kills the first of its packs before the farther ones are made.
TEST(World, WhoIsYetToComeHoldsTheLand) {
    Play play("wilds", 30);
    Level* level = play.world->level;
    MapGrid& grid = *level->grid;
    Cell last = grid.route.back();
    Vec2 middle = MapGrid::center(last * MapGrid::BLOCK + Cell{8, 8});
    auto group = std::make_shared<PendingGroup>(PendingGroup{.kinds = {"imp"}, .at = middle, .block = last});
    grid.waves.clear();
    grid.pending = {group};
    Random affixes(1);
    play.slay(play.world->people->settle(level, "imp", middle, affixes));
    EXPECT_FALSE(level->cleared);
    Arena::step();
    ASSERT_EQ(level->mobs.size(), 1);
    play.slay(level->mobs.all()[0]);
    EXPECT_TRUE(level->cleared);
}

// Some chance leaves nobody at the end of the way but those who come once it is quiet: it is quiet then.
TEST(World, TheLastOnesNeedNobodyBeforeThem) {
    Play play("wilds", 30);
    play.hero->invulnerable = true;
    Level* level = play.world->level;
    MapGrid& grid = *level->grid;
    Cell last = grid.route.back();
    Vec2 middle = grid.nearest_walkable(MapGrid::center(last * MapGrid::BLOCK + Cell{8, 8}));
    std::erase_if(grid.pending, [last](auto& group) { return group->block == last; });
    auto wave = std::make_shared<WaveRecord>();
    wave->block = last;
    wave->style = "reinforce";
    wave->kinds = {"imp"};
    wave->at = {middle};
    grid.waves = {wave};
    play.put(middle);
    play.wait(0.5);
    EXPECT_TRUE(wave->done);
    EXPECT_EQ(level->mobs.size(), 1);
}

// A wave whose map is left in the very moment in which it comes isn't lost: the map could never be
// cleared without it.
TEST(World, AWaveWaitsForTheHero) {
    int cut_off = 0;
    for (int tick = 0; tick < 6; tick++) {          // one looks for him only now and then
        Play play("wilds", 30);
        play.hero->invulnerable = true;
        play.wait(0.3 + tick / 60.0);
        Level* level = play.world->level;
        std::shared_ptr<WaveRecord> wave;
        for (auto& planned : level->grid->waves)
            if (planned->style != "reinforce")
                wave = planned;
        ASSERT_TRUE(wave);
        play.world->hud->portal_pressed.emit();
        while (play.world->hud->cast_progress * 3 < 3 - 1.5 / 60)
            play.wait(1 / 60.0);
        play.hero->set_position(wave->trigger);     // he comes near in the tick in which he leaves
        while (play.world->level == level)
            Arena::step();
        cut_off += wave->fired && !wave->done;
        bool came = wave->fired;
        play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
        play.wait(0.5);
        EXPECT_TRUE(wave->done || !came) << tick;
    }
    EXPECT_GT(cut_off, 0);
}

// A blow that comes again by itself reaches nobody in a land that he has left: who fell there then would count for
// nothing, and that map could never be cleared.
TEST(World, NoBlowFollowsWhomHeLeft) {
    for (auto [leaves, echo] : {std::pair{false, false}, {false, true}, {true, false}, {true, true}}) {
        Play play("wilds", 30);
        play.hero->invulnerable = true;
        play.record.open_dict("skills")["m_sword"] = 1;
        StatBlock gear = *play.hero->stats;
        gear.effects = Dict{{"echo_strike", StatBlock::FULL}};
        play.hero->apply_stats(gear);
        play.put(play.world->level->grid->pending[0]->at);
        play.wait(0.5);
        Ref<Monster> foe = play.monsters().front();
        foe->max_life = foe->life = 1e6;
        if (leaves)
            play.world->hud->portal_pressed.emit();
        while (leaves && play.world->hud->cast_progress * 3 < 3 - 1.5 / 60)
            play.wait(1 / 60.0);
        if (echo)
            play.hero->deal_damage(foe, 1);
        for (int swing = 0; swing < 4 && !echo; swing++)
            play.hero->kit->on_swing({foe}, 1, {1, 0});
        double life = foe->life;
        play.wait(0.6);
        EXPECT_EQ(play.region(), leaves ? "town" : "wilds");
        EXPECT_EQ(foe->life < life, !leaves) << (echo ? "the echo" : "the second cut");
    }
}

// Whom he has marked stays in his land, and isn't aimed at where the hero arrives, even if both stand at the same place.
TEST(World, NobodyIsMarkedWhereHeIsnt) {
    Play play("town", 30);
    Vec2 start = play.hero->position();
    play.world->go_to("wilds");
    play.hero->invulnerable = true;
    play.put(play.world->level->grid->pending[0]->at);
    play.wait(0.5);
    Ref<Actor> foe = play.monsters().front();
    play.world->hud->portal_pressed.emit();
    while (play.world->hud->cast_progress * 3 < 3 - 1.5 / 60)
        play.wait(1 / 60.0);
    foe->set_position(start + Vec2(40, 0));
    play.hero->set_position(start);
    play.hero->locked_target = foe;
    play.wait(0.5);
    EXPECT_EQ(play.region(), "town");
    ASSERT_TRUE(foe);
    EXPECT_NE(play.hero->current_target(Player::ACQUIRE_RANGE), foe.get());
}

TEST(World, DeathCostsATenthAndLeadsHome) {
    Play play("wilds");
    play.record["gold"] = 1234;
    play.hero->life = 0;
    play.hero->die();
    Arena::run(0.9);
    EXPECT_FALSE(play.world->popups->shown());
    Arena::run(0.3);
    auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen);
    EXPECT_EQ(screen->gold_lost, 123);
    EXPECT_TRUE(tree().paused);
    screen->revive_pressed.emit();
    Arena::step(3);
    EXPECT_EQ(play.region(), "town");
    EXPECT_FALSE(play.hero->dead);
    EXPECT_EQ(play.hero->life, play.hero->max_life);
    EXPECT_FALSE(tree().paused);
    EXPECT_EQ(play.record.dict("stats").whole("deaths"), 1);
    EXPECT_LE(play.record.whole("gold"), 1111);     // potions may have been bought
}

// The lesson under his death goes by its cause, and so does the crash report: both are made as he falls.
TEST(World, KnowsWhatKilledHimAsHeFalls) {
    for (bool debt : {false, true}) {
        Play play("wilds");
        std::string cause;
        play.hero->died.connect(play.hero, [&](Actor*) { cause = play.hero->death_cause; });
        StatBlock gear = *play.hero->stats;
        gear.effects = debt ? Dict{{"blood_debt", StatBlock::FULL}} : Dict();
        play.hero->apply_stats(gear);
        Combat::hurt_friend(play.hero, {.ratio = debt ? 0.5 : 100});
        if (debt)
            play.hero->life = 1;
        Arena::run(3);
        EXPECT_EQ(cause, debt ? "血债没还上" : "被打倒了");
        auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
        ASSERT_TRUE(screen);
        EXPECT_EQ(screen->tip.find("血债") != std::string::npos, debt) << screen->tip;
    }
}

// He fell on his way to somewhere. Whoever lets him get up doesn't see him walk off by himself.
TEST(World, WhoGetsUpStandsStill) {
    Play play("wilds", 30);
    const MapGrid& grid = *play.world->level->grid;
    play.alone();
    play.world->hud->walk_to(grid.nearest_walkable(MapGrid::center(grid.route.back() * MapGrid::BLOCK + Cell{8, 8})));
    play.wait(1);
    ASSERT_TRUE(play.world->hud->auto_walking());
    play.hero->life = 0;
    play.hero->die();
    Arena::run(1.2);
    auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen);
    screen->revive_here_pressed.emit();
    Vec2 at = play.hero->position();
    play.wait(1);
    ASSERT_FALSE(play.hero->dead);
    EXPECT_EQ(play.hero->position(), at);
}

// Many powers of his gear live on kills, and in a lord's hall nobody else falls.
TEST(World, WhomALordBringsCountsAsKilled) {
    Play play("act7_plague", 70);
    StatBlock gear = *play.hero->stats;
    gear.effects = Dict{{"kill_chain", StatBlock::FULL}};
    play.hero->apply_stats(gear);
    Monster* zombie = nullptr;
    for (int i = 0; i < 60 && !zombie; i++) {
        play.wait(1);
        for (Monster* monster : tree().group<Monster>("enemies"_id))
            if (monster->kind == "plague_zombie"_id && !monster->dead)
                zombie = monster;
    }
    ASSERT_TRUE(zombie);
    zombie->set_position(play.hero->position() + Vec2(30, 0));
    zombie->take_damage({1e9});
    EXPECT_GT(play.hero->power_raw(), 1);
    EXPECT_EQ(play.record.dict("stats").whole("kills"), 0) << "yet it pays nothing";
}

// The first story: Lia asks, Tusk falls, the ring is found beside him, Bella gets it.
TEST(World, AQuestFromOfferToReward) {
    Play play("town", 12);
    play.hero->invulnerable = true;
    play.talk("lia");
    ASSERT_EQ(Quests::state("tusk"), "active");

    play.world->go_to("tusk_den");
    Boss* tusk = play.world->level->boss;
    ASSERT_TRUE(tusk);
    play.put(tusk->position());
    play.wait(0.5);
    EXPECT_TRUE(play.world->hud->boss_bar->visible());
    play.slay(tusk);
    EXPECT_TRUE(play.world->level->cleared);
    for (Monster* monster : play.monsters())
        play.slay(monster);
    for (Node* node : tree().group("quest_targets"))
        if (auto* corpse = dynamic_cast<QuestObject*>(node))
            play.put(corpse->position());
    play.wait(2);
    EXPECT_EQ(Quests::item_count("ring"), 1);
    EXPECT_EQ(Quests::state("tusk"), "active") << "it ends with the person to whom the ring goes";

    play.world->go_to("town");
    int gold = play.record.whole("gold");
    play.talk("bella");
    EXPECT_TRUE(Quests::done("tusk"));
    EXPECT_EQ(play.record.whole("gold"), gold + 300);
    play.talk("bella");
    EXPECT_EQ(play.record.whole("gold"), gold + 300);
}

// Walks through a map as a thorough player would: every block, every monster, every thing that the
// story put there.
void sweep(Play& play) {
    Level* level = play.world->level;
    auto collect = [&] {
        for (int again = 0; again < 3; again++) {
            std::vector<Ref<Node>> targets;
            for (Node* node : tree().group("quest_targets"))
                targets.push_back(node);
            for (Node* node : targets) {
                if (auto* monster = dynamic_cast<Monster*>(node))
                    play.slay(monster);
                else if (node)
                    play.put(static_cast<Node2D*>(node)->position());
                play.listen();
                play.wait(0.1);
            }
        }
    };
    auto clean = [&] {
        play.wait(0.25);
        for (Monster* monster : play.monsters())
            play.slay(monster);
        play.listen();
    };
    std::vector<Cell> blocks = level->grid->route;
    blocks.insert(blocks.end(), level->grid->forks.begin(), level->grid->forks.end());
    for (Cell block : blocks) {
        play.put(MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8}));
        clean();
    }
    if (level->grid->boss_pos.finite())
        play.put(level->grid->boss_pos);
    else if (!level->grid->route.empty())
        play.put(MapGrid::center(level->grid->route.back() * MapGrid::BLOCK + Cell{8, 8}));
    for (int i = 0; i < 30 && !level->cleared; i++)
        clean();
    EXPECT_TRUE(level->cleared) << level->region.text();
    if (RegionDefs::is_side(level->region) && !RegionDefs::get_def(level->region).has("next")) {
        EXPECT_TRUE(SaveManager::get().side_done(RegionDefs::side_home(level->region))) << level->region.text();
    }
    collect();
    play.wait(2);                                   // last words
    play.listen();
    collect();
}

// No gate of the first act stays shut for somebody who does what he is told.
TEST(World, TheFirstActHasNoDeadEnd) {
    Play play("town", 20);
    play.hero->invulnerable = true;
    SaveManager& saves = SaveManager::get();
    for (int step = 0; step < 60 && !Quests::done("queen"); step++) {
        Id quest = Quests::current();
        Dict record = Quests::def(quest);
        Id who = !Quests::state(quest) ? record.id("giver") : Quests::objective_met(quest) ? record.id("turn_in") : Id();
        if (who) {
            play.world->go_to("town");
            ASSERT_TRUE(play.world->level->npc(who)) << who.text();
            play.talk(who);
            continue;
        }
        Id next;
        for (Id map : RegionDefs::acts()[0].order)
            if (!next && !RegionDefs::is_town(map) && !saves.map_cleared(map))
                next = map;
        if (!next || !saves.waypoint_active(next))  // what the quest wants was left behind somewhere
            next = Quests::regions_of(quest)[size_t(step) % Quests::regions_of(quest).size()];
        ASSERT_TRUE(saves.waypoint_active(next)) << quest.text() << " leads to " << next.text() << ", which is shut";
        play.world->go_to(next);
        sweep(play);
    }
    EXPECT_TRUE(Quests::done("queen")) << "stuck at " << Quests::current().text();
    EXPECT_TRUE(saves.waypoint_active("duanqiao") || Quests::sail_target() == "duanqiao");
}

// Every errand of the first village, once the story is far enough: asked, found, thanked for.
TEST(World, EveryErrandOfTheVillageCanBeDone) {
    Play play("town", 30);
    play.hero->invulnerable = true;
    for (Id quest : QuestDefs::ORDER())
        if (Quests::def(quest).whole("act") == 0)
            Quests::set_state(quest, "done");
    for (const char* boss : {"tusk", "gravedigger", "rot_mother"})
        SaveManager::get().progress().open_list("boss_kills").add(boss);
    for (Id quest : QuestDefs::SIDES()) {
        Dict record = Quests::def(quest);
        if (record.whole("act") != 0 || record.id("kind") != "side" || !Quests::side_open(quest))
            continue;
        for (int visit = 0; visit < 4 && !Quests::done(quest); visit++) {
            if (Id who = !Quests::state(quest) ? record.id("giver") : Quests::objective_met(quest) ? record.id("turn_in") : Id()) {
                play.world->go_to("town");
                ASSERT_TRUE(play.world->level->npc(who)) << quest.text() << ": " << who.text();
                play.talk(who);
                continue;
            }
            for (Id region : Quests::regions_of(quest)) {
                play.world->go_to(region);
                sweep(play);
            }
        }
        EXPECT_TRUE(Quests::done(quest)) << quest.text() << " is " << Quests::state(quest).text();
    }
}

// She may ask him in the village, where she still had business, but all come together at the gate.
TEST(World, TheTruthIsToldAtTheGate) {
    Play play("town", 40);
    for (Id quest : QuestDefs::ORDER())
        if (quest != "fourth_seal"_id && Quests::current() != "fourth_seal"_id)
            Quests::set_state(quest, "done");
    SaveManager::get().activate_waypoint("wangmen");
    play.talk("lia");
    EXPECT_EQ(Quests::state("fourth_seal"), "active");
    EXPECT_FALSE(play.world->townsfolk->gathering());
    play.world->go_to("wangmen");
    Arena::step(2);
    EXPECT_TRUE(play.world->townsfolk->gathering());
}

// Whoever goes before all have spoken is told it when he comes again, and only once.
TEST(World, AGatheringWaitsForTheHero) {
    for (auto [quest, who, town] : {std::tuple<Id, Id, Id>{"lot_day", "helda", "xuantie"}, {"fourth_seal", "lia", "wangmen"}}) {
        SCOPED_TRACE(quest.text());
        Play play("town", 40);
        play.story(quest);
        play.world->go_to(town);
        play.talk(who);
        EXPECT_TRUE(play.world->townsfolk->gathering());
        auto come_again = [&] {
            play.world->go_to("town");
            play.wait(4);
            EXPECT_FALSE(play.world->townsfolk->gathering());
            play.world->go_to(town);
            Arena::step(2);
        };
        come_again();
        EXPECT_TRUE(play.world->townsfolk->gathering());
        for (int i = 0; i < 40 && play.world->townsfolk->gathering(); i++) {
            play.wait(0.5);
            play.listen();
        }
        come_again();
        EXPECT_FALSE(play.world->townsfolk->gathering());
    }
}

// He had gone on before the town could gather for the last time.
TEST(World, TheLastGatheringWaitsForHisPortalToo) {
    Play play("gate_front", 60);
    SaveManager::get().progress()["ending_due"] = "gathering";
    play.town_portal();
    ASSERT_EQ(play.region(), "wangmen");
    play.wait(2);
    EXPECT_TRUE(play.world->townsfolk->gathering());
}

// His portal takes him away while the bell still sounds: what falls out of it lies there when he comes back.
TEST(World, TheBellKeepsItsPageForHim) {
    Play play("bell_tower_3", 30);
    play.hero->invulnerable = true;
    Vec2 bell = NOWHERE;
    for (Node* node : tree().group("quest_targets"))
        if (auto* object = dynamic_cast<QuestObject*>(node); object && object->kind == "bell")
            bell = object->position();
    ASSERT_TRUE(bell.finite());
    play.world->hud->portal_pressed.emit();
    while (play.world->hud->cast_progress * 3 < 2.7)
        play.wait(1 / 60.0);
    play.hero->set_position(bell);
    play.wait(1.5);
    ASSERT_EQ(play.region(), "town");
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    play.wait(3);
    EXPECT_TRUE(Quests::has_page(2));
}

// Many move to the gate in the end; but no counter is left without whoever serves there.
TEST(World, WhoKeepsAShopStaysWithIt) {
    Play play("xuantie", 40);
    play.story();
    SaveManager::get().activate_waypoint("wangmen");
    play.wait(0.6);
    EXPECT_FALSE(play.world->level->npc("tuck")->visible());
    EXPECT_TRUE(play.world->level->npc("vera")->visible());
}

// The woman who mends nets says her name, and is called so from then on.
TEST(World, WhoeverTellsHisNameHasIt) {
    Play play("town", 60);
    play.story("older_city");
    Quests::set_state("older_city", "active");
    Quests::set_flag("old_stele");
    Quests::add_item("shuttle");
    play.world->go_to("roofs");
    TownNpc* mira = play.world->level->npc("mira");
    EXPECT_NE(mira->title, "米拉");
    play.talk("mira");
    play.wait(1);
    EXPECT_EQ(mira->title, "米拉");
}

// A second hero knows by heart what the first has read: such a talk closes itself as it opens.
TEST(World, GoesOnAfterATalkThatClosesItselfAtOnce) {
    struct Brief : Control {
        World* world = nullptr;
        void _ready() override { world->popups->close(); }
    };
    Play play("town", 10);
    auto* talk = new Brief;
    talk->world = play.world;
    play.world->popups->open(talk);
    EXPECT_FALSE(play.world->popups->shown());
    EXPECT_FALSE(tree().paused);
    EXPECT_TRUE(play.world->hud->visible);
}

// A boss falls and takes the hero with him: his last words, or the ending, wait until he stands again.
TEST(World, AnEndingOutlivesItsHero) {
    for (auto [region, quest] : {std::pair<Id, Id>{"sanctum", "queen"}, {"gate_inside", "walk_in"}}) {
        Play play(region, 60);
        play.hero->invulnerable = true;
        Boss* last = play.world->level ? play.world->level->boss.get() : nullptr;
        ASSERT_TRUE(last) << region.text();
        play.story(quest);
        play.put(last->position());
        play.slay(last);
        play.hero->life = 0;
        play.hero->die();
        Arena::run(4);
        auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
        ASSERT_TRUE(screen);
        screen->revive_pressed.emit();
        Arena::run(1.5);
        EXPECT_TRUE(dynamic_cast<DialogBox*>(play.world->popups->shown())) << region.text();
    }
}

// He walks off while the town gathers for the last ending, and brings about another: then the town still waits for him.
TEST(World, NoEndingTakesThePlaceOfAnother) {
    Play play("wangmen", 60);
    SaveManager::get().progress()["ending_due"] = "gathering";
    play.world->go_to("tide_altar");
    play.world->endings->owe("tide_lord", 0);
    for (int i = 0; i < 30 && play.region() != "roofs"; i++) {
        play.wait(0.5);
        play.listen();
    }
    ASSERT_EQ(play.region(), "roofs");
    play.world->go_to("wangmen");
    play.wait(2);
    EXPECT_TRUE(play.world->townsfolk->gathering());
}

// It leads him home: whoever has gone on to the next lord before anybody spoke would lose that fight by it.
TEST(World, AnEndingWaitsForTheNextFight) {
    Play play("shelter", 60);
    play.hero->invulnerable = true;
    play.story("the_dawn");
    play.slay(play.world->level->boss);
    play.world->go_to("act7_shallows");
    play.wait(4);
    EXPECT_FALSE(play.world->popups->shown());
    play.slay(play.world->level->boss);
    play.wait(4);
    EXPECT_TRUE(dynamic_cast<DialogBox*>(play.world->popups->shown()));
}

// The story leads him away before he can pick up what its lord left.
TEST(World, WhatALordLeftComesAlong) {
    for (auto [region, quest, town] : {std::tuple<Id, Id, Id>{"gate_inside", "walk_in", "wangmen"}, {"tide_altar", "ebb", "roofs"}, {"shelter", "the_dawn", "hearth"}}) {
        SCOPED_TRACE(region.text());
        Play play(region, 60);
        play.story(quest);
        auto items = [&] {
            return int(Items::bag_items().size()) + int(std::ranges::count_if(play.world->level->loot->children(), [](Node* node) {
                       auto* loot = dynamic_cast<GroundLoot*>(node);
                       return loot && !loot->is_freeing() && loot->item();
                   }));
        };
        play.slay(play.world->level->boss);
        int left = items();
        EXPECT_GT(left, 0);
        for (int i = 0; i < 30 && play.region() != town; i++) {
            play.wait(0.5);
            play.listen();
        }
        ASSERT_EQ(play.region(), town);
        EXPECT_EQ(items(), left);
    }
}

// Whoever is deep enough for the late acts is in the abyss there: their story is told all the same.
TEST(World, TheLateActsEndInTheAbyssToo) {
    for (auto [region, quest] : {std::pair<Id, Id>{"tide_altar", "ebb"}, {"shelter", "the_dawn"}}) {
        SCOPED_TRACE(region.text());
        Play play("town", 50);
        play.record["tier"] = play.record["tier_open"] = Tiers::ABYSS;
        play.hero->invulnerable = true;
        play.story(quest);
        play.world->go_to(region);
        EXPECT_TRUE(play.world->level->part<Onlooker>()->who());
        play.slay(play.world->level->boss);
        Arena::run(3);
        EXPECT_TRUE(dynamic_cast<DialogBox*>(play.world->popups->shown()));
    }
}

// Who came along to an act's last fight isn't in the town as well; once it is won she stays there, whoever fights again.
TEST(World, WhoWaitsAtTheLastFightIsThereAlone) {
    for (auto [region, quest, who] : {std::tuple<Id, Id, Id>{"tide_altar", "ebb", "mira"}, {"shelter", "the_dawn", "grisha"}})
        for (bool won : {false, true}) {
            SCOPED_TRACE(who.text());
            Play play("town", 50);
            play.story(quest);
            Quests::set_state(quest, won ? "done" : "active");
            play.world->go_to(region);
            play.town_portal();
            EXPECT_EQ(play.world->level->npc(who)->visible(), won);
        }
}

// Every place can be entered, and has a hero with a way before him.
TEST(World, EveryRegionOpens) {
    Play play("town", 60);
    play.hero->invulnerable = true;
    for (const auto& [region, record] : RegionDefs::regions()) {
        if (RegionDefs::is_stage(region) || RegionDefs::is_curse(region))
            continue;
        play.world->go_to(region);
        ASSERT_EQ(play.region(), region);
        play.wait(0.5);
        EXPECT_TRUE(play.world->level->grid->walkable_at(play.hero->position())) << region.text();
        EXPECT_FALSE(play.world->hud->bars->quest_text.empty()) << region.text();
        EXPECT_TRUE(RegionDefs::is_town(region) || !play.world->level->cleared) << region.text() << " is cleared at once";
    }
}

// Whatever else lies near: what is to be done in a land stands in its tracker.
TEST(World, TheTrackerKeepsTheTasksOfThisLand) {
    Play play("town", 25);
    for (Id quest : QuestDefs::ORDER()) {
        if (quest == "royal_writ"_id)
            break;
        Quests::set_state(quest, "done");
    }
    for (const char* quest : {"royal_writ", "last_guard", "burnt_annals"})
        Quests::set_state(quest, "active");
    play.world->go_to("inner_city");
    const std::string& text = play.world->hud->bars->quest_text;
    EXPECT_NE(text.find("· 换过的那班岗"), std::string::npos) << text;
    EXPECT_EQ(std::ranges::count(text, '\n'), 2) << text;

    // The cave beside a land belongs to it, also for whoever has been at its end before.
    for (const char* quest : {"stubborn_dog", "obsidian_song"})
        Quests::set_state(quest, "active");
    Quests::set_flag("dog");
    SaveManager::get().progress().open_list("sides_done").add("slag_sea");
    play.world->go_to("slag_sea");
    EXPECT_NE(text.find("· 没有词的歌"), std::string::npos) << text;
}

// The golden arrow leads to what stands there. What lies about has a pink one.
TEST(World, AMissingPartIsWhereTheTrackerSays) {
    Play play("old_mine", 25);
    Quests::set_state("bellows", "active");
    Quests::add_part("bellows", 0);
    Quests::deliver_part("bellows", 0);
    play.world->refresh_goal();
    std::vector<std::string> lines = text::split(play.world->hud->bars->quest_text, "\n");
    auto line = std::ranges::find(lines, "· 风箱：1/4 · 下一件：老矿道");
    ASSERT_NE(line, lines.end());
    std::string told;
    play.world->hud->toast_shown.connect(play.world, [&told](const std::string& text) { told = text; });
    play.world->hud->quest_tapped.emit(int(line - lines.begin()));
    EXPECT_EQ(told, "就在这张图里：跟着屏幕边的金色、粉色箭头走");
}

// On the way it is green; to whoever is left at its end, red.
TEST(World, ATapOnTheTrackerNamesTheArrowThatOneSees) {
    Play play("bone_hills", 25);
    play.story();
    play.world->refresh_goal();
    std::string told;
    play.world->hud->toast_shown.connect(play.world, [&told](const std::string& text) { told = text; });
    play.world->hud->quest_tapped.emit(0);
    EXPECT_EQ(told, "就在这张图里：跟着屏幕边的绿色箭头往前走");
    play.hero->invulnerable = true;
    play.put(MapGrid::center(play.world->level->grid->route.back() * MapGrid::BLOCK + Cell{8, 8}));
    play.wait(0.5);
    play.world->hud->quest_tapped.emit(0);
    EXPECT_EQ(told, "就在这张图里：跟着屏幕边的红色箭头往前走");
}

// Letters lay under their chests, and a bottle behind a steeple.
TEST(World, NothingLiesOverWhatOneHasToFind) {
    Play play("mud_flats", 50);
    for (Id region : {"mud_flats", "ash_slope", "cliff_road", "lower_canals", "wind_gap"}) {
        play.world->go_to(region);
        const Level& level = *play.world->level;
        int found = 0;
        for (Node* node : level.loot->children())
            if (auto* item = dynamic_cast<QuestItem*>(node)) {
                found++;
                EXPECT_FALSE(InSight::covered(item->position(), level.actors)) << region.text() << ": " << item->title();
            }
        EXPECT_GT(found, 0) << region.text();
    }
}

// The study's shelf is as wide as a house is high: who fights behind it has to see himself.
TEST(World, WhatTheStoryPutsThereHidesNobody) {
    Play play("manor_3", 50);
    const auto things = play.world->level->actors->children_now();
    auto shelf = std::ranges::find_if(things, [](Node* node) { return dynamic_cast<QuestObject*>(node); });
    ASSERT_NE(shelf, things.end());
    play.put(static_cast<Node2D*>(*shelf)->position() - Vec2(0, QuestObject::RANGE + 4));
    play.wait(0.5);
    PropSprite* picture = nullptr;
    for (Node* child : (*shelf)->children())
        if (auto* found = dynamic_cast<PropSprite*>(child))
            picture = found;
    ASSERT_TRUE(picture);
    EXPECT_LT(picture->modulate.a, 0.6);
}

// When the night has ended one sees it: the light is another, and behind no window a lamp burns.
TEST(World, TheDayComesToATown) {
    for (const auto& [quest, town] : {std::pair("walk_in"_id, "wangmen"_id), {"the_dawn"_id, "hearth"_id}}) {
        Play play(town, 50);
        Color night = play.world->lighting->dark(play.world->lighting->ambient);
        Quests::set_state(quest, "done");
        play.world->go_to("town");
        play.world->go_to(town);
        Arena::step(2);
        Color day = play.world->lighting->dark(play.world->lighting->ambient);
        EXPECT_GT(day.g, 1.5 * night.g) << town.text();
        for (Node* thing : play.world->level->actors->children())
            if (auto* prop = dynamic_cast<PropSprite*>(thing)) {
                std::string path = prop->texture.path();
                EXPECT_FALSE(Texture::exists(path.substr(0, path.size() - 4) + "_day.png")) << path << " is lit by day";
            }
    }
}

// A late act begins with its story. Whoever is cut off in it hears it the next time.
TEST(World, ALateActIsToldToItsEnd) {
    Play play("town", 60);
    play.story();
    auto set_out = [&] {
        play.world->open_waypoints();
        dynamic_cast<WaypointList*>(play.world->popups->shown())->travel.emit("reef_beach", 0);
        Arena::step(2);
        return dynamic_cast<IntroNarration*>(play.world->popups->shown());
    };
    ASSERT_TRUE(set_out());
    play.world->popups->close();                     // as when the phone ends the game
    IntroNarration* story = set_out();
    ASSERT_TRUE(story);
    story->finished.emit();
    Arena::step(2);
    EXPECT_EQ(play.region(), "reef_beach");
    play.world->go_to("town");
    EXPECT_FALSE(set_out());
}

TEST(World, TwoPagesAreReadBeforeTheGameGoesOn) {
    Play play;
    for (const char* page : {"第一页", "第二页"})
        play.world->popups->tell(page, "……");
    play.wait(0.5);
    for (int page = 1; page <= 2; page++) {
        EXPECT_TRUE(tree().paused) << page;
        auto* shown = dynamic_cast<PageNotice*>(play.world->popups->shown());
        ASSERT_TRUE(shown) << page;
        shown->closed.emit();
    }
    EXPECT_FALSE(tree().paused);
}

// The big map only shows where he is.
TEST(World, UnderTheBigMapHeWalksOn) {
    Play play("town");
    Vec2 from = play.hero->position();
    play.world->hud->walk_to(play.world->level->grid->exit_pos);
    play.world->hud->toggle_big_map();
    play.wait(1);
    EXPECT_GT(play.hero->position().distance_to(from), 40);
}

// What belongs to the story falls in the story; in the nightmares nobody sends him there for it.
TEST(World, WhoFallsInTheNightmaresLeavesNothingOfTheStory) {
    for (int tier : {0, 1}) {
        Play play("town", 45);
        play.story();
        play.record["tier"] = play.record["tier_open"] = tier;
        EXPECT_EQ(Quests::npc_mark("cam") == "!", tier == 0);
        Quests::set_state("last_guard", "active");
        play.world->go_to("inner_city");
        EXPECT_EQ(play.world->hud->bars->quest_text.find("· 换过的那班岗") != std::string::npos, tier == 0);
        Monster* guard = play.monsters().at(0);
        guard->set_mark("unique");
        play.slay(guard);
        EXPECT_EQ(Quests::flag("last_guard"), tier == 0);
    }
}

// The first land has few monsters near its entrance, also for who comes from the last one.
TEST(World, ALandIsTheSameWhereverHeComesFrom) {
    Play play("town", 60);
    std::vector<size_t> waiting;
    for (Id from : {"town"_id, "night_tavern"_id}) {
        play.world->go_to(from);
        play.world->go_to("wilds");
        size_t& all = waiting.emplace_back(0);
        for (const auto& group : play.world->level->grid->pending)
            all += group->kinds.size();
    }
    EXPECT_EQ(waiting[0], waiting[1]);
}

// A lord's place: the hero stands on it before him, stays on it, and finds it as he left it. Without its
// file he stays where he was.
TEST(World, StagesAreLevelsLikeOthers) {
    Play play("night_tavern", 60);
    play.world->go_to("act7_battlefield");
    ASSERT_EQ(play.region(), "act7_battlefield");
    Level* level = play.world->level;
    Ref<BossStage> stage = level->stage;
    int parts = stage->child_count();
    EXPECT_TRUE(stage->playable.has(play.hero->position()));
    EXPECT_EQ(&Land::here(), level);
    EXPECT_EQ(play.world->camera->map_rect.size, stage->size_px());
    EXPECT_FALSE(level->cleared);
    play.town_portal();
    ASSERT_EQ(play.region(), "night_tavern");
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    EXPECT_EQ(play.world->level, level);
    EXPECT_EQ(stage->child_count(), parts);

    play.world->go_to("night_tavern");
    Dict record = RegionDefs::get_def("act7_battlefield");
    record["stage"] = "no_such_place";
    Log::set_quiet(true);
    play.world->go_to("act7_battlefield");
    record["stage"] = "ancient_field";
    EXPECT_EQ(play.region(), "night_tavern");
    EXPECT_EQ(&Land::here(), play.world->level.get());
}

// The sea goes on under a dead hero, waits in every other pause, and says when he may stand up and where.
TEST(World, TheLandGoesOnWhileTheHeroLiesDead) {
    struct Sea : LandPart {
        double ran = 0;
        bool stood = false;
        void run(double delta) override { ran += delta; }
        double revive_wait(Vec2) const override { return 3 - ran; }
        Vec2 revive_spot(Vec2 at) const override { return at + Vec2(16, 0); }
        std::string revive_text() const override { return "在灯边站起来"; }
        void revived(bool at_spot) override { stood = at_spot; }
    };
    Play play("wilds", 20);
    auto* sea = play.world->level->add_child(new Sea);
    play.world->level->parts.push_back(sea);
    play.world->open_pause();
    Arena::run(1);
    EXPECT_EQ(sea->ran, 0);
    play.world->popups->close();
    play.hero->life = 0;
    play.hero->die();
    Arena::run(2);
    auto* screen = dynamic_cast<DeathScreen*>(play.world->popups->shown());
    ASSERT_TRUE(screen);
    EXPECT_EQ(screen->revive_text, "在灯边站起来");
    EXPECT_NEAR(screen->revive_wait(), 1, 0.05);
    Vec2 fallen = play.hero->position();
    screen->revive_pressed.emit();
    Arena::step(2);
    EXPECT_EQ(play.region(), "wilds");
    EXPECT_FALSE(play.hero->dead);
    EXPECT_NEAR(play.hero->position().x, fallen.x + 16, 2);
    EXPECT_TRUE(sea->stood);
}

// A legendary that a quest pays comes once. Whatever happens before he picks it up, it lies there again.
TEST(World, AGiftWaitsUntilHeTakesIt) {
    Play play("duanqiao", 25);
    Settings::set_value("auto_pickup", 1);          // off
    for (size_t i = 0; i < 9; i++)
        Quests::set_state(QuestDefs::ORDER()[i], "done");
    Quests::set_state("last_guard", "active");
    Quests::set_flag("last_guard");
    auto lying = [&] {
        return std::ranges::count_if(play.world->level->loot->children(), [](Node* node) {
            auto* loot = dynamic_cast<GroundLoot*>(node);
            return loot && !loot->is_freeing() && loot->item() && loot->item()->unique_id == "u_citadel_lance"_id;
        });
    };
    play.talk("cam");
    ASSERT_TRUE(Quests::done("last_guard"));
    EXPECT_EQ(lying(), 1);

    play.world->free_now();                         // the phone ends the game
    Arena::step();
    play.world = tree().root()->add_child(new World);
    play.hero = play.world->player;
    play.world->go_to("duanqiao");
    play.wait(1);
    EXPECT_EQ(lying(), 1);
    play.world->go_to("mud_flats");
    EXPECT_EQ(lying(), 0);
    play.town_portal();
    play.wait(1);
    EXPECT_EQ(lying(), 1);

    int held = int(Items::bag_items().size());
    play.world->hud->pickup_pressed.emit();
    EXPECT_EQ(int(Items::bag_items().size()), held + 1);
    play.world->go_to("duanqiao");
    EXPECT_EQ(lying(), 0);
}

TEST(World, NobodyReadsInTheMiddleOfABossFight) {
    Play play("tusk_den", 20);
    Boss* boss = play.world->level->boss;
    play.put(boss->arena_center + Vec2(30, 0));
    QuestThings::put(play.world->level, "keeper_log", play.hero->position());
    play.wait(0.5);
    EXPECT_FALSE(play.world->popups->shown());
    play.slay(boss);
    play.wait(0.5);
    EXPECT_TRUE(play.world->popups->shown());
}

TEST(World, TheMusicOfTheFightEndsWithIt) {
    Play play("tusk_den", 20);
    Id before = Music::current();
    ASSERT_TRUE(before);
    Vec2 outside = play.hero->position(), inside = play.world->level->boss->position() + Vec2(0, 40);
    auto fight = [&] {
        play.put(inside);
        play.wait(0.5);
        Music::play("town");                        // stands for the fight's, which tests may not have
    };
    fight();
    for (Vec2 at : {outside, inside, outside}) {
        play.put(at);
        play.wait(1.2);
        EXPECT_NE(Music::current(), before) << "a step over the rim doesn't end it";
    }
    play.wait(3);
    EXPECT_EQ(Music::current(), before);
    fight();
    play.slay(play.world->level->boss);
    EXPECT_EQ(Music::current(), before);
}

TEST(World, WhoFleesFromABossByHisPortalHearsTheLandsMusicAtHome) {
    Play play("tusk_den", 20);
    Id lands = Music::current();
    Vec2 outside = play.hero->position();
    play.put(play.world->level->boss->position() + Vec2(0, 40));
    play.hero->invulnerable = true;
    play.world->hud->portal_pressed.emit();
    play.wait(1.5);
    play.put(outside);                              // where the fight's music would end in a moment
    play.wait(5);
    ASSERT_TRUE(play.world->level->town);
    EXPECT_EQ(Music::current(), lands);
}

TEST(World, ALordsMusicStaysOnHisStage) {
    Play play("act7_scorched", 60);
    Music::play("wilds");                           // stands for his
    play.town_portal();
    EXPECT_EQ(Music::current(), land_music(play.world->level->region));
}

// A tall boss above the hero stays in the picture until he lies there, and then it comes back to the hero.
TEST(World, OneSeesABossFall) {
    Play play("tusk_den", 20);
    play.hero->invulnerable = true;
    Boss* boss = play.world->level->boss;
    play.put(boss->position() + Vec2(0, 120));
    play.wait(0.3);
    ASSERT_GT(play.world->camera->rise_to, 0);
    play.slay(boss);
    play.wait(Boss::LAST_MOMENT);
    EXPECT_GT(play.world->camera->rise_to, 0);
    play.wait(5);
    EXPECT_EQ(play.world->camera->rise_to, 0);
}

// A record from another version, or one that somebody edited.
TEST(World, LivesWithAStrangeRecord) {
    Play play;
    Dict story = SaveManager::get().progress();
    story.open_list("waypoints").add("no_such_place");
    story.open_list("cleared").add("neither_this");
    story.open_dict("quests")["unheard_of"] = "active";
    play.record["act"] = 99;
    play.world->go_to(RegionDefs::load_town(play.record));
    EXPECT_TRUE(RegionDefs::is_town(play.region()));
    play.world->quest_update();
    EXPECT_TRUE(story.list("waypoints").has("no_such_place"));
    EXPECT_EQ(story.dict("quests").text("unheard_of"), "active");
}

}  // namespace
