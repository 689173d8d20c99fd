#pragma once
#include "game/bodies/ailment.h"

class Actor;

// The plague in somebody's body. First it sleeps there, then it breaks out; his list of statuses tells which.
class PlagueMark : public Ailment {
public:
    PlagueMark(double incubation, double seconds) : incubate_left(incubation), left(seconds) { name = "PlagueMark"; }
    double incubate_left, left;                 // s

    static PlagueMark* of(const Actor* body);   // none: he is healthy
    static bool infected(const Actor* body);
    static void clear(Actor* body);
    StatusEntry status() const override;

private:
    void _frame(double delta) override;
};
