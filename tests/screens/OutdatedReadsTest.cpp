#include "core/remoteservice/RemoteServiceCache.h"
#include "frame/ViewScreenController.h"
#include "game/news/NotificationSystem.h"
#include "play/Play.h"

#include <QSet>

// What a screen shows is read anew once the server says that it is out of date: something has happened, or the player
// has done something on his other phone. A new screen that lacks this fails here by its name.
struct OutdatedReadsTest : Play {
    // Returns the kinds of calls by which the client has read something since that request.
    QSet<QString> readsSince(qsizetype nFirst) const
    {
        QSet<QString> kinds;
        for (const GameHost::Request& request : host.requests().mid(nFirst))
            if (request.name.startsWith(u"get"))
                kinds.insert(request.name);
        return kinds;
    }
};

TEST_F(OutdatedReadsTest, AreRepeatedWhileTheScreenIsOpen)
{
    const QStringList exceptions{
        // News of rows have the screen read this anew, or change what it shows.
        u"home_profile: getElements stats_club"_s, u"club_finances: getElements income"_s,
        u"team_formation: getData matches formation"_s, u"team_formation: getElements formation_preset"_s,
        u"team_formation: getElement club"_s, u"team_formation: getElement v_match_influence"_s,
        u"team_transfers: getData transferSearch"_s, u"torvel1on1_torvelLadder: getData torvel1on1Ladder all"_s,
        u"torvel1on1_torvelLadder: getData torvel1on1Ladder userRank"_s,
        // A theme never changes, nor does what a career level brings.
        u"club_arena: getElements career_feature"_s, u"home_profile: getElements arena_theme"_s,
        u"club_arena: getElements arena_theme"_s, u"opponent_opponentProfile: getElements arena_theme"_s,
        u"opponent_opponentArena: getElements arena_theme"_s,
        // Of other clubs the server tells nothing.
        u"opponent_opponentProfile: getData trophyItems"_s,
        u"opponent_opponentProfile: getData matches seasonScopeOpponent"_s,
        u"opponent_opponentProfile: getElements stats_club"_s,
        u"opponent_opponentGames: getData ticker get_matchevents"_s,
        u"opponent_opponentSocial: getElements account_club"_s, u"opponent_opponentSocial: getElement v_torvel1on1"_s,
        u"opponent_opponentSocial: getData sharedContacts"_s,
        u"opponent_opponentTransfers: getElements transfer_history"_s};
    ASSERT_TRUE(startAndLogIn());
    for (const ScreenClass& screen : screensOfTheGame()) {
        open(screen);
        const qsizetype nBuilt = host.requests().size();
        RemoteServiceCache::getInstance()->deleteAll();
        ViewScreenController::getInstance()->reloadCurrent();
        driver->wait(2);
        const QSet<QString> shown = readsSince(nBuilt);
        const qsizetype nOutdated = host.requests().size();
        host.gateway().outdateAll();
        NotificationSystem::getInstance()->forceTick();
        driver->wait(5);
        for (const QString& sKind : shown - readsSince(nOutdated)) {
            const QString sRead = UtilsViewScreen::getContext(screen) + u": "_s + sKind;
            EXPECT_TRUE(exceptions.contains(sRead))
                << qPrintable(sRead) << " is not read anew. Has the screen a NewAnswer for it?";
        }
    }
}
