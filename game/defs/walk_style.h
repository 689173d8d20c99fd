#pragma once

// How a class walks.
struct WalkStyle {
    double lean = 1, sway = 1, feet = 1;
    double hat_px = 0;
    double feet_rows = -1;              // less than 0: from the art's height
    double hat_row = 999;
};
