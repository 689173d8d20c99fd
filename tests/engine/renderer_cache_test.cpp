#include "engine/canvas/rendering/glyph_sheet.h"
#include "engine/canvas/rendering/page_allocator.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/view.h"
#include "engine/controls/label.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "tests/graphics_test.h"

#include <cstring>

// Tests what the renderer keeps between frames: finished drawings, images on pages, and glyphs on their sheet.
namespace {

const Color RED_PIXEL{1, 0, 0}, GREEN_PIXEL{0, 1, 0};

TEST(PageAllocatorTest, ImagesNeverOverlapAndReleasedSpaceIsReused) {
    struct Placed {
        PagePlace place;
        int width, height;
    };
    constexpr int SIZE = PageAllocator::SIZE;
    PageAllocator pages;
    std::vector<Placed> all;
    Random random(3);
    for (int i = 0; i < 20000; i++) {
        if (all.size() > 40) {  // more than about one page holds
            size_t released = size_t(random.whole(0, int(all.size()) - 1));
            pages.release(all[released].place, all[released].width, all[released].height);
            all.erase(all.begin() + long(released));
        }
        Placed now{{}, random.whole(1, 240), random.chance(0.7) ? 80 : random.whole(1, 240)};
        while ((now.place = pages.take(now.width, now.height)).page < 0)
            pages.add_page();
        ASSERT_LE(now.place.x + now.width, SIZE);
        ASSERT_LE(now.place.y + now.height, SIZE);
        for (const Placed& other : all)
            ASSERT_TRUE(other.place.page != now.place.page || other.place.x >= now.place.x + now.width ||
                        now.place.x >= other.place.x + other.width || other.place.y >= now.place.y + now.height ||
                        now.place.y >= other.place.y + other.height);
        all.push_back(now);
    }
    EXPECT_LE(pages.pages(), 3);
    for (const Placed& one : all)
        pages.release(one.place, one.width, one.height);
    EXPECT_GE(pages.take(SIZE, SIZE).page, 0) << "an empty page has all its space again";
}

class RendererCache : public GraphicsTest {
protected:
    static bool equal(const Image& a, const Image& b) {
        return a.width() == b.width() && a.height() == b.height() &&
               std::memcmp(a.bytes(), b.bytes(), size_t(a.width() * a.height() * 4)) == 0;
    }
};

TEST_F(RendererCache, ScreenIsDrawnAgainOnlyAfterAChange) {
    auto* view = add(new View);
    view->size = {40, 40};
    Image image(8, 8, RED_PIXEL);
    Texture texture = Texture::make(image);
    auto* inside = view->add_child(new Sprite(texture));
    inside->centered = false;
    auto* screen = add(new Sprite(view->texture()));
    screen->centered = false;
    auto tinted = Material::make(
        {.name = "tinted", .source = "uniform float share = 0.8;\nvoid fragment(inout vec4 c) { c.rgb *= share; }"});
    auto clocked = Material::make(
        {.name = "clocked", .source = "void fragment(inout vec4 c) { c.rgb = vec3(fract(time * 7.0)); }"});
    struct {
        const char* what;
        std::function<void()> change;
        // clang-format off
    } changes[] = {
        {"a position in the view", [&] { inside->set_position({4, 0}); inside->modulate = GREEN_PIXEL; }},
        {"the view's colour", [&] { inside->hide(); view->clear = GREEN_PIXEL; }},
        {"an image", [&] { inside->show(); inside->modulate = WHITE; inside->set_position({}); image.fill({0, 0, 8, 8}, WHITE); texture.update(image); }},
        {"a material", [&] { inside->material = tinted; }},
        {"its input", [&] { tinted->set("share", 0.5); }},
        {"a position on the screen", [&] { screen->set_position({2, 2}); }},
        {"the clock", [&] { inside->material = clocked; }},
    };
    // clang-format on
    Image last = seen();
    for (auto& one : changes) {
        tree().paused = true;  // stops the clock of materials
        App::step();
        EXPECT_FALSE(Renderer::get().draw()) << "before " << one.what;
        tree().paused = false;
        one.change();
        Image now = seen();
        EXPECT_FALSE(equal(now, last)) << one.what;
        last = now;
    }
    Renderer::get().draw_completely();
    EXPECT_TRUE(equal(Renderer::get().read_screen(), last)) << "no change was missed";
}

// A shader that only mentions time in a comment isn't animated.
TEST_F(RendererCache, AnimatedMaterialsAreDrawnTwentyTimesASecond) {
    auto* item = add(new Sprite(Texture::make(Image(8, 8, WHITE))));
    auto drawn = [item](const char* source) {
        item->material = Material::make({.name = "flows", .source = source});
        Renderer::get().draw_completely();
        int count = 0;
        for (int i = 0; i < 60; i++) {
            Clock::advance(Tree::TICK);
            count += Renderer::get().draw();
        }
        return count;
    };
    EXPECT_EQ(drawn("// white all the time\nvoid fragment(inout vec4 c) {}"), 0);
    EXPECT_NEAR(drawn("void fragment(inout vec4 c) { c.rgb *= fract(time); }"), 20, 1);
}

// The second image takes the place of the first on the page. The vertices are the same; only the pixels differ.
TEST_F(RendererCache, NewImageIsDrawnAfterItReplacedAnotherOnItsPage) {
    struct Painted : Node2D {
        explicit Painted(Color color) : color(color) {}
        void _draw(Canvas& canvas) override {
            canvas.region(Texture::make(Image(8, 8, color)), {{}, {8, 8}}, {{}, {8, 8}});
        }
        Color color;
    };
    auto* first = add(new Painted(RED_PIXEL));
    EXPECT_EQ(seen().at(5, 5), RED_PIXEL);
    first->free_now();
    add(new Painted(GREEN_PIXEL));
    EXPECT_EQ(seen().at(5, 5), GREEN_PIXEL);
}

// Eight scenes, each with images of its own, and one image that is always used.
TEST_F(RendererCache, OnlyUnusedImagesAreReleased) {
    const std::string folder = "assets/icons/items/";
    std::vector<std::string> names = files::list(folder);
    if (names.size() < 100)
        GTEST_SKIP() << "the images haven't been built";
    auto* kept = add(new Sprite(folder + names[0]));
    kept->set_position({100, 100});
    Image before = seen();
    for (int scene = 0; scene < 8; scene++) {
        auto* land = add(new Node2D);
        for (size_t i = 1; i < 60; i++)
            land->add_child(new Sprite(folder + names[(size_t(scene) * 40 + i) % names.size()]))
                ->set_position({300 + i, 200});
        seen();
        land->free_now();
        Texture::change_scene();
    }
    EXPECT_TRUE(equal(seen(), before));
    int lands = 0;
    while (Texture::release_oldest_unused())
        lands++;
    EXPECT_GT(lands, 0) << "the latest images are kept";
    EXPECT_LT(lands, 6) << "the oldest images are removed";
    EXPECT_TRUE(kept->texture);
}

// Draws more large images at once than the pages can hold. No page is added for them.
TEST_F(RendererCache, ImagesAreDrawnWhenThePagesAreFull) {
    std::vector<Sprite*> shown;
    int pages = 0;
    while (shown.size() < 60) {
        for (int i = 0; i < 30; i++) {
            auto* sprite = add(new Sprite(Texture::make(Image(1000, 250, i % 2 ? RED_PIXEL : GREEN_PIXEL))));
            sprite->region = {50, 50, 10, 10};
            sprite->set_position({20 + 20 * i, shown.size() < 30 ? 100 : 200});
            shown.push_back(sprite);
        }
        Image screen = seen();
        for (size_t i = 0; i < shown.size(); i++) {
            Vec2 at = Renderer::get().to_device(shown[i]->position());
            EXPECT_EQ(screen.at(int(at.x), int(at.y)), i % 2 ? RED_PIXEL : GREEN_PIXEL) << i;
        }
        int now = Renderer::get().figures().pages;
        EXPECT_TRUE(!pages || now == pages) << now;
        pages = now;
    }
    // Small circles are drawn with an image, too. Here it finds no place on a page.
    struct Circle : Node2D {
        void _draw(Canvas& canvas) override { canvas.circle({}, 20, WHITE); }
    };
    add(new Circle)->set_position({300, 300});
    EXPECT_EQ(seen().at(300, 300), WHITE);
    EXPECT_EQ(seen().at(317, 317), BLACK);
}

// Uses more glyphs than the sheet can hold. A text that stays looks the same in every frame, and so does one that comes
// back after its glyphs were removed.
TEST_F(RendererCache, GlyphsLookTheSameWhenTheirSheetIsFull) {
    constexpr int Y = 200;  // px, position of the text that stays
    add(new Label("守夜人", 40, WHITE))->set_position({0, Y});
    auto rows = [](const Image& image) {
        return std::string(reinterpret_cast<const char*>(image.bytes()) + Y * image.width() * 4,
                           size_t(60 * image.width() * 4));
    };
    auto* label = add(new Label("夜里会响", 40, WHITE));
    Renderer::get().draw_completely();
    Image before = Renderer::get().read_screen();
    int lines = 0;
    for (uint32_t first = 0x4e00; first < 0x4e00 + 6000; first += 30, lines++) {
        std::string text;
        for (uint32_t c = first; c < first + 30; c++)
            text += text::from_character(c);
        label->set_text(text);
        label->set_font_size(40);
        for (int i = 0; i < 4; i++) {
            App::step();
            ASSERT_EQ(rows(Renderer::get().read_screen()), rows(before)) << "line " << lines << ", frame " << i;
        }
    }
    label->set_text("夜里会响");
    for (int i = 0; i < 3; i++)
        App::step();
    EXPECT_TRUE(equal(Renderer::get().read_screen(), before));
}

// Damage numbers appear at once. Large texts with a thick outline take so long to render that a frame would be late.
TEST_F(RendererCache, LargeTextsAreRenderedOverSeveralFrames) {
    auto write = [](const std::string& text, double size, double outline) {
        auto* label = add(new Label(text, size, WHITE));
        label->outline = outline;
        App::step();
        return glyph_sheet::is_incomplete();
    };
    EXPECT_FALSE(write("-1234567", 14, 1));
    EXPECT_TRUE(write("你倒下了", 72, 6));
    Renderer::get().draw_completely();
    EXPECT_FALSE(glyph_sheet::is_incomplete());
}

}  // namespace
