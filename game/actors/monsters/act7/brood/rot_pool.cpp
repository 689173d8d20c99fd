#include "game/actors/monsters/act7/brood/rot_pool.h"

#include "game/actors/monsters/monster.h"
#include "game/combat/combat.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx.h"
#include "game/fx/fx_parts.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/on_ground/fx_liquid.h"

static constexpr Vec2 FLAT{1, 0.5};  // flattens a circle, because the ground is seen at an angle

RotPool* RotPool::pour(Vec2 at, double radius, double life, Bite bite) {
    auto* pool = new RotPool;
    pool->_r = radius;
    pool->_life = life;
    pool->_bite = std::move(bite);
    pool->_surface = pool->add_child(new FxLiquid({0.85, 0.98, 0.32}, true));
    pool->_surface->fill(0.85);
    Combat::add_ground(pool, at);
    Fx::lay_beneath(pool);
    return pool;
}

RotPool* RotPool::spawn(Monster* owner, Vec2 at, double radius, double life, double ratio) {
    std::erase_if(_live, [](const Ref<RotPool>& pool) { return !pool || pool->is_freeing(); });
    if (int(_live.size()) >= MOST) {
        _live.front()->dry();
        _live.erase(_live.begin());
    }
    _live.push_back(pour(at, radius, life, [owner = Ref<Monster>(owner), ratio](Vec2 at, double reach) {
        for (Actor* target : Combat::friends()) {
            Vec2 way = (target->global_position() - at) / FLAT;
            // The first victims may have reflected damage and killed the owner.
            if (owner && !owner->dead && way.length() <= reach + target->radius) {
                owner->hit_player(target, ratio, 0, {}, "pool"_id);
                target->apply_slow(SLOW, SLOWED);
            }
        }
    }));
    return _live.back();
}

void RotPool::dry_all() {
    for (const Ref<RotPool>& pool : _live)
        if (pool)
            pool->dry();
    _live.clear();
}

void RotPool::dry() { _life = _clock = 0; }

void RotPool::_frame(double delta) {
    _clock += delta;
    _k = std::min(_k + 3 * delta, 1.0);
    if (_life >= 0 && _clock >= _life)
        _k = std::max(1 - (_clock - _life) * 1.5, 0.0);
    if (_k <= 0)
        return queue_free();
    if ((_next -= delta) <= 0) {
        _next += TICK;
        if (_k > 0.6)
            _bite(global_position(), 0.85 * _r);
    }
    _bubble -= delta;
    if (_k > 0.5 && _bubble <= 0) {
        _bubble = chance::from(0.3, 0.7);
        Vec2 out = on_ground(chance::angle()) * (_r * chance::from(0, 0.7));
        auto* bubble = parts::particles(global_position() + out, {.drag = 0.5});
        bubble->emit({}, {0, -chance::from(6, 14)}, chance::from(0.4, 0.8), brood_colors::ROT_HI, brood_colors::ROT, 2);
    }
    // Slightly larger than the pool, because the edge of the surface is uneven.
    _surface->resize(FLAT * (1.12 * _r * _k));
}
