#pragma once
#include <algorithm>
#include <vector>

// A slow or a weakness of an actor. It can be applied several times at once. The amounts don't add up: the strongest
// counts, and when that is over, the next one.
class Debuff {
public:
    void add(double amount, double seconds) {
        // A stronger debuff replaces the weaker ones, so it lasts at least as long as they would have.
        if (amount >= this->amount())
            seconds = std::max(seconds, left());
        std::erase_if(_parts, [&](const Part& part) { return part.amount <= amount && part.left <= seconds; });
        if (std::ranges::none_of(_parts,
                                 [&](const Part& part) { return part.amount >= amount && part.left >= seconds; }))
            _parts.push_back({amount, seconds});
    }
    void tick(double delta) {
        for (Part& part : _parts)
            part.left -= delta;
        std::erase_if(_parts, [](const Part& part) { return part.left <= 0; });
    }
    double amount() const { return _max(&Part::amount); }
    double left() const { return _max(&Part::left); }  // s until the actor is free of it

private:
    struct Part {
        double amount, left;  // amount: a share such as 0.3; left: s
    };
    double _max(double Part::*what) const {
        double most = 0;
        for (const Part& part : _parts)
            most = std::max(most, part.*what);
        return most;
    }
    std::vector<Part> _parts;
};
