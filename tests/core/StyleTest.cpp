#include "core/style/GameStyle.h"
#include "core/types/RGB.h"
#include "core/types/Rounding.h"

#include <gtest/gtest.h>

TEST(Style, TakesTheGamesMetrics)
{
    Style::init(GameStyle::metrics());
    EXPECT_EQ(Style::VIEW_WIDTH(), 900);
    EXPECT_EQ(Style::VIEW_HEIGHT(), 570);
    EXPECT_EQ(GameStyle::CARD_DECK_CONTROL_Y, 369);
    // Texts run from right to left until the gateway names the direction of the language.
    EXPECT_TRUE(Style::RTL());
    Style::TEXT_DIRECTION(u"ltr"_s);
    EXPECT_FALSE(Style::RTL());

    // A corner for which no radius is given has the game's usual one.
    const Rounding top(0, 0);
    EXPECT_EQ(top.nTR, 0);
    EXPECT_EQ(top.nBL, 5);
    // Other tests begin without the game's metrics.
    Style::init({});
}

TEST(RGB, PutsAColourTogetherAgain)
{
    const RGB color(0x80FF1234);
    EXPECT_EQ(color.a, 0x80u);
    EXPECT_EQ(color.r, 0xFFu);
    EXPECT_EQ(color.nColor(), 0x80FF1234u);
}
