#pragma once
#include "engine/tree/node.h"
#include "engine/values/id.h"

class Popups;
class Townsfolk;
struct Scene;

// Shows the endings of acts 4, 5 and 6. When the last boss of such an act has died, the ending is due until the player
// has seen it, even if the hero travels, dies or leaves the game first. It is shown as soon as no popup is open and the
// hero is alive.
class Endings : public Node {
public:
    Endings(Scene& scene, Popups& popups, Townsfolk& townsfolk)
        : _scene(scene),
          _popups(popups),
          _townsfolk(townsfolk) {}
    Signal<Id> travel_requested;  // emitted when an ending takes the hero to that town
    // Call it when the last boss of an act has died. Its ending is shown after `seconds`.
    void boss_died(Id boss, double seconds);
    void show_due(double seconds = 1.5);  // shows the ending that is due, if there is one, after `seconds`
    // Shows the second part of act 4's ending, which takes place in town, and then the credits.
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
    int _attempts = 0;  // number of calls of `show_due`; only the latest one shows the ending
};
