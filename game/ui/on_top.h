#pragma once

// Elements above all screens: service messages, and the question before a rewarded video.
struct OnTop {
    static void start();
};
