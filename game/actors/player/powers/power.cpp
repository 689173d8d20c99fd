#include "game/actors/player/powers/power.h"

#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/items/items.h"

Power::Power(Player* hero, Id id) : hero(hero), id(id), _row(Items::by_id("effects"_id, id)) {}

double Power::strength() const { return hero->effect_k(id); }
double Power::now() const { return tree().game_time(); }

Actor* Power::awake_target(double range) const {
    for (Actor* target : {hero->target_within(range), Combat::nearest(hero->global_position(), range)})
        if (target && Combat::awake(target))
            return target;
    return nullptr;
}

void Power::blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then) const {
    for (Actor* enemy : Combat::in_circle(at, r)) {
        hero->spell_hit(enemy, hero->spell_avg() * share, elem, {"范围"});
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead && then)
            then(monster);
    }
}

void Power::leave_afterimage(Color tint, Vec2 offset) const {
    if (FxAfterimage* image = FxAfterimage::snapshot(hero, tint))
        image->set_position(image->position() + offset);
}
