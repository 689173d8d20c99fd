#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"
#include "game/quests/quests.h"

#include <string>
#include <vector>

class Popups;
class Townsfolk;
struct Scene;

// Writes the quest tracker: up to three lines on the HUD that tell what to do next. When the player taps a line, this
// class shows the way to the person or region that the line is about.
class Tracker : public Node {
public:
    Tracker(Scene& scene, Popups& popups, Townsfolk& townsfolk)
        : _scene(scene),
          _popups(popups),
          _townsfolk(townsfolk) {}
    // Emitted to open the list of waypoints, with the region to select there and a note that explains why.
    Signal<Id, const std::string&> waypoints_wanted;
    void refresh();       // call it when a goal may have changed
    void refresh_soon();  // calls `refresh` at the end of this frame, once for any number of calls
    void tapped(int line);
    Vec2 goal_spot() const;  // px: position in the town to which the first line leads; NOWHERE: none

private:
    std::string _quest_text();
    std::string _map_goal() const;
    std::string _here_hint() const;
    void _quest_waypoints(Id region, const std::string& why);

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    std::vector<TrackerTarget> _targets;  // where each line that is shown leads
    bool _refresh_pending = false;
};
