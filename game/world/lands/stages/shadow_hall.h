#pragma once
#include "game/world/lands/land_part.h"

class Brazier;
class HallDarkness;

// The hall without a light of its own. Beyond its braziers lies darkness, and what waits there can only be
// seen and struck in their light.
class ShadowHall : public SolePart<ShadowHall> {
public:
    static bool lit_at(Vec2 at) { return !current || current->fire_over(at); }       // elsewhere there is light enough

    bool may_light = true;                                 // can the hero kindle a dead one?
    double tide = 0;                                       // 0 to 1: the darkness closes in

    std::vector<Brazier*> fires() const;                   // in their order round the hall
    std::vector<Brazier*> burning() const;
    Brazier* fire_over(Vec2 at) const;                     // in whose light that lies; none: in the dark
    void light_all(double gap = 0);                        // one after the other, s
    void calm();                                           // all burn as they did before a tide

    void build(Level& level) override;

private:
    void _frame(double delta) override;
    std::vector<Ref<Brazier>> _fires;
    HallDarkness* _dark = nullptr;
};
