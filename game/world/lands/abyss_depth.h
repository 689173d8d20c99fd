#pragma once
#include "game/world/lands/motes.h"

// Changes the look of a level with the depth in the abyss, in every region. Down to layer 50, every ten layers
// have a new colour, which tints the ground and shines from rifts and motes. Deeper layers have more rifts.
class AbyssDepth : public Motes {
public:
    explicit AbyssDepth(int layer);
    static Color tint(int layer);  // colour of the ground in that layer
    void build(Level& level) override;

private:
    int _layer;
};
