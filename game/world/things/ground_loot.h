#pragma once
#include "engine/canvas/node2d.h"
#include "game/items/loot.h"

// A piece of loot on the ground. First it flies to its place in a short arc. Gold, materials, and potions that the hero
// has room for fly to him when they are in range (see `MAGNET` and `pick_px`). Items stay until `Pickup` picks them up.
// Rare items and set pieces have a beam of light, and uniques have a tall pillar of light.
class GroundLoot : public Node2D {
public:
    // px within which gold, potions and materials can fly to the hero, even if the range of automatic pickup is
    // smaller.
    static constexpr double MAGNET = 40;
    static constexpr double PICK = 10;         // px within which `Pickup` picks up gold, potions and materials
    static constexpr double TOSS_TIME = 0.35;  // s that loot flies until it lands

    // Range of automatic pickup, px; negative: the whole screen. `Pickup` sets it from the player's settings.
    static inline double pick_px = 64;
    static inline Rect screen;  // part of the level that is on the screen, px
    static bool in_pick_range(Vec2 at, Vec2 hero);
    static void reset();

    GroundLoot(const DropEntry& drop, Vec2 from, Vec2 to, double after = 0);  // `after`: s until it appears

    const DropEntry drop;
    Signal<GroundLoot*> legend_landed;  // emitted when a unique lands

    bool auto_pickup() const { return drop.type != DropEntry::ITEM; }
    bool landed() const { return _toss >= TOSS_TIME; }
    double age() const { return _age; }                // s since the loot appeared
    const ItemRef& item() const { return drop.item; }  // null if the loot is gold, a potion or a material
    int quality() const { return drop.item ? drop.item->q : -1; }

protected:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    void _fly(double delta);
    void _draw_beam(Canvas& canvas, Color color, double width, double height);
    void _draw_pillar(Canvas& canvas, Color color);

    Vec2 _from, _to;
    Texture _icon;
    double _wait = 0, _toss = 0, _age = 0;  // s until the loot appears; s that it has flown; s since it appeared
};
