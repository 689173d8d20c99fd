#include "game/ui/hud/minimap.h"

#include "engine/canvas/renderer.h"
#include "engine/input/keys.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/slow_clock.h"
#include "game/ui/hud/covered_areas.h"
#include "game/ui/hud/exit_arrow.h"
#include "game/ui/ui_kit.h"

namespace {
constexpr Color COL_GROUND{0.55, 0.5, 0.45, 0.75}, COL_LOW{0.45, 0.4, 0.3, 0.75}, COL_WALL{0.25, 0.22, 0.2, 0.8};
constexpr Color COL_MAP_BG{0, 0, 0, 0.35};
constexpr int BLINK = 250;  // duration of each step of the blinking marks, ms

bool dead(const Node* node) {
    auto* actor = dynamic_cast<const Actor*>(node);
    return actor && actor->dead;
}
}  // namespace

Minimap::Minimap(const CoveredAreas& covered) {
    filter = IGNORE;
    _exit_arrows = add_child(new ExitArrow(this, covered));
}

void Minimap::set_map(MapGrid* map, const std::vector<uint8_t>& seen, bool found) {
    grid = map;
    exit_found = found;
    _hero_cell = {-1, -1};
    _texture = {};
    _seen.clear();
    queue_redraw();
    if (!map)
        return;
    size_t cells = size_t(map->size.x) * size_t(map->size.y);
    _picture = Image(map->size.x, map->size.y);
    _seen.assign(cells, 0);
    if (seen.size() == cells)
        for (int i = 0; i < int(cells); i++)
            if (seen[size_t(i)]) {
                Cell cell{i % map->size.x, i / map->size.x};
                _seen[size_t(i)] = 1;
                _picture.set(cell.x, cell.y, _color_of(cell));
            }
    _texture = Texture::make(_picture);
}

bool Minimap::is_seen(Cell cell) const { return grid && grid->inside(cell) && _seen[grid->index(cell)]; }

Color Minimap::_color_of(Cell cell) const {
    MapGrid::Kind kind = grid->at(cell);
    if (MapGrid::is_ground(kind))
        return grid->walkable(cell) ? COL_GROUND : COL_LOW;
    if (kind == MapGrid::WALL)
        for (Cell side : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}})
            if (MapGrid::is_ground(grid->at(cell + side)))
                return COL_WALL;
    return CLEAR;
}

void Minimap::_frame(double) {
    _exit_arrows->update();
    if (!grid || !player)
        return;
    if (Cell here = MapGrid::cell_of(player->position()); here != _hero_cell) {
        _hero_cell = here;
        _reveal(here);
    }
    queue_redraw();
}

void Minimap::_reveal(Cell center) {
    bool changed = false;
    for (int dy = -REVEAL_RADIUS; dy <= REVEAL_RADIUS; dy++)
        for (int dx = -REVEAL_RADIUS; dx <= REVEAL_RADIUS; dx++) {
            Cell cell = center + Cell{dx, dy};
            if (dx * dx + dy * dy > REVEAL_RADIUS * REVEAL_RADIUS || !grid->inside(cell) || is_seen(cell))
                continue;
            _seen[grid->index(cell)] = 1;
            _picture.set(cell.x, cell.y, _color_of(cell));
            changed = true;
        }
    if (changed) {
        double r = REVEAL_RADIUS;
        _texture.update(_picture,
                        Rect(center.x - r, center.y - r, 2 * r + 1, 2 * r + 1).intersection({Vec2(), _texture.size()}));
        revealed.emit();
    }
    if (!exit_found && grid->exit_pos.finite())
        exit_found = is_seen(MapGrid::cell_of(grid->exit_pos));
}

void Minimap::_draw(Canvas& canvas) {
    if (!_texture || !player || !grid)
        return;
    Rect area{Vec2(), size()};
    double scale = std::min(size().x / VIEW_CELLS.x, size().y / VIEW_CELLS.y);  // px per map cell
    Vec2 origin = area.center() - player->position() * (scale / MapGrid::TILE);
    canvas.rect(area, COL_MAP_BG);
    canvas.region(_texture, area, {-origin / scale, area.size / scale});

    auto dot = [&](Vec2 world, Color color, double r) {
        Vec2 at = origin + world * (scale / MapGrid::TILE);
        if (world.finite() && area.has(at))
            canvas.rect(Rect(at, Vec2()).grow(r), color);
    };
    auto in_sight = [&](Vec2 world) {  // position on the minimap; targets beyond its edge are shown at the edge
        return (origin + world * (scale / MapGrid::TILE)).clamp(Vec2(3, 3), area.size - Vec2(3, 3));
    };
    if (grid->start != Vec2())
        dot(grid->start, COL_WAYPOINT, 2);
    if (exit_found)
        dot(grid->exit_pos, COL_EXIT, 2.5);
    if (side_spot.finite() && side_arrow)  // shown before it is explored, because the quest tracker already mentions it
        canvas.rect(Rect(in_sight(side_spot), Vec2()).grow(2.5), COL_SIDE);
    else if (side_spot.finite() && is_seen(MapGrid::cell_of(side_spot)))
        dot(side_spot, COL_SIDE, 2.5);
    for (Node* target : tree().group_ref("quest_targets"_id))
        if (!target->is_freeing() && !dead(target))
            dot(static_cast<Node2D*>(target)->global_position(), COL_QUEST, 2);
    for (Node* mark : tree().group_ref("map_marks"_id))
        if (!mark->is_freeing()) {
            auto* actor = dynamic_cast<Actor*>(mark);
            dot(actor ? actor->center() : static_cast<Node2D*>(mark)->global_position(),
                to_color(mark->mark("mark_color"_id)), 2);
        }
    for (const Ref<Actor>& mob : mob_dots)
        if (mob && !mob->dead)
            dot(mob->global_position(), COL_MOB, 2);
    if (Keys::used_last())
        canvas.text(area.end() - Vec2(14, 4), 12, Align::CENTER, "M", 9, Color(WHITE, 0.6), 1);
    if (Vec2 golden = quest_target(); golden.finite()) {
        Vec2 at = in_sight(golden);
        double r = Clock::ms() / BLINK % 4 == 0 ? 3.5 : 2.5;
        canvas.rect(Rect(at, Vec2()).grow(r + 1), BLACK);
        canvas.rect(Rect(at, Vec2()).grow(r), COL_QUEST_ARROW);
    }
    if (Clock::ms() / BLINK % 2 == 0)
        dot(auto_target, WHITE, 1.5);
    dot(player->position(), COL_PLAYER, 2);
    UiKit::frame_box().draw(canvas, area.grow(2));
}

Vec2 Minimap::quest_spot() {
    if (quest_npc.was_set()) {
        bool here = quest_npc && quest_npc->in_tree() && quest_npc->visible_in_tree();
        if (here && quest_npc->position().distance_to(player->position()) > QUEST_NPC_NEAR)
            return quest_npc->position();
        quest_npc = nullptr;
    }
    return goal;
}

// Returns the target of the golden arrow: `quest_spot()`, or if there is none, the nearest quest target. Quest items on
// the ground are left out, because `LootLabels` draws the arrows to them.
Vec2 Minimap::quest_target() {
    if (Vec2 first = quest_spot(); first.finite())
        return first;
    Vec2 nearest = NOWHERE;
    double least = 0;
    for (Node* node : tree().group_ref("quest_targets"_id)) {
        if (node->is_freeing() || node->in_group("quest_loot"_id) || dead(node))
            continue;
        Vec2 at = static_cast<Node2D*>(node)->global_position();
        double away = at.distance_squared_to(player->position());
        if (!nearest.finite() || away < least) {
            nearest = at;
            least = away;
        }
    }
    return nearest;
}
