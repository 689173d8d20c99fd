#include "engine/canvas/texture.h"
#include "game/actors/monsters/monster.h"
#include "game/combat/projectile.h"
#include "game/core/sfx.h"
#include "game/defs/death_causes.h"
#include "game/defs/monster_defs.h"

#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <typeinfo>

// Returns the moves for which the source file of a boss calls `big_warning`.
static std::vector<std::string> explained_moves(const std::string& path) {
    constexpr std::string_view CALL = "big_warning(\"";
    std::ifstream file(path);
    std::string code{std::istreambuf_iterator<char>(file), {}};
    std::vector<std::string> moves;
    for (size_t at = code.find(CALL); at != code.npos; at = code.find(CALL, at)) {
        at += CALL.size();
        moves.push_back(code.substr(at, code.find('"', at) - at));
    }
    return moves;
}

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
        EXPECT_TRUE(Texture::exists(MonsterDefs::texture_path(kind)))
            << "its image is missing; art/pictures/monsters/ must paint " << MonsterDefs::texture_path(kind);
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
        for (const std::string& move : explained_moves("game/actors/monsters/" + record.text("ai") + ".cpp"))
            EXPECT_TRUE(record.dict("big_hints").has(move)) << "its \"big_hints\" have no text for \"" << move << '"';
    }
}
