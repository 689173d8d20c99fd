#include "game/world/map/map_wood.h"

#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <algorithm>

namespace {

struct WoodTree {
    Vec2 middle;  // px
    int look;
    double light;
};

// The trees in one square of the map. They are drawn together, or skipped when all of them are outside the screen.
class Grove : public Node2D {
public:
    explicit Grove(const Texture& trees) : _trees(trees) {}
    std::vector<WoodTree> trees;

protected:
    void _draw(Canvas& canvas) override {
        double size = _trees.height();
        for (const WoodTree& tree : trees)
            canvas.region(_trees, Rect(tree.middle - Vec2(size / 2, size / 2), {size, size}),
                          {{tree.look * size, 0}, {size, size}},
                          Color(tree.light, tree.light, std::min(1.0, tree.light * 1.08)));
    }

private:
    Texture _trees;
};

constexpr int GROVE = 12;            // cells along each side of a grove
constexpr int DEEP = 8;              // cells from the ground; trees beyond this distance are all equally dark
constexpr Vec2 TREES_APART{37, 27};  // average px between two trees in a row, and between two rows
// Columns of the texture, from which each tree gets one at random. Frequent ones are listed several times. In a forest
// they show four trees from large to small (0 to 3), one with autumn leaves (4), two pines (5, 6) and a dead tree (7).
constexpr int TREE_LOOKS[] = {0, 1, 2, 3, 0, 1, 5, 6, 2, 1, 0, 6, 4, 2, 5, 1, 0, 3, 2, 7};
// For each column: px around the middle of the tree that must not be walkable ground. `MapWood::Kind::overlap` makes
// this smaller, except south of the tree.
constexpr double ROOM[] = {21, 17, 14, 11, 18, 14, 16, 14};

}  // namespace

MapWood::MapWood(const Kind& kind, Rect cells, const std::function<int(Cell)>& far, const std::vector<Rect>& kept,
                 uint64_t seed) {
    constexpr double TILE = MapGrid::TILE;
    Random random(seed);
    Vec2 from = cells.position * TILE, to = cells.end() * TILE;
    std::vector<Grove*> row;
    double row_end = from.y;
    for (double y = from.y; y < to.y; y += TREES_APART.y) {
        if (y >= row_end) {  // begins a row of groves, which is drawn over the groves north of it
            row.clear();
            for (double x = from.x; x < to.x; x += GROVE * TILE)
                row.push_back(add_child(new Grove(kind.trees)));
            row_end += GROVE * TILE;
        }
        for (double x = from.x; x < to.x; x += TREES_APART.x) {
            Vec2 at = (Vec2(x, y) + Vec2(random.range(-13, 13), random.range(-9, 9))).round();
            int look = TREE_LOOKS[size_t(random.whole(0, int(std::size(TREE_LOOKS)) - 1))];
            bool left_out = !random.chance(kind.often);
            if (left_out)
                continue;
            auto nearest_ground = [&](double room) {
                int result = far(MapGrid::cell_of(at));
                double free = room - kind.overlap;  // branches may cover ground, except south of the tree
                for (Vec2 side : {Vec2(-free, 0), Vec2(free, 0), Vec2(0, -0.85 * free), Vec2(0, 0.85 * room)})
                    if (result > 0 && result < DEEP)  // beyond DEEP the exact distance makes no difference
                        result = std::min(result, far(MapGrid::cell_of(at + side)));
                return result;
            };
            int depth = nearest_ground(ROOM[look]);
            if (depth == 0 && look != 3)  // a smaller tree may fit
                depth = nearest_ground(ROOM[look = 3]);
            bool covers =
                std::ranges::any_of(kept, [&](const Rect& place) { return place.grow(ROOM[look] - 8).has(at); });
            if (depth == 0 || covers)
                continue;
            row[size_t((at.x - from.x) / (GROVE * TILE)) % row.size()]->trees.push_back(
                {at, look, std::max(0.5, 1.06 - 0.1 * depth)});
        }
    }
    for (Node* child : children())
        std::ranges::sort(static_cast<Grove*>(child)->trees, {}, [](const WoodTree& tree) { return tree.middle.y; });
}
