#include "game/combat/delayed_blast.h"

#include "game/combat/blood_pool.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"

void DelayedBlast::_ready() {
    auto* warning = new FxTelegraph;
    warning->radius = radius;
    warning->duration = delay;
    add_child(warning);
}

void DelayedBlast::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    if (_age < delay)
        return;
    Vec2 here = global_position();
    _burst();
    for (Actor* target : Combat::friends())
        if (distance_to(target) <= radius + target->radius && once->add(target) &&
            Combat::hurt_friend(
                target,
                {.ratio = damage_ratio, .level = level, .from = here, .elem = base_elem(), .sender = source.get()}))
            target->knockback(here.direction_to(target->global_position()), 24);
    queue_free();
}

void DelayedBlast::_burst() {
    Vec2 here = global_position();
    if (style == "spike"_id)
        return FxLib::bone_spikes(here, radius);
    if (style == "geyser"_id) {
        FxLib::splash(here, 1.8);
        FxLib::splash(here - Vec2(0, 10), 1.2);
        FxLib::glow(here, radius, {0.6, 0.9, 1.0}, true);
        return;
    }
    if (style != "fire"_id)
        return FxLib::corpse_explode(here, radius);
    FxLib::ember_puff(here, 10);
    FxLib::glow(here, radius, {1.0, 0.55, 0.2}, true);
    Sfx::play("fire_burst"_id, -8, 0.15);
    auto* pool = new BloodPool;
    pool->fire = true;
    pool->level = level;
    pool->radius = radius * 0.8;
    pool->duration = 2.5;
    pool->damage_ratio = damage_ratio * 0.2;
    pool->source = source;
    if (source && source->death_attacks.has(this))
        source->death_attacks.add(pool);
    Combat::add_ground(pool, here);
}
