#include "game/ui/hud/map_names.h"

#include <algorithm>

namespace {
constexpr double NAME = 11, ROLE = 9;  // font sizes
constexpr double MARK = 7;             // half the size of a mark, px
constexpr double ROOM = 4;             // smallest gap between two names side by side, px
// px; distances between a mark and its name, in the order in which they are tried.
constexpr double NEAR = 8, FAR[] = {16, 24, 34, 46};
constexpr Color NAME_COLOR{1.0, 0.82, 0.35}, ROLE_COLOR{0.85, 0.82, 0.75}, NAME_EDGE{0, 0, 0, 0.85};
}  // namespace

void MapNames::add(Vec2 mark, const MapPlace& place) {
    keep_free(Rect(mark, Vec2()).grow(MARK));
    _places.emplace_back(mark, place);
}

bool MapNames::_is_free(Rect area) const {
    return std::ranges::none_of(_taken, [area](Rect other) { return other.overlaps(area); });
}

bool MapNames::_place_name(Canvas& canvas, Vec2 mark, const MapPlace& place, double gap, bool with_role) {
    double wide = Font::width(place.name, NAME), role_wide = with_role ? Font::width(place.role, ROLE) : 0;
    Vec2 size{std::max(wide, role_wide), NAME + 1 + (with_role ? ROLE + 1 : 0)};
    for (Vec2 way :
         {Vec2(0, -1), Vec2(0, 1), Vec2(1, 0), Vec2(-1, 0), Vec2(1, -1), Vec2(-1, -1), Vec2(1, 1), Vec2(-1, 1)}) {
        Vec2 middle = mark + way * (size * 0.5 + Vec2(gap, gap));
        Rect area((middle - size * 0.5).round(), size);
        if (!_is_free(area))
            continue;
        _taken.push_back({area.position - Vec2(ROOM, 0), area.size + Vec2(2 * ROOM, 0)});
        _drawn.emplace_back(place.key, area);
        if (gap > NEAR)
            canvas.line(mark, middle - way * size * 0.5, Color(NAME_COLOR, 0.6));
        canvas.text(area.position + Vec2(0, NAME - 1), size.x, Align::CENTER, place.name, NAME, NAME_COLOR, 1,
                    NAME_EDGE);
        if (with_role)
            canvas.text(area.position + Vec2(0, NAME + ROLE), size.x, Align::CENTER, place.role, ROLE, ROLE_COLOR, 1,
                        NAME_EDGE);
        return true;
    }
    return false;
}

Id MapNames::pick(Vec2 at) const {
    auto found = std::ranges::find_if(_drawn, [at](auto& one) { return one.second.has(at); });
    return found == _drawn.end() ? Id() : found->first;
}

void MapNames::draw(Canvas& canvas) {
    for (auto& [mark, place] : _places) {
        bool done = (!place.role.empty() && _place_name(canvas, mark, place, NEAR, true)) ||
                    _place_name(canvas, mark, place, NEAR, false);
        for (double gap : FAR)
            done = done || _place_name(canvas, mark, place, gap, false);
    }
}
