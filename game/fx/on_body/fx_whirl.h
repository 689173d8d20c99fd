#pragma once
#include "game/fx/fx.h"

// Two golden blades that circle around an actor until `stop` is called or the actor is gone.
class FxWhirl : public Fx {
public:
    FxWhirl() {
        frames = 8;
        fps = 24;
        loop = true;
    }

    double radius = 30;  // px
    Color main{0.96, 0.88, 0.6}, core{1, 1, 0.94}, fade{0.6, 0.45, 0.25}, disc{1, 0.85, 0.55, 0.1};

    void stop();

protected:
    void _step(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    double _stopped = -1;  // `time` when `stop` was called, s; -1: still running
};
