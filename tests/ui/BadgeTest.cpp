/*
 * Checks badges by the pixels and texts they show, and draws a gallery of their variants. A badge
 * is made with a parent and a text, then styled, moved and sized, and the order matters because
 * the first setSize() builds it. Later calls such as setText() and setTimer() change what has been
 * built. The checks read single pixels in the badge's own coordinates, while the gallery ends in
 * one picture of all tiles.
 */
#include "core/ui/text/GUITextHtml.h"
#include "core/util/GLocale.h"
#include "look/controls/badges/GUIBanderole.h"
#include "look/controls/badges/GUICircleBadge.h"
#include "look/controls/badges/GUISplashBadge.h"
#include "look/controls/badges/GUITriangleBadge.h"
#include "runtime/base/Error.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

TEST(BadgeTest, ColoursItsCornerOnly)
{
    Gallery gallery;
    // A badge is built by its first setSize(). Until then setText() does nothing, and the constructor's text counts.
    const auto triangle = make<GUITriangleBadge>(gallery.root, u"%"_s);
    triangle->setText(u"too early"_s);
    triangle->setSize(100, 100);
    const auto ribbon = make<GUIBanderole>(gallery.root, u"NEW"_s);
    ribbon->move(200, 0);
    ribbon->setSize(100, 100);
    EXPECT_TRUE(gallery.driver.sees(u"%"_s));
    EXPECT_FALSE(gallery.driver.sees(u"too early"_s));

    // The ground colour is read at the bottom left of the triangle's square, which the triangle
    // leaves free, so the test doesn't depend on the gallery's background.
    const QRgb red = 0xFFE91C3A, ground = gallery.pixel(gallery.root, 5, 95);
    // The triangle fills the corner at the top right.
    for (const auto& [x, y, expected] : {std::tuple(95., 5., red), {40., 5., red}, {95., 90., red}, {60., 95., ground}})
        EXPECT_EQ(gallery.pixel(triangle, x, y), expected) << x << ' ' << y;
    // The ribbon crosses the corner, whose tip stays free.
    for (const auto& [x, y, expected] :
         {std::tuple(95., 5., ground), {30., 5., red}, {95., 70., red}, {60., 95., ground}})
        EXPECT_EQ(gallery.pixel(ribbon, x, y), expected) << x << ' ' << y;

    // The ribbon has been built by now, so the text takes effect, unlike the early one above.
    ribbon->setText(u"OLD"_s);
    // Both ends of the gradient have the same green, so the pixel has one exact colour wherever it
    // lies on the ribbon.
    ribbon->setColor({{0x00FF00, 0x00FF00}, {1, 1}, {0, 255}});
    EXPECT_TRUE(gallery.driver.sees(u"OLD"_s));
    EXPECT_EQ(gallery.pixel(ribbon, 30, 5), 0xFF00FF00);
}

// One pixel of difference between width and height is enough to be refused with an Error.
TEST(BadgeTest, RoundOnesRefuseASizeThatIsNotSquare)
{
    Gallery gallery;
    EXPECT_THROW(make<GUISplashBadge>(gallery.root, u"A"_s)->setSize(40, 41), Error);
    EXPECT_THROW(make<GUICircleBadge>(gallery.root, u"A"_s)->setSize(40, 41), Error);
}

TEST(BadgeTest, ALongOfferIsSmallerNotCut)
{
    Gallery gallery;
    const auto badge = make<GUISplashBadge>(gallery.root, u"-25%"_s);
    badge->setSize(86, 86);
    const QString sOffer = u"SCHNÄPPCHEN"_s;
    badge->setText(sOffer);
    // All 11 characters stand in the first line, so the long word was neither wrapped nor cut to
    // fit the badge.
    EXPECT_EQ(gallery.driver.parts<GUITextHtml>(badge).front()->getTextLineByIndex(0)->characterCount(), sOffer.size());
}

// Makes no comparisons itself. It lines up sizes and styles that are likely to differ in layout.
TEST(BadgeGallery, Badges)
{
    Gallery gallery;
    // Draws a grey tile. Returns it, and how much room a badge of that size leaves in its width.
    const auto tile = [&](const QString& caption, double size, double badge) {
        KQSprite* const place = gallery.place(caption, size, size);
        place->graphics().beginFill(0xE8E8E8);
        place->graphics().drawRect(0, 0, size, size);
        // For a tile of 100 and a badge of 29 the room is 71. Moving the badge by all of it puts
        // it at the right edge, and by half of it in the middle.
        return std::pair(place, size - badge);
    };
    // The style is changed by a function that runs before setSize(), since the badge is built from
    // its style there.
    const auto triangle = [&](const QString& caption, double size, auto&& style) {
        const auto [place, room] = tile(caption, 100, size);
        const auto badge = make<GUITriangleBadge>(place, u"%"_s);
        style(*badge->styleGUITriangleBadge());
        // Moved to the right only, because the triangle belongs in the tile's top right corner.
        badge->move(room, 0);
        badge->setSize(size, size);
    };
    triangle(u"triangle 29"_s, 29, [](StyleGUITriangleBadge&) {});
    triangle(u"rounded, highlight"_s, 29, [](StyleGUITriangleBadge& style) {
        style.nCornerRounding = 10;
        style.bShowHighlight = true;
    });
    triangle(u"turned"_s, 50, [](StyleGUITriangleBadge& style) {
        style.nTextRotation = 45;
        style.nTextOffsetY = 0;
        style.nTextSize = StyleGUIText::STD_XL;
    });

    const auto ribbon = [&](const QString& caption, const QString& sText, double size, quint32 nTextSize) {
        const auto [place, room] = tile(caption, 100, size);
        const auto badge = make<GUIBanderole>(place, sText);
        // Set before setSize() for the same reason as the triangle's style.
        badge->styleGUIBanderole()->nTextSize = nTextSize;
        badge->move(room, 0);
        badge->setSize(size, size);
    };
    ribbon(u"ribbon 75"_s, u"%"_s, 75, StyleGUIText::STD_L);
    ribbon(u"ribbon 75"_s, u"-25%"_s, 75, StyleGUIText::STD_L);
    ribbon(u"ribbon 22"_s, u"%"_s, 22, StyleGUIText::STD_XXS);

    const auto splash = [&](const QString& caption, const QString& sText, double size, auto&& style) {
        // The tile is 20 larger than the badge, so half the room leaves a margin of 10 on each
        // side.
        const auto [place, room] = tile(caption, size + 20, size);
        const auto badge = make<GUISplashBadge>(place, sText);
        style(*badge->styleGUISplashBadge());
        badge->move(room / 2, room / 2);
        badge->setSize(size, size);
        // Returned so that the caller can set a second line or a timer, which has to wait until
        // the badge is built.
        return badge;
    };
    splash(u"splash 40"_s, u"12.5%"_s, 40, [](StyleGUISplashBadge& style) { style.nOfferTextSize = 7; });
    splash(u"splash 50"_s, u"DEAL"_s, 50, [](StyleGUISplashBadge& style) { style.nOfferTextSize = 3; });
    splash(u"splash 86"_s, u"NOW!"_s, 86, [](StyleGUISplashBadge& style) { style.nOfferTextSize = 4; });
    splash(u"two lines"_s, u""_s, 110, [](StyleGUISplashBadge&) {})->setText(u"-25%"_s, u"today"_s);
    // Put in place before the badges with a timer are made, so the pattern is known when they need
    // it.
    GLocale::setLangString(u"label_counter"_s, u"##hh##:##mm##:##ss##"_s);
    const auto timed =
        splash(u"countdown"_s, u"-25%"_s, 110, [](StyleGUISplashBadge& style) { style.bShowTimer = true; });
    timed->setTimer(7200);
    const auto both = splash(u"all"_s, u""_s, 130, [](StyleGUISplashBadge& style) {
        style.bShowTimer = true;
        style.nTextRotation = 0;
    });
    // This badge shows two lines of text together with the timer, the fullest layout of the
    // gallery.
    both->setText(u"-25%"_s, u"today"_s);
    both->setTimer(7200);

    // The room is 40 here, so the circle of 60 stands at 20, 20.
    const auto [place, room] = tile(u"circle"_s, 100, 60);
    const auto circle = make<GUICircleBadge>(place, u"3 x"_s);
    circle->styleGUICircleBadge()->nTextSize = StyleGUIText::STD_XL;
    circle->move(room / 2, room / 2);
    circle->setSize(60, 60);
    gallery.driver.wait(0.2);
    gallery.shot(u"badges"_s);
}
