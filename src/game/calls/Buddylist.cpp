#include "game/calls/Buddylist.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"

Ref<RPCRequest> Buddylist::read(Kind kind)
{
    Value oParams = Value::record({{u"account_id"_s, DataStorage::dataAccount()->account_id}});
    switch (kind) {
    case Kind::Friends:
        oParams.set(u"buddyType"_s, u"buddy");
        break;
    case Kind::Ignored:
        oParams.set(u"buddyType"_s, u"ignore");
        break;
    default:
        oParams.set(u"buddyType"_s, u"request");
        oParams.set(u"requestType"_s, kind == Kind::RequestsIn ? u"empty"_s : u"foreign"_s);
    }
    return Remote::getData(Data_buddylist::DATA_ID, oParams);
}

Trace Buddylist::trace(Kind kind, qint64 nAccountId, bool bIsListed)
{
    return {read(kind), [=](const DataVect& rows) {
                const auto entries = rows.getElements<Data_buddylist>();
                return bIsListed == std::ranges::any_of(entries, [=](const Ref<Data_buddylist>& entry) {
                           return entry->buddy_account_id == nAccountId;
                       });
            }};
}
