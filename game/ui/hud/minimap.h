#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/control.h"
#include "game/ground/map_grid.h"

#include <cstdint>
#include <vector>

class Actor;
class ExitArrow;
class Player;

// What the hero has seen of the level, drawn around him, and arrows at the edge of the screen to
// where he may want to go.
class Minimap : public Control {
public:
    static constexpr int REVEAL_RADIUS = 11;                       // cells
    static constexpr Cell VIEW_CELLS{48, 32};                      // across the map
    static constexpr double QUEST_NPC_NEAR = 40;                   // px: there he has found him
    static constexpr Color COL_PLAYER{1.0, 0.9, 0.4}, COL_EXIT{0.4, 1.0, 0.5}, COL_WAYPOINT{0.45, 0.7, 1.0};
    static constexpr Color COL_QUEST{1.0, 0.5, 1.0}, COL_MOB{1.0, 0.3, 0.25}, COL_SIDE{0.35, 0.95, 0.95};
    static constexpr Color COL_QUEST_ARROW{1.0, 0.82, 0.3};

    Minimap();
    Ref<MapGrid> grid;
    Ref<Player> player;
    Ref<View> world_viewport;
    bool exit_found = false;
    Vec2 next_spot = NOWHERE;              // px, the way on
    Vec2 side_spot = NOWHERE;              // the way into a side area
    bool side_arrow = false;
    Vec2 auto_target = NOWHERE;            // where he walks by himself
    std::vector<Ref<Actor>> mob_dots;
    Ref<Node2D> quest_npc;                 // whom the player asked for
    Vec2 goal = NOWHERE;                   // px, where the tracker's first line leads
    const std::vector<Rect>* covered = nullptr;      // px of the screen that the arrows leave free
    Signal<> revealed;                     // more of it was seen

    void set_map(MapGrid* grid, const std::vector<uint8_t>& seen = {}, bool found = false);
    std::vector<uint8_t> seen_state() const { return _seen; }      // a cell each, row by row; 1: seen
    bool is_seen(Cell cell) const;
    Vec2 sought();                         // px: whom the player asked for, or else the goal; NOWHERE: neither
    Vec2 quest_target();                   // px; NOWHERE: none

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _reveal(Cell center);
    Color _color_of(Cell cell) const;

    std::vector<uint8_t> _seen;
    Picture _picture;
    Texture _texture;
    Cell _last{-1, -1};                    // where the hero was
    ExitArrow* _arrows;
};
