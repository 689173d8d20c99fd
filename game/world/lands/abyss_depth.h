#pragma once
#include "game/world/lands/motes.h"

// Shows how deep in the abyss the hero is, in every region. Every ten layers, down to layer 50, the ground, the motes
// in the air and the glowing rifts change their colour. Deeper layers have more rifts.
class AbyssDepth : public Motes {
public:
    explicit AbyssDepth(int layer);
    static Color tint(int layer);  // the ground's colours are multiplied by it
    void build(Level& level) override;

private:
    int _layer;
};
