#include "game/actors/player/demon_kit.h"

#include "game/actors/player/player.h"

double DemonKit::pv(Id passive, Id key) const { return p->passive(passive) > 0 ? p->pval(passive, key) : 0; }

std::vector<Actor*> DemonKit::in_lane(Vec2 a, Vec2 b, double width) { return {}; }
