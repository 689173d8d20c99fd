#pragma once
#include "engine/tree/object.h"
#include "engine/values/random.h"

class FollowCamera;
class Hud;
class Level;
class Player;
class View;

// What is being played now: who, where, and what one sees of it. The world keeps it. Its parts look anew each
// time, for the land changes under them.
struct Scene {
    Ref<Player> player;
    Ref<Level> level;                                          // none before the first journey
    Ref<Level> left_behind;                                    // to which the town portal leads back; parked
    View* view = nullptr;                                      // what one sees of the land
    FollowCamera* camera = nullptr;
    Hud* hud = nullptr;
    Random offered;                                            // what videos bring: a run is the same with them and without
    Random chance;                                             // for all else that isn't part of a map
    bool in_intro_fight = false;                               // a new hero's first foes still stand at the gate

    bool playing(const Level* where) const { return where && where == level.get(); }      // the hero is there, and it isn't parked
};
