#pragma once
#include "engine/values/value.h"

#include <functional>

struct Scene;

// The trial ground: a hero at full level with everything he could wear, packs at a button's press, a
// post that counts. Nothing of it is saved, and the shared profile comes back as it was. The rest of
// the game asks SaveManager, `on_trial`, where it behaves otherwise here.
class Trial {
public:
    static inline Id cls;                                  // who is being tried
    static inline std::function<void(Id cls)> restart;     // with another class

    static Dict begin(Id cls);                             // his record; it belongs to no hero on the disk
    static void end();
    static Dict inventory(Id cls);

    static void enter(Scene& scene);                       // what stands on the ground
    static int spawn_pack(Scene& scene);                   // how many came
    static int clear_mobs();                               // how many went

private:
    static inline Dict _profile;                           // as it was before
};
