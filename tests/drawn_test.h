#pragma once
#include "engine/app/app.h"
#include "engine/canvas/view.h"
#include "engine/tree/tree.h"
#include "game/main/game.h"

#include <gtest/gtest.h>

// What tests of pictures share: the game drawn for real, without a window, and a view to stand things in.
class DrawnTest : public testing::Test {
protected:
    View* view = nullptr;

    void SetUp() override {
        std::string error;
        App::Options options;
        options.off_screen = options.by_hand = options.silent = true;
        if (!App::start(options, error))
            GTEST_SKIP() << error;
        Game::reset();
        view = tree().root()->add_child(new View);
        furnish();
    }
    void TearDown() override {
        Game::reset();
        App::stop();
    }
    virtual void furnish() {}                   // the view
};
