#include "bench/turns.h"
#include "engine/bodies/body.h"
#include "engine/bodies/grid_path.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"

namespace {

constexpr int WIDTH = 96, HEIGHT = 64;

// A level with walls around its border and obstacles scattered inside.
std::vector<uint8_t> level(Random& random) {
    std::vector<uint8_t> solid(WIDTH * HEIGHT);
    for (int y = 0; y < HEIGHT; y++)
        for (int x = 0; x < WIDTH; x++)
            solid[size_t(y * WIDTH + x)] = x == 0 || y == 0 || x == WIDTH - 1 || y == HEIGHT - 1 || random.chance(0.2);
    return solid;
}

void bodies(benchmark::State& state) {
    tree().reset();
    Random random(1);
    auto walls = tree().root()->add_child(new Walls);
    std::vector<uint8_t> solid = level(random);
    walls->set_cells(WIDTH, HEIGHT, 32, solid);
    for (int i = 0; i < 200; i++) {
        Vec2 at{random.range(64, 3000), random.range(64, 1900)};
        Vec2 prop[] = {at, at + Vec2(12, 0), at + Vec2(16, 8), at + Vec2(0, 12)};
        walls->add_polygon(prop);
    }
    std::vector<Body*> all;
    std::vector<Vec2> wills;
    for (int i = 0; i < state.range(0); i++) {
        auto body = new Body;
        body->set_position({random.range(1000, 1600), random.range(800, 1200)});  // a crowd
        all.push_back(tree().root()->add_child(body));
        wills.push_back(Vec2::from_angle(random.range(0, TAU)) * random.range(60, 160));
    }
    int ticks = 0;
    for (auto _ : Turns(state)) {
        ticks++;
        for (size_t i = 0; i < all.size(); i++) {
            if ((ticks + int(i)) % 120 == 0)
                wills[i] = -wills[i];
            all[i]->velocity = wills[i];
            all[i]->move_and_slide(Tree::TICK);
        }
    }
    tree().reset();
}

void ways(benchmark::State& state) {
    Random random(1);
    GridPath grid;
    grid.build(WIDTH, HEIGHT, level(random));
    for (auto _ : Turns(state)) {
        Cell from{random.whole(1, WIDTH - 2), random.whole(1, HEIGHT - 2)};
        Cell to{random.whole(1, WIDTH - 2), random.whole(1, HEIGHT - 2)};
        benchmark::DoNotOptimize(grid.find(from, to));
    }
}

}  // namespace

BENCHMARK(bodies)->Name("tick: moving bodies in a level")->Arg(100)->Arg(300)->Unit(benchmark::kMicrosecond);
BENCHMARK(ways)->Name("a path through the level")->Unit(benchmark::kMicrosecond);
