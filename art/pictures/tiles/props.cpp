#include "art/pictures/tiles/props.h"

#include <map>

namespace land {
namespace {

std::map<std::string, PaintProp, std::less<>>& all() {
    static std::map<std::string, PaintProp, std::less<>> props;
    return props;
}

}

PropDeclared::PropDeclared(const char* name, PaintProp paint) {
    all()[name] = paint;
}

Picture paint_prop(std::string_view name, const Land& land) {
    auto found = all().find(name);
    if (found != all().end())
        return found->second(land);
    fault("no prop is called '" + std::string(name) + "'");
    return Picture(1, 1);
}

const char* stone_of(const Land& land) {
    return land.walls.wall == Wall::MASONRY || land.walls.wall == Wall::CLIFF ? land.walls.ramp : "stone";
}

const char* leaf_of(const Land& land) {
    return land.walls.top && land.walls.wall == Wall::THICKET ? land.walls.top : land.a.growth;
}

Picture finished(Sprite& s) {
    s.clean();
    return s.outline();
}

}
