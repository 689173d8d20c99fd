#pragma once

// Elements above all screens: short messages (see `Messages`), and the question before a rewarded video.
struct TopLayer {
    static void start();
};
