#include "game/actors/player/powers/power.h"

#include "game/actors/player/player.h"
#include "game/fx/fx_afterimage.h"
#include "game/items/items.h"

Power::Power(Player* hero, Id id) : hero(hero), id(id), _row(Items::by_id("effects"_id, id)) {}

double Power::k() const { return hero->effect_k(id); }
double Power::now() const { return hero->game_time(); }

void Power::ghost(Color tint, Vec2 offset) const {
    if (FxAfterimage* image = FxAfterimage::snapshot(hero, tint))
        image->set_position(image->position() + offset);
}
