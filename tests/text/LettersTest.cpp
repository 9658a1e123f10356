#include "runtime/text/Letters.h"

#include <gtest/gtest.h>

TEST(Letters, AreThoseThatAReaderSees)
{
    const struct {
        QString text;
        QString first;
        qsizetype count;
    } cases[] = {{u""_s, u""_s, 0},
                 {u"Ann"_s, u"A"_s, 3},
                 {u"e\u0301a"_s, u"e\u0301"_s, 2},
                 {u"𝓥rbica"_s, u"𝓥"_s, 6},
                 {u"🇩🇪🇫🇷"_s, u"🇩🇪"_s, 2},
                 {u"⚽🇩🇪🇫🇷"_s, u"⚽"_s, 3},
                 {u"👍🏽!"_s, u"👍🏽"_s, 2},
                 {u"👨‍👩‍👧‍👦FC"_s, u"👨‍👩‍👧‍👦"_s, 3}};
    for (const auto& c : cases) {
        EXPECT_EQ(Letters::count(c.text), c.count) << qPrintable(c.text);
        EXPECT_EQ(Letters::first(c.text), c.first) << qPrintable(c.text);
        EXPECT_EQ(Letters::first(c.text, c.count + 1), c.text);
    }
}

// A word of Chinese, Japanese or Korean needs only two letters.
TEST(Letters, AreEnoughForAWord)
{
    for (const QString& text : {u"Ann"_s, u"北京"_s, u"问题"_s, u"서울"_s, u"𠮷野"_s})
        EXPECT_TRUE(Letters::areEnough(text, 3)) << qPrintable(text);
    for (const QString& text : {u""_s, u"Al"_s, u"京"_s, u"e\u0301a"_s, u"👍🏽!"_s})
        EXPECT_FALSE(Letters::areEnough(text, 3)) << qPrintable(text);
}

// The words beside a name keep their direction, whichever way the name is written. A name with letters that run to the
// left is enclosed by two invisible marks, \u2068 and \u2069. Such marks of its own are left out.
TEST(Letters, OfANameTurnNoWordsBesideIt)
{
    const std::pair<QString, QString> cases[] = {
        {u"Kasia"_s, u"Kasia"_s},
        {u"Łucja Größe 1. FC"_s, u"Łucja Größe 1. FC"_s},
        {u"محمد"_s, u"\u2068محمد\u2069"_s},
        {u"Kasia محمد"_s, u"\u2068Kasia محمد\u2069"_s},
        {u"𞤀𞤣"_s, u"\u2068𞤀𞤣\u2069"_s},
        {u"Kasia\u202E"_s, u"Kasia"_s},
        {u"\u2067\u202Bמ\u200F\u2069\u061C"_s, u"\u2068מ\u2069"_s},
    };
    for (const auto& [name, isolated] : cases)
        EXPECT_EQ(Letters::isolated(name), isolated) << qPrintable(name);
}

// A letter keeps eight accents at most.
TEST(Letters, HaveNoMoreAccentsThanAnyLanguageNeeds)
{
    constexpr int Many = 40'000;
    const struct {
        QString text;
        qsizetype mostSigns;
    } cases[] = {
        {u"a"_s + u"\u0301\u0323"_s.repeated(Many), 9},
        {u"\u0323\u0301"_s.repeated(Many), 8},
        // Marks that turn the direction of letters are left out.
        {QString(Many, QChar(0x202E)) + u'a', 1},
        // A sign of music takes two UTF-16 units.
        {u"𝅘"_s + u"\U0001D165"_s.repeated(Many), 2 * 9},
    };
    for (const auto& c : cases)
        EXPECT_LE(Letters::drawable(c.text).size(), c.mostSigns) << qPrintable(c.text.first(4));
    for (const QString& text : {u"Zażółć 👨‍👩‍👧‍👦🇩🇪"_s,
                                u"שָׁלוֹם"_s.normalized(QString::NormalizationForm_C), u"Nguyễn \u2068محمد\u2069"_s})
        EXPECT_EQ(Letters::drawable(text), text);
    EXPECT_EQ(Letters::drawable(u"e\u0301"_s), u"é"_s);
}
