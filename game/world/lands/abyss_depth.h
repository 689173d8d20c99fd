#pragma once
#include "game/world/lands/motes.h"

// Shows how deep in the abyss the hero is, in every region. The colour of the ground, of the motes in the air and of the
// glowing rifts in the ground changes every ten layers, down to layer 50. Deeper layers have more rifts.
class AbyssDepth : public Motes {
public:
    explicit AbyssDepth(int layer);
    static Color tint(int layer);  // the ground's colours are multiplied by it
    void build(Level& level) override;

private:
    int _layer;
};
