#include "runtime/base/Single.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/FontFace.h"
#include "runtime/text/TextBlock.h"
#include "runtime/text/TextLine.h"

#include <QFontDatabase>
#include <QGlyphRun>
#include <QTextLayout>

#include <gtest/gtest.h>

namespace {

struct Text : testing::Test {
    void TearDown() override { endSingles(); }

    static std::vector<Ref<TextLine>> lines(const Ref<TextBlock>& block, double width = TextBlock::Unbounded)
    {
        std::vector<Ref<TextLine>> result;
        while (const Ref<TextLine> line = block->nextLine(width))
            result.push_back(line);
        return result;
    }
    // Returns the text with a bar where a line ends.
    static QString broken(const QString& text, double width, LineBreak lineBreak = LineBreak::BetweenWords)
    {
        QStringList parts;
        for (const Ref<TextLine>& line : lines(make<TextBlock>(text, TextFormat(), lineBreak), width))
            parts << text.mid(line->firstCharacter(), line->characterCount());
        return parts.join(u'|');
    }
    static double widthOf(const QString& text, const TextFormat& format = {})
    {
        const auto line = make<TextBlock>(text, format)->nextLine();
        return line ? line->width() : 0;
    }
};

} // namespace

TEST_F(Text, BreaksWhereTheRuleSays)
{
    const double word = std::ceil(widthOf(u"seven"_s));
    const struct {
        QString text;
        double width;
        LineBreak lineBreak;
        QString expected;
    } cases[] = {
        {u""_s, word, LineBreak::BetweenWords, u""_s},
        {u"seven seven"_s, word, LineBreak::BetweenWords, u"seven |seven"_s},
        {u"seven  seven "_s, word, LineBreak::BetweenWords, u"seven  |seven "_s},
        {u"seven seven"_s, TextBlock::Unbounded, LineBreak::BetweenWords, u"seven seven"_s},
        {u"sevenseven"_s, word, LineBreak::BetweenWords, u"seven|seven"_s},
        {u"seven sevenseven"_s, 2 * word, LineBreak::Anywhere, u"seven seve|nseven"_s},
        {u"a\n\nb\n"_s, TextBlock::Unbounded, LineBreak::BetweenWords, u"a\n|\n|b\n"_s},
        {u"abc"_s, 1, LineBreak::BetweenWords, u"a|b|c"_s},
        // Grouped digits stay together, and so does what a word joiner joins.
        {u"seven 1\u202f000"_s, word, LineBreak::BetweenWords, u"seven |1\u202f000"_s},
        {u"seven-\u2060seven"_s, 2 * word, LineBreak::BetweenWords, u"seven-\u2060seve|n"_s},
        {u"שלום עולם שלום"_s, std::ceil(widthOf(u"שלום עולם"_s)), LineBreak::BetweenWords, u"שלום עולם |שלום"_s},
    };
    for (const auto& c : cases)
        EXPECT_EQ(broken(c.text, c.width, c.lineBreak), c.expected) << c.text.toStdString();
}

TEST_F(Text, GivesNoLineWhenNothingFits)
{
    const auto block = make<TextBlock>(u"Wide"_s, TextFormat());
    EXPECT_FALSE(block->nextLineThatFits(3));
    EXPECT_TRUE(make<TextBlock>(u"Wide"_s, TextFormat())->nextLineThatFits(100));
}

TEST_F(Text, MeasuresByTheFontAndNotByTheInk)
{
    TextFormat format;
    format.size = 24;
    const auto flat = make<TextBlock>(u"."_s, format)->nextLine(), high = make<TextBlock>(u"Ågj"_s, format)->nextLine(),
               foreign = make<TextBlock>(u"漢שA"_s, format)->nextLine();
    EXPECT_EQ(flat->height(), high->height());
    EXPECT_EQ(flat->height(), foreign->height());
    EXPECT_EQ(flat->height(), flat->ascent() + flat->descent());
    // At size 24 the game's font rises 24 above the baseline, and reaches 5 below it.
    EXPECT_EQ(flat->ascent(), 24);
    EXPECT_EQ(flat->descent(), 5);
    EXPECT_EQ(high->bounds(), QRectF(0, -24, high->width(), 29));

    // Blanks count, except where a line is broken.
    EXPECT_GT(widthOf(u"a "_s), widthOf(u"a"_s));
    EXPECT_EQ(make<TextBlock>(u"seven seven"_s, TextFormat())->nextLine(40)->width(), widthOf(u"seven"_s));
    // A text fits into the width that was measured for it.
    for (const QString& text : {u"far"_s, u"Tier 7"_s, u"of"_s, u"AV"_s, u"W"_s})
        EXPECT_EQ(lines(make<TextBlock>(text, format), std::ceil(widthOf(text, format))).size(), 1u);

    // Bold letters take more room.
    format.bold = true;
    EXPECT_GT(widthOf(u"Ågj"_s, format), high->width());
}

TEST_F(Text, DrawsAroundItsBaseline)
{
    const Ref<Stage> stage = Stage::getInstance();
    stage->resize({300, 60});
    stage->color(0xFFFFFF);
    for (const QString& text : {u"Hxg"_s, u"שלום"_s, u"H שלום"_s, u"שלום "_s}) {
        for (const double width : {200.0, TextBlock::Unbounded}) {
            TextFormat format;
            format.size = 24;
            format.bold = true;
            const auto line = make<TextBlock>(text, format)->nextLine(width);
            line->x(20);
            line->y(40);
            stage->addChild(line);
            stage->renderFrame();
            QRect ink;
            for (int y = 0; y < 60; ++y) {
                for (int x = 0; x < 300; ++x) {
                    if (qGray(stage->picture().pixel(x, y)) < 128)
                        ink |= QRect(x, y, 1, 1);
                }
            }
            EXPECT_TRUE(line->bounds(stage).toAlignedRect().contains(ink)) << text.toStdString();
            EXPECT_GT(ink.width(), line->width() * 0.8);
            // The letters stand on the baseline at 40, and the high ones are more than 14 points high.
            EXPECT_LT(ink.top(), 26);
            EXPECT_GE(ink.bottom(), 39);
            stage->removeChildren();
        }
    }
}

TEST_F(Text, KnowsTheBlanksThatFontsLack)
{
    // A word joiner takes no room, and the blank between groups of digits less than that between words.
    for (const bool bold : {false, true}) {
        TextFormat format;
        format.bold = bold;
        EXPECT_EQ(widthOf(u"1\u20602"_s, format), widthOf(u"12"_s, format));
        EXPECT_GT(widthOf(u"1\u202f2"_s, format), widthOf(u"12"_s, format) + 1);
        EXPECT_LE(widthOf(u"1\u202f2"_s, format), widthOf(u"1 2"_s, format));
    }
}

// Names such as Ķekava, Ŵyn and Ŝafo have letters that the game's own font lacks. The phone's other fonts draw them.
TEST_F(Text, NoLatinLetterIsAnEmptyBox)
{
    constexpr char16_t Blank = u' ', EndOfLatin = 0x0180;
    for (const QString& family : {TextFormat().family, u"Arial"_s}) {
        for (const bool bold : {false, true}) {
            TextFormat format;
            format.family = family;
            format.bold = bold;
            for (char16_t code = Blank; code < EndOfLatin; ++code) {
                const QString letter{QChar(code)};
                if (!letter[0].isPrint())
                    continue;
                QTextLayout layout(letter, FontFace::of(format).fontFor(letter));
                layout.beginLayout();
                layout.createLine();
                layout.endLayout();
                // The box has the number 0 in each font.
                for (const QGlyphRun& glyphs : layout.glyphRuns())
                    EXPECT_FALSE(glyphs.glyphIndexes().contains(0)) << letter.toStdString() << (bold ? " in bold" : "");
            }
        }
    }
}

TEST_F(Text, AnEmojiKeepsItsSkinColour)
{
    // Registers the game's own fonts, too.
    const double thumb = widthOf(u"👍"_s);
    if (!QFontDatabase::families().contains(u"Noto Color Emoji"_s))
        GTEST_SKIP() << "There is no font for it.";
    // If the colour came apart from its hand, it would stand beside it as a picture of its own, in a wider text.
    for (const QString& hand : {u"👍🏽"_s, u"✌🏽"_s, u"☝🏿"_s})
        EXPECT_EQ(widthOf(hand), thumb) << hand.toStdString();
}

TEST_F(Text, UsesLinesAgain)
{
    const Ref<Stage> stage = Stage::getInstance();
    stage->resize({300, 100});
    const auto line = make<TextBlock>(u"First"_s, TextFormat())->nextLine();
    line->y(50);
    stage->addChild(line);
    stage->renderFrame();

    // Where the text stays the same, nothing is drawn again.
    EXPECT_EQ(make<TextBlock>(u"First"_s, TextFormat())->nextLine(TextBlock::Unbounded, line), line);
    EXPECT_TRUE(stage->renderFrame().isEmpty());

    EXPECT_EQ(make<TextBlock>(u"Another"_s, TextFormat())->nextLine(TextBlock::Unbounded, line), line);
    EXPECT_EQ(line->characterCount(), 7);
    EXPECT_EQ(line->width(), widthOf(u"Another"_s));
    EXPECT_FALSE(stage->renderFrame().isEmpty());

    TextFormat red;
    red.color = 0xFF0000;
    make<TextBlock>(u"Another"_s, red)->nextLine(TextBlock::Unbounded, line);
    EXPECT_FALSE(stage->renderFrame().isEmpty());
}

TEST_F(Text, StandsGraphicsOnTheBaseline)
{
    const auto icon = make<Shape>();
    icon->graphics().beginFill(0xFF0000);
    icon->graphics().drawRect(0, 0, 30, 40);
    icon->y(2);
    const auto block =
        make<TextBlock>(std::vector<TextRun>{{.text = u"Ab"_s}, {.graphic = icon, .box = {30, 40}}, {.text = u"cd"_s}});
    const auto line = block->nextLine();
    EXPECT_EQ(line->characterCount(), 5);
    EXPECT_EQ(line->ascent(), 40);
    EXPECT_EQ(line->descent(), 2);
    EXPECT_NEAR(line->width(), widthOf(u"Ab"_s) + 30 + widthOf(u"cd"_s), 0.1);
    EXPECT_NEAR(icon->bounds(line).x(), widthOf(u"Ab"_s), 0.1);
    // The icon is 40 high and stands 2 below the baseline.
    EXPECT_EQ(icon->bounds(line).y(), -38);
}

TEST_F(Text, TellsWhereLinksLie)
{
    struct Owner : EventDispatcher {
        void onPointer(const TextPointerEvent& event)
        {
            heard << event.type();
            where = event.position();
            line = event.line();
        }
        QStringList heard;
        QPointF where;
        TextLine* line = nullptr;
    };
    const auto owner = make<Owner>();
    // The link's events come here, where the owner listens for them.
    const auto link = make<EventDispatcher>();
    for (const QString& type :
         {PointerEvent::CLICK.text(), PointerEvent::ROLL_OVER.text(), PointerEvent::ROLL_OUT.text()})
        link->addEventListener(type, {owner.get(), &Owner::onPointer});

    const auto block =
        make<TextBlock>(std::vector<TextRun>{{.text = u"Read "_s},
                                             {.text = u"the terms"_s, .pointerListener = link, .data = u"terms"},
                                             {.text = u" now"_s}});
    const auto first = block->nextLine(std::ceil(widthOf(u"Read the"_s))), second = block->nextLine();
    ASSERT_EQ(first->regions().size(), 1u);
    ASSERT_EQ(second->regions().size(), 1u);
    EXPECT_NEAR(first->regions()[0].bounds.left(), widthOf(u"Read "_s), 0.1);
    EXPECT_EQ(first->regions()[0].bounds.height(), first->height());
    EXPECT_EQ(second->regions()[0].bounds.left(), 0);
    EXPECT_NEAR(second->regions()[0].bounds.right(), widthOf(u"terms"_s), 1);
    EXPECT_EQ(second->regions()[0].data.toText(), u"terms"_s);

    // Places in the second line, a little above its baseline. 10 and 12 lie on the link, and the last letter behind it.
    const auto at = [](double x) { return QPointF(x, -3); };
    const QPointF behind = at(widthOf(u"terms n"_s));
    second->dispatchEvent(PointerEvent(PointerEvent::CLICK, at(10)));
    EXPECT_EQ(owner->line, second);
    EXPECT_EQ(owner->where, at(10));
    second->dispatchEvent(PointerEvent(PointerEvent::CLICK, behind));
    second->dispatchEvent(PointerEvent(PointerEvent::MOUSE_MOVE, at(10)));
    second->dispatchEvent(PointerEvent(PointerEvent::MOUSE_MOVE, at(12)));
    second->dispatchEvent(PointerEvent(PointerEvent::MOUSE_MOVE, behind));
    second->dispatchEvent(PointerEvent(PointerEvent::MOUSE_MOVE, at(12)));
    second->dispatchEvent(PointerEvent(PointerEvent::ROLL_OUT, at(300), false));
    EXPECT_EQ(owner->heard, QStringList({u"click"_s, u"rollOver"_s, u"rollOut"_s, u"rollOver"_s, u"rollOut"_s}));
}
