#include "game/ui/hud/covered_areas.h"

#include "engine/canvas/renderer.h"

#include <algorithm>

void CoveredAreas::clear() {
    _areas.clear();
    _buttons.clear();
}

void CoveredAreas::add(Rect area, int content) { _areas.push_back({area, content}); }

bool CoveredAreas::is_free(Rect area, Content content) const {
    return std::ranges::none_of(
        _areas, [&](const Area& other) { return (other.content & content) && other.rect.overlaps(area); });
}

bool CoveredAreas::is_free(Vec2 point, Content content) const {
    return std::ranges::none_of(_areas,
                                [&](const Area& other) { return (other.content & content) && other.rect.has(point); });
}

std::vector<Rect> CoveredAreas::all(Content content) const {
    std::vector<Rect> found;
    for (const Area& area : _areas)
        if (area.content & content)
            found.push_back(area.rect);
    return found;
}

Rect CoveredAreas::place_message(double y, Vec2 size) {
    constexpr double GAP = 4;  // px between two messages
    Vec2 screen = Renderer::get().base_size();
    double middle = screen.x / 2, lowest = screen.y - MESSAGE_EDGE;
    Rect place{std::round(middle - size.x / 2), y, size.x, size.y};
    std::vector<Rect> others = all(MESSAGES);
    bool up = false;
    for (size_t i = 0; i < others.size(); i++) {
        Rect area = others[i];
        if (!area.overlaps(place))
            continue;
        if (area.position.x < middle / 2 && area.end().x + size.x <= minimap_left - GAP) {
            // Move the message to the right of the quest tracker, instead of down into the fight.
            place.position.x = std::ceil(area.end().x);
        } else {
            up = up || std::ceil(area.end().y) + size.y > lowest;
            // One px extra: otherwise the two areas could still touch after rounding, and the loop wouldn't end.
            place.position.y = up ? std::floor(area.position.y - size.y) - 1 : std::ceil(area.end().y);
            i = size_t(-1);  // start over: at the new position it may touch an area that was already checked
        }
    }
    for (Rect button : _buttons)
        if (button.overlaps(place))
            place.position.x = button.center().x > middle ? button.position.x - size.x : button.end().x;
    place.position.x = std::clamp(place.position.x, 0.f, std::max(0.f, screen.x - size.x));
    add(place.grow(GAP), MESSAGES);
    add(place, ALL_IN_WORLD);
    return place;
}

Vec2 CoveredAreas::place_arrow(Vec2 to, double margin, double radius) const {
    // px; the arrow is moved towards the centre in steps of `STEP`, but stays farther than `NEAREST` from it.
    constexpr double STEP = 4, NEAREST = 80;
    Vec2 center = Renderer::get().base_size() * 0.5, direction = center.direction_to(to);
    Vec2 half = center - Vec2(margin, margin), away = direction.abs();
    double farthest = std::min(half.x / std::max(away.x, 1e-3f), half.y / std::max(away.y, 1e-3f));
    for (double distance = farthest; distance > NEAREST; distance -= STEP)
        if (Vec2 at = center + direction * distance; is_free(Rect(at, Vec2()).grow(radius), LOOT))
            return at;
    return center + direction * farthest;
}
