#include "core/remoteservice/ReadAnew.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"

Ref<AMFPHPRequest> readAllAnew()
{
    RemoteServiceCache::getInstance()->deleteAll();
    const Ref<AMFPHPRequest> request =
        AMFPHPNetConnection::getInstance()->request(RemoteService::GET_DATA, {u"main", nullptr});
    request->whenLost(AMFPHPRequest::WhenLost::LeaveToMaker);
    return request;
}
