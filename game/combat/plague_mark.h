#pragma once
#include "game/bodies/ailment.h"

class Actor;

// The plague, as a status of an actor: first it incubates, then it breaks out. No attack applies it at present.
class PlagueMark : public Ailment {
public:
    PlagueMark(double incubation, double seconds) : incubate_left(incubation), left(seconds) { name = "PlagueMark"; }
    double incubate_left, left;  // s until it breaks out, and s that it lasts from then on

    static PlagueMark* of(const Actor* body);  // null if the actor hasn't got it
    static bool infected(const Actor* body);   // true once it has broken out
    static void clear(Actor* body);
    StatusEntry status() const override;

private:
    void _frame(double delta) override;
};
