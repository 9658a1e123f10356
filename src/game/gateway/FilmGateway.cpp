#include "game/gateway/FilmGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

Ref<RPCRequest> adCall(const QString& sAction, const Value& oParams)
{
    return Remote::processData(u"videoAds"_s, sAction, oParams);
}

Value paramsOf(const Literal& sPurpose, qint64 nId)
{
    return Value::record({{u"context_type"_s, sPurpose}, {u"context_id"_s, nId}});
}

Value training(qint64 nSession) { return paramsOf(u"training_session", nSession); }

Ref<RPCRequest> reward(const QString& sFilm)
{
    return adCall(u"rewardFyberVideo"_s, Value::record({{u"data"_s, sFilm}}));
}

} // namespace

Ref<RPCRequest> FilmGateway::filmForLottery() { return adCall(u"getFyberParameters"_s, paramsOf(u"lottery", 0)); }

Ref<RPCRequest> FilmGateway::filmForTraining(qint64 nSession)
{
    return adCall(u"getFyberParameters"_s, training(nSession));
}

Order FilmGateway::takePrize(const QString& sFilm)
{
    // The client knows by this count that the prize was given.
    return {reward(sFilm), [] { return DataStorage::dataConfigClub()->adsales_lottery_video_count; }};
}

Order FilmGateway::boostTraining(const QString& sFilm) { return {reward(sFilm), Trace::none()}; }

Ref<RPCRequest> FilmGateway::reportCoin(qint64 nSession, bool bIsWon)
{
    return adCall(bIsWon ? u"flip_won"_s : u"flip_failed"_s, training(nSession));
}
