#pragma once
#include "game/world/lands/motes.h"

// Shows how deep in the abyss the hero is, on generated maps outside the towns. At layers 10, 20, 30, 40 and 50, the
// ground, the motes in the air and the glowing rifts change their colour. From layers 20 and 40 on, there are more
// rifts.
class AbyssDepth : public Motes {
public:
    explicit AbyssDepth(int layer);
    static Color tint(int layer);  // the ground's colours are multiplied by it
    void build(Level& level) override;

private:
    int _layer;
};
