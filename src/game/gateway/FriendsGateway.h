#pragma once

#include "core/remoteservice/Order.h"

class Data;
class Data_buddylist;
class Data_friend_invitation;

// The managers that the player has to do with. Each kind is a list of its own.
enum class Contacts { Friends, RequestsIn, RequestsOut, Ignored };

// The calls about other managers, who are named by their account_id, and about friends who don't play yet.
namespace FriendsGateway {

// Questions

// Asks for the managers of one kind: rows of buddylist.
Ref<RPCRequest> contacts(Contacts kind);
// Asks for the clubs of those whom the player and another manager both know.
Ref<RPCRequest> sharedContacts(qint64 nManager);
// Ask for the invitations that the player has sent to friends outside the game, those without an answer and those that
// were accepted: rows of friend_invitation.
Ref<RPCRequest> sentInvitations();
Ref<RPCRequest> acceptedInvitations();
// Returns whether an invitation to this address is among the rows.
bool isInvited(const DataVect& rows, const QString& sAddress);
// Asks what the player's invitations have brought him: a row of friend_invitation_highscore, or none as long as he has
// invited nobody.
Ref<RPCRequest> invitationScore();

// Orders

Order requestFriendship(qint64 nManager, const QString& sText);
Order ignore(qint64 nManager);
// Accepts a friend request.
Order accept(const Data_buddylist& request);
// Ends a friendship, refuses a request, withdraws one, or no longer ignores a manager.
Order remove(const Data_buddylist& contact, Contacts kind);
// Accept and refuse a friend request of which only the news tell. nRequest is its buddylist_id.
Order accept(qint64 nRequest, qint64 nManager);
Order refuse(qint64 nRequest, qint64 nManager);

Order invite(const QString& sName, const QString& sAddress);
Order deleteInvitation(const Data_friend_invitation& invitation);

// Reports a name, a picture or a message that offends, in the player's words. The reasons are types of Rules, such as
// Rules::ASPERSE_MANAGER.
Order report(const Data& what, const QString& sText, const QStringList& reasons);

} // namespace FriendsGateway
