#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/core/save_manager.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

// A hero with full bags, 200 KB of text, and what he costs the picture.

namespace {

SaveManager& saves() {
    static bool ready = [] {
        Log::set_quiet(true);
        files::set_user_folder("/tmp/yongye_bench." + std::to_string(getpid()));
        std::atexit([] { files::remove_folder(files::user_folder()); });
        SaveManager::get().reload();
        return true;
    }();
    (void)ready;
    return SaveManager::get();
}

Dict rich_hero(const std::string& name) {
    Dict hero = saves().make_character(name);
    List bag = hero.open_dict("inventory").open_list("loot");
    for (int i = 0; json::write(bag).size() < 200'000; i += 40)
        for (int k = 0; k < 40; k++)
            bag.add(Dict{{"uid", std::to_string(100000 + i + k)}, {"base_id", "sword_3"}, {"q", 2}, {"ilvl", 55}, {"name_seed", 12345 + i},
                         {"rolls", List{Dict{{"id", "fiery_4"}, {"values", List{12, 31}}}, Dict{{"id", "swift_2"}, {"values", List{7}}}}},
                         {"socket_ids", List{"", "ruby_3"}}, {"locked", false}});
    return hero;
}

// What save_current() costs the main thread; the disk works on its own.
void SaveHero(benchmark::State& state) {
    saves().current = rich_hero("满载");
    for (auto _ : state) {
        saves().save_current();
        saves().write_asked();
        state.PauseTiming();
        saves().flush();
        state.ResumeTiming();
    }
    saves().deselect();
}
BENCHMARK(SaveHero)->Unit(benchmark::kMillisecond);

void ListTenHeroes(benchmark::State& state) {
    for (int i = int(saves().list_characters().size()); i < 10; i++) {
        saves().current = rich_hero("英雄" + std::to_string(i));
        saves().deselect();
    }
    for (auto _ : state)
        benchmark::DoNotOptimize(saves().list_characters().size());
}
BENCHMARK(ListTenHeroes)->Unit(benchmark::kMillisecond);

void AskForAName(benchmark::State& state) {
    for (auto _ : state)
        benchmark::DoNotOptimize(saves().name_taken("无名"));
}
BENCHMARK(AskForAName)->Unit(benchmark::kMicrosecond);

}  // namespace
