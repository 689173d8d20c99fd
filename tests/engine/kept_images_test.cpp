#include "engine/canvas/letters.h"
#include "engine/canvas/page_room.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/view.h"
#include "engine/controls/label.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "tests/graphics_test.h"

#include <cstring>

// Tests what the renderer keeps between frames: images in atlas pages, glyphs in their texture, and
// finished draw lists.
namespace {

const Color RED_PIXEL{1, 0, 0}, GREEN_PIXEL{0, 1, 0};

TEST(PageRoomTest, NobodyStandsOnAnotherAndWhatIsLeftIsUsedAgain) {
    struct Stands {
        PageSpot spot;
        int width, height;
    };
    constexpr int SIZE = PageRoom::SIZE;
    PageRoom room;
    std::vector<Stands> all;
    Random random(3);
    for (int i = 0; i < 20000; i++) {
        if (all.size() > 40) {  // more than about one page holds
            size_t gone = size_t(random.whole(0, int(all.size()) - 1));
            room.give_back(all[gone].spot, all[gone].width, all[gone].height);
            all.erase(all.begin() + long(gone));
        }
        Stands now{{}, random.whole(1, 240), random.chance(0.7) ? 80 : random.whole(1, 240)};
        while ((now.spot = room.take(now.width, now.height)).page < 0)
            room.add_page();
        ASSERT_LE(now.spot.x + now.width, SIZE);
        ASSERT_LE(now.spot.y + now.height, SIZE);
        for (const Stands& other : all)
            ASSERT_TRUE(other.spot.page != now.spot.page || other.spot.x >= now.spot.x + now.width ||
                        now.spot.x >= other.spot.x + other.width || other.spot.y >= now.spot.y + now.height ||
                        now.spot.y >= other.spot.y + other.height);
        all.push_back(now);
    }
    EXPECT_LE(room.pages(), 3);
    for (const Stands& one : all)
        room.give_back(one.spot, one.width, one.height);
    EXPECT_GE(room.take(SIZE, SIZE).page, 0) << "an empty page has all its room again";
}

using KeptImages = GraphicsTest;

// Every change that can affect the image triggers a redraw; without a change nothing is drawn.
TEST_F(KeptImages, WhatStandsIsNotDrawnAgainButEveryChangeIsSeen) {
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
        {"a place in the view", [&] { inside->set_position({4, 0}); inside->modulate = GREEN_PIXEL; }},
        {"the view's colour", [&] { inside->hide(); view->clear = GREEN_PIXEL; }},
        {"a picture", [&] { inside->show(); inside->modulate = WHITE; inside->set_position({}); image.fill({0, 0, 8, 8}, WHITE); texture.update(image); }},
        {"a material", [&] { inside->material = tinted; }},
        {"its input", [&] { tinted->set("share", 0.5); }},
        {"its place on the screen", [&] { screen->set_position({2, 2}); }},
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
        EXPECT_NE(std::memcmp(now.bytes(), last.bytes(), size_t(now.width() * now.height() * 4)), 0) << one.what;
        last = now;
    }
    Renderer::get().draw_anew();
    Image anew = Renderer::get().read_screen();
    EXPECT_EQ(std::memcmp(anew.bytes(), last.bytes(), size_t(anew.width() * anew.height() * 4)), 0);
}

// A shader that only mentions time in a comment isn't animated. One that reads the clock is
// redrawn, but at most 20 times a second if nothing else changes.
TEST_F(KeptImages, WhatOnlyFlowsIsDrawnTwentyTimesASecond) {
    auto* item = add(new Sprite(Texture::make(Image(8, 8, WHITE))));
    auto drawn = [item](const char* source) {
        item->material = Material::make({.name = "flows", .source = source});
        Renderer::get().draw_anew();
        int count = 0;
        for (int i = 0; i < 60; i++) {
            Clock::pass(Tree::TICK);
            count += Renderer::get().draw();
        }
        return count;
    };
    EXPECT_EQ(drawn("// white all the time\nvoid fragment(inout vec4 c) {}"), 0);
    EXPECT_NEAR(drawn("void fragment(inout vec4 c) { c.rgb *= fract(time); }"), 20, 1);
}

// The second image takes the place of the first in the atlas page, so only its pixels differ.
TEST_F(KeptImages, APictureIsSeenWhereAnotherStood) {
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

// Images of lands that are no longer used are removed from the atlas. An image that is still in use
// keeps its place and its pixels.
TEST_F(KeptImages, PicturesThatNobodyHoldsGoAndTheOthersStay) {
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
    Image after = seen();
    EXPECT_EQ(std::memcmp(before.bytes(), after.bytes(), size_t(before.width() * before.height() * 4)), 0);
    int lands = 0;
    while (Texture::release_oldest_unused())
        lands++;
    EXPECT_GT(lands, 0) << "the latest images are kept";
    EXPECT_LT(lands, 6) << "the oldest images are removed";
    EXPECT_TRUE(kept->texture);
}

// More large images at once than the pages can hold: no page is added for them, and all are drawn.
TEST_F(KeptImages, LargeOnesWithoutRoomOnAPageAreSeenAllTheSame) {
    std::vector<Sprite*> shown;
    int pages = 0;
    while (shown.size() < 60) {
        for (int i = 0; i < 30; i++) {
            auto* sprite = add(new Sprite(Texture::make(Image(400, 300, i % 2 ? RED_PIXEL : GREEN_PIXEL))));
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
}

// Uses more glyphs than their texture can hold. Visible glyphs stay correct in every frame, also
// while the texture grows, and glyphs that were dropped look the same when they return.
TEST_F(KeptImages, LettersStayAndComeBackAsTheyWere) {
    constexpr int STAYS_Y = 200;  // px
    add(new Label("守夜人", 40, WHITE))->set_position({0, STAYS_Y});
    auto rows = [](const Image& image) {
        return std::string(reinterpret_cast<const char*>(image.bytes()) + STAYS_Y * image.width() * 4,
                           size_t(60 * image.width() * 4));
    };
    auto* label = add(new Label("夜里会响", 40, WHITE));
    Renderer::get().draw_anew();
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
            ASSERT_EQ(rows(Renderer::get().read_screen()), rows(before)) << "line " << lines << ", picture " << i;
        }
    }
    label->set_text("夜里会响");
    for (int i = 0; i < 3; i++)
        App::step();
    Image after = Renderer::get().read_screen();
    EXPECT_EQ(std::memcmp(before.bytes(), after.bytes(), size_t(before.width() * before.height() * 4)), 0);
}

// Damage numbers are drawn at once. Large texts with a thick outline are prepared over several
// frames, because they would cause a hitch.
TEST_F(KeptImages, GreatWordsTakeTheirTime) {
    auto write = [](const std::string& text, double size, double outline) {
        auto* label = add(new Label(text, size, WHITE));
        label->outline = outline;
        App::step();
        return letters::missing();
    };
    EXPECT_FALSE(write("-1234567", 14, 1));
    EXPECT_TRUE(write("你倒下了", 72, 6));
    Renderer::get().draw_anew();
    EXPECT_FALSE(letters::missing());
}

}  // namespace
