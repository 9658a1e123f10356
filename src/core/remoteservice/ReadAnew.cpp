#include "core/remoteservice/ReadAnew.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"

static constexpr Literal ALL = u"main";

Ref<AMFPHPRequest> readAllAnew()
{
    RemoteServiceCache::getInstance()->deleteAll();
    const Value noParameters = nullptr;
    const Ref<AMFPHPRequest> request =
        AMFPHPNetConnection::getInstance()->request(RemoteService::GET_DATA, {ALL, noParameters});
    request->whenLost(AMFPHPRequest::WhenLost::LeaveToCaller);
    return request;
}

bool isReadOfAll(const RPCRequest& request)
{
    return request.sCommand() == RemoteService::GET_DATA && request.aArguments().value(0).toText() == ALL;
}
