#include "game/gateway/FriendsGateway.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr bool IsListed = true;

// Returns the trace that a change leaves in a list of contacts. With bIsListed it is that the manager stands in the
// list, and otherwise that the manager doesn't.
Trace contactTrace(Contacts kind, qint64 nManager, bool bIsListed)
{
    return {FriendsGateway::contacts(kind), [=](const DataVect& rows) {
                return bIsListed == std::ranges::any_of(rows.getElements<Data_buddylist>(), [=](const auto& contact) {
                           return contact->buddy_account_id == nManager;
                       });
            }};
}

Ref<RPCRequest> answerRequest(qint64 nRequest, const Literal& sAction, qint64 nManager)
{
    return Remote::setElement(Data_buddylist::DATA_ID, nRequest, sAction,
                              Value::record({{u"buddy_account_id"_s, nManager}}));
}

Ref<RPCRequest> invitations(const QString& sState)
{
    return Remote::getElements(Data_friend_invitation::DATA_ID, Remote::AnyCountry,
                               Value::record({{u"invite_account_id"_s, DataStorage::dataAccount()->account_id},
                                              {u"invitation_state"_s, sState}}));
}

} // namespace

// Managers

Ref<RPCRequest> FriendsGateway::contacts(Contacts kind)
{
    Value oParams = Value::record();
    // Says whose list it is. That of the ignored managers is always the player's own.
    if (kind != Contacts::Ignored)
        oParams.set(u"account_id"_s, DataStorage::dataAccount()->account_id);
    switch (kind) {
    case Contacts::Friends:
        oParams.set(u"buddyType"_s, u"buddy");
        break;
    case Contacts::Ignored:
        oParams.set(u"buddyType"_s, u"ignore");
        break;
    default:
        // Of the requests "empty" means those to the player, and "foreign" his own.
        oParams.set(u"buddyType"_s, u"request");
        oParams.set(u"requestType"_s, kind == Contacts::RequestsIn ? u"empty"_s : u"foreign"_s);
    }
    return Remote::getData(Data_buddylist::DATA_ID, oParams);
}

Ref<RPCRequest> FriendsGateway::sharedContacts(qint64 nManager)
{
    return Remote::getData(u"sharedContacts"_s, Value::record({{u"account_id"_s, nManager}}));
}

Order FriendsGateway::requestFriendship(qint64 nManager, const QString& sText)
{
    return {Remote::processData(u"buddylistEntry"_s, u"request"_s,
                                Value::record({{u"request_text"_s, sText}, {u"account_id"_s, nManager}})),
            contactTrace(Contacts::RequestsOut, nManager, IsListed)};
}

Order FriendsGateway::ignore(qint64 nManager)
{
    return {Remote::processData(u"buddylistEntry"_s, u"ignore"_s, Value::record({{u"account_id"_s, nManager}})),
            contactTrace(Contacts::Ignored, nManager, IsListed)};
}

Order FriendsGateway::accept(const Data_buddylist& request)
{
    return {Remote::setElement(Data_buddylist::DATA_ID, request.buddylist_id, u"confirm"_s),
            contactTrace(Contacts::Friends, request.buddy_account_id, IsListed)};
}

Order FriendsGateway::remove(const Data_buddylist& contact, Contacts kind)
{
    return {Remote::setElement(Data_buddylist::DATA_ID, contact.buddylist_id,
                               kind == Contacts::RequestsOut ? u"withdraw"_s : u"remove"_s),
            contactTrace(kind, contact.buddy_account_id, !IsListed)};
}

Order FriendsGateway::accept(qint64 nRequest, qint64 nManager)
{
    return {answerRequest(nRequest, u"confirm", nManager), contactTrace(Contacts::Friends, nManager, IsListed)};
}

Order FriendsGateway::refuse(qint64 nRequest, qint64 nManager)
{
    return {answerRequest(nRequest, u"reject", nManager), contactTrace(Contacts::RequestsIn, nManager, !IsListed)};
}

// Invitations

Ref<RPCRequest> FriendsGateway::sentInvitations() { return invitations(u"sent"_s); }

Ref<RPCRequest> FriendsGateway::acceptedInvitations() { return invitations(u"accepted"_s); }

Ref<RPCRequest> FriendsGateway::invitationScore()
{
    return Remote::getElements(Data_friend_invitation_highscore::DATA_ID, Remote::AnyCountry,
                               Value::record({{u"invite_account_id"_s, DataStorage::dataAccount()->account_id}}));
}

bool FriendsGateway::isInvited(const DataVect& rows, const QString& sAddress)
{
    return std::ranges::any_of(rows.getElements<Data_friend_invitation>(),
                               [&](const auto& invitation) { return invitation->friend_email_address == sAddress; });
}

Order FriendsGateway::invite(const QString& sName, const QString& sAddress)
{
    return {Remote::setElement(Data_friend_invitation::DATA_ID, Remote::NoRow, wire::INVITE_BY_EMAIL,
                               Value::record({{u"friend_name"_s, sName}, {u"friend_email_address"_s, sAddress}})),
            {sentInvitations(), [sAddress](const DataVect& rows) { return isInvited(rows, sAddress); }}};
}

Order FriendsGateway::deleteInvitation(const Data_friend_invitation& invitation)
{
    const qint64 nId = invitation.friend_invitation_id;
    const auto isGone = [nId](const DataVect& rows) { return !rows.getElementById<Data_friend_invitation>(nId); };
    return {Remote::setElement(Data_friend_invitation::DATA_ID, nId, u"deleteInvitation"_s),
            {invitations(invitation.invitation_state), isGone}};
}

// Reports

Order FriendsGateway::report(const Data& what, const QString& sText, const QStringList& reasons)
{
    Value oReport = Value::record({{u"type"_s, what.sType()},
                                   {u"id"_s, what.id()},
                                   {u"reasons"_s, Value::list(QList<Value>(reasons.begin(), reasons.end()))},
                                   {u"text"_s, sText}});
    // The database is sent along, since ids are unique only within it.
    if (!what.db().isNull())
        oReport.set(u"db"_s, what.db());
    return {Remote::processData(wire::INFRINGEMENT, wire::REPORT, oReport), Trace::sendAgain()};
}
