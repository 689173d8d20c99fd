#include "bench/turns.h"
#include "engine/app/app.h"
#include "engine/canvas/renderer.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/tile_layer.h"
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"
#include "engine/tree/tree.h"

namespace {

void start() {
    tree().reset();
    std::string error;
    Renderer::get().start(Renderer::COUNTING, error);
    Renderer::get().set_screen(1280, 720);
}

void report(benchmark::State& state) {
    const Renderer::Figures& figures = Renderer::get().figures();
    state.counters["draw_calls"] = figures.draw_calls;
    state.counters["quads"] = figures.quads;
    state.counters["tree_ms"] = figures.tree_ms;
    tree().reset();
}

// Draws ten thousand moving sprites. Each has another large texture than the sprite before it, and so needs a draw call
// of its own.
void moving_sprites(benchmark::State& state) {
    start();
    std::vector<Texture> textures;
    for (int i = 0; i < 16; i++)
        textures.push_back(Texture::make(Image(1000, 500, WHITE)));
    std::vector<Sprite*> sprites;
    auto* layer = tree().root()->add_child(new Node2D);
    for (int i = 0; i < 10000; i++) {
        auto* sprite = new Sprite(textures[size_t(i) % 16]);
        sprite->region = {i % 30 * 32, i / 30 % 15 * 32, 32, 32};
        sprites.push_back(layer->add_child(sprite));
    }
    double step = 0;
    for (auto _ : Turns(state)) {
        step += 0.3;
        for (size_t i = 0; i < sprites.size(); i++)
            sprites[i]->set_position({40 + double(i % 100) * 5 + step, 40 + double(i / 100) * 3});
        if (step > 60)
            step = 0;
        tree().frame(1 / 60.0);
        Renderer::get().draw();
    }
    report(state);
}
BENCHMARK(moving_sprites)->Unit(benchmark::kMillisecond)->MinTime(1);

// An effect that is redrawn in every frame.
class Blast : public Node2D {
public:
    Texture texture;
    double age = 0;

private:
    void _frame(double delta) override {
        age += delta;
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        for (int i = 0; i < 8; i++) {
            Vec2 way = Vec2::from_angle(i * TAU / 8 + age);
            canvas.line(way * 4, way * 20, Color(1.5, 0.9, 0.3, 0.8), 2);
            canvas.region(texture, {way * 12, Vec2(8, 8)}, {0, 0, 8, 8});
        }
        canvas.ring({}, 18, Color(1, 0.6, 0.2, 0.5), 2, 16);
    }
};

class Spark : public Sprite {
    using Sprite::Sprite;
    void _frame(double delta) override {
        set_position(position() + speed * delta);
        set_rotation(rotation() + delta * 4);
        modulate.a = 0.5f + 0.5f * modulate.a;
    }

public:
    Vec2 speed{3, -8};
};

// Draws a big fight: 60 monsters, each with a shadow and a weapon, 150 effects of a few dozen quads each, 260 particles
// and 60 lights.
void big_fight(benchmark::State& state) {
    start();
    Image art(64, 64, Color(0.5, 0.4, 0.3));
    Texture body = Texture::make(art), blast = Texture::make(art), spark = Texture::make(Image(4, 4)),
            glow = Texture::make(Image(128, 128, WHITE));
    auto body_code = Material::make({.name = "body",
                                     .source = "uniform float lean; uniform float flash;\n"
                                               "void vertex(inout vec2 p) { p.x += lean * (1.0 - uv.y); }\n"
                                               "void fragment(inout vec4 c) { c.rgb = mix(c.rgb, vec3(1.0), flash); }",
                                     .per_item = {"lean", "flash"}});
    auto* world = tree().root()->add_child(new View);
    auto* light_map = world->add_child(new View);
    light_map->size = {320, 180};
    auto* ground = world->add_child(new Node2D);
    auto* actors = world->add_child(new Node2D);
    actors->y_sort = true;
    auto* air = world->add_child(new Node2D);
    auto* dark = world->add_child(new Sprite(light_map->texture()));
    dark->centered = false;
    dark->set_scale(2);
    dark->material = Material::blend_only(Blend::MULTIPLY);
    auto place = [](int i) { return Vec2(20 + i * 37 % 600, 20 + i * 53 % 320); };
    std::vector<Node2D*> monsters;
    for (int i = 0; i < 60; i++) {
        auto* monster = actors->add_child(new Node2D);
        monster->set_position(place(i));
        auto* shadow = monster->add_child(new Sprite(spark));
        shadow->behind_parent = true;
        auto* image = monster->add_child(new Sprite(body));
        image->material = body_code;
        image->set_input("flash", 0.1);
        image->add_child(new Sprite(spark));
        monsters.push_back(monster);
    }
    for (int i = 0; i < 150; i++) {
        auto* effect = (i % 2 ? ground : air)->add_child(new Blast);
        effect->texture = blast;
        effect->set_position(place(i * 3));
        if (i % 3 == 0)
            effect->material = Material::blend_only(Blend::ADD);
    }
    for (int i = 0; i < 260; i++)
        air->add_child(new Spark(spark))->set_position(place(i * 7));
    for (int i = 0; i < 60; i++) {
        auto* light = light_map->add_child(new Sprite(glow));
        light->material = Material::blend_only(Blend::ADD);
        light->set_position(place(i) / 2);
    }
    auto* screen = tree().root()->add_child(new Sprite(world->texture()));
    screen->centered = false;
    double time = 0;
    for (auto _ : Turns(state)) {
        time += 0.1;
        for (size_t i = 0; i < monsters.size(); i++) {
            monsters[i]->set_position(place(int(i)) + Vec2::from_angle(time + double(i)) * 9);
            static_cast<CanvasItem*>(monsters[i]->child(1))->set_input("lean", std::sin(time));
        }
        tree().tick();
        tree().frame(1 / 60.0);
        Renderer::get().draw();
    }
    report(state);
}
BENCHMARK(big_fight)->Unit(benchmark::kMillisecond)->MinTime(1);

// Measures a whole frame with real graphics: 2,000 sprites over tiles, under a light map, enlarged to 1280 x 720.
void whole_frame(benchmark::State& state) {
    App::Options options;
    options.off_screen = options.by_hand = options.silent = true;
    std::string error;
    if (!App::start(options, error))
        return state.SkipWithError(error.c_str());
    Image art(32, 32);
    for (int i = 4; i < 28; i++)
        art.fill({i, 4, 1, 24}, Color(i / 32.0, 0.5, 0.4));
    Texture body = Texture::make(art);
    auto* world = new View;
    auto* layer = tree().root()->add_child(new Layer(-1));
    layer->add_child(new ViewBox(world))->fill_parent();
    auto* ground = world->add_child(new TileLayer);
    ground->atlas = body;
    for (int i = 0; i < 20 * 12; i++)
        ground->set({i % 20, i / 20}, {0, 0});
    std::vector<Sprite*> sprites;
    for (int i = 0; i < 2000; i++)
        sprites.push_back(world->add_child(new Sprite(body)));
    auto* dark = world->add_child(new View);
    dark->size = {320, 180};
    dark->clear = Color(0.6, 0.6, 0.7);
    auto* night = world->add_child(new Sprite(dark->texture()));
    night->centered = false;
    night->set_scale(2);
    night->material = Material::blend_only(Blend::MULTIPLY);
    int time = 0;
    for (auto _ : Turns(state)) {
        time++;
        for (size_t i = 0; i < sprites.size(); i++)
            sprites[i]->set_position({(i * 37 + size_t(time)) % 640, i * 53 % 360});
        App::step();
    }
    state.counters["draw_calls"] = Renderer::get().figures().draw_calls;
    state.counters["tree_ms"] = Renderer::get().figures().tree_ms;
    App::stop();
}
BENCHMARK(whole_frame)->Unit(benchmark::kMillisecond)->MinTime(1)->UseRealTime();

}  // namespace
