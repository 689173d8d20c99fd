#include "engine/app/log.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/items/artifact.h"
#include "game/items/item_tables.h"
#include "game/items/loot.h"
#include "game/items/orange_reforge.h"
#include "game/items/weapon_defs.h"
#include "game/world/region_defs.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

namespace {

// A hero without files: his record is in memory only.
class ItemsTest : public testing::Test {
protected:
    void SetUp() override { play("berserker"); }
    void TearDown() override { play(""); }

    void play(const char* cls, int level = 30) {
        Items::reset();
        Loot::reset();
        SaveManager::get().current = *cls ? Dict{{"id", "test"}, {"class", cls}, {"level", level}} : Dict();
        SaveManager::get().profile = Dict();
    }
    Dict& hero() { return SaveManager::get().current; }
    Dict inventory() { return hero().dict("inventory"); }

    ItemRef unique(Id id, int ilvl, const MakeOptions& more = {}) {
        MakeOptions options = more;
        options.unique_id = id;
        return Items::make(Items::unique(id).id("base"), 3, ilvl, rng, options);
    }
    static double stat(const Item& item, Id stat) {
        double sum = 0;
        for (const StatMod& mod : item.mods)
            sum += mod.stat == stat ? mod.value : 0;
        return sum;
    }

    Random rng{1};
};

bool known_stat(Id stat) {
    if (text::begins(stat.text(), "skill_"))
        return true;
    for (auto& [id, info] : Items::stats())
        if (id == stat)
            return true;
    return false;
}

std::string looks(const Item& item) {
    return item.name + "|" + text::join(item.base_stats, "|") + "|" + text::join(item.affixes, "|") + "|" + std::to_string(item.req);
}

std::vector<Dict> rows(Id table) {
    std::vector<Dict> result;
    for (const Value& row : Items::table(table).list())
        result.push_back(row.dict());
    return result;
}

}  // namespace

// --- the tables

TEST_F(ItemsTest, tables_name_only_what_exists) {
    ASSERT_TRUE(Items::tables_ok());
    std::set<std::string> tags, seen;
    auto once = [&](const Dict& row) { EXPECT_TRUE(seen.insert(row.text("id")).second) << row.text("id") << " stands twice"; };
    auto check_mods = [](const Dict& row) {
        for (const Mod& mod : Items::mods(row)) {
            EXPECT_TRUE(known_stat(mod.stat)) << row.text("id") << ": " << mod.stat.text();
            EXPECT_LE(mod.min, mod.max) << row.text("id");
            EXPECT_TRUE(!mod.curve || Items::stat_curve(mod.stat, 1) > 0) << row.text("id") << ": nothing to follow for " << mod.stat.text();
        }
    };
    for (const Dict& base : rows("bases")) {
        once(base);
        for (const Value& tag : base.list("tags"))
            tags.insert(tag.text());
        bool weapon = base.text("slot") == "weapon";
        EXPECT_TRUE(!weapon || (base.num("dmg_min") > 0 && base.num("crit") > 0)) << base.text("id");
        double strikes = weapon ? base.num("atk_speed") * WeaponDefs::of(base.id("weapon_art")).interval : 1;
        EXPECT_NEAR(strikes, 1, 0.01) << base.text("id") << ": shown as fast as it strikes";
    }
    for (const Affix& affix : Items::affixes()) {
        EXPECT_GT(affix.weight, 0) << affix.id.text();
        EXPECT_FALSE(affix.mods.empty()) << affix.id.text();
        for (Id tag : affix.tags_allow)
            EXPECT_TRUE(tags.count(tag.text())) << affix.id.text() << ": " << tag.text();
        for (const Mod& mod : affix.mods)
            EXPECT_TRUE(known_stat(mod.stat)) << affix.id.text();
    }
    auto check_special = [&](const Dict& special) {
        once(special);
        EXPECT_FALSE(Items::base(special.id("base")).empty()) << special.text("id");
        check_mods(special);
    };
    for (const Dict& unique : rows("uniques"))
        check_special(unique);
    for (const Dict& set : rows("sets")) {
        once(set);
        for (const Value& piece : set.list("pieces"))
            check_special(piece.dict());
        int reached = 0;
        for (const Value& value : set.list("bonuses")) {
            Dict bonus = value.dict();
            check_mods(bonus);
            EXPECT_GT(bonus.whole("energy"), reached) << set.text("id");
            reached = bonus.whole("energy");
        }
        EXPECT_LE(reached, Items::ENERGY_MAX) << set.text("id");
    }
    for (const Dict& word : rows("runewords")) {
        once(word);
        check_mods(word);
        EXPECT_EQ(word.list("runes").size(), word.whole("sockets")) << word.text("id");
        for (const Value& rune : word.list("runes"))
            EXPECT_FALSE(Items::material_def(rune.id()).empty()) << rune.text();
        for (const Value& tag : word.list("tags"))
            EXPECT_TRUE(tags.count(tag.text())) << tag.text();
    }
    for (Id materials : {"runes", "gems"})
        for (const Dict& material : rows(materials))
            for (Id place : {"weapon", "armor", "shield"})
                EXPECT_TRUE(known_stat(material.dict(place).id("stat"))) << material.text("id");

    Dict loot = Items::table("loot").dict();
    for (auto& [kind, def] : MonsterDefs::defs())
        EXPECT_TRUE(!def.dict().flag("boss") || loot.dict("tables").has("boss_" + kind.text())) << kind.text() << " leaves nothing";
    for (auto& [name, value] : loot.dict("tables")) {
        Dict table = value.dict();
        EXPECT_TRUE(loot.dict("quality").has(table.id("quality", "monster"))) << name.text();
        for (Id list : {"exclusive", "favored"})
            for (const Value& id : table.list(list))
                EXPECT_FALSE(Items::unique(id.id()).empty()) << name.text() << ": " << id.text();
        for (const Value& piece : table.list("set_drops"))
            EXPECT_FALSE(Items::set_piece(piece.list().get(0).id()).empty()) << name.text();
        for (Id list : {"tier_mats", "mat_drops"})
            for (const Value& material : table.list(list))
                EXPECT_FALSE(Items::material_def(material.list().get(0).id()).empty()) << name.text() << ": " << material.list().get(0).text();
    }
}

TEST_F(ItemsTest, every_effect_has_an_owner) {
    for (auto& [effect, text] : Items::effect_texts())
        EXPECT_FALSE(Items::effect_owner(effect).empty()) << effect.text();
}

// Whoever he is: in the story each boss can leave him a thing that does something by itself.
TEST_F(ItemsTest, every_boss_leaves_a_power_for_every_hero) {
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

TEST_F(ItemsTest, a_hero_meets_new_powers_as_he_grows) {
    std::set<std::string> seen;
    std::set<std::pair<Id, int>> met;                           // a class, and the level before which something comes for it
    for (const Dict& unique : rows("uniques"))
        if (Id effect = unique.id("effect")) {
            int level = unique.whole("req_level");
            std::string what = Items::base(unique.id("base")).text("slot") + " " + std::to_string(level) + " " + effect.text();
            EXPECT_TRUE(seen.insert(what).second) << "two alike: " << what;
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

// Quests, starters and the artifact ask for these by name.
TEST_F(ItemsTest, what_others_ask_for_is_there) {
    for (Id id : {"u_oathblade", "u_citadel_lance", "u_silverrosary", "u_postman_bell", "u_jim_lamp", "u_bell_tongue", "u_lu_compass",
                  "u_pass_boots", "u_frostmane_crown", "u_mentor_astrolabe", "u_vigil_skull"})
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

TEST_F(ItemsTest, every_slot_has_a_plain_base_at_level_one) {
    for (Id slot : {"helm", "amulet", "weapon", "armor", "offhand", "gloves", "belt", "ring", "boots"})
        for (int i = 0; i < 20; i++) {
            Id base = Items::pick_base(1, rng, slot, true);
            EXPECT_EQ(Items::base(base).id("slot"), slot);
        }
}

TEST_F(ItemsTest, affix_tiers_have_no_gaps) {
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
    // A rare item never runs out of choice, whoever it is for and whatever it is.
    for (const char* cls : {"berserker", "mage", "necro", "demon", "ranger"}) {
        play(cls);
        for (const Dict& base : rows("bases"))
            for (int level : {1, 25, 50, 70}) {
                std::set<std::string> before, after;
                for (const Affix& affix : Items::affixes())
                    if (Items::affix_rollable(affix, level, Items::item_class(base)) && Items::affix_suits(affix, Items::item_class(base)) &&
                        Items::affix_fits(affix, base))
                        (affix.prefix ? before : after).insert(affix.group.text());
                EXPECT_TRUE(before.size() >= 3 && after.size() >= 3) << base.text("id") << " at " << level << " for " << cls;
            }
    }
}

TEST_F(ItemsTest, unreadable_tables_cost_nobody_an_item) {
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

// --- making items

// A hundred thousand, in parts that run side by side.
class RolledItems : public ItemsTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(, RolledItems, testing::Range(0, 10));

TEST_P(RolledItems, stay_within_limits) {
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
        if (i % 10 == 0) {                          // it reads the same after a reload, whatever the smith did to it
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

TEST_F(ItemsTest, every_unique_and_set_piece_can_be_made_and_saved) {
    auto check = [&](const Dict& special, int quality, const MakeOptions& options) {
        for (int level : {special.whole("req_level"), 34, 70}) {
            ItemRef item = Items::make(special.id("base"), quality, level, rng, options);
            EXPECT_TRUE(text::begins(item->name, special.text("name"))) << item->name;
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

TEST_F(ItemsTest, only_the_best_two_tiers_roll) {
    for (bool echo : {false, true}) {
        Items::key_affixes = echo;
        std::set<int> tiers;
        for (const Affix& affix : Items::affixes())
            if (affix.group == "life_max" && Items::affix_rollable(affix, 70))
                tiers.insert(affix.tier);
        EXPECT_EQ(tiers, echo ? std::set<int>({4, 5}) : std::set<int>({3, 4}));
    }
    Items::key_affixes = false;
    const Affix& fireball = Items::affix("skill_fireball_1");
    EXPECT_TRUE(Items::affix_suits(fireball, "mage"));
    EXPECT_FALSE(Items::affix_suits(fireball, "berserker"));
}

TEST_F(ItemsTest, uniques_grow_beyond_the_story) {
    MakeOptions none{.orange_sets = std::vector<Id>()};
    ItemRef early = unique("u_relief_sword", 34, none), late = unique("u_relief_sword", 70, none);
    late->special_rolls = early->special_rolls;
    Items::refresh(*late);
    EXPECT_EQ(Items::special_boost(*early), 0);
    EXPECT_EQ(Items::special_boost(*late), 70);
    EXPECT_GT(stat(*late, "phys_pct"), stat(*early, "phys_pct"));
    EXPECT_EQ(stat(*late, "all_skills"), stat(*early, "all_skills"));

    // The alchemist raises one to the hero's level; its armour keeps its place in the range.
    ItemRef plate = unique("u_wait_for_dawn", 10, none);
    double t = plate->armor_roll / Items::armor_value(Items::base(plate->base_id), 10);
    EXPECT_EQ(Items::upgrade_target(*plate, 50), 52);
    EXPECT_EQ(Items::upgrade_target(*plate, 69), 70);
    Items::upgrade_special(*plate, 52);
    EXPECT_EQ(plate->ilvl, 52);
    EXPECT_EQ(plate->req, 50);
    EXPECT_NEAR(plate->armor_roll / Items::armor_value(Items::base(plate->base_id), 52), t, 0.02);
}

TEST_F(ItemsTest, weapons_hit_by_level_not_by_their_row) {
    DamageRange sword = Items::weapon_damage(Items::base("sword_1"), 30), wand = Items::weapon_damage(Items::base("wand_1"), 30);
    DamageRange sword_spell = Items::spell_damage(Items::base("sword_1"), 30), wand_spell = Items::spell_damage(Items::base("wand_1"), 30);
    double average = Progression::white_avg(30) * Progression::WHITE_RATE / Items::base("sword_1").num("atk_speed");
    EXPECT_NEAR((sword.min + sword.max) / 2, average, 1);
    EXPECT_LT(wand.max, sword.min);
    EXPECT_GT(wand_spell.min, sword_spell.max);
    EXPECT_GE(Items::weapon_damage(Items::base("wand_1"), 1).min, 1);
    EXPECT_EQ(Items::weapon_damage(Items::base("ring_1"), 30).max, 0);
}

TEST_F(ItemsTest, runes_in_the_right_order_become_a_word) {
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

    // A stat that the word and its runes both give is one line.
    std::vector<std::string> lines = Items::runeword_lines(Items::by_id("runewords", "rw_borrowed_fire"), 10);
    EXPECT_EQ(std::count_if(lines.begin(), lines.end(), [](const std::string& line) { return line.find("火焰伤害") != line.npos; }), 1);
}

TEST_F(ItemsTest, sets_count_energy) {
    Equipment worn;
    for (auto& [slot, piece] : std::vector<std::pair<Id, Id>>{{"helm", "s_watch_helm"}, {"armor", "s_watch_coat"}, {"belt", "s_watch_belt"}})
        worn.set(slot, Items::make(Items::set_piece(piece).id("base"), 4, 8, rng, {.set_piece = piece, .energy_each = 3}));
    worn.set("weapon", unique("u_ladle", 8, {.orange_sets = std::vector<Id>{"watch", "ferry"}, .energy_each = 6}));
    EXPECT_EQ(Items::set_energy_on("watch", worn), 15);
    EXPECT_EQ(Items::set_tier("watch", 15), 3);
    EXPECT_EQ(Items::set_count_on("watch", worn), 4);
    EXPECT_EQ(Items::set_energy_on("ferry", worn), 6);
    EXPECT_TRUE(Items::set_ok("watch", "mage"));
    EXPECT_FALSE(Items::set_ok("muster", "mage"));
}

// --- what the hero owns

TEST_F(ItemsTest, a_hero_keeps_everything_over_a_save) {
    InventoryState& before = Items::state();
    ASSERT_TRUE(before.equipped.has("weapon"));      // a new hero's starter gear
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

    Dict saved = json::parse(json::write(hero())).value.dict(), profile = json::parse(json::write(SaveManager::get().profile)).value.dict();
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

TEST_F(ItemsTest, damaged_records_lose_only_themselves) {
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
        changed({{"unique_id", "../../secret"}}),
        good,
    };
    hero().set("inventory", Dict{{"equipped", Dict()}, {"backpack", bag}, {"materials", Dict{{"rune_ember", 3}, {"rune_gone", 5}}}});
    ItemList items = Items::bag_items();
    ASSERT_EQ(items.size(), 5u);
    EXPECT_LE(items[1]->ilvl, Loot::ILVL_MAX);
    EXPECT_LT(items[1]->enchant_affix, int(items[1]->rolls.size()));
    ASSERT_EQ(items[2]->rolls.size(), 1u);
    EXPECT_LE(items[2]->rolls[0].values[0], 20);
    Items::icon(*items[3]);
    EXPECT_EQ(items[0]->affixes, items[4]->affixes);
    EXPECT_EQ(Items::state().materials.size(), 1u);
}

TEST_F(ItemsTest, older_saves_are_brought_up_to_date) {
    // A piece that once was a blade is a helm now; its energy and extra affixes are always the same.
    Dict old{{"uid", "7_7"}, {"base_id", "sword_2"}, {"q", 4}, {"ilvl", 24}, {"set_piece", "s_dance_blade"}, {"socket_ids", List{""}}};
    ItemRef first = Items::from_save(old), second = Items::from_save(old);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->slot, "helm");
    EXPECT_EQ(first->sockets, 0);
    EXPECT_GT(first->armor_roll, 0);
    EXPECT_FALSE(first->sub_rolls.empty());
    EXPECT_EQ(first->affixes, second->affixes);
    EXPECT_EQ(json::write(Items::to_save(*first)), json::write(Items::to_save(*second)));

    // The bonus that was chosen to be enchanted stays the chosen one when one before it is gone.
    auto roll = [](const char* id) { return Dict{{"id", id}, {"values", List{1}}}; };
    Dict chosen{{"uid", "7_8"}, {"base_id", "sword_2"}, {"q", 2}, {"ilvl", 24}, {"enchant_affix", 2}, {"rolls", List{roll("gone"), roll("life_max_1"), roll("phys_pct_1")}}};
    EXPECT_EQ(Items::from_save(chosen)->enchant_affix, 1);
    chosen.set("enchant_affix", 0);
    EXPECT_EQ(Items::from_save(chosen)->enchant_affix, -1);

    // A weapon that the class can't wear waits in the bag.
    play("demon", 12);
    hero().set("inventory", Dict{{"equipped", Dict{{"weapon", Items::to_save(*Items::make("greataxe_1", 1, 8, rng))}}}});
    EXPECT_EQ(Items::bag(0).size(), 1u);
    EXPECT_TRUE(Items::state().equipped.get("weapon")->artifact);
}

TEST_F(ItemsTest, the_best_copy_gets_locked) {
    MakeOptions one{.orange_sets = std::vector<Id>{"ferry"}};
    ItemRef low = unique("u_ladle", 40, one), high = unique("u_ladle", 41, one), twin = unique("u_ladle", 41, one);
    for (const ItemRef& item : {low, high})
        Items::bag_add(item);
    EXPECT_EQ(Items::lock_best_copies(), 1);
    EXPECT_TRUE(high->locked && !low->locked);
    Items::bag_add(twin);
    EXPECT_EQ(Items::lock_best_copies(), 0);
}

TEST_F(ItemsTest, the_artifact_eats_and_grows) {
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
    Artifact::Fed fed = Artifact::feed(food);
    EXPECT_EQ(fed.count, 100);
    EXPECT_EQ(fed.exp, 100 * 80);
    EXPECT_EQ(Items::bag_items().size(), 1u);
    EXPECT_EQ(Artifact::level(), 20);      // never above the hero
    EXPECT_EQ(Artifact::cur_exp(), 5 * 220);
    EXPECT_EQ(Items::state().equipped.get("weapon")->rolls.size(), 5u);
}

// --- the smith

TEST_F(ItemsTest, nothing_is_paid_for_nothing) {
    ItemRef rare = Items::make("axe_2", 2, 30, rng);
    ASSERT_TRUE(Items::can_enchant(*rare, 0));
    double chances = 0;
    for (const EnchantChance& chance : Items::enchant_preview(*rare, 0))
        chances += chance.chance;
    EXPECT_NEAR(chances, 1, 1e-9);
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

TEST_F(ItemsTest, runes_and_gems_climb) {
    struct Row {
        Id rune, target;
        int gem_grade;
        bool legend;
    };
    for (const Row& row : std::vector<Row>{{"rune_ember", "rune_frost", 0, false}, {"rune_blight", "rune_edge", 1, false},
                                           {"rune_gnaw", "rune_rage", 3, true}, {"rune_king", {}, 0, false}, {"rune_none", {}, 0, false}}) {
        RuneRecipe recipe = Items::rune_recipe(row.rune);
        EXPECT_TRUE(recipe.target == row.target && recipe.gem_grade == row.gem_grade && recipe.legend == row.legend) << row.rune.text();
    }
    EXPECT_EQ(Items::gem_next("gem_ruby_1"), "gem_ruby_2");
    EXPECT_TRUE(Items::gem_next("gem_ruby_3").empty());
}

// --- loot

TEST_F(ItemsTest, every_table_rolls_at_every_level) {
    Loot::keys = true;
    for (auto& [name, table] : Items::table("loot").dict().dict("tables")) {
        if (name == "mats")
            continue;
        int drops = 0;
        for (int level = 0; level <= 90; level++) {
            Loot::tier = level % 4 * 5;
            Loot::act = level % 9;
            for (const DropEntry& drop : Loot::roll(name, level, 100, rng)) {
                drops++;
                ASSERT_TRUE(drop.type != DropEntry::ITEM || (drop.item && drop.item->ilvl <= Loot::ILVL_MAX)) << name.text();
                ASSERT_TRUE(drop.type != DropEntry::MATERIAL || !Items::material_def(drop.id).empty()) << name.text();
                ASSERT_TRUE(drop.type != DropEntry::GOLD || drop.amount > 0) << name.text();
            }
        }
        EXPECT_GT(drops, 15) << name.text();
    }
    EXPECT_TRUE(Loot::roll("no_such_table", 10, 0, rng).empty());
}

TEST_F(ItemsTest, a_boss_gives_all_it_has_before_it_repeats) {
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
            if (Id id = drop.item ? (drop.item->unique_id ? drop.item->unique_id : drop.item->set_piece) : Id(); std::count(own.begin(), own.end(), id.text())) {
                EXPECT_FALSE(id == last) << id.text();
                last = id;
                given[id.text()]++;
            }
    ASSERT_EQ(given.size(), own.size());
    auto [least, most] = std::minmax_element(given.begin(), given.end(), [](auto& a, auto& b) { return a.second < b.second; });
    EXPECT_LE(most->second - least->second, most->second / 2 + 2);
    EXPECT_LE(hero().list("boss_recent").size(), 20);
}

TEST_F(ItemsTest, dry_bosses_pay_in_the_end) {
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

TEST_F(ItemsTest, drops_suit_the_hero) {
    play("mage");
    int others = 0, weapons = 0;
    for (int i = 0; i < 4000; i++) {
        const Dict& base = Items::base(Items::pick_base(30, rng, "weapon"));
        weapons++;
        others += Items::weapon_group(base, "mage") == 2;
    }
    EXPECT_NEAR(double(others) / weapons, 0.25, 0.03);

    // He who has one kind of weapon finds it as often as he who has six.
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
    for (int i = 0; i < 4000; i++) {
        Id id = Items::pick_special(3, 70, rng, "ring").unique_id;
        ASSERT_TRUE(Items::class_ok(Items::unique_class(Items::unique(id)), "mage")) << id.text() << " is for others alone";
    }

    // Magic find raises the chance of uniques, less and less.
    auto uniques = [&](double find) {
        int count = 0;
        for (int i = 0; i < 100'000; i++)
            count += Loot::roll_quality(70, "boss", find, rng, "helm") == 3;
        return count;
    };
    int none = uniques(0), some = uniques(250);
    EXPECT_NEAR(double(some) / none, 2.25, 0.2);
}
