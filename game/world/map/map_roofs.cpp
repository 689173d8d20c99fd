#include "game/world/map/map_roofs.h"

#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

constexpr int WIDEST = 4, DEEPEST = 3, LOOKS = 4, HEAD = 10, FOOT = 12, KERB = 5;        // of the picture, see art/pictures/tiles/city.cpp
constexpr int QUARTER = 12;                            // cells, along each side
constexpr int ALONE = 12;                              // cells from which on one doesn't see that two are alike
constexpr int TILE = int(MapGrid::TILE);

struct House {
    Cell at, size;                                     // cells
    int look;                                          // those after the last have no front, then comes the dark between them
    double light;
    int kerb = 0;                                      // where the land ends at it, as bits: behind, left, right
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
            auto row = [&](int look, int deep) { return (look * before(DEEPEST + 1) + before(deep)) * TILE + (look * DEEPEST + deep - 1) * (HEAD + FOOT); };
            const bool dark = house.look == 2 * LOOKS;
            const int head = dark ? KERB : HEAD, side = dark ? KERB : 0, foot = house.look < LOOKS ? FOOT : 0;
            Vec2 size = Vec2(house.size.x * TILE + 2 * side, head + house.size.y * TILE + foot);
            Vec2 from = dark ? Vec2(house.kerb % 4 * size.x, row(house.look, 1) + house.kerb / 4 * size.y) : Vec2(before(house.size.x) * TILE, row(house.look, house.size.y));
            canvas.region(_houses, {Vec2(house.at.x * TILE - side, house.at.y * TILE - head), size}, {from, size}, Color(house.light, house.light, std::min(1.0, house.light * 1.2)));
        }
    }

private:
    Texture _houses;
};

}  // namespace

MapRoofs::MapRoofs(const Texture& houses, Cell from, Cell to, const std::function<int(Cell)>& far, uint64_t seed) {
    Random random(seed);
    const int wide = to.x - from.x, high = to.y - from.y, row = (wide + QUARTER - 1) / QUARTER;
    std::vector<int> depth(size_t(wide) * size_t(high));                           // 0: the land; below: the look of a house that stands there by now
    auto at = [&](int x, int y) -> int& { return depth[size_t(y) * size_t(wide) + size_t(x)]; };
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++)
            at(x, y) = far({from.x + x, from.y + y});
    std::vector<House> built;
    auto is_free = [&](int x, int y) { return x < wide && y < high && at(x, y) > 0; };
    // The largest house that stands there, leaves no strip of one cell beside or below it, and is wholly above a front of
    // the land or not at all.
    auto fit = [&](int x, int y) {
        int free[WIDEST + 2] = {};                         // cells down from here, in each column
        for (int i = 0; i < WIDEST + 2; i++)
            while (free[i] <= DEEPEST + 1 && is_free(x + i, y + free[i]))
                free[i]++;
        Cell best{1, 1};
        double most = -99;
        for (int deep = 1; deep <= DEEPEST; deep++)
            for (int across = 1, strips = 0, ends = 0; across <= WIDEST; across++) {
                const int below = free[across - 1] - deep;
                if (below < 0)
                    break;
                strips += below == 1;
                ends += below == 0;
                const bool beside = free[across] && !free[across + 1];
                double worth = across + 1.5 * deep - 5 * (deep == 1) - 5 * (across == 1) - 4 * strips - 4 * beside - 4 * (ends && ends < across) + random.range(0, 3);
                if (worth > most) {
                    most = worth;
                    best = {across, deep};
                }
            }
        return best;
    };
    const int quarters = row * ((high + QUARTER - 1) / QUARTER);
    for (int i = 0; i < 2 * quarters; i++)                 // the dark lies below all houses
        add_child(new Quarter(houses));
    auto quarter = [&](int x, int y, bool dark) -> Quarter* { return static_cast<Quarter*>(children()[size_t((dark ? 0 : quarters) + y / QUARTER * row + x / QUARTER)]); };
    auto light = [](int far) { return std::max(0.25, 1 - 0.15 * far); };
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++)
            if (at(x, y) > 0) {
                auto is_land = [&](int i, int line) { return i >= 0 && line >= 0 && i < wide && at(i, line) == 0; };
                quarter(x, y, true)->houses.push_back({{from.x + x, from.y + y}, {1, 1}, 2 * LOOKS, 1, is_land(x, y - 1) | is_land(x - 1, y) << 1 | is_land(x + 1, y) << 2});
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
            bool above_front = false;
            for (int i = x; i < x + size.x; i++)
                above_front |= y + size.y < high && at(i, y + size.y) == 0;
            int nearest = at(x, y), look = random.whole(1, LOOKS);
            for (int i = 1, other = look; i < LOOKS; i++)
                if (other = other % LOOKS + 1; to_twin(other) > to_twin(look))
                    look = other;
            for (int line = y; line < y + size.y; line++)
                for (int i = x; i < x + size.x; i++)
                    nearest = std::min(nearest, std::exchange(at(i, line), -look));
            built.push_back({{from.x + x, from.y + y}, size, look - 1, light(nearest)});
            quarter(x, y, false)->houses.push_back(built.back());
            quarter(x, y, false)->houses.back().look += above_front * LOOKS;
        }
}
