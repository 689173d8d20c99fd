#pragma once
#include "game/actors/monsters/act7/water/living_water.h"

class WaterPuddle;

// One of the two halves of `WaterLord`. It charges at the hero inside a bubble that protects it. When it has no life
// left, it becomes a puddle until the other half is beaten too. Without a living lord it simply dies.
class WaterFiend : public LivingWater {
public:
    WaterFiend() : LivingWater("water_fiend", 0.5) {}
    Ref<StageBoss> lord;
    bool is_down = false;  // it has no life left and is a puddle

    void rise_after(double seconds);  // lets it rise out of the ground after some seconds
    // Flows to `at`, where the lord forms again; call it when both halves are beaten.
    void flow_to(Vec2 at, double seconds);

    bool is_boss() const override { return false; }
    void cast(Id skill) override;  // starts no skill until the hero is near enough
    double take_damage(Hit hit) override;
    void die() override;

protected:
    void _enter() override;
    void _exit() override;
    // Soreness (see `Boss::soreness_factor`) doesn't reduce the damage that it takes.
    void _lose_life(double damage) override { life -= damage; }
    std::vector<Id> _skill_order() const override { return {"charge"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 run_knock_dir(const Actor* struck) const override;  // mostly sideways, out of the way of its charge
    Vec2 _separation() override { return Monster::_separation(); }
    void _on_died() override;

private:
    void _aim(Actor* target);
    void _dissolve(double seconds);
    Ref<WaterPuddle> _puddle;
    int _charges_left = 0;
    Vec2 _dir;
    double _length = 0, _trail = 0;  // length of its charge, px; s until the next splash behind it
};
