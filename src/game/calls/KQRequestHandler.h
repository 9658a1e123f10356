#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/remoteservice/PendingRead.h"

// What one screen reads. Each read ends in a message that this handler dispatches, with the records or, after a failure, with those
// that say why; the ad server says nothing. While one of a kind is under way, a loading state is open that ends
// with the handler's id. A parameter bag is a record.
class KQRequestHandler : public EventDispatcher {
public:
    static constexpr Literal RH_RESPONSE_DATA = u"RH_RESPONSE_DATA";
    static constexpr Literal RH_RESPONSE_DATA_FAILED = u"RH_RESPONSE_DATA_FAILED";
    static constexpr Literal RH_RESPONSE_GET_ELEMENTS = u"RH_RESPONSE_GET_ELEMENTS";
    static constexpr Literal RH_RESPONSE_GET_ELEMENTS_FAILED = u"RH_RESPONSE_GET_ELEMENTS_FAILED";
    static constexpr Literal RH_RESPONSE_AD_SRV = u"RH_RESPONSE_AD_SRV";
    static constexpr Literal RH_RESPONSE_AD_SRV_FAILED = u"RH_RESPONSE_AD_SRV_FAILED";

    explicit KQRequestHandler(const QString& sHandlerID) : _sHandlerID(sHandlerID) {}
    ~KQRequestHandler() override { destroy(); }

    // Reads sContext with oParams.
    void requestData(const Value& oParameterBag);
    // Reads the rows of sTable in sCcode whose columns are as in oParams.
    void requestElements(const Value& oParameterBag);
    // Asks the ad server for the banner that the bag describes, in the account's country if no other is given.
    void requestAdSrvData(const Value& oParameterBag, const QString& sRegCcode = {});

    // The reads by requestData() so far, and how many of them have ended.
    quint32 nActiveRpcRequestData() const { return _nActiveRpcRequestData; }
    quint32 nCompletedRpcRequestData() const { return _nCompletedRpcRequestData; }

    // No read that is still under way is heard of any more.
    void destroy();

private:
    enum Kind { Data, Elements, AdSrv, NumKinds };
    struct KindOfCall;
    static const KindOfCall kinds[NumKinds];
    struct Call;

    void start(Kind kind, const Ref<RPCRequest>& request);
    void onResult(Call* call, const Ref<DataVect>& records);
    void onFailure(Call* call, const Ref<DataVect>& reason);
    void end(Call* call);
    void closeLoading(Kind kind) const;

    const QString _sHandlerID;
    std::vector<Ref<Call>> _calls;
    quint32 _nActiveRpcRequestData = 0;
    quint32 _nCompletedRpcRequestData = 0;
};
