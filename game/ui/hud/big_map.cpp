#include "game/ui/hud/big_map.h"

#include "game/actors/player/player.h"
#include "game/ui/hud/map_land.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/ui_kit.h"

namespace {
constexpr Color COL_PLACE{1.0, 0.82, 0.35}, COL_BG{0.02, 0.02, 0.03, 0.78};

void square(Canvas& canvas, Vec2 at, Color color, double r) {
    canvas.rect(Rect(at, Vec2()).grow(r + 1), Color(BLACK, 0.7));
    canvas.rect(Rect(at, Vec2()).grow(r), color);
}
}  // namespace

BigMap::BigMap() {
    auto* dark = add_child(new ColorBox(COL_BG));
    dark->fill_parent();
    _land = add_child(new MapLand);
    for (Control* below : std::initializer_list<Control*>{dark, _land}) {
        below->filter = IGNORE;
        below->behind_parent = true;
    }
    Button* close = add_child(UiKit::button("关闭", 11));
    close->anchor({1, 0, 1, 0}, {-52, 8, -8, 8});
    close->pressed.connect(this, [this] { close_requested.emit(); });
}

void BigMap::_frame(double) {
    if (visible())
        queue_redraw();
}

Vec2 BigMap::Frame::at(Vec2 world) const { return origin + world * (scale / MapGrid::TILE); }

// Returns the largest scale at which the whole map fits on the screen, in steps of half a pixel per cell, but at least
// 1 px per cell.
BigMap::Frame BigMap::_map_frame() const {
    Vec2 cells{minimap->grid->size.x, minimap->grid->size.y}, room = size() - MARGIN * 2;
    double scale = std::max(1.0, std::floor(2.0 * std::min(room.x / cells.x, room.y / cells.y)) / 2);
    return {scale, ((size() - cells * scale) * 0.5).round()};
}

void BigMap::_show_land() {
    if (!visible())
        return _land->free_texture();
    if (!minimap || !minimap->grid || !land)
        return;
    Frame frame = _map_frame();
    _land->set_position(frame.origin);
    _land->set_size(minimap->grid->size_px() * (frame.scale / MapGrid::TILE));
    _land->render(land, *minimap);
}

void BigMap::update_explored() {
    if (visible())
        _land->set_explored(*minimap);
}

void BigMap::_draw(Canvas& canvas) {
    Color edge(BLACK, 0.85);
    std::vector<MapPlace> places = _places();
    canvas.text({0, 22}, size().x - 60, Align::RIGHT, title, 13, UiKit::GOLD, 1, edge);
    canvas.text({0, 22}, size().x, Align::CENTER, warning.text.substr(0, warning.text.find('\n')), 13, warning.color, 1,
                edge);
    canvas.text({0, size().y - 12}, size().x, Align::CENTER,
                places.empty() ? "点击已探索的地方，自动走过去" : "点地点直接走过去，点其他地方也可以自动走过去", 10,
                Color(WHITE, 0.5), 1, Color(BLACK, 0.5));
    if (!minimap || !minimap->grid)
        return;

    Frame frame = _map_frame();
    UiKit::frame_box().draw(canvas, _land->rect().grow(2));
    const MapGrid& grid = *minimap->grid;
    if (grid.start != Vec2())
        square(canvas, frame.at(grid.start), Minimap::COL_WAYPOINT, 3);
    if (minimap->exit_found && grid.exit_pos.finite())
        square(canvas, frame.at(grid.exit_pos), Minimap::COL_EXIT, 3.5);
    for (const Ref<Actor>& mob : minimap->mob_dots)
        if (mob && !mob->dead)
            square(canvas, frame.at(mob->position()), Minimap::COL_MOB, 2.5);
    if (minimap->auto_target.finite())
        canvas.ring(frame.at(minimap->auto_target), 5, Color(WHITE, 0.8));
    _names = {};
    Vec2 hero = minimap->player ? frame.at(minimap->player->position()) : NOWHERE;
    _names.keep_free(Rect(hero, Vec2()).grow(6));
    _draw_places(canvas, frame, places);
    if (hero.finite())
        square(canvas, hero, Minimap::COL_PLAYER, 3);
}

// Places without a role, which are mostly buildings, get the best positions for their names.
void BigMap::_draw_places(Canvas& canvas, const Frame& frame, const std::vector<MapPlace>& places) {
    for (const MapPlace& place : places) {
        canvas.ring(frame.at(place.pos), 4.5, Color(BLACK, 0.8));
        canvas.circle(frame.at(place.pos), 4, COL_PLACE);
    }
    for (bool has_role : {false, true})
        for (const MapPlace& place : places)
            if (has_role != place.role.empty())
                _names.add(frame.at(place.pos), place);
    _names.draw(canvas);
}

void BigMap::_pointer(PointerEvent& event) {
    event.take();
    if (event.kind != PointerEvent::DOWN || !minimap || !minimap->grid)
        return;
    Frame frame = _map_frame();
    for (const MapPlace& place : _places())
        if (frame.at(place.pos).distance_to(event.position) <= PLACE_PICK)
            return place_picked.emit(place.key);
    if (Id named = _names.pick(event.position))
        return place_picked.emit(named);
    Cell cell = MapGrid::cell_of((event.position - frame.origin) * (MapGrid::TILE / frame.scale));
    if (minimap->is_seen(cell) && minimap->grid->walkable(cell))
        destination_picked.emit(MapGrid::center(cell));
}
