#include "game/core/land.h"

#include "game/core/abyss_config.h"
#include "game/core/tiers.h"
#include "game/defs/region_defs.h"

const Land& Land::here() {
    static const Land plain;
    return _entered.empty() ? plain : *_entered.back();
}

Land::Land(Id region, int tier)
    : region(region),
      tier(tier),
      act(RegionDefs::act_of(region)),
      town(RegionDefs::is_town(region)),
      echo(RegionDefs::is_echo(region)) {
    int played = Tiers::eff(tier, region), layer = Tiers::layer(played);
    loot_step = Tiers::loot_step(played);
    if (layer >= 0 && !town && !echo) {
        mob_life = AbyssConfig::life_mult(layer);
        mob_dmg = AbyssConfig::dmg_mult(layer);
    }
}

void Land::enter() {
    leave();
    _entered.push_back(this);
}

void Land::leave() { std::erase(_entered, this); }
