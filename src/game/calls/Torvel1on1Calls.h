#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "game/rules/Torvel1on1State.h"

// The player's choices for a challenge. Without a club the game looks for an opponent.
struct KQ_Struct_Torvel1on1Invitation {
    qint64 clubId = 0;
    QString clubDb;
    bool handicap = false;
    bool overtime = false;
    bool penalty = false;
    QString strengthType;
    QString paymentType;
    // Pays for both.
    bool prepay = false;
};

// Everything that a player can do in the one-on-one mode. The answers hold nothing: the news bring the new state, and
// "virtual_torvel_1on1" tells of it.
//
//     PendingWrite _answering;
//     Torvel1on1Calls::accept(_answering, nTorvel1on1Id, {}, 0, {this, &GUIChallenge::onDone}, {this, &GUIChallenge::onFailure});
struct Torvel1on1Calls {
    using Side = Torvel1on1State::Side;

    // Leads to where the player sets up a challenge of that club.
    static void prepareChallenge(qint64 nClubId, const QString& sClubDb, const QString& sClubName);

    static void invite(PendingWrite& call, Side side, const KQ_Struct_Torvel1on1Invitation& invitation,
                       const ResponseCallback& onResult, const ResponseCallback& onFailure);
    // The own challenge, or the search. False when there is neither.
    static bool cancel(PendingWrite& call, Side side, const ResponseCallback& onResult,
                       const ResponseCallback& onFailure);

    // A special cup also has the match that the player backs, and his team in it.
    static void startChain(PendingWrite& call, int nRounds, const ResponseCallback& onResult,
                           const ResponseCallback& onFailure, qint64 nMatchScheduleId = 0, const QString& sTeam = {});
    static void cancelChain(PendingWrite& call, const ResponseCallback& onResult, const ResponseCallback& onFailure);

    // Without a payment type nothing is owed; without a chain the match counts for no cup.
    static void accept(PendingWrite& call, qint64 nTorvel1on1Id, const QString& sPaymentType, qint64 nChainId,
                       const ResponseCallback& onResult, const ResponseCallback& onFailure);
    static void deny(PendingWrite& call, qint64 nTorvel1on1Id, const ResponseCallback& onResult,
                     const ResponseCallback& onFailure);
};
