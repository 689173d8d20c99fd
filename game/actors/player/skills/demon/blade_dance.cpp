#include "engine/values/random.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/ground/ground.h"

namespace {

// The hero becomes invisible, jumps from enemy to enemy and hits each. He becomes visible again beside the last one. If
// the ground there is deadly, he returns to where he started.
class BladeDance : public ManaSkill {
public:
    static constexpr double GAP = 0.11, RECOVER = 0.12;  // s between two hits, and after the last one
    static constexpr double OFFSET = 12, KNOCK = 6;  // px between him and the enemy; px that the enemy is pushed away

    using ManaSkill::ManaSkill;
    bool steering() const override { return active && !recovering; }
    bool can_use() override { return ManaSkill::can_use() && !player->caged; }
    double needs_enemy() const override { return _range(); }
    AimShape aim_shape(SkillAim) const override { return shape_self(_range()); }

protected:
    void _begin(SkillAim) override {
        _left = int(val("hits"_id));
        _step = 0;
        _origin = player->global_position();
        _last = nullptr;
        _cuts.clear();
        _done_at = INFINITY;
        Actor* first = _pick();
        if (player->demon) {
            player->demon->blink(_left * GAP + 0.2);
            player->demon->on_blink(_origin, first ? first->global_position() : _origin);
        }
        FxAtmos::smoke(_origin, 12, 8, 0.5, FxAtmos::HAZE["toxic"_id]);
        FxArt::flash(_origin, "toxic"_id, 56);
        Sfx::play("shadow_split"_id, -4, 0.05);
        player->visual->hide();
    }

    void _update(double delta) override {
        if (!recovering)
            _step -= delta;
        if (!recovering && _step <= 0) {
            _step += GAP;
            Actor* target = _left > 0 ? _pick() : nullptr;
            if (target)
                _cut(target);
            else
                _reappear();
        }
        if (time >= _done_at)
            finish();
    }

    void _end() override { player->visual->show(); }

private:
    struct Cuts {  // how often he has hit this enemy
        Ref<Actor> enemy;
        int count;
    };
    double _range() const { return val("range"_id) * TILE; }

    Cuts& _cuts_on(Actor* enemy) {
        for (Cuts& cuts : _cuts)
            if (cuts.enemy == enemy)
                return cuts;
        return _cuts.emplace_back(Cuts{enemy, 0});
    }

    // Returns the next enemy: one of those that he has hit least often, and the nearest of them. He hits the same enemy
    // twice in a row only if there is no other.
    Actor* _pick() {
        Actor* best = nullptr;
        double least = 0;
        for (Actor* enemy : Combat::in_circle(_origin, 1.5 * _range())) {
            if (enemy->dead || !Combat::awake(enemy))
                continue;
            double score = enemy->distance_to(player) + 10000 * _cuts_on(enemy).count + (enemy == _last ? 100000 : 0);
            if (!best || score < least) {
                best = enemy;
                least = score;
            }
        }
        return best;
    }

    void _cut(Actor* target) {
        Random& random = Random::shared();
        Vec2 before = player->global_position(), there = target->global_position();
        Vec2 at =
            Combat::clamp_walkable(there, there + Vec2::from_angle(random.range(0, TAU)) * (target->radius + OFFSET));
        player->set_global_position(at);
        Vec2 dir = at.direction_to(there);
        player->set_facing(dir.x);
        player->set_pose("strike"_id);
        _left--;
        _cuts_on(target).count++;
        _last = target;
        player->deal_damage(target, val("dmg"_id) / 100, KNOCK, dir);
        FxAfterimage::snapshot(player, DemonKit::BLINK_COLOR);
        FxArt::slash(player->center(), dir, random.chance(0.5), "toxic"_id, random.chance(0.5));
        FxArt::spark_hit(target->center(), "toxic"_id, dir, 4);
        FxAtmos::streaks(before, 4, "toxic"_id, {80, 160}, before.direction_to(at).angle(), 0.3);
        Sfx::play("shadow_claw"_id, -8, 0.2);
        GameFeel::hit_stop(stop_frames());
    }

    void _reappear() {
        recovering = true;
        _done_at = time + RECOVER;
        if (Ground::here().deadly(player->global_position()))
            player->set_global_position(_origin);
        player->visual->show();
        player->stop_knock();
        player->set_pose("strike"_id, 0.2);
        FxArt::ring(player->global_position(), "toxic"_id, 24);
        FxArt::flash(player->global_position(), "toxic"_id, 48);
    }

    int _left = 0;        // hits that are still to come
    double _step = 0;     // s until the next hit
    double _done_at = 0;  // the `time` at which the skill ends
    Vec2 _origin;         // where the hero stood when it began
    Ref<Actor> _last;     // the enemy that he has just hit
    std::vector<Cuts> _cuts;
};

}  // namespace

std::unique_ptr<Skill> make_blade_dance(Player* player, Id id) { return std::make_unique<BladeDance>(player, id); }
