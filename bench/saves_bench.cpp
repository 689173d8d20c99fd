#include "bench/turns.h"
#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"

#include <unistd.h>

// Measures saving and loading with a hero who has full bags and a record of 200 KB.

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

// Starts playing a hero with full bags, a full chest and a record of 200 KB. His gear is loaded into `Items`, as in the
// game.
void play_rich_hero(const std::string& name) {
    saves().current = saves().make_character(name);
    Items::reset();
    Random random(1);
    while (!Items::bag_full())
        Items::bag_add(Loot::make_item(70, "boss", 100, random));
    for (ItemList& page : Items::state().stash)
        while (page.size() < Items::STASH_PAGE)
            page.push_back(Loot::make_item(70, "boss", 100, random));
    Items::write_back();
    // Fill the record with other data, as after a long game.
    List notes = saves().current.open_list("notes");
    while (json::write(saves().current).size() < 200'000)
        for (int i = 0; i < 100; i++)
            notes.add(Dict{{"id", "note_" + std::to_string(i)}, {"values", List{12, 31.5}}});
}

// Measures how long `save_current()` takes on the main thread. The file itself is written on another thread.
void SaveHero(benchmark::State& state) {
    play_rich_hero("满载");
    Turns turns(state);
    for (auto _ : turns) {
        saves().save_current();
        saves().write_requested();
        turns.pause();
        saves().flush();
        turns.resume();
    }
    saves().deselect();
}
BENCHMARK(SaveHero)->Name("saves: a hero of 200 KB, on the main thread")->Unit(benchmark::kMillisecond);

void ListTenHeroes(benchmark::State& state) {
    for (int i = int(saves().list_characters().size()); i < 10; i++) {
        play_rich_hero("英雄" + std::to_string(i));
        saves().deselect();
    }
    for (auto _ : Turns(state))
        benchmark::DoNotOptimize(saves().list_characters().size());
}
BENCHMARK(ListTenHeroes)->Name("saves: ten heroes of 200 KB are listed")->Unit(benchmark::kMillisecond);

void AskForAName(benchmark::State& state) {
    for (auto _ : Turns(state))
        benchmark::DoNotOptimize(saves().name_taken("无名"));
}
BENCHMARK(AskForAName)->Name("saves: is a name taken?")->Unit(benchmark::kMicrosecond);

}  // namespace
