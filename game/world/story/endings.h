#pragma once
#include "engine/values/id.h"

class World;

// How the acts end. An act's end is owed until it has been told: whoever travels on, falls or leaves the
// game in that moment hears it later. Each waits until nothing else has the player's ear, and until the
// hero stands.
class Endings {
public:
    explicit Endings(World* world) : _world(world) {}
    void owe(Id boss, double seconds);               // whose death ends it
    void remind(double seconds = 1.5);               // of the one that is still due
    void ending_town();                              // the town's part of the last one, and the credits

private:
    void _tell(Id boss);
    void _ending();
    void _credits();
    void _act5_ending();
    void _act6_ending();
    void _dawn();

    World* _world;
};
