#pragma once
#include "engine/tree/node.h"
#include "engine/values/id.h"

class Popups;
class Townsfolk;
struct Scene;

// Shows the endings of the acts. After the death of an act's last boss its ending is due until it has been
// shown, even if the hero travels, dies or leaves the game first. It is shown when no popup is open and the
// hero is alive.
class Endings : public Node {
public:
    Endings(Scene& scene, Popups& popups, Townsfolk& townsfolk)
        : _scene(scene),
          _popups(popups),
          _townsfolk(townsfolk) {}
    Signal<Id> travel_requested;  // emitted when the story takes the hero to that town
    void boss_died(Id boss,
                   double seconds);  // call it when the boss has died: shows the ending of that act after `seconds`
    void show_due(double seconds = 1.5);  // shows the ending that is still due, if there is one, after `seconds`
    void show_town_ending();              // the town's part of act 4's ending, then the credits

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
    int _attempts = 0;  // number of calls of `show_due`; only the latest call takes effect
};
