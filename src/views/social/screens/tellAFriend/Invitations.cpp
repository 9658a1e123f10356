#include "views/social/screens/tellAFriend/Invitations.h"

#include "core/config/BuildSettings.h"
#include "core/config/WireNames.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"

// Friends answer whenever they like.
Ref<RPCRequest> Invitations::read(const QString& sState)
{
    return readAnew(Remote::getElements(Data_friend_invitation::DATA_ID, u""_s,
                                        Value::record({{u"invite_account_id"_s, DataStorage::dataAccount()->account_id},
                                                       {u"invitation_state"_s, sState}})));
}

QString Invitations::link()
{
    return u"https://%1/%2%3"_s.arg(BuildSettings::current().webDomain, wire::INVITATION_PAGE.text())
        .arg(DataStorage::dataAccount()->account_id);
}
