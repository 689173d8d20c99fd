#include "game/ui/hud/big_map.h"

#include "game/actors/player/player.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/ui_kit.h"

namespace {
constexpr Color COL_PLACE{1.0, 0.82, 0.35}, COL_ROLE{0.85, 0.82, 0.75}, COL_BG{0.02, 0.02, 0.03, 0.78};
}  // namespace

BigMap::BigMap() {
    Button* close = add_child(UiKit::button("关闭", 11));
    close->anchor({1, 0, 1, 0}, {-52, 8, -8, 8});
    close->pressed.connect(this, [this] { close_requested.emit(); });
}

void BigMap::_frame(double) {
    if (visible())
        queue_redraw();
}

Vec2 BigMap::Frame::at(Vec2 world) const { return origin + world * (scale / MapGrid::TILE); }

// Every cell a crisp square: whole and half pixels only.
BigMap::Frame BigMap::_fit() const {
    Vec2 cells{minimap->grid->size.x, minimap->grid->size.y}, room = size() - MARGIN * 2;
    double scale = std::max(1.0, std::floor(2.0 * std::min(room.x / cells.x, room.y / cells.y)) / 2);
    return {scale, ((size() - cells * scale) * 0.5).round()};
}

void BigMap::_mark(Canvas& canvas, Vec2 at, Color color, double r) const {
    canvas.rect(Rect(at, Vec2()).grow(r + 1), Color(BLACK, 0.7));
    canvas.rect(Rect(at, Vec2()).grow(r), color);
}

void BigMap::_draw(Canvas& canvas) {
    Color edge(BLACK, 0.85);
    std::vector<MapPlace> places = _places();
    canvas.rect({Vec2(), size()}, COL_BG);
    canvas.text({0, 22}, size().x - 60, Align::RIGHT, title, 13, UiKit::GOLD, 1, edge);
    canvas.text({0, size().y - 12}, size().x, Align::CENTER, places.empty() ? "点击已探索的地方，自动走过去" : "点地点直接走过去，点其他地方也可以自动走过去",
                10, Color(WHITE, 0.5), 1, Color(BLACK, 0.5));
    const MapGrid* grid = minimap ? minimap->grid.get() : nullptr;
    Texture picture = minimap ? minimap->map_texture() : Texture();
    if (!grid || !picture)
        return;

    Frame fit = _fit();
    canvas.texture(picture, Rect(fit.origin, picture.size() * fit.scale));
    if (grid->start != Vec2())
        _mark(canvas, fit.at(grid->start), Minimap::COL_WAYPOINT, 3);
    if (minimap->exit_found && grid->exit_pos.finite())
        _mark(canvas, fit.at(grid->exit_pos), Minimap::COL_EXIT, 3.5);
    for (const Ref<Actor>& mob : minimap->mob_dots)
        if (mob && !mob->dead)
            _mark(canvas, fit.at(mob->position()), Minimap::COL_MOB, 2.5);
    if (minimap->auto_target.finite())
        canvas.ring(fit.at(minimap->auto_target), 5, Color(WHITE, 0.8));
    _draw_places(canvas, fit, places);
    if (minimap->player)
        _mark(canvas, fit.at(minimap->player->position()), Minimap::COL_PLAYER, 3);
}

// A name stands over its dot and a trade below it. Where places crowd, a name goes beside the dot
// or below it, and a trade that has no room is left out.
void BigMap::_draw_places(Canvas& canvas, const Frame& fit, const std::vector<MapPlace>& places) const {
    constexpr double NAME = 11, ROLE = 9;
    std::vector<Rect> taken;
    for (const MapPlace& place : places) {
        Vec2 at = fit.at(place.pos);
        taken.push_back(Rect(at, Vec2()).grow(5));
        canvas.ring(at, 4.5, Color(BLACK, 0.8));
        canvas.circle(at, 4, COL_PLACE);
    }
    auto place_text = [&](Vec2 at, const std::string& text, double size, Color color, std::initializer_list<Vec2> tries, bool must) {
        double width = Font::width(text, size);
        Rect best;
        for (Vec2 offset : tries) {             // of the middle of its baseline
            Rect area{at.x + offset.x - (offset.x < 0 ? width : offset.x > 0 ? 0 : width / 2), at.y + offset.y - size + 1, width, size + 1};
            bool free = std::none_of(taken.begin(), taken.end(), [area](Rect other) { return other.touches(area); });
            if (free || (must && best.size.x == 0))
                best = area;
            if (free)
                break;
        }
        if (best.size.x == 0)
            return;
        taken.push_back(best);
        canvas.text(best.position + Vec2(0, size - 1), text, size, color, 1, Color(BLACK, 0.85));
    };
    for (const MapPlace& place : places)
        place_text(fit.at(place.pos), place.name, NAME, COL_PLACE, {{0, -8}, {0, 16}, {8, 4}, {-8, 4}, {8, -6}, {-8, -6}, {0, -19}}, true);
    for (const MapPlace& place : places)
        place_text(fit.at(place.pos), place.role, ROLE, COL_ROLE, {{0, 16}}, false);
}

void BigMap::_pointer(PointerEvent& event) {
    event.take();
    if (event.kind != PointerEvent::DOWN || !minimap || !minimap->grid)
        return;
    Frame fit = _fit();
    for (const MapPlace& place : _places())
        if (fit.at(place.pos).distance_to(event.position) <= PLACE_PICK)
            return place_picked.emit(place.key);
    Cell cell = MapGrid::cell_of((event.position - fit.origin) * (MapGrid::TILE / fit.scale));
    if (minimap->is_seen(cell) && minimap->grid->walkable(cell))
        destination_picked.emit(MapGrid::center(cell));
}
