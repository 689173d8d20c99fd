#include "engine/app/log.h"
#include "engine/canvas/font.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/tile_layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/label.h"
#include "tests/graphics_test.h"

namespace {

const Color RED{1, 0, 0}, GREEN{0, 1, 0}, BLUE{0, 0, 1};

class Square : public Node2D {
public:
    Square(Rect area, Color color) : area(area), color(color) {}
    Rect area;
    Color color;
    int draws = 0;

private:
    void _draw(Canvas& canvas) override {
        draws++;
        canvas.rect(area, color);
    }
};

// Draws small images and reads them back pixel by pixel.
class ImageTest : public GraphicsTest {
protected:
    void SetUp() override {
        GraphicsTest::SetUp();
        Log::set_quiet(true);
        Log::set_hook([this](Log::Level, const std::string& text, const char*, int) { log.push_back(text); });
    }
    void TearDown() override {
        Log::set_hook(nullptr);
        Log::set_quiet(false);
        GraphicsTest::TearDown();
    }
    Color at(int x, int y) { return seen().at(x, y); }
    std::vector<std::string> log;
};

TEST_F(ImageTest, DrawingOrderFollowsTreeOrderZAndYSort) {
    auto* a = add(new Square({0, 0, 20, 20}, RED));
    auto* b = add(new Square({0, 0, 20, 20}, GREEN));
    EXPECT_EQ(at(5, 5), GREEN);
    a->z = 1;
    EXPECT_EQ(at(5, 5), RED);
    a->z = 0;
    auto* child = b->add_child(new Square({0, 0, 20, 20}, BLUE));
    EXPECT_EQ(at(5, 5), BLUE);
    child->behind_parent = true;
    EXPECT_EQ(at(5, 5), GREEN);
    a->hide();
    b->hide();

    auto* sorted = add(new Node2D);
    sorted->y_sort = true;
    auto* low = sorted->add_child(new Square({0, 0, 20, 20}, RED));
    auto* inner = sorted->add_child(new Node2D);  // sorts its children together with the others
    inner->y_sort = true;
    auto* high = inner->add_child(new Square({0, 0, 20, 20}, GREEN));
    low->set_position({0, 4});
    high->set_position({0, 2});
    EXPECT_EQ(at(5, 10), RED);
    high->set_position({0, 6});
    EXPECT_EQ(at(5, 10), GREEN);
}

TEST_F(ImageTest, ItemsAreDrawnAgainOnlyAfterQueueRedraw) {
    auto* square = add(new Square({0, 0, 20, 20}, RED));
    at(0, 0);
    square->set_position({10, 0});
    square->color = GREEN;
    EXPECT_EQ(at(25, 5), RED);
    EXPECT_EQ(square->draws, 1);
    square->queue_redraw();
    EXPECT_EQ(at(25, 5), GREEN);
}

TEST_F(ImageTest, TintsMultiplyAndMayExceedOne) {
    auto* parent = add(new Node2D);
    auto* square = parent->add_child(new Square({0, 0, 20, 20}, Color(0.25, 0.25, 0.25)));
    parent->modulate = Color(4, 2, 1);
    EXPECT_NEAR(at(5, 5).r, 1, 0.01);
    EXPECT_NEAR(at(5, 5).g, 0.5, 0.01);
    EXPECT_NEAR(at(5, 5).b, 0.25, 0.01);
    square->self_modulate = Color(WHITE, 0.5);
    EXPECT_NEAR(at(5, 5).r, 0.5, 0.01);
}

TEST_F(ImageTest, OutlinedTextIsVisibleOnItsOwnColour) {
    add(new Square({0, 0, 60, 40}, WHITE));
    auto* label = add(new Label("夜", 20, WHITE));
    auto dark = [this] {
        Image image = seen();
        int count = 0;
        for (int i = 0; i < 60 * 40; i++)
            count += image.at(i % 60, i / 60).r < 0.6;
        return count;
    };
    EXPECT_EQ(dark(), 0);
    label->outline = 1;
    label->queue_redraw();
    EXPECT_GT(dark(), 20);
}

TEST_F(ImageTest, TexturesCanBeUpdatedAndMissingFilesAreReportedOnce) {
    Image image(4, 4, RED);
    Texture texture = Texture::make(image);
    auto* sprite = add(new Sprite(texture));
    sprite->centered = false;
    EXPECT_EQ(at(1, 1), RED);
    image.set(1, 1, GREEN);
    texture.update(image, {1, 1, 1, 1});
    EXPECT_EQ(at(1, 1), GREEN);
    EXPECT_EQ(at(2, 1), RED);
    sprite->flip_h = true;
    EXPECT_EQ(at(2, 1), GREEN);

    for (int i = 0; i < 3; i++)
        EXPECT_FALSE(Texture::load("assets/nothing/here.png"));
    ASSERT_EQ(log.size(), 1u);
    EXPECT_NE(log[0].find("assets/nothing/here.png"), std::string::npos);
}

TEST_F(ImageTest, ShaderErrorIsReportedWithItsLineAndTheItemIsDrawnPlainly) {
    auto* square = add(new Square({0, 0, 20, 20}, RED));
    square->material = Material::make(
        {.name = "wobble", .source = "uniform float a;\nvoid fragment(inout vec4 c) {\n    c.r = nothing;\n}\n"});
    EXPECT_EQ(at(5, 5), RED);
    ASSERT_FALSE(log.empty());
    EXPECT_NE(log[0].find("wobble"), std::string::npos);
    EXPECT_NE(log[0].find("line 3"), std::string::npos) << log[0];
}

TEST_F(ImageTest, ItemsWithTheSameMaterialNeedOneDrawCall) {
    auto material =
        Material::make({.name = "share",
                        .source = "uniform float share = 0.5;\nvoid fragment(inout vec4 c) { c.rgb *= share; }",
                        .per_item = {"share"}});
    Texture texture = Texture::make(Image(10, 10, WHITE));
    for (int i = 0; i < 3; i++) {
        auto* sprite = add(new Sprite(texture));
        sprite->set_position({10 + i * 20, 10});
        sprite->material = material;
        if (i < 2)
            sprite->set_input("share", i);
        add(new Sprite(texture))->set_position({10 + i * 20, 30});  // sprites without the material in between
    }
    EXPECT_EQ(at(10, 10), BLACK);
    EXPECT_EQ(at(30, 10), WHITE);
    EXPECT_NEAR(at(50, 10).r, 0.5, 0.01);
    EXPECT_EQ(at(10, 30), WHITE);
    EXPECT_EQ(Renderer::get().figures().draw_calls, 1);
}

TEST_F(ImageTest, MaterialsCanUseTexturesAndRecolourViews) {
    Image ramp(2, 1, RED);
    ramp.set(1, 0, GREEN);
    auto material =
        Material::make({.name = "ramp",
                        .source = "uniform sampler2D colors;\nuniform vec4 cold = vec4(1.0);\n"
                                  "void fragment(inout vec4 c) { c = texture(colors, vec2(uv.x, 0.5)) * cold; }"});
    material->set("colors", Texture::make(ramp));
    auto* view = add(new View);
    view->size = {40, 40};
    auto* screen = add(new Sprite(view->texture()));
    screen->centered = false;
    screen->material = material;
    EXPECT_EQ(at(5, 5), RED);
    EXPECT_EQ(at(35, 5), GREEN);
    auto dark = material->copy();
    dark->set("cold", BLACK);
    auto* other = add(new Square({100, 0, 20, 20}, WHITE));
    other->material = dark;
    EXPECT_EQ(at(105, 5), BLACK);
    EXPECT_EQ(at(5, 5), RED);
}

TEST_F(ImageTest, ViewsAreDrawnBeforeTheSpritesThatShowThem) {
    auto* outer = add(new View);
    auto* shown = outer->add_child(new Sprite);
    shown->centered = false;
    auto* inner = outer->add_child(new View);  // in the tree, it comes after the sprite that shows it
    inner->size = {8, 8};
    inner->clear = GREEN;
    shown->texture = inner->texture();
    auto* screen = add(new Sprite(outer->texture()));
    screen->centered = false;
    EXPECT_EQ(at(4, 4), GREEN);
    inner->update = View::ONCE;
    inner->clear = RED;
    EXPECT_EQ(at(4, 4), RED);
    inner->clear = BLUE;
    EXPECT_EQ(at(4, 4), RED) << "a view that was drawn once keeps its image";
}

TEST_F(ImageTest, TilesCanBeTurnedAndAnimated) {
    Image atlas(16, 8, RED);  // two tiles; the first has a green upper left corner
    atlas.fill({0, 0, 4, 4}, GREEN);
    atlas.fill({8, 0, 8, 8}, BLUE);
    auto* tiles = add(new TileLayer);
    tiles->cell = 8;
    tiles->atlas = Texture::make(atlas);
    struct {
        int turn;
        Cell corner;
    } cases[] = {
        {TileLayer::PLAIN, {1, 1}},
        {TileLayer::FLIP_H, {6, 1}},
        {TileLayer::FLIP_V, {1, 6}},
        {TileLayer::TRANSPOSE, {1, 1}},
        {TileLayer::TRANSPOSE | TileLayer::FLIP_H, {6, 1}},
    };
    for (auto& c : cases) {
        tiles->set({1, 0}, {0, 0}, c.turn);
        EXPECT_EQ(at(8 + c.corner.x, c.corner.y), GREEN) << c.turn;
        EXPECT_EQ(at(8 + 7 - c.corner.x, c.corner.y), RED) << c.turn;
    }
    tiles->set({-3, 5}, {1, 0});  // the tile layer grows to the left and keeps its tiles
    EXPECT_TRUE(tiles->has({1, 0}));
    tiles->animate({0, 0}, 2, 0.5);
    bool seen_blue = false, seen_red = false;
    for (int i = 0; i < 70; i++) {
        Color color = at(12, 6);
        seen_blue = seen_blue || color == BLUE;
        seen_red = seen_red || color == RED;
    }
    EXPECT_TRUE(seen_blue && seen_red);
}

TEST(Screen, ShowsAtLeastTheBaseSize) {
    struct {
        int width, height;
        Vec2 base;
    } cases[] = {
        {1280, 720, {640, 360}},
        {2400, 1080, {800, 360}},
        {1024, 768, {640, 480}},
        {320, 180, {640, 360}},
    };
    for (auto& c : cases) {
        Renderer::get().set_screen(c.width, c.height);
        EXPECT_LT(Renderer::get().base_size().distance_to(c.base), 0.01) << c.width;
        EXPECT_LT(Renderer::get().to_device(Renderer::get().to_base({33, 44})).distance_to({33, 44}), 0.01);
    }
    Renderer::get().set_screen(1280, 720);
}

TEST(Fonts, LinesBreakWhereChineseAllowsIt) {
    // clang-format off
    struct { const char* text; double width; std::vector<std::string> lines; } cases[] = {
        {"夜里会响", 20, {"夜里", "会响"}},
        {"夜里，会响", 20, {"夜", "里，", "会响"}},            // no comma at the start of a line
        {"他说（风）", 30, {"他说", "（风）"}},                // no opening bracket at the end of a line
        {"one two", 30, {"one", "two"}},
        {"一行\n二行", 100, {"一行", "二行"}},
        {"", 100, {""}},
    };
    // clang-format on
    for (auto& c : cases)
        EXPECT_EQ(Font::wrap(c.text, 10, c.width), c.lines) << c.text;
    EXPECT_EQ(Font::fit("很长的名字", 10, 30), "很长…");
    EXPECT_EQ(Font::fit("短", 10, 30), "短");
    EXPECT_FALSE(Font::has_glyph(0x1F600));
}

}  // namespace
