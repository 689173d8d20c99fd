#include "tests/play.h"

#include "engine/app/app.h"
#include "game/actors/allies/merc.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/monsters/boss.h"
#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/core/progression.h"
#include "game/core/settings.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/quests/quests.h"
#include "game/trade/shop.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/ui/screens/death_screen.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/offers.h"
#include "game/world/loot/spoils.h"
#include "game/world/people/companions.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/story/quest_things.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/sealed_chest.h"
#include "game/world/things/shrine.h"
#include "game/world/things/town_portal.h"

#include <gtest/gtest.h>

#include <map>

// Tests rewards by what they change in the hero's record.
namespace {

struct RewardPlay : Play {
    using Play::Play;

    Monster* beside(Id kind, int level) {
        return world->population->place(world->level, kind, hero->position() + Vec2(30, 0), level);
    }
    // Returns the items on the ground and removes them.
    std::vector<DropEntry> take_drops() {
        std::vector<DropEntry> all;
        for (Node* node : world->level->loot->children_copy())
            if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->is_freeing()) {
                all.push_back(loot->drop);
                loot->free_now();
            }
        return all;
    }
    int gold() { return record.whole("gold"); }
    // Accepts the quest for the hero and records that everything it asks for is done.
    void fulfil(Id quest) {
        Quests::set_state(quest, "active");
        for (const Value& need : Quests::def(quest).list("need")) {
            Id kind = need.list().get(0).id(), what = need.list().get(1).id();
            if (kind == "boss")
                SaveManager::get().progress().open_list("boss_kills").add(what);
            else if (kind == "flag")
                Quests::set_flag(what);
            else if (what == "diary")
                for (int page = 0; page < QuestDefs::PAGES().size(); page++)
                    Quests::add_page(page);
            else
                Quests::add_item(what, need.list().get(2).whole(1));
        }
    }
};

int items_of(const std::vector<DropEntry>& drops, int least_quality) {
    return int(std::ranges::count_if(
        drops, [=](const DropEntry& drop) { return drop.item && drop.item->q >= least_quality; }));
}

}  // namespace

// A shaman can raise the same imps again and again. Only the first kill is rewarded.
TEST(Rewards, RevivedMonsterIsRewardedOnce) {
    RewardPlay play("wilds", 5);
    play.hero->invulnerable = true;
    Monster* imp = play.beside("imp", 5);
    for (size_t pockets : {1, 0}) {
        int before = play.record.whole("exp");
        play.slay(imp);
        auto bodies = Combat::fresh_corpses(imp->position(), 50);
        EXPECT_EQ(bodies.size(), pockets);
        EXPECT_EQ(play.record.whole("exp") > before, pockets > 0);
        for (auto& body : bodies)
            body->searched = true;
        imp->revive();
        play.wait(2);
        ASSERT_FALSE(imp->dead);
    }
}

TEST(Rewards, BlessingsRaiseExperienceFindAndDamageForATime) {
    RewardPlay play("wilds", 60);
    play.hero->invulnerable = true;
    auto learned = [&] {
        int before = play.record.whole("exp");
        play.slay(play.beside("imp", 60));
        return play.record.whole("exp") - before;
    };
    double plain = learned(), find = play.world->spoils->magic_find();
    ASSERT_GT(plain, 20);

    play.world->blessings->shrine_buff = {"exp", 100};
    EXPECT_NEAR(learned(), plain * 1.5, 1);
    play.world->blessings->shrine_buff = {};
    play.record["altar_left"] = Blessings::ALTAR_TIME;
    play.world->blessings->refresh_stats();
    EXPECT_NEAR(learned(), plain * Blessings::ALTAR_EXP, 1);
    EXPECT_EQ(play.world->spoils->magic_find(), find + Blessings::ALTAR_MF);
    play.record["altar_left"] = 0;
    play.world->blessings->refresh_stats();
    play.record["tier"] = 1;
    play.record["bonus_maps"] = List{"wilds"};
    EXPECT_NEAR(learned(), plain * Tiers::BONUS_EXP, 1);
    EXPECT_EQ(play.world->spoils->magic_find(), find + Tiers::BONUS_MF);

    for (Id slot : {"weapon", "offhand"})
        Items::state().equipped.set(slot, Items::make("sword_1", 0, 60, Items::rng()));
    play.world->blessings->refresh_stats();
    double first = play.hero->weapon.dmg.y, both = play.hero->hand_avg(), spell = play.hero->spell_avg();
    auto expect_stronger = [&](double by) {
        EXPECT_NEAR(play.hero->weapon.dmg.y, first * by, 0.01);
        EXPECT_NEAR(play.hero->hand_avg(), both * by, 0.01);
        EXPECT_NEAR(play.hero->spell_avg(), spell * by, 0.01);
    };
    play.record["power_left"] = Blessings::POWER_TIME;
    play.world->blessings->refresh_stats();
    expect_stronger(Blessings::POWER_MULT);
    play.record["power_left"] = 0;
    play.world->blessings->shrine_buff = {"damage", 1};
    play.world->blessings->refresh_stats();
    expect_stronger(1.3);
    play.wait(1.1);
    expect_stronger(1);  // the blessing has ended
}

TEST(Rewards, NoExperienceShrineAtTheHighestLevel) {
    for (int level : {30, Progression::MAX_LEVEL}) {
        RewardPlay play("wilds", level);
        play.hero->invulnerable = true;
        play.alone();
        int taught = 0;
        for (int i = 0; i < 40; i++) {
            auto* shrine = new Shrine;
            shrine->set_position(play.hero->position());
            play.world->level->shrines = {play.world->level->actors->add_child(shrine)};
            play.wait(0.05);
            ASSERT_GT(play.world->blessings->shrine_buff.left, Shrine::DURATION - 1);
            taught += play.world->blessings->shrine_buff.kind == "exp"_id;
        }
        EXPECT_EQ(taught > 0, level < Progression::MAX_LEVEL);
    }
}

TEST(Rewards, LevelUpHealsAndSavesAtOnce) {
    RewardPlay play("wilds", 5);
    play.hero->invulnerable = true;
    play.record["exp"] = Progression::exp_to_next(5) - 1;
    play.hero->life = 1;
    play.slay(play.beside("imp", 5));
    EXPECT_EQ(play.hero->life, play.hero->max_life);
    EXPECT_EQ(SaveManager::get().load_character(SaveManager::id_of(play.record)).whole("level"), 6);
}

TEST(Rewards, LevelUpUpdatesTheQuestTracker) {
    RewardPlay play("wilds", 44);
    play.hero->invulnerable = true;
    play.story("walk_in");
    Quests::set_state("walk_in", "done");
    for (Id town : {"duanqiao", "xuantie", "wangmen"})
        SaveManager::get().activate_waypoint(town);
    play.world->quest_update();
    const std::string& told = play.world->hud->bars->quest_text;
    EXPECT_NE(told.find("到 45 级开放"), told.npos) << told;
    play.record["exp"] = Progression::exp_to_next(44) - 1;
    play.slay(play.beside("imp", 44));
    Arena::step(2);
    EXPECT_EQ(told.find("到 45 级开放"), told.npos) << told;
}

TEST(Rewards, BossesAndNamedMonstersDropBetterItems) {
    RewardPlay play("gate_inside", 40);
    play.hero->invulnerable = true;
    for (int i = 0; i < 4; i++) {
        Monster* named = play.beside("imp", 30);
        named->set_mark("unique", "灰牙");
        play.take_drops();
        play.slay(named);
        EXPECT_GE(items_of(play.take_drops(), 2), 1) << "named monsters drop a rare item";
    }

    // A boss that hasn't dropped a unique or set piece for long drops both, and much gold.
    play.record["boss_pity"] = Dict{{"set", 50}, {"unique", 50}};
    play.slay(play.world->level->boss);
    std::vector<DropEntry> drops = play.take_drops();
    int gold = 0, uniques = 0, pieces = 0;
    for (const DropEntry& drop : drops) {
        gold += drop.type == DropEntry::GOLD ? drop.amount : 0;
        uniques += drop.item && drop.item->q == 3;
        pieces += drop.item && drop.item->q == 4;
    }
    EXPECT_GE(gold, Spoils::kill_gold(true, 0));
    EXPECT_GE(uniques, 1);
    EXPECT_GE(pieces, 1);
    EXPECT_EQ(play.record.dict("boss_pity").whole("set"), 0);

    // Searching a corpse gives what such a monster drops.
    int found = 0;
    for (int i = 0; i < 5; i++) {
        Combat::searched.emit({.pos = play.hero->position(), .kind = "imp", .level = 30, .tier = "elite"});
        found += items_of(play.take_drops(), 0);
    }
    EXPECT_GE(found, 3);
}

TEST(Rewards, AutomaticPickupCountsGoldAndPotionsCorrectly) {
    RewardPlay play("wilds", 20);
    play.hero->invulnerable = true;
    play.record["potions"] = Shop::POTION_MAX - 1;
    play.hero->stats->gold_find = 50;
    int before = play.gold();
    play.world->spoils->drop_loot(
        {{.type = DropEntry::GOLD, .amount = 100}, {.type = DropEntry::POTION}, {.type = DropEntry::POTION}},
        play.hero->position() + Vec2(40, 0));
    play.wait(2);
    EXPECT_EQ(play.gold(), before + 150);
    EXPECT_EQ(Shop::potions(), Shop::POTION_MAX);
    for (Node* node : play.world->level->loot->children())
        EXPECT_GT(static_cast<GroundLoot*>(node)->distance_to(play.hero), GroundLoot::PICK)
            << "an item that he can't pick up stays where it is";
    EXPECT_EQ(play.take_drops().size(), 1u) << "there is no room for the second item";
    play.record["gold"] = 5e9;  // more than an `int` can hold
    play.world->spoils->drop_loot({{.type = DropEntry::GOLD, .amount = 100}}, play.hero->position());
    play.wait(2);
    EXPECT_EQ(play.record.num("gold"), 5e9 + 150);

    Random random(1);
    play.world->spoils->drop_unique_gift("u_ladle", random);
    play.wait(2);
    play.world->hud->pickup_pressed.emit();
    EXPECT_TRUE(SaveManager::get().profile.dict("codex").has("u_ladle"));
}

// He drinks a potion and opens his bag before the next tick.
TEST(Rewards, PotionDrunkRightBeforeOpeningTheBagIsUsedUp) {
    RewardPlay play("wilds", 20);
    play.record["potions"] = 2;
    Arena::step(2);
    play.hero->life = 1;
    play.hero->request_potion();
    Arena::step();
    EXPECT_EQ(Shop::potions(), 1);
    play.world->open_inventory();
    play.world->popups->close();
    EXPECT_EQ(Shop::potions(), 1);
}

// In town his potions are refilled at the merchant's price, including his discount.
TEST(Rewards, TownRefillsPotionsAtTheMerchantsPrice) {
    RewardPlay play("wilds", 20);
    int full = Shop::potion_price();
    Quests::set_state("apprentice", "done");
    int price = Shop::potion_price();
    EXPECT_NEAR(price, full * 0.9, 0.51);
    play.record["gold"] = 5 * price + 1;
    play.record["potions"] = Shop::POTION_MAX - 3;
    play.world->go_to("town");
    EXPECT_EQ(Shop::potions(), Shop::POTION_MAX);
    EXPECT_EQ(play.gold(), 2 * price + 1);
}

// He drinks his last potion but one and goes home, where his potions are refilled. The offer of a
// video for potions must then disappear.
TEST(Rewards, PotionOfferDisappearsWhenPotionsAreFull) {
    RewardPlay play("wilds", 20);
    play.record["gold"] = 100'000;
    for (int potions : {2, 1}) {
        play.record["potions"] = potions;
        Arena::step(2);
    }
    EXPECT_TRUE(play.button("◆ 看广告 · 药水补满"));
    play.town_portal();
    EXPECT_EQ(Shop::potions(), Shop::POTION_MAX);
    EXPECT_FALSE(play.button("◆ 看广告 · 药水补满"));

    GameConfig::ads_enabled = true;  // his portal takes him home before the video begins
    play.use_door(play.world->level->portal->position());
    for (int potions : {2, 1}) {
        play.record["potions"] = potions;
        Arena::step(2);
    }
    play.press("◆ 看广告 · 药水补满");
    play.world->go_to("town");
    Gg::answer(true);
    GameConfig::ads_enabled = false;
    EXPECT_EQ(Gg::left_today("potion_refill"), 3);
}

// A portal can take the hero home right after the boss fight. If he died with the boss, the screen
// that leads home pauses the game. The boss's loot that hasn't dropped yet follows him.
TEST(Rewards, BossLootFollowsAHeroWhoGoesHomeEarly) {
    for (auto [region, falls] : {std::pair<Id, bool>{"tusk_den", false}, {"tusk_den", true}, {"echo_gate", true}}) {
        SCOPED_TRACE(region.text());
        RewardPlay play(region, 20);
        auto things = [&play] {  // without gold, which he picks up automatically
            return std::ranges::count_if(play.world->level->loot->children(), [](Node* node) {
                auto* loot = dynamic_cast<GroundLoot*>(node);
                return loot && !loot->auto_pickup();
            });
        };
        play.hero->invulnerable = true;
        play.put(play.world->level->boss->position() + Vec2(30, 0));
        play.wait(0.2);
        if (falls) {
            play.hero->life = 0;
            play.hero->die();
        }
        play.slay(play.world->level->boss);
        Arena::run(1.2);
        auto left = things();
        ASSERT_GT(left, 0);
        if (falls)
            dynamic_cast<DeathScreen*>(play.world->popups->shown())->revive_pressed.emit();
        else
            play.world->hud->world_tapped.emit(play.world->level->clear_portal->position());
        Arena::run(0.5);
        EXPECT_TRUE(play.world->level->town);
        EXPECT_EQ(things(), left);
    }
}

// The offer of the boss also stays when he drinks while its loot is still falling.
TEST(Rewards, BossOfferStaysWhenPotionsRunLow) {
    RewardPlay play("tusk_den", 20);
    play.hero->invulnerable = true;
    play.record["potions"] = 2;
    play.put(play.world->level->boss->position());
    play.wait(0.2);
    play.slay(play.world->level->boss);
    play.wait(0.5);
    play.record["potions"] = 1;
    play.wait(0.5);
    EXPECT_NE(play.world->hud->offer_text().find("獠牙"), std::string::npos) << play.world->hud->offer_text();
}

// If the player taps the offer while another video is loading, it is still there afterwards.
TEST(Rewards, BossOfferStaysWhileAnotherVideoLoads) {
    RewardPlay play("tusk_den", 20);
    play.hero->invulnerable = true;
    play.slay(play.world->level->boss);
    GameConfig::ads_enabled = true;
    Gg::watch("potion_refill", play.world, [](bool) {});
    play.press("◆ 看广告 · 獠牙的额外奖励");
    Gg::answer(false);
    GameConfig::ads_enabled = false;
    EXPECT_TRUE(play.button("◆ 看广告 · 獠牙的额外奖励"));
}

// If the player taps another offer while a video is loading, a message explains why nothing happens.
TEST(Rewards, OfferSaysThatAnotherVideoIsLoading) {
    RewardPlay play("wilds", 20);
    std::string said;
    play.world->hud->toast_shown.connect(play.world, [&](const std::string& text) { said = text; });
    for (int potions : {2, 1}) {
        play.record["potions"] = potions;
        Arena::step(2);
    }
    GameConfig::ads_enabled = true;
    Gg::watch("altar", play.world, [](bool) {});
    play.press("◆ 看广告 · 药水补满");
    EXPECT_EQ(said, "正在放别的广告，没有补药水");
    Gg::answer(false);
    GameConfig::ads_enabled = false;
}

// Each quest that is handed in to a person in a town pays exactly what its row promises, once.
TEST(Rewards, EveryQuestGivesItsPromisedReward) {
    RewardPlay play("town", 60);
    play.hero->invulnerable = true;
    std::map<Id, std::vector<Id>> by_town;
    for (const auto& [id, value] : QuestDefs::QUESTS()) {
        Quests::set_state(id, "done");
        if (value.dict().has("reward") && value.dict().has("turn_in"))
            by_town[Quests::quest_town(id)].push_back(id);
    }
    int paid = 0;
    for (auto& [town, quests] : by_town) {
        play.world->go_to(town);
        play.listen();
        for (Id quest : quests) {
            SCOPED_TRACE(quest.text());
            Dict record = Quests::def(quest), reward = record.dict("reward");
            Id who = record.id("turn_in");
            if (!play.world->level->npc(who) || who == "rowan"_id)  // he would take the hero away by boat
                continue;
            play.fulfil(quest);
            play.wait(0.6);  // people appear and leave with the story
            play.world->blessings->refresh_stats();
            auto firm = [&] { return play.hero->stats->res.num("fire") + play.hero->stats->res_over.num("fire"); };
            double life = play.hero->max_life, res = firm();
            play.record["exp"] = 0;  // so that he doesn't reach a new level in between
            int gold = play.gold(), points = play.record.whole("skill_points"),
                gifts = play.record.list("gifts").size();
            play.take_drops();
            play.talk(who);
            play.record.erase("socket_guide");  // otherwise every alchemist would offer that lesson first
            ASSERT_TRUE(Quests::done(quest));
            EXPECT_EQ(play.gold() - gold,
                      reward.has("gold") ? Progression::price(reward.num("gold"), 60) : reward.whole("gold_flat"));
            EXPECT_EQ(play.record.whole("exp"),
                      std::round(reward.num("exp") * Progression::exp_kill(60)) + reward.whole("exp_flat"));
            EXPECT_EQ(play.record.whole("skill_points") - points, reward.whole("skill"));
            EXPECT_EQ(play.hero->max_life > life, reward.has("life"));
            EXPECT_EQ(firm() > res, reward.has("res"));
            EXPECT_EQ(play.record.list("gifts").size() - gifts, reward.has("weapon") + reward.has("unique"));
            EXPECT_EQ(items_of(play.take_drops(), 1), reward.has("weapon") + reward.has("unique"));
            paid++;
        }
    }
    EXPECT_GT(paid, 30);
}

// The first quests of the story pay fixed amounts, whatever the hero's level.
TEST(Rewards, FirstQuestsGiveFixedRewards) {
    struct Case {
        Id quest;
        std::string told;  // beginning of the message
        int gold = 0, exp = 0, points = 0, firm = 0;
        std::vector<Id> materials = {};
        int gifts = 0, bagged = 0, life = 0;
    };
    const std::vector<Case> CASES = {
        {.quest = "tusk",
         .told = "任务完成：三十只碗 · 一把魔法武器、300 金币、200 经验",
         .gold = 300,
         .exp = 200,
         .gifts = 1},
        {.quest = "gravedigger",
         .told = "任务完成：埋错了人 · 符文「烬」「霆」、300 金币、200 经验",
         .gold = 300,
         .exp = 200,
         .materials = {"rune_ember", "rune_thunder"}},
        {.quest = "notes",
         .told = "任务完成：炼金师的笔记 · 炼金台全部配方解锁、魔法精华 ×1、",
         .materials = {"ess_magic"},
         .bagged = 1},
        {.quest = "sigil", .told = "圣徽拼上了，圣堂的门开了 · 全抗性 +10%（永久）", .firm = 10},
        {.quest = "queen", .told = "任务完成：今天轮到谁 · 技能点 +1", .points = 1},
        {.quest = "nun", .told = "支线完成：安娜 · 生命 +24（永久", .life = 24},
    };
    RewardPlay play("town", 20);
    std::vector<std::string> told;
    play.world->hud->toast_shown.connect(play.world, [&](const std::string& text) { told.push_back(text); });
    for (const auto& [id, value] : QuestDefs::QUESTS())
        Quests::set_state(id, "done");
    for (const Case& c : CASES) {
        SCOPED_TRACE(c.quest.text());
        Items::bag(0).clear();
        Items::state().materials.clear();
        play.fulfil(c.quest);
        play.world->blessings->refresh_stats();
        int gold = play.gold(), exp = play.record.whole("exp"), points = play.record.whole("skill_points"),
            gifts = play.record.list("gifts").size();
        auto firm = [&] { return play.hero->stats->res.num("fire") + play.hero->stats->res_over.num("fire"); };
        auto life = [&] { return play.hero->stats->sum.num("life_max"); };
        double before = firm(), lived = life();
        told.clear();
        if (Id who = Quests::def(c.quest).id("turn_in"))
            play.talk(who);
        else
            play.world->quest_update();
        ASSERT_TRUE(Quests::done(c.quest));
        EXPECT_TRUE(std::ranges::any_of(told, [&](const std::string& text) { return text.starts_with(c.told); }))
            << testing::PrintToString(told);
        EXPECT_EQ(play.gold() - gold, c.gold);
        EXPECT_EQ(play.record.whole("exp") - exp, c.exp);
        EXPECT_EQ(play.record.whole("skill_points") - points, c.points);
        EXPECT_EQ(firm() - before, c.firm);
        EXPECT_EQ(std::round(life() - lived), c.life);
        EXPECT_EQ(play.record.list("gifts").size() - gifts, c.gifts);
        EXPECT_EQ(Items::bag(0).size(), size_t(c.bagged));
        for (Id material : c.materials)
            EXPECT_EQ(Items::material_count(material), 1);
        EXPECT_EQ(Items::state().materials.size(), c.materials.size());
    }
}

TEST(Rewards, QuestsPromiseNoExperienceAtTheHighestLevel) {
    RewardPlay play("town", Progression::MAX_LEVEL);
    std::string told;
    play.world->hud->toast_shown.connect(play.world, [&](const std::string& text) { told += text + "\n"; });
    for (const auto& [id, value] : QuestDefs::QUESTS())
        Quests::set_state(id, "done");
    ASSERT_TRUE(Quests::def("ledger").dict("reward").has("exp"));
    play.fulfil("ledger");
    play.talk(Quests::def("ledger").id("turn_in"));
    EXPECT_NE(told.find("金币"), told.npos) << told;
    EXPECT_EQ(told.find("经验"), told.npos) << told;
}

// The item filter hides items that anybody can find, but not rewards.
TEST(Rewards, ItemFilterDoesntHideQuestRewards) {
    RewardPlay play("town", 20);
    Settings::values.set("show_blue", 1);
    play.fulfil("tusk");
    play.talk(Quests::def("tusk").id("turn_in"));
    EXPECT_EQ(play.record.list("gifts").size(), 1);
    play.wait(3);
    EXPECT_EQ(play.record.list("gifts").size(), 0) << "the reward went into his bag automatically";
}

// Without videos, every offer pays at once.
TEST(Rewards, VideosGiveTheirPromisedReward) {
    RewardPlay play("tusk_den", 40);
    play.hero->invulnerable = true;
    Offers& offers = *play.world->offers;
    auto choose = [&](size_t action) {
        auto* box = dynamic_cast<DialogBox*>(play.world->popups->shown());
        ASSERT_TRUE(box);
        box->pick(box->options.at(action));
        Arena::step(2);
    };
    Boss* tusk = play.world->level->boss;
    play.slay(tusk);
    int gold = play.gold(), essences = Items::material_count("ess_magic");
    play.press("◆ 看广告 · 獠牙的额外奖励");
    play.press("多领一份");
    EXPECT_EQ(play.gold(), gold + Progression::price(4, 40));
    EXPECT_EQ(Items::material_count("ess_magic"), essences + 2);
    play.record["boss_pity"] = Dict{{"set", 50}, {"unique", 50}};
    play.take_drops();
    offers.boss_died(tusk);
    play.press("◆ 看广告 · 獠牙的额外奖励");
    play.press("保底+1");
    EXPECT_EQ(items_of(play.take_drops(), 3), 2);

    auto* chest = new SealedChest;
    chest->ilvl = 40;
    play.world->level->sealed = play.world->level->actors->add_child(chest);
    offers.open_sealed();
    play.world->level->sealed = nullptr;  // he leaves before the video ends
    choose(0);
    EXPECT_EQ(Gg::left_today("sealed_chest"), 3);
    play.world->level->sealed = chest;
    offers.open_sealed();
    play.hero->dead = true;  // he has died before the video ends
    choose(0);
    play.hero->dead = false;
    EXPECT_TRUE(play.world->level->sealed) << "what it held would have been lost";
    offers.open_sealed();
    choose(0);
    EXPECT_GE(items_of(play.take_drops(), 2), 1);

    offers.open_altar();
    choose(0);
    EXPECT_NEAR(Blessings::altar_left(), Blessings::ALTAR_TIME, 0.1);
    offers.open_altar();
    choose(1);
    EXPECT_NEAR(Blessings::power_left(), Blessings::POWER_TIME, 0.1);

    play.record["potions"] = 2;
    Arena::step(2);
    play.record["potions"] = 1;
    Arena::step(2);
    play.press("◆ 看广告 · 药水补满");
    EXPECT_EQ(Shop::potions(), Shop::POTION_MAX);

    offers.power_gained(10);
    play.press("◆ 看广告 · 深渊之力");
    EXPECT_EQ(SaveManager::get().power_free_exact(), 5);
}

// The fight pauses while the player reads whether he wants to watch a video.
TEST(Rewards, FightPausesWhileAVideoIsOffered) {
    RewardPlay play("wilds", 10);
    GameConfig::ads_enabled = true;
    auto& popups = *play.world->popups;
    VirtualJoystick* stick = play.world->hud->joystick;
    auto ask = [&] { EXPECT_TRUE(Gg::watch("altar", play.world, [](bool) {})); };
    auto open = [&] {
        popups.show_page("海报", "今晚有雨");
        Arena::step(60);
    };

    App::input({.kind = InputEvent::TOUCH_DOWN, .finger = 0, .position = stick->home + Vec2(30, 0)});
    ASSERT_TRUE(stick->active);
    ask();
    EXPECT_TRUE(tree().paused);
    EXPECT_FALSE(stick->active) << "the stick is released while the question is open";
    popups.close();  // a popup below the question closes meanwhile
    EXPECT_TRUE(tree().paused);
    Gg::answer(false);
    EXPECT_FALSE(tree().paused);

    ask();
    open();  // a popup opens below the question
    ASSERT_TRUE(popups.shown());
    Gg::answer(false);
    EXPECT_TRUE(tree().paused);
    popups.close();
    EXPECT_FALSE(tree().paused);
    GameConfig::ads_enabled = false;
}

// The relics of his ancestors are in four lands. Together they make one weapon.
TEST(Rewards, LastRelicCompletesTheWeapon) {
    RewardPlay play("wilds", 30);
    play.hero->invulnerable = true;
    for (int piece = 0; piece < QuestDefs::CHAIN_PIECES; piece++) {
        EXPECT_EQ(play.record.list("gifts").size(), 0);
        QuestThings::put_item(play.world->level, "relic", play.hero->position(), play.hero)->set_mark("relic", piece);
        play.wait(2);
        play.listen();
        EXPECT_EQ(play.record.list("relics").size(), piece + 1);
    }
    EXPECT_EQ(play.record.list("gifts").size(), 1);
}

// A dead mercenary stays dead until the player pays for him.
TEST(Rewards, DeadMercenaryReturnsOnlyWhenPaidFor) {
    RewardPlay play("wilds", 20);
    play.record["gold"] = 100'000;
    ASSERT_EQ(MercDefs::hire(MercDefs::KINDS[0].id), "");
    play.world->blessings->refresh_stats();
    ASSERT_TRUE(play.world->companions->merc);
    play.world->companions->merc->die();
    play.wait(0.5);
    play.world->go_to("town");
    EXPECT_FALSE(play.world->companions->merc && !play.world->companions->merc->dead);
    int gold = play.gold();
    EXPECT_EQ(MercDefs::revive(), "");
    EXPECT_EQ(play.gold(), gold - MercDefs::revive_cost(20));
    play.world->blessings->refresh_stats();
    EXPECT_TRUE(play.world->companions->merc && !play.world->companions->merc->dead);
}

// The kill that clears the land may give a new level, which raises the mercenary's price. The
// player pays the price on the button.
TEST(Rewards, RevivingAMercenaryCostsTheShownPrice) {
    RewardPlay play("tusk_den", 20);
    play.record["gold"] = 100'000;
    ASSERT_EQ(MercDefs::hire(MercDefs::KINDS[0].id), "");
    play.world->blessings->refresh_stats();
    play.world->companions->merc->die();
    play.record["exp"] = Progression::exp_to_next(20) - 1;
    play.slay(play.world->level->boss);
    ASSERT_EQ(play.record.whole("level"), 21);
    Button* button = play.button("复活雇佣兵");
    ASSERT_TRUE(button);
    std::string told = button->text();
    int gold = play.gold();
    button->pressed.emit();
    EXPECT_EQ(told, "复活雇佣兵 · " + UiKit::gold_text(gold - play.gold()) + " 金币");
    EXPECT_FALSE(play.button("复活雇佣兵"));
}
