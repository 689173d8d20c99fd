#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// A whisper that runs through the whole room and strikes those who stand still. Who moves as it
// passes has nothing to fear from it.
class WhisperWave : public Node2D {
public:
    double speed = 180;                     // px/s
    double max_r = 560;                     // px
    double damage_ratio = 0.1;
    int level = 1;
    double radius() const { return _radius; }

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double WIDTH = 22;     // px
    static constexpr double MOVING = 30;    // px/s
    void _frame(double delta) override;
    double _radius = 12;
    RefSet<Actor> _passed;
};
