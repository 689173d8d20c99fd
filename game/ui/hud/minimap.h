#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/control.h"
#include "game/ground/map_grid.h"

#include <cstdint>
#include <vector>

class Actor;
class CoveredAreas;
class ExitArrow;
class Player;

// The small map in the corner of the HUD: the explored part of the level around the hero. Its child `ExitArrow` draws
// the arrows at the edge of the screen.
class Minimap : public Control {
public:
    static constexpr int REVEAL_RADIUS = 11;   // in cells; ground this near to the hero becomes explored
    static constexpr Cell VIEW_CELLS{48, 32};  // size of the part of the level that the minimap shows, in cells
    // px; within this distance the hero has reached `quest_npc`.
    static constexpr double QUEST_NPC_NEAR = 40;
    static constexpr Color COL_PLAYER{1.0, 0.9, 0.4}, COL_EXIT{0.4, 1.0, 0.5}, COL_WAYPOINT{0.45, 0.7, 1.0};
    static constexpr Color COL_QUEST{1.0, 0.5, 1.0}, COL_MOB{1.0, 0.3, 0.25}, COL_SIDE{0.35, 0.95, 0.95};
    static constexpr Color COL_QUEST_ARROW{1.0, 0.82, 0.3};

    explicit Minimap(const CoveredAreas& covered);
    Ref<MapGrid> grid;
    Ref<Player> player;
    Ref<View> world_viewport;
    bool exit_found = false;

    // All positions are in px, world coordinates. NOWHERE means that there is none.

    Vec2 next_spot = NOWHERE;          // door to the next section of the level on the way to the exit
    Vec2 side_spot = NOWHERE;          // entrance of the side area
    bool side_arrow = false;           // the arrow to the side area is shown
    Vec2 auto_target = NOWHERE;        // target of the automatic walk
    std::vector<Ref<Actor>> mob_dots;  // monsters shown as red dots
    Ref<Node2D> quest_npc;             // person in the line of the quest tracker that the player has tapped
    Vec2 goal = NOWHERE;               // where in this level the first quest tracker line leads
    Signal<> revealed;                 // emitted when new cells were explored

    void set_map(MapGrid* grid, const std::vector<uint8_t>& seen = {}, bool found = false);
    std::vector<uint8_t> seen_state() const { return _seen; }  // one byte per cell, row by row; 1: explored
    bool is_seen(Cell cell) const;
    Vec2 quest_spot();    // position of `quest_npc` until the hero has reached him; without one, `goal`
    Vec2 quest_target();  // target of the golden arrow

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _reveal(Cell center);
    Color _color_of(Cell cell) const;

    std::vector<uint8_t> _seen;
    Image _picture;
    Texture _texture;
    Cell _hero_cell{-1, -1};  // the hero's cell in the last frame
    ExitArrow* _exit_arrows;
};
