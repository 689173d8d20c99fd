#include "engine/values/random.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/fx/fx_telegraph.h"
#include "tests/arena.h"

#include <gtest/gtest.h>

// Fights, played: what would break silently when somebody is cut off, revived or left alone.

namespace {

// Stands in for the hero: a body of his side that only remembers what hits it.
class Target : public Actor {
public:
    double taken = 0;                       // shares of a reference life
    int hits = 0;
    bool has_hurt() const override { return true; }
    void hurt(double ratio, int, Vec2, bool, Id) override {
        taken += ratio;
        hits++;
    }
};

}  // namespace

TEST(Monsters, EveryKindCanBeMadeFightAndDie) {
    Arena arena(40);
    auto* hero = arena.place(new Player, arena.middle());
    Combat::player = hero;
    for (auto& [kind, record] : MonsterDefs::defs()) {
        hero->max_life = hero->life = 1e9;
        Monster* monster = arena.monster(kind, arena.middle() + Vec2(90, 10), 10);
        arena.run(3);
        arena.draw();
        if (!monster->is_freeing())
            monster->die();
        arena.run(2);
    }
}
