#pragma once

#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"

#include <gtest/gtest.h>

// A stage of 200 x 100 pixels, and boxes of 20 x 20 to put on it.
struct StageFixture : testing::Test {
    void SetUp() override { stage->resize({200, 100}); }
    void TearDown() override { endSingles(); }

    static Ref<Sprite> box(double x, double y, Rgb color, double alpha = 1)
    {
        const auto sprite = make<Sprite>();
        sprite->graphics().beginFill(color, alpha);
        sprite->graphics().drawRect(0, 0, 20, 20);
        sprite->graphics().endFill();
        sprite->x(x);
        sprite->y(y);
        return sprite;
    }

    Ref<Sprite> add(const Ref<Sprite>& sprite)
    {
        stage->addChild(sprite);
        return sprite;
    }

    // Draws a frame and returns the colour of a pixel.
    Rgb at(int x, int y)
    {
        stage->renderFrame();
        return stage->picture().pixel(x, y) & 0xFFFFFF;
    }

    Ref<Stage> stage = Stage::getInstance();
};
