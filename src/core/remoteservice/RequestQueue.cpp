#include "core/remoteservice/RequestQueue.h"

#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/remoteservice/RemoteServiceTime.h"
#include "core/timer/FrameTimer.h"
#include "runtime/base/Single.h"

namespace {

// Both set the same row, or the same of the player's settings.
bool setTheSame(const RPCRequest& one, const RPCRequest& other)
{
    const QList<Value>&a = one.aArguments(), &b = other.aArguments();
    const auto isEqual = [&](int nArgument) { return looselyEqual(a.value(nArgument), b.value(nArgument)); };
    return one.sCommand() == RemoteService::SET_ELEMENT && other.sCommand() == RemoteService::SET_ELEMENT &&
           isEqual(0) && isEqual(1) && isEqual(2) && looselyEqual(a.value(3)[u"key"_s], b.value(3)[u"key"_s]);
}

} // namespace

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

void RequestQueue::add(AMFPHPRequest* request, bool isRepeated)
{
    // Whatever he has read before may be different by now.
    if (request->isSave()) {
        ++_saves;
        RemoteServiceCache::getInstance()->deleteAnswers();
    }
    if (_isQueuing && isRepeated)
        _requests.insert(_numRepeated++, request);
    else if (_isQueuing)
        _requests.append(request);
    else
        send(request);
    if (isInBackground())
        flush();
}

bool RequestQueue::remove(AMFPHPRequest* request)
{
    const auto call = std::ranges::find(_pending, request, [](const Sent& sent) { return sent.request.get(); });
    if (call == _pending.end())
        return false;
    if (_timed == request) {
        RemoteServiceTime::getInstance()->lastCallDuration(now() - call->time);
        _timed = nullptr;
    }
    _pending.erase(call);
    // What waits for its answer. The maker of this one hears of it first.
    if (isInBackground() && !_requests.isEmpty())
        callLater({this, &RequestQueue::flush});
    return true;
}

bool RequestQueue::isInBackground() const { return _isQueuing && !FrameTimer::getInstance()->isRunning(); }

void RequestQueue::processQueue()
{
    giveUpCalls();
    if (std::ranges::none_of(_pending, &RequestQueue::holdsUpOthers))
        flush();
}

bool RequestQueue::holdsUpOthers(const Sent& call) { return call.request->isSave() || now() - call.time <= PATIENCE_S; }

void RequestQueue::flush()
{
    if (_requests.isEmpty())
        return;
    _numRepeated = 0;
    QList<Ref<AMFPHPRequest>> requests = std::exchange(_requests, {});
    std::stable_partition(requests.begin(), requests.end(),
                          [](const AMFPHPRequest* request) { return request->isSave(); });
    keepOrder(requests);
    if (requests.isEmpty())
        return;
    // Who asks for the same as a slow read does not wait for that one, which lacks the save.
    if (requests.first()->isSave())
        for (const Sent& call : _pending)
            RemoteServiceCache::getInstance()->deleteCall(call.request->sCommand(), call.request->aArguments());
    _timed = requests.last();
    for (const Ref<AMFPHPRequest>& request : requests)
        send(request);
}

// Each call has a connection of its own, where the later one of two choices might overtake the other and be undone by it.
void RequestQueue::keepOrder(QList<Ref<AMFPHPRequest>>& requests)
{
    // Who logs out has no next time.
    if (!_isQueuing)
        return;
    // A client that leaves the foreground has not waited for their answers.
    std::vector<Ref<AMFPHPRequest>> saves;
    for (const Sent& call : _pending)
        if (call.request->isSave())
            saves.push_back(call.request);
    const bool isAnyUnderWay = !saves.empty();
    for (qsizetype i = 0; i < requests.size();) {
        const Ref<AMFPHPRequest> request = requests[i];
        const auto isBefore = [&](const Ref<AMFPHPRequest>& other) { return setTheSame(*other, *request); };
        const bool waits = request->isSave() ? std::ranges::any_of(saves, isBefore)
                                             // What is read holds all that was saved before.
                                             : isAnyUnderWay || !_requests.isEmpty();
        if (request->isSave())
            saves.push_back(request);
        if (waits)
            _requests.append(requests.takeAt(i));
        else
            ++i;
    }
}

void RequestQueue::send(const Ref<AMFPHPRequest>& request)
{
    // One that was to be repeated may have been answered after all.
    if (request->bIsDestroyed() || request->isComplete())
        return;
    _pending.push_back({request, now()});
    request->call();
}

void RequestQueue::giveUpCalls()
{
    // An answer that nobody needs may still bring news. To lose those costs more than to wait for it on a slow line.
    constexpr int UNNEEDED_TIMEOUT_S = 10;
    const auto isLate = [](const Sent& call) {
        return now() - call.time > (call.request->isNeeded() ? DEF_TIMEOUT_S : UNNEEDED_TIMEOUT_S);
    };
    for (const Sent& call : take(isLate))
        call.request->giveUp();
}

void RequestQueue::wakeUp()
{
    // A login must not overtake itself.
    if (!_isQueuing)
        return;
    for (const Sent& call :
         take([](const Sent& call) { return !call.request->isSave() && now() - call.time > PATIENCE_S; }))
        call.request->repeat();
}

std::vector<RequestQueue::Sent> RequestQueue::take(const std::function<bool(const Sent&)>& isMeant)
{
    // Each is asked once: time goes on between two questions.
    const auto meant = std::stable_partition(_pending.begin(), _pending.end(), std::not_fn(isMeant));
    const std::vector<Sent> taken(meant, _pending.end());
    _pending.erase(meant, _pending.end());
    return taken;
}
