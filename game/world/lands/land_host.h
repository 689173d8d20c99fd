#pragma once
#include "engine/values/geometry.h"
#include "game/world/scene.h"

class LightSource;
class Popups;
class Population;

// The game as a land's parts see it: what is being played, and what they may set going in it. World is their host.
class LandHost : public Scene {
public:
    virtual ~LandHost() = default;

    Popups* popups = nullptr;
    Population* people = nullptr;                                             // whoever is against the hero
    Ref<LightSource> hero_light;                                              // by which he sees; each level begins with its usual one

    virtual void refresh_goal() = 0;                                          // what there is to do has changed
    virtual void quest_update() = 0;                                          // after a change of a quest, a flag or a quest item
    virtual void move_party(Vec2 to) = 0;                                     // the hero and all who follow him, within the level
    virtual void clear_effects() = 0;                                         // whatever blows and spells have left
};
