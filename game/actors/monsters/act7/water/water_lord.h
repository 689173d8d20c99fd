#pragma once
#include "game/actors/monsters/act7/water/living_water.h"

class Shallows;
class WaterFiend;

// A boss of act 7: a lord of running water. He splits into two halves (`WaterFiend`), which join again when both are
// beaten. He also floods his basin (`Shallows`), so that the hero must climb onto a raft.
class WaterLord : public LivingWater {
public:
    WaterLord() : LivingWater("water_lord", 1) {}
    void cast(Id skill) override;  // without a basin to flood he splits instead

protected:
    std::vector<Id> _skill_order() const override { return {"split", "flood"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    void _split(Actor* target);
    void _recall_halves();
    void _join_halves();
    void _call_flood();
    void _hold_flood();
    void _show_rush(double seconds, bool outward);

    std::vector<Ref<WaterFiend>> _halves;
    Vec2 _meeting_point;   // where his halves flow together
    Ref<Shallows> _basin;  // the basin that he floods
};
