#include "game/world/map/map_roofs.h"

#include "engine/values/random.h"
#include "game/ground/map_grid.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

constexpr int WIDEST = 4, DEEPEST = 3, LOOKS = 4, HEAD = 10, FOOT = 12, KERB = 5, STREETS = 4, WALLS = 8;        // of the picture, see art/pictures/tiles/city.cpp
constexpr int QUARTER = 12;                            // cells, along each side
constexpr int ALONE = 12;                              // cells from which on one doesn't see that two are alike
constexpr int TILE = int(MapGrid::TILE);
constexpr int GROUND_ROW = 2 * (LOOKS * DEEPEST * (DEEPEST + 1) / 2 * TILE + LOOKS * DEEPEST * (HEAD + FOOT));        // px, below all houses
constexpr int WALL = -2 * LOOKS;                       // where the land is held up, no house stands

struct House {
    Cell at, size;                                     // cells
    int look;                                          // those after the last have no front
};

struct Piece {
    Vec2 at;
    Rect from;
    Color light;
};

// What is drawn, or left out, together.
class Quarter : public Node2D {
public:
    explicit Quarter(const Texture& houses) : _houses(houses) {}
    std::vector<Piece> pieces;

protected:
    void _draw(Canvas& canvas) override {
        for (const Piece& piece : pieces)
            canvas.region(_houses, {piece.at, piece.from.size}, piece.from, piece.light);
    }

private:
    Texture _houses;
};

Piece piece_of(const House& house, Color light) {
    auto before = [](int cells) { return cells * (cells - 1) / 2; };               // each size stands behind all smaller ones
    const int row = (house.look * before(DEEPEST + 1) + before(house.size.y)) * TILE + (house.look * DEEPEST + house.size.y - 1) * (HEAD + FOOT);
    const Vec2 size(house.size.x * TILE, HEAD + house.size.y * TILE + (house.look < LOOKS ? FOOT : 0));
    return {Vec2(house.at.x * TILE, house.at.y * TILE - HEAD), {Vec2(before(house.size.x) * TILE, row), size}, light};
}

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
    auto is_land = [&](int x, int y) { return x >= 0 && y >= 0 && x < wide && y < high && at(x, y) == 0; };
    // The largest house that stands there, and is wholly above a front of the land or not at all. What is too narrow for
    // one stays a street, unless one would see it behind such a front.
    auto fit = [&](int x, int y) {
        int free[WIDEST + 2] = {};                         // cells down from here, in each column
        for (int i = 0; i < WIDEST + 2; i++)
            while (free[i] <= DEEPEST + 1 && is_free(x + i, y + free[i]))
                free[i]++;
        Cell best;
        double most = -99;
        for (int deep = 1; deep <= DEEPEST; deep++)
            for (int across = 1, strips = 0, ends = 0; across <= WIDEST; across++) {
                const int below = free[across - 1] - deep;
                if (below < 0)
                    break;
                strips += below == 1;
                ends += is_land(x + across - 1, y + deep);
                const bool beside = free[across] && !free[across + 1];
                double worth = across + 1.5 * deep - 5 * (deep == 1) - 5 * (across == 1) - 1.5 * strips - 1.5 * beside - 4 * (ends && ends < across) + random.range(0, 3);
                if ((ends || (deep > 1 && across > 1)) && worth > most) {
                    most = worth;
                    best = {across, deep};
                }
            }
        return best;
    };
    const int quarters = row * ((high + QUARTER - 1) / QUARTER);
    enum Layer { GROUND, HOUSES, EDGE };                   // streets and walls lie below all houses, the edge of the land above them
    for (int i = 0; i < 3 * quarters; i++)
        add_child(new Quarter(houses));
    auto quarter = [&](int x, int y, Layer layer) -> std::vector<Piece>& { return static_cast<Quarter*>(children()[size_t(layer * quarters + y / QUARTER * row + x / QUARTER)])->pieces; };
    auto light = [](int far) {
        const double light = std::max(0.25, 1 - 0.13 * (far - 1));
        return Color(light, light, std::min(1.0, light * 1.2));
    };
    auto street = [](int look) { return Rect(Vec2(look * TILE, GROUND_ROW), Vec2(TILE, TILE)); };
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            if (at(x, y) <= 0)
                continue;
            const Vec2 corner((from.x + x) * TILE, (from.y + y) * TILE);
            const int up = is_land(x, y - 1), left = is_land(x - 1, y), right = is_land(x + 1, y);
            if (up) {
                const bool starts = !is_land(x - 1, y - 1) || left, ends = !is_land(x + 1, y - 1) || right;
                quarter(x, y, GROUND).push_back({corner, {Vec2((3 * x + 7 * y) % WALLS * TILE, GROUND_ROW + TILE * (1 + starts + 2 * ends)), Vec2(TILE, TILE)}, WHITE});
            } else
                quarter(x, y, GROUND).push_back({corner, street((x + 2 * y) % (STREETS - 1)), light(at(x, y))});
            const int under = !up && is_land(x, y - 2);
            if (up || left || right || under) {
                const Vec2 size(TILE + 2 * KERB, TILE + KERB);
                const int mask = up | left << 1 | right << 2 | under << 3;
                quarter(x, y, EDGE).push_back({corner - Vec2(KERB, KERB), {Vec2(mask % 8 * size.x, GROUND_ROW + 5 * TILE + mask / 8 * size.y), size}, WHITE});
            }
        }
    for (int y = 1; y < high; y++)
        for (int x = 0; x < wide; x++)
            if (at(x, y) > 0 && is_land(x, y - 1) && !is_land(x, y + 1))
                at(x, y) = WALL;
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            if (at(x, y) <= 0)
                continue;
            const Cell size = fit(x, y);
            if (!size.x) {
                if ((x + 2 * y) % 5 == 0)
                    quarter(x, y, GROUND).push_back({Vec2((from.x + x) * TILE, (from.y + y) * TILE), street(STREETS - 1), light(1)});
                continue;
            }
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
                above_front |= is_land(i, y + size.y);
            int nearest = at(x, y), look = random.whole(1, LOOKS);
            for (int i = 1, other = look; i < LOOKS; i++)
                if (other = other % LOOKS + 1; to_twin(other) > to_twin(look))
                    look = other;
            for (int line = y; line < y + size.y; line++)
                for (int i = x; i < x + size.x; i++)
                    nearest = std::min(nearest, std::exchange(at(i, line), -look));
            built.push_back({{from.x + x, from.y + y}, size, look - 1});
            House house = built.back();
            house.look += above_front * LOOKS;
            quarter(x, y, HOUSES).push_back(piece_of(house, light(nearest)));
        }
}
