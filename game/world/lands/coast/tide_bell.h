#pragma once
#include "game/world/things/breakable_prop.h"

// A bell that the hero rings by hitting it. A small bell can postpone the next flood, once before each flood. The great
// bells hang in the arena of the boss `TideCaller`. When the boss rings one, its side of the arena is flooded. If the
// hero rings it first, the boss can't use it for a while.
class TideBell : public BreakableProp {
public:
    explicit TideBell(bool big, int side = -1);

    const bool big;
    const int side;                // side of the arena on which a great bell hangs; -1: a small bell
    bool ready = true;             // true if the hero can ring the bell
    Signal<TideBell*, bool> rung;  // `bool`: true if the hero has rung the bell, false if the boss has

    bool hit(Vec2 dir) override;
    void ring_by_boss();
    void rearm();

private:
    static constexpr double DELAY = 5;  // s by which a small bell postpones the flood when the hero rings it
    void _ring(bool by_hero);
    Texture _used;
};
