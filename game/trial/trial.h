#pragma once
#include "engine/values/value.h"

#include <functional>

struct Scene;

// The trial ground, where a player can try the classes. He gets a hero of the highest level with all kinds of gear,
// adds monsters with a button, and attacks a dummy that measures the damage. Neither he nor the profile is saved. Code
// that must behave differently here checks `SaveManager::on_trial`.
class Trial {
public:
    static inline Id cls;  // class of the hero on the trial ground
    // Starts again with another class. Set by the scene of the trial ground.
    static inline std::function<void(Id cls)> restart;

    static Dict begin(Id cls);      // sets `SaveManager::on_trial`; returns the hero's record
    static void end();              // resets `SaveManager::on_trial` and the profile
    static Dict inventory(Id cls);  // starting gear, uniques and set pieces for that class

    static void enter(Scene& scene);      // adds the dummy to the level and shows the name of the class
    static int spawn_pack(Scene& scene);  // returns the number of monsters added
    static int clear_mobs();              // returns the number of monsters removed

private:
    static inline Dict _profile;  // copy of the profile from before begin()
};
