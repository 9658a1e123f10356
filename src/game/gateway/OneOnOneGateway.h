#pragma once

#include "core/remoteservice/Order.h"
#include "game/rules/Torvel1on1State.h"

// How a one-on-one is to be played and paid, as the player has chosen.
struct OneOnOneTerms {
    bool bHandicap = false;
    bool bOvertime = false;
    bool bPenalty = false;
    QString sStrengthType;
    QString sPaymentType;
};

// A page of the ladder.
struct LadderPage {
    enum Period { AllTime, Season, Week };
    enum Clubs { All, Friends, Around };

    Period period = AllTime;
    Clubs clubs = All;
    int nChunk = 0;
    // The country; empty for all of them.
    QString sCcode = {};
    // The club around which the page lies, or 0. The gateway gets its id alone; the database tells the club from others
    // of that id in the answer.
    qint64 nClubId = 0;
    QString sClubDb = {};

    bool bIsGlobal() const { return sCcode.isEmpty() || sCcode == u"INT"; }

    bool operator==(const LadderPage&) const = default;
};

// The calls of the one-on-one mode. The answers to the orders hold nothing: the news bring the new state, and
// "virtual_torvel_1on1" tells of it.
namespace OneOnOneGateway {

using Side = Torvel1on1State::Side;

// Questions

// Asks what a club plays, and whether it can be challenged.
Ref<RPCRequest> stateOf(qint64 nClub, const QString& sDatabase);
// Asks for a page of the ladder. "ladderChunk" is the page that has come, "foundRows" counts the clubs of all pages.
Ref<RPCRequest> ladder(const LadderPage& page);
// Asks for the own club's place in the ladder.
Ref<RPCRequest> ownRank(LadderPage::Period period);

// Orders

// Challenges a club. A manager who prepays does so for both.
Order challenge(Side side, qint64 nClub, const QString& sDatabase, const OneOnOneTerms& terms, bool bPrepays);
// Lets the game look for an opponent.
Order findOpponent(Side side, const OneOnOneTerms& terms);
// Takes the own challenge back, or ends the search; std::nullopt where there is neither.
std::optional<Order> cancel(Side side);

// Starts a cup. A special one also has the match that the player backs, and his team in it.
Order startCup(int nRounds, qint64 nMatch = 0, const QString& sTeam = {});
Order endCup();

// Accepts a challenge. Without a payment type nothing is owed; with 0 for nCup the match counts for none.
Order accept(qint64 nChallenge, const QString& sPaymentType, qint64 nCup);
Order refuse(qint64 nChallenge);

} // namespace OneOnOneGateway
