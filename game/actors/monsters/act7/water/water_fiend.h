#pragma once
#include "game/actors/monsters/act7/water/living_water.h"

class WaterPuddle;

// Half of the water lord. It runs at the hero in a bubble that nothing gets through; beaten, it lies there as
// a puddle until the other half is beaten too. Without him it dies like anybody.
class WaterFiend : public LivingWater {
public:
    WaterFiend() : LivingWater("water_fiend", 0.5) {}
    Ref<StageBoss> lord;
    bool down = false;

    void well_up(double after);                            // s until it rises where it stands
    void flow_to(Vec2 at, double seconds);                 // a puddle, back to him

    bool is_boss() const override { return false; }
    void cast(Id skill) override;                          // only at somebody who is near enough
    double take_damage(Blow blow) override;
    void die() override;

protected:
    void _enter() override;
    void _exit() override;
    void _lose_life(double damage) override { life -= damage; }       // a boss feels the next blow less: it is none
    std::vector<Id> _order() const override { return {"charge"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 run_throws(const Actor* struck) const override;   // out of its way
    Vec2 _separation() override { return Monster::_separation(); }
    void _on_died() override;

private:
    void _aim(Actor* target);
    void _run_apart(double seconds);
    Ref<WaterPuddle> _puddle;
    int _runs = 0;                                         // that are left
    Vec2 _dir;
    double _length = 0, _trail = 0;                        // px, s
};
