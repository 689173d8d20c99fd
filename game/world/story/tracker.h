#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"
#include "game/quests/quests.h"

#include <string>
#include <vector>

class Popups;
class Townsfolk;
struct Scene;

// What there is to do next, in up to three lines on the HUD, each with somebody or a place to which a tap
// leads.
class Tracker : public Node {
public:
    Tracker(Scene& scene, Popups& popups, Townsfolk& townsfolk) : _scene(scene), _popups(popups), _townsfolk(townsfolk) {}
    Signal<Id, const std::string&> waypoints_wanted;      // one of them, and why
    void refresh();                                  // what there is to do has changed
    void refresh_soon();                             // once, at the end of this frame
    void tapped(int line);
    Vec2 goal_spot() const;                          // px: where the first line leads; NOWHERE: the land has arrows of its own

private:
    std::string _quest_text();
    std::string _map_goal() const;
    std::string _here_hint() const;
    void _quest_waypoints(Id region, const std::string& why);

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    std::string _text;                               // as last shown, and where its lines lead
    std::vector<TrackerTarget> _targets;
    bool _soon = false;
};
