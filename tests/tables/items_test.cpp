#include "tests/items_fixture.h"

#include "game/core/stat_block.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/weapon_defs.h"

#include <set>

static bool known_stat(Id stat) {
    if (stat.text().starts_with("skill_"))
        return true;
    for (auto& [id, info] : Items::stats())
        if (id == stat)
            return true;
    return false;
}

TEST(ItemTables, ReferOnlyToExistingThings) {
    ASSERT_TRUE(Items::tables_ok());
    std::set<std::string> tags, seen;
    auto once = [&](const Dict& row) {
        EXPECT_TRUE(seen.insert(row.text("id")).second) << row.text("id") << " exists twice";
    };
    auto check_mods = [](const Dict& row) {
        for (const Mod& mod : Items::mods(row)) {
            EXPECT_TRUE(known_stat(mod.stat)) << row.text("id") << ": " << mod.stat.text();
            EXPECT_LE(mod.min, mod.max) << row.text("id");
            EXPECT_TRUE(!mod.curve || Items::stat_curve(mod.stat, 1) > 0)
                << row.text("id") << ": no level curve for " << mod.stat.text();
        }
    };
    for (const Dict& base : rows("bases")) {
        once(base);
        for (const Value& tag : base.list("tags"))
            tags.insert(tag.text());
        bool weapon = base.text("slot") == "weapon";
        EXPECT_TRUE(!weapon || (base.num("dmg_min") > 0 && base.num("crit") > 0)) << base.text("id");
        double strikes = weapon ? base.num("atk_speed") * WeaponDefs::of(base.id("weapon_art")).interval : 1;
        EXPECT_NEAR(strikes, 1, 0.01) << base.text("id") << ": \"atk_speed\" doesn't match its kind of weapon";
    }
    for (const Affix& affix : Items::affixes()) {
        EXPECT_GT(affix.weight, 0) << affix.id.text();
        EXPECT_FALSE(affix.mods.empty()) << affix.id.text();
        for (Id tag : affix.tags_allow)
            EXPECT_TRUE(tags.count(tag.text())) << affix.id.text() << ": " << tag.text();
        for (const Mod& mod : affix.mods) {
            EXPECT_TRUE(known_stat(mod.stat)) << affix.id.text();
            for (Id cls : affix.classes.empty() ? ClassDefs::ids() : affix.classes)
                EXPECT_TRUE(StatBlock::uses(cls, mod.stat)) << affix.id.text() << " does nothing for " << cls.text();
        }
    }
    auto check_special = [&](const Dict& special) {
        once(special);
        EXPECT_FALSE(Items::base(special.id("base")).empty()) << special.text("id");
        check_mods(special);
        if (Id cls = Items::unique_class(special))
            for (const Mod& mod : Items::mods(special))
                EXPECT_TRUE(StatBlock::uses(cls, mod.stat))
                    << special.text("id") << " gives a " << cls.text() << " " << mod.stat.text();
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
            EXPECT_EQ(bonus.text("text").find('{'), std::string::npos) << bonus.text("text");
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
        for (const Dict& material : rows(materials)) {
            for (Id place : {"weapon", "armor", "shield"})
                EXPECT_TRUE(known_stat(material.dict(place).id("stat"))) << material.text("id");
            EXPECT_NE(material.dict(material.has("jewelry") ? "jewelry" : "armor").text("stat"), "armor_pct")
                << material.text("id") << " does nothing in a ring";
        }

    Dict loot = Items::table("loot").dict();
    for (auto& [kind, value] : MonsterDefs::defs()) {
        Dict def = value.dict();
        bool pays = def.flag("boss") && !def.flag("no_reward");  // monsters with "no_reward" drop nothing
        EXPECT_EQ(pays, loot.dict("tables").has("boss_" + kind.text())) << kind.text();
    }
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
                EXPECT_FALSE(Items::material_def(material.list().get(0).id()).empty())
                    << name.text() << ": " << material.list().get(0).text();
    }
}
