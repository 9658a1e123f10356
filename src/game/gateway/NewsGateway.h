#pragma once

#include "core/remoteservice/Order.h"

class Data_club_user_event;

// The calls of the news that wait for the player beside the header, and of those in the log.
namespace NewsGateway {

// Asks for the log: a row of v_user_event_history_list.
Ref<RPCRequest> log();

// Tells that the player has closed an event, and whether he wants to see no more of its kind.
Order view(const Data_club_user_event& event, bool bDontShow);
// Takes the reward of an event. bIsLogged is set for one that was opened in the log.
Order collect(const Data_club_user_event& event, bool bIsLogged);

// Shows the kinds of news again that the player did not want to see any more.
Order showAllKinds();
// Hides the events that are of little importance, or shows them again.
Order hideTrivial(bool bHide);
// Tells that the player was asked whether he likes the game, and has answered.
Order answerAppRating();

} // namespace NewsGateway
