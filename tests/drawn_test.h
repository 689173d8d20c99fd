#pragma once
#include "engine/canvas/view.h"
#include "game/main/game.h"
#include "tests/graphics_test.h"

// Base class for tests that need real graphics, with a view for the things to draw.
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
    virtual void furnish() {}  // adds things to the view
};
