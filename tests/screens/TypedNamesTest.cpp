#include "core/ui/container/GUITabSheet.h"
#include "core/ui/popup/GUIPopUp.h"
#include "core/ui/text/GUIText.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "play/Play.h"
#include "runtime/text/TextLine.h"

#include <QRegularExpression>

// What other players have typed is read as it stands, wherever it is shown: never as a link, a size or a text of the
// game, and in one line where there is one.
struct TypedNamesTest : Play {
    void SetUp() override { ASSERT_TRUE(startAndLogIn()); }

    // Puts the text in the place of all that players have typed, in an answer of the host.
    static void retype(const QString& sTyped, Value value)
    {
        // The columns with what players type, by their names, and those among them that hold something else.
        static const QRegularExpression typed(
            u"(alias|club.*name|name_full|manager|surname|firstname|nickname|^header$|arena_name|"
            "^opponent|playername)"_s);
        static const QRegularExpression chosen(u"(file|pic|avatar|color|hash|_id$|stamp|type)"_s);
        for (const Value& item : value.items())
            retype(sTyped, item);
        for (const auto& [name, member] : value.members()) {
            // Other rows have names of the game, such as those of cards.
            const bool isPlayersName = name == u"name" && (value.has(u"club_id"_s) || value.has(u"account_id"_s));
            const bool isTyped = isPlayersName || (name.contains(typed) && !name.contains(chosen));
            if (member.isRecord() || member.isList())
                retype(sTyped, member);
            else if (isTyped && member.isText() && !member.toText().isEmpty())
                value.set(name, sTyped);
        }
    }

    // Whether the text turns the digits and names beside it, because it is written from the right and not shielded from
    // them.
    static bool turnsOthers(const QString& sText)
    {
        static const QRegularExpression isolated(u"\u2068[^\u2069]*\u2069"_s), turns(u"\\p{Hebrew}"_s),
            other(u"[\\p{L}\\p{N}]"_s);
        QString rest = QString(sText).remove(isolated);
        if (!turns.match(rest).hasMatch())
            return false;
        // Alone it does no harm, but beside letters, digits or a shielded name it does.
        return rest.remove(turns).contains(other) || sText.contains(isolated);
    }

    // Checks all texts on view in which the typed one is shown.
    void look()
    {
        // One of the typed texts asks for letters of size 400 and for a link to example.org.
        constexpr double Largest = 60;
        for (const Ref<GUIText>& text : parts<GUIText>()) {
            EXPECT_FALSE(turnsOthers(text->sText())) << qPrintable(text->sText());
            // One of the typed texts has the name Kasia in it, the other one is Hebrew.
            if (!text->sText().contains(u"Kasia"_s, Qt::CaseInsensitive) && !text->sText().contains(u'ש'))
                continue;
            ++_nShown;
            EXPECT_FALSE(text->sText().contains(u'\n')) << qPrintable(text->sText());
            const int nLines = text->nTotalTextLines();
            EXPECT_TRUE(nLines <= 1 || text->styleGUIText()->bIsMultiline) << qPrintable(text->sText());
            for (int i = 0; i < nLines; ++i) {
                const Ref<TextLine> line = text->getTextLineByIndex(i);
                EXPECT_LT(line->height(), Largest) << qPrintable(text->sText());
                for (const TextRegion& region : line->regions())
                    EXPECT_FALSE(region.data[u"href"_s].toText().contains(u"example")) << qPrintable(text->sText());
            }
        }
    }

    void openTabs()
    {
        for (const Ref<GUITabSheet>& tabs : parts<GUITabSheet>(currentScreen())) {
            for (int i = 0; !tabs->bIsDestroyed() && tabs->getTabButton(i); ++i) {
                if (!tabs->getTabButton(i)->bEnabled())
                    continue;
                tabs->select(i);
                driver->wait(1);
                look();
            }
        }
    }

    // Goes through all screens and their tabs, with this text in the place of all that players have typed.
    void walk(const QString& sName, const QString& sTyped)
    {
        host.alter([&](const QString&, Value& answer) { retype(sTyped, answer[u"payload"_s]); });
        for (const ScreenClass& screen : screensOfTheGame()) {
            const QString sContext = UtilsViewScreen::getContext(screen);
            SCOPED_TRACE(sContext.toStdString());
            open(screen);
            driver->wait(1);
            driver->shot(sName + u"-"_s + sContext);
            look();
            openTabs();
            for (const Ref<GUIPopUp>& popup : parts<GUIPopUp>())
                popup->close();
        }
        // The news in the bar tell of other players, too.
        for (const Ref<GUIUserEventsIconBarIcon>& icon : parts<GUIUserEventsIconBarIcon>()) {
            tap(icon.get());
            look();
        }
        EXPECT_GT(_nShown, 1000) << "too few texts show it: has anything been typed at all?";
    }

    int _nShown = 0;
};

TEST_F(TypedNamesTest, AreReadAsTheyStand)
{
    walk(u"typed"_s, u"Kasia\\nwins\nit\u2028at\u2029last</-link Object{href:https://example.org}><size \"400\">!"_s);
}

// A name that is written from the right needs no malice to do harm: behind it "3 : 1" would read as "1 : 3".
TEST_F(TypedNamesTest, TurnNothingBesideThem) { walk(u"turned"_s, u"שלום"_s); }
