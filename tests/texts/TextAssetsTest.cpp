#include "game/loading/TextAssets.h"

#include <gtest/gtest.h>

TEST(TextAssetsTest, SpeaksEveryLanguageOfTheGame)
{
    const QString codes =
        u"ar_AE bg_BG br_FR bs_BA cs_CZ da_DK de_DE el_GR es_ES fi_FI fr_FR hr_HR hu_HU it_IT nb_NO nl_NL pl_PL pt_PT "
        u"ro_RO ru_RU sk_SK sl_SI sr_RS sv_SE tr_TR vi_VN"_s;
    const QString english = TextAssets::getLang(TextAssets::DEFAULT_LANG, u"text_no_connection"_s);
    for (const QString& code : codes.split(u' ')) {
        SCOPED_TRACE(code.toStdString());
        const QString text = TextAssets::getLang(code, u"text_no_connection"_s);
        EXPECT_NE(text, english);
        // The message has four lines. The second one is empty, and the third one names the game.
        const QStringList lines = text.split(u'\n');
        ASSERT_EQ(lines.size(), 4);
        EXPECT_EQ(lines[1], QString());
        EXPECT_TRUE(lines[2].contains(u"Vortelmark VYX"));
        for (const QString& key : {u"label_again_caps"_s, u"label_error_caps"_s}) {
            const QString caption = TextAssets::getLang(code, key);
            EXPECT_EQ(caption, caption.toUpper());
            EXPECT_FALSE(caption.isEmpty());
        }
    }
}

TEST(TextAssetsTest, FallsBackToEnglish)
{
    const struct {
        QString locale;
        QString key;
        QString text;
    } cases[] = {
        {u"de_DE"_s, u"label_error_caps"_s, u"FEHLER"_s},
        {u"de_DE"_s, u"label_ok_caps"_s, u"OK"_s},
        // Phones name their country as well, of which the game need not know.
        {u"de_AT"_s, u"label_error_caps"_s, u"FEHLER"_s},
        {u"pt_BR"_s, u"label_again_caps"_s, u"TENTAR NOVAMENTE"_s},
        // The game has no Japanese.
        {u"ja_JP"_s, u"label_again_caps"_s, u"AGAIN"_s},
        {u"en_US"_s, u"text_error_general"_s, u" Ouch, an error occurred, try again later."_s},
        // A text that no language has.
        {u"de_DE"_s, u"label_gone"_s, u"!!label_gone!!"_s},
        {{}, u"label_gone"_s, u"!!label_gone!!"_s},
    };
    for (const auto& [locale, key, text] : cases)
        EXPECT_EQ(TextAssets::getLang(locale, key), text);
}
