#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/trap_circle.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/prim_draw.h"

namespace {
constexpr size_t MAX_TRAPS = 2;
constexpr double TRAP_BURST = 3, TRAP_BURST_GAP = 2;
constexpr double PILLAR_MULT = 2, PILLAR_R = 32, PILLAR_GAP = 1;
constexpr double SEAL_MULT = 2.5, SEAL_STUN = 0.5;
constexpr Color GOLD{1, 0.85, 0.4};

void trap_sound(Id own, double db) { Sfx::play(Sfx::has(own) ? own : "brazier_ignite"_id, db, 0.08); }

// The golden pillar of light of `RangerKit::rune_pillar()`.
class RunePillar : public Node2D {
private:
    static constexpr double LIFE = 0.55, H = 96;
    void _frame(double delta) override {
        _t += delta / LIFE;
        if (_t >= 1)
            return queue_free();
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        double h = H * std::min(_t * 4, 1.0), half = 10 - 5 * _t, a = _t < 0.4 ? 1 : (1 - _t) / 0.6;
        canvas.rect({{-half, -h}, {2 * half, h}}, GOLD.with_alpha(0.45 * a));
        canvas.rect({{-half * 0.4, -h}, {half * 0.8, h}}, Color(1, 0.97, 0.8, 0.8 * a));
        for (int i = 0; i < 3; i++) {
            double y = h * std::fmod(_t * 2 + i / 3.0, 1.0);
            PrimDraw::seg(canvas, {-half, -y}, {half, -y - 6}, Color(1, 1, 0.9, a), 1);
        }
        PrimDraw::arc(canvas, {}, 10 + 22 * _t, 0, TAU, 28, GOLD.with_alpha(a), 1.5, {1, 0.5});
    }
    double _t = 0;  // its age, as a share of LIFE
};
}  // namespace

void RangerKit::add_trap(Vec2 at, double radius, double slow, double seconds) {
    std::erase_if(_traps, [](auto& trap) { return !trap || trap->is_freeing(); });
    size_t most = MAX_TRAPS + size_t(std::clamp(hero->effect_level("trap_extra"_id), 0, 2));
    while (_traps.size() >= most) {
        TrapCircle* oldest = _traps.front();
        _traps.erase(_traps.begin());
        seal_burst(oldest);
        oldest->queue_free();
    }
    _traps.push_back(Combat::add_ground(new TrapCircle(this, radius, slow, seconds), at));
}

bool RangerKit::_in_own_trap() const {
    return hero->has_effect("trap_haste"_id) && std::any_of(_traps.begin(), _traps.end(), [&](auto& trap) {
               return trap && !trap->is_freeing() && trap->distance_to(hero) <= trap->radius;
           });
}

TrapCircle* RangerKit::_trap_of(const Actor* enemy) const {
    for (auto& trap : _traps)
        if (trap && !trap->is_freeing() && trap->distance_to(enemy) <= trap->radius + enemy->radius / 2)
            return trap;
    return nullptr;
}

void RangerKit::trap_burst(Actor* enemy) {
    TrapCircle* trap = hero->has_effect("trap_burst"_id) ? _trap_of(enemy) : nullptr;
    if (!trap || tree().game_time() < trap->burst_at)
        return;
    trap->burst_at = tree().game_time() + TRAP_BURST_GAP;
    Vec2 at = trap->global_position();
    FxArt::ring(at, "gold"_id, trap->radius);
    FxArt::flash(at, "gold"_id, trap->radius);
    trap_sound("explode_small"_id, -4);
    for (Actor* struck : Combat::in_circle(at, trap->radius)) {
        Vec2 away = struck->global_position() - at;
        if (Combat::awake(struck))
            hero->deal_damage(struck, TRAP_BURST * hero->effect_k("trap_burst"_id), 20,
                              away.length() > 1 ? away : Vec2(1, 0));
    }
}

void RangerKit::rune_pillar(Actor* enemy) {
    TrapCircle* trap = hero->has_effect("rune_pillar"_id) ? _trap_of(enemy) : nullptr;
    if (!trap || tree().game_time() < trap->pillar_at)
        return;
    trap->pillar_at = tree().game_time() + PILLAR_GAP;
    Vec2 at = enemy->global_position();
    Combat::add_air(new RunePillar, at);
    FxArt::flash(at, "gold"_id, 40);
    FxArt::ring(at, "gold"_id, PILLAR_R);
    FxArt::bits(at, "gold"_id, "spark"_id, 10, {10, 40}, {0.4, 0.7}, 80);
    trap_sound("shrine"_id, -2);
    for (Actor* struck : Combat::in_circle(at, PILLAR_R))
        if (Combat::awake(struck))
            hero->effect_damage(struck, weapon_avg() * PILLAR_MULT, "fx:rune_pillar"_id);
}

void RangerKit::seal_burst(TrapCircle* trap) {
    if (!trap || trap->is_freeing() || hero->dead || !hero->has_effect("seal_burst"_id))
        return;
    Vec2 at = trap->global_position();
    FxArt::ring(at, "gold"_id, trap->radius * 1.1);
    FxArt::ring(at, "gold"_id, trap->radius * 0.7, 6, 0.06);
    FxArt::flash(at, "gold"_id, trap->radius * 1.4);
    FxArt::bits(at, "gold"_id, "spark"_id, 16, {60, 160}, {0.3, 0.6}, 40);
    GameFeel::shake(0.12);
    trap_sound("execute_chop"_id, -4);
    for (Actor* enemy : Combat::in_circle(at, trap->radius)) {
        if (!Combat::awake(enemy))
            continue;
        hero->effect_damage(enemy, weapon_avg() * SEAL_MULT, "fx:seal_burst"_id);
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead && !monster->is_boss())
            monster->stun(SEAL_STUN);
    }
}
