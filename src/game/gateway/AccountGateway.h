#pragma once

#include "core/remoteservice/Order.h"

// The calls for the player's account and its clubs.
namespace AccountGateway {

// Asks for the clubs of any manager: rows of account_club.
Ref<RPCRequest> clubs(qint64 nAccount);

// Enters another of the player's clubs. The answer makes the client build the game anew for it.
Order enterClub(qint64 nAccountClub);
// Founds another club, and enters it. By nClubsBefore the client finds out whether it is there if the answer is lost.
Order addClub(qsizetype nClubsBefore);

Order rename(const QString& sName);
Order setLanguage(const QString& sCode);
// Changes the password. The old one is empty as long as the player has none.
Order setPassword(const QString& sOld, const QString& sNew);
// Changes the address. It counts once the player has followed the link in a mail, which can be sent again.
Order setEmail(const QString& sEmail);
Order sendActivationAgain();
Order acceptTerms();

// Orders the account's deletion. It follows some days later, and can be called off until then.
Order requestDeletion();
Order undoDeletion();

} // namespace AccountGateway
