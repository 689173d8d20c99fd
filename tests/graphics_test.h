#pragma once
#include "engine/app/app.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"

#include <gtest/gtest.h>

// What tests of pictures share: the real graphics without a window, and a look at what was drawn. Where
// there are none, they are skipped.
class GraphicsTest : public testing::Test {
protected:
    int width = 640, height = 360;              // px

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
    static T* add(T* node) { return tree().root()->add_child(node); }
    static Picture seen() {
        App::step();
        return Renderer::get().read_screen();
    }
};
