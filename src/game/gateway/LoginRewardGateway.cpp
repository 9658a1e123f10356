#include "game/gateway/LoginRewardGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataConfig.h"
#include "game/records/DataReward.h"
#include "game/stores/DataStorage.h"

namespace {

Value paramsOf(qint64 nMarathon) { return Value::record({{u"loginMarathonPresetId"_s, nMarathon}}); }

// Orders the reward of a day. The day's status then tells that it was won.
Order reward(const Literal& sAction, qint64 nDay)
{
    const auto isWon = [nDay](const DataVect& rows) {
        const auto* day = rows.getElementById<Data_login_marathon_item>(nDay);
        return day && day->v_status == u"won";
    };
    return {Remote::processData(u"loginMarathon"_s, sAction, Value::record({{u"loginMarathonItemId"_s, nDay}})),
            {LoginRewardGateway::marathon(), isWon}};
}

} // namespace

Ref<RPCRequest> LoginRewardGateway::marathon()
{
    return Remote::getData(MARATHON, paramsOf(DataStorage::dataConfigClub()->login_marathon_preset_id));
}

Order LoginRewardGateway::collectDaily()
{
    return {Remote::processData(u"rewardLoginBonus"_s, u""_s, withOwnClub()),
            [] { return DataStorage::dataConfigClub()->club_config[u"login_bonus_rewarded"_s]; }};
}

// The gateway's word for collecting is "shoot".
Order LoginRewardGateway::collectDay(qint64 nDay) { return reward(u"shoot", nDay); }

Order LoginRewardGateway::buyDay(qint64 nDay) { return reward(u"unlock", nDay); }

Order LoginRewardGateway::endMarathon(const Data_login_marathon_preset& marathon)
{
    return {Remote::processData(u"loginMarathonFinish"_s, u""_s, paramsOf(marathon.login_marathon_preset_id)),
            Trace::sendAgain()};
}
