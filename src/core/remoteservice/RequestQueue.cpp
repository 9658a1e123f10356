#include "core/remoteservice/RequestQueue.h"

#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/remoteservice/RemoteServiceTime.h"
#include "core/timer/FrameTimer.h"
#include "runtime/base/Single.h"

static double now() { return Clock::current().elapsedTime() / 1000; }

RequestQueue* RequestQueue::getInstance() { return single<RequestQueue>(); }

void RequestQueue::startQueuing()
{
    _isQueuing = true;
    FrameTimer::getInstance()->addCallback({this, &RequestQueue::processQueue}, FLUSH_INTERVAL);
}

void RequestQueue::stopQueuing()
{
    FrameTimer::getInstance()->removeCallback({this, &RequestQueue::processQueue});
    _isQueuing = false;
    flush();
    // The next session does not wait for the answers of this one.
    _pending.clear();
}

bool RequestQueue::isSave(const AMFPHPRequest* request)
{
    constexpr Literal Unnoticed[] = {u"tick", u"log", u"logout", u"clientAction"};
    return request->sCommand() == RemoteService::SET_ELEMENT ||
           (request->sCommand() == RemoteService::PROCESS_DATA &&
            std::ranges::find(Unnoticed, request->aArguments().value(0).toText()) == std::end(Unnoticed));
}

void RequestQueue::add(AMFPHPRequest* request, bool isRepeated)
{
    // Whatever he has read before may be different by now.
    if (isSave(request))
        RemoteServiceCache::getInstance()->deleteAll();
    if (_isQueuing && isRepeated)
        _requests.insert(_numRepeated++, request);
    else if (_isQueuing)
        _requests.append(request);
    else
        send(request);
}

bool RequestQueue::remove(AMFPHPRequest* request)
{
    if (_timed == request) {
        RemoteServiceTime::getInstance()->lastCallDuration(now() - _lastCallTime);
        _timed = nullptr;
    }
    return _pending.removeOne(request);
}

void RequestQueue::processQueue()
{
    if (_pending.isEmpty())
        flush();
    else if (now() - _lastCallTime > DEF_TIMEOUT_S)
        giveUpCalls();
}

void RequestQueue::flush()
{
    if (_requests.isEmpty())
        return;
    _timed = _requests.last();
    _numRepeated = 0;
    for (const Ref<AMFPHPRequest>& request : std::exchange(_requests, {}))
        send(request);
}

void RequestQueue::send(const Ref<AMFPHPRequest>& request)
{
    if (request->bIsDestroyed())
        return;
    _pending.append(request);
    _lastCallTime = now();
    request->call();
}

void RequestQueue::giveUpCalls()
{
    for (const Ref<AMFPHPRequest>& request : std::exchange(_pending, {}))
        request->giveUp();
}
