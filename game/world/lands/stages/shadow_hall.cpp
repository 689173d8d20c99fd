#include "game/world/lands/stages/shadow_hall.h"

#include "engine/canvas/sprite.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/hall_darkness.h"
#include "game/world/level.h"

static constexpr Vec2 INLAY{800, 456};  // middle of a pattern in the floor, px

void ShadowHall::build(Level& level) {
    for (int i = 0; level.stage->spots.contains("brazier_" + std::to_string(i)); i++) {
        auto* fire = new Brazier;
        fire->set_position(level.stage->spot("brazier_" + std::to_string(i)));
        _fires.push_back(level.actors->add_child(fire));
    }
    _dark = add_child(new HallDarkness);
    _dark->size = level.stage->size_px();
    auto* inlay = add_child(new Sprite("assets/tiles/shadow_hall/inlay.png"));
    inlay->set_position(INLAY);
}

std::vector<Brazier*> ShadowHall::fires() const {
    std::vector<Brazier*> all;
    for (const Ref<Brazier>& fire : _fires)
        if (fire)
            all.push_back(fire);
    return all;
}

std::vector<Brazier*> ShadowHall::burning() const {
    std::vector<Brazier*> all = fires();
    std::erase_if(all, [](Brazier* fire) { return !fire->lit; });
    return all;
}

Brazier* ShadowHall::fire_over(Vec2 at) const {
    for (const Ref<Brazier>& fire : _fires)
        if (fire && fire->lights(at))
            return fire;
    return nullptr;
}

void ShadowHall::light_all(double gap) {
    double wait = 0;
    for (Brazier* fire : fires()) {
        if (gap > 0)
            fire->after(wait, [fire] { fire->light(); });
        else
            fire->light();
        wait += gap;
    }
}

void ShadowHall::end_tide() {
    may_light = true;
    tide = 0;
    for (Brazier* fire : fires()) {
        fire->dim = 1;
        fire->safe = false;
        fire->drawn_to = NOWHERE;
    }
}

void ShadowHall::_frame(double) {
    if (!_dark)
        return;
    _dark->lights.clear();
    for (const Brazier* fire : fires())
        _dark->lights.push_back({fire->position() - Vec2(0, 6), fire->radius(), fire->glow()});
    if (Combat::player && !Combat::player->dead)
        _dark->hero = Combat::player->global_position();
    _dark->tide = tide;
}
