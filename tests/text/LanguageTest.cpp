#include "runtime/text/Language.h"

#include "runtime/base/Literal.h"
#include "runtime/base/Single.h"

#include <gtest/gtest.h>

TEST(Language, WritesAndSortsAsThePlayerDoes)
{
    const QStringList names = {u"Zidane"_s, u"Österreich"_s, u"örebro"_s, u"Türkei"_s, u"Örebro"_s, u"Ajax"_s};
    const struct {
        QString code;
        QString capitals;
        QString sorted;
    } cases[] = {{u"de_DE"_s, u"ISTANBUL"_s, u"Ajax örebro Örebro Österreich Türkei Zidane"_s},
                 {u"sv_SE"_s, u"ISTANBUL"_s, u"Ajax Türkei Zidane örebro Örebro Österreich"_s},
                 {u"tr_TR"_s, u"İSTANBUL"_s, u"Ajax örebro Örebro Österreich Türkei Zidane"_s},
                 // An unknown code changes nothing: all stays Turkish.
                 {u"?"_s, u"İSTANBUL"_s, u"Ajax örebro Örebro Österreich Türkei Zidane"_s}};
    for (const auto& c : cases) {
        Language::choose(c.code);
        EXPECT_EQ(Language::capitals(u"istanbul"_s), c.capitals) << qPrintable(c.code);
        QStringList sorted = names;
        Language::sort(sorted, [](const QString& name) { return name; });
        EXPECT_EQ(sorted.join(u' '), c.sorted) << qPrintable(c.code);
    }
    endSingles();
}
