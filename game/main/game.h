#pragma once

// Starts and resets the parts of the game that exist as long as the program runs.
struct Game {
    static void start();  // loads settings and saves, starts the services
    static void reset();  // restores the state of a fresh start; used for a restart and before each test
};
