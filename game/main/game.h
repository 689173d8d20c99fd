#pragma once

// Starts and resets the parts of the game that exist all the time, such as settings, saves and sound.
struct Game {
    static void start();  // call it once, before the first screen is opened
    static void reset();  // returns to the state before start(), for example between two tests
};
