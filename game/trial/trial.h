#pragma once
#include "engine/values/value.h"

#include <functional>

struct Scene;

// The trial ground, a sandbox for testing classes: a hero of the highest level with all kinds of gear, monsters
// at the press of a button, and a training dummy that measures damage. Nothing is saved, and the shared profile
// is restored at the end. Other code checks `SaveManager::on_trial` where it must behave differently here.
class Trial {
public:
    static inline Id cls;                               // the class being tried
    static inline std::function<void(Id cls)> restart;  // starts again with another class

    static Dict begin(Id cls);  // starts the trial and returns the record of its hero, which is never written to disk
    static void end();          // restores the shared profile
    // The hero's bags, filled with all kinds of gear for that class.
    static Dict inventory(Id cls);

    static void enter(Scene& scene);      // adds the trial ground's objects
    static int spawn_pack(Scene& scene);  // returns the number of monsters added
    static int clear_mobs();              // returns the number of monsters removed

private:
    static inline Dict _profile;  // copy of the shared profile from before the trial
};
