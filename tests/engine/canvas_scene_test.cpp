#include "engine/canvas/sprite.h"
#include "engine/canvas/tile_layer.h"
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"
#include "tests/graphics_test.h"

// Draws a scene that uses every feature, and saves it as canvas_scene.png in the folder for temporary files. Look at
// this image after a change of engine/canvas.
namespace {

// A node that is drawn by a function.
class Drawing : public Node2D {
public:
    explicit Drawing(std::function<void(Canvas&)> how) : _how(std::move(how)) {}

private:
    void _draw(Canvas& canvas) override { _how(canvas); }
    std::function<void(Canvas&)> _how;
};

Image stones() {  // two tiles side by side: an arrow up, and a pillar
    Image image(64, 32, Color::hex(0x39414d));
    image.fill({1, 1, 30, 30}, Color::hex(0x4a5563));
    for (int i = 0; i < 8; i++)
        image.fill({16 - i, 6 + i, 2 * i, 1}, Color::hex(0x76849a));
    image.fill({14, 14, 4, 12}, Color::hex(0x76849a));
    image.fill({32, 0, 32, 32}, CLEAR);
    image.fill({40, 2, 16, 30}, Color::hex(0x8d7a5c));
    image.fill({40, 2, 16, 4}, Color::hex(0xc9b184));
    return image;
}

Image imp() {
    Image image(16, 24);
    image.fill({3, 2, 10, 10}, Color::hex(0xb0503c));
    image.fill({5, 5, 2, 2}, Color::hex(0xffe080));
    image.fill({9, 5, 2, 2}, Color::hex(0xffe080));
    image.fill({4, 12, 8, 8}, Color::hex(0x70303c));
    image.fill({4, 20, 3, 4}, Color::hex(0x402028));
    image.fill({9, 20, 3, 4}, Color::hex(0x402028));
    return image;
}

Image glow() {
    Image image(64, 64);
    for (int y = 0; y < 64; y++)
        for (int x = 0; x < 64; x++) {
            double d = Vec2(x - 31.5, y - 31.5).length() / 32;
            image.set(x, y, Color(WHITE, std::max(0.0, 1 - d)));
        }
    return image;
}

class SceneTest : public GraphicsTest {
protected:
    SceneTest() {
        width = 1280;
        height = 720;
    }
};

TEST_F(SceneTest, DrawsEveryFeatureInOneImage) {
    Texture tiles = Texture::make(stones()), body = Texture::make(imp()), light = Texture::make(glow());

    // The world: a view that fills the screen.
    auto* world_layer = tree().root()->add_child(new Layer(-1));
    auto* world = new View;
    world->clear = Color::hex(0x101820);
    auto* box = world_layer->add_child(new ViewBox(world));
    box->fill_parent();

    auto* ground = world->add_child(new TileLayer);
    ground->atlas = tiles;
    for (int x = 0; x < 12; x++)
        for (int y = 0; y < 12; y++)
            ground->set({x, y}, {0, 0}, y == 0 ? x % 8 : 0);

    auto* actors = world->add_child(new Node2D);
    actors->y_sort = true;
    auto* pillars = actors->add_child(new TileLayer);
    pillars->atlas = tiles;
    pillars->sorted = true;
    pillars->set_sort_line(0, 32);
    pillars->set({3, 3}, {1, 0});
    auto code = Material::make({.name = "flash",
                                .source = "uniform float flash;\nuniform float lean = 0.0;\n"
                                          "void vertex(inout vec2 p) { p.x += lean * (1.0 - uv.y); }\n"
                                          "void fragment(inout vec4 c) { c.rgb = mix(c.rgb, vec3(1.0), flash); }\n",
                                .per_item = {"flash", "lean"}});
    auto stand = [&](Vec2 at, double flash, double lean) {
        auto* actor = actors->add_child(new Node2D);
        actor->set_position(at);
        auto* image = actor->add_child(new Sprite(body));
        image->offset = {0, -12};
        image->material = code;
        image->set_input("flash", flash);
        image->set_input("lean", lean);
        auto* shadow = actor->add_child(new Drawing([](Canvas& canvas) {
            canvas.set_transform({}, 0, {1, 0.4});
            canvas.circle({}, 9, Color(BLACK, 0.5));
        }));
        shadow->behind_parent = true;
        return actor;
    };
    stand({100, 122}, 0, 0);    // behind the pillar
    stand({122, 134}, 0.5, 0);  // in front of it
    stand({160, 120}, 0, 6);
    stand({190, 120}, 0, 0)->set_scale(Vec2(-2, 2));

    auto* effects = world->add_child(new Drawing([&](Canvas& canvas) {
        canvas.ring({250, 110}, 20, Color::hex(0x60c0ff), 3);
        canvas.arc({250, 110}, 12, 0, PI, 12, Color::hex(0xff6060), 2);
        Vec2 star[10];
        for (int i = 0; i < 10; i++)
            star[i] = Vec2(310, 110) + Vec2::from_angle(i * TAU / 10 - PI / 2) * (i % 2 ? 9 : 22);
        canvas.polygon(star, Color::hex(0xffd050));
        canvas.polyline(star, WHITE, 1, true);
        canvas.line({340, 90}, {370, 130}, Color(0.5, 1, 0.5), 2);
        canvas.line({340, 130}, {370, 130}, Color(0.5, 1, 0.5), 1);
        canvas.text({235, 85}, "精英·骨甲", 9, Color::hex(0xffc860), 1);
        canvas.set_blend(Blend::ADD);
        canvas.texture(light, {380, 80, 60, 60}, Color(2, 0.8, 0.3, 0.9));
    }));
    effects->z = 1;

    auto* dark = world->add_child(new View);
    dark->size = {320, 180};
    dark->clear = Color(0.35, 0.35, 0.5);
    dark->smooth = true;
    auto* lamp = dark->add_child(new Sprite(light));
    lamp->material = Material::blend_only(Blend::ADD);
    lamp->set_position({75, 62});
    lamp->set_scale(3);
    auto* night = world->add_child(new Sprite(dark->texture()));
    night->centered = false;
    night->set_scale(2);
    night->material = Material::blend_only(Blend::MULTIPLY);
    night->z = 2;

    // Above the world: a ripple that distorts the image below it, then the interface.
    auto* over = tree().root()->add_child(new Layer(0));
    auto* ripple = over->add_child(new Drawing([](Canvas& canvas) { canvas.rect({0, 0, 60, 60}, WHITE); }));
    ripple->set_position({20, 20});
    ripple->material = Material::make({.name = "ripple",
                                       .source = "void fragment(inout vec4 c) {\n"
                                                 "    c = texture(screen, screen_uv + vec2(sin(uv.y * 20.0) * 0.004, "
                                                 "0.0)) * vec4(0.7, 1.0, 1.3, 1.0);\n}\n",
                                       .reads_screen = true});

    auto* hud = tree().root()->add_child(new Layer(1));
    Image skin(24, 24, Color::hex(0x2a2018));
    skin.fill({0, 0, 24, 2}, Color::hex(0xa08050));
    skin.fill({0, 22, 24, 2}, Color::hex(0xa08050));
    skin.fill({0, 0, 2, 24}, Color::hex(0xa08050));
    skin.fill({22, 0, 2, 24}, Color::hex(0xa08050));
    skin.fill({10, 10, 4, 4}, Color::hex(0x3a3024));
    Texture panel = Texture::make(skin);
    hud->add_child(new Drawing([&](Canvas& canvas) {
        canvas.nine_patch(panel, {400, 190, 220, 150}, 6);
        double y = 206;
        for (double size : {8.0, 9.0, 10.0, 12.0, 16.0}) {
            canvas.text({412, y}, "永夜魔君 Lv.12 攻击 +35％ 火焰抗性", size, Color::hex(0xe8dcc0));
            y += size * 1.5;
        }
        for (auto& line : Font::wrap("塔下的骨堆夜里会响，守夜人说：“那是风。”可那天晚上没有风。", 10, 196)) {
            canvas.text({412, y}, line, 10, Color::hex(0xa0c0a0));
            y += 13;
        }
        canvas.text({412, 20}, 200, Align::RIGHT, "右对齐 12:30", 12, WHITE, 1.5);
        canvas.set_transform({330, 300}, 0.4, {1, 1});
        canvas.texture(body, {-24, -36, 48, 72});
        canvas.text({-20, 50}, "斜字", 16, WHITE);
    }));
    auto* window = hud->add_child(new Control);
    window->set_position({20, 250});
    window->set_size({80, 60});
    window->clip = true;
    window->add_child(new Drawing([&](Canvas& canvas) {
        canvas.rect({-10, -10, 200, 200}, Color::hex(0x203040));
        canvas.texture(body, {-16, -24, 64, 96});
        canvas.circle({80, 60}, 30, Color::hex(0xd06060));
        canvas.text({40, 30}, "剪下的字", 14, WHITE);
    }));

    App::step();
    App::step();
    Image seen = Renderer::get().read_screen();
    ASSERT_EQ(seen.width(), 1280);
    seen.save_png(testing::TempDir() + "canvas_scene.png");

    auto near = [&](int x, int y, Color want) {
        Color is = seen.at(x, y);
        return std::fabs(is.r - want.r) < 0.03 && std::fabs(is.g - want.g) < 0.03 && std::fabs(is.b - want.b) < 0.03;
    };
    // Clipping: the panel is visible just inside its corner, and the world just outside.
    EXPECT_TRUE(near(42, 502, Color::hex(0x203040)) || near(42, 502, Color::hex(0xb0503c)));
    EXPECT_FALSE(near(202, 502, Color::hex(0x203040)));
    EXPECT_TRUE(near(902, 502, Color::hex(0x2a2018))) << "the panel's middle";
    // A pixel of the world covers 2 x 2 px of the screen. Texts are sharper: their pixels differ within such a square.
    int differ = 0;
    for (int y = 150; y < 176; y += 2)
        for (int x = 470; x < 560; x += 2)
            differ += !(seen.at(x, y) == seen.at(x + 1, y));
    EXPECT_GT(differ, 50);

    bool told = false;
    for (auto& words : Renderer::get().texts())
        told = told || (words.text == "精英·骨甲" && Rect(230, 70, 80, 20).has(words.area.center()));
    EXPECT_TRUE(told) << "texts of the world are found at their screen position";
}

}  // namespace
