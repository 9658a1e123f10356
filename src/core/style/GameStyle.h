#pragma once

#include "core/style/Style.h"

// The game's own layout, in points of the design stage.
struct GameStyle {
    static constexpr int STAGE_WIDTH = 1024;
    static constexpr int STAGE_HEIGHT = 768;

    static constexpr int HEADER_WIDTH = 1024;
    static constexpr int HEADER_HEIGHT = 120;
    // How far the header reaches into the area of the views: by the tab that hangs from it below the ad screen.
    static constexpr int HEADER_ADSCREEN_OFFSET = 19;
    static constexpr int MENU_WIDTH = 1024;
    static constexpr int MENU_HEIGHT = 78;

    static constexpr int VIEW_POS_X = 62;
    static constexpr int VIEW_POS_Y = HEADER_HEIGHT;
    static constexpr int VIEW_WIDTH = STAGE_WIDTH - 2 * VIEW_POS_X;
    static constexpr int VIEW_HEIGHT = STAGE_HEIGHT - VIEW_POS_Y - MENU_HEIGHT;

    static constexpr Rgb TEXT_COLOR = 0xFFFFFF;
    static constexpr Rgb TEXT_COLOR_DATA_GRID = 0x333333;
    static constexpr int ROUNDING = 5;
    static constexpr int SCROLLBAR_SIZE = 6;
    static constexpr int BUTTON_WIDTH = 140;
    static constexpr int BUTTON_HEIGHT = 28;
    // How far backgrounds reach beyond the stage: far enough for phones of 24:9.
    static constexpr int BG_OFFSET_X = 512;
    static constexpr int BG_OFFSET_Y = 342;

    // The columns beside the view, the quests on the left and the news on the right: the space above them, the size of
    // an entry, the distance from the edge of the stage, and the width.
    static constexpr int Y_SCREEN_SPACE = 10;
    static constexpr int QUEUE_ELEMENT_SIZE = 50;
    static constexpr int QUEUE_X_POS = 7;
    static constexpr int QUEUE_WIDTH = QUEUE_ELEMENT_SIZE + 2;
    // The height of the border at the lower end of both columns.
    static constexpr int BOT_BORDER_HEIGHT = 12;
    // The place of the bar on the left in which the player chooses a kind of card, while the card deck is open.
    static constexpr int CARD_DECK_CONTROL_Y = VIEW_POS_Y + HEADER_ADSCREEN_OFFSET + Y_SCREEN_SPACE + 220;

    static constexpr ColorTransform COLOR_TRANSFORM_PRESSED = {0.75, 0.75, 0.75};
    static constexpr ColorTransform COLOR_TRANSFORM_ROLLOVER = {1.25, 1.25, 1.25};

    // Returns the measures that the game hands to Style.
    static Style::Metrics metrics();
};
