#pragma once
#include "game/fx/strips/fx_sheet.h"

// A strip with a beginning, a middle that goes on until it is released, and an end.
class FxHoldSheet : public FxSheet {
public:
    int loop_from = 0, loop_to = 0;     // frames of the middle
    double loop_fps = 0;                // 0: as the rest
    double hold = 0;                    // s until it releases itself; 0: it waits

    void release();

private:
    void _frame(double delta) override;
    double _released = -1;              // s
};
