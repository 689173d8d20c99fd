#pragma once
#include "game/world/lands/ship/ship_curse.h"

class Actor;
class CurseGround;
class SoftGlow;
class Sprite;

// Base class of the ghost ship's land parts, such as her ladders, her pump and her guns. A subclass overrides
// `_set_up` to place its objects in the state in which the hero left them.
class ShipPart : public LandPart {
public:
    static constexpr double TILE = MapGrid::TILE;
    static constexpr double USE_R = 1.4 * TILE;  // px within which the hero can turn, read or take something

    void build(Level& level) override;

protected:
    virtual void _set_up() {}

    bool _on(Deck deck) const { return _ship->deck == deck; }
    bool _near(Vec2 point, double reach = USE_R) const;  // true if the hero is within `reach` px of the point
    bool _done(Id deed) const { return _ship->deeds.done(deed); }
    Cell _cell(char mark) const { return _ship->map->first(mark); }
    Vec2 _spot(char mark) const { return MapGrid::center(_cell(mark)); }
    void _say(const std::string& text, double seconds = 2.2) const;

    Sprite* _put(char mark, Cell cell);  // adds the object that `ShipThing` has for that mark
    Sprite* _put(char mark) { return _put(mark, _cell(mark)); }
    static void _look(Sprite* thing, const char* picture);  // changes its picture to one in assets/act8
    // Marks a place with a glow, and lets the golden arrow point to it, also from other decks, until the glow
    // is freed.
    SoftGlow* _beckon(Vec2 at);
    // Lowers a sprite to its place from `by` px above.
    void _lower(Sprite* thing, double by, double seconds, std::function<void()> then = nullptr);

    // Floods these cells. Bodies that stand there drown, and groups of monsters planned there never spawn.
    void _sink(const std::vector<Cell>& cells, Id cause, bool deep = true);

    // Kills a body whose ground is gone. A body that can't die is moved to the nearest free ground.
    void _lose(Actor* body, Id cause);

    Ref<Level> _level;
    Ref<ShipCurse> _ship;
    Ref<CurseGround> _ground;
};
