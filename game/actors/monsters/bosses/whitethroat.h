#pragma once
#include "game/actors/monsters/boss.h"

class Campfire;

// A boss: the white wolf. It stays outside the light, where hits do little damage to it. It bites the hero or
// an ally and drags him into the dark. Four campfires stand in its arena; when all of them burn, it has nowhere
// to hide.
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
    bool _soreness_fades_slowly() const override { return !_cornered; }  // true until it has no dark place left

private:
    static constexpr double HOWLS[] = {0.7, 0.4};          // shares of its life
    static constexpr double HOWL = 0.9, BITE_EVERY = 0.4;  // s
    static constexpr double OUTSIDE = 30;                  // px outside the light

    Vec2 _prowl(double delta, Actor* target);
    Vec2 _hiding_place(Actor* target);
    bool _surrounded() const;
    bool _hidden_in_dark() const;
    void _howl(Vec2 there);
    void _call_wolves();
    void _crouch(Vec2 toward);
    Vec2 _pounce(double delta);
    void _seize();
    Vec2 _drag(double delta);
    Vec2 _into_the_dark() const;

    std::vector<Ref<Campfire>> _fires;
    int _howls = 0;
    double _angle = 0;  // rad, its direction as seen from its target
    bool _cornered = false;
    Vec2 _drag_dir;
    Ref<Actor> _prey;
    double _bite_in = 0, _glance_in = 0;  // s
};
