#include "tests/items_fixture.h"

#include "engine/values/json.h"
#include "game/core/progression.h"
#include "game/core/stat_block.h"
#include "game/items/artifact.h"
#include "game/items/orange_reforge.h"

#include <algorithm>
#include <cmath>
#include <set>

// --- making items

// A hundred thousand items, made in parts that run in parallel.
class RolledItems : public ItemsTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(, RolledItems, testing::Range(0, 10));

TEST_P(RolledItems, StayWithinLimits) {
    rng = Random(uint64_t(GetParam()) + 1);
    for (int i = 0; i < 10'000; i++) {
        int level = 1 + i % 75;
        ItemRef made = Loot::make_item(level, i % 3 ? "elite" : "gamble", i % 5 * 100, rng, i % 4);
        ASSERT_TRUE(made);
        const Item& item = *made;
        std::string what = item.name + " at " + std::to_string(level);
        ASSERT_EQ(item.ilvl, level);
        ASSERT_TRUE(item.req >= 1 && item.req <= Items::REQ_CAP) << what;
        ASSERT_LE(item.sockets, Items::max_sockets(item)) << what;
        ASSERT_GE(item.affixes.size(), item.mods.size());
        int before = 0, after = 0;
        std::set<std::string> groups;
        for (const AffixRoll& roll : item.rolls) {
            const Affix& affix = Items::affix(roll.id);
            (affix.prefix ? before : after)++;
            ASSERT_TRUE(groups.insert(affix.group.text()).second) << what;
            ASSERT_TRUE(affix.alvl <= level && affix.tier < Items::KEY_TIER) << what;
        }
        ASSERT_TRUE(item.q != 1 || (!item.rolls.empty() && before <= 1 && after <= 1)) << what;
        ASSERT_TRUE(item.q != 2 || (item.rolls.size() >= 3 && before <= 3 && after <= 3)) << what;
        if (item.q >= 3) {
            ASSERT_FALSE(Items::special_of(item).empty()) << what;
            ASSERT_FALSE(Items::sets_of(item).empty()) << what;
            for (const SetEnergy& given : item.set_energy)
                ASSERT_TRUE(given.energy >= 2 && given.energy <= 6) << what;
        }
        for (const StatMod& mod : item.mods)
            ASSERT_TRUE(std::isfinite(mod.value) && mod.value >= 1) << what << ": " << mod.stat.text();
        if (i % 10 == 0) {  // a saved item is loaded unchanged, also after changes by the blacksmith
            if (item.q >= 3) {
                Items::enchant_slot(*made, rng);
                if (int to = Items::upgrade_target(item, 70))
                    Items::upgrade_special(*made, to);
            }
            ItemRef again = Items::from_save(json::parse(json::write(Items::to_save(item))).value.dict());
            ASSERT_TRUE(again) << what;
            ASSERT_EQ(looks(*again), looks(item));
        }
    }
}

TEST_F(ItemsTest, EveryUniqueAndSetPieceCanBeMadeAndSaved) {
    auto check = [&](const Dict& special, int quality, const MakeOptions& options) {
        for (int level : {special.whole("req_level"), 34, 70}) {
            ItemRef item = Items::make(special.id("base"), quality, level, rng, options);
            EXPECT_TRUE(item->name.starts_with(special.text("name"))) << item->name;
            EXPECT_TRUE(item->slot) << item->name;
            EXPECT_GE(item->mods.size(), Items::mods(special).size()) << item->name;
            ItemRef again = Items::from_save(json::parse(json::write(Items::to_save(*item))).value.dict());
            ASSERT_TRUE(again) << item->name;
            EXPECT_EQ(again->affixes, item->affixes) << item->name;
            EXPECT_EQ(again->name, item->name);
        }
    };
    for (const Dict& unique : rows("uniques"))
        check(unique, 3, {.unique_id = unique.id("id")});
    for (const Dict& set : rows("sets"))
        for (const Value& piece : set.list("pieces"))
            check(piece.dict(), 4, {.set_piece = piece.dict().id("id")});
}

TEST_F(ItemsTest, OnlyTheBestTwoAffixTiersRoll) {
    for (bool echo : {false, true}) {
        land.echo = echo;
        std::set<int> tiers;
        for (const Affix& affix : Items::affixes())
            if (affix.group == "life_max" && Items::affix_rollable(affix, 70))
                tiers.insert(affix.tier);
        EXPECT_EQ(tiers, echo ? std::set<int>({4, 5}) : std::set<int>({3, 4}));
    }
    land.echo = false;
    const Affix& fireball = Items::affix("skill_fireball_1");
    EXPECT_TRUE(Items::affix_suits(fireball, "mage"));
    EXPECT_FALSE(Items::affix_suits(fireball, "berserker"));
}

TEST_F(ItemsTest, UniquesGetStrongerWithTheirLevelAfterTheStory) {
    MakeOptions none{.orange_sets = std::vector<Id>()};
    ItemRef early = unique("u_relief_sword", 34, none), late = unique("u_relief_sword", 70, none);
    late->special_rolls = early->special_rolls;
    Items::refresh(*late);
    EXPECT_EQ(Items::special_boost(*early), 0);
    EXPECT_EQ(Items::special_boost(*late), 70);
    EXPECT_GT(stat(*late, "phys_pct"), stat(*early, "phys_pct"));
    EXPECT_EQ(stat(*late, "all_skills"), stat(*early, "all_skills"));

    // The alchemist raises a unique to the hero's level. Its armour keeps its position within the range.
    ItemRef plate = unique("u_wait_for_dawn", 10, none);
    double t = plate->armor_roll / Items::armor_value(Items::base(plate->base_id), 10);
    EXPECT_EQ(Items::upgrade_target(*plate, 50), 52);
    EXPECT_EQ(Items::upgrade_target(*plate, 69), 70);
    Items::upgrade_special(*plate, 52);
    EXPECT_EQ(plate->ilvl, 52);
    EXPECT_EQ(plate->req, 50);
    EXPECT_NEAR(plate->armor_roll / Items::armor_value(Items::base(plate->base_id), 52), t, 0.02);
}

TEST_F(ItemsTest, WeaponDamageDependsOnTheItemLevel) {
    DamageRange sword = Items::weapon_damage(Items::base("sword_1"), 30),
                wand = Items::weapon_damage(Items::base("wand_1"), 30);
    DamageRange sword_spell = Items::spell_damage(Items::base("sword_1"), 30),
                wand_spell = Items::spell_damage(Items::base("wand_1"), 30);
    double average = Progression::white_avg(30) * Progression::WHITE_RATE / Items::base("sword_1").num("atk_speed");
    EXPECT_NEAR((sword.min + sword.max) / 2, average, 1);
    EXPECT_LT(wand.max, sword.min);
    EXPECT_GT(wand_spell.min, sword_spell.max);
    EXPECT_GE(Items::weapon_damage(Items::base("wand_1"), 1).min, 1);
    EXPECT_EQ(Items::weapon_damage(Items::base("ring_1"), 30).max, 0);
}

TEST_F(ItemsTest, SecondWeaponSaysWhichBonusDoesntCount) {
    play("demon");
    ItemRef sword = Items::make("sword_2", 0, 20, rng);
    Equipment worn;
    double bare = StatBlock::compute(worn, 30).life;
    worn.set(Items::equip_slot(*sword, "demon"), sword);
    EXPECT_EQ(StatBlock::compute(worn, 30).life, bare);
    EXPECT_NE(looks(*sword).find("生命 +25%（副手不算）"), std::string::npos) << looks(*sword);
}

TEST_F(ItemsTest, RunesInTheRightOrderMakeARuneword) {
    Items::add_material("rune_ember", 2);
    Items::add_material("rune_thunder", 2);
    ItemRef sword = Items::make("sword_1", 0, 10, rng);
    sword->socket_ids.assign(2, Id());
    EXPECT_FALSE(Items::runewords_for(*sword).empty());
    ASSERT_TRUE(Items::socket(*sword, "rune_ember"));
    ASSERT_EQ(Items::runewords_for(*sword).size(), 1u);
    ASSERT_TRUE(Items::socket(*sword, "rune_thunder"));
    EXPECT_EQ(Items::runeword_of(*sword).text("name"), "借火");
    EXPECT_EQ(sword->name, "借火（短剑）(10)");
    EXPECT_FALSE(Items::socket(*sword, "rune_ember"));
    EXPECT_EQ(Items::material_count("rune_ember"), 1);

    ItemRef other = Items::make("sword_1", 0, 10, rng);
    other->socket_ids = {"rune_thunder", "rune_ember"};
    EXPECT_TRUE(Items::runeword_of(*other).empty());

    // If the word and its runes give the same stat, it is shown in one line.
    std::vector<std::string> lines = Items::runeword_lines(Items::by_id("runewords", "rw_borrowed_fire"), 10);
    EXPECT_EQ(std::count_if(lines.begin(), lines.end(),
                            [](const std::string& line) { return line.find("火焰伤害") != line.npos; }),
              1);

    // A runeword that is useless for the hero says so before he spends his runes.
    auto read = [](Id word) { return text::join(Items::runeword_lines(Items::by_id("runewords", word), 50), "|"); };
    play("mage");
    EXPECT_NE(read("rw_borrowed_fire").find("增强伤害（元素法师用不上）"), std::string::npos);
    EXPECT_NE(read("rw_roll_call").find("（死灵法师专属）"), std::string::npos);
}

TEST_F(ItemsTest, SetBonusesDependOnTheSumOfEnergy) {
    Equipment worn;
    for (auto& [slot, piece] :
         std::vector<std::pair<Id, Id>>{{"helm", "s_watch_helm"}, {"armor", "s_watch_coat"}, {"belt", "s_watch_belt"}})
        worn.set(slot,
                 Items::make(Items::set_piece(piece).id("base"), 4, 8, rng, {.set_piece = piece, .energy_each = 3}));
    worn.set("weapon", unique("u_ladle", 8, {.orange_sets = std::vector<Id>{"watch", "ferry"}, .energy_each = 6}));
    EXPECT_EQ(Items::set_energy_on("watch", worn), 15);
    EXPECT_EQ(Items::set_tier("watch", 15), 3);
    EXPECT_EQ(Items::set_count_on("watch", worn), 4);
    EXPECT_EQ(Items::set_energy_on("ferry", worn), 6);
    EXPECT_TRUE(Items::set_ok("watch", "mage"));
    EXPECT_FALSE(Items::set_ok("muster", "mage"));
}

// --- the hero's belongings

TEST_F(ItemsTest, HeroKeepsAllItemsAfterSavingAndLoading) {
    InventoryState& before = Items::state();
    ASSERT_TRUE(before.equipped.has("weapon"));  // a new hero's starting gear
    for (int i = 0; i < 130; i++)
        Items::bag_add(Loot::make_item(1 + i % 70, "elite", 0, rng));
    Items::add_material("gem_ruby_1", 7);
    before.stash[1].push_back(unique("u_ladle", 20));
    std::vector<std::string> names;
    for (const ItemRef& item : Items::bag_items())
        names.push_back(looks(*item));
    EXPECT_EQ(before.bags[0].size(), 120u);
    EXPECT_EQ(before.bags[1].size(), 10u);
    Items::write_back();

    Dict saved = json::parse(json::write(hero())).value.dict(),
         profile = json::parse(json::write(SaveManager::get().profile)).value.dict();
    play("berserker");
    hero() = saved;
    SaveManager::get().profile = profile;
    std::vector<std::string> after;
    for (const ItemRef& item : Items::bag_items())
        after.push_back(looks(*item));
    EXPECT_EQ(after, names);
    EXPECT_EQ(Items::material_count("gem_ruby_1"), 7);
    EXPECT_EQ(Items::state().stash[1].size(), 1u);
}

// An account is played on two phones, one of which still has an older version of the game.
TEST_F(ItemsTest, ItemsFromALaterVersionAreSavedUnchanged) {
    Dict later = Items::to_save(*Items::make("axe_1", 2, 20, rng));
    later["base_id"] = "star_axe";
    auto named = [&later](const char* uid) {
        Dict one = later.deep_copy();
        one["uid"] = uid;
        return one;
    };
    Dict rare = Items::to_save(*Items::make("axe_1", 2, 20, rng)), ladle = Items::to_save(*unique("u_ladle", 20));
    rare.open_list("rolls").add(Dict{{"id", "starlight_2"}, {"values", List{7}}});
    rare["polish"] = 3;
    Dict star = ladle.deep_copy();
    star["unique_id"] = "u_star";
    ladle.open_list("orange_sets").add("stars");
    ladle.open_dict("set_energy")["stars"] = 5;
    ladle.open_list("special_rolls").add(12);
    hero()["inventory"] = Dict{{"equipped", Dict{{"helm", named("helm")}, {"weapon", rare}}},
                               {"backpack", List{ladle, named("bag")}},
                               {"backpack2", List{star}},
                               {"backpack3", List()},
                               {"backpack4", List{rare}},
                               {"materials", Dict{{"rune_ember", 3}, {"rune_star", 5}}}};
    hero()["merc"] = Dict{{"kind", "guard"}, {"equipped", Dict{{"weapon", named("merc")}}}};
    SaveManager::get().profile["stash"] = Dict{
        {"pages", List{List(), List{ladle, named("chest")}}}, {"materials", Dict{{"gem_star_1", 2}}}, {"lamps", 2}};
    auto saved = [this] {
        Items::write_back();
        return json::write(List{hero()["inventory"], hero()["merc"], SaveManager::get().profile["stash"]});
    };
    Value before =
        json::parse(json::write(List{hero()["inventory"], hero()["merc"], SaveManager::get().profile["stash"]})).value;

    EXPECT_EQ(Items::bag_items().size(), 1u) << "an unknown item is invisible";
    EXPECT_EQ(Items::bag_room(), 3 * Items::BACKPACK_SIZE - 1) << "and it takes no room";
    EXPECT_EQ(Items::state().materials.size(), 1u);
    for (int times = 0; times < 2; times++) {
        EXPECT_TRUE(json::parse(saved()).value == before) << saved() << " was " << json::write(before);
        Items::reset();
        Items::state();
    }

    // The hero fills his bags and equips other items in the older version.
    while (Items::bag_add(Items::make("belt_1", 0, 5, rng))) {}
    Items::state().equipped.set("helm", Items::make("helm_1", 0, 5, rng));
    for (int times = 0; times < 2; times++) {
        std::string text = saved();
        for (const char* uid : {"helm", "bag", "merc", "chest"}) {
            std::string name = "\"" + std::string(uid) + "\",\"base_id\":\"star_axe\"";
            ASSERT_NE(text.find(name), text.npos) << uid;
            EXPECT_EQ(text.find(name, text.find(name) + 1), text.npos) << uid << " is there twice";
        }
        Items::reset();
        EXPECT_EQ(Items::bag_items().size(), 360u);
    }

    // After a reforge, nothing from the later version remains.
    Items::reforge(*Items::state().equipped.get("weapon"), rng);
    EXPECT_EQ(json::write(Items::to_save(*Items::state().equipped.get("weapon"))["rolls"]).find("starlight"),
              std::string::npos);
}

TEST_F(ItemsTest, DamagedRecordsDontAffectOtherItems) {
    Dict good = Items::to_save(*Items::make("axe_1", 2, 20, rng));
    auto changed = [&](std::initializer_list<Dict::Entry> entries) {
        Dict copy = good.deep_copy();
        for (const Dict::Entry& entry : entries)
            copy.set(entry.key, entry.value);
        return copy;
    };
    List bag{
        good,
        changed({{"base_id", "no_such_thing"}}),
        "not an item",
        changed({{"ilvl", 1e12}, {"q", -4}, {"armor_roll", 1e30}, {"enchant_affix", 99}}),
        changed({{"rolls", List{Dict{{"id", "gone"}}, Dict{{"id", "phys_pct_1"}, {"values", List{1e9}}}}}}),
        good,
    };
    hero().set("inventory",
               Dict{{"equipped", Dict()}, {"backpack", bag}, {"materials", Dict{{"rune_ember", 3}, {"rune_gone", 5}}}});
    ItemList items = Items::bag_items();
    ASSERT_EQ(items.size(), 4u);
    EXPECT_LE(items[1]->ilvl, Loot::ILVL_MAX);
    EXPECT_LT(items[1]->enchant_affix, int(items[1]->rolls.size()));
    ASSERT_EQ(items[2]->rolls.size(), 1u);
    EXPECT_LE(items[2]->rolls[0].values[0], 20);
    EXPECT_EQ(items[0]->affixes, items[3]->affixes);
    items[3]->unique_id = "../../secret";
    Items::icon(*items[3]);
    EXPECT_EQ(Items::state().materials.size(), 1u);
}

TEST_F(ItemsTest, ItemsFromOlderVersionsAreConverted) {
    // clang-format off
    // In older versions this set piece was a blade, now it is a helm. Its new values are the same at every load.
    Dict old{{"uid", "7_7"}, {"base_id", "sword_2"},         {"q", 4},
             {"ilvl", 24},   {"set_piece", "s_dance_blade"}, {"socket_ids", List{""}}};
    // clang-format on
    ItemRef first = Items::from_save(old), second = Items::from_save(old);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->slot, "helm");
    EXPECT_EQ(first->sockets, 0);
    EXPECT_GT(first->armor_roll, 0);
    EXPECT_FALSE(first->sub_rolls.empty());
    EXPECT_EQ(first->affixes, second->affixes);
    EXPECT_EQ(json::write(Items::to_save(*first)), json::write(Items::to_save(*second)));

    // The affix that was chosen for enchanting stays the chosen one when an affix before it is removed.
    auto roll = [](const char* id) { return Dict{{"id", id}, {"values", List{1}}}; };
    Dict chosen{
        {"uid", "7_8"}, {"base_id", "sword_2"}, {"q", 2},
        {"ilvl", 24},   {"enchant_affix", 2},   {"rolls", List{roll("gone"), roll("life_max_1"), roll("phys_pct_1")}}};
    EXPECT_EQ(Items::from_save(chosen)->enchant_affix, 1);
    chosen.set("enchant_affix", 0);
    EXPECT_EQ(Items::from_save(chosen)->enchant_affix, -1);

    // The crown once had one more affix at the start: 22 was the duration of a shout, not the bonus to leap.
    Dict crown{{"uid", "7_9"},
               {"base_id", "helm_2"},
               {"q", 3},
               {"ilvl", 33},
               {"unique_id", "u_frostmane_crown"},
               {"special_rolls", List{11, 41, 8, 3, 22, 2}}};
    EXPECT_EQ(stat(*Items::from_save(crown), "skill_leap"), 2);

    // Runes that were inserted long ago keep their effect.
    auto with_edge = [](const char* base, int roll) {
        return Items::from_save({{"uid", "7_6"},
                                 {"base_id", base},
                                 {"ilvl", 63},
                                 {"armor_roll", roll},
                                 {"socket_ids", List{"rune_edge", "rune_edge"}}});
    };
    EXPECT_EQ(Items::item_armor(*with_edge("plate_3", 500)), 700);
    EXPECT_GT(stat(*with_edge("ring_1", 0), "armor_flat"), 0);

    // A weapon that the class can't use is moved to the bag.
    play("demon", 12);
    hero().set("inventory",
               Dict{{"equipped", Dict{{"weapon", Items::to_save(*Items::make("greataxe_1", 1, 8, rng))}}}});
    EXPECT_EQ(Items::bag(0).size(), 1u);
    EXPECT_TRUE(Items::state().equipped.get("weapon")->artifact);
}

TEST_F(ItemsTest, BestCopyOfAUniqueIsLocked) {
    MakeOptions one{.orange_sets = std::vector<Id>{"ferry"}};
    ItemRef low = unique("u_ladle", 40, one), high = unique("u_ladle", 41, one), twin = unique("u_ladle", 41, one);
    for (const ItemRef& item : {low, high})
        Items::bag_add(item);
    EXPECT_EQ(Items::lock_best_copies(), 1);
    EXPECT_TRUE(high->locked && !low->locked);
    Items::bag_add(twin);
    EXPECT_EQ(Items::lock_best_copies(), 0);
}

TEST_F(ItemsTest, ArtifactGainsLevelsFromItemsUpToTheHerosLevel) {
    play("demon", 20);
    ItemRef artifact = Items::state().equipped.get("weapon");
    ASSERT_TRUE(artifact && artifact->artifact);
    EXPECT_EQ(artifact->name, "晨耀之星(1)");
    ASSERT_EQ(artifact->rolls.size(), 1u);
    ItemRef locked = Items::make("axe_1", 2, 40, rng);
    locked->locked = true;
    ItemList food{locked, artifact};
    Items::bag_add(locked);
    for (int i = 0; i < 100; i++) {
        food.push_back(Items::make("axe_1", 2, 60, rng));
        Items::bag_add(food.back());
    }
    Artifact::FeedResult fed = Artifact::feed(food);
    EXPECT_EQ(Artifact::level(), 20);  // never above the hero's level
    EXPECT_EQ(Artifact::cur_exp(), 5 * 220);
    EXPECT_EQ(fed.count, 43) << "3380 is all that it can take; each is worth 80";
    EXPECT_EQ(Items::bag_items().size(), 58u);
    EXPECT_EQ(Artifact::feed(food).count, 0) << "a full artifact takes no items";
    SaveManager::get().current["level"] = 21;
    EXPECT_EQ(Artifact::feed({food.back()}).levels, 1);
    EXPECT_EQ(Items::state().equipped.get("weapon")->rolls.size(), 5u);
    SaveManager::get().current["level"] = Progression::MAX_LEVEL;
    Artifact::data().set("level", Progression::MAX_LEVEL);
    EXPECT_EQ(Artifact::feed(food).count, 0) << "at the highest level it stores no points";
}

TEST_F(ItemsTest, ArtifactNeverGetsWeakerWithANewLevel) {
    play("demon", Progression::MAX_LEVEL);
    double before = 0;
    for (int level = 1; level <= Progression::MAX_LEVEL; level++) {
        Artifact::data().set("level", level);
        Artifact::equip(Items::state(), hero());
        double now = StatBlock::compute(Items::state().equipped, Progression::MAX_LEVEL).dps();
        EXPECT_GE(now, before) << "at " << level;
        before = now;
    }
}

// --- the blacksmith

TEST_F(ItemsTest, EnchantingAndReforgingCostNothingIfNothingCanChange) {
    ItemRef rare = Items::make("axe_2", 2, 30, rng);
    ASSERT_TRUE(Items::can_enchant(*rare, 0));
    double chances = 0;
    for (const EnchantChance& chance : Items::enchant_preview(*rare, 0))
        chances += chance.chance;
    EXPECT_NEAR(chances, 1, 1e-9);
    ItemRef ring = Items::make("ring_2", 1, 30, rng);
    ring->rolls = {{"phys_pct_2", {5}}};
    EXPECT_TRUE(std::ranges::any_of(Items::enchant_preview(*ring, 0),
                                    [](auto& one) { return one.text == "+18～28% 增强伤害，+18～30% 暴击伤害"; }));
    Items::enchant(*rare, 0, rng);
    EXPECT_EQ(rare->enchant_affix, 0);
    EXPECT_EQ(rare->enchant_count, 1);
    rare->enchant_count = 3;
    EXPECT_EQ(Items::enchant_cost(*rare, 100), 338);
    rare->enchant_count = 4;
    EXPECT_EQ(Items::enchant_cost(*rare, 100), 400);
    EXPECT_FALSE(Items::can_enchant(*rare, 17));

    ItemRef all_sets = unique("u_ladle", 20, {.orange_sets = Items::orange_set_pool()});
    EXPECT_FALSE(OrangeReforge::can_set(*all_sets));
    OrangeReforge::reroll_set(*all_sets, "ferry", rng);
    EXPECT_EQ(OrangeReforge::times(*all_sets), 0);
    ItemRef some = unique("u_ladle", 20, {.orange_sets = std::vector<Id>{"ferry", "watch"}, .energy_each = 5});
    OrangeReforge::reroll_set(*some, "ferry", rng);
    EXPECT_NE(some->orange_sets[0], "ferry");
    EXPECT_EQ(Items::energy_in(*some, "watch"), 5);
    some->reforge_n = 5;
    EXPECT_EQ(OrangeReforge::cost(*some), OrangeReforge::COST_CAP);
}

TEST_F(ItemsTest, BetterItemsSellForMore) {
    int before = 0;
    for (int quality = 0; quality <= 2; quality++) {
        int price = Items::sell_price(*Items::make("axe_1", quality, 20, rng));
        EXPECT_GT(price, before) << quality;
        before = price;
    }
    EXPECT_GT(Items::sell_price(*unique("u_ladle", 20)), before);
}

TEST_F(ItemsTest, RunesAndGemsCanBeCombinedIntoBetterOnes) {
    struct Row {
        Id rune, target;
        int gem_grade;
        bool legend;
    };
    for (const Row& row : std::vector<Row>{{"rune_ember", "rune_frost", 0, false},
                                           {"rune_blight", "rune_edge", 1, false},
                                           {"rune_gnaw", "rune_rage", 3, true},
                                           {"rune_king", {}, 0, false},
                                           {"rune_none", {}, 0, false}}) {
        RuneRecipe recipe = Items::rune_recipe(row.rune);
        EXPECT_TRUE(recipe.target == row.target && recipe.gem_grade == row.gem_grade && recipe.legend == row.legend)
            << row.rune.text();
    }
    EXPECT_EQ(Items::gem_next("gem_ruby_1"), "gem_ruby_2");
    EXPECT_TRUE(Items::gem_next("gem_ruby_3").empty());
}
