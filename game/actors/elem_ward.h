#pragma once
#include "engine/values/id.h"

#include <utility>
#include <vector>

class Actor;
class StatBlock;

// The gear effect "elem_ward": after a hit with an element, the wearer has a higher resistance to that element for a
// few seconds. The hero and his mercenary each have an object of this class.
class ElemWard {
public:
    void tick(double delta);
    // Call it when the wearer has been hit with an element.
    void on_hit(Actor* wearer, const StatBlock* gear, Id elem);
    double resist(const StatBlock& gear, Id elem) const;  // resistance to an element in percent, including the ward
    // Returns a row for each element that has had a ward: the element, and the seconds until the ward ends (0: it has
    // ended).
    const std::vector<std::pair<Id, double>>& left() const { return _left; }
    void reset() { _left.clear(); }

private:
    std::vector<std::pair<Id, double>> _left;
};
