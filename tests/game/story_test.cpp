#include "tests/play.h"

#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/ground/lighting.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/intro_narration.h"
#include "game/ui/screens/page_notice.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/lands/land_part.h"
#include "game/world/lands/onlooker.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/level.h"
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

#include <gtest/gtest.h>

namespace {

// The first quest: Lia offers it, Tusk dies, the ring is found beside him, and Bella receives it.
TEST(Story, FirstQuestCanBePlayedFromOfferToReward) {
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
    EXPECT_EQ(Quests::state("tusk"), "active") << "the quest only ends when the ring is handed over";

    play.world->go_to("town");
    int gold = play.record.whole("gold");
    play.talk("bella");
    EXPECT_TRUE(Quests::done("tusk"));
    EXPECT_EQ(play.record.whole("gold"), gold + 300);
    play.talk("bella");
    EXPECT_EQ(play.record.whole("gold"), gold + 300);
}

// Goes through a map as a thorough player would: every block, every monster, and every quest object.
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
    play.wait(2);  // last words of the boss
    play.listen();
    collect();
}

// A player who follows the quests can always continue in the first act.
TEST(Story, FirstActHasNoDeadEnd) {
    Play play("town", 20);
    play.hero->invulnerable = true;
    SaveManager& saves = SaveManager::get();
    for (int step = 0; step < 60 && !Quests::done("queen"); step++) {
        Id quest = Quests::current();
        Dict record = Quests::def(quest);
        Id who = !Quests::state(quest)          ? record.id("giver")
                 : Quests::objective_met(quest) ? record.id("turn_in")
                                                : Id();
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
        if (!next || !saves.waypoint_active(next))  // something that the quest needs was left behind
            next = Quests::regions_of(quest)[size_t(step) % Quests::regions_of(quest).size()];
        ASSERT_TRUE(saves.waypoint_active(next)) << quest.text() << " leads to " << next.text() << ", which is closed";
        play.world->go_to(next);
        sweep(play);
    }
    EXPECT_TRUE(Quests::done("queen")) << "stuck at " << Quests::current().text();
    EXPECT_TRUE(saves.waypoint_active("duanqiao") || Quests::sail_target() == "duanqiao");
}

// Every side quest of the first village can be accepted, done and handed in, once the story is far enough.
TEST(Story, EverySideQuestOfTheVillageCanBeDone) {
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
            if (Id who = !Quests::state(quest)          ? record.id("giver")
                         : Quests::objective_met(quest) ? record.id("turn_in")
                                                        : Id()) {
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

// Lia may talk to him in the village, where she still had something to do, but the gathering takes
// place at the gate.
TEST(Story, GatheringOfTheFourthSealTakesPlaceAtTheGate) {
    Play play("town", 40);
    for (Id quest : QuestDefs::ORDER())
        if (quest != "fourth_seal"_id && Quests::current() != "fourth_seal"_id)
            Quests::set_state(quest, "done");
    SaveManager::get().activate_waypoint("wangmen");
    play.talk("lia");
    EXPECT_EQ(Quests::state("fourth_seal"), "active");
    EXPECT_FALSE(play.world->townsfolk->is_gathering());
    play.world->go_to("wangmen");
    Arena::step(2);
    EXPECT_TRUE(play.world->townsfolk->is_gathering());
}

// If the hero leaves a gathering before everybody has spoken, it is repeated when he returns, and only once.
TEST(Story, InterruptedGatheringIsRepeatedOnce) {
    for (auto [quest, who, town] :
         {std::tuple<Id, Id, Id>{"lot_day", "helda", "xuantie"}, {"fourth_seal", "lia", "wangmen"}}) {
        SCOPED_TRACE(quest.text());
        Play play("town", 40);
        play.story(quest);
        play.world->go_to(town);
        play.talk(who);
        EXPECT_TRUE(play.world->townsfolk->is_gathering());
        auto come_again = [&] {
            play.world->go_to("town");
            play.wait(4);
            EXPECT_FALSE(play.world->townsfolk->is_gathering());
            play.world->go_to(town);
            Arena::step(2);
        };
        come_again();
        EXPECT_TRUE(play.world->townsfolk->is_gathering());
        for (int i = 0; i < 40 && play.world->townsfolk->is_gathering(); i++) {
            play.wait(0.5);
            play.listen();
        }
        come_again();
        EXPECT_FALSE(play.world->townsfolk->is_gathering());
    }
}

// The hero travelled on before the last gathering of the story could begin. It begins when his portal takes him home.
TEST(Story, LastGatheringBeginsAfterAReturnByPortal) {
    Play play("gate_front", 60);
    SaveManager::get().progress()["ending_due"] = "gathering";
    play.town_portal();
    ASSERT_EQ(play.region(), "wangmen");
    play.wait(2);
    EXPECT_TRUE(play.world->townsfolk->is_gathering());
}

// His portal takes him away while the bell still sounds. The page that falls out of it is there when he returns.
TEST(Story, PageFromTheBellWaitsForTheHero) {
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

// Many people move to the gate at the end, but every shop keeps its owner.
TEST(Story, ShopkeepersStayWithTheirShops) {
    Play play("xuantie", 40);
    play.story();
    SaveManager::get().activate_waypoint("wangmen");
    play.wait(0.6);
    EXPECT_FALSE(play.world->level->npc("tuck")->visible());
    EXPECT_TRUE(play.world->level->npc("vera")->visible());
}

// People who leave a town walk out of it, and those who return late are there for the people who missed them.
TEST(Story, PeopleWalkAwayInsteadOfVanishing) {
    for (auto [town, quest, giver, who, saved] : {std::tuple<Id, Id, Id, Id, Id>{"roofs", "ebb", "mira", "mira", {}},
                                                  {"xuantie", "stubborn_dog", "cole", "dog", "dog"},
                                                  {"town", "apprentice", "mara", "tim", "apprentice"},
                                                  {"duanqiao", "ice_child", "lin", "biao", "biao"}}) {
        Play play(town, 60);
        play.story(quest);
        SaveManager::get().activate_waypoint("wangmen");
        if (saved) {
            Quests::set_state(quest, "active");
            Quests::set_flag(saved);
        }
        play.wait(0.6);
        TownNpc* leaves = play.world->level->npc(who);
        play.put(leaves->position());
        ASSERT_TRUE(leaves->visible()) << who.text();
        bool beside = leaves->distance_to(play.world->level->npc(giver)) < 100;
        play.talk(giver);
        play.wait(1);
        EXPECT_EQ(leaves->visible(), beside) << who.text();
        play.wait(20);
        EXPECT_FALSE(leaves->visible()) << who.text();
    }
}

// A phone's screen is wider than others, so people at its edge are still visible.
TEST(Story, PeopleDontVanishAtTheEdgeOfAWideScreen) {
    Play play("roofs", 60);
    play.story("ebb");
    play.world->view->size = {800, 360};
    TownNpc* mira = play.world->level->npc("mira");
    play.put(mira->position() + Vec2(370, 0));
    ASSERT_TRUE(play.world->view->world_rect().has(mira->position()));
    ASSERT_GT(play.hero->position().x - mira->position().x, 330);
    Quests::set_state("ebb", "active");
    play.wait(0.6);
    EXPECT_TRUE(mira->visible());
}

// A hero who follows a person who is leaving stops when the person is gone, and no dialogue opens.
TEST(Story, NoDialogueOpensWithAPersonWhoHasLeft) {
    Play play("roofs", 60);
    play.story("ebb");
    play.talk("mira");
    TownNpc* mira = play.world->level->npc("mira");
    Vec2 gate = play.world->level->grid->exit_pos;
    while (mira->visible() && mira->position().distance_to(gate) > 40) {
        play.put(mira->position() + Vec2(0, 40));
        play.wait(0.1);
    }
    play.put(gate + Vec2(0, 150));
    ASSERT_TRUE(mira->visible()) << "she is still there while he watches";
    play.world->hud->world_tapped.emit(mira->rect().center());
    for (int i = 0; i < 1200 && !play.world->popups->shown(); i++)
        Arena::step();
    EXPECT_FALSE(mira->visible());
    EXPECT_FALSE(play.world->popups->shown());
    EXPECT_FALSE(play.world->hud->auto_walking());
}

// The woman who mends nets tells her name, and is shown with it from then on.
TEST(Story, PersonIsShownByNameAfterTellingIt) {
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

// A second hero skips dialogues that the first has read, so such a dialogue closes when it opens.
TEST(Story, GameContinuesAfterADialogueThatClosesAtOnce) {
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

// The boss and the hero kill each other. The boss's last words, or the ending, wait until the hero has revived.
TEST(Story, EndingWaitsUntilTheHeroHasRevived) {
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

// The hero leaves during the gathering for the last ending, and triggers another ending. The
// gathering still waits for him.
TEST(Story, SecondEndingDoesntReplaceTheFirst) {
    Play play("wangmen", 60);
    SaveManager::get().progress()["ending_due"] = "gathering";
    play.world->go_to("tide_altar");
    play.world->endings->boss_died("tide_lord", 0);
    for (int i = 0; i < 30 && play.region() != "roofs"; i++) {
        play.wait(0.5);
        play.listen();
    }
    ASSERT_EQ(play.region(), "roofs");
    play.world->go_to("wangmen");
    play.wait(2);
    EXPECT_TRUE(play.world->townsfolk->is_gathering());
}

// An ending takes the hero to a town. If he has already gone on to the next boss, it must wait, or
// he would lose that fight.
TEST(Story, EndingWaitsWhileTheHeroFightsTheNextBoss) {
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

// The story takes him away before he can pick up the boss's loot.
TEST(Story, BossLootFollowsAHeroWhomTheStoryMoves) {
    for (auto [region, quest, town] : {std::tuple<Id, Id, Id>{"gate_inside", "walk_in", "wangmen"},
                                       {"tide_altar", "ebb", "roofs"},
                                       {"shelter", "the_dawn", "hearth"}}) {
        SCOPED_TRACE(region.text());
        Play play(region, 60);
        play.story(quest);
        auto items = [&] {
            return int(Items::bag_items().size()) +
                   int(std::ranges::count_if(play.world->level->loot->children(), [](Node* node) {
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

// A hero who has opened the abyss plays the late acts at its difficulty. Their endings are shown there as well.
TEST(Story, EndingsOfLateActsAlsoPlayInTheAbyss) {
    for (auto [region, quest] : {std::pair<Id, Id>{"tide_altar", "ebb"}, {"shelter", "the_dawn"}}) {
        SCOPED_TRACE(region.text());
        Play play("town", 50);
        play.record["tier"] = play.record["tier_open"] = Tiers::ABYSS;
        play.hero->invulnerable = true;
        play.story(quest);
        play.world->go_to(region);
        EXPECT_TRUE(play.world->level->onlooker);
        play.slay(play.world->level->boss);
        Arena::run(3);
        EXPECT_TRUE(dynamic_cast<DialogBox*>(play.world->popups->shown()));
    }
}

// A person who joins the last fight of an act isn't in the town at the same time. After the victory
// she stays in the town, even when the fight is repeated.
TEST(Story, PersonAtTheLastFightIsntInTownAsWell) {
    for (auto [region, quest, who] :
         {std::tuple<Id, Id, Id>{"tide_altar", "ebb", "mira"}, {"shelter", "the_dawn", "grisha"}})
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

// The tracker always shows the quests that can be done in this land, whatever others there are.
TEST(Story, TrackerAlwaysShowsTheQuestsOfThisLand) {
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

    // The cave beside a land belongs to it, even if the hero has cleared it before.
    for (const char* quest : {"stubborn_dog", "obsidian_song"})
        Quests::set_state(quest, "active");
    Quests::set_flag("dog");
    SaveManager::get().progress().open_list("sides_done").add("slag_sea");
    play.world->go_to("slag_sea");
    EXPECT_NE(text.find("· 没有词的歌"), std::string::npos) << text;
}

// The golden arrow points to quest objects that stand there. Objects on the ground have a pink arrow.
TEST(Story, TrackerNamesTheArrowsToAMissingPart) {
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

// The arrow that shows the way is green. In the last block it is red and leads to the remaining monsters.
TEST(Story, TrackerNamesTheColourOfTheVisibleArrow) {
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

// Props must not cover the items that the hero has to find for quests, such as letters and bottles.
TEST(Story, QuestItemsArentHiddenByProps) {
    Play play("mud_flats", 50);
    for (Id region : {"mud_flats", "ash_slope", "cliff_road", "lower_canals", "wind_gap"}) {
        play.world->go_to(region);
        const Level& level = *play.world->level;
        int found = 0;
        for (Node* node : level.loot->children())
            if (auto* item = dynamic_cast<QuestItem*>(node)) {
                found++;
                EXPECT_FALSE(InSight::covered(item->position(), level.actors))
                    << region.text() << ": " << item->title();
            }
        EXPECT_GT(found, 0) << region.text();
    }
}

// The shelf in the study is as wide as a house is high. A hero who fights behind it must stay visible.
TEST(Story, LargeQuestObjectsBecomeTransparentInFrontOfTheHero) {
    Play play("manor_3", 50);
    const auto things = play.world->level->actors->children_copy();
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

// After the night has ended, a town has another light, and no lamps behind its windows.
TEST(Story, TownsGetDaylightWhenTheNightEnds) {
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

// A late act begins with its story. If it is interrupted, it is told again the next time.
TEST(Story, InterruptedIntroductionOfAnActIsRepeated) {
    Play play("town", 60);
    play.story();
    auto set_out = [&] {
        play.world->open_waypoints();
        dynamic_cast<WaypointList*>(play.world->popups->shown())->travel.emit("reef_beach", 0);
        Arena::step(2);
        return dynamic_cast<IntroNarration*>(play.world->popups->shown());
    };
    ASSERT_TRUE(set_out());
    play.world->popups->close();  // as when the phone ends the game
    IntroNarration* story = set_out();
    ASSERT_TRUE(story);
    story->finished.emit();
    Arena::step(2);
    EXPECT_EQ(play.region(), "reef_beach");
    play.world->go_to("town");
    EXPECT_FALSE(set_out());
}

TEST(Story, GameStaysPausedUntilBothPagesAreRead) {
    Play play;
    for (const char* page : {"第一页", "第二页"})
        play.world->popups->show_page(page, "……");
    play.wait(0.5);
    for (int page = 1; page <= 2; page++) {
        EXPECT_TRUE(tree().paused) << page;
        auto* shown = dynamic_cast<PageNotice*>(play.world->popups->shown());
        ASSERT_TRUE(shown) << page;
        shown->closed.emit();
    }
    EXPECT_FALSE(tree().paused);
}

// Quest items only drop in the story. In the nightmares the hero isn't sent there for them.
TEST(Story, KillsInNightmaresDontCountForQuests) {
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

}  // namespace
