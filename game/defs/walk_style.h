#pragma once

// How a class walks, for `BodyAnimator`, which moves parts of a single image. Rows are pixel rows, counted from the
// soles.
struct WalkStyle {
    double lean = 1, sway = 1, feet = 1;  // factors on leaning forward, swaying sideways and lifting the feet
    double hat_px = 0;                    // px by which the hat moves up and down; 0: no hat
    double feet_rows = -1;                // rows that belong to the feet; -1: 22 % of the body's height
    double hat_row = 999;                 // the lowest row of the hat
};
