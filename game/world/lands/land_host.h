#pragma once
#include "engine/values/geometry.h"
#include "game/world/scene.h"

class LightSource;
class Popups;
class Population;

// The interface through which land parts (`LandPart`) reach the rest of the game. `World` implements it.
class LandHost : public Scene {
public:
    virtual ~LandHost() = default;

    Popups* popups = nullptr;
    Population* population = nullptr;  // adds and controls monsters
    Ref<LightSource> hero_light;       // light around the hero; is reset when he enters a level

    virtual void refresh_goal() = 0;       // call it when the goal shown to the player may have changed
    virtual void quest_update() = 0;       // call it after changing a quest, a flag or a quest item
    virtual void move_party(Vec2 to) = 0;  // moves the hero and his companions within the level
    virtual void clear_effects() = 0;      // removes most effects, projectiles and pools of attacks
};
