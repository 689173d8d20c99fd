#pragma once
#include "game/actors/monsters/act7/water/living_water.h"

class Shallows;
class WaterFiend;

// Two brothers who drowned for one raft, each so that the other might have it. He runs apart into two, and
// comes together only when both are beaten; and he lets the basin fill until only a raft is safe.
class WaterLord : public LivingWater {
public:
    WaterLord() : LivingWater("water_lord", 1) {}
    void cast(Id skill) override;                          // without a basin there is nothing to fill

protected:
    std::vector<Id> _order() const override { return {"split", "flood"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    void _split(Actor* target);
    void _call_back();
    void _come_together();
    void _call_flood();
    void _sway();
    void _rush(double seconds, bool outward);

    std::vector<Ref<WaterFiend>> _halves;
    Vec2 _meet;                                            // where they flow together
    Ref<Shallows> _basin;                                  // that he fills
};
