#pragma once
#include "engine/tree/node.h"
#include "engine/values/id.h"

class Popups;
class Townsfolk;
struct Scene;

// Shows the endings of acts 4, 5 and 6. When the last boss of such an act dies, its ending is due, unless this hero's
// save records that it was shown. It stays due even if the hero travels, dies or leaves the game first. It is shown
// when no popup is open, and the hero is alive and doesn't fight another boss.
class Endings : public Node {
public:
    Endings(Scene& scene, Popups& popups, Townsfolk& townsfolk)
        : _scene(scene),
          _popups(popups),
          _townsfolk(townsfolk) {}
    Signal<Id> travel_requested;  // emitted with the town to which an ending takes the hero
    // Call it when the last boss of an act has died. If an ending is due, it is shown after `seconds` or later.
    void boss_died(Id boss, double seconds);
    void show_due(double seconds = 1.5);  // shows the ending that is due, if any, after `seconds` or later
    // If the hero is in act 4's town, shows the second part of that act's ending there, and then the credits.
    void show_town_ending();

private:
    void _show(Id boss);
    void _act4_ending();
    void _credits();
    void _act5_ending();
    void _act6_ending();
    void _act6_dawn();

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    int _attempts = 0;  // how often `show_due` has found an ending; only its latest call shows it
};
