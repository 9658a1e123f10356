#include "core/util/GLocale.h"

#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/storage/Settings.h"
#include "core/util/HTML.h"
#include "gamehost/GameHost.h"
#include "net/Peer.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

#include <QCoreApplication>

#include <gtest/gtest.h>

namespace {

struct GLocaleTest : testing::Test {
    ~GLocaleTest() override { endSingles(); }
};

TEST_F(GLocaleTest, FindsTextsWithWhatIsNestedInThem)
{
    // In a text "##name##" is a variable, and "$$key$$" another text.
    const std::pair<QString, QString> texts[] = {
        {u"label_stars_caps"_s, u"STARS ★"_s},
        {u"hello"_s, u"Hello ##name##"_s},
        {u"twice"_s, u"##0## of ##1##, ##0##"_s},
        {u"nested"_s, u"<$$hello$$>"_s},
        {u"lacking"_s, u"a $$gone$$ b"_s},
        {u"price"_s, u"5 ##STARS## $$hello$$ ##name##"_s},
        {u"days"_s, u"##0## days"_s},
        {u"days_one"_s, u"##0## day"_s},
        {u"left"_s, u"days are left"_s},
        {u"left_one"_s, u"day is left"_s},
        {u"markers"_s, u"a $$$$ b"_s},
        {u"result"_s, u"##name## 3 : 1"_s},
        {u"twoLines"_s, u"$$hello\n$$, ##name##"_s},
    };
    for (const auto& [key, text] : texts)
        GLocale::setLangString(key, text);

    const Value ann = Value::record({{u"name"_s, u"Ann"_s}});
    const struct {
        QString key;
        Value variables;
        QString shown;
        // Whether nested texts and variables are replaced.
        bool nested = true;
        bool replaced = true;
    } cases[] = {
        {u"gone"_s, {}, u"!!gone!!"_s},
        {u"hello"_s, ann, u"Hello Ann"_s},
        {u"hello"_s, ann, u"Hello ##name##"_s, true, false},
        {u"hello"_s, {}, u"Hello ##name##"_s},
        {u"hello"_s, Value::record({{u"name"_s, nullptr}}), u"Hello null"_s},
        {u"hello"_s, Value::record({{u"name"_s, u"\\1 $$"_s}}), u"Hello \\1 $$"_s},
        {u"twice"_s, Value::record({{u"0"_s, 3}, {u"1"_s, 10}}), u"3 of 10, 3"_s},
        {u"twice"_s, Value::list({3, 2.5}), u"3 of 2.5, 3"_s},
        {u"days"_s, Value::record({{u"0"_s, 2}, {u"1"_s, 1}}), u"2 days"_s},
        {u"days"_s, Value::record({{u"0"_s, u"1"_s}}), u"1 day"_s},
        // The number stands beside the text.
        {u"left"_s, Value::record({{u"days"_s, 2}}), u"days are left"_s},
        {u"left"_s, Value::record({{u"days"_s, 1}}), u"day is left"_s},
        {u"nested"_s, ann, u"<Hello Ann>"_s},
        {u"nested"_s, ann, u"<$$hello$$>"_s, false, true},
        {u"lacking"_s, {}, u"a !!gone!! b"_s},
        // A variable that names another text, which gets the same variables.
        {u"twice"_s, Value::record({{u"0"_s, markup(u"##hello##"_s)}, {u"1"_s, 1}, {u"name"_s, u"Bo"_s}}),
         u"Hello Bo of 1, Hello Bo"_s},
        {u"hello"_s, Value::record({{u"name"_s, markup(u"##Ann##"_s)}}), u"Hello ##Ann##"_s},
        // Players put such signs into their names. A word joiner keeps those from being read as markup.
        {u"hello"_s, Value::record({{u"name"_s, u"##days##"_s}}), u"Hello ##days##"_s},
        {u"hello"_s, Value::record({{u"name"_s, u"5/- <b>\\nA\nB"_s}}), u"Hello 5/\u2060- <\u2060b>\\\u2060nA B"_s},
        // A name that is read from right to left stands between two signs, so that it does not turn what is beside it.
        {u"hello"_s, Value::record({{u"name"_s, u"محمد"_s}}), u"Hello \u2068محمد\u2069"_s},
        {u"result"_s, Value::record({{u"name"_s, u"Kasia محمد\u202E"_s}}), u"\u2068Kasia محمد\u2069 3 : 1"_s},
        {u"hello"_s, Value::record({{u"name"_s, u"$$price$$"_s}}), u"Hello $$price$$"_s},
        {u"hello"_s, Value::record({{u"name"_s, u"##name####name##"_s}}), u"Hello ##name####name##"_s},
        {u"twice"_s, Value::list({u"##1##"_s, u"##STARS##"_s}), u"##1## of ##STARS##, ##1##"_s},
        // The name of the premium currency is put in all the same.
        {u"price"_s, ann, u"5 STARS ★ $$hello$$ ##name##"_s, false, false},
        {u"markers"_s, {}, u"a $$$$ b"_s},
        // Two markers in different lines are no pair.
        {u"twoLines"_s, ann, u"$$hello\u2028$$, Ann"_s},
    };
    for (const auto& [key, variables, shown, nested, replaced] : cases)
        EXPECT_EQ(GLocale::getLang(key, variables, nested, replaced), shown);

    Settings::DEBUG_SHOW_LANG_IDS = true;
    EXPECT_EQ(GLocale::getLang(u"hello"_s, ann), u"hello"_s);
    Settings::DEBUG_SHOW_LANG_IDS = false;
}

TEST_F(GLocaleTest, TextsThatNestThemselvesEnd)
{
    GLocale::setLangString(u"loop"_s, u"($$loop$$ $$loop$$)"_s);
    GLocale::setLangString(u"asks"_s, u"##a##"_s);
    GLocale::setLangString(u"label_stars_caps"_s, u"##STARS## ##STARS##"_s);

    // Once a loop is found, nothing else is nested: the second $$loop$$ stays as it is.
    EXPECT_EQ(GLocale::getLang(u"loop"_s).count(u'('), GLocale::MAX_LOOP_DEPTH + 1);
    EXPECT_EQ(GLocale::getLang(u"asks"_s, Value::record({{u"a"_s, markup(u"##asks##"_s)}})), u"##a##"_s);
    EXPECT_TRUE(GLocale::getLang(u"label_stars_caps"_s).contains(u"##STARS##"_s));

    // Without a loop, and still longer than any memory.
    for (int i = 0; i < GLocale::MAX_LOOP_DEPTH; ++i)
        GLocale::setLangString(u"level%1"_s.arg(i), u"$$level%1$$"_s.arg(i + 1).repeated(100));
    EXPECT_LT(GLocale::getLang(u"level0"_s).size(), 10'000'000);
    // The limit also holds within one text, at each replacement.
    GLocale::setLangString(u"many"_s, u"##a##"_s.repeated(10'000));
    EXPECT_LT(GLocale::getLang(u"many"_s, Value::record({{u"a"_s, QString(10'000, u'a')}})).size(), 1'000'000);
}

struct GLocaleLoadTest : GLocaleTest {
    GLocaleLoadTest()
    {
        Config::GAME_HOST(host.address());
        Config::LCODE(u"en_US"_s);
        // The version of the texts. Its "&" must not cut the address of the language file.
        Config::LCODE_HASH(u"a&b"_s);
        setErrorHandler([this](const QString& message, const QString&) { error = message; });
    }
    ~GLocaleLoadTest() override
    {
        setErrorHandler({});
        Config::GAME_HOST({});
        Settings::CCODE({});
    }

    void waitForAnswer()
    {
        const int before = loaded;
        error.clear();
        waitUntil([&] { return loaded != before || !error.isEmpty(); });
    }

    GameHost host;
    Ref<Object> owner = make<Object>();
    Callback<> onLoaded{owner, [this] { ++loaded; }};
    int loaded = 0;
    QString error;
};

TEST_F(GLocaleLoadTest, LoadsTheLanguageFileOnceForEachLanguage)
{
    GLocale* const locale = GLocale::getInstance();
    EXPECT_EQ(GLocale::getLang(u"label_password"_s), u"!!label_password!!"_s);
    GLocale::setLangString(u"label_of_another_language"_s, u"stays"_s);

    locale->load({}, onLoaded);
    waitForAnswer();
    EXPECT_TRUE(locale->bIsLoaded());
    EXPECT_EQ(GLocale::getLang(u"label_password"_s), u"Password"_s);
    EXPECT_EQ(GLocale::getLang(u"label_of_another_language"_s), u"stays"_s);

    // This language is there already, and an empty code names none. The "1" is the version of the texts.
    EXPECT_FALSE(locale->loadCcode(u"en_US"_s, u"1"_s, onLoaded));
    EXPECT_FALSE(locale->loadCcode({}, {}, onLoaded));
    EXPECT_TRUE(locale->loadCcode(u"de_DE"_s, u"1"_s, onLoaded));
    waitForAnswer();
    EXPECT_EQ(host.count(wire::LANGUAGE_FILE), 2);
}

TEST_F(GLocaleLoadTest, TheClientSaysItselfWhatTheGatewayDoesNot)
{
    // The client brings this text itself, in both languages.
    const QString own = u"label_contractend"_s;
    EXPECT_EQ(GLocale::getLang(own), u"Ends on"_s);
    GLocale::getInstance()->loadCcode(u"de_DE"_s, u"1"_s, onLoaded);
    waitForAnswer();
    EXPECT_EQ(GLocale::getLang(own), u"Endet am"_s);
    GLocale::setLangString(own, u"Vertragsende"_s);
    EXPECT_EQ(GLocale::getLang(own), u"Vertragsende"_s);
}

// The server may no longer have the language that the player has chosen.
TEST_F(GLocaleLoadTest, TheStartFallsBackToTheServersLanguage)
{
    Settings::CCODE(u"de_DE"_s);
    host.fail(GameHost::Fault::Unavailable, wire::LANGUAGE_FILE);
    // Nobody asks again here: the client does so itself, for the server's language. The host is well again before it
    // has that question.
    setErrorHandler([this](const QString&, const QString&) {
        EXPECT_EQ(loaded, 0);
        host.fail(GameHost::Fault::None, wire::LANGUAGE_FILE);
    });
    GLocale::getInstance()->load({}, onLoaded);
    waitForAnswer();
    EXPECT_EQ(loaded, 1);
    EXPECT_EQ(host.count(wire::LANGUAGE_FILE), 2);
    EXPECT_EQ(GLocale::getLang(u"label_password"_s), u"Password"_s);
}

TEST_F(GLocaleLoadTest, ALanguageThatFailsCanBeAskedForAgain)
{
    GLocale* const locale = GLocale::getInstance();
    host.fail(GameHost::Fault::Unavailable, wire::LANGUAGE_FILE);
    EXPECT_TRUE(locale->loadCcode(u"de_DE"_s, u"1"_s, onLoaded));
    waitForAnswer();
    EXPECT_TRUE(error.startsWith(u"Failed to loading file: "_s + host.address()));
    EXPECT_FALSE(locale->bIsLoaded());

    host.fail(GameHost::Fault::None, wire::LANGUAGE_FILE);
    EXPECT_TRUE(locale->loadCcode(u"de_DE"_s, u"1"_s, onLoaded));
    waitForAnswer();
    EXPECT_EQ(loaded, 1) << error.toStdString();
}

} // namespace
