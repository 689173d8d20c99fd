#pragma once
#include "game/world/things/breakable_prop.h"

// A bell that the hero rings by hitting it. A small bell postpones the next flood, once per tide. A great
// bell hangs in the arena of `TideCaller`. If the boss rings it, its side of the arena is flooded; if the
// hero rings it first, the boss can't use it.
class TideBell : public BreakableProp {
public:
    explicit TideBell(bool big, int side = -1);

    const bool big;
    const int side;  // side of the arena on which it hangs
    bool ready = true;
    Signal<TideBell*, bool> rung;  // `bool`: true if the hero has rung the bell, false if the boss has

    bool hit(Vec2 dir) override;
    void ring_by_boss();
    void rearm();

private:
    static constexpr double DELAY = 5;  // s by which the flood is postponed
    void _ring(bool by_hero);
    Texture _used;
};
