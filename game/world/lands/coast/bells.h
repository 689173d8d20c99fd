#pragma once
#include "game/world/lands/land_part.h"

class TideBell;

// Places the bells of a level: small bells along the route, and great bells at the sides of a boss's arena. `TideBell`
// explains what they do.
class Bells : public SolePart<Bells> {
public:
    std::vector<Ref<TideBell>> small, great;  // `great`: sorted by their side of the arena

    void furnish(Level& level) override;

private:
    void _hang(Level& level, TideBell* bell, Cell cell);
    void _rearm();
};
