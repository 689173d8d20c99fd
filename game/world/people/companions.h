#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

class Actor;
class Merc;
class Minion;
struct Scene;

// Manages the hero's companions: his mercenary and his minions. This class creates the mercenary, and takes the living
// companions along when the hero travels.
class Companions : public Node {
public:
    explicit Companions(Scene& scene) : _scene(scene) {}
    Ref<Merc> merc;                        // the mercenary, alive or lying dead in this level; otherwise null
    std::vector<Minion*> minions() const;  // the living minions

    // Moves the living mercenary and `minions` to their places beside the hero, who is at `at`.
    void place_beside_hero(Vec2 at, const std::vector<Minion*>& minions);
    void move_to_level(const std::vector<Minion*>& minions);  // moves living companions to the current level
    // Creates, revives or removes the mercenary according to the hero's save (see `MercDefs`).
    void sync_merc();

    // Text of the button that revives the mercenary on a cleared map, with the price. Empty if no mercenary is down.
    std::string revival_text() const;
    void revive_merc();  // revives the mercenary beside the hero, if the hero can pay for it

private:
    void _free_merc();
    void _on_merc_died(Actor* merc);

    Scene& _scene;
};
