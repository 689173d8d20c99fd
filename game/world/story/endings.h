#pragma once
#include "engine/tree/node.h"
#include "engine/values/id.h"

class Popups;
class Townsfolk;
struct Scene;

// How the acts end. An act's end is owed until it has been told: whoever travels on, falls or leaves the
// game in that moment hears it later. Each waits until nothing else has the player's ear, and until the
// hero stands.
class Endings : public Node {
public:
    Endings(Scene& scene, Popups& popups, Townsfolk& townsfolk) : _scene(scene), _popups(popups), _townsfolk(townsfolk) {}
    Signal<Id> leads_to;                             // he goes on to that town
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

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    int _reminders = 0;                              // only the latest one speaks
};
