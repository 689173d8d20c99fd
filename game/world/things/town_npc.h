#pragma once
#include "engine/canvas/sprite.h"
#include "engine/values/random.h"
#include "game/core/slow_clock.h"
#include "game/ground/map_grid.h"

#include <functional>

class BodyAnimator;

// Somebody who lives in a town: he pauses, wanders about his home, walks where he is sent, turns to
// the hero and says a line in a bubble. What he has to tell in earnest is the world's business.
class TownNpc : public Node2D {
public:
    static constexpr double WANDER = 40;            // px round his home
    static constexpr double SPEED = 16, RUN_SPEED = 64;      // px/s: strolling, and on his way
    static constexpr double IDLE_MIN = 1.5, IDLE_MAX = 4;    // s between two strolls
    static constexpr double TALK_HOLD = 4;          // s that he stays after a greeting
    static constexpr Vec2 SIZE{20, 30};             // px, to be tapped

    TownNpc(Id id, Vec2 home, MapGrid* grid);

    const Id id;
    std::string title, role;                        // over his head; no title: nothing
    Vec2 home;
    const Vec2 base_home;                           // where he lived at first
    double walk_speed = RUN_SPEED;
    bool still = false;                             // never strolls
    bool face_left = false;                         // when he comes
    std::string bubble, last_bark;
    double bubble_left = 0;                         // s

    static TownNpc* foremost(const std::function<bool(const TownNpc&)>& hit);      // of those for whom that holds
    Rect rect() const { return {position() - Vec2(SIZE.x / 2, SIZE.y), SIZE}; }
    void say(const std::string& text);
    void greet(Vec2 from);
    void go_to(Vec2 point, std::function<void()> on_arrive = nullptr);
    void move_home(Vec2 point, bool stay);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    bool _step_to(Vec2 point, double speed, double delta);      // true when there
    void _stroll(double delta);
    void _arrive();
    void _turn(double way);
    void _stand();
    Vec2 _new_stroll();                             // NOWHERE when there is no room

    Ref<MapGrid> _grid;
    Node2D* _visual;                                // mirrored when he looks to the left
    Sprite* _body;
    BodyAnimator* _anim;
    Random _random;
    SlowClock _clock;
    std::vector<Vec2> _path;
    std::function<void()> _on_arrive;
    Vec2 _goal = NOWHERE;                           // of a stroll
    double _wait;                                   // s
};
