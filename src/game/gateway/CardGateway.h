#pragma once

#include "core/remoteservice/Order.h"

// The calls that play a card, named by its card_id.
namespace CardGateway {

// Where a card was played already, another one or none (0) takes its place, and the one before (nBefore) comes back.
Order playInMatch(qint64 nMatch, qint64 nCard, qint64 nBefore);
// nSlot is a trainingplan_card_id.
Order playInTraining(qint64 nSlot, qint64 nCard, qint64 nBefore);

Order playOnFootballer(qint64 nPlayer, qint64 nCard);
Order giveNickname(qint64 nPlayer, qint64 nCard, const QString& sNickname);
Order hireLoanPlayer(qint64 nCard);
Order hireTopPlayer(qint64 nTopPlayer, qint64 nCard);
// Cards for the whole club, such as a place in the squad.
Order playForClub(qint64 nCard);

} // namespace CardGateway
