#pragma once

// Shows what must be above all screens: short messages (see `Messages`), and the question before a rewarded video.
struct TopLayer {
    static void start();  // called once, when the game starts
};
