#include "bench/turns.h"
#include "engine/canvas/renderer.h"
#include "engine/canvas/layer.h"
#include "engine/controls/layout.h"
#include "engine/input/input_event.h"
#include "engine/tree/tree.h"
#include "game/core/saves/save_manager.h"
#include "game/items/loot.h"
#include "game/main/game.h"
#include "game/ui/screens/codex_screen.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/stash_screen.h"

namespace {

// Resets the game, and creates a layer for screens and a hero with a full bag.
struct Stage {
    Layer* layer;
    Stage() {
        Game::reset();
        Layout::reset();
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        layer = tree().root()->add_child(new Layer(10));
        SaveManager& saves = SaveManager::get();
        saves.current = saves.make_character("甲", "berserker");
        saves.current["level"] = 60;
        Random rng(1);
        for (int i = 0; i < Items::BACKPACK_SIZE; i++)
            Items::bag_add(Loot::make_item(30 + i % 40, "elite", 300, rng));
    }
    ~Stage() { Game::reset(); }
    template <class Screen = InventoryScreen>
    Screen* open() {
        auto* bag = layer->add_child(new Screen);
        draw_frame();
        return bag;
    }
    static void draw_frame() {
        tree().frame(1.0 / 60);
        Layout::update();
        Renderer::get().draw();
    }
};

template <class Screen>
void open_screen(benchmark::State& state) {
    Stage stage;
    Turns turns(state);
    for (auto _ : turns) {
        Screen* bag = stage.open<Screen>();
        turns.pause();
        bag->free_now();
        Stage::draw_frame();
        turns.resume();
    }
}

void tap_cell(benchmark::State& state) {
    Stage stage;
    stage.open();
    int at = 0;
    for (auto _ : Turns(state)) {
        InputEvent touch;
        touch.position = Vec2(216 + 45 * (at % 5), 105 + 45 * (at / 5 % 4));
        at++;
        Layout::handle_pointer(touch);
        touch.kind = InputEvent::TOUCH_UP;
        Layout::handle_pointer(touch);
        Stage::draw_frame();
    }
}

void still_bag(benchmark::State& state) {
    Stage stage;
    stage.open();
    for (auto _ : Turns(state))
        Stage::draw_frame();
}

}  // namespace

BENCHMARK(open_screen<StashScreen>)
    ->Name("interface: the chest opens beside a full bag")
    ->Unit(benchmark::kMillisecond);
BENCHMARK(open_screen<CodexScreen>)->Name("interface: the book of finds opens")->Unit(benchmark::kMillisecond);
BENCHMARK(open_screen<InventoryScreen>)->Name("interface: a bag of 120 items opens")->Unit(benchmark::kMillisecond);
BENCHMARK(tap_cell)->Name("interface: a tap on an item in the bag")->Unit(benchmark::kMillisecond);
BENCHMARK(still_bag)->Name("interface: a frame with the open bag")->Unit(benchmark::kMillisecond);
