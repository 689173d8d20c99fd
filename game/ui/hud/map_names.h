#pragma once
#include "engine/canvas/canvas.h"
#include "game/world/map/map_place.h"

#include <utility>
#include <vector>

// Names beside their marks on a map, none over another or over a mark. All marks are told first; then each
// name takes the nearest free room, and one that had to go farther is tied to its mark by a line.
class MapNames {
public:
    void keep_free(Rect area) { _taken.push_back(area); }
    void add(Vec2 mark, const MapPlace& place);
    void draw(Canvas& canvas);                     // the first ones have the choice
    Id pick(Vec2 at) const;                        // the place whose name is there; none

private:
    bool _free(Rect area) const;
    bool _put(Canvas& canvas, Vec2 mark, const MapPlace& place, double gap, bool with_role);
    std::vector<std::pair<Vec2, MapPlace>> _places;
    std::vector<Rect> _taken;                      // px
    std::vector<std::pair<Id, Rect>> _drawn;
};
