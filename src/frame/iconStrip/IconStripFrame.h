#pragma once

#include "core/style/GameStyle.h"
#include "runtime/base/Object.h"
#include "runtime/display/Color.h"

class Shape;
class Sprite;

// The frame of the strips with quests and news at the edges of the stage: a background for a button and for the icons
// below it, lines between them, and a foot. Three dots in the foot tell that there are more icons than the strip shows.
//
//     _frame.draw(this, width(), nIcons, bHasMore);
class IconStripFrame {
public:
    static constexpr int ELEMENT_SIZE = GameStyle::QUEUE_ELEMENT_SIZE;
    // The size of the pictures on the icons, and the one colour that all have.
    static constexpr int PICTURE_SIZE = 24;
    static constexpr Rgb PICTURE_COLOR = 0x9B9C9C;
    // The seconds in which an icon fades out.
    static constexpr double FADE_TIME = 0.25;

    // Returns the height for so many icons.
    static constexpr int height(int nIcons) { return (nIcons + 1) * ELEMENT_SIZE + GameStyle::BOT_BORDER_HEIGHT; }

    // Draws the background into the strip itself, and the lines above all of its children.
    void draw(Sprite* strip, double nWidth, int nIcons, bool bHasMore);

private:
    Ref<Shape> _shLines;
};
