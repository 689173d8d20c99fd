#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"

class Boss;
class Lighting;
struct Scene;

// Shows the fight against the boss of the current level. While the hero is in the arena of the living boss, the HUD has
// a boss bar and the boss music plays. The camera moves up so that the boss bar doesn't hide a boss above the hero.
class BossFight : public Node {
public:
    BossFight(Scene& scene, Lighting& lighting) : _scene(scene), _lighting(lighting) {}

    // Call it when the hero has entered a level. `ambient`: ambient light of the region; CLEAR: full daylight.
    void enter_level(Color ambient);
    void tick();  // also updates `Land::boss_fight`
    void end();   // call it when the boss has died: removes the boss bar and plays the music of the region

private:
    void _raise_camera(const Boss* boss, bool fighting);
    void _show(Boss* boss);
    void _redden_light(bool red);

    Scene& _scene;
    Lighting& _lighting;
    Color _ambient = CLEAR;
    bool _is_red = false;
};
