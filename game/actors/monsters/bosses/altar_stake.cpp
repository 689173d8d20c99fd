#include "game/actors/monsters/bosses/altar_stake.h"

AltarStake::AltarStake(int hits)
    : BreakableProp("altar_stake", {.path = "assets/quest/stake_bound.png"}, {.path = "assets/quest/stake_freed.png"}) {
    _hits_left = hits;
}
