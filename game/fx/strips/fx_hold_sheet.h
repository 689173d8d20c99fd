#pragma once
#include "game/fx/strips/fx_sheet.h"

// A sprite strip with three parts: a beginning, a middle that repeats until `release`, and an end.
class FxHoldSheet : public FxSheet {
public:
    int loop_from = 0, loop_to = 0;  // first and last frame of the repeated middle
    double loop_fps = 0;             // frame rate of the middle; 0: `fps`, as for the other parts
    double hold = 0;                 // s after which `release` is called automatically; 0: never

    void release();  // plays the end, then frees the effect

private:
    void _frame(double delta) override;
    double _released = -1;  // `time` when `release` was called, s; -1: not yet
};
