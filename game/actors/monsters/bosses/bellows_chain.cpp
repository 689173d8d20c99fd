#include "game/actors/monsters/bosses/bellows_chain.h"

#include "game/actors/monsters/bosses/furnace_lord.h"

void BellowsChain::_setup() {
    walks = revivable = false;
    knockback_resist = 1;
    mask = 0;
}

void BellowsChain::_on_died() {
    if (lord && !lord->dead)
        lord->chain_broken();
    Monster::_on_died();
}
