#include "game/actors/player/powers/cast_factors.h"

#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"

// After the release of a spell, the factor applies for this many seconds to what the cast has left, such as fire.
static constexpr double KEEP = 3;

void CastFactors::add(const Skill* spell, double factor, Id by) {
    double now = tree().game_time();
    Cast& cast = _casts[spell->id];
    if (cast.tick != tree().ticks() || cast.until <= now)
        cast.parts.clear();
    double& part = cast.parts.try_emplace(by, 1).first->second;
    part = std::max(part, factor);
    cast.total = 1;
    for (auto& [effect, own] : cast.parts)
        cast.total *= own;
    cast.tick = tree().ticks();
    cast.until = now + KEEP;
}

double CastFactors::release(const Skill* spell, int64_t begin_tick) {
    Cast& cast = _casts[spell->id];
    if (cast.tick != begin_tick)
        cast = {.tick = begin_tick};
    cast.until = tree().game_time() + KEEP;
    return cast.total;
}

double CastFactors::of(const Skill* source) const {
    if (!source)
        return 1;
    if (source->id == current_spell)
        return current_factor;
    auto cast = _casts.find(source->id);
    return cast != _casts.end() && cast->second.until > tree().game_time() ? cast->second.total : 1;
}
