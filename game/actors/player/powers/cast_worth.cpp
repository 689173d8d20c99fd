#include "game/actors/player/powers/cast_worth.h"

#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"

static constexpr double KEEP = 3;  // s after the release in which the factor applies to what the cast has left

void CastWorth::earn(const Skill* spell, double mult, Id by) {
    double now = tree().game_time();
    Cast& cast = _casts[spell->id];
    if (cast.tick != tree().ticks() || cast.until <= now)
        cast.parts.clear();
    double& part = cast.parts.try_emplace(by, 1).first->second;
    part = std::max(part, mult);
    cast.total = 1;
    for (auto& [name, factor] : cast.parts)
        cast.total *= factor;
    cast.tick = tree().ticks();
    cast.until = now + KEEP;
}

double CastWorth::release(const Skill* spell, int64_t begin_tick) {
    Cast& cast = _casts[spell->id];
    if (cast.tick != begin_tick)
        cast = {.tick = begin_tick};
    cast.until = tree().game_time() + KEEP;
    return cast.total;
}

double CastWorth::of(const Skill* source) const {
    if (!source)
        return 1;
    if (source->id == spell)
        return mult;
    auto cast = _casts.find(source->id);
    return cast != _casts.end() && cast->second.until > tree().game_time() ? cast->second.total : 1;
}
