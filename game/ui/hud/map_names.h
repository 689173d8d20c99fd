#pragma once
#include "engine/canvas/canvas.h"
#include "game/world/map/map_place.h"

#include <utility>
#include <vector>

// Places names next to their marks on a map so that no name covers another name or a mark. Add all
// marks first; `draw` then puts each name at a free position near its mark, or leaves the name out if there is none. A
// name that is far from its mark is connected to it by a line.
class MapNames {
public:
    void keep_free(Rect area) { _taken.push_back(area); }
    void add(Vec2 mark, const MapPlace& place);
    void draw(Canvas& canvas);  // names added first get the best positions
    Id pick(Vec2 at) const;     // id of the name at this position; empty: none

private:
    bool _is_free(Rect area) const;
    bool _place_name(Canvas& canvas, Vec2 mark, const MapPlace& place, double gap, bool with_role);
    std::vector<std::pair<Vec2, MapPlace>> _places;
    std::vector<Rect> _taken;  // areas that are already in use, px
    std::vector<std::pair<Id, Rect>> _drawn;
};
