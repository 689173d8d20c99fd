#pragma once
#include "engine/tree/object.h"
#include "engine/values/random.h"

class FollowCamera;
class Hud;
class Level;
class Player;
class View;

// The hero who is being played, the level he is in, and the view, camera and HUD that show them. The parts of `World`
// hold a reference to this object. They must read `level` each time they need it, because it changes whenever the hero
// travels.
struct Scene {
    Ref<Player> player;
    Ref<Level> level;         // null until the first level is built
    Ref<Level> portal_level;  // parked level to which the town portal leads back; null without a portal
    View* view = nullptr;     // draws the level and everything in it
    FollowCamera* camera = nullptr;
    Hud* hud = nullptr;
    Random random;        // for example for loot, shrines and waves of monsters
    Random video_random;  // for rewards of videos; separate, so that a video doesn't change the results of `random`
    bool in_intro_fight = false;  // true during a new hero's first fight, at the village gate

    // Returns true if the hero is in this level; false if it is null or parked.
    bool playing(const Level* where) const { return where && where == level.get(); }
};
