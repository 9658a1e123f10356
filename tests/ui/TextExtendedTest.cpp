#include "core/ui/text/textExtended/GUITextExtended.h"

#include "core/ui/controls/GUIImage.h"
#include "runtime/base/Error.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

const QString Icon = u"icons/strength_best11.swf"_s;
// The id of an icon's tag changes nothing.
constexpr int AnyId = 1;

// Returns the tag of a text. Its id and whether it is bold change nothing.
QString tagged(const GUITextExtended& text, const QString& sText, int nSize, int nColor = -1)
{
    constexpr int Id = 2;
    constexpr bool Bold = true, Selectable = true;
    return text.TextTagObject(sText, Id, !Bold, !Selectable, nSize, nColor);
}

class TextExtendedTest : public testing::Test {
protected:
    Gallery gallery;
    Ref<GUITextExtended> text = make<GUITextExtended>(gallery.root);
};

} // namespace

TEST_F(TextExtendedTest, PutsIconsAndTextsInOneLine)
{
    EXPECT_THROW(text->setHtmlText(u"before it has a size"_s), Error);
    text->styleGUIText()->TextVAlignMode = u"start"_s;
    text->setSize(90, 17);
    // An icon of 13 x 13, which stands 2 above the baseline, and a text of size 10.
    text->setHtmlText(GUITextExtended::ImageTagObject(AnyId, Icon, 13, 13, -2) + tagged(*text, u" 74"_s, 10));
    gallery.driver.wait(1);
    const TextLine* line = text->textLineByIndex(0);
    // The line is centred, and begins at a whole pixel.
    EXPECT_EQ(line->x(), std::floor(std::trunc(90 - line->width()) / 2));
    // Lines stand on their baselines. The text is moved up by what reaches below them.
    EXPECT_EQ(text->spTextContainer()->y(), -line->descent());
    const auto* box = as<Sprite>(line->childAt(0));
    EXPECT_EQ(box->x(), 0);
    EXPECT_EQ(box->childAt(0)->y(), -2);

    text->setText(u"No icon, and only one line"_s);
    EXPECT_EQ(text->spTextContainer()->numChildren(), 1);
    EXPECT_LE(text->textLineByIndex(0)->width(), 90);
}

TEST_F(TextExtendedTest, GrowsWithItsLines)
{
    text->styleGUIText()->bIsMultiline = true;
    text->setSize(60, 20);
    const QString sLong = u"one two three four five six seven eight nine ten"_s;
    text->setText(sLong);
    // Between two lines is one pixel.
    const int nAdvance = int(text->textLineByIndex(0)->height()) + 1;
    // The text ends with the first line that reaches below the element: here the second one.
    EXPECT_EQ(text->textHeight(), 2 * nAdvance);
    EXPECT_EQ(text->height(), 2 * nAdvance + 2 * text->textLineByIndex(0)->descent());
    // What is appended is shown in full.
    text->appendText(sLong);
    EXPECT_GT(text->textHeight(), 5 * nAdvance);
    text->setText(sLong);
    EXPECT_EQ(text->textHeight(), 2 * nAdvance);
    // With a negative height, the element keeps the one that it has.
    text->setSize(400, -1);
    EXPECT_EQ(text->textHeight(), nAdvance);
}

TEST_F(TextExtendedTest, TakesTheSizeOfItsText)
{
    text->styleGUIText()->bAutoSize = true;
    text->setSize(100, 20);
    text->setText(u"Goal"_s);
    EXPECT_EQ(text->width(), text->textWidth());
    text->move(100, 50);
    text->styleGUIText()->elementHAlignMode = u"right"_s;
    text->hElementAlign();
    EXPECT_EQ(text->x(), 100 - text->width());
}

TEST(TextExtendedGallery, IconsAndTexts)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, double w, double h, auto&& style, auto&& markup) {
        const auto text = make<GUITextExtended>(gallery.place(caption, w, h));
        style(*text->styleGUIText());
        text->setSize(w, h);
        text->setHtmlText(markup(*text));
        // Shows how large the element is.
        text->drawRect(true, 1, 0xFFFFFF, 0.3);
        return text;
    };
    const auto plain = [](StyleGUITextExtended&) {};
    const auto badge = [](GUITextExtended& text) {
        return GUITextExtended::ImageTagObject(AnyId, Icon, 13, 13, 3, 0xFFFFFF) + tagged(text, u" 74"_s, 10);
    };
    for (const QString& sAlign : {u"start"_s, u"center"_s, u"end"_s})
        add(
            sAlign, 90, 30, [&](StyleGUITextExtended& style) { style.TextVAlignMode = sAlign; }, badge);
    add(u"own colours, on a ground"_s, 200, 30, plain, [](GUITextExtended& text) {
        constexpr int OwnColours = -1;
        constexpr bool Selectable = true;
        constexpr double Opaque = 1, GroundAlpha = 0.4;
        return GUITextExtended::ImageTagObject(AnyId, Icon, 20, 20, 0, OwnColours, Opaque, !Selectable, 0xFFFFFF,
                                               GroundAlpha) +
               u" plain "_s + tagged(text, u"red 18"_s, 18, 0xFF8080);
    });
    const auto several = [](StyleGUITextExtended& style) {
        style.bIsMultiline = true;
        style.TextHAlignMode = u"left"_s;
    };
    add(u"several lines"_s, 160, 70, several, [](GUITextExtended& text) {
        return u"You get "_s + GUITextExtended::ImageTagObject(AnyId, Icon, 16, 16) + tagged(text, u" 20"_s, 14) +
               u" for the first win of your new club in the league"_s;
    })->drawUnderline(0, 3);
    add(u"recoloured"_s, 90, 30, plain, badge)->setColor(0xFFE040);
    gallery.driver.wait(1);
    gallery.shot(u"icons and texts"_s);
}
