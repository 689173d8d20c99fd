#include "game/actors/monsters/boss.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/combat/blood_pool.h"
#include "game/combat/poison.h"
#include "game/combat/projectile.h"
#include "game/fx/fx_telegraph.h"
#include "tests/arena.h"

#include <gtest/gtest.h>

// Fights, played: what would break silently when somebody is cut off, revived or left alone.

namespace {

// Stands in for the hero: a body of his side that remembers what hits it and lives as long as it
// is told.
class Dummy : public Player {
public:
    double taken = 0;                       // shares of a reference life
    int hits = 0;
    double last = 0;
    void hurt(double ratio, int, Vec2, bool, Id) override {
        taken += ratio;
        last = ratio;
        hits++;
    }
    void forget() { taken = last = hits = 0; }
};

struct Fight : Arena {
    explicit Fight(int cells = 40, uint64_t seed = 1) : Arena(cells, seed) {
        hero = place(new Dummy, middle());
        Combat::player = hero;
    }
    Dummy* hero;

    Monster* beside(Id kind, double px, int level = 10) { return monster(kind, middle() + Vec2(px, 0), level); }
    Boss* boss(Id kind, double px = 120) { return static_cast<Boss*>(beside(kind, px)); }

    // Steps until it is so, at most so long.
    bool until(double seconds, const std::function<bool()>& so) {
        for (int i = int(seconds * 60); i > 0 && !so(); i--)
            step();
        return so();
    }
};

bool whole(const Monster* monster) {
    return monster->visual->visible() && !monster->invulnerable && monster->layer == Actor::LAYER_ENEMY &&
           monster->mask == (Actor::LAYER_WORLD | Actor::LAYER_PLAYER) && monster->targetable();
}

}  // namespace

TEST(Monsters, EveryKindCanBeMadeFightAndDie) {
    Fight fight;
    for (auto& [kind, record] : MonsterDefs::defs()) {
        Monster* monster = fight.beside(kind, 90);
        fight.run(3);
        fight.draw();
        if (!monster->is_freeing())
            monster->die();
        fight.run(2);
    }
}

// A blow that is cut off leaves nothing behind: no warning on the ground, no body that is hidden,
// unharmed or without collision.
TEST(Monsters, AreWholeAfterEveryInterruption) {
    for (Id kind : {"imp", "imp_shaman", "hound", "imp_overseer", "zombie", "skeleton", "skeleton_archer", "skeleton_captain", "brute", "nun", "bat",
                    "blood_knight", "nun_matron", "tusk", "gravedigger", "rot_mother", "blood_queen"}) {
        Fight fight(40, 3);
        Monster* monster = fight.beside(kind, 100);
        auto* boss = dynamic_cast<Boss*>(monster);
        monster->max_life = monster->life = 1e6;
        if (boss)
            monster->life = 0.45e6;
        for (int i = 0; i < 60; i++) {
            fight.hero->set_position(fight.middle());
            fight.run(0.37);
            if (monster->dead || !monster->in_tree())
                break;
            if (boss && i % 10 == 9)
                boss->reset_fight();
            else if (i % 2)
                monster->stun(0.1);
            else
                monster->interrupt();
            if (monster->state != "idle"_id && monster->state != "stunned"_id)
                continue;                   // refused: a move that nothing shakes
            EXPECT_TRUE(whole(monster)) << kind.text() << " after cut " << i << " in " << monster->state.text();
            fight.step(2);
            if (monster->state == "stunned"_id) {
                EXPECT_TRUE(fight.effects<FxTelegraph>().empty()) << kind.text() << " leaves a warning";
            }
        }
    }
}
