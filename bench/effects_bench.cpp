#include "bench/turns.h"
#include "engine/canvas/renderer.h"
#include "engine/canvas/view.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/fx/in_air/fx_light.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "tests/arena.h"
#include "tools/effect_list.h"

#include <chrono>

namespace {

class Body : public Actor {};

// Measures everything in a frame of a big fight except the graphics driver: updates, the light map
// and the draw lists. The particle pool of `FxAtmos` is full, 150 effects run and 60 lights shine.
void fight_effects(benchmark::State& state) {
    Arena arena;
    arena.draw();
    auto* view = new View;
    view->size = {640, 360};
    tree().root()->add_child(view);
    for (Node* layer :
         {static_cast<Node*>(Combat::fx_ground), static_cast<Node*>(arena.actors), static_cast<Node*>(Combat::fx_air)})
        layer->move_to(view);
    auto* night = view->add_child(new Lighting);
    night->setup(view);
    night->set_ambient({0.6, 0.5, 0.45});
    FxAtmos::setup();
    for (int i = 0; i < 44; i++)
        LightSource::attach(arena.actors, {1, 0.62, 0.25}, 96, 1, 0.1,
                            {Random::shared().range(0, 640), Random::shared().range(0, 360)});
    auto anywhere = [] { return Vec2(Random::shared().range(40, 600), Random::shared().range(40, 320)); };
    auto* actor = arena.place(new Body, {320, 180});
    actor->build_body(Texture::make(Image(24, 32, WHITE)), 28, 14);

    double steps = 0, drawing = 0, nodes = 0, particles = 0, lights = 0;
    auto now = [] {
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
    };
    Turns turns(state);
    for (auto _ : turns) {
        turns.pause();
        // Replace effects that have ended with typical effects of a fight.
        auto effects = [&] { return Combat::fx_ground->child_count() + Combat::fx_air->child_count(); };
        for (int i = 0; effects() < 154; i++) {
            actor->set_position(anywhere());
            switch (i % 5) {
            case 0: FxArt::melee_hit(actor, {1, 0}, i % 2, "phys"_id, true); break;
            case 1: FxLib::sparks(anywhere(), {1, 0}, 10); break;
            case 2: FxArt::ring(anywhere(), "fire"_id, 48); break;
            case 3: FxLib::dust_ring(anywhere(), 12); break;
            case 4: FxArt::flash(anywhere(), "fire"_id, 60); break;
            }
        }
        while (FxAtmos::live() < FxAtmos::BUDGET)
            FxAtmos::motes(anywhere(), 40, 1),
                FxAtmos::make(anywhere(), false).add(FxAtmos::PUFF, {}, {}, 2, 3, 9, FxAtmos::FIRE_SMOKE);
        turns.resume();
        double start = now();
        tree().frame(Tree::TICK);
        double stepped = now();
        Renderer::get().draw();
        steps += stepped - start;
        drawing += now() - stepped;
        nodes += effects();
        particles += FxAtmos::live();
        lights += double(tree().group_ref("lights"_id).size());
    }
    auto mean = [](double sum) { return benchmark::Counter(sum, benchmark::Counter::kAvgIterations); };
    state.counters["steps_ms"] = mean(steps);
    state.counters["drawing_ms"] = mean(drawing);
    state.counters["effects"] = mean(nodes);
    state.counters["particles"] = mean(particles);
    state.counters["lights"] = mean(lights);
    state.counters["quads"] = Renderer::get().figures().quads;
    state.counters["draw_calls"] = Renderer::get().figures().draw_calls;
}
BENCHMARK(fight_effects)->Unit(benchmark::kMillisecond)->MinTime(1);

}  // namespace
