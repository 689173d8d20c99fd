#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

class Actor;
class Merc;
class Minion;
struct Scene;

// Who goes with the hero: the mercenary he pays, and his dead.
class Companions : public Node {
public:
    explicit Companions(Scene& scene) : _scene(scene) {}
    Ref<Merc> merc;
    std::vector<Minion*> minions() const;            // alive

    void gather(Vec2 at, const std::vector<Minion*>& minions);      // each to his place beside the hero
    void follow(const std::vector<Minion*>& minions);               // onto the level that is played now
    void sync_merc();                                // with the contract in the hero's record

    // Where he fell, once the land is cleared.
    std::string revival_text() const;                // empty: he stands
    void revive_merc();

private:
    void _free_merc();
    void _on_merc_died(Actor* merc);

    Scene& _scene;
};
