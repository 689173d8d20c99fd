#include "engine/canvas/texture.h"
#include "game/defs/class_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"
#include "game/world/story/quest_things.h"

#include <gtest/gtest.h>

static void expect_picture(const std::string& name) {
    std::string path = "assets/" + name + ".png";
    EXPECT_TRUE(Texture::exists(path)) << "nothing in art/pictures paints " << path << "; see art/README.md";
}
static void expect_icon(const std::string& name) { expect_picture("icons/" + name); }

// Fails for every item and skill that has no icon yet.
TEST(Icons, ExistForAllItemsAndSkills) {
    for (Id table : {"bases"_id, "uniques"_id, "runes"_id, "gems"_id})
        for (const Value& entry : Items::table(table).list())
            expect_icon("items/" + entry.dict().text("id"));
    for (const Value& set : Items::table("sets"_id).list())
        for (const Value& piece : set.dict().list("pieces"))
            expect_icon("items/" + piece.dict().text("id"));
    for (const auto& [key, name] : Items::key_mats())
        expect_icon("items/" + key.text());
    for (const char* name : {"ess_magic", "ess_rare", "ess_legend", "gold", "potion", "artifact_morning_star"})
        expect_icon(std::string("items/") + name);
    for (const auto& [kind, thing] : QuestDefs::ITEMS())
        expect_icon("items/quest_" + thing.dict().text("icon", kind.text()));
    for (Id kind : QuestThings::object_kinds())
        expect_picture("quest/" + kind.text());
    for (Id cls : ClassDefs::ids())
        for (Id skill : SkillDefs::all_ids(true, cls))
            expect_icon("skills/" + skill.text());
}
