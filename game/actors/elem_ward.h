#pragma once
#include "engine/values/id.h"

#include <utility>
#include <vector>

class Actor;
class StatBlock;

// The gear effect "elem_ward" of the hero or his mercenary: after a hit with an element, the wearer's
// resistance to that element is higher for a few seconds. Each of them has an object of this class.
class ElemWard {
public:
    void tick(double delta);
    // Call it when the wearer was hit with an element.
    void on_hit(Actor* wearer, const StatBlock* gear, Id elem);
    double resist(const StatBlock& gear, Id elem) const;  // resistance to an element in percent, including the ward
    // For each element that has hit the wearer: s until its ward is over, oldest ward first.
    const std::vector<std::pair<Id, double>>& left() const { return _left; }
    void reset() { _left.clear(); }

private:
    std::vector<std::pair<Id, double>> _left;
};
