#pragma once
#include "engine/canvas/view.h"
#include "game/main/game.h"
#include "tests/graphics_test.h"

// The game drawn for real, and a view to stand things in.
class DrawnTest : public GraphicsTest {
protected:
    View* view = nullptr;

    DrawnTest() {
        width = 1280;
        height = 720;
    }
    void SetUp() override {
        GraphicsTest::SetUp();
        if (IsSkipped())
            return;
        Game::reset();
        view = add(new View);
        furnish();
    }
    void TearDown() override {
        Game::reset();
        GraphicsTest::TearDown();
    }
    virtual void furnish() {}                   // the view
};
