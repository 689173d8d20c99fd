#pragma once
#include "game/actors/monsters/ai/melee.h"

class PlagueMage;

// One of those who stood before the gate. Dead again, he bursts, unless the doctor himself is gone.
class PlagueZombie : public Melee {
public:
    Ref<PlagueMage> mage;                       // who has raised him, if anybody

    void wither();                              // falls by himself, and bursts
    void dispel();                              // falls apart in silence

protected:
    void _death_fx() override;
    void _after_move(double delta) override { layer = 0; }      // rotten as they are, nobody is walled in by them

private:
    bool _quiet = false;
};
