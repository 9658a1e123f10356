#include "core/remoteservice/RequestQueue.h"

#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/timer/FrameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "runtime/base/Single.h"

static double now() { return Clock::current().elapsedTime() / 1000; }

RequestQueue* RequestQueue::getInstance() { return single<RequestQueue>(); }

void RequestQueue::startQueuing()
{
    _isQueuing = true;
    _undecided.clear();
    FrameTimer::getInstance()->addCallback({this, &RequestQueue::processQueue}, FLUSH_INTERVAL);
}

void RequestQueue::stopQueuing()
{
    FrameTimer::getInstance()->removeCallback({this, &RequestQueue::processQueue});
    _isQueuing = false;
    flush();
    // The next session does not wait for the answers of this one.
    std::erase_if(_ofEndedSessions, std::logical_not());
    for (const Sent& call : std::exchange(_pending, {})) {
        if (call.request->isSave())
            _ofEndedSessions.emplace_back(call.request.get());
    }
    _undecided.clear();
}

void RequestQueue::add(AMFPHPRequest* request, bool isRepeated)
{
    const bool wasLost = _undecided.removeOne(request);
    if (request->isSave())
        noteSave(request);
    if (!_isQueuing)
        return send(request);
    if (isRepeated || wasLost)
        insertRepeated(request);
    else
        _requests.append(request);
    // In the background no timer sends the calls, so this one leaves at the end of the turn, with all others made in
    // it.
    if (isInBackground())
        callLater({this, &RequestQueue::sendWaiting});
}

// Puts a lost call before those that were made after it. The earlier a save was made, the more often it was lost: the
// later ones may be here already, since the player is asked only after the second loss.
void RequestQueue::insertRepeated(AMFPHPRequest* request)
{
    const auto repeated = _requests.first(_numRepeated++);
    const auto later =
        std::ranges::find_if(repeated, [&](const AMFPHPRequest* other) { return other->losses() < request->losses(); });
    _requests.insert(later - repeated.begin(), request);
}

void RequestQueue::noteSave(const Ref<AMFPHPRequest>& save)
{
    // A save may change anything that the player has read before.
    RemoteServiceCache::getInstance()->deleteOutdatedBy(*save);
    // Counts the save only once all answers of a packet are heard: one that follows from an answer has not overtaken
    // the others. If it has left by then, send() has counted it.
    callLater({this, [this, save] {
                   if (_requests.contains(save))
                       ++_saves;
               }});
}

bool RequestQueue::isSaveWaiting() const
{
    return std::ranges::any_of(_requests, [](const AMFPHPRequest* request) { return request->isSave(); });
}

bool RequestQueue::isSaveOpen() const
{
    return awaitsDecision() || isSaveWaiting() ||
           std::ranges::any_of(_pending, [](const Sent& call) { return call.request->isSave(); }) ||
           std::ranges::any_of(_ofEndedSessions,
                               [](const Weak<AMFPHPRequest>& save) { return save && save->isPending(); });
}

bool RequestQueue::remove(AMFPHPRequest* request)
{
    _undecided.removeOne(request);
    const auto call = std::ranges::find(_pending, request, [](const Sent& sent) { return sent.request.get(); });
    if (call == _pending.end())
        return false;
    RemoteServiceTime::getInstance()->lastCallDuration(now() - call->time);
    _pending.erase(call);
    // The waiting calls leave in a later turn, so that the caller of this one hears of its answer first.
    if (isInBackground())
        callLater({this, &RequestQueue::sendWaiting});
    return true;
}

bool RequestQueue::isInBackground() const { return _isQueuing && !FrameTimer::getInstance()->isRunning(); }

void RequestQueue::sendWaiting()
{
    if (std::ranges::none_of(_pending, [](const Sent& call) { return call.request->isSave(); }))
        flush();
}

void RequestQueue::sendAll()
{
    const auto isSetting = [this](const Sent& call) {
        return std::ranges::any_of(_settings,
                                   [&](const Weak<AMFPHPRequest>& save) { return save.get() == call.request.get(); });
    };
    if (isSaveWaiting())
        for (const Sent& call : takePending(isSetting))
            call.request->repeat();
    flush();
}

void RequestQueue::noteSetting(AMFPHPRequest* save)
{
    std::erase_if(_settings, [](const Weak<AMFPHPRequest>& other) { return !other || other->isComplete(); });
    _settings.emplace_back(save);
}

void RequestQueue::processQueue()
{
    giveUpOverdueCalls();
    if (std::ranges::none_of(_pending, &RequestQueue::holdsUpOthers))
        flush();
}

bool RequestQueue::holdsUpOthers(const Sent& call) { return call.request->isSave() || now() - call.time <= PATIENCE_S; }

QList<Ref<AMFPHPRequest>> RequestQueue::takeWaiting()
{
    const auto isSave = [](const AMFPHPRequest* request) { return request->isSave(); };
    QList<Ref<AMFPHPRequest>> taken = std::exchange(_requests, {});
    const qsizetype numRepeatedSaves = std::count_if(taken.begin(), taken.begin() + _numRepeated, isSave);
    const auto endOfSaves = std::stable_partition(taken.begin(), taken.end(), isSave);
    _numRepeated = 0;
    // Saves wait while the player decides about an earlier one, unless he logs out: then there is no next time.
    if (_isQueuing && !_undecided.isEmpty()) {
        _requests = {taken.begin(), endOfSaves};
        _numRepeated = numRepeatedSaves;
        taken.erase(taken.begin(), endOfSaves);
    }
    return taken;
}

void RequestQueue::flush()
{
    const QList<Ref<AMFPHPRequest>> requests = takeWaiting();
    if (requests.isEmpty())
        return;
    // Forgets the reads that are under way: an equal one that is made from now on must not share their answers, which
    // lack these saves.
    if (requests.first()->isSave())
        for (const Sent& call : _pending)
            RemoteServiceCache::getInstance()->deleteCall(call.request->sCommand(), call.request->aArguments());
    for (const Ref<AMFPHPRequest>& request : requests)
        send(request);
}

void RequestQueue::send(const Ref<AMFPHPRequest>& request)
{
    // A call that was to be repeated may have been answered after all.
    if (request->bIsDestroyed() || request->isComplete())
        return;
    _pending.push_back({request, now()});
    if (request->isSave())
        ++_saves;
    request->call();
}

void RequestQueue::giveUpOverdueCalls()
{
    // An answer that nobody needs may still bring news. To lose those costs more than to wait for it, even over a slow
    // connection.
    constexpr int UNNEEDED_TIMEOUT_S = 10;
    const auto isOverdue = [](const Sent& call) {
        return now() - call.time > (call.request->isNeeded() ? DEF_TIMEOUT_S : UNNEEDED_TIMEOUT_S);
    };
    for (const Sent& call : takePending(isOverdue))
        call.request->giveUp();
}

void RequestQueue::wakeUp()
{
    // Outside of a session the login may be under way, which must not be sent twice.
    if (!_isQueuing)
        return;
    const std::vector<Sent> calls =
        takePending([](const Sent& call) { return !call.request->isSave() && now() - call.time > PATIENCE_S; });
    // The answers of these calls are given up, and their news with them, which the server tells only once.
    if (!calls.empty())
        NotificationFeed::current().noteLostNews();
    for (const Sent& call : calls)
        call.request->repeat();
}

std::vector<RequestQueue::Sent> RequestQueue::takePending(const std::function<bool(const Sent&)>& isMeant)
{
    // Each call is judged only once, since time goes on between two questions.
    const auto meant = std::stable_partition(_pending.begin(), _pending.end(), std::not_fn(isMeant));
    const std::vector<Sent> taken(meant, _pending.end());
    _pending.erase(meant, _pending.end());
    return taken;
}
