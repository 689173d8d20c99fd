#pragma once
#include "game/fx/strips/fx_sheet.h"

// A sprite strip with three parts: a beginning, a middle that repeats until `release`, and an end.
class FxHoldSheet : public FxSheet {
public:
    int loop_from = 0, loop_to = 0;  // first and last frame of the repeated middle
    double loop_fps = 0;             // frame rate of the middle; 0: same as the rest
    double hold = 0;                 // s until it releases itself; 0: waits for `release`

    void release();

private:
    void _frame(double delta) override;
    double _released = -1;  // `time` at its release, s; -1: not released yet
};
