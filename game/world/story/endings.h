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
    Signal<Id> leads_to;                // emitted when the story takes the hero to that town
    void owe(Id boss, double seconds);  // call it when the boss has died: shows the ending of that act after `seconds`
    void remind(double seconds = 1.5);  // shows the ending that is still due, if there is one, after `seconds`
    void ending_town();                 // the town's part of act 4's ending, then the credits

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
    int _reminders = 0;  // number of calls of `remind`; only the latest call takes effect
};
