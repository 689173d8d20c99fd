#include "tests/play.h"

#include "game/actors/monsters/boss.h"
#include "game/quests/quest_defs.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/waypoint_list.h"

#include <gtest/gtest.h>

// What a hero may not do on his ways: slip out of a fight, pass a shut gate, get up again for ever.
namespace {

void travel(Play& play, Id region, int tier) {
    play.world->open_waypoints();
    dynamic_cast<WaypointList*>(play.world->popup())->travel.emit(region, tier);
    Arena::step(2);
}

DeathScreen* fall(Play& play) {
    play.hero->life = 0;
    play.hero->die();
    Arena::run(1.2);
    return dynamic_cast<DeathScreen*>(play.world->popup());
}

}  // namespace

TEST(Ways, ABlowBreaksTheTownPortal) {
    Play play("wilds", 20);
    play.world->hud->portal_pressed.emit();
    Arena::run(1);
    EXPECT_GT(play.world->hud->cast_progress, 0);
    play.hero->take_damage(1, false, {});
    EXPECT_LT(play.world->hud->cast_progress, 0);
    play.wait(3);
    EXPECT_EQ(play.region(), "wilds");
}

TEST(Ways, ATownPortalBelongsToItsAct) {
    Play play("wilds", 20);
    play.town_portal();
    ASSERT_TRUE(play.world->left_behind());
    play.world->go_to("duanqiao");
    EXPECT_FALSE(play.world->left_behind());
    EXPECT_FALSE(play.world->town_portal());
}

TEST(Ways, TheDifficultyThatOneChoosesIsTheOneThatOneMeets) {
    Play play("town", 40);
    play.record["tier_open"] = 2;
    SaveManager::get().activate_waypoint("wilds");
    travel(play, "wilds", 0);
    int story = play.monsters().at(0)->level;
    travel(play, "wilds", 1);
    EXPECT_EQ(SaveManager::get().tier(), 1);
    EXPECT_GT(play.monsters().at(0)->level, story + 20);
}

TEST(Ways, AGateOpensWhenItsQuestSaysSo) {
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

// A video brings him back where he fell, with his gold and a moment's peace: twice between two visits to
// a town, and once in the fight with a boss.
TEST(Ways, OnTheSpotHeGetsUpOnlySoOften) {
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
