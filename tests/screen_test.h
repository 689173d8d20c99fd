#pragma once
#include "engine/canvas/renderer.h"
#include "engine/canvas/layer.h"
#include "engine/controls/control.h"
#include "engine/controls/layout.h"
#include "engine/input/input_event.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/main/game.h"

#include <gtest/gtest.h>

// Base class for tests of screens: a layer to put them on, simulated touches, and a clock that only
// runs when the test says so. Nothing is drawn. The whole game is reset before and after.
class ScreenTest : public testing::Test {
protected:
    Layer* layer = nullptr;

    void SetUp() override {
        Game::reset();
        Layout::reset();
        Clock::simulate();
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        layer = tree().root()->add_child(new Layer(10));
    }
    void TearDown() override { Game::reset(); }

    template <class T>
    T* open(T* screen) {
        layer->add_child(screen);
        look();
        return screen;
    }
    static void step(double seconds = 1.0 / 60) {
        for (double left = seconds; left > 1e-6; left -= 1.0 / 60) {
            Clock::advance(1.0 / 60);
            tree().frame(1.0 / 60);
            Layout::update();
        }
    }
    static void look() { step(0.25); }  // waits until new controls accept touches
    static void touch(InputEvent::Kind kind, Vec2 at) {
        InputEvent event;
        event.kind = kind;
        event.position = at;
        Layout::handle_pointer(event);
    }
};
