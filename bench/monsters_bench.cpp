#include "bench/turns.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "tests/arena.h"

#include <ctime>

namespace {

// CPU time of this thread only, so that other processes don't affect the result.
double now_ms() {
    timespec t;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
    return double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6;
}

class Unharmed : public Player {
public:
    void hurt(const EnemyHit&) override {}
};

// A level of 96 x 64 cells with rocks, and a hero who walks through it.
struct Hunt : Arena {
    Hunt() : Arena(96) {
        Random random(7);
        for (int y = 1; y < 95; y++)
            for (int x = 1; x < 95; x++)
                if (y >= 64 || random.chance(0.12))
                    map.put({x, y}, MapGrid::WALL);
        map.build_nav();
        auto* walls = tree().root()->add_child(new Walls);
        std::vector<uint8_t> solid(96 * 96);
        for (int i = 0; i < 96 * 96; i++)
            solid[size_t(i)] = !map.walkable({i % 96, i / 96});
        walls->set_cells(96, 96, 32, solid);
        hero = place(new Unharmed, map.nearest_walkable({1500, 1000}));
        Combat::player = hero;
    }
    void fill(int count) {
        static const std::vector<Id> KINDS = {"imp",        "skeleton", "hound", "zealot",      "skeleton_archer",
                                              "imp_shaman", "bat",      "nun",   "crypt_ghoul", "red_imp"};
        for (int i = 0; i < count; i++) {
            Vec2 at = hero->position() + Vec2::from_angle(i * 2.4) * (120 + i * 6);
            Monster* monster = this->monster(KINDS[size_t(i) % KINDS.size()],
                                             map.nearest_walkable(at.clamp({64, 64}, {3000, 1950})), 20);
            monster->aggro = 5000;
            for (auto& [key, value] : monster->def)  // load the sounds now, not during the measurement
                if (key.text().starts_with("sfx_"))
                    Sfx::play(value.id());
            monster->max_life = monster->life = 1e9;
        }
    }
    Player* hero;
};

void hunting(benchmark::State& state) {
    double sum = 0, worst = 0;
    int ticks = 0;
    for (auto _ : state) {
        Hunt hunt;
        hunt.fill(int(state.range(0)));
        for (int i = 0; i < 900; i++) {
            hunt.hero->set_position(hunt.map.nearest_walkable(Vec2(1500, 1000) + Vec2::from_angle(i * 0.004) * 500));
            Clock::advance(Tree::TICK);
            double start = now_ms();
            tree().tick();
            double took = now_ms() - start;
            sum += took;
            worst = std::max(worst, took);
            ticks++;
            tree().frame(Tree::TICK);
        }
    }
    state.counters["ms a tick"] = sum / ticks;
    state.counters["longest"] = worst;
}

// The queries that 60 monsters and 20 projectiles send to `Combat` in one tick.
void queries(benchmark::State& state) {
    Hunt hunt;
    hunt.fill(60);
    hunt.run(1);
    Vec2 here = hunt.hero->position();
    for (auto _ : Turns(state)) {
        for (int i = 0; i < 20; i++)
            benchmark::DoNotOptimize(Combat::in_circle(here + Vec2(i * 10, 0), 160));
        for (int i = 0; i < 60; i++)
            benchmark::DoNotOptimize(Combat::friends());
        benchmark::DoNotOptimize(Combat::nearest(here, 300));
    }
}

}  // namespace

BENCHMARK(hunting)->Name("monsters: awake, hunting the hero")->Arg(100)->Iterations(2)->Unit(benchmark::kMillisecond);
BENCHMARK(queries)->Name("combat: queries of a tick")->Unit(benchmark::kMicrosecond);
