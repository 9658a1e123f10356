#pragma once

#include "core/remoteservice/Order.h"

// The calls of the prize draw and the scratch cards. A scratch card is named by its lottery_booth_ticket_id.
namespace TombolaGateway {

// Questions

// Asks for the next draw and the last ones, and how many tickets the club has.
Ref<RPCRequest> draws();
Ref<RPCRequest> scratchCards();
// Asks for the prizes of the scratch cards, which come as news.
Ref<RPCRequest> scratchCardPrizes();

// Orders

Order scratch(qint64 nCard);
// Takes the prize of a card that was scratched.
Order redeem(qint64 nCard);
Order buyScratchCards(int nAmount);

} // namespace TombolaGateway
