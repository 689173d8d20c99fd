#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"

class Actor;

// Poison or a burn in the body of a friend: a bite twice a second. Each friend carries one at
// most; a new dose keeps the stronger bite and the longer time.
class Poison : public Node {
public:
    static constexpr Color COLOR{0.55, 0.95, 0.3}, FIRE{1.0, 0.5, 0.15};
    static constexpr double TICK = 0.5;     // s

    double ratio = 0.01;                    // of a reference life, a bite
    double left = 3;                        // s
    int level = 1;
    Color color = COLOR;                    // FIRE: a burn

    static void apply(Actor* friend_, double ratio, double seconds, int level, Color color = COLOR);

private:
    void _frame(double delta) override;
    double _next = TICK;
};
