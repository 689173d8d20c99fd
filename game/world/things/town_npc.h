#pragma once
#include "engine/canvas/sprite.h"
#include "engine/values/random.h"
#include "game/core/slow_clock.h"
#include "game/ground/map_grid.h"

#include <functional>

class BodyAnimator;

// A person who lives in a town. This class moves the person, who strolls around `home`, walks to a given point, or
// turns to the hero to greet him. `NpcLabels` draws the name and the speech bubble, and `Talks` handles the dialogues.
class TownNpc : public Node2D {
public:
    static constexpr double WANDER = 40;                   // px around `home` within which the person strolls
    static constexpr double SPEED = 16, RUN_SPEED = 64;    // px/s: while strolling; first value of `walk_speed`
    static constexpr double IDLE_MIN = 1.5, IDLE_MAX = 4;  // s between two strolls
    static constexpr double TALK_HOLD = 4;                 // s without a stroll after greeting the hero
    static constexpr Vec2 SIZE{20, 30};                    // px of the area that reacts to taps

    TownNpc(Id id, Vec2 home, MapGrid* grid);

    const Id id;
    std::string title, role;  // name and role shown above the head; nothing is shown if `title` is empty
    Vec2 home;
    const Vec2 base_home;           // value of `home` when the town was built
    double walk_speed = RUN_SPEED;  // px/s while walking to the point given to `go_to`
    bool still = false;             // the person doesn't stroll
    bool face_left = false;         // the person looks to the left at first
    std::string bubble, last_bark;
    double bubble_left = 0;  // s that the speech bubble is still shown

    // Returns the visible person farthest south for whom `hit` is true, or null.
    static TownNpc* foremost(const std::function<bool(const TownNpc&)>& hit);
    Rect rect() const { return {position() - Vec2(SIZE.x / 2, SIZE.y), SIZE}; }
    void say(const std::string& text);
    void greet(Vec2 from);  // turns to `from` and interrupts a stroll for a moment
    void go_to(Vec2 point, std::function<void()> on_arrive = nullptr);
    void move_home(Vec2 point, bool stay);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    bool _step_to(Vec2 point, double speed, double delta);  // returns true when the point is reached
    void _stroll(double delta);
    void _arrive();
    void _turn(double way);
    void _stand();
    Vec2 _new_stroll();  // returns a random point near `home`; NOWHERE if none was found

    Ref<MapGrid> _grid;
    Node2D* _visual;  // mirrored when the person looks to the left
    Sprite* _body;
    BodyAnimator* _anim;
    Random _random;
    SlowClock _clock;
    std::vector<Vec2> _path;
    std::function<void()> _on_arrive;
    Vec2 _goal = NOWHERE;  // target of a stroll
    double _wait;          // s until the next stroll
};
