// mock PACKED SET OUT.png [SEED] [LIGHT]
//
// Draws a sample map in a tile set, 640 x 360 px, by torchlight, to judge tiles, decals and props
// together at their real size.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "art/painter/bake.h"

using namespace painter;
namespace fs = std::filesystem;

namespace {

constexpr int TILE = 32, W = 20, H = 12;
enum Kind { GROUND_A = 1, GROUND_B, WALL, LOW };

struct Scene {
    std::string folder;
    Picture atlas, out{W * TILE, H*TILE};
    bool flat = false;
    Kind cells[H][W];
    Dice dice;

    explicit Scene(uint64_t seed) : dice(seed) {}

    Kind at(int x, int y) const { return x < 0 || y < 0 || x >= W || y >= H ? WALL : cells[y][x]; }
    bool floor(int x, int y) const { return at(x, y) != WALL; }
    int face(int x, int y) const { return flat || floor(x, y) ? 0 : floor(x, y + 1) ? 2 : floor(x, y + 2) ? 1 : 0; }
    bool top(int x, int y) const { return !floor(x, y) && !face(x, y); }
    void tile(int row, int slot, int x, int y) {
        out.put(atlas.crop(slot % 8 * TILE, (row + slot / 8) * TILE, TILE, TILE), x, y);
    }

    void build() {
        for (int y = 0; y < H; y++)
            for (int x = 0; x < W; x++) {
                double rim = std::min({x, y, W - 1 - x, H - 1 - y + 1});
                double n = hills(x / 3.0, y / 2.6, 64, int(dice.below(1)) + 7) * 3 + rim * .8;
                cells[y][x] = n < 1.9 ? WALL : GROUND_A;
            }
        for (int x = 5; x < 16; x++)
            cells[0][x] = cells[1][x] = cells[2][x] = WALL;
        for (int y = 5; y < 9; y++)
            for (int x = 0; x < W; x++)
                if (floor(x, y) && std::abs(y - 6.5 - std::sin(x * .5)) < 1.3)
                    cells[y][x] = GROUND_B;
        for (int y = 3; y < 9; y++)
            for (int x = 8; x < 13; x++)
                if (floor(x, y))
                    cells[y][x] = GROUND_B;
        for (auto [x, y] : {std::pair(15, 9), std::pair(16, 9), std::pair(16, 10), std::pair(4, 4), std::pair(5, 4)})
            if (floor(x, y))
                cells[y][x] = LOW;
    }

    void paint() {
        static const int WEIGHTS[8] = {20, 20, 16, 10, 14, 5, 10, 5};
        auto weighted = [&] {
            int r = dice.below(100), i = 0;
            while (i < 7 && (r -= WEIGHTS[i]) >= 0)
                i++;
            return i;
        };
        auto mask = [&](int x, int y, auto test) {
            return test(x - 1, y - 1) + 2 * test(x, y - 1) + 4 * test(x - 1, y) + 8 * test(x, y);
        };
        for (int y = 0; y <= H; y++)
            for (int x = 0; x <= W; x++) {
                int m = mask(x, y, [&](int i, int j) { return at(i, j) == GROUND_B; });
                if (m == 0 || m == 15)
                    tile(m ? 1 : 0, weighted(), x * TILE - 16, y * TILE - 16);
                else
                    tile(2 + 2 * dice.below(2), m, x * TILE - 16, y * TILE - 16);
            }
        Picture shade;
        if (read_png(shade, folder + "shade.png"))
            for (int y = 0; y < out.height(); y++)
                for (int x = 0; x < out.width(); x++) {
                    Colour c = shade.get((x + 96) % 512, (y + 64) % 512);
                    out.dim(x, y, c.r / 255.0, c.g / 255.0, c.b / 255.0);
                }
        std::vector<Picture> decals;
        for (int i = 0; i < 20; i++)
            if (Picture p; read_png(p, folder + text("decal_{}.png", i)))
                decals.push_back(p);
        for (int i = 0; i < 9 && !decals.empty(); i++) {
            int x = dice.below(W), y = dice.below(H);
            const Picture& p = dice.pick(decals);
            if (floor(x, y))
                out.put(dice.chance(.5) ? p.flipped() : p, x * TILE + 16 - p.width() / 2,
                        y * TILE + 16 - p.height() / 2);
        }
        for (int y = 0; y <= H; y++)
            for (int x = 0; x <= W; x++)
                if (int m = mask(x, y, [&](int i, int j) { return top(i, j); })) {
                    if (m == 15 && dice.chance(.6))
                        tile(10, dice.below(8), x * TILE - 16, y * TILE - 16);
                    else
                        tile(6 + 2 * dice.below(2), m, x * TILE - 16, y * TILE - 16);
                }
        for (int y = 0; y < H; y++)
            for (int x = 0; x < W; x++)
                if (int f = face(x, y)) {
                    bool l = face(x - 1, y) == f, r = face(x + 1, y) == f;
                    tile(f == 2 ? 12 : 11, l && r ? 1 + dice.below(4) : l ? 5 : r ? 0 : 6, x * TILE, y * TILE);
                    if (f == 2)
                        tile(13, l && r ? 1 + dice.below(2) : l ? 3 : r ? 0 : 4, x * TILE, y * TILE + TILE);
                }
        for (int y = 0; y < H; y++)
            for (int x = 0; x < W; x++)
                if (at(x, y) == LOW)
                    tile(14,
                         (at(x, y - 1) == LOW) + 2 * (at(x + 1, y) == LOW) + 4 * (at(x, y + 1) == LOW) +
                             8 * (at(x - 1, y) == LOW),
                         x * TILE, y * TILE);
    }

    void furnish(const std::string& packed) {
        struct Thing {
            int x, y;
            Picture p;
        };
        std::vector<Thing> things;
        std::vector<std::string> files;
        std::error_code none;
        for (const auto& f : fs::directory_iterator(folder, none))
            if (f.path().filename().string().starts_with("prop_"))
                files.push_back(f.path());
        std::sort(files.begin(), files.end());
        dice.shuffle(files);
        for (const std::string& file : files)
            for (int tries = 0; tries < 60; tries++) {
                int x = dice.between(1, W - 2), y = dice.between(2, H - 1);
                Picture p;
                if (!floor(x, y) || at(x, y) == GROUND_B || !read_png(p, file) ||
                    std::any_of(things.begin(), things.end(), [&](const Thing& t) {
                        return std::abs(t.x - x * TILE - 16) < (t.p.width() + p.width()) / 2 &&
                               std::abs(t.y - y * TILE - 26) < 34;
                    }))
                    continue;
                things.push_back({x * TILE + 16, y * TILE + 26, p});
                break;
            }
        int x = 250;
        for (const char* body :
             {"characters/berserker", "monsters/imp", "monsters/skeleton", "monsters/hound", "characters/mage"})
            if (Picture p; read_png(p, packed + "/assets/placeholder/" + body + ".png"))
                things.push_back({x += 34, 200 + x % 50, p});
        std::sort(things.begin(), things.end(), [](const Thing& a, const Thing& b) { return a.y < b.y; });
        for (const Thing& t : things) {
            double r = std::max(6.0, t.p.width() * .36);
            for (int y = -int(r * .4); y <= int(r * .4); y++)
                for (int i = -int(r); i <= int(r); i++)
                    if (i * i / (r * r) + y * y / (r * r * .14) < 1)
                        out.dim(t.x + i + 2, t.y + y - 1, .5, .5, .62);
            out.put(t.p, t.x - t.p.width() / 2, t.y - t.p.height());
        }
    }

    void light(double night) {
        struct Lamp {
            double x, y, r;
        };
        std::vector<Lamp> lamps = {{310, 190, 230}, {120, 150, 150}, {520, 250, 150}};
        for (int y = 0; y < out.height(); y++)
            for (int x = 0; x < out.width(); x++) {
                double warm = 0;
                for (const Lamp& l : lamps)
                    warm += std::pow(std::max(0.0, 1 - std::hypot(x - l.x, (y - l.y) * 1.3) / l.r), 1.3);
                warm = std::min(warm, 1.0);
                out.dim(x, y, night + warm * (1.12 - night), night + warm * (1.0 - night),
                        night + .1 + warm * (.84 - night));
            }
    }
};

}  // namespace

int main(int argc, char** argv) {
    if (argc < 4)
        return std::fputs("usage: art/mock SET OUT.png [SEED] [LIGHT 0-1]\n", stderr), 2;
    Scene scene(argc > 4 ? std::atoi(argv[4]) : 1);
    std::string set = argv[2], packed = argv[1];
    scene.folder = packed + "/assets/tiles/" + set + "/";
    if (!read_png(scene.atlas, scene.folder + set + "_tiles.png"))
        return std::fprintf(stderr, "no tile set %s\n", set.c_str()), 1;
    // A tile set without wall faces uses water as walls.
    scene.flat = scene.atlas.get(48, 12 * TILE + 16).a == 0;
    scene.build();
    scene.paint();
    scene.furnish(packed);
    scene.light(argc > 5 ? std::atof(argv[5]) : .55);
    write_png(scene.out.crop(0, 0, 640, 360).enlarged(2), argv[3]);
}
