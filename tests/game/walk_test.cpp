#include "game/bodies/body_animator.h"
#include "game/bodies/actor_outline.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/fx/on_body/fx_number.h"
#include "game/fx/with_hero.h"
#include "game/ground/lighting.h"
#include "tests/drawn_test.h"
#include "tests/hero_arena.h"

namespace {

// A body that walks towards the camera in a view of its own.
class WalkTest : public DrawnTest {
protected:
    static constexpr int WIDE = 120, HIGH = 120, GROUND = 100;

    void furnish() override {
        view->size = {WIDE, HIGH};
        view->opaque = false;
        view->clear = CLEAR;
    }
    Actor* walker(const std::string& picture, double art_height) {
        auto* body = new Actor;
        body->build_body(Texture::load(picture), art_height, 0);
        body->shadow->hide();
        body->anim->move_ratio = 1;
        body->anim->heading = 0;
        body->set_position({WIDE / 2, GROUND});
        return view->add_child(body);
    }
    // How high the lowest pixel of each half of the body is above the ground.
    std::pair<int, int> feet() {
        Image seen = view->read();
        int up[2] = {GROUND, GROUND};
        for (int y = 0; y < GROUND; y++)
            for (int x = 0; x < WIDE; x++)
                if (seen.alpha(x, y) > 0 && std::abs(x - WIDE / 2) > 1)
                    up[x > WIDE / 2] = GROUND - 1 - y;
        return {up[0], up[1]};
    }
};

TEST_F(WalkTest, FeetAreLiftedInTurn) {
    struct Case {
        std::string picture;
        double height;
        int least;  // px that a foot is lifted at least
    };
    for (const Case& c :
         {Case{ClassDefs::LIST[0].texture(), 26, 2}, Case{MonsterDefs::texture_path("skeleton"), 29, 2},
          Case{MonsterDefs::texture_path("imp"), 20, 1}, Case{MonsterDefs::texture_path("brute"), 48, 2}}) {
        SCOPED_TRACE(c.picture);
        Actor* body = walker(c.picture, c.height);
        int left = 0, right = 0;
        for (int i = 0; i < 60; i++) {  // two full cycles
            App::step();
            auto [a, b] = feet();
            EXPECT_LE(std::min(a, b), 0) << "one foot is always on the ground, " << i;
            left = std::max(left, a);
            right = std::max(right, b);
        }
        EXPECT_GE(left, c.least);
        EXPECT_GE(right, c.least);
        body->queue_free();
        App::step();
    }
}

TEST_F(WalkTest, StandingAnimalIsDrawnWithoutHoles) {
    std::string path = MonsterDefs::texture_path("whitethroat");  // its legs reach up to its back
    Image painted = Image::load(path);
    Actor* body = walker(path, MonsterDefs::defs().dict("whitethroat").num("art_height"));
    body->anim->still = true;
    App::step();
    Image seen = view->read();
    int holes = 0;
    for (int y = 0; y < painted.height(); y++)
        for (int x = 0; x < painted.width(); x++)
            holes += painted.alpha(x, y) > 0 &&
                     seen.alpha(WIDE / 2 - painted.width() / 2 + x, GROUND - painted.height() + y) == 0;
    EXPECT_EQ(holes, 0);
}

TEST(HeroInACrowd, FacesTheCameraUnlessHeWalkedAway) {
    HeroArena arena;
    Texture face = arena.hero->body->texture, back = arena.hero->anim->back;
    ASSERT_TRUE(back);
    struct Case {
        Vec2 way;
        Texture seen;
    };
    for (const Case& c :
         {Case{{0, -1}, back}, Case{{}, back}, Case{{1, -0.2}, face}, Case{{0, -1}, back}, Case{{0, 1}, face}}) {
        arena.hero->input_move = c.way;
        arena.run(0.1);
        EXPECT_EQ(arena.hero->body->texture, c.seen) << c.way.x << ", " << c.way.y;
    }
    arena.hero->input_move = {0, -1};
    arena.run(0.1);
    arena.enemy({0, -20});
    arena.hero->request_skill("attack");
    arena.run(0.15);
    EXPECT_NE(arena.hero->body->texture, back) << "a hero who fights faces the camera";
}

TEST(HeroInACrowd, GetsAVisibleOutline) {
    HeroArena arena;
    ActorOutline* outline = nullptr;
    for (Node* part : arena.hero->bob->children())
        if (auto* found = dynamic_cast<ActorOutline*>(part))
            outline = found;
    ASSERT_TRUE(outline);
    arena.enemy({40, 0});
    arena.run(1);
    EXPECT_FALSE(outline->visible()) << "one enemy doesn't count as a crowd";
    for (int i = 0; i < 8; i++)
        arena.enemy(Vec2::from_angle(i) * 40);
    arena.run(1);
    EXPECT_TRUE(outline->visible());
}

TEST(HeroInACrowd, IsDrawnAboveExplosionsButBelowNumbersAndHisShield) {
    HeroArena arena;
    Combat::fx_air->z = Lighting::OVERLAY_Z + 1;
    Vec2 here = arena.hero->center();
    Node2D* shield = with_hero(Combat::add_air(new Node2D, here));
    Node2D* blast = Combat::add_air(new Node2D, here);
    Combat::damage_text(here, "7", WHITE);
    auto over_him = [&](const Node2D* effect) { return Combat::fx_air->z + effect->z > arena.hero->bob->z; };
    arena.run(0.1);
    EXPECT_TRUE(over_him(blast)) << "a single explosion doesn't hide him";
    for (int i = 0; i < 3; i++)
        Combat::add_air(new Node2D, here);
    arena.run(0.1);
    EXPECT_FALSE(over_him(blast));
    EXPECT_TRUE(over_him(shield));
    EXPECT_TRUE(over_him(Arena::effects<FxNumber>()[0]));
}

}  // namespace
