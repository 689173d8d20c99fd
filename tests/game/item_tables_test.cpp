#include "tests/items_fixture.h"

#include "engine/app/log.h"
#include "engine/values/json.h"
#include "game/defs/region_defs.h"
#include "game/items/artifact.h"
#include "game/items/item_tables.h"

#include <map>
#include <set>

TEST_F(ItemsTest, EveryGearEffectIsOnSomeItem) {
    for (auto& [effect, text] : Items::effect_texts())
        EXPECT_FALSE(Items::effect_owner(effect).empty()) << "nothing to wear grants " << effect.text();
}

// Every boss of the story can drop an item with a power for every class.
TEST_F(ItemsTest, EveryBossDropsAPowerForEveryClass) {
    Dict tables = Items::table("loot").dict().dict("tables");
    int bosses = 0;
    for (auto& [region, value] : RegionDefs::regions()) {
        Id boss = value.dict().id("boss", value.dict().id("stage_boss"));
        if (!boss || RegionDefs::is_echo(region))
            continue;
        bosses++;
        Dict table = tables.dict("boss_" + boss.text());
        for (const char* cls : {"berserker", "mage", "necro", "demon", "ranger"}) {
            bool found = false;
            for (Id list : {"exclusive", "favored"})
                for (const Value& id : table.list(list)) {
                    const Dict& unique = Items::unique(id.id());
                    found |= unique.id("effect") && Items::class_ok(Items::unique_class(unique), cls) &&
                             Items::weapon_group(Items::base(unique.id("base")), cls) != 2 &&
                             unique.whole("req_level") <= RegionDefs::level_range(region).max + 3;
                }
            EXPECT_TRUE(found) << boss.text() << " has nothing for a " << cls;
        }
    }
    EXPECT_GT(bosses, 20);
}

TEST_F(ItemsTest, EveryClassFindsNewPowersInEachLevelRange) {
    std::set<std::string> seen;
    std::set<std::pair<Id, int>> met;  // class and level range in which it finds a new power
    for (const Dict& unique : rows("uniques"))
        if (Id effect = unique.id("effect")) {
            int level = unique.whole("req_level");
            std::string what =
                Items::base(unique.id("base")).text("slot") + " " + std::to_string(level) + " " + effect.text();
            EXPECT_TRUE(seen.insert(what).second) << "two with the same effect: " << what;
            for (int top : {10, 20, 35, 50, 70})
                if (level <= top) {
                    met.insert({Items::unique_class(unique), top});
                    break;
                }
        }
    for (const char* cls : {"berserker", "mage", "necro", "demon", "ranger"})
        for (int top : {10, 20, 35, 50, 70})
            EXPECT_TRUE(met.count({cls, top})) << "nothing new for a " << cls << " before level " << top;
}

// Quests, starting gear and the artifact refer to these items by id.
TEST_F(ItemsTest, ItemsThatTheGameNamesExist) {
    for (Id id : {"u_oathblade", "u_citadel_lance", "u_silverrosary", "u_postman_bell", "u_jim_lamp", "u_bell_tongue",
                  "u_lu_compass", "u_pass_boots", "u_frostmane_crown", "u_mentor_astrolabe", "u_vigil_skull"})
        EXPECT_FALSE(Items::unique(id).empty()) << id.text();
    for (Id id : {"sword_1", "sword_2", "sword_3", "buckler_1", "wand_1", "orb_1", "skull_1", "bow_1", "staff_1"})
        EXPECT_FALSE(Items::base(id).empty()) << id.text();
    for (Id id : {"rune_ember", "rune_thunder"})
        EXPECT_FALSE(Items::material_def(id).empty()) << id.text();
    for (int level = 1, known = 0; level; level = Artifact::next_unlock(level).level)
        EXPECT_EQ(Artifact::rolls_for(level).size(), ++known) << "the artifact at " << level;
    Dict pity = Items::table("loot").dict().dict("rules").dict("boss_pity");
    EXPECT_TRUE(pity.has("set") && pity.has("unique"));
}

TEST_F(ItemsTest, EverySlotHasAPlainItemAtLevelOne) {
    for (Id slot : {"helm", "amulet", "weapon", "armor", "offhand", "gloves", "belt", "ring", "boots"})
        for (int i = 0; i < 20; i++) {
            Id base = Items::pick_base(1, rng, slot, true);
            EXPECT_EQ(Items::base(base).id("slot"), slot);
        }
}

TEST_F(ItemsTest, AffixTiersHaveNoGaps) {
    std::map<std::string, std::vector<const Affix*>> groups;
    for (const Affix& affix : Items::affixes())
        groups[affix.group.text()].push_back(&affix);
    for (auto& [group, affixes] : groups)
        for (size_t i = 0; i < affixes.size(); i++) {
            EXPECT_EQ(affixes[i]->tier, int(i) + 1) << group;
            if (i > 0) {
                EXPECT_GT(affixes[i]->alvl, affixes[i - 1]->alvl) << group;
                EXPECT_GE(affixes[i]->mods[0].max, affixes[i - 1]->mods[0].max) << group;
            }
        }
    // There are always enough affixes for a rare item of any base and any class.
    for (const char* cls : {"berserker", "mage", "necro", "demon", "ranger"}) {
        play(cls);
        for (const Dict& base : rows("bases"))
            for (int level : {1, 25, 50, 70}) {
                std::set<std::string> before, after;
                for (const Affix& affix : Items::affixes())
                    if (Items::affix_rollable(affix, level, Items::item_class(base)) &&
                        Items::affix_suits(affix, Items::item_class(base)) && Items::affix_fits(affix, base))
                        (affix.prefix ? before : after).insert(affix.group.text());
                EXPECT_TRUE(before.size() >= 3 && after.size() >= 3)
                    << base.text("id") << " at " << level << " for " << cls;
            }
    }
}

TEST_F(ItemsTest, UnreadableTablesDontRemoveItemsFromSaves) {
    ItemRef sword = Items::make("sword_1", 2, 12, rng);
    hero().set("inventory", Dict{{"equipped", Dict{{"weapon", Items::to_save(*sword)}}}});
    std::string before = json::write(hero());

    Log::set_quiet(true);
    ItemTables::folder = "data/nowhere/";
    ItemTables::forget();
    Items::reset();
    EXPECT_FALSE(Items::tables_ok());
    EXPECT_FALSE(Items::state().equipped.has("weapon"));
    Items::write_back();
    EXPECT_EQ(json::write(hero()), before);

    Log::set_quiet(false);
    ItemTables::folder = "data/items/";
    ItemTables::forget();
    Items::reset();
    ASSERT_TRUE(Items::state().equipped.has("weapon"));
    EXPECT_EQ(Items::state().equipped.get("weapon")->name, sword->name);
}
