#include "game/actors/monsters/bosses/bellows_chain.h"

#include "game/actors/monsters/bosses/furnace_lord.h"
#include "game/fx/links/fx_chain_axe.h"

void BellowsChain::_setup() {
    walks = revivable = false;
    knockback_resist = 1;
    mask = 0;
}

void BellowsChain::attach_to(FurnaceLord* furnace) {
    lord = furnace;
    constexpr double FOR_GOOD = 9999;  // s; `_on_died` removes the image earlier
    _image = FxChainAxe::lash(this, furnace, FOR_GOOD);
}

void BellowsChain::_on_died() {
    if (_image)
        _image->queue_free();
    if (lord && !lord->dead)
        lord->chain_broken();
    Monster::_on_died();
}
