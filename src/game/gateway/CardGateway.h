#pragma once

#include "core/remoteservice/Order.h"

// The calls of the club's cards, named by their card_id, and of the packs in which they come.
namespace CardGateway {

// Getting cards

// Asks for the club's packs that are still closed.
Ref<RPCRequest> packs();
Order buy(qint64 nCard, bool bWithPack);
// Opens a pack. nPack is a boosterpack_account_id.
Order openPack(qint64 nPack);
Order openAllPacks();
// Puts cards into the club's book. They are given as the answer that opened their packs had them.
Order file(const Value& cards);

// Playing them

// Plays a card in a match. Where one was played already, the new card or none (0) takes its place, and the one before
// (nBefore) comes back.
Order playInMatch(qint64 nMatch, qint64 nCard, qint64 nBefore);
// Plays a card in the training. nSlot is a trainingplan_card_id.
Order playInTraining(qint64 nSlot, qint64 nCard, qint64 nBefore);

Order playOnFootballer(qint64 nPlayer, qint64 nCard);
Order giveNickname(qint64 nPlayer, qint64 nCard, const QString& sNickname);
Order hireLoanPlayer(qint64 nCard);
Order hireTopPlayer(qint64 nTopPlayer, qint64 nCard);
// Plays a card for the whole club, such as a place in the squad.
Order playForClub(qint64 nCard);
// Takes what a card is worth that can't be played.
Order redeem(qint64 nCard);

} // namespace CardGateway
