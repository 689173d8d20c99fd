#pragma once
#include "game/world/lands/land_part.h"

class Brazier;
class HallDarkness;

// The arena of `ShadowDemon`: a hall that only its braziers light. In the dark the boss can't be hit, and only
// its eyes are visible.
class ShadowHall : public SolePart<ShadowHall> {
public:
    static bool lit_at(Vec2 at) { return !current || current->fire_over(at); }  // always true outside this hall

    bool may_light = true;  // the hero may light braziers that are out
    double tide = 0;        // strength of the dark tide (see `Brazier`), 0 to 1

    std::vector<Brazier*> fires() const;    // all braziers, in their order around the hall
    std::vector<Brazier*> burning() const;  // the braziers that are lit
    Brazier* fire_over(Vec2 at) const;      // a brazier whose light reaches `at`; null in the dark
    void light_all(double gap = 0);         // `gap`: s between two braziers
    void end_tide();

    void build(Level& level) override;

private:
    void _frame(double delta) override;
    std::vector<Ref<Brazier>> _fires;
    HallDarkness* _dark = nullptr;
};
