#include "tests/play.h"

#include "engine/app/log.h"
#include "engine/canvas/view.h"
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
#include "game/items/items.h"
#include "game/main/game.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/death_screen.h"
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
#include "game/world/story/quest_things.h"
#include "game/world/things/ground_loot.h"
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

// Effects on the ground stay in their land, while the hero's own flames and shields travel with
// him. A cage doesn't.
TEST(World, OnlyTheHerosOwnEffectsTravelWithHim) {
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
    EXPECT_FALSE(play.hero->dead) << "poison must not kill him in the town";
}

// Travels to the town and back through the portal, ten times. The map that he left keeps everything on it, and nothing
// remains of the levels that were closed.
TEST(World, PortalTripsLoseAndDoubleNothing) {
    Play play("wilds");
    play.hero->invulnerable = true;
    play.wait(1);
    for (int i = 0; i < 3; i++)
        play.slay(play.monsters()[0]);
    for (auto& group : play.world->level->grid->pending)
        group->spawned = true;  // monsters that don't exist yet are left out
    play.wait(4);               // until the last of them can't be revived any more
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
        EXPECT_NEAR(tree().node_count(), nodes, 4) << "trip " << i;  // a damage number may still be in the air
        Vec2 waypoint = play.world->level->grid->waypoint_pos;
        play.use_door(waypoint + Vec2(80, 8));
        ASSERT_EQ(play.region(), "wilds");
        EXPECT_LT(play.hero->position().distance_to(left_at), 40);
        EXPECT_EQ(crowd(play), waiting) << "trip " << i;
        EXPECT_EQ(play.world->level->loot->child_count(), loot);
    }
}

// Uses the gate, the side entrance, the portal, the way back, the waypoint and the shortcut home, five times each.
TEST(World, LevelsThatAreLeftForGoodAreFreed) {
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
        EXPECT_FALSE(land) << "a land that can't be visited again is freed";
        play.use_door(play.world->level->grid->exit_pos);
        play.hero->invulnerable = false;
        play.hero->life = 0;
        play.hero->die();
        Arena::run(1.2);
        dynamic_cast<DeathScreen*>(play.world->popups->shown())->revive_pressed.emit();
        Arena::run(5);  // until objects in the air have landed
        ASSERT_EQ(play.region(), "town");
        if (round == 0)
            nodes = tree().node_count();
        EXPECT_NEAR(tree().node_count(), nodes, 4) << "round " << round;
    }
}

// A quest requires every last bat to die. A hero who has cleared the way through their nest must
// not be sent home before that.
TEST(World, BatQuestEndsOnlyWhenEveryBatIsDead) {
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

TEST(World, SideMapLeadsBackToTheSameMap) {
    Play play("wilds");
    play.hero->invulnerable = true;
    Level* home = play.world->level;
    play.use_door(home->grid->side_pos);
    ASSERT_EQ(play.region(), "imp_burrow");
    play.town_portal();  // using the portal from inside keeps both maps
    play.use_door(play.world->level->grid->waypoint_pos + Vec2(80, 8));
    ASSERT_EQ(play.region(), "imp_burrow");
    play.use_door(play.world->level->grid->back_pos);
    EXPECT_EQ(play.world->level.get(), home);
    EXPECT_LT(play.hero->position().distance_to(home->grid->side_pos), 80);
}

// If the camera stops at the edge of the map, a wide phone shows much more on one side of the hero
// than usual. Monsters there must move as well.
TEST(World, EveryVisibleMonsterMoves) {
    Play play("wilds");
    play.alone();
    Settings::values.set("camera_edge", 1);
    play.world->view->size = {800, 360};
    play.put({0, 600});
    ASSERT_LT(play.hero->position().x, 180);
    Monster* far = play.world->population->place(play.world->level, "imp", play.hero->position() + Vec2(600, 0));
    Monster* unseen = play.world->population->place(play.world->level, "imp", play.hero->position() + Vec2(1100, 0));
    play.wait(0.5);
    EXPECT_TRUE(play.world->view->world_rect().has(far->position()));
    EXPECT_FALSE(far->is_disabled());
    EXPECT_TRUE(unseen->is_disabled());
}

TEST(World, MonsterIsRewardedOnlyOnce) {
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
    monster->die();  // killing a dead monster again gives nothing
    monster->take_damage({50});
    play.wait(1);
    monster->revive();  // a shaman revives it, and it dies again
    play.wait(1);
    EXPECT_FALSE(monster->dead);
    play.slay(monster);
    EXPECT_EQ(play.record.dict("stats").whole("kills"), kills + 1);
    EXPECT_EQ(play.record.whole("exp"), after);
}

// The hero goes to the last block, and all monsters that are or appear there die.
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

// A map without a boss is cleared when all monsters of its last block are dead, including those
// that appear later. Its portal stands on free ground.
TEST(World, MapIsClearedWithItsLastBlock) {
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

// A question whether to go upstairs is open, because the water is rising. The hero dies before he answers.
TEST(World, DeadHeroCantGoUpstairs) {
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

// The question also closes when he leaves the floor.
TEST(World, QuestionClosesWhenTheHeroLeavesTheFloor) {
    Play play("manor_1", 50);
    play.hero->invulnerable = true;
    clear_last_block(play);
    play.use_door(play.world->level->clear_portal->position());
    ASSERT_TRUE(play.button("上楼"));
    play.town_portal();
    EXPECT_NE(play.region(), "manor_1");
    EXPECT_FALSE(play.button("上楼"));
}

// In the story, water fills each floor of the manor when the hero has gone up. At higher difficulties, no floor is
// flooded.
TEST(World, ManorFloorsFloodOnlyInTheStory) {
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

// A door takes effect at the end of the frame. Until then somebody may talk to the hero, or he may die.
TEST(World, DialogueOrDeathStopsTheHeroAtADoor) {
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

// A hero who attacks from the edge of the last block kills its first pack before the others have been created.
TEST(World, MapIsntClearedBeforeAllItsPacksHaveAppeared) {
    Play play("wilds", 30);
    Level* level = play.world->level;
    MapGrid& grid = *level->grid;
    Cell last = grid.route.back();
    Vec2 middle = MapGrid::center(last * MapGrid::BLOCK + Cell{8, 8});
    auto group = std::make_shared<PendingGroup>(PendingGroup{.kinds = {"imp"}, .at = middle, .block = last});
    grid.waves.clear();
    grid.pending = {group};
    Random affixes(1);
    play.slay(play.world->population->place_in_block(level, "imp", middle, affixes));
    EXPECT_FALSE(level->cleared);
    Arena::step();
    ASSERT_EQ(level->mobs.size(), 1);
    play.slay(level->mobs.all()[0]);
    EXPECT_TRUE(level->cleared);
}

// By chance the last block may contain only monsters that appear when everything else is dead. They
// must then appear at once.
TEST(World, LastWaveAppearsEvenWithoutOtherMonsters) {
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

// If the hero leaves the map in the tick in which a wave should appear, the wave must come later.
// Without it the map could never be cleared.
TEST(World, WaveAppearsLaterIfTheHeroLeavesAtThatMoment) {
    int cut_off = 0;
    for (int tick = 0; tick < 6; tick++) {  // the world only checks his position every few ticks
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
        play.hero->set_position(wave->trigger);  // he comes near in the same tick in which he leaves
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

// Effects that repeat an attack must not kill monsters in a land that the hero has left. Their
// deaths wouldn't count, and the map could never be cleared.
TEST(World, RepeatedAttacksDontHitInALandTheHeroHasLeft) {
    for (auto [leaves, echo] : {std::pair{false, false}, {false, true}, {true, false}, {true, true}}) {
        Play play("wilds", 30);
        play.hero->invulnerable = true;
        play.record.open_dict("skills")["m_sword"] = 1;
        StatBlock gear = *play.hero->stats;
        gear.effects = Dict{{"echo_strike", StatBlock::FULL}};
        play.hero->apply_stats(gear);
        play.put(play.world->level->grid->pending[0]->at);
        play.wait(0.5);
        Ref<Monster> enemy = play.monsters().front();
        enemy->max_life = enemy->life = 1e6;
        if (leaves)
            play.world->hud->portal_pressed.emit();
        while (leaves && play.world->hud->cast_progress * 3 < 3 - 1.5 / 60)
            play.wait(1 / 60.0);
        if (echo)
            play.hero->deal_damage(enemy, 1);
        for (int swing = 0; swing < 4 && !echo; swing++)
            play.hero->kit->on_swing({enemy}, 1, {1, 0});
        double life = enemy->life;
        play.wait(0.6);
        EXPECT_EQ(play.region(), leaves ? "town" : "wilds");
        EXPECT_EQ(enemy->life < life, !leaves) << (echo ? "the echo" : "the second cut");
    }
}

// A monster that the hero has marked stays in its land. He doesn't aim at it in the next one, even
// if both stand at the same position.
TEST(World, ChosenTargetIsForgottenInAnotherLand) {
    Play play("town", 30);
    Vec2 start = play.hero->position();
    play.world->go_to("wilds");
    play.hero->invulnerable = true;
    play.put(play.world->level->grid->pending[0]->at);
    play.wait(0.5);
    Ref<Actor> enemy = play.monsters().front();
    play.world->hud->portal_pressed.emit();
    while (play.world->hud->cast_progress * 3 < 3 - 1.5 / 60)
        play.wait(1 / 60.0);
    enemy->set_position(start + Vec2(40, 0));
    play.hero->set_position(start);
    play.hero->locked_target = enemy;
    play.wait(0.5);
    EXPECT_EQ(play.region(), "town");
    ASSERT_TRUE(enemy);
    EXPECT_NE(play.hero->current_target(Player::ACQUIRE_RANGE), enemy.get());
}

TEST(World, DeathCostsATenthOfTheGoldAndLeadsHome) {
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
    EXPECT_LE(play.record.whole("gold"), 1111);  // some may have been spent on potions
}

// The death screen and the crash report need the cause of death, so it must be known when he dies.
TEST(World, CauseOfDeathIsKnownAtTheMomentOfDeath) {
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

// He died on an automatic walk. After he revives he must stand still.
TEST(World, RevivedHeroStandsStill) {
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

// Many effects of gear are triggered by kills, and on the stage of an act 7 boss only the monsters that the boss adds
// can be killed.
TEST(World, MonstersAddedByABossCountAsKills) {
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
    EXPECT_EQ(play.record.dict("stats").whole("kills"), 0) << "these kills give no reward";
}

// Every region can be entered, and the hero has something to do there.
TEST(World, EveryRegionCanBeEntered) {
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
        EXPECT_TRUE(RegionDefs::is_town(region) || !play.world->level->cleared)
            << region.text() << " is cleared at once";
    }
}

// The big map only shows his position; it doesn't stop his automatic walk.
TEST(World, HeroKeepsWalkingWhileTheBigMapIsOpen) {
    Play play("town");
    Vec2 from = play.hero->position();
    play.world->hud->walk_to(play.world->level->grid->exit_pos);
    play.world->hud->toggle_big_map();
    play.wait(1);
    EXPECT_GT(play.hero->position().distance_to(from), 40);
}

// The first land has few monsters near its entrance, even for a hero who comes from the last town.
TEST(World, LandDoesntDependOnWhereTheHeroComesFrom) {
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

// On an act 7 stage, the hero stands in front of the boss, can't leave the floor, and finds the
// stage unchanged when he returns. If its file is missing, he stays where he was.
TEST(World, BossStagesWorkLikeOtherLevels) {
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

// The sea continues while the hero is dead, stops during every other pause, and decides when and
// where he may revive.
TEST(World, LandPartsKeepRunningWhileTheHeroIsDead) {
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

// A unique item that a quest gives as its reward is given only once. Until the hero picks it up, it lies there again
// whenever he returns, even after the game was ended.
TEST(World, QuestRewardIsOfferedUntilPickedUp) {
    Play play("duanqiao", 25);
    Settings::set_value("auto_pickup", 1);  // off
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

    play.world->free_now();  // the phone ends the game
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

TEST(World, PagesDontOpenDuringABossFight) {
    Play play("tusk_den", 20);
    Boss* boss = play.world->level->boss;
    play.put(boss->arena_center + Vec2(30, 0));
    QuestThings::put_item(play.world->level, "keeper_log", play.hero->position());
    play.wait(0.5);
    EXPECT_FALSE(play.world->popups->shown());
    play.slay(boss);
    play.wait(0.5);
    EXPECT_TRUE(play.world->popups->shown());
}

TEST(World, BossMusicEndsWithTheFight) {
    Play play("tusk_den", 20);
    Id before = Music::current();
    ASSERT_TRUE(before);
    Vec2 outside = play.hero->position(), inside = play.world->level->boss->position() + Vec2(0, 40);
    auto fight = [&] {
        play.put(inside);
        play.wait(0.5);
        Music::play("town");  // replaces the music of the fight, which may be missing in tests
    };
    fight();
    for (Vec2 at : {outside, inside, outside}) {
        play.put(at);
        play.wait(1.2);
        EXPECT_NE(Music::current(), before) << "a step outside the arena doesn't end it";
    }
    play.wait(3);
    EXPECT_EQ(Music::current(), before);
    fight();
    play.slay(play.world->level->boss);
    EXPECT_EQ(Music::current(), before);
}

TEST(World, BossMusicEndsWhenTheHeroEscapesByPortal) {
    Play play("tusk_den", 20);
    Id lands = Music::current();
    Vec2 outside = play.hero->position();
    play.put(play.world->level->boss->position() + Vec2(0, 40));
    play.hero->invulnerable = true;
    play.world->hud->portal_pressed.emit();
    play.wait(1.5);
    play.put(outside);  // where the music of the fight would end in a moment
    play.wait(5);
    ASSERT_TRUE(play.world->level->town);
    EXPECT_EQ(Music::current(), lands);
}

TEST(World, MusicOfAStageBossEndsWhenTheHeroLeaves) {
    Play play("act7_scorched", 60);
    Music::play("wilds");  // replaces the boss's music
    play.town_portal();
    EXPECT_EQ(Music::current(), land_music(play.world->level->region));
}

// A tall boss above the hero stays visible until it lies on the ground. Then the camera returns to the hero.
TEST(World, CameraShowsABossUntilItHasFallen) {
    Play play("tusk_den", 20);
    play.hero->invulnerable = true;
    Boss* boss = play.world->level->boss;
    play.put(boss->position() + Vec2(0, 120));
    play.wait(0.3);
    ASSERT_GT(play.world->camera->wanted_rise, 0);
    play.slay(boss);
    play.wait(Boss::LOOT_DELAY);
    EXPECT_GT(play.world->camera->wanted_rise, 0);
    play.wait(5);
    EXPECT_EQ(play.world->camera->wanted_rise, 0);
}

// A record from another version, or one that was edited by hand.
TEST(World, UnknownNamesInARecordCauseNoHarm) {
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
