#pragma once

// Everything that lives as long as the program: put into an empty tree, and set back as a whole.
struct Game {
    static void start();      // settings and records are read, services run
    static void reset();      // as if the program had just been started: at a restart, before each test
};
