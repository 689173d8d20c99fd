#pragma once
#include "engine/values/geometry.h"

#include <functional>
#include <string>
#include <vector>

class Hud;

// Walks the hero automatically to a point, for example one that the player has tapped. The path avoids walls and
// obstacles. The walk can also end early, for example because he is blocked or an enemy is near.
class AutoWalk {
public:
    explicit AutoWalk(Hud* hud) : _hud(hud) {}
    // If `near` isn't 0, the hero has arrived when he is within `near` px of `point`. Otherwise he walks to the end of
    // the path.
    void start(Vec2 point, std::function<void()> on_arrive, double near);
    void stop();  // cancels the walk without calling `on_arrive`
    bool active() const { return !_path.empty(); }
    std::vector<Vec2> path_ahead(int count) const;  // the next points of the path
    // Called in each frame in which the player doesn't steer the hero. Returns the direction in which the hero walks,
    // length 1; zero if no walk is on.
    Vec2 step(double delta);

private:
    bool _search_path();
    Vec2 _unstick(Vec2 dir, double delta);
    void _arrive();
    void _give_up(const std::string& why);

    Hud* _hud;
    std::vector<Vec2> _path;  // remaining points, the nearest first
    std::function<void()> _on_arrive;
    double _near = 0;       // px; see `start`
    double _plan_wait = 0;  // time until the path is computed again, s
    size_t _shortest = 0;   // length of the shortest path so far, in points; 0: none yet
    int _stalls = 0;        // number of path searches since the one that found `_shortest`
    Vec2 _check_from = NOWHERE;
    // Time until the next check whether the hero is stuck, and until the present sidestep ends, s.
    double _check_wait = 0, _side_left = 0;
    int _side = 1;
};
