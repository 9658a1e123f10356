#include "core/datas/DataVect.h"
#include "core/remoteservice/Refusal.h"
#include "core/util/HTML.h"

#include <gtest/gtest.h>

TEST(Markup, PlainHtmlBecomesTheGamesMarkup)
{
    const std::pair<QString, QString> cases[] = {
        {uR"-(<font size="14" color="#FF0000">a</font>)-"_s, uR"-(<size "14"><color "#FF0000">a</color></size>)-"_s},
        {uR"-(<font size="14">a</font><font color="7">b</font>)-"_s, uR"-(<size "14">a</size><color "7">b</color>)-"_s},
        {uR"-(<a href="x" target="_blank">a</a> <a href="y" >b</a>)-"_s,
         u"<link Object{href:x}>a</link> <link Object{href:y}>b</link>"_s},
        // An anchor without further attributes stays as it is.
        {uR"-(<a href="x">a</a> <a href="y" >b</a>)-"_s, uR"-(<a href="x">a</a> <link Object{href:y}>b</link>)-"_s},
        // Tags over several lines stay, too.
        {u"<font size=\"14\">a\nb</font>"_s, u"<font size=\"14\">a\nb</font>"_s},
        {u"<b>a</b>"_s, HTML::strong(u"a"_s)},
    };
    for (const auto& [html, markup] : cases)
        EXPECT_EQ(HTML::convertsHtmlToCustomTags(html), markup);
    // Colours are written as decimal numbers.
    EXPECT_EQ(HTML::size(HTML::color(u"x"_s, 0xFF0000), 14), u"<size \"14\"><color \"16711680\">x</color></size>");
}

TEST(Markup, NamesOfPlayersAreNeverMarkup)
{
    const QString name = literal(u"<b>Max</b>"_s);
    EXPECT_EQ(HTML::convertsHtmlToCustomTags(name), name);
    EXPECT_FALSE(name.contains(u"<b"));
    EXPECT_EQ(literal(u"Max"_s), u"Max");
}

TEST(Markup, ARefusalBreaksItsLinesAsOtherTextsDo)
{
    // The gateway writes a backslash and an "n". The game's texts have a line separator there.
    EXPECT_EQ(reasonOf(*refusal(u"Not today.\\nCome back tomorrow."_s)), u"Not today.\u2028Come back tomorrow.");
}

TEST(Markup, LinkDataAreWrittenToBeReadBack)
{
    const Value data = Value::record({{u"id"_s, 7}, {u"of"_s, Value::list({u"a", nullptr})}});
    EXPECT_EQ(objToStr(data), u"Object{ id: 7, of: Array[ 0: a, 1: null ] }");
    EXPECT_EQ(objToStr(Value::record()), u"Object }");

    Value endless = Value::list();
    endless.append(endless);
    EXPECT_TRUE(objToStr(endless).contains(u"..."));
    // A list that holds itself would never be freed.
    endless.removeAt(0);
}
