#pragma once
#include "game/actors/monsters/boss.h"

class Campfire;

// A boss: a white wolf. It usually stays outside the light, where most hits do little damage to it. It pounces on the
// hero or an ally and drags the victim into the dark. Campfires stand in its arena; when all of them burn, the wolf has
// nowhere to hide.
class Whitethroat : public Boss {
public:
    void setup_arena(Level& level) override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    double _modify_incoming(double amount, Vec2 from) override;
    void _draw_overlay(Canvas& canvas) override;
    bool _in_flight() const override { return state == "pounce"_id || state == "drag"_id; }
    bool _soreness_fades_slowly() const override { return !_is_cornered; }

private:
    // The wolf howls to call its pack when the cooldown is over. It howls twice more without waiting for the cooldown:
    // when its life falls below each of these shares.
    static constexpr double HOWLS[] = {0.7, 0.4};
    static constexpr double HOWL = 0.9, BITE_EVERY = 0.4;  // s
    static constexpr double OUTSIDE = 30;  // px from the edge of the hero's light at which it tries to stay

    Vec2 _circle_target(double delta, Actor* target);
    Vec2 _hiding_place(Actor* target);
    bool _all_fires_burn() const;
    bool _is_hidden_in_dark() const;
    void _howl(Vec2 there);
    void _call_wolves();
    void _crouch(Vec2 toward);
    Vec2 _pounce(double delta);
    void _begin_drag();
    Vec2 _drag(double delta);
    Vec2 _direction_into_dark() const;

    std::vector<Ref<Campfire>> _fires;
    int _forced_howls = 0;      // howls that didn't wait for the cooldown
    double _angle = 0;          // rad: direction from its target to the dark place where it wants to stand
    bool _is_cornered = false;  // it has found no dark place
    Vec2 _drag_dir;
    Ref<Actor> _prey;          // the hero or ally at whom it leaps, or whom it drags
    double _bite_in = 0;       // s until it bites the victim again, while it drags
    double _next_dust_at = 0;  // value of `_clock` from which on a hit in the dark shows dust again
};
