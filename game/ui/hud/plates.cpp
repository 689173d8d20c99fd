#include "game/ui/hud/plates.h"

#include "game/bodies/actor.h"

Rect Plates::_hero_on_screen() const {
    constexpr double LEAST = 26, WIDE = 0.7;       // px; for its height: a demon is larger than the man he was
    auto* hero = world_viewport ? dynamic_cast<Actor*>(tree().first_in_group("player"_id)) : nullptr;
    if (!hero)
        return {};
    double high = std::max(hero->body_height, LEAST), wide = WIDE * high;
    return {world_viewport->to_screen(hero->global_position()) - Vec2(wide / 2, high), {wide, high + 2}};
}
