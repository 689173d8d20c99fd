#include "game/ui/hud/world_labels.h"

#include "game/actors/player/player.h"

Rect WorldLabels::_hero_on_screen() const {
    auto* hero = world_viewport ? dynamic_cast<Player*>(tree().first_in_group("player"_id)) : nullptr;
    if (!hero)
        return {};
    Rect body = hero->body_area();
    return {world_viewport->to_screen(body.position), body.size};
}
