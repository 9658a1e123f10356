#pragma once

#include "core/util/ColorUtils.h"

// The colours of the game. Colours with the same value differ in what they are for.
struct UtilsColor {
    static constexpr Rgb COLOR_TEXT_DARKGREY_BOLD = 0x707070;
    static constexpr Rgb COLOR_TEXT_DARKGREY_REGULAR = 0x676767;
    static constexpr Rgb COLOR_TEXT_DATAGRID_GREY = 0x676767;
    static constexpr Rgb COLOR_TEXT_LIGHTGREY = 0x70777C;
    static constexpr Rgb COLOR_TEXT_LIGHTGREY_PLAYERLIST = 0x8C9397;
    static constexpr Rgb COLOR_TEXT_MENU_LABEL = 0xCECECE;
    static constexpr Rgb COLOR_TEXT_GREEN_ON_DARK_GROUND = 0xACBA32;
    static constexpr Rgb COLOR_TEXT_RED_ON_DARK_GROUND = 0xE78383;
    static constexpr Rgb COLOR_TEXT_BLUE = 0x4A84B6;
    static constexpr Rgb COLOR_BUILDING_BLUE = 0x99BCCF;
    static constexpr Rgb COLOR_BUILDING_GREEN = 0xB6BA88;
    static constexpr Rgb COLOR_CONTEXT_BG_GRAY = 0x616161;
    static constexpr Rgb COLOR_CONTAINER_DEFAULT_BG = 0xF0F0F0;
    static constexpr Rgb COLOR_CONTAINER_BG_GRAY_LIGHT = 0xDDDDDD;
    static constexpr Rgb COLOR_CONTAINER_BG_GRAY_VERYLIGHT = 0xEEEEEE;
    static constexpr Rgb COLOR_CONTAINER_LINE = 0xBEBEBE;
    static constexpr Rgb COLOR_CONTAINER_OUTLINE_GRAY = 0xD1D1D1;
    static constexpr Rgb COLOR_CHAIN_BG = 0xD0D0D0;
    static constexpr Rgb COLOR_DATAGRID_BG_GRAY = 0x787878;
    static constexpr Rgb COLOR_DATAGRID_BG_GRAY_LIGHT = 0x8D8D8D;
    static constexpr Rgb COLOR_ERROR_RED_GLOW = 0xFF0000;
    static constexpr Rgb COLOR_INFOCONTAINER_TITLEBAR = 0x595959;
    static constexpr Rgb COLOR_INFOCONTAINER_TITLEBAR_OUTLINE = 0x4A4A48;
    static constexpr Rgb COLOR_OPPONENT_BLUE = 0x659CB8;
    static constexpr Rgb COLOR_GRAY_DARK = 0x666666;
    static constexpr Rgb COLOR_GRAY_MIDDLE = 0x999999;
    static constexpr Rgb COLOR_GRAY_MIDDLE_LIGHT = 0xCDCDCD;
    static constexpr Rgb COLOR_GRAY_LIGHT = 0xD8D8D8;
    static constexpr Rgb COLOR_BLUE_BALANCE_BAR1 = 0x5C7D98;
    static constexpr Rgb COLOR_BLUE_BALANCE_BAR2 = 0x9EBCD5;
    static constexpr Rgb COLOR_RED_BALANCE_BAR1 = 0xCC6666;
    static constexpr Rgb COLOR_RED_BALANCE_BAR2 = 0x7A211D;
    static constexpr Rgb COLOR_GREY_BALANCE_BAR = 0xE4E4E4;
    static constexpr Rgb COLOR_GOLD = 0xECBB52;
    static constexpr Rgb COLOR_QUEST_HIGHLIGHT = 0xF1511B;
    static constexpr Rgb COLOR_LIGHTGREEN_HIGHLIGHT = 0xE4EABB;
    static constexpr Rgb COLOR_KQ_GREEN = 0x8F9B2A;
    // Is lighter than COLOR_KQ_GREEN, whatever its name says.
    static constexpr Rgb COLOR_KQ_GREEN_DARK = 0xA0AD3E;
    static constexpr Rgb COLOR_RED = 0xA90524;
    static constexpr Rgb COLOR_OFFER_RED1 = 0xE91C3A;
    static constexpr Rgb COLOR_OFFER_RED2 = 0xE91C3A;
    static constexpr Rgb COLOR_TRAINING_BOOSTER_RED = 0xD80010;
    static constexpr Rgb COLOR_STADIUM_BLUE = 0x66A0FF;
    static constexpr Rgb COLOR_STADIUM_GREEN = 0x838D44;
    static constexpr Rgb COLOR_STADIUM_RED = 0xBD3944;
    static constexpr Rgb COLOR_STADIUM_YELLOW = 0xD5A525;
    static constexpr Rgb COLOR_TALENT_BLUE = 0x80A0DC;
    static constexpr Rgb COLOR_WHITE = 0xFFFFFF;
    static constexpr Rgb COLOR_YELLOW = 0xE2BC05;
    static constexpr Rgb COLOR_HOME_TEAM_BLUE = 0x6F96B5;
    static constexpr Rgb COLOR_AWAY_TEAM_RED = 0xC25A65;
    static constexpr Rgb COLOR_MENU_FLASH = 0xABC225;
    static constexpr Rgb COLOR_CARD_SLOT_LIGHT = 0xE9E9E9;
    static constexpr Rgb COLOR_CARD_SLOT_DARK = 0x898989;
    static constexpr Rgb COLOR_STATUS_BAR_BLUE = 0x4289B0;
    static constexpr Rgb COLOR_STATUS_BAR_GREEN = 0x739A3F;
    static constexpr Rgb COLOR_STATUS_BAR_RED = 0xB04442;
    static constexpr Rgb COLOR_QUEUE_OUTLINE = 0xE0E0E0;
    static constexpr Rgb COLOR_QUEUE_BACKGROUND = 0x46484B;
    static constexpr Rgb COLOR_SEARCH_BAR_IIEM_BG = 0x757575;
    static constexpr Rgb COLOR_EVENT_BAR_IIEM_BG = 0xF9F9F9;
    static constexpr Rgb COLOR_SELECTION_MARK = 0x79C1E5;
    static constexpr Rgb COLOR_TROPHY_BADGE = 0x3C64AB;
    static constexpr Rgb COLOR_PLAYERLIST_SQUAD_GREEN = 0xA4A92D;
    static constexpr Rgb COLOR_ACHIEVEMENT_GREEN = 0x96C063;
    static constexpr Rgb COLOR_LOTTERY_BOOTH_TICKET = 0x4C6B92;
    static constexpr Rgb COLOR_TEXT_GREEN = COLOR_KQ_GREEN;
    static constexpr Rgb COLOR_BLACK = ColorUtils::COLOR_BLACK;

    struct RarityColors {
        Rgb highlight;
        Rgb base;
    };
    // Returns a card's colours; those of a common one for a rarity that came later than this client.
    static RarityColors getCardRarityColors(const QString& sRarity);
    // Returns a booster pack's colour; black for a rarity that no pack has.
    static Rgb getBoosterColor(const QString& sRarity);

    // Returns a colour between two others, by way of hue, saturation and brightness: at 0 the first one, at 1 the
    // second.
    static Rgb interpolate(Rgb nStartColor, Rgb nStopColor, double nRatio);

    static constexpr quint32 extractRed(Rgb color) { return color >> 16 & 0xFF; }
    static constexpr quint32 extractGreen(Rgb color) { return color >> 8 & 0xFF; }
    static constexpr quint32 extractBlue(Rgb color) { return color & 0xFF; }

    // Returns a tint: with an alpha of 0 it changes nothing, with 1 it gives a flat silhouette.
    static ColorTransform getColorTransform(Rgb nColor, double nAlpha = 1)
    {
        return ColorUtils::getColorTransform(nColor, nAlpha);
    }
};
