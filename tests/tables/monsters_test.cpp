#include "engine/canvas/texture.h"
#include "game/actors/monsters/monster.h"
#include "game/combat/projectile.h"
#include "game/core/sfx.h"
#include "game/defs/death_causes.h"
#include "game/defs/monster_defs.h"

#include <gtest/gtest.h>

#include <typeinfo>

// Without this test, a misspelt name would only be noticed when a player meets that monster.
TEST(MonsterTables, ReferOnlyToExistingThings) {
    const Dict& defs = MonsterDefs::defs();
    auto missile = [](Id name) {
        return Projectile::kind_of(name, Projectile::Kind(0)) == Projectile::kind_of(name, Projectile::Kind(1));
    };
    for (auto& [kind, value] : defs) {
        SCOPED_TRACE(kind.text());
        Dict record = value.dict();
        for (Id key : {"name", "family", "ai", "art_height", "radius", "shadow", "life", "speed", "aggro"})
            EXPECT_TRUE(record.has(key)) << "it has no \"" << key.text() << '"';
        Monster* monster = MonsterDefs::create(kind);
        EXPECT_TRUE(typeid(*monster) != typeid(Monster)) << "there is no behaviour \"" << record.text("ai") << '"';
        monster->free_now();
        EXPECT_TRUE(Texture::exists(MonsterDefs::texture_path(kind))) << MonsterDefs::texture_path(kind);
        for (Id key : {"part", "wing"})
            EXPECT_TRUE(!record.has(key) || Texture::exists(MonsterDefs::part_path(record.text(key))))
                << record.text(key);
        for (auto& [key, entry] : record)
            if (key.text().starts_with("sfx_")) {
                EXPECT_TRUE(!entry.id() || Sfx::has(entry.id())) << entry.id().text();
            }
        for (const Value& raised : record.list("revive_kinds"))
            EXPECT_TRUE(defs.has(raised.id())) << raised.id().text();
        for (Id key : {"decoy", "horn_kind", "skill_of"})
            EXPECT_TRUE(!record.has(key) || defs.has(record.id(key))) << key.text();
        for (Id key : {"arrow_kind", "bolt_kind", "bolt"})
            EXPECT_TRUE(!record.has(key) || missile(record.id(key))) << key.text();
        for (auto& [cause, hint] : record.dict("lessons"))
            EXPECT_NE(DeathCauses::get(cause).text, cause.text()) << "unknown cause of death";
        for (auto& [key, factor] : record.dict("skill_x"))
            EXPECT_TRUE(key.text().ends_with("_damage") && factor.num() > 0) << key.text();
    }
}
