#pragma once
#include "game/world/lands/land_part.h"

// A cave under the ice. The hero doesn't lose warmth there, but icicles fall from the roof, more often while he fights.
// No icicle falls near a hot spring, because the steam melts it.
class IceCave : public SolePart<IceCave> {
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
    int _count_fighting(Vec2 hero) const;
    std::vector<Vec2> _springs;
    Ref<Level> _level;
    double _next = 4, _clock = 0;  // `_next`: s until the next icicle
    bool _told = false;
};
