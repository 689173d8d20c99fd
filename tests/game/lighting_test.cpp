#include "game/ground/lighting.h"

#include "game/core/game_feel.h"
#include "game/core/tuning.h"
#include "game/ground/light_source.h"
#include "tests/drawn_test.h"

namespace {

class Plane : public Node2D {
public:
    explicit Plane(Rect area) : _area(area) {}

protected:
    void _draw(Canvas& canvas) override { canvas.rect(_area, {0.5, 0.5, 0.5}); }

private:
    Rect _area;
};

// Grey ground at dusk, with a fire in the middle and, on the right, a node drawn above the darkness.
class LightingTest : public DrawnTest {
protected:
    void furnish() override {
        view->size = {400, 200};
        view->canvas_transform.origin = {-100, -50};  // the camera has moved
        view->add_child(new Plane({0, 0, 600, 300}));
        view->add_child(new Plane({480, 60, 10, 10}))->z = Lighting::OVERLAY_Z + 1;
        fire = LightSource::attach(view, {1, 0.62, 0.25}, 80, 1, 0, {300, 150});
        night = view->add_child(new Lighting);
        night->setup(view);
        night->set_ambient(DUSK);
    }
    // Colour of the ground at that position, relative to its own colour.
    Color at(Vec2 world) {
        App::step();
        App::step();
        Color c = view->read().at(int(world.x) - 100, int(world.y) - 50);
        return {c.r * 2, c.g * 2, c.b * 2};
    }
    static void near(Color is, Color should, const char* where) {
        EXPECT_NEAR(is.r, should.r, 0.02) << where;
        EXPECT_NEAR(is.g, should.g, 0.02) << where;
        EXPECT_NEAR(is.b, should.b, 0.02) << where;
    }

    static constexpr Color DUSK{0.5, 0.4, 0.4};
    static constexpr Vec2 AFAR{120, 70}, BY_THE_FIRE{305, 150}, ABOVE_NIGHT{485, 65};
    Lighting* night = nullptr;
    LightSource* fire = nullptr;
};

TEST_F(LightingTest, FiresLightUpTheDarkness) {
    near(at(AFAR), night->dark(DUSK), "far from the fire");
    EXPECT_LT(night->dark(DUSK).r, DUSK.r);
    near(at(ABOVE_NIGHT), WHITE, "above the night");
    Color warm = at(BY_THE_FIRE);
    EXPECT_TRUE(warm.r > 0.98 && warm.g > 0.85 && warm.b > 0.65 && warm.b < warm.g - 0.05)
        << "by the fire: " << warm.g << " " << warm.b;
    Ref<LightSource> second = LightSource::attach(view, {1, 0.62, 0.25}, 80, 3, 0, {300, 150});
    near(at(BY_THE_FIRE), WHITE, "two fires show the land's own colour, and no more");
    second->free_now();

    fire->hide();
    near(at(BY_THE_FIRE), night->dark(DUSK), "the fire is out");
    fire->show();
    night->fade_to({0.2, 0.2, 0.2}, 0.1);
    for (int i = 0; i < 10; i++)
        App::step();
    near(at(AFAR), night->dark({0.2, 0.2, 0.2}), "a darker hour");
}

TEST_F(LightingTest, SwitchedOffLightingKeepsTheColourOfTheLand) {
    at(AFAR);
    Tuning::set_value("lighting", false);
    near(at(AFAR), DUSK, "afar");
    near(at(BY_THE_FIRE), DUSK, "by the fire");
    night->set_ambient({0.8, 0.7, 0.6});  // ambient light of the next land
    near(at(AFAR), {0.8, 0.7, 0.6}, "another land");
    night->set_ambient({0.05, 0.04, 0.06});
    near(at(AFAR), {0.4, 0.4, 0.4}, "in a very dark land a minimum of light remains");
    fire->always_drawn = true;
    EXPECT_GT(at(BY_THE_FIRE).r, 0.9) << "a light that matters for a rule stays on";
    near(at(AFAR), {0.4, 0.4, 0.4}, "that light only reaches its surroundings");
    fire->hide();
    near(at(BY_THE_FIRE), {0.4, 0.4, 0.4}, "that light is out");
    night->disable_darkness();
    night->fade_to({0.1, 0.1, 0.1}, 0.01);
    near(at(BY_THE_FIRE), WHITE, "no light map");
}

}  // namespace
