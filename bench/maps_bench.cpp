#include "bench/turns.h"
#include "engine/app/log.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/defs/region_defs.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/map_spawner.h"

namespace {

// A level, built up to the moment before the hero's first step.
struct BuiltLand {
    std::unique_ptr<MapGrid> grid;
    Node2D *actors, *glows;

    BuiltLand(Id region, int64_t seed) {
        tree().reset();
        Log::set_quiet(true);
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        grid = MapGenerator::generate(region, seed);
        auto painter = tree().root()->add_child(new MapPainter);
        actors = tree().root()->add_child(new Node2D);
        glows = tree().root()->add_child(new Node2D);
        painter->paint(grid.get(), actors, glows);
        Random random(hash_of({grid->seed, "breakables"}));
        MapBreakables::place(*grid, actors, random);
        MapSpawner::populate(*grid, RegionDefs::get_def(region), actors, true, 2);
    }
    ~BuiltLand() { tree().reset(); }
};

void build(benchmark::State& state, const char* region) {
    int64_t seed = 0;
    Turns turns(state);
    for (auto _ : turns) {
        auto land = std::make_unique<BuiltLand>(region, ++seed);
        turns.pause();
        land.reset();
        turns.resume();
    }
}

// Each run creates two groups of monsters, the most that the world creates in one frame.
void make_groups(benchmark::State& state) {
    BuiltLand land("monastery_2", 1);
    size_t at = 0;
    auto& pending = land.grid->pending;
    Turns turns(state);
    for (auto _ : turns) {
        for (int i = 0; i < 2; i++)
            MapSpawner::spawn_pending(*pending[at++ % pending.size()], *land.grid, land.actors);
        turns.pause();
        for (Node* node : land.actors->children_copy())
            if (dynamic_cast<Monster*>(node))
                node->free_now();
        tree().frame(1.0 / 60);
        turns.resume();
    }
}

}  // namespace

BENCHMARK_CAPTURE(build, outdoor, "fog_marsh")
    ->Name("maps: the large marsh is generated, painted and filled")
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(build, dungeon, "monastery_2")
    ->Name("maps: the large monastery is generated, painted and filled")
    ->Unit(benchmark::kMillisecond);
BENCHMARK(make_groups)->Name("maps: two groups of monsters are made")->Unit(benchmark::kMillisecond);
