#pragma once
#include "game/bodies/ailment.h"

class Actor;

// The plague in a body. First it incubates, then it breaks out. The body's status bar shows which of the two it is.
class PlagueMark : public Ailment {
public:
    PlagueMark(double incubation, double seconds) : incubate_left(incubation), left(seconds) { name = "PlagueMark"; }
    double incubate_left, left;  // s

    static PlagueMark* of(const Actor* body);  // null if the body is healthy
    static bool infected(const Actor* body);
    static void clear(Actor* body);
    StatusEntry status() const override;

private:
    void _frame(double delta) override;
};
