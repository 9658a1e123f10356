#pragma once

#include "core/remoteservice/Order.h"

// The calls of the club's cards, named by their card_id, and of the packs in which they come.
namespace CardGateway {

// Getting cards

// Asks for the club's packs that are still closed.
Ref<RPCRequest> packs();
// Buys a card for stars, alone or with a pack.
Order buy(qint64 nCard, bool bWithPack);
// Opens a pack. nPack is a boosterpack_account_id.
Order openPack(qint64 nPack);
Order openAllPacks();
// Tells that the cards of opened packs lie in the club's book. They are the club's already. cards is their list as the
// answer to openPack() had it.
Order putIntoBook(const Value& cards);

// Playing them

// Plays a card in a match. nBefore is the card that was played there before, or 0; it goes back into the book. With 0
// for nCard it is taken back, and no other one is played.
Order playInMatch(qint64 nMatch, qint64 nCard, qint64 nBefore);
// Does the same in the training. nSlot is a trainingplan_card_id.
Order playInTraining(qint64 nSlot, qint64 nCard, qint64 nBefore);

Order playOnFootballer(qint64 nPlayer, qint64 nCard);
Order giveNickname(qint64 nPlayer, qint64 nCard, const QString& sNickname);
Order hireLoanPlayer(qint64 nCard);
Order hireTopPlayer(qint64 nTopPlayer, qint64 nCard);
// Plays a card for the whole club, such as a place in the squad.
Order playForClub(qint64 nCard);
// Redeems a card that can't be played: the player takes what it gives.
Order redeem(qint64 nCard);

} // namespace CardGateway
