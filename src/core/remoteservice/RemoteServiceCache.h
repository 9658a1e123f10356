#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>

class Data_v_cache_control;

// Makes the requests that read from the gateway; the caller executes them. Equal reads share one request, and with it
// the call and its answer, while it is on its way and for as long as the gateway allows.
class RemoteServiceCache : public Object {
public:
    static RemoteServiceCache* getInstance();

    // Makes a read of a table's rows. Remote.h tells the parameters.
    Ref<AMFPHPRequest> getElements(const QString& sTable, const QString& sCcode, const Value& oForeign = nullptr,
                                   quint32 nLimitFrom = 0, quint32 nLimitOffset = 0, const QString& sOrderBy = {},
                                   const QString& sOrderDirection = {}, quint32 nCqTTL = 0, quint32 nCqStale = 0);
    Ref<AMFPHPRequest> getElement(const QString& sTable, qint64 nId, const QString& sCcode = u""_s);
    Ref<AMFPHPRequest> getData(const QString& sContext, const Value& oParams = nullptr);
    // Asks for something that needs no login.
    Ref<AMFPHPRequest> getInfo(const QString& sContext, const QString& sAction, const Value& oParams = Value::record());

    // The functions below forget answers, so that the next equal read asks the gateway. A request that a
    // caller still holds keeps its answer.

    // Forgets the answer to this call. With a table or context as the only argument: the answers to all calls about it.
    void deleteCall(const QString& sCommand, const QList<Value>& aArguments);
    // Forgets the answers that the gateway calls outdated, by this row of its news.
    void cacheControl(const Data_v_cache_control* dataCacheControl);
    void deleteAll();
    // Forgets the answers that a save may make wrong. Reads that are under way stay, for they are asked again.
    void deleteOutdatedBy(const RPCRequest& save);

private:
    // Returns the request that equal reads share; a new one if there is none.
    Ref<AMFPHPRequest> sharedRequest(const QString& sCommand, QList<Value> aArguments);
    void forget(const std::function<bool(const AMFPHPRequest*)>& isMeant);

    QList<Ref<AMFPHPRequest>> _requests;
};
