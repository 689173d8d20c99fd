#pragma once
#include "game/world/lands/motes.h"

// What tells one depth of the abyss from another, whatever land it has taken the shape of: every ten layers have a
// colour, which shines through the ground, hangs in the air and lies on everything. The deeper, the more of it.
class AbyssDepth : public Motes {
public:
    explicit AbyssDepth(int layer);
    static Color tint(int layer);                    // of the ground
    void build(Level& level) override;

private:
    int _layer;
};
