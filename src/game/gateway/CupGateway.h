#pragma once

#include "core/remoteservice/RPCRequest.h"

struct KnockOutPage;

// The questions about the national cups and the masters. Each answer is a result whose values WireNames.h explains. It
// has only those that belong to the question.
namespace CupGateway {

// Asks for the own club's cup, and the rules of all cups ("config").
Ref<RPCRequest> ownCup();
// Asks for any cup with a page of its tree. nCup is a national_cup_id. Where the page says -1, the gateway chooses the
// round and the division.
Ref<RPCRequest> cup(qint64 nCup, const KnockOutPage& page);
// Asks only for a page of a cup's tree. With bOwn it is the page on which the own club plays in that round.
Ref<RPCRequest> cupPage(qint64 nCup, const KnockOutPage& page, bool bOwn);

// The masters have classes, which begin with groups. nClass is an im_event_id, and groups count from 1.

// Asks for the own club's class of the masters, and the rules of all ("config").
Ref<RPCRequest> ownMasters();
// Asks for any class with one of its groups and a page of its tree.
Ref<RPCRequest> masters(qint64 nClass, int nGroup, const KnockOutPage& page);
Ref<RPCRequest> mastersPage(qint64 nClass, const KnockOutPage& page);
Ref<RPCRequest> mastersClubs(qint64 nClass);
Ref<RPCRequest> groupTable(qint64 nClass, int nGroup);
Ref<RPCRequest> groupMatches(qint64 nClass, int nGroup);

} // namespace CupGateway
