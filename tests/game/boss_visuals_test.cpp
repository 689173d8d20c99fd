#include "engine/canvas/renderer.h"
#include "engine/canvas/layer.h"
#include "game/actors/monsters/act7/berserker/spirit_body.h"
#include "game/actors/monsters/act7/brood/brood_body.h"
#include "game/actors/monsters/act7/eye/eye_madness.h"
#include "game/actors/monsters/act7/shadow/shadow_body.h"
#include "game/actors/monsters/act7/water/water_body.h"
#include "game/actors/player/player.h"
#include "game/bodies/actor.h"
#include "game/bodies/body_animator.h"
#include "game/world/lands/stages/hall_darkness.h"
#include "game/world/lands/stages/smoulder.h"
#include "tests/drawn_test.h"

namespace {

// A grey floor on which things are drawn with real graphics.
class BossVisuals : public DrawnTest {
protected:
    void furnish() override {
        view->size = {400, 300};
        view->clear = GREY;
    }
    Image look() {
        App::step();
        App::step();
        return view->read();
    }
    static constexpr Color GREY{0.5, 0.5, 0.5};
};

// The floor is fully visible near a burning brazier, partly at the edge of its light and around the hero, and almost
// invisible elsewhere.
TEST_F(BossVisuals, ShadowHallIsDarkExceptNearLights) {
    auto dark = view->add_child(new HallDarkness);
    dark->size = {400, 300};
    dark->hero = {300, 200};
    dark->lights = {{{100, 100}}, {{300, 60}, 0}};
    struct Case {
        const char* where;
        Vec2 at;
        double tide, shown;  // share of the floor's own brightness
    };
    for (const Case& c : std::vector<Case>{
             {"by the fire", {110, 100}, 0, 1},
             {"at its rim", {178, 100}, 0, 0.54},
             {"too far above it, as lights are flat", {100, 20}, 0, 0.11},
             {"by the fire that is out", {300, 60}, 0, 0.11},
             {"before the hero", {304, 200}, 0, 0.55},
             {"a step from him", {324, 200}, 0, 0.33},
             {"a step from him, at high tide", {324, 200}, 1, 0.05},
         }) {
        dark->tide = c.tide;
        EXPECT_NEAR(look().at(int(c.at.x), int(c.at.y)).g / GREY.g, c.shown, 0.04) << c.where;
    }
}

// How much of a body is visible while it appears or disappears.
TEST_F(BossVisuals, MaterialsShowTheRightShareOfABody) {
    Texture art = Texture::make(Image(40, 60, Color::hex(0x2a627a))),
            flow = Texture::make(Image(40, 60, Color(0, 0, 1)));
    struct Case {
        const char* what;
        Material::Shared material;
        Id input;
        double value, least, most;  // share of the image that is visible
    };
    for (const Case& c : std::vector<Case>{
             {"all water", water_body(flow), "solidity", 1, 0.95, 1.05},
             {"half poured out", water_body(flow), "solidity", 0.5, 0.1, 0.9},
             {"a wet spot", water_body(flow), "solidity", 0, 0, 0.09},
             {"a shadow", shadow_body(), "burn", 0, 0.6, 1.4},
             {"burnt", shadow_body(), "burn", 1, 0, 0.01},
             {"under the floor", brood_body(), "rise", 0, 0, 0.01},
             {"out of it", brood_body(), "rise", 1, 0.95, 1.2},
             {"run out", brood_body(), "collapse", 1, 0, 0.15},
             {"a man", spirit_body(), "strength", 0, 1, 1},
             {"in flames", spirit_body(), "strength", 1, 1.1, 2},
         }) {
        auto body = view->add_child(new Actor);
        body->build_body(art, 60, 0);
        body->set_position({200, 200});
        body->anim->still = true;
        body->body->material = c.material;
        body->body->set_input(c.input, c.value);
        c.material->set(c.input, c.value);
        Image seen = look();
        int count = 0;
        for (int y = 0; y < seen.height(); y++)
            for (int x = 0; x < seen.width(); x++)
                count += std::abs(seen.at(x, y).r - GREY.r) > 0.02 || std::abs(seen.at(x, y).b - GREY.b) > 0.02;
        double share = count / (40.0 * 60);
        EXPECT_GE(share, c.least) << c.what;
        EXPECT_LE(share, c.most) << c.what;
        body->free_now();
    }
}

// `smoulder_material` changes the red embers, but not the brown soil between them.
TEST_F(BossVisuals, OnlyEmbersSmoulder) {
    Image ground(64, 64, Color::hex(0xb02a1c));
    ground.fill({0, 0, 64, 32}, Color::hex(0x8a5534));
    auto sprite = view->add_child(new Sprite(Texture::make(ground)));
    sprite->centered = false;
    sprite->material = smoulder_material();
    Image seen = look();
    int changed[2] = {};
    for (int y = 0; y < 64; y++)
        for (int x = 0; x < 64; x++)
            changed[y / 32] += std::abs(seen.at(x, y).r - ground.at(x, y).r) > 0.02;
    EXPECT_EQ(changed[0], 0);
    EXPECT_GT(changed[1], 500);
}

// A second madness doesn't add a second effect. The effect ends with the hero's madness.
TEST_F(BossVisuals, MadnessDistortsTheScreenUntilItEnds) {
    auto layer = tree().root()->add_child(new Layer(1));
    struct Post : Node2D {
        void _draw(Canvas& canvas) override { canvas.rect({300, 0, 40, 360}, WHITE); }
    };
    layer->add_child(new Post);
    auto hero = view->add_child(new Player);
    auto bent = [] {  // rows in which the left edge of the post is displaced
        Image seen = Renderer::get().read_screen();
        int rows = 0;
        for (int y = 1; y < seen.height(); y += 6)
            rows += seen.at(596, y).g > 0.5 || seen.at(604, y).g < 0.5;
        return rows;
    };
    hero->madness_left = 1;
    EyeMadness::start(hero, 0.6);
    EyeMadness* first = EyeMadness::current.get();
    EyeMadness::start(hero, 0.6);
    EXPECT_EQ(EyeMadness::current.get(), first);
    auto pass = [](int frames) {
        for (; frames > 0; frames--) {
            App::draws = frames == 1;
            App::step();
        }
    };
    pass(30);
    EXPECT_GT(bent(), 40);
    pass(40);
    EXPECT_FALSE(EyeMadness::current);
    EXPECT_EQ(bent(), 0);
}

}  // namespace
