#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_chain_axe.h"

namespace {

// An axe on a chain that pulls the first enemy it hits to the hero. If that enemy is too heavy, the chain pulls the
// hero to the enemy instead.
class ChainAxe : public Skill {
public:
    static constexpr double THROW_AT = 0.1, RECOVER = 0.18, PULL_TIME = 0.4;  // s
    static constexpr double SPEED = 640, PULL_SPEED = 480;                    // px/s
    // In px. GAP: between the hero and the enemy after the pull. BOUNCE: range of the gear effect "chain_bounce".
    static constexpr double HIT_RADIUS = 9, GAP = 6, BOUNCE = 96;
    static constexpr double TWIN_ANGLE = 0.2;  // rad between two axes, with "hook_double"

    using Skill::Skill;
    bool can_use() override { return Skill::can_use() && !player->caged; }
    AimShape aim_shape(SkillAim aim) const override {
        return shape_lane(_directions(aim_direction(aim, _range())), _range(), 2 * HIT_RADIUS);
    }

protected:
    void _begin(SkillAim aim) override {
        _dir = aim_direction(aim, _range());
        _axes.clear();
        _done_at = INFINITY;
        _anchor = nullptr;
        player->set_facing(_dir.x);
        player->rig->play({{THROW_AT * 0.7, -160, {-3, -3}}, {THROW_AT + 0.04, 30, {4, 0}}});
        player->set_pose("throw"_id);
    }

    void _update(double delta) override {
        if (time_reaches(THROW_AT))
            _throw();
        bool out = time < THROW_AT;
        for (Axe& axe : _axes)
            out = _move_axe(axe, delta) || out;
        move_velocity = {};
        if (_anchor)
            out = _pull_hero() || out;
        if (!out && _done_at == INFINITY)
            _done_at = time;
        if (time >= _done_at + RECOVER)
            finish();
    }

    void _end() override {
        for (Axe& axe : _axes)
            if (axe.chain)
                axe.chain->queue_free();
        _axes.clear();
        _anchor = nullptr;
    }

private:
    struct Axe {
        Ref<FxChainAxe> chain;
        Vec2 dir;
        double length = 0;  // px from the hero to the axe
        bool back = false;
        Ref<Actor> hooked;
    };

    double _range() const { return val("range"_id) * TILE; }
    std::vector<Vec2> _directions(Vec2 dir) const {
        if (player->has_effect("hook_double"_id))
            return {dir.rotated(-TWIN_ANGLE / 2), dir.rotated(TWIN_ANGLE / 2)};
        return {dir};
    }

    void _throw() {
        Sfx::play("chain_whip"_id, -2, 0.08);
        for (Vec2 dir : _directions(_dir)) {
            auto* chain = new FxChainAxe;
            chain->player = player;
            chain->dir = dir;
            _axes.push_back({.chain = Combat::add_air(chain, player->center()), .dir = dir});
        }
    }

    // Moves the axe away from the hero until it hits an enemy or a wall or reaches its range, then back. Returns false
    // once it is back.
    bool _move_axe(Axe& axe, double delta) {
        if (!axe.chain)
            return false;
        Vec2 here = player->global_position();
        if (axe.back) {
            if (axe.hooked && !axe.hooked->dead) {
                Vec2 way = axe.hooked->global_position() - here;
                axe.dir = way.normalized();
                axe.length = std::min(axe.length, double(way.length()));
            }
            axe.length -= PULL_SPEED * 1.5 * delta;
            if (axe.length <= player->radius) {
                axe.chain->queue_free();
                axe.chain = nullptr;
                return false;
            }
        } else {
            axe.length += SPEED * delta;
            Vec2 head = here + axe.dir * axe.length;
            Combat::smash_circle(head, HIT_RADIUS);
            if (Actor* target = _enemy_at(head)) {
                axe.back = true;
                axe.hooked = target;
                _hook(target, true);
            } else if (axe.length >= _range() || Combat::blocks_shot(head)) {
                axe.back = true;
                player->set_pose("pull"_id);
            }
        }
        axe.chain->dir = axe.dir;
        axe.chain->length = axe.length;
        return true;
    }

    Actor* _enemy_at(Vec2 head) const {
        for (Actor* enemy : Combat::in_circle(head, HIT_RADIUS)) {
            bool taken = std::any_of(_axes.begin(), _axes.end(), [&](const Axe& axe) { return axe.hooked == enemy; });
            if (!taken && Combat::awake(enemy))
                return enemy;
        }
        return nullptr;
    }

    void _hook(Actor* target, bool may_bounce) {
        Vec2 way = player->global_position() - target->global_position();
        recovering = true;
        player->set_pose("pull"_id);
        player->deal_damage(target, val("dmg"_id) / 100, 0, way);
        FxArt::melee_hit(target, -way.normalized(), true);
        GameFeel::hit_stop(stop_frames(0));
        GameFeel::kick(-way.normalized(), 3);
        if (may_bounce && player->has_effect("chain_bounce"_id))
            _bounce(target);
        if (target->dead)
            return;
        if (target->heavy()) {
            _anchor = target;
            _pull_until = time + PULL_TIME;
            return;
        }
        target->interrupt();
        target->yank(way, std::max(way.length() - (target->radius + player->radius + GAP), 0.0));
        target->stun(val("stun"_id));
    }

    // With the gear effect "chain_bounce", the axe also hits a second enemy, if there is one near `from`.
    void _bounce(Actor* from) {
        Actor* next = nullptr;
        for (Actor* enemy : Combat::in_circle(from->global_position(), BOUNCE))
            if (enemy != from && Combat::awake(enemy) && (!next || enemy->distance_to(from) < next->distance_to(from)))
                next = enemy;
        if (!next)
            return;
        FxChainAxe::lash(from, next, 0.25);
        _hook(next, false);
    }

    // Pulls the hero to the heavy enemy that the axe has hit. Returns false once the pull is over.
    bool _pull_hero() {
        Vec2 way = _anchor->global_position() - player->global_position();
        if (_anchor->dead || time >= _pull_until || way.length() <= _anchor->radius + player->radius + GAP) {
            _anchor = nullptr;
            return false;
        }
        move_velocity = way.normalized() * PULL_SPEED;
        return true;
    }

    std::vector<Axe> _axes;
    Vec2 _dir{1, 0};
    Ref<Actor> _anchor;  // the heavy enemy to which the hero is pulled, or null
    // Values of `time`: when that pull ends at the latest; when the axes were back and the pull was over.
    double _pull_until = 0, _done_at = 0;
};

}  // namespace

std::unique_ptr<Skill> make_chain_axe(Player* player, Id id) { return std::make_unique<ChainAxe>(player, id); }
