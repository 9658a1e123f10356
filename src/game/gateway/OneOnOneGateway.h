#pragma once

#include "core/remoteservice/Order.h"
#include "game/rules/Torvel1on1State.h"

// How a one-on-one is to be played and paid, as the player has chosen.
struct OneOnOneTerms {
    // Whether the match has a handicap, overtime and a shoot-out.
    bool bHandicap = false;
    bool bOvertime = false;
    bool bPenalty = false;
    // How strong the opponent is to be, such as "equal", and in what the player pays: "stars" or "mp", match points.
    QString sStrengthType;
    QString sPaymentType;
};

// A page of the ladder.
struct LadderPage {
    enum Period { AllTime, Season, Week };
    // Around: the clubs that stand before and after nClubId.
    enum Clubs { All, Friends, Around };

    Period period = AllTime;
    Clubs clubs = All;
    int nChunk = 0;
    // The country; empty or "INT" for all of them.
    QString sCcode = {};
    // The club that the player is looking for, or 0. Its database is not sent: it tells the club in the answer from
    // others with the same id.
    qint64 nClubId = 0;
    QString sClubDb = {};

    bool bIsGlobal() const { return sCcode.isEmpty() || sCcode == u"INT"; }

    bool operator==(const LadderPage&) const = default;
};

// The calls of the one-on-one mode. The answers to the orders are empty. What they have changed comes as news, and is
// in Torvel1on1State then.
namespace OneOnOneGateway {

// Whether a match is a single one (Adhoc), or a round of a cup.
using Contest = Torvel1on1State::Contest;

// Questions

// Asks what a club plays, and whether it can be challenged.
Ref<RPCRequest> stateOf(qint64 nClub, const QString& sDatabase);
// Asks for a page of the ladder. "ladderChunk" is the page that has come, "foundRows" counts the clubs of all pages.
Ref<RPCRequest> ladder(const LadderPage& page);
// Asks for the own club's place in the ladder.
Ref<RPCRequest> ownRank(LadderPage::Period period);

// Orders

// Whether these name a club that can be challenged.
bool isClub(qint64 nClub, const QString& sDatabase);
// Challenges a club. With bPrepays the player pays for both managers. Without a club it is a search, for which he pays
// alone.
Order challenge(Contest contest, qint64 nClub, const QString& sDatabase, const OneOnOneTerms& terms, bool bPrepays);
// Lets the game look for an opponent.
Order findOpponent(Contest contest, const OneOnOneTerms& terms);
// Takes the own challenge back, or ends the search; std::nullopt where there is neither.
std::optional<Order> cancel(Contest contest);

// Starts a cup. A special one also has the match that the player backs, and his team in it.
Order startCup(int nRounds, qint64 nMatch = 0, const QString& sTeam = {});
Order endCup();

// Accepts a challenge. sPaymentType is empty if there is nothing to pay, nCup is 0 if the match belongs to no cup.
Order accept(qint64 nChallenge, const QString& sPaymentType, qint64 nCup);
Order refuse(qint64 nChallenge);

} // namespace OneOnOneGateway
