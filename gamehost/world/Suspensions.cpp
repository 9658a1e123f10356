#include "gamehost/world/Suspensions.h"

#include "game/rules/PlayerCards.h"
#include "gamehost/Rows.h"

namespace {

// Returns the column that counts the cards for which no match has been sat out yet; null for matches whose cards bar
// nobody.
QString openCards(const QString& colour, const QString& matchType)
{
    const QString competition = competitionOf(matchType);
    if (competition.isNull())
        return {};
    return colour + u"_cards_actual"_s + (competition == u"league" ? QString() : u'_' + competition);
}

} // namespace

bool isBarred(const Value& player, const QString& matchType)
{
    const QString red = openCards(u"red"_s, matchType), yellow = openCards(u"yellow"_s, matchType);
    return !red.isNull() &&
           (player[red].toInt() > 0 || player[yellow].toInt() > mostYellowCards(competitionOf(matchType)));
}

void showCard(Value player, const QString& matchType, bool isRed)
{
    const QString colour = isRed ? u"red"_s : u"yellow"_s;
    for (const QString& period : {u"_season"_s, u"_career"_s})
        grow(player, colour + u"_cards"_s + period, 1);
    if (const QString open = openCards(colour, matchType); !open.isNull())
        grow(player, open, 1);
}

void serveBan(Value player, const QString& matchType)
{
    const QString red = openCards(u"red"_s, matchType);
    // Each red card bars a footballer from one match. Yellow cards do so together, and are all done with afterwards.
    if (player[red].toInt() > 0)
        grow(player, red, -1);
    else
        player.set(openCards(u"yellow"_s, matchType), 0);
}
