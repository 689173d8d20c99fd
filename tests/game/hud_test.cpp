#include "engine/controls/layout.h"
#include "engine/canvas/layer.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/settings.h"
#include "game/ui/hud/hud.h"
#include "tests/hero_arena.h"

#include "engine/app/app.h"
#include "engine/app/driver.h"
#include "engine/canvas/renderer.h"
#include "engine/input/keys.h"
#include "engine/tree/tree.h"
#include "game/core/skill_slots.h"
#include "game/core/tuning.h"
#include "game/fx/on_body/fx_number.h"
#include "game/fx/pixel_font.h"
#include "game/input/input_actions.h"
#include "game/items/items.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/dummy_meter.h"
#include "game/ui/hud/loot_labels.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/npc_labels.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/sealed_chest.h"
#include "game/world/things/town_npc.h"

#include <gtest/gtest.h>

#include <map>

namespace {

// A skill that only counts its uses.
class Probe : public Skill {
public:
    using Skill::Skill;
    AimShape shape;
    bool by_drag = false;
    double cooldown = 0;
    int begun = 0;
    SkillAim last;
    double current_cooldown() const override { return cooldown; }
    double price() const override { return 0; }
    double full_time() const override { return 0.1; }
    AimShape aim_shape(SkillAim) const override { return shape; }
    bool aims_by_drag() const override { return by_drag; }

protected:
    void _begin(SkillAim aim) override {
        begun++;
        last = aim;
    }
    void _update(double) override {
        if (aim == HOLD ? !player->is_held(id) : time >= 0.1)
            finish();
    }
};

// The controls of the game above an empty field, with functions for up to ten fingers.
struct Controls : HeroArena {
    Controls() {
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        Layout::reset();
        InputActions::ensure_defaults();
        view = tree().root()->add_child(new View);
        hud = tree().root()->add_child(new Hud);
        hud->bind(hero, view);
        hud->set_map(&map);
        hud->toast_shown.connect(hud, [this](const std::string& text) { said = text; });
        play(2);
    }
    ~Controls() { Keys::release_all(); }
    Probe* learn(Id id, int slot, Skill::Aim aim, double cooldown = 5) {
        auto made = std::make_unique<Probe>(hero, id);
        Probe* probe = made.get();
        probe->aim = aim;
        probe->cooldown = cooldown;
        std::erase_if(hero->skills, [id](auto& old) { return old->id == id; });
        hero->skills.push_back(std::move(made));
        teach(id);
        SkillSlots::assign(slot, id);
        play(2);
        return probe;
    }
    void play(int frames = 1) {
        for (int i = 0; i < frames; i++) {
            step();
            Layout::update();
        }
    }
    void finger(InputEvent::Kind kind, int number, Vec2 at) {
        App::input({.kind = kind, .finger = number, .position = at});
    }
    void down(int number, Vec2 at) { finger(InputEvent::TOUCH_DOWN, number, at); }
    void move(int number, Vec2 at) { finger(InputEvent::TOUCH_MOVE, number, at); }
    void up(int number, Vec2 at = {}) { finger(InputEvent::TOUCH_UP, number, at); }
    void key(Id name, bool pressed = true) {
        App::input({.kind = pressed ? InputEvent::KEY_DOWN : InputEvent::KEY_UP, .key = name});
    }
    Vec2 slot(int i) { return hud->slot_btn(i)->center_global(); }
    bool at_rest() {
        for (int i = 0; i < SkillSlots::COUNT; i++)
            if (hud->slot_btn(i)->held || hud->slot_btn(i)->release_cast || hud->slot_btn(i)->drag_vec->length() > 0)
                return false;
        return !hud->joystick->active && hud->joystick->value == Vec2() && !hero->aim_preview && hero->held.empty();
    }

    View* view;
    Hud* hud;
    std::string said;
};

// On a desktop, pressing the mouse on the land attacks in that direction until it is released,
// except in a peaceful town.
TEST(Hud, MouseButtonAttacksTowardsThePointer) {
    Controls c;
    auto mouse = [&c](InputEvent::Kind kind, Vec2 at) {
        App::input({.kind = kind, .finger = 0, .position = at, .from_mouse = true});
        c.play();
    };
    Vec2 middle = c.view->to_screen(c.hero->center());
    mouse(InputEvent::TOUCH_DOWN, middle + Vec2(0, -90));
    ASSERT_TRUE(c.hero->held_aim.contains(c.hero->basic->id));
    EXPECT_LT(c.hero->held_aim[c.hero->basic->id].y, -0.9);
    mouse(InputEvent::TOUCH_MOVE, middle + Vec2(90, 0));
    EXPECT_GT(c.hero->held_aim[c.hero->basic->id].x, 0.9);
    mouse(InputEvent::TOUCH_UP, middle + Vec2(90, 0));
    c.play();
    EXPECT_TRUE(c.at_rest());
    c.land.town = true;
    mouse(InputEvent::TOUCH_DOWN, middle + Vec2(0, -90));
    EXPECT_TRUE(c.at_rest());
    c.land.town = false;
}

// Escape first closes what is open (the map, or a question shown during a fight), and otherwise
// opens the menu. No other key opens anything while something is open.
TEST(Hud, EscapeClosesWhatIsOpenOrOpensTheMenu) {
    Controls c;
    int menus = 0, bags = 0;
    c.hud->bag_pressed.connect(c.hud, [&bags] { bags++; });
    c.hud->menu_pressed.connect(c.hud, [&menus] { menus++; });
    c.key("escape");
    EXPECT_EQ(menus, 1);
    int closes = 0;
    tree().notice.connect(c.hud, [&closes](Notice notice) { closes += notice == Notice::BACK; });
    c.hud->toggle_big_map();
    c.play();
    c.key("escape");
    EXPECT_EQ(menus, 1);
    EXPECT_EQ(closes, 1);

    c.hud->toggle_big_map();
    Control* question = UiKit::confirm(c.hud, "再刷一次？", nullptr);
    c.hud->blockers.push_back(question);
    c.play();
    c.key("b");
    c.key("m");
    EXPECT_FALSE(c.hud->big_map->visible());
    c.key("escape");
    EXPECT_EQ(menus, 1);
    EXPECT_EQ(bags, 0);
    EXPECT_EQ(closes, 2);
    question->free_now();
    c.key("b");
    EXPECT_EQ(bags, 1);
}

// What a press, a drag and a release do for each kind of skill.
TEST(Hud, SkillButtonsWorkByTapDragAndHold) {
    struct Case {
        const char* what;
        Skill::Aim aim;
        AimShape::Kind shape;
        bool by_drag;
        double cooldown;
        double drag;          // px to the right
        int at_press, after;  // number of uses
        double aimed;         // length of its aim; less than 0: not aimed
    };
    const Case CASES[] = {
        {"a plain tap", Skill::TAP, AimShape::CONE, false, 5, 0, 1, 1, -1},
        {"round the hero, on release", Skill::TAP, AimShape::SELF, false, 5, 60, 0, 1, -1},
        {"aimed by drag, tapped", Skill::TAP, AimShape::LANE, true, 5, 9, 0, 1, -1},
        {"aimed by drag", Skill::TAP, AimShape::LANE, true, 5, 35, 0, 1, 0.5},
        {"a point, tapped", Skill::POINT, AimShape::RING, true, 5, 9, 0, 1, -1},
        {"a point, half way", Skill::POINT, AimShape::RING, true, 5, 35, 0, 1, 0.5},
        {"a point, far beyond", Skill::POINT, AimShape::RING, true, 5, 200, 0, 1, 1},
        {"a direction", Skill::DIRECTION, AimShape::LANE, true, 5, 70, 0, 1, 1},
        {"held, from the press on", Skill::HOLD, AimShape::SELF, false, 0, 0, 1, 1, -1},
    };
    for (const Case& c : CASES) {
        Controls c_;
        Probe* skill = c_.learn("leap", 1, c.aim, c.cooldown);
        skill->shape.kind = c.shape;
        skill->by_drag = c.by_drag;
        c_.down(3, c_.slot(1));
        c_.play(3);
        EXPECT_EQ(skill->begun, c.at_press) << c.what;
        if (c.drag > 0)
            c_.move(3, c_.slot(1) + Vec2(c.drag, 0));
        c_.play(2);
        c_.up(3);
        c_.play(3);
        EXPECT_EQ(skill->begun, c.after) << c.what;
        EXPECT_NEAR(skill->last ? skill->last->x : -1, c.aimed, 1e-5) << c.what;
        EXPECT_TRUE(c_.at_rest()) << c.what;
    }
}

// Even a tap that begins and ends between two frames, or during a hit stop, must count.
TEST(Hud, VeryShortTapsCount) {
    Controls c;
    Probe* hold = c.learn("slam", 2, Skill::HOLD, 0);
    for (int slot : {2, 0}) {
        c.down(0, c.slot(slot));
        c.up(0);
        c.play(3);
    }
    EXPECT_EQ(hold->begun, 1);
    EXPECT_FALSE(hold->active);
    EXPECT_EQ(c.hero->action, c.hero->basic);
}

TEST(Hud, AreaOfASkillIsShownWhileItsButtonIsHeld) {
    Controls c;
    Probe* round = c.learn("leap", 1, Skill::TAP);
    round->shape.kind = AimShape::SELF;
    c.down(0, c.slot(1));
    c.play(13);
    EXPECT_FALSE(c.hero->aim_preview) << "a short press shows nothing";
    c.play(5);
    EXPECT_EQ(c.hero->aim_preview.skill, "leap"_id);
    App::notice(Notice::FOCUS_LOST);
    c.play(3);
    EXPECT_TRUE(c.at_rest());
    EXPECT_EQ(round->begun, 0) << "a drag that is cancelled casts nothing";

    Probe* free = c.learn("slam", 2, Skill::TAP, 0);
    free->by_drag = true;
    c.down(0, c.slot(2));
    c.move(0, c.slot(2) + Vec2(15, 0));
    c.play(2);
    EXPECT_TRUE(c.hero->held_aim.empty());
    c.move(0, c.slot(2) + Vec2(16, 0));
    c.play(2);
    EXPECT_EQ(c.hero->held_aim.size(), 1u);
}

// The attack button can hold any skill. If that skill can't be used, the button does the normal attack.
TEST(Hud, AttackButtonUsesTheNormalAttackIfItsSkillIsntReady) {
    Controls c;
    Probe* slow = c.learn("leap", 0, Skill::TAP);
    slow->cd_left = 0.3;
    c.down(0, c.slot(0));
    c.play(30);
    EXPECT_EQ(c.hero->held, std::vector<Id>{c.hero->basic->id}) << "this continues even when the skill is ready again";
    EXPECT_EQ(slow->begun, 0);
    c.up(0);
    c.play(60);
    c.down(0, c.slot(0));
    c.play(2);
    EXPECT_EQ(slow->begun, 1);
}

TEST(Hud, EachFingerControlsItsOwnButton) {
    Controls c;
    Probe* point = c.learn("leap", 1, Skill::POINT);
    Vec2 stick = c.hud->joystick->home;
    Vec2 tapped = NOWHERE;
    c.hud->world_tapped.connect(c.hud, [&](Vec2 at) { tapped = at; });

    c.down(0, stick + Vec2(40, 0));
    c.down(1, c.slot(1));
    c.down(2, stick);
    c.play();
    EXPECT_GT(c.hero->input_move.x, 0.8);
    EXPECT_TRUE(c.hero->aim_preview);
    EXPECT_TRUE(tapped.finite()) << "the stick is already in use, so another touch there is a tap on the land";

    c.down(1, {320, 100});  // its release event got lost
    c.play(2);
    EXPECT_EQ(point->begun, 0);
    EXPECT_FALSE(c.hero->aim_preview);
    EXPECT_TRUE(c.hud->joystick->active);
    c.up(0);
    c.play();
    EXPECT_EQ(c.hero->input_move, Vec2());
}

// Two thumbs alternate on a button, and the second touches it before the first is lifted.
TEST(Hud, ButtonIsHeldWhileAnyFingerIsOnIt) {
    Controls c;
    std::vector<Id> strikes{c.hero->basic->id};
    c.down(0, c.slot(0) - Vec2(12, 0));
    c.play(2);
    c.down(1, c.slot(0) + Vec2(12, 0));
    c.move(0, c.slot(0) - Vec2(13, 0));
    c.play(2);
    EXPECT_TRUE(c.hero->held_aim.empty()) << "no button is being dragged";
    c.up(0);
    c.play(2);
    EXPECT_EQ(c.hero->held, strikes);
    c.up(1);
    c.play(2);
    EXPECT_TRUE(c.at_rest());
}

// A double tap closes a window above the attack button. Its second half is ignored, and later taps attack.
TEST(Hud, DoubleTapThatClosesAWindowDoesntAttack) {
    Controls c;
    Vec2 at = c.slot(0);
    auto* over = tree().root()->add_child(new Layer(10))->add_child(new Button("继续"));
    over->set_position(at - Vec2(20, 10));
    over->set_size({40, 20});
    c.hud->blockers.push_back(over);
    c.play();
    c.down(0, at);
    c.up(0, at);
    over->free_now();
    for (bool strikes : {false, true, true}) {
        c.play(6);
        c.down(0, at);
        EXPECT_EQ(c.hud->slot_btn(0)->held, strikes);
        c.up(0, at);
    }
}

// A player who moves the stick to the other side expects it to appear under his thumb there.
TEST(Hud, JoystickWorksWhereverThePlayerPutIt) {
    Controls c;
    Vec2 screen = Renderer::get().base_size();
    Tuning::set_value("joystick_follow", true);
    for (double x : {0.24, 0.46, 0.76}) {
        ButtonLayout::save({{"stick", {std::round(x * screen.x), 130}}}, screen);
        for (double side : {-1, 1}) {
            c.down(0, c.hud->joystick->home + Vec2(40 * side, 0));
            EXPECT_TRUE(c.hud->joystick->active) << x << " " << side;
            c.up(0);
        }
    }
    ButtonLayout::reset();
}

// A screen opens while fingers are down. What they do after that must not affect the game.
TEST(Hud, IgnoresInputWhileItIsBlocked) {
    Controls c;
    Probe* point = c.learn("leap", 1, Skill::POINT);
    Probe* hold = c.learn("slam", 2, Skill::HOLD, 0);
    c.down(0, c.hud->joystick->home + Vec2(0, 40));
    c.down(1, c.slot(1));
    c.down(2, c.slot(2));
    c.play(3);
    ASSERT_TRUE(hold->active);
    c.hud->set_blocked(true);
    c.step();  // the hero's tick comes before the HUD's frame
    EXPECT_FALSE(hold->active);
    c.up(1);
    c.down(1, c.slot(1));
    c.up(1);
    c.key("k");
    c.key("w");
    c.play(5);
    EXPECT_TRUE(c.at_rest());
    EXPECT_EQ(point->begun, 0);
    EXPECT_EQ(c.hero->input_move, Vec2());

    c.hud->set_blocked(false);
    c.hud->set_blocked(true);
    c.play();
    EXPECT_TRUE(c.hud->input_blocked);
    c.hud->set_blocked(true);
    c.hud->set_blocked(false);
    EXPECT_TRUE(c.hud->input_blocked) << "until the frame is over";
    c.play(2);
    EXPECT_FALSE(c.hud->input_blocked);
    EXPECT_LT(c.hero->input_move.y, -0.9) << "the key is still held";
}

// Up to ten fingers in any order, while screens open and the app is paused.
TEST(Hud, NothingStaysPressedAfterRandomTouches) {
    Controls c;
    c.learn("leap", 1, Skill::POINT);
    c.learn("slam", 2, Skill::HOLD, 0);
    c.learn("whirlwind", 3, Skill::TAP);
    Random random(7);
    for (int round = 0; round < 40; round++) {
        for (int i = 0; i < 60; i++) {
            int number = random.whole(0, 9), what = random.whole(0, 99);
            Vec2 at = what % 2 ? c.slot(random.whole(0, 5)) : Vec2(random.range(-40, 680), random.range(-40, 400));
            if (what < 40)
                c.down(number, at);
            else if (what < 65)
                c.move(number, at);
            else if (what < 85)
                c.up(number, at);
            else if (what < 94)
                c.finger(InputEvent::TOUCH_CANCEL, number, at);
            else if (what < 97)
                App::notice(what % 2 ? Notice::FOCUS_LOST : Notice::APP_RESUMED);
            else
                c.hud->set_blocked(what % 2);
            if (what % 3 == 0)
                c.play();
        }
        for (int number = 0; number < 10; number++)
            c.up(number);
        c.hud->set_blocked(false);
        c.hud->big_map->hide();
        c.play(2);
        ASSERT_TRUE(c.at_rest()) << round;
    }
}

TEST(Hud, TouchOnAnOfferDoesNothingElse) {
    Controls c;
    int taken = 0;
    bool tapped = false;
    c.hud->world_tapped.connect(c.hud, [&](Vec2) { tapped = true; });
    c.hud->offer_ad("双倍", 1.5, [&] { taken++; });
    c.play(2);
    auto* offer = dynamic_cast<Button*>(c.hud->blockers[1].get());
    ASSERT_TRUE(offer);
    EXPECT_EQ(offer->text(), "◆ 双倍（2）");
    Vec2 at = offer->screen_rect().center();
    c.down(0, at);
    c.up(0, at);
    EXPECT_EQ(taken, 1);
    EXPECT_FALSE(c.hud->offer_visible());
    EXPECT_FALSE(tapped);
    c.hud->offer_ad("双倍", 0.1, [&] { taken++; });
    c.play(10);
    EXPECT_FALSE(c.hud->offer_visible());
    EXPECT_EQ(taken, 1) << "an offer that ran out was not taken";
}

TEST(Hud, AutomaticAttacksAreOffByDefaultAndPauseAfterInput) {
    Controls c;
    Monster* enemy = c.enemy({26, 0});
    c.play(60);
    EXPECT_TRUE(c.hero->held.empty()) << "it is off by default";
    Settings::values.set("auto_attack", 0);
    c.play(2);
    EXPECT_TRUE(c.hero->auto_attack);
    c.key("a");
    c.play();
    EXPECT_FALSE(c.hero->auto_attack);
    c.key("a", false);
    c.play(20);
    EXPECT_FALSE(c.hero->auto_attack) << "it pauses after the player has acted";
    c.play(10);
    EXPECT_TRUE(c.hero->auto_attack);
    enemy->set_position(c.hero->position() + Vec2(90, 0));
    c.play(2);
    EXPECT_FALSE(c.hero->auto_attack);

    c.hero->locked_target = enemy;
    Monster* behind = c.enemy({-26, 0});
    c.play(90);
    EXPECT_LT(behind->life, behind->max_life) << "the chosen target is out of reach";
    EXPECT_EQ(c.hero->locked_target, enemy);
}

// The boss is protected, but the monsters that he sends can be hurt.
TEST(Hud, InvulnerableEnemiesAreTargetedLast) {
    Controls c;
    Monster *near = c.enemy({40, 0}), *great = c.enemy({-90, 0});
    great->elite = true;
    Settings::values.set("target_priority", 1);
    EXPECT_EQ(c.hero->current_target(200), great);
    great->invulnerable = true;
    EXPECT_EQ(c.hero->current_target(200), near);
    Settings::values.set("target_priority", 0);
    great->set_position(c.hero->position() - Vec2(30, 0));
    EXPECT_EQ(c.hero->current_target(200), near);
    near->die();
    EXPECT_EQ(c.hero->current_target(200), great) << "if there is no other target, the protected boss is attacked";
}

// The player's thumb must find the stick without looking, even if loot lies below it.
TEST(Hud, JoystickWorksBelowTheNameOfLoot) {
    Controls c;
    Vec2 thumb = c.hud->joystick->home + Vec2(8, 0);
    auto* loot = tree().root()->add_child(
        new GroundLoot({.type = DropEntry::ITEM, .item = Items::make("axe_1", 3, 5, Items::rng())}, Vec2(),
                       c.view->to_world(thumb + Vec2(0, 28))));
    c.play(120);
    Node2D* named = nullptr;
    Renderer::get().draw();
    for (int y = -120; y <= 120 && !named; y += 4)
        named = c.hud->loot_labels->pick(thumb + Vec2(0, y));
    c.down(1, thumb);
    c.move(1, thumb + Vec2(30, 0));
    c.play(2);
    EXPECT_GT(c.hero->input_move.x, 0.5);
    EXPECT_EQ(named, loot) << "its name is shown next to the stick";
}

TEST(Hud, LootNamesDontCoverTheSealedChest) {
    Controls c;
    auto* chest = tree().root()->add_child(new SealedChest);
    chest->set_position(c.view->to_world(c.hud->loot_labels->size() * 0.5));
    auto* loot = tree().root()->add_child(new GroundLoot(
        {.type = DropEntry::ITEM, .item = Items::make("axe_1", 3, 5, Items::rng())}, Vec2(), chest->position()));
    c.play(120);
    Renderer::get().draw();
    Node2D* named = nullptr;
    for (int y = -120; y <= 60; y += 2) {
        Node2D* there = c.hud->loot_labels->pick(c.view->to_screen(chest->position() + Vec2(0, y)));
        EXPECT_FALSE(there && y > -45 && y < 0) << y;
        named = there ? there : named;
    }
    EXPECT_EQ(named, loot);
}

// --- messages

TEST(Hud, NewsIsShownInTurnAndRepliesAtOnce) {
    News news;
    auto after = [&](double seconds) {
        for (double t = 0; t < seconds - 0.05; t += 0.1)
            news.tick(0.1);
        return (news.current() ? news.current()->text : "-") + "|" + (news.answer() ? news.answer()->text : "-");
    };
    news.add({"tusk fell", 3});
    news.answer({"no gold", 1});
    news.add({"a golden axe", 2});
    news.add({"a golden axe", 2});
    EXPECT_EQ(after(0.5), "tusk fell|no gold");
    news.answer({"bag full", 1});
    EXPECT_EQ(after(0.5), "tusk fell|bag full");
    EXPECT_EQ(after(1.5), "tusk fell|-");
    EXPECT_EQ(after(1), "a golden axe|-");
    EXPECT_EQ(after(1), "a golden axe|-");
    EXPECT_EQ(after(1), "-|-") << "the same message is only shown once";

    news.add({.text = "the portal is open", .left = 3, .here = true});
    news.add({"a quest done", 3});
    news.leave_level();
    EXPECT_EQ(after(0.5), "a quest done|-") << "the message about a portal disappears in the next land";
}

// The message of a victory mustn't cover the loot. If there is no room below it, the message is shown above.
TEST(Hud, VictoryMessageIsReadableWhereverTheBossDies) {
    Controls c;
    Vec2 screen = Renderer::get().base_size();
    for (double y : {0.3, 0.5, 0.75, 0.8, 0.9}) {
        c.hud->keep_loot_visible(c.view->screen_transform().inverse() * Vec2(screen.x / 2, screen.y * y));
        c.hud->show_news("击败了邪恶术士", 0.5);
        c.hud->show_gain("深渊之力 +10", "没分配的 18 点", UiKit::GOLD, 0.5);
        c.play(20);
        Arena::draw();
        Driver::ShownText news, gain, more;
        ASSERT_TRUE(Driver::find("击败了邪恶术士", news) && Driver::find("深渊之力 +10", gain) &&
                    Driver::find("没分配的 18 点", more));
        for (const Driver::ShownText* shown : {&news, &gain, &more}) {
            auto* label = dynamic_cast<Control*>(shown->item.get());
            EXPECT_TRUE(label && label->screen_rect().position.y > 0 && label->screen_rect().end().y < screen.y)
                << shown->text << " at " << y;
        }
        EXPECT_FALSE(news.place.overlaps(gain.place) || news.place.overlaps(more.place)) << y;
        c.play(60);
    }
}

// --- walking automatically

struct Walk : Controls {
    int arrived = 0;
    void go(Vec2 to, double near = 0) {
        hud->walk_to(
            to, [this] { arrived++; }, near);
    }
    void wall(int x, int from, int to) {
        for (int y = from; y <= to; y++)
            map.block({x, y});
    }
};

// A quest line may be wider than the screen. It wraps, and a tap on any part of it counts for that line.
TEST(Hud, LongQuestTextWrapsBeforeTheMinimap) {
    Controls c;
    StatusBars* bars = c.hud->bars;
    std::string goal;
    for (int i = 0; i < 20; i++)
        goal += "目标：找";
    bars->quest_text = goal + "\n回城";
    std::vector<Rect> rows = bars->covered_areas();
    ASSERT_EQ(rows.size(), 3u);
    for (Rect row : rows)
        EXPECT_LT(row.end().x, c.hud->minimap->rect().position.x);
    for (int i : {0, 1, 2})
        EXPECT_EQ(bars->quest_line_at(rows[size_t(i)].center()), i / 2);
}

TEST(Hud, StatusIconsArentCovered) {
    Controls c;
    StatusBars* bars = c.hud->bars;
    for (int i = 0; i < 7; i++)
        bars->buffs.push_back({.left = 100, .letter = "全"});
    c.hud->show_news("击败了骨锁典狱长 · 传送门已打开", 9);
    Arena::draw();
    c.play(2);
    Driver::ShownText news, last;
    ASSERT_TRUE(Driver::find("击败了骨锁典狱长", news) && Driver::find("2m", last));
    Rect row(bars->position() + Vec2(0, StatusBars::BUFF_Y), {last.place.end().x, 15});
    EXPECT_FALSE(news.place.overlaps(row));
    EXPECT_GE(c.hud->dummy_meter->position().y, row.end().y);
    EXPECT_GE(c.hud->boss_bar->position().x + c.hud->boss_bar->icons_min_x, row.end().x);
}

TEST(Hud, CountAndTimeOfAStatusDontOverlap) {
    Controls c;
    c.hud->bars->buffs.push_back({.left = 3, .letter = "杀", .count = 12});
    Arena::draw();
    Driver::ShownText count, time;
    ASSERT_TRUE(Driver::find("12", count) && Driver::find("3s", time));
    EXPECT_LE(count.place.end().x + 2, time.place.position.x);
}

// A person behind another must be visible and tappable, so names avoid each other.
TEST(Hud, NamesDontCoverOtherPeople) {
    Controls c;
    Vec2 feet = c.view->to_world({320, 240});
    std::vector<TownNpc*> people;
    for (double behind : {0.0, 25.0}) {
        auto* npc = c.view->add_child(new TownNpc("lia", feet - Vec2(0, behind), &c.map));
        npc->title = "莉娅";
        npc->role = "修女";
        npc->still = true;
        people.push_back(npc);
    }
    c.play(2);
    Renderer::get().draw();
    for (TownNpc* npc : people)
        EXPECT_EQ(c.hud->npc_labels->pick(c.view->to_screen(npc->position() - Vec2(0, 18))), npc);
}

// Places such as the shared chest have names, too. The whole name can be tapped, although it is wider than the chest.
TEST(Hud, TappingTheNameOfAPlaceSelectsIt) {
    Controls c;
    c.land.town = true;
    Id picked;
    c.hud->place_picked.connect(c.hud, [&picked](Id key) { picked = key; });
    c.hud->npc_labels->places = {{"stash", c.view->to_world({320, 200}), "共享仓库", "所有角色共用"}};
    c.play(2);
    Driver::ShownText name;
    ASSERT_TRUE(Driver::find("所有角色共用", name));
    for (double x : {name.place.position.x + 2, name.place.end().x - 2}) {
        picked = {};
        c.down(1, Vec2(x, name.place.center().y));
        c.up(1);
        c.play(30);
        EXPECT_EQ(picked, "stash") << x;
    }
}

// Champions come in packs and stand close around the hero. Their names must not cover him, even
// when he is a demon and larger.
TEST(Hud, MonsterNamesDontCoverTheHero) {
    for (double high : {24, 44}) {
        Controls c;
        c.hero->set_position(c.view->to_world({320, 240}));
        c.hero->body_height = high;
        double before = 18;
        for (const char* kind : {"skeleton", "zombie", "royal_guard"}) {
            Monster* monster = c.monster(kind, c.hero->position() + Vec2(0, before));
            monster->champion = monster->aware = true;
            before += 7;
        }
        c.play(2);
        Vec2 feet = c.view->to_screen(c.hero->position());
        int names = 0;
        for (const Driver::ShownText& shown : Driver::texts())
            if (shown.text.starts_with("冠军")) {
                names++;
                EXPECT_FALSE(shown.place.overlaps({feet - Vec2(6, high), {12, high}}));
            }
        EXPECT_EQ(names, 3);
    }
}

// Champions of the same kind that stand together share one name.
TEST(Hud, ChampionsOfAKindThatStandTogetherShareOneName) {
    Controls c;
    c.hero->set_position(c.view->to_world({320, 240}));
    auto champion = [&](const char* kind, Vec2 at) {
        Monster* monster = c.monster(kind, c.view->to_world(at));
        monster->champion = monster->aware = true;
    };
    for (Vec2 at : {Vec2(200, 200), Vec2(205, 196), Vec2(195, 193), Vec2(202, 204), Vec2(202, 166)})
        champion("skeleton", at);
    champion("zombie", {210, 205});    // another kind
    champion("skeleton", {450, 200});  // too far away from the others
    c.play(2);
    std::map<std::string, int> names;
    for (const Driver::ShownText& shown : Driver::texts())
        if (shown.text.starts_with("冠军"))
            names[shown.text]++;
    EXPECT_EQ(names, (std::map<std::string, int>{{"冠军 · 骷髅战士", 2}, {"冠军 · 僵尸", 1}}));
}

// Names that would overlap are moved up, but they must not cover a message.
TEST(Hud, MonsterNamesDontCoverMessages) {
    Controls c;
    c.hero->set_position(c.view->to_world({320, 340}));
    c.hud->show_news("击败了骨锁典狱长 · 传送门已打开", 9);
    c.play(2);
    Driver::ShownText news;
    ASSERT_TRUE(Driver::find("击败了骨锁典狱长", news));
    for (const char* kind : {"skeleton", "zombie", "royal_guard"}) {
        Monster* monster = c.monster(kind, {});
        monster->champion = monster->aware = true;
        monster->set_position(c.view->to_world({news.place.center().x, news.place.end().y + 22}) +
                              Vec2(0, 9 + monster->body_height));
    }
    c.play(2);
    int names = 0;
    for (const Driver::ShownText& shown : Driver::texts())
        if (shown.text.starts_with("冠军")) {
            names++;
            EXPECT_FALSE(shown.place.overlaps(news.place)) << shown.text;
        }
    EXPECT_GT(names, 0);
}

// A monster in front of the hero is hit at the height of his face, so the damage numbers must be moved aside.
TEST(Hud, DamageNumbersDontCoverTheHero) {
    for (double high : {24, 44})
        for (Vec2 off : {Vec2(-4, 12), Vec2(3, 18), Vec2(0, 30)}) {
            Controls c;
            c.hero->body_height = high;
            Monster* monster = c.monster("skeleton", c.hero->position() + off);
            monster->max_life = monster->life = 1e6;
            c.play();
            for (double damage : {4821, 7})
                monster->take_damage({damage});
            c.play();
            auto numbers = Arena::effects<FxNumber>();
            EXPECT_EQ(numbers.size(), 2);
            for (FxNumber* number : numbers) {
                double wide = PixelFont::text_width(number->text, 2);
                EXPECT_FALSE(c.hero->body_area().overlaps({number->position() - Vec2(wide / 2, 10), {wide, 10}}))
                    << high << " " << off.y;
            }
        }
}

// The number must not overlap the monster's name.
TEST(Hud, DamageNumbersAppearAboveMonsterNames) {
    Controls c;
    Monster* monster = c.monster("skeleton", c.view->to_world({200, 200}));
    monster->champion = monster->aware = true;
    c.play(2);
    Rect name;
    for (const Driver::ShownText& shown : Driver::texts())
        if (shown.text.starts_with("冠军"))
            name = shown.place;
    ASSERT_GT(name.size.y, 0);
    monster->take_damage({1});
    c.play(2);
    auto numbers = Arena::effects<FxNumber>();
    ASSERT_EQ(numbers.size(), 1);
    EXPECT_LE(c.view->to_screen(numbers[0]->position()).y, name.position.y + 1);
}

// In a crowd, people with a quest must still be recognisable.
TEST(Hud, QuestMarkerIsShownEvenIfTheNameHasNoRoom) {
    Controls c;
    for (int i = 0; i < 35; i++) {
        Vec2 off(30 * (i % 7 - 3), 40 * (i / 7 - 2));
        auto* npc = c.view->add_child(
            new TownNpc(off == Vec2() ? "lia" : "nobody", c.view->to_world(Vec2(320, 200) + off), &c.map));
        npc->title = off == Vec2() ? "莉娅" : "路人";
        npc->still = true;
    }
    c.play(2);
    EXPECT_FALSE(Driver::sees("莉娅"));
    Driver::ShownText mark;
    ASSERT_TRUE(Driver::find("!", mark));
    TownNpc* tapped = c.hud->npc_labels->pick(mark.place.center());
    EXPECT_TRUE(tapped && tapped->title == "莉娅") << "the marker above a person can be tapped";
}

// A person outside the screen must not have a name that is cut off at the edge.
TEST(Hud, PeopleOutsideTheScreenHaveNoName) {
    Controls c;
    auto* npc = c.view->add_child(new TownNpc("lia", {}, &c.map));
    npc->title = "古代狂战士的化身";
    npc->still = true;
    for (double x : {20.0, -30.0}) {
        npc->set_position(c.view->to_world({x, 180}));
        c.play(2);
        Renderer::get().draw();
        EXPECT_EQ(c.hud->npc_labels->pick({10, 180 - NpcLabels::GAP - 6}), x > 0 ? npc : nullptr) << x;
    }
}

TEST(AutoWalk, GoesAroundAWallAndArrivesOnce) {
    Walk w;
    w.wall(14, 4, 20);
    Vec2 goal = MapGrid::center({18, 12});
    w.go(goal);
    w.play(600);
    EXPECT_EQ(w.arrived, 1);
    EXPECT_LT(w.hero->position().distance_to(goal), 10);
    EXPECT_FALSE(w.hud->auto_walking());
    w.go(goal + Vec2(40, 0), 50);
    EXPECT_EQ(w.arrived, 2) << "he is already at the target";
}

TEST(AutoWalk, StopsWithAMessageIfTheWayIsBlocked) {
    Walk w;
    w.wall(16, 1, 22);  // the way is blocked from the start
    w.go(MapGrid::center({22, 12}));
    w.play(400);
    EXPECT_EQ(w.arrived, 0);
    EXPECT_EQ(w.said, "走不过去");

    Walk shut;  // the way gets blocked while he walks
    shut.go(MapGrid::center({22, 12}));
    shut.play(30);
    shut.wall(20, 1, 22);
    shut.play(700);
    EXPECT_EQ(shut.arrived, 0);
    EXPECT_FALSE(shut.hud->auto_walking());
    EXPECT_FALSE(shut.said.empty());
}

TEST(AutoWalk, StopsForAnEnemyAndForTheJoystick) {
    Walk w;
    Vec2 goal = MapGrid::center({12, 2});
    w.go(goal);
    w.play(10);
    w.down(0, w.hud->joystick->home + Vec2(5, 0));
    w.play(2);
    EXPECT_TRUE(w.hud->auto_walking()) << "a thumb that only rests on the stick doesn't stop him";
    w.move(0, w.hud->joystick->home + Vec2(30, 0));
    w.play();
    EXPECT_FALSE(w.hud->auto_walking());
    w.up(0);
    w.go(goal);
    w.play(10);
    w.enemy({100, 0});
    w.play(2);
    EXPECT_FALSE(w.hud->auto_walking());
    EXPECT_EQ(w.said, "附近有怪物");
    EXPECT_EQ(w.arrived, 0);
}

}  // namespace
