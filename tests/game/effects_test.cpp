#include "game/combat/blood_pool.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/on_ground/fx_liquid.h"
#include "tests/arena.h"
#include "tools/effect_list.h"

#include "engine/tree/tree.h"
#include "game/core/tuning.h"

#include <gtest/gtest.h>

namespace {

Actor* body(Arena& arena, Vec2 at) {
    auto* actor = new Actor;
    actor->build_body(Texture::make(Image(20, 30, WHITE)), 28, 14);
    return arena.place(actor, at);
}

FxSheet* sheet(int frames, double fps) {
    return FxSheet::spawn(Texture::make(Image(frames * 8, 8, WHITE)), frames, {}, false, fps);
}

// The frames up to the peak are fast, the peak frame is held, and the rest are slow.
TEST(Effects, SlowDownAfterTheirPeakFrame) {
    Arena arena;
    struct Case {
        int frames, peak;
        double hold, tail, seconds;
        std::vector<std::pair<double, int>> shown;  // s → expected frame
    };
    for (const Case& c : std::vector<Case>{
             {4, -1, 0, 1, 0.267, {{0.01, 0}, {0.07, 1}, {0.26, 3}}},
             {6, 1, 0, 2.2, 0.72, {{0.13, 1}, {0.14, 2}, {0.279, 2}, {0.281, 3}}},
             {5, 1, 0.3, 2, 0.833, {{0.14, 1}, {0.43, 1}, {0.44, 2}, {0.58, 3}}},
         }) {
        FxSheet* fx = sheet(c.frames, 15);
        fx->peak = c.peak;
        fx->peak_hold = c.hold;
        fx->tail = c.tail;
        EXPECT_NEAR(fx->play_seconds(), c.seconds, 0.001);
        for (auto [t, frame] : c.shown)
            EXPECT_EQ(fx->frame_at(t), frame) << t << " s of " << c.frames << " frames";
        Ref<FxSheet> alive = fx;
        arena.run(c.seconds - 0.03);
        EXPECT_TRUE(alive);
        arena.run(0.06);
        EXPECT_FALSE(alive);
    }
}

// The number, flash, sparks and light of a hit are all visible in the next frame.
TEST(Effects, HitIsVisibleInTheNextFrame) {
    Arena arena;
    Actor* actor = body(arena, {200, 200});
    Vec2 body_at = actor->position();
    actor->take_damage({12, false, {180, 200}});
    actor->knockback({1, 0}, 20);
    FxArt::melee_hit(actor, {1, 0}, true);
    actor->move_with({}, Tree::TICK);
    arena.step();
    EXPECT_EQ(arena.effects<FxNumber>().size(), 1u);
    EXPECT_GT(actor->body->input("flash"), 0);
    EXPECT_GT(actor->position().x, body_at.x);
    EXPECT_FALSE(arena.effects<FxBits>().empty());
    ASSERT_FALSE(arena.effects<FxLight>().empty());
    for (FxSheet* sheet : arena.effects<FxSheet>())
        EXPECT_EQ(sheet->visible(), sheet->delay <= 0);
}

TEST(Effects, DamageNumbersThatAppearTogetherDontOverlap) {
    Arena arena;
    for (const char* text : {"190", "7", "290"})
        FxNumber::show({200, 200}, text, false, WHITE);
    arena.run(Tree::TICK);
    std::vector<float> rows;
    for (FxNumber* number : arena.effects<FxNumber>())
        rows.push_back(number->position().y);
    std::sort(rows.begin(), rows.end());
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_GE(rows[1] - rows[0], 10);
    EXPECT_GE(rows[2] - rows[1], 10);
}

// A whole pack is hit at once. A number that is moved too far away could belong to any of the monsters.
TEST(Effects, DamageNumbersStayNearTheirMonster) {
    Arena arena;
    std::map<std::string, Vec2> struck;
    for (int i = 0; i < 16; i++) {
        std::string text = std::to_string(100 + i);
        struck[text] = Vec2(200, 200) + Vec2::from_angle(i * 2.4) * (8 + 9 * std::sqrt(i));
        FxNumber::show(struck[text], text, false, WHITE);
    }
    arena.run(0.1);
    int read = 0;
    for (FxNumber* number : arena.effects<FxNumber>())
        if (number->modulate.a > 0.5) {
            read++;
            EXPECT_LT(number->position().distance_to(struck[number->text]), 100) << number->text;
        }
    EXPECT_GE(read, 12);
}

// A new number moves up to avoid others, but not above all that are already rising.
TEST(Effects, NewDamageNumberStaysBelowRisingOnes) {
    for (double from : {226, 230, 234}) {
        Arena arena;
        for (double y : {200, 214, 228, 242})
            FxNumber::show({200, y}, "51", false, WHITE);
        arena.run(0.3);
        FxNumber::show({200, from}, "68", true, WHITE);
        arena.run(0.1);
        EXPECT_GT(arena.effects<FxNumber>().back()->position().y, from - 30);
    }
}

// The edges of all pools are drawn below all pools. An edge on top of a neighbouring pool would look like a ridge.
TEST(Effects, OverlappingPoolsLookLikeOne) {
    Arena arena;
    for (double x : {200.0, 230.0}) {
        auto* pool = new BloodPool;
        pool->poison = true;
        pool->duration = 1;
        Combat::add_ground(pool, {x, 200});
        arena.run(0.2);
    }
    std::vector<Node*> from_below = Combat::fx_ground->children_copy();
    ASSERT_EQ(from_below.size(), 4u);
    for (size_t i = 0; i < 4; i++)
        EXPECT_EQ(dynamic_cast<FxLiquid*>(from_below[i]) != nullptr, i < 2)
            << "the edge of a pool covers the surface of another";
    arena.run(1.2);
    EXPECT_TRUE(Combat::fx_ground->children().empty());
}

TEST(Effects, FollowTheirActorAndEndWithIt) {
    Arena arena;
    Actor* actor = body(arena, {200, 200});
    Ref<FxSheet> whirl = FxArt::whirl(actor);
    FxLight* light = FxArt::follow(actor, "fire", 40);
    Ref<FxLight> shine = light;
    actor->set_position({300, 260});
    arena.step();
    EXPECT_EQ(whirl->global_position(), Vec2(300, 251));
    actor->queue_free();
    arena.step(2);
    EXPECT_FALSE(whirl);
    EXPECT_TRUE(shine) << "a light fades out first";
    arena.run(0.3);
    EXPECT_FALSE(shine);
}

// A level can be played for hours, so every effect must end by itself, even if its bodies are freed meanwhile.
TEST(Effects, AllEndByThemselves) {
    for (bool orphaned : {false, true}) {
        Arena arena;
        FxAtmos::setup();
        arena.run(0.2);
        int before = Combat::fx_ground->child_count() + Combat::fx_air->child_count();
        for (const EffectRecipe& recipe : effect_list()) {
            EffectStage stage{body(arena, {200, 200}), body(arena, {280, 200}), {240, 200}};
            recipe.play(stage);
            arena.step(2);
            arena.draw();
            if (orphaned) {
                stage.hero->queue_free();
                stage.target->queue_free();
            } else if (std::string(recipe.name) == "whirl") {  // it continues until it is stopped
                for (Fx* fx : arena.effects<Fx>())
                    fx->queue_free();
            }
        }
        arena.run(16);
        arena.draw();
        EXPECT_EQ(Combat::fx_ground->child_count() + Combat::fx_air->child_count(), before);
        EXPECT_EQ(FxAtmos::live(), 0);
    }
}

TEST(Effects, ParticlesStayWithinTheirLimits) {
    Arena arena;
    FxAtmos::setup();
    FxAtmos::Emit air = FxAtmos::make({100, 100}, true);
    auto emit = [&](int count) {
        for (int i = 0; i < count; i++)
            air.add(FxAtmos::DOT, {}, {}, 1, 1, 1, FxAtmos::EMBER);
    };
    emit(156);
    EXPECT_EQ(FxAtmos::n(10), 10);
    emit(52);
    EXPECT_EQ(FxAtmos::n(10), 5);
    emit(500);
    EXPECT_EQ(FxAtmos::live(), FxAtmos::BUDGET);
    EXPECT_EQ(FxAtmos::n(10), 0);
    FxAtmos::layer(true, false)->clear();
    EXPECT_EQ(FxAtmos::live(), 0);
    emit(3);
    Combat::fx_air->queue_free();  // the world is rebuilt
    arena.step();
    EXPECT_EQ(FxAtmos::live(), 0);
    emit(3);
    EXPECT_EQ(FxAtmos::live(), 0);

    int bright = 0, spare = 0;
    for (int frame = 0; frame < 2; frame++, arena.step())
        for (int i = 0; i < 9; i++) {
            bright += FxLib::bright_budget();
            spare += FxAtmos::spare();
        }
    EXPECT_EQ(bright, 2 * FxLib::BRIGHT_PER_FRAME);
    EXPECT_EQ(spare, 2 * FxAtmos::SPARE_PER_FRAME);

    Tuning::set_value("fx_intensity", 0.5);
    EXPECT_EQ(FxLib::n(3), 2);
    EXPECT_EQ(FxLib::n(0), 1);
}

// A new light may end the oldest flash, but not the light of a projectile that is still flying.
TEST(Effects, NewLightEndsTheOldestFlash) {
    Arena arena;
    Ref<FxLight> shot = FxArt::hold_light({}, "fire", 40, 1, 5), oldest = FxArt::flash({}, "fire", 40);
    for (int i = 0; i < FxLight::MAX - 1; i++)
        FxArt::flash({}, "cold", 40);
    EXPECT_EQ(int(FxLight::live().size()), FxLight::MAX);
    arena.step();
    EXPECT_TRUE(shot);
    EXPECT_FALSE(oldest);
}

}  // namespace
