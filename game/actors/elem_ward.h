#pragma once
#include "engine/values/id.h"

#include <utility>
#include <vector>

class Actor;
class StatBlock;

// What "elem_ward" does for the hero and for his mercenary: who is struck by an element resists it
// better for a while.
class ElemWard {
public:
    void tick(double delta);
    void struck(Actor* wearer, const StatBlock* gear, Id elem);
    double resist(const StatBlock& gear, Id elem) const;             // percent, the ward included
    const std::vector<std::pair<Id, double>>& left() const { return _left; }      // s, in the order in which they came; 0: over
    void reset() { _left.clear(); }

private:
    std::vector<std::pair<Id, double>> _left;
};
