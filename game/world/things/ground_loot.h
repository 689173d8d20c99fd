#pragma once
#include "engine/canvas/node2d.h"
#include "game/items/loot.h"

// Something that dropped, lying in the level. It is tossed in a short arc; gold, potions and
// materials then fly to a hero who comes near, while items wait and shine by their quality: a
// beam for rare ones and set pieces, a tall pillar for uniques. Pickup collects it.
class GroundLoot : public Node2D {
public:
    static constexpr double MAGNET = 40;          // px, from here all but items fly to the hero
    static constexpr double PICK = 10;            // px, within this what flies is collected
    static constexpr double TOSS_TIME = 0.35;     // s

    // How far the player wants to pick up, written by Pickup: px, or less than 0 for all in sight.
    static inline double pick_px = 64;
    static inline Rect screen;                    // what is in sight, in the world
    static bool in_pick_range(Vec2 at, Vec2 hero);
    static void reset();

    GroundLoot(const DropEntry& drop, Vec2 from, Vec2 to, double after = 0);      // s until it is tossed

    const DropEntry drop;
    Signal<GroundLoot*> legend_landed;            // a unique came to rest, once

    bool auto_pickup() const { return drop.type != DropEntry::ITEM; }
    bool landed() const { return _toss >= TOSS_TIME; }
    double age() const { return _age; }           // s
    const ItemRef& item() const { return drop.item; }      // none for other drops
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
    double _wait = 0, _toss = 0, _age = 0;        // s
};
