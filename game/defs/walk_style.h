#pragma once

// The walking animation of a class, which moves parts of a single image. Rows are pixel rows, counted from the soles.
struct WalkStyle {
    double lean = 1, sway = 1, feet = 1;  // factors on leaning forward, swaying sideways and lifting the feet
    double hat_px = 0;                    // px by which the hat bobs; 0: no hat
    double feet_rows = -1;                // number of rows that belong to the feet; -1: a share of the image's height
    double hat_row = 999;                 // the first row of the hat
};
