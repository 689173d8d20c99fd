#pragma once
#include <algorithm>
#include <vector>

// A temporary slow or weakness. If there are several, the strongest counts. One that is at least as strong as
// the others lasts at least as long as they would have. A weaker one never prolongs the strongest, and counts
// once that is over.
class Debuff {
public:
    void add(double amount, double seconds) {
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
    double left() const { return _max(&Part::left); }  // s until all are over

private:
    struct Part {
        double amount, left;  // s
    };
    double _max(double Part::*what) const {
        double most = 0;
        for (const Part& part : _parts)
            most = std::max(most, part.*what);
        return most;
    }
    std::vector<Part> _parts;
};
