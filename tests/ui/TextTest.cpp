#include "core/ui/text/GUIText.h"

#include "core/storage/Settings.h"
#include "core/timer/GameTimer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

const QString Long = u"The board is pleased with the last results, and the fans expect a win against Northport."_s;

class TextTest : public testing::Test {
protected:
    Gallery gallery;
    Ref<GUIText> text = make<GUIText>(gallery.root);
};

} // namespace

TEST_F(TextTest, BreaksTheGamesOwnTextsAndLeavesWhatPlayersTypeInItsLine)
{
    // Of what players type only the line feed goes, and a letter and its accent become one character.
    text->setText(u"5/- for C:\\new\nZoe\u0308"_s);
    EXPECT_EQ(text->sText(), u"5/- for C:\\new Zo\u00EB");
    EXPECT_EQ(text->nTotalTextLines(), 1);
    // Each "/-" is removed from the game's own texts, and so is one that only comes about by that.
    GLocale::setLangString(u"break"_s, u"Half//-- time\\nbreak"_s);
    text->setLocaText(u"break"_s);
    EXPECT_EQ(text->sText(), u"Half time\u2028break");
    EXPECT_EQ(text->nTotalTextLines(), 2);
    // The element stays a multi-line one.
    text->setSize(60);
    text->setText(Long);
    EXPECT_GT(text->nTotalTextLines(), 2);
    text->setText();
    EXPECT_EQ(text->nTotalTextLines(), 0);
    // An empty text is as high as the letters of its size class.
    EXPECT_EQ(text->textHeight(), 12);
}

// Other players choose their names, and a list shows many of them.
TEST_F(TextTest, LaysOutNoMoreThanALineCanShow)
{
    constexpr int Many = 40'000, MostLetters = 1000;
    for (const QString& sName :
         {QString(Many, u'W'), u"a"_s + u"\u0301\u0323"_s.repeated(Many), u"محمد "_s.repeated(Many)}) {
        text->setText(sName);
        EXPECT_LE(text->getTextLineByIndex(0)->characterCount(), MostLetters);
        text->setSize(100);
        EXPECT_LE(text->textWidth(), 100);
        EXPECT_EQ(text->nTotalTextLines(), 1);
    }
}

TEST_F(TextTest, TakesTheSizeOfItsClassOnlyOnce)
{
    constexpr int Large = 14, ExtraLarge = 18;
    text->styleGUIText()->nIdFormat = StyleGUIText::STD_L;
    text->setText(u"A"_s);
    EXPECT_EQ(text->styleGUIText()->nSize, Large);
    // The class counts no more once the text has a size, unless setTextFormat() sets it.
    text->styleGUIText()->nIdFormat = StyleGUIText::STD_XL;
    text->setText(u"A"_s);
    EXPECT_EQ(text->nSize(), Large);
    text->setTextFormat(StyleGUIText::STD_XL);
    text->setText(u"A"_s);
    EXPECT_EQ(text->nSize(), ExtraLarge);
}

TEST_F(TextTest, BreaksAndCutsAtItsWidth)
{
    text->setText(Long);
    EXPECT_EQ(text->width(), text->textWidth());
    EXPECT_EQ(text->textWidth(), GUIText::calcTextWidth(Long));
    text->setSize(100, 50);
    EXPECT_EQ(text->nTotalTextLines(), 1);
    EXPECT_LE(text->textWidth(), 100);
    EXPECT_EQ(text->height(), text->textHeight());

    text->styleGUIText()->bIsMultiline = true;
    text->setText(Long);
    const int nLines = text->nTotalTextLines();
    EXPECT_GT(nLines, 4);
    const TextLine* first = text->getTextLineByIndex(0);
    const double nWholeHeight = nLines * (first->height() + text->styleGUIText()->nLineSpacing);
    EXPECT_EQ(GUIText::calcTextHeight(Long, text->styleGUIText(), 100), nWholeHeight);
    text->styleGUIText()->nMaxLines = 2;
    text->setText(Long);
    EXPECT_EQ(text->nTotalTextLines(), 2);
    // Lines are used again for the next text.
    EXPECT_EQ(text->getTextLineByIndex(0), first);
    // The height is that of the whole text, whatever nMaxLines says.
    EXPECT_EQ(GUIText::calcTextHeight(Long, text->styleGUIText(), 100), nWholeHeight);
}

TEST_F(TextTest, AlignsItsLines)
{
    text->setSize(100, 80);
    text->setText(u"Goal"_s);
    const TextLine* line = text->getTextLineByIndex(0);
    text->setAlign(u"center"_s);
    EXPECT_EQ(line->x(), std::floor(std::trunc(100 - line->width()) / 2));
    text->setAlign(u"right"_s);
    EXPECT_EQ(line->x(), 100 - line->width());
    text->setVAlign(u"bottom"_s);
    EXPECT_EQ(text->spTextContainer()->bounds(text).bottom(), 80);
    // Capitals are 0.7 times as high as their size: 8.4 of 30 points, and half of the rest is above them.
    EXPECT_EQ(GUIText::calcTextCenteredYBySize(30, 12), 10.8);
}

TEST_F(TextTest, IsMadeInTheMiddleOfItsBox)
{
    const LabelLook look = whiteText().large().center();
    const auto line = makeText(gallery.root, {10, 20, 100, 40}, look, u"label_yes_caps"_s);
    EXPECT_FALSE(line->sText().isEmpty());
    EXPECT_EQ(line->y(), 20 + GUIText::calcTextCenteredY(40, StyleGUIText::STD_L));
    const auto wrapped = makeText(gallery.root, {10, 20, 100, 200}, look.wrapped());
    wrapped->setText(Long);
    EXPECT_GT(wrapped->nTotalTextLines(), 2);
    EXPECT_EQ(wrapped->spTextContainer()->bounds(gallery.root).center().y(), 120);
}

TEST_F(TextTest, FitsItsPlaceAndHasItsSizeBack)
{
    text->setSize(100);
    text->setText(Long);
    text->fitIntoLine();
    // The smallest size. What doesn't fit then is cut.
    EXPECT_EQ(text->nSize(), 8);
    const TextLine& cut = *text->getTextLineByIndex(0);
    EXPECT_TRUE(cut.shownText().endsWith(u'…')) << qPrintable(cut.shownText());
    EXPECT_GT(cut.width(), 80);
    EXPECT_LE(cut.width(), 100);
    text->setText(u"Goal"_s);
    EXPECT_EQ(text->nSize(), 12);

    const QString sName = u"Northport Rovers"_s;
    text->setText(sName);
    text->setSize(text->textWidth() - 5);
    text->fitIntoLine();
    EXPECT_LT(text->nSize(), 12);
    EXPECT_EQ(text->getTextLineByIndex(0)->characterCount(), sName.size());
    text->setText(u"Goal"_s);
    EXPECT_EQ(text->nSize(), 12);

    // Where the smallest letters have no room either, they get narrower.
    text->setSize();
    text->setText(sName);
    text->setTextSize(8);
    const int nNarrow = text->textWidth() * 4 / 5;
    text->setSize(nNarrow);
    EXPECT_EQ(text->getTextLineByIndex(0)->shownText(), sName);
    EXPECT_LE(text->textWidth(), nNarrow);
    text->setTextSize(12);
    text->setText(u"Goal"_s);
    EXPECT_EQ(text->getTextLineByIndex(0)->scaleX(), 1);

    // A text from the language file becomes smaller by itself where it doesn't fit. The next text has the full size,
    // also if the one before was made to fit once more.
    GLocale::setLangString(u"label_club"_s, sName);
    text->setLocaText(u"label_club"_s);
    text->fitIntoLine();
    EXPECT_LT(text->nSize(), 12);
    text->setText(u"Goal"_s);
    EXPECT_EQ(text->nSize(), 12);
}

TEST_F(TextTest, DimsAndComesBack)
{
    text->setText(u"Your turn"_s);
    text->startFlashing();
    // The text is bright at first.
    gallery.driver.wait(1);
    EXPECT_EQ(text->alpha(), 1);
    EXPECT_TRUE(gallery.driver.waitFor([&] { return text->alpha() < 0.6; }, 3));
    text->stopFlashing();
    gallery.driver.wait(3);
    EXPECT_EQ(text->alpha(), 1);
}

TEST_F(TextTest, HasAShadowWhereThePlayerWantsEffects)
{
    text->styleGUIText()->bEnableDropShadow = true;
    text->setText(u"A"_s);
    EXPECT_TRUE(text->filters().empty());
    Settings::bHasEffects = true;
    text->setText(u"A"_s);
    Settings::bHasEffects = false;
    EXPECT_EQ(text->filters().size(), 1u);
}

TEST(TextGallery, Texts)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, double w, double h, const QString& sText, auto&& style) {
        const auto text = make<GUIText>(gallery.place(caption, w, h));
        style(*text->styleGUIText());
        text->setSize(w, h);
        text->setText(sText);
        // Darkens the element's place, without an outline.
        constexpr Rgb Black = 0;
        constexpr double Fill = 0.15, NoLine = 0;
        constexpr bool WithDiagonal = true;
        text->drawBoundingBox(Black, Fill, NoLine, NoLine, Black, !WithDiagonal);
    };
    // The names of the size classes, in the order of their numbers.
    const char* const classes[] = {"STD", "STD_S", "STD_XS", "STD_L", "STD_XL", "STD_XXL", "STD_XXXL", "STD_XXS"};
    for (quint32 nIdFormat = 0; nIdFormat < std::size(classes); ++nIdFormat) {
        for (const bool bBold : {false, true}) {
            const double nHeight = StyleGUIText::getTextSize(nIdFormat) + 16;
            KQSprite* box = gallery.place(QString::fromLatin1(classes[nIdFormat]), 4 * nHeight, nHeight);
            const auto text = make<GUIText>(box);
            text->styleGUIText()->nIdFormat = nIdFormat;
            text->styleGUIText()->bBold = bBold;
            text->move(0, GUIText::calcTextCenteredY(nHeight, nIdFormat));
            text->setText(u"Ågeyp 19"_s);
            box->graphics().beginFill(0, 0.15);
            box->graphics().drawRect(0, 0, text->width(), nHeight);
        }
    }
    add(u"single line, cut"_s, 180, 20, Long, [](StyleGUIText&) {});
    const auto multi = [](const QString& sAlign, const QString& sVAlign, int nMaxLines = 0) {
        return [=](StyleGUIText& style) {
            style.bIsMultiline = true;
            style.sAlign = sAlign;
            style.sVAlign = sVAlign;
            style.nMaxLines = nMaxLines;
        };
    };
    add(u"multi-line"_s, 180, 90, Long, multi(u"left"_s, u"top"_s));
    add(u"center, middle"_s, 180, 90, Long, multi(u"center"_s, u"middle"_s));
    add(u"right, bottom"_s, 180, 90, Long, multi(u"right"_s, u"bottom"_s));
    add(u"two lines at most"_s, 180, 40, Long, multi(u"left"_s, u"top"_s, 2));
    add(u"a word wider than the line"_s, 60, 60, u"Donaudampfschifffahrt"_s, multi(u"left"_s, u"top"_s));
    add(u"right to left"_s, 180, 60, u"مرحبا بكم في النادي، المباراة التالية يوم السبت"_s, multi(u"right"_s, u"top"_s));
    gallery.shot(u"texts"_s);
}
