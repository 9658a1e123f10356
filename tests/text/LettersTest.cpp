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

TEST(Letters, AreEnoughForAWord)
{
    for (const QString& text : {u"Ann"_s, u"北京"_s, u"问题"_s, u"서울"_s, u"𠮷野"_s})
        EXPECT_TRUE(Letters::areEnough(text, 3)) << qPrintable(text);
    for (const QString& text : {u""_s, u"Al"_s, u"京"_s, u"e\u0301a"_s, u"👍🏽!"_s})
        EXPECT_FALSE(Letters::areEnough(text, 3)) << qPrintable(text);
}
