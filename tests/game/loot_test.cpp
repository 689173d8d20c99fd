#include "tests/items_fixture.h"

#include <algorithm>
#include <map>

TEST_F(ItemsTest, EveryLootTableDropsValidThingsAtEveryLevel) {
    for (auto& [name, table] : Items::table("loot").dict().dict("tables")) {
        if (name == "mats")
            continue;
        int drops = 0;
        for (int level = 0; level <= 90; level++) {
            land.loot_step = level % 4 * 5;
            land.act = level % 9;
            for (const DropEntry& drop : Loot::roll(name, level, 100, rng)) {
                drops++;
                ASSERT_TRUE(drop.type != DropEntry::ITEM || (drop.item && drop.item->ilvl <= Loot::ILVL_MAX))
                    << name.text();
                ASSERT_TRUE(drop.type != DropEntry::MATERIAL || !Items::material_def(drop.id).empty()) << name.text();
                ASSERT_TRUE(drop.type != DropEntry::GOLD || drop.amount > 0) << name.text();
            }
        }
        EXPECT_GT(drops, 15) << name.text();
    }
    EXPECT_TRUE(Loot::roll("no_such_table", 10, 0, rng).empty());
}

TEST_F(ItemsTest, BossDropsAllItsSpecialItemsEquallyOften) {
    Id last;
    std::map<std::string, int> given;
    Dict table = Items::table("loot").dict().dict("tables").dict("boss_night_lord");
    std::vector<std::string> own;
    for (Id list : {"exclusive", "favored"})
        for (const Value& id : table.list(list))
            own.push_back(id.text());
    for (const Value& piece : table.list("set_drops"))
        own.push_back(piece.list().get(0).text());
    for (int kill = 0; kill < 400; kill++)
        for (const DropEntry& drop : Loot::roll("boss_night_lord", 45, 0, rng, hero()))
            if (Id id = drop.item ? (drop.item->unique_id ? drop.item->unique_id : drop.item->set_piece) : Id();
                std::count(own.begin(), own.end(), id.text())) {
                EXPECT_FALSE(id == last) << id.text();
                last = id;
                given[id.text()]++;
            }
    ASSERT_EQ(given.size(), own.size());
    auto [least, most] =
        std::minmax_element(given.begin(), given.end(), [](auto& a, auto& b) { return a.second < b.second; });
    EXPECT_LE(most->second - least->second, most->second / 2 + 2);
    EXPECT_LE(hero().list("boss_recent").size(), 20);
}

TEST_F(ItemsTest, KeysDropOnlyInNightmareDifficulty) {
    for (bool nightmare : {false, true}) {
        land.loot_step = nightmare;
        int keys = 0;
        for (int kill = 0; kill < 60; kill++)
            for (const DropEntry& drop : Loot::roll("boss_blood_queen", 40, 0, rng))
                keys += drop.id == "key_frag_blood"_id;
        EXPECT_EQ(keys > 15, nightmare) << keys;
        EXPECT_TRUE(nightmare || keys == 0);
    }
}

TEST_F(ItemsTest, BossesDropASetPieceAndAUniqueAfterEnoughKills) {
    std::map<int, int> forced;
    for (int kill = 1; kill <= 8; kill++) {
        Drops drops;
        Loot::boss_pity(drops, 20, rng, hero());
        for (const DropEntry& drop : drops)
            forced[drop.item->q] = kill;
    }
    EXPECT_EQ(forced[4], 5);
    EXPECT_EQ(forced[3], 8);
    Drops lucky{{DropEntry::ITEM, 0, unique("u_ladle", 20), {}}};
    Loot::boss_pity(lucky, 20, rng, hero());
    EXPECT_EQ(hero().dict("boss_pity").whole("unique"), 0);
    EXPECT_EQ(hero().dict("boss_pity").whole("set"), 4);
}

TEST_F(ItemsTest, MostDropsSuitTheHerosClass) {
    play("mage");
    int others = 0, weapons = 0;
    for (int i = 0; i < 4000; i++) {
        const Dict& base = Items::base(Items::pick_base(30, rng, "weapon"));
        weapons++;
        others += Items::weapon_group(base, "mage") == 2;
    }
    EXPECT_NEAR(double(others) / weapons, 0.25, 0.03);

    play("demon");
    int held = 0;
    for (int i = 0; i < 4000; i++) {
        Item one;
        one.base_id = Items::pick_base(30, rng, "weapon");
        held += Items::usable_by(one, "demon");
    }
    EXPECT_NEAR(held / 4000.0, 0.75, 0.03) << "usable in his second hand";

    // A class that uses one kind of weapon finds a usable one as often as a class that uses six.
    for (Id cls : {"berserker", "mage", "ranger"}) {
        play(cls.c_str());
        for (int ilvl : {3, 12, 30}) {
            int own = 0;
            for (int i = 0; i < 4000; i++) {
                const Dict& base = Items::base(Items::pick_base(ilvl, rng));
                own += base.id("slot"_id) == "weapon"_id && Items::weapon_group(base, cls) == 1;
            }
            EXPECT_NEAR(own / 4000.0, 0.75 * 0.3, 0.04) << cls.text() << " at " << ilvl;
        }
    }
    play("mage");
    others = 0;
    for (int i = 0; i < 4000; i++)
        others +=
            !Items::class_ok(Items::unique_class(Items::unique(Items::pick_special(3, 70, rng).unique_id)), "mage");
    EXPECT_NEAR(others / 4000.0, 0.25, 0.03) << "items for other classes";

    // Magic find raises the chance of uniques, with diminishing returns.
    auto uniques = [&](double find) {
        int count = 0;
        for (int i = 0; i < 100'000; i++)
            count += Loot::roll_quality(70, "boss", find, rng, "helm") == 3;
        return count;
    };
    int none = uniques(0), some = uniques(250);
    EXPECT_NEAR(double(some) / none, 2.25, 0.2);
}

// Runewords only work in plain items, so these must still drop after the story.
TEST_F(ItemsTest, PlainItemsWithSocketsStillDropAfterTheStory) {
    land.loot_step = 15;
    int fallen = 0;
    for (int kill = 0; kill < 2000; kill++)
        for (const DropEntry& drop : Loot::roll("elite", 70, 0, rng))
            fallen += drop.item && drop.item->q == 0 && drop.item->sockets > 1;
    EXPECT_GT(fallen, 10);
}
