#include "game/gateway/NewsGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/records/DataReward.h"
#include "game/stores/DataStorage.h"

namespace {

Ref<RPCRequest> userEvents(const Literal& sAction, const Value& oParams = {})
{
    return Remote::processData(u"userEvents"_s, sAction, oParams);
}

Value paramsOf(const Data_club_user_event& event)
{
    const Data_club& club = *DataStorage::dataClub();
    return Value::record(
        {{u"clubId"_s, club.club_id}, {u"clubDb"_s, club.club_db}, {u"clubUserEventId"_s, event.club_user_event_id}});
}

} // namespace

Ref<RPCRequest> NewsGateway::log()
{
    const Data_club& club = *DataStorage::dataClub();
    return Remote::getElement(Data_v_user_event_history_list::DATA_ID, club.club_id, club.club_db);
}

Order NewsGateway::view(const Data_club_user_event& event, bool bDontShow)
{
    Value oParams = paramsOf(event);
    oParams.set(u"dontshow"_s, bDontShow);
    oParams.set(u"param"_s, event.param);
    return {userEvents(u"viewed", oParams), Trace::sendAgain()};
}

Order NewsGateway::collect(const Data_club_user_event& event, bool bIsLogged)
{
    // An event that was opened in the news is gone from there once its reward is collected. One that was opened in the
    // log stays there, without its reward.
    const auto isCollected = [=, nId = event.club_user_event_id](const DataVect& rows) {
        // The stores are read anew before the log, so that the news are here as they are now.
        const Ref<Data_v_user_event_list>& news = DataStorage::UserEventList();
        if (!bIsLogged && news)
            return std::ranges::none_of(news->cue_list,
                                        [=](const auto& other) { return other->club_user_event_id == nId; });
        const auto* history = rows.getElement<Data_v_user_event_history_list>();
        return history && std::ranges::none_of(history->cueh_list, [=](const auto& other) {
                   return other->id() == nId && !other->v_rewards.isEmpty();
               });
    };
    return {userEvents(u"collect", paramsOf(event)), {log(), isCollected}};
}

Order NewsGateway::showAllKinds() { return {userEvents(u"reset"), Trace::sendAgain()}; }

Order NewsGateway::hideTrivial(bool bHide)
{
    return {userEvents(u"hideTrivial", Value::record({{u"hideTrivial"_s, bHide}})), Trace::sendAgain()};
}

// This call has an empty action, which differs from none.
Order NewsGateway::answerAppRating() { return {Remote::processData(u"appRating"_s, u""_s), Trace::sendAgain()}; }
