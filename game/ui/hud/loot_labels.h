#pragma once
#include "game/ui/hud/plates.h"

#include <string>
#include <vector>

class GroundLoot;
class Node2D;

// Name plates over what lies on the ground, and arrows to what is worth it beyond the screen.
class LootLabels : public Plates {
public:
    static bool shown(const GroundLoot* loot);     // by the player's filters
    const std::vector<Rect>& precious() const { return _precious; }        // no other name covers these
    const std::vector<Rect>& plain() const { return _plain; }
    Node2D* pick(Vec2 screen) const;               // the quest item or loot whose plate is there

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Plate {
        Rect area;                                 // px on the screen
        Ref<Node2D> thing;
    };
    void _frame(double delta) override;
    void _name(Canvas& canvas, GroundLoot* loot, Vec2 at);         // at: px on the screen
    void _find_room(Rect& plate) const;
    void _edge_arrow(Canvas& canvas, Vec2 to, Color color, double size);
    std::vector<Plate> _plates;                    // as last drawn
    std::vector<Rect> _precious, _plain;           // those of quest items, uniques and set pieces among them; the others
    Rect _hero;                                    // px on the screen, his body
    bool _drawn = false;                           // anything at all
};
