#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/popup/GUIPopUp.h"
#include "core/ui/text/GUIText.h"
#include "frame/MenuController.h"
#include "frame/ViewScreenController.h"
#include "play/Play.h"

#include <QRegularExpression>
#include <QSet>

// A screen whose reads are refused must not look as if there was nothing in the world, and shows everything once the
// player has tried again.
struct RefusedReadsTest : Play {
    // The views have their names only once the game has begun.
    void SetUp() override
    {
        ASSERT_TRUE(startAndLogIn());
        ASSERT_FALSE(UtilsViewScreen::getViews().isEmpty());
    }
    // Refuses the first call of each kind of read.
    void refuseReads(const QString& sKind = u"get"_s)
    {
        _refused.clear();
        host.alter([this, sKind](const QString& call, Value& answer) {
            if (!call.startsWith(sKind) || _refused.contains(call))
                return;
            _refused.insert(call);
            Answer refusal;
            refusal.refuse(u"text_error_general"_s);
            answer = refusal.toValue(host.time());
        });
    }
    // Returns the kinds of calls by which the screen reads.
    QStringList reads()
    {
        const qsizetype nBefore = host.requests().size();
        buildAnew();
        QStringList kinds;
        for (const GameHost::Request& request : host.requests().mid(nBefore))
            if (request.name.startsWith(u"get") && !kinds.contains(request.name))
                kinds.append(request.name);
        return kinds;
    }
    void buildAnew()
    {
        RemoteServiceCache::getInstance()->deleteAll();
        ViewScreenController::getInstance()->reloadCurrent();
        driver->wait(2);
    }
    void closePopups()
    {
        for (const Ref<GUIPopUp>& popup : driver->parts<GUIPopUp>())
            popup->close();
    }
    // Returns all texts on view without those that the time changes.
    QSet<QString> texts() const
    {
        static const QRegularExpression digit(u"\\d"_s);
        QSet<QString> found;
        for (const Ref<GUIText>& text : driver->parts<GUIText>(currentScreen()))
            if (const QString sText = text->sText(); !sText.contains(digit))
                found.insert(sText);
        return found;
    }
    // Opens the screen while its reads are refused. Returns the texts that it shows when they are not.
    QSet<QString> openRefused(const ScreenClass& screen)
    {
        open(screen);
        buildAnew();
        const QSet<QString> before = texts();
        refuseReads();
        buildAnew();
        closePopups();
        return before;
    }
    // Expects that the screen shows all these texts again.
    void expectWhole(const QSet<QString>& before) const
    {
        EXPECT_FALSE(driver->sees(u"tryAgain"_s));
        QSet<QString> missing;
        // Lists make the rows beyond those in view a little later.
        driver->waitFor([&] { return (missing = before - texts()).isEmpty(); }, 5);
        EXPECT_TRUE(missing.isEmpty()) << qPrintable(QStringList(missing.values()).join(u" | "_s));
    }

private:
    QSet<QString> _refused;
};

TEST_F(RefusedReadsTest, LeaveNoScreenEmpty)
{
    int nRefusals = 0;
    const QString nothing = u"There is nothing to show here."_s;
    for (const ScreenClass& screen : screensOfTheGame()) {
        SCOPED_TRACE(UtilsViewScreen::getContext(screen).toStdString());
        const QSet<QString> before = openRefused(screen);
        driver->shot(u"refused-"_s + UtilsViewScreen::getContext(screen));
        nRefusals += driver->sees(u"tryAgain"_s);
        EXPECT_TRUE(before.contains(nothing) || !texts().contains(nothing));
        for (int nTries = 0; nTries < 12 && driver->sees(u"tryAgain"_s); ++nTries) {
            driver->tap(u"tryAgain"_s);
            driver->wait(1);
        }
        host.alter({});
        expectWhole(before);
    }
    EXPECT_GE(nRefusals, 12) << "too few screens offer to try again: have the reads been refused at all?";
}

// The player is told also where only one read is refused, and the rest of the screen looks as if nothing was missing.
TEST_F(RefusedReadsTest, AreToldOneByOne)
{
    // Reads whose refusal the player isn't told at once.
    const QStringList missed{
        // Read for a page or a bubble that tells it when it is opened.
        u"team_training: getData trainingplanPresetsOverview"_s,
        u"opponent_opponentGames: getData matches getPastMatches"_s,
        // The screen reads them again by itself.
        u"team_training: getData trainingplanActiveSession"_s,
        u"opponent_opponentGames: getData ticker get_matchevents"_s,
        // The screen does without them.
        u"team_player: getData matches formation"_s, u"team_training: getElement v_trainingplan_efficiency"_s,
        u"youth_youthSquad: getData clubBuildingUpgrades"_s, u"team_formation: getElement club"_s,
        u"games_schedule: getElements youth_formation_type"_s, u"games_schedule: getElements formation_preset"_s,
        u"games_schedule: getElement v_match_influence"_s,
        u"opponent_opponentGames: getElements youth_formation_type"_s,
        u"opponent_opponentSocial: getElement v_torvel1on1"_s};
    for (const ScreenClass& screen : screensOfTheGame()) {
        open(screen);
        for (const QString& sKind : reads()) {
            const QString sRead = UtilsViewScreen::getContext(screen) + u": "_s + sKind;
            if (missed.contains(sRead))
                continue;
            refuseReads(sKind);
            buildAnew();
            host.alter({});
            EXPECT_TRUE(driver->sees(u"Something went wrong"_s)) << qPrintable(sRead);
            closePopups();
        }
    }
}

// The arrow leads back to a screen as the player has left it: there it reads again.
TEST_F(RefusedReadsTest, AreForgottenWhenThePlayerComesBack)
{
    const QList<UtilsViewScreen::Entry>& views = UtilsViewScreen::getViews();
    for (const UtilsViewScreen::Entry& view : views) {
        const QString sView = UtilsViewScreen::getViewIdentifier(view.view);
        if (sView == u"login" || sView == u"opponent")
            continue;
        for (const ScreenClass& screen : view.screens) {
            SCOPED_TRACE(UtilsViewScreen::getContext(screen).toStdString());
            const QSet<QString> before = openRefused(screen);
            host.alter({});
            const QString sOther = sView == u"club" ? u"team"_s : u"club"_s;
            const auto other = std::ranges::find(views, sOther, [](const UtilsViewScreen::Entry& entry) {
                return UtilsViewScreen::getViewIdentifier(entry.view);
            });
            MenuController* menu = MenuController::getInstance();
            constexpr bool WithWayBack = true;
            menu->changeTo(other->view, other->screens.first(), WithWayBack);
            driver->wait(1);
            menu->goBack();
            driver->wait(2);
            expectWhole(before);
            if (HasFailure())
                driver->shot(u"returned-"_s + UtilsViewScreen::getContext(screen));
        }
    }
}
