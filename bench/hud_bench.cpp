#include "bench/turns.h"
#include "engine/canvas/renderer.h"
#include "engine/canvas/view.h"
#include "engine/controls/layout.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/things/ground_loot.h"
#include "tests/hero_arena.h"

namespace {

// The HUD over an empty field whose bodies are disabled, so that only the HUD is measured.
struct Play : HeroArena {
    Hud* hud;
    View* view;
    Play() {
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        view = new View;
        view->update = View::NEVER;
        tree().root()->add_child(view);
        hud = tree().root()->add_child(new Hud);
        hud->bind(hero, view);
        hud->set_map(&map);
        hud->bars->quest_text =
            "目标：打到最后一个区域（1/"
            "8）\n支线「小鬼洞」：洞口是小地图上的青点，尽头有大宝箱\n当前目标：回灰石村，和莉娅谈谈";
        actors->set_mode(Node::DISABLED);
        actors->hide();
        for (int i = 0; i < 60; i++)
            draw_frame();
    }
    void draw_frame() {
        Clock::advance(1.0 / 60);
        tree().frame(1.0 / 60);
        Layout::update();
        Renderer::get().draw();
    }
};

void still(benchmark::State& state) {
    Play play;
    for (auto _ : Turns(state))
        play.draw_frame();
}

void busy(benchmark::State& state) {
    Play play;
    Random random(1);
    for (int i = 0; i < 30; i++) {
        auto item = std::make_shared<Item>();
        item->q = i % 5;
        item->name = "凉手的短剑" + std::to_string(i);
        auto* loot =
            new GroundLoot({.type = DropEntry::ITEM, .item = item}, {}, {random.range(40, 600), random.range(60, 340)});
        loot->set_position({random.range(40, 600), random.range(60, 340)});
        play.actors->set_mode(Node::INHERIT);
        play.actors->add_child(loot);
    }
    for (int i = 0; i < 60; i++)
        play.draw_frame();
    play.actors->set_mode(Node::DISABLED);
    for (int i = 0; i < 4; i++)
        play.hud->minimap->mob_dots.push_back(play.enemy({20.0 * i, 40}));
    play.hud->show_boss("骨锁典狱长", play.enemy({60, 0}));
    play.hud->bars->buffs = {{.left = 50, .letter = "经"}, {.left = 90, .letter = "全"}, {.left = 12, .letter = "攻"}};
    int64_t n = 0;
    for (auto _ : Turns(state)) {
        n++;
        play.hero->life = 300 + n % 700;
        play.hero->resource = n % 50;
        play.hero->set_position(play.middle() + Vec2::from_angle(n * 0.01) * 120);
        play.hud->boss_bar->boss->life = 5000 + n % 5000;
        play.draw_frame();
    }
    state.counters["texts"] = double(Renderer::get().texts().size());
}

}  // namespace

BENCHMARK(still)->Name("hud: a frame in which nothing changes")->Unit(benchmark::kMillisecond);
BENCHMARK(busy)->Name("hud: a frame with moving bars, 30 item labels and the map")->Unit(benchmark::kMillisecond);
