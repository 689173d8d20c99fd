#pragma once
#include "game/world/lands/ship/ship_curse.h"

class Actor;
class CurseGround;
class SoftGlow;
class Sprite;

// Base class of the ghost ship's land parts, such as the ladders, the pump and the guns. The ship's map has marks
// (letters) that tell where the objects of each part stand.
class ShipPart : public LandPart {
public:
    static constexpr double TILE = MapGrid::TILE;
    static constexpr double USE_R = 1.4 * TILE;  // px from an object within which the hero uses it

    void build(Level& level) override;

protected:
    virtual void _set_up() {}  // places the objects, in the state in which the hero left them

    bool _hero_on(Deck deck) const { return _ship->deck == deck; }  // true if the hero is on this deck
    bool _hero_near(Vec2 point, double reach = USE_R) const;       // true if the hero is within `reach` px of the point
    bool _done(Id deed) const { return _ship->deeds.done(deed); }  // true if `ShipDeeds` has this deed
    Cell _cell(char mark) const { return _ship->map->first(mark); }       // the first cell with this mark
    Vec2 _spot(char mark) const { return MapGrid::center(_cell(mark)); }  // px: the middle of that cell
    void _say(const std::string& text, double seconds = 2.2) const;       // shows a message

    Sprite* _put(char mark, Cell cell);  // adds the object that `ShipThing` has for this mark
    Sprite* _put(char mark) { return _put(mark, _cell(mark)); }
    static void _set_image(Sprite* thing, const char* image);  // changes the sprite's image to one in assets/act8
    // Adds a glow that shows the hero where he must go. Until it is freed, it is one of the goals to which the golden
    // arrow leads him, also from other decks.
    SoftGlow* _add_goal_glow(Vec2 at);
    // Lets a sprite come down to its present position from `by` px above, and then calls `then`.
    void _lower(Sprite* thing, double by, double seconds, std::function<void()> then = nullptr);

    // Floods these cells. Bodies that stand there drown if they can be killed, and groups of monsters that wait there
    // never appear. If `deep` is false, the cells can still be walked on. `cause` is the cause of death.
    void _flood_cells(const std::vector<Cell>& cells, Id cause, bool deep = true);

    // Kills a body that has lost the ground under it. If the body can't be killed, moves it to the nearest free ground.
    void _kill_or_move(Actor* body, Id cause);

    Ref<Level> _level;
    Ref<ShipCurse> _ship;
    Ref<CurseGround> _ground;
};
