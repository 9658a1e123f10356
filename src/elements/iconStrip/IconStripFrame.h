#pragma once

#include "core/style/GameStyle.h"
#include "runtime/base/Object.h"
#include "runtime/display/Color.h"

class Shape;
class Sprite;

// The frame that quests and news have in common, at both edges of the stage: a ground for a button and for the icons
// below it, lines between them, and a foot in which three dots tell that there are more.
//
//     _frame.draw(this, width(), nIcons, bHasMore);
class IconStripFrame {
public:
    static constexpr int ELEMENT_SIZE = GameStyle::QUEUE_ELEMENT_SIZE;
    // The pictures on the icons, which have one colour.
    static constexpr int PICTURE_SIZE = 24;
    static constexpr Rgb PICTURE_COLOR = 0x9B9C9C;
    // The seconds in which an icon fades out.
    static constexpr double FADE_TIME = 0.25;

    // Returns the height for so many icons.
    static constexpr int height(int nIcons) { return (nIcons + 1) * ELEMENT_SIZE + GameStyle::BOT_BORDER_HEIGHT; }

    // Draws the frame. The ground becomes the strip's own drawing; the lines lie above all its children.
    void draw(Sprite* strip, double nWidth, int nIcons, bool bHasMore);

private:
    Ref<Shape> _shLines;
};
