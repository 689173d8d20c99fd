#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"

namespace {

// When a monster dies near the hero, its soul flies towards the nearest other enemy and damages an enemy that it hits.
class SoulFire : public Power {
public:
    using Power::Power;
    void on_monster_death(Monster* monster) override {
        Vec2 at = monster->global_position();
        Actor* next = Combat::nearest(at, val("range"_id));
        if (!next || next == monster || next->dead || !Combat::awake(next))
            return;
        auto* soul = new Projectile;
        soul->kind = Projectile::SPIRIT;
        soul->friendly = true;
        soul->dir = at.direction_to(next->global_position());
        soul->speed = soul->range_px = 192;
        soul->damage = hero->spell_avg() * val("mult"_id);
        soul->source = hero;
        soul->src = "fx:soul_fire"_id;
        Combat::add_air(soul, at);
    }
};

}  // namespace

std::unique_ptr<Power> make_soul_fire(Player* hero, Id id) { return std::make_unique<SoulFire>(hero, id); }
