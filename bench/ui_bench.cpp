#include "engine/canvas/renderer.h"
#include "engine/canvas/view.h"
#include "engine/input/input_event.h"
#include "engine/tree/tree.h"
#include "game/items/loot.h"
#include "game/ui/item_detail.h"
#include "game/ui/item_slot.h"
#include "game/ui/screens/ui_screen.h"

#include <benchmark/benchmark.h>

namespace {

// A bag with 120 cells beside the description of the chosen item.
class Bag : public UiScreen {
public:
    std::vector<ItemSlot*> cells;
    ItemList items;

protected:
    void _build() override {
        auto* row = body->add_child(new Row(8));
        ScrollList list = scroll_list();
        row->add_child(list.scroll);
        auto* grid = list.column->add_child(new Grid(10, {2, 2}));
        _detail = row->add_child(new ItemDetail);
        for (size_t i = 0; i < items.size(); i++) {
            auto* cell = grid->add_child(new ItemSlot(30));
            cell->pressed.connect(this, [this, i] { _choose(i); });
            cells.push_back(cell);
        }
        _choose(0);
    }

private:
    void _choose(size_t chosen) {
        for (size_t i = 0; i < cells.size(); i++) {
            cells[i]->set_item(items[i]);
            cells[i]->selected = i == chosen;
        }
        CompareEntry entry{.items = {items[0]}, .head = "伤害（每秒）"};
        entry.delta = {{"伤害（每秒）", 12}, {"护甲", -3}, {"生命", 40}};
        _detail->show_item(items[chosen], {entry}, {{"穿上", nullptr}, {"上锁", nullptr}, {"分解", nullptr}});
    }
    ItemDetail* _detail = nullptr;
};

struct Stage {
    Layer* layer;
    ItemList items;
    Stage() {
        tree().reset();
        Layout::reset();
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        layer = tree().root()->add_child(new Layer(10));
        Random rng(1);
        for (int i = 0; i < 120; i++)
            items.push_back(Loot::make_item(30 + i % 40, "elite", 300, rng));
    }
    ~Stage() { tree().reset(); }
    Bag* open() {
        auto* bag = new Bag;
        bag->items = items;
        layer->add_child(bag);
        picture();
        return bag;
    }
    static void picture() {
        tree().frame(1.0 / 60);
        Layout::settle();
        Renderer::get().draw();
    }
};

void open_bag(benchmark::State& state) {
    Stage stage;
    for (auto _ : state) {
        Bag* bag = stage.open();
        state.PauseTiming();
        bag->free_now();
        Stage::picture();
        state.ResumeTiming();
    }
}

void tap_cell(benchmark::State& state) {
    Stage stage;
    Bag* bag = stage.open();
    size_t at = 0;
    for (auto _ : state) {
        InputEvent touch;
        touch.position = bag->cells[at++ % 60]->screen_rect().center();
        Layout::pointer(touch);
        touch.kind = InputEvent::TOUCH_UP;
        Layout::pointer(touch);
        Stage::picture();
    }
}

void still_bag(benchmark::State& state) {
    Stage stage;
    stage.open();
    for (auto _ : state)
        Stage::picture();
}

}  // namespace

BENCHMARK(open_bag)->Name("interface: a bag of 120 items opens")->Unit(benchmark::kMillisecond);
BENCHMARK(tap_cell)->Name("interface: a tap on one of them")->Unit(benchmark::kMillisecond);
BENCHMARK(still_bag)->Name("interface: the open bag, a picture")->Unit(benchmark::kMillisecond);
