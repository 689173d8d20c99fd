#pragma once
#include "engine/tree/node.h"
#include "engine/values/id.h"

class Popups;
class Townsfolk;
struct Scene;

// Shows the endings of acts 4, 5 and 6. When the last boss of such an act dies and the player hasn't seen the ending
// yet, it is due. It stays due even if the hero travels, dies or leaves the game first. It is shown when no popup is
// open, and the hero is alive and doesn't fight another boss.
class Endings : public Node {
public:
    Endings(Scene& scene, Popups& popups, Townsfolk& townsfolk)
        : _scene(scene),
          _popups(popups),
          _townsfolk(townsfolk) {}
    Signal<Id> travel_requested;  // emitted with the town to which an ending takes the hero
    // Call it when the last boss of an act has died. The ending is shown after `seconds` at the earliest.
    void boss_died(Id boss, double seconds);
    void show_due(double seconds = 1.5);  // shows the ending that is due, if any, after `seconds` or later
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
    int _attempts = 0;  // how often `show_due` has found an ending; only its latest call shows it
};
