#include "game/calls/KQRequestHandler.h"

#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/util/Loading.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

struct KQRequestHandler::KindOfCall {
    Literal loading;
    Literal answer;
    Literal failure;
};

const KQRequestHandler::KindOfCall KQRequestHandler::kinds[NumKinds] = {
    {u"DataRequest_", RH_RESPONSE_DATA, RH_RESPONSE_DATA_FAILED},
    {u"ElementsRequest_", RH_RESPONSE_GET_ELEMENTS, RH_RESPONSE_GET_ELEMENTS_FAILED},
    {u"SrvCmd_requestAdSrv_", RH_RESPONSE_AD_SRV, RH_RESPONSE_AD_SRV_FAILED},
};

struct KQRequestHandler::Call : Object {
    explicit Call(Kind kind) : kind(kind) {}

    const Kind kind;
    PendingRead read;
};

void KQRequestHandler::requestData(const Value& oParameterBag)
{
    start(Data, RemoteServiceCache::getInstance()->getData(oParameterBag[u"sContext"_s].toText(),
                                                           oParameterBag[u"oParams"_s]));
}

void KQRequestHandler::requestElements(const Value& oParameterBag)
{
    start(Elements,
          RemoteServiceCache::getInstance()->getElements(
              oParameterBag[u"sTable"_s].toText(), oParameterBag[u"sCcode"_s].toText(), oParameterBag[u"oParams"_s]));
}

void KQRequestHandler::requestAdSrvData(const Value& oParameterBag, const QString& sRegCcode)
{
    const QString sCountry = sRegCcode.isEmpty() ? DataStorage::dataAccount()->reg_ccode : sRegCcode;
    start(AdSrv, RemoteService::getInstance()->phpAdsView(DataStorage::dataConfigInfo()->remote_addr, sCountry,
                                                          oParameterBag));
}

void KQRequestHandler::start(Kind kind, const Ref<RPCRequest>& request)
{
    if (kind == Data)
        ++_nActiveRpcRequestData;
    Loading::getInstance()->show(kinds[kind].loading + _sHandlerID);
    const Ref<Call> call = make<Call>(kind);
    _calls.push_back(call);
    Call* const answered = call;
    call->read.start(request, {this, [=, this](const Ref<DataVect>& records) { onResult(answered, records); }},
                     {this, [=, this](const Ref<DataVect>& reason) { onFailure(answered, reason); }});
}

void KQRequestHandler::onResult(Call* call, const Ref<DataVect>& records)
{
    const Kind kind = call->kind;
    end(call);
    dispatchEvent(ComponentMessageEvent(kinds[kind].answer, records));
}

void KQRequestHandler::onFailure(Call* call, const Ref<DataVect>& reason)
{
    const Kind kind = call->kind;
    end(call);
    dispatchEvent(ComponentMessageEvent(kinds[kind].failure, kind == AdSrv ? Value() : Value(reason)));
}

void KQRequestHandler::end(Call* call)
{
    const Kind kind = call->kind;
    std::erase(_calls, call);
    if (kind == Data)
        ++_nCompletedRpcRequestData;
    if (std::ranges::any_of(_calls, [=](const Ref<Call>& other) { return other->kind == kind; }))
        return;
    if (kind == Data)
        Loading::getInstance()->killAllOpenLoadings();
    else
        closeLoading(kind);
}

void KQRequestHandler::closeLoading(Kind kind) const
{
    Loading::getInstance()->closePossibleLoading(kinds[kind].loading + _sHandlerID);
}

void KQRequestHandler::destroy()
{
    _calls.clear();
    for (int kind = 0; kind < NumKinds; ++kind)
        closeLoading(Kind(kind));
}
