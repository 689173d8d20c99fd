#pragma once
#include "engine/canvas/node2d.h"
#include "game/items/loot.h"

// A piece of loot on the ground. It first flies in a short arc to its place. Gold, potions and materials then
// fly to the hero when he comes near. Items stay until `Pickup` collects them, and their light shows their
// quality: a beam for rare items and set pieces, a tall pillar for uniques.
class GroundLoot : public Node2D {
public:
    // px within which gold, potions and materials fly to the hero, even if the range of automatic pickup is smaller
    static constexpr double MAGNET = 40;
    static constexpr double PICK = 10;         // px within which flying loot is collected
    static constexpr double TOSS_TIME = 0.35;  // s

    // Range of automatic pickup, which `Pickup` sets from the settings: px, or negative for the whole screen.
    static inline double pick_px = 64;
    static inline Rect screen;  // visible part of the world, px
    static bool in_pick_range(Vec2 at, Vec2 hero);
    static void reset();

    GroundLoot(const DropEntry& drop, Vec2 from, Vec2 to, double after = 0);  // `after`: s until it appears

    const DropEntry drop;
    Signal<GroundLoot*> legend_landed;  // a unique has landed; emitted once

    bool auto_pickup() const { return drop.type != DropEntry::ITEM; }
    bool landed() const { return _toss >= TOSS_TIME; }
    double age() const { return _age; }                // s
    const ItemRef& item() const { return drop.item; }  // null for other drops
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
    double _wait = 0, _toss = 0, _age = 0;  // s
};
