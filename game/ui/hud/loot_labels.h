#pragma once
#include "game/ui/hud/world_labels.h"

#include <string>
#include <vector>

class GroundLoot;
class Node2D;

// Shows the names of loot on the ground, and arrows at the edge of the screen that point to important items outside it.
class LootLabels : public WorldLabels {
public:
    using WorldLabels::WorldLabels;
    static bool is_shown(const GroundLoot* loot);  // true if the player's loot filter lets it through
    // Areas of the plates of quest items, uniques and set pieces; monster names move up to keep clear of them.
    const std::vector<Rect>& important_plates() const { return _important_plates; }
    const std::vector<Rect>& other_plates() const { return _other_plates; }
    Node2D* pick(Vec2 screen) const;  // the loot or quest item whose name is at this position; null: none

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Plate {
        Rect area;  // px, screen coordinates
        Ref<Node2D> thing;
    };
    void _frame(double delta) override;
    void _draw_name(Canvas& canvas, GroundLoot* loot, Vec2 at);  // `at`: px, screen coordinates
    bool _is_free(Rect plate) const { return _on_screen(plate) && _covered.is_free(plate, CoveredAreas::LOOT); }
    void _find_room(Rect& plate) const;
    void _draw_arrow(Canvas& canvas, Vec2 to, Color color, double size);
    std::vector<Plate> _plates;  // name plates, as drawn last
    std::vector<Rect> _important_plates, _other_plates;
    Rect _hero;           // area of the hero's body, px, screen coordinates
    bool _drawn = false;  // whether anything was drawn last time
};
