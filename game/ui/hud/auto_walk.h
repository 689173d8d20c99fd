#pragma once
#include "engine/values/geometry.h"

#include <functional>
#include <string>
#include <vector>

class Hud;

// The hero walks by himself to where the player pointed: round walls and past whoever stands in his way,
// until he is there, sees that there is no way, or meets an enemy.
class AutoWalk {
public:
    explicit AutoWalk(Hud* hud) : _hud(hud) {}
    void to(Vec2 point, std::function<void()> on_arrive, double near);      // near: px that are close enough
    void stop();                                     // without arriving
    bool on() const { return !_path.empty(); }
    std::vector<Vec2> ahead(int count) const;        // the next points of his way
    Vec2 step(double delta);                         // where he goes now, of length 1; none: he stands

private:
    bool _plan_again();
    Vec2 _unstick(Vec2 dir, double delta);
    void _arrive();
    void _give_up(const std::string& why);

    Hud* _hud;
    std::vector<Vec2> _path;                         // the next point first
    std::function<void()> _on_arrive;
    double _near = 0;                                // px
    double _plan_t = 0;                              // s until the way is looked for again
    size_t _best = 0;                                // the shortest way so far, in points; 0: none yet
    int _stalls = 0;
    Vec2 _check_from = NOWHERE;
    double _check_t = 0, _side_t = 0;                // s
    int _side = 1;
};
