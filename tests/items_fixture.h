#pragma once
#include "engine/values/text.h"
#include "game/core/land.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"

#include <gtest/gtest.h>

// Base class for tests of items. The hero's record is only in memory, not in a file.
class ItemsTest : public testing::Test {
protected:
    void SetUp() override {
        land.enter();
        play("berserker");
    }
    void TearDown() override { play(""); }

    void play(const char* cls, int level = 30) {
        Items::reset();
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

    Land land;  // the land in which items drop
    Random rng{1};
};

// All texts of an item that the player can read.
inline std::string looks(const Item& item) {
    return item.name + "|" + text::join(item.base_stats, "|") + "|" + text::join(item.affixes, "|") + "|" +
           std::to_string(item.req);
}

inline std::vector<Dict> rows(Id table) {
    std::vector<Dict> result;
    for (const Value& row : Items::table(table).list())
        result.push_back(row.dict());
    return result;
}
