#include "core/remoteservice/Remote.h"

#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"

static RemoteServiceCache& questions() { return *RemoteServiceCache::getInstance(); }
static RemoteService& orders() { return *RemoteService::getInstance(); }

Ref<RPCRequest> Remote::getElements(const QString& sTable, const QString& sCcode, const Value& oForeign,
                                    quint32 nLimitFrom, quint32 nLimitOffset, const QString& sOrderBy,
                                    const QString& sOrderDirection, quint32 nCqTTL, quint32 nCqStale)
{
    return questions().getElements(sTable, sCcode, oForeign, nLimitFrom, nLimitOffset, sOrderBy, sOrderDirection,
                                   nCqTTL, nCqStale);
}

Ref<RPCRequest> Remote::getElement(const QString& sTable, qint64 nId, const QString& sCcode)
{
    return questions().getElement(sTable, nId, sCcode);
}

Ref<RPCRequest> Remote::getData(const QString& sContext, const Value& oParams)
{
    return questions().getData(sContext, oParams);
}

Ref<RPCRequest> Remote::getInfo(const QString& sContext, const QString& sAction, const Value& oParams)
{
    return questions().getInfo(sContext, sAction, oParams);
}

Ref<RPCRequest> Remote::setElement(const QString& sTable, qint64 nId, const QString& sAction, const Value& oValues)
{
    return orders().setElement(sTable, nId, sAction, oValues);
}

Ref<RPCRequest> Remote::processData(const QString& sContext, const Value& sAction, const Value& oParams)
{
    return orders().processData(sContext, sAction, oParams);
}
