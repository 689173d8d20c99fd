#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

class Actor;
class Merc;
class Minion;
struct Scene;

// The hero's companions: his mercenary and his minions. This class creates the mercenary and moves all of
// them with the hero.
class Companions : public Node {
public:
    explicit Companions(Scene& scene) : _scene(scene) {}
    Ref<Merc> merc;
    std::vector<Minion*> minions() const;  // the living minions

    // Moves the companions to their places beside the hero at `at`.
    void place_beside_hero(Vec2 at, const std::vector<Minion*>& minions);
    void move_to_level(const std::vector<Minion*>& minions);  // moves the companions to the current level
    // Creates, revives or removes the mercenary according to the hero's save (see `MercDefs`).
    void sync_merc();

    // Reviving the mercenary on the spot, once the map is cleared.
    std::string revival_text() const;  // text of the button, with the price; empty if none is down
    void revive_merc();

private:
    void _free_merc();
    void _on_merc_died(Actor* merc);

    Scene& _scene;
};
