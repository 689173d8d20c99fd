#pragma once
#include "game/ui/hud/plates.h"

#include <string>
#include <vector>

class GroundLoot;
class Node2D;

// Name plates above loot on the ground, and arrows at the edge of the screen that point to
// important items outside it.
class LootLabels : public Plates {
public:
    using Plates::Plates;
    static bool shown(const GroundLoot* loot);                       // whether the player's loot filter shows it
    const std::vector<Rect>& precious() const { return _precious; }  // plates that no other name may cover
    const std::vector<Rect>& plain() const { return _plain; }
    Node2D* pick(Vec2 screen) const;  // the loot or quest item whose plate is at this position

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Plate {
        Rect area;  // px, screen coordinates
        Ref<Node2D> thing;
    };
    void _frame(double delta) override;
    void _name(Canvas& canvas, GroundLoot* loot, Vec2 at);  // `at`: px, screen coordinates
    bool _is_free(Rect plate) const { return _on_screen(plate) && _covered.is_free(plate, CoveredAreas::LOOT); }
    void _find_room(Rect& plate) const;
    void _edge_arrow(Canvas& canvas, Vec2 to, Color color, double size);
    std::vector<Plate> _plates;  // as drawn last
    // Areas of the plates: `_precious` for quest items, uniques and set pieces, `_plain` for the rest.
    std::vector<Rect> _precious, _plain;
    Rect _hero;           // area of the hero's body, px, screen coordinates
    bool _drawn = false;  // whether anything was drawn last time
};
