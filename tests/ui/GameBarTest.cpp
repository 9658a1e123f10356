/*
 * Checks the small bars, flags and icons of the game's look, partly by measuring and partly by
 * drawing them on a sheet to be looked at. The fixture makes a gallery and installs the game's
 * look on top of it; small helpers then make an element, change its style and give it a size, in
 * that order. The tests on behaviour ask for positions, texts, single pixels or the visibility of
 * a flag's image. The last test lays out many variants and writes the pictures.
 */
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/iconTextElement/GUIIconTextElement.h"
#include "look/controls/GUIBalanceBar.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUIIconVS.h"
#include "look/controls/GUIPremiumIcon.h"
#include "look/controls/GUIVersusBar.h"
#include "look/controls/GameLook.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

class GameBarTest : public testing::Test {
protected:
    GameBarTest()
    {
        initGameLook();
        // Set after the gallery has entered its own texts, so this wording wins.
        GLocale::setLangString(u"label_vs_caps"_s, u"VS"_s);
    }

    // The style is changed through the callback before setSize(), so the first layout already
    // follows it. The caller gets the bar without a value, which is a state of its own.
    Ref<GUIBalanceBar> balance(const QString& caption, auto&& change)
    {
        const auto bar = make<GUIBalanceBar>(gallery.place(caption, 200, 75));
        change(*bar->styleGUIBalanceBar());
        bar->setSize(200, 50);
        return bar;
    }

    Gallery gallery{0xD8DADB};
};

} // namespace

TEST_F(GameBarTest, TheArrowKeepsToItsScale)
{
    const auto bar = balance(u"balance"_s, [](StyleGUIBalanceBar& style) { style.bShowTooltip = true; });
    // A bar that was given no value must not pass for one at zero.
    EXPECT_FALSE(gallery.driver.sees(u"0"_s));
    // Values, and where their figures have their middle. The scale goes from -30 to 30, and the arrow stops at its
    // ends.
    const std::pair<int, double> cases[] = {{-45, 10}, {-30, 10}, {-15, 55}, {-1, 97},  {0, 100},
                                            {1, 103},  {15, 145}, {29, 187}, {30, 191}, {99, 191}};
    // From the middle at 100 each point is worth 3 units: 15 gives 100 + 45 = 145 and -1 gives 97.
    // Beyond 30 the place stays as it is, but the figure still tells the real value, so 99 reads
    // "99" at the end of the scale.
    for (const auto& [nValue, xFigure] : cases) {
        bar->setValue(nValue);
        // The figure carries no sign, so -45 is looked up as "45". Its bounds are taken in the
        // bar's own coordinates, and a tolerance of 2 covers the differing widths of the digits.
        const Ref<Node> value = gallery.driver.find(QString::number(std::abs(nValue)));
        EXPECT_NEAR(value->bounds(bar).center().x(), xFigure, 2) << nValue;
    }
    // The bar has an explanation only once it was given one.
    gallery.driver.tap(bar);
    gallery.driver.wait(1);
    // Giving the bar an explanation must not open it, not even after the earlier tap; it takes a
    // new tap.
    bar->setValue(7, u"offensive"_s, u"You play to win."_s);
    EXPECT_FALSE(gallery.driver.sees(u"You play to win."_s));
    gallery.driver.tap(bar);
    EXPECT_TRUE(gallery.driver.sees(u"You play to win."_s));
    // The explanation has to go with its bar, even while it is open.
    bar->destroy();
    EXPECT_FALSE(gallery.driver.sees(u"You play to win."_s));
}

TEST_F(GameBarTest, FlagsKeepTheirShape)
{
    // Makes a new flag for each question and reads back both measures, so that the one left unset
    // shows what was derived.
    const auto flag = [&](double w, double h) {
        const auto flag = make<GUIFlag>(gallery.root);
        flag->setSize(w, h);
        return QSizeF(flag->width(), flag->height());
    };
    constexpr double Unset = GUIElement::Unset;
    // A flag is 0.66 times as high as it is wide. To ask for another shape is an error.
    EXPECT_EQ(flag(Unset, Unset), QSizeF(16, 10.56));
    // 22 * 0.66 = 14.52. The other way round, a height of 20 gives 20 / 0.66, about 30.3. A
    // request for 16 by 16 contradicts the 10.56 that belongs to a width of 16.
    EXPECT_EQ(flag(22, Unset), QSizeF(22, 14.52));
    EXPECT_NEAR(flag(Unset, 20).width(), 30.3, 0.01);
    EXPECT_THROW(flag(16, 16), Error);
}

TEST_F(GameBarTest, TheOutlineLiesOnTheFlag)
{
    const auto flag = make<GUIFlag>(gallery.root);
    flag->styleGUIFlag()->bDrawOutline = true;
    flag->styleGUIFlag()->nColorOutline = 0xFF0000;
    // With a width of 36 the flag is 23.76 high, so the points at y = 10 lie on its left edge well
    // away from the corners.
    flag->setSize(36);
    flag->setFlag(u"br"_s);
    gallery.driver.wait(1);
    // The red outline covers the edge of the green flag.
    EXPECT_GT(qRed(gallery.pixel(flag, 0, 10)), 100);
    // One pixel further in the green must show, so the outline may not be wider than that. The
    // limits of 100 and 50 leave room for blended edges.
    EXPECT_LT(qRed(gallery.pixel(flag, 1, 10)), 50);
}

TEST_F(GameBarTest, NoWrongFlagIsSeen)
{
    // Built at once because this test never calls setSize() and looks at the image straight away.
    const auto flag = make<GUIFlag>(gallery.root, BuildAtOnce);
    // Waits before it looks, so a picture that arrives late is noticed too. The image may not
    // exist yet, hence the check before visible().
    const auto isSeen = [&] {
        gallery.driver.wait(0.5);
        return flag->spImage() && flag->spImage()->visible();
    };
    // The first flag is still on its way when the player chooses an unknown country.
    flag->setFlag(u"de"_s);
    // The second call comes without a wait in between. If the first picture were still shown on
    // arrival, the player would see the flag of a country that is no longer chosen.
    flag->setFlag(u"no such country"_s);
    EXPECT_FALSE(isSeen());
    // Codes are taken in capitals as well.
    flag->setFlag(u"DE"_s);
    EXPECT_TRUE(isSeen());
    // Without a country the flag stays, unless the style asks for a blank in its place.
    flag->setFlag({});
    EXPECT_TRUE(isSeen());
    flag->styleGUIFlag()->bAutoShowOverlay = true;
    flag->setFlag(u"fr"_s);
    // Again without a wait, so the blank must also hold against a picture that is still loading.
    flag->setFlag({});
    EXPECT_FALSE(isSeen());
    flag->setFlag(u"fr"_s);
    EXPECT_TRUE(isSeen());
    // The path is formed from the code, and stays that of the last country asked for.
    EXPECT_EQ(flag->sImage(), u"flags/fr.swf"_s);
}

// Makes no claims about the elements themselves; the sheet is there to be judged by eye. The
// variants cover ends of scales, long names, unknown codes and empty values.
TEST_F(GameBarTest, Pictures)
{
    const auto plain = [](StyleGUIBalanceBar&) {};
    balance(u"without a value"_s, plain);
    for (const int nValue : {-30, -12, 0, 30})
        balance(u"value %1"_s.arg(nValue), plain)->setValue(nValue);
    const auto captioned = balance(u"caption"_s, plain);
    captioned->setText(u"Playing style"_s);
    captioned->setValue(7, u"abc"_s);
    balance(u"bar only"_s, [](StyleGUIBalanceBar& style) {
        style.bShowImages = style.bShowText = style.bDrawBoxAroundBar = false;
        style.bShowNegativeValues = true;
    })->setValue(-7);

    // A rounding of 0 turns the flared top off altogether, so a caller needs to give just the
    // height to get the plain bar.
    const auto versus = [&](const QString& caption, double nHeight, double nRounding = 0) {
        const auto bar = make<GUIVersusBar>(gallery.place(caption, 300, nHeight));
        bar->styleGUIVersusBar()->bDrawTopRounding = nRounding > 0;
        bar->styleGUIVersusBar()->nTopRoundingHeight = nRounding;
        bar->setSize(300, nHeight);
        return bar;
    };
    versus(u"versus"_s, 24)->setData(u"vs."_s, u"Robin Rovers"_s, u"Athletic Ashford"_s);
    versus(u"high, long names"_s, 40)
        ->setData(u"vs."_s, u"Royal Sporting Club of the Upper Valley"_s, u"Old Boys of Saint Mary's College"_s);
    // Pairs a name without letters with one in Arabic, which runs from right to left while the bar
    // is laid out from left to right.
    versus(u"flared"_s, 24, 6)->setData(u"vs."_s, u"???"_s, u"نادي النجوم"_s);
    make<GUIIconVS>(gallery.place(u"badge"_s, 27, 27));
    make<GUIIconVS>(gallery.place(u"large badge"_s, 50, 50), BuildLater, StyleGUIText::STD_XL)->setSize(50, 50);

    // The overlay is switched on here so that the unknown code "zzz" and the empty code further
    // down leave a visible blank. The room is given the flag's own ratio, 36 by 23.76 for
    // instance.
    const auto flag = [&](const QString& sCode, double nWidth, bool bOutline = false) {
        const auto flag = make<GUIFlag>(gallery.place(sCode, nWidth, nWidth * 0.66));
        flag->styleGUIFlag()->bDrawOutline = bOutline;
        flag->styleGUIFlag()->bAutoShowOverlay = true;
        flag->setSize(nWidth);
        flag->setFlag(sCode);
    };
    for (const double nWidth : {16, 24, 36})
        flag(u"de"_s, nWidth);
    flag(u"zzz"_s, 36);
    constexpr bool Outlined = true;
    flag(u"br"_s, 36, Outlined);
    flag({}, 36);
    // The first pair is spelled out because it fixes the element type for the braced ones after
    // it.
    for (const auto& [nSize, nColor] : {std::pair(20., Rgb(0x70777C)), {25., 0xFFFFFF}, {33., 0x000000}}) {
        const auto icon = make<GUIPremiumIcon>(gallery.place(u"premium"_s, nSize, nSize));
        icon->styleGUIPremiumIcon()->nIconColor = nColor;
        icon->setSize(nSize, nSize);
    }
    const auto strength = [&](const QString& caption, quint32 nIcon, quint32 nLabel) {
        const auto element = make<GUIIconTextElement>(gallery.place(caption, 80, 20));
        element->style()->nIconSize = nIcon;
        element->style()->nLabelSize = nLabel;
        element->setSize(80, 20);
        return element;
    };
    strength(u"icon and text"_s, 20, 12)->setData(u"icons/strength_best11.swf"_s, u" 74"_s);
    constexpr double Lower = 3;
    constexpr Rgb Red = 0xA90524;
    strength(u"small, lower"_s, 13, 10)->setData(u"icons/header_level.swf"_s, u" 102"_s, Lower, Red);
    strength(u"icon only"_s, 16, 10)->setData(u"icons/header_level.swf"_s);
    const auto again = strength(u"no tags"_s, 16, 10);
    again->setData(u"icons/header_level.swf"_s, u"before"_s);
    // The second call has to replace the word "before" completely, and its text contains signs
    // that could be taken for markup.
    again->setData(u"icons/header_level.swf"_s, u" <b> {a:1}"_s);
    // Flags and icons load while time passes; without the wait they could be absent from the
    // picture.
    gallery.driver.wait(1);
    gallery.shot(u"game bars"_s);
}
