#pragma once

class Minion;

// The set effect "brood_babes" of necromancers: when one of the hero's minions dies, small minions called rot
// babes appear. Each of them leaves a pool of rot where it dies.
class BroodBabes {
public:
    static int spawn(Minion* fallen);      // call it when a minion has died; returns the number of babes that appeared
    static void leave_pool(Minion* babe);  // call it when a babe has died: leaves the pool
};
