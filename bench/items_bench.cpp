#include "bench/turns.h"
#include "engine/values/random.h"
#include "game/items/item_tables.h"
#include "game/items/loot.h"

namespace {

void load_tables(benchmark::State& state) {
    for (auto _ : Turns(state)) {
        ItemTables::forget();
        benchmark::DoNotOptimize(Items::tables_ok());
    }
}

// Generates items as a kill drops them, with all their description lines, and prices them.
void make_items(benchmark::State& state) {
    Random rng(1);
    Items::tables_ok();
    for (auto _ : Turns(state))
        for (int i = 0; i < 10'000; i++) {
            ItemRef item = Loot::make_item(1 + i % 75, "elite", 100, rng);
            benchmark::DoNotOptimize(Items::sell_price(*item));
        }
}

}  // namespace

BENCHMARK(load_tables)->Name("items: all tables read")->Unit(benchmark::kMillisecond);
BENCHMARK(make_items)->Name("items: 10,000 made, described and priced")->Unit(benchmark::kMillisecond);
