#pragma once

class Minion;

// The gear effect "brood_babes" of necromancers: where a minion has been killed or sacrificed, up to two small minions
// appear, called rot babes. A rot babe leaves a pool of rot where it dies. Neither happens in towns.
class BroodBabes {
public:
    static int spawn(Minion* fallen);      // call it when a minion has died; returns the number of new babes
    static void leave_pool(Minion* babe);  // call it when a babe has died
};
