#pragma once
#include "engine/app/app.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"

#include <gtest/gtest.h>

// Base class for tests of images: starts the real graphics without a window and reads back what was
// drawn. Skips the test if there are no graphics.
class GraphicsTest : public testing::Test {
protected:
    int width = 640, height = 360;  // px

    void SetUp() override {
        std::string error;
        App::Options options;
        options.width = width;
        options.height = height;
        options.off_screen = options.by_hand = options.silent = true;
        if (!App::start(options, error))
            GTEST_SKIP() << error;
    }
    void TearDown() override { App::stop(); }

    template <class T>
    static T* add(T* node) {
        return tree().root()->add_child(node);
    }
    static Image seen() {
        App::step();
        return Renderer::get().read_screen();
    }
};
