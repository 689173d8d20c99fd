#pragma once
#include "game/world/lands/land_part.h"

class TideBell;

// The bells of a land: small ones along the way, and those that hang in an arena, one for each side.
class Bells : public LandPart {
public:
    std::vector<Ref<TideBell>> small, great;            // the great ones by their side
    static std::vector<Ref<TideBell>> great_of(const Level& level);

    void furnish(Level& level) override;

private:
    void _hang(Level& level, TideBell* bell, Cell cell);
    void _rearm();
};
