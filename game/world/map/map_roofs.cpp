#include "game/world/map/map_roofs.h"

#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

constexpr int WIDEST = 4, DEEPEST = 4, LOOKS = 4, HEAD = 14, STREETS = 8;      // of the picture, see art/pictures/tiles/city.cpp
constexpr int BLOCK = 7, ACROSS = 17;                  // cells from one street to the next, and to the next that crosses them
constexpr int QUARTER = 12;                            // cells, along each side
constexpr int ALONE = 12;                              // cells from which on one doesn't see that two are alike
constexpr int TILE = int(MapGrid::TILE);

struct House {
    Cell at, size;                                     // cells
    int look;                                          // the one after the last is a street
    double light;
    int variant = 0;
};

// Houses that are drawn, or left out, together.
class Quarter : public Node2D {
public:
    explicit Quarter(const Texture& houses) : _houses(houses) {}
    std::vector<House> houses;

protected:
    void _draw(Canvas& canvas) override {
        for (const House& house : houses) {
            auto before = [](int cells) { return cells * (cells - 1) / 2; };       // each size stands behind all smaller ones
            auto row = [&](int look, int deep) { return (look * before(DEEPEST + 1) + before(deep)) * TILE + (look * DEEPEST + deep - 1) * HEAD; };
            const bool street = house.look == LOOKS;
            const int head = street ? 0 : HEAD;                                    // its chimneys
            Vec2 from = street ? Vec2(house.variant * TILE, row(LOOKS, 1)) : Vec2(before(house.size.x) * TILE, row(house.look, house.size.y));
            Vec2 size = Vec2(house.size.x * TILE, house.size.y * TILE + head);
            canvas.region(_houses, {Vec2(house.at.x * TILE, house.at.y * TILE - head), size}, {from, size}, Color(house.light, house.light, std::min(1.0, house.light * 1.1)));
        }
    }

private:
    Texture _houses;
};

}  // namespace

MapRoofs::MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed) {
    Random random(seed);
    const int wide = to.x - from.x, high = to.y - from.y, row = (wide + QUARTER - 1) / QUARTER;
    std::vector<int> depth(size_t(wide) * size_t(high));                           // 0: none stands there; below: the look of one that does by now
    auto at = [&](int x, int y) -> int& { return depth[size_t(y) * size_t(wide) + size_t(x)]; };
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++)
            at(x, y) = far({from.x + x, from.y + y});
    std::vector<House> built;
    // The largest house that stands there and leaves no strip of one cell beside or below it, where nobody could live.
    auto fit = [&](int x, int y) {
        int free[WIDEST + 2] = {};                         // cells down from here, in each column
        for (int i = 0; i < WIDEST + 2 && x + i < wide; i++)
            while (free[i] <= DEEPEST + 1 && y + free[i] < high && at(x + i, y + free[i]) > 0)
                free[i]++;
        Cell best{1, 1};
        double most = -99;
        for (int deep = 1; deep <= DEEPEST; deep++)
            for (int across = 1, strips = 0; across <= WIDEST; across++) {
                const int below = free[across - 1] - deep;
                if (below < 0)
                    break;
                strips += below == 1;
                const bool beside = free[across] && !free[across + 1];
                double worth = across + 1.5 * deep - 8 * (deep == 1) - 5 * (across == 1) - 4 * strips - 4 * beside + random.range(0, 3);
                if (worth > most) {
                    most = worth;
                    best = {across, deep};
                }
            }
        return best;
    };
    for (int i = 0; i < row * ((high + QUARTER - 1) / QUARTER); i++)
        add_child(new Quarter(houses));
    auto quarter = [&](int x, int y) -> Quarter* { return static_cast<Quarter*>(children()[size_t(y / QUARTER * row + x / QUARTER)]); };
    auto light = [](int far) { return std::max(0.72, 1.2 - 0.08 * far); };
    // Streets run through the town, but none out to where one walks: it would look open.
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++)
            if (int far = at(x, y); far > 2 && ((from.y + y + 4 * BLOCK) % BLOCK == 0 || (from.x + x + 4 * ACROSS) % ACROSS == 0)) {
                quarter(x, y)->houses.push_back({{from.x + x, from.y + y}, {1, 1}, LOOKS, light(far), random.chance(0.12) ? random.whole(0, 1) : random.whole(2, STREETS - 1)});
                at(x, y) = 0;
            }
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            if (at(x, y) <= 0)
                continue;
            const Cell size = fit(x, y);
            auto to_twin = [&](int look) {
                if ((x > 0 && at(x - 1, y) == -look) || (y > 0 && at(x, y - 1) == -look))
                    return 0;
                int cells = ALONE;
                for (auto house = built.rbegin(); house != built.rend() && house->at.y > from.y + y - ALONE; ++house)
                    if (house->size == size && house->look == look - 1)
                        cells = std::min(cells, std::max(std::abs(house->at.x - from.x - x), std::abs(house->at.y - from.y - y)));
                return cells;
            };
            int nearest = at(x, y), look = random.whole(1, LOOKS);
            for (int i = 1, other = look; i < LOOKS; i++)
                if (other = other % LOOKS + 1; to_twin(other) > to_twin(look))
                    look = other;
            for (int line = y; line < y + size.y; line++)
                for (int i = x; i < x + size.x; i++)
                    nearest = std::min(nearest, std::exchange(at(i, line), -look));
            built.push_back({{from.x + x, from.y + y}, size, look - 1, light(nearest)});
            quarter(x, y)->houses.push_back(built.back());
        }
}
