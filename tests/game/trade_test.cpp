#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/main/game.h"
#include "game/quests/quests.h"
#include "game/trade/alchemy.h"
#include "game/trade/blackjack.h"
#include "game/trade/gamble.h"
#include "game/trade/shop.h"

#include <gtest/gtest.h>

// Tests buying, crafting and gambling without screens. The screens have tests of their own.
namespace {

// A berserker of level 30 with 100,000 gold.
class Trade : public testing::Test {
protected:
    Random rng{1};

    void SetUp() override {
        Game::reset();
        hero() = SaveManager::get().make_character("甲", "berserker");
        hero()["level"] = 30;
        hero()["gold"] = 100'000;
        Items::state().equipped.clear();
        Quests::set_state("notes", "done");
    }
    void TearDown() override { Game::reset(); }

    static Dict& hero() { return SaveManager::get().current; }
    ItemRef bag(Id base, int quality) {
        ItemRef item = Items::make(base, quality, 20, rng);
        Items::bag_add(item);
        return item;
    }
    static void fill_bags() {
        Random random(1);
        while (!Items::bag_full())
            Items::bag_add(Items::make("belt_1", 0, 1, random));
    }
};

}  // namespace

TEST_F(Trade, RefusedPurchasesCostNothing) {
    Shop::refresh_stock();
    ItemRef good = Shop::stock()[0].item, sold = bag("axe_1", 2);
    int price = Shop::stock()[0].price, worth = Items::sell_price(*sold);
    Shop::sell({sold});
    hero()["gold"] = 0;
    EXPECT_EQ(Shop::buy(good), "金币不够，还差 " + Purse::text(price));
    EXPECT_EQ(Shop::buy_back(sold), "金币不够，还差 " + Purse::text(worth));
    EXPECT_EQ(Gamble::play(0).refused, "金币不够，还差 " + Purse::text(Gamble::part_price(0)));
    hero()["potions"] = 15;
    EXPECT_EQ(Shop::buy_potions(Shop::POTION_MAX), "金币不够，还差 " + Purse::text(5 * Shop::potion_price()));
    hero()["potions"] = Shop::POTION_MAX;
    EXPECT_EQ(Shop::buy_potions(1), "药水已经满了");

    fill_bags();
    hero()["gold"] = 100'000;
    EXPECT_EQ(Shop::buy(good), "背包满了");
    EXPECT_EQ(Shop::buy_back(sold), "背包满了");
    EXPECT_EQ(Gamble::play(0).refused, "背包满了，先清理背包");
    EXPECT_EQ(Purse::gold(), 100'000);
    EXPECT_EQ(Shop::stock()[0].item, good);

    Items::bag(0).pop_back();
    EXPECT_EQ(Shop::buy(good), "");
    EXPECT_EQ(Purse::gold(), 100'000 - price);
    EXPECT_NE(Shop::buy(good), "") << "he has already bought it";
}

TEST_F(Trade, GamblerGivesTheChosenKindNearTheHerosLevel) {
    for (int level : {1, 30})
        for (int part = 0; part < int(Gamble::PARTS.size()); part++) {
            hero()["level"] = level;
            Gamble::give_free();
            Gamble::Won won = Gamble::play(part);
            if (!won.item)
                continue;  // there are no amulets for the first level
            EXPECT_EQ(won.item->slot, Gamble::PARTS[size_t(part)].slot);
            EXPECT_GE(won.item->q, 1);
            EXPECT_GE(won.item->ilvl, std::max(1, level - Gamble::LEVEL_SPREAD));
            EXPECT_LE(won.item->ilvl, level + Gamble::LEVEL_SPREAD);
            EXPECT_FALSE(Gamble::free());
        }
}

TEST_F(Trade, GambledItemsAreAddedToTheCodex) {
    ItemRef won;
    while (!won || won->q < 3) {
        Items::bag(0).clear();
        Gamble::give_free();
        won = Gamble::play(8).item;
    }
    EXPECT_TRUE(SaveManager::get().profile.dict("codex").has(won->unique_id ? won->unique_id : won->set_piece));
}

TEST_F(Trade, ShownGamblingOddsAreTrue) {
    constexpr int TIMES = 40'000;
    hero()["level"] = 40;
    Loot::Odds told = Gamble::odds(0), given{};
    Random random(1);
    for (int i = 0; i < TIMES; i++)
        given[size_t(std::max(Loot::roll_quality(40 + random.whole(-Gamble::LEVEL_SPREAD, Gamble::LEVEL_SPREAD),
                                                 "gamble", 0, random, "weapon"),
                              1))] += 1.0 / TIMES;
    for (size_t quality = 0; quality < told.size(); quality++)
        EXPECT_NEAR(told[quality], given[quality], 4 * std::sqrt(told[quality] / TIMES) + 1e-9) << quality;
}

TEST_F(Trade, EnchantingGetsMoreExpensiveUntilAReforge) {
    Alchemy bench{.kind = Alchemy::ENCHANT, .items = {bag("axe_1", 2)}, .affix = 0};
    Items::add_material("ess_rare", 10);
    Quests::set_state("notes", "active");
    EXPECT_EQ(bench.missing().text, "完成任务「炼金师的笔记」后解锁");
    Quests::set_state("notes", "done");
    int base = Progression::price(3.5, 30);
    for (double times : {1.0, 1.5, 2.25, 3.375, 4.0, 4.0}) {
        double gold = Purse::gold();
        ASSERT_EQ(bench.missing().text, "");
        EXPECT_EQ(bench.cost(), std::round(base * times));
        bench.work();
        EXPECT_EQ(gold - Purse::gold(), std::round(base * times));
        EXPECT_EQ(bench.affix_to_enchant(), 0) << "the item is still there, with the same affix selected";
    }
    double gold = Purse::gold();
    bench.kind = Alchemy::REFORGE;
    bench.work(true);
    bench.kind = Alchemy::ENCHANT;
    EXPECT_EQ(bench.cost(), base);
    EXPECT_EQ(Purse::gold(), gold) << "the video replaced the gold";
    EXPECT_EQ(Items::material_count("ess_rare"), 3) << "only the essence was used";
}

TEST_F(Trade, RecipesTakeAndGiveWhatTheySay) {
    struct Case {
        Alchemy::Kind kind;
        Id material, gem;
        std::vector<std::pair<Id, int>> before, after;
        bool again;  // there is enough material for a second one
    };
    // clang-format off
    const std::vector<Case> CASES = {
        {Alchemy::RUNE, "rune_ember", "",           {{"rune_ember", 5}}, {{"rune_ember", 2}, {"rune_frost", 1}}, false},
        {Alchemy::RUNE, "rune_ember", "",           {{"rune_ember", 6}}, {{"rune_ember", 3}, {"rune_frost", 1}}, true},
        {Alchemy::RUNE, "rune_gnaw",  "gem_ruby_3", {{"rune_gnaw", 3}, {"gem_ruby_3", 2}, {"ess_legend", 2}},
                                                    {{"rune_rage", 1}, {"gem_ruby_3", 1}, {"ess_legend", 1}}, false},
        {Alchemy::GEM,  "gem_ruby_1", "",           {{"gem_ruby_1", 4}}, {{"gem_ruby_1", 1}, {"gem_ruby_2", 1}}, false},
    };
    // clang-format on
    for (const Case& c : CASES) {
        Items::state().materials.clear();
        for (auto& [id, count] : c.before)
            Items::add_material(id, count);
        Alchemy bench{.kind = c.kind, .material = c.material, .gem = c.gem};
        ASSERT_EQ(bench.missing().text, "") << c.material.text();
        bench.work();
        EXPECT_EQ(Items::state().materials.size(), c.after.size());
        for (auto& [id, count] : c.after)
            EXPECT_EQ(Items::material_count(id), count) << id.text();
        EXPECT_EQ(bool(bench.material), c.again);
    }

    Items::state().materials.clear();
    ItemRef plain = bag("axe_1", 0), rare = bag("axe_1", 2), locked = bag("axe_1", 2);
    locked->locked = true;
    Alchemy bench{.items = {plain}};
    EXPECT_FALSE(bench.suits(plain)) << "the item is already there";
    EXPECT_FALSE(bench.suits(locked));
    ASSERT_TRUE(bench.suits(rare));
    bench.items.push_back(rare);
    bench.work();
    EXPECT_EQ(Items::bag_items(), ItemList{locked});
    EXPECT_EQ(Items::material_count("ess_magic"), 1);
    EXPECT_EQ(Items::material_count("ess_rare"), 1);
    EXPECT_EQ(bench.missing().text, "先放入材料") << "the items can't be salvaged twice";
}

TEST_F(Trade, BlackjackBetIsLimitedToTheHerosGold) {
    struct Case {
        double gold, asked, bet;
        bool dealt;
    };
    for (const Case& c : std::vector<Case>{
             {3000, 5000, 3000, true}, {3000, 5, 100, true}, {50, 5000, 100, false}, {5e8, 5e8, 1e8, true}}) {
        hero()["gold"] = c.gold;
        Blackjack game;
        game.set_bet(c.asked);
        EXPECT_EQ(game.bet, c.bet);
        game.shoe.assign(Blackjack::RESHUFFLE + 3, {2, 0});
        EXPECT_EQ(game.deal(), c.dealt);
        EXPECT_EQ(Purse::gold(), c.dealt ? c.gold - c.bet : c.gold);
        if (!c.dealt)
            continue;
        EXPECT_EQ(game.shoe.size(), size_t(Blackjack::RESHUFFLE - 1));
        EXPECT_FALSE(game.deal()) << "can't deal in the middle of a hand";
        game.hit();
        EXPECT_EQ(game.shoe.size(), size_t(52 * Blackjack::DECKS - 1))
            << "the shoe is refilled when few cards are left";
        EXPECT_FALSE(game.double_down()) << "can't double with three cards";
        EXPECT_TRUE(game.stand());
        EXPECT_FALSE(game.hit());
    }
}

// The cards of a hand are saved with the hero, and a save file may contain anything.
TEST_F(Trade, DamagedBlackjackHandCanBeFinished) {
    List many;
    for (int i = 0; i < 100; i++)
        many.add(List{99, -7});
    for (const Value& cards : {Value(), Value(many), Value(List{List{1, 1}})}) {
        hero()["bj_hand"] = Dict{{"stake", 1e300}, {"player", cards}, {"dealer", cards}};
        Blackjack game;
        ASSERT_EQ(game.phase, Blackjack::PLAY);
        EXPECT_EQ(game.stake, Blackjack::MAX_BET);
        EXPECT_GE(game.player.size(), 2u);
        EXPECT_TRUE(game.stand());
        EXPECT_EQ(Blackjack::unfinished_stake(), 0);
    }
}
