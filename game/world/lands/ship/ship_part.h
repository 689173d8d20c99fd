#pragma once
#include "game/world/lands/ship/ship_curse.h"

class Actor;
class CurseGround;
class SoftGlow;
class Sprite;

// One concern of the ghost ship: her ladders, her pump, her guns. It sets itself up as the hero left it,
// and then waits for him on its deck.
class ShipPart : public LandPart {
public:
    static constexpr double TILE = MapGrid::TILE;
    static constexpr double USE_R = 1.4 * TILE;            // px: how near he must be to turn, read and take

    void build(Level& level) override;

protected:
    virtual void _set_up() {}

    bool _on(Deck deck) const { return _ship->deck == deck; }
    bool _near(Vec2 point, double reach = USE_R) const;    // the hero
    bool _done(Id deed) const { return _ship->deeds.done(deed); }
    Cell _cell(char mark) const { return _ship->map->first(mark); }
    Vec2 _spot(char mark) const { return MapGrid::center(_cell(mark)); }
    void _say(const std::string& text, double seconds = 2.2) const;

    Sprite* _put(char mark, Cell cell);                    // what stands there as long as nobody has touched it
    Sprite* _put(char mark) { return _put(mark, _cell(mark)); }
    static void _look(Sprite* thing, const char* picture); // of those in assets/act8
    SoftGlow* _beckon(Vec2 at);                            // the golden arrow leads there, by her ladders, until it is freed
    void _lower(Sprite* thing, double by, double seconds, std::function<void()> then = nullptr);     // from so many px above its place

    // The sea comes over these cells, and takes whoever stands there and whoever would have come there.
    void _sink(const std::vector<Cell>& cells, const std::string& cause, bool deep = true);

    void _lose(Actor* body, const std::string& cause);      // the ground under it is gone; who can't die gets out

    Ref<Level> _level;
    Ref<ShipCurse> _ship;
    Ref<CurseGround> _ground;
};
