#include "game/world/lands/coast/sea_tiles.h"

#include "game/world/map/open_surface.h"

namespace {
// Returns the shape of a quarter by the water in the cells that touch it: beside it, above or below it, and across its
// corner.
SeaTiles::Column shape_of(bool beside, bool above, bool across) {
    if (beside && above)
        return across ? SeaTiles::FULL : SeaTiles::INNER;
    if (above)
        return SeaTiles::LEFT;
    if (beside)
        return SeaTiles::TOP;
    return across ? SeaTiles::FULL : SeaTiles::OUTER;
}

int turn_of(int qx, int qy) { return (qx ? TileLayer::FLIP_H : 0) | (qy ? TileLayer::FLIP_V : 0); }
}  // namespace

TileLayer* SeaTiles::layer(double foam) {
    auto* made = new TileLayer;
    made->cell = QUARTER;
    made->atlas = Texture::load("assets/tiles/shared/tide_water.png");
    if (foam > 0) {
        made->material = open_surface::water();
        for (int row : {DEEP, SHALLOW})
            for (int column : {TOP, LEFT, OUTER, INNER})
                made->animate({column, row}, 3, foam, false);
    }
    return made;
}

void SeaTiles::lay(TileLayer* layer, Cell cell, Row row, const std::function<bool(Cell)>& sea) {
    bool wet[3][3];  // true for water: the cell and its neighbours, by row and column
    for (int y = 0; y < 3; y++)
        for (int x = 0; x < 3; x++)
            wet[y][x] = (x == 1 && y == 1) || sea(cell + Cell{x - 1, y - 1});
    for (int qy : {0, 1})
        for (int qx : {0, 1}) {
            bool beside = wet[1][2 * qx], above = wet[2 * qy][1], across = wet[2 * qy][2 * qx];
            Cell quarter = cell * 2 + Cell{qx, qy};
            layer->set(quarter, {shape_of(beside, above, across), row}, turn_of(qx, qy));
            if (across && !beside && !above) {  // joins two wet cells that touch only at a corner
                layer->set(quarter + Cell{2 * qx - 1, 0}, {OUTER, row}, turn_of(qx, !qy));
                layer->set(quarter + Cell{0, 2 * qy - 1}, {OUTER, row}, turn_of(!qx, qy));
            }
        }
}

void SeaTiles::lay_quarter(TileLayer* layer, Cell quarter, Row row, const std::function<bool(Cell)>& dry) {
    auto dry_side = [&](Cell step) {  // -1: the quarter before is dry; 1: only the next one is; 0: neither
        if (dry(quarter - step))
            return -1;
        return dry(quarter + step) ? 1 : 0;
    };
    int dx = dry_side({1, 0}), dy = dry_side({0, 1});
    Column column = FULL;
    if (dx)
        column = dy ? OUTER : LEFT;
    else if (dy)
        column = TOP;
    for (int y = -1; column == FULL && y <= 1; y += 2)
        for (int x = -1; column == FULL && x <= 1; x += 2)
            if (dry(quarter + Cell{x, y})) {
                column = INNER;
                dx = x;
                dy = y;
            }
    layer->set(quarter, {column, row}, turn_of(dx ? dx > 0 : quarter.x % 2, dy > 0));
}
