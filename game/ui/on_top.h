#pragma once

// What lies over every screen: words of the services, and the question before a rewarded video.
struct OnTop {
    static void start();
};
