#pragma once
#include "game/world/lands/land_part.h"

// A cave under the ice. It is warm in there, but icicles fall from its roof, the more the louder one
// fights. The steam of its springs melts them before they are down.
class IceCave : public LandPart {
public:
    const std::vector<Vec2>& springs() const { return _springs; }

    void build(Level& level) override;
    void people(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double SQUASH = 0.6;
    void _place_spring(Level& level, Cell near);
    bool _in_steam(Vec2 point) const;
    void _drop(Vec2 hero);
    int _fighting(Vec2 hero) const;
    std::vector<Vec2> _springs;
    Ref<Level> _level;
    double _next = 4, _clock = 0;                          // s
    bool _told = false;
};
