#pragma once

#include "look/controls/GUI_KQ_Button.h"

class Shape;

// A round button with an arrow head that points in one of eight directions.
class GUIButtonRoundArrow : public GUI_KQ_Button {
public:
    enum Direction {
        ARROW_UP,
        ARROW_TOP_RIGHT,
        ARROW_RIGHT,
        ARROW_BOTTOM_RIGHT,
        ARROW_DOWN,
        ARROW_BOTTOM_LEFT,
        ARROW_LEFT,
        ARROW_TOP_LEFT
    };

    using GUI_KQ_Button::GUI_KQ_Button;

    // Turns the arrow, which points right at first. To be called after setSize().
    void setArrowDirection(Direction direction);

    // Two settings that count only before setSize(). The first one gives the button a white edge.
    bool bAdditionalWhiteBG = false;
    Rgb nArrowColor = 0x666666;

protected:
    void init() override;
    void build() override;
    void drawBackground() override;

private:
    Ref<Shape> _shArrow;
};
