#pragma once

class Minion;

// The rot mother's gift to a necromancer ("brood_babes"): babes are born from his fallen minions, and
// leave rot where they burst.
class BroodBabes {
public:
    static int born(Minion* fallen);                        // how many
    static void burst(Minion* babe);
};
