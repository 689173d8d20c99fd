#pragma once
#include "game/actors/monsters/ai/melee.h"

class PlagueMage;

// A dead man whom the plague mage has raised. When he dies again, his corpse explodes, except after `dispel`.
class PlagueZombie : public Melee {
public:
    Ref<PlagueMage> mage;  // the mage who raised him, or null

    void wither();  // kills the zombie; his corpse explodes
    void dispel();  // kills the zombie without an explosion

protected:
    void _death_fx() override;
    // Others can walk through him, so that a horde can't lock the hero in.
    void _after_move(double delta) override { layer = 0; }

private:
    bool _quiet = false;
};
